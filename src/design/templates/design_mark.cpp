#include "design/templates/design_mark.h"

#include <QtCore/QCryptographicHash>
#include <QtCore/QtEndian>
#include <set>

#include "design/sections/section_points.h"
#include "design/templates/cross_slope.h"
#include "design/templates/design_project.h"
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

std::set<int> StratiDi(const ArchivioElementi& archivio, const QString& categoria, const QString& testo) {
    std::set<int> strati;
    const QString nome = archivio.Nome(categoria, testo);
    if (categoria == CategoriaMuro) {
        if (const auto muro = archivio.Muro(nome)) strati.insert(muro->Strato);
    } else if (const auto elemento = archivio.Elemento(categoria, nome)) {
        for (const auto& [strato, righe] : elemento->Strati) strati.insert(strato);
    }
    return strati;
}

// What a mark is made of. Numbers are cut off beside the values at which many of them lie, so that their last
// digit makes no difference.
class Materia {
 public:
    void Metti(const QString& testo) { Righe += testo.toUtf8(); }
    void Metti(double valore, double parti) {
        Righe += QByteArray::number(qint64(std::floor(valore * parti + 0.37)));
    }
    void MettiMisura(std::optional<double> metri) { metri ? Metti(*metri, 1000) : Metti(QString()); }
    void MettiRapporto(double valore) { Metti(valore, 1'000'000); }
    // Computed from the whole road: a change far away may bring it to the other side of a cut.
    void MettiDallaStrada(std::optional<double> metri) { DallaStrada += Righe.size(), MettiMisura(metri); }
    void MettiRapportoDallaStrada(double valore) { DallaStrada += Righe.size(), MettiRapporto(valore); }

    quint32 Segno() const {
        const QByteArray tutte = Righe.join('\n') + '\n';
        return qFromBigEndian<quint32>(QCryptographicHash::hash(tutte, QCryptographicHash::Sha1).constData());
    }
    // Whether a mark was made of the same, but for the last digit of what comes from the whole road.
    bool Quasi(quint32 segno, qsizetype da = 0) {
        if (da == DallaStrada.size()) return Segno() == segno;
        QByteArray& riga = Righe[DallaStrada[da]];
        const QByteArray comEra = riga;
        bool uguale = Quasi(segno, da + 1);
        for (const int accanto : {-1, 1}) {
            if (uguale || comEra.isEmpty()) break;
            riga = QByteArray::number(comEra.toLongLong() + accanto);
            uguale = Quasi(segno, da + 1);
        }
        riga = comEra;
        return uguale;
    }

 private:
    QByteArrayList Righe;
    QList<qsizetype> DallaStrada;
};

// The elements of a job, each read once.
class Contenuti {
 public:
    explicit Contenuti(const Lavoro& lavoro) : Archivio(lavoro), Strati(CaricaStrati(lavoro)) {}

    void Metti(const Assegnazione& a, Materia& materia) {
        std::set<int> strati{StratoTerreno, StratoProgetto};
        const auto metti = [&](const QString& categoria, const QString& testo) {
            if (testo.isEmpty()) return;
            const Elemento& suo = Di(categoria, testo);
            materia.Metti(categoria + ' ' + suo.Contenuto);
            strati.insert(suo.Strati.begin(), suo.Strati.end());
        };
        metti(CategoriaPiattaforma, a.Piattaforma);
        for (const Catena* catena : {&a.Sinistra, &a.Destra}) {
            for (const ElementoCatena& e : *catena) metti(e.Categoria, e.Elemento);
            materia.Metti(QString("-"));
        }
        for (const VoceBonifica& b : a.Bonifiche)
            materia.Metti(ScriviVoceBonifica(b)), strati.insert(b.Strato);
        for (const RStrato& s : Strati)
            if (strati.contains(s.Codice))
                materia.Metti(QString("%1 %2 %3").arg(s.Codice).arg(s.Tipo).arg(s.StratoRif));
    }

    const ArchivioElementi Archivio;
    const ListaStrati Strati;

 private:
    struct Elemento {
        QString Contenuto;
        std::set<int> Strati;
    };
    const Elemento& Di(const QString& categoria, const QString& testo) {
        const auto [posto, nuovo] = Letti.try_emplace({categoria, testo});
        if (nuovo)
            posto->second = {Archivio.Contenuto(categoria, testo), StratiDi(Archivio, categoria, testo)};
        return posto->second;
    }

    std::map<std::pair<QString, QString>, Elemento> Letti;
};

// On which the design has points. Others come and go without it.
std::set<int> StratiUsati(const Progetto& progetto, const ArchivioElementi& archivio) {
    std::set<int> strati{StratoTerreno, StratoProgetto};
    for (const auto& [codice, a] : progetto)
        for (const VoceBonifica& b : a.Bonifiche) strati.insert(b.Strato);
    strati.merge(StratiElementi(progetto, archivio));
    return strati;
}

}  // namespace

std::set<int> StratiElementi(const Progetto& progetto, const ArchivioElementi& archivio) {
    std::set<int> strati;
    for (const auto& [categoria, testo] : ElementiUsati(progetto))
        strati.merge(StratiDi(archivio, categoria, testo));
    return strati;
}

quint32 SegnoPunti(const PuntiSezione& punti) {
    Materia materia;
    for (const RPSez& p : punti) {
        if (p.Autore() != AutorePunto::Progetto) continue;
        materia.Metti(QString("%1 %2 %3").arg(p.Strato).arg(p.Proiezione).arg(p.CColleg));
        materia.MettiMisura(p.DAsse), materia.MettiMisura(p.Quota);
    }
    return materia.Segno();
}

SegniProgetto CalcolaSegni(const Lavoro& lavoro, const Tabella& percorso, const Tabella& punti,
                           const Progetto& progetto, Interlocutore& voce, RegoleSegno regole,
                           const SegniProgetto& finora) {
    SegniProgetto segni;
    Percorso strada = LeggiRecord<ElementoPercorso>(percorso);
    ListaSezioni sezioni = CaricaSezioni(strada, punti);
    std::erase_if(sezioni, [&](const RSez& s) {
        const auto sua = progetto.find(s.Testa.CodSez);
        return sua == progetto.end() || sua->second.SenzaElementi();
    });
    if (sezioni.empty()) return segni;
    Contenuti contenuti(lavoro);
    Specifiche specifiche = LeggiSpecifiche(lavoro, voce);
    specifiche.TronchiSeparati = regole == RegoleSegno::TronchiSeparati;
    CalcolaCurveProgetto(strada, sezioni, specifiche, progetto, contenuti.Archivio, contenuti.Strati);
    const std::map<int, TestaComePrima> comePrima =
        TesteComePrima(strada, sezioni, specifiche, progetto, contenuti.Archivio, contenuti.Strati);
    CercaElementi elementi(contenuti.Archivio, contenuti.Strati);
    const PiattaformaDi piattaforma = PiattaformeAssegnate(progetto, elementi);
    QuoteProgetto quote(strada);
    for (RSez& s : sezioni) {
        Materia materia;
        // Or a design that the curve beyond a joint has reached since would pass for one of an older version.
        if (regole != RegoleSegno::TronchiSeparati) materia.Metti(QString("tronchi uniti"));
        const std::optional<double> quota = quote.In(s);
        materia.MettiDallaStrada(quota);
        const TestaComePrima& prima = comePrima.at(s.Testa.CodSez);
        const bool altrimenti = prima.Altrimenti && regole != RegoleSegno::CurveComePrima;
        if (altrimenti) materia.Metti(QString("gira la carreggiata"));
        if (regole != RegoleSegno::CurveComePrima && quota &&
            AltroOrdine(s, piattaforma(s.Testa), *quota, contenuti.Strati))
            materia.Metti(QString("altro ordine"));
        const ElementoPercorso& testa = altrimenti ? s.Testa : prima.Testa;
        const double pendenza = PendenzaSezione(testa);
        materia.MettiRapportoDallaStrada(pendenza);
        if (pendenza != 0) materia.Metti(QString(QLatin1Char(testa.Senso)));
        const Larghezze oltre = AllargamentoSezione(testa, {1, 1});
        materia.MettiRapportoDallaStrada(oltre.Sinistra), materia.MettiRapportoDallaStrada(oltre.Destra);

        // What was computed between the layers comes and goes without a change of the ground.
        const bool costruita = Costruita(s);
        std::erase_if(s.Punti, [](const RPSez& p) {
            return p.Strato != StratoTerreno || !p.Quota || p.Autore() == AutorePunto::Calcolato;
        });
        OrdinaPerDistanza(s.Punti);
        for (const RPSez& p : s.Punti) materia.MettiMisura(p.DAsse), materia.MettiMisura(p.Quota);
        materia.Metti(costruita ? "costruita" : "");
        contenuti.Metti(progetto.at(s.Testa.CodSez), materia);
        const auto suo = finora.find(s.Testa.CodSez);
        const bool resta = suo != finora.end() && materia.Quasi(suo->second);
        segni[s.Testa.CodSez] = resta ? suo->second : materia.Segno();
    }
    return segni;
}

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
              sezione = punti.Campo(u"SEZIONE"), distanza = punti.Campo(u"D_ASSE");
    std::set<int> costruite;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        const AutorePunto chi = AutoreDi(punti.Testo(riga, origine));
        if (chi == AutorePunto::Progetto && std::abs(punti.Numero(riga, distanza).value_or(0)) >= Tolleranza)
            costruite.insert(punti.Intero(riga, sezione));
        if (punti.Intero(riga, strato) == StratoTerreno && chi != AutorePunto::Calcolato &&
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
