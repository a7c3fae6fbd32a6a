#pragma once
#include <functional>
#include <variant>

#include "cad/geometry/point.h"
#include "jobs/tables/table.h"

// A record as a type: a plain struct with one list of its fields, by which it is read and written.
//
//     struct Stazione {
//         QString Nome;
//         double Est = 0, Nord = 0;
//         std::optional<double> Quota;
//         static const std::vector<CampoDi<Stazione>>& Campi();
//     };
//     const std::vector<CampoDi<Stazione>>& Stazione::Campi() {
//         static const std::vector<CampoDi<Stazione>> campi = {
//             {"NUM", &Stazione::Nome}, {"EST", &Stazione::Est}, ...
//         };
//         return campi;
//     }
//
// An elevation that is missing is a missing value here; in the table it is the number SenzaQuota. Fields that
// the type doesn't know stay in their row as they are, those that the table lacks keep their first value.
//
// What stands in a part of the struct is given by a function that finds it.
template <class R>
struct CampoDi {
    QString Nome;
    std::variant<QString R::*, double R::*, int R::*, char R::*, std::optional<double> R::*, QString& (*)(R&),
                 double& (*)(R&), std::optional<double>& (*)(R&)>
        Membro;
};

// The fields of a type found in a table, once for many rows.
template <class R>
class Legame {
 public:
    explicit Legame(const Tabella& tabella) {
        for (const CampoDi<R>& campo : R::Campi())
            if (const int indice = tabella.Campo(campo.Nome); indice >= 0)
                Trovati.push_back({indice, campo.Membro});
    }

    R Leggi(const Tabella& tabella, int riga) const {
        R record;
        for (const Trovato& trovato : Trovati)
            std::visit([&](auto m) { Leggi(tabella, riga, trovato.Campo, std::invoke(m, record)); },
                       trovato.Membro);
        return record;
    }

    // False when a value didn't fit its field; see Tabella::Scrivi. comera: what the row holds; fields in
    // which the two agree keep their bytes, so that an empty one doesn't become 0.
    bool Scrivi(Tabella& tabella, int riga, const R& record, const R* comEra = nullptr) const {
        bool entra = true;
        // A function finds a member that could be changed; here it isn't.
        R& scritto = const_cast<R&>(record);
        R* vecchio = const_cast<R*>(comEra);
        for (const Trovato& trovato : Trovati)
            std::visit(
                [&](auto m) {
                    const auto& valore = std::invoke(m, scritto);
                    if (!vecchio || std::invoke(m, *vecchio) != valore)
                        entra &= Scrivi(tabella, riga, trovato.Campo, valore);
                },
                trovato.Membro);
        return entra;
    }

 private:
    static void Leggi(const Tabella& t, int riga, int campo, QString& valore) {
        valore = t.Testo(riga, campo);
    }
    static void Leggi(const Tabella& t, int riga, int campo, double& valore) {
        valore = t.Numero(riga, campo).value_or(0);
    }
    static void Leggi(const Tabella& t, int riga, int campo, int& valore) { valore = t.Intero(riga, campo); }
    static void Leggi(const Tabella& t, int riga, int campo, char& valore) {
        valore = t.Byte(riga, campo)[0];
        if (valore >= 'a' && valore <= 'z')
            valore = char(valore - 'a' + 'A');  // a code, in any case of letters
    }
    static void Leggi(const Tabella& t, int riga, int campo, std::optional<double>& valore) {
        valore = t.Numero(riga, campo);
        if (valore && !HaQuota(*valore)) valore.reset();
    }

    static bool Scrivi(Tabella& t, int riga, int campo, const QString& valore) {
        return t.Scrivi(riga, campo, valore);
    }
    static bool Scrivi(Tabella& t, int riga, int campo, double valore) {
        return t.Scrivi(riga, campo, std::optional(valore));
    }
    static bool Scrivi(Tabella& t, int riga, int campo, int valore) { return t.Scrivi(riga, campo, valore); }
    static bool Scrivi(Tabella& t, int riga, int campo, char valore) {
        return t.Scrivi(riga, campo, QString(QLatin1Char(valore)));
    }
    static bool Scrivi(Tabella& t, int riga, int campo, std::optional<double> valore) {
        return t.Scrivi(riga, campo, std::optional(valore.value_or(SenzaQuota)));
    }

    struct Trovato {
        int Campo;
        decltype(CampoDi<R>::Membro) Membro;
    };
    std::vector<Trovato> Trovati;
};

// A type that has it as its member "Origine" remembers its row, so that fields which it doesn't know follow
// it when the records are written back in another order. It makes no difference between two records.
struct RigaOrigine {
    int Riga = -1;  // -1: a new record
    friend bool operator==(const RigaOrigine&, const RigaOrigine&) { return true; }
};

template <class R>
std::vector<R> LeggiRecord(const Tabella& tabella) {
    const Legame<R> legame(tabella);
    std::vector<R> record;
    record.reserve(tabella.Righe());
    for (int riga = 0; riga < tabella.Righe(); ++riga) {
        record.push_back(legame.Leggi(tabella, riga));
        if constexpr (requires(R r) { r.Origine.Riga; }) record.back().Origine.Riga = riga;
    }
    return record;
}

// The whole table anew, from records that were read from it, changed, moved, added and left out. What didn't
// change keeps its bytes. False when a value didn't fit its field.
template <class R>
bool RiscriviRecord(Tabella& tabella, const std::vector<R>& record) {
    std::vector<int> ordine;
    ordine.reserve(record.size());
    for (const R& r : record) ordine.push_back(r.Origine.Riga);
    tabella.Riordina(ordine);
    const Legame<R> legame(tabella);
    bool entra = true;
    for (int i = 0; i < int(record.size()); ++i) {
        if (record[i].Origine.Riga < 0) {
            entra &= legame.Scrivi(tabella, i, record[i]);
        } else if (const R comEra = legame.Leggi(tabella, i); record[i] != comEra) {
            entra &= legame.Scrivi(tabella, i, record[i], &comEra);
        }
    }
    return entra;
}

// At the end of the table. False when a value didn't fit its field.
template <class R>
bool AggiungiRecord(Tabella& tabella, const std::vector<R>& record) {
    const Legame<R> legame(tabella);
    bool entra = true;
    for (const R& r : record) entra &= legame.Scrivi(tabella, tabella.Aggiungi(), r);
    return entra;
}
