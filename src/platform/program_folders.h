#pragma once
#include "platform/ini_file.h"

// The main settings file, Trelvo.INI in the program folder.
QString FileIniPrincipale();
// How the editor looks and works: CAD.INI beside it.
FileIni IniCad();

inline constexpr int NumeroBuild = 34;
QString VersioneProgramma();  // the same for the installer
QString TitoloProgramma();    // captions: name, version, build

// The folders named in its section [Dir]; all end in '/'. A relative name counts from the program folder. One
// that does not exist yet is made.
QString CartellaLavori();
QString CartellaTemporanea();
QString CartellaSupporto();  // cursors and pictures
QString CartellaTipi();      // line types, patterns, fonts
QString CartellaDisegni();
QString CartellaDriver();
QString CartellaOutTxt();  // texts for other programs

// A file that the settings name: a relative name counts from the program folder. The folder may have been
// moved since: what isn't there any more is the file of that name that lies in it, or among the types.
QString FileDelleImpostazioni(const QString& nome, const QString& tipi = CartellaTipi());
