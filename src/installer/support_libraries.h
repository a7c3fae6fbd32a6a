#pragma once
#include <QtCore/QStringList>
#include <functional>
#include <vector>

// A package of others that a product needs to run, with its installers: each a program and its arguments. One
// in the folder Utility stands on the medium.
struct LibreriaSupporto {
    QString Nome;
    std::vector<QStringList> Installatori;
};

// Runs them one after the other with the rights of the administrator, up to the first that fails. Gives the
// reason then, else nothing. A bare name is never run: what the system would find under it is not known.
// comeAmministratore: the program that asks for these rights.
QString InstallaLibreria(const LibreriaSupporto&, const QString& medium,
                         const std::function<bool()>& continua,
                         const QStringList& comeAmministratore = {"/usr/bin/pkexec"});
