#pragma once
#include <QtCore/QHash>
#include <map>
#include <set>
#include <vector>

#include "cad/entities/drawing.h"
#include "cad/files/dxf_options.h"

class FileSicuro;

// The pairs of a file being written, and the forms that all records share.
class UscitaDxf {
 public:
    UscitaDxf(const Disegno&, const ModoSalvataggio&);

    void Coppia(int codice, QByteArrayView valore);
    void Coppia(int codice, qint64 valore);
    void Nome(int codice, QStringView);
    void Testo(int codice, QStringView);
    void Paragrafo(int codice, QStringView, double fattoreLarghezza);
    void Lunghezza(int codice, double valore);  // coordinates too
    void Rapporto(int codice, double valore);   // scales and angles: 10 decimals, zeros at the end apart
    void Punto(int n, const Punto3&);           // groups 10 + n, 20 + n, 30 + n
    void Gradi(int codice, double radianti);    // from 0 to 360

    // Before the records of an entity: whether the first of them says that it doesn't show.
    void Nascondi(bool nascosta) { DaNascondere = nascosta && NostraForma; }
    // Begins a record. One that stands for no entity of the drawing gets a new handle.
    void Record(const char* nome, Handle = 0);
    void Layer(int layer);
    void TipoLinea(int codice);
    // scarto 1: of fills. A colour by layer is only said where a reader would take another one.
    void Colore(::Colore, ::Colore seManca = ColoreDaLayer, int scarto = 0);

    QByteArray NomeLayer(int indice) const { return NomiLayer.value(indice, "0"); }
    QByteArray NomeTipoLinea(int indice) const { return NomiTipiLinea.value(indice); }
    QByteArray NomeStile(int indice) const { return NomiStili.value(indice, "STANDARD"); }
    QByteArray NomeBlocco(const QString&) const;  // empty: there is none, and other programs would mind

    const Disegno& DalDisegno;
    const OpzioniDxf& Opzioni;
    const int Decimali;
    const bool NostraForma, Utf8;  // whether only this program will read the file; how its texts are coded

    Handle ProssimoHandle;
    std::set<int> TratteggiScritti;  // whose lines the file has
    std::map<QString, int> Persi;    // what the options leave no place for, counted by kind

    // Takes the pairs out, to put them into the file.
    std::vector<QByteArray> Prendi();

 private:
    void Codice(int codice);
    void FineRiga();

    bool DaNascondere = false;

    QList<QByteArray> NomiLayer, NomiTipiLinea, NomiStili;
    QHash<QString, QByteArray> NomiBlocchi;
    QByteArray Attesa;
    std::vector<QByteArray> Pieni;
};
