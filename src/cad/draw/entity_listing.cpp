#include "cad/draw/entity_listing.h"

#include <cstring>

#include "cad/entities/drawing.h"
#include "platform/code_page.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "platform/text.h"

namespace {

QString Riga(const InfoEntita& e) {
    Punto p1 = e.Punto1, p2 = e.Punto2;
    if (!e.Vertici().empty()) p1 = e.Vertici()[0];
    if (!e.Lati().empty()) p1 = e.Lati()[0].P1, p2 = e.Lati()[0].P2;
    QString riga = QString("E ") + QLatin1Char(e.Tipo) + Componi(" %7d", {e.Layer});
    const auto numeri = [&](std::initializer_list<double> valori) {
        for (const double v : valori) riga += Componi(" %15.3f", {v});
    };
    numeri({p1.Est, p1.Nord});
    if (std::strchr("CFLRE", e.Tipo)) numeri({p2.Est, p2.Nord});
    if (e.Tipo == 'E') numeri({e.Misura});
    if (std::strchr("AE", e.Tipo)) numeri({e.Angolo1, e.Angolo2});
    if (std::strchr("KT", e.Tipo)) riga += ' ' + e.Testo().trimmed().toUpper().replace('\n', ' ');
    return riga + "\r\n";
}

}  // namespace

QString ScriviElencoEntita(const Disegno& disegno, bool deiBlocchi) {
    QString testo;
    if (deiBlocchi) {
        for (const InfoBlocco& blocco : disegno.ListaBlocchi()) {
            InfoEntita testa;
            testa.Tipo = 'K';
            testa.Layer = blocco.Layer, testa.Punto1 = blocco.Base;
            testa.ModificaParti().Testo = blocco.Nome;
            testo += Riga(testa);
            for (const InfoEntita& e : blocco.Entita) testo += Riga(e);
        }
    } else {
        for (const InfoEntita& e : disegno.ListaEntita()) testo += Riga(e);
    }
    const QString file = CartellaTemporanea() + (deiBlocchi ? "LstBlock.Txt" : "LstEnt.Txt");
    return ScriviFile(file, InWindows1252(testo)) ? file : QString();
}
