#include "design/templates/design_mark.h"

#include <QtCore/QCryptographicHash>
#include <set>

#include "design/templates/element_archive.h"
#include "jobs/design_rules.h"
#include "jobs/layers.h"

namespace {

class Impronta {
 public:
    void Aggiungi(const QString& testo) { Somma.addData((testo + '\n').toUtf8()); }
    void Aggiungi(const Tabella& tabella, int riga, const std::vector<int>& campi) {
        for (const int campo : campi) Aggiungi(tabella.Testo(riga, campo));
    }
    void AggiungiRegole(const Lavoro& lavoro, Interlocutore& voce) {
        TestiSpecifiche regole = LeggiSpecifiche(lavoro, voce).Testi;
        for (const Impostazione& regola : Voci(regole)) Aggiungi(*std::get<QString*>(regola.Valore));
    }
    QString Testo() const { return Somma.result().toHex(); }

 private:
    QCryptographicHash Somma{QCryptographicHash::Sha1};
};

std::vector<int> Campi(const Tabella& tabella, std::initializer_list<const char*> nomi) {
    std::vector<int> campi;
    for (const char* nome : nomi)
        if (const int campo = tabella.Campo(QString(nome)); campo >= 0) campi.push_back(campo);
    return campi;
}

// On which the design has points. Others come and go without it.
std::set<int> StratiUsati(const Progetto& progetto, const ArchivioElementi& archivio) {
    std::set<int> strati{StratoTerreno, StratoProgetto};
    for (const auto& [codice, a] : progetto)
        for (const VoceBonifica& b : a.Bonifiche) strati.insert(b.Strato);
    for (const auto& [categoria, testo] : ElementiUsati(progetto)) {
        const QString nome = archivio.Nome(categoria, testo);
        if (categoria == CategoriaMuro) {
            if (const auto muro = archivio.Muro(nome)) strati.insert(muro->Strato);
        } else if (const auto elemento = archivio.Elemento(categoria, nome)) {
            for (const auto& [strato, righe] : elemento->Strati) strati.insert(strato);
        }
    }
    return strati;
}

}  // namespace

QString ImprontaProgetto(const Lavoro& lavoro, const Tabella& percorso, const Tabella& punti,
                         const Progetto& progetto, Interlocutore& voce) {
    Impronta impronta;
    const std::vector<int> delPercorso =
        Campi(percorso,
              {"TRATTO",   "TIPO",     "ALTIM", "SUBTIPO", "COD_SEZ", "RAGGIO", "TANGENTE", "VAL1", "VAL2",
               "VAL3",     "VAL4",     "LIV",   "QPROG",   "SENSO",   "SOPRAP", "PENDC",    "TPC",  "TAC",
               "ALLARGC1", "ALLARGC2", "ALLUM", "ALLDIR",  "ANCORAG", "VC_EST", "VC_NORD"});
    const int progressiva = percorso.Campo(u"PROGRES"), tratto = percorso.Campo(u"TRATTO"),
              codice = percorso.Campo(u"COD_SEZ");
    const auto progettata = [&](int sezione) {
        const auto sua = progetto.find(sezione);
        return sua != progetto.end() && !sua->second.SenzaElementi();
    };
    // Stretches and sections without a design come and go without a change of those that have one.
    std::set<int> tratti;
    for (int riga = 0; riga < percorso.Righe(); ++riga)
        if (progettata(percorso.Intero(riga, codice))) tratti.insert(percorso.Intero(riga, tratto));
    for (int riga = 0; riga < percorso.Righe(); ++riga) {
        const int sezione = percorso.Intero(riga, codice);
        if (!tratti.contains(percorso.Intero(riga, tratto)) || (sezione != 0 && !progettata(sezione)))
            continue;
        impronta.Aggiungi(percorso, riga, delPercorso);
        // Computed again from the coordinates it may differ by a thousandth of a millimetre.
        impronta.Aggiungi(QString::number(std::round(percorso.Numero(riga, progressiva).value_or(0) * 1000)));
    }

    // What was computed between the layers comes and goes without a change of the ground.
    const std::vector<int> delTerreno = Campi(punti, {"SEZIONE", "D_ASSE", "QUOTA"});
    const int strato = punti.Campo(u"STRATO"), origine = punti.Campo(u"ORIGIN"),
              sezione = punti.Campo(u"SEZIONE");
    std::set<int> costruite;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        const QString chi = punti.Testo(riga, origine).toUpper();
        if (chi == DelProgetto) costruite.insert(punti.Intero(riga, sezione));
        if (punti.Intero(riga, strato) == StratoTerreno && chi != "CC" &&
            progettata(punti.Intero(riga, sezione)))
            impronta.Aggiungi(punti, riga, delTerreno);
    }
    for (const int codice : costruite) impronta.Aggiungi(QString::number(codice));

    const ArchivioElementi archivio(lavoro);
    for (const auto& [categoria, testo] : ElementiUsati(progetto))
        impronta.Aggiungi(archivio.Contenuto(categoria, testo));
    const std::set<int> usati = StratiUsati(progetto, archivio);
    for (const RStrato& s : CaricaStrati(lavoro))
        if (usati.contains(s.Codice))
            impronta.Aggiungi(QString("%1 %2 %3").arg(s.Codice).arg(s.Tipo).arg(s.StratoRif));
    impronta.AggiungiRegole(lavoro, voce);
    return impronta.Testo();
}

QString ImprontaVecchia(const Lavoro& lavoro, const Tabella& percorso, Interlocutore& voce) {
    Impronta impronta;
    for (const int campo :
         Campi(percorso, {"TRATTO", "TIPO", "ALTIM", "COD_SEZ", "PROGRES", "RAGGIO", "TANGENTE", "VAL1",
                          "LIV", "QPROG", "SENSO", "PENDC", "ALLARGC1", "ALLARGC2"}))
        for (int riga = 0; riga < percorso.Righe(); ++riga) impronta.Aggiungi(percorso.Testo(riga, campo));
    impronta.AggiungiRegole(lavoro, voce);
    return impronta.Testo();
}
