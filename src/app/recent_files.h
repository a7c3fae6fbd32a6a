#pragma once
#include <QtCore/QStringList>

// The drawings opened last, kept in CAD.INI. One that is in the list already stays where it is.
class DisegniRecenti {
 public:
    static constexpr int Massimo = 9;

    DisegniRecenti();
    void AggiungiFileRecente(const QString& file);
    const QStringList& Elenco() const { return File; }

 private:
    QStringList File;  // the latest first
};
