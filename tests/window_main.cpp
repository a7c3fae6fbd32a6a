#include <gtest/gtest.h>

#include <QtCore/QDir>

#include "app/application.h"

int main(int argc, char** argv) {
    QDir::setCurrent(TRELVO_PROJECT);
    qputenv("QT_QPA_PLATFORM", "offscreen");
    Applicazione application(argc, argv);
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
