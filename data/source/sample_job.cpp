// Makes the job ESEMPIO, on which a new user can open every window:
//   ninja -C build sample_job && build/sample_job data/Dati
// A road of 1.2 km along a slope, surveyed in rows across it, with the axis laid over the points, a grade
// line over its terrain, and design sections.

#include <QtCore/QCoreApplication>
#include <QtCore/QDir>
#include <QtCore/QTextStream>

#include "design/curves/linked_curves.h"
#include "design/profile/grade_lines.h"
#include "design/profile/vertical_curves.h"
#include "design/route/axis_elevations.h"
#include "design/route/new_sections.h"
#include "design/route/polygonal_edits.h"
#include "design/route/route_edits.h"
#include "design/sections/areas.h"
#include "design/templates/stored_project.h"
#include "jobs/archives/points.h"
#include "jobs/job_index.h"
#include "jobs/layers.h"
#include "jobs/specifications.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"

namespace {

const Punto Vertici[] = {{1650120, 4870080}, {1650390, 4870175}, {1650610, 4870110},
                         {1650845, 4870225}, {1651060, 4870420}, {1651230, 4870455}};
constexpr double Raggi[] = {180, 150, 220, 160};  // at the inner vertices
constexpr double ParteClotoide = 0.45;            // of the largest parameter that fits

// A slope that falls to the South, with a spur and the hollow of a brook.
double Terreno(Punto p) {
    const double x = p.Est - 1650120, y = p.Nord - 4870080;
    const double dosso = 7 * std::exp(-std::pow((x - 420) / 130, 2)),
                 fosso = -5 * std::exp(-std::pow((x - 760) / 45, 2));
    return 118 + 0.021 * x + 0.085 * y + dosso + fosso + 0.25 * std::sin(x / 9) * std::cos(y / 7);
}

Poligonale PoligonaleDAsse() {
    Poligonale poligonale;
    for (const Punto& p : Vertici) {
        VerticePoligonale v;
        v.Tratto = 1, v.Numero = QString::number(poligonale.size() + 1);
        v.Est = p.Est, v.Nord = p.Nord, v.Quota = std::round(Terreno(p) * 1000) / 1000;
        poligonale.push_back(v);
    }
    return poligonale;
}

Percorso Tracciato(const Poligonale& poligonale, const ListaTronchi& tronchi) {
    Percorso percorso = PercorsoDaPoligonale(poligonale, tronchi);
    for (int i = 1; i <= 4; ++i) {
        const Angolo angolo{1, poligonale[i], Vertici[i - 1], Vertici[i + 1]};
        const double parametro = ParteClotoide * ParametroMassimo(angolo, Raggi[i - 1]);
        const Raccordo curva = CurvaClotoidi(angolo, Raggi[i - 1], parametro, parametro);
        if (!curva || !InserisciPezzi(percorso, tronchi, Registra(curva, 1)))
            qFatal("curve %d: %s", i, qPrintable(curva.Motivo));
    }
    AggiornaProgressive(percorso, tronchi, true);
    return percorso;
}

double Misurata(Punto p) {
    return std::round(Terreno(p) * 1000) / 1000;
}

// A section of the terrain every 25 m, and a grade line over it that is rounded by parabolas.
PuntiSezione AggiungiProfilo(Percorso& percorso, const ListaTronchi& tronchi) {
    for (ElementoPercorso& e : percorso)
        if (e.Tipo == Elemento::Vertice) e.VC.Quota = Misurata(e.VC);
    const TracciaTronco traccia(percorso, 1);
    const double lunghezza = Asse(percorso, 1).Pezzi().back().Fine();
    PuntiSezione punti;
    constexpr int Passo = 25;
    for (int n = 0; n * Passo < lunghezza; ++n) {
        PostoTronco posto = *traccia.In(n * Passo);
        posto.Terreno = Misurata(posto.Asse);
        const int codice = CreaSezione(percorso, punti, tronchi, posto, 50, QString::number(n + 1));
        for (const double distanza :
             {-25.0, -19.5, -14.0, -10.5, -7.0, -4.5, -2.0, 2.2, 4.8, 7.5, 11.0, 15.5, 20.0, 25.0}) {
            // As it was walked: rarely on a round distance.
            const double qui = std::abs(distanza) == 25
                                   ? distanza
                                   : std::round((distanza + 0.4 * std::sin(n * 1.7 + distanza)) * 100) / 100;
            const CapoElemento capo = posto.Capo(qui);
            RPSez punto = punti.back();
            punto.Strato = StratoTerreno, punto.Sezione = codice, punto.Punto.clear(), punto.CColleg.clear();
            punto.DAsse = qui, punto.Est = capo.Est, punto.Nord = capo.Nord, punto.Quota = Misurata(capo);
            punti.push_back(punto);
        }
    }

    const auto livelletta = [](ElementoPercorso& vertice, double sopra) {
        vertice.Liv = 1, vertice.QProg = *vertice.VC.Quota + sopra;
    };
    const auto in = [&](double progressiva) {
        return std::find_if(percorso.begin(), percorso.end(), [=](const ElementoPercorso& e) {
            return e.Tipo == Elemento::Sezione && e.Progres == progressiva;
        });
    };
    livelletta(percorso.front(), 0);
    livelletta(*std::find_if(percorso.rbegin(), percorso.rend(),
                             [](const ElementoPercorso& e) { return e.Tipo == Elemento::Vertice; }),
               0);
    livelletta(*in(400), -1.4);
    livelletta(*in(800), 3);
    livelletta(*in(1000), -2.5);
    QString mancante = CalcolaLivellette(percorso, 1, "terreno", "progetto");
    for (const int dove : {400, 800, 1000}) {
        const EsitoCurvaAltimetrica curva =
            CalcolaCurvaAltimetrica(percorso, int(in(dove)-percorso.begin()), CurvaAltimetrica::Parabola, 60);
        mancante += curva.Motivo;
        if (curva) InserisciCurvaAltimetrica(percorso, tronchi, curva.Elemento);
    }
    if (mancante.isEmpty()) mancante = CalcolaLivellette(percorso, 1, "terreno", "progetto");
    if (!mancante.isEmpty()) qFatal("%s", qPrintable(mancante));
    const auto posto = [](const RPSez& p) { return std::tuple(p.Sezione, p.Strato, p.DAsse); };
    std::sort(punti.begin(), punti.end(),
              [&](const RPSez& a, const RPSez& b) { return posto(a) < posto(b); });
    return punti;
}

// Rows across the road, as a surveyor walks them.
std::vector<PuntoRilievo> Rilievo(const Percorso& percorso) {
    struct Fila {
        double Distanza;
        const char* Nota;
    };
    constexpr Fila File[] = {
        {-28, "campo"},  {-11, "piede scarpata"}, {-4.5, "ciglio"}, {0, "asse strada bianca"},
        {4.2, "ciglio"}, {9.5, "testa scarpata"}, {26, "bosco"}};
    std::vector<PuntoRilievo> punti;
    const auto aggiungi = [&punti](const QString& nome, const QString& nota, Punto p) {
        const auto arrotonda = [](double v) { return std::round(v * 1000) / 1000; };
        punti.push_back({nome, nota, arrotonda(p.Est), arrotonda(p.Nord), Misurata(p)});
    };
    const Asse asse(percorso, 1);
    const double lunghezza = asse.Pezzi().back().Fine();
    for (int fila = 0; fila * 28.0 < lunghezza; ++fila) {
        const Asse::Posto posto = *asse.In(fila * 28.0);
        for (const Fila& f : File) {
            const double mosso = f.Distanza + std::sin(fila * 2.3 + f.Distanza) * 0.6;
            aggiungi(QString::number(punti.size() + 1), f.Nota,
                     posto.Punto + Direzione(posto.Direzione + PiGreco / 2) * mosso);
        }
    }
    int stazione = 0;
    for (const Punto& p :
         {Punto{1650260, 4870150}, {1650560, 4870160}, {1650900, 4870240}, {1651170, 4870430}})
        aggiungi('S' + QString::number(++stazione) + "00", "stazione", p);
    return punti;
}

// A carriageway of 7 m. Where its edge lies in cut, a ditch and a slope hang there; in fill a verge and a
// slope.
bool Progetta(const Lavoro& lavoro, Interlocutore& voce) {
    const Catena scavo = {{1, "A3", "Cunetta alla francese", {1, -SenzaQuota, 0}},
                          {2, "A1", "Scavo 1su1", {1, -SenzaQuota, 0}}},
                 riporto = {{1, "A2", "Banchina 1m", {2, 0, SenzaQuota}},
                            {2, "A1", "Riporto 3su2", {2, 0, SenzaQuota}}};
    const auto sezioni = [&lavoro] {
        return CaricaSezioni(LeggiRecord<ElementoPercorso>(*LeggiTabella(lavoro.File(ArchivioPercorso))),
                             *LeggiTabella(lavoro.File(ArchivioSezioni)));
    };
    Progetto progetto;
    for (const RSez& sezione : sezioni()) progetto[sezione.Testa.CodSez].Piattaforma = "Tipo B";
    if (!SalvaProgetto(lavoro, progetto, voce)) return false;
    for (const RSez& sezione : sezioni()) {
        const std::vector<Punto> cigli = LineaStrato(sezione.Punti, StratoProgetto);
        const auto scelta = [&](Punto ciglio) {
            return ciglio.Nord < QuotaStratoADistanza(sezione.Punti, StratoTerreno, ciglio.Est) ? scavo
                                                                                                : riporto;
        };
        Assegnazione& a = progetto[sezione.Testa.CodSez];
        a.Sinistra = scelta(cigli.front()), a.Destra = scelta(cigli.back());
    }
    if (!SalvaProgetto(lavoro, progetto, voce)) return false;
    const auto aree = CalcolaAree(sezioni(), CaricaStrati(lavoro), {{1, 2}}, {}, true);
    if (std::ranges::any_of(aree[0], &AreaTraStrati::Sospesa)) qFatal("a slope never meets the terrain");
    return true;
}

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication programma(argc, argv);
    const QString cartella = QDir(programma.arguments().value(1, "data/Dati")).absolutePath() + '/';
    ImpostaCartelle(cartella + "..", {});
    QDir().mkpath(cartella);
    InterlocutoreMuto voce;
    const Lavoro lavoro{cartella, "ESEMPIO"};
    bool riuscito = CreaLavoro(lavoro, voce);

    const ListaTronchi tronchi = {{1, "Asse", "strada di versante", 0}};
    Poligonale poligonale = PoligonaleDAsse();
    CalcolaProgressivePoligonale(poligonale, tronchi, 100);
    Percorso percorso = Tracciato(poligonale, tronchi);
    const std::vector<PuntoRilievo> rilievo = Rilievo(percorso);
    const PuntiSezione sezioni = AggiungiProfilo(percorso, tronchi);
    const auto scrivi = [&](const char* archivio, const auto& record) {
        std::optional<Tabella> tabella = ApriTabella(lavoro.File(archivio), voce);
        riuscito = riuscito && tabella && AggiungiRecord(*tabella, record);
        if (tabella && archivio == ArchivioSezioni) AggiornaSezioniCurveAltimetriche(percorso, *tabella);
        riuscito = riuscito && SalvaTabella(*tabella, lavoro.File(archivio), voce);
    };
    scrivi(ArchivioPunti, rilievo);
    scrivi(ArchivioPoligonale, poligonale);
    scrivi(ArchivioPercorso, percorso);
    scrivi(ArchivioSezioni, sezioni);
    TestiSpecifiche specifiche;
    specifiche.Norme = "Normativa italiana (C.N.R.) - I",
    specifiche.Classe = "Strada tipo B (V<=40 Km/h) - I_B";
    specifiche.Corsie = "2", specifiche.Velocita = "40 Km/h", specifiche.LargCar = "7 - Tipo B";
    specifiche.PendCurv = "5%", specifiche.AllFormula = "45/Raggio (C.N.R., tipo C)";
    ScriviVoci(lavoro.Dati(), Voci(specifiche), voce);
    riuscito = riuscito && SalvaTronchi(lavoro, tronchi) && Progetta(lavoro, voce);

    DatiGenerali dati;
    dati.Codice = "2026-01", dati.Descrizione = "Strada di versante, dal rilievo al computo",
    dati.DataInizio = "12-01-2026";
    riuscito = riuscito && ScriviDatiGenerali(lavoro, dati, voce);
    for (const QString& messaggio : voce.Messaggi) QTextStream(stderr) << messaggio << '\n';
    return riuscito ? 0 : 1;
}
