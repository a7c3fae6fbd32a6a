#pragma once
#include <memory>

#include "cad/aids/user_coordinates.h"
#include "cad/editor/editor.h"
#include "forms/form_dialog.h"

class QComboBox;
class QHBoxLayout;
class QVBoxLayout;

// A value of the entity that a control shows and changes.
template <class T>
struct Collegamento {
    std::function<T()> Leggi;
    std::function<void(const T&)> Scrivi;

    Collegamento(T& valore)
        : Leggi([&valore] { return valore; }), Scrivi([&valore](const T& v) { valore = v; }) {}
    Collegamento(std::function<T()> leggi, std::function<void(const T&)> scrivi)
        : Leggi(std::move(leggi)), Scrivi(std::move(scrivi)) {}
};

// What the property dialogs of all kinds share. A dialog works on its own copy of the entity. What the user
// changes goes there as soon as the field is left, and all that follows from it (lengths, areas, ends) is
// shown anew. A value that nobody changed keeps its exact value, whatever decimals were shown.
class FinestraProprieta : public FinestraDati {
 public:
    enum Uscita { Successiva = 1, Precedente = 2, Chiusura = 3 };  // what exec gives

    const InfoEntita& Entita() const { return E; }
    bool Modificata() const { return LaModificata; }
    void AbilitaUscite(bool successiva, bool precedente);

 protected:
    FinestraProprieta(Editor&, QWidget* genitore, const InfoEntita&);

    // The controls stand in groups, the groups in columns. Each call below adds a row to the last group.
    void Colonna();
    class QGroupBox* Gruppo(const QString& titolo);
    void Sotto(const QString& titolo, QWidget*);  // over the whole width, below the columns

    enum Limite { Qualsiasi, NonZero, Positivo, Quota };  // Quota: may be empty
    CampoNumero* Numero(const QString& etichetta, Collegamento<double>, Limite = Qualsiasi);
    CampoNumero* Numero(const QString& etichetta, Collegamento<double>, Limite, int decimali);
    // A direction in the drawing. A turn is shown as such, whatever the user's zero direction.
    enum ModoAngolo { Direzionale, Giro };
    void Angolo(const QString& etichetta, const Collegamento<double>&, ModoAngolo = Direzionale);
    void Coordinate(const Collegamento<Punto3>&, const QString& qualePunto = {});
    void Scelta(const QString& etichetta, QComboBox*, Collegamento<int> indice);
    void Layer(const Collegamento<int>&);
    void TipoLinea(const Collegamento<int>&);
    void Colore(const QString& etichetta, Collegamento<::Colore>);
    void Riga(const QString& etichetta, QWidget*);
    void Testo(const QString& etichetta, const Collegamento<QString>&);
    void Spunta(const QString& testo, Collegamento<bool>);
    void Misura(const QString& etichetta, std::function<QString()>);
    // Layer, line type, colour, frozen and handle, as a group.
    void Aspetto(bool conTipoLinea = true);
    virtual void ImpostaLayer(int layer) { E.Layer = layer; }
    virtual void ImpostaTipoLinea(int codice) { E.TipoLinea = codice; }
    virtual void ImpostaColore(::Colore colore) { E.Colore = colore; }
    // Whether its vertices, which have their own, shall follow.
    bool AncheVertici(const char* domanda, const char* titolo);

    // A group that shows one vertex or side at a time: "Vertice 2/5", with the buttons to step on.
    void GruppoPassi(const QString& nome, std::function<int()> numero);
    int Corrente = 0;

    template <class T>
    Collegamento<T> Parte(T PartiEntita::*membro) {
        return {[=, this] { return E.Parti().*membro; },
                [=, this](const T& v) { E.ModificaParti().*membro = v; }};
    }

    void Estremo(const QString& titolo, std::function<Punto3()>);  // an end of a curve, as a group

    Punto3 Utente(const Punto3& mondo) const { return Ucs.ConvertiPuntoUcs(SistemaUcs::AUtente, mondo); }
    QString Metri(double) const;
    QString Gradi(double radianti) const;  // a direction of the user's system
    QString Ampiezza(double radianti) const;

    void Cambiata();  // said after every change of E
    // When the dialog closes on a changed entity: the last touch.
    virtual void Completa() {}
    bool Applica() override;

    Editor& Editor_;
    const SistemaUcs Ucs;
    InfoEntita E;

 private:
    struct CampoLegato {
        CampoNumero* Campo;
        Collegamento<double> Valore;
        Limite Ammessi;
        int Decimali;
    };
    static std::optional<double> Valore(const CampoLegato&);  // nothing: it can't be accepted
    static void Mostra(const CampoLegato&);
    bool Accetta(const CampoLegato&);
    void MostraTutto();
    void Vai(int parte);
    void Esci(Uscita);
    void accept() override { Esci(Successiva); }
    void reject() override;
    void showEvent(QShowEvent*) override;

    QPushButton *PulsanteSuccessiva, *PulsantePrecedente;
    QHBoxLayout* Colonne;
    QVBoxLayout* UltimaColonna = nullptr;
    QFormLayout* Righe = nullptr;
    std::vector<CampoLegato> Numeri;
    std::vector<std::function<void()>> Mostre;
    bool LaModificata = false;
};

// The dialogs are found by the letter of the kind.
struct RigaProprieta {
    const char* Tipi;
    std::unique_ptr<FinestraProprieta> (*Crea)(Editor&, QWidget* genitore, const InfoEntita&);
};
extern const RigaProprieta ProprietaPunto, ProprietaLinea, ProprietaCerchio, ProprietaArco, ProprietaEllisse,
    ProprietaTesto, ProprietaPolilinea, ProprietaTratteggio, ProprietaArea, ProprietaBlocco;

template <class Finestra>
std::unique_ptr<FinestraProprieta> CreaProprieta(Editor& editor, QWidget* genitore, const InfoEntita& e) {
    return std::make_unique<Finestra>(editor, genitore, e);
}
