#include "jobs/designers.h"

#include "jobs/job.h"
#include "platform/paths.h"

namespace {

constexpr const char* Sezione = "TECNICI";

FileIni Archivio() {
    return FileIni(CartellaProgramma() + "Personal.Ini");
}

QString Chiave(int numero) {
    return 'N' + QString::number(numero);
}

}  // namespace

std::vector<DatiGenerali> CaricaTecnici() {
    std::vector<DatiGenerali> tecnici;
    const FileIni archivio = Archivio();
    for (int n = 1; n <= archivio.Intero(Sezione, "MaxNum"); ++n) {
        const QStringList campi = archivio.Testo(Sezione, Chiave(n)).split(Separatore);
        DatiGenerali& tecnico = tecnici.emplace_back();
        for (size_t i = 0; i < DatiTecnico.size(); ++i) tecnico.*DatiTecnico[i] = campi.value(i).trimmed();
    }
    return tecnici;
}

bool SalvaTecnico(const DatiGenerali& tecnico) {
    const std::vector<DatiGenerali> tecnici = CaricaTecnici();
    const auto posto = std::find_if(tecnici.begin(), tecnici.end(), [&](const DatiGenerali& t) {
        return t.NominativoTecnico.compare(tecnico.NominativoTecnico, Qt::CaseInsensitive) == 0;
    });
    QStringList campi;
    for (const auto membro : DatiTecnico) campi += tecnico.*membro;
    const int numero = int(posto - tecnici.begin()) + 1;
    return Archivio().Scrivi({{Sezione, Chiave(numero), campi.join(Separatore)},
                              {Sezione, "MaxNum", std::max(numero, int(tecnici.size()))}});
}
