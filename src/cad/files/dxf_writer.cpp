#include "cad/files/dxf_writer.h"

#include "cad/files/dxf_entity_writer.h"
#include "cad/files/dxf_table_writer.h"
#include "platform/messages.h"
#include "platform/safe_file.h"
#include "platform/text.h"
#include "platform/translate.h"

namespace {

void ScriviBlocco(UscitaDxf& u, const InfoBlocco& blocco, const QByteArray& nome) {
    u.Record("BLOCK");
    u.Layer(blocco.Layer);
    u.Classe("AcDbBlockBegin");
    u.Coppia(2, nome);
    u.Coppia(70, 0);
    u.Punto(0, blocco.Base);
    u.Coppia(3, nome);
    u.Coppia(1, "");
    if (!blocco.Descrizione.isEmpty()) u.Nome(999, blocco.Descrizione);
    if (!blocco.Nome.isEmpty()) u.NomeProprio(blocco.Nome, nome);
    for (InfoEntita membro : blocco.Entita) {
        membro.Handle = 0;  // members may be copies of entities that the drawing still has
        ScriviEntitaDxf(u, membro);
    }
    u.Record("ENDBLK");
    u.Layer(blocco.Layer);
    u.Classe("AcDbBlockEnd");
}

void ScriviBlocchi(UscitaDxf& u) {
    u.Coppia(0, "SECTION");
    u.Coppia(2, "BLOCKS");
    if (u.Moderna)
        for (const char* foglio : FogliDxf) ScriviBlocco(u, {}, foglio);
    if (u.Opzioni.Blocchi)
        for (const InfoBlocco& blocco : u.DalDisegno.ListaBlocchi())
            ScriviBlocco(u, blocco, u.NomeBlocco(blocco.Nome));
    u.Coppia(0, "ENDSEC");
}

void ScriviDisegno(UscitaDxf& u, FiltroEntita filtro, Interlocutore& voce) {
    constexpr size_t Passo = 5000;
    u.Coppia(0, "SECTION");
    u.Coppia(2, "ENTITIES");
    const std::vector<InfoEntita>& lista = u.DalDisegno.ListaEntita();
    for (size_t i = 0; i < lista.size(); ++i) {
        if (i % Passo == 0) voce.Avanzamento(qint64(i), qint64(lista.size()));
        if (u.DalDisegno.Comprende(filtro, lista[i])) ScriviEntitaDxf(u, lista[i]);
    }
    u.Coppia(0, "ENDSEC");
}

}  // namespace

QString SalvaDxf(const QString& nomeFile, const Disegno& disegno, Interlocutore& voce,
                 const ModoSalvataggio& modo) {
    UscitaDxf uscita(disegno, modo);
    if (!modo.Opzioni.SoloEntita) ScriviTabelleDxf(uscita);
    if (modo.Opzioni.Blocchi || uscita.Moderna) ScriviBlocchi(uscita);
    ScriviDisegno(uscita, modo.Filtro, voce);
    if (uscita.Moderna && !modo.Opzioni.SoloEntita) ScriviOggettiDxf(uscita);
    uscita.Coppia(0, "EOF");
    const std::vector<QByteArray> corpo = uscita.Prendi();

    // The header comes first, but knows the next free handle only now.
    std::vector<QByteArray> testa;
    if (!modo.Opzioni.SoloEntita) {
        ScriviHeaderDxf(uscita, std::max(uscita.ProssimoHandle, disegno.ProssimoHandle()));
        testa = uscita.Prendi();
    }
    FileSicuro file(nomeFile);
    for (const QByteArray& parte : testa) file.Scrivi(parte);
    for (const QByteArray& parte : corpo) file.Scrivi(parte);
    file.Conferma();
    voce.Avanzamento(-1, 0);
    if (file.Errore().isEmpty() && !modo.Completo() && !uscita.Persi.empty()) {
        QStringList elenco;
        for (const auto& [cosa, quanti] : uscita.Persi) elenco += cosa + ' ' + QString::number(quanti);
        voce.Messaggio(Componi(Traduci("Il formato scelto per il file non può contenere tutto. Mancano: %s"),
                               {elenco.join(", ")}),
                       IconaAvviso);
    }
    return file.Errore();
}
