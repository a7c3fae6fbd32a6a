#include "cad/entities/operation.h"

#include "cad/entities/undo_log.h"

Operazione::Operazione(Disegno& disegno, int codice)
    : Disegno_(disegno), IlCodice(codice), Numero(++disegno.NumeroOperazione) {}

Operazione::~Operazione() {
    auto& registro = Disegno_.RegistroUndo;
    for (size_t i = registro.size(); i-- > 0;) {
        Disegno::InfoOperazioneUndo& record = registro[i];
        if (record.Numero == Numero && record.Passi.size() > record.Confermati) {
            Disegno_.AnnullaPassi(record, record.Confermati);
            if (record.Passi.empty()) {
                Disegno_.Modificato = record.EraModificato;
                registro.erase(registro.begin() + long(i));
            }
            break;
        }
        if (!record.Scavalcabile()) break;
    }
}

// An operation goes on in its record while only the view or current values changed since; else it begins
// another one, because steps can only be taken back in their order.
Disegno::InfoOperazioneUndo& Operazione::Registro() {
    auto& registro = Disegno_.RegistroUndo;
    for (size_t i = registro.size(); i-- > 0;) {
        if (registro[i].Numero == Numero) return registro[i];
        if (!registro[i].Scavalcabile()) break;
    }
    GiaSalvate.clear();
    PrimaNuova = Disegno_.ContatoreHandle;
    return Disegno_.Registra(Numero, IlCodice);
}

Disegno::Passo& Operazione::NuovoPasso() {
    return Registro().Passi.emplace_back();
}

Handle Operazione::Aggiungi(InfoEntita e) {
    Disegno::InfoOperazioneUndo& record = Registro();
    const bool continua =
        record.Passi.size() > record.Confermati && record.Passi.back().Genere == Disegno::Passo::Aggiunte;
    if (!continua) {
        record.Passi.emplace_back().Genere = Disegno::Passo::Aggiunte;
        record.Passi.back().Da = Disegno_.NumeroOggetti();
    }
    const int indice = Disegno_.Inserisci(std::move(e));
    ++record.Passi.back().Numero;
    return Disegno_.Entita[indice].Handle;
}

InfoEntita& Operazione::Prepara(int indice) {
    Disegno::InfoOperazioneUndo& record = Registro();
    InfoEntita& e = Disegno_.Entita[indice];
    if (e.Handle < PrimaNuova && GiaSalvate.insert(e.Handle).second) {
        if (record.Passi.size() == record.Confermati ||
            record.Passi.back().Genere != Disegno::Passo::Modificate) {
            record.Passi.emplace_back().Genere = Disegno::Passo::Modificate;
        }
        record.Passi.back().Copie.emplace_back(indice, e);
    }
    e.Gruppo = std::max(e.Gruppo, 0);
    return e;
}

void Operazione::Elimina(const std::vector<int>& indiciCrescenti, const Disegno::Avanza& avanza) {
    if (indiciCrescenti.empty()) return;
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Eliminate;
    passo.Copie = Disegno_.Togli(indiciCrescenti, avanza);
}

void Operazione::Elimina(Handle handle) {
    if (const int indice = Disegno_.Indice(handle); indice >= 0) Elimina(std::vector{indice});
}

Tabelle& Operazione::ModificaTabelle() {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::TabelleCambiate;
    passo.Tab = std::make_unique<Tabelle>(*Disegno_.LeTabelle);
    CambiateTabelle = true;
    return Disegno_.ModificaTabelle();
}

std::vector<InfoBlocco>& Operazione::ModificaBlocchi() {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::BlocchiCambiati;
    passo.Blocchi = Disegno_.Blocchi;
    CambiateTabelle = true;
    return Disegno_.ModificaBlocchi();
}

ValoriDisegno& Operazione::ModificaValori() {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::ValoriCambiati;
    passo.Valori = Disegno_.Valori;
    Disegno_.Modificato = true;
    return Disegno_.Valori;
}

void Operazione::AllAnnulla(std::function<void()> indietro) {
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Fuori;
    passo.Indietro = std::move(indietro);
}

void Operazione::Conferma() {
    if (CambiateTabelle) {
        Disegno_.AggiornaRiquadri();
        Disegno_.DeselezionaCongelate();
    }
    CambiateTabelle = false;
    auto& registro = Disegno_.RegistroUndo;
    for (size_t i = registro.size(); i-- > 0;) {
        Disegno::InfoOperazioneUndo& record = registro[i];
        if (record.Numero != Numero) continue;
        while (record.Passi.size() > record.Confermati && Disegno_.SenzaEffetto(record.Passi.back()))
            record.Passi.pop_back();
        if (record.Passi.size() > record.Confermati) ++record.Riprese;
        record.Confermati = record.Passi.size();
        if (record.Passi.empty()) {
            Disegno_.Modificato = record.EraModificato;
            registro.erase(registro.begin() + long(i));
        }
    }
    // Changed entities need a new copy, should a later piece fail.
    GiaSalvate.clear();
    PrimaNuova = Disegno_.ContatoreHandle;
}

Disegno::InfoOperazioneUndo& Disegno::Registra(int numero, int codice) {
    InfoOperazioneUndo& record = RegistroUndo.emplace_back();
    record.Numero = numero, record.Codice = codice;
    record.EraModificato = Modificato;
    return record;
}

void Disegno::RegistraVista(int codice) {
    InfoOperazioneUndo& record = Registra(++NumeroOperazione, codice);
    record.Vista = Vista;
    record.Viste = ListaViste.size();
}

bool Disegno::SenzaEffetto(const Passo& passo) const {
    return (passo.Genere == Passo::TabelleCambiate && *passo.Tab == *LeTabelle) ||
           (passo.Genere == Passo::ValoriCambiati && passo.Valori == Valori);
}

std::optional<int> Disegno::UltimaOperazione() const {
    if (RegistroUndo.empty()) return std::nullopt;
    return RegistroUndo.back().Codice;
}

int Disegno::DisegnateDiSeguito() const {
    if (RegistroUndo.empty() || RegistroUndo.back().Riprese < 2) return 0;
    int numero = 0;
    for (const Passo& passo : RegistroUndo.back().Passi) numero += passo.Numero;
    return numero;
}

int Disegno::OperazioniConfermate() const {
    return int(std::count_if(RegistroUndo.begin(), RegistroUndo.end(),
                             [](const InfoOperazioneUndo& o) { return o.Confermati > 0; }));
}

bool Disegno::AnnullaUltima(const Avanza& avanza) {
    if (RegistroUndo.empty()) return false;
    InfoOperazioneUndo record = std::move(RegistroUndo.back());
    RegistroUndo.pop_back();
    if (record.Vista) {
        // The history as it was: with the view that "Zoom precedente" took from it, or without those since.
        if (ListaViste.size() < record.Viste)
            ListaViste.push_back(Vista);
        else
            ListaViste.resize(record.Viste);
        static_cast<InfoVista&>(Vista) = *record.Vista;
    }
    AnnullaPassi(record, 0, avanza);
    return true;
}

void Disegno::AnnullaPassi(InfoOperazioneUndo& record, size_t finoA, const Avanza& avanza) {
    qint64 fatte = 0, quante = 0;
    for (const Passo& passo : record.Passi) quante += passo.Numero + qint64(passo.Copie.size());
    const auto una = [&] {
        if (++fatte % 4096 == 0 && avanza) avanza(fatte, quante);
    };
    bool tutte = false;  // the entities may look different, changed or not
    while (record.Passi.size() > finoA) {
        Passo passo = std::move(record.Passi.back());
        record.Passi.pop_back();
        tutte |= passo.Genere >= Passo::Rinumerate;
        switch (passo.Genere) {
            case Passo::Aggiunte:
                TogliIntervallo(passo.Da, passo.Numero, una);
                break;
            case Passo::Modificate:
                for (auto copia = passo.Copie.rbegin(); copia != passo.Copie.rend(); ++copia) {
                    copia->second.Selezione = Entita[copia->first].Selezione;
                    Entita[copia->first] = std::move(copia->second);
                    Concludi(copia->first);
                    una();
                }
                break;
            case Passo::Eliminate:
                Rimetti(std::move(passo.Copie), una);
                break;
            case Passo::Rinumerate:
                Entita = std::move(passo.Tutte);
                Blocchi = std::move(passo.Blocchi);
                Valori.ValoriDisegno::operator=(passo.Valori);
                ContaSelezionati();
                break;
            case Passo::TabelleCambiate:
                LeTabelle = std::move(passo.Tab);
                break;
            case Passo::ValoriCambiati:
                Valori.ValoriDisegno::operator=(passo.Valori);
                break;
            case Passo::Fuori:
                passo.Indietro();
                break;
            case Passo::BlocchiCambiati:
                Blocchi = std::move(passo.Blocchi);
                break;
        }
    }
    if (tutte) {  // only now do tables and numbers fit each other
        AggiornaRiquadri();
        DeselezionaCongelate();
        Cambiato();
    }
}
