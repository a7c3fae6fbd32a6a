#include "jobs/design_rules.h"

#include <QtCore/QRegularExpression>
#include <algorithm>
#include <cmath>

#include "platform/numbers.h"

QList<Impostazione> VociClassificazione(TestiSpecifiche& t) {
    return {
        {t.Norme, "CLASS", "Standard", TESTO("Normativa da applicare:"),
         Scelte{TESTO("Nessuna normativa"), TESTO("Normativa italiana (C.N.R.) - I")}, ConCodice{}},
        {t.Classe, "CLASS", "Type", TESTO("Tipo di strada:"),
         Scelte{TESTO("Sconosciuto - NO"), TESTO("Strada tipo I 4 corsie (110<V<=140 Km/h) - I_I4"),
                TESTO("Strada tipo I 6 corsie (110<V<=140 Km/h) - I_I6"),
                TESTO("Strada tipo II 4 corsie (90<V<=120 Km/h) - I_II4"),
                TESTO("Strada tipo II 6 corsie (90<V<=120Km/h) - I_II6"),
                TESTO("Strada tipo III (80<V<=100 Km/h) - I_III"),
                TESTO("Strada tipo IV (80<V<=100 Km/h) - I_IV"), TESTO("Strada tipo V (60<V<=80 Km/h) - I_V"),
                TESTO("Strada tipo VI (40<V<=60 Km/h) - I_VI"), TESTO("Strada tipo A (60<V<=80 Km/h) - I_A"),
                TESTO("Strada tipo B (V<=40 Km/h) - I_B"), TESTO("Strada tipo C (V<=40 Km/h) - I_C"),
                TESTO("Altro")},
         ConCodice{}},
        {t.Corsie, "CLASS", "Lane", TESTO("Numero totale di corsie:"),
         Proposte{TESTO("Sconosciuto"), "1", "2", "3", "4", "5", "6", "7", "8"}},
        {t.Velocita, "CLASS", "Speed", TESTO("Velocità di progetto della strada:"),
         Proposte{TESTO("Sconosciuto"), "40 Km/h", "50 Km/h", "60 Km/h", "70 Km/h", "80 Km/h", "90 Km/h",
                  "100 Km/h", "110 Km/h", "120 Km/h", "130 Km/h"}},
        {t.LargCar, "CLASS", "LargCar", TESTO("Larghezza totale carreggiata in m. :"),
         Proposte{TESTO("Sconosciuto"), TESTO("25 - Tipo Ia"), TESTO("32 - Tipo Ib"), TESTO("23 - Tipo IIa"),
                  TESTO("30 - Tipo IIb"), TESTO("18.6 - Tipo III"), TESTO("10.5 - Tipo IV"),
                  TESTO("9.5 - Tipo V"), TESTO("8 - Tipo VI"), TESTO("17 - Tipo A"), TESTO("7 - Tipo B"),
                  TESTO("4 - Tipo C")}},
        {t.PercTI, "CLASS", "ITPerc", TESTO("Percentuale di traffico industriale:"),
         Proposte{TESTO("Sconosciuto"), TESTO("Basso ( t.i. <15%)"), TESTO("Medio(t.i.>15% e t.i. <30%)"),
                  TESTO("Alto(t.i.>30%)")}}};
}

// No computation reads them: they are only kept. Marks of older roads contain them, in this place.
static QList<Impostazione> VociConservate(TestiSpecifiche& t) {
    return {{t.Ragmin, "CLASS", "RagMin", QString(), ConCodice{}},
            {t.MaxPendLong, "GRADE", "MaxPendLong", QString(), ConCodice{}}};
}

QList<Impostazione> VociPendenzeTrasversali(TestiSpecifiche& t) {
    return {
        {t.PendCurv, "GRADE", "CurvGrade", TESTO("Calcolo pendenza trasversale in curva e sopraelevazione:"),
         Proposte{TESTO("No - N"), TESTO("Da normativa - S"), "5%", "6%", "7%", "8%"}, ConCodice{}},
        {t.MinPendTrasv, "GRADE", "MinPendTrasv", TESTO("Pendenza trasversale minima (in valore assoluto):"),
         Proposte{TESTO("Non attivato - N"), TESTO("Da normativa - S"), "2%", "2.5% (C.N.R.)", "3%"},
         ConCodice{}},
        {t.MaxPendTrasv, "GRADE", "MaxPendTrasv", TESTO("Pendenza trasversale massima (in valore assoluto):"),
         Proposte{TESTO("Non attivato - N"), TESTO("Da normativa - S"), "5%", "6%", "7%", "8%", "12%"},
         ConCodice{}},
        {t.SopraPendRC, "GRADE", "SopraPendRC", TESTO("Soprapendenza per il raccordo rettifilo-cerchio:"),
         Proposte{TESTO("Minima - MIN"), "0.4", "0.5", "0.6", "0.7", "0.8", "0.9", "1",
                  TESTO("Massima - MAX")},
         ConCodice{}},
        {t.PendInizRacc, "GRADE", "PendInizRacc",
         TESTO("Inizio pendenza in curva nel raccordo rettifilo-cerchio"),
         Scelte{TESTO("Meta' sul rettifilo (centrato) - C"), TESTO("Tutto sul rettifilo - R")}, ConCodice{}}};
}

QList<Impostazione> VociAllargamenti(TestiSpecifiche& t) {
    return {
        {t.AllFormula, "WIDENING", "Param",
         TESTO("Parametro - formula di calcolo per gli allargamenti in curva:"),
         Proposte{TESTO("Nessun allargamento - N"), TESTO("Allargamento da normativa - S"),
                  TESTO("30/Raggio (C.N.R., tipo diverso da C, t.i. <10%)"),
                  TESTO("40/Raggio (C.N.R., tipo diverso da C, t.i. >10%)"),
                  TESTO("45/Raggio (C.N.R., tipo C)"), TESTO("25/Raggio")},
         ConCodice{}},
        {t.AllTipo, "WIDENING", "WType", TESTO("Tipo di allargamento in curva:"),
         Scelte{TESTO("Interno (Curve raggio >30m) - I"), TESTO("Esterno (tornanti) - O"),
                TESTO("Centrale - C"), TESTO("Automatico - A")},
         ConCodice{}},
        {t.AllMinDim, "WIDENING", "WMinDim", TESTO("Ignora l'allargamento in curva se inferiore a metri:"),
         Proposte{"0.05", "0.1 (C.N.R.)", "0.2", "0.25"}},
        {t.AllRaccRC, "WIDENING", "WRaccRC", TESTO("Raccordo rettifilo-cerchio inizio dell'allargamento:"),
         Scelte{TESTO("Automatico - A"), TESTO("Sviluppo arco curva centrato - 2AC"),
                TESTO("Sviluppo arco curva sul rettifilo - 2AR")},
         ConCodice{}}};
}

QList<Impostazione> Voci(TestiSpecifiche& t) {
    return VociClassificazione(t) + VociConservate(t) + VociPendenzeTrasversali(t) + VociAllargamenti(t);
}

namespace {

// With which a typed text begins: "80 Km/h", "2,5% (C.N.R.)".
std::optional<double> Numero(const QString& testo) {
    static const QRegularExpression inizio(R"(^\s*([+-]?\d*[.,]?\d+))");
    return LeggiReale(inizio.match(testo).captured(1).replace(',', '.'));
}

// The middle of the range that signs tell.
double PercentualeTraffico(const QString& testo) {
    const auto dopo = [&testo](QChar segno) {
        const qsizetype posto = testo.indexOf(segno);
        return posto < 0 ? std::nullopt : Numero(testo.mid(posto + 1));
    };
    const std::optional<double> oltre = dopo('>'), sotto = dopo('<'), uguale = dopo('=');
    if (oltre || sotto) return (oltre.value_or(0) + sotto.value_or(100)) / 2;
    return uguale ? *uguale : Numero(testo).value_or(50);
}

Specifiche::Regola RegolaDa(const QString& testo) {
    const QString codice = CodiceScelta(testo);
    return codice == "N" ? Specifiche::Nessuna : codice == "S" ? Specifiche::DaNormativa : Specifiche::Fissa;
}

}  // namespace

const std::vector<Normativa> Normative = {{"I",
                                           0.025,
                                           0.07,
                                           0.025,
                                           {{40.01, 0.24},
                                            {50.01, 0.20},
                                            {60.01, 0.17},
                                            {70.01, 0.15},
                                            {80.01, 0.13},
                                            {90.01, 0.12},
                                            {100.01, 0.11},
                                            {120.01, 0.10},
                                            {HUGE_VAL, 0.09}},
                                           30,
                                           6,
                                           45,
                                           10,
                                           40,
                                           30}};

// Null for none, and for one that this program doesn't know.
static const Normativa* NormativaDi(const QString& testo) {
    const auto trovata = std::ranges::find(Normative, CodiceScelta(testo), &Normativa::Codice);
    return trovata == Normative.end() ? nullptr : &*trovata;
}

double PendenzaScritta(const QString& testo) {
    return Numero(testo).value_or(0) / (testo.contains('%') ? 100 : 1);
}

QString AvvisoSopraelevazione() {
    return Traduci("Attenzione!! La sopraelevazione deve essere compresa tra 0 e 0.15 (0% e 15%)");
}

Specifiche::Specifiche(const TestiSpecifiche& t)
    : Testi(t), ConNorme(NormativaDi(t.Norme)), Norme(ConNorme ? *NormativaDi(t.Norme) : Normative.front()) {
    Corsie = int(Numero(t.Corsie).value_or(1));
    Velocita = Numero(t.Velocita).value_or(0);
    Carreggiata = Numero(t.LargCar).value_or(0);
    TrafficoIndustriale = PercentualeTraffico(t.PercTI);

    Sopraelevazione = RegolaDa(t.PendCurv);
    PendenzaFissa = PendenzaScritta(t.PendCurv);
    if (Sopraelevazione == Fissa && PendenzaFissa == 0) Sopraelevazione = DaNormativa;
    const auto limite = [](const QString& testo, double normativa, double nessuno) {
        const Regola regola = RegolaDa(testo);
        const double valore = regola == DaNormativa ? normativa : PendenzaScritta(testo);
        return regola == Nessuna || valore == 0 ? nessuno : valore;
    };
    PendenzaMinima = limite(t.MinPendTrasv, Norme.PendenzaMinima, 0);
    PendenzaMassima = limite(t.MaxPendTrasv, Norme.PendenzaMassima, HUGE_VAL);
    const QString soprapendenza = CodiceScelta(t.SopraPendRC);
    Soprapendenza = soprapendenza == "MIN"   ? 0.05 * Carreggiata
                    : soprapendenza == "MAX" ? 1
                                             : std::abs(Numero(t.SopraPendRC).value_or(0));
    PendenzaCentrata = CodiceScelta(t.PendInizRacc) == "C";

    Allargamento = RegolaDa(t.AllFormula);
    ParametroAllargamento = Numero(t.AllFormula).value_or(0);
    AllargamentoSuRaggio = QString(t.AllFormula).remove(' ').contains("/R", Qt::CaseInsensitive);
    LatoAllargamento = CodiceScelta(t.AllTipo).front().toLatin1();
    AllargamentoMinimo = Numero(t.AllMinDim).value_or(0.1);
    AllargamentoCentrato = CodiceScelta(t.AllRaccRC) != "2AR";
}

Specifiche LeggiSpecifiche(const Lavoro& lavoro, Interlocutore& voce) {
    TestiSpecifiche testi;
    LeggiVoci(lavoro.Dati(), Voci(testi), voce);
    return Specifiche(testi);
}
