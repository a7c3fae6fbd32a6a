#include "app/status_widget.h"

#include <QtWidgets/QLabel>
#include <QtWidgets/QToolButton>

#include "cad/editor/editor.h"
#include "platform/text.h"

BarraStato::BarraStato(const QList<QAction*>& modalita, QWidget* avanzamento)
    : Oggetti(new QLabel(this)), Lavoro(new QLabel(this)), Coordinate(new QLabel(this)) {
    setContentsMargins(4, 0, 4, 0);
    setSizeGripEnabled(false);
    Lavoro->setIndent(12);
    Coordinate->setIndent(12);
    addWidget(Oggetti);
    addWidget(Lavoro);
    addWidget(avanzamento);
    for (QAction* azione : modalita) {
        auto* pulsante = new QToolButton(this);
        pulsante->setDefaultAction(azione);
        pulsante->setToolButtonStyle(Qt::ToolButtonTextOnly);
        pulsante->setAutoRaise(true);
        pulsante->setFocusPolicy(Qt::NoFocus);
        addPermanentWidget(pulsante);
    }
    Coordinate->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    addPermanentWidget(Coordinate);
}

void BarraStato::MostraContatori(const Editor& editor) {
    Oggetti->setText(Componi(Traduci("Ogg.:%s/Sel.:%s"),
                             {editor.disegno.NumeroOggetti(), editor.disegno.NumeroSelezionati()}));
}

void BarraStato::MostraLavoro(const QString& nome) {
    Lavoro->setText(Traduci("Lavoro") + " : " + (nome.isEmpty() ? Traduci("Non trovato") : nome));
}

// It only grows, so that nothing beside it moves with the mouse.
void BarraStato::MostraCoordinate(const QString& testo) {
    Coordinate->setText(testo);
    Coordinate->setMinimumWidth(std::max(Coordinate->minimumWidth(), Coordinate->sizeHint().width()));
}
