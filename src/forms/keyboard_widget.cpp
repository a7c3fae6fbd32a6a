#include "forms/keyboard_widget.h"

#include <QtGui/QAction>
#include <QtWidgets/QFormLayout>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QScrollArea>
#include <QtWidgets/QSplitter>
#include <QtWidgets/QTabBar>
#include <QtWidgets/QTabWidget>
#include <QtWidgets/QTableView>
#include <algorithm>

static void ComeSiLegge(QWidget* w, QWidgetList& ordine);

static void ComeSiLegge(QLayoutItem* parte, QWidgetList& ordine) {
    if (!parte) return;
    if (parte->widget()) return ComeSiLegge(parte->widget(), ordine);
    if (auto* campi = dynamic_cast<QFormLayout*>(parte)) {  // it counts its parts as they were made
        for (int riga = 0; riga < campi->rowCount(); riga++)
            for (const auto posto : {QFormLayout::LabelRole, QFormLayout::FieldRole})
                ComeSiLegge(campi->itemAt(riga, posto), ordine);
    } else if (QLayout* disposizione = parte->layout()) {
        for (int i = 0; i < disposizione->count(); i++) ComeSiLegge(disposizione->itemAt(i), ordine);
    }
}

static void ComeSiLegge(QWidget* w, QWidgetList& ordine) {
    if (auto* pagine = qobject_cast<QTabWidget*>(w)) {
        ordine += pagine->tabBar();
        for (int i = 0; i < pagine->count(); i++) ComeSiLegge(pagine->widget(i), ordine);
    } else if (auto* scorre = qobject_cast<QScrollArea*>(w)) {
        ComeSiLegge(scorre->widget(), ordine);
    } else if (auto* parti = qobject_cast<QSplitter*>(w)) {
        for (int i = 0; i < parti->count(); i++) ComeSiLegge(parti->widget(i), ordine);
    } else {
        if (w->focusPolicy() & Qt::TabFocus) ordine += w;
        ComeSiLegge(w->layout(), ordine);
    }
}

QWidgetList ComeSiLegge(const QWidget& finestra) {
    QWidgetList ordine;
    ComeSiLegge(finestra.layout(), ordine);
    return ordine;
}

static void DaiLettere(const QWidget& finestra) {
    QWidgetList ordine = ComeSiLegge(finestra);
    std::reverse(ordine.begin(), ordine.end());
    QString usate;
    for (const QAction* azione : finestra.findChildren<QAction*>())
        if (const QString tasti = azione->shortcut().toString(); tasti.startsWith("Alt+"))
            usate += tasti.mid(4);
    for (QWidget* w : ordine) {
        auto* pulsante = qobject_cast<QPushButton*>(w);
        if (!pulsante) continue;
        const QString testo = pulsante->text().remove('&');
        // Best the first of a word.
        qsizetype scelta = -1;
        for (const bool iniziale : {true, false})
            for (qsizetype i = 0; i < testo.size() && scelta < 0; i++)
                if (testo[i].isLetter() && !usate.contains(testo[i], Qt::CaseInsensitive) &&
                    (!iniziale || i == 0 || testo[i - 1] == ' '))
                    scelta = i;
        if (scelta < 0) continue;
        usate += testo[scelta];
        pulsante->setText(QString(testo).insert(scelta, '&'));
    }
}

void PreparaTastiera(const QWidget& finestra) {
    DaiLettere(finestra);
    for (auto* tabella : finestra.findChildren<QTableView*>()) tabella->setTabKeyNavigation(false);
    const QWidgetList ordine = ComeSiLegge(finestra);
    for (qsizetype i = 1; i < ordine.size(); i++) QWidget::setTabOrder(ordine[i - 1], ordine[i]);
    if (finestra.focusWidget()) return;
    for (QWidget* w : ordine)
        if (w->isEnabled() && w->isVisibleTo(&finestra) && !qobject_cast<QTabBar*>(w))
            return w->setFocus(Qt::TabFocusReason);
}
