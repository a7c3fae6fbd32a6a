#pragma once
#include <QtWidgets/QApplication>

// Whatever runs out of memory, or can't read a file that it needs, ends its own step, not the program: what
// was begun is taken back on the way here.
class Applicazione : public QApplication {
 public:
    using QApplication::QApplication;

    std::function<void(const QString& perche)> Interrotto = [](const QString&) {};  // called soon after it
    // The session has ended, or all windows are closed. True: the program is at its end already.
    std::function<bool()> Termina = [] { return false; };

 private:
    bool notify(QObject*, QEvent*) override;
    bool eventFilter(QObject*, QEvent*) override;  // of lists and number fields
    void Interrompi(QEvent&, const QString& perche);

    bool PitturaFallita = false;
};
