#include "cad/draw/blocks.h"

#include "cad/editor/editor.h"
#include "cad/entities/insert.h"
#include "cad/tables/names.h"

namespace {

class ComandoInserimento : public ComandoInterattivo {
 public:
    ComandoInserimento(Disegno& disegno, const ModelloInserimento& modello)
        : Op(disegno, Comandi::InserisciBlocco), Modello(modello) {}

    int Codice() const override { return Comandi::InserisciBlocco; }
    QString Nome() const override { return TESTO("BLOCCO"); }

    void Punto(Editor& editor, const Punto3& p) override {
        Op.Aggiungi(CreaInserimento(editor.disegno, Modello, p));
        Op.Conferma();
        editor.ChiediAncora(TESTO("Inserire il punto"));
    }

    void Elastico(const Editor& editor, const Punto3& cursore, PittorePezzi& pittore) const override {
        VisitaPezzi(CreaInserimento(editor.disegno, Modello, cursore), editor.disegno, pittore);
    }

 private:
    Operazione Op;
    const ModelloInserimento Modello;
};

}  // namespace

bool BloccoUsato(const Disegno& disegno, const QString& nome) {
    return std::any_of(disegno.ListaEntita().begin(), disegno.ListaEntita().end(),
                       [&](const InfoEntita& e) { return e.Tipo == 'K' && StessoNome(e.Testo(), nome); });
}

void EliminaBlocchi(Disegno& disegno, const QStringList& nomi) {
    if (nomi.isEmpty()) return;
    Operazione op(disegno, Comandi::GestioneBlocchi);
    std::erase_if(op.ModificaBlocchi(), [&](const InfoBlocco& b) { return nomi.contains(b.Nome); });
    op.Conferma();
}

void RinominaBlocco(Disegno& disegno, const QString& nome, const QString& nuovo, const QString& descrizione) {
    Operazione op(disegno, Comandi::GestioneBlocchi);
    for (InfoBlocco& blocco : op.ModificaBlocchi())
        if (StessoNome(blocco.Nome, nome)) blocco.Nome = nuovo, blocco.Descrizione = descrizione;
    for (int i = 0; nuovo != nome && i < disegno.NumeroOggetti(); ++i) {
        const InfoEntita& e = disegno.ListaEntita()[size_t(i)];
        if (e.Tipo == 'K' && StessoNome(e.Testo(), nome))
            op.Modifica(i, [&](InfoEntita& inserimento) { inserimento.ModificaParti().Testo = nuovo; });
    }
    op.Conferma();
}

void InserisciBlocco(Editor& editor, const ModelloInserimento& modello, const Punto3& posto) {
    Operazione op(editor.disegno, Comandi::InserisciBlocco);
    op.Aggiungi(CreaInserimento(editor.disegno, modello, posto));
    op.Conferma();
    editor.Aggiorna();
}

void AvviaInserimento(Editor& editor, const ModelloInserimento& modello) {
    editor.Avvia(std::make_unique<ComandoInserimento>(editor.disegno, modello));
    editor.Chiedi(TESTO("BLOCCO"), TESTO("Inserire il punto"));
}
