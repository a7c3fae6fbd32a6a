#include "output/reports/page_frame.h"

#include <QtGui/QPainter>
#include <algorithm>
#include <optional>

#include "output/reports/page_pen.h"
#include "platform/paths.h"

namespace {

constexpr const char* Giorni[] = {TESTO("Lunedì"),  TESTO("Martedì"), TESTO("Mercoledì"), TESTO("Giovedì"),
                                  TESTO("Venerdì"), TESTO("Sabato"),  TESTO("Domenica")};
constexpr const char* Mesi[] = {TESTO("Gennaio"),   TESTO("Febbraio"), TESTO("Marzo"),    TESTO("Aprile"),
                                TESTO("Maggio"),    TESTO("Giugno"),   TESTO("Luglio"),   TESTO("Agosto"),
                                TESTO("Settembre"), TESTO("Ottobre"),  TESTO("Novembre"), TESTO("Dicembre")};

constexpr double Filo = 0.2 * mm;
constexpr double Aria = 5 * mm;  // between a frame and what it holds, and round its corners

// What a line takes of the width.
struct Ingombro {
    double Da, A;

    Ingombro(double x, double larghezza, Allineamento lato)
        : Da(x - (lato == Allineamento::Sinistra ? 0
                  : lato == Allineamento::Centro ? larghezza / 2
                                                 : larghezza)),
          A(Da + larghezza) {}
    bool Tocca(const Ingombro& i) const { return Da < i.A + 2 * mm && i.Da < A + 2 * mm; }
};

// A text in the lines that it needs, with letters as narrow as it takes.
struct RigheStrette {
    QStringList Righe;
    double Larghe;  // the letters, 1 being their own width

    RigheStrette(const Lettere& lettere, const QString& testo, double spazio)
        : Larghe(Stretto(lettere.Larghezza(testo), spazio)) {
        Righe = Spezza(lettere, testo, spazio / Larghe * 1.001);
    }
    double Larghezza(const Lettere& lettere, const QString& riga) const {
        return lettere.Larghezza(riga) * Larghe;
    }
};

}  // namespace

QString EspandiData(const QString& formato, const QDateTime& ora) {
    const auto dueCifre = [](int numero) { return QString("%1").arg(numero, 2, 10, QChar('0')); };
    const QDate data = ora.date();
    QString testo;
    for (qsizetype i = 0; i < formato.size(); i++) {
        const QChar macro = formato[i] == '%' && i + 1 < formato.size() ? formato[i + 1] : QChar();
        switch (macro.unicode()) {
            case 'g':
                testo += dueCifre(data.day());
                break;
            case 'G':
                testo += Traduci(Giorni[data.dayOfWeek() - 1]);
                break;
            case 'm':
                testo += dueCifre(data.month());
                break;
            case 'M':
                testo += Traduci(Mesi[data.month() - 1]);
                break;
            case 's':
                testo += dueCifre(data.year() / 100);
                break;
            case 'a':
                testo += dueCifre(data.year() % 100);
                break;
            case 'o':
                testo += dueCifre(ora.time().hour());
                break;
            case 'n':
                testo += dueCifre(ora.time().minute());
                break;
            case 'c':
                testo += dueCifre(ora.time().second());
                break;
            default:
                testo += formato[i];
                continue;
        }
        i++;
    }
    return testo;
}

BordiPagina::BordiPagina(const ImpostazioniStampa& dati, QSizeF foglio, const QDateTime& ora)
    : Dati(dati),
      Larghezza(foglio.width() * mm),
      Altezza(foglio.height() * mm),
      Sinistra(dati.MargineSinistro * mm),
      Destra(Larghezza - dati.MargineDestro * mm),
      DataOra(EspandiData(dati.FormatoDataOra.trimmed(), ora)) {
    if (dati.Immagine && !dati.FileImmagine.isEmpty()) Immagine.load(PercorsoReale(dati.FileImmagine));
}

double BordiPagina::Posto(int lato, double rientro) const {
    return lato == 0 ? Sinistra + rientro : lato == 1 ? Larghezza / 2 : Destra - rientro;
}

BordiPagina::Limiti BordiPagina::Disegna(PennaPagina penna, int pagina) const {
    Limiti limiti = {Dati.MargineSuperiore * mm, Altezza - Dati.MargineInferiore * mm};
    if (Dati.Intestazione && (pagina == 0 || Dati.IntestazioneOvunque))
        limiti.Sopra = DisegnaIntestazione(penna);
    if (Dati.PiePagina && (pagina > 0 || !Dati.PiePaginaDallaSeconda))
        limiti.Sotto = DisegnaPiePagina(penna, pagina);
    return limiti;
}

double BordiPagina::DisegnaIntestazione(PennaPagina& penna) const {
    const double cima = Dati.MargineSuperiore * mm;
    const double aria = Dati.Cornice ? Aria : 0;
    double sinistra = Sinistra + aria, destra = Destra - aria, y = cima + aria;

    double altezza = 0;
    if (!Immagine.isNull()) {
        const double larghezza = Dati.LarghezzaImmagine * mm;
        altezza = Dati.AltezzaImmagine * mm;
        const double x = Dati.PostoImmagine == ImpostazioniStampa::Sopra       ? (Larghezza - larghezza) / 2
                         : Dati.PostoImmagine == ImpostazioniStampa::ASinistra ? sinistra
                                                                               : destra - larghezza;
        if (penna.Pittore) penna.Pittore->drawImage(QRectF(x, y, larghezza, altezza), Immagine);
        if (Dati.PostoImmagine == ImpostazioniStampa::Sopra) y += altezza;
        if (Dati.PostoImmagine == ImpostazioniStampa::ASinistra) sinistra += larghezza;
        if (Dati.PostoImmagine == ImpostazioniStampa::ADestra) destra -= larghezza;
    }

    const Lettere lettere(Dati.FonteIntestazione);
    const double x[] = {sinistra + 2 * mm, (sinistra + destra) / 2, destra - 2 * mm};
    const auto lato = Allineamento(Dati.LatoIntestazione);
    std::optional<Ingombro> ultima;
    for (const QString& riga : Dati.RigheIntestazione) {
        const RigheStrette strette(lettere, riga.trimmed(), destra - sinistra - 4 * mm);
        for (const QString& parte : strette.Righe) {
            y += lettere.Altezza;
            penna.Testo(lettere, x[Dati.LatoIntestazione], y, parte, lato, strette.Larghe);
            ultima = Ingombro(x[Dati.LatoIntestazione], strette.Larghezza(lettere, parte), lato);
        }
    }
    if (Dati.DataOra) {
        FonteStampa fonte = Dati.FonteIntestazione;
        fonte.Dimensione = Dati.DimensioneDataOra;
        const Lettere lettereData(fonte);
        y += aria;
        // On the last line of the texts, unless one stands there, and below the picture.
        const double posto = Posto(Dati.LatoDataOra, aria);
        const Ingombro data(posto, lettereData.Larghezza(DataOra), Allineamento(Dati.LatoDataOra));
        if (!aria && ultima && (Dati.LatoDataOra == Dati.LatoIntestazione || data.Tocca(*ultima)))
            y += lettere.Altezza;
        if (altezza > 0) y = std::max(y, cima + aria + altezza + lettereData.Altezza);
        penna.Testo(lettereData, posto, y, DataOra, Allineamento(Dati.LatoDataOra));
    }

    const double fondo = std::max(cima + altezza + 5 * mm, y + 2 * mm);
    const double raggio = Dati.CorniceArrotondata ? Aria : 0;
    const QRectF cornice(QPointF(Sinistra, cima), QPointF(Destra, fondo));
    if (Dati.Cornice > 0) penna.Rettangolo(cornice, raggio, Filo);
    if (Dati.Cornice > 1) penna.Rettangolo(cornice.adjusted(mm, mm, -mm, -mm), raggio, Filo);
    if (Dati.Cornice > 0 && Dati.OmbraCornice && penna.Pittore) {
        penna.Pittore->fillRect(QRectF(Destra, cima + mm, mm, fondo - cima), Qt::black);
        penna.Pittore->fillRect(QRectF(Sinistra + mm, fondo, Destra - Sinistra, mm), Qt::black);
    }
    return fondo + (Dati.Cornice ? 10 : 5) * mm;
}

double BordiPagina::DisegnaPiePagina(PennaPagina& penna, int pagina) const {
    const Lettere lettere(Dati.FontePiePagina);
    double y = Altezza - Dati.MargineInferiore * mm;
    if (Dati.NumeroPagina) {
        const QString numero = QString::number(Dati.PrimaPagina + pagina);
        penna.Testo(lettere, Posto(Dati.LatoPagina), y, Dati.FormatoPagina.trimmed().replace("%p", numero),
                    Allineamento(Dati.LatoPagina));
    }
    const auto lato = Allineamento(Dati.LatoPiePagina);
    const double posto = Posto(Dati.LatoPiePagina);
    const RigheStrette testo(lettere, Dati.TestoPiePagina.trimmed(), Destra - Sinistra);
    // The footer is as high on all pages, however long their numbers.
    const Ingombro numeri(Posto(Dati.LatoPagina),
                          lettere.Larghezza(Dati.FormatoPagina.trimmed().replace("%p", "0000")),
                          Allineamento(Dati.LatoPagina));
    const bool siToccano = Dati.NumeroPagina &&
                           numeri.Tocca(Ingombro(posto, testo.Larghezza(lettere, testo.Righe.last()), lato));
    if (Dati.LatoPagina == Dati.LatoPiePagina || siToccano) y -= lettere.Altezza;
    y -= double(testo.Righe.size() - 1) * lettere.Altezza;
    for (qsizetype i = 0; i < testo.Righe.size(); i++)
        penna.Testo(lettere, posto, y + double(i) * lettere.Altezza, testo.Righe[i], lato, testo.Larghe);
    const double cima = y + lettere.Discesa - lettere.Altezza;
    for (int i = 1; i <= Dati.Separatore; i++)
        penna.Linea({Sinistra, cima - i * mm}, {Destra, cima - i * mm}, Filo);
    return cima - (Dati.Separatore ? 7 : 5) * mm;
}
