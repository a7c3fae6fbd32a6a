#include "jobs/tables/table_model.h"

#include "cad/geometry/point.h"
#include "platform/decimal_comma.h"
#include "platform/text.h"
#include "platform/translate.h"

ModelloTabella::ModelloTabella(TabelleInModifica& tabelle, size_t tabella, QObject* genitore)
    : QAbstractTableModel(genitore), Tabelle(tabelle), Numero(tabella) {}

bool ModelloTabella::CampoQuota(const QString& nome) {
    return nome.startsWith("QUOTA", Qt::CaseInsensitive) || nome.contains("_QUOTA", Qt::CaseInsensitive) ||
           nome.compare(u"QPROG", Qt::CaseInsensitive) == 0;
}

bool ModelloTabella::MancaQuota(int riga, int campo) const {
    const QString& nome = Dati().Campi()[campo].Nome;
    if (!CampoQuota(nome) && nome != "DISLIV" && nome != "PENDENZA")
        return false;  // what comes of elevations
    const std::optional<double> quota = Dati().Numero(riga, campo);
    return quota && !HaQuota(*quota);
}

void ModelloTabella::RifaiOrdine() {
    Mostrate.clear();
    ComeStanno = Ordine < 0 && !Filtro;
    if (Ordine >= 0) {
        Mostrate = RigheOrdinate(Dati(), Ordine, OrdineDecrescente, Filtro);
    } else if (Filtro) {
        for (int riga = 0; riga < Dati().Righe(); ++riga)
            if (Filtro(riga)) Mostrate.push_back(riga);
    }
}

void ModelloTabella::MostraSolo(const FiltroRighe& filtro) {
    Filtro = filtro;
    Ricarica();
}

int ModelloTabella::Mostrata(int riga) const {
    if (ComeStanno) return riga;
    const auto trovata = std::find_if(Mostrate.begin(), Mostrate.end(),
                                      [=, this](int r) { return Ordine >= 0 ? r == riga : r >= riga; });
    return int(trovata - Mostrate.begin());
}

void ModelloTabella::Ordina(int campo, bool decrescente) {
    Ordine = campo, OrdineDecrescente = decrescente;
    Ricarica();
}

void ModelloTabella::Ricarica() {
    beginResetModel();
    RifaiOrdine();
    endResetModel();
    Q_EMIT Cambiato();
}

void ModelloTabella::Cambia(const std::function<void(Tabella&)>& cambia) {
    Tabelle.Passo();
    cambia(Tabelle.Modifica(Numero));
    Conseguenze(Tabelle.Modifica(Numero));
    Ricarica();
}

void ModelloTabella::Inserisci(int riga) {
    Tabelle.Passo();
    if (!ComeStanno) {
        Tabelle.Modifica(Numero).Inserisci(riga);
        NuovaRiga(Tabelle.Modifica(Numero), riga);
        Conseguenze(Tabelle.Modifica(Numero));
        return Ricarica();
    }
    beginInsertRows({}, riga, riga);
    Tabella& tabella = Tabelle.Modifica(Numero);
    tabella.Inserisci(riga);
    NuovaRiga(tabella, riga);
    Conseguenze(tabella);
    endInsertRows();
    Q_EMIT Cambiato();
}

void ModelloTabella::Elimina(const std::vector<int>& righeCrescenti) {
    Cambia([&](Tabella& tabella) { TogliRighe(tabella, righeCrescenti); });
}

bool ModelloTabella::Annulla() {
    if (!Tabelle.Annulla()) return false;
    Ricarica();
    return true;
}

int ModelloTabella::rowCount(const QModelIndex& genitore) const {
    return genitore.isValid() ? 0 : ComeStanno ? Dati().Righe() : int(Mostrate.size());
}

int ModelloTabella::columnCount(const QModelIndex& genitore) const {
    return genitore.isValid() ? 0 : int(Dati().Campi().size());
}

QColor ModelloTabella::Colore(int riga, int campo) const {
    if (MancaQuota(riga, campo)) return QColor(128, 128, 128);
    const bool evidenziato =
        std::find(CampiEvidenziati.begin(), CampiEvidenziati.end(), campo) != CampiEvidenziati.end();
    return evidenziato ? QColor(0, 128, 128) : ColoreCella(riga, campo);
}

QVariant ModelloTabella::data(const QModelIndex& indice, int ruolo) const {
    const int riga = Riga(indice), campo = indice.column();
    switch (ruolo) {
        case Qt::DisplayRole:
            return MancaQuota(riga, campo) ? QString() : Testo(riga, campo, false);
        case Qt::EditRole:
            return Testo(riga, campo, true);
        case Qt::DecorationRole:
            return Figura(riga, campo);
        case Qt::TextAlignmentRole: {
            const QString testo = Testo(riga, campo, false);
            const bool nome = !testo.isEmpty() && testo[0].isLetter();  // shown in place of its number
            const bool numero = Dati().Campi()[campo].Numerico() && !nome;
            return int((numero ? Qt::AlignRight : Qt::AlignLeft) | Qt::AlignVCenter);
        }
        case Qt::BackgroundRole: {
            const QColor colore = Colore(riga, campo);
            return colore.isValid() ? colore : QVariant();
        }
        case Qt::ForegroundRole: {  // readable on its colour, whatever the theme
            const QColor colore = Colore(riga, campo);
            return colore.isValid() ? QColor(qGray(colore.rgb()) < 110 ? Qt::white : Qt::black) : QVariant();
        }
        default:
            return {};
    }
}

QVariant ModelloTabella::headerData(int sezione, Qt::Orientation verso, int ruolo) const {
    if (ruolo == Qt::ToolTipRole && verso == Qt::Horizontal) return Spiegazioni.value(sezione);
    if (ruolo != Qt::DisplayRole) return QAbstractTableModel::headerData(sezione, verso, ruolo);
    if (verso == Qt::Vertical) return (NumeraMostrate ? sezione : Riga(sezione)) + 1;
    const QString titolo = Titoli.value(sezione);
    return titolo.isEmpty() ? Dati().Campi()[sezione].Nome : titolo;
}

bool ModelloTabella::Scrivi(Tabella& tabella, int riga, int campo, const QString& testo) const {
    const QString& nome = tabella.Campi()[campo].Nome;
    const bool posto = nome.endsWith(u"EST") || nome.endsWith(u"NORD") || nome == "TRATTO";
    return !(posto && testo.trimmed().isEmpty() && HaPosto(riga)) && tabella.Scrivi(riga, campo, testo);
}

bool ModelloTabella::setData(const QModelIndex& indice, const QVariant& valore, int ruolo) {
    if (ruolo != Qt::EditRole) return false;
    const int riga = Riga(indice), campo = indice.column();
    QString testo = Intende(campo, valore.toString());
    if (Dati().Campi()[campo].Numerico()) testo = ConPuntoDecimale(testo);
    if (const QString prima = Testo(riga, campo, true); testo == prima || valore == prima) return true;

    const Tabella prima = Dati();
    Tabelle.Passo();
    Tabella& tabella = Tabelle.Modifica(Numero);
    if (!Scrivi(tabella, riga, campo, testo)) {
        tabella = prima;
        const CampoTabella& c = tabella.Campi()[campo];
        const QString motivo = !c.Numerico()    ? Traduci("Il testo non entra nel campo (%d caratteri)")
                               : !EReale(testo) ? Traduci("Inserire un numero")
                                                : Traduci("Il numero non entra nel campo (%d cifre)");
        Q_EMIT Rifiutato(indice, Componi(motivo, {c.Larghezza}));
        return false;
    }
    DopoModifica(tabella, riga, campo);
    Conseguenze(tabella);
    Q_EMIT dataChanged(index(0, 0), index(rowCount() - 1, columnCount() - 1));
    Q_EMIT Cambiato();
    return true;
}

Qt::ItemFlags ModelloTabella::flags(const QModelIndex& indice) const {
    const bool siScrive = Modificabile && !SolaLettura.contains(Dati().Campi()[indice.column()].Nome);
    return QAbstractTableModel::flags(indice) | (siScrive ? Qt::ItemIsEditable : Qt::NoItemFlags);
}
