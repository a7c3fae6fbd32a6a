#include "cad/draw/preset_title.h"

#include <QtCore/QFile>

#include "cad/aids/user_coordinates.h"
#include "cad/editor/editor.h"
#include "platform/code_page.h"
#include "platform/paths.h"
#include "platform/safe_file.h"

namespace {

QString FileTitoli() {
    return CartellaProgramma() + "Vd_Tito.txt";
}

class ComandoTitolo : public ComandoInterattivo {
 public:
    ComandoTitolo(const Editor& editor, const QString& titolo, double altezza)
        : Modello(NuovaEntita(editor.disegno, 'T')) {
        Modello.Misura = altezza;
        Modello.ModificaParti().Testo = titolo;
        Modello.ModificaParti().StileTesto = editor.disegno.Valori.StileTestoCorrente;
        Modello.Angolo1 = SistemaUcs(editor.impostazioni).ConvertiAngoloUcs(SistemaUcs::AMondo, 0);
    }

    int Codice() const override { return Comandi::TestoPredefinito; }
    QString Nome() const override { return TESTO("TESTO"); }

    void Punto(Editor& editor, const Punto3& p) override {
        Operazione op(editor.disegno, Codice());
        op.Aggiungi(In(p));
        op.Conferma();
        editor.Finito();
    }

    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        VisitaPezzi(In(cursore), editor.disegno, pittore);
    }

 private:
    InfoEntita In(const Punto3& p) const {
        InfoEntita titolo = Modello;
        titolo.Punto1 = p;
        return titolo;
    }

    InfoEntita Modello;
};

}  // namespace

QStringList LeggiTitoli() {
    QFile file(PercorsoReale(FileTitoli()));
    if (!file.open(QIODevice::ReadOnly)) return {};
    QStringList titoli = DaWindows1252(file.readAll()).remove(u'\r').split(u'\n');
    if (titoli.last().isEmpty()) titoli.removeLast();
    return titoli;
}

bool SalvaTitoli(const QStringList& titoli) {
    QString testo;
    for (const QString& titolo : titoli) testo += titolo + "\r\n";
    return ScriviFile(FileTitoli(), InWindows1252(testo));
}

void AvviaTitolo(Editor& editor, const QString& titolo, double altezza) {
    editor.Avvia(std::make_unique<ComandoTitolo>(editor, titolo, altezza));
    editor.Chiedi(TESTO("TESTO"), TESTO("Inserire il punto iniziale"));
}
