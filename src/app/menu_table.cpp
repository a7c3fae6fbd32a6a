#include "app/menu_table.h"
#include "app/command_table.h"
#include "app/help_dialogs.h"
#include "app/main_window.h"
#include "cad/files/cad_link.h"
#include "cad/files/file_dialogs.h"
#include "cad/settings/freezing.h"
#include "cad/settings/settings_dialogs.h"
#include "design/curves/curve_dialogs.h"
#include "design/curves/curve_drawing.h"
#include "design/curves/polygonal_axis.h"
#include "design/profile/import_dialogs.h"
#include "design/profile/new_sections_window.h"
#include "design/profile/profile_dialogs.h"
#include "design/profile/profile_window.h"
#include "design/profile/vertex_tools.h"
#include "design/route/curve_rules_window.h"
#include "design/route/route_commands.h"
#include "design/route/route_dialogs.h"
#include "design/route/route_drawings.h"
#include "design/sections/drawn_sections.h"
#include "design/sections/section_commands.h"
#include "design/sections/section_dialogs.h"
#include "design/templates/stored_project.h"
#include "design/templates/template_dialogs.h"
#include "jobs/browse_window.h"
#include "jobs/job.h"
#include "jobs/layer_dialog.h"
#include "jobs/specifications_dialog.h"
#include "platform/translate.h"
#include "survey/ascii_panel_widget.h"
#include "survey/drawing_panel_widget.h"
#include "survey/point_dialogs.h"
#include "survey/points_editor_window.h"
#include "survey/points_export_window.h"
#include "survey/points_index_window.h"
#include "survey/sister_panel_widget.h"

// What only talks to the user.
template <void (*Comando)(const Lavoro&, Interlocutore&)>
static void SulLavoro(Editor& editor, const Lavoro& lavoro, QWidget*) {
    Comando(lavoro, editor.voce);
}

// What reads design sections.
template <VoceMenu::FunzioneLavoro Comando>
static void ConProgetto(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    AggiornaProgetto(lavoro, editor.voce);
    Comando(editor, lavoro, genitore);
}

template <FormulaVolumi Formula>
static void Volumi(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    AggiornaProgetto(lavoro, editor.voce, true);
    CalcoloVolumi(editor, lavoro, genitore, Formula, SezioniInadatte(lavoro));
}

// What gives the road another axis.
template <VoceMenu::FunzioneLavoro Comando>
static void SpostandoLAsse(Editor& editor, const Lavoro& lavoro, QWidget* genitore) {
    SeguendoLeCurve(editor, lavoro, [&] { Comando(editor, lavoro, genitore); });
}

// Newer functions do the same, or few need it. Who is used to it can have it shown.
static VoceMenu Precedente(VoceMenu voce) {
    voce.Precedente = true;
    return voce;
}

// The menus as the user reads them.

// clang-format off
const std::vector<VoceMenu> MenuPrincipale = {
    {TESTO("&File"), {
        {TESTO("&Nuovo"), Comandi::NuovoDisegno},
        {TESTO("&Apri..."), Comandi::ApriDisegno, "F3"},
        {TESTO("Sal&va"), Comandi::SalvaDisegno, "F2"},
        {TESTO("Salva &Con Nome..."), Comandi::SalvaConNome},
        {},
        {TESTO("Invia Disegno..."), "email", [](Editor& e, QWidget* genitore) {
             if (PuoiInviareDisegno(e, genitore)) InviaDisegno(e);
         }},
        {TESTO("Col&lega..."), "cad-link", ApriFinAggancioCAD},
        {&TFinPrincipale::ElencaUltimoCAD},
        {TESTO("Impor&ta..."), Comandi::ImportaDisegno},
        {TESTO("E&sporta..."), "export", &TFinPrincipale::EsportaImmagine},
        {TESTO("Inserisci immagine..."), Comandi::ApriImmagine},
        {},
        {TESTO("Sta&mpa..."), Comandi::StampaDisegno, "Ctrl+P"},
        {},
        {&TFinPrincipale::ElencaDisegniRecenti},
        {},
        {TESTO("&Esci"), "", &TFinPrincipale::Esci},
    }},
    {TESTO("&Modifica"), {
        {TESTO("&Annulla"), Comandi::Annulla, "Ctrl+Z"},
        {},
        {TESTO("Selezione &Finestra"), Comandi::SelezioneFinestra},
        {TESTO("&Seleziona Tutto"), Comandi::SelezionaTutto},
        {TESTO("&Deseleziona Tutto"), Comandi::DeselezionaTutto},
        {},
        {TESTO("Congela/Sco&ngela..."), "freeze-thaw", ApriFinCongelaScongela},
        {TESTO("Scongela &Tutto"), "thaw-all", [](Editor& e, QWidget*) { ScongelaTutto(e); }},
        {TESTO("Congela &Layer"), Comandi::CongelaLayer},
        {TESTO("Ca&mbia Layer"), Comandi::CambiaLayer},
        {TESTO("C&olore Layer"), Comandi::CambiaColore},
        {TESTO("&Elimina Layer Vuoti..."), "purge-layers", EliminaLayerVuoti},
        {},
        {TESTO("&Cancella"), Comandi::Cancella},
        {TESTO("&Proprietà"), Comandi::ProprietaImmagine},
        {TESTO("Proprietà M&ultiplo"), Comandi::ProprietaMultiplo},
        {TESTO("Cont&rolla Entità..."), "audit", ControllaDisegno},
    }},
    {TESTO("&Vista"), {
        {TESTO("&Rigenera"), "regenerate", &TFinPrincipale::Rigenera},
        {TESTO("Ri&disegna"), Comandi::Ridisegna},
        {},
        {TESTO("Zoom I&n"), Comandi::ZoomIn},
        {TESTO("Zoom &Out"), Comandi::ZoomOut},
        {TESTO("Zoom &Finestra"), Comandi::ZoomFinestra},
        {TESTO("Zoom &Estensione"), Comandi::ZoomEstensione},
        {TESTO("Zoo&m Tutto"), Comandi::ZoomTutto},
        {TESTO("Zoom &Precedente"), Comandi::ZoomPrecedente},
        {TESTO("P&an"), Comandi::Pan},
        {},
        {TESTO("Finestra Di &Testo..."), "text-window", &TFinPrincipale::MostraFinestraTesto},
        {TESTO("Set Di &Caratteri..."), "character-map", ApriFinSetCaratteri},
        {},
        {TESTO("Modalità &Bozza"), &Impostazioni::ModoBozza},
        {TESTO("Moda&lità Orto"), &Impostazioni::ModoOrto},
        {TESTO("Modalità &Griglia"), &Impostazioni::ModoGriglia},
        {TESTO("Modalità &Snap"), &Impostazioni::ModoSnap},
        {TESTO("Modalità UCS"), &Impostazioni::ModoUcs},
    }},
    {TESTO("&Disegna"), {
        {TESTO("&Punto"), Comandi::Punto},
        {TESTO("&Linea"), Comandi::Linea},
        {TESTO("P&olilinea"), Comandi::Polilinea},
        {TESTO("Punti Sui &Vertici"), Comandi::PuntiSuVertici},
        {TESTO("&Cerchio"), {
            {TESTO("&3 Punti"), Comandi::Cerchio3Punti},
            {TESTO("Centro - &Raggio"), Comandi::CerchioCentroRaggio},
            {TESTO("Centro - &Punto"), Comandi::CerchioCentroPunto},
        }},
        {TESTO("&Arco"), {
            {TESTO("Punto Iniz. - &Centro - Punto Fin."), Comandi::Arco3Punti},
            {TESTO("Centro - &Raggio - Ang. Iniz. - Ang. Fin."), Comandi::ArcoCentroRaggio},
            {TESTO("Centro - &Punto - Ang. Iniz. - Ang. Fin."), Comandi::ArcoCentroPunto},
        }},
        {TESTO("Elli&sse"), Comandi::Ellisse},
        {TESTO("&Testo"), Comandi::Testo},
        {TESTO("Tratt&eggio"), Comandi::Tratteggio},
        {TESTO("&Faccia 3D"), Comandi::Faccia3D},
        {TESTO("A&rea-Poligono"), Comandi::Area},
        {TESTO("&Blocco"), Comandi::InserisciBlocco},
    }},
    {TESTO("Impo&sta"), {
        {TESTO("&Layer..."), Comandi::ImpostaLayer},
        {TESTO("&Colore..."), Comandi::ImpostaColore},
        {TESTO("&Tipo Linea..."), Comandi::ImpostaTipoLinea},
        {TESTO("&Stile Punto..."), Comandi::ImpostaStilePunto},
        {TESTO("U&nità Di Misura..."), Comandi::ImpostaUnita},
        {TESTO("Stile &Del Testo..."), Comandi::ImpostaStileTesto},
        {TESTO("Stile Tr&atteggio..."), Comandi::ImpostaTratteggio},
        {},
        {TESTO("&Osnap..."), Comandi::ImpostaOsnap},
        {TESTO("Blocchi..."), Comandi::GestioneBlocchi},
        {TESTO("&Preferenze..."), Comandi::ImpostaPreferenze},
        {TESTO("&UCS..."), Comandi::ImpostaUcs},
        {TESTO("&Griglia..."), Comandi::ImpostaGriglia},
    }},
    {TESTO("&Edita"), {
        {TESTO("&Lista"), Comandi::Lista},
        {TESTO("&Interroga"), {
            {TESTO("Coordinate"), Comandi::InterrogaCoordinate},
            {TESTO("Distanza tra punti"), Comandi::InterrogaDistanza},
            {TESTO("Angolo"), Comandi::InterrogaAngolo},
            {TESTO("Area tra punti"), Comandi::InterrogaArea},
        }},
        {},
        {TESTO("Arr&otonda"), Comandi::Arrotonda},
        {TESTO("&Cancella"), Comandi::Cancella},
        {TESTO("Di&vidi"), Comandi::Dividi},
        {TESTO("Du&plica"), Comandi::Duplica},
        {TESTO("Esplo&di"), Comandi::Esplodi},
        {TESTO("&Estendi"), Comandi::Estendi},
        {TESTO("O&ffset"), Comandi::Offset},
        {TESTO("&Raccorda"), Comandi::Raccorda},
        {TESTO("R&uota"), Comandi::Ruota},
        {TESTO("Spe&zza"), Comandi::Spezza},
        {TESTO("&Sposta"), Comandi::Sposta},
        {TESTO("Stir&a"), Comandi::Stira},
        {TESTO("&Taglia"), Comandi::Taglia},
        {TESTO("U&nisci"), Comandi::Unisci},
    }},
    {TESTO("&LAVORI"), {
        {TESTO("IMPOSTA &LAVORO ..."), "jobs", &TFinPrincipale::ScegliLavoro},
        {TESTO("S&PECIFICHE ..."), "",
         [](Editor& e, const Lavoro& lavoro, QWidget* genitore) {
             ModificaSpecifiche(genitore, lavoro, e.voce);
         }},
        {TESTO("IMPOSTA &TRONCO ..."), "", SpostandoLAsse<ImpostaTronchi>},
        {TESTO("IMPOSTA &STRATI ..."), "",
         [](Editor& e, const Lavoro& lavoro, QWidget* genitore) {
             ScegliStrato(genitore, lavoro, {.Togli = TogliStrato(lavoro, e.voce)});
         }},
        {},
        {TESTO("IMPORTA DA Vardo QUENDO &8.x ..."), "", ImportazioneDaVersione8},
        {TESTO("OPZIONI AVANZATE"), {
            {TESTO("ELIMINA DATI DEL LAVORO CORRENTE"), "", SulLavoro<EliminaDatiLavoro>},
        }},
    }, Attesa::NessunEditor},
    {TESTO("PIANO &QUOTATO"), {
        {TESTO("&EDITA - INPUT MANUALE..."), "survey-points", EditaArchivioPunti},
        {TESTO("INPUT DA Vardo LENDRA ..."), "", ImportaPuntiVardo},
        {TESTO("INPUT DA Tolvan  ..."), "", ImportaPuntiTolvan},
        {TESTO("INPUT DA FILE &ASCII"), {
            {TESTO("&EST,NORD,QUOTA,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::EstNord>},
            {TESTO("&NORD,EST,QUOTA,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::NordEst>},
            {TESTO("N&UM,EST,NORD,QUOTA,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::NumEstNord>},
            {TESTO("NU&M,NORD,EST,QUOTA,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::NumNordEst>},
            {TESTO("E&ST,NORD,QUOTA,x,NUM,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::EstNordXNum>},
            {TESTO("NORD,EST,QUOTA,x,NUM,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::NordEstXNum>},
            {TESTO("x,NUM,EST,N&ORD,QUOTA,x,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::XNumEstNord>},
            {TESTO("x,NUM,NO&RD,EST,QUOTA,x,NOTA..."), "", ImportaPuntiAscii<FormatoAscii::XNumNordEst>},
            {TESTO("NUM EST NORD &QUOTA NOTA..."), "", ImportaPuntiAscii<FormatoAscii::ColonneEstNord>},
            {TESTO("NUM NORD EST QUOT&A NOTA..."), "", ImportaPuntiAscii<FormatoAscii::ColonneNordEst>},
            {},
            {TESTO("&WILD (Codici 81, 82, 83)..."), "", ImportaPuntiAscii<FormatoAscii::Wild>},
            {TESTO("&GEOTRONICS-GEODIMETER..."), "", ImportaPuntiAscii<FormatoAscii::Geodimeter>},
            {},
            {TESTO("&PROGRAMMABILE (A COLONNE)..."), "", ImportaPuntiAscii<FormatoAscii::Colonne>},
            {TESTO("PROGRAMMA&BILE (SEPARATORI)..."), "", ImportaPuntiAscii<FormatoAscii::Separatori>},
        }},
        {TESTO("INPUT DA FILE D&XF"), {
            {TESTO("DXF CON P&UNTI..."), "", ImportaPuntiDxf<RegolaPunti::Punti>},
            {TESTO("DXF CON &LINEE..."), "", ImportaPuntiDxf<RegolaPunti::Linee>},
            {TESTO("DXF CON &POLILINEE..."), "", ImportaPuntiDxf<RegolaPunti::Polilinee>},
            {TESTO("DXF CON PU&NTI, LINEE, POLILINEE..."), "", ImportaPuntiDxf<RegolaPunti::PuntiLineePolilinee>},
            {TESTO("DXF CON &BLOCCO, TESTO NUM, TESTO QUOTA..."), "", ImportaPuntiDxf<RegolaPunti::BloccoNumeroQuota>},
            {TESTO("DXF CON BLOCCO, &TESTO NUMERO..."), "", ImportaPuntiDxf<RegolaPunti::BloccoNumero>},
            {TESTO("DXF CON BL&OCCO, TESTO QUOTA..."), "", ImportaPuntiDxf<RegolaPunti::BloccoQuota>},
            {TESTO("D&XF CON TESTO QUOTA..."), "", ImportaPuntiDxf<RegolaPunti::TestoQuota>},
            {TESTO("DXF CON PUNTO &2D E TESTO QUOTA..."), "", ImportaPuntiDxf<RegolaPunti::PuntoTestoQuota>},
            {TESTO("DX&F CON CROCE (LINEE) IN QUOTA..."), "", ImportaPuntiDxf<RegolaPunti::Croce>},
            {TESTO("DXF CON CROC&E IN QUOTA E NUMERO..."), "", ImportaPuntiDxf<RegolaPunti::CroceNumero>},
            {TESTO("DXF CON PUNTO, NU&M, NOTA, QUOTA..."), "", ImportaPuntiDxf<RegolaPunti::PuntoNumeroNotaQuota>},
        }},
        {TESTO("AGGIORNA DA G&RAFICA"), {
            {TESTO("P&UNTI..."), "", ImportaPuntiGrafica<RegolaPunti::Punti>},
            {TESTO("&LINEE..."), "", ImportaPuntiGrafica<RegolaPunti::Linee>},
            {TESTO("&POLILINEE..."), "", ImportaPuntiGrafica<RegolaPunti::Polilinee>},
            {TESTO("PU&NTI, LINEE, POLILINEE..."), "", ImportaPuntiGrafica<RegolaPunti::PuntiLineePolilinee>},
            {TESTO("TESTO QUOTA..."), "", ImportaPuntiGrafica<RegolaPunti::TestoQuota>},
            {TESTO("PUNTO &2D E TESTO QUOTA..."), "", ImportaPuntiGrafica<RegolaPunti::PuntoTestoQuota>},
            {TESTO("CROCE (LINEE) IN QUOTA..."), "", ImportaPuntiGrafica<RegolaPunti::Croce>},
            {TESTO("CROC&E IN QUOTA E NUMERO..."), "", ImportaPuntiGrafica<RegolaPunti::CroceNumero>},
            {TESTO("PUNTO, NU&M, NOTA, QUOTA..."), "", ImportaPuntiGrafica<RegolaPunti::PuntoNumeroNotaQuota>},
        }},
        {},
        {TESTO("&DISEGNA PLANIMETRIA..."), "", DisegnaPlanimetriaPunti},
        {TESTO("&STAMPA ARCHIVIO PUNTI ..."), "", StampaArchivioPunti},
        {TESTO("&GENERA FILE ASCII..."), "", GeneraFileAsciiPunti},
        {TESTO("I&NDICIZZAZIONE/RINUMERAZIONE ARCHIVIO PUNTI..."), "", IndicizzaRinumeraPunti},
        {TESTO("&CALCOLI VARI"), {
            {TESTO("PUNTO MEDIO DI UN SEGMENTO AB"), "", AvviaCalcoloPunti<Comandi::PuntoMedio>},
            {TESTO("ALLUNGAMENTO DI UN SEGMENTO AB DA B"), "", AvviaCalcoloPunti<Comandi::AllungamentoDaB>},
            {TESTO("ALLUNGAMENTO DI UN SEGMENTO AB DA A"), "", AvviaCalcoloPunti<Comandi::AllungamentoDaA>},
            {TESTO("INTERSEZIONE DI DUE ALLINEAMENTI"), "", AvviaCalcoloPunti<Comandi::IntersezioneAllineamenti>},
            {TESTO("QUARTO PUNTO DI UN PARALLELOGRAMMO"), "", AvviaCalcoloPunti<Comandi::QuartoPunto>},
            {TESTO("INTERSEZIONE PERPENDICOLARE AD AB DAL PUNTO P"), "", AvviaCalcoloPunti<Comandi::PerpendicolareDaPunto>},
            {TESTO("SEGMENTO PARALLELO"), "", AvviaCalcoloPunti<Comandi::SegmentoParallelo>},
            {TESTO("PICCHETTAMENTO DI UNA CURVA"), "", AvviaCalcoloPunti<Comandi::PicchettamentoCurva>},
            {TESTO("DIVISIONE DI UN SEGMENTO AB IN N PARTI"), "", AvviaCalcoloPunti<Comandi::DivisioneSegmento>},
            {TESTO("CERCHIO DA TRE PUNTI"), "", AvviaCalcoloPunti<Comandi::CerchioTrePunti>},
            {TESTO("ARCO DA TRE PUNTI"), "", AvviaCalcoloPunti<Comandi::ArcoTrePunti>},
        }},
        {TESTO("&OPZIONI AVANZATE"), {
            {TESTO("AMPLIFICA-&MODIFICA-AZZERA QUOTE..."), "", AmplificaQuotePunti},
            {TESTO("SPOSTA &RILIEVO-STIRA VALORI IN EST E NORD..."), "", SpostaPunti},
            {TESTO("CA&NCELLA PUNTI..."), "", CancellaPunti},
        }},
    }, Attesa::NessunEditor},
    {TESTO("&TRACCIATO"), {
        {TESTO("IMPORTA &CURVE DI LIVELLO ..."), "open", ImportaCurveLivello},
        {TESTO("&TRACCIOLINO .."), "", Tracciolino},
        {TESTO("&POLIGONALE D'ASSE .."), "alignment", DefinisciPoligonale},
        {TESTO("&IMPORTA POLIGONALE D'ASSE ..."), "", ImportaPoligonaleDaGrafica},
        {TESTO("&EDITA POLIGONALE D'ASSE ..."), "", EditaPoligonale},
        {},
        {TESTO("&DISEGNA TRACCIATO ..."), "", DisegnaPoligonalePlanimetria},
        {TESTO("DISEGNA P&ROFILO ..."), "", DisegnaPoligonaleProfilo},
        {TESTO("&STAMPE ..."), "", StampaPoligonale},
    }, Attesa::NessunEditor},
    {TESTO("&PROFILO"), {
        {TESTO("INSERIMENTO PUNTI MANUALE"), "", InserisciPuntiProfilo},
        {TESTO("INSERIMENTO PUNTI DA GRAFICA"), "", InserisciPuntiProfiloDaGrafica},
        {TESTO("IMPORTA DA TRACCIATO"), "", SpostandoLAsse<SulLavoro<ImportaProfiloDaPoligonale>>},
        {TESTO("IMPORTA DA POLILINEE E ARCHI"), "", SpostandoLAsse<ImportaProfiloDaDxf>},
        Precedente({TESTO("CREA PROFILO DA POLIGONALE E CURVE DI LIVELLO"), "", SpostandoLAsse<CreaProfiloDaDtm>}),
        {TESTO("PROIETTA PROFILO SU DTM"), "", ProiettaProfiloSuDtm},
        {},
        {TESTO("INSERIMENTO RETTIFILI"), "", InserisciRettifili},
        {TESTO("INSERIMENTO CURVE PLANIMETRICHE"), {
            {TESTO("RACCORDO CIRCOLARE DATO IL RAGGIO"), "", CostruisciCurva<Comandi::CurvaDatoIlRaggio>},
            {TESTO("RACCORDO CIRCOLARE DATA LA TANGENTE"), "", CostruisciCurva<Comandi::CurvaDataLaTangente>},
            {TESTO("RACCORDO CIRCOLARE DATA LA BISETTRICE"), "", CostruisciCurva<Comandi::CurvaDataLaBisettrice>},
            {TESTO("RACCORDO CIRCOLARE PER PUNTO OBBLIGATO"), "", CostruisciCurva<Comandi::CurvaPerPunto>},
            {TESTO("RACCORDO CIRCOLARE A DUE CENTRI"), "", CostruisciCurva<Comandi::CurvaADueCentri>},
            {TESTO("RACCORDO CIRCOLARE POLICENTRICO"), "", CostruisciCurva<Comandi::CurvaPolicentrica>},
            {TESTO("RACCORDO CIRCOLARE ESTERNO (TORNANTI)"), "", CostruisciCurva<Comandi::CurvaEsterna>},
            {},
            {TESTO("RACCORDO AD ARCO DI PARABOLA"), "", CostruisciCurva<Comandi::CurvaAdArcoDiParabola>},
            {TESTO("RACCORDO CURVA/RETTIFILO CON PARABOLA"), "", CostruisciCurva<Comandi::ParabolaCurvaRettifilo>},
            {TESTO("RACCORDO PROGRESSIVO CON PARABOLE"), "", CostruisciCurva<Comandi::CurvaConParabole>},
            {},
            {TESTO("RACCORDO PROGRESSIVO CON CLOTOIDI"), "", CostruisciCurva<Comandi::CurvaConClotoidi>},
            {TESTO("RACCORDO CON CLOTOIDI SIMMETRICHE"), "", CostruisciCurva<Comandi::CurvaConClotoidiSimmetriche>},
            {TESTO("RACCORDO CON CLOTOIDI ASIMMETRICHE"), "", CostruisciCurva<Comandi::CurvaConClotoidiAsimmetriche>},
            {TESTO("RACCORDO CON CLOTOIDI DI FLESSO"), "", CostruisciCurva<Comandi::ClotoidiDiFlesso>},
            {TESTO("RACCORDO CON CLOTOIDI DI CONTINUITA'"), "", CostruisciCurva<Comandi::ClotoidiDiContinuita>},
            Precedente({TESTO("RACCORDO CON ARCHI E CLOTOIDI"), "", CostruisciCurva<Comandi::CurvaConArchiEClotoidi>}),
        }},
        {TESTO("INSERIMENTO SEZIONI"), {
            {TESTO("DA SELEZIONE DI POLILINEE ESISTENTI"), "", SezioniDaPolilinee},
            {TESTO("AUTOMATICA SUI PUNTI NOTEVOLI"), "", SezioniSuPuntiNotevoli},
            {TESTO("DA SELEZIONE DI LINEE ESISTENTI"), "", SezioniDaLinee},
            {TESTO("DA PROGRESSIVA"), "", InserimentoSezioni<Inserimento::Sezione>},
            {TESTO("CON PASSO COSTANTE"), "", InserimentoSezioni<Inserimento::ConPasso>},
            {TESTO("SUDDIVISIONE IN PARTI UGUALI"), "", InserimentoSezioni<Inserimento::PartiUguali>},
            {TESTO("DUPLICA SEZIONE"), "", InserimentoSezioni<Inserimento::Duplica>},
        }},
        {TESTO("INSERIMENTO ELEMENTI"), {
            {TESTO("VERTICE DA PROGRESSIVA"), "", InserimentoSezioni<Inserimento::Vertice>},
            {TESTO("PUNTO DA PROGRESSIVA"), "", InserimentoSezioni<Inserimento::Punto>},
        }},
        {TESTO("CREA / MODIFICA LIVELLETTE"), {
            {TESTO("EDITA LIVELLETTE"), "", EditaLivellette},
        }},
        {TESTO("INSERIMENTO CURVE ALTIMETRICHE"), "", InserimentoCurvaAltimetrica},
        {},
        {TESTO("EDITA PROFILO"), "profile", EditaProfilo},
        {TESTO("DISEGNO DEL PROFILO"), "", DisegnoProfilo},
        {TESTO("DISEGNO PLANIMETRIA DEL PROFILO"), "", DisegnoPlanimetriaProfilo},
        {TESTO("STAMPA PROFILO COMPLETO"), "", StampaArchivioProfilo},
        {TESTO("STAMPA RETTIFILI E CURVE"), "", StampaRettifiliCurve},
        {TESTO("CALCOLI"), {
            {TESTO("PROGRESSIVA DA COORDINATE"), "", CalcoloProgressivaDaCoordinate},
            {TESTO("COORDINATE DA PROGRESSIVA"), "", CalcoloCoordinateDaProgressiva},
            {TESTO("PICCHETTAMENTO DEL PROFILO"), "", PicchettamentoProfilo},
            {TESTO("SENSO CURVE"), "", MostraSensoCurve},
            {TESTO("PENDENZE IN CURVA"), "", MostraPendenzeCurve},
            {TESTO("ALLARGAMENTI IN CURVA"), "", MostraAllargamentiCurve},
        }},
        {TESTO("OPZIONI AVANZATE"), {
            {TESTO("ESTRAPOLA I VERTICI"), "", EstrapolaVerticiLavoro},
            {TESTO("FUSIONE DI CURVE CONSECUTIVE"), "", SpostandoLAsse<FondiCurveLavoro>},
            {TESTO("AGGIORNAMENTO PROGRESSIVA"), "",
             [](Editor& e, const Lavoro& lavoro, QWidget* genitore) {
                 if (AggiornamentoProgressiva(lavoro, e.voce)) EditaProfilo(e, lavoro, genitore);
             }},
            {TESTO("CANCELLA SEZIONI"), "", CancellaSezioniScelte},
            {TESTO("RINUMERA SEZIONI"), "", SulLavoro<RinumeraSezioni>},
            {TESTO("ALLARGA SEZIONE RISPETTO ALL'ASSE"), "", InserimentoSezioni<Inserimento::AllargaSezione>},
            {TESTO("CONVERTI IN VERTICI ALTIMETRICI"), "", SulLavoro<ConvertiVerticiAltimetrici>},
        }},
    }, Attesa::NessunEditor},
    {TESTO("SE&ZIONI"), {
        {TESTO("EDITA SEZIONE"), "sections", EditaSezione},
        {TESTO("IMPORTA SEZIONI DA DXF"), "", ImportaSezioniDaDxf},
        {TESTO("DISEGNA SINGOLA SEZIONE"), "", ConProgetto<DisegnoSingolaSezione>},
        {TESTO("DISEGNA PIU' SEZIONI"), "", ConProgetto<DisegnoPiuSezioni>},
        {},
        {TESTO("DEFINIZIONE DEL PROGETTO"), "", DefinizioneProgetto},
        Precedente({TESTO("DEFINIZIONE ELEMENTI DI PROGETTO"), "", ImpostaSezioniProgetto}),
        {TESTO("CALCOLA"), "", ConProgetto<CalcoloSezioni>},
        {TESTO("DISEGNA PLANIMETRIA DI PROGETTO"), "", ConProgetto<DisegnaPlanimetriaSezioni>},
        {},
        {TESTO("STAMPA RAPIDA DATI ORIGINALI"), "", ConProgetto<StampaSezione<false, false>>},
        {TESTO("STAMPA RAPIDA DATI ELABORATI"), "", ConProgetto<StampaSezione<false, true>>},
        {TESTO("STAMPA COMPLETA DATI ORIGINALI"), "", ConProgetto<StampaSezione<true, false>>},
        {TESTO("STAMPA COMPLETA DATI ELABORATI"), "", ConProgetto<StampaSezione<true, true>>},
        {TESTO("STAMPA COMPATTA SEZIONI"), "", ConProgetto<StampaCompattaSezioni>},
        {TESTO("GENERA FILE ASCII"), "", ConProgetto<GeneraAsciiSezioni>},
        {TESTO("OPZIONI AVANZATE"), {
            {TESTO("CANCELLAZIONE DEI DATI DI PROGETTO"), "", SulLavoro<CancellaDatiProgetto>},
            {TESTO("CANCELLAZIONE DEI PUNTI CALCOLATI"), "", SulLavoro<CancellaPuntiCalcolati>},
            {TESTO("CANCELLAZIONE DEI PUNTI DI UNA SEZIONE..."), "", CancellaPuntiSezioniScelte},
            {TESTO("ANNULLA NOTA AI PUNTI DI SEZIONE"), "", SulLavoro<CancellaNoteSezioni>},
            {TESTO("IMPOSTA/ANNULLA QUOTA STRATO"), "", ImpostaQuotaStrato},
            {TESTO("DUPLICA STRATO"), "", ConProgetto<DuplicaStrato>},
            {TESTO("CONTROLLA COORDINATE DA DISTANZA ASSE"), "", SulLavoro<VerificaCoordinateSezioni>},
        }},
    }, Attesa::NessunEditor},
    {TESTO("AREE-V&OLUMI"), {
        {TESTO("AREE"), "", ConProgetto<CalcoloAree>},
        {TESTO("VOLUMI FORMULA CLASSICA"), "volumes", Volumi<FormulaVolumi::Classica>},
        {TESTO("VOLUMI SEZIONI RAGGUAGLIATE"), "", Volumi<FormulaVolumi::Ragguagliate>},
    }, Attesa::NessunEditor},
    {TESTO("&UTILITY"), {
        {TESTO("Edita &nuovo file"), "", EditaNuovoFile},
        {TESTO("Edita file &esistente ..."), "", EditaFileEsistente},
        {TESTO("&Apri database..."), "", ApriDatabase},
        {TESTO("Info sul &sistema"), "system-info", MostraInfoSistema},
    }},
    {TESTO("&Help"), {
        {TESTO("Guida Rapida ..."), "help", MostraGuidaRapida},
        {TESTO("Visita il sito..."), "", VisitaSito},
        {&TFinPrincipale::ElencaAggiornamento},
        {TESTO("&Informazioni..."), "", MostraInformazioni},
    }},
};

const std::vector<VoceMenu> MenuRapido = {
    {TESTO("Ripeti ultimo comando"), "", &TFinPrincipale::RipetiComando},
    {TESTO("Deseleziona Tutto"), Comandi::DeselezionaTutto},
    {},
    {TESTO("Pan"), Comandi::Pan},
    {TESTO("Zoom In"), Comandi::ZoomIn},
    {TESTO("Zoom Out"), Comandi::ZoomOut},
    {TESTO("Zoom Finestra"), Comandi::ZoomFinestra},
    {TESTO("Zoom Estensione"), Comandi::ZoomEstensione},
    {TESTO("Zoom Precedente"), Comandi::ZoomPrecedente},
    {},
    {TESTO("Imposta Osnap"), Comandi::ImpostaOsnap},
    {TESTO("Proprietà"), Comandi::Lista, "", Attesa::Selezione},
    {},
    {TESTO("Esci"), "", [](Editor&, QWidget*) {}},  // the menu has closed
};
// clang-format on
