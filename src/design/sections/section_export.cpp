#include "design/sections/section_export.h"

#include <QtCore/QRegularExpression>
#include <map>
#include <set>

#include "jobs/layers.h"
#include "platform/code_page.h"
#include "platform/numbers.h"

QString NomeFileAsciiSezioni(const QString& scelto, int formato) {
    static const QRegularExpression conFine("\\.a.$");
    return scelto.contains(conFine) ? scelto : scelto + ".a" + QString::number(formato + 1);
}

std::optional<QByteArray> ScriviSezioniAscii(const ListaSezioni& sezioni, int strato, const AsciiSezioni& a) {
    const bool conNome = a.Formato % 3 > 0, conNota = a.Formato % 3 == 2, primaNord = a.Formato >= 3;
    const auto numero = [&](double valore) { return TestoReale(valore, a.Decimali); };
    const auto colonna = [&](const QString& nome) {
        return a.Larghezza > 0 ? nome.rightJustified(a.Larghezza, ' ', true) : nome;
    };
    std::map<QString, std::set<int>> tratti;  // in which a name returns
    for (const RSez& s : sezioni) tratti[s.Testa.NomeSez.trimmed()].insert(s.Testa.Tratto);
    QByteArray testo;
    for (const RSez& sezione : sezioni) {
        QString nome = sezione.Testa.NomeSez.trimmed();
        if (tratti[nome].size() > 1) nome = QString("%1-%2").arg(sezione.Testa.Tratto).arg(nome);
        // It stays one value.
        if (a.Larghezza <= 0 && !a.Separatore.isEmpty()) nome.replace(a.Separatore, "_");
        for (const RPSez& p : sezione.Punti) {
            if (strato != TuttiGliStrati && p.Strato != strato) continue;
            QStringList valori = {numero(p.Est), numero(p.Nord), p.Quota ? numero(*p.Quota) : QString()};
            if (primaNord) valori.swapItemsAt(0, 1);
            if (a.Larghezza > 0)
                for (QString& valore : valori) {
                    if (valore.size() > a.Larghezza) return {};
                    valore = valore.rightJustified(a.Larghezza);
                }
            valori.append(colonna(nome));
            if (conNome) valori.prepend(colonna(p.Picchetto));
            if (conNota) valori.append(a.Larghezza > 0 ? ' ' + p.Nota : p.Nota);
            testo += InWindows1252(valori.join(a.Larghezza > 0 ? QString() : a.Separatore)) + "\r\n";
        }
    }
    return testo;
}
