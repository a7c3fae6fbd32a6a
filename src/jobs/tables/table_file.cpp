#include "jobs/tables/table_file.h"

#include <QtCore/QDate>
#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QtEndian>
#include <algorithm>
#include <numeric>

#include "jobs/tables/table_lock.h"
#include "platform/file_set.h"
#include "platform/ini_file.h"
#include "platform/messages.h"
#include "platform/paths.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

// A header of 32 bytes, as many for each field, an end mark; then the records.
constexpr int ByteTestata = 32, ByteCampo = 32;
constexpr char FineCampi = 0x0D, FineFile = 0x1A;
constexpr char DBaseIII = 0x03, CodiceWindows1252 = 0x03;
constexpr int PostoData = 1, PostoRecord = 4, PostoTestata = 8, PostoLunghezza = 10, PostoIndice = 28,
              PostoCodice = 29;
constexpr int PostoTipo = 11, PostoLarghezza = 16, PostoDecimali = 17;
constexpr int LunghezzaNome = 10, MassimiCampi = 255;

int Intero16(const QByteArray& byte, int posto) {
    return qFromLittleEndian<quint16>(byte.constData() + posto);
}

// Some programs use the decimals of texts for widths above 255.
std::vector<CampoTabella> LeggiCampi(const QByteArray& testata, bool testiLunghi) {
    std::vector<CampoTabella> campi;
    for (int da = ByteTestata; da + ByteCampo < testata.size() && testata[da] != FineCampi; da += ByteCampo) {
        const QByteArrayView campo = QByteArrayView(testata).sliced(da, ByteCampo);
        CampoTabella c{QString::fromLatin1(campo.first(qstrnlen(campo.data(), LunghezzaNome + 1))).trimmed(),
                       char(toupper(campo[PostoTipo])), uchar(campo[PostoLarghezza]),
                       uchar(campo[PostoDecimali])};
        if (c.Tipo == 'C' && testiLunghi) c.Larghezza += 256 * c.Decimali;
        if (c.Tipo == 'C') c.Decimali = 0;
        campi.push_back(c);
    }
    return campi;
}

int Somma(const std::vector<CampoTabella>& campi) {
    return std::accumulate(campi.begin(), campi.end(), 1,
                           [](int somma, const CampoTabella& campo) { return somma + campo.Larghezza; });
}

QByteArray NuovaTestata(const std::vector<CampoTabella>& campi) {
    QByteArray testata(ByteTestata, 0);
    testata[0] = DBaseIII;
    testata[PostoCodice] = CodiceWindows1252;
    for (const CampoTabella& c : campi) {
        QByteArray campo = c.Nome.toLatin1().left(LunghezzaNome).leftJustified(ByteCampo, 0);
        campo[PostoTipo] = c.Tipo;
        campo[PostoLarghezza] = char(c.Larghezza % 256);
        campo[PostoDecimali] = char(c.Tipo == 'C' ? c.Larghezza / 256 : c.Decimali);
        testata += campo;
    }
    testata += FineCampi;
    qToLittleEndian<quint16>(quint16(testata.size()), testata.data() + PostoTestata);
    return testata;
}

}  // namespace

struct ProvenienzaTabella {
    QString File;
    ImprontaFile Impronta;
};

std::optional<Tabella> LeggiTabella(const QString& percorso, QString* errore, RigheVolute volute) {
    ConcludiSalvataggio(percorso);
    // Before the reading: who writes in between is noticed.
    const ImprontaFile impronta(percorso);
    QFile file(PercorsoReale(percorso));
    if (!file.open(QIODevice::ReadOnly)) {
        if (errore) *errore = file.errorString();
        return {};
    }
    std::optional<Tabella> tabella = LeggiTabella(file, errore, volute);
    if (tabella)
        tabella->Provenienza =
            std::make_shared<ProvenienzaTabella>(ProvenienzaTabella{PercorsoReale(percorso), impronta});
    return tabella;
}

std::optional<Tabella> LeggiTabella(QIODevice& file, QString* errore, RigheVolute volute) {
    const auto rifiuta = [errore](const QString& motivo) {
        if (errore) *errore = motivo;
        return std::optional<Tabella>();
    };
    QByteArray testata = file.read(ByteTestata);
    const QString nessunaTabella = Traduci("Il file non è una tabella DBF");
    if (testata.size() < ByteTestata) return rifiuta(nessunaTabella);
    qint64 righe = qFromLittleEndian<quint32>(testata.constData() + PostoRecord);
    const int lunghezza = Intero16(testata, PostoLunghezza);
    testata += file.read(Intero16(testata, PostoTestata) - ByteTestata);
    if (testata.size() != Intero16(testata, PostoTestata)) return rifiuta(nessunaTabella);

    std::vector<CampoTabella> campi = LeggiCampi(testata, false);
    if (Somma(campi) != lunghezza) campi = LeggiCampi(testata, true);
    const bool larghezzeGiuste = std::all_of(campi.begin(), campi.end(), [](const CampoTabella& campo) {
        return campo.Tipo != 'I' || campo.Larghezza == sizeof(qint32);
    });
    if (campi.empty() || !larghezzeGiuste || Somma(campi) != lunghezza) return rifiuta(nessunaTabella);
    const qint64 presenti = (file.size() - testata.size()) / lunghezza;
    if (volute.AncheMutila) righe = std::min(righe, presenti);
    if (presenti < righe || righe > INT_MAX) {
        return rifiuta(Componi(Traduci("Il file è danneggiato: contiene %d righe su %d"), {presenti, righe}));
    }

    Tabella tabella(std::move(campi));
    const qint64 perGruppo = std::max(1, 32768 / lunghezza);
    for (qint64 lette = 0; lette < righe; lette += perGruppo) {
        const qint64 byte = std::min(perGruppo, righe - lette) * lunghezza;
        QByteArray gruppo = file.read(byte);
        if (gruppo.size() != byte) return rifiuta(file.errorString());
        tabella.Inizi.push_back(int(lette));
        tabella.Gruppi.push_back(std::move(gruppo));
    }
    tabella.NumeroRighe = int(righe);
    tabella.Testata = testata;
    if (!volute.AncheEliminate) tabella.TogliEliminate();
    return tabella;
}

QByteArrayList ByteTabella(const Tabella& tabella) {
    QByteArray testata = tabella.Testata.isEmpty() ? NuovaTestata(tabella.Campi()) : tabella.Testata;
    const QDate oggi = QDate::currentDate();
    testata[PostoData] = char(oggi.year() - 1900);
    testata[PostoData + 1] = char(oggi.month());
    testata[PostoData + 2] = char(oggi.day());
    qToLittleEndian<quint32>(quint32(tabella.Righe()), testata.data() + PostoRecord);
    qToLittleEndian<quint16>(quint16(tabella.LunghezzaRecord), testata.data() + PostoLunghezza);
    // An index of another program would no longer match its table.
    testata[PostoIndice] = char(testata[PostoIndice] & ~1);

    QByteArrayList pezzi = {testata};
    for (const QByteArray& gruppo : tabella.Gruppi) pezzi += gruppo;
    pezzi += QByteArray(1, FineFile);
    return pezzi;
}

bool ScriviTabella(const Tabella& tabella, const QString& percorso, QString* errore) {
    const bool riuscito = ScriviInsieme({}, {{percorso, ByteTabella(tabella)}}, errore);
    if (riuscito) SegnaSalvata(tabella, percorso);
    return riuscito;
}

bool CambiataDaAltri(const Tabella& tabella, const QString& percorso) {
    const auto& letta = tabella.Provenienza;
    return letta && letta->File == PercorsoReale(percorso) && letta->Impronta != ImprontaFile(percorso) &&
           QFileInfo(letta->File).dir().exists();  // or the writing tells that it is gone
}

void SegnaSalvata(const Tabella& tabella, const QString& percorso) {
    const auto& letta = tabella.Provenienza;
    if (letta && letta->File == PercorsoReale(percorso)) letta->Impronta = ImprontaFile(percorso);
}

std::optional<Tabella> ApriTabella(const QString& percorso, Interlocutore& voce, RigheVolute volute) {
    if (!EsisteFile(percorso)) {
        voce.Messaggio(Componi(Traduci("File %s non trovato !"), {percorso}), SoloOk | IconaErrore);
        return {};
    }
    QString errore;
    if (std::optional<Tabella> tabella = LeggiTabella(percorso, &errore, volute)) return tabella;
    const QString motivo =
        Componi(Traduci("File %s occupato o non corretto"), {percorso}) + "\n(" + errore + ')';
    volute.AncheMutila = true;
    std::optional<Tabella> resto = LeggiTabella(percorso, nullptr, volute);
    if (!resto) {
        voce.Messaggio(motivo, SoloOk | IconaErrore);
        return {};
    }
    const QString copia = percorso + ".OLD";
    const QString domanda =
        Componi(Traduci("Aprire le righe rimaste? Il file com'è ora resta in %s"), {copia});
    if (voce.Messaggio(motivo + "\n\n" + domanda, SiNo | IconaAvviso | SecondoPredefinito) != RispostaSi)
        return {};
    if (CopiaFile(percorso, copia, &errore)) return resto;
    voce.Messaggio(errore, SoloOk | IconaErrore);
    return {};
}

bool ChiediSeSostituire(const QStringList& file, Interlocutore& voce) {
    QStringList cambiati, spariti;
    for (const QString& percorso : file)
        (EsisteFile(percorso) ? cambiati : spariti) += QFileInfo(percorso).fileName();
    const QString motivo =
        spariti.isEmpty()
            ? Componi(Traduci("Qualcuno ha cambiato %s mentre era aperto qui. Salvando adesso le sue "
                              "modifiche vanno perse."),
                      {cambiati.join(", ")})
            : Componi(Traduci("%s non c'è più in %s. Forse la cartella non è collegata."),
                      {spariti.join(", "), QFileInfo(file.front()).path()});
    return voce.Messaggio(motivo + "\n\n" + Traduci("Salvare lo stesso?"),
                          SiNo | IconaAvviso | SecondoPredefinito) == RispostaSi;
}

bool PuoSostituire(const Tabella& tabella, const QString& percorso, Interlocutore& voce) {
    return !CambiataDaAltri(tabella, percorso) || ChiediSeSostituire({percorso}, voce);
}

bool SalvaTabella(const Tabella& tabella, const QString& percorso, Interlocutore& voce) {
    PresaTabelle presa;
    if (!presa.PrendiLavoro(percorso)) {
        voce.Messaggio(Componi(Traduci("%s è in uso da %s: nessuna modifica."),
                               {QFileInfo(percorso).fileName(), presa.Chi()}),
                       IconaAvviso);
        return false;
    }
    if (!PuoSostituire(tabella, percorso, voce)) return false;
    QString errore;
    if (ScriviTabella(tabella, percorso, &errore)) return true;
    voce.Messaggio(Componi(Traduci("Impossibile scrivere il file %s"), {percorso}) + "\n(" + errore + ')',
                   SoloOk | IconaErrore);
    return false;
}

bool RifiutaValore(Interlocutore& voce) {
    voce.Messaggio(Traduci("Un valore è troppo grande per il suo campo: nessuna modifica."), IconaErrore);
    return false;
}

std::optional<Tabella> NuovaTabella(const QString& struttura, const QString& file, QString* errore) {
    const auto rifiuta = [errore](const QString& motivo) {
        if (errore) *errore = motivo;
        return std::optional<Tabella>();
    };
    const QString mancano = Componi(Traduci("Mancano le informazioni sulla creazione del file %s"), {file});
    const FileIni catalogo(CartellaProgramma() + "struct.inf");
    const int numero = catalogo.Intero(struttura, "Lenght");
    if (numero < 1) return rifiuta(mancano);

    std::vector<CampoTabella> campi;
    for (int i = 1; i <= numero; ++i) {
        const QString chiave = "C" + QString::number(i), riga = catalogo.Testo(struttura, chiave);
        if (!catalogo.Contiene(struttura, chiave)) return rifiuta(mancano);  // the catalogue was cut off
        if (riga.trimmed().isEmpty()) continue;
        QStringList parti = riga.split(',');
        parti.resize(4);
        for (QString& parte : parti) parte = parte.trimmed();
        const QString tipo = parti[1].toUpper();
        const std::optional<int> larghezza = LeggiIntero(parti[2]), decimali = LeggiIntero(parti[3]);
        QString motivo;
        if (!IniziaConLettera(parti[0]) || parti[0].size() > LunghezzaNome) {
            motivo = Traduci("nome del campo non valido");
        } else if (tipo.size() != 1 || !QString("CNFDL").contains(tipo)) {
            motivo = Traduci("tipo del campo non valido");
        } else if (!larghezza || !decimali || *larghezza < 1 || *larghezza > (tipo == "C" ? 254 : 20) ||
                   *decimali < 0 || (*decimali > 0 && *decimali > *larghezza - 2)) {
            motivo = Traduci("larghezza o decimali non validi");
        } else if (campi.size() == MassimiCampi) {
            motivo = Traduci("troppi campi");
        }
        if (!motivo.isEmpty()) {
            return rifiuta(
                Componi(Traduci("Errore nella creazione del file %s alla posizione %s (%s, %s, %s, %s)"),
                        {file, i, parti[0], tipo, parti[2], parti[3]}) +
                "\n(" + motivo + ')');
        }
        campi.push_back({parti[0], tipo[0].toLatin1(), *larghezza, *decimali});
    }
    if (campi.empty()) return rifiuta(mancano);
    return Tabella(std::move(campi));
}
