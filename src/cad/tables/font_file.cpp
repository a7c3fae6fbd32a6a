#include <cmath>

#include "cad/geometry/point.h"
#include "cad/tables/resource_files.h"
#include "cad/tables/resource_reader.h"
#include "platform/messages.h"
#include "platform/numbers.h"
#include "platform/translate.h"

namespace {

// Draws the bytes of shapes. Pen and scale carry over from one shape to the next.
class PennaForme {
 public:
    explicit PennaForme(const LettoreRisorsa& righe) : Righe(&righe) {}

    // One line of bytes, up to its end or to the byte 0. False: the shape has arcs, which these fonts lack.
    bool Disegna(const QString& riga, std::vector<TrattoGlifo>& glifo) {
        Campi = riga.split(',');
        Prossimo = 0;
        while (Prossimo < Campi.size()) {
            const QString campo = Campi[Prossimo].trimmed();
            if (campo.isEmpty() || campo.startsWith(';')) break;
            const int codice = Codice();
            if (codice == 0) break;
            if (codice >= 10 && codice <= 13) return false;
            Esegui(codice, glifo);
        }
        return true;
    }

 private:
    void Esegui(int codice, std::vector<TrattoGlifo>& glifo) {
        switch (codice) {
            case 1:
                Penna = true;
                break;
            case 2:
                Penna = false;
                break;
            case 3:
                Scala /= Fattore();
                break;
            case 4:
                Scala *= Fattore();
                break;
            case 5:
            case 6:
                break;  // remember and recall the place
            case 7:
                Codice();
                break;  // another shape inside this one
            case 8:
                Traccia(Spostamento(), glifo);
                break;
            case 9:
                for (Punto p = Spostamento(); p != Punto(); p = Spostamento()) Traccia(p, glifo);
                break;
            case 14:
                SaltaProssimo();
                break;  // only for vertical writing
            default:
                TracciaVettore(codice >> 4, codice & 15, glifo);
        }
    }

    QString Campo() {
        if (Prossimo >= Campi.size()) Righe->Rifiuta(Traduci("forma incompleta"));
        return Campi[Prossimo++].trimmed();
    }

    int Codice() {
        const QString campo = Campo();
        bool valido;
        const int codice = campo.toInt(&valido, campo.startsWith('0') ? 16 : 10);
        if (!valido || codice < 0 || codice > 255)
            Righe->Rifiuta(Traduci("\"%s\" non è un codice").replace("%s", campo));
        return codice;
    }

    int Fattore() {
        const int fattore = Codice();
        if (fattore == 0) Righe->Rifiuta(Traduci("fattore di scala nullo"));
        return fattore;
    }

    // "(x,y)"; the brackets are there for the reader.
    Punto Spostamento() {
        QString x = Campo(), y = Campo();
        if (x.startsWith('(')) x.remove(0, 1);
        if (y.endsWith(')')) y.chop(1);
        return {Righe->Reale(x), Righe->Reale(y)};
    }

    void SaltaProssimo() {
        const int codice = Codice();
        const int operandi = codice == 3 || codice == 4 || codice == 7 ? 1
                             : codice == 8 || codice == 10             ? 2
                             : codice == 11                            ? 5
                             : codice == 12                            ? 3
                                                                       : 0;
        for (int i = 0; i < operandi; ++i) Campo();
    }

    void Traccia(Punto p, std::vector<TrattoGlifo>& glifo) const {
        const TrattoGlifo da = glifo.empty() ? TrattoGlifo() : glifo.back();
        glifo.push_back({Penna, da.X + p.Est * Scala, da.Y + p.Nord * Scala});
    }

    // A length and one of sixteen directions, whose ends lie on the sides of a square.
    void TracciaVettore(int lunghezza, int direzione, std::vector<TrattoGlifo>& glifo) const {
        const double allungamento = direzione % 4 == 0 ? 1 : std::sqrt(direzione % 2 == 0 ? 2 : 1.25);
        Traccia(Direzione(direzione * PiGreco / 8) * (lunghezza * allungamento), glifo);
    }

    const LettoreRisorsa* Righe;
    QStringList Campi;
    qsizetype Prossimo = 0;
    double Scala = 1;
    bool Penna = false;
};

// "*00041,14,uca" and "*65,14,uca" are the same character; 0 when there is no number.
int NumeroForma(const QString& intestazione) {
    const QString numero = intestazione.section(',', 0, 0).mid(1).trimmed();
    return numero.toInt(nullptr, numero.startsWith('0') ? 16 : 10);
}

void LeggiFonte(LettoreRisorsa& righe, InfoFonte& fonte, Interlocutore& interlocutore) {
    righe.RigaUtile();  // the font's own name
    fonte.Altezza = LeggiIntero(righe.RigaUtile().section(',', 0, 0)).value_or(0);
    if (fonte.Altezza <= 0) righe.Rifiuta(Traduci("manca l'altezza dei caratteri"));

    PennaForme penna(righe);
    QString riga = righe.RigaUtile();
    while (!riga.isEmpty()) {
        const int numero = NumeroForma(riga);
        if (numero < 1 || numero > 255) break;
        std::vector<TrattoGlifo>& glifo = fonte.Glifi[numero];
        const PennaForme prima = penna;
        bool disegnabile = true;
        for (riga = righe.RigaUtile(); !riga.isEmpty() && !riga.startsWith('*'); riga = righe.RigaUtile()) {
            while (riga.endsWith(',')) {
                const QString seguito = righe.RigaUtile();
                if (seguito.isEmpty()) break;
                riga += seguito;
            }
            disegnabile = disegnabile && penna.Disegna(riga, glifo);
        }
        if (!disegnabile) {
            glifo.clear();
            penna = prima;
        }
        interlocutore.Avanzamento(righe.Letta(), righe.Totale());
    }
}

}  // namespace

bool CaricaFonte(const QString& nomeFile, std::vector<InfoFonte>& lista, Interlocutore& interlocutore) {
    InfoFonte fonte;
    fonte.NomeFile = nomeFile;
    const bool letto = LeggiRisorsa(nomeFile, Traduci("Caricamento fonte: %s ..."), "OK", interlocutore,
                                    [&](LettoreRisorsa& righe) { LeggiFonte(righe, fonte, interlocutore); });
    interlocutore.Avanzamento(-1, 0);
    if (letto) lista.push_back(std::move(fonte));
    return letto;
}
