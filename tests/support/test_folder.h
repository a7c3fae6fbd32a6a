#pragma once
#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QFile>
#include <QtCore/QFileInfo>
#include <QtCore/QTemporaryDir>

#include "platform/safe_file.h"

// A test with a folder of its own, in which it writes files and looks at them.
class ConCartella : public testing::Test {
 protected:
    QString In(const QString& nome) const { return Cartella.filePath(nome); }
    void Scrivi(const QString& nome, const QByteArray& testo) const {
        QDir().mkpath(QFileInfo(In(nome)).path());
        ASSERT_TRUE(ScriviFile(In(nome), testo));
    }
    // Of a file that isn't there: "-".
    QByteArray Contenuto(const QString& nome) const {
        QFile file(In(nome));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : "-";
    }

    QTemporaryDir Cartella;
};
