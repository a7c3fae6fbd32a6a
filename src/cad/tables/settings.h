#pragma once
#include "cad/tables/coordinate_format.h"
#include "cad/tables/current_values.h"
#include "platform/setting_rows.h"

struct ImpostazioniAutoSalvataggio {
    bool Abilitato = false;
    int Intervallo = 1;        // minutes
    bool Progressivo = false;  // a new file each time

    friend bool operator==(const ImpostazioniAutoSalvataggio&, const ImpostazioniAutoSalvataggio&) = default;
};

struct ImpostazioniGriglia {
    double xMin = 0, yMin = 0, xMax = 0, yMax = 0;  // opposite corners, world coordinates
    double Passo = 0;                               // user-coordinate units; 0: no grid

    friend bool operator==(const ImpostazioniGriglia&, const ImpostazioniGriglia&) = default;
};

struct ImpostazioniUcs {
    double Rotazione = 0;  // of the x axis: radians from East, whatever unit is shown
    double xOrigine = 0, yOrigine = 0, zOrigine = 0;
    double xScala = 1, yScala = 1, zScala = 1;  // world units per user unit

    friend bool operator==(const ImpostazioniUcs&, const ImpostazioniUcs&) = default;
};

// The settings of CAD.INI that hold for drawings. All values are within their bounds, so nobody tests them
// again.
struct Impostazioni {
    ValoriCorrenti ValoriIniziali;  // of a new drawing

    QString FileTipiLinea, FileStiliTratteggio, FileFonti;
    QString TipiLineaForniti, TratteggiForniti;    // what the files above don't name comes from these
    QString FonteTesto = QStringLiteral("ARIAL");  // of the text style STANDARD

    int LimiteTipoLinea = 50000;     // dashes drawn per segment
    int LimiteTratteggio = 1000;     // lines drawn per hatch family
    double PrecisioneCerchio = 100;  // 1 to 100: the least chords of a full turn
    double IncrementoZoom = 2;       // above 1

    int DecimaliCoordinate = 4;
    FormatoCoppia FormatoCoordinate;
    int OrdineCoordinate = 0;  // 0 (East, North), 1 (North, East)
    double QuotaDefault = 0;

    Colore ColoreSfondo = Nero;
    Colore ColorePuntoControllo = ColoreRgb(0, 0, 255);
    bool DisegnaPuntoTesti = true;
    bool ModoRigen = true;     // redraw from the display list
    bool CursoreACAD = false;  // crosshair over the whole drawing area
    int ModoImmagini = 1;
    bool SelezioneTraslucida = true;  // the selection window is tinted ...
    bool EtichettaSelezione = true;   // ... and says how large it is

    bool ContrassegnoOsnap = true;  // a marker shows where a click would snap
    Colore ColoreContrassegno = ColoreRgb(0, 255, 0);
    int DimensioneContrassegno = 23;     // pixels
    bool CoordinateContrassegno = true;  // the coordinates shown are those of the marker
    bool DescrizioneContrassegno = false;

    bool ModoBozza = false, ModoOrto = false, ModoGriglia = false, ModoSnap = false, ModoUcs = false;
    ImpostazioniGriglia ParametriGriglia;
    ImpostazioniUcs ParametriUcs;
    ImpostazioniAutoSalvataggio AutoSalvataggio;

    friend bool operator==(const Impostazioni&, const Impostazioni&) = default;
};

// Their rows in CAD.INI, as the preferences and other dialogs show or store them.
QList<Impostazione> VociSchermo(Impostazioni&);
QList<Impostazione> VociFormati(Impostazioni&);
QList<Impostazione> VociCopie(ImpostazioniAutoSalvataggio&);
QList<Impostazione> VociZoom(Impostazioni&);
QList<Impostazione> VociDisegno(Impostazioni&);
QList<Impostazione> VociContrassegno(Impostazioni&);
QList<Impostazione> VociGriglia(ImpostazioniGriglia&);
QList<Impostazione> VociNuovoDisegno(ValoriDisegno&);
// The user's angle unit, and the rotation of his coordinate system, which the file has in that unit: nobody
// writes one without the other.
std::vector<FileIni::Voce> VociAngoli(const Impostazioni&);
// The unit's place among gon, radians and degrees; -1 for any other.
int FormatoAngoli(const UnitaAngoli&);
QString SimboloAngoli(const UnitaAngoli&);  // to stand behind a number
inline constexpr double FattoriAngoli[] = {PiGreco / 200, 1, PiGreco / 180};

// Of the values in force a new drawing keeps the snap modes, and the angle unit when the file names none. The
// files of line types, patterns and font are by default those in cartellaTipi.
Impostazioni LeggiImpostazioni(const FileIni&, const QString& cartellaTipi, Interlocutore&,
                               const ValoriCorrenti& attuali = {});
