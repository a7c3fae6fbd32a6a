#pragma once
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QMainWindow>
#include <QtWidgets/QScrollBar>

#include "app/combos_widget.h"
#include "app/dialogue_window.h"
#include "app/drawing_area_widget.h"
#include "app/modes.h"
#include "app/recent_files.h"
#include "app/status_widget.h"
#include "app/toolbars_window.h"
#include "cad/editor/editor.h"

struct VoceMenu;

// The program's window. It shows the editor and hands it what the user does; menus, toolbars and keys start
// commands by their code in TabellaComandi.
class TFinPrincipale : public QMainWindow {
 public:
    TFinPrincipale();

    void EseguiComando(int codice);

    // Entries of the menus that are no commands.
    void Rigenera();
    void EsportaImmagine();
    void RipetiComando();
    void ElencaDisegniRecenti(QMenu&);
    void Esci() { close(); }

 private:
    // menus_window.cpp
    void CreaMenu();
    void Riempi(QMenu&, const std::vector<VoceMenu>&);
    QAction* NuovaAzione(const VoceMenu&, QObject* genitore);
    QAction* AzioneComando(int codice, QObject* genitore);
    void AbilitaAzioni();
    void ApriMenuRapido();

    void CreaBarraMenu();
    QWidget* CreaCentro();
    void CollegaEditor();
    void Mostra();
    bool eventFilter(QObject*, QEvent*) override;
    void closeEvent(QCloseEvent*) override;

    VoceFinestra voce;
    Editor editor;
    AreaDisegno* Area;
    QScrollBar *ScrollBarOrizzontale, *ScrollBarVerticale;
    QLineEdit* Comando;
    ElencoLayer* Layer;
    ElencoColori* Colori;
    ElencoTipoLinea* TipiLinea;
    QList<QAction*> AzioniModalita;  // as in ListaModalita
    QAction* AzioneAnnulla = nullptr;
    BarraStato* Stato;
    BarreStrumenti Barre;
    DisegniRecenti Recenti;
    int UltimoComando = 0;

    // What the window shows beside the drawing area; it is shown anew when one of these changes.
    struct Mostrato {
        uint64_t Revisione = 0, RevisioneSelezione = 0;
        int Layer = 0, TipoLinea = 0;
        ::Colore Colore = 0;
        std::array<bool, std::size(ListaModalita)> Modalita{};
        QString File;
        std::optional<int> Annulla;

        friend bool operator==(const Mostrato&, const Mostrato&) = default;
    } UltimoMostrato;
};
