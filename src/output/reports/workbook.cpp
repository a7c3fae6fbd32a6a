#include "output/reports/workbook.h"

#include <xlsxwriter.h>

#include <QtCore/QFile>
#include <QtCore/QTemporaryDir>

#include "platform/numbers.h"
#include "platform/safe_file.h"
#include "platform/translate.h"

namespace {

constexpr qsizetype LarghezzaMinima = 8, LarghezzaMassima = 60;  // of a column, in characters
constexpr double AltezzaRiga = 15;                               // points
constexpr qsizetype MassimoTesto = 32'767;                       // letters of a cell

// Its rows are written one after the other, and only the last one is in memory.
class FoglioElettronico {
 public:
    FoglioElettronico(const Listato& elenco, const QByteArray& file, const QByteArray& provvisori)
        : Elenco(elenco) {
        lxw_workbook_options opzioni = {};
        opzioni.constant_memory = true;
        opzioni.tmpdir = const_cast<char*>(provvisori.data());
        Cartella = workbook_new_opt(file.data(), &opzioni);
        Foglio = workbook_add_worksheet(Cartella, Traduci("Dati").toUtf8().data());
        for (const auto& colonna : elenco.Colonne) {
            if (!colonna.Visibile && PrimaVisibile == Formati.size()) ++PrimaVisibile;
            Formati.push_back({Formato(colonna, false), Formato(colonna, true)});
        }
        if (PrimaVisibile == Formati.size()) PrimaVisibile = 0;
    }

    bool Scrivi(const OpzioniCartella& opzioni) {
        DisponiColonne();
        bool titoli = opzioni.Titoli && !Elenco.Colonne.empty();
        for (int riga = 0; riga < Elenco.Righe(); ++riga) {
            if (Elenco.EDati(riga)) {
                if (titoli) ScriviTitoli();
                titoli = false;
                ScriviDati(riga);
            } else if (Elenco.Colonne.empty() ||
                       (opzioni.Testi && Elenco.GenereRiga(riga) == Listato::Genere::Testo)) {
                ScriviTesto(riga);
            }
        }
        Prova(workbook_close(Cartella));
        return Riuscito;
    }

 private:
    struct FormatiColonna {
        lxw_format *Dati, *Totale;
    };

    void Prova(lxw_error errore) { Riuscito = Riuscito && errore == LXW_NO_ERROR; }

    lxw_format* Formato(const Listato::DatiColonna& colonna, bool totale) {
        lxw_format* formato = workbook_add_format(Cartella);
        if (const int decimali = colonna.Valori.Decimali; decimali >= 0)
            format_set_num_format(
                formato, ("0" + QByteArray(decimali > 0 ? "." : "") + QByteArray(decimali, '0')).data());
        format_set_align(formato, colonna.Valori.Lato == Allineamento::Sinistra ? LXW_ALIGN_LEFT
                                  : colonna.Valori.Lato == Allineamento::Centro ? LXW_ALIGN_CENTER
                                                                                : LXW_ALIGN_RIGHT);
        if (colonna.Grassetto) format_set_bold(formato);
        if (colonna.Corsivo) format_set_italic(formato);
        if (totale) format_set_top(formato, LXW_BORDER_THIN);
        return formato;
    }

    void DisponiColonne() {
        for (size_t i = 0; i < Elenco.Colonne.size(); ++i) {
            const auto& colonna = Elenco.Colonne[i];
            qsizetype larghezza = LarghezzaMinima;
            for (const QString& titolo : colonna.Titolo.split(';'))
                larghezza = std::max(larghezza, titolo.size());
            for (int riga = 0; riga < Elenco.Righe(); ++riga)
                if (Elenco.EDati(riga))
                    larghezza = std::max(larghezza, Elenco.Stampato(riga, colonna).size());
            lxw_row_col_options opzioni = {};
            opzioni.hidden = !colonna.Visibile;
            Prova(worksheet_set_column_opt(Foglio, lxw_col_t(i), lxw_col_t(i),
                                           double(std::min(larghezza, LarghezzaMassima) + 2), nullptr,
                                           &opzioni));
        }
    }

    void Scrivi(size_t colonna, QString testo, lxw_format* formato) {
        // Characters that the file may not hold.
        testo.removeIf([](QChar c) { return c < u' ' && c != u'\n' && c != u'\t'; });
        if (!testo.isEmpty())
            Prova(worksheet_write_string(Foglio, Riga, lxw_col_t(colonna),
                                         testo.left(MassimoTesto).toUtf8().data(), formato));
    }

    void ScriviTitoli() {
        lxw_format* formato = workbook_add_format(Cartella);
        format_set_bold(formato);
        format_set_align(formato, LXW_ALIGN_CENTER);
        format_set_text_wrap(formato);
        format_set_bottom(formato, LXW_BORDER_THIN);
        qsizetype righe = 1;
        for (const auto& colonna : Elenco.Colonne) righe = std::max(righe, colonna.Titolo.count(';') + 1);
        Prova(worksheet_set_row(Foglio, Riga, double(righe) * AltezzaRiga, nullptr));
        for (size_t i = 0; i < Elenco.Colonne.size(); ++i)
            Scrivi(i, QString(Elenco.Colonne[i].Titolo).replace(';', '\n'), formato);
        ++Riga;
    }

    void ScriviDati(int riga) {
        const bool totale = Elenco.GenereRiga(riga) == Listato::Genere::Totale;
        for (size_t i = 0; i < Elenco.Colonne.size(); ++i) {
            const auto& colonna = Elenco.Colonne[i];
            const QStringView parola = Elenco.Parola(riga, colonna);
            std::optional<double> numero = Elenco.Numero(riga, colonna);
            // Some producers round by themselves.
            if (!numero && colonna.Valori.Lato == Allineamento::Destra) numero = LeggiReale(parola);
            lxw_format* formato = totale ? Formati[i].Totale : Formati[i].Dati;
            if (numero) {
                Prova(worksheet_write_number(Foglio, Riga, lxw_col_t(i), *numero, formato));
            } else {
                Scrivi(i, parola.toString(), formato);
            }
        }
        ++Riga;
    }

    void ScriviTesto(int riga) {
        const StileRiga& stile = Elenco.Stile(riga);
        lxw_format*& formato = stile.Grassetto ? Titolo : Testo;
        if (!formato) {
            formato = workbook_add_format(Cartella);
            if (stile.Grassetto) format_set_bold(formato);
            if (Elenco.Colonne.empty()) format_set_font_name(formato, "Courier New");
        }
        Scrivi(PrimaVisibile, Elenco.TestoRiga(riga).toString(), formato);
        ++Riga;
    }

    const Listato& Elenco;
    lxw_workbook* Cartella;
    lxw_worksheet* Foglio;
    lxw_format *Titolo = nullptr, *Testo = nullptr;
    std::vector<FormatiColonna> Formati;
    size_t PrimaVisibile = 0;  // where the lines of text stand
    lxw_row_t Riga = 0;
    bool Riuscito = true;
};

}  // namespace

bool ScriviCartella(const Listato& elenco, const QString& file, const OpzioniCartella& opzioni,
                    QString* errore) {
    const QTemporaryDir cartella;
    const QString pronta = cartella.filePath("a.xlsx");
    if (!FoglioElettronico(elenco, QFile::encodeName(pronta), QFile::encodeName(cartella.path()))
             .Scrivi(opzioni)) {
        *errore = Traduci("L'elenco è troppo lungo per un foglio di calcolo");
        return false;
    }
    return CopiaFile(pronta, file, errore);
}
