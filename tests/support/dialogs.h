#pragma once
#include <QtCore/QTimer>
#include <QtTest/QTest>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QApplication>
#include <QtWidgets/QDialog>
#include <QtWidgets/QLabel>
#include <QtWidgets/QTableView>
#include <functional>

// Works in a modal dialog as a user does: runs the steps while it is open, then closes it if it still is.
inline void NellaFinestra(const std::function<void()>& apri, const std::function<void(QDialog&)>& passi) {
    QTimer::singleShot(0, [&] {
        auto* finestra = qobject_cast<QDialog*>(QApplication::activeModalWidget());
        ASSERT_TRUE(finestra);
        passi(*finestra);
        if (finestra->isVisible()) finestra->reject();
    });
    apri();
}

// What a dialog says at a field that it refuses; empty when it says nothing.
inline QString MessaggioVisibile(const QDialog& finestra) {
    for (const auto* etichetta : finestra.findChildren<QLabel*>(QString(), Qt::FindDirectChildrenOnly))
        if (etichetta->isVisible() && !etichetta->buddy() && etichetta->wordWrap()) return etichetta->text();
    return {};
}

// The field beside a label, or the control with this accessible name or caption.
template <class T = QWidget>
T* Campo(const QWidget& finestra, const QString& nome) {
    for (const auto* etichetta : finestra.findChildren<QLabel*>())
        if (etichetta->text() == nome && etichetta->buddy()) return qobject_cast<T*>(etichetta->buddy());
    for (T* campo : finestra.findChildren<T*>())
        if (campo->accessibleName() == nome || campo->property("text").toString() == nome) return campo;
    return nullptr;
}

inline void Premi(const QWidget& finestra, const QString& nome) {
    auto* pulsante = Campo<QAbstractButton>(finestra, nome);
    ASSERT_TRUE(pulsante && pulsante->isEnabled()) << nome.toStdString();
    pulsante->click();
}

// Types into the grid of a dialog as from the keyboard: the keys go to the cell where it is open. 'v' is the
// arrow down.
inline void Batti(const QWidget& finestra, const QString& testo) {
    auto* griglia = finestra.findChild<QTableView*>();
    for (const QChar c : testo) {
        QWidget* aperta = griglia->viewport()->focusWidget();
        QWidget* dove = aperta && aperta != griglia->viewport() && aperta->isVisible() ? aperta : griglia;
        if (c == '\n') {
            QTest::keyClick(dove, Qt::Key_Return);
        } else if (c == 'v') {
            QTest::keyClick(dove, Qt::Key_Down);
        } else {
            QTest::keyClick(dove, c.toLatin1());
        }
    }
}
