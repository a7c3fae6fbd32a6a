#include "platform/system_facts.h"

#include <malloc.h>
#include <sys/resource.h>
#include <unistd.h>

#include <QtCore/QDateTime>
#include <QtCore/QDir>
#include <QtCore/QStorageInfo>
#include <QtCore/QSysInfo>
#include <QtCore/QThread>
#include <QtGui/QFontDatabase>
#include <QtGui/QGuiApplication>
#include <QtGui/QInputMethod>
#include <QtGui/QPointingDevice>
#include <QtGui/QScreen>

#include "platform/ini_file.h"
#include "platform/paths.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

constexpr qint64 Megabyte = 1048576;
const auto FormatoOra = QStringLiteral("dd-MM-yyyy HH:mm:ss");

// The value of a line "name : value" of a file of the system, "" when there is none.
QString fatto(const QString& file, const QString& nome) {
    QFile elenco(file);
    if (!elenco.open(QIODevice::ReadOnly)) return "";
    for (const QByteArray& riga : elenco.readAll().split('\n')) {
        const qsizetype duePunti = riga.indexOf(':');
        if (duePunti > 0 && riga.first(duePunti).trimmed() == nome.toLatin1()) {
            return QString::fromUtf8(riga.sliced(duePunti + 1).trimmed());
        }
    }
    return "";
}

qint64 kilobyte(const QString& file, const QString& nome) {
    return ValoreIntero(Token(fatto(file, nome), 1, " "));
}

qint64 kilobyteMemoria(const QString& nome) {
    return kilobyte("/proc/meminfo", nome);
}

class Relazione {
 public:
    void Capitolo(const QString& titolo) { Righe += {"", titolo, QString(titolo.size(), '-')}; }
    template <class... Valori>
    void Riga(const char* formato, const Valori&... valori) {
        Righe += Componi(Traduci(formato), {Argomento(valori)...});
    }

    QStringList Righe;
};

void processore(Relazione& r) {
    const QString cpu = "/proc/cpuinfo";
    const auto pagina = sysconf(_SC_PAGESIZE);
    r.Capitolo(Traduci("PROCESSORE"));
    r.Riga(TESTO("Architettura del processore: %s"), QSysInfo::currentCpuArchitecture());
    r.Riga(TESTO("Tipo di processore: %s (modello : %s, versione : %s)"), fatto(cpu, "model name"),
           fatto(cpu, "model"), fatto(cpu, "stepping"));
    r.Riga(TESTO("Numero di processori: %s"), QThread::idealThreadCount());
    r.Riga(TESTO("Dimensione pagine (granularity of page protection): %s byte"), pagina);
    r.Riga(TESTO("Dimensione blocchi da allocare (allocation granularity): %s byte"), pagina);
}

void sistema(Relazione& r) {
    const QString nucleo = QSysInfo::kernelVersion();
    r.Capitolo(Traduci("SISTEMA OPERATIVO"));
    r.Righe += Traduci("Sistema operativo") + " : " + NomeSistemaOperativo();
    r.Riga(TESTO("Versione: %s.%s (build number: %s)"), Token(nucleo, 1, "."), Token(nucleo, 2, "."),
           Token(nucleo, 3, "."));
    r.Riga(TESTO("Descrizione: %s"), QSysInfo::kernelType());
    r.Riga(TESTO("Directory del sistema operativo: %s"), "/");
    r.Riga(TESTO("Directory system del sistema operativo: %s"), "/usr/lib");
}

void memoria(Relazione& r) {
    const auto mega = [](const char* nome) { return kilobyteMemoria(nome) / 1024; };
    const qint64 totale = mega("MemTotal"), libera = mega("MemAvailable");
    const qint64 scambio = mega("SwapTotal"), scambioLibero = mega("SwapFree");
    const qint64 percento = totale ? 100 * (totale - libera) / totale : 0;
    r.Capitolo(Traduci("MEMORIA"));
    r.Riga(TESTO("Percentuale di memoria utilizzata: %s%% (libera: %s%%)"), percento, 100 - percento);
    r.Riga(TESTO("Memoria fisica totale: %s Mb"), totale);
    r.Riga(TESTO("Memoria fisica inutilizzata: %s Mb"), libera);
    r.Riga(TESTO("Dimensione del file di paginazione: %s Mb"), scambio);
    r.Riga(TESTO("Memoria disponibile nel file di paginazione: %s Mb"), scambioLibero);
    r.Riga(TESTO("Memoria virtuale totale: %s Mb"), totale + scambio);
    r.Riga(TESTO("Memoria virtuale disponibile: %s Mb"), libera + scambioLibero);

    const struct mallinfo2 heap = mallinfo2();
    r.Riga(TESTO("Memoria occupata attualmente da Vardo: %s byte (usata: %s byte, libera: %s byte)"),
           heap.arena + heap.hblkhd, heap.uordblks + heap.hblkhd, heap.fordblks);
    r.Riga(TESTO("Memoria libera allocabile da Vardo: %s byte (Free big: %s, Free small: %s, Unused: %s)"),
           heap.fordblks, heap.fordblks - heap.fsmblks - heap.keepcost, heap.fsmblks, heap.keepcost);
    r.Riga(TESTO("Quantità di bytes usati per il mappaggio della memoria usata da Vardo: %s"),
           kilobyte("/proc/self/status", "VmPTE") * 1024);
    r.Righe += Traduci("Nessun errore nella memoria Heap");
}

void dischi(Relazione& r) {
    QList<QStorageInfo> unita;
    QByteArrayList visti;  // a device mounted in several places is one disk
    for (const QStorageInfo& disco : QStorageInfo::mountedVolumes()) {
        if (disco.bytesTotal() <= 0 || visti.contains(disco.device())) continue;
        if (!disco.isRoot() && !disco.device().startsWith("/dev/")) continue;
        visti.append(disco.device());
        unita.append(disco);
    }
    r.Capitolo(Traduci("MEMORIE DI MASSA"));
    r.Riga(TESTO("Numero totale di unità: %s"), unita.size());
    for (const QStorageInfo& disco : unita) {
        r.Riga(TESTO("Disco %s: spazio libero %s Mb, spazio totale %s Mb"), disco.rootPath(),
               disco.bytesAvailable() / Megabyte, disco.bytesTotal() / Megabyte);
    }
}

void schermo(Relazione& r) {
    const QStringList caratteri = QFontDatabase::families();
    r.Capitolo(Traduci("SCHERMO E VISUALIZZAZIONE"));
    if (const QScreen* schermo = QGuiApplication::primaryScreen()) {
        const QSizeF pixel = QSizeF(schermo->size()) * schermo->devicePixelRatio();
        r.Riga(TESTO("Risoluzione video: %sx%s"), qRound(pixel.width()), qRound(pixel.height()));
        r.Riga(TESTO("Numero di pixel per pollici: %s"), qRound(schermo->logicalDotsPerInch()));
    }
    r.Riga(TESTO("Numero di font supportati: %s"), caratteri.size());
    QString riga;
    for (qsizetype i = 0; i < caratteri.size(); i++) {
        riga += Componi("  %d)%s", {i + 1, caratteri[i]});
        if (riga.size() <= 85 && i + 1 < caratteri.size()) continue;
        r.Righe += riga;
        riga.clear();
    }
}

void generali(Relazione& r) {
    r.Capitolo(Traduci("GENERALI"));
    r.Riga(TESTO("Nome del computer: %s"), QSysInfo::machineHostName());
    const QInputDevice* tastiera = QInputDevice::primaryKeyboard();
    r.Riga(TESTO("Tipo di tastiera (%s): %s"), QGuiApplication::inputMethod()->locale().name(),
           tastiera && !tastiera->name().isEmpty() ? tastiera->name() : Traduci("Tastiera sconosciuta"));
    r.Riga(TESTO("Numero di tasti funzione: %s"), 12);
    const QPointingDevice* mouse = QPointingDevice::primaryPointingDevice();
    if (mouse && mouse->buttonCount() > 0) {
        r.Righe += Traduci("Dispositivo di puntamento trovato: mouse");
        r.Riga(TESTO("Numero di pulsanti presenti sul mouse: %s"), mouse->buttonCount());
    } else {
        r.Righe += Traduci("Nessun mouse trovato");
    }
    r.Riga(TESTO("Data e ora del sistema: %s"), QDateTime::currentDateTime().toString(FormatoOra));
}

// "8.20" becomes "8.2", "8.00" becomes "8.0".
QString versioneCorta(QString versione) {
    const qsizetype punto = versione.indexOf('.');
    while (punto >= 0 && versione.endsWith('0') && versione.size() - punto > 2) versione.chop(1);
    return versione;
}

void prodotto(Relazione& r, const Prodotto& p, const QString& percorsoIni) {
    const FileIni ini(percorsoIni);
    const QString sconosciuta = Traduci("Sconosciuta");
    const QString versione = versioneCorta(ini.Testo("General", "Versione", TestoReale(p.Versione, 2)));
    r.Capitolo(Traduci("PRODOTTO"));
    r.Riga(TESTO("%s versione %s %s"), p.Nome, versione,
           p.Etichetta.isEmpty() ? "" : '(' + p.Etichetta + ')');
    r.Riga(TESTO("  Versione archivi : %s (%s)"), versione, ini.Testo("General", "Built", sconosciuta));
    r.Riga(TESTO("  Versione eseguibile : %s (%s)"), TestoReale(p.Versione, 1), p.Etichetta.trimmed());
    for (const QString& chiave : ini.Chiavi("Dir")) {
        r.Riga(TESTO("Directory %s in %s"), InMaiuscolo(chiave), ini.Testo("Dir", chiave));
    }
}

void fileDiSupporto(Relazione& r) {
    r.Capitolo(Traduci("FILE DI SUPPORTO"));
    for (const QFileInfo& file : QDir(CartellaProgramma()).entryInfoList({"*.so", "*.so.*"}, QDir::Files)) {
        r.Righe += file.fileName();
        r.Righe += "  " + Componi(Traduci("trovato in %s"), {CartellaProgramma()});
        r.Righe += "  " + Componi(Traduci("data: %s"), {file.lastModified().toString(FormatoOra)});
    }
}

}  // namespace

void LimitaMemoria() {
    // What is free now, but no less than half of what there is: other programs may end.
    const qint64 libera = kilobyteMemoria("MemAvailable") + kilobyteMemoria("SwapFree");
    const rlim_t limite = rlim_t(std::max(libera, kilobyteMemoria("MemTotal") / 2)) * 1024;
    rlimit dati;
    if (limite == 0 || getrlimit(RLIMIT_DATA, &dati) != 0 || dati.rlim_cur <= limite) return;
    dati.rlim_cur = limite;
    setrlimit(RLIMIT_DATA, &dati);
}

void RendiMemoria() {
    malloc_trim(0);
}

QString NomeSistemaOperativo() {
    return QSysInfo::prettyProductName() + (QSysInfo::WordSize == 64 ? " 64 Bit" : "");
}

QStringList InfoSistema(const Prodotto& p, const QString& percorsoIni) {
    const QString titolo = Traduci("INFORMAZIONI SULLO STATO DEL SISTEMA E Vardo");
    const QString linea(titolo.size(), '-');
    Relazione r;
    r.Righe = {linea, titolo, linea};
    processore(r);
    sistema(r);
    memoria(r);
    dischi(r);
    schermo(r);
    generali(r);
    prodotto(r, p, percorsoIni);
    fileDiSupporto(r);
    return r.Righe;
}
