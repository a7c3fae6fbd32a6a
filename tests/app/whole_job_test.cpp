#include <gtest/gtest.h>

#include <QtCore/QDir>
#include <QtCore/QElapsedTimer>
#include <QtCore/QTemporaryDir>
#include <QtCore/QThread>
#include <QtWidgets/QApplication>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QMenuBar>
#include <QtWidgets/QMessageBox>
#include <QtWidgets/QPushButton>
#include <QtWidgets/QTabBar>
#include <filesystem>
#include <random>
#include <set>

#include "app/main_window.h"
#include "design/route/road.h"
#include "jobs/job_files.h"
#include "jobs/job_index.h"
#include "jobs/tables/table_file.h"
#include "jobs/tables/table_grid_widget.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/safe_file.h"
#include "support/dialogs.h"
#include "support/full_disk.h"
#include "support/other_process.h"

// Whatever stores a job, and however that ends: the job opens whole, as it was before or after. UCCISIONI in
// the environment makes more tries of it.

namespace {

namespace fs = std::filesystem;

// A user who changes something wherever he can, says yes to every question and ends with Ok.
class Utente {
 public:
    // passo: between two things that he does.
    explicit Utente(std::function<void()> passo) : Passo(std::move(passo)) { Guarda(); }

    void Usa(QDialog& finestra) {
        Passo();
        if (auto* domanda = qobject_cast<QMessageBox*>(&finestra)) {
            Detti += domanda->text();
            QAbstractButton* si = domanda->button(QMessageBox::Yes);
            return (si ? si : domanda->buttons().front())->click();
        }
        if (finestra.inherits("QProgressDialog")) return;
        Detti += MessaggioVisibile(finestra);
        const int volta = finestra.property("volta").toInt();
        finestra.setProperty("volta", volta + 1);
        // One change is enough: a part of two could still be stored.
        if (volta == 0) ScriviNeiCampi(finestra);
        if (volta == 0 && Premi(finestra, {"Esegui", "Assegna"})) return;
        if (volta == 0) ScriviNellaGriglia(finestra);
        const bool rinuncia = volta > 2 || ++Finestre > 20;  // it comes again and again
        if (rinuncia || !Premi(finestra, {"Ok", "Salva", "Chiudi", "Calcola", "Elimina", "Disegna"}))
            finestra.reject();
    }
    QStringList Detti;  // the messages that he got

 private:
    void Guarda() {
        // A timer that is at work doesn't fire again: what opens meanwhile needs another one.
        QTimer::singleShot(1, &Qui, [this] { Guarda(); });
        if (auto* finestra = qobject_cast<QDialog*>(QApplication::activeModalWidget())) Usa(*finestra);
    }
    static bool Premi(QDialog& finestra, const QStringList& nomi) {
        for (const QString& nome : nomi)
            for (auto* pulsante : finestra.findChildren<QAbstractButton*>())
                if (pulsante->text().remove('&') == nome && pulsante->isEnabled() && pulsante->isVisible())
                    return pulsante->click(), true;
        return false;
    }
    static void ScriviNeiCampi(const QDialog& finestra) {
        for (auto* campo : finestra.findChildren<QLineEdit*>()) {
            bool numero = false;
            const double valore = campo->text().toDouble(&numero);
            if (!campo->isVisible() || !campo->isEnabled() || campo->isReadOnly()) continue;
            if (campo->text().isEmpty() || numero) campo->setText(QString::number(numero ? valore + 10 : 60));
        }
    }
    static void ScriviNellaGriglia(const QDialog& finestra) {
        auto* griglia = finestra.findChild<GrigliaTabella*>();
        if (auto* viste = finestra.findChild<QTabBar*>(); griglia && viste && !griglia->isVisible())
            viste->setCurrentIndex(1);
        if (!griglia || griglia->model()->rowCount() == 0) return;
        for (int colonna = 0; colonna < griglia->model()->columnCount(); ++colonna) {
            const QModelIndex cella = griglia->model()->index(0, colonna);
            const QVariant prima = cella.data();
            if (!griglia->isColumnHidden(colonna) && griglia->model()->setData(cella, "nota") &&
                cella.data() != prima)
                return;
        }
    }

    const std::function<void()> Passo;
    int Finestre = 0;
    QObject Qui;
};

class Consenziente : public InterlocutoreMuto {
    Risposta Messaggio(const QString& testo, int stile, const QString& titolo) override {
        Risposte = {RispostaSi};
        return InterlocutoreMuto::Messaggio(testo, stile, titolo);
    }
};

Lavoro Nuovo() {
    return {CartellaLavori(), "NUOVO"};
}
Lavoro Secondo() {
    return {CartellaLavori(), "SECONDO"};
}

// What the job manager does.
const std::map<QString, std::function<void(const Lavoro&, Interlocutore&)>> ConLavori = {
    {"new job", [](const Lavoro&, Interlocutore& voce) { CreaLavoro(Nuovo(), voce); }},
    {"copy a job", [](const Lavoro& lavoro, Interlocutore& voce) { DuplicaLavoro(lavoro, Nuovo(), voce); }},
    {"delete a job",
     [](const Lavoro& lavoro, Interlocutore& voce) { EliminaLavoro(Secondo(), lavoro, voce); }},
    {"load a job",
     [](const Lavoro& lavoro, Interlocutore& voce) {
         ImportaLavoro(CartellaDisegni() + "SALVATO.QEW", lavoro.Cartella, voce);
     }},
    {"bring an older job up to date",
     [](const Lavoro&, Interlocutore& voce) { CompletaLavoro(Secondo(), voce); }},
};

using Azioni = std::vector<std::pair<QString, QAction*>>;
void Raccogli(const QMenu& menu, const QString& prima, Azioni& azioni) {
    for (QAction* azione : menu.actions()) {
        const QString nome = prima + azione->text().remove('&');
        if (azione->menu())
            Raccogli(*azione->menu(), nome + " > ", azioni);
        else if (!azione->isSeparator() && !nome.contains("IMPOSTA LAVORO"))
            azioni.emplace_back(nome, azione);
    }
}
Azioni DelMenu(const TFinPrincipale& principale) {
    Azioni azioni;
    for (const QAction* menu : principale.menuBar()->actions())
        if (const QString nome = menu->text().remove('&');
            QStringList{"LAVORI", "PIANO QUOTATO", "TRACCIATO", "PROFILO", "SEZIONI", "AREE-VOLUMI"}.contains(
                nome))
            Raccogli(*menu->menu(), nome + " > ", azioni);
    return azioni;
}

// Gives what the user was told.
QStringList Esegui(
    const QString& comando, const std::function<void()>& pronti, const std::function<void()>& passo = [] {}) {
    if (const auto conLavori = ConLavori.find(comando); conLavori != ConLavori.end()) {
        Consenziente voce;
        pronti();
        conLavori->second(LavoroCorrente(), voce);
        QStringList detti(voce.Messaggi.begin(), voce.Messaggi.end());
        for (const QString& riga : voce.Righe) detti += riga;
        return detti;
    }
    TFinPrincipale principale;
    principale.show();
    Utente utente(passo);
    const Azioni azioni = DelMenu(principale);
    const auto azione = std::ranges::find(azioni, comando, &Azioni::value_type::first);
    pronti();
    azione->second->trigger();
    Editor& editor = principale.editor;
    for (const Punto vertice : {Punto{1650390, 4870175}, {1650610, 4870110}})
        if (editor.ComandoCorrente())
            editor.MouseDown(editor.vista.XEsatta(vertice.Est), editor.vista.YEsatta(vertice.Nord), 0);
    QCoreApplication::processEvents();  // some windows come a moment later
    for (QWidget* finestra : QApplication::topLevelWidgets())
        if (auto* dialogo = qobject_cast<QDialog*>(finestra))
            for (int volte = 0; volte < 5 && dialogo->isVisible(); ++volte) utente.Usa(*dialogo);
    editor.AnnullaComando();
    QCoreApplication::processEvents();
    editor.disegno.SegnaModificato(false);
    for (int riga = 0; riga < principale.voce.Messaggi->count(); ++riga)
        utente.Detti += principale.voce.Messaggi->item(riga)->text();
    return utente.Detti;
}

constexpr const char* Disegno =
    "0\nSECTION\n2\nENTITIES\n0\nLWPOLYLINE\n8\nTERRENO\n90\n2\n70\n0\n"
    "10\n-10\n20\n2\n10\n5\n20\n4\n"
    "0\nLINE\n8\nPROFILO\n10\n1652000\n20\n4870000\n30\n0\n11\n1652100\n21\n4870000\n31\n0\n"
    "0\nLINE\n8\nTERRENO\n10\n1650000\n20\n4870150\n30\n100\n11\n1652000\n21\n4870100\n31\n140\n"
    "0\nLINE\n8\nTERRENO\n10\n1650150\n20\n4870000\n30\n120\n11\n1650160\n21\n4870200\n31\n120\n"
    "0\nENDSEC\n0\nEOF\n";

using Stato = std::map<QString, QByteArray>;

class WholeJob : public testing::Test {
 protected:
    void SetUp() override {
        ImpostaCartelle(TRELVO_DATA, Cartella.path());
        const Lavoro lavoro = LavoroCorrente();
        ASSERT_TRUE(lavoro.Impostato());
        ASSERT_TRUE(DuplicaLavoro(lavoro, Secondo(), Voce));
        ASSERT_TRUE(CopiaFileLavoro(lavoro, {CartellaDisegni(), "SALVATO"}));
        Tabella percorso = *LeggiTabella(Secondo().File(ArchivioPercorso));
        std::vector<CampoTabella> campi = percorso.Campi();
        campi.pop_back();
        Tabella vecchia(campi);
        vecchia.Accoda(percorso);
        ASSERT_TRUE(ScriviTabella(vecchia, Secondo().File(ArchivioPercorso)));
        // A ground, an axis and the line of a section.
        const QString disegno = CartellaDisegni() + "dati.dxf";
        ASSERT_TRUE(ScriviFile(disegno, Disegno));
        FileIni dati = lavoro.Dati();
        for (const char* chiave : {"DXFSezione", "DXFImportPAL", "DXFProiez"})
            ASSERT_TRUE(dati.Scrivi("PROFILO", chiave, disegno));
        fs::copy(Cartella.path().toStdString(), Modello.path().toStdString(), fs::copy_options::recursive);
        TuttoCome = StatoAttuale();
    }
    void TearDown() override { ImpostaCartelle({}, {}); }

    void Daccapo() {
        for (const auto& voce : fs::directory_iterator(Cartella.path().toStdString())) fs::remove_all(voce);
        fs::copy(Modello.path().toStdString(), Cartella.path().toStdString(), fs::copy_options::recursive);
    }

    // What stands in the jobs folder, but for the day when it was written and for what windows remember.
    static Stato StatoAttuale() {
        Stato stato;
        for (const QFileInfo& info : QDir(CartellaLavori()).entryInfoList(QDir::Files | QDir::Hidden)) {
            if (info.suffix() == "LCK") continue;  // it bars nobody
            QFile file(info.filePath());
            QByteArray byte = file.open(QIODevice::ReadOnly) ? file.readAll() : "?";
            if (info.suffix().startsWith("QE") || info.suffix() == "DBW") byte.remove(1, 3);
            if (info.suffix() == "das") {
                QByteArrayList righe;
                bool suoi = false;
                for (const QByteArray& riga : byte.split('\n')) {
                    if (riga.startsWith('['))
                        suoi = riga.startsWith("[TRONCHI") || riga.startsWith("[STRATI");
                    if (suoi) righe += riga.trimmed();
                }
                byte = righe.join('\n');
            }
            stato[info.fileName()] = byte;
        }
        return stato;
    }
    static std::string Diversi(const Stato& a, const Stato& b) {
        QStringList nomi;
        for (const auto& [nome, byte] : a)
            if (!b.contains(nome) || b.at(nome) != byte) nomi += nome;
        for (const auto& [nome, byte] : b)
            if (!a.contains(nome)) nomi += nome;
        return nomi.join(' ').toStdString();
    }
    // As the next start of the program does, and who sets each job.
    void ApriTutto() {
        const auto elenco = ElencoLavori(CartellaLavori(), Voce);
        ASSERT_TRUE(elenco);
        for (const DatiGenerali& dati : *elenco) {
            StradaInModifica strada;
            EXPECT_TRUE(strada.Apri({CartellaLavori(), dati.Nome}, "prova", Voce)) << qPrintable(dati.Nome);
        }
    }

    // A command that ran to its end.
    struct Provato {
        std::vector<Stato> Tappe;  // before it, between two things that the user does, after it
        QStringList Detti;
        double Durata = 0;  // until it stores, more or less (ms)

        bool Salva() const { return Tappe.back() != Tappe.front(); }
    };
    Provato& Prova(const QString& comando) {
        if (const auto noto = Provati.find(comando); noto != Provati.end()) return noto->second;
        Daccapo();
        Provato& p = Provati[comando];
        QElapsedTimer ora;
        p.Detti = Esegui(
            comando, [&] { ora.start(); }, [&] { p.Tappe.push_back(StatoAttuale()); });
        p.Durata = double(ora.nsecsElapsed()) / 1e6;
        ApriTutto();
        p.Tappe.insert(p.Tappe.begin(), TuttoCome);
        p.Tappe.push_back(StatoAttuale());
        return p;
    }
    // The commands that store something, one after the other or at random.
    QString Prossimo(bool aCaso) {
        if (Comandi.empty()) {
            for (const auto& [nome, _] : ConLavori) Comandi += nome;
            const TFinPrincipale principale;
            for (const auto& [nome, _] : DelMenu(principale)) Comandi += nome;
        }
        for (;;) {
            Ultimo = (aCaso ? int(Caso()) & 0xFFFF : Ultimo + 1) % int(Comandi.size());
            if (Prova(Comandi[Ultimo]).Salva()) return Comandi[Ultimo];
        }
    }
    // What stands there as it never should.
    std::string Guasti(const Provato& p) {
        ApriTutto();
        const Stato ora = StatoAttuale();
        if (std::ranges::find(p.Tappe, ora) != p.Tappe.end()) return {};
        return "not as before: " + Diversi(TuttoCome, ora) +
               "; not as after: " + Diversi(p.Tappe.back(), ora);
    }

    QTemporaryDir Cartella, Modello;
    InterlocutoreMuto Voce;
    Stato TuttoCome;
    std::map<QString, Provato> Provati;
    QStringList Comandi;
    int Ultimo = -1;
    std::mt19937 Caso{20261225u + unsigned(qEnvironmentVariableIntValue("UCCISIONI"))};
};

}  // namespace

TEST(AltroLavoro, DISABLED_DoesOneCommand) {
    const QStringList prova = qEnvironmentVariable("PROVA").split('|');
    ImpostaCartelle(TRELVO_DATA, prova[0]);
    Esegui(prova[1], AltroProcesso::SiamoPronti);
}

TEST_F(WholeJob, OpensWhenTheProgramWasKilledAtAnyMoment) {
    const int volte = qEnvironmentVariableIntValue("UCCISIONI");
    int prima = 0, dopo = 0;
    for (int volta = 1; volta <= std::max(volte, 12); ++volta) {
        const QString comando = Prossimo(volte == 0);
        Provato& p = Prova(comando);
        Daccapo();
        AltroProcesso altro("AltroLavoro.DISABLED_DoesOneCommand", Cartella.path() + '|' + comando);
        ASSERT_TRUE(altro.Pronto()) << qPrintable(comando);
        QThread::usleep(ulong(std::uniform_real_distribution(0.5, 1.5)(Caso) * p.Durata * 1000));
        altro.Uccidi();
        EXPECT_EQ(Guasti(p), "") << qPrintable(comando) << ", kill " << volta;
        // The next one comes nearer to the moment when it stores.
        const bool salvato = StatoAttuale() == p.Tappe.back();
        p.Durata *= salvato ? 0.9 : 1.1;
        ++(salvato ? dopo : prima);
        if (volta % 100 == 0) printf("%d kills: %d before, %d after\n", volta, prima, dopo), fflush(stdout);
    }
}

TEST_F(WholeJob, IsAsItWasAndTheUserIsToldWhereverTheDiskIsFull) {
    const bool tutti = qEnvironmentVariableIsSet("UCCISIONI");
    std::set<QString> provati;
    int falliti = 0;
    while (tutti || provati.size() < 6) {
        const QString comando = Prossimo(!tutti);
        const Provato& p = Prova(comando);
        if (!provati.insert(comando).second) break;
        // No file can be written whole that is as large as this one.
        std::set<qint64> misure = {1};
        for (const auto& [nome, byte] : p.Tappe.back())
            if (!TuttoCome.contains(nome) || TuttoCome.at(nome) != byte) misure.insert(byte.size());
        for (const qint64 misura : misure) {
            Daccapo();
            QStringList detti;
            {
                std::optional<DiscoPieno> pieno;
                detti = Esegui(comando, [&] { pieno.emplace(rlim_t(misura - 1)); });
            }
            const std::string dove = comando.toStdString() + ", " + std::to_string(misura);
            EXPECT_EQ(Guasti(p), "") << dove << ": " << qPrintable(detti.join(" | "));
            const bool salvato = StatoAttuale() == p.Tappe.back();
            falliti += !salvato;
            EXPECT_TRUE(salvato || detti != p.Detti) << dove << ": nobody was told";
        }
    }
    EXPECT_GE(falliti, 6);
}
