#pragma once
#include <QtCore/QString>
#include <QtCore/QStringDecoder>
#include <optional>

// Texts of a DXF file. Characters that its code page lacks stand as \U+XXXX; in the value of a text "%%c" is
// a diameter sign and "^J" a control character, and paragraphs hold marks for line breaks, fonts and heights.

class TestiDxf {
 public:
    // $ACADVER and $DWGCODEPAGE; without them the texts are in Windows-1252.
    void ImpostaVersione(QByteArrayView versione);
    void ImpostaPagina(QByteArrayView pagina);

    QString Nome(QByteArrayView) const;  // of a layer, a style, a block: trimmed
    QString Riga(QByteArrayView) const;  // the value of a text
    struct Paragrafo {
        QString Testo;                    // lines separated by '\n', without the marks
        std::optional<double> Larghezza;  // as the text begins; without it that of the style
        bool Formati = false;             // colours, heights and lines of single characters, which are lost
    };
    Paragrafo LeggiParagrafo(QByteArrayView) const;

 private:
    QString Decodifica(QByteArrayView) const;

    mutable QStringDecoder Pagina;  // when it isn't Windows-1252
    bool Utf8 = false;
};

// The other way. What they append never holds a line break, so a value stays one line of the file.
void AccodaNome(QByteArray&, QStringView nome, bool utf8);
void AccodaRiga(QByteArray&, QStringView testo, bool utf8);
void AccodaParagrafo(QByteArray&, QStringView testo, std::optional<double> larghezza);
