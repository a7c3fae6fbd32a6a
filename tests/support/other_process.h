#pragma once
#include <QtCore/QCoreApplication>
#include <QtCore/QProcess>

// This test program a second time, in a process of its own that can be killed: it runs one test, which is
// disabled for everybody else and finds its data in the environment (PROVA). The test says "pronto" when it
// has come so far.
class AltroProcesso {
 public:
    AltroProcesso(const QString& prova, const QString& dati) {
        QProcessEnvironment ambiente = QProcessEnvironment::systemEnvironment();
        ambiente.insert("PROVA", dati);
        ambiente.remove("GTEST_TOTAL_SHARDS");
        ambiente.remove("GTEST_SHARD_INDEX");
        Processo.setProcessEnvironment(ambiente);
        Processo.start(QCoreApplication::applicationFilePath(),
                       {"--gtest_also_run_disabled_tests", "--gtest_filter=" + prova});
    }
    ~AltroProcesso() { Uccidi(); }

    bool Pronto() {
        QByteArray detto;
        while (!detto.contains("pronto")) {
            if (!Processo.waitForReadyRead(30'000)) return false;
            detto += Processo.readAllStandardOutput();
        }
        return true;
    }
    void Termina() {  // as the system does when it shuts down
        Processo.terminate();
        Processo.waitForFinished();
    }
    void Uccidi() {
        Processo.kill();
        Processo.waitForFinished();
    }
    static void SiamoPronti() {
        printf("pronto\n");
        fflush(stdout);
    }

 private:
    QProcess Processo;
};
