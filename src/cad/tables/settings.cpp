#include "cad/tables/settings.h"

#include <algorithm>
#include <cmath>

#include "platform/ini_file.h"
#include "platform/messages.h"
#include "platform/translate.h"

namespace {

// Reads values within bounds and remembers those that it could not read.
class LettoreImpostazioni {
 public:
    explicit LettoreImpostazioni(const QString& cartella) : File(cartella + "CAD.INI") {}

    QString Testo(const char* sezione, const char* chiave, const QString& predefinito) const {
        return File.Testo(sezione, chiave, predefinito);
    }
    void Leggi(const char* sezione, const char* chiave, double& valore) {
        valore = Converti(sezione, chiave, valore, [](const QString& t) { return LeggiReale(t); });
    }
    void Leggi(const char* sezione, const char* chiave, double& valore, double minimo, double massimo) {
        Leggi(sezione, chiave, valore);
        valore = std::clamp(valore, minimo, massimo);
    }
    // A scale or factor: what is not above the limit is as good as missing.
    void LeggiSopra(const char* sezione, const char* chiave, double& valore, double limite) {
        const double predefinito = valore;
        Leggi(sezione, chiave, valore);
        if (valore <= limite) valore = predefinito;
    }
    void Leggi(const char* sezione, const char* chiave, int& valore, int minimo, int massimo) {
        valore = Converti(sezione, chiave, valore, [](const QString& t) { return LeggiIntero(t); });
        valore = std::clamp(valore, minimo, massimo);
    }
    void Leggi(const char* sezione, const char* chiave, bool& valore) {
        valore = Converti(sezione, chiave, int(valore), [](const QString& t) { return LeggiIntero(t); }) != 0;
    }
    void Rifiuta(const char* sezione, const char* chiave) {
        Illeggibili += QString("[%1] %2").arg(QLatin1String(sezione), QLatin1String(chiave));
    }

    QStringList Illeggibili;

 private:
    template <class T, class Funzione>
    T Converti(const char* sezione, const char* chiave, T predefinito, Funzione converti) {
        const QString testo = File.Testo(sezione, chiave);
        if (testo.isEmpty()) return predefinito;
        const auto valore = converti(testo);
        if (!valore) Rifiuta(sezione, chiave);
        return valore.value_or(predefinito);
    }

    FileIni File;
};

void LeggiValoriIniziali(LettoreImpostazioni& ini, ValoriCorrenti& v) {
    ini.Leggi("PUNTO", "Scala", v.DimensionePunto);
    if (std::abs(v.DimensionePunto) < Tolleranza) v.DimensionePunto = ValoriCorrenti().DimensionePunto;
    ini.Leggi("PUNTO", "Tipo", v.StilePuntoCorrente, 0, 100);
    if (v.StilePuntoCorrente % 32 > 4) v.StilePuntoCorrente = ValoriCorrenti().StilePuntoCorrente;

    ini.LeggiSopra("TIPOLINEA", "Scala", v.ScalaTipoLinea, 0);
    ini.Leggi("ARROTONDAPOLY", "PolyPrecis", v.PrecisioneArrotondamento, 0, 9);
    ini.Leggi("ARROTONDAPOLY", "PolyArrotond", v.ValoreArrotondamento, 0.5, 0.9);
    ini.Leggi("TRATTEGGIO", "Scala", v.ScalaTratteggio);
    if (v.ScalaTratteggio <= 0 && v.ScalaTratteggio != -1) v.ScalaTratteggio = 1;

    ini.Leggi("ANGOLI", "Precisione", v.DecimaliAngoli, 0, MassimiDecimali);
    int formato = 1;
    ini.Leggi("UNITAMISURA", "FormatoAngoli", formato, -1, 3);
    constexpr double Fattori[] = {PiGreco / 200, 1, PiGreco / 180};
    if (formato >= 0 && formato <= 2) v.Angoli.FattoreAngoli = Fattori[formato];
    ini.Leggi("UNITAMISURA", "DirezioneAngoli", v.Angoli.DirezioneAngoli, 0, 3);
    ini.Leggi("UNITAMISURA", "SensoAngoli", v.Angoli.SensoAngoli, 0, 1);
}

void LeggiCoordinate(LettoreImpostazioni& ini, Impostazioni& i) {
    ini.Leggi("COORDINATE", "Precisione", i.DecimaliCoordinate, 0, MassimiDecimali);
    i.FormatoCoordinate.Decimali.fill(i.DecimaliCoordinate);
    const QString formato = ini.Testo("COORDINATE", "Formato", {});
    if (!formato.isEmpty() && !i.FormatoCoordinate.Leggi(formato)) ini.Rifiuta("COORDINATE", "Formato");
    ini.Leggi("COORDINATE", "Tipo", i.OrdineCoordinate, 0, 1);
    ini.Leggi("QUOTA", "Default", i.QuotaDefault);
}

void LeggiDisegno(LettoreImpostazioni& ini, Impostazioni& i) {
    ini.Leggi("TIPOLINEA", "Limite", i.LimiteTipoLinea, 1, INT_MAX);
    ini.Leggi("TRATTEGGIO", "Limite", i.LimiteTratteggio, 1, INT_MAX);
    ini.Leggi("CERCHIO", "Precisione", i.PrecisioneCerchio, 1, 100);
    ini.LeggiSopra("ZOOM", "Incremento", i.IncrementoZoom, 1);
    ini.Leggi("SFONDO", "Colore", i.ColoreSfondo, Nero, Bianco);
    ini.Leggi("PUNTO_CONTROLLO", "Colore", i.ColorePuntoControllo, Nero, Bianco);
    ini.Leggi("3D", "ColSfondo3D", i.ColoreSfondo3D, Nero, Bianco);
    ini.Leggi("PUNTOTESTI", "Disegnare", i.DisegnaPuntoTesti);
    ini.Leggi("VARIE", "Rigenera", i.ModoRigen, 0, 1);
    ini.Leggi("CURSOREACAD", "Attivare", i.CursoreACAD);
    ini.Leggi("IMAGE", "ImageOptimizer", i.ModoImmagini, 1, 3);
    ini.Leggi("ENVIROMENT", "DivisionBy0", i.DivisioneZero);
    ini.Leggi("AUTOSAVE", "Abilitato", i.AutoSalvataggio.Abilitato);
    ini.Leggi("AUTOSAVE", "Intervallo", i.AutoSalvataggio.Intervallo, 1, 250);
    ini.Leggi("AUTOSAVE", "Progressivo", i.AutoSalvataggio.Progressivo);
}

void LeggiAiuti(LettoreImpostazioni& ini, Impostazioni& i) {
    ini.Leggi("BOZZA", "Attivata", i.ModoBozza);
    ini.Leggi("ORTO", "Attivata", i.ModoOrto);
    ini.Leggi("SNAP", "Attivata", i.ModoSnap);
    ini.Leggi("VARIE", "TraspSel", i.SelezioneTraslucida);
    ini.Leggi("VARIE", "TraspSelTxtDim", i.EtichettaSelezione);

    ini.Leggi("OSNAP", "ConPointer", i.ContrassegnoOsnap);
    ini.Leggi("OSNAP", "ColorPointer", i.ColoreContrassegno, Nero, Bianco);
    ini.Leggi("OSNAP", "DimPointer", i.DimensioneContrassegno, 6, 40);
    ini.Leggi("OSNAP", "CoordPointer", i.CoordinateContrassegno);
    ini.Leggi("OSNAP", "DescrPointer", i.DescrizioneContrassegno);

    ini.Leggi("GRIGLIA", "Attivata", i.ModoGriglia);
    ini.Leggi("GRIGLIA", "xMin", i.ParametriGriglia.xMin);
    ini.Leggi("GRIGLIA", "yMin", i.ParametriGriglia.yMin);
    ini.Leggi("GRIGLIA", "xMax", i.ParametriGriglia.xMax);
    ini.Leggi("GRIGLIA", "yMax", i.ParametriGriglia.yMax);
    ini.LeggiSopra("GRIGLIA", "Passo", i.ParametriGriglia.Passo, 0);

    ini.Leggi("UCS", "Attivata", i.ModoUcs);
    ini.Leggi("UCS", "Rotazione", i.ParametriUcs.Rotazione);
    ini.Leggi("UCS", "xOrigine", i.ParametriUcs.xOrigine);
    ini.Leggi("UCS", "yOrigine", i.ParametriUcs.yOrigine);
    ini.Leggi("UCS", "zOrigine", i.ParametriUcs.zOrigine);
    ini.LeggiSopra("UCS", "xScala", i.ParametriUcs.xScala, 0);
    ini.LeggiSopra("UCS", "yScala", i.ParametriUcs.yScala, 0);
    ini.LeggiSopra("UCS", "zScala", i.ParametriUcs.zScala, 0);
}

}  // namespace

Impostazioni LeggiImpostazioni(const QString& cartellaProgramma, const QString& cartellaTipi,
                               Interlocutore& interlocutore, const ValoriCorrenti& attuali) {
    LettoreImpostazioni ini(cartellaProgramma);
    Impostazioni i;
    i.ValoriIniziali.ModiOsnap = attuali.ModiOsnap;
    i.ValoriIniziali.Angoli.FattoreAngoli = attuali.Angoli.FattoreAngoli;

    LeggiValoriIniziali(ini, i.ValoriIniziali);
    LeggiCoordinate(ini, i);
    LeggiDisegno(ini, i);
    LeggiAiuti(ini, i);
    i.FileTipiLinea = ini.Testo("TIPOLINEA", "Nome", cartellaTipi + "LINEE.LIN");
    i.FileStiliTratteggio = ini.Testo("TRATTEGGIO", "Nome", cartellaTipi + "TRATTI.PAT");
    i.FileFonti = ini.Testo("FONTE", "Nome", cartellaTipi + "TXT.FNT");
    i.FonteTesto = ini.Testo("TESTO", "Default", i.FonteTesto);

    if (!ini.Illeggibili.isEmpty()) {
        interlocutore.ScriviMessaggio(
            Traduci("CAD.INI, valori non validi sostituiti da quelli predefiniti: ") +
            ini.Illeggibili.join(", "));
    }
    return i;
}
