#pragma once
#include <QtCore/QStringList>
#include <string_view>
#include <unordered_map>

#include "cad/files/dxf_pairs.h"
#include "cad/files/dxf_placement.h"
#include "cad/files/dxf_reader.h"
#include "cad/files/dxf_text.h"
#include "platform/translate.h"

// What the readers of the parts of one file share.

// The rows of the drawing's tables, by the names that the file has for them.
class NomiDxf {
 public:
    NomiDxf(Tabelle&, const TestiDxf&, Interlocutore&);

    int Layer(QByteArrayView nome);      // added when it is missing
    int TipoLinea(QByteArrayView nome);  // code of an entity
    int StileTesto(QByteArrayView nome);
    QString Blocco(QByteArrayView nome) const { return Proprio('K', nome); }

    // The name of a row that is being read, which entities name by its group 2.
    QString DaRiga(char tabella, const GruppiDxf&);
    // Entities that name this row get ours.
    void Rinomina(char tabella, const GruppiDxf&, const QString& nostro);

 private:
    // Most entities name the same rows as the one before.
    struct Ricordo {
        QByteArrayView Nome;
        int Valore;
    };
    template <class F>
    static int Ricorda(Ricordo& ultimo, QByteArrayView nome, F trova) {
        if (nome != ultimo.Nome) ultimo = {nome, trova()};
        return ultimo.Valore;
    }
    QString Proprio(char tabella, QByteArrayView nome) const;
    int TrovaLayer(QByteArrayView nome);
    int TrovaTipoLinea(QByteArrayView nome) const;

    Tabelle& Tab;
    const TestiDxf& Testi;
    Interlocutore& Voce;
    std::unordered_map<std::string_view, int> Trovati;  // layers, as the file spells them
    std::unordered_map<QString, int> PerNome;  // their whole names: the table may have them cut short
    std::map<std::pair<char, QString>, QString> Propri;  // by table and name in the file, where they differ
    Ricordo UltimoLayer{{}, 0}, UltimoTipoLinea{{}, TipoLineaDaLayer}, UltimoStile{{}, 0};
};

inline constexpr const char* PianoInclinato = TESTO("piano di disegno inclinato");

// The user gave up.
struct InterruzioneDxf {};

struct ContestoDxf {
    ContestoDxf(QByteArrayView file, DisegnoLetto&, const ModoLettura&, Interlocutore&);

    LettoreCoppie Coppie;
    GruppiDxf Gruppi{Coppie};  // of the record at hand
    TestiDxf Testi;
    const ModoLettura& Modo;
    DisegnoLetto& Esito;
    Interlocutore& Voce;
    Tabelle& Tab;
    NomiDxf Nomi{Tab, Testi, Voce};

    const qint64 Lunghezza;         // of the file
    std::vector<Vertice> Vertici;   // of the polyline at hand, so that it gets a list of just its size
    std::vector<InfoEntita> Altre;  // what a record gives beside its own entity
    InserimentiSuPiani SuPiani;

    QStringList FontiMancanti;
    std::map<QString, QString> TipiLinea;  // of the file: our names, and its own whole ones
    bool NeiBlocchi = false;               // whose definitions may still follow
    bool NelleQuote = false;               // in the picture of a dimension, or one of its arrows
    bool Nostro = false;  // this program wrote the file: what has no elevation there has none

    // Of a text, from what the file says: there it holds alone, here beside that of the style.
    double FattoreLarghezza(double nelFile, int stile) const;

    double QuotaMancante() const { return Nostro ? SenzaQuota : Modo.QuotaDefault; }
    double QuotaMancanteONulla() const { return QuotaMancante() == SenzaQuota ? SenzaQuota : 0; }

    void MostraAvanzamento();
    // Counts what the file has and the drawing won't: a kind of entity, or a property in the user's words.
    void Tralascia(QByteArrayView nome, int quante = 1) {
        if (quante > 0) Esito.Tralasciate[Traduci(QString::fromLatin1(nome))] += quante;
    }
    // What would come back to other programs as something else.
    void Trasforma(QByteArrayView nome) {
        if (!Modo.Importa) Tralascia(nome);
    }

 private:
    qint64 Mostrato = 0;
};

Colore ColoreVero(int rgb);  // group 420
// The colour of groups 62 and 420, or of 63 and 421 for fills.
Colore ColoreDxf(const GruppiDxf&, Colore predefinito, int scarto = 0);

// Each begins at the name of its section or table and leaves the reader at its end.
void LeggiHeaderDxf(ContestoDxf&);
void LeggiTabelleDxf(ContestoDxf&);
void LeggiBlocchiDxf(ContestoDxf&);
// Reads entities up to the end of the section or block.
void LeggiEntitaDxf(ContestoDxf&, std::vector<InfoEntita>& lista);
