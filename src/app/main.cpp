#include <QtWidgets/QApplication>

#include "app/main_window.h"

int main(int argc, char** argv) {
    QApplication applicazione(argc, argv);
    TFinPrincipale finestra;
    finestra.show();
    return QApplication::exec();
}
