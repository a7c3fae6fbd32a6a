#pragma once
#include <QtCore/QTimer>

#include "forms/settings_dialog.h"

class AnteprimaPagine;
class PagineStampa;
class QComboBox;
class QHBoxLayout;
class QPageSize;
class QPrinter;
class QPushButton;

// How something is printed on the left, its pages on the right. They follow every change at once.
class FinestraPagine : public FinestraImpostazioni {
 protected:
    explicit FinestraPagine(QWidget* genitore);
    ~FinestraPagine() override;

    // The fields for both, each with what it may be on this machine.
    void RigheStampante(QString& stampante, QString& foglio);
    // To be called once all fields are made.
    void DisponiAnteprima();

    // The pages as the fields want them; nothing when one of them was refused. A paper is as it stands.
    virtual std::unique_ptr<PagineStampa> Prepara(const QPageSize&) = 0;
    virtual void Volgi(bool orizzontale) = 0;  // the printer's own window turned the paper
    bool Aggiorna();                           // false: a field was refused
    void AggiornaTraPoco() { Ritardo.start(); }

    // Prints these pages, or those that are shown. False: the user gave up, or was told why.
    bool Stampa(const QString& titolo, const PagineStampa* = nullptr);
    void keyPressEvent(QKeyEvent*) override;

    std::unique_ptr<PagineStampa> Stampate;
    QString Cartella;  // where a PDF file is offered
    AnteprimaPagine* const Anteprima;
    QHBoxLayout* const Comandi;  // below the pages

 private:
    void ElencaFogli();
    void ImpostaSua();
    void SeguiCampi();

    QString *NomeStampante = nullptr, *NomeFoglio = nullptr;
    std::shared_ptr<QPrinter> Impostata;  // as its own window left it
    QPushButton* Imposta = nullptr;
    QComboBox *Stampante = nullptr, *Foglio = nullptr;
    QList<QPageSize> Formati;  // the rows of Foglio
    QTimer Ritardo;
    bool InStampa = false;  // the pages stay, also when a field loses the focus to a file dialog
};
