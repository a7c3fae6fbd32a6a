#include "cad/editor/editor.h"
#include "cad/geometry/polygon.h"
#include "cad/properties/property_commands.h"
#include "platform/numbers.h"
#include "platform/text.h"

// COORDINATE, DISTANZA, AREA and ANGOLO: measures between points, in the user's coordinates. They change
// nothing.

namespace {

class Interrogazione : public ComandoInterattivo {
 public:
    std::optional<Punto3> UltimoPunto() const override {
        return Punti.empty() ? std::nullopt : std::optional(Punti.back());
    }
    void Elastico(const Editor&, const Punto3& cursore, PittorePezzi& pittore) const override {
        for (size_t i = 0; i < Punti.size(); ++i)
            pittore.TracciaSegmento(Punti[i], i + 1 < Punti.size() ? Punti[i + 1] : cursore, {});
    }

 protected:
    std::vector<Punto3> Punti;  // in the drawing
};

QString Metri(const Editor& editor, double valore) {
    return TestoReale(valore, editor.impostazioni.DecimaliCoordinate);
}

// With its unit: a corner is set out by it.
QString Ampiezza(const Editor& editor, double radianti, const UnitaAngoli& unita) {
    return TestoReale(radianti / unita.FattoreAngoli, editor.disegno.Valori.DecimaliAngoli) +
           SimboloAngoli(unita);
}

class ComandoCoordinate : public Interrogazione {
 public:
    int Codice() const override { return Comandi::InterrogaCoordinate; }
    QString Nome() const override { return TESTO("COORDINATE"); }
    void Punto(Editor&, const Punto3&) override {}  // its echo is the answer
    QString Eco(const Editor& editor, const Punto3& p) const override {
        return Traduci("Coordinate") + ' ' + editor.OrdineCoordinate() + "= " + editor.TestoCoordinate(p);
    }
};

class ComandoDistanza : public Interrogazione {
 public:
    int Codice() const override { return Comandi::InterrogaDistanza; }
    QString Nome() const override { return TESTO("DISTANZA TRA PUNTI"); }
    void Punto(Editor& editor, const Punto3& p) override {
        Punti.push_back(p);
        if (Punti.size() == 1)
            return editor.Richiedi(Traduci("DISTANZA TRA PUNTI - Immettere il punto finale:"));
        Rispondi(editor);
        editor.Finito();
    }

 private:
    void Rispondi(Editor& editor) const {
        const Punto3 p1 = editor.aiuti->AUtente(Punti[0]), p2 = editor.aiuti->AUtente(Punti[1]);
        const bool conQuota = HaQuota(p1.Quota) && HaQuota(p2.Quota);
        const ::Punto piano = ::Punto(p2) - p1;
        const double distanza = Lunghezza(piano), dislivello = p2.Quota - p1.Quota;
        const auto metri = [&](double v) { return Metri(editor, v); };
        const auto gon = [&](double radianti) { return Ampiezza(editor, radianti, {PiGreco / 200}); };
        const auto inQuota = [&](const QString& valore) { return conQuota ? valore : QString("-"); };

        editor.Scrivi({});
        editor.Scrivi(Traduci("Coordinate") + ' ' + editor.OrdineCoordinate() + "   " +
                      editor.TestoCoordinate(Punti[0]) + " - " + editor.TestoCoordinate(Punti[1]));
        editor.Scrivi(Componi(Traduci("Delta Est= %s   Delta Nord= %s   Delta Quota= %s"),
                              {metri(piano.Est), metri(piano.Nord), inQuota(metri(dislivello))}));
        editor.Scrivi(
            Componi(Traduci("Direzione E/N (azimut)= %s"), {gon(AzimutNord(p1, p2))}) + "  " +
            Componi(Traduci("Inclinazione (zenith)= %s"), {inQuota(gon(std::atan2(distanza, dislivello)))}));
        editor.Scrivi(Componi(Traduci("Distanza piana= %s  Distanza inclinata= %s"),
                              {metri(distanza), inQuota(metri(Distanza3D(p1, p2)))}));
    }
};

class ComandoMisuraArea : public Interrogazione {
 public:
    int Codice() const override { return Comandi::InterrogaArea; }
    QString Nome() const override { return TESTO("AREA TRA PUNTI"); }
    void Punto(Editor& editor, const Punto3& p) override {
        Punti.push_back(p);
        editor.Richiedi(Componi(Traduci("AREA TRA PUNTI - Immettere il punto %s:"), {Punti.size() + 1}));
    }
    void Conferma(Editor& editor) override { Concludi(editor); }
    void Annulla(Editor& editor) override { Concludi(editor); }

 private:
    void Concludi(Editor& editor) const {
        if (Punti.size() < 2) return editor.Interrompi();
        Anello anello;
        double piano = 0, inQuota = 0;
        bool costante = true;
        Punto3 prima;
        for (const Punto3& mondo : Punti) {
            const Punto3 p = editor.aiuti->AUtente(mondo);
            if (!anello.empty()) {
                const bool conQuota = HaQuota(prima.Quota) && HaQuota(p.Quota);
                piano += Distanza2D(prima, p);
                costante = costante && (!conQuota || std::abs(p.Quota - prima.Quota) < Tolleranza);
                inQuota += conQuota ? Distanza3D(prima, p) : Distanza2D(prima, p);
            }
            anello.push_back(p);
            prima = p;
        }
        const bool chiusa = Punti.back() == Punti.front();
        const QString quota = costante ? Traduci("quota costante") : Traduci("quota variabile");
        editor.Scrivi(chiusa
                          ? Componi(Traduci("Poligono a %s con %s vertici."), {quota, Punti.size() - 1})
                          : Componi(Traduci("Spezzata aperta a %s con %s vertici."), {quota, Punti.size()}));
        editor.Scrivi(Componi(Traduci("Perimetro piano= m. %s  Perimetro in quota= m. %s"),
                              {Metri(editor, piano), Metri(editor, inQuota)}));
        editor.Scrivi(Componi(Traduci("Area= mq. %s"), {Metri(editor, std::abs(AreaAnello(anello)))}));
        editor.Finito();
    }
};

// From the first side to the second, in the sense in which the user's angles grow.
class ComandoAngolo : public Interrogazione {
 public:
    int Codice() const override { return Comandi::InterrogaAngolo; }
    QString Nome() const override { return TESTO("ANGOLO AL VERTICE"); }
    void Punto(Editor& editor, const Punto3& p) override {
        if (!Punti.empty() && ::Punto(p) == Punti.back())
            return editor.Scrivi(Traduci("Punto non valido - Reinserirlo"));
        Punti.push_back(p);
        if (Punti.size() == 1) return editor.Richiedi(Traduci("ANGOLO AL VERTICE - Immettere il vertice:"));
        if (Punti.size() == 2)
            return editor.Richiedi(Traduci("ANGOLO AL VERTICE - Immettere il punto del secondo lato:"));
        Rispondi(editor);
        editor.Finito();
    }

 private:
    void Rispondi(Editor& editor) const {
        const auto direzione = [&](const Punto3& p) {
            return AngoloVettore(::Punto(editor.aiuti->AUtente(p)) - editor.aiuti->AUtente(Punti[1]));
        };
        const UnitaAngoli& unita = editor.disegno.Valori.Angoli;
        double angolo = direzione(Punti[2]) - direzione(Punti[0]);
        if (unita.SensoAngoli == 1) angolo = -angolo;
        if (angolo < 0) angolo += 2 * PiGreco;
        const auto testo = [&](double radianti) { return Ampiezza(editor, radianti, unita); };
        editor.Scrivi(Componi(Traduci("Angolo al vertice= %s  Angolo esplementare= %s"),
                              {testo(angolo), testo(2 * PiGreco - angolo)}));
    }
};

template <class Comando>
void Avvia(Editor& editor, const char* richiesta) {
    editor.Avvia(std::make_unique<Comando>());
    editor.disegno.DeselezionaTutto();
    editor.Richiedi(Traduci(richiesta) + ' ' + editor.OrdineCoordinate() + ' ' +
                    Traduci("\"ESC\" o mouse dx per terminare"));
}

}  // namespace

void AvviaInterrogaCoordinate(Editor& editor) {
    Avvia<ComandoCoordinate>(editor, TESTO("COORDINATE - Immettere il punto:"));
}
void AvviaInterrogaDistanza(Editor& editor) {
    Avvia<ComandoDistanza>(editor, TESTO("DISTANZA TRA PUNTI - Immettere il punto iniziale:"));
}
void AvviaInterrogaArea(Editor& editor) {
    Avvia<ComandoMisuraArea>(editor, TESTO("AREA TRA PUNTI - Immettere il punto iniziale:"));
}
void AvviaInterrogaAngolo(Editor& editor) {
    Avvia<ComandoAngolo>(editor, TESTO("ANGOLO AL VERTICE - Immettere il punto del primo lato:"));
}
