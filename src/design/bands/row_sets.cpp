#include "design/bands/row_sets.h"

#include <algorithm>

#include "platform/paths.h"

namespace {

// The fields of a line.
enum { Attiva, Disposizione, Posizione, Codice, Nome, Titolo, Riserva, Campo, Altezze, Campi = 16 };

const char* const FileInsiemi = "Personal.Ini";

FileIni Archivio() {
    return FileIni(CartellaProgramma() + FileInsiemi);
}

RigaFincatura DaLinea(const QString& linea, const QString& chiave) {
    const QStringList campi = linea.split(Separatore);
    const auto reale = [&](int campo) { return ValoreReale(campi.value(campo)); };
    RigaFincatura riga;
    riga.Chiave = chiave;
    riga.Codice = campi.value(Codice).trimmed().toUpper();
    riga.Nome = riga.Layer = campi.value(Nome);
    riga.Titolo = campi.value(Titolo);
    riga.Disposizione = ValoreIntero(campi.value(Disposizione));
    riga.Modo = ModoDi(riga.Disposizione);
    riga.Attiva = ValoreIntero(campi.value(Attiva)) == 1;
    riga.Posizione = ValoreIntero(campi.value(Posizione));
    riga.Altezza = reale(Altezze), riga.AltezzaTitolo = reale(Altezze + 1);
    riga.AltezzaScritta = reale(Altezze + 2);
    riga.Campo = campi.value(Campo).trimmed().toUpper();
    riga.Originale = campi;
    return riga;
}

QString Linea(const RigaFincatura& riga) {
    QStringList campi = riga.Originale;
    campi.resize(Campi);
    campi[Attiva] = riga.Attiva ? "1" : "0";
    campi[Disposizione] = QString::number(riga.Disposizione);
    campi[Posizione] = QString::number(riga.Posizione);
    campi[Nome] = riga.Nome;
    campi[Titolo] = riga.Titolo;
    if (riga.Strato != 0) campi[Campo] = riga.Chiave;
    campi[Altezze] = TestoReale(riga.Altezza);
    campi[Altezze + 1] = TestoReale(riga.AltezzaTitolo);
    campi[Altezze + 2] = TestoReale(riga.AltezzaScritta);
    return campi.join(Separatore);
}

}  // namespace

ModoFascia ModoDi(int disposizione) {
    constexpr int PrimaFuori = 20;  // from here on values stand at the drawing
    switch (disposizione) {
        case 1:
        case 2:
            return ModoFascia::Verticale;
        case 3:
        case 10:
            return ModoFascia::FraPunti;
        case 6:
            return ModoFascia::Orizzontale;
        default:
            return disposizione > 0 && disposizione < PrimaFuori ? ModoFascia::Adatta : ModoFascia::Fuori;
    }
}

ArchivioFincature::ArchivioFincature(const QString& prefisso, const ListaStrati& strati)
    : Prefisso(prefisso), Strati(strati) {
    const auto numero = [this](const char* chiave, int massimo) {
        return std::clamp(ValoreIntero(Predefinite(chiave)), 0, massimo);
    };
    Righe = numero("#B", 99), RigheStrato = numero("#Q", 'Z' - 'A' + 1);
}

// The user's file may be older than these rows.
QString ArchivioFincature::Predefinite(const QString& chiave) const {
    const QString sezione = Prefisso.chopped(1) + "DEFAULT";
    const QString valore = Archivio().Testo(sezione, chiave);
    return valore.isEmpty() ? FileIni(QString(":/") + FileInsiemi).Testo(sezione, chiave) : valore;
}

std::vector<RigaFincatura> ArchivioFincature::Leggi(const FileIni& ini, const QString& sezione) const {
    std::vector<RigaFincatura> righe;
    for (int i = 0; i < Righe; ++i) {
        const QString chiave = 'S' + QString::number(i);
        QString linea = ini.Testo(sezione, chiave);
        if (linea.isEmpty()) linea = Predefinite(chiave);
        // Those of layers are known by their keys, and some of the others may be unused.
        if (!linea.isEmpty() || RigheStrato == 0) righe.push_back(DaLinea(linea, chiave));
    }
    int posizione = Righe;
    for (const RStrato& strato : Strati)
        for (int i = 0; i < RigheStrato; ++i, ++posizione) {
            const QString generica = QString("S") + QChar('A' + i);
            const QString chiave = generica + QString::number(strato.Codice);
            const QString linea = ini.Testo(sezione, chiave);
            const RigaFincatura nuova = DaLinea(Predefinite(generica), chiave);
            RigaFincatura riga = linea.isEmpty() ? nuova : DaLinea(linea, chiave);
            if (riga.Codice.isEmpty()) continue;
            riga.Strato = strato.Codice, riga.NomeStrato = strato.Nome;
            if (linea.isEmpty()) riga.Posizione = posizione;
            // The layer may have had another name, or be one of another job. What the user has typed stays.
            if (riga.Codice == nuova.Codice) {
                const QString prima = riga.Nome.mid(nuova.Nome.size()),
                              nome = nuova.Nome + ' ' + strato.Nome.toUpper();
                if (riga.Titolo == nuova.Titolo + prima.toLower())
                    riga.Titolo = nuova.Titolo + ' ' + strato.Nome.toLower();
                else if (riga.Titolo == riga.Nome)  // chosen from the list
                    riga.Titolo = nome;
                riga.Nome = riga.Layer = nome;
            }
            righe.push_back(riga);
        }
    return righe;
}

std::vector<FileIni::Voce> ArchivioFincature::Voci(const QString& sezione,
                                                   const std::vector<RigaFincatura>& righe) {
    std::vector<FileIni::Voce> voci;
    for (const RigaFincatura& riga : righe) voci.push_back({sezione, riga.Chiave, Linea(riga)});
    return voci;
}

QStringList ArchivioFincature::Insiemi() const {
    QStringList nomi;
    for (const QString& sezione : Archivio().Sezioni())
        if (sezione.startsWith(Prefisso, Qt::CaseInsensitive) && sezione.size() > Prefisso.size())
            nomi << sezione.sliced(Prefisso.size()).toUpper();
    return nomi;
}

std::vector<RigaFincatura> ArchivioFincature::Insieme(const QString& nome) const {
    return Leggi(Archivio(), Prefisso + nome);
}

bool ArchivioFincature::SalvaInsieme(const QString& nome, const std::vector<RigaFincatura>& righe) const {
    return Archivio().Scrivi(Voci(Prefisso + nome, righe));
}
