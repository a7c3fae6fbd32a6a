#pragma once
#include <QtCore/QString>
#include <vector>

// How computations speak to the user: message boxes, the message list of the command line, progress. The
// program shows windows; a test answers from a list.

// Buttons + icon + default button, as one word.
enum StileMessaggio {
    SoloOk = 0,
    OkAnnulla = 1,
    SiNoAnnulla = 3,
    SiNo = 4,
    IconaErrore = 16,
    IconaDomanda = 32,
    IconaAvviso = 48,
    IconaInformazione = 64,
    SecondoPredefinito = 256,
    TerzoPredefinito = 512
};
enum Risposta { RispostaOk = 1, RispostaAnnulla = 2, RispostaSi = 6, RispostaNo = 7 };

class Interlocutore {
 public:
    virtual ~Interlocutore() = default;

    // A modal box; gives the button pressed. An empty title takes the program's own ("Messaggio ..." or
    // "Errore ...").
    virtual Risposta Messaggio(const QString& testo, int stile = SoloOk, const QString& titolo = {}) = 0;

    // The message list: a new line, or an addition to the last one.
    virtual void ScriviMessaggio(const QString& testo) = 0;
    virtual void AccodaMessaggio(const QString& testo) = 0;

    // Progress of a long operation, from 0 to massimo; a negative value ends it. Cheap enough to call often.
    virtual void Avanzamento(qint64 valore, qint64 massimo) = 0;
    // The same for an operation that can be given up. False: the user wants that. The progress has ended, and
    // the operation leaves everything as it was.
    virtual bool Prosegui(qint64 valore, qint64 massimo) = 0;
};

// Answers from a list and remembers what was said. For tests, and for work without a window.
class InterlocutoreMuto : public Interlocutore {
 public:
    std::vector<QString> Righe, Messaggi;
    std::vector<Risposta> Risposte;  // taken from the front; when empty the answer is Ok, or No to a question

    Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override;
    void ScriviMessaggio(const QString& testo) override { Righe.push_back(testo); }
    void AccodaMessaggio(const QString& testo) override;
    void Avanzamento(qint64, qint64) override {}
    bool Prosegui(qint64, qint64) override { return true; }
};
