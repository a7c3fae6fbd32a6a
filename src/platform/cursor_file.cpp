#include "platform/cursor_file.h"

#include <QtCore/QFile>
#include <QtCore/QtEndian>

#include "platform/paths.h"

CursoreLetto LeggiCursore(const QString& file) {
    QFile ingresso(PercorsoReale(file));
    if (!ingresso.open(QIODevice::ReadOnly)) return {};
    const QByteArray byte = ingresso.readAll();

    // Icons share the format, and hold other numbers in the place of the hot spot.
    constexpr int tipoCursore = 2, inizioPuntoAttivo = 10;
    if (byte.size() < inizioPuntoAttivo + 4 || qFromLittleEndian<quint16>(byte.data() + 2) != tipoCursore)
        return {};
    const auto coordinata = [&](int inizio) { return qFromLittleEndian<quint16>(byte.data() + inizio); };
    return {QImage::fromData(byte, "cur"),
            {coordinata(inizioPuntoAttivo), coordinata(inizioPuntoAttivo + 2)}};
}
