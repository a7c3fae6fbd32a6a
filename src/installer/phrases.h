#pragma once
#include <QtCore/QString>
#include <array>
#include <vector>

// The captions of Trelset, from Inst.lan beside it: who publishes a version words them, and the questions of
// its list, without building anything. What it tells beyond them passes through the platform's Traduci as
// everywhere.
class Frasi {
 public:
    explicit Frasi(const QString& file);  // none when there is no such file
    bool Vuote() const { return Elenco.empty(); }

    // In the language set, or as the phrase is in its first one; empty when there is no such key.
    QString Traduci(const QString& chiave) const;
    // A text of the installation list: a key, after "T:" or bare, or the text itself.
    QString TestoLista(const QString& testo) const;

    int Lingua = 0;  // the first ones are numbered as for ImpostaLingua

 private:
    struct Frase {
        QString Codice, Origine;
        std::array<QString, 24> Traduzione;
    };
    std::vector<Frase> Elenco;
};
