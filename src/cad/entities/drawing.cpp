#include "cad/entities/drawing.h"

#include "cad/entities/extents.h"
#include "cad/entities/undo_log.h"
#include "cad/tables/names.h"

namespace {

constexpr size_t MassimiRicambi = 64;

}  // namespace

Disegno::Disegno() : LeTabelle(std::make_unique<Tabelle>()) {}
Disegno::~Disegno() = default;
Disegno::Disegno(Disegno&&) noexcept = default;
Disegno& Disegno::operator=(Disegno&&) noexcept = default;

int Disegno::Indice(Handle handle) const {
    if (HandleCrescenti) {
        const auto trovata = std::lower_bound(Entita.begin(), Entita.end(), handle,
                                              [](const InfoEntita& e, Handle h) { return e.Handle < h; });
        return trovata != Entita.end() && trovata->Handle == handle ? int(trovata - Entita.begin()) : -1;
    }
    if (RevisionePerHandle != LaRevisione) {
        PerHandle.clear();
        PerHandle.reserve(Entita.size());
        for (size_t i = 0; i < Entita.size(); ++i) PerHandle.emplace_back(Entita[i].Handle, int(i));
        std::sort(PerHandle.begin(), PerHandle.end());
        RevisionePerHandle = LaRevisione;
    }
    const auto trovata = std::lower_bound(PerHandle.begin(), PerHandle.end(), std::pair(handle, 0));
    return trovata != PerHandle.end() && trovata->first == handle ? trovata->second : -1;
}

const InfoEntita* Disegno::Trova(Handle handle) const {
    const int indice = Indice(handle);
    return indice < 0 ? nullptr : &Entita[indice];
}

const InfoBlocco* Disegno::CercaBlocco(const QString& nome) const {
    if (BlocchiNoti != int(Blocchi.size())) {
        BlocchiPerNome.clear();
        for (const InfoBlocco& blocco : Blocchi)
            BlocchiPerNome.try_emplace(blocco.Nome.trimmed().toUpper(), int(&blocco - Blocchi.data()));
        BlocchiNoti = int(Blocchi.size());
    }
    const auto trovato = BlocchiPerNome.find(nome.trimmed().toUpper());
    return trovato == BlocchiPerNome.end() ? nullptr : &Blocchi[trovato->second];
}

Estremi Disegno::EstremiDisegno(bool tutti) const {
    Estremi estremi;
    for (size_t i = 0; i < Entita.size(); ++i) {
        if (!tutti && Congelata(Entita[i])) continue;
        estremi.Allarga(LeRiquadri[i]);
        AllargaQuote(Entita[i], estremi);
    }
    return estremi;
}

Colore Disegno::ColoreEffettivo(::Colore colore, int layer) const {
    return ::ColoreEffettivo(colore, layer, Tab());
}

const InfoTipoLinea& Disegno::TipoLineaEffettivo(int codice, int layer) const {
    return ::TipoLineaEffettivo(codice, layer, Tab());
}

void Disegno::Seleziona(int indice, bool selezionata) {
    int8_t& stato = Entita[indice].Selezione;
    if (bool(stato) == selezionata || (selezionata && Congelata(Entita[indice]))) return;
    stato = selezionata;
    Selezionati += selezionata ? 1 : -1;
    ++LaRevisioneSelezione;
}

void Disegno::DeselezionaTutto() {
    if (Selezionati == 0) return;
    for (InfoEntita& e : Entita) e.Selezione = 0;
    Selezionati = 0;
    ++LaRevisioneSelezione;
}

void Disegno::DeselezionaCongelate() {
    for (int i = 0; Selezionati > 0 && i < NumeroOggetti(); ++i)
        if (Congelata(Entita[i])) Seleziona(i, false);
}

void Disegno::ContaSelezionati() {
    Selezionati =
        int(std::count_if(Entita.begin(), Entita.end(), [](const InfoEntita& e) { return e.Selezione; }));
}

Handle Disegno::Aggiungi(InfoEntita e) {
    return Entita[Inserisci(std::move(e))].Handle;
}

int Disegno::Inserisci(InfoEntita e) {
    // A handle that came with the entity (from a file) stays, unless it is taken or would be.
    if (e.Handle <= 0 || (e.Handle < ContatoreHandle && Indice(e.Handle) >= 0)) e.Handle = ContatoreHandle;
    ContatoreHandle = std::max(ContatoreHandle, e.Handle + 1);
    if (!Entita.empty() && e.Handle < Entita.back().Handle) HandleCrescenti = false;
    const int indice = int(Entita.size());
    // All that may lack memory comes before the first change.
    if (Entita.size() == std::min(Entita.capacity(), LeRiquadri.capacity())) Prenota(2 * Entita.size() + 16);
    const Riquadro riquadro = RiquadroEntita(e, *this);
    const bool indiceValido = RevisionePerHandle == LaRevisione;
    Selezionati += e.Selezione ? 1 : 0;
    LeRiquadri.push_back(riquadro);
    Entita.push_back(std::move(e));
    AllargaCambiati(indice);
    Cambiato({indice, 0, 1});
    if (const Handle handle = Entita.back().Handle;
        indiceValido && (PerHandle.empty() || handle > PerHandle.back().first)) {
        PerHandle.emplace_back(handle, indice);
        RevisionePerHandle = LaRevisione;
    }
    return indice;
}

Tabelle& Disegno::ModificaTabelle() {
    Cambiato();
    return *LeTabelle;
}

std::vector<InfoBlocco>& Disegno::ModificaBlocchi() {
    BlocchiNoti = -1;
    Cambiato();
    return Blocchi;
}

void Disegno::Prenota(size_t entita) {
    Entita.reserve(entita);
    LeRiquadri.reserve(entita);
}

void Disegno::AggiornaRiquadri() {
    BlocchiNoti = -1;
    for (size_t i = 0; i < Entita.size(); ++i)
        if (const char tipo = Entita[i].Tipo; tipo == 'K' || tipo == 'T' || tipo == 'P')
            LeRiquadri[i] = RiquadroEntita(Entita[i], *this);
}

void Disegno::Cambiato() {
    Cambiati = {};
    ++LaRevisione;
    Modificato = true;
}

Disegno::Cambiamenti Disegno::PrendiCambiamenti() {
    Cambiamenti nuovi{false, NumeroOggetti()};
    nuovi.Ricambi.reserve(MassimiRicambi + 1);  // so that noting a change never lacks memory
    return std::exchange(Cambiati, std::move(nuovi));
}

// What touches the last change becomes one with it. Of very many scattered ones only the first place is kept:
// all behind it counts as changed.
void Disegno::Cambiato(const Ricambio& r) {
    ++LaRevisione;
    Modificato = true;
    if (Cambiati.Tutto) return;
    std::vector<Ricambio>& ricambi = Cambiati.Ricambi;
    Ricambio* ultimo = ricambi.empty() ? nullptr : &ricambi.back();
    if (ultimo && r.Da >= ultimo->Da && r.Da <= ultimo->Da + ultimo->Messe) {
        const int sue = std::min(r.Tolte, ultimo->Da + ultimo->Messe - r.Da);
        ultimo->Tolte += r.Tolte - sue, ultimo->Messe += r.Messe - sue;
    } else if (ultimo && r.Da + r.Tolte == ultimo->Da) {
        *ultimo = {r.Da, r.Tolte + ultimo->Tolte, r.Messe + ultimo->Messe};
    } else {
        ricambi.push_back(r);
    }
    if (ricambi.size() <= MassimiRicambi) return;
    Ricambio uno{r.Da, Cambiati.Prima, Cambiati.Prima};
    for (const Ricambio& altro : ricambi)
        uno.Da = std::min(uno.Da, altro.Da), uno.Messe += altro.Messe - altro.Tolte;
    uno.Tolte -= uno.Da, uno.Messe -= uno.Da;
    ricambi.clear();
    ricambi.push_back(uno);
}

void Disegno::AllargaCambiati(int indice) {
    Cambiati.Zona.Allarga(RiquadroDipinto(Entita[indice], LeRiquadri[indice]));
}

void Disegno::Concludi(int indice) {
    const bool indiceValido = RevisionePerHandle == LaRevisione;  // handles and positions stay
    AllargaCambiati(indice);
    LeRiquadri[indice] = RiquadroEntita(Entita[indice], *this);
    if (Congelata(Entita[indice])) Seleziona(indice, false);
    AllargaCambiati(indice);
    Cambiato({indice, 1, 1});
    if (indiceValido) RevisionePerHandle = LaRevisione;
}

void Disegno::TogliIntervallo(int da, int numero, const std::function<void()>& una) {
    for (int i = da; i < da + numero; ++i) AllargaCambiati(i);
    if (da + numero == NumeroOggetti())
        for (int i = 0; i < numero; ++i, una()) Entita.pop_back();
    else
        Entita.erase(Entita.begin() + da, Entita.begin() + da + numero);
    LeRiquadri.erase(LeRiquadri.begin() + da, LeRiquadri.begin() + da + numero);
    if (Entita.capacity() / 4 > Entita.size()) Entita.shrink_to_fit(), LeRiquadri.shrink_to_fit();
    ContaSelezionati();
    Cambiato({da, numero, 0});
}

std::vector<std::pair<int, InfoEntita>> Disegno::Togli(const std::vector<int>& crescenti,
                                                       const Avanza& avanza) {
    std::vector<std::pair<int, InfoEntita>> tolte;
    if (crescenti.empty()) return tolte;
    tolte.reserve(crescenti.size());
    auto prossima = crescenti.begin();
    size_t posto = *prossima;
    const size_t primo = posto;
    for (size_t i = posto; i < Entita.size(); ++i) {
        if ((i - primo) % 65536 == 65535 && avanza) avanza(qint64(i - primo), qint64(Entita.size() - primo));
        if (prossima != crescenti.end() && size_t(*prossima) == i) {
            Selezionati -= Entita[i].Selezione ? 1 : 0;
            AllargaCambiati(int(i));
            tolte.emplace_back(int(i), std::move(Entita[i]));
            ++prossima;
        } else {
            Entita[posto] = std::move(Entita[i]);
            LeRiquadri[posto++] = LeRiquadri[i];
        }
    }
    Entita.resize(posto);
    LeRiquadri.resize(posto);
    for (auto tolta = crescenti.rbegin(); tolta != crescenti.rend(); ++tolta) Cambiato({*tolta, 1, 0});
    return tolte;
}

// The reverse of Togli: each entity returns to its old position, in one pass from the end.
void Disegno::Rimetti(std::vector<std::pair<int, InfoEntita>> tolte, const std::function<void()>& una) {
    if (tolte.empty()) return;
    size_t da = Entita.size(), a = Entita.size() + tolte.size();
    Entita.resize(a);
    LeRiquadri.resize(a);
    for (auto ultima = tolte.rbegin(); ultima != tolte.rend(); ++ultima) {
        while (a > size_t(ultima->first) + 1 && da > 0) {
            --a, --da;
            Entita[a] = std::move(Entita[da]);
            LeRiquadri[a] = LeRiquadri[da];
        }
        --a;
        ultima->second.Selezione = 0;
        Entita[a] = std::move(ultima->second);
        LeRiquadri[a] = RiquadroEntita(Entita[a], *this);
        AllargaCambiati(int(a));
        una();
    }
    for (const auto& [posto, e] : tolte) Cambiato({posto, 0, 1});
}

InfoEntita NuovaEntita(const Disegno& disegno, char tipo) {
    InfoEntita e;
    e.Tipo = tipo;
    e.Layer = disegno.Valori.IndiceLayerCorrente;
    e.TipoLinea = disegno.Valori.TipoLineaCorrente;
    e.Colore = disegno.Valori.ColoreCorrente;
    return e;
}
