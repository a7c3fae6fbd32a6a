#include "design/bands/row_sets.h"

#include "jobs/job.h"
#include "platform/paths.h"

namespace {

// The fields of a line.
enum { Attiva, Direzione, Posizione, Codice, Nome, Titolo, Riserva, Campo, Altezze, Campi = 16 };

const char* const FileInsiemi = "Personal.Ini";

FileIni Archivio() {
    return FileIni(CartellaProgramma() + FileInsiemi);
}

QString Chiave(size_t riga) {
    return 'S' + QString::number(riga);
}

ModoFascia Modo(int direzione) {
    switch (direzione) {
        case 1:
        case 2:
            return ModoFascia::Verticale;
        case 3:
            return ModoFascia::FraPunti;
        default:
            return direzione > 0 ? ModoFascia::Adatta : ModoFascia::Fuori;
    }
}

RigaFincatura DaLinea(const QString& linea) {
    const QStringList campi = linea.split(Separatore);
    const auto reale = [&](int campo) { return ValoreReale(campi.value(campo)); };
    RigaFincatura riga;
    riga.Nome = riga.Layer = campi.value(Nome);
    riga.Titolo = campi.value(Titolo);
    riga.Modo = Modo(ValoreIntero(campi.value(Direzione)));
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
    campi[Posizione] = QString::number(riga.Posizione);
    campi[Titolo] = riga.Titolo;
    campi[Altezze] = TestoReale(riga.Altezza);
    campi[Altezze + 1] = TestoReale(riga.AltezzaTitolo);
    campi[Altezze + 2] = TestoReale(riga.AltezzaScritta);
    return campi.join(Separatore);
}

}  // namespace

std::vector<RigaFincatura> ArchivioFincature::Leggi(const FileIni& ini, const QString& sezione) const {
    const QString predefinite = Prefisso.chopped(1) + "DEFAULT";
    // The file may be older than these rows.
    const FileIni fornito(QString(":/") + FileInsiemi);
    std::vector<RigaFincatura> righe;
    for (int i = 0; i < Righe; ++i) {
        QString linea = ini.Testo(sezione, Chiave(i));
        if (linea.isEmpty()) linea = Archivio().Testo(predefinite, Chiave(i));
        if (linea.isEmpty()) linea = fornito.Testo(predefinite, Chiave(i));
        righe.push_back(DaLinea(linea));
    }
    return righe;
}

std::vector<FileIni::Voce> ArchivioFincature::Voci(const QString& sezione,
                                                   const std::vector<RigaFincatura>& righe) {
    std::vector<FileIni::Voce> voci;
    for (size_t i = 0; i < righe.size(); ++i) voci.push_back({sezione, Chiave(i), Linea(righe[i])});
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
