#pragma once
#include <QtCore/QStringList>
#include <variant>

#include "platform/ini_file.h"
#include "platform/translate.h"

class Interlocutore;

// What a setting may say of itself, each only where it applies.
struct Limiti {  // both included; what a file holds beyond them counts as the nearer one
    double Minimo, Massimo;
};
struct SopraDi {  // what a file holds below it counts as missing
    double Limite;
};
struct Scelte {  // of a whole number: 0 is the first; of a text: it is one of them
    QList<QString> Testi;
    Scelte(std::initializer_list<QString> testi) : Testi(testi) {}
};
struct Proposte {  // offered beside free input
    QList<QString> Testi;
    Proposte(std::initializer_list<QString> testi) : Testi(testi) {}
};
// A text that is chosen ends in " - " and a code, by which it is known again. The file holds both, the user
// sees what stands before.
struct ConCodice {};
QString CodiceScelta(const QString& testo);  // in capitals; empty when there is none
struct ComeColore {};
struct ComeFile {
    QString Filtri;  // of the file dialog
};
struct ComeCartella {};
struct Avvisi {  // shown at the field in place of the usual texts
    QString NonNumero, FuoriLimiti;
};

// One setting is one row: the value, where the file keeps it, what the user reads beside it, what it may be.
// Reading, writing, checking and the field of a dialog come from it. The default is what the value holds
// before it is read. A function gives the rows of a plain struct:
//
//   QList<Impostazione> Voci(DatiProfilo& p) {
//       return {{p.Scala, "PROFILO", "Scala", TESTO("Scala delle distanze:"), SopraDi{0}},
//               {p.ConBlocchi, "DISPROF", "UsaBlk", TESTO("Blocco su vertice")}};
//   }
struct Impostazione {
    template <class T, class... Regole>
    requires std::constructible_from<std::variant<bool*, int*, double*, QString*>, T*> Impostazione(
        T& valore, const QString& sezione, const QString& chiave, const QString& etichetta = {},
        const Regole&... regole)
        : Valore(&valore), Sezione(sezione), Chiave(chiave), Etichetta(etichetta) {
        (Vale(regole), ...);
    }

    std::variant<bool*, int*, double*, QString*> Valore;
    QString Sezione, Chiave, Etichetta;

    double Minimo = -1e300, Massimo = 1e300;
    bool MinimoEscluso = false;
    QList<QString> Testi;  // of the choices or proposals
    enum { Libera, TraScelte, Colore, File, Cartella } Genere = Libera;
    QString Filtri;
    bool Codificata = false;
    Avvisi Errori;

    // Why the user cannot enter this; empty when it is right.
    QString Rifiuto(std::optional<double>) const;
    // Of a text: which of the choices or proposals it means (-1: none), and how they are shown.
    int Scelta(const QString& testo) const;
    QStringList TestiMostrati() const;

 private:
    void Vale(const Limiti& l) { Minimo = l.Minimo, Massimo = l.Massimo; }
    void Vale(const SopraDi& l) { Minimo = l.Limite, MinimoEscluso = true; }
    void Vale(const Scelte& s) {
        Testi = s.Testi, Genere = TraScelte, Vale(Limiti{0, double(Testi.size()) - 1});
    }
    void Vale(const Proposte& p) { Testi = p.Testi; }
    void Vale(ConCodice) { Codificata = true; }
    void Vale(ComeColore) { Genere = Colore, Vale(Limiti{0, 0xFFFFFF}); }
    void Vale(const ComeFile& f) { Genere = File, Filtri = f.Filtri; }
    void Vale(ComeCartella) { Genere = Cartella; }
    void Vale(const Avvisi& a) { Errori = a; }
};

// Values that are missing, or that cannot be read, stay as they are; the latter are named in the message
// list.
void LeggiVoci(const FileIni&, const QList<Impostazione>&, Interlocutore&);

// All in one go. When the file cannot be written the user is told, and goes on with what was chosen.
void ScriviVoci(FileIni, const QList<Impostazione>&, Interlocutore&);
void ScriviVoci(FileIni, const std::vector<FileIni::Voce>&, Interlocutore&);

// The same rows of three structs: what differs between the first two was changed by the user, and only that
// goes into the third and into the file. So a dialog that shows a drawing's values leaves the others alone.
void RiportaCambiate(FileIni, const QList<Impostazione>& prima, const QList<Impostazione>& dopo,
                     const QList<Impostazione>& in, Interlocutore&);
