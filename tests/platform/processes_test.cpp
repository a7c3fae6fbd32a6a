#include "platform/processes.h"

#include <QtCore/QElapsedTimer>
#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>
#include <QtCore/QUrl>
#include <QtGui/QDesktopServices>

#include "platform/email.h"
#include "platform/safe_file.h"

namespace {

// Takes the place of the program that the system would open a file with.
class Gestore : public QObject {
    Q_OBJECT
 public:
    Gestore() { QDesktopServices::setUrlHandler("file", this, "Apri"); }
    ~Gestore() override { QDesktopServices::unsetUrlHandler("file"); }
    QString Aperto;
 public Q_SLOTS:
    void Apri(const QUrl& indirizzo) { Aperto = indirizzo.toLocalFile(); }
};

TEST(Processes, arguments_reach_the_program_untouched) {
    QTemporaryDir cartella;
    const QString strano = "a b\"$(touch ferito);'.txt";
    EXPECT_EQ(EseguiProgramma({"touch", strano}, cartella.path(), [] { return true; }), EsitoAvvio::Avviato);
    EXPECT_TRUE(QFile::exists(cartella.filePath(strano)));
    EXPECT_FALSE(QFile::exists(cartella.filePath("ferito")));
}

TEST(Processes, what_cannot_start_says_why) {
    QTemporaryDir cartella;
    const QString testo = cartella.filePath("due parole.txt");
    ASSERT_TRUE(ScriviFile(testo, "x"));
    EXPECT_EQ(AvviaProgramma({"programma-che-non-esiste"}), EsitoAvvio::FileNonTrovato);
    EXPECT_EQ(AvviaProgramma({cartella.filePath("x")}), EsitoAvvio::FileNonTrovato);
    EXPECT_EQ(AvviaProgramma({cartella.filePath("x/y")}), EsitoAvvio::PercorsoNonTrovato);
    EXPECT_EQ(AvviaProgramma({testo}), EsitoAvvio::NonEseguibile);
    EXPECT_EQ(DividiComando(testo), QStringList(testo));
    EXPECT_EQ(DividiComando("editor \"/a b/c\"  -x"), QStringList({"editor", "/a b/c", "-x"}));
}

TEST(Processes, a_running_program_can_be_stopped) {
    QElapsedTimer tempo;
    tempo.start();
    EXPECT_EQ(EseguiProgramma({"sleep", "30"}, {}, [] { return false; }), EsitoAvvio::Avviato);
    EXPECT_LT(tempo.elapsed(), 10000);
}

TEST(Email, opens_unsent_with_its_attachment) {
    QTemporaryDir cartella;
    const QString allegato = cartella.filePath("però.dxf");
    ASSERT_TRUE(ScriviFile(allegato, QByteArray(100, 'x')));
    // Without a mail program nothing is left behind.
    const auto copie = [] { return QDir::temp().entryList({"Trelvo-*.eml"}); };
    const QStringList prima = copie();
    EXPECT_FALSE(InviaEmail({"a@b.it", "", "", {allegato}}));
    EXPECT_EQ(copie(), prima);

    Gestore gestore;
    ASSERT_TRUE(InviaEmail({"a@b.it\nBcc: c@d.it", "Città\r\nBcc: c@d.it", "Due\nrighe", {allegato}}));
    QFile file(gestore.Aperto);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray testo = file.readAll();
    file.remove();
    EXPECT_TRUE(testo.startsWith("X-Unsent: 1\r\nTo: a@b.it Bcc: c@d.it\r\nSubject: =?UTF-8?B?" +
                                 QByteArray("Città Bcc: c@d.it").toBase64() + "?=\r\nMIME-Version"));
    EXPECT_TRUE(testo.contains("\r\n\r\n" + QByteArray("Due\nrighe").toBase64() + "\r\n--"));
    EXPECT_TRUE(testo.contains("filename*=UTF-8''per%C3%B2.dxf\r\n"));
    EXPECT_TRUE(testo.contains("\r\n\r\n" + QByteArray(57, 'x').toBase64() + "\r\n"));
    EXPECT_FALSE(InviaEmail({"a@b.it", "", "", {cartella.filePath("manca.dxf")}}));
}

}  // namespace

#include "processes_test.moc"
