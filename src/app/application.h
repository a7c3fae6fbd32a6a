#pragma once
#include <QtWidgets/QApplication>

// Whatever runs out of memory ends its own step, not the program: what was begun is taken back on the way
// here.
class Applicazione : public QApplication {
 public:
    using QApplication::QApplication;

    std::function<void()> SenzaMemoria = [] {};  // called soon after it

 private:
    bool notify(QObject*, QEvent*) override;
    bool eventFilter(QObject*, QEvent*) override;  // of lists and number fields

    bool PitturaFallita = false;
};
