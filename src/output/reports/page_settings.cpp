#include "output/reports/page_settings.h"

#include "platform/paths.h"

namespace {

constexpr struct {
    const char* Nome;
    int Colore;
} Colori[] = {{TESTO("Nero"), 0x000000},   {TESTO("Blu"), 0xFF0000},     {TESTO("Verde"), 0x00FF00},
              {TESTO("Rosso"), 0x0000FF},  {TESTO("Azzurro"), 0xFFFF00}, {TESTO("Magenta"), 0xFF00FF},
              {TESTO("Giallo"), 0x00FFFF}, {TESTO("Bianco"), 0xFFFFFF}};

const Scelte Lati = {TESTO("A sinistra"), TESTO("Al centro"), TESTO("A destra")};
constexpr int MassimeRighe = 99;  // of the header

FileIni FileStampa() {
    return FileIni(CartellaProgramma() + "STAMPA.INI");
}

// The colour of the body stands in the file by its name.
QString TestoColore(int colore) {
    for (const auto& noto : Colori)
        if (noto.Colore == colore) return noto.Nome;
    return QString("%1").arg(colore, 8, 16, QChar('0')).toUpper();
}

int LeggiColore(const QString& testo) {
    for (const auto& noto : Colori)
        if (testo == noto.Nome || testo == Traduci(noto.Nome)) return noto.Colore;
    return testo.toInt(nullptr, 16) & 0xFFFFFF;
}

QList<Impostazione> VociFonte(FonteStampa& fonte, const QString& sezione, const QString& coda) {
    return {{fonte.Nome, sezione, "Nome" + coda},
            {fonte.Dimensione, sezione, "Dimensione" + coda, {}, Limiti{1, 99}},
            {fonte.Stile, sezione, "Stile" + coda}};
}

Impostazione VoceUltimoFile(ImpostazioniStampa& s) {
    return {s.UltimoFile, "PRINTFILE", "LastFile"};
}

// What has a row but no field of its own in the dialog, or another form in the file.
struct VociNascoste {
    explicit VociNascoste(ImpostazioniStampa& s)
        : Colore(TestoColore(s.Fonte.Colore)), Righe(int(s.RigheIntestazione.size())) {
        Voci =
            VociFonte(s.Fonte, "FONTETESTO", {}) + VociFonte(s.FonteIntestazione, "INTESTAZIONE", "Fonte") +
            VociFonte(s.FontePiePagina, "PIEDIPAGINA", "Fonte") +
            QList<Impostazione>{{Colore, "FONTETESTO", "Colore"},
                                {s.FonteIntestazione.Colore, "INTESTAZIONE", "ColoreFonte", {}, ComeColore()},
                                {s.FontePiePagina.Colore, "PIEDIPAGINA", "ColoreFonte", {}, ComeColore()},
                                {Righe, "INTESTAZIONE", "NumRighe", {}, Limiti{0, MassimeRighe}},
                                {PagineNumerate, "NUMEROPAGINA", "Predefinito"},
                                {s.Stampante, "STAMPANTE", "Stampante"},
                                {s.Foglio, "STAMPANTE", "Foglio"},
                                VoceUltimoFile(s)};
    }

    QString Colore;
    int Righe;
    bool PagineNumerate = false;  // by default, when this was stored
    QList<Impostazione> Voci;
};

// Former defaults give way to those of today, unless the user has changed them.
void SostituisciPredefiniti(ImpostazioniStampa& s) {
    s.NumeroPagina = true;
    if (s.FormatoDataOra == "Borgalmino, %G %g/%m/%s%a, %o:%n:%c")
        s.FormatoDataOra = ImpostazioniStampa().FormatoDataOra;
}

QList<Impostazione> RigheIntestazione(QStringList& righe) {
    QList<Impostazione> voci;
    for (int i = 0; i < righe.size(); i++)
        voci += Impostazione(righe[i], "INTESTAZIONE", "Riga" + QString::number(i));
    return voci;
}

}  // namespace

bool FonteStampa::Ha(const char* stile) const {
    return Stile.contains(stile) || Stile.contains(Traduci(stile));
}

QString FonteStampa::Descrizione() const {
    QString testo = Nome + ' ' + QString::number(Dimensione);
    for (const char* stile : StiliFonte)
        if (Ha(stile)) testo += ", " + Traduci(stile).toLower();
    return testo;
}

VociStampa::VociStampa(ImpostazioniStampa& s) {
    Foglio = {{s.Orizzontale, "STAMPANTE", "Orizzontale", TESTO("Orientamento:"),
               Scelte{TESTO("Verticale"), TESTO("Orizzontale")}},
              {s.MargineSuperiore, "MARGINI", "Superiore", TESTO("Margine superiore (mm):"), Limiti{0, 99}},
              {s.MargineInferiore, "MARGINI", "Inferiore", TESTO("Margine inferiore (mm):"), Limiti{0, 99}},
              {s.MargineSinistro, "MARGINI", "Sinistro", TESTO("Margine sinistro (mm):"), Limiti{0, 99}},
              {s.MargineDestro, "MARGINI", "Destro", TESTO("Margine destro (mm):"), Limiti{0, 99}}};
    Tabella = {{s.GrigliaOrizzontale, "GRIGLIA", "Orizzontale", TESTO("Griglia orizzontale")},
               {s.GrigliaVerticale, "GRIGLIA", "Verticale", TESTO("Griglia verticale")},
               {s.LineeEsterne, "GRIGLIA", "LineeEsterne", TESTO("Linee esterne")},
               {s.DistanzaRighe, "GRIGLIA", "Distanza", TESTO("Distanza tra le righe (mm):"),
                Avvisi{TESTO("La distanza tra le righe non è corretta")}}};
    Intestazione = {{s.Intestazione, "INTESTAZIONE", "Abilita", TESTO("Stampa l'intestazione")},
                    {s.IntestazioneOvunque, "INTESTAZIONE", "PrimaOTutte", TESTO("Pagine:"),
                     Scelte{TESTO("Solo 1^ pagina"), TESTO("Su tutte le pagine")}},
                    {s.LatoIntestazione, "INTESTAZIONE", "Allineamento", TESTO("Allineamento:"), Lati}};
    Immagine = {
        {s.Immagine, "BMP", "Abilita", TESTO("Inserire un'immagine")},
        {s.FileImmagine, "BMP", "NomeFile", TESTO("File:"),
         ComeFile{"Files BMP (*.bmp *.BMP);;" + Traduci("Tutti i file") + " (*)"}},
        {s.PostoImmagine, "BMP", "Posizione", TESTO("Posizione:"),
         Scelte{TESTO("Sopra"), TESTO("A sinistra"), TESTO("A destra")}},
        {s.LarghezzaImmagine, "BMP", "Larghezza", TESTO("Larghezza (mm):"), SopraDi{0},
         Avvisi{TESTO("La larghezza non è corretta"), TESTO("La larghezza deve essere maggiore di zero")}},
        {s.AltezzaImmagine, "BMP", "Altezza", TESTO("Altezza (mm):"), SopraDi{0},
         Avvisi{TESTO("L'altezza non è corretta"), TESTO("L'altezza deve essere maggiore di zero")}}};
    Cornice = {{s.Cornice, "CORNICE", "Tipo", TESTO("Cornice:"),
                Scelte{TESTO("Nessuna"), TESTO("Singola"), TESTO("Doppia")}},
               {s.CorniceArrotondata, "CORNICE", "Arrotondata", TESTO("Arrotondata")},
               {s.OmbraCornice, "CORNICE", "Ombra", TESTO("Ombra")}};
    DataOra = {{s.DataOra, "DATA/ORA", "Abilita", TESTO("Inserire data e ora")},
               {s.FormatoDataOra, "DATA/ORA", "Formato", TESTO("Formato:")},
               {s.LatoDataOra, "DATA/ORA", "Posizione", TESTO("Posizione:"), Lati},
               {s.DimensioneDataOra, "DATA/ORA", "Dimensione", TESTO("Dimensione:"), Limiti{1, 99}}};
    PiePagina = {{s.PiePagina, "PIEDIPAGINA", "Abilita", TESTO("Stampa il piè di pagina")},
                 {s.TestoPiePagina, "PIEDIPAGINA", "Testo", TESTO("Testo:")},
                 {s.LatoPiePagina, "PIEDIPAGINA", "Allineamento", TESTO("Allineamento:"), Lati},
                 {s.PiePaginaDallaSeconda, "TUTTEONOPRIMA", "Tipo", TESTO("Pagine:"),
                  Scelte{TESTO("Su tutte le pagine"), TESTO("Dalla seconda pagina in poi")}},
                 {s.Separatore, "SEPARATORE", "Tipo", TESTO("Separatore:"),
                  Scelte{TESTO("Nessuno"), TESTO("Linea singola"), TESTO("Linea doppia")}}};
    NumeroPagina = {
        {s.NumeroPagina, "NUMEROPAGINA", "Abilita", TESTO("Inserire il numero di pagina")},
        {s.FormatoPagina, "NUMEROPAGINA", "Formato", TESTO("Formato:")},
        {s.LatoPagina, "NUMEROPAGINA", "Posizione", TESTO("Posizione:"), Lati},
        {s.PrimaPagina, "NUMEROPAGINA", "Inizio", TESTO("Numero della prima pagina:"), Limiti{0, 9999}}};
    File = {{s.SeparatoreFile, "PRINTFILE", "Separator", TESTO("Separatore:"),
             Proposte{"/", "*", ":", ";", "§", "|", "^", "$", "%", "#009"}},
            {s.DecimaleFile, "PRINTFILE", "CarDec", TESTO("Carattere decimale:"), Proposte{".", ","}},
            {s.TitoliSuFile, "PRINTFILE", "ExpTitle", TESTO("Esporta i titoli delle colonne")},
            {s.TestiSuFile, "PRINTFILE", "ExpGenText", TESTO("Esporta le righe di testo")}};
}

QList<Impostazione> VociStampa::Tutte() const {
    return Foglio + Tabella + Intestazione + Immagine + Cornice + DataOra + PiePagina + NumeroPagina + File;
}

ImpostazioniStampa LeggiImpostazioniStampa(Interlocutore& voce) {
    ImpostazioniStampa s;
    VociNascoste nascoste(s);
    const VociStampa v(s);
    LeggiVoci(FileStampa(), nascoste.Voci + v.Tutte(), voce);
    if (!nascoste.PagineNumerate) SostituisciPredefiniti(s);
    s.Fonte.Colore = LeggiColore(nascoste.Colore);
    s.RigheIntestazione.resize(nascoste.Righe);
    LeggiVoci(FileStampa(), RigheIntestazione(s.RigheIntestazione), voce);
    if (!EsisteFile(s.FileImmagine)) s.FileImmagine.clear(), s.Immagine = false;
    if (s.DecimaleFile != ".") s.DecimaleFile = ",";
    return s;
}

void ScriviImpostazioniStampa(ImpostazioniStampa s, Interlocutore& voce) {
    VociNascoste nascoste(s);
    nascoste.PagineNumerate = true;
    ScriviVoci(FileStampa(), nascoste.Voci + VociStampa(s).Tutte() + RigheIntestazione(s.RigheIntestazione),
               voce);
}

void ScriviOpzioniFile(ImpostazioniStampa s, Interlocutore& voce) {
    ScriviVoci(FileStampa(), VociStampa(s).File + QList<Impostazione>{VoceUltimoFile(s)}, voce);
}
