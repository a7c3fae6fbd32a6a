#include "cad/files/save_profiles.h"

#include "cad/tables/names.h"
#include "platform/program_folders.h"

namespace {

constexpr const char* Sezione = "COMPATIBILITA";
constexpr int MassimiProfili = 1000;

QString Chiave(qsizetype numero) {
    return 'C' + QString::number(numero);
}

}  // namespace

const std::vector<VoceProfilo> VociProfilo = {
    {&OpzioniDxf::Layer, TESTO("Formato layer:"), {TESTO("Esteso"), TESTO("Numerico"), "AutoCAD"}},
    {&OpzioniDxf::Fonti, TESTO("Formato fonti:"), {TESTO("Nessuno"), TESTO("Completo")}},
    {&OpzioniDxf::Tipolinea, TESTO("Formato tipolinea:"), {TESTO("Esteso"), "AutoCAD", TESTO("Nessuno")}},
    {&OpzioniDxf::Punti,
     TESTO("Formato punto:"),
     {TESTO("Punto"), TESTO("Croce +"), TESTO("Croce x"), TESTO("Nessuno")}},
    {&OpzioniDxf::Tratteggi,
     TESTO("Formato tratteggio:"),
     {TESTO("Esteso"), TESTO("Nessuno"), TESTO("Esploso")}},
    {&OpzioniDxf::Area,
     TESTO("Formato area:"),
     {TESTO("Esteso"), TESTO("Nessuno"), TESTO("Polilinea"), TESTO("Linea")}},
    {&OpzioniDxf::Colori,
     TESTO("Formato colori:"),
     {TESTO("RGB 16M Colori"), TESTO("AutoCAD 256 Colori"), TESTO("Nero"), TESTO("Nessuno"),
      TESTO("Bianco (RGB)"), TESTO("Bianco (AutoCAD)"), TESTO("Completo ACI+RGB")}},
    {&OpzioniDxf::PolilineaTipo,
     TESTO("Tipo di polilinea:"),
     {"3D", "2D", TESTO("Automatico"), TESTO("Linea")}},
    {&OpzioniDxf::PolilineaChiusa,
     TESTO("Chiusura polilinea"),
     {TESTO("Solo aperte"), TESTO("Aperte/chiuse"), TESTO("Automatico")}},
    {&OpzioniDxf::AcadVer,
     TESTO("Versione CAD:"),
     {TESTO("Nessuna"), "AutoCAD 10", "AutoCAD 11-12-LT2", "AutoCAD 13-LT3(95)", "AutoCAD 14-LT97-LT98",
      "AutoCAD 2000-LT2000", "AutoCAD 2002-LT2002", "AutoCAD 2004-LT2004", "AutoCAD 2005-LT2005",
      "AutoCAD 2006-LT2006", "AutoCAD 2007-LT2007", "AutoCAD 2008-LT2008", "AutoCAD 2009-LT2009"}},
    {&OpzioniDxf::Faccia3D,
     TESTO("Formato faccia 3D:"),
     {TESTO("Faccia3D esteso"), TESTO("Faccia3D Acad"), TESTO("Polilinea"), TESTO("Linea")}},
    {&OpzioniDxf::Blocchi, TESTO("Formato blocchi:"), {TESTO("Nessuno"), TESTO("Completo")}},
    {&OpzioniDxf::Gestori, TESTO("Formato gestori entità:"), {TESTO("Nessuno"), TESTO("Completo")}},
    {&OpzioniDxf::Attributi, nullptr, {"", "", ""}},  // kept, but nobody can choose it
};

ProfiloCompatibilita LeggiProfilo(const QString& record, const QString& nomePredefinito) {
    const QStringList campi = record.split(u'§');
    ProfiloCompatibilita profilo{campi[0].isEmpty() ? nomePredefinito : campi[0], {}};
    for (qsizetype i = 0; i < qsizetype(VociProfilo.size()); ++i) {
        const auto scelta = LeggiIntero(QStringView(campi.value(i + 1)));
        if (scelta && size_t(*scelta) < VociProfilo[i].Scelte.size())
            profilo.Opzioni.*VociProfilo[i].Membro = *scelta;
    }
    return profilo;
}

QString TestoProfilo(const ProfiloCompatibilita& profilo) {
    QString record = profilo.Nome;
    for (const VoceProfilo& voce : VociProfilo)
        record += u'§' + QString::number(profilo.Opzioni.*voce.Membro);
    return record;
}

ProfiliSalvataggio::ProfiliSalvataggio() {
    const FileIni ini = IniCad();
    const int ultimo = std::min(ini.Intero(Sezione, "Num", -1), MassimiProfili);
    for (int i = 0; i <= ultimo; ++i)
        Elenco.push_back(LeggiProfilo(ini.Testo(Sezione, Chiave(i)), "COMP" + QString::number(i)));
    Ultimo = ini.Intero(Sezione, "UltimaConf");
    if (size_t(Ultimo) >= Elenco.size()) Ultimo = 0;
}

void ProfiliSalvataggio::Registra(const ProfiloCompatibilita& profilo, Interlocutore& voce) {
    const int esistente = CercaNome(profilo.Nome, Elenco);
    Ultimo = esistente < 0 ? int(Elenco.size()) : esistente;
    if (esistente < 0)
        Elenco.push_back(profilo);
    else
        Elenco[esistente] = profilo;
    ScriviVoci(IniCad(),
               {{Sezione, "Num", qint64(Elenco.size()) - 1},
                {Sezione, Chiave(Ultimo), TestoProfilo(profilo)},
                {Sezione, "UltimaConf", Ultimo}},
               voce);
}
