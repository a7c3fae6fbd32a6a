#pragma once
#include <QtCore/QPointer>
#include <QtCore/QTimer>
#include <QtTest/QTest>
#include <QtWidgets/QAbstractButton>
#include <QtWidgets/QApplication>
#include <QtWidgets/QDialog>
#include <QtWidgets/QLabel>
#include <QtWidgets/QProgressDialog>
#include <QtWidgets/QTableView>
#include <functional>

// Works in the modal dialogs that apri opens, one after the other, as a user does: runs the steps in each as
// soon as it is there, then closes it if it still is open.
inline void NelleFinestre(const std::function<void()>& apri,
                          const std::vector<std::function<void(QDialog&)>>& passi) {
    QPointer<QWidget> ultima = QApplication::activeModalWidget();
    size_t fatti = 0;
    QTimer attesa;
    QObject::connect(&attesa, &QTimer::timeout, [&] {
        auto* finestra = qobject_cast<QDialog*>(QApplication::activeModalWidget());
        if (!finestra || finestra == ultima || qobject_cast<QProgressDialog*>(finestra)) return;
        ultima = finestra;
        attesa.stop();
        passi[fatti++](*finestra);
        if (ultima && finestra->isVisible()) finestra->reject();
        if (fatti < passi.size()) attesa.start();
    });
    attesa.start(1);
    apri();
    EXPECT_EQ(fatti, passi.size()) << "dialogs were open";
}
inline void NellaFinestra(const std::function<void()>& apri, const std::function<void(QDialog&)>& passi) {
    NelleFinestre(apri, {passi});
}

// What a dialog says at a field that it refuses; empty when it says nothing.
inline QString MessaggioVisibile(const QDialog& finestra) {
    for (const auto* etichetta : finestra.findChildren<QLabel*>())
        if (etichetta->isVisible() && !etichetta->buddy() && etichetta->wordWrap()) return etichetta->text();
    return {};
}

// The field beside a label, or the control with this accessible name or caption.
template <class T = QWidget>
T* Campo(const QWidget& finestra, const QString& nome) {
    for (const auto* etichetta : finestra.findChildren<QLabel*>())
        if (etichetta->text() == nome && etichetta->buddy()) return qobject_cast<T*>(etichetta->buddy());
    for (T* campo : finestra.findChildren<T*>())
        if (campo->accessibleName() == nome || campo->property("text").toString().remove('&') == nome)
            return campo;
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
