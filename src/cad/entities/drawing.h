#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <unordered_map>
#include <vector>

#include "cad/entities/entity.h"
#include "cad/entities/insert.h"
#include "cad/geometry/view.h"
#include "cad/tables/current_values.h"

class Operazione;

// Which entities the user wants to save, or to read points from.
enum class FiltroEntita { Tutte, Scongelate, Selezionate };

// The drawing: its entities, blocks and tables, and everything that follows from them. It alone keeps the
// counters, boxes and the modified flag. Entities are remembered by handle; their position in the list is the
// drawing order and changes when others are removed.
class Disegno {
 public:
    Disegno();
    ~Disegno();
    Disegno(Disegno&&) noexcept;
    Disegno& operator=(Disegno&&) noexcept;

    ValoriCorrenti Valori;
    ::Vista Vista;
    std::vector<InfoVista> ListaViste;  // for "Zoom precedente"

    const Tabelle& Tab() const { return *LeTabelle; }
    const std::vector<InfoEntita>& ListaEntita() const { return Entita; }
    const std::vector<InfoBlocco>& ListaBlocchi() const { return Blocchi; }
    const std::vector<Riquadro>& Riquadri() const { return LeRiquadri; }  // one per entity, same order

    int NumeroOggetti() const { return int(Entita.size()); }
    int NumeroSelezionati() const { return Selezionati; }
    bool DisegnoModificato() const { return Modificato; }
    void SegnaModificato(bool modificato) { Modificato = modificato; }

    int Indice(Handle) const;               // -1 when there is none
    const InfoEntita* Trova(Handle) const;  // valid until the next change
    const InfoBlocco* CercaBlocco(const QString& nome) const;

    // The box of all entities, or of those on thawed layers; empty for an empty drawing.
    Estremi EstremiDisegno(bool tutti = true) const;

    bool LayerCongelato(int layer) const {
        return size_t(layer) < Tab().ListaLayer.size() && Tab().ListaLayer[size_t(layer)].Congelato;
    }
    // An insert also when all that it consists of is frozen.
    bool Congelata(const InfoEntita& e) const {
        return e.Congelata || LayerCongelato(e.Layer) || (e.Tipo == 'K' && NascostoDaiMembri(e, *this));
    }
    bool Comprende(FiltroEntita filtro, const InfoEntita& e) const {
        return filtro == FiltroEntita::Tutte ||
               (filtro == FiltroEntita::Scongelate ? !Congelata(e) : e.Selezione != 0);
    }
    ::Colore ColoreEffettivo(::Colore, int layer) const;  // an RGB colour
    const InfoTipoLinea& TipoLineaEffettivo(int codice, int layer) const;

    // Selecting changes no entity for the purposes of undo and saving. Nobody can change by mistake what he
    // doesn't see: a frozen entity is never selected.
    void Seleziona(int indice, bool selezionata = true);
    void DeselezionaTutto();
    uint64_t RevisioneSelezione() const { return LaRevisioneSelezione; }  // for those who show it

    // Building a drawing that cannot be undone: a file being read, a drawing made by the design modules.
    // Everywhere else changes go through an Operazione.
    Handle Aggiungi(InfoEntita);
    Tabelle& ModificaTabelle();
    std::vector<InfoBlocco>& ModificaBlocchi();
    Handle ProssimoHandle() const { return ContatoreHandle; }
    void Prenota(size_t entita);
    // All entities at once, for a drawing that has none yet. A handle that comes twice is given anew.
    void Carica(std::vector<InfoEntita>);
    // After tables or blocks changed: the boxes of texts and inserts follow.
    void AggiornaRiquadri();

    // Undo.
    // What a long undo tells now and then: how many entities are as they were, and of how many.
    using Avanza = std::function<void(qint64 fatte, qint64 tutte)>;
    bool AnnullaUltima(const Avanza& = {});       // false: there is none
    std::optional<int> UltimaOperazione() const;  // its code
    int DisegnateDiSeguito() const;    // entities that a command drew one after the other: they go together
    int OperazioniConfermate() const;  // how many can be undone that changed more than the view
    void RegistraVista(int codice);    // before the view changes: "Annulla" shows this one again

    // Follows the entities: whoever mirrors them (the display list) asks what changed since the last
    // question.
    struct Ricambio {
        int Da, Tolte, Messe;  // from this position on so many gave way to so many others
    };
    struct Cambiamenti {
        bool Tutto = true;              // also what isn't entities: tables, blocks
        int Prima = 0;                  // how many entities there were
        std::vector<Ricambio> Ricambi;  // one after the other, each at the positions of its time
        Riquadro Zona;                  // around what changed, as it was and as it is
    };
    Cambiamenti PrendiCambiamenti();
    uint64_t Revisione() const { return LaRevisione; }

 private:
    friend class Operazione;
    struct Passo;
    struct InfoOperazioneUndo;

    void Cambiato();  // as a whole
    void Cambiato(const Ricambio&);
    void AllargaCambiati(int indice);  // by an entity, before and after it changes
    int Inserisci(InfoEntita);
    void Concludi(int indice);
    void TogliIntervallo(int da, int numero, const std::function<void()>& una);
    std::vector<std::pair<int, InfoEntita>> Togli(const std::vector<int>& crescenti, const Avanza&);
    void Rimetti(std::vector<std::pair<int, InfoEntita>> tolte, const std::function<void()>& una);
    void AnnullaPassi(InfoOperazioneUndo&, size_t finoA, const Avanza& = {});
    InfoOperazioneUndo& Registra(int numero, int codice);
    bool SenzaEffetto(const Passo&) const;
    void ContaSelezionati();
    void DeselezionaCongelate();

    std::unique_ptr<Tabelle> LeTabelle;
    std::vector<InfoEntita> Entita;
    std::vector<Riquadro> LeRiquadri;
    std::vector<InfoBlocco> Blocchi;
    std::vector<InfoOperazioneUndo> RegistroUndo;
    mutable std::vector<std::pair<Handle, int>> PerHandle;  // only while handles don't rise along the list
    mutable uint64_t RevisionePerHandle = 0;
    mutable std::unordered_map<QString, int> BlocchiPerNome;
    mutable int BlocchiNoti = -1;  // how many the map was made from
    Handle ContatoreHandle = 1;
    uint64_t LaRevisione = 1, LaRevisioneSelezione = 1;
    int NumeroOperazione = 0, Selezionati = 0;
    Cambiamenti Cambiati;
    bool HandleCrescenti = true, Modificato = false;
};

// An entity of the given kind with the current layer, line type and colour.
InfoEntita NuovaEntita(const Disegno&, char tipo);
