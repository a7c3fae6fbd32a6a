#include "jobs/tables/table_order.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace {

// The first letters as a number: most pairs of texts are told apart by it.
quint64 Inizio(QByteArrayView maiuscolo) {
    quint64 inizio = 0;
    for (qsizetype i = 0; i < 8; ++i) inizio = inizio << 8 | (i < maiuscolo.size() ? uchar(maiuscolo[i]) : 0);
    return inizio;
}

}  // namespace

std::vector<int> RigheOrdinate(const Tabella& tabella, int campo, bool decrescente,
                               const FiltroRighe& filtro) {
    std::vector<int> righe;
    righe.reserve(tabella.Righe());
    for (int riga = 0; riga < tabella.Righe(); ++riga)
        if (!filtro || filtro(riga)) righe.push_back(riga);
    const auto ordina = [&](const auto& precede) {
        std::stable_sort(righe.begin(), righe.end(),
                         [&](int a, int b) { return decrescente ? precede(b, a) : precede(a, b); });
        return righe;
    };

    if (tabella.Campi()[campo].Numerico()) {
        std::vector<double> numeri(tabella.Righe());
        for (const int riga : righe) numeri[riga] = tabella.Numero(riga, campo).value_or(-HUGE_VAL);
        return ordina([&](int a, int b) { return numeri[a] < numeri[b]; });
    }
    // Bytes compare as the letters do, but for accents, which come last.
    const int larghezza = tabella.Campi()[campo].Larghezza;
    QByteArray testi;
    testi.reserve(qsizetype(tabella.Righe()) * larghezza);
    std::vector<quint64> inizi(tabella.Righe());
    for (int riga = 0; riga < tabella.Righe(); ++riga) {
        const QByteArray testo = tabella.Byte(riga, campo).toByteArray().toUpper();
        inizi[riga] = Inizio(testo);
        testi += testo;
    }
    const auto testo = [&](int riga) { return testi.constData() + qsizetype(riga) * larghezza; };
    return ordina([&](int a, int b) {
        return inizi[a] != inizi[b] ? inizi[a] < inizi[b]
                                    : larghezza > 8 && std::memcmp(testo(a), testo(b), larghezza) < 0;
    });
}

void OrdinaTabella(Tabella& tabella, int campo, bool decrescente) {
    tabella.Riordina(RigheOrdinate(tabella, campo, decrescente));
}

IndiceNomi::IndiceNomi(const Tabella& tabella, int campo) {
    Righe.reserve(tabella.Righe());
    for (int riga = 0; riga < tabella.Righe(); ++riga)
        Righe.try_emplace(Chiave(tabella.Testo(riga, campo)), riga);
}

int IndiceNomi::Trova(const QString& nome) const {
    const auto trovata = Righe.find(Chiave(nome));
    return trovata == Righe.end() ? -1 : trovata->second;
}
