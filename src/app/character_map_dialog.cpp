#include <QtGui/QPainter>
#include <QtWidgets/QDialog>
#include <QtWidgets/QGridLayout>
#include <QtWidgets/QLabel>
#include <QtWidgets/QPushButton>

#include "app/help_dialogs.h"
#include "cad/editor/editor.h"
#include "cad/entities/text_layout.h"
#include "platform/code_page.h"
#include "platform/text.h"

// What each character code looks like in the font of the current text style, 40 to a page.

namespace {

constexpr int Colonne = 8, Righe = 5, PerPagina = Colonne * Righe, Primo = 32, Ultimo = 255;

class Casella : public QWidget {
 public:
    Casella(const Editor& editor) : Editor_(editor) { setFixedSize(70, 70); }
    int Codice = 0;

 private:
    void paintEvent(QPaintEvent*) override {
        QPainter pittore(this);
        pittore.fillRect(rect(), Qt::black);
        if (Codice > Ultimo) return;
        pittore.setPen(Qt::white);
        pittore.setRenderHint(QPainter::Antialiasing);
        const Tabelle& tabelle = Editor_.disegno.Tab();
        const InfoStile& stile = StileDiTesto(Editor_.disegno.Valori.StileTestoCorrente, tabelle);
        const InfoFonte* fonte = FonteStile(stile, tabelle);
        if (!fonte) {
            QFont carattere(stile.Famiglia);
            carattere.setPixelSize(44);
            pittore.setFont(carattere);
            pittore.drawText(rect(), Qt::AlignCenter, DaWindows1252(QByteArray(1, char(Codice))));
            return;
        }
        const double scala = fonte->Altezza > 0 ? 40. / fonte->Altezza : 1;
        const QPointF inizio(15, 50);
        QPointF penna = inizio;
        for (const TrattoGlifo& tratto : fonte->Glifi[size_t(Codice)]) {
            const QPointF prossima = inizio + QPointF(tratto.X, -tratto.Y) * scala;
            if (tratto.Penna) pittore.drawLine(penna, prossima);
            penna = prossima;
        }
    }
    const Editor& Editor_;
};

class TFinSetCaratteri : public QDialog {
 public:
    TFinSetCaratteri(const Editor& editor, QWidget* genitore) : QDialog(genitore) {
        const Tabelle& tabelle = editor.disegno.Tab();
        const InfoStile& stile = StileDiTesto(editor.disegno.Valori.StileTestoCorrente, tabelle);
        const InfoFonte* fonte = FonteStile(stile, tabelle);
        setWindowTitle(Componi(Traduci("Set Caratteri: %s"), {fonte ? fonte->NomeFile : stile.Famiglia}));
        auto* griglia = new QGridLayout(this);
        for (int i = 0; i < PerPagina; ++i) {
            Caselle[i] = new Casella(editor);
            Nomi[i] = new QLabel;
            Nomi[i]->setAlignment(Qt::AlignHCenter);
            griglia->addWidget(Caselle[i], i / Colonne * 2, i % Colonne);
            griglia->addWidget(Nomi[i], i / Colonne * 2 + 1, i % Colonne);
        }
        const auto pulsante = [&](const QString& testo, int colonna, auto azione) {
            auto* nuovo = new QPushButton(testo);
            griglia->addWidget(nuovo, Righe * 2, colonna);
            connect(nuovo, &QPushButton::clicked, this, azione);
            return nuovo;
        };
        Precedente = pulsante(Traduci("Prec."), Colonne - 3, [this] { Mostra(Pagina - PerPagina); });
        Successivo = pulsante(Traduci("Succ."), Colonne - 2, [this] { Mostra(Pagina + PerPagina); });
        pulsante(Traduci("Chiudi"), Colonne - 1, [this] { accept(); });
        Mostra(Primo);
    }

 private:
    void Mostra(int pagina) {
        Pagina = pagina;
        for (int i = 0; i < PerPagina; ++i) {
            const int codice = Caselle[i]->Codice = pagina + i;
            Nomi[i]->setText(codice < 127       ? QString(QChar(codice))
                             : codice <= Ultimo ? "Alt+0" + QString::number(codice)
                                                : QString());
            Caselle[i]->update();
        }
        Precedente->setEnabled(pagina > Primo);
        Successivo->setEnabled(pagina + PerPagina <= Ultimo);
    }

    int Pagina = Primo;
    Casella* Caselle[PerPagina];
    QLabel* Nomi[PerPagina];
    QPushButton *Precedente, *Successivo;
};

}  // namespace

void ApriFinSetCaratteri(Editor& editor, QWidget* genitore) {
    TFinSetCaratteri(editor, genitore).exec();
}
