#pragma once
#include "cad/entities/drawing.h"
#include "cad/tables/new_drawing.h"

// What a program's new drawing has before the file adds to it.
inline Disegno DisegnoIniziale() {
    Disegno disegno;
    Tabelle& tab = disegno.ModificaTabelle();
    tab = TabelleIniziali();
    tab.ListaStiliTratteggio = {{"MATTONI", {{0, 0, 0, 1}}}, {"PRATO", {{0, 0, 0, 2, 0.5}}}};
    InfoFonte& fonte = tab.ListaFonti.emplace_back();
    fonte.NomeFile = "TXT.FNT";
    fonte.Altezza = 10;
    for (auto& glifo : fonte.Glifi) glifo = {{false, 8, 0}};
    fonte.Glifi['\n'] = {{false, 0, -15}};
    return disegno;
}

// A drawing with everything that a file must keep.
inline Disegno DisegnoCompleto() {
    Disegno disegno = DisegnoIniziale();
    Tabelle& tab = disegno.ModificaTabelle();
    tab.ListaTipiLinea.push_back(
        {"RECINTO",
         "steccato",
         {{Tratto::Linea, 2}, {Tratto::Spazio, 0.5}, {Tratto::Punto, 0}, {Tratto::Croce, 0.25}}});
    tab.ListaLayer.push_back({"Città è più", ColoreRgb(128, 0, 0), 3, true});
    tab.ListaLayer.push_back({"NERO", Nero});
    tab.ListaStiliTesto.push_back({"CORSIVO", 0, 2.5, 0.8});

    disegno.Valori.Angoli = {PiGreco / 200, 1, 1};
    disegno.Valori.DecimaliAngoli = 4;
    disegno.Valori.ScalaTipoLinea = 2.5;
    disegno.Valori.StilePuntoCorrente = 34;
    disegno.Valori.DimensionePunto = 7;

    const Punto3 p{1650000.1234, 4870000.5678, 12.5};
    const auto nuova = [&](char tipo, int layer = 1, Colore colore = ColoreDaLayer,
                           int tipoLinea = TipoLineaDaLayer) {
        InfoEntita e;
        e.Tipo = tipo, e.Layer = layer, e.Colore = colore, e.TipoLinea = tipoLinea;
        const bool conPosto = tipo != 'O' && tipo != 'H';
        if (conPosto) e.Punto1 = p;
        return e;
    };
    const std::vector<Lato> quadrato = {
        {{0, 0}, {10, 0}, 255}, {{10, 0}, {10, 10}}, {{10, 10}, {0, 10}}, {{0, 10}, {0, 0}}};

    // Every form of colour: the small numbers are those that could be taken for the palette's.
    for (const Colore colore :
         {ColoreDaLayer, ColoreDaBlocco, 0, 1, 128, 254, 255, 256, 257, 0x8000FF, Bianco}) {
        InfoEntita linea = nuova('L', 0, colore);
        linea.Punto2 = {p.Est + 10, p.Nord, SenzaQuota};
        disegno.Aggiungi(linea);
    }
    InfoEntita punto = nuova('P');
    punto.Congelata = true;
    disegno.Aggiungi(punto);
    InfoEntita cerchio = nuova('C', 2, 255, 1);
    cerchio.Misura = 3.25;
    cerchio.Punto2 = {p.Est + 3.25, p.Nord, p.Quota};
    disegno.Aggiungi(cerchio);
    InfoEntita arco = nuova('A', 1, 255, TipoLineaDaBlocco);
    arco.Misura = 5000;
    arco.Angolo1 = 6, arco.Angolo2 = 7.123456789;
    disegno.Aggiungi(arco);
    InfoEntita ellisse = nuova('E');
    ellisse.Punto2 = {3, 4};
    ellisse.Misura = 1. / 3;
    ellisse.Angolo1 = 1, ellisse.Angolo2 = 4;
    disegno.Aggiungi(ellisse);
    ellisse.Angolo1 = 0, ellisse.Angolo2 = 2 * PiGreco;
    disegno.Aggiungi(ellisse);

    InfoEntita polilinea = nuova('O', 1, 255);
    polilinea.Chiusa = true;
    polilinea.ModificaParti().Vertici = {
        {{0, 0, 1}, 0.5, 1}, {{10, 0, 1}, -1. / 3, 2, 1, 5}, {{10, 10, 1}, 0, 1}, {{0, 0, 1}, 0, 1, -1, 255}};
    disegno.Aggiungi(polilinea);
    polilinea.Arrotondata = true;
    polilinea.ModificaParti().Vertici[1].Quota = 3;
    disegno.Aggiungi(polilinea);
    polilinea.Arrotondata = false;  // arcs in space
    disegno.Aggiungi(polilinea);

    InfoEntita testo = nuova('T', 2);
    testo.Misura = 2;
    testo.Angolo1 = 0.3;
    testo.ModificaParti().Testo = "  5 € a m², 100%% m^2 R^T^ \\U+0041 {ж} ";
    testo.ModificaParti().FattoreLarghezza = 0.85;
    testo.ModificaParti().StileTesto = 1;
    disegno.Aggiungi(testo);
    testo.SottoTipo = SottoTipoTesto::Paragrafo;
    testo.ModificaParti().Testo = "  prima {riga}\n seconda \\P %%c\n\nquarta^A è l'ultima\x01";
    disegno.Aggiungi(testo);
    testo.SottoTipo = SottoTipoTesto::DefinizioneAttributo;
    testo.FlagAttributo = AttributoInvisibile;
    testo.ModificaParti().Testo.clear();
    testo.ModificaParti().Etichetta = "QUOTA";
    testo.ModificaParti().Richiesta = "Quanto è alto?";
    disegno.Aggiungi(testo);

    InfoEntita riempita = nuova('H', 1, 77);
    riempita.ModificaParti().Lati = quadrato;
    for (Lato& lato : riempita.ModificaParti().Lati) lato.Colore = ColoreDaLayer;
    riempita.ModificaParti().Tratteggio = 1;
    riempita.ModificaParti().ScalaTratteggio = -1;
    riempita.ModificaParti().AngoloTratteggio = 0.7;
    riempita.ModificaParti().OrigineTratteggio = {1, 2};
    disegno.Aggiungi(riempita);
    riempita.Tipo = 'R', riempita.TipoLinea = 1;
    riempita.ModificaParti().Lati = quadrato;
    riempita.ModificaParti().ColoreRiempimento = ColoreDaLayer;
    riempita.ModificaParti().BordiInterni = {{{{{2, 2}, {3, 2}}, {{3, 2}, {3, 3}}, {{3, 3}, {2, 2}}}, 1, 5}};
    disegno.Aggiungi(riempita);
    riempita.Tipo = 'F';
    riempita.ModificaParti().BordiInterni.clear();
    riempita.ModificaParti().Lati = {{{0, 0, 1}, {5, 0, 2}}, {{5, 0, 2}, {5, 5, 3}}, {{5, 5, 3}, {0, 0, 1}}};
    riempita.ModificaParti().ColoreRiempimento = 9;
    riempita.ModificaParti().Tratteggio = TratteggioPieno;
    disegno.Aggiungi(riempita);

    InfoBlocco blocco{"ALBERO È ALTO", "chioma più tronco", {}, 1};
    for (const InfoEntita& e : disegno.ListaEntita()) {
        blocco.Entita.push_back(e);
        blocco.Entita.back().Handle = 0;
    }
    disegno.ModificaBlocchi() = {blocco};
    InfoEntita inserimento = nuova('K', 2, ColoreDaBlocco);
    inserimento.Punto2 = {0.001, -2, 1};
    inserimento.Angolo1 = PiGreco / 2;
    inserimento.ModificaParti().Testo = blocco.Nome;
    testo.SottoTipo = SottoTipoTesto::Attributo;
    testo.ModificaParti().Testo = "12.5\nm";
    testo.ModificaParti().Richiesta.clear();
    inserimento.ModificaParti().Attributi = {testo, testo};
    disegno.Aggiungi(inserimento);
    return disegno;
}
