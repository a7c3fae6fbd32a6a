#include "design/profile/version_8_import.h"

#include <QtCore/QFileInfo>

#include "cad/geometry/angles.h"
#include "design/profile/vertex_tools.h"
#include "design/route/axis.h"
#include "design/route/axis_change.h"
#include "design/route/route_edits.h"
#include "jobs/archives/points.h"
#include "jobs/archives/sections.h"
#include "jobs/job_index.h"
#include "jobs/job_question.h"
#include "jobs/layers.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/text.h"

namespace {

struct PuntoVecchio {
    QString Nome, Nota;
    double Est = 0, Nord = 0;
    std::optional<double> Terreno, Progetto;

    static const std::vector<CampoDi<PuntoVecchio>>& Campi() {
        using P = PuntoVecchio;
        static const std::vector<CampoDi<P>> campi = {
            {"NUM", &P::Nome},  {"NOTA", &P::Nota},          {"EST", &P::Est},
            {"NORD", &P::Nord}, {"QUOTA_NERA", &P::Terreno}, {"QUOTA_ROSS", &P::Progetto}};
        return campi;
    }
};

struct PezzoVecchio {
    QString Tipo;
    Punto Inizio, Fine, Centro;
    double Raggio = 0, Angolo = 0, ProgressivaFinale = 0;

    static const std::vector<CampoDi<PezzoVecchio>>& Campi() {
        using P = PezzoVecchio;
        static const std::vector<CampoDi<P>> campi = {{"TIPO", &P::Tipo},
                                                      {"XI", +[](P& p) -> double& { return p.Inizio.Est; }},
                                                      {"YI", +[](P& p) -> double& { return p.Inizio.Nord; }},
                                                      {"XF", +[](P& p) -> double& { return p.Fine.Est; }},
                                                      {"YF", +[](P& p) -> double& { return p.Fine.Nord; }},
                                                      {"XC", +[](P& p) -> double& { return p.Centro.Est; }},
                                                      {"YC", +[](P& p) -> double& { return p.Centro.Nord; }},
                                                      {"RAGGIO", &P::Raggio},
                                                      {"ANG_CEN", &P::Angolo},
                                                      {"D_PROG", &P::ProgressivaFinale}};
        return campi;
    }
};

struct SezioneVecchia {
    double Progressiva = 0;
    QString File, Nome;
    double Est = 0, Nord = 0;
    std::optional<double> Terreno, Progetto;

    static const std::vector<CampoDi<SezioneVecchia>>& Campi() {
        using S = SezioneVecchia;
        static const std::vector<CampoDi<S>> campi = {{"PROGRESS", &S::Progressiva},
                                                      {"SEZIONE", &S::File},
                                                      {"NUMERO", &S::Nome},
                                                      {"X", &S::Est},
                                                      {"Y", &S::Nord},
                                                      {"Q_NERA", &S::Terreno},
                                                      {"Q_ROSSA", &S::Progetto}};
        return campi;
    }
};

struct PuntoSezioneVecchio {
    double Est = 0, Nord = 0, Distanza = 0;
    std::optional<double> Terreno, Progetto;
    int Nome = 0;
    QString Numero, Collegamento;

    static const std::vector<CampoDi<PuntoSezioneVecchio>>& Campi() {
        using P = PuntoSezioneVecchio;
        static const std::vector<CampoDi<P>> campi = {
            {"EST_TOT", &P::Est},       {"NORD_TOT", &P::Nord},     {"QN_TOT", &P::Terreno},
            {"QR_TOT", &P::Progetto},   {"PNT", &P::Nome},          {"PUNTO", &P::Numero},
            {"DIST_ASS", &P::Distanza}, {"CODLN", &P::Collegamento}};
        return campi;
    }
};

// Where version 8 had no elevation, it wrote a number.
template <class R>
void TogliQuoteMancanti(R& record) {
    if constexpr (requires { record.Terreno; })
        for (std::optional<double>* quota : {&record.Terreno, &record.Progetto})
            if (*quota && std::abs(**quota - 9999.999) < Tolleranza) quota->reset();
}

constexpr std::pair<const char*, QString DatiGenerali::*> CampiGenerali[] = {
    {"CODICE", &DatiGenerali::Codice},
    {"DATA_INIZ", &DatiGenerali::DataInizio},
    {"DATA_FINE", &DatiGenerali::DataFine},
    {"DATA_INC", &DatiGenerali::DataCommissione},
    {"DESCRIZ", &DatiGenerali::Descrizione},
    {"VIA_CLI", &DatiGenerali::IndirizzoCliente},
    {"CAP_CLI", &DatiGenerali::CapCliente},
    {"COMU_CLI", &DatiGenerali::ComuneCliente},
    {"PROV_CLI", &DatiGenerali::ProvinciaCliente},
    {"TECNICO", &DatiGenerali::NominativoTecnico},
    {"COMUNE", &DatiGenerali::ComuneTecnico},
    {"QUALIFICA", &DatiGenerali::QualificaTecnico},
    {"PROV", &DatiGenerali::ProvAlboTecnico},
};

// The tables of a job, which are read into memory before anything is written.
class Importazione {
 public:
    Importazione(const Lavoro& lavoro, const QString& file, const OpzioniVersione8& opzioni,
                 Interlocutore& voce)
        : IlLavoro(lavoro),
          Cartella(ConBarraFinale(QFileInfo(file).path())),
          Numero(QFileInfo(file).completeBaseName().toUpper().mid(2, 3)),
          Opzioni(opzioni),
          Voce(voce),
          Tronchi(CaricaTronchi(lavoro)) {}

    QStringList Esegui() {
        std::vector<Tabella> tabelle;
        for (const TabellaLavoro& t : TabelleLavoro) {
            std::optional<Tabella> tabella = ApriTabella(IlLavoro.File(t.Estensione), Voce);
            if (!tabella) return {};
            tabelle.push_back(std::move(*tabella));
        }
        Tabella &punti = tabelle[0], &poligonale = tabelle[1], &percorso = tabelle[2], &sezioni = tabelle[3];

        Relazione = {Traduci("CARICAMENTO E CONVERSIONE LAVORO DI Vardo QUENDO VERSIONE 8"), {}};
        Annota(TESTO("Directory: "), Cartella);
        Annota(TESTO("Lavoro: "), "PR" + Numero);
        const std::optional<DatiGenerali> generali = LeggiGenerali();
        LeggiPunti(punti);
        LeggiAsse();
        const int posto = IndiceTronco(Tronchi, Tratto);
        (posto < 0 ? Tronchi.emplace_back(RTronco{Tratto}) : Tronchi[size_t(posto)]).ProgInizio = Inizio;
        LeggiSezioni();
        if (!Trovato) {
            Voce.Messaggio(
                Componi(Traduci("In %s non ci sono dati del lavoro %s: il lavoro corrente resta com'era."),
                        {Cartella, "PR" + Numero}),
                IconaErrore);
            return {};
        }
        if (Opzioni.Vertici) EstrapolaVertici(Elementi, Tronchi, Vertici::SoloMancanti);
        if (Opzioni.Fondi) FondiCurveConsecutive(Elementi);
        MettiSulleProgressive();
        AggiornaProgressive(Elementi, Tronchi);

        poligonale.Svuota(), percorso.Svuota(), sezioni.Svuota();
        Entra &= AggiungiRecord(percorso, Elementi);
        Entra &= AggiungiRecord(sezioni, PuntiSezioni);
        if (!Entra)
            Errore(Traduci("ERRORE! Alcuni valori non entrano nei campi di oggi: se ne conserva una parte"));
        if (!Registra(tabelle, generali)) return {};

        Relazione += " ";
        Relazione += Traduci("CONVERSIONE DEL LAVORO CONCLUSA ") +
                     (Errori == 0 ? Traduci("CORRETTAMENTE!") : Componi(Traduci("CON %d ERRORI!"), {Errori}));
        return Relazione;
    }

 private:
    void Annota(const char* voce, const QString& valore) {
        constexpr int Larghezza = 25;
        Relazione += RiempiASinistra(Traduci(voce), Larghezza) + valore;
    }
    void Errore(const QString& testo) {
        Relazione += testo;
        ++Errori;
    }
    static QString NonTrovato(const QString& file) { return Traduci(" file non trovato: ") + file; }

    // Nothing when it isn't there, or cannot be read: that is an error of the report.
    std::optional<Tabella> Apri(const QString& nome) {
        if (!EsisteFile(Cartella + nome)) return {};
        QString motivo;
        std::optional<Tabella> tabella = LeggiTabella(Cartella + nome, &motivo);
        if (!tabella) Errore(Componi(Traduci("ERRORE! File %s non corretto: %s"), {nome, motivo}));
        return tabella;
    }
    template <class R>
    std::optional<std::vector<R>> Leggi(const QString& nome) {
        const std::optional<Tabella> tabella = Apri(nome);
        if (!tabella) return {};
        std::vector<R> record = LeggiRecord<R>(*tabella);
        for (R& r : record) TogliQuoteMancanti(r);
        return record;
    }

    std::optional<DatiGenerali> LeggiGenerali() {
        constexpr const char* Titolo = TESTO("Info generali : ");
        std::optional<Tabella> origine = Apri("PR" + Numero + ".INF");
        int riga = origine && origine->Righe() > 0 ? 0 : -1;
        if (riga >= 0) {
            Annota(Titolo, Traduci("estratte dal file *.INF"));
        } else if ((origine = Apri("QE_WORK.DBF"))) {
            for (int r = 0; r < origine->Righe() && riga < 0; ++r) {
                const QString codice = origine->Testo(r, origine->Campo(u"COD_PR")).toUpper();
                if (RiempiASinistra(codice.startsWith("PR") ? codice.sliced(2) : codice, 3, '0') == Numero)
                    riga = r;
            }
            Annota(Titolo, riga < 0 ? Traduci("non trovate")
                                    : Traduci("estratte dalla tabella dei lavori di Vardo Quendo 8"));
        } else {
            Annota(Titolo, Traduci("nessun tipo di informazioni trovate"));
        }
        if (riga < 0) return {};
        std::optional<DatiGenerali> dati = LeggiDatiGenerali(IlLavoro, Voce);
        if (!dati) {
            Errore(Traduci("ERRORE: Lavoro corrente non trovato nella tabella dei lavori: ") + IlLavoro.Nome);
            return {};
        }
        const auto testo = [&](const char* campo) {
            const int posto = origine->Campo(QString(campo));
            return posto < 0 ? QString() : origine->Testo(riga, posto);
        };
        for (const auto& [campo, membro] : CampiGenerali) (*dati).*membro = testo(campo);
        dati->NominativoCliente = (testo("COG_CLI") + ' ' + testo("NOM_CLI")).trimmed();
        return dati;
    }

    void LeggiPunti(Tabella& punti) {
        constexpr const char* Titolo = TESTO("Archivio punti : ");
        const QString nome = "QE" + Numero + ".95";
        const auto vecchi = Leggi<PuntoVecchio>(nome);
        if (!vecchi) return Annota(Titolo, NonTrovato(nome));
        Trovato = true;
        std::vector<PuntoRilievo> nuovi;
        for (const PuntoVecchio& p : *vecchi) {
            if (p.Terreno) nuovi.push_back({p.Nome, p.Nota, p.Est, p.Nord, p.Terreno});
            if (p.Progetto) nuovi.push_back({p.Nome + Opzioni.Suffisso, p.Nota, p.Est, p.Nord, p.Progetto});
        }
        punti.Svuota();
        Entra &= AccodaPunti(punti, nuovi);
        Annota(Titolo, Componi(Traduci("appesi %d nuovi punti"), {nuovi.size()}));
    }

    static std::optional<ElementoPiano> Geometria(const PezzoVecchio& p) {
        const QString tipo = p.Tipo.trimmed().toUpper();
        if (tipo == "R") return ElementoPiano::Rettifilo(p.Inizio, p.Fine);
        if (tipo != "C" || p.Raggio < Tolleranza) return {};
        const double inizio = AngoloVettore(p.Inizio - p.Centro);
        double ampiezza = std::remainder(AngoloVettore(p.Fine - p.Centro) - inizio, 2 * PiGreco);
        if (p.Angolo > 200) ampiezza -= std::copysign(2 * PiGreco, ampiezza);
        const double verso = ampiezza < 0 ? -1 : 1;
        return ElementoPiano::Arco(p.Centro + Direzione(inizio) * p.Raggio, inizio + verso * PiGreco / 2,
                                   p.Raggio * std::abs(ampiezza), verso / p.Raggio);
    }

    // From the ends of half a turn nobody could tell its side: it is the one where the road has no corner.
    static void ScegliLati(std::vector<ElementoPiano>& asse) {
        const auto incerto = [](const ElementoPiano& p) {
            constexpr double Coordinate = 0.01;  // in radians: they were rounded
            return p.Circolare() &&
                   std::abs(p.Lunghezza() * std::abs(p.CurvaturaInizio()) - PiGreco) < Coordinate;
        };
        const auto scegli = [&](ElementoPiano& arco, double direzione, double dove) {
            if (!incerto(arco) || std::cos(arco.DirezioneIn(dove) - direzione) >= 0) return;
            const double k = arco.CurvaturaInizio();
            arco = ElementoPiano::Arco(arco.Inizio(), arco.DirezioneIn(0) + PiGreco,
                                       2 * PiGreco / std::abs(k) - arco.Lunghezza(), -k);
        };
        const size_t certo = size_t(std::ranges::find_if_not(asse, incerto) - asse.begin());
        if (certo == asse.size()) return;
        for (size_t i = certo + 1; i < asse.size(); ++i)
            scegli(asse[i], asse[i - 1].DirezioneIn(asse[i - 1].Lunghezza()), 0);
        for (size_t i = certo; i-- > 0;) scegli(asse[i], asse[i + 1].DirezioneIn(0), asse[i].Lunghezza());
    }

    void LeggiAsse() {
        constexpr const char* Titolo = TESTO("Planimetria profilo : ");
        const QString nome = "GP" + Numero + ".DBF";
        if (!Opzioni.Pianta) return Annota(Titolo, Traduci(" escluso dalle impostazioni"));
        const auto vecchi = Leggi<PezzoVecchio>(nome);
        if (!vecchi) return Annota(Titolo, NonTrovato(nome));
        Trovato = true;
        std::vector<ElementoPiano> asse;
        std::vector<double> fini;
        for (const PezzoVecchio& p : *vecchi)
            if (const std::optional<ElementoPiano> piano = Geometria(p)) {
                asse.push_back(*piano);
                fini.push_back(p.ProgressivaFinale);
            }
        ScegliLati(asse);
        for (size_t i = 0; i < asse.size(); ++i) {
            const double inizio = fini[i] - asse[i].Lunghezza();
            if (i == 0 && inizio > MinimoBuco) Inizio = std::round(inizio * 1000) / 1000;
            ElementoPercorso e = ElementoDaGeometria(asse[i], Tratto);
            if (e.Sottotipo.isEmpty()) e.Sottotipo = "Q8";
            e.Gener = "N";
            e.Progres = inizio - Inizio;
            Elementi.push_back(std::move(e));
        }
        Annota(Titolo, Componi(Traduci("appesi %d nuovi elementi"), {Elementi.size()}));
    }

    // Names come from a table of others, and must not lead out of its folder.
    std::vector<PuntoSezioneVecchio> PuntiDi(const QString& file) {
        const bool semplice = !file.isEmpty() && !file.contains('/') && !file.contains('\\') &&
                              QFileInfo(PercorsoReale(Cartella + file)).isFile();
        if (semplice) return Leggi<PuntoSezioneVecchio>(file).value_or(std::vector<PuntoSezioneVecchio>());
        Errore(Traduci("ERRORE! File di sezione non trovato ") + file);
        return {};
    }

    void LeggiSezioni() {
        constexpr const char* Titolo = TESTO("Sezioni : ");
        const QString nome = "PR" + Numero + ".DBF";
        const auto vecchie = Leggi<SezioneVecchia>(nome);
        if (!vecchie) return Annota(Titolo, NonTrovato(nome));
        Trovato = true;
        int codice = 0;
        Percorso teste;
        for (const SezioneVecchia& s : *vecchie) {
            Voce.Avanzamento(++codice, qint64(vecchie->size()));
            Relazione +=
                RiempiASinistra(Componi(Traduci("Sezione %d : "), {codice}), 25) + s.File + " => " + s.Nome;
            teste.push_back(LeggiSezione(s, codice));
        }
        InserisciPunti(Elementi, Tronchi, std::move(teste));
        Voce.Avanzamento(-1, 0);
        Annota(Titolo, Componi(Traduci("appese %d nuove sezioni"), {codice}));
    }

    // The places of the sections were rounded, and would make 49.999 of 50.
    void MettiSulleProgressive() {
        Percorso piano;
        std::ranges::copy_if(Elementi, std::back_inserter(piano), &ElementoPercorso::DelPiano);
        AggiornaProgressive(piano, Tronchi);
        const Asse asse(piano);
        for (ElementoPercorso& e : Elementi)
            if (const auto posto = asse.In(e.Progres);
                posto && e.Tipo == Elemento::Sezione &&
                Distanza2D(posto->Punto, e.VC) < CambioAsse::MezzaLarghezza)
                Sposta(e.VC, posto->Punto);
    }

    ElementoPercorso LeggiSezione(const SezioneVecchia& s, int codice) {
        const auto capo = [this](const auto& r) {
            CapoElemento c;
            if (Opzioni.Pianta) c.Est = r.Est, c.Nord = r.Nord;
            c.Quota = r.Terreno;
            return c;
        };
        ElementoPercorso testa;
        testa.Tratto = Tratto, testa.Tipo = Elemento::Sezione, testa.CodSez = codice;
        testa.Gener = "Q8", testa.Sottotipo = "N";
        testa.Progres = s.Progressiva - Inizio;
        testa.NomeSez = Opzioni.NomiOriginali ? s.Nome : s.File;
        testa.Nota = Opzioni.NomiOriginali ? s.File : s.Nome;
        if (testa.NomeSez.isEmpty()) testa.NomeSez = QString::number(codice);
        testa.VC = testa.VI = testa.VF = capo(s), testa.QProg = s.Progetto;

        const std::vector<PuntoSezioneVecchio> vecchi = PuntiDi(s.File);
        if (!vecchi.empty()) testa.VI = capo(vecchi.front()), testa.VF = capo(vecchi.back());
        for (const PuntoSezioneVecchio& p : vecchi) {
            const CapoElemento posto = capo(p);
            RPSez nuovo{.Tratto = Tratto,
                        .Sezione = codice,
                        .Strato = StratoTerreno,
                        .Punto = p.Numero,
                        .Picchetto = p.Nome == 0 ? QString() : QString::number(p.Nome),
                        .Origin = "Q8",
                        .CColleg = p.Collegamento,
                        .Est = posto.Est,
                        .Nord = posto.Nord,
                        .DAsse = p.Distanza,
                        .Quota = p.Terreno};
            if (p.Terreno) PuntiSezioni.push_back(nuovo);
            if (!p.Progetto) continue;
            if (!testa.QProg && nuovo.SullAsse()) testa.QProg = p.Progetto;
            nuovo.Strato = StratoProgetto, nuovo.Quota = p.Progetto, nuovo.Origin = DelProgetto;
            if (p.Nome != 0) nuovo.Picchetto += Opzioni.Suffisso;
            PuntiSezioni.push_back(nuovo);
        }
        return testa;
    }

    bool Registra(const std::vector<Tabella>& tabelle, const std::optional<DatiGenerali>& generali) {
        if (SostituisciTabelle(IlLavoro, tabelle, Tronchi, Voce))
            return !generali || ScriviDatiGenerali(IlLavoro, *generali, Voce);
        Voce.Messaggio(Traduci("Importazione non riuscita: il lavoro corrente resta com'era."), IconaErrore);
        return false;
    }

    static constexpr int Tratto = 1;

    const Lavoro IlLavoro;
    const QString Cartella, Numero;
    const OpzioniVersione8 Opzioni;
    Interlocutore& Voce;
    ListaTronchi Tronchi;

    double Inizio = 0;  // of the old road
    Percorso Elementi;
    PuntiSezione PuntiSezioni;
    bool Trovato = false, Entra = true;
    QStringList Relazione;
    int Errori = 0;
};

}  // namespace

QList<Impostazione> Voci(OpzioniVersione8& o) {
    const QString sezione = "IMPORTQE8";
    return {{o.Vertici, sezione, "FindVertex",
             TESTO("Estrapola i vertici planimetrici del profilo in curve e rettifili")},
            {o.Fondi, sezione, "FusCur", TESTO("Fusione delle curve planimetriche simili e consecutive")},
            {o.Pianta, sezione, "DataPlan", TESTO("Importa anche i dati planimetrici di profilo e sezioni")},
            {o.NomiOriginali, sezione, "NameOrig",
             TESTO("Mantieni nome originale delle sezioni (e non il codice SMxxx.yyy)")},
            {o.Suffisso, sezione, "Suff", TESTO("Suffisso per distinguere i punti di progetto :"),
             Proposte{"_P", "P"}}};
}

QStringList ImportaDaVersione8(const Lavoro& lavoro, const QString& file, const OpzioniVersione8& opzioni,
                               Interlocutore& voce) {
    DomandaSulLavoro domanda(lavoro);
    if (!DatiContenuti(lavoro).isEmpty() && !domanda.ChiediSeEliminareDati(voce)) return {};
    return Importazione(lavoro, file, opzioni, voce).Esegui();
}
