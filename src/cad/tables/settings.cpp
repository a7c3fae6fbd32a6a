#include "cad/tables/settings.h"

#include <cmath>

#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"

QList<Impostazione> VociSchermo(Impostazioni& i) {
    return {{i.CursoreACAD, "CURSOREACAD", "Attivare", TESTO("Visualizza Cursore A Tutto Schermo")},
            {i.ColoreSfondo, "SFONDO", "Colore", {}, ComeColore{}},
            {i.ColorePuntoControllo, "PUNTO_CONTROLLO", "Colore", {}, ComeColore{}}};
}

QList<Impostazione> VociFormati(Impostazioni& i) {
    return {{i.DecimaliCoordinate, "COORDINATE", "Precisione", TESTO("Decimali delle coordinate:"),
             Limiti{0, MassimiDecimali}},
            {i.OrdineCoordinate, "COORDINATE", "Tipo", TESTO("Ordine delle coordinate:"),
             Scelte{TESTO("(Est,Nord)"), TESTO("(Nord,Est)")}},
            {i.ValoriIniziali.DecimaliAngoli, "ANGOLI", "Precisione", TESTO("Decimali degli angoli:"),
             Limiti{0, MassimiDecimali}}};
}

QList<Impostazione> VociCopie(ImpostazioniAutoSalvataggio& a) {
    return {{a.Abilitato, "AUTOSAVE", "Abilitato", TESTO("Abilita Salvataggio Automatico")},
            {a.Intervallo, "AUTOSAVE", "Intervallo", TESTO("Salvare ogni"), Limiti{1, 250}},
            {a.Progressivo, "AUTOSAVE", "Progressivo", TESTO("Progressivo")}};
}

QList<Impostazione> VociZoom(Impostazioni& i) {
    return {{i.IncrementoZoom, "ZOOM", "Incremento", TESTO("Fattore per lo zoom +/-:"), SopraDi{1},
             Avvisi{TESTO("Il fattore di zoom non è corretto"),
                    TESTO("Il fattore di zoom deve essere maggiore di uno")}}};
}

QList<Impostazione> VociDisegno(Impostazioni& i) {
    ValoriCorrenti& v = i.ValoriIniziali;
    return {
        {i.QuotaDefault, "QUOTA", "Default", TESTO("Valore di default per la quota:"),
         Avvisi{TESTO("La quota non è corretta")}},
        {i.PrecisioneCerchio, "CERCHIO", "Precisione", TESTO("Precisione per i cerchi/archi:"),
         Limiti{1, 100},
         Avvisi{TESTO("La precisione non è corretta"),
                TESTO("La precisione deve essere compresa tra 1 e 100")}},
        {v.ValoreArrotondamento, "ARROTONDAPOLY", "PolyArrotond", TESTO("Arrotondamento delle polilinee:"),
         Limiti{0.5, 0.9},
         Avvisi{TESTO("L'arrotondamento non è corretto"),
                TESTO("L'arrotondamento deve essere compreso tra 0.5 e 0.9")}},
        {v.PrecisioneArrotondamento, "ARROTONDAPOLY", "PolyPrecis", TESTO("Precisione dell'arrotondamento:"),
         Limiti{0, 9}},
        {i.LimiteTratteggio, "TRATTEGGIO", "Limite", TESTO("Limite per il tratteggio:"), Limiti{1, INT_MAX}},
        {i.LimiteTipoLinea, "TIPOLINEA", "Limite", TESTO("Limite per il tipolinea:"), Limiti{1, INT_MAX}},
        {i.DisegnaPuntoTesti, "PUNTOTESTI", "Disegnare",
         TESTO("Disegnare il punto di inserimento dei testi")},
        {i.ModoRigen, "VARIE", "Rigenera", TESTO("Utilizza rigenerazione veloce")}};
}

QList<Impostazione> VociContrassegno(Impostazioni& i) {
    return {{i.ContrassegnoOsnap, "OSNAP", "ConPointer"},
            {i.ColoreContrassegno, "OSNAP", "ColorPointer", {}, ComeColore{}},
            {i.DimensioneContrassegno, "OSNAP", "DimPointer", {}, Limiti{6, 40}},
            {i.CoordinateContrassegno, "OSNAP", "CoordPointer"},
            {i.DescrizioneContrassegno, "OSNAP", "DescrPointer"}};
}

QList<Impostazione> VociGriglia(ImpostazioniGriglia& g) {
    return {{g.xMin, "GRIGLIA", "xMin"},
            {g.yMin, "GRIGLIA", "yMin"},
            {g.xMax, "GRIGLIA", "xMax"},
            {g.yMax, "GRIGLIA", "yMax"},
            {g.Passo, "GRIGLIA", "Passo", {}, SopraDi{0}}};
}

QList<Impostazione> VociNuovoDisegno(ValoriDisegno& v) {
    return {{v.DimensionePunto, "PUNTO", "Scala"},
            {v.StilePuntoCorrente, "PUNTO", "Tipo", {}, Limiti{0, 100}},
            {v.ScalaTipoLinea, "TIPOLINEA", "Scala", {}, SopraDi{0}},
            {v.ScalaTratteggio, "TRATTEGGIO", "Scala"}};
}

int FormatoAngoli(const UnitaAngoli& angoli) {
    for (int i = 0; i < int(std::size(FattoriAngoli)); ++i)
        if (std::abs(angoli.FattoreAngoli - FattoriAngoli[i]) < 1e-7) return i;
    return -1;
}

QString SimboloAngoli(const UnitaAngoli& angoli) {
    constexpr const char* Simboli[] = {"", " gon", " rad", "°"};
    return QString::fromUtf8(Simboli[FormatoAngoli(angoli) + 1]);
}

std::vector<FileIni::Voce> VociAngoli(const Impostazioni& i) {
    const UnitaAngoli& angoli = i.ValoriIniziali.Angoli;
    std::vector<FileIni::Voce> voci{
        {"UNITAMISURA", "DirezioneAngoli", angoli.DirezioneAngoli},
        {"UNITAMISURA", "SensoAngoli", angoli.SensoAngoli},
        {"UCS", "Rotazione", ConvertiAngolo(1, i.ParametriUcs.Rotazione, angoli)}};
    if (const int formato = FormatoAngoli(angoli); formato >= 0)
        voci.push_back({"UNITAMISURA", "FormatoAngoli", formato});
    return voci;
}

namespace {

// What other dialogs and commands store, each by itself.
QList<Impostazione> AltreVoci(Impostazioni& i) {
    ValoriCorrenti& v = i.ValoriIniziali;
    ImpostazioniUcs& ucs = i.ParametriUcs;
    return {{v.Angoli.DirezioneAngoli, "UNITAMISURA", "DirezioneAngoli", {}, Limiti{0, 3}},
            {v.Angoli.SensoAngoli, "UNITAMISURA", "SensoAngoli", {}, Limiti{0, 1}},
            {i.FileTipiLinea, "TIPOLINEA", "Nome"},
            {i.FileStiliTratteggio, "TRATTEGGIO", "Nome"},
            {i.FileFonti, "FONTE", "Nome"},
            {i.FonteTesto, "TESTO", "Default"},
            {i.ModoImmagini, "IMAGE", "ImageOptimizer", {}, Limiti{0, 3}},
            {i.SelezioneTraslucida, "VARIE", "TraspSel"},
            {i.EtichettaSelezione, "VARIE", "TraspSelTxtDim"},
            {i.ModoBozza, "BOZZA", "Attivata"},
            {i.ModoOrto, "ORTO", "Attivata"},
            {i.ModoSnap, "SNAP", "Attivata"},
            {i.ModoGriglia, "GRIGLIA", "Attivata"},
            {i.ModoUcs, "UCS", "Attivata"},
            {ucs.Rotazione, "UCS", "Rotazione"},
            {ucs.xOrigine, "UCS", "xOrigine"},
            {ucs.yOrigine, "UCS", "yOrigine"},
            {ucs.zOrigine, "UCS", "zOrigine"},
            {ucs.xScala, "UCS", "xScala", {}, SopraDi{0}},
            {ucs.yScala, "UCS", "yScala", {}, SopraDi{0}},
            {ucs.zScala, "UCS", "zScala", {}, SopraDi{0}}};
}

}  // namespace

Impostazioni LeggiImpostazioni(const FileIni& ini, const QString& cartellaTipi, Interlocutore& interlocutore,
                               const ValoriCorrenti& attuali) {
    Impostazioni i;
    ValoriCorrenti& v = i.ValoriIniziali;
    v.ModiOsnap = attuali.ModiOsnap;
    v.Angoli.FattoreAngoli = attuali.Angoli.FattoreAngoli;
    i.FileTipiLinea = i.TipiLineaForniti = cartellaTipi + "LINEE.LIN";
    i.FileStiliTratteggio = i.TratteggiForniti = cartellaTipi + "TRATTI.PAT";
    i.FileFonti = cartellaTipi + "TXT.FNT";
    int formatoAngoli = 1;
    QString formatoCoordinate;
    LeggiVoci(ini,
              VociSchermo(i) + VociFormati(i) + VociCopie(i.AutoSalvataggio) + VociZoom(i) + VociDisegno(i) +
                  VociContrassegno(i) + VociGriglia(i.ParametriGriglia) + AltreVoci(i) + VociNuovoDisegno(v) +
                  QList<Impostazione>{{formatoAngoli, "UNITAMISURA", "FormatoAngoli"},
                                      {formatoCoordinate, "COORDINATE", "Formato"}},
              interlocutore);

    for (QString* file : {&i.FileTipiLinea, &i.FileStiliTratteggio, &i.FileFonti})
        if (const QString trovato = FileDelleImpostazioni(*file, cartellaTipi);
            !EsisteFile(*file) && EsisteFile(trovato))
            *file = trovato;

    const ValoriCorrenti predefiniti;
    if (std::abs(v.DimensionePunto) < Tolleranza) v.DimensionePunto = predefiniti.DimensionePunto;
    if (v.StilePuntoCorrente % 32 > 4) v.StilePuntoCorrente = predefiniti.StilePuntoCorrente;
    if (v.ScalaTratteggio <= 0 && v.ScalaTratteggio != -1) v.ScalaTratteggio = 1;
    if (formatoAngoli >= 0 && formatoAngoli <= 2) v.Angoli.FattoreAngoli = FattoriAngoli[formatoAngoli];
    i.ParametriUcs.Rotazione = ConvertiAngolo(0, i.ParametriUcs.Rotazione, v.Angoli);
    i.FormatoCoordinate.Decimali.fill(i.DecimaliCoordinate);
    if (!formatoCoordinate.isEmpty() && !i.FormatoCoordinate.Leggi(formatoCoordinate))
        interlocutore.ScriviMessaggio(Traduci("Formato delle coordinate non valido: ") + formatoCoordinate);
    return i;
}
