#include "design/route/road.h"

#include "design/route/grade_line.h"
#include "design/route/polygonal_edits.h"
#include "design/route/road_agreement.h"
#include "design/route/road_losses.h"
#include "design/route/route_edits.h"
#include "jobs/archives/polygonal.h"
#include "jobs/section_names.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// The tables of a window: the one that its grid shows is the first. Behind these two are the stretches.
struct Posti {
    size_t Percorso, Punti;
};
constexpr size_t PostoTronchi = 2;
Posti PostiIn(const TabelleInModifica& tabelle) {
    return tabelle.File(0).endsWith(ArchivioPercorso) ? Posti{0, 1} : Posti{1, 0};
}

// Also those that only the tables know.
Tabella TuttiTronchi(const TabelleInModifica& tabelle, const Lavoro& lavoro) {
    ListaTronchi tronchi = CaricaTronchi(lavoro);
    CompletaTronchi(tronchi, LeggiTabella(lavoro.File(ArchivioPoligonale)).value_or(Tabella()));
    for (const size_t n : {0, 1}) CompletaTronchi(tronchi, tabelle[n]);
    return TabellaTronchi(tronchi);
}

Strada Leggi(const Tabella& percorso, const Tabella& punti, const Tabella& tronchi, const Lavoro& lavoro) {
    return {LeggiRecord<ElementoPercorso>(percorso), LeggiRecord<RPSez>(punti), TronchiDaTabella(tronchi),
            CaricaProgetto(lavoro).value_or(Progetto()), CaricaStrati(lavoro)};
}

constexpr const char *SezioneProgetto = "PROGETTO", *ChiaveSezioni = "Sezioni";

// What goes for good, and what waits for its axis.
QStringList Conseguenze(const Strada& prima, const Strada& dopo, const ModoSalva& modo) {
    QStringList righe;
    if (const QString perdite = Perdite(prima, dopo, modo); !perdite.isEmpty())
        righe += {Traduci("Con questa modifica dalla strada spariscono:"),
                  perdite,
                  {},
                  Traduci("Nessun comando li riporta indietro."),
                  {}};
    if (const QString attese = SenzaAsse(prima, dopo, modo); !attese.isEmpty())
        righe += {Traduci("Con questa modifica manca:"),
                  attese,
                  {},
                  Traduci("Aspettano al loro posto, e tornano sulla strada con l'asse."),
                  {}};
    return righe;
}

bool AccettaBuchi(const std::vector<Buco>& buchi, const QStringList& conseguenze, bool chiedi,
                  Interlocutore& voce) {
    const auto domanda = [&](const QStringList& righe) {
        return voce.Messaggio(righe.join('\n'), SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
    };
    if (buchi.empty())
        return conseguenze.isEmpty() || domanda(conseguenze + QStringList(Traduci("Continuare?")));
    QStringList righe = {Traduci("L'asse resta interrotto o piegato:")};
    for (const Buco& b : buchi)
        righe += b.Piega > 0 ? Componi(Traduci("tronco %d, progressiva %.3f: piega di %.2f gon"),
                                       {b.Tratto, b.Progressiva, b.Piega})
                             : Componi(Traduci("tronco %d, progressiva %.3f: mancano %.3f m"),
                                       {b.Tratto, b.Progressiva, b.Lunghezza});
    righe += QString();
    if (!chiedi) {
        voce.Messaggio((righe + QStringList(Traduci("Il percorso resta com'era."))).join('\n'), IconaAvviso);
        return false;
    }
    return domanda(righe + conseguenze + QStringList(Traduci("Salvare lo stesso?")));
}

// Without the vertices of stretches that are gone, and with the chainages that follow from the others.
std::optional<FileNuovo> PoligonaleCon(const Lavoro& lavoro, const ListaTronchi& prima,
                                       const ListaTronchi& dopo) {
    const std::optional<Tabella> vertici = LeggiTabella(lavoro.File(ArchivioPoligonale));
    if (!vertici) return {};
    const Poligonale comEra = LeggiRecord<VerticePoligonale>(*vertici);
    Poligonale resta = comEra;
    std::erase_if(resta, [&](const VerticePoligonale& v) {
        return IndiceTronco(prima, v.Tratto) >= 0 && IndiceTronco(dopo, v.Tratto) < 0;
    });
    CalcolaProgressivePoligonale(resta, dopo, FattorePendenze());
    Tabella nuova = *vertici;
    if (resta == comEra || !RiscriviRecord(nuova, resta)) return {};
    return FileNuovo{lavoro.File(ArchivioPoligonale), ByteTabella(nuova)};
}

// Points of the profile that came to another place, and no longer know the ground that was projected there.
int SenzaPiuTerreno(const Percorso& prima, const Percorso& dopo) {
    const auto conta = [](const Percorso& percorso) {
        return int(std::ranges::count_if(percorso, [](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Punto && e.Gener == DaProiezione && !e.VC.Quota;
        }));
    };
    return conta(dopo) - conta(prima);
}

// Everything that is stored of a road passes here.
bool Registra(TabelleInModifica& tabelle, const Lavoro& lavoro, const Strada& prima, Strada dopo,
              Interlocutore& voce, const ModoSalva& modo) {
    voce.Avanzamento(6, PassiStrada);
    Strada accordata = dopo;
    if (const std::set<int> scritte = Accorda(prima, accordata, false);
        !scritte.empty() &&
        voce.Messaggio(
            Componi(Traduci("In queste sezioni la quota di progetto sull'asse è stata scritta o importata, "
                            "ed è diversa dalla livelletta: %s\n\nPortarla sulla livelletta?"),
                    {ElencoSezioni(dopo.Percorso, scritte, dopo.Tronchi)}),
            SiNo | IconaDomanda | SecondoPredefinito) == RispostaSi)
        Accorda(prima, dopo, true);
    else
        dopo = std::move(accordata);
    if (!AccettaBuchi(BuchiNuovi(prima.Percorso, dopo.Percorso), Conseguenze(prima, dopo, modo),
                      modo.AncheConBuchi, voce))
        return false;

    voce.Avanzamento(7, PassiStrada);
    const auto [percorso, punti] = PostiIn(tabelle);
    const Tabella suoPercorso = tabelle[percorso], suoiPunti = tabelle[punti];
    tabelle.Passo();
    const bool entra = RiscriviRecord(tabelle.Modifica(percorso), dopo.Percorso) &&
                       RiscriviRecord(tabelle.Modifica(punti), dopo.Punti);
    // What the user has changed stays, for the next try.
    const auto torna = [&, percorso = percorso, punti = punti] {
        tabelle.Modifica(percorso) = suoPercorso, tabelle.Modifica(punti) = suoiPunti;
        return false;
    };
    if (!entra) return RifiutaValore(voce) || torna();

    voce.Avanzamento(8, PassiStrada);
    std::vector<FileNuovo> file = modo.File;
    std::vector<FileIni::Voce> voci;
    if (modo.Dati) voci = modo.Dati(tabelle[percorso], tabelle[punti]);
    const bool altreAssegnate = dopo.Assegnate != prima.Assegnate;
    if (altreAssegnate) voci.push_back({SezioneProgetto, ChiaveSezioni, dopo.Assegnate.size()});
    const bool altriTronchi = prima.Tronchi != dopo.Tronchi;
    if (altriTronchi || !voci.empty()) {
        const std::optional<QByteArray> dati =
            altriTronchi ? DatiConTronchi(lavoro, dopo.Tronchi, voci) : lavoro.Dati().Con(voci);
        if (!dati) return RifiutaValore(voce) || torna();
        file.push_back({lavoro.File(".das"), {*dati}});
    }
    if (altriTronchi)
        if (const auto poligonale = PoligonaleCon(lavoro, prima.Tronchi, dopo.Tronchi))
            file.push_back(*poligonale);
    if (altreAssegnate)
        file.push_back({lavoro.File(ArchivioAssegnazioni), {ScriviProgetto(dopo.Assegnate, lavoro.Nome)}});
    voce.Avanzamento(9, PassiStrada);
    if (!tabelle.Salva(voce, file)) return torna();
    if (const int punti = SenzaPiuTerreno(prima.Percorso, dopo.Percorso); punti > 0)
        voce.ScriviMessaggio(
            Componi(Traduci("Punti del profilo che hanno cambiato posto: %d. Il loro terreno torna con "
                            "PROIETTA PROFILO SU DTM"),
                    {punti}));
    for (const QString& pezzo : SenzaPiuSezioni(prima.Percorso, dopo.Percorso)) voce.ScriviMessaggio(pezzo);
    for (const QString& avviso : AvvisiAsseSpostato(prima, dopo)) voce.ScriviMessaggio(avviso);
    if (const QStringList avvisi = AvvisiCurveAltimetriche(dopo.Percorso);
        avvisi.size() > AvvisiCurveAltimetriche(prima.Percorso).size())
        voce.Messaggio(avvisi.join('\n'), IconaAvviso);
    return true;
}

}  // namespace

void Strada::Svuota() {
    Percorso.clear();
    Punti.clear();
    Assegnate.clear();
}

std::optional<Progetto> CaricaProgetto(const Lavoro& lavoro) {
    const QByteArray byte = ByteDi(lavoro.File(ArchivioAssegnazioni));
    // Only this program says how many sections it wrote. Between two of them a cut leaves no trace in the
    // file itself.
    const int sezioni = lavoro.Dati().Intero(SezioneProgetto, ChiaveSezioni);
    const std::optional<Progetto> progetto =
        byte.trimmed().isEmpty() ? Progetto() : LeggiProgetto(byte, sezioni > 0);
    return progetto && int(progetto->size()) < sezioni ? std::nullopt : progetto;
}

bool ApriStrada(TabelleInModifica& tabelle, const Lavoro& lavoro, const QString& finestra,
                Interlocutore& voce, const char* nellaGriglia) {
    const bool percorso = QLatin1String(nellaGriglia) == QLatin1String(ArchivioPercorso);
    const char* altra = percorso ? ArchivioSezioni : ArchivioPercorso;
    tabelle.Aggiungi([&] { return TuttiTronchi(tabelle, lavoro); });
    return tabelle.Apri({lavoro.File(nellaGriglia), lavoro.File(altra)}, finestra, voce,
                        TabelleInModifica::PerCambiare, true);
}

Strada LeggiStrada(const TabelleInModifica& tabelle, const Lavoro& lavoro) {
    const auto [percorso, punti] = PostiIn(tabelle);
    return Leggi(tabelle[percorso], tabelle[punti], tabelle[PostoTronchi], lavoro);
}

bool SalvaStrada(TabelleInModifica& tabelle, const Lavoro& lavoro, const Strada& dopo, Interlocutore& voce,
                 const ModoSalva& modo) {
    const auto [percorso, punti] = PostiIn(tabelle);
    const Strada prima =
        Leggi(tabelle.Salvata(percorso), tabelle.Salvata(punti), tabelle.Salvata(PostoTronchi), lavoro);
    const bool salvata = Registra(tabelle, lavoro, prima, dopo, voce, modo);
    voce.Avanzamento(-1, 0);
    return salvata;
}

bool SalvaStrada(TabelleInModifica& tabelle, const Lavoro& lavoro, Interlocutore& voce,
                 const ModoSalva& modo) {
    if (!tabelle.Modificate()) return tabelle.Salva(voce);
    return SalvaStrada(tabelle, lavoro, LeggiStrada(tabelle, lavoro), voce, modo);
}

bool StradaInModifica::Apri(const Lavoro& lavoro, const QString& comando, Interlocutore& voce) {
    Lavoro_ = lavoro;
    Tabelle.Aggiungi([&] { return TuttiTronchi(Tabelle, lavoro); });
    if (!Tabelle.Apri({lavoro.File(ArchivioPercorso), lavoro.File(ArchivioSezioni)}, comando, voce))
        return false;
    ComEra = Ora = LeggiStrada(Tabelle, lavoro);
    return true;
}

bool StradaInModifica::Salva(Interlocutore& voce, const ModoSalva& modo) {
    if (!SalvaStrada(Tabelle, Lavoro_, Ora, voce, modo)) return false;
    Tabelle.Lascia();
    ComEra = Ora = LeggiStrada(Tabelle, Lavoro_);
    return true;
}

bool SalvaSezioni(const Lavoro& lavoro, const ListaSezioni& cambiate, const Tabella& letta,
                  Interlocutore& voce) {
    StradaInModifica strada;
    if (!strada.Apri(lavoro, "sezioni", voce) || !PuoSostituire(letta, lavoro.File(ArchivioSezioni), voce))
        return false;
    MettiPuntiSezioni(strada.Ora.Punti, DaAltraLettura(cambiate));
    return strada.Salva(voce);
}
