#include "cad/entities/drawing.h"

#include "cad/entities/extents.h"
#include "cad/entities/undo_log.h"
#include "cad/tables/names.h"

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
    if (bool(stato) == selezionata) return;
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
    Selezionati += e.Selezione ? 1 : 0;
    const int indice = int(Entita.size());
    LeRiquadri.push_back(RiquadroEntita(e, *this));
    const bool indiceValido = RevisionePerHandle == LaRevisione;
    Entita.push_back(std::move(e));
    Cambiato(indice);
    if (const Handle handle = Entita.back().Handle;
        indiceValido && (PerHandle.empty() || handle > PerHandle.back().first)) {
        PerHandle.emplace_back(handle, indice);
        RevisionePerHandle = LaRevisione;
    }
    return indice;
}

Tabelle& Disegno::ModificaTabelle() {
    Cambiato(0);
    return *LeTabelle;
}

std::vector<InfoBlocco>& Disegno::ModificaBlocchi() {
    BlocchiNoti = -1;
    Cambiato(0);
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

void Disegno::Cambiato(int da) {
    PrimoCambiato = std::min(PrimoCambiato, da);
    ++LaRevisione;
    Modificato = true;
}

int Disegno::PrendiPrimoCambiato() {
    return std::exchange(PrimoCambiato, std::numeric_limits<int>::max());
}

void Disegno::Concludi(int indice) {
    const bool indiceValido = RevisionePerHandle == LaRevisione;  // handles and positions stay
    LeRiquadri[indice] = RiquadroEntita(Entita[indice], *this);
    Cambiato(indice);
    if (indiceValido) RevisionePerHandle = LaRevisione;
}

void Disegno::TogliIntervallo(int da, int numero) {
    Entita.erase(Entita.begin() + da, Entita.begin() + da + numero);
    LeRiquadri.erase(LeRiquadri.begin() + da, LeRiquadri.begin() + da + numero);
    ContaSelezionati();
    Cambiato(da);
}

std::vector<std::pair<int, InfoEntita>> Disegno::Togli(const std::vector<int>& crescenti) {
    std::vector<std::pair<int, InfoEntita>> tolte;
    if (crescenti.empty()) return tolte;
    tolte.reserve(crescenti.size());
    auto prossima = crescenti.begin();
    size_t posto = *prossima;
    for (size_t i = posto; i < Entita.size(); ++i) {
        if (prossima != crescenti.end() && size_t(*prossima) == i) {
            Selezionati -= Entita[i].Selezione ? 1 : 0;
            tolte.emplace_back(int(i), std::move(Entita[i]));
            ++prossima;
        } else {
            Entita[posto] = std::move(Entita[i]);
            LeRiquadri[posto++] = LeRiquadri[i];
        }
    }
    Entita.resize(posto);
    LeRiquadri.resize(posto);
    Cambiato(crescenti.front());
    return tolte;
}

// The reverse of Togli: each entity returns to its old position, in one pass from the end.
void Disegno::Rimetti(std::vector<std::pair<int, InfoEntita>> tolte) {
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
    }
    Cambiato(tolte.front().first);
}

InfoEntita NuovaEntita(const Disegno& disegno, char tipo) {
    InfoEntita e;
    e.Tipo = tipo;
    e.Layer = disegno.Valori.IndiceLayerCorrente;
    e.TipoLinea = disegno.Valori.TipoLineaCorrente;
    e.Colore = disegno.Valori.ColoreCorrente;
    return e;
}
