#include "jobs/job_drawing.h"

#include "cad/editor/editor.h"
#include "cad/tables/names.h"
#include "platform/paths.h"
#include "platform/program_folders.h"
#include "platform/text.h"

QList<Impostazione> Voci(std::vector<CategoriaEtichette>& categorie, const QString& sezione) {
    QList<Impostazione> voci;
    for (size_t i = 0; i < categorie.size(); ++i) {
        CategoriaEtichette& c = categorie[i];
        const QString k = QString::number(i) + '-';
        voci += {{c.Attiva, sezione, k + "Abilita"},
                 {c.Altezza, sezione, k + "HTesto"},
                 {c.SpostEst, sezione, k + "SpostEst"},
                 {c.SpostNord, sezione, k + "SpostNord"},
                 {c.Rotazione, sezione, k + "Rotazione"}};
    }
    return voci;
}

std::vector<CategoriaEtichette> NuoveCategorie(std::initializer_list<NomeCategoria> nomi,
                                               const UnitaAngoli& angoli) {
    constexpr double Interlinea = 2.7;
    std::vector<CategoriaEtichette> categorie;
    for (const NomeCategoria& nome : nomi) {
        CategoriaEtichette c;
        c.Nome = Traduci(nome.Nome), c.Layer = nome.Layer;
        c.SpostNord += Interlinea * double(nomi.size() - 1 - categorie.size());
        c.Rotazione = ConvertiAngolo(1, 0, angoli);
        categorie.push_back(c);
    }
    return categorie;
}

EtichettePianta::EtichettePianta(const Penna& penna, const std::vector<CategoriaEtichette>& categorie,
                                 double scala, const Editor& editor)
    : Penna_(penna),
      Categorie(categorie),
      Scala(scala),
      Impostazioni_(editor.impostazioni),
      Angoli(editor.disegno.Valori.Angoli) {}

double EtichettePianta::Altezza(int categoria) const {
    if (size_t(categoria) >= Categorie.size()) return 0;
    return Categorie[categoria].Attiva ? Categorie[categoria].Altezza * Scala / 1000 : 0;
}

Punto EtichettePianta::Spostamento(int categoria) const {
    return Punto{Categorie[categoria].SpostEst, Categorie[categoria].SpostNord} * (Scala / 1000);
}

QString EtichettePianta::Numero(double valore) const {
    return TestoReale(valore, Impostazioni_.DecimaliCoordinate);
}

Punto EtichettePianta::Posto(int categoria, const QString& testo, Punto punto) {
    Punto spostamento = Spostamento(categoria);
    if (Specchiate) spostamento.Est = -spostamento.Est;
    const Punto est = Direzione(Giro), nord{-est.Nord, est.Est};
    const Punto posto = punto + est * spostamento.Est + nord * spostamento.Nord;
    const double altezza = Altezza(categoria);
    if (!Occupati || altezza <= Tolleranza) return posto;

    const Punto lungo = Direzione(Rotazione(categoria)), su{-lungo.Nord, lungo.Est};
    const double larghezza = Penna_.LarghezzaTesto(testo, altezza);
    const double x = Scalare(posto, lungo) - (Specchiate ? larghezza : 0), y = Scalare(posto, su);
    for (int prova = 0;; ++prova) {
        const double alzato = (prova % 2 ? 1 : -1) * ((prova + 1) / 2) * altezza / 8;
        // With a blank before it: two numbers must not read as one.
        const Riquadro suo{x - altezza / 2, y + alzato, x + larghezza, y + alzato + altezza};
        if (std::any_of(Occupati->begin(), Occupati->end(), [&](const Riquadro& r) { return r.Tocca(suo); }))
            continue;
        Occupati->push_back(suo);
        return posto + su * alzato;
    }
}

void EtichettePianta::Scrivi(int categoria, const QString& testo, const Punto3& punto, Colore colore) {
    const double altezza = Altezza(categoria);
    if (altezza <= Tolleranza || testo.trimmed().isEmpty()) return;
    Penna_.Layer(Categorie[categoria].Layer);
    Penna_.Colore = colore;
    Penna_.Testo(testo.trimmed(), {Posto(categoria, testo.trimmed(), punto), punto.Quota}, altezza,
                 Rotazione(categoria), Specchiate ? ADestra : ASinistra);
}

void EtichettePianta::ScriviQuota(int categoria, std::optional<double> quota, const Punto3& punto,
                                  Colore colore) {
    if (quota) Scrivi(categoria, Numero(*quota), punto, colore);
}

QString EtichettePianta::TestoCoordinate(Punto p) const {
    const FormatoCoppia& formato = Impostazioni_.FormatoCoordinate;
    return Impostazioni_.OrdineCoordinate == 0 ? formato.Scrivi(p.Est, p.Nord)
                                               : formato.Scrivi(p.Nord, p.Est);
}

void EtichettePianta::ScriviCoordinate(int categoria, const Punto3& p, Colore colore) {
    Scrivi(categoria, TestoCoordinate(p), p, colore);
}

bool ConProfili(const Disegno& disegno) {
    const int layer = CercaLayer(QString(LayerQuotaRiferimento), disegno.Tab());
    return layer >= 0 && VociUsate(disegno, Operazione::Tabella::Layer)[layer];
}

int GruppoPianta(const Lavoro& lavoro, int operazione) {
    return operazione ? operazione << 16 | qChecksum(lavoro.Nome.toLower().toUtf8()) : 0;
}

QString FileDisegnoLavoro(const Lavoro& lavoro, const QString& prefisso) {
    return CartellaDisegni() + prefisso + lavoro.Nome + ".dxf";
}

bool NominaDisegno(Editor& editor, const Lavoro& lavoro, const QString& prefisso) {
    const QString nome = FileDisegnoLavoro(lavoro, prefisso);
    const bool esiste = EsisteFile(nome);
    if (esiste && StessoPercorso(nome, editor.FileDisegno)) return true;
    Risposta risposta = RispostaSi;
    // Two different plans of a job have this name.
    if (esiste &&
        (prefisso == "PR_" || FileIni(FileIniPrincipale()).Booleano("ParametriVari", "SovraDis", true)))
        risposta = editor.voce.Messaggio(
            Componi(Traduci("Attenzione: Il dxf %s esiste già! Sovrascriverlo?"), {nome}),
            SiNoAnnulla | IconaDomanda);
    if (risposta == RispostaAnnulla) return false;
    editor.FileDisegno = risposta == RispostaSi ? nome : QString();
    editor.FileLetto = {};
    return true;
}
