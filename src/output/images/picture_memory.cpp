#include "output/images/picture_memory.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QElapsedTimer>
#include <QtCore/QThreadPool>
#include <condition_variable>
#include <map>
#include <mutex>

#include "output/images/stored_pictures.h"

namespace {

using namespace std::chrono_literals;

constexpr qint64 PixelInteri = 25'000'000;  // of all whole pictures together
constexpr qint64 PixelSguardo = 500'000;    // of a first glance at a large one
constexpr auto PrimaAttesa = 150ms;         // so that a small picture is there at once
constexpr qint64 TraDueDisegni = 300;       // ms, while more is coming

int RiduzioneIntera(const FonteImmagine& fonte, qint64 pixel) {
    const QSize misure = fonte.Dimensioni();
    int riduzione = 1;
    while (qint64(misure.width() / riduzione) * (misure.height() / riduzione) > pixel) riduzione *= 2;
    return riduzione;
}

// Whole ones only.
QSize Parti(QSize misura, int quante) {
    return {std::max(1, misura.width() / quante), std::max(1, misura.height() / quante)};
}

QImage Dimezza(const QImage& intera) {
    QImage meta(Parti(intera.size(), 2), QImage::Format_RGB32);
    for (int y = 0; y < meta.height(); ++y) {
        const auto riga = [&](int n) { return reinterpret_cast<const QRgb*>(intera.constScanLine(n)); };
        const QRgb *sopra = riga(2 * y), *sotto = riga(2 * y + 1);
        QRgb* scritta = reinterpret_cast<QRgb*>(meta.scanLine(y));
        // Two channels at a time, with room between them.
        constexpr QRgb Pari = 0x00FF00FF;
        for (int x = 0; x < meta.width(); ++x, sopra += 2, sotto += 2) {
            const auto somma = [&](int bit) {
                return (sopra[0] >> bit & Pari) + (sopra[1] >> bit & Pari) + (sotto[0] >> bit & Pari) +
                       (sotto[1] >> bit & Pari) + 0x00020002;
            };
            scritta[x] = 0xFF000000 | (somma(0) >> 2 & Pari) | (somma(8) >> 2 & Pari) << 8;
        }
    }
    return meta;
}

}  // namespace

PezzoImmagine PezzoImmagine::Letto(const FonteImmagine& fonte, const QRect& zona, int riduzione) {
    const QSize misura = Parti(zona.size(), riduzione);
    PezzoImmagine pezzo{zona, riduzione, {fonte.Parte({zona.topLeft(), misura * riduzione}, misura)}};
    if (pezzo.Livelli[0].isNull()) return {};
    while (std::min(pezzo.Livelli.back().width(), pezzo.Livelli.back().height()) > 1)
        pezzo.Livelli.push_back(Dimezza(pezzo.Livelli.back()));
    return pezzo;
}

struct MemoriaImmagini::Stato : std::enable_shared_from_this<Stato> {
    using Fonte = std::shared_ptr<const FonteImmagine>;
    struct Ricordo {
        PezzoImmagine Intera, Dettaglio;
        QRect Vista, Mancata;  // what was seen at the last reading, and when it failed
        bool InLettura = false;
    };

    void Leggi(const Fonte&, PezzoImmagine Ricordo::*dove, const QRect& zona, int riduzione);
    void Metti(const Fonte&, PezzoImmagine Ricordo::*dove, PezzoImmagine, bool finito);

    std::mutex Chiave;
    std::condition_variable Nuovo;
    std::map<Fonte, Ricordo> Ricordi;
    int Letture = 0;
    QElapsedTimer UltimoAvviso;
    std::function<void()> Arrivato;  // touched by the window's thread only
};

// Begins to read; the key is held.
void MemoriaImmagini::Stato::Leggi(const Fonte& fonte, PezzoImmagine Ricordo::*dove, const QRect& zona,
                                   int riduzione) {
    Ricordi[fonte].InLettura = true;
    ++Letture;
    LettoriImmagini().start([io = shared_from_this(), fonte, dove, zona, riduzione] {
        PezzoImmagine letto;
        try {
            const int primo = RiduzioneIntera(*fonte, PixelSguardo);
            if (dove == &Ricordo::Intera && riduzione < primo) {
                const QImage sguardo = fonte->Sguardo(Parti(fonte->Dimensioni(), primo));
                if (!sguardo.isNull()) io->Metti(fonte, dove, {zona, primo, {sguardo}}, false);
            }
            letto = PezzoImmagine::Letto(*fonte, zona, riduzione);
        } catch (const std::exception&) {
            letto = {};  // what was seen before stays
        }
        io->Metti(fonte, dove, std::move(letto), true);
    });
}

void MemoriaImmagini::Stato::Metti(const Fonte& fonte, PezzoImmagine Ricordo::*dove, PezzoImmagine pezzo,
                                   bool finito) {
    const std::lock_guard blocco(Chiave);
    if (finito) --Letture;
    if (const auto trovato = Ricordi.find(fonte); trovato != Ricordi.end()) {
        Ricordo& ricordo = trovato->second;
        if (finito)
            ricordo.InLettura = false, ricordo.Mancata = pezzo.Livelli.empty() ? ricordo.Vista : QRect();
        if (!pezzo.Livelli.empty()) ricordo.*dove = std::move(pezzo);
    }
    Nuovo.notify_all();
    if (Letture > 0 && finito && UltimoAvviso.elapsed() < TraDueDisegni) return;
    UltimoAvviso.start();
    QMetaObject::invokeMethod(
        QCoreApplication::instance(),
        [debole = weak_from_this()] {
            if (const auto stato = debole.lock(); stato && stato->Arrivato) stato->Arrivato();
        },
        Qt::QueuedConnection);
}

MemoriaImmagini::MemoriaImmagini(std::function<void()> arrivato) : S(std::make_shared<Stato>()) {
    S->Arrivato = std::move(arrivato);
    S->UltimoAvviso.start();
}

MemoriaImmagini::~MemoriaImmagini() {
    S->Arrivato = nullptr;
}

std::vector<std::vector<PezzoImmagine>> MemoriaImmagini::Pezzi(const std::vector<Veduta>& vedute) {
    std::unique_lock blocco(S->Chiave);
    std::erase_if(S->Ricordi, [&](const auto& ricordo) {
        return std::none_of(vedute.begin(), vedute.end(),
                            [&](const Veduta& v) { return v.Fonte == ricordo.first; });
    });
    for (const Veduta& v : vedute) {
        Stato::Ricordo& ricordo = S->Ricordi[v.Fonte];
        // With every further picture each may keep less.
        const int riduzione = RiduzioneIntera(*v.Fonte, PixelInteri / qint64(vedute.size()));
        PezzoImmagine& intera = ricordo.Intera;
        while (intera.Riduzione < riduzione && intera.Livelli.size() > 1)
            intera.Livelli.erase(intera.Livelli.begin()), intera.Riduzione *= 2;
        if (v.Zona.isEmpty()) ricordo.Dettaglio = {};
        if (v.Zona.isEmpty() || ricordo.InLettura || ricordo.Mancata == v.Zona) continue;
        ricordo.Vista = v.Zona;

        const QRect tutta({0, 0}, v.Fonte->Dimensioni());
        if (!intera.Copre(tutta, riduzione)) {
            S->Leggi(v.Fonte, &Stato::Ricordo::Intera, tutta, riduzione);
        } else if (!intera.Copre(tutta, v.Riduzione) && !ricordo.Dettaglio.Copre(v.Zona, v.Riduzione)) {
            // With what the next small move shows, and on the borders of what files store.
            const int passo = std::max(256, v.Riduzione), x = v.Zona.width() / 4, y = v.Zona.height() / 4;
            const QRect larga = v.Zona.adjusted(-x, -y, x, y) & tutta;
            const QPoint angolo(larga.left() / passo * passo, larga.top() / passo * passo);
            const QPoint opposto((larga.right() / passo + 1) * passo - 1,
                                 (larga.bottom() / passo + 1) * passo - 1);
            S->Leggi(v.Fonte, &Stato::Ricordo::Dettaglio, QRect(angolo, opposto) & tutta, v.Riduzione);
        }
    }
    S->Nuovo.wait_for(blocco, PrimaAttesa, [&] {
        return std::all_of(vedute.begin(), vedute.end(), [&](const Veduta& v) {
            const Stato::Ricordo& ricordo = S->Ricordi[v.Fonte];
            return v.Zona.isEmpty() || !ricordo.Intera.Livelli.empty() || !ricordo.InLettura;
        });
    });
    std::vector<std::vector<PezzoImmagine>> pezzi;
    for (const Veduta& v : vedute) {
        const Stato::Ricordo& ricordo = S->Ricordi[v.Fonte];
        pezzi.emplace_back();
        for (const PezzoImmagine* pezzo : {&ricordo.Intera, &ricordo.Dettaglio})
            if (!pezzo->Livelli.empty()) pezzi.back().push_back(*pezzo);
    }
    return pezzi;
}

bool MemoriaImmagini::Illeggibile(const std::shared_ptr<const FonteImmagine>& fonte) const {
    const std::lock_guard blocco(S->Chiave);
    const auto ricordo = S->Ricordi.find(fonte);
    return ricordo != S->Ricordi.end() && !ricordo->second.Mancata.isNull();
}

PezzoImmagine MemoriaImmagini::Intera(const std::shared_ptr<const FonteImmagine>& fonte) const {
    const std::lock_guard blocco(S->Chiave);
    const auto ricordo = S->Ricordi.find(fonte);
    return ricordo == S->Ricordi.end() ? PezzoImmagine() : ricordo->second.Intera;
}
