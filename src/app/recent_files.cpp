#include "app/recent_files.h"

#include "platform/program_folders.h"

namespace {

QString Chiave(int posto) {
    return 'R' + QString::number(posto + 1);
}

}  // namespace

DisegniRecenti::DisegniRecenti() {
    const FileIni ini = IniCad();
    for (int i = 0; i < Massimo; ++i)
        if (const QString file = ini.Testo("FILE", Chiave(i)).trimmed(); !file.isEmpty()) File += file;
}

void DisegniRecenti::AggiungiFileRecente(const QString& file) {
    const QString nome = file.trimmed();
    if (nome.isEmpty() || File.contains(nome)) return;
    File.prepend(nome);
    File = File.mid(0, Massimo);
    std::vector<FileIni::Voce> voci;
    for (int i = 0; i < File.size(); ++i) voci.push_back({"FILE", Chiave(i), File[i]});
    IniCad().Scrivi(voci);
}
