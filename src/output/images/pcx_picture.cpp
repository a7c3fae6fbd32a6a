#include <QtCore/QFile>
#include <QtCore/QtEndian>

#include "output/images/stored_pictures.h"

namespace {

// Runs of equal bytes, from the first row to the last. A row holds its planes one after the other.
class FontePcx : public FonteABlocchi {
 public:
    explicit FontePcx(const QString& file) : File(file) {
        QFile aperto(file);
        if (!aperto.open(QIODevice::ReadOnly)) return;
        const QByteArray testata = aperto.read(Inizio);
        if (testata.size() < Inizio || testata[2] != 1) return;
        const auto numero = [&](int posto) {
            return qFromLittleEndian<quint16>(testata.constData() + posto);
        };
        Bit = uchar(testata[3]), Piani = uchar(testata[65]), BytePerPiano = numero(66);
        const int larghezza = numero(8) - numero(4) + 1, altezza = numero(10) - numero(6) + 1;
        const bool conTavolozza = Bit * Piani <= 8 && (Bit == 1 || Piani == 1);
        if ((Bit != 1 && Bit != 2 && Bit != 4 && Bit != 8) || Piani < 1 ||
            !(conTavolozza || (Bit == 8 && (Piani == 3 || Piani == 4))) || larghezza <= 0 || altezza <= 0 ||
            BytePerPiano * 8 < larghezza * Bit)
            return;
        if (Bit * Piani == 1) {
            Tavolozza = {qRgb(0, 0, 0), qRgb(255, 255, 255)};
        } else if (Bit * Piani < 8) {
            LeggiTavolozza(testata.mid(16, 48));
        } else if (Piani == 1) {
            aperto.seek(aperto.size() - 769);
            const QByteArray coda = aperto.read(769);
            if (coda.startsWith('\x0C'))
                LeggiTavolozza(coda.mid(1));
            else
                for (int i = 0; i < 256; ++i) Tavolozza.push_back(qRgb(i, i, i));
        }
        Tavolozza.resize(Tavolozza.empty() ? 0 : 256, qRgb(0, 0, 0));
        Misure = Blocco = QSize(larghezza, altezza);
    }

 private:
    static constexpr int Inizio = 128;

    void LeggiTavolozza(const QByteArray& rgb) {
        for (int i = 0; i + 2 < rgb.size(); i += 3)
            Tavolozza.push_back(qRgb(uchar(rgb[i]), uchar(rgb[i + 1]), uchar(rgb[i + 2])));
    }

    class Righe : public Lettore {
     public:
        explicit Righe(const FontePcx& fonte)
            : Fonte(fonte), Aperto(fonte.File), Riga(size_t(fonte.BytePerPiano) * fonte.Piani) {
            if (Aperto.open(QIODevice::ReadOnly)) Aperto.seek(Inizio);
        }

        bool Pronto() const { return Aperto.isOpen(); }
        void Leggi(const QRect& zona, QRgb* pixel) override {
            if (zona.top() < Prossima) Aperto.seek(Inizio), Prossima = Ripetizioni = 0;
            while (Prossima < zona.top())
                if (!Decodifica()) return;
            for (int y = 0; y < zona.height() && Decodifica(); ++y)
                for (int x = zona.left(); x <= zona.right(); ++x) *pixel++ = Colore(x);
        }

     private:
        bool Decodifica() {
            ++Prossima;
            for (uchar& byte : Riga) {
                while (Ripetizioni == 0) {
                    char letto;
                    if (!Aperto.getChar(&letto)) return false;
                    Valore = uchar(letto), Ripetizioni = 1;
                    if (Valore < 0xC0) break;
                    Ripetizioni = Valore & 0x3F;
                    if (!Aperto.getChar(&letto)) return false;
                    Valore = uchar(letto);
                }
                byte = Valore;
                --Ripetizioni;
            }
            return true;
        }

        QRgb Colore(int x) const {
            const auto valore = [&](int piano) {
                const int bit = x * Fonte.Bit;
                const uchar byte = Riga[size_t(piano) * Fonte.BytePerPiano + bit / 8];
                return byte >> (8 - Fonte.Bit - bit % 8) & ((1 << Fonte.Bit) - 1);
            };
            if (Fonte.Tavolozza.empty()) return qRgb(valore(0), valore(1), valore(2));
            int indice = 0;
            for (int piano = 0; piano < Fonte.Piani; ++piano) indice |= valore(piano) << piano * Fonte.Bit;
            return Fonte.Tavolozza[indice];
        }

        const FontePcx& Fonte;
        QFile Aperto;
        std::vector<uchar> Riga;
        int Prossima = 0, Ripetizioni = 0;
        uchar Valore = 0;
    };
    std::unique_ptr<Lettore> Apri() const override {
        auto righe = std::make_unique<Righe>(*this);
        if (!righe->Pronto()) return {};
        return righe;
    }

    const QString File;
    int Bit = 0, Piani = 0, BytePerPiano = 0;
    std::vector<QRgb> Tavolozza;  // empty: the planes are red, green and blue
};

}  // namespace

std::shared_ptr<const FonteImmagine> ApriPcx(const QString& file) {
    const auto fonte = std::make_shared<FontePcx>(file);
    if (!fonte->Dimensioni().isEmpty()) return fonte;
    return {};
}
