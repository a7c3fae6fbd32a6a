#pragma once
#include <QtWidgets/QDialog>

#include "design/templates/section_preview_widget.h"

// The preview of another window, as large as the screen. It stays open beside that one, which shows it what
// changes.
class FinestraAnteprima : public QDialog {
 public:
    explicit FinestraAnteprima(QWidget* genitore);

    AnteprimaSezione* const Anteprima = new AnteprimaSezione(this);

 private:
    void Stampa();
};
