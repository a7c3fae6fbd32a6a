#pragma once
#include <QtCore/QElapsedTimer>
#include <QtWidgets/QListWidget>
#include <QtWidgets/QProgressBar>
#include <QtWidgets/QProgressDialog>
#include <memory>

#include "platform/messages.h"

// How the program speaks in its main window: message boxes over it, the message list and the progress bar in
// it. Progress that can be given up, or that a modal window would hide, has a window of its own.
class VoceFinestra : public Interlocutore {
 public:
    explicit VoceFinestra(QWidget& finestra);

    QListWidget* const Messaggi;  // for the window to place
    QProgressBar* const Barra;
    QWidget* Area = nullptr;  // keeps its picture during a long operation: the drawing may be half changed

    // A long operation runs; the window takes no input.
    bool Occupata() const { return Inizio.isValid(); }

    Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override;
    void ScriviMessaggio(const QString& testo) override;
    void AccodaMessaggio(const QString& testo) override;
    void Avanzamento(qint64 valore, qint64 massimo) override { Avanza(valore, massimo, false); }
    bool Prosegui(qint64 valore, qint64 massimo) override;

 private:
    void MostraUltimo();
    void Avanza(qint64 valore, qint64 massimo, bool annullabile);
    void Apri(bool annullabile);
    void Chiudi();

    QWidget& Finestra;
    std::unique_ptr<QProgressDialog> Attesa;
    QElapsedTimer Inizio, UltimoPasso;
};
