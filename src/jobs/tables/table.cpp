#include "jobs/tables/table.h"

#include <QtCore/QtEndian>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

#include "platform/code_page.h"
#include "platform/numbers.h"
#include "platform/text.h"

namespace {

constexpr int ByteGruppo = 1 << 15;

constexpr char Valida = ' ', Cancellata = '*';

// Without the blanks, or the zero bytes of some programs, that fill the field.
QByteArrayView SenzaRiempimento(QByteArrayView byte) {
    while (!byte.isEmpty() && (byte.back() == ' ' || byte.back() == 0)) byte.chop(1);
    return byte;
}

// A row becomes a line of other files: what was pasted loses its line ends.
QString InUnaRiga(QString testo) {
    const auto stacca = [](QChar c) { return c == u'\n' || c == u'\r' || c == u'\t'; };
    if (std::none_of(testo.cbegin(), testo.cend(), stacca)) return testo;
    while (!testo.isEmpty() && stacca(testo.back())) testo.chop(1);
    testo.replace("\r\n", " ");
    std::replace_if(testo.begin(), testo.end(), stacca, u' ');
    return testo;
}

}  // namespace

Tabella::Tabella(std::vector<CampoTabella> campi) : ICampi(std::move(campi)) {
    for (const CampoTabella& campo : ICampi) {
        Posizioni.push_back(LunghezzaRecord);
        LunghezzaRecord += campo.Larghezza;
    }
}

int Tabella::Campo(QStringView nome) const {
    const auto trovato = std::find_if(ICampi.begin(), ICampi.end(), [nome](const CampoTabella& campo) {
        return nome.compare(campo.Nome, Qt::CaseInsensitive) == 0;
    });
    return trovato == ICampi.end() ? -1 : int(trovato - ICampi.begin());
}

QByteArrayView Tabella::Record(int riga) const {
    const auto gruppo = size_t(std::upper_bound(Inizi.begin(), Inizi.end(), riga) - Inizi.begin()) - 1;
    return QByteArrayView(Gruppi[gruppo])
        .sliced(qsizetype(riga - Inizi[gruppo]) * LunghezzaRecord, LunghezzaRecord);
}

char* Tabella::ModificaRecord(int riga) {
    const auto gruppo = size_t(std::upper_bound(Inizi.begin(), Inizi.end(), riga) - Inizi.begin()) - 1;
    return Gruppi[gruppo].data() + qsizetype(riga - Inizi[gruppo]) * LunghezzaRecord;
}

QByteArrayView Tabella::Byte(int riga, int campo) const {
    if (campo < 0) return " ";
    return Record(riga).sliced(Posizioni[campo], ICampi[campo].Larghezza);
}

QString Tabella::Testo(int riga, int campo) const {
    if (campo < 0) return {};
    const QByteArrayView byte = Byte(riga, campo);
    switch (ICampi[campo].Tipo) {
        case 'I':
            return QString::number(qFromLittleEndian<qint32>(byte.data()));
        case 'D': {
            const QDate data = QDate::fromString(QString::fromLatin1(byte), "yyyyMMdd");
            return data.toString("dd-MM-yyyy");
        }
        case 'N':
        case 'F':
        case 'L':
            return QString::fromLatin1(byte).trimmed();
        default:
            return DaWindows1252(SenzaRiempimento(byte));
    }
}

// Writing what is there already changes nothing.
void Tabella::Metti(int riga, int campo, QByteArrayView byte) {
    if (Byte(riga, campo) == byte) return;
    std::memcpy(ModificaRecord(riga) + Posizioni[campo], byte.data(), byte.size());
}

std::optional<double> Tabella::Numero(int riga, int campo) const {
    if (campo < 0) return {};
    const QByteArrayView byte = Byte(riga, campo);
    if (ICampi[campo].Tipo == 'I') return qFromLittleEndian<qint32>(byte.data());
    return LeggiReale(SenzaRiempimento(byte));
}

int Tabella::Intero(int riga, int campo) const {
    const double valore = Numero(riga, campo).value_or(0);
    return std::abs(valore) < 2e9 ? int(std::lround(valore)) : 0;
}

bool Tabella::Scrivi(int riga, int campo, const QString& testo) {
    if (campo < 0) return true;
    const CampoTabella& c = ICampi[campo];
    QByteArray byte;
    bool entra = true;
    if (c.Numerico()) {
        const std::optional<double> numero = LeggiReale(testo);
        return (numero || testo.trimmed().isEmpty()) && Scrivi(riga, campo, numero);
    }
    if (c.Tipo == 'C') {
        const QString riga = InUnaRiga(testo);
        byte = InWindows1252(riga);
        entra = byte.size() <= c.Larghezza && DaWindows1252(byte) == riga;
    } else if (c.Tipo == 'D') {
        const QDate data = LeggiData(testo);
        if (!data.isValid() && !testo.trimmed().isEmpty()) return false;
        byte = data.toString("yyyyMMdd").toLatin1();
    } else if (c.Tipo == 'L') {
        byte = testo.trimmed().left(1).toUpper().toLatin1();
        if (!byte.isEmpty() && !QByteArrayView("TFYNS?").contains(byte[0])) return false;
    } else {
        return false;
    }
    byte.truncate(c.Larghezza);
    Metti(riga, campo, byte.leftJustified(c.Larghezza));
    return entra;
}

bool Tabella::Scrivi(int riga, int campo, std::optional<double> numero) {
    if (campo < 0) return true;
    const CampoTabella& c = ICampi[campo];
    if (numero && !std::isfinite(*numero)) return false;
    if (c.Tipo == 'I') {
        if (std::abs(numero.value_or(0)) > INT_MAX) return false;
        QByteArray byte(4, 0);
        qToLittleEndian<qint32>(qint32(std::lround(numero.value_or(0))), byte.data());
        Metti(riga, campo, byte);
        return true;
    }
    if (!c.Numerico()) return Scrivi(riga, campo, TestoReale(numero));
    QByteArray cifre;
    if (numero) {
        AccodaReale(cifre, *numero, c.Decimali);
        for (int decimali = c.Decimali; cifre.size() > c.Larghezza && --decimali > 0;) {
            cifre.clear();
            AccodaReale(cifre, *numero, decimali);
        }
        if (cifre.size() > c.Larghezza) return false;
    }
    Metti(riga, campo, cifre.rightJustified(c.Larghezza));
    return true;
}

void Tabella::Numera() {
    Gruppi.erase(
        std::remove_if(Gruppi.begin(), Gruppi.end(), [](const QByteArray& g) { return g.isEmpty(); }),
        Gruppi.end());
    Inizi.resize(Gruppi.size());
    NumeroRighe = 0;
    for (size_t i = 0; i < Gruppi.size(); ++i) {
        Inizi[i] = NumeroRighe;
        NumeroRighe += int(Gruppi[i].size() / LunghezzaRecord);
    }
}

// At the end, in a group of its own or in the last one.
void Tabella::Mettila(QByteArray gruppo) {
    if (gruppo.isEmpty()) return;
    const int righe = int(gruppo.size() / LunghezzaRecord);
    if (!Gruppi.empty() && Gruppi.back().size() + gruppo.size() <= ByteGruppo) {
        Gruppi.back().append(gruppo);
    } else {
        Inizi.push_back(NumeroRighe);
        Gruppi.push_back(std::move(gruppo));
    }
    NumeroRighe += righe;
}

QByteArray Tabella::RigaVuota() const {
    QByteArray record(LunghezzaRecord, ' ');
    for (size_t campo = 0; campo < ICampi.size(); ++campo)
        if (ICampi[campo].Tipo == 'I') std::memset(record.data() + Posizioni[campo], 0, 4);
    return record;
}

int Tabella::Aggiungi() {
    Mettila(RigaVuota());
    return NumeroRighe - 1;
}

void Tabella::Inserisci(int riga, int numero) {
    if (riga >= NumeroRighe) {
        for (int i = 0; i < numero; ++i) Aggiungi();
        return;
    }
    const auto gruppo = size_t(std::upper_bound(Inizi.begin(), Inizi.end(), riga) - Inizi.begin()) - 1;
    QByteArray& byte = Gruppi[gruppo];
    const qsizetype posto = qsizetype(riga - Inizi[gruppo]) * LunghezzaRecord;
    byte.insert(posto, RigaVuota().repeated(numero));
    if (byte.size() > 2 * ByteGruppo) {
        const qsizetype meta = byte.size() / LunghezzaRecord / 2 * LunghezzaRecord;
        QByteArray seconda = byte.sliced(meta);
        byte.truncate(meta);
        Gruppi.insert(Gruppi.begin() + qsizetype(gruppo) + 1, std::move(seconda));
    }
    Numera();
}

void Tabella::Elimina(const std::vector<int>& crescenti) {
    auto prossima = crescenti.begin();
    for (size_t g = 0; g < Gruppi.size() && prossima != crescenti.end(); ++g) {
        const int fine = g + 1 < Gruppi.size() ? Inizi[g + 1] : NumeroRighe;
        if (*prossima >= fine) continue;
        QByteArray resta;
        resta.reserve(Gruppi[g].size());
        for (int riga = Inizi[g]; riga < fine; ++riga) {
            if (prossima != crescenti.end() && *prossima == riga) {
                ++prossima;
            } else {
                resta.append(Record(riga));
            }
        }
        Gruppi[g] = std::move(resta);
    }
    Numera();
}

void Tabella::Svuota() {
    Gruppi.clear();
    Numera();
}

// Copies of the table go on sharing the groups that stay as they are.
bool Tabella::RiordinaSulPosto(const std::vector<int>& ordine) {
    std::vector<int> tolte;
    int prossima = 0;
    for (const int riga : ordine) {
        if (riga < 0) continue;
        if (riga < prossima) return false;
        while (prossima < riga) tolte.push_back(prossima++);
        ++prossima;
    }
    while (prossima < NumeroRighe) tolte.push_back(prossima++);
    if (!tolte.empty()) Elimina(tolte);
    const int numero = int(ordine.size());
    for (int i = 0; i < numero;) {
        int fine = i;
        while (fine < numero && ordine[size_t(fine)] < 0) ++fine;
        if (fine > i) Inserisci(i, fine - i);
        i = fine + 1;
    }
    return true;
}

void Tabella::Riordina(const std::vector<int>& ordine) {
    if (RiordinaSulPosto(ordine)) return;
    Tabella nuova(ICampi);
    QByteArray gruppo;
    const auto chiudi = [&] {
        gruppo.squeeze();
        nuova.Mettila(std::exchange(gruppo, {}));
    };
    // The group whose rows all follow here in their order: it stays shared.
    const auto intero = [&](size_t i) -> const QByteArray* {
        const auto suo = std::ranges::lower_bound(Inizi, ordine[i]);
        if (suo == Inizi.end() || *suo != ordine[i]) return nullptr;
        const QByteArray& trovato = Gruppi[size_t(suo - Inizi.begin())];
        const size_t righe = size_t(trovato.size() / LunghezzaRecord);
        if (i + righe > ordine.size()) return nullptr;
        for (size_t n = 1; n < righe; ++n)
            if (ordine[i + n] != ordine[i] + int(n)) return nullptr;
        return &trovato;
    };
    for (size_t i = 0; i < ordine.size();) {
        if (const QByteArray* suo = intero(i)) {
            chiudi();
            nuova.Mettila(*suo);
            i += size_t(suo->size() / LunghezzaRecord);
            continue;
        }
        const int riga = ordine[i++];
        gruppo.append(riga < 0 ? QByteArrayView(RigaVuota()) : Record(riga));
        if (gruppo.size() >= ByteGruppo) chiudi();
    }
    chiudi();
    Gruppi = std::move(nuova.Gruppi);
    Numera();
}

bool Tabella::Accoda(const Tabella& altra) {
    if (ICampi == altra.ICampi) {
        for (const QByteArray& gruppo : altra.Gruppi) Mettila(gruppo);
        return true;
    }
    bool entra = true;
    std::vector<int> corrispondenti;
    for (const CampoTabella& campo : ICampi) corrispondenti.push_back(altra.Campo(campo.Nome));
    for (int riga = 0; riga < altra.Righe(); ++riga) {
        const int nuova = Aggiungi();
        if (altra.Eliminata(riga)) *ModificaRecord(nuova) = Cancellata;
        for (size_t campo = 0; campo < ICampi.size(); ++campo) {
            const int da = corrispondenti[campo];
            if (da < 0) continue;
            if (ICampi[campo] == altra.ICampi[da]) {
                const QByteArrayView byte = altra.Byte(riga, da);
                std::memcpy(ModificaRecord(nuova) + Posizioni[campo], byte.data(), byte.size());
            } else {
                entra &= Scrivi(nuova, int(campo), altra.Testo(riga, da));
            }
        }
    }
    return entra;
}

void Tabella::Copia(int riga, const Tabella& da, int rigaDa) {
    const QByteArray record = da.Record(rigaDa).toByteArray();
    std::memcpy(ModificaRecord(riga), record.constData(), LunghezzaRecord);
}

bool Tabella::Eliminata(int riga) const {
    return Record(riga)[0] == Cancellata;
}

void Tabella::TogliEliminate() {
    std::vector<int> eliminate;
    for (int riga = 0; riga < NumeroRighe; ++riga)
        if (Eliminata(riga)) eliminate.push_back(riga);
    if (!eliminate.empty()) Elimina(eliminate);
}

bool Tabella::StessiDati(const Tabella& altra) const {
    if (ICampi != altra.ICampi || NumeroRighe != altra.NumeroRighe) return false;
    // The groups of both side by side; those that copies share need no look.
    qsizetype da = 0, altraDa = 0;
    for (size_t i = 0, j = 0; i < Gruppi.size() && j < altra.Gruppi.size();) {
        const QByteArray &a = Gruppi[i], &b = altra.Gruppi[j];
        const qsizetype byte = std::min(a.size() - da, b.size() - altraDa);
        const char *questi = a.constData() + da, *altri = b.constData() + altraDa;
        if (questi != altri && memcmp(questi, altri, size_t(byte)) != 0) return false;
        da += byte, altraDa += byte;
        if (da == a.size()) ++i, da = 0;
        if (altraDa == b.size()) ++j, altraDa = 0;
    }
    return true;
}
