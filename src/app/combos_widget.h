#pragma once
#include <QtWidgets/QComboBox>

#include "cad/settings/current_style.h"

class Editor;

// The lists of layers, colours and line types in the main toolbar. They only show what the editor has; the
// user's choice goes to it, and comes back from it.

class ElencoAspetto : public QComboBox {
 public:
    ElencoAspetto(const QString& nome, int caratteri);
    void showPopup() override;
    void initStyleOption(QStyleOptionComboBox*) const override;

 protected:
    // The entries as they should be. Only those that changed are made anew.
    struct Voce {
        QString Testo, Chiave;  // Chiave: all that the picture depends on
        QVariant Valore;
    };
    template <class Disegna>
    void MostraVoci(const std::vector<Voce>&, Disegna&& immagine);
    QPixmap Tela(int larghezza) const;  // for the picture of an entry, sharp on the screen at hand

    int AltezzaImmagine() const { return fontMetrics().height(); }
};

class ElencoLayer : public ElencoAspetto {
 public:
    explicit ElencoLayer(Editor&);
    void Mostra(const AspettoMostrato&);

 private:
    bool eventFilter(QObject*, QEvent*) override;
    Editor& Editor_;
};

class ElencoColori : public ElencoAspetto {
 public:
    // altro: lets the user choose a colour that isn't in the list.
    ElencoColori(Editor&, std::function<void()> altro);
    void Mostra(const AspettoMostrato&);

 private:
    Editor& Editor_;
    std::vector<Colore> Altri;  // chosen or seen before
};

class ElencoTipoLinea : public ElencoAspetto {
 public:
    ElencoTipoLinea(Editor&, std::function<void()> altro);
    void Mostra(const AspettoMostrato&);

 private:
    Editor& Editor_;
};
