#include "app/application.h"

#include <QtCore/QTimer>

bool Applicazione::notify(QObject* oggetto, QEvent* evento) {
    try {
        return QApplication::notify(oggetto, evento);
    } catch (const std::bad_alloc&) {
        // What can't be painted now can't be after the message either: it is told once.
        const bool pittura = evento->type() == QEvent::Paint;
        if (!pittura || !std::exchange(PitturaFallita, true))
            QTimer::singleShot(0, this, [this] { SenzaMemoria(); });
        return true;
    }
}
