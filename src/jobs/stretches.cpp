#include "jobs/stretches.h"

#include <algorithm>

#include "jobs/tables/table_file.h"
#include "platform/setting_rows.h"
#include "platform/text.h"
#include "platform/translate.h"

int IndiceTronco(const ListaTronchi& tronchi, int codice) {
    const auto trovato = std::find_if(tronchi.begin(), tronchi.end(),
                                      [codice](const RTronco& t) { return t.Codice == codice; });
    return trovato == tronchi.end() ? -1 : int(trovato - tronchi.begin());
}

ListaTronchi CaricaTronchi(const Lavoro& lavoro) {
    ListaTronchi tronchi;
    const FileIni dati = lavoro.Dati();
    for (const QString& chiave : dati.Chiavi("TRONCHI")) {
        const QStringList campi = dati.Testo("TRONCHI", chiave).split(Separatore);
        const RTronco tronco{ValoreIntero(campi[0]), campi.value(1), campi.value(3),
                             std::max(0.0, ValoreReale(campi.value(2))), !campi.value(2).trimmed().isEmpty()};
        if (tronco.Codice < 1) continue;
        const int noto = IndiceTronco(tronchi, tronco.Codice);
        if (noto < 0) {
            tronchi.push_back(tronco);
        } else {
            tronchi[noto] = tronco;
        }
    }
    return tronchi;
}

void CompletaTronchi(ListaTronchi& tronchi, const Tabella& tabella) {
    for (const int codice : ElencoTronchiTabella(tabella))
        if (codice > 0 && IndiceTronco(tronchi, codice) < 0)
            tronchi.push_back({codice, Traduci("Tratto") + QString::number(codice), {}, 0});
}

static std::vector<FileIni::Voce> VociTronchi(const ListaTronchi& tronchi) {
    std::vector<FileIni::Voce> voci;
    for (size_t i = 0; i < tronchi.size(); ++i) {
        const RTronco& t = tronchi[i];
        const QStringList campi = {
            QString::number(t.Codice), t.Nome, TestoReale(t.ProgInizio, 3), t.Nota, {}};
        voci.push_back({"TRONCHI", 'T' + QString::number(i), campi.join(Separatore)});
    }
    return voci;
}

std::optional<QByteArray> DatiConTronchi(const Lavoro& lavoro, const ListaTronchi& tronchi,
                                         const std::vector<FileIni::Voce>& altre,
                                         QStringList sezioniEliminate) {
    const bool uguali = tronchi == CaricaTronchi(lavoro);
    std::vector<FileIni::Voce> voci = uguali ? std::vector<FileIni::Voce>() : VociTronchi(tronchi);
    voci.insert(voci.end(), altre.begin(), altre.end());
    if (!uguali) sezioniEliminate += "TRONCHI";
    return lavoro.Dati().Con(voci, sezioniEliminate);
}

namespace {
enum CampoTronco { CodiceTronco, NomeTronco, NotaTronco, InizioTronco };
}

Tabella TabellaTronchi(const ListaTronchi& tronchi) {
    Tabella tabella(
        {{"CODICE", 'N', 9, 0}, {"NOME", 'C', 254, 0}, {"NOTA", 'C', 254, 0}, {"INIZIO", 'N', 16, 3}});
    for (const RTronco& t : tronchi) {
        const int riga = tabella.Aggiungi();
        tabella.Scrivi(riga, CodiceTronco, double(t.Codice));
        tabella.Scrivi(riga, NomeTronco, t.Nome);
        tabella.Scrivi(riga, NotaTronco, t.Nota);
        if (t.InizioDato || t.ProgInizio != 0) tabella.Scrivi(riga, InizioTronco, t.ProgInizio);
    }
    return tabella;
}

ListaTronchi TronchiDaTabella(const Tabella& tabella) {
    ListaTronchi tronchi;
    for (int riga = 0; riga < tabella.Righe(); ++riga) {
        const std::optional<double> inizio = tabella.Numero(riga, InizioTronco);
        tronchi.push_back({tabella.Intero(riga, CodiceTronco), tabella.Testo(riga, NomeTronco),
                           tabella.Testo(riga, NotaTronco), inizio.value_or(0), inizio.has_value()});
    }
    return tronchi;
}

int TroncoCorrente(const Lavoro& lavoro) {
    return lavoro.Dati().Intero("VARIE", "TroncoCorrente", TuttiITronchi);
}

void RicordaTronco(const Lavoro& lavoro, int codice, Interlocutore& voce) {
    ScriviVoci(lavoro.Dati(), {{"VARIE", "TroncoCorrente", codice}}, voce);
}

QString NomeTroncoDaCodice(const ListaTronchi& tronchi, int codice) {
    if (codice == TuttiITronchi) return Traduci("Tutti");
    const int indice = IndiceTronco(tronchi, codice);
    if (indice < 0) return Traduci("Tronco non trovato");
    return tronchi[indice].Nome.isEmpty() ? QString::number(codice) : tronchi[indice].Nome;
}

QString TitoloTronco(const RTronco& t) {
    return QString::number(t.Codice) + (t.Nome.trimmed().isEmpty() ? QString() : " - " + t.Nome);
}

Colore ColoreTronco(int codice) {
    constexpr Colore Colori[] = {ColoreRgb(0, 255, 255), ColoreRgb(255, 0, 0), Bianco, ColoreRgb(0, 255, 0),
                                 Bianco};
    return codice < 0 ? Bianco : Colori[codice % 5];
}

int PrimoCodiceTroncoLibero(const ListaTronchi& tronchi) {
    int codice = 1;
    while (IndiceTronco(tronchi, codice) >= 0) ++codice;
    return codice;
}

std::vector<int> ElencoTronchiTabella(const Tabella& tabella) {
    std::vector<int> tronchi;
    const int campo = tabella.Campo(u"TRATTO");
    for (int riga = 0; campo >= 0 && riga < tabella.Righe(); ++riga)
        if (const int codice = tabella.Intero(riga, campo); tronchi.empty() || tronchi.back() != codice)
            tronchi.push_back(codice);
    return tronchi;
}

bool HaTronchi(const Lavoro& lavoro, const char* archivio, const std::set<int>& tronchi) {
    const std::vector<int> elenco =
        ElencoTronchiTabella(LeggiTabella(lavoro.File(archivio)).value_or(Tabella()));
    const std::set<int> suoi(elenco.begin(), elenco.end());
    return std::ranges::includes(suoi, tronchi);
}

int PrimoTroncoLibero(const Tabella& tabella) {
    const std::vector<int> elenco = ElencoTronchiTabella(tabella);
    const std::set<int> usati(elenco.begin(), elenco.end());
    int codice = 1;
    while (usati.contains(codice)) ++codice;
    return codice;
}

std::vector<VoceTronco> ElencoTronchi(const Tabella& tabella, const ListaTronchi& tronchi, bool conTutti) {
    std::vector<VoceTronco> voci;
    if (conTutti) voci.push_back({TuttiITronchi, Traduci("Tutti")});
    // Its records know where it begins on the road, also when it goes on from another.
    const auto aggiungi = [&](int codice, std::optional<double> inizio) {
        if (std::any_of(voci.begin(), voci.end(),
                        [codice](const VoceTronco& v) { return v.Codice == codice; }))
            return;
        const int indice = IndiceTronco(tronchi, codice);
        QString testo = QString::number(codice);
        if (indice >= 0) {
            const RTronco& tronco = tronchi[size_t(indice)];
            const double da = inizio.value_or(tronco.ProgInizio);
            testo = TitoloTronco(tronco);
            if (tronco.InizioDato || da != 0) testo += Componi(Traduci(" (a m. %s)"), {TestoReale(da, 3)});
        }
        voci.push_back({codice, testo});
    };
    const int campo = tabella.Campo(u"TRATTO"), progressiva = tabella.Campo(u"PROG_TOT");
    for (int riga = 0; campo >= 0 && riga < tabella.Righe(); ++riga) {
        const int codice = tabella.Intero(riga, campo);
        if (codice <= 0 || (riga > 0 && tabella.Intero(riga - 1, campo) == codice)) continue;
        aggiungi(codice, progressiva < 0 ? std::nullopt : tabella.Numero(riga, progressiva));
    }
    for (const RTronco& tronco : tronchi) aggiungi(tronco.Codice, {});
    return voci;
}
