#include <gtest/gtest.h>

#include <QtCore/QCoreApplication>
#include <QtCore/QDir>
#include <QtCore/QElapsedTimer>
#include <QtCore/QProcess>
#include <QtCore/QTemporaryDir>
#include <QtGui/QImage>

#include "installer/installation.h"
#include "platform/safe_file.h"

// From the built program to one that a user starts, and his next version.

namespace {

QByteArray Contenuto(const QString& nome) {
    QFile file(nome);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : "-";
}

// What the program has loaded once its window fills the screen; nothing when it never does.
QByteArray Avviato(const QString& programma, const QString& casa) {
    QProcess schermo, processo;
    schermo.start("Xvfb", {"-displayfd", "1", "-screen", "0", "1280x960x24"});
    schermo.waitForReadyRead();
    const QString nome = ":" + schermo.readLine().trimmed(), foto = casa + "/finestra.png";
    QProcessEnvironment ambiente = QProcessEnvironment::systemEnvironment();
    ambiente.insert("DISPLAY", nome);
    ambiente.insert("QT_QPA_PLATFORM", "xcb");
    for (const char* cartella : {"HOME", "XDG_RUNTIME_DIR"}) ambiente.insert(cartella, casa);
    processo.setProcessEnvironment(ambiente);
    processo.setProcessChannelMode(QProcess::ForwardedChannels);
    processo.start(programma, QStringList());
    QByteArray caricati;
    QElapsedTimer tempo;
    for (tempo.start(); tempo.elapsed() < 60'000 && caricati.isEmpty() && !processo.waitForFinished(500);) {
        QProcess::execute("import", {"-display", nome, "-window", "root", foto});
        if (QImage(foto).pixelColor(2, 2).value() > 0)
            caricati = Contenuto(QString("/proc/%1/maps").arg(processo.processId()));
    }
    for (QProcess* p : {&processo, &schermo}) p->terminate(), p->waitForFinished();
    return caricati;
}

TEST(Distribution, GivesARunningProgramAndKeepsWhatIsTheUsersInAnUpdate) {
    const QTemporaryDir cartella;
    const auto in = [&](const QString& nome) { return cartella.filePath(nome); };
    const QString build = QCoreApplication::applicationDirPath() + "/..";
    ASSERT_EQ(QProcess::execute("cmake", {"--install", build, "--prefix", in("medium")}), 0);

    Installazione installazione;
    installazione.Cartelle = {in("medium/PRAVEL/"), in("Vardo/Pravel"), in("Vardo/Pravel/Dati")};
    installazione.Collegamenti = false;
    ListaInstallazione lista = *LeggiLista(installazione.Cartelle, installazione.Edizione);
    const EsitoInstallazione nuova = Installa(installazione, lista);
    ASSERT_TRUE(nuova.Completa()) << nuova.Falliti.join('\n').toStdString();

    // With its own Qt alone.
    const QString programma = in("Vardo/Pravel/");
    const QByteArray caricati = Avviato(programma + "Trelvo", in(""));
    EXPECT_TRUE(caricati.contains((programma + "plugins/platforms/").toUtf8()));
    for (const QByteArray& riga : caricati.split('\n'))
        EXPECT_EQ(riga.contains("libQt6"), riga.contains((programma + "lib/libQt6").toUtf8()))
            << riga.toStdString();

    const QStringList utente = {"CAD.INI",      "Trelvo.INI",       "Section.Ini",      "Curbs.Ini",
                                "Personal.Ini", "Dati/QNDWORK.DBW", "Dati/ESEMPIO.QEW", "QND_Plan.rif"};
    const QByteArray aggiunta = "\r\n[Mia]\r\nScelta=1\r\n";
    for (const QString& nome : utente + QStringList("struct.inf"))
        ASSERT_TRUE(ScriviFile(programma + nome, Contenuto(programma + nome) + aggiunta));
    installazione.Aggiornamento = true;
    for (FileDaInstallare* f : Domande(lista)) f->Scelta = f->Predefinita;
    EXPECT_TRUE(Installa(installazione, lista).Completa());
    for (const QString& nome : utente)
        EXPECT_TRUE(Contenuto(programma + nome).contains(aggiunta)) << nome.toStdString();
    EXPECT_FALSE(Contenuto(programma + "struct.inf").contains(aggiunta));
}

}  // namespace
