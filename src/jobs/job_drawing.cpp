#include "jobs/job_drawing.h"

#include <set>

#include "cad/editor/editor.h"
#include "cad/files/dxf_entity_writer.h"
#include "cad/files/dxf_reader.h"
#include "cad/tables/names.h"
#include "cad/tables/new_drawing.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

QList<Impostazione> Voci(std::vector<CategoriaEtichette>& categorie, const QString& sezione) {
    QList<Impostazione> voci;
    for (size_t i = 0; i < categorie.size(); ++i) {
        CategoriaEtichette& c = categorie[i];
        const QString k = QString::number(i) + '-';
        voci += {{c.Attiva, sezione, k + "Abilita"},
                 {c.Altezza, sezione, k + "HTesto"},
                 {c.SpostEst, sezione, k + "SpostEst"},
                 {c.SpostNord, sezione, k + "SpostNord"},
                 {c.Rotazione, sezione, k + "Rotazione"}};
    }
    return voci;
}

std::vector<CategoriaEtichette> NuoveCategorie(std::initializer_list<NomeCategoria> nomi) {
    constexpr double Interlinea = 2.7;
    std::vector<CategoriaEtichette> categorie;
    for (const NomeCategoria& nome : nomi) {
        CategoriaEtichette c;
        c.Nome = Traduci(nome.Nome), c.Layer = nome.Layer;
        c.SpostNord += Interlinea * double(nomi.size() - 1 - categorie.size());
        categorie.push_back(c);
    }
    return categorie;
}

EtichettePianta::EtichettePianta(const Penna& penna, const std::vector<CategoriaEtichette>& categorie,
                                 double scala, const Editor& editor)
    : Penna_(penna), Categorie(categorie), Scala(scala), Impostazioni_(editor.impostazioni) {}

double EtichettePianta::Altezza(int categoria) const {
    if (size_t(categoria) >= Categorie.size()) return 0;
    return Categorie[categoria].Attiva ? Categorie[categoria].Altezza * Scala / 1000 : 0;
}

Punto EtichettePianta::Spostamento(int categoria) const {
    return Punto{Categorie[categoria].SpostEst, Categorie[categoria].SpostNord} * (Scala / 1000);
}

QString EtichettePianta::Numero(double valore) const {
    return TestoReale(valore, Impostazioni_.DecimaliCoordinate);
}

QString EtichettePianta::TestoQuota(double quota) const {
    return TestoReale(quota, std::min(Impostazioni_.DecimaliCoordinate, 3));
}

Punto EtichettePianta::Posto(int categoria, const QString& testo, Punto punto) {
    Punto spostamento = Spostamento(categoria);
    if (Specchiate) spostamento.Est = -spostamento.Est;
    const Punto est = Direzione(Giro), nord{-est.Nord, est.Est};
    const Punto posto = punto + est * spostamento.Est + nord * spostamento.Nord;
    const double altezza = Altezza(categoria);
    if (!Occupati || altezza <= Tolleranza) return posto;

    const Punto lungo = Direzione(Rotazione(categoria)), su{-lungo.Nord, lungo.Est};
    const double larghezza = Penna_.LarghezzaTesto(testo, altezza);
    const double x = Scalare(posto, lungo) - (Specchiate ? larghezza : 0), y = Scalare(posto, su);
    for (int prova = 0;; ++prova) {
        const double alzato = (prova % 2 ? 1 : -1) * ((prova + 1) / 2) * altezza / 8;
        // With a blank before it: two numbers must not read as one.
        const Riquadro suo{x - altezza / 2, y + alzato, x + larghezza, y + alzato + altezza};
        if (std::any_of(Occupati->begin(), Occupati->end(), [&](const Riquadro& r) { return r.Tocca(suo); }))
            continue;
        Occupati->push_back(suo);
        return posto + su * alzato;
    }
}

void EtichettePianta::Scrivi(int categoria, const QString& testo, const Punto3& punto, Colore colore) {
    const double altezza = Altezza(categoria);
    if (altezza <= Tolleranza || testo.trimmed().isEmpty()) return;
    Penna_.Layer(Categorie[categoria].Layer);
    Penna_.Colore = colore;
    Penna_.Testo(testo.trimmed(), {Posto(categoria, testo.trimmed(), punto), punto.Quota}, altezza,
                 Rotazione(categoria), Specchiate ? ADestra : ASinistra);
}

void EtichettePianta::ScriviQuota(int categoria, std::optional<double> quota, const Punto3& punto,
                                  Colore colore) {
    if (quota) Scrivi(categoria, TestoQuota(*quota), punto, colore);
}

QString EtichettePianta::TestoCoordinate(Punto p) const {
    const FormatoCoppia& formato = Impostazioni_.FormatoCoordinate;
    return Impostazioni_.OrdineCoordinate == 0 ? formato.Scrivi(p.Est, p.Nord)
                                               : formato.Scrivi(p.Nord, p.Est);
}

void EtichettePianta::ScriviCoordinate(int categoria, const Punto3& p, Colore colore) {
    Scrivi(categoria, TestoCoordinate(p), p, colore);
}

bool ConProfili(const Disegno& disegno) {
    const int layer = CercaLayer(QString(LayerQuotaRiferimento), disegno.Tab());
    return layer >= 0 && VociUsate(disegno, Operazione::Tabella::Layer)[layer];
}

int GruppoPianta(const Lavoro& lavoro, int operazione) {
    return operazione ? operazione << 16 | qChecksum(lavoro.Nome.toLower().toUtf8()) : 0;
}

QString FileDisegnoLavoro(const Lavoro& lavoro, const QString& prefisso) {
    return CartellaDisegni() + prefisso + lavoro.Nome + ".dxf";
}

bool EPiantaLavoro(const Lavoro& lavoro, const QString& file) {
    const char* const prefissi[] = {"SP_", "PP_", "PR_"};
    return std::any_of(std::begin(prefissi), std::end(prefissi), [&](const char* prefisso) {
        return StessoPercorso(file, FileDisegnoLavoro(lavoro, prefisso));
    });
}

namespace {

// What two drawings have alike is written alike.
std::vector<QByteArray> Forma(UscitaDxf& uscita, InfoEntita e) {
    e.Handle = 0, uscita.ProssimoHandle = 1;
    ScriviEntitaDxf(uscita, e);
    return uscita.Prendi();
}

// What would go with a drawing file beside what has these marks, in the user's words. The new drawing has the
// entities of its prototype, too.
QString AltroNelFile(const QString& nome, const std::vector<int>& gruppi, const Disegno& nuovo) {
    constexpr qsizetype MassimiLayer = 8;
    UscitaDxf delNuovo(nuovo, {});
    std::set<std::vector<QByteArray>> restano;
    for (const InfoEntita& e : nuovo.ListaEntita())
        if (!e.Gruppo) restano.insert(Forma(delNuovo, e));

    InterlocutoreMuto nessuno;
    Disegno conTabelle;
    conTabelle.ModificaTabelle() = TabelleIniziali();
    const DisegnoLetto letto = LeggiDxf(nome, std::move(conTabelle), nessuno);
    const Disegno& disegno = letto.disegno;
    UscitaDxf delFile(disegno, {});
    int altre = 0;
    QStringList layer;
    for (const InfoEntita& e : disegno.ListaEntita()) {
        if (e.Gruppo && std::ranges::find(gruppi, std::abs(e.Gruppo)) != gruppi.end()) continue;
        if (!restano.empty() && restano.contains(Forma(delFile, e))) continue;
        ++altre;
        const QString& suo = disegno.Tab().ListaLayer[size_t(e.Layer)].Nome;
        if (layer.size() <= MassimiLayer && !layer.contains(suo)) layer += suo;
    }
    if (altre == 0) return {};
    if (layer.size() > MassimiLayer) layer.last() = "...";
    // Files of other programs don't tell what this one has drawn.
    const QString testo =
        altre < disegno.NumeroOggetti()
            ? Traduci("Oltre a quello che viene ridisegnato contiene %d entità (layer: %s).")
            : Traduci("Contiene %d entità (layer: %s).");
    return Componi(testo, {altre, layer.join(", ")});
}

}  // namespace

bool NominaDisegno(Editor& editor, const Lavoro& lavoro, const QString& prefisso,
                   const std::vector<int>& gruppi) {
    const QString nome = FileDisegnoLavoro(lavoro, prefisso);
    const bool esiste = EsisteFile(nome);
    if (esiste && StessoPercorso(nome, editor.FileDisegno)) return true;
    Risposta risposta = RispostaSi;
    const QString altro = esiste && !gruppi.empty() ? AltroNelFile(nome, gruppi, editor.disegno) : QString();
    // Two different plans of a job have the name "PR_".
    if (esiste && (prefisso == "PR_" || !altro.isEmpty() ||
                   FileIni(FileIniPrincipale()).Booleano("ParametriVari", "SovraDis", true)))
        risposta = editor.voce.Messaggio(
            Componi(Traduci("Attenzione: Il dxf %s esiste già! Sovrascriverlo?"), {nome}) + "\n\n" +
                Traduci("Quello che vi è stato spostato, tolto o scritto a mano va perso.") +
                (altro.isEmpty() ? QString() : ' ' + altro),
            SiNoAnnulla | (altro.isEmpty() ? IconaDomanda : IconaAvviso | TerzoPredefinito));
    if (risposta == RispostaAnnulla) return false;
    editor.FileDisegno = risposta == RispostaSi ? nome : QString();
    editor.FileLetto = {};
    return true;
}
