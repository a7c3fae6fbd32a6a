#include "cad/files/drawing_audit.h"

#include "cad/entities/operation.h"
#include "cad/geometry/angles.h"
#include "cad/geometry/ellipses.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

bool Zero(double valore) {
    return std::abs(valore) < Tolleranza;
}
bool Vuoto(const QString& testo) {
    return testo.trimmed().isEmpty();
}

// What is wrong with the shape of an entity. One that no routine mends goes, when the user wants it.
struct Imperfezione {
    const char* Tipi;
    const char* Testo;
    bool Correzioni::*Interruttore;
    bool (*Difetto)(const InfoEntita&);
    void (*Correggi)(InfoEntita&) = nullptr;
    bool Errore = false;
};

const Imperfezione Imperfezioni[] = {
    {"L", TESTO("Imperfezione: Linea con vertici coincidenti"), &Correzioni::Linea2Vert,
     [](const InfoEntita& e) { return Distanza3D(e.Punto1, e.Punto2) < Tolleranza; }},
    {"O", TESTO("Errore: Polilinea con meno di 2 vertici"), &Correzioni::Poly2Vert,
     [](const InfoEntita& e) { return e.Vertici().size() < 2; }, nullptr, true},
    {"C", TESTO("Imperfezione: Cerchio con raggio uguale a zero"), &Correzioni::CerchioRaggio0,
     [](const InfoEntita& e) { return Zero(e.Misura); }},
    {"A", TESTO("Imperfezione: Arco con raggio uguale a zero"), &Correzioni::CerchioRaggio0,
     [](const InfoEntita& e) { return Zero(e.Misura); }},
    {"A", TESTO("Imperfezione: Arco con ampiezza uguale a zero o angolo giro"), &Correzioni::ArcoAmpiezza0,
     [](const InfoEntita& e) { return Zero(e.Angolo1 - e.Angolo2); }},
    {"E", TESTO("Imperfezione: Ellisse con rapporto assi minore o uguale a zero"),
     &Correzioni::CerchioRaggio0, [](const InfoEntita& e) { return e.Misura < Tolleranza; }},
    {"E", TESTO("Imperfezione: Arco di ellisse con ampiezza uguale a zero o angolo giro"),
     &Correzioni::ArcoAmpiezza0, [](const InfoEntita& e) { return Zero(e.Angolo1 - e.Angolo2); }},
    {"T", TESTO("Imperfezione: Testo con altezza uguale a zero"), &Correzioni::TestoAltezza0,
     [](const InfoEntita& e) { return Zero(e.Misura); }},
    {"T", TESTO("Imperfezione: Testo vuoto"), &Correzioni::TestoVuoto,
     [](const InfoEntita& e) { return e.SottoTipo < SottoTipoTesto::Attributo && Vuoto(e.Testo()); }},
    {"T", TESTO("Imperfezione: Attributo senza etichetta"), &Correzioni::TestoVuoto,
     [](const InfoEntita& e) {
         return e.SottoTipo >= SottoTipoTesto::Attributo && Vuoto(e.Parti().Etichetta);
     }},
    {"RF", TESTO("Errore: Area o faccia 3d con meno di 2 vertici"), &Correzioni::Poly2Vert,
     [](const InfoEntita& e) { return e.Lati().size() < 2; }, nullptr, true},
    {"H", TESTO("Errore: Tratteggio con meno di 2 lati"), &Correzioni::Poly2Vert,
     [](const InfoEntita& e) { return e.Lati().size() < 2; }, nullptr, true},
    {"K", TESTO("Errore: Blocco senza nome"), &Correzioni::TestoVuoto,
     [](const InfoEntita& e) { return Vuoto(e.Testo()); }, nullptr, true},
    {"K", TESTO("Imperfezione: Blocco con fattore di scala nullo"), &Correzioni::BloccoScala,
     [](const InfoEntita& e) { return Zero(e.Punto2.Est) || Zero(e.Punto2.Nord) || Zero(e.Punto2.Quota); },
     [](InfoEntita& e) {
         for (double* scala : {&e.Punto2.Est, &e.Punto2.Nord, &e.Punto2.Quota})
             if (Zero(*scala)) *scala = 1;
     }},
};

struct Soggetto {
    char Tipo;
    const char* Nome;
};
// As the messages about references begin.
constexpr Soggetto Soggetti[] = {
    {'P', TESTO("Punto")},
    {'L', TESTO("Linea")},
    {'O', TESTO("Polilinea")},
    {'C', TESTO("Cerchio")},
    {'A', TESTO("Arco")},
    {'E', TESTO("Ellisse")},
    {'T', TESTO("Testo")},
    {'H', TESTO("Tratteggio")},
    {'R', TESTO("Area o faccia 3d")},
    {'F', TESTO("Area o faccia 3d")},
    {'K', TESTO("Blocco")},
};

class Controllore {
 public:
    Controllore(Disegno& disegno, const Correzioni& correzioni)
        : Disegno_(disegno),
          Opzioni(correzioni),
          Op(disegno, Comandi::ControllaEntita),
          Valori(disegno.Valori),
          Tab(disegno.Tab()) {}

    EsitoControllo Controlla() {
        ControllaTabelle();
        for (int i = 0; i < Disegno_.NumeroOggetti(); ++i) ControllaUna(i);
        if (CambiateTabelle) {
            Op.ModificaTabelle() = std::move(Tab);
            Op.ModificaValori() = Valori;
        }
        for (auto& [indice, corretta] : Corrette)
            Op.Modifica(indice, [&nuova = corretta](InfoEntita& e) { e = std::move(nuova); });
        Op.Elimina(DaEliminare);
        if (Opzioni.RigeneraGestori) Op.RinumeraHandle();
        Op.Conferma();
        Esito.Eliminate = int(DaEliminare.size());
        return std::move(Esito);
    }

 private:
    void Errore(const QString& testo) {
        Esito.Riscontri += testo + "  ->  " + Traduci("CORRETTO!");
        ++Esito.Errori, ++Esito.ErroriCorretti;
    }

    // An entry of a table that must be within bounds.
    bool Limita(int& voce, int minimo, size_t numero, int predefinita) {
        if (voce >= minimo && voce < int(numero)) return false;
        voce = predefinita;
        return true;
    }

    void ControllaTabelle() {
        const auto errore = [&](const char* testo, const QString& nome = {}) {
            Errore(Componi(Traduci(testo), {nome}));
            CambiateTabelle = true;
        };
        if (Valori.StilePuntoCorrente % 32 > 4 || Valori.StilePuntoCorrente < 0) {
            Valori.StilePuntoCorrente = 1;
            errore(TESTO("Errore: Stile punto corrente non valido"));
        }
        for (InfoLayer& layer : Tab.ListaLayer) {
            if (Limita(layer.TipoLinea, PrimoTipoLinea, Tab.ListaTipiLinea.size(), PrimoTipoLinea))
                errore(TESTO("Errore: Layer \"%s\" con tipolinea non valido"), layer.Nome);
        }
        if (Limita(Valori.IndiceLayerCorrente, 0, Tab.ListaLayer.size(), 0))
            errore(TESTO("Errore: Layer corrente non valido"));
        for (InfoStile& stile : Tab.ListaStiliTesto)
            if (size_t(stile.Font) > Tab.ListaFonti.size()) {
                stile.Font = 0;
                errore(TESTO("Errore: Stile testo \"%s\" con fonte non corretta"), stile.Nome);
            }
        if (Limita(Valori.StileTestoCorrente, 0, Tab.ListaStiliTesto.size(), 0))
            errore(TESTO("Errore: Stile testo corrente non valido"));
        if (Limita(Valori.StileTratteggioCorrente, TratteggioPieno, Tab.ListaStiliTratteggio.size(),
                   TratteggioNessuno))
            errore(TESTO("Errore: Stile tratteggio corrente non valido"));
    }

    void ControllaUna(int indice) {
        const InfoEntita& e = Disegno_.ListaEntita()[indice];
        const auto soggetto = std::find_if(std::begin(Soggetti), std::end(Soggetti),
                                           [&](const Soggetto& s) { return s.Tipo == e.Tipo; });
        if (soggetto == std::end(Soggetti)) {
            Errore(Componi(Traduci("Errore: Entità sconosciuta alla posizione %s"), {indice}));
            DaEliminare.push_back(indice);
            return;
        }
        InfoEntita corretta = e;
        const int errori = Esito.ErroriCorretti, imperfezioni = Esito.ImperfezioniCorrette;
        const bool daEliminare = ControllaForma(corretta, indice);
        ControllaRiferimenti(corretta, soggetto->Nome, indice);
        if (daEliminare)
            DaEliminare.push_back(indice);
        else if (errori != Esito.ErroriCorretti || imperfezioni != Esito.ImperfezioniCorrette)
            Corrette.emplace_back(indice, std::move(corretta));
    }

    // True: the entity has to go.
    bool ControllaForma(InfoEntita& e, int indice) {
        if (e.Tipo == 'E') {
            Ellisse ellisse = e.ComeEllisse();
            if (NormalizzaEllisse(ellisse)) {
                e.Punto2 = {ellisse.AsseMaggiore, e.Punto2.Quota};
                e.Misura = ellisse.Rapporto, e.Angolo1 = ellisse.Inizio, e.Angolo2 = ellisse.Fine;
                Errore(Posizione(Traduci("Errore: Ellisse con asse maggiore inferiore a quello minore"),
                                 indice));
            }
        }
        bool daEliminare = false;
        for (const Imperfezione& i : Imperfezioni) {
            if (!QByteArrayView(i.Tipi).contains(e.Tipo) || !i.Difetto(e)) continue;
            const bool corregge = Opzioni.*i.Interruttore;
            ++(i.Errore ? Esito.Errori : Esito.Imperfezioni);
            QString riga = Posizione(Traduci(i.Testo), indice);
            if (corregge) {
                riga += "  ->  " + Traduci("CORRETTO!");
                ++(i.Errore ? Esito.ErroriCorretti : Esito.ImperfezioniCorrette);
                if (i.Correggi)
                    i.Correggi(e);
                else
                    daEliminare = true;
            }
            Esito.Riscontri += riga;
        }
        return daEliminare;
    }

    void ControllaRiferimenti(InfoEntita& e, const char* soggetto, int indice) {
        const auto errore = [&](const char* di, const char* testo) {
            Errore(Posizione(Componi(Traduci(testo), {Traduci(di)}), indice));
        };
        const int layer = Valori.IndiceLayerCorrente;
        const size_t tipiLinea =
            Tab.ListaTipiLinea.size() - std::min<size_t>(Tab.ListaTipiLinea.size(), PrimoTipoLinea);
        const size_t layers = Tab.ListaLayer.size();
        constexpr const char* ConLayer = TESTO("Errore: %s con layer non valido");
        constexpr const char* ConTipoLinea = TESTO("Errore: %s con tipolinea non valido");

        if (Limita(e.Layer, 0, layers, layer)) errore(soggetto, ConLayer);
        if (Limita(e.TipoLinea, TipoLineaDaBlocco, tipiLinea, TipoLineaDaLayer))
            errore(soggetto, ConTipoLinea);
        const PartiEntita& parti = e.Parti();
        if (e.Tipo == 'T' && size_t(parti.StileTesto) >= Tab.ListaStiliTesto.size()) {
            e.ModificaParti().StileTesto = 0;
            errore(soggetto, ConTipoLinea);
        }
        int tratteggio = parti.Tratteggio;
        if (Limita(tratteggio, TratteggioPieno, Tab.ListaStiliTratteggio.size(), TratteggioNessuno)) {
            e.ModificaParti().Tratteggio = tratteggio;
            errore(soggetto, TESTO("Errore: %s con tratteggio non valido"));
        }
        for (size_t i = 0; i < parti.Vertici.size(); ++i) {
            Vertice v = parti.Vertici[i];
            const char* vertice = TESTO("Vertice di polilinea");
            const bool conLayer = Limita(v.Layer, 0, layers, layer);
            const bool conTipo = Limita(v.TipoLinea, TipoLineaDaBlocco, tipiLinea, TipoLineaDaLayer);
            if (conLayer) errore(vertice, ConLayer);
            if (conTipo) errore(vertice, ConTipoLinea);
            if (conLayer || conTipo) e.ModificaParti().Vertici[i] = v;
        }
        if (!parti.Attributi.empty()) ControllaAttributi(e, indice);
    }

    void ControllaAttributi(InfoEntita& e, int indice) {
        std::vector<InfoEntita> attributi;
        for (InfoEntita attributo : e.Parti().Attributi) {
            const bool tolto = ControllaForma(attributo, indice);
            ControllaRiferimenti(attributo, TESTO("Attributo"), indice);
            if (!tolto) attributi.push_back(std::move(attributo));
        }
        e.ModificaParti().Attributi = std::move(attributi);
    }

    static QString Posizione(const QString& testo, int indice) {
        return testo + ' ' + Componi(Traduci("alla posizione %s"), {indice});
    }

    Disegno& Disegno_;
    const Correzioni& Opzioni;
    Operazione Op;
    ValoriDisegno Valori;  // as they will be
    Tabelle Tab;
    bool CambiateTabelle = false;
    std::vector<std::pair<int, InfoEntita>> Corrette;
    std::vector<int> DaEliminare;
    EsitoControllo Esito;
};

}  // namespace

EsitoControllo ControllaEntita(Disegno& disegno, const Correzioni& correzioni) {
    return Controllore(disegno, correzioni).Controlla();
}
