#pragma once
#include <QtWidgets/QTableWidget>
#include <functional>

#include "design/profile/element_properties.h"
#include "output/reports/listing.h"

// The data of one record in two columns, what they are and their values.
class GrigliaProprieta : public QTableWidget {
 public:
    explicit GrigliaProprieta(QWidget* genitore = nullptr);

    // riga: of the archive. Without values only the captions show.
    void Mostra(int riga, const std::vector<Proprieta>&);
    // A value was changed and its cell is closed. False: it was refused.
    std::function<bool(int riga, const Proprieta&, const QString& testo)> Modificata;
    bool Concludi();  // takes now what is being typed; false when it was refused
    void ImpostaFont(const QFont&);
    Listato Stampa(const QString& titolo) const;

 private:
    bool Prendi();

    int Riga = -1;
    std::vector<Proprieta> Righe;
    struct {
        int Riga = -1;
        Proprieta Dato;
        QString Testo;
    } DaPrendere;
};
