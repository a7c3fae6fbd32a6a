#pragma once
#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QLibraryInfo>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>

#include "platform/paths.h"
#include "platform/translate.h"

// The program as an English user has it: its folder with the shipped dictionary. Italian again at the end.
struct InInglese {
    explicit InInglese(const QString& utente = {}) {
        const QDir dati(TRELVO_DATA);
        for (const QString& nome : dati.entryList(QDir::AllEntries | QDir::NoDotAndDotDot))
            if (nome != "lingue") QFile::link(dati.absoluteFilePath(nome), Programma.filePath(nome));
        QDir(Programma.path()).mkdir("lingue");
        QProcess::execute(
            QLibraryInfo::path(QLibraryInfo::BinariesPath) + "/lrelease",
            {"-silent", dati.filePath("lingue/en.ts"), "-qm", Programma.filePath("lingue/en.qm")});
        ImpostaCartelle(Programma.path(), utente);
        EXPECT_TRUE(ImpostaLingua(1));
    }
    ~InInglese() {
        ImpostaLingua(0);
        ImpostaCartelle({}, {});
    }

    QTemporaryDir Programma;
};
