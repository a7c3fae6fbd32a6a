#pragma once
#include <array>

#include "platform/setting_rows.h"

// Text files of points: how their lines are made. Points come in from all of them, and go out to the first
// four.
enum class FormatoAscii {
    EstNord,  // values between commas
    NordEst,
    NumEstNord,
    NumNordEst,
    EstNordXNum,
    NordEstXNum,
    XNumEstNord,
    XNumNordEst,
    ColonneEstNord,  // columns side by side
    ColonneNordEst,
    Colonne,  // programmable: columns anywhere in the line
    Separatori,
    Wild,  // instruments
    Geodimeter
};

// What a line can hold of a point; what isn't read comes last.
enum DatoAscii { DatoNome, DatoEst, DatoNord, DatoQuota, DatoNota, DatiAscii, DatoIgnorato = DatiAscii };

// From the first to the last, for the formats that are made so.
const std::vector<DatoAscii>& OrdineDati(FormatoAscii);
const char* NomeFormato(FormatoAscii);  // to be translated

// What the user sets for the formats that leave a choice. Lists go by DatoAscii.
struct ImpostazioniAscii {
    std::array<int, DatiAscii> Larghezze = {15, 13, 13, 10, 15};
    std::array<int, DatiAscii> Posizioni = {1, 2, 3, 4, 5};  // between separators
    std::array<int, DatiAscii> PosizioniCodici = {1, 2, 3, 4,
                                                  5};  // in a group of labels; the first begins it
    std::array<int, DatiAscii> LarghezzeColonne = {15, 13, 13, 10, 15};
    std::array<int, DatiAscii> PosizioniColonne = {1, 16, 29, 42, 52};
    std::array<int, DatiAscii> Codici = {5, 38, 37, 39, 4};
    std::array<double, 3> Fattori = {1, 1, 1};  // East, North, elevation

    // In these texts '@' stands for a blank and "Cnnnn" for the character with that code.
    QString NotaRipetuta;  // a note that means: as the point before
    std::array<QString, 3> Separatori = {","}, Elimina;
    enum { Tutte, SoloQuelle, TranneQuelle };
    int Righe = Tutte, RigheSaltate = 0;
    std::array<QString, 3> Solo, Tranne;  // how the lines begin that are taken, or left

    // Those that a format knows, as the lines of their dialog.
    QList<QList<Impostazione>> Linee(FormatoAscii);
    QList<Impostazione> Voci(FormatoAscii);
};

// What is said when no label begins a point.
inline constexpr const char* SenzaPrimo = TESTO("Attenzione: deve esistere un dato in posizione 1");

bool SiImposta(FormatoAscii);
ImpostazioniAscii LeggiImpostazioniAscii(FormatoAscii, Interlocutore&);
QString DecodificaAscii(const QString& scritto);
