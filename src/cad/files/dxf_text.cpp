#include "cad/files/dxf_text.h"

#include "platform/code_page.h"
#include "platform/numbers.h"

namespace {

// The character of \U+XXXX at this place, or -1.
int Unicode(QStringView testo, qsizetype i) {
    if (i + 7 > testo.size() || testo.sliced(i, 3).compare(u"\\U+", Qt::CaseInsensitive) != 0) return -1;
    bool valido = false;
    const int codice = testo.sliced(i + 3, 4).toInt(&valido, 16);
    return valido ? codice : -1;
}

QString SciogliUnicode(QString testo) {
    for (qsizetype i = testo.indexOf(u'\\'); i >= 0; i = testo.indexOf(u'\\', i + 1))
        if (const int codice = Unicode(testo, i); codice >= 0) testo.replace(i, 7, QChar(codice));
    return testo;
}

// What a caret and the sign behind it stand for: a control character, 64 places below its letter, or the
// caret itself before a blank. Any other one is meant as it is: "m^2".
std::optional<QChar> Circonflesso(QChar poi) {
    if (poi == u' ') return u'^';
    if (poi == u'I') return u' ';
    return poi >= u'@' && poi <= u'_' ? std::optional(QChar(poi.unicode() - u'@')) : std::nullopt;
}

QString SciogliCirconflessi(const QString& testo) {
    QString sciolto;
    for (qsizetype i = 0; i < testo.size(); ++i) {
        const auto segno =
            testo[i] == u'^' && i + 1 < testo.size() ? Circonflesso(testo[i + 1]) : std::nullopt;
        sciolto += segno.value_or(testo[i]);
        i += segno.has_value();
    }
    return sciolto;
}

// What stands behind "%%": a letter, three digits, or another percent sign.
QString SciogliPercento(const QString& testo) {
    QString sciolto;
    for (qsizetype i = 0; i < testo.size(); ++i) {
        if (testo[i] != u'%' || i + 2 >= testo.size() || testo[i + 1] != u'%') {
            sciolto += testo[i];
            continue;
        }
        i += 2;
        switch (testo[i].toLower().unicode()) {
            case u'c':
                sciolto += u'Ø';
                break;
            case u'd':
                sciolto += u'°';
                break;
            case u'p':
                sciolto += u'±';
                break;
            case u'%':
                sciolto += u'%';
                break;
            case u'u':  // underlined, overlined, struck through
            case u'o':
            case u'k':
                break;
            default: {
                const auto codice = LeggiIntero(QStringView(testo).sliced(i).left(3));
                if (codice && *codice >= 32 && *codice < 256) {
                    const char byte = char(*codice);
                    sciolto += DaWindows1252({&byte, 1});
                    i += 2;
                } else {
                    sciolto += QStringView(testo).sliced(i - 2, 3);
                }
            }
        }
    }
    return sciolto;
}

// "1#2" or "1^2", one above the other; either may be missing.
QString Frazione(QStringView valore) {
    QString testo = valore.toString().replace(u'^', u'/').replace(u'#', u'/').trimmed();
    if (testo.startsWith(u'/')) testo.remove(0, 1);
    if (testo.endsWith(u'/')) testo.chop(1);
    return testo;
}

}  // namespace

void TestiDxf::ImpostaVersione(QByteArrayView versione) {
    Utf8 = versione.trimmed().compare("AC1021") >= 0;
}

void TestiDxf::ImpostaPagina(QByteArrayView pagina) {
    QByteArray nome = pagina.trimmed().toByteArray().toLower();
    if (nome == "ansi_1252") return;
    nome.replace("ansi_", "windows-").replace("dos", "ibm");
    Pagina = QStringDecoder(nome.constData(), QStringConverter::Flag::Stateless);
}

QString TestiDxf::Decodifica(QByteArrayView byte) const {
    if (Utf8) return QString::fromUtf8(byte);
    return Pagina.isValid() ? QString(Pagina.decode(byte)) : DaWindows1252(byte);
}

QString TestiDxf::Nome(QByteArrayView byte) const {
    return SciogliUnicode(Decodifica(byte.trimmed()));
}

QString TestiDxf::Riga(QByteArrayView byte) const {
    QString testo = Decodifica(byte);
    if (byte.contains('^')) testo = SciogliCirconflessi(testo);
    if (byte.contains("%%")) testo = SciogliPercento(testo);
    return byte.contains('\\') ? SciogliUnicode(std::move(testo)) : testo;
}

namespace {

// Where the value of a mark ends: at a semicolon, or where its number does when there is none.
qsizetype FineValore(QStringView testo, qsizetype inizio, QChar segno) {
    const qsizetype fine = testo.indexOf(u';', inizio);
    if (!QStringView(u"HWQTACc").contains(segno))
        return fine >= 0 ? fine : segno == u'S' ? testo.size() : inizio;
    qsizetype i = inizio;
    while (i < testo.size() && (testo[i].isDigit() || QStringView(u"+-.").contains(testo[i]))) ++i;
    if (segno == u'H' && i < testo.size() && testo[i].toLower() == u'x') ++i;  // of the height before
    return i;
}

}  // namespace

TestiDxf::Paragrafo TestiDxf::LeggiParagrafo(QByteArrayView byte) const {
    const QString testo = Decodifica(byte);
    Paragrafo esito;
    QString& uscita = esito.Testo;
    for (qsizetype i = 0; i < testo.size(); ++i) {
        const QChar c = testo[i];
        const QChar poi = i + 1 < testo.size() ? testo[i + 1] : QChar();
        if (c == u'{' || c == u'}') continue;
        if (c == u'^')
            if (const auto segno = Circonflesso(poi)) {
                uscita += *segno;
                ++i;
                continue;
            }
        if (c != u'\\' || poi.isNull()) {
            uscita += c;
            continue;
        }
        if (const int codice = Unicode(testo, i); codice >= 0) {
            uscita += QChar(codice);
            i += 6;
            continue;
        }
        ++i;
        esito.Formati |= QStringView(u"CcHLOKQT").contains(poi);
        if (poi == u'P' || poi == u'N') {
            uscita += u'\n';
        } else if (poi == u'~') {
            uscita += u' ';
        } else if (QStringView(u"fFHWQTACcpS").contains(poi)) {  // a mark with a value
            const qsizetype fine = FineValore(testo, i + 1, poi);
            const QStringView valore = QStringView(testo).sliced(i + 1, fine - i - 1);
            if (poi == u'S') uscita += Frazione(valore);
            if (poi == u'W' && uscita.isEmpty()) esito.Larghezza = LeggiReale(valore);
            i = fine < testo.size() && testo[fine] == u';' ? fine : fine - 1;
        } else if (!QStringView(u"LlOoKkX").contains(poi)) {
            uscita += poi;
        }
    }
    if (uscita.contains(u"%%")) uscita = SciogliPercento(uscita);
    return esito;
}

namespace {

void AccodaUnicode(QByteArray& uscita, QChar c) {
    uscita += "\\U+" + QByteArray::number(c.unicode(), 16).rightJustified(4, '0').toUpper();
}

void AccodaCarattere(QByteArray& uscita, QChar c, QStringView resto, bool utf8) {
    const int byte = ByteWindows1252(c.unicode());
    const bool ambiguo = c == u'\\' && resto.startsWith(u"U+", Qt::CaseInsensitive);
    if (c.unicode() < 0x20 || ambiguo || byte < 0)
        AccodaUnicode(uscita, c);
    else if (utf8 && c.unicode() >= 0x80)
        uscita += QStringView(&c, 1).toUtf8();
    else
        uscita += char(byte);
}

// In texts a caret begins a control character.
void AccodaCarattereDiTesto(QByteArray& uscita, QChar c, QStringView resto, bool utf8) {
    if (c == u'^')
        uscita += "^ ";
    else if (c.unicode() < 0x20)
        uscita.append('^').append(char(c.unicode() + '@'));
    else
        AccodaCarattere(uscita, c, resto, utf8);
}

}  // namespace

void AccodaNome(QByteArray& uscita, QStringView nome, bool utf8) {
    for (qsizetype i = 0; i < nome.size(); ++i) AccodaCarattere(uscita, nome[i], nome.sliced(i + 1), utf8);
}

void AccodaRiga(QByteArray& uscita, QStringView testo, bool utf8) {
    const bool percento = testo.contains(u"%%");
    for (qsizetype i = 0; i < testo.size(); ++i) {
        if (percento && testo[i] == u'%')
            uscita += "%%%";
        else
            AccodaCarattereDiTesto(uscita, testo[i], testo.sliced(i + 1), utf8);
    }
}

void AccodaParagrafo(QByteArray& uscita, QStringView testo, std::optional<double> larghezza) {
    if (larghezza) uscita += "\\W" + TestoReale(*larghezza).toLatin1() + ';';
    const bool percento = testo.contains(u"%%");
    for (const QChar c : testo) {
        if (c == u'\n')
            uscita += "\\P";
        else if (c == u'\\' || c == u'{' || c == u'}')
            uscita.append('\\').append(char(c.unicode()));
        else if (percento && c == u'%')
            uscita += "%%%";
        else
            AccodaCarattereDiTesto(uscita, c, {}, false);
    }
}
