#include "design/templates/walls.h"

#include "design/sections/section_points.h"
#include "platform/text.h"

OperaDArte LeggiMisure(const QString& dati) {
    OperaDArte muro;
    const QStringList campi = dati.split(Separatore);
    double* const misure[] = {&muro.Db, &muro.Hb, &muro.Dc, &muro.Hc, &muro.Dp, &muro.Prof};
    QString* const codici[] = {&muro.RifInterno, &muro.RifEsterno, &muro.Sagoma};
    for (int i = 0; i < campi.size() && i < 9; ++i) {
        const QString campo = campi[i].trimmed();
        if (campo.isEmpty()) continue;
        if (i < 6)
            *misure[i] = ValoreReale(campo);
        else
            *codici[i - 6] = campo.section('-', 0, 0).trimmed().toUpper();
    }
    return muro;
}

std::array<Punto, 8> VerticiMuro(const OperaDArte& m) {
    const double fuori = m.Dp + m.Dc, sopra = m.Hb + m.Hc;
    return {{{0, 0},
             {m.Db, 0},
             {m.Db, m.Hb},
             {fuori, m.Hb},
             {fuori, sopra},
             {m.Dp, sopra},
             {m.Dp, m.Hb},
             {0, m.Hb}}};
}

AncoraggioMuro Ancoraggio(const OperaDArte& m, const QString& riferimento) {
    const bool sulFusto = m.DiVecchioTipo() || m.Prof > m.Hb, sopra = m.Sagoma == "U";
    const double mezzo = m.Dp + m.Dc / 2;
    if (riferimento == "A") {
        if (sulFusto) return {{m.Dp, m.Prof}, sopra ? -6 : -7};
        return {{0, m.Prof}, sopra ? -8 : -1};
    }
    if (riferimento == "B") return {{mezzo, m.Prof}, 0};
    if (riferimento == "C") {
        if (sulFusto) return {{m.Dp + m.Dc, m.Prof}, sopra ? -5 : -4};
        return {{m.Db, m.Prof}, sopra ? -3 : -2};
    }
    if (riferimento == "D") return {{m.Db / 2, 0}, sopra ? -1 : -2};
    if (riferimento == "E") return {{mezzo, m.Hb + m.Hc}, sopra ? -6 : -5};
    const int vertice = ValoreIntero(riferimento);
    if (vertice < 1 || vertice > 8) return {};
    return {VerticiMuro(m)[vertice - 1], vertice};
}

PuntiSezione PuntiMuro(const OperaDArte& m) {
    const std::array<Punto, 8> vertici = VerticiMuro(m);
    const AncoraggioMuro interno = Ancoraggio(m, m.RifInterno), esterno = Ancoraggio(m, m.RifEsterno);
    PuntiSezione punti;
    const auto aggiungi = [&](Punto p, int strato) {
        RPSez punto;
        punto.Strato = strato, punto.Origin = DelProgetto;
        punto.DAsse = p.Est - interno.Posto.Est, punto.Quota = p.Nord - interno.Posto.Nord;
        if (strato == StratoProgetto && !m.DiVecchioTipo()) punto.Blocco = BloccoMuro.toString();
        punti.push_back(std::move(punto));
    };
    for (const Punto& vertice : vertici) aggiungi(vertice, m.Strato);
    aggiungi(vertici[0], m.Strato);
    if (m.Sagoma == "N") return punti;
    if (m.DiVecchioTipo()) {
        aggiungi(esterno.Posto, StratoProgetto);
        return punti;
    }

    if (interno.Vertice < 1) aggiungi(interno.Posto, StratoProgetto);
    const int da = std::abs(interno.Vertice), a = std::abs(esterno.Vertice);
    const bool percorre = da != 0 && a != 0 && da != a;
    if (percorre) {
        const int passo = m.Sagoma == "U" ? 7 : 1;  // one back or one on, round the outline
        for (int v = da - 1;; v = (v + passo) % 8) {
            aggiungi(vertici[v], StratoProgetto);
            if (v == a - 1) break;
        }
    }
    // A corner that it doesn't reach along the outline ends it, too: there the next element hangs.
    if (esterno.Vertice < 1 || (!percorre && interno.Vertice != esterno.Vertice))
        aggiungi(esterno.Posto, StratoProgetto);
    return punti;
}

QString ScriviMisure(const OperaDArte& m) {
    QStringList campi;
    for (const double misura : {m.Db, m.Hb, m.Dc, m.Hc, m.Dp, m.Prof}) campi += TestoReale(misura);
    campi << m.RifInterno << m.RifEsterno;
    if (!m.DiVecchioTipo()) campi << m.Sagoma;
    return campi.join(Separatore);
}
