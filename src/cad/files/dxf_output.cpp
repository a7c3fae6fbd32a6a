#include "cad/files/dxf_output.h"

#include <QtCore/QSet>
#include <charconv>

#include "cad/files/dxf_text.h"
#include "cad/tables/aci_colors.h"
#include "cad/tables/names.h"
#include "platform/numbers.h"

namespace {

constexpr qsizetype Blocco = 1 << 20, Margine = 1 << 12;

// Only letters, digits and "$_-", at most 31 of them: names that every program takes.
QString NomeValidoDxf(const QString& nome) {
    QString valido = nome.trimmed().left(31);
    for (QChar& c : valido) {
        const char16_t u = c.unicode();
        const bool ammesso = (u < 0x80 && c.isLetterOrNumber()) || u == '$' || u == '_' || u == '-';
        if (!ammesso) c = u'_';
    }
    return valido.isEmpty() ? QStringLiteral("_") : valido;
}

template <class Lista>
QList<QByteArray> Nomi(const Lista& lista, bool validi, bool utf8) {
    QList<QByteArray> nomi;
    QSet<QString> usati;
    for (const auto& riga : lista) {
        QString nome = validi ? NomeValidoDxf(riga.Nome) : riga.Nome;
        for (int n = 1; validi && usati.contains(nome.toUpper()); ++n)
            nome = NomeValidoDxf(riga.Nome).left(27) + '_' + QString::number(n);
        usati.insert(nome.toUpper());
        AccodaNome(nomi.emplace_back(), nome, utf8);
    }
    return nomi;
}

Handle UltimoHandle(const Disegno& disegno) {
    Handle ultimo = 0;
    for (const InfoEntita& e : disegno.ListaEntita()) ultimo = std::max(ultimo, e.Handle);
    return ultimo;
}

}  // namespace

UscitaDxf::UscitaDxf(const Disegno& disegno, const ModoSalvataggio& modo)
    : DalDisegno(disegno),
      Opzioni(modo.Opzioni),
      Decimali(modo.Decimali),
      NostraForma(Opzioni.AcadVer == 0 && Opzioni.Tipolinea == 0),
      Utf8(Opzioni.AcadVer >= 10),
      ProssimoHandle(UltimoHandle(disegno) + 1) {
    const Tabelle& tab = disegno.Tab();
    const bool validi = Opzioni.Layer == 2;
    NomiLayer = Nomi(tab.ListaLayer, validi, Utf8);
    if (Opzioni.Layer == 1)
        for (qsizetype i = 0; i < NomiLayer.size(); ++i) NomiLayer[i] = QByteArray::number(i);
    NomiTipiLinea = Nomi(tab.ListaTipiLinea, Opzioni.Tipolinea == 1, Utf8);
    if (Opzioni.Tipolinea == 1 && NomiTipiLinea.size() > PrimoTipoLinea) {
        NomiTipiLinea[1] = "BYBLOCK";
        NomiTipiLinea[PrimoTipoLinea] = "CONTINUOUS";
    }
    NomiStili = Nomi(tab.ListaStiliTesto, validi, Utf8);
    const QList<QByteArray> blocchi = Nomi(disegno.ListaBlocchi(), validi, Utf8);
    for (qsizetype i = 0; i < blocchi.size(); ++i)
        NomiBlocchi.insert(disegno.ListaBlocchi()[i].Nome.toUpper(), blocchi[i]);
    Attesa.reserve(Blocco + Margine);
}

QByteArray UscitaDxf::NomeBlocco(const QString& nome) const {
    const auto trovato = NomiBlocchi.find(nome.trimmed().toUpper());
    if (trovato != NomiBlocchi.end()) return *trovato;
    QByteArray mancante;
    if (NostraForma) AccodaNome(mancante, nome, Utf8);
    return mancante;
}

void UscitaDxf::Codice(int codice) {
    char cifre[8];
    char* fine = std::to_chars(cifre, cifre + 6, codice).ptr;
    *fine++ = '\r', *fine++ = '\n';
    Attesa.append(cifre, fine - cifre);
}

void UscitaDxf::FineRiga() {
    Attesa.append("\r\n", 2);
    if (Attesa.size() < Blocco) return;
    Pieni.push_back(std::exchange(Attesa, {}));
    Attesa.reserve(Blocco + Margine);
}

std::vector<QByteArray> UscitaDxf::Prendi() {
    Pieni.push_back(std::exchange(Attesa, {}));
    return std::exchange(Pieni, {});
}

void UscitaDxf::Coppia(int codice, QByteArrayView valore) {
    Codice(codice);
    Attesa.append(valore);
    FineRiga();
}

void UscitaDxf::Coppia(int codice, qint64 valore) {
    char cifre[24];
    Coppia(codice, QByteArrayView(cifre, std::to_chars(cifre, cifre + sizeof cifre, valore).ptr));
}

void UscitaDxf::Nome(int codice, QStringView nome) {
    Codice(codice);
    AccodaNome(Attesa, nome, Utf8);
    FineRiga();
}

void UscitaDxf::Testo(int codice, QStringView testo) {
    Codice(codice);
    AccodaRiga(Attesa, testo, Utf8);
    FineRiga();
}

void UscitaDxf::Paragrafo(int codice, QStringView testo, double fattoreLarghezza) {
    Codice(codice);
    AccodaParagrafo(Attesa, testo, fattoreLarghezza);
    FineRiga();
}

void UscitaDxf::Lunghezza(int codice, double valore) {
    Codice(codice);
    AccodaReale(Attesa, valore, Decimali);
    FineRiga();
}

void UscitaDxf::Rapporto(int codice, double valore) {
    constexpr int Massimi = 10;
    Codice(codice);
    AccodaReale(Attesa, valore, Massimi);
    qsizetype inutili = 0;
    while (inutili < Massimi - Decimali && Attesa[Attesa.size() - 1 - inutili] == '0') ++inutili;
    if (inutili == Massimi) ++inutili;  // the point
    Attesa.chop(inutili);
    FineRiga();
}

void UscitaDxf::Punto(int n, const Punto3& p) {
    Lunghezza(10 + n, p.Est);
    Lunghezza(20 + n, p.Nord);
    // Another program would take our mark for an elevation of a thousand kilometres.
    if (HaQuota(p.Quota) || NostraForma) Lunghezza(30 + n, p.Quota);
}

void UscitaDxf::Gradi(int codice, double radianti) {
    const double gradi = std::fmod(radianti * 180 / PiGreco, 360);
    const double positivi = gradi < 0 ? gradi + 360 : gradi;
    Rapporto(codice, positivi > 360 - 1e-10 ? 0 : positivi);
}

void UscitaDxf::Record(const char* nome, Handle handle) {
    Coppia(0, nome);
    if (Opzioni.Gestori) Coppia(5, QByteArray::number(handle > 0 ? handle : ProssimoHandle++, 16).toUpper());
    if (std::exchange(DaNascondere, false)) Coppia(60, 1);
}

void UscitaDxf::Layer(int layer) {
    Coppia(8, NomeLayer(layer));
}

void UscitaDxf::TipoLinea(int codice) {
    if (Opzioni.Tipolinea >= 2) return;
    const int indice = IndiceDaTipoLinea(codice, DalDisegno.Tab());
    if (Opzioni.Tipolinea == 0 || indice != 0) Coppia(6, NomeTipoLinea(indice));
}

void UscitaDxf::Colore(::Colore colore, ::Colore seManca, int scarto) {
    const auto vero = [&] {
        Coppia(420 + scarto, (colore & 255) << 16 | (colore & 0xFF00) | (colore >> 16 & 255));
    };
    switch (Opzioni.Colori) {
        case 2:
            return Coppia(62 + scarto, 0);
        case 3:
            return;
        case 4:
            return Coppia(62 + scarto, Bianco);
        case 5:
            return Coppia(62 + scarto, 7);
    }
    if (colore == ColoreDaBlocco) return Coppia(62 + scarto, 0);
    if (colore == ColoreDaLayer && seManca != ColoreDaLayer) return Coppia(62 + scarto, 256);
    if (colore < 0) return;
    if (Opzioni.Colori == 0) {
        Coppia(62 + scarto, colore);
        if (colore <= 256) vero();  // the number alone is one of the palette
    } else {
        const int esatto = IndiceAciDaColore(colore);
        const bool completo = Opzioni.Colori == 6;
        Coppia(62 + scarto, completo && esatto > 0 ? esatto : IndiceAciVicino(colore));
        if (completo && esatto < 0) vero();
    }
}
