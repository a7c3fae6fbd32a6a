#include "survey/ascii_import.h"

#include <QtCore/QRegularExpression>
#include <QtCore/QStringDecoder>

#include "platform/code_page.h"
#include "platform/decimal_comma.h"
#include "platform/messages.h"
#include "platform/text.h"

namespace {

constexpr char16_t FineFile = 0x1A;
constexpr int CodiceStazione = 2;  // of label files

// No place on earth lies further out, or higher. Such a number comes of a field that was cut, or of commas
// that are decimal signs in a file where they separate values.
constexpr double MassimaCoordinata = 1e9, MassimaQuota = 1e6;

struct DatiNonValidi {
    QString Motivo;
};

QString Decodifica(const QByteArray& contenuto) {
    QStringDecoder utf8(QStringConverter::Utf8, QStringConverter::Flag::Stateless);
    const QString testo = utf8(contenuto);
    return utf8.hasError() ? DaWindows1252(contenuto) : testo;
}

// Behind the quotes in which a text begins; 0 where it doesn't, or they are never closed.
qsizetype DopoVirgolette(QStringView testo) {
    qsizetype chiuse = 0;
    if (testo.startsWith('"')) do
            chiuse = testo.indexOf('"', chiuse + 1) + 1;
        while (chiuse > 0 && chiuse < testo.size() && testo[chiuse] == '"');
    return chiuse;
}

// Up to the next comma; one between quotes is text.
QStringView TagliaCampo(QStringView& riga) {
    const qsizetype virgola = riga.indexOf(',', DopoVirgolette(riga));
    const QStringView campo = virgola < 0 ? riga : riga.first(virgola);
    riga = virgola < 0 ? QStringView() : riga.sliced(virgola + 1);
    return campo;
}

// Without the empty columns that spreadsheets write behind the last value.
QStringView SenzaColonneVuote(QStringView riga) {
    while (riga.endsWith(',') || riga.endsWith(' ')) riga.chop(1);
    return riga;
}

// The end of the line: LF, CR, or CR and LF.
qsizetype FineLinea(QStringView testo, qsizetype da) {
    while (da < testo.size() && testo[da] != '\n' && testo[da] != '\r') ++da;
    return da;
}

QString SenzaVirgolette(QStringView campo) {
    campo = campo.trimmed();
    if (campo.size() < 2 || !campo.startsWith('"') || !campo.endsWith('"')) return campo.toString();
    return campo.sliced(1).chopped(1).toString().replace("\"\"", "\"");
}

class Lettore {
 public:
    Lettore(FormatoAscii formato, const ImpostazioniAscii& impostazioni, Interlocutore& voce)
        : Formato(formato), Imposta(impostazioni), Voce(voce) {
        const auto decodifica = [](const std::array<QString, 3>& scritti) {
            QStringList testi;
            for (const QString& scritto : scritti)
                if (const QString testo = DecodificaAscii(scritto); !testo.isEmpty()) testi += testo;
            return testi;
        };
        Separatori = decodifica(Imposta.Separatori);
        Elimina = decodifica(Imposta.Elimina);
        SenzaAltreVirgolette = Elimina.removeAll("\"") > 0;
        Inizi = decodifica(Imposta.Righe == ImpostazioniAscii::SoloQuelle ? Imposta.Solo : Imposta.Tranne);
        Ripetuta = DecodificaAscii(Imposta.NotaRipetuta);
        if (ColonneFisse()) {
            int posizione = 1;
            for (const DatoAscii dato : OrdineDati(Formato)) {
                Imposta.PosizioniColonne[dato] = posizione;
                posizione += Imposta.LarghezzeColonne[dato] = Imposta.Larghezze[dato];
            }
        }
        for (int dato = DatiAscii; dato-- > 0;)
            if (Imposta.PosizioniCodici[dato] == 1) CodiceIniziale = Imposta.Codici[dato];
    }

    std::optional<PuntiImportati> Leggi(QStringView testo) {
        if (Formato == FormatoAscii::Geodimeter && CodiceIniziale < 0) {
            Voce.Messaggio(Traduci(SenzaPrimo), IconaAvviso);
            return {};
        }
        if (const qsizetype fine = testo.indexOf(FineFile); fine >= 0) testo = testo.first(fine);
        qsizetype da = 0;
        try {
            for (qsizetype a = 0; da < testo.size(); da = a + 1) {
                a = FineLinea(testo, da);
                ++Linea;
                LeggiLinea(testo.sliced(da, a - da));
                if (testo.sliced(a).startsWith(u"\r\n")) ++a;
                if (!Voce.Prosegui(a, testo.size())) return {};
            }
            FineGruppo();
        } catch (const DatiNonValidi& errore) {
            Importati.Completi = false;
            Importati.Avviso = Traduci("Errore durante l'import del file: dati non validi") + "\n(" +
                               errore.Motivo + ")\n" +
                               Componi(Traduci("Punti letti: %d. Righe non lette: %d."),
                                       {Importati.Punti.size(), LineePiene(testo.sliced(da))});
        }
        Voce.Avanzamento(-1, 0);
        if (!Saltate.isEmpty())
            Avvisa(Traduci("Righe non importate, perché senza un numero per Est o Nord:") + ' ' +
                   PrimiDi(Saltate));
        if (!Smisurate.isEmpty())
            Avvisa(Traduci("Righe non importate, perché un numero è troppo grande (forse le virgole sono "
                           "decimali: si leggono con PROGRAMMABILE (SEPARATORI)):") +
                   ' ' + PrimiDi(Smisurate));
        if (!NellaTesta.isEmpty())
            Avvisa(
                Traduci("Righe non importate, perché fra le prime da saltare, anche se contengono punti:") +
                ' ' + PrimiDi(NellaTesta));
        if (!QuoteNonLette.isEmpty())
            Avvisa(Traduci("Punti importati senza quota, perché non è un numero, alle righe:") + ' ' +
                   PrimiDi(QuoteNonLette));
        if (!SenzaPosto.isEmpty())
            Avvisa(Traduci("Punti non importati, perché senza coordinate:") + ' ' + PrimiDi(SenzaPosto));
        if (!Saltate.isEmpty() && Importati.Punti.empty())
            Avvisa(
                ColonneFisse()
                    ? Traduci("Questo formato legge colonne larghe quanto dicono le Impostazioni. I valori "
                              "separati da spazi si leggono con PROGRAMMABILE (SEPARATORI), dove @ indica lo "
                              "spazio.")
                    : Traduci("Questo formato legge valori separati da virgole. Quelli separati da altri "
                              "caratteri, come il punto e virgola, si leggono con PROGRAMMABILE "
                              "(SEPARATORI)."));
        return std::move(Importati);
    }

 private:
    struct Letto {
        QString Nome, Nota;
        std::optional<double> Est, Nord, Quota;
    };
    using Campi = std::array<QStringView, DatiAscii + 1>;

    bool Programmabile() const {
        return Formato == FormatoAscii::Colonne || Formato == FormatoAscii::Separatori;
    }

    bool ColonneFisse() const {
        return Formato == FormatoAscii::ColonneEstNord || Formato == FormatoAscii::ColonneNordEst;
    }

    // The separator that stands there, as the number of its characters.
    qsizetype SeparatoreIn(QStringView testo) const {
        for (const QString& s : Separatori)
            if (testo.startsWith(s, Qt::CaseInsensitive)) return s.size();
        return 0;
    }

    // Spreadsheets write an empty row as its separators.
    bool Vuota(QStringView riga) const {
        while (!riga.isEmpty()) {
            const qsizetype separatore = SeparatoreIn(riga);
            if (separatore == 0 && !riga.front().isSpace() && riga.front() != '"') return false;
            riga = riga.sliced(std::max(qsizetype(1), separatore));
        }
        return true;
    }

    int LineePiene(QStringView testo) const {
        int piene = 0;
        for (qsizetype da = 0, a = 0; da < testo.size(); da = a + 1) {
            a = FineLinea(testo, da);
            piene += !Vuota(testo.sliced(da, a - da));
        }
        return piene;
    }

    void LeggiLinea(QStringView riga) {
        if (Vuota(riga)) return;
        switch (Formato) {
            case FormatoAscii::Wild:
                return LeggiWild(riga.trimmed());
            case FormatoAscii::Geodimeter:
                return LeggiEtichetta(riga);
            case FormatoAscii::Colonne:
            case FormatoAscii::Separatori:
                return LeggiProgrammata(riga.toString());
            case FormatoAscii::ColonneEstNord:
            case FormatoAscii::ColonneNordEst:
                return Aggiungi(PerColonne(riga));
            default:
                return Aggiungi(PerVirgole(riga));
        }
    }

    // The last value takes the rest of the line: a note may hold commas.
    Campi PerVirgole(QStringView riga) const {
        Campi campi;
        const std::vector<DatoAscii>& dati = OrdineDati(Formato);
        riga = SenzaColonneVuote(riga);
        for (const DatoAscii& dato : dati) campi[dato] = &dato == &dati.back() ? riga : TagliaCampo(riga);
        return campi;
    }

    static bool CifraIn(QStringView riga, qsizetype i) {
        return i >= 0 && i < riga.size() && riga[i].isDigit();
    }
    static bool DecimaliIn(QStringView riga, qsizetype i) {
        return CifraIn(riga, i + 1) && (riga[i] == '.' || riga[i] == ',');
    }

    // Whether a number goes on behind the column: into its neighbour's only beside its decimal sign, else the
    // digits may be the neighbour's own.
    bool Tagliato(QStringView riga, qsizetype fine) const {
        if (CifraIn(riga, fine - 2) && DecimaliIn(riga, fine - 1)) return true;
        if (fine >= riga.size() || !riga[fine - 1].isDigit()) return false;
        bool diAltri = false;
        for (int dato = 0; dato < DatiAscii; ++dato) {
            const qsizetype da = Imposta.PosizioniColonne[dato] - 1;
            diAltri |= da <= fine && fine < da + Imposta.LarghezzeColonne[dato];
        }
        return DecimaliIn(riga, fine) || (!diAltri && riga[fine].isDigit());
    }

    // Columns of other widths: what stands there is more than one value.
    static bool DueNumeri(QStringView campo) {
        const QStringList valori = campo.toString().simplified().split(' ');
        return valori.size() > 1 &&
               std::ranges::all_of(valori, [](auto& v) { return LeggiDecimale(v).has_value(); });
    }
    // A name may have several words. A number with decimals is none, nor one that goes on behind the column.
    bool AltroNelNome(QStringView riga) const {
        const qsizetype da = Imposta.PosizioniColonne[DatoNome] - 1,
                        fine = da + Imposta.LarghezzeColonne[DatoNome];
        if (da >= riga.size()) return false;
        const QStringView nome = riga.sliced(da).left(fine - da);
        const QStringList parole = nome.toString().simplified().split(' ');
        const auto decimale = [](const QString& parola) {
            return (parola.contains('.') || parola.contains(',')) && LeggiDecimale(parola);
        };
        if (std::any_of(parole.begin() + 1, parole.end(), decimale)) return true;
        if (parole.size() < 2 || !LeggiIntero(parole.last()) || !CifraIn(riga, fine - 1)) return false;
        const bool staccata = nome.chopped(parole.last().size()).endsWith(u"  ");
        return (CifraIn(riga, fine) || DecimaliIn(riga, fine)) && (staccata || DueNumeri(nome));
    }

    Campi PerColonne(QStringView riga) const {
        for (const DatoAscii dato : {DatoEst, DatoNord, DatoQuota}) {
            const qsizetype da = Imposta.PosizioniColonne[dato] - 1,
                            fine = da + Imposta.LarghezzeColonne[dato];
            if (fine > da && Tagliato(riga, fine))
                throw DatiNonValidi{
                    Componi(Traduci("riga %d: \"%s\" è più lungo della sua colonna"),
                            {Linea, riga.sliced(da).left(fine - da + 1).trimmed().toString()})};
        }
        Campi campi;
        for (int dato = 0; dato < DatiAscii; ++dato)
            if (const int da = Imposta.PosizioniColonne[dato] - 1; da < riga.size())
                campi[dato] = riga.sliced(da).left(Imposta.LarghezzeColonne[dato]);
        // Lines without a place are left out anyway.
        if (LeggiDecimale(campi[DatoEst]) && LeggiDecimale(campi[DatoNord]))
            for (const DatoAscii dato : {DatoNome, DatoQuota})
                if (dato == DatoNome ? AltroNelNome(riga) : DueNumeri(campi[dato]))
                    throw DatiNonValidi{Componi(Traduci("riga %d: \"%s\" sono due valori in una colonna"),
                                                {Linea, campi[dato].trimmed().toString()})};
        return campi;
    }

    // Several blanks are one separator, and those beside another one none. They don't cut a note that comes
    // last.
    Campi PerSeparatori(QStringView riga) const {
        const auto dopoSpazi = [&, aSpazi = Separatori.contains(" ")](qsizetype i) {
            while (aSpazi && i < riga.size() && riga[i] == ' ') ++i;
            return i;
        };
        // What is between quotes is one value, if nothing of it follows them.
        const auto dopoVirgolette = [&](qsizetype i) {
            const qsizetype fine = i + DopoVirgolette(riga.sliced(i)), dopo = dopoSpazi(fine);
            return dopo > fine || dopo == riga.size() || SeparatoreIn(riga.sliced(dopo)) > 0 ? fine : i;
        };
        const int nota = Imposta.Posizioni[DatoNota];
        const bool notaInFondo = *std::ranges::max_element(Imposta.Posizioni) == nota;
        std::vector<QStringView> parti;
        qsizetype inizio = dopoSpazi(0);
        for (qsizetype i = dopoVirgolette(inizio); i < riga.size();) {
            const qsizetype dopo = dopoSpazi(i), separatore = SeparatoreIn(riga.sliced(dopo));
            if (separatore == 0 && (dopo == i || (notaInFondo && int(parti.size()) + 1 >= nota))) {
                i = std::max(i + 1, dopo);
                continue;
            }
            parti.push_back(riga.sliced(inizio, i - inizio));
            inizio = dopoSpazi(dopo + separatore);
            i = dopoVirgolette(inizio);
        }
        parti.push_back(riga.sliced(inizio));
        Campi campi;
        for (int dato = 0; dato < DatiAscii; ++dato)
            if (const auto posto = size_t(Imposta.Posizioni[dato]); posto <= parti.size())
                campi[dato] = parti[posto - 1];
        return campi;
    }

    // A line at the head of the file that the user skips. Whatever else is there refuses nothing; dates and
    // rulers above columns are numbers, too.
    bool HaPunto(QString riga) const {
        static const QRegularExpression data(
            R"(\b([0-3]?\d(\W+)[01]?\d\2(19|20)\d\d|(19|20)\d\d(\W+)[01]?\d\5[0-3]?\d)\b)");
        riga.replace(data, QString(10, ' '));
        if (Formato == FormatoAscii::Colonne &&
            QString("1234567890").repeated(riga.size()).startsWith(QString(riga).remove(' ')))
            return false;
        Lettore prova = *this;
        prova.Imposta.RigheSaltate = 0;
        try {
            prova.LeggiProgrammata(riga);
        } catch (const DatiNonValidi&) {
            return false;
        }
        return !prova.Importati.Punti.empty();
    }

    void LeggiProgrammata(QString riga) {
        if (Linea <= Imposta.RigheSaltate) {
            if (HaPunto(riga)) NellaTesta += QString::number(Linea);
            return;
        }
        // A tab that separates values has to stay one.
        if (Formato == FormatoAscii::Colonne || !Separatori.contains("\t")) riga = EspandiTabulazioni(riga);
        const bool inizia = std::any_of(Inizi.begin(), Inizi.end(),
                                        [&riga](const QString& inizio) { return riga.startsWith(inizio); });
        if (Imposta.Righe != ImpostazioniAscii::Tutte &&
            inizia != (Imposta.Righe == ImpostazioniAscii::SoloQuelle))
            return;
        if (Formato == FormatoAscii::Colonne) return Aggiungi(PerColonne(riga));
        for (const QString& testo : Elimina) riga.remove(testo, Qt::CaseInsensitive);
        Campi campi = PerSeparatori(riga);
        if (const QStringList tutti = Separatori; Separatori.removeAll(",") > 0) {
            const Campi interi = PerSeparatori(SenzaColonneVuote(riga));
            Separatori = tutti;
            if (VirgolaDecimale(interi)) campi = interi;
        }
        Aggiungi(campi);
    }

    // Whether no commas but decimal ones are left in the values between the other separators. The note may
    // have some.
    bool VirgolaDecimale(const Campi& campi) const {
        return !campi[DatoEst].isNull() && !campi[DatoNord].isNull() &&
               std::ranges::all_of(std::array{DatoNome, DatoEst, DatoNord, DatoQuota}, [&](DatoAscii dato) {
                   const QStringView campo = campi[dato];
                   return campo.indexOf(',', DopoVirgolette(campo)) < 0 ||
                          (dato != DatoNome && !campo.startsWith(',') && LeggiDecimale(Valore(campo)));
               });
    }

    QString Valore(QStringView campo) const {
        QString testo = SenzaVirgolette(campo);
        return SenzaAltreVirgolette ? testo.remove('"') : testo;
    }

    void Aggiungi(const Campi& campi) {
        bool smisurato = false;
        const auto numero = [&](DatoAscii dato) -> std::optional<double> {
            const QString testo = Valore(campi[dato]);
            std::optional<double> valore = LeggiDecimale(testo);
            if (!valore && Programmabile() && (dato != DatoQuota || !testo.isEmpty())) Rifiuta(campi[dato]);
            const bool sconosciuta = dato == DatoQuota && valore && !HaQuota(*valore);
            if (!valore || (sconosciuta && *valore < MassimaQuota)) return {};
            if (Programmabile()) *valore *= Imposta.Fattori[dato - DatoEst];
            smisurato |= std::abs(*valore) >= (dato == DatoQuota ? MassimaQuota : MassimaCoordinata);
            return valore;
        };
        Letto letto{Valore(campi[DatoNome]), Valore(campi[DatoNota]), numero(DatoEst), numero(DatoNord),
                    numero(DatoQuota)};
        if (Formato == FormatoAscii::EstNord || Formato == FormatoAscii::NordEst)
            letto.Nome = QString::number(Linea);
        if (Formato == FormatoAscii::Separatori) {
            if (!Ripetuta.isEmpty() && letto.Nota == Ripetuta)
                letto.Nota = UltimaNota;
            else
                UltimaNota = letto.Nota;
        }
        if (smisurato)
            Smisurate += QString::number(Linea);
        else if (!Aggiungi(letto))
            Saltate += QString::number(Linea);
        else if (!letto.Quota && !Valore(campi[DatoQuota]).isEmpty() &&
                 !LeggiDecimale(Valore(campi[DatoQuota])))
            QuoteNonLette += QString::number(Linea);
    }

    bool Aggiungi(const Letto& letto) {
        if (!letto.Est || !letto.Nord) return false;
        Importati.Punti.push_back({letto.Nome, letto.Nota, *letto.Est, *letto.Nord, letto.Quota});
        return true;
    }

    // Words of an index of two characters, four more, of which the last is the unit, a sign, and 8 digits or,
    // in lines that begin with '*', 16. Only some lines hold coordinates.
    void LeggiWild(QStringView riga) {
        const qsizetype cifre = riga.startsWith('*') ? 16 : 8;
        if (cifre == 16) riga = riga.sliced(1);
        Letto letto;
        bool punto = false;
        for (; riga.size() > 7; riga = riga.sliced(std::min(riga.size(), 7 + cifre)).trimmed()) {
            const QStringView indice = riga.first(2), valore = riga.sliced(7).left(cifre).trimmed();
            const double unita = riga[5] == '6' ? 1e4 : riga[5] == '8' ? 1e5 : 1e3;
            const auto metri = [&] {
                const std::optional<double> numero = LeggiReale(valore);
                return numero ? std::optional((riga[6] == '-' ? -*numero : *numero) / unita) : std::nullopt;
            };
            if (indice == u"11") {
                punto = true;
                const auto primo =
                    std::find_if(valore.begin(), valore.end(), [](QChar c) { return c != '0'; });
                letto.Nome = primo == valore.end() ? "0" : valore.sliced(primo - valore.begin()).toString();
            } else if (indice == u"81") {
                letto.Est = metri();
            } else if (indice == u"82") {
                letto.Nord = metri();
            } else if (indice == u"83") {
                letto.Quota = metri();
            }
        }
        if (punto && !Aggiungi(letto)) SenzaPosto += letto.Nome;
    }

    // A label and its value in each line. A point goes from its first label to the next one of that code, or
    // to the next station, whose coordinates are its own. The group of a station repeats codes for the point
    // that it was aimed at: the first value holds.
    void LeggiEtichetta(QStringView riga) {
        const qsizetype uguale = riga.indexOf('=');
        const std::optional<int> codice = uguale < 0 ? std::nullopt : LeggiIntero(riga.first(uguale));
        if (!codice) return;
        QStringView valore = riga.sliced(uguale + 1);
        if (const qsizetype secondo = valore.indexOf('='); secondo >= 0) valore = valore.first(secondo);
        valore = valore.trimmed();
        if (*codice == CodiceIniziale) {
            FineGruppo();
            Gruppo.emplace();
        }
        const std::array<int, DatiAscii>& codici = Imposta.Codici;
        const auto dato = std::find(codici.begin(), codici.end(), *codice) - codici.begin();
        if (*codice == CodiceStazione && dato == DatiAscii) FineGruppo();
        if (!Gruppo || valore.isEmpty()) return;
        const auto testo = [&](QString& dato) {
            if (dato.isEmpty()) dato = EspandiTabulazioni(valore.toString());
        };
        const auto numero = [&](std::optional<double>& dato) {
            const std::optional<double> letto = LeggiDecimale(valore);
            if (!letto || std::abs(*letto) >= MassimaCoordinata) Rifiuta(valore);
            if (!dato) dato = letto;
        };
        switch (dato) {
            case DatoNome:
                return testo(Gruppo->Nome);
            case DatoEst:
                return numero(Gruppo->Est);
            case DatoNord:
                return numero(Gruppo->Nord);
            case DatoQuota:
                return numero(Gruppo->Quota);
            case DatoNota:
                return testo(Gruppo->Nota);
            default:
                return;
        }
    }

    void FineGruppo() {
        if (Gruppo && !Aggiungi(*Gruppo)) SenzaPosto += Gruppo->Nome;
        Gruppo.reset();
    }

    [[noreturn]] void Rifiuta(QStringView campo) const {
        throw DatiNonValidi{
            Componi(Traduci("riga %d: \"%s\" non è un numero"), {Linea, campo.trimmed().toString()})};
    }

    void Avvisa(const QString& testo) {
        if (!Importati.Avviso.isEmpty()) Importati.Avviso += "\n\n";
        Importati.Avviso += testo;
    }

    static QString PrimiDi(const QStringList& tutti) {
        constexpr qsizetype Nominati = 10;
        const QString primi = tutti.first(std::min(Nominati, tutti.size())).join(", ");
        if (tutti.size() <= Nominati) return primi;
        return primi + ' ' + Componi(Traduci("... (in tutto %d)"), {tutti.size()});
    }

    const FormatoAscii Formato;
    ImpostazioniAscii Imposta;
    Interlocutore& Voce;
    QStringList Separatori, Elimina, Inizi;
    bool SenzaAltreVirgolette = false;  // they are to go, too, once the values are apart
    QString Ripetuta, UltimaNota;
    int CodiceIniziale = -1;

    int Linea = 0;  // from 1
    std::optional<Letto> Gruppo;
    QStringList NellaTesta, Saltate, Smisurate, QuoteNonLette;  // lines
    QStringList SenzaPosto;                                     // names
    PuntiImportati Importati;
};

}  // namespace

std::optional<PuntiImportati> LeggiPuntiAscii(const QByteArray& contenuto, FormatoAscii formato,
                                              const ImpostazioniAscii& impostazioni, Interlocutore& voce) {
    return Lettore(formato, impostazioni, voce).Leggi(Decodifica(contenuto));
}
