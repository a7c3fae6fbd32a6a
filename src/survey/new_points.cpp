#include "survey/new_points.h"

#include "cad/editor/piece_painter.h"
#include "cad/editor/view_commands.h"
#include "cad/geometry/curves.h"
#include "jobs/archives/points.h"
#include "jobs/tables/table_file.h"
#include "platform/text.h"

namespace {

constexpr Colore Verde = ColoreRgb(0, 255, 0);
constexpr const char* SigleDati[] = {"Pa", "Pb", "Pp", "Pq"};

void DisegnaAnteprima(PittorePezzi& pittore, const GenereCostruzione& genere, const DatiCostruzione& dati,
                      const Costruzione& trovati) {
    pittore.FissaPenna({qRgb(100, 100, 100), StilePenna::Punteggiata});
    for (const Segmento& s : trovati.Scuri) pittore.TracciaSegmento(s.P1, s.P2, {});
    pittore.FissaPenna({qRgb(150, 150, 150), StilePenna::Punteggiata});
    for (const Segmento& s : trovati.Chiari) pittore.TracciaSegmento(s.P1, s.P2, {});
    if (trovati.Curva) pittore.TracciaArco(*trovati.Curva, {});

    pittore.LiberaPenna();
    const double pixel = pittore.DiVista().UnitaPerPixel;
    const auto sigla = [&](Punto p, const QString& testo) {
        pittore.ImpostaColore(Bianco);
        pittore.TracciaTesto({.Testo = testo,
                              .Origine = {p + Punto{10, 10} * pixel, 0},
                              .Altezza = 15 * pixel,
                              .Stile = pittore.DiDisegno().Valori.StileTestoCorrente});
    };
    for (int i = 0; i < genere.Punti; ++i) sigla(dati.Punti[i], SigleDati[i]);
    for (size_t i = 0; i < trovati.Nuovi.size(); ++i) {
        constexpr int Cerchio = 33;
        for (const int misura : {8, 10, 12}) {
            pittore.ImpostaColore(misura == 10 ? Verde : Bianco);
            pittore.TracciaSimboloPunto(trovati.Nuovi[i], Cerchio, misura);
        }
        const bool solo = trovati.Nuovi.size() == 1 && !genere.Numero;
        sigla(trovati.Nuovi[i], solo ? QString(genere.Codice == Comandi::PuntoMedio ? "Pm" : "Pr")
                                     : "Pr" + QString::number(i + 1));
    }
}

}  // namespace

NuoviPunti::NuoviPunti(Editor& editor, const Lavoro& lavoro, const GenereCostruzione& genere,
                       const DatiCostruzione& dati, const Costruzione& trovati)
    : Editor_(editor),
      Lavoro_(lavoro),
      IlGenere(genere),
      Dati(dati),
      Trovati(trovati),
      Op(editor.disegno, genere.Codice) {
    for (const Punto p : Trovati.Nuovi) Disegna(p, Quota(ModoQuota::Calcolata, p));
    Op.Conferma();
    Inquadra();
    editor.Anteprima = [&genere, dati, trovati](PittorePezzi& pittore) {
        DisegnaAnteprima(pittore, genere, dati, trovati);
    };
}

NuoviPunti::~NuoviPunti() {
    Editor_.Anteprima = nullptr;
    Editor_.Aggiorna();
}

void NuoviPunti::Disegna(Punto posto, double quota) {
    InfoEntita punto = NuovaEntita(Editor_.disegno, 'P');
    punto.Punto1 = {posto, quota};
    Disegnati.push_back(Op.Aggiungi(std::move(punto)));
}

void NuoviPunti::Inquadra() const {
    Riquadro zona;
    for (int i = 0; i < IlGenere.Punti; ++i) zona.Allarga(Dati.Punti[i]);
    for (const Punto p : Trovati.Nuovi) zona.Allarga(p);
    if (Trovati.Curva) zona.Allarga(RiquadroArco(*Trovati.Curva));
    const Vista& vista = Editor_.vista;
    zona = zona.ConMargine(vista.LarghezzaPixel * vista.UnitaPerPixel / 10);
    const double unita =
        std::max(zona.Larghezza() / vista.LarghezzaPixel, zona.Altezza() / vista.AltezzaPixel);
    const Punto mezza = Punto{double(vista.LarghezzaPixel), double(vista.AltezzaPixel)} * (unita / 2);
    ZoomSuFinestra(Editor_, zona.Centro() - mezza, zona.Centro() + mezza);
}

bool NuoviPunti::RiconosciPunti() {
    const std::optional<Tabella> archivio = ApriTabella(Lavoro_.File(ArchivioPunti), Editor_.voce);
    if (!archivio) return false;
    for (int i = 0; i < IlGenere.Punti; ++i) {
        if (!Dati.Nomi[i].isEmpty()) continue;
        Punto3& dato = Dati.Punti[i];
        const std::optional<PuntoRilievo> punto =
            CercaPuntoPerCoordinate(*archivio, dato.Est, dato.Nord, dato.Quota);
        if (!punto) {
            const auto testo = [this](double v) {
                return TestoReale(v, Editor_.impostazioni.DecimaliCoordinate);
            };
            Editor_.voce.Messaggio(Componi(Traduci("Attenzione: impossibile trovare il punto (%s,%s)"),
                                           {testo(dato.Est), testo(dato.Nord)}),
                                   IconaAvviso);
            return false;
        }
        Dati.Nomi[i] = punto->Nome;
        dato.Quota = Punto3(*punto).Quota;
    }
    return true;
}

QString NuoviPunti::Descrizione() const {
    const auto testo = [this](double v) { return TestoReale(v, Editor_.impostazioni.DecimaliCoordinate); };
    std::vector<QString> parti(Dati.Nomi.begin(), Dati.Nomi.begin() + IlGenere.Punti);
    if (IlGenere.Misura) parti.push_back(testo(Dati.Misura));
    if (IlGenere.Numero) parti.push_back(QString::number(Dati.Numero));
    parti.resize(4);
    const QString descrizione =
        Componi(Traduci(IlGenere.Descrizione), {parti[0], parti[1], parti[2], parti[3]});
    if (IlGenere.Numero) return descrizione;
    const Punto primo = Trovati.Nuovi.front(), ultimo = Trovati.Nuovi.back();
    return descrizione + '\n' +
           Componi(Trovati.Nuovi.size() == 1 ? Traduci("Coordinate: E=%s, N=%s")
                                             : Traduci("Coordinate: E=%s, N=%s  -  E=%s, N=%s"),
                   {testo(primo.Est), testo(primo.Nord), testo(ultimo.Est), testo(ultimo.Nord)});
}

QStringList NuoviPunti::Salva(ModoQuota modo) {
    Interlocutore& voce = Editor_.voce;
    constexpr const char* Sconosciute[] = {TESTO("Attenzione: la quota del punto A è sconosciuta"),
                                           TESTO("Attenzione: la quota del punto B è sconosciuta"),
                                           TESTO("Attenzione: la quota del punto P è sconosciuta"),
                                           TESTO("Attenzione: la quota del punto Q è sconosciuta")};
    if (const int manca = QuotaMancante(IlGenere, modo, Dati); manca >= 0) {
        voce.Messaggio(Traduci(Sconosciute[manca]), IconaAvviso);
        return {};
    }
    if (modo == ModoQuota::Calcolata && IlGenere.Codice == Comandi::IntersezioneAllineamenti) {
        const Punto p = Trovati.Nuovi.front();
        const double suAB = Quota(ModoQuota::SuAB, p);
        if (std::abs(suAB - Quota(ModoQuota::SuPQ, p)) > Tolleranza)
            voce.Messaggio(Traduci("Attenzione: i 2 segmenti non appartengono allo stesso piano! Viene "
                                   "impostata la quota di default ") +
                               TestoReale(suAB, 3),
                           IconaAvviso);
    }

    const QString file = Lavoro_.File(ArchivioPunti);
    std::optional<Tabella> archivio = ApriTabella(file, voce);
    bool entrano = archivio.has_value();
    QStringList nomi;
    for (size_t i = 0; entrano && i < Trovati.Nuovi.size(); ++i) {
        const Punto p = Trovati.Nuovi[i];
        PuntoRilievo nuovo{.Est = p.Est, .Nord = p.Nord};
        if (const double quota = Quota(modo, p); HaQuota(quota)) nuovo.Quota = quota;
        entrano = AccodaPuntoArchivio(*archivio, nuovo);
        nomi += archivio->Testo(archivio->Righe() - 1, archivio->Campo(u"NUM"));
    }
    if (!entrano) {
        voce.Messaggio(Traduci("Attenzione: impossibile accedere al lavoro corrente"), IconaErrore);
        return {};
    }
    if (!SalvaTabella(*archivio, file, voce)) return {};

    // Kept once more, they are also drawn once more.
    if (Disegnati.empty())
        for (const Punto p : Trovati.Nuovi) Disegna(p, SenzaQuota);
    for (size_t i = 0; i < Disegnati.size(); ++i) {
        Op.Modifica(Disegnati[i], [&](InfoEntita& punto) {
            punto.Punto1.Quota = Quota(modo, Trovati.Nuovi[i]);
            punto.Provenienza = '*';
        });
    }
    Op.Conferma();
    Disegnati.clear();
    return nomi;
}
