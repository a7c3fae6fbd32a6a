#include "design/templates/section_preview_widget.h"

#include <QtGui/QActionGroup>
#include <QtGui/QMouseEvent>
#include <QtGui/QPainter>
#include <QtWidgets/QApplication>
#include <QtWidgets/QMenu>

#include "design/sections/section_points.h"
#include "platform/canvas.h"
#include "platform/translate.h"

namespace {

constexpr int Margine = 8;
constexpr double ScalaMinima = 0.05, ScalaMassima = 50000;
constexpr double Presa = 5;  // pixels around an element that still belong to it

// How long the scale bar is: a metre, unless that is too long to show or too short for its label.
double UnitaLegenda(double scala, double massimo, double minimo) {
    double metri = 1;
    while (metri * scala > massimo) metri /= 10;
    while (metri * scala < minimo) metri *= 10;
    return metri;
}

}  // namespace

AnteprimaSezione::AnteprimaSezione(QWidget* genitore) : QWidget(genitore) {
    setMinimumSize(200, 150);
    setMouseTracking(true);
    setCursor(Qt::CrossCursor);
    setAccessibleName(Traduci("Anteprima"));
}

void AnteprimaSezione::Mostra(SezioneProgetto sezione, ListaStrati strati, std::vector<Cartello> cartelli) {
    Sezione = std::move(sezione), Strati = std::move(strati), Cartelli = std::move(cartelli);
    Misura = {}, Asse = {};
    for (const RPSez& p : Sezione.Punti) {
        if (!p.Quota) continue;
        Misura.Allarga(PostoInSezione(p));
        if (SullAsseProgetto(p)) Asse = PostoInSezione(p);
    }
    for (const Cartello& c : Cartelli) Misura.Allarga(c.Zona);
    if (Misura.Vuoto()) Misura.Allarga(Punto{});
    Misura.MinEst = std::min(Misura.MinEst, 0.0) - 0.5, Misura.MaxEst = std::max(Misura.MaxEst, 0.0) + 0.5;
    Misura.MinNord -= 0.2, Misura.MaxNord += 0.2;
    update();
}

void AnteprimaSezione::Cambia(const AspettoAnteprima& aspetto) {
    LAspetto = aspetto;
    update();
}

// Below the horizontal axis there is room for the scale bar and the reference elevation.
int AnteprimaSezione::AltezzaPiede() const {
    return fontMetrics().height() + 2 * Margine + 8;
}

AnteprimaSezione::Vista AnteprimaSezione::Attuale() const {
    if (Scelta) return {Scelta->Scala, Scelta->Centro + Asse};
    // The horizontal axis lies on a whole metre below everything.
    const double base = std::floor(Misura.MinNord), alto = height() - AltezzaPiede() - Margine;
    const double scala =
        std::clamp(std::min((width() - 2 * Margine) / Misura.Larghezza(), alto / (Misura.MaxNord - base)),
                   ScalaMinima, ScalaMassima);
    return {scala, {Misura.Centro().Est, base + (height() / 2.0 - AltezzaPiede()) / scala}};
}

Punto AnteprimaSezione::SchermoASezione(QPointF p) const {
    const Vista vista = Attuale();
    return vista.Centro + Punto{p.x() - width() / 2.0, height() / 2.0 - p.y()} * (1 / vista.Scala);
}

QPointF AnteprimaSezione::SezioneASchermo(Punto p) const {
    const Vista vista = Attuale();
    const Punto d = (p - vista.Centro) * vista.Scala;
    return {width() / 2.0 + d.Est, height() / 2.0 - d.Nord};
}

PostoAnteprima AnteprimaSezione::RegioneInPunto(Punto p) const {
    const double vicino = Presa / Attuale().Scala;
    PostoAnteprima posto{p};
    for (size_t i = 0; i < Sezione.Regioni.size() && posto.Regione < 0; ++i) {
        const RRegione& regione = Sezione.Regioni[i];
        if (!regione.Zona.ConMargine(vicino).Contiene(p)) continue;
        posto.Regione = int(i);
        if (Lunghezza(p - regione.Inizio) < vicino) posto.Parte = PostoAnteprima::AttaccoIniziale;
        if (Lunghezza(p - regione.Fine) < vicino) posto.Parte = PostoAnteprima::AttaccoFinale;
    }
    return posto;
}

void AnteprimaSezione::ZoomEstensione() {
    Scelta.reset();
    update();
}

// This place of the section comes to stand there in the window.
void AnteprimaSezione::Inquadra(double scala, Punto fermo, QPointF dove) {
    scala = std::clamp(scala, ScalaMinima, ScalaMassima);
    const Punto dalCentro{dove.x() - width() / 2.0, height() / 2.0 - dove.y()};
    Scelta = {scala, fermo - dalCentro * (1 / scala) - Asse};
    update();
}

void AnteprimaSezione::Ingrandisci(double fattore) {
    QPointF fermo(SezioneASchermo({}).x(), height() / 2.0);
    if (!rect().contains(fermo.toPoint())) fermo.setX(width() / 2.0);
    Inquadra(Attuale().Scala * fattore, SchermoASezione(fermo), fermo);
}

void AnteprimaSezione::Sposta(double aDestra, double inAlto) {
    const Vista vista = Attuale();
    Inquadra(vista.Scala, vista.Centro + Punto{aDestra, inAlto}, QPointF(width(), height()) / 2);
}

void AnteprimaSezione::DisegnaAssi(QPainter& pittore) const {
    const double asse = SezioneASchermo({}).x(), base = height() - AltezzaPiede(), destra = width() - Margine;
    const auto freccia = [&](QPointF punta, QPointF indietro, QPointF diLato) {
        pittore.drawPolyline(QPolygonF{punta + indietro + diLato, punta, punta + indietro - diLato});
    };
    const bool inVista = asse >= Margine && asse <= destra;
    pittore.setPen(QPen(Qt::gray, 1));
    pittore.drawLine(QPointF(Margine, base), QPointF(destra, base));
    freccia({destra, base}, {-8, 0}, {0, 3});
    if (inVista) {
        pittore.drawLine(QPointF(asse, base), QPointF(asse, Margine));
        freccia({asse, Margine}, {0, 8}, {3, 0});
    }
    if (!LAspetto.Divisioni) return;

    double passo = 1;  // a metre, or ten where metres are too close
    while (passo * Attuale().Scala < 5) passo *= 10;
    const Punto da = SchermoASezione({Margine, base}), a = SchermoASezione({destra - 10, Margine + 10.0});
    for (double d = std::ceil(da.Est / passo) * passo; d < a.Est; d += passo) {
        const double x = SezioneASchermo({d, 0}).x();
        pittore.drawLine(QPointF(x, base - 2), QPointF(x, base + 2));
    }
    for (double q = std::ceil(da.Nord / passo) * passo; inVista && q < a.Nord; q += passo) {
        const double y = SezioneASchermo({0, q}).y();
        pittore.drawLine(QPointF(asse - 2, y), QPointF(asse + 2, y));
    }
}

void AnteprimaSezione::DisegnaPiede(QPainter& pittore) const {
    const QFontMetrics font = fontMetrics();
    const QRectF piede(Margine, height() - AltezzaPiede() + Margine, width() - 2 * Margine,
                       AltezzaPiede() - Margine - 3);
    const double scala = Attuale().Scala;
    if (LAspetto.Legenda || LAspetto.Dati)
        pittore.fillRect(rect().adjusted(0, height() - AltezzaPiede() + 3, 0, 0), LAspetto.Sfondo);
    pittore.setPen(QPen(Inchiostro(), 1));
    double libero = piede.left();
    if (LAspetto.Legenda) {
        const double metri = UnitaLegenda(scala, width() / 3.0, font.horizontalAdvance("0.1 m.") + 4);
        const QString testo = TestoReale(metri) + " m.";
        const QRectF cornice(piede.left(), piede.top(), metri * scala + 12, piede.height());
        const double y = cornice.top() + 6, da = cornice.left() + 6, a = da + metri * scala;
        pittore.drawRect(cornice);
        pittore.drawLine(QPointF(da, y), QPointF(a, y));
        for (const double x : {da, a}) pittore.drawLine(QPointF(x, y - 3), QPointF(x, y + 3));
        pittore.drawText(cornice.adjusted(0, 8, 0, 0), Qt::AlignCenter, testo);
        libero = cornice.right() + Margine;
    }
    if (LAspetto.Dati) {
        const double quota = SchermoASezione({0, double(height() - AltezzaPiede())}).Nord;
        const QString testo =
            Traduci("Quota riferimento asse: m. ") + TestoReale(std::round(quota * 100) / 100);
        pittore.drawText(QRectF(QPointF(libero, piede.top()), piede.bottomRight()),
                         Qt::AlignRight | Qt::AlignVCenter,
                         font.elidedText(testo, Qt::ElideLeft, int(piede.right() - libero)));
    }
}

void AnteprimaSezione::DisegnaStrato(QPainter& pittore, const RStrato& strato) const {
    const QColor colore(RgbDaColore(strato.Colore));
    const QPen linea(colore, 1.5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin),
        proiezione(colore, 1.5, Qt::DotLine);
    const RPSez *primo = nullptr, *prima = nullptr;
    int quanti = 0;
    std::vector<QPointF> posti;
    QStringList nomi;
    for (const RPSez& p : Sezione.Punti) {
        if (p.Strato != strato.Codice || !p.Quota) continue;
        const QPointF qui = SezioneASchermo(PostoInSezione(p));
        if (prima) {
            // What is carried on to another layer ends at the outer one of both points.
            const RPSez& fuori = std::abs(p.DAsse) >= std::abs(prima->DAsse) ? p : *prima;
            pittore.setPen(fuori.CColleg.contains("***") ? proiezione : linea);
            pittore.drawLine(posti.back(), qui);
        } else {
            primo = &p, quanti = 0;
        }
        posti.push_back(qui);
        nomi += p.Punto;
        // The outline of a structure ends where it began; another may follow.
        const bool chiuso = strato.Tipo == TipoStruttura && ++quanti > 2 &&
                            Lunghezza(PostoInSezione(p) - PostoInSezione(*primo)) < Tolleranza;
        prima = chiuso ? nullptr : &p;
    }
    pittore.setPen(Inchiostro());
    for (size_t i = 0; LAspetto.Nomi && i < posti.size(); ++i)
        pittore.drawText(QRectF(posti[i] + QPointF(-50, 3), QSizeF(100, 100)), Qt::AlignHCenter, nomi[i]);
    if (LAspetto.Punti == 0) return;
    pittore.setPen(Qt::NoPen);
    pittore.setBrush(LAspetto.PuntiNeri ? Inchiostro() : colore);
    const double raggio = LAspetto.Punti / 2.0 + 0.5;
    for (const QPointF& posto : posti) pittore.drawEllipse(posto, raggio, raggio);
    pittore.setBrush(Qt::NoBrush);
}

void AnteprimaSezione::DisegnaCartello(QPainter& pittore, const Cartello& cartello) const {
    const QRectF zona(SezioneASchermo({cartello.Zona.MinEst, cartello.Zona.MaxNord}),
                      SezioneASchermo({cartello.Zona.MaxEst, cartello.Zona.MinNord}));
    // As wide as what it stands for, so that those beside it are not covered.
    constexpr int come = Qt::AlignCenter | Qt::TextWordWrap;
    const QRect posto(0, 0, std::max(int(zona.width()) - 12, 90), 1000);
    QRectF testo = fontMetrics().boundingRect(posto, come, cartello.Testo);
    testo.setWidth(posto.width());
    testo.moveCenter(zona.center());
    pittore.setPen(QPen(Qt::black, 1));
    pittore.setBrush(Qt::white);
    pittore.drawRect(zona.united(testo.adjusted(-6, -4, 6, 4)));
    pittore.setBrush(Qt::NoBrush);
    pittore.drawText(testo, come | Qt::TextDontClip, cartello.Testo);
}

void AnteprimaSezione::DisegnaRegione(QPainter& pittore, const RRegione& regione) const {
    const QRectF zona(SezioneASchermo({regione.Zona.MinEst, regione.Zona.MaxNord}),
                      SezioneASchermo({regione.Zona.MaxEst, regione.Zona.MinNord}));
    pittore.setPen(QPen(LAspetto.Regioni, 1, Qt::DotLine));
    pittore.drawRect(zona.adjusted(-Presa, -Presa, Presa, Presa));
    for (const Punto attacco : {regione.Inizio, regione.Fine}) {
        const QPointF posto = SezioneASchermo(attacco);
        for (const auto& [raggio, colore] : {std::pair(4, Qt::black), {2, Qt::black}, {3, Qt::white}}) {
            pittore.setPen(QPen(colore, 1));
            pittore.drawEllipse(posto, raggio, raggio);
        }
    }
}

void AnteprimaSezione::paintEvent(QPaintEvent*) {
    QPainter pittore(this);
    pittore.fillRect(rect(), LAspetto.Sfondo);
    pittore.setClipRect(rect());  // dashes are laid only where they are seen
    if (LAspetto.Assi) DisegnaAssi(pittore);
    pittore.setRenderHint(QPainter::Antialiasing);
    for (const RStrato& strato : Strati) DisegnaStrato(pittore, strato);
    for (const Cartello& cartello : Cartelli) DisegnaCartello(pittore, cartello);
    for (const RRegione& regione : Sezione.Regioni) DisegnaRegione(pittore, regione);
    pittore.setRenderHint(QPainter::Antialiasing, false);
    DisegnaPiede(pittore);
}

void AnteprimaSezione::wheelEvent(QWheelEvent* evento) {
    const QPointF qui = evento->position();
    Inquadra(Attuale().Scala * std::pow(1.25, evento->angleDelta().y() / 120.0), SchermoASezione(qui), qui);
}

void AnteprimaSezione::mousePressEvent(QMouseEvent* evento) {
    Preso = evento->position(), Trascina = false;
}

void AnteprimaSezione::mouseMoveEvent(QMouseEvent* evento) {
    const QPointF qui = evento->position();
    if (evento->buttons() & (Qt::LeftButton | Qt::MiddleButton)) {
        if (!Trascina && (qui - Preso).manhattanLength() < QApplication::startDragDistance()) return;
        Trascina = true;
        setCursor(Qt::ClosedHandCursor);
        Inquadra(Attuale().Scala, SchermoASezione(Preso), qui);
        Preso = qui;
        return;
    }
    const PostoAnteprima posto = RegioneInPunto(SchermoASezione(qui));
    setCursor(posto.Parte == PostoAnteprima::Elemento ? Qt::CrossCursor
              : Inserimento                           ? Qt::PointingHandCursor
                                                      : Qt::ArrowCursor);
    Indicato(posto);
}

void AnteprimaSezione::mouseReleaseEvent(QMouseEvent* evento) {
    if (Trascina)
        setCursor(Qt::CrossCursor);
    else if (evento->button() == Qt::LeftButton)
        Premuto(RegioneInPunto(SchermoASezione(evento->position())));
    Trascina = false;
}

void AnteprimaSezione::mouseDoubleClickEvent(QMouseEvent* evento) {
    // The release that follows is no click of its own.
    Trascina = true;
    if (evento->button() == Qt::LeftButton) ZoomEstensione();
}

void AnteprimaSezione::leaveEvent(QEvent*) {
    Indicato({});
}

void AnteprimaSezione::contextMenuEvent(QContextMenuEvent* evento) {
    QMenu menu(this);
    menu.addAction(Traduci("Zoom Su"), this, [this] { Sposta(0, 1); });
    menu.addAction(Traduci("Zoom Giù"), this, [this] { Sposta(0, -1); });
    menu.addAction(Traduci("Zoom In"), this, [this] { Ingrandisci(2); });
    menu.addAction(Traduci("Zoom Out"), this, [this] { Ingrandisci(0.5); });
    menu.addAction(Traduci("Zoom estensione"), this, [this] { ZoomEstensione(); });
    menu.addSeparator();

    QMenu* punti = menu.addMenu(Traduci("Dimensione punti"));
    auto* una = new QActionGroup(punti);
    for (const auto& [testo, misura] : {std::pair(TESTO("Niente punto"), 0),
                                        {TESTO("Piccoli"), 2},
                                        {TESTO("Medi"), 3},
                                        {TESTO("Grandi"), 4},
                                        {TESTO("Grandissimi"), 5}}) {
        QAction* voce = una->addAction(Traduci(testo));
        voce->setCheckable(true);
        voce->setChecked(LAspetto.Punti == misura);
        connect(voce, &QAction::triggered, this,
                [this, misura = misura] { LAspetto.Punti = misura, update(); });
    }
    punti->addActions(una->actions());

    QMenu* mostra = menu.addMenu(Traduci("Visualizza disegno"));
    for (const auto& [testo, acceso] : {std::pair(TESTO("Abilita punti colore unico"), &LAspetto.PuntiNeri),
                                        {TESTO("Abilita divisioni"), &LAspetto.Divisioni},
                                        {TESTO("Abilita assi"), &LAspetto.Assi},
                                        {TESTO("Abilita legenda"), &LAspetto.Legenda},
                                        {TESTO("Abilita dati progetto"), &LAspetto.Dati}}) {
        QAction* voce = mostra->addAction(Traduci(testo));
        voce->setCheckable(true);
        voce->setChecked(*acceso);
        connect(voce, &QAction::toggled, this, [this, acceso = acceso](bool si) { *acceso = si, update(); });
    }
    menu.exec(evento->globalPos());
}
