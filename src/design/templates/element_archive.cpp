#include "design/templates/element_archive.h"

#include <QtCore/QRegularExpression>
#include <set>

#include "design/route/road.h"
#include "jobs/measured_layers.h"
#include "jobs/tables/table_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

QString NomeSezione(const QString& categoria, const QString& nome) {
    return categoria + '_' + nome.trimmed();
}

bool SoloComune(const QString& categoria) {
    return categoria == CategoriaInizioCiglio || categoria == CategoriaFineCiglio ||
           categoria == CategoriaOpera;
}

std::vector<FileIni::Voce> Copia(const FileIni& file, const QString& sezione) {
    std::vector<FileIni::Voce> voci;
    for (const QString& chiave : file.Chiavi(sezione))
        voci.push_back({sezione, chiave, file.Testo(sezione, chiave)});
    return voci;
}

QStringList SezioniDi(const FileIni& file, const QString& categoria) {
    QStringList sezioni = file.Sezioni();
    sezioni.removeIf([prefisso = categoria + '_'](const QString& sezione) {
        return !sezione.startsWith(prefisso, Qt::CaseInsensitive);
    });
    return sezioni;
}

QString Valore(const std::vector<FileIni::Voce>& voci, const QString& chiave) {
    for (const FileIni::Voce& voce : voci)
        if (voce.Chiave.compare(chiave, Qt::CaseInsensitive) == 0) return voce.Valore.Testo;
    return {};
}

// An element stays in its place of the list. Of what it had and has no longer an empty value remains.
bool ScriviElemento(FileIni file, const QString& sezione, std::vector<FileIni::Voce> valori,
                    const QStringList& togli = {}) {
    for (const QString& chiave : file.Chiavi(sezione))
        if (std::ranges::none_of(valori, [&](const FileIni::Voce& v) {
                return v.Sezione.compare(sezione, Qt::CaseInsensitive) == 0 &&
                       v.Chiave.compare(chiave, Qt::CaseInsensitive) == 0;
            }))
            valori.push_back({sezione, chiave, ""});
    return file.Scrivi(valori, togli);
}

}  // namespace

ArchivioElementi::ArchivioElementi(const Lavoro& lavoro)
    : IlLavoro(lavoro),
      DelLavoro(lavoro.Dati()),
      Elementi(CartellaProgramma() + "Section.Ini"),
      Muri(CartellaProgramma() + "Curbs.Ini") {}

const FileIni& ArchivioElementi::Comune(const QString& categoria) const {
    return categoria == CategoriaMuro || categoria == CategoriaOpera ? Muri : Elementi;
}

std::vector<ArchivioElementi::Voce> ArchivioElementi::Elenco(const QString& categoria) const {
    std::vector<Voce> voci;
    const QStringList propri = SezioniDi(DelLavoro, categoria);
    const auto aggiungi = [&](const FileIni& file, const QString& sezione) {
        voci.push_back({file.Testo(sezione, "NAME", Traduci("Sconosciuto")), file.Testo(sezione, "NOTE")});
    };
    for (const QString& sezione : propri) aggiungi(DelLavoro, sezione);
    for (const QString& sezione : SezioniDi(Comune(categoria), categoria))
        if (!propri.contains(sezione, Qt::CaseInsensitive)) aggiungi(Comune(categoria), sezione);
    return voci;
}

QString ArchivioElementi::Nome(const QString& categoria, const QString& testo) const {
    // The longest name that fits; what follows it is the note.
    for (QString nome = testo.trimmed(); !nome.isEmpty();) {
        if (Sezione(categoria, nome)) return nome;
        const qsizetype trattino = nome.lastIndexOf('-');
        nome = trattino < 0 ? QString() : nome.first(trattino).trimmed();
    }
    return testo.section('-', 0, 0).trimmed();
}

std::optional<ArchivioElementi::Valori> ArchivioElementi::Sezione(const QString& categoria,
                                                                  const QString& nome) const {
    const QString sezione = NomeSezione(categoria, nome);
    for (const FileIni* file : {&DelLavoro, &Comune(categoria)})
        if (file->Contiene(sezione, "NAME")) return NelLavoro(Copia(*file, sezione), file == &DelLavoro);
    return {};
}

// By a survey, or by what is taken away below the design. Where the program has built something the layer is
// the road's, and a survey came to it later.
bool ArchivioElementi::Occupato(const RStrato& strato) const {
    if (!DaRilievo(strato)) return false;
    if (!Occupati) {
        const auto punti =
            LeggiRecord<RPSez>(LeggiTabella(IlLavoro.File(ArchivioSezioni)).value_or(Tabella()));
        const PuntiMisurati misurato(punti, CaricaStrati(IlLavoro));
        Occupati.emplace();
        for (const RPSez& p : punti)
            if (misurato.SuStratoProprio(p) || DiBonifica(p)) Occupati->insert(p.Strato);
        for (const RPSez& p : punti)
            if (CostruitoSulloStrato(p)) Occupati->erase(p.Strato);
    }
    return Occupati->contains(strato.Codice);
}

// A layer for walls is called so, in whatever language; a number may stand behind.
static bool DiMuri(const RStrato& strato) {
    static const QRegularExpression muri(
        "^\\s*(" + InOgniLingua(TESTO("Muro di sostegno")).join('|') + ")\\s*\\d*\\s*$",
        QRegularExpression::CaseInsensitiveOption);
    return muri.match(strato.Nome).hasMatch();
}

int ArchivioElementi::StratoMuro(int codice) const {
    const ListaStrati strati = CaricaStrati(IlLavoro);
    for (const bool perNumero : {true, false})
        for (const RStrato& s : strati)
            if ((perNumero ? s.Codice == codice : DiMuri(s)) && !Occupato(s)) return s.Codice;
    while (IndiceStrato(strati, codice) >= 0) ++codice;
    return codice;
}

bool ArchivioElementi::AggiungiStratoMuro(int codice) const {
    ListaStrati strati = CaricaStrati(IlLavoro);
    const int suo = IndiceStrato(strati, codice);
    if (suo < 0)
        strati.push_back({NomeStratoLibero(strati, Traduci("Muro di sostegno")), codice, StratoStruttura,
                          codice, 0, ColoreRgb(128, 128, 128)});
    else if (DiMuri(strati[suo]) && DaRilievo(strati[suo]) && !Occupato(strati[suo]))
        strati[suo].Tipo = StratoStruttura, strati[suo].StratoRif = codice;
    return SalvaStrati(IlLavoro, strati);
}

// S3 holds the points of an element on layer 3, N3 the name of that layer.
static int Strato(const FileIni::Voce& voce) {
    return LeggiIntero(QStringView(voce.Chiave).mid(1)).value_or(0);
}

// With the numbers that its layers have in the job. Each job numbers its own, so a shared element means those
// that are called as its own, or else those of its numbers. The job's copy was stored with the job's numbers;
// there the names only find what was missing then. What is missing gets a number that no job uses.
ArchivioElementi::Valori ArchivioElementi::NelLavoro(Valori valori, bool proprio) const {
    constexpr int Mancante = 1000;  // added to its number
    std::erase_if(valori, [](const FileIni::Voce& v) {
        return Strato(v) > StratoProgetto && v.Valore.Testo.isEmpty();  // it was there once
    });
    std::map<int, QString> suoi;
    for (FileIni::Voce& v : valori)
        if (v.Chiave == "LAYER")
            v.Valore = StratoMuro(ValoreIntero(v.Valore.Testo));
        else if (Strato(v) > StratoProgetto)
            suoi[Strato(v)] = Valore(valori, 'N' + v.Chiave.sliced(1));
    if (suoi.empty()) return valori;

    const ListaStrati strati = CaricaStrati(IlLavoro);
    std::map<int, int> trovati;
    std::set<int> presi{StratoTerreno, StratoProgetto};
    for (const bool perNome : {!proprio, proprio})
        for (const auto& [codice, nome] : suoi) {
            if (trovati.contains(codice) || (perNome && nome.isEmpty())) continue;
            const int numero = proprio ? codice : codice % Mancante,
                      i = IndiceStrato(strati, perNome ? CodiceStrato(strati, nome) : numero);
            const auto libero = [&, senzaNome = nome.isEmpty()](const RStrato& s) {
                return proprio && senzaNome ? !Occupato(s) : !DiMuri(s) && (proprio || !Occupato(s));
            };
            if (i >= 0 && (perNome || libero(strati[i])) && presi.insert(strati[i].Codice).second)
                trovati[codice] = strati[i].Codice;
        }
    for (const auto& [codice, nome] : suoi) {
        const auto [suo, manca] = trovati.try_emplace(codice, codice % Mancante + Mancante);
        while (manca && !presi.insert(suo->second).second) ++suo->second;
        if (nome.isEmpty())
            valori.push_back({valori[0].Sezione, 'N' + QString::number(codice),
                              manca ? QString::number(codice) : NomeStrato(strati, suo->second)});
    }
    for (FileIni::Voce& v : valori)
        if (Strato(v) > StratoProgetto) v.Chiave = v.Chiave.first(1) + QString::number(trovati[Strato(v)]);
    return valori;
}

static ElementoProgetto DaValori(const QString& categoria, const ArchivioElementi::Valori& valori) {
    ElementoProgetto elemento{categoria, Valore(valori, "NAME"), Valore(valori, "NOTE")};
    for (const FileIni::Voce& voce : valori) {
        if (!voce.Chiave.startsWith('S', Qt::CaseInsensitive)) continue;
        elemento.Nomi[Strato(voce)] = Valore(valori, 'N' + voce.Chiave.sliced(1));
        if (RigheElemento righe = LeggiRighe(voce.Valore.Testo); !righe.empty())
            elemento.Strati[Strato(voce)] = std::move(righe);
    }
    return elemento;
}

std::optional<ElementoProgetto> ArchivioElementi::Elemento(const QString& categoria,
                                                           const QString& nome) const {
    const std::optional<Valori> valori = Sezione(categoria, nome);
    return valori ? std::optional(DaValori(categoria, *valori)) : std::nullopt;
}

std::optional<ElementoProgetto> ArchivioElementi::ComuneDiverso(const QString& categoria,
                                                                const QString& nome) const {
    const QString sezione = NomeSezione(categoria, nome);
    if (!DelLavoro.Contiene(sezione, "NAME") || !Comune(categoria).Contiene(sezione, "NAME")) return {};
    const ElementoProgetto comune = DaValori(categoria, NelLavoro(Copia(Comune(categoria), sezione), false));
    return comune.Strati == Elemento(categoria, nome)->Strati ? std::nullopt : std::optional(comune);
}

std::optional<OperaDArte> ArchivioElementi::Muro(const QString& nome, const QString& categoria) const {
    const std::optional<Valori> valori = Sezione(categoria, nome);
    // Other kinds of works than this one have a number of their own.
    if (!valori || ValoreIntero(Valore(*valori, "TYPE")) != 0) return {};
    OperaDArte muro = LeggiMisure(Valore(*valori, "DATA"));
    muro.Nome = Valore(*valori, "NAME"), muro.Nota = Valore(*valori, "NOTE");
    muro.Strato = ValoreIntero(Valore(*valori, "LAYER"));
    if (categoria == CategoriaOpera) muro.Sagoma.clear();
    return muro;
}

QString ArchivioElementi::Contenuto(const QString& categoria, const QString& testo) const {
    if (testo.isEmpty()) return {};
    QStringList righe = {categoria + testo};
    for (const FileIni::Voce& voce : Sezione(categoria, Nome(categoria, testo)).value_or(Valori()))
        if (voce.Chiave != "NOTE" && !(voce.Chiave.startsWith('N') && Strato(voce)))
            righe += voce.Chiave + '=' + voce.Valore.Testo;
    return righe.join('\n');
}

QString ArchivioElementi::RifiutoNome(const QString& categoria, const QString& nome) const {
    if (nome.trimmed().isEmpty()) return Traduci("ATTENZIONE! Manca il nome dell'elemento");
    if (std::ranges::any_of(nome, [](QChar c) { return QStringView(u"[]=§").contains(c); }))
        return Traduci("ATTENZIONE! Carattere non ammesso (evitare i caratteri \"[]=§\")");
    if (Sezione(categoria, nome)) return Traduci("ATTENZIONE! Esiste già un elemento con lo stesso nome");
    return {};
}

bool ArchivioElementi::Salva(const QString& categoria, const Valori& valori, const QString& sezione,
                             bool comune, const QString& alPostoDi) {
    const Valori vecchio = Copia(Comune(categoria), NomeSezione(categoria, alPostoDi));
    if (comune || SoloComune(categoria)) {
        const QStringList togli =
            alPostoDi.isEmpty() ? QStringList() : QStringList(NomeSezione(categoria, alPostoDi));
        if (!ScriviElemento(Comune(categoria), sezione, valori, togli)) return false;
        if (SoloComune(categoria)) return true;
    }
    Valori tutti = valori;
    // The shared one that goes may be used here.
    if (!alPostoDi.isEmpty() && !DelLavoro.Contiene(NomeSezione(categoria, alPostoDi), "NAME"))
        tutti.insert(tutti.end(), vecchio.begin(), vecchio.end());
    return ScriviElemento(DelLavoro, sezione, tutti);
}

bool ArchivioElementi::Salva(const ElementoProgetto& e, bool comune) {
    const QString sezione = NomeSezione(e.Categoria, e.Nome);
    Valori valori = {{sezione, "NAME", e.Nome}, {sezione, "NOTE", e.Nota}};
    const ListaStrati strati = CaricaStrati(IlLavoro);
    for (const auto& [strato, righe] : e.Strati) {
        valori.push_back({sezione, 'S' + QString::number(strato), ScriviRighe(righe)});
        if (const QString nome = e.Nomi.value(strato, NomeStrato(strati, strato)); strato > StratoProgetto)
            valori.push_back({sezione, 'N' + QString::number(strato), nome});
    }
    return Salva(e.Categoria, valori, sezione, comune);
}

bool ArchivioElementi::Salva(const OperaDArte& m, bool comune, const QString& alPostoDi) {
    const QString categoria = m.DiVecchioTipo() ? CategoriaOpera : CategoriaMuro;
    const QString sezione = NomeSezione(categoria, m.Nome);
    return Salva(categoria,
                 {{sezione, "NAME", m.Nome},
                  {sezione, "NOTE", m.Nota},
                  // Other jobs have a layer for walls of their own.
                  {sezione, "LAYER", StratoMuro(StratoStruttura) == m.Strato ? StratoStruttura : m.Strato},
                  {sezione, "TYPE", m.DiVecchioTipo() ? "0" : CategoriaMuro},
                  {sezione, "DATA", ScriviMisure(m)}},
                 sezione, comune, alPostoDi);
}

bool ArchivioElementi::Elimina(const QString& categoria, const QString& nome, bool comune) {
    const QString sezione = NomeSezione(categoria, nome);
    if (comune || SoloComune(categoria)) {
        FileIni file = Comune(categoria);
        if (!file.Scrivi({}, {sezione})) return false;
        if (SoloComune(categoria)) return true;
    }
    return DelLavoro.Scrivi({}, {sezione});
}

std::set<std::pair<QString, QString>> ElementiUsati(const Progetto& progetto) {
    std::set<std::pair<QString, QString>> usati;
    for (const auto& [codice, a] : progetto) {
        usati.insert({CategoriaPiattaforma, a.Piattaforma});
        for (const Catena* catena : {&a.Sinistra, &a.Destra})
            for (const ElementoCatena& e : *catena) usati.insert({e.Categoria, e.Elemento});
    }
    return usati;
}

bool ArchivioElementi::Conserva(const Progetto& progetto) {
    return std::ranges::all_of(ElementiUsati(progetto), [this](const auto& usato) {
        const auto& [categoria, testo] = usato;
        const QString nome = categoria == CategoriaPiattaforma ? testo : Nome(categoria, testo);
        const std::optional<Valori> suoi = Sezione(categoria, nome);
        return !suoi || ScriviElemento(DelLavoro, NomeSezione(categoria, nome), *suoi);
    });
}

void ArchivioElementi::TogliOffertiSpariti(Progetto& progetto) const {
    std::map<std::pair<QString, QString>, bool> spariti;
    const auto sparito = [&](const ElementoCatena& e) {
        const auto [posto, nuovo] = spariti.try_emplace({e.Categoria, e.Elemento});
        if (nuovo) posto->second = !Sezione(e.Categoria, Nome(e.Categoria, e.Elemento));
        return posto->second;
    };
    for (auto& [codice, a] : progetto)
        std::erase_if(a.OffertiSinistra, sparito), std::erase_if(a.OffertiDestra, sparito);
}

static QStringList SezioniDeiPropri(const FileIni& file) {
    QStringList sezioni = SezioniDi(file, CategoriaPiattaforma);
    for (const CategoriaElemento& c : CategorieElemento) sezioni += SezioniDi(file, c.Codice);
    return sezioni;
}

ArchivioElementi::Valori ArchivioElementi::Propri() const {
    Valori valori;
    for (const QString& sezione : SezioniDeiPropri(DelLavoro)) {
        const Valori suoi = Copia(DelLavoro, sezione);
        valori.insert(valori.end(), suoi.begin(), suoi.end());
    }
    return valori;
}

bool ArchivioElementi::Rimetti(const Valori& valori) {
    return DelLavoro.Scrivi(valori, SezioniDeiPropri(DelLavoro));
}

enum { SoloLocali, AncheGlobali, DaChiedere };
static int ModoCancellazioni() {
    return FileIni(FileIniPrincipale()).Intero("ParametriVari", "Cancellazioni", SoloLocali);
}

bool SempreAncheComune() {
    return ModoCancellazioni() == AncheGlobali;
}

bool AncheComune(const QString& domanda, Interlocutore& voce) {
    return SempreAncheComune() ||
           (ModoCancellazioni() == DaChiedere && voce.Messaggio(domanda, SiNo | IconaDomanda) == RispostaSi);
}
