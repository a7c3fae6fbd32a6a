#include <cmath>

#include "cad/geometry/point.h"
#include "cad/tables/names.h"
#include "cad/tables/resource_files.h"
#include "cad/tables/resource_reader.h"
#include "platform/translate.h"

namespace {

// "A,.5,-.25,0,-.25": an alignment letter that says nothing here, then dashes, gaps (-), dots (0), crosses
// (x) and texts or shapes in brackets. A field that begins with a blank is a dash, whatever its sign.
std::vector<ElementoTipoLinea> LeggiElementi(const QString& definizione, const LettoreRisorsa& righe) {
    QStringList campi = definizione.split(',');
    if (campi.size() > 1) campi[1] = campi[1].trimmed();

    std::vector<ElementoTipoLinea> elementi;
    double totale = 0;
    for (qsizetype i = 1; i < campi.size() && !campi[i].trimmed().isEmpty(); ++i) {
        QString campo = campi[i];
        if (campo[0] == '[') {
            while (!campo.contains(']') && i + 1 < campi.size()) campo += ',' + campi[++i];
            elementi.push_back({Tratto::Complesso, 0, campo});
            continue;
        }
        const bool croce = campo[0] == 'x';
        const double lunghezza = std::abs(righe.Reale(croce ? QStringView(campo).sliced(1) : campo));
        totale += lunghezza;
        if (croce)
            elementi.push_back({Tratto::Croce, lunghezza, {}});
        else if (campo[0] == '-')
            elementi.push_back({Tratto::Spazio, lunghezza, {}});
        else if (lunghezza >= Tolleranza)
            elementi.push_back({Tratto::Linea, lunghezza, {}});
        else
            elementi.push_back({Tratto::Punto, 0, {}});
    }
    // Without a length the pattern would never get on.
    if (totale == 0) return {{Tratto::Linea, LunghezzaContinua, {}}};
    return elementi;
}

}  // namespace

bool CaricaTipiLinea(const QString& nomeFile, std::vector<InfoTipoLinea>& lista,
                     Interlocutore& interlocutore) {
    std::vector<InfoTipoLinea> nuovi;
    const auto leggi = [&](LettoreRisorsa& righe) {
        for (QString riga = righe.RigaUtile(); !riga.isEmpty(); riga = righe.RigaUtile()) {
            const QString nome = riga.section(',', 0, 0).mid(1).toUpper().left(LunghezzaNomeTipoLinea);
            const QString descrizione = riga.section(',', 1, 1).left(LunghezzaDescrizione);
            auto elementi = LeggiElementi(righe.Riga(), righe);
            if (CercaNome(nome, lista) < 0 && CercaNome(nome, nuovi) < 0)
                nuovi.push_back({nome, descrizione, std::move(elementi)});
        }
    };
    if (!LeggiRisorsa(nomeFile, Traduci("Caricamento file tipolinea: %s ..."), Traduci("Ok"), interlocutore,
                      leggi))
        return false;
    lista.insert(lista.end(), std::make_move_iterator(nuovi.begin()), std::make_move_iterator(nuovi.end()));
    return true;
}
