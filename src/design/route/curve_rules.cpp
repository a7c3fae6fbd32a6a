#include "design/route/curve_rules.h"

#include <algorithm>

#include "cad/geometry/bearings.h"
#include "design/route/axis.h"
#include "platform/text.h"
#include "platform/values.h"

namespace {

struct CurvaCircolare {
    ElementoPercorso& Dati;
    double Lunghezza;
    // The transitions that join it.
    double RaccordoIniziale = 0, RaccordoFinale = 0;
    char TipoRaccordo = 0;

    double Inizio() const { return Dati.ProgTot; }
    double Fine() const { return Dati.ProgTot + Lunghezza; }
    bool Oraria() const { return Dati.Senso == 'O'; }
    QString Raccordi() const {
        return TipoRaccordo == Elemento::Clotoide ? Traduci("clotoidici") : Traduci("parabolici");
    }
};

// The nearest transition before or after a row.
const ElementoPercorso* Transizione(const Percorso& percorso, int riga, int passo) {
    while ((riga = PezzoVicino(percorso, riga, passo)) >= 0)
        if (percorso[riga].Tipo == Elemento::Clotoide || percorso[riga].Tipo == Elemento::Parabola)
            return &percorso[riga];
    return nullptr;
}

std::vector<CurvaCircolare> CurveCircolari(Percorso& percorso) {
    std::vector<CurvaCircolare> curve;
    for (int riga = 0; riga < int(percorso.size()); ++riga) {
        ElementoPercorso& e = percorso[riga];
        if (!e.DelPiano() || e.Tipo != Elemento::Curva || e.Raggio < Tolleranza) continue;
        const ElementoPiano piano = *GeometriaElemento(e);
        e.Senso = piano.CurvaturaInizio() < 0 ? 'O' : 'A';
        CurvaCircolare curva{e, piano.Lunghezza()};
        if (const ElementoPercorso* uscita = Transizione(percorso, riga, 1);
            uscita && std::abs(uscita->Progres - e.Progres - curva.Lunghezza) < Congiunti)
            curva.RaccordoFinale = LunghezzaElemento(*uscita), curva.TipoRaccordo = uscita->Tipo;
        if (const ElementoPercorso* entrata = Transizione(percorso, riga, -1)) {
            const double lunghezza = LunghezzaElemento(*entrata);
            if (std::abs(entrata->Progres + lunghezza - e.Progres) < Congiunti)
                curva.RaccordoIniziale = lunghezza, curva.TipoRaccordo = entrata->Tipo;
        }
        curve.push_back(curva);
    }
    return curve;
}

class Relazione {
 public:
    void Curva(const QString& titolo) { Righe += {QString(), titolo}; }
    void Riga(const char* formato, std::initializer_list<Argomento> valori) {
        Righe += Spazi(8) + Componi(Traduci(formato), valori);
    }
    void Curva(const CurvaCircolare& c, const QString& nota) {
        QString titolo = c.Oraria() ? Traduci("Curva circolare con senso rotatorio orario")
                                    : Traduci("Curva circolare con senso rotatorio antiorario");
        if (c.TipoRaccordo) titolo += Componi(Traduci(" e raccordi %s"), {c.Raccordi()});
        Curva(titolo);
        Riga(TESTO("Inizio curva circolare alla distanza progressiva: m. %.3f"), {c.Inizio()});
        Riga(TESTO("Fine curva circolare alla distanza progressiva: m. %.3f"), {c.Fine()});
        Riga(TESTO("Sviluppo curva circolare: m. %.3f"), {c.Lunghezza});
        Riga(TESTO("Raggio curva circolare: m. %.3f"), {c.Dati.Raggio});
        Riga("%s", {nota});
    }
    void Raccordi(const CurvaCircolare& c) {
        Riga(TESTO("Lunghezza raccordo iniziale: m. %.3f inizio alla progressiva m. %.3f"),
             {c.RaccordoIniziale, c.Inizio() - c.RaccordoIniziale});
        Riga(TESTO("Lunghezza raccordo finale: m. %.3f fine alla progressiva m. %.3f"),
             {c.RaccordoFinale, c.Fine() + c.RaccordoFinale});
    }

    QStringList Righe;
};

struct Pendenza {
    double Valore;
    QString Nota;  // where it comes from
};

Pendenza SecondoNorme(double raggio, const Specifiche& s) {
    double pendenza = std::max(0.0, PendenzaTrasversale(s.Velocita, raggio, s.Norme));
    QString nota = Componi(Traduci("Calcolo della pendenza secondo le normative: %.3f"), {pendenza * 100});
    if (pendenza < s.PendenzaMinima) {
        pendenza = s.PendenzaMinima;
        nota += Componi(Traduci(" corretto perché inferiore a %.3f %%"), {pendenza * 100});
    }
    if (pendenza > s.PendenzaMassima) {
        pendenza = s.PendenzaMassima;
        nota += Componi(Traduci(" corretto perché superiore a %.3f %%"), {pendenza * 100});
    }
    return {pendenza, nota};
}

Pendenza Sopraelevazione(const ElementoPercorso& e, const Specifiche& s) {
    if (e.Tpc == 'M') return {e.PendC, Traduci("Pendenza impostata manualmente sulla curva")};
    if (e.Tpc == 'N') return {0, Traduci("Calcolo pendenza disabilitato sulla curva")};
    if (e.Tpc != 'G' && e.Tpc != ' ') return {0, Traduci("Non Calcolata")};
    if (s.Sopraelevazione == Specifiche::Nessuna)
        return {0, Traduci("Calcolo pendenza disabilitato globalmente")};
    if (s.Sopraelevazione == Specifiche::Fissa)
        return {s.PendenzaFissa, Traduci("Pendenza fissa impostata globalmente")};
    if (!s.ConNorme)
        return {0, Traduci("Calcolo pendenza disabilitato globalmente a causa di mancanza delle norme")};
    return SecondoNorme(e.Raggio, s);
}

// The reason for what it sets.
QString Allarga(ElementoPercorso& e, const Specifiche& s) {
    if (e.Tac == 'M') {
        e.Allum = 'P';
        return Traduci("Parametro di allargamento impostato manualmente sulla curva");
    }
    if (e.Tac == 'D') {
        e.Allum = 'T';
        return Traduci("Allargamento impostato manualmente sulla curva");
    }
    const auto imposta = [&e](char metodo, double parametro) {
        e.Allum = metodo, e.AllargC1 = e.AllargC2 = parametro;
    };
    imposta(' ', 0);
    e.Alldir = s.LatoAllargamento != 'A' ? s.LatoAllargamento : e.Raggio < s.Norme.RaggioTornante ? 'O' : 'C';
    if (e.Tac == 'N') return Traduci("Calcolo pendenza disabilitato sulla curva");
    if (e.Tac != 'G' && e.Tac != ' ') return Traduci("Non Calcolata");
    if (s.Allargamento == Specifiche::Nessuna)
        return Traduci("Calcolo allargamento disabilitato globalmente");
    if (s.Allargamento == Specifiche::Fissa) {
        imposta(s.AllargamentoSuRaggio ? 'R' : 'P', s.ParametroAllargamento);
        return Traduci("Allargamento fisso impostato globalmente");
    }
    if (!s.ConNorme)
        return Traduci("Calcolo allargamento disabilitato globalmente a causa di mancanza delle norme");
    imposta('R', s.Norme.Allargamento(s.Carreggiata, s.TrafficoIndustriale));
    return Traduci("Calcolo allargamento secondo le normative");
}

}  // namespace

Larghezze AllargamentoPieno(const ElementoPercorso& curva, const Larghezze& strada, int corsie) {
    const bool aDestra = curva.Senso == 'O';
    const double interna = aDestra ? strada.Destra : strada.Sinistra,
                 esterna = aDestra ? strada.Sinistra : strada.Destra;
    double dentro = curva.AllargC1, fuori = curva.AllargC2;
    if (curva.Allum == 'R') {
        dentro = corsie / 2.0 * DividiSicuro(dentro, std::max(0.0, curva.Raggio - interna / 2), 0);
        fuori = corsie / 2.0 * DividiSicuro(fuori, curva.Raggio + esterna / 2, 0);
    } else if (curva.Allum == 'P') {
        dentro *= interna, fuori *= esterna;
    } else if (curva.Allum != 'T') {
        return {};
    }
    if (curva.Alldir == 'O') fuori += std::exchange(dentro, 0);
    if (curva.Alldir == 'I') dentro += std::exchange(fuori, 0);
    return aDestra ? Larghezze{fuori, dentro} : Larghezze{dentro, fuori};
}

void PassaAllargamentoScritto(ElementoPercorso& curva, const ElementoPercorso& prima, const Specifiche& s) {
    if (curva.Tac == prima.Tac || (curva.Tac != 'D' && curva.Tac != 'M')) return;
    const std::optional<ElementoPiano> piano = GeometriaElemento(prima);
    if (!piano) return;
    ElementoPercorso com = prima;
    com.Senso = piano->CurvaturaInizio() < 0 ? 'O' : 'A';
    const double mezza = s.Carreggiata / 2, unita = curva.Tac == 'M' ? mezza : 1;
    const Larghezze era = AllargamentoPieno(com, {mezza, mezza}, s.Corsie);
    const bool aDestra = com.Senso == 'O';
    if (curva.AllargC1 == prima.AllargC1)
        curva.AllargC1 = DividiSicuro(aDestra ? era.Destra : era.Sinistra, unita, 0);
    if (curva.AllargC2 == prima.AllargC2)
        curva.AllargC2 = DividiSicuro(aDestra ? era.Sinistra : era.Destra, unita, 0);
    curva.Allum = curva.Tac == 'M' ? 'P' : 'T', curva.Alldir = 'C';
}

double PendenzaTrasversale(double velocita, double raggio, const Normativa& norme) {
    const auto fascia = std::ranges::find_if(norme.Attriti, [=](const auto& f) { return velocita < f.Fino; });
    return velocita * velocita / (127 * raggio) - fascia->Attrito;
}

QStringList CalcolaSensoCurve(Percorso& percorso) {
    Relazione relazione;
    for (const CurvaCircolare& c : CurveCircolari(percorso)) {
        const ElementoPercorso& e = c.Dati;
        relazione.Curva(Traduci("Curva circolare") +
                        (e.Sottotipo == "E" ? Traduci(" (Tornante)") : QString()));
        relazione.Riga(TESTO("Distanza progressiva: iniziale m. %.3f, finale m. %.3f"),
                       {c.Inizio(), c.Fine()});
        relazione.Riga(TESTO("Raggio curva: m. %.3f  Sviluppo: m. %.3f"), {e.Raggio, c.Lunghezza});
        relazione.Riga(TESTO("Inizio della curva coordinate (E,N): (%.3f,%.3f)"), {e.VI.Est, e.VI.Nord});
        relazione.Riga(TESTO("Fine della curva coordinate (E,N): (%.3f,%.3f)"), {e.VF.Est, e.VF.Nord});
        relazione.Riga(TESTO("Centro della curva coordinate (E,N): (%.3f,%.3f)"), {e.CC.Est, e.CC.Nord});
        relazione.Riga(TESTO("Direzione centro-inizio curva: g. %.4f  Direzione centro-fine curva: g. %.4f"),
                       {Azimut(e.CC, e.VI), Azimut(e.CC, e.VF)});
        relazione.Riga(
            c.Oraria() ? TESTO("Senso della curva: Orario") : TESTO("Senso della curva: Antiorario"), {});
    }
    return relazione.Righe;
}

QStringList CalcolaPendenzeCurve(Percorso& percorso, const Specifiche& s) {
    Relazione relazione;
    relazione.Righe = {
        Componi(Traduci("Normative impostate: %s"), {Traduci(s.Testi.Norme)}),
        Componi(Traduci("Velocità di progetto: %s"), {Traduci(s.Testi.Velocita)}),
        Componi(Traduci("Larghezza della carreggiata: m. %.3f"), {s.Carreggiata}),
        Componi(Traduci("Soprapendenza in raccordo curva carreggiata: %s"), {Traduci(s.Testi.SopraPendRC)}),
        Componi(Traduci("Posizione del raccordo rettifilo curva circolare: %s"),
                {Traduci(s.Testi.PendInizRacc)}),
        Componi(Traduci("Minima pendenza trasversale: %s"), {Traduci(s.Testi.MinPendTrasv)}),
        Componi(Traduci("Massima pendenza trasversale: %s"), {Traduci(s.Testi.MaxPendTrasv)})};
    for (const CurvaCircolare& c : CurveCircolari(percorso)) {
        ElementoPercorso& e = c.Dati;
        const auto [pendenza, nota] = Sopraelevazione(e, s);
        e.PendC = c.Oraria() ? -std::abs(pendenza) : std::abs(pendenza);
        if (e.Tpc != 'M' || e.Soprap < Tolleranza) e.Soprap = s.Soprapendenza;

        relazione.Curva(c, nota);
        relazione.Riga(TESTO("Pendenza trasversale in curva circolare (sopraelevazione): %% %.5f"),
                       {e.PendC * 100});
        // From the other slope of a straight, in per cent.
        const double salto = (std::abs(e.PendC) + s.Norme.PendenzaRettifilo) * 100,
                     verso = c.Oraria() ? 1 : -1;
        if (c.TipoRaccordo) {
            relazione.Riga(TESTO("Soprapendenza derivata dalla lunghezza dei raccordi %s"), {c.Raccordi()});
            relazione.Raccordi(c);
            relazione.Riga(TESTO("Soprapendenza stimata (ipotesi massima pendenza trasversale piattaforma "
                                 "+/-2.5%%) %.5f"),
                           {verso * DividiSicuro(salto, c.RaccordoIniziale, 0)});
        } else {
            const double raccordo = DividiSicuro(salto, e.Soprap, 0);
            relazione.Riga(TESTO("Incremento di pendenza ogni metro (soprapendenza): D%%/m. %.5f"),
                           {verso * e.Soprap});
            relazione.Riga(
                TESTO("Lunghezza stimata raccordo (ipotesi massima pendenza trasversale piattaforma "
                      "(+/-)2.5%%): m. %.5f"),
                {raccordo});
            relazione.Riga(TESTO("Inizio raccordo (stima) alla distanza progressiva: m. %.3f"),
                           {c.Inizio() - (s.PendenzaCentrata ? raccordo / 2 : raccordo)});
        }
    }
    return relazione.Righe;
}

QStringList CalcolaAllargamentiCurve(Percorso& percorso, const Specifiche& s) {
    Relazione relazione;
    relazione.Righe = {
        Componi(Traduci("Normative impostate: %s"), {Traduci(s.Testi.Norme)}),
        Componi(Traduci("Numero di corsie: %s"), {Traduci(s.Testi.Corsie)}),
        Componi(Traduci("Percentuale traffico industriale: %s"), {Traduci(s.Testi.PercTI)}),
        Componi(Traduci("Formula per il calcolo allargamento: %s"), {Traduci(s.Testi.AllFormula)}),
        Componi(Traduci("Parti da allargare rispetto all'asse: %s"), {Traduci(s.Testi.AllTipo)}),
        Componi(Traduci("Dimensione minima dell'allargamento: %s"), {s.AllargamentoMinimo}),
        Componi(Traduci("Allargamenti in raccordo rettifilo-curva circolare: %s"),
                {Traduci(s.Testi.AllRaccRC)}),
        Componi(Traduci("Larghezza della carreggiata: m. %.3f"), {s.Carreggiata})};
    for (const CurvaCircolare& c : CurveCircolari(percorso)) {
        const ElementoPercorso& e = c.Dati;
        relazione.Curva(c, Allarga(c.Dati, s));
        const auto larghezza = [&](const char* stimata, const char* esatta, double valore) {
            if (e.Allum == 'R') {
                relazione.Riga(stimata, {s.Corsie, valore});
            } else {
                relazione.Riga(esatta, {valore});
            }
            if (valore > Tolleranza && valore < s.AllargamentoMinimo)
                relazione.Righe.back() += Traduci(" non supera il limite minimo");
        };
        if (e.Allum == 'R')
            relazione.Riga(TESTO("Parametro allargamento in base al raggio: %.1f"), {e.AllargC1});
        if (e.Allum == 'P') relazione.Riga(TESTO("Parametro allargamento per metro : %.3f"), {e.AllargC1});
        if (e.Allum == 'T' || (e.Allum != ' ' && s.Carreggiata > 0)) {
            const double mezza = s.Carreggiata / 2;
            const Larghezze oltre = AllargamentoPieno(e, {mezza, mezza}, s.Corsie);
            const auto [interna, esterna] = c.Oraria() ? std::pair(oltre.Destra, oltre.Sinistra)
                                                       : std::pair(oltre.Sinistra, oltre.Destra);
            larghezza(TESTO("Allargamento totale interno curva (stima %d corsie): m. %.2f"),
                      TESTO("Allargamento totale interno curva: m. %.3f"), interna);
            larghezza(TESTO("Allargamento totale esterno curva (stima %d corsie): m. %.2f"),
                      TESTO("Allargamento totale esterno curva: m. %.3f"), esterna);
        }
        if (c.TipoRaccordo) {
            relazione.Riga(TESTO("Allargamento determinato dalla lunghezza dei raccordi %s"), {c.Raccordi()});
            relazione.Raccordi(c);
        } else {
            relazione.Riga(TESTO("Lunghezza raccordo rettifilo curva circolare: m. %.5f"), {c.Lunghezza});
            relazione.Riga(TESTO("Inizio raccordo alla distanza progressiva: m. %.3f"),
                           {c.Inizio() - (s.AllargamentoCentrato ? c.Lunghezza / 2 : c.Lunghezza)});
        }
    }
    return relazione.Righe;
}
