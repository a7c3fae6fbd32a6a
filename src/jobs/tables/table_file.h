#pragma once
#include "jobs/tables/table.h"

class Interlocutore;

// Tables are stored as DBF files of the dBASE III kind, which any program for tables opens.

// Nothing, with the reason, when the file is missing, is no table, or holds fewer records than it says.
std::optional<Tabella> LeggiTabella(const QString& percorso, QString* errore = nullptr, RigheVolute = {});
std::optional<Tabella> LeggiTabella(QIODevice&, QString* errore = nullptr, RigheVolute = {});
// The old file stays as it was when anything fails.
bool ScriviTabella(const Tabella&, const QString& percorso, QString* errore = nullptr);
// What its file holds, piece by piece.
QByteArrayList ByteTabella(const Tabella&);

// Whether the file has changed since the table, or the one of which it is a copy, was read or stored there.
bool CambiataDaAltri(const Tabella&, const QString& percorso);
void SegnaSalvata(const Tabella&, const QString& percorso);

// The same, telling the user the reason. Of a table that was cut off the user may take what is left.
std::optional<Tabella> ApriTabella(const QString& percorso, Interlocutore&, RigheVolute = {});
// Not while another program has the job's tables; and what others have changed meanwhile is only replaced
// when the user wants that.
bool SalvaTabella(const Tabella&, const QString& percorso, Interlocutore&);
bool ChiediSeSostituire(const QStringList& file, Interlocutore&);
bool PuoSostituire(const Tabella&, const QString& percorso, Interlocutore&);  // asks only where others have
// Tells the user that a value was wider than its field, and that therefore nothing is stored. Gives false.
bool RifiutaValore(Interlocutore&);

// An empty table with the fields of a section of struct.inf, the catalogue of layouts in the program folder.
// Nothing, with the reason, when the catalogue has no such section or one of its lines is wrong; the reason
// names the file for which the table is meant.
std::optional<Tabella> NuovaTabella(const QString& struttura, const QString& file, QString* errore = nullptr);
