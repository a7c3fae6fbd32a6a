#include "cad/entities/operation.h"

#include "cad/entities/undo_log.h"

namespace {

bool RipristinaVista(int codice) {
    return codice == 101 || codice == 123 || codice == -12;
}
// Settings come back with the operations that changed them: dialogs and combos (negative codes) and commands
// on layers. A zoom changes none, so its undo leaves alone what was chosen since.
bool RipristinaValori(int codice) {
    return codice < 0 && !RipristinaVista(codice);
}

}  // namespace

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
        if (!record.Passi.empty()) break;
    }
}

// An operation goes on in its record while nothing but the view changed since; else it begins another one,
// because steps can only be taken back in their order.
Disegno::InfoOperazioneUndo& Operazione::Registro() {
    auto& registro = Disegno_.RegistroUndo;
    for (size_t i = registro.size(); i-- > 0;) {
        if (registro[i].Numero == Numero) return registro[i];
        if (!registro[i].Passi.empty()) break;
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
    return e;
}

void Operazione::Elimina(const std::vector<int>& indiciCrescenti) {
    if (indiciCrescenti.empty()) return;
    Disegno::Passo& passo = NuovoPasso();
    passo.Genere = Disegno::Passo::Eliminate;
    passo.Copie = Disegno_.Togli(indiciCrescenti);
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

void Operazione::Conferma() {
    if (CambiateTabelle) Disegno_.AggiornaRiquadri();
    CambiateTabelle = false;
    for (Disegno::InfoOperazioneUndo& record : Disegno_.RegistroUndo)
        if (record.Numero == Numero) record.Confermati = record.Passi.size();
    // Changed entities need a new copy, should a later piece fail.
    GiaSalvate.clear();
    PrimaNuova = Disegno_.ContatoreHandle;
}

Disegno::InfoOperazioneUndo& Disegno::Registra(int numero, int codice) {
    InfoOperazioneUndo& record = RegistroUndo.emplace_back();
    record.Numero = numero, record.Codice = codice;
    record.Valori = Valori;
    record.Vista = Vista;
    record.EraModificato = Modificato;
    return record;
}

void Disegno::RegistraImpostazioni(int codice) {
    Registra(++NumeroOperazione, codice);
    Modificato = true;
}

void Disegno::RegistraVista(int codice) {
    Registra(++NumeroOperazione, codice);
}

std::optional<int> Disegno::UltimaOperazione() const {
    if (RegistroUndo.empty()) return std::nullopt;
    return RegistroUndo.back().Codice;
}

std::optional<Disegno::Annullata> Disegno::AnnullaUltima() {
    if (RegistroUndo.empty()) return std::nullopt;
    InfoOperazioneUndo record = std::move(RegistroUndo.back());
    RegistroUndo.pop_back();
    const Annullata esito{record.Codice, RipristinaVista(record.Codice)};
    const bool conTabelle = std::any_of(record.Passi.begin(), record.Passi.end(), [](const Passo& p) {
        return p.Genere == Passo::TabelleCambiate || p.Genere == Passo::Rinumerate;
    });
    if (!esito.VistaRipristinata) Cambiato(Ricambio{NumeroOggetti(), 0, 0});
    AnnullaPassi(record, 0);
    if (conTabelle || RipristinaValori(record.Codice)) {
        Valori = record.Valori;
        Cambiato();
    }
    if (esito.VistaRipristinata) static_cast<InfoVista&>(Vista) = record.Vista;
    if ((record.Codice == 101 || record.Codice == 123) && !ListaViste.empty()) ListaViste.pop_back();
    if (conTabelle) AggiornaRiquadri();
    return esito;
}

void Disegno::AnnullaPassi(InfoOperazioneUndo& record, size_t finoA) {
    while (record.Passi.size() > finoA) {
        Passo passo = std::move(record.Passi.back());
        record.Passi.pop_back();
        switch (passo.Genere) {
            case Passo::Aggiunte:
                TogliIntervallo(passo.Da, passo.Numero);
                break;
            case Passo::Modificate:
                for (auto copia = passo.Copie.rbegin(); copia != passo.Copie.rend(); ++copia) {
                    copia->second.Selezione = Entita[copia->first].Selezione;
                    Entita[copia->first] = std::move(copia->second);
                    Concludi(copia->first);
                }
                break;
            case Passo::Eliminate:
                Rimetti(std::move(passo.Copie));
                break;
            case Passo::Rinumerate:
                Entita = std::move(passo.Tutte);
                Blocchi = std::move(passo.Blocchi);
                BlocchiNoti = -1;
                ContaSelezionati();
                Cambiato();
                break;
            case Passo::TabelleCambiate:
                LeTabelle = std::move(passo.Tab);
                Cambiato();
                break;
            case Passo::BlocchiCambiati:
                Blocchi = std::move(passo.Blocchi);
                AggiornaRiquadri();
                Cambiato();
                break;
        }
    }
}
