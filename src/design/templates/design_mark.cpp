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

}  // namespace

std::set<int> StratiElementi(Progetto progetto, const ArchivioElementi& archivio) {
    std::set<int> strati;
    for (auto& [codice, a] : progetto) a.OffertiSinistra.clear(), a.OffertiDestra.clear();  // never built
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

// Above the mark stand some digits of what it was before the ground came to it.
static constexpr int Cifre = 32;
bool UgualiSenzaTerreno(quint64 segno, quint64 altro) {
    return segno >> Cifre == altro >> Cifre;
}

SegniProgetto CalcolaSegni(const Lavoro& lavoro, const Tabella& percorso, const Tabella& punti,
                           const Progetto& progetto, Interlocutore& voce, const SegniProgetto& finora) {
    SegniProgetto segni;
    Percorso strada = LeggiRecord<ElementoPercorso>(percorso);
    ListaSezioni sezioni = CaricaSezioni(strada, punti);
    std::erase_if(sezioni, [&](const RSez& s) {
        const auto sua = progetto.find(s.Testa.CodSez);
        return sua == progetto.end() || sua->second.SenzaElementi();
    });
    if (sezioni.empty()) return segni;
    Contenuti contenuti(lavoro);
    CalcolaCurveProgetto(strada, sezioni, LeggiSpecifiche(lavoro, voce), progetto, contenuti.Archivio,
                         contenuti.Strati);
    QuoteProgetto quote(strada);
    for (RSez& s : sezioni) {
        Materia materia;
        materia.MettiDallaStrada(quote.In(s));
        const double pendenza = PendenzaSezione(s.Testa);
        materia.MettiRapportoDallaStrada(pendenza);
        if (pendenza != 0) materia.Metti(QString(QLatin1Char(s.Testa.Senso)));
        const Larghezze oltre = AllargamentoSezione(s.Testa, {1, 1});
        materia.MettiRapportoDallaStrada(oltre.Sinistra), materia.MettiRapportoDallaStrada(oltre.Destra);

        materia.Metti(Costruita(s) ? "costruita" : "");
        contenuti.Metti(progetto.at(s.Testa.CodSez), materia);
        const quint64 senzaTerreno = materia.Segno() & 0xffff;

        // What was computed between the layers comes and goes without a change of the ground.
        std::erase_if(s.Punti, [](const RPSez& p) {
            return p.Strato != StratoTerreno || !p.Quota || p.Autore() == AutorePunto::Calcolato;
        });
        OrdinaPerDistanza(s.Punti);
        for (const RPSez& p : s.Punti) materia.MettiMisura(p.DAsse), materia.MettiMisura(p.Quota);
        const auto suo = finora.find(s.Testa.CodSez);
        const bool resta = suo != finora.end() && materia.Quasi(quint32(suo->second));
        segni[s.Testa.CodSez] = resta ? suo->second : senzaTerreno << Cifre | materia.Segno();
    }
    return segni;
}
