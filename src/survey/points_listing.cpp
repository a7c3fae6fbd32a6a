#include "survey/points_listing.h"

#include "jobs/archives/points.h"
#include "platform/program_folders.h"
#include "platform/text.h"

QList<Impostazione> Voci(DatiStampaPunti& d) {
    return {
        {d.DecimaliCoordinate, "STAMPE", "DecCoord", TESTO("Coordinate:"), Limiti{0, 99}},
        {d.DecimaliQuote, "STAMPE", "DecQuote", TESTO("Quote:"), Limiti{0, 99}},
        {d.SenzaQuota, "STAMPE", "PuntiQuotaScon", TESTO("Stampare anche i punti con quota sconosciuta")}};
}

QStringList TitoliPunti() {
    const FileIni ini(FileIniPrincipale());
    QStringList titoli;
    for (const char* usuale :
         {TESTO("Punto"), TESTO("Descrizione"), TESTO("Est"), TESTO("Nord"), TESTO("Quota")}) {
        const QString chiave = "PuntiTitoloC" + QString::number(titoli.size());
        titoli += ini.Testo("EDITAINPUTMANUALE", chiave, Traduci(usuale)).trimmed();
    }
    return titoli;
}

Listato ListatoPunti(const Tabella& punti, const QString& lavoro, const DatiStampaPunti& dati) {
    const QStringList titoli = TitoliPunti();
    const int nota = punti.Campo(u"NOTA1");
    const auto larghezza = [&punti](QStringView campo) {
        const int indice = punti.Campo(campo);
        return indice < 0 ? 1 : punti.Campi()[indice].Larghezza;
    };
    Listato elenco;
    elenco.Colonna(titoli[0], larghezza(u"NUM"));
    elenco.Colonna(titoli[1], larghezza(u"DESCRIZION"));
    elenco.Colonna(titoli[2], larghezza(u"EST"), Decimali(dati.DecimaliCoordinate));
    elenco.Colonna(titoli[3], larghezza(u"NORD"), Decimali(dati.DecimaliCoordinate));
    elenco.Colonna(titoli[4], larghezza(u"QUOTA1"), Decimali(dati.DecimaliQuote));
    if (nota >= 0) elenco.Colonna(Traduci("Nota") + ';' + titoli[4], larghezza(u"NOTA1"));
    elenco.Titolo(Componi(Traduci("Stampa archivio dei punti del lavoro %s"), {lavoro}));
    elenco.Spazio();

    const Legame<PuntoRilievo> legame(punti);
    int tralasciati = 0;
    for (int riga = 0; riga < punti.Righe(); ++riga) {
        const PuntoRilievo punto = legame.Leggi(punti, riga);
        if (!punto.Quota && !dati.SenzaQuota) {
            ++tralasciati;
            continue;
        }
        const Listato::Valore quota =
            punto.Quota ? Listato::Valore(punto.Quota) : TestoReale(SenzaQuota, 3);  // never rounded
        std::vector<Listato::Valore> valori = {punto.Nome, punto.Descrizione, punto.Est, punto.Nord, quota};
        if (nota >= 0) valori.push_back(punti.Testo(riga, nota));
        elenco.Riga(valori);
    }
    if (tralasciati > 0) {
        elenco.Spazio();
        elenco.Testo(Componi(Traduci("Punti con quota sconosciuta, tralasciati: %s"), {tralasciati}));
    }
    return elenco;
}
