#pragma once
#include <QtGui/QFont>
#include <QtWidgets/QDialog>
#include <optional>

class QLabel;
class QMenuBar;
class QPlainTextEdit;

QFont CarattereFisso();

// Opens a text file in the editor that the settings name: the built-in one, or an outside program. An empty
// name opens a new document. Large files are asked about first. Returns when the built-in editor is closed.
void EditaFile(QWidget* genitore, const QString& file, bool modificabile = true);

// The built-in editor for the program's texts.
class TFinEditor : public QDialog {
 public:
    // False: the file cannot be read, and the reason was shown.
    TFinEditor(QWidget* genitore, bool modificabile);
    bool Carica(const QString& file);

 private:
    enum class Modo { LineaColonna, NumeroCarattere, CodificaAscii };  // what is told of the cursor

    void CreaMenu(QMenuBar&);
    QString TestoPosizione() const;
    void Nuovo();
    void Apri();
    bool Salva();
    std::optional<QByteArray> TestoDaSalvare();
    bool SalvaCome();
    bool ChiediSalvataggio();  // true: go on
    void Trova(bool chiedi);
    void Sostituisci();
    void VaiAllaRiga();
    void CambiaSelezione(QString (*cambia)(const QString&));
    void MostraStato();
    void InformazioniStato();
    void reject() override;  // asks first
    bool TrovaProssimo();

    const bool Modificabile;
    QString File;  // empty: a new document
    QPlainTextEdit* Testo;
    QLabel *Posizione, *Modificato, *Nome;
    QString Cercato, Sostituto;
    bool Maiuscole = false, ParolaIntera = false;
    Modo ModoPosizione = Modo::LineaColonna;
};
