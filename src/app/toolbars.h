#pragma once
#include <QtWidgets/QMainWindow>
#include <QtWidgets/QToolBar>
#include <functional>

// The user's own toolbars: commands in rows at the sides of the main window or in small windows over it.
// TOOLSBAR.INI holds their contents, places and visibility; the program changes that file first and then
// shows what it says.
class BarreStrumenti : public QObject {
 public:
    // azione: makes the button of a command; null for a code that is no command.
    BarreStrumenti(QMainWindow&, std::function<QAction*(int codice, QObject* genitore)> azione);

    void Carica();
    void SalvaPosizioni();
    // The menu of all toolbars, at the mouse; for one of them also where it stands.
    void MostraMenu(int barra = 0);

 private:
    bool eventFilter(QObject*, QEvent*) override;
    void Crea(int barra);
    void Sposta(int barra, int ancora);

    QMainWindow& Finestra;
    const std::function<QAction*(int, QObject*)> NuovaAzione;
    std::vector<std::pair<int, QToolBar*>> Barre;  // number and toolbar
};
