#pragma once
#include <QtCore/QTimer>
#include <QtWidgets/QLineEdit>
#include <QtWidgets/QMainWindow>
#include <QtWidgets/QScrollBar>

#include "app/autosave.h"
#include "app/combos_widget.h"
#include "app/drawing_area_widget.h"
#include "app/modes.h"
#include "app/recent_files.h"
#include "app/status_widget.h"
#include "app/toolbars.h"
#include "app/window_messages.h"
#include "cad/editor/editor.h"
#include "jobs/job.h"

class QSessionManager;
struct VoceMenu;

// The program's window. It shows the editor and hands it what the user does; menus, toolbars and keys start
// commands by their code in TabellaComandi.
class TFinPrincipale : public QMainWindow {
 public:
    TFinPrincipale();

    // Opens the first drawing, once the window is there.
    void Avvia(const QStringList& argomenti);

    void EseguiComando(int codice);
    void Interrotto(const QString& perche);  // ends the command that could not go on
    // The desktop asks before its session ends. That may be called off: the program goes on until it is
    // ended.
    void LasciaSessione(QSessionManager&);
    // The system ends the program. Nobody can be asked any more: what isn't saved waits for the next start.
    void Termina();
    void RipetiComando() { EseguiComando(UltimoComando); }

    // Entries of the menus that are no commands.
    void Rigenera();
    void EsportaImmagine();
    void MostraFinestraTesto();  // the message list
    void ElencaDisegniRecenti(QMenu&);
    void ElencaUltimoCAD(QMenu&);
    void ElencaAggiornamento(QMenu&);  // once the settings name a source
    void ScegliLavoro();
    void AvviaAggiornamentoOnLine();
    void Esci() { close(); }

    VoceFinestra voce;
    Editor editor;
    Lavoro lavoro;  // the current job; handed to every command that works on it

 private:
    // main_menus.cpp
    void CreaMenu();
    void Riempi(QMenu&, const std::vector<VoceMenu>&);
    QAction* NuovaAzione(const VoceMenu&, QObject* genitore);
    QAction* AzioneComando(int codice, QObject* genitore);
    void AspettaAnche(QAction&, int attese);
    void AbilitaAzioni();
    int Mancano() const;  // of Attesa
    void MostraDisegniRecenti();
    void ApriMenuRapido();

    // window_layout.cpp
    void CreaCentro();
    void CreaBarraMenu();
    void MostraTesti();
    void ApplicaImpostazioni();

    QDialog* EditorAccanto() const;  // a window on the job's data that is open beside the drawing
    bool ApriCopiaRimasta();
    void ApriPrimoDisegno(const QStringList& argomenti);
    void RicordaPosti();
    bool AvviaComando(int codice);  // false: it can't run now
    void Mostra();
    bool event(QEvent*) override;
    bool eventFilter(QObject*, QEvent*) override;
    void closeEvent(QCloseEvent*) override;

    AreaDisegno* Area;
    QScrollBar *ScrollBarOrizzontale, *ScrollBarVerticale;
    QLineEdit* Comando;
    QToolBar* BarraMenu = nullptr;
    ElencoLayer* Layer;
    ElencoColori* Colori;
    ElencoTipoLinea* TipiLinea;
    QList<QAction*> AzioniModalita;  // as in ListaModalita
    QList<QAction*> AzioniRecenti;   // the caption of an empty list, then one for each drawing
    QAction* AzioneAnnulla;
    BarraStato* Stato;
    BarreStrumenti Barre;
    DisegniRecenti Recenti;
    AutoSalvataggio Copie;
    QTimer TimerCopie;
    int UltimoComando = 0;
    int Lingua = -1;  // of the texts shown

    // What the window shows beside the drawing area; it is shown anew when one of these changes.
    struct Mostrato {
        const Tabelle* Tab = nullptr;  // another drawing has others
        uint64_t Revisione = 0, RevisioneSelezione = 0;
        int Layer = 0, TipoLinea = 0;
        ::Colore Colore = 0;
        std::array<bool, std::size(ListaModalita)> Modalita{};
        QString File, NomeLavoro;
        std::optional<int> Annulla;
        bool FinestraInAttesa = false, EditorAccanto = false;

        friend bool operator==(const Mostrato&, const Mostrato&) = default;
    } UltimoMostrato;
};
