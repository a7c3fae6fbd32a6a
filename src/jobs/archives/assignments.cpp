#include "jobs/archives/assignments.h"

#include "platform/code_page.h"
#include "platform/ini_file.h"
#include "platform/text.h"

static CondizioneElemento LeggiCondizione(const QString& testo) {
    const QStringList campi = testo.split('#');
    return {ValoreIntero(campi.value(0)), {LeggiReale(campi.value(1)), LeggiReale(campi.value(2))}};
}

static QString ScriviCondizione(const CondizioneElemento& c) {
    return QString::number(c.Quale) + '#' + TestoReale(c.Limiti.Minimo) + '#' + TestoReale(c.Limiti.Massimo) +
           '#';
}

ElementoCatena LeggiElementoCatena(const QString& testo) {
    const QStringList campi = testo.split(Separatore);
    return {ValoreIntero(campi.value(0)), campi.value(1), campi.value(2), LeggiCondizione(campi.value(3)),
            LeggiCondizione(campi.value(4))};
}

QString ScriviElementoCatena(const ElementoCatena& e) {
    return QStringList{QString::number(e.Numero), e.Categoria, e.Elemento, ScriviCondizione(e.Dislivello),
                       ScriviCondizione(e.Estensione)}
        .join(Separatore);
}

VoceBonifica LeggiVoceBonifica(const QString& testo) {
    const QStringList campi = testo.split(Separatore);
    return {campi.value(0),
            ValoreIntero(campi.value(1)),
            ValoreReale(campi.value(2)),
            ValoreReale(campi.value(3)),
            ValoreReale(campi.value(4)),
            ValoreReale(campi.value(5)),
            ValoreIntero(campi.value(6)) == 1};
}

QString ScriviVoceBonifica(const VoceBonifica& b) {
    return QStringList{b.Tipo,
                       QString::number(b.Strato),
                       TestoReale(b.Franco),
                       TestoReale(b.Sinistra),
                       TestoReale(b.Destra),
                       TestoReale(b.Gradoni),
                       QString::number(b.SoloPiattaforma)}
        .join(Separatore);
}

// The file is a tree: a line for each node, as many tabs before it as it lies deep. Below the job stand its
// sections; below each of them, in this order, its parts; below these what they are made of. What a section
// was offered in vain stands before it, as a section with the opposite code.
namespace {
enum Parte { Gruppo, Piattaforma, Bonifica, Sinistra, Destra, NumeroParti };
}

// Tabs; a file that has none may be indented by blanks. Behind tabs a blank belongs to the name.
static int Profondita(const QString& riga) {
    const auto quanti = [&riga](QChar segno) {
        int n = 0;
        while (n < riga.size() && riga[n] == segno) ++n;
        return n;
    };
    const int tab = quanti('\t');
    return tab > 0 ? tab : quanti(' ');
}

std::optional<Progetto> LeggiProgetto(const QByteArray& byte, bool contati) {
    Progetto progetto;
    Assegnazione* sezione = nullptr;
    int parte = -1, sopra = -1;
    // Not so in a file that was cut off: a part is missing, or elements of which the number stands above
    // them.
    int attesi = 0;
    const auto completa = [&] { return attesi == 0 && (!sezione || parte == NumeroParti - 1); };
    for (QString riga : DaWindows1252Esteso(byte).split('\n')) {
        if (riga.endsWith('\r')) riga.chop(1);
        if (riga.isEmpty()) continue;
        const int livello = sopra < 0 && riga[0] == ' ' ? 0 : Profondita(riga);
        const QString testo = riga.mid(livello).trimmed();
        if (livello > sopra + 1 || livello > 3 || (livello == 0 && sopra >= 0)) return {};
        sopra = livello;
        if (livello == 1) {
            const std::optional<int> codice = LeggiIntero(testo);
            if (!codice || !completa()) return {};
            sezione = &progetto[*codice], parte = -1;
        } else if (livello == 2) {
            if (++parte >= NumeroParti || attesi != 0) return {};
            if (contati && parte >= Bonifica) attesi = ValoreIntero(testo);
            if (attesi < 0) return {};
            if (parte == Gruppo) sezione->Gruppo = testo;
            if (parte == Piattaforma) sezione->Piattaforma = testo;
        } else if (livello == 3) {
            if (contati) --attesi;
            if (parte == Bonifica) sezione->Bonifiche.push_back(LeggiVoceBonifica(testo));
            if (parte == Sinistra) sezione->Sinistra.push_back(LeggiElementoCatena(testo));
            if (parte == Destra) sezione->Destra.push_back(LeggiElementoCatena(testo));
        }
    }
    if (sopra < 0 || !completa()) return {};
    for (auto& [codice, a] : progetto)
        for (Catena* catena : {&a.Sinistra, &a.Destra})
            std::ranges::stable_sort(*catena, {}, &ElementoCatena::Numero);
    for (auto& [codice, a] : progetto) {
        const auto offerti = codice > 0 ? progetto.find(-codice) : progetto.end();
        if (offerti == progetto.end()) continue;
        a.OffertiSinistra = std::move(offerti->second.Sinistra);
        a.OffertiDestra = std::move(offerti->second.Destra);
        progetto.erase(offerti);
    }
    return progetto;
}

QByteArray ScriviProgetto(const Progetto& progetto, const QString& lavoro) {
    QString testo;
    const auto riga = [&testo](int livello, const QString& contenuto) {
        testo += QString(livello, '\t') + contenuto + "\r\n";
    };
    const auto catena = [&](const Catena& elementi) {
        riga(2, elementi.empty() ? QString() : QString::number(elementi.size()));
        for (const ElementoCatena& e : elementi) riga(3, ScriviElementoCatena(e));
    };
    const auto sezione = [&](int codice, const Assegnazione& a) {
        riga(1, QString::number(codice));
        riga(2, a.Gruppo.trimmed());
        riga(2, a.Piattaforma.trimmed());
        riga(2, a.Bonifiche.empty() ? QString() : QString::number(a.Bonifiche.size()));
        for (const VoceBonifica& b : a.Bonifiche) riga(3, ScriviVoceBonifica(b));
        catena(a.Sinistra);
        catena(a.Destra);
    };
    riga(0, lavoro);
    for (const auto& [codice, a] : progetto) {
        if (codice > 0 && !(a.OffertiSinistra.empty() && a.OffertiDestra.empty()))
            sezione(-codice, {.Sinistra = a.OffertiSinistra, .Destra = a.OffertiDestra});
        sezione(codice, a);
    }
    return InWindows1252Esteso(testo);
}
