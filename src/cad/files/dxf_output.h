#pragma once
#include <QtCore/QHash>
#include <map>
#include <vector>

#include "cad/entities/drawing.h"
#include "cad/files/dxf_options.h"
#include "cad/files/dxf_own_data.h"

// Before the group that an entity belongs to, in a remark.
inline constexpr const char* SegnoGruppo = "GRUPPO ";

// The pairs of a file being written, and the forms that all records share.
class UscitaDxf {
 public:
    UscitaDxf(const Disegno&, const ModoSalvataggio&);

    void Coppia(int codice, QByteArrayView valore);
    void Coppia(int codice, qint64 valore);
    void Nome(int codice, QStringView);
    void Testo(int codice, QStringView);
    void Paragrafo(int codice, QStringView, std::optional<double> larghezza);
    void Lunghezza(int codice, double valore);  // coordinates too
    void Rapporto(int codice, double valore);   // scales and angles: 10 decimals, zeros at the end apart
    void Punto(int n, const Punto3&);           // groups 10 + n, 20 + n, 30 + n
    void Gradi(int codice, double radianti);    // from 0 to 360

    // Before a record: whether it says that its entity doesn't show.
    void Nascondi(bool nascosta) { DaNascondere = nascosta && NostraForma; }
    // And to which group of a program it belongs, as a remark that others pass over.
    void Raggruppa(int gruppo) { DaRaggruppare = NostraForma ? gruppo : 0; }
    // Begins the record of an entity. One that stands for none of the drawing gets a new handle.
    void Record(const char* nome, Handle = 0);
    // Begins a table, or a row of it.
    void Tabella(const char* nome, size_t righe);
    void Riga(const char* nome, const char* classe);
    // Newer programs ask for the class to which the groups that follow belong.
    void Classe(const char* nome);
    // Our own data of the record, under a keyword: its last groups. Other programs keep or drop them.
    void Proprio(QByteArrayView chiave, QStringView valore = {});
    // The name of a row, when the file has another one.
    void NomeProprio(const QString& nome, const QByteArray& nelFile);
    void Layer(int layer);
    // What is by layer is only said where a reader would take something else.
    void TipoLinea(int codice, int seManca = TipoLineaDaLayer);
    void Colore(::Colore, ::Colore seManca = ColoreDaLayer);

    // Handles of records that others refer to.
    QByteArray Prenota() { return QByteArray::number(ProssimoHandle++, 16).toUpper(); }

    QByteArray NomeLayer(int indice) const { return NomiLayer.value(indice, "0"); }
    QByteArray NomeTipoLinea(int indice) const { return NomiTipiLinea.value(indice); }
    QByteArray NomeStile(int indice) const { return NomiStili.value(indice, "STANDARD"); }
    QByteArray NomeBlocco(const QString&) const;  // empty: there is none, and other programs would mind

    const Disegno& DalDisegno;
    const int Decimali;
    const bool NostraForma;  // nothing may be lost: what other programs don't know stands in our own data
    const bool Moderna;      // for programs that know hatches, classes and objects
    const bool Utf8;         // how texts are coded
    const OpzioniDxf Opzioni;

    Handle ProssimoHandle;
    std::map<QString, int> Persi;  // what the options leave no place for, counted by kind

    // Takes the pairs out, to put them into the file.
    std::vector<QByteArray> Prendi();

 private:
    // valore(char* dove) writes up to that many characters and gives their end.
    template <class F>
    void Scrivi(int codice, qsizetype lunghezza, F valore);
    void Chiudi();

    bool DaNascondere = false, ConDatiPropri = false;
    int DaRaggruppare = 0;

    QList<QByteArray> NomiLayer, NomiTipiLinea, NomiStili;
    QHash<QString, QByteArray> NomiBlocchi;
    QByteArray Attesa, Codificato;  // what is being written; the text at hand
    char* Fine = nullptr;           // in Attesa
    qsizetype Liberi = 0;           // behind it
    std::vector<QByteArray> Pieni;
};
