#pragma once
#include <QtWidgets/QPushButton>
#include <functional>
#include <optional>

#include "cad/tables/tables.h"

// Every colour that a user gives is chosen here. Nothing is returned when the choice was cancelled. Where the
// colour of the layer is known, "DaLayer" and "DaBlocco" are offered too.
std::optional<Colore> ScegliColore(QWidget* genitore, Colore attuale,
                                   std::optional<Colore> delLayer = std::nullopt);

// A little square of the colour, as high as a line of text.
QPixmap ImmagineColore(const QWidget&, Colore);
QIcon IconaColore(const QWidget&, Colore);  // keeps its colour in a selected row

// A button that shows a colour and lets the user choose another.
class PulsanteColore : public QPushButton {
 public:
    explicit PulsanteColore(QWidget* genitore, std::optional<Colore> delLayer = std::nullopt);
    void Mostra(::Colore);
    ::Colore Colore() const { return Attuale; }

    std::function<void()> Cambiato = [] {};  // by the user

 private:
    const std::optional<::Colore> DelLayer;
    ::Colore Attuale = Bianco;
};
