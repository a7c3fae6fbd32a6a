<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en" sourcelanguage="it">
<context><name>Trelvo</name>
<message><source>

Totale errori: %s (corretti: %s)
Totale imperfezioni: %s (corrette: %s)
Totale entità eliminate: %s</source>
<translation>

Total errors: %s (corrected: %s)
Total imperfections: %s (corrected: %s)
Entities removed: %s</translation></message>
<message><source>    AREA TOTALE ELEMENTO %s = mq. %s</source>
<translation>    TOTAL AREA OF ELEMENT %s = %s m²</translation></message>
<message><source>    altezza      : m. %s</source>
<translation>    height       : %s m</translation></message>
<message><source>    distanza asse: m. %s</source>
<translation>    offset       : %s m</translation></message>
<message><source>    larghezza    : m. %s</source>
<translation>    width        : %s m</translation></message>
<message><source>  ATTENZIONE! Il progetto non arriva al terreno: l'area finisce dove esso arriva</source>
<translation>  WARNING! The design does not reach the ground: the area ends where it does</translation></message>
<message><source>  ATTENZIONE! L'ordine dei punti a un gradino o di un contorno non è certo, da controllare in EDITA SEZIONE</source>
<translation>  WARNING! The order of the points at a step or of an outline is not certain, to be checked in EDIT SECTION</translation></message>
<message><source>  ATTENZIONE! Oltre l'ultimo punto rilevato il terreno è ipotizzato</source>
<translation>  WARNING! Beyond the last surveyed point the ground is assumed</translation></message>
<message><source>  ATTENZIONE! Uno dei due rilievi è più stretto: quello che sta fuori non è calcolato</source>
<translation>  WARNING! One of the two surveys is narrower: what lies outside is not counted</translation></message>
<message><source>  Data: </source>
<translation>  Date: </translation></message>
<message><source>  Dimensioni Bytes: </source>
<translation>  Size in bytes: </translation></message>
<message><source>  Effettiva: </source>
<translation>  Actual: </translation></message>
<message><source>  Elemento %s</source>
<translation>  Element %s</translation></message>
<message><source>  NUMERO DI PUNTI INSUFFICIENTI PER IL CALCOLO DELLO STRATO</source>
<translation>  TOO FEW POINTS TO CALCULATE THE SURFACE</translation></message>
<message><source>  NUMERO DI PUNTI INSUFFICIENTI PER IL CALCOLO TRA I DUE STRATI</source>
<translation>  TOO FEW POINTS TO CALCULATE BETWEEN THE TWO SURFACES</translation></message>
<message><source>  Versione archivi : %s (%s)</source>
<translation>  Version of the archives: %s (%s)</translation></message>
<message><source>  Versione eseguibile : %s (%s)</source>
<translation>  Version of the program: %s (%s)</translation></message>
<message><source>  oppure digitare:  "A"=Arco(Auto)\"AD"=Direzione arco\"L"=Linea\"CH"=Chiude</source>
<translation>  or type:  "A"=Arc (automatic)\"AD"=Arc direction\"L"=Line\"CH"=Close</translation></message>
<message><source> (Tornante)</source>
<translation> (Hairpin)</translation></message>
<message><source> (a m. %s)</source>
<translation> (at %s m)</translation></message>
<message><source> (da m. %s)</source>
<translation> (from %s m)</translation></message>
<message><source> - Punto di attacco finale</source>
<translation> - End attachment point</translation></message>
<message><source> - Punto di attacco iniziale</source>
<translation> - Start attachment point</translation></message>
<message><source> corretto perché inferiore a %.3f %%</source>
<translation> corrected because below %.3f %%</translation></message>
<message><source> corretto perché superiore a %.3f %%</source>
<translation> corrected because above %.3f %%</translation></message>
<message><source> e </source>
<translation> and </translation></message>
<message><source> e raccordi %s</source>
<translation> and %s transitions</translation></message>
<message><source> escluso dalle impostazioni</source>
<translation> left out by the settings</translation></message>
<message><source> file non trovato: </source>
<translation> file not found: </translation></message>
<message><source> non supera il limite minimo</source>
<translation> is not above the lower limit</translation></message>
<message><source>"%s" non è un codice</source>
<translation>"%s" is not a code</translation></message>
<message><source>"%s" non è un numero</source>
<translation>"%s" is not a number</translation></message>
<message><source>"%s" non è un numero valido</source>
<translation>"%s" is not a valid number</translation></message>
<message><source>"ESC" o mouse dx per terminare</source>
<translation>"ESC" or right mouse button to end</translation></message>
<message><source>%N sta per il file DXF, %n per il suo nome senza estensione</source>
<translation>%N stands for the DXF file, %n for its name without extension</translation></message>
<message><source>%d dei %d tipi di linea selezionati non sono stati eliminati.

I seguenti tipi di linea non possono essere eliminati:
     - tipo di linea DaLayer, DaBlocco e Continua;
     - tipo di linea corrente;
     - tipi di linea legati a Layer o oggetti.</source>
<translation>%d of the %d selected line types were not deleted.

These line types cannot be deleted:
     - ByLayer, ByBlock and Continuous;
     - the current line type;
     - line types used by layers or objects.</translation></message>
<message><source>%d soluzioni. Selezionare col mouse la soluzione ideale:</source>
<translation>%d solutions. Click the best one:</translation></message>
<message><source>%s (progressiva %s)</source>
<translation>%s (chainage %s)</translation></message>
<message><source>%s (strato %s)</source>
<translation>%s (surface %s)</translation></message>
<message><source>%s al massimo %s</source>
<translation>%s at most %s</translation></message>
<message><source>%s alla progressiva %.3f del tronco %d?</source>
<translation>%s at chainage %.3f of stretch %d?</translation></message>
<message><source>%s blocchi toccati, non spostati</source>
<translation>%s blocks touched, not moved</translation></message>
<message><source>%s caratteri</source>
<translation>%s characters</translation></message>
<message><source>%s di %.3f m</source>
<translation>%s by %.3f m</translation></message>
<message><source>%s dopo che queste sezioni di progetto sono state costruite: %s

Costruirle di nuovo adesso?

NO = Continua con quelle che ci sono. DEFINIZIONE DEL PROGETTO &gt; Ok le aggiorna quando si vuole.</source>
<translation>%s since these design sections were built: %s

Build them again now?

NO = Go on with those that are there. DESIGN DEFINITION &gt; Ok updates them at any time.</translation></message>
<message><source>%s entità arrotondate</source>
<translation>%s rounded</translation></message>
<message><source>%s entità arrotondate - %s entità ignorate</source>
<translation>%s rounded - %s ignored</translation></message>
<message><source>%s entità esplose</source>
<translation>%s exploded</translation></message>
<message><source>%s entità esplose - %s entità ignorate</source>
<translation>%s exploded - %s ignored</translation></message>
<message><source>%s entità selezionate</source>
<translation>%s selected</translation></message>
<message><source>%s entità valide</source>
<translation>%s valid</translation></message>
<message><source>%s entità valide - %s entità non valide</source>
<translation>%s valid - %s not valid</translation></message>
<message><source>%s il volume va a zero: %s m³</source>
<translation>%s the volume runs out to zero: %s m³</translation></message>
<message><source>%s in entrata a %.3f m. dall'inizio raccordo</source>
<translation>%s going in, %.3f m from its start</translation></message>
<message><source>%s in uscita a %.3f m. dall'inizio raccordo</source>
<translation>%s going out, %.3f m from its start</translation></message>
<message><source>%s layer </source>
<translation>%s layers </translation></message>
<message><source>%s m. in %d tronchi</source>
<translation>%s m in %d stretches</translation></message>
<message><source>%s non aveva i campi %s: aggiunti. Com'era prima resta in %s</source>
<translation>%s lacked the fields %s, which have been added. The previous version is kept as %s</translation></message>
<message><source>%s non c'è più in %s. Forse la cartella non è collegata.</source>
<translation>%s is no longer in %s. The folder may not be connected.</translation></message>
<message><source>%s non ha i campi %s, che non si possono aggiungere: %s</source>
<translation>%s lacks the fields %s, which cannot be added: %s</translation></message>
<message><source>%s non è in elenco. %s</source>
<translation>%s is not in the list. %s</translation></message>
<message><source>%s non è riuscito (codice %d).</source>
<translation>%s failed (code %d).</translation></message>
<message><source>%s non è stato trovato.</source>
<translation>%s was not found.</translation></message>
<message><source>%s non è un numero</source>
<translation>%s is not a number</translation></message>
<message><source>%s sostituzioni</source>
<translation>Replaced: %s</translation></message>
<message><source>%s su %s</source>
<translation>%s on %s</translation></message>
<message><source>%s versione %s %s</source>
<translation>%s version %s %s</translation></message>
<message><source>%s x %s cm.</source>
<translation>%s x %s cm.</translation></message>
<message><source>%s è impostato come lavoro corrente. Sceglierne un altro prima di eliminarlo</source>
<translation>%s is the current job. Choose another one before deleting it</translation></message>
<message><source>%s è in uso da %s.</source>
<translation>%s is in use by %s.</translation></message>
<message><source>%s è in uso da %s: nessuna modifica.</source>
<translation>%s is in use by %s: nothing was changed.</translation></message>
<message><source>%s è protetto da scrittura</source>
<translation>%s is write-protected</translation></message>
<message><source>%s è un punto lontano dalla vista e dal disegno: per i decimali usare il punto (%s)</source>
<translation>%s is a point far from the view and the drawing: type decimals with a point (%s)</translation></message>
<message><source>%s, valori non validi sostituiti da quelli predefiniti: %s</source>
<translation>%s, invalid values replaced by the defaults: %s</translation></message>
<message><source>%s: %d punti</source>
<translation>%s: %d points</translation></message>
<message><source>%s: %s (sezioni: %d)</source>
<translation>%s: %s (sections: %d)</translation></message>
<message><source>%s: %s. Non si potranno recuperare.</source>
<translation>%s: %s. They cannot be recovered.</translation></message>
<message><source>%s: aggiunto. Sezioni a sinistra: %d, a destra: %d</source>
<translation>%s: added. Sections on the left: %d, on the right: %d</translation></message>
<message><source>%s: indicare nell'anteprima il punto in cui si attacca</source>
<translation>%s: click the attachment point in the preview</translation></message>
<message><source>%s: righe segnate come cancellate: %d. Non contano, e vanno via al prossimo salvataggio. Si vedono con UTILITY &gt; Apri database</source>
<translation>%s: rows marked as deleted: %d. They do not count, and go with the next save. UTILITIES &gt; Open database shows them</translation></message>
<message><source>%s: saranno tolte tutte le %d entità disegnate di seguito. Continuare?</source>
<translation>%s: all %d entities drawn in that run will be removed. Continue?</translation></message>
<message><source>%s?

Sezioni: %d su %d</source>
<translation>%s?

Sections: %d of %d</translation></message>
<message><source>&amp;3 Punti</source>
<translation>&amp;3 Points</translation></message>
<message><source>&amp;A capo automatico</source>
<translation>&amp;Word wrap</translation></message>
<message><source>&amp;Annulla</source>
<translation>&amp;Undo</translation></message>
<message><source>&amp;Apri database...</source>
<translation>&amp;Open database...</translation></message>
<message><source>&amp;Apri...</source>
<translation>&amp;Open...</translation></message>
<message><source>&amp;Arco</source>
<translation>&amp;Arc</translation></message>
<message><source>&amp;Blocco</source>
<translation>&amp;Block</translation></message>
<message><source>&amp;CALCOLI VARI</source>
<translation>&amp;CALCULATIONS</translation></message>
<message><source>&amp;Cancella</source>
<translation>&amp;Delete</translation></message>
<message><source>&amp;Cerchio</source>
<translation>&amp;Circle</translation></message>
<message><source>&amp;Colore...</source>
<translation>&amp;Colour...</translation></message>
<message><source>&amp;Copia</source>
<translation>&amp;Copy</translation></message>
<message><source>&amp;DISEGNA PLANIMETRIA...</source>
<translation>DRAW P&amp;LAN...</translation></message>
<message><source>&amp;DISEGNA TRACCIATO ...</source>
<translation>&amp;DRAW ALIGNMENT ...</translation></message>
<message><source>&amp;Deseleziona Tutto</source>
<translation>De&amp;select All</translation></message>
<message><source>&amp;Disegna</source>
<translation>&amp;Draw</translation></message>
<message><source>&amp;EDITA - INPUT MANUALE...</source>
<translation>&amp;EDIT - MANUAL INPUT...</translation></message>
<message><source>&amp;EDITA POLIGONALE D'ASSE ...</source>
<translation>&amp;EDIT CENTRELINE POLYGON ...</translation></message>
<message><source>&amp;EST,NORD,QUOTA,NOTA...</source>
<translation>&amp;EAST,NORTH,ELEVATION,NOTE...</translation></message>
<message><source>&amp;Edita</source>
<translation>&amp;Modify</translation></message>
<message><source>&amp;Elimina Layer Vuoti...</source>
<translation>Delete &amp;Empty Layers...</translation></message>
<message><source>&amp;Esci</source>
<translation>E&amp;xit</translation></message>
<message><source>&amp;Estendi</source>
<translation>&amp;Extend</translation></message>
<message><source>&amp;Faccia 3D</source>
<translation>3D &amp;Face</translation></message>
<message><source>&amp;File</source>
<translation>&amp;File</translation></message>
<message><source>&amp;Font...</source>
<translation>F&amp;ont...</translation></message>
<message><source>&amp;GENERA FILE ASCII...</source>
<translation>&amp;WRITE ASCII FILE...</translation></message>
<message><source>&amp;GEOTRONICS-GEODIMETER...</source>
<translation>&amp;GEOTRONICS-GEODIMETER...</translation></message>
<message><source>&amp;Griglia...</source>
<translation>&amp;Grid...</translation></message>
<message><source>&amp;Help</source>
<translation>&amp;Help</translation></message>
<message><source>&amp;IMPORTA POLIGONALE D'ASSE ...</source>
<translation>&amp;IMPORT CENTRELINE POLYGON ...</translation></message>
<message><source>&amp;Incolla</source>
<translation>&amp;Paste</translation></message>
<message><source>&amp;Informazioni...</source>
<translation>&amp;About...</translation></message>
<message><source>&amp;Interroga</source>
<translation>In&amp;quiry</translation></message>
<message><source>&amp;LAVORI</source>
<translation>&amp;JOBS</translation></message>
<message><source>&amp;LINEE...</source>
<translation>&amp;LINES...</translation></message>
<message><source>&amp;Layer...</source>
<translation>&amp;Layers...</translation></message>
<message><source>&amp;Linea</source>
<translation>&amp;Line</translation></message>
<message><source>&amp;Lista</source>
<translation>&amp;List</translation></message>
<message><source>&amp;Maiuscolo</source>
<translation>&amp;Upper Case</translation></message>
<message><source>&amp;Modifica</source>
<translation>&amp;Edit</translation></message>
<message><source>&amp;NORD,EST,QUOTA,NOTA...</source>
<translation>&amp;NORTH,EAST,ELEVATION,NOTE...</translation></message>
<message><source>&amp;Nuovo</source>
<translation>&amp;New</translation></message>
<message><source>&amp;OPZIONI AVANZATE</source>
<translation>ADVANCED &amp;OPTIONS</translation></message>
<message><source>&amp;Osnap...</source>
<translation>&amp;Osnap...</translation></message>
<message><source>&amp;POLIGONALE D'ASSE ..</source>
<translation>CE&amp;NTRELINE POLYGON ..</translation></message>
<message><source>&amp;POLILINEE...</source>
<translation>&amp;POLYLINES...</translation></message>
<message><source>&amp;PROFILO</source>
<translation>&amp;PROFILE</translation></message>
<message><source>&amp;PROGRAMMABILE (A COLONNE)...</source>
<translation>&amp;PROGRAMMABLE (COLUMNS)...</translation></message>
<message><source>&amp;Preferenze...</source>
<translation>&amp;Preferences...</translation></message>
<message><source>&amp;Prima lettera</source>
<translation>&amp;Capitalise Words</translation></message>
<message><source>&amp;Proprietà</source>
<translation>&amp;Properties</translation></message>
<message><source>&amp;Punto</source>
<translation>&amp;Point</translation></message>
<message><source>&amp;Raccorda</source>
<translation>&amp;Fillet</translation></message>
<message><source>&amp;Rigenera</source>
<translation>Re&amp;generate</translation></message>
<message><source>&amp;Ripeti trova</source>
<translation>Find &amp;Next</translation></message>
<message><source>&amp;STAMPA ARCHIVIO PUNTI ...</source>
<translation>&amp;PRINT POINTS ARCHIVE ...</translation></message>
<message><source>&amp;STAMPE ...</source>
<translation>&amp;LISTINGS ...</translation></message>
<message><source>&amp;Salva</source>
<translation>&amp;Save</translation></message>
<message><source>&amp;Seleziona Tutto</source>
<translation>Select &amp;All</translation></message>
<message><source>&amp;Seleziona tutto</source>
<translation>Select &amp;All</translation></message>
<message><source>&amp;Sostituisci...</source>
<translation>&amp;Replace...</translation></message>
<message><source>&amp;Sposta</source>
<translation>&amp;Move</translation></message>
<message><source>&amp;Stile Punto...</source>
<translation>Point &amp;Style...</translation></message>
<message><source>&amp;TRACCIATO</source>
<translation>ALIGNMEN&amp;T</translation></message>
<message><source>&amp;TRACCIOLINO ..</source>
<translation>&amp;TRIAL LINE ..</translation></message>
<message><source>&amp;Taglia</source>
<translation>&amp;Trim</translation></message>
<message><source>&amp;Taglia¦clipboard</source>
<translation>Cu&amp;t</translation></message>
<message><source>&amp;Testo</source>
<translation>&amp;Text</translation></message>
<message><source>&amp;Tipo Linea...</source>
<translation>Line &amp;Type...</translation></message>
<message><source>&amp;Trova...</source>
<translation>&amp;Find...</translation></message>
<message><source>&amp;UCS...</source>
<translation>&amp;UCS...</translation></message>
<message><source>&amp;UTILITY</source>
<translation>&amp;UTILITIES</translation></message>
<message><source>&amp;Vai alla riga...</source>
<translation>&amp;Go to Line...</translation></message>
<message><source>&amp;Vista</source>
<translation>&amp;View</translation></message>
<message><source>&amp;WILD (Codici 81, 82, 83)...</source>
<translation>&amp;WILD (Codes 81, 82, 83)...</translation></message>
<message><source>(Doppio click per aggiornare la data.)</source>
<translation>(Double click for today's date.)</translation></message>
<message><source>(Doppio click su una riga per cambiarlo)</source>
<translation>(Double-click a row to change it)</translation></message>
<message><source>(Est,Nord)</source>
<translation>(East,North)</translation></message>
<message><source>(Nord,Est)</source>
<translation>(North,East)</translation></message>
<message><source>(da 1 a %s)</source>
<translation>(1 to %s)</translation></message>
<message><source>(e,n)</source>
<translation>(e,n)</translation></message>
<message><source>(e,n,q)</source>
<translation>(e,n,z)</translation></message>
<message><source>(n,e)</source>
<translation>(n,e)</translation></message>
<message><source>(n,e,q)</source>
<translation>(n,e,z)</translation></message>
<message><source>(scavo dove %s è sotto %s)</source>
<translation>(cut where %s is below %s)</translation></message>
<message><source>(senza titolo)</source>
<translation>(untitled)</translation></message>
<message><source>(sola lettura)</source>
<translation>(read only)</translation></message>
<message><source>** Allargamento totale sezione di m %.2f inferiore al limite %.2f</source>
<translation>** The total widening of the section, %.2f m, is below the limit of %.2f</translation></message>
<message><source>*Quota massima*</source>
<translation>*Maximum elevation*</translation></message>
<message><source>*Quota minima*</source>
<translation>*Minimum elevation*</translation></message>
<message><source>*Quota progetto massima*</source>
<translation>*Maximum design elevation*</translation></message>
<message><source>*Quota progetto minima*</source>
<translation>*Minimum design elevation*</translation></message>
<message><source>, di cui %s fuori dalla vista</source>
<translation>, %s of them outside the view</translation></message>
<message><source>, nota: %s, progressiva: %s</source>
<translation>, note: %s, chainage: %s</translation></message>
<message><source>- %s (Codice %d)</source>
<translation>- %s (Code %d)</translation></message>
<message><source>- Annullato -</source>
<translation>- Cancelled -</translation></message>
<message><source>- Terminato -</source>
<translation>- Finished -</translation></message>
<message><source>- che il peso attribuito ai punti sia esatto.</source>
<translation>- the weights of the points are right.</translation></message>
<message><source>... (in tutto %d)</source>
<translation>... (%d in all)</translation></message>
<message><source>... e altri %d</source>
<translation>... and %d more</translation></message>
<message><source>0 - Locali</source>
<translation>0 - Local</translation></message>
<message><source>0 - Nessuna</source>
<translation>0 - None</translation></message>
<message><source>0 - Nessuno</source>
<translation>0 - None</translation></message>
<message><source>0: scelta per ogni testo</source>
<translation>0: chosen for each text</translation></message>
<message><source>1 - (h/d)</source>
<translation>1 - (h/d)</translation></message>
<message><source>1 - Base interno</source>
<translation>1 - Base inside</translation></message>
<message><source>1 - Elimina scritte sovrapposte</source>
<translation>1 - Drop overlapping texts</translation></message>
<message><source>1 - Globali</source>
<translation>1 - Global</translation></message>
<message><source>1 - Linea</source>
<translation>1 - Line</translation></message>
<message><source>1 blocco toccato, non spostato</source>
<translation>1 block touched, not moved</translation></message>
<message><source>10 - (h/d)*10</source>
<translation>10 - (h/d)*10</translation></message>
<message><source>10.5 - Tipo IV</source>
<translation>10.5 - Type IV</translation></message>
<message><source>100 - (Percentuale)</source>
<translation>100 - (per cent)</translation></message>
<message><source>1000 - (h/d)*1000</source>
<translation>1000 - (h/d)*1000</translation></message>
<message><source>17 - Tipo A</source>
<translation>17 - Type A</translation></message>
<message><source>18.6 - Tipo III</source>
<translation>18.6 - Type III</translation></message>
<message><source>1° punto</source>
<translation>1st point</translation></message>
<message><source>2 - Base esterno</source>
<translation>2 - Base outside</translation></message>
<message><source>2 - Chiedi</source>
<translation>2 - Ask</translation></message>
<message><source>2 - Doppia linea</source>
<translation>2 - Double line</translation></message>
<message><source>2 - Sposta le scritte sovrapposte</source>
<translation>2 - Move overlapping texts</translation></message>
<message><source>23 - Tipo IIa</source>
<translation>23 - Type IIa</translation></message>
<message><source>25 - Tipo Ia</source>
<translation>25 - Type Ia</translation></message>
<message><source>25/Raggio</source>
<translation>25/Radius</translation></message>
<message><source>2° punto</source>
<translation>2nd point</translation></message>
<message><source>3 - Piede esterno</source>
<translation>3 - Foot outside</translation></message>
<message><source>30 - Tipo IIb</source>
<translation>30 - Type IIb</translation></message>
<message><source>30/Raggio (C.N.R., tipo diverso da C, t.i. &lt;10%)</source>
<translation>30/Radius (C.N.R., type other than C, HGV &lt;10%)</translation></message>
<message><source>32 - Tipo Ib</source>
<translation>32 - Type Ib</translation></message>
<message><source>4 - Piede interno</source>
<translation>4 - Foot inside</translation></message>
<message><source>4 - Tipo C</source>
<translation>4 - Type C</translation></message>
<message><source>40/Raggio (C.N.R., tipo diverso da C, t.i. &gt;10%)</source>
<translation>40/Radius (C.N.R., type other than C, HGV &gt;10%)</translation></message>
<message><source>45/Raggio (C.N.R., tipo C)</source>
<translation>45/Radius (C.N.R., type C)</translation></message>
<message><source>5 - Sopra esterno</source>
<translation>5 - Top outside</translation></message>
<message><source>6 - Sopra interno</source>
<translation>6 - Top inside</translation></message>
<message><source>7 - Piede interno</source>
<translation>7 - Foot inside</translation></message>
<message><source>7 - Tipo B</source>
<translation>7 - Type B</translation></message>
<message><source>8 - Piede esterno</source>
<translation>8 - Foot outside</translation></message>
<message><source>8 - Tipo VI</source>
<translation>8 - Type VI</translation></message>
<message><source>9.5 - Tipo V</source>
<translation>9.5 - Type V</translation></message>
<message><source>: Disegno troppo esteso! Zoom massimo</source>
<translation>: Drawing too large! Widest zoom</translation></message>
<message><source>&lt;= Delta quota &lt;=</source>
<translation>&lt;= Height above ground &lt;=</translation></message>
<message><source>&lt;= Estensione &lt;=</source>
<translation>&lt;= Extension &lt;=</translation></message>
<message><source>&lt;= Numero sez. &lt;=</source>
<translation>&lt;= Section no. &lt;=</translation></message>
<message><source>&lt;= Progressiva &lt;=</source>
<translation>&lt;= Chainage &lt;=</translation></message>
<message><source>A - Interno</source>
<translation>A - Inside</translation></message>
<message><source>A colonne</source>
<translation>In columns</translation></message>
<message><source>A condizioni immediate</source>
<translation>With conditions at once</translation></message>
<message><source>A destra</source>
<translation>On the right</translation></message>
<message><source>A sinistra</source>
<translation>On the left</translation></message>
<message><source>A x:</source>
<translation>To x:</translation></message>
<message><source>A&amp;rea-Poligono</source>
<translation>A&amp;rea-Polygon</translation></message>
<message><source>A-Parabola altim.</source>
<translation>A-Vertical parabola</translation></message>
<message><source>A-Parabola planim.</source>
<translation>A-Parabola</translation></message>
<message><source>ACAD2004, ACLT2004 e simili ricevono uno script, gli altri programmi i parametri</source>
<translation>ACAD2004, ACLT2004 and the like get a script, other programs the parameters</translation></message>
<message><source>AGGIORNA DA G&amp;RAFICA</source>
<translation>UPDATE FROM D&amp;RAWING</translation></message>
<message><source>AGGIORNAMENTO PROGRESSIVA</source>
<translation>UPDATE CHAINAGE</translation></message>
<message><source>ALLARGA SEZIONE RISPETTO ALL'ASSE</source>
<translation>WIDEN SECTION ABOUT THE CENTRELINE</translation></message>
<message><source>ALLARGAMENTI DELLE CURVE  -  LAVORO %s</source>
<translation>WIDENING OF THE CURVES  -  JOB %s</translation></message>
<message><source>ALLARGAMENTI IN CURVA</source>
<translation>CURVE WIDENINGS</translation></message>
<message><source>ALLARGAMENTI IN CURVA SULLE SEZIONI  -  LAVORO %s</source>
<translation>WIDENING OF THE SECTIONS IN CURVES  -  JOB %s</translation></message>
<message><source>ALLARGAMENTI SULLE SEZIONI DEL LAVORO %s</source>
<translation>WIDENING OF THE SECTIONS OF JOB %s</translation></message>
<message><source>ALLARGAMENTO IN CURVA DEL LAVORO %s</source>
<translation>WIDENING IN CURVES OF JOB %s</translation></message>
<message><source>ALLUNGAMENTO</source>
<translation>EXTENSION</translation></message>
<message><source>ALLUNGAMENTO DI UN SEGMENTO AB DA A</source>
<translation>EXTENSION OF A SEGMENT AB FROM A</translation></message>
<message><source>ALLUNGAMENTO DI UN SEGMENTO AB DA B</source>
<translation>EXTENSION OF A SEGMENT AB FROM B</translation></message>
<message><source>AMPLIFICA-&amp;MODIFICA-AZZERA QUOTE...</source>
<translation>SCALE-&amp;CHANGE-CLEAR ELEVATIONS...</translation></message>
<message><source>ANGOLO AL VERTICE</source>
<translation>ANGLE AT VERTEX</translation></message>
<message><source>ANGOLO AL VERTICE - Immettere il punto del primo lato:</source>
<translation>ANGLE AT VERTEX - Enter the point of the first side:</translation></message>
<message><source>ANGOLO AL VERTICE - Immettere il punto del secondo lato:</source>
<translation>ANGLE AT VERTEX - Enter the point of the second side:</translation></message>
<message><source>ANGOLO AL VERTICE - Immettere il vertice:</source>
<translation>ANGLE AT VERTEX - Enter the vertex:</translation></message>
<message><source>ANNULLA NOTA AI PUNTI DI SEZIONE</source>
<translation>CLEAR NOTES OF SECTION POINTS</translation></message>
<message><source>ANONIMO.DXF</source>
<translation>UNNAMED.DXF</translation></message>
<message><source>ARCO</source>
<translation>ARC</translation></message>
<message><source>ARCO CENTRO-PUNTO-ANG.INIZ.-ANG.FIN.</source>
<translation>ARC CENTRE-POINT-START ANG.-END ANG.</translation></message>
<message><source>ARCO CENTRO-RAGGIO-ANG.INIZ.-ANG.FIN.</source>
<translation>ARC CENTRE-RADIUS-START ANG.-END ANG.</translation></message>
<message><source>ARCO DA TRE PUNTI</source>
<translation>ARC THROUGH THREE POINTS</translation></message>
<message><source>ARCO PUNTO INIZ.-CENTRO-PUNTO FIN.</source>
<translation>ARC START POINT-CENTRE-END POINT</translation></message>
<message><source>AREA</source>
<translation>AREA</translation></message>
<message><source>AREA TRA PUNTI</source>
<translation>AREA BETWEEN POINTS</translation></message>
<message><source>AREA TRA PUNTI - Immettere il punto %s:</source>
<translation>AREA BETWEEN POINTS - Enter point %s:</translation></message>
<message><source>AREA TRA PUNTI - Immettere il punto iniziale:</source>
<translation>AREA BETWEEN POINTS - Enter the start point:</translation></message>
<message><source>AREA;RIPORTO</source>
<translation>FILL;AREA</translation></message>
<message><source>AREA;SCAVO</source>
<translation>CUT;AREA</translation></message>
<message><source>AREE</source>
<translation>AREAS</translation></message>
<message><source>AREE-V&amp;OLUMI</source>
<translation>&amp;AREAS-VOLUMES</translation></message>
<message><source>ARROTONDA</source>
<translation>ROUND</translation></message>
<message><source>ARROTONDA: Trovati %s</source>
<translation>ROUND: Found %s</translation></message>
<message><source>ATTENZIONE! Angolo che resta tra la curva e il secondo rettifilo, in gon=</source>
<translation>WARNING! Angle left between the curve and the second straight, in gon=</translation></message>
<message><source>ATTENZIONE! Asse non trovato sullo strato %s</source>
<translation>WARNING! Centreline not found on surface %s</translation></message>
<message><source>ATTENZIONE! Calcolo coordinate: dati insufficienti per il calcolo (punti troppo vicini)</source>
<translation>WARNING! Coordinates: not enough data to calculate them (points too near each other)</translation></message>
<message><source>ATTENZIONE! Calcolo coordinate: non esiste nessun punto con coordinate note</source>
<translation>WARNING! Coordinates: no point has known coordinates</translation></message>
<message><source>ATTENZIONE! Calcolo coordinate: numero di punti con coordinate note insufficiente</source>
<translation>WARNING! Coordinates: too few points have known coordinates</translation></message>
<message><source>ATTENZIONE! Carattere non ammesso (evitare i caratteri "[]=§")</source>
<translation>WARNING! Character not allowed (avoid the characters "[]=§")</translation></message>
<message><source>ATTENZIONE! Dati non trovati sullo strato %s</source>
<translation>WARNING! No data found on surface %s</translation></message>
<message><source>ATTENZIONE! Eliminare tutte le livellette in archivio?</source>
<translation>WARNING! Remove all grade line vertices of the archive?</translation></message>
<message><source>ATTENZIONE! Eliminare tutte le quote di %s?</source>
<translation>WARNING! Remove all elevations of %s?</translation></message>
<message><source>ATTENZIONE! Esiste già un elemento con lo stesso nome</source>
<translation>WARNING! There is already an element of this name</translation></message>
<message><source>ATTENZIONE! Impossibile interpolare il punto a %s m. dall'asse sullo strato %s</source>
<translation>WARNING! The point at %s m from the centreline on surface %s cannot be interpolated</translation></message>
<message><source>ATTENZIONE! Intersezione per prolungamento: non è stato possibile calcolare %d punti</source>
<translation>WARNING! Intersection by extension: %d points could not be calculated</translation></message>
<message><source>ATTENZIONE! L'ordine dei punti sullo strato %s non è certo</source>
<translation>WARNING! The order of the points on surface %s is not certain</translation></message>
<message><source>ATTENZIONE! Manca il nome dell'elemento</source>
<translation>WARNING! The element has no name</translation></message>
<message><source>ATTENZIONE! Punto %s non trovato</source>
<translation>WARNING! Point %s not found</translation></message>
<message><source>ATTENZIONE! Raccordo non previsto per curve circolari esterne (tornanti)</source>
<translation>WARNING! Not possible for outer circular curves (hairpins)</translation></message>
<message><source>ATTENZIONE! Sezioni con elementi di raccordo scelti per un altro dislivello, da rivedere in DEFINIZIONE DEL PROGETTO:</source>
<translation>WARNING! Sections with side elements that are meant for another height, to be checked in DESIGN DEFINITION:</translation></message>
<message><source>ATTENZIONE! Sezioni fatte con DEFINIZIONE ELEMENTI DI PROGETTO: non seguono una livelletta cambiata dopo.</source>
<translation>WARNING! Sections made with TYPICAL DESIGN SECTIONS: they do not follow a grade line that has changed since.</translation></message>
<message><source>ATTENZIONE! Sezioni in cui il progetto non arriva al terreno, calcolate solo fin dove arriva:</source>
<translation>WARNING! Sections whose design does not reach the ground, calculated only as far as it goes:</translation></message>
<message><source>ATTENZIONE! Sezioni in cui il terreno sull'asse, interpolato dal programma, non va con i punti misurati:</source>
<translation>WARNING! Sections where the ground on the centreline, interpolated by the program, doesn't fit the measured points:</translation></message>
<message><source>ATTENZIONE! Sezioni in cui l'ordine dei punti a un gradino o di un contorno non è certo, da controllare in EDITA SEZIONE:</source>
<translation>WARNING! Sections in which the order of the points at a step or of an outline is not certain, to be checked in EDIT SECTION:</translation></message>
<message><source>ATTENZIONE! Sezioni in cui la livelletta fa un salto, o il terreno del profilo ha un muro: contano una sola delle due quote.
Una seconda sezione, 1 cm più avanti o più indietro, conta l'altra:</source>
<translation>WARNING! Sections where the grade line drops, or the ground of the profile has a wall: they count only one of the two elevations.
A second section, 1 cm further on or back, counts the other:</translation></message>
<message><source>ATTENZIONE! Sezioni in cui uno dei due rilievi è più stretto: quello che sta fuori non è calcolato:</source>
<translation>WARNING! Sections in which one of the two surveys is narrower: what lies outside is not counted:</translation></message>
<message><source>ATTENZIONE! Sezioni oblique rispetto all'asse: le loro aree, e i volumi, sono troppo grandi:</source>
<translation>WARNING! Sections at a slant to the centreline: their areas, and the volumes, are too large:</translation></message>
<message><source>ATTENZIONE! Sezioni più larghe del rilievo: oltre il suo ultimo punto il terreno è ipotizzato:</source>
<translation>WARNING! Sections wider than the survey: beyond its last point the ground is assumed:</translation></message>
<message><source>ATTENZIONE! Sezioni senza più l'asse, tralasciate:</source>
<translation>WARNING! Sections that no longer have a centreline, left out:</translation></message>
<message><source>ATTENZIONE! Sezioni senza uno dei due strati, calcolate con area 0:</source>
<translation>WARNING! Sections without one of the two surfaces, calculated with an area of 0:</translation></message>
<message><source>ATTENZIONE! Trovate delle proiezioni consecutive nella parte negativa</source>
<translation>WARNING! Consecutive projections found on the negative side</translation></message>
<message><source>ATTENZIONE! Trovate delle proiezioni consecutive nella parte positiva</source>
<translation>WARNING! Consecutive projections found on the positive side</translation></message>
<message><source>ATTENZIONE! Tutti i dati del lavoro corrente verranno eliminati</source>
<translation>WARNING! All data of the current job will be deleted</translation></message>
<message><source>ATTENZIONE!! Riscontrati alcuni gravi errori nella copia\creazione dei file</source>
<translation>WARNING!! Some serious errors were found while copying\creating the files</translation></message>
<message><source>ATTENZIONE:</source>
<translation>WARNING:</translation></message>
<message><source>ATTENZIONE: E' necessario specificare almeno un criterio per il confronto ("Coordinata Nord", "Coordinata Est" o "Coordinata Quota")</source>
<translation>WARNING: at least one criterion must be given ("Northing", "Easting" or "Elevation")</translation></message>
<message><source>ATTENZIONE: E' necessario specificare almeno una operazione da eseguire ("Fattore moltiplicativo" o "Quota da sommare alla base")</source>
<translation>WARNING: at least one operation must be chosen ("Multiply elevations" or "Raise elevations")</translation></message>
<message><source>ATTENZIONE: E' necessario specificare almeno una operazione da eseguire ("Sposta rilievo in Est e Nord" o "Stira valori in Est e Nord")</source>
<translation>WARNING: at least one operation must be chosen ("Move the survey East and North" or "Stretch the eastings and northings")</translation></message>
<message><source>ATTENZIONE: E' necessario specificare una scala per i testi!</source>
<translation>WARNING: a scale for the texts is needed!</translation></message>
<message><source>ATTENZIONE: E' necessario specificare una scala per le altezze!</source>
<translation>WARNING: a scale for the heights is needed!</translation></message>
<message><source>ATTENZIONE: Il fattore moltiplicativo è uguale a 0! Tutte le quote verranno azzerate!</source>
<translation>WARNING: the factor is 0! All elevations will become 0!</translation></message>
<message><source>ATTENZIONE: Il lavoro specificato non esiste</source>
<translation>WARNING: The specified file does not exist</translation></message>
<message><source>ATTENZIONE: Impossibile importare il libretto: errore sconosciuto</source>
<translation>WARNING: The field book cannot be imported: unknown error</translation></message>
<message><source>ATTENZIONE: Impossibile importare il libretto: lavoro non elaborato</source>
<translation>WARNING: The field book cannot be imported: the job has not been calculated</translation></message>
<message><source>ATTENZIONE: Impossibile importare le coordinate assolute</source>
<translation>WARNING: The absolute coordinates cannot be imported</translation></message>
<message><source>ATTENZIONE: Impossibile importare le coordinate locali</source>
<translation>WARNING: The local coordinates cannot be imported</translation></message>
<message><source>ATTENZIONE: Tutti i dati verranno persi! Continuare?</source>
<translation>WARNING: All data will be lost! Continue?</translation></message>
<message><source>ATTRIBUTO</source>
<translation>ATTRIBUTE</translation></message>
<message><source>AUTOMATICA SUI PUNTI NOTEVOLI</source>
<translation>AUTOMATIC AT PRINCIPAL POINTS</translation></message>
<message><source>Abaco</source>
<translation>Nomogram</translation></message>
<message><source>Abbandonare tutte le modifiche?</source>
<translation>Discard all changes?</translation></message>
<message><source>Abilita Salvataggio Automatico</source>
<translation>Save automatically</translation></message>
<message><source>Abilita assi</source>
<translation>Show axes</translation></message>
<message><source>Abilita dati progetto</source>
<translation>Show design data</translation></message>
<message><source>Abilita divisioni</source>
<translation>Show divisions</translation></message>
<message><source>Abilita legenda</source>
<translation>Show scale bar</translation></message>
<message><source>Abilita punti colore unico</source>
<translation>Show points in one colour</translation></message>
<message><source>Adatta dimensione</source>
<translation>Fit to page</translation></message>
<message><source>Adatta tutte le colonne nella finestra</source>
<translation>Fit all columns into the window</translation></message>
<message><source>Aggiorna</source>
<translation>Update</translation></message>
<message><source>Aggiorna da GRAFICA</source>
<translation>Update from DRAWING</translation></message>
<message><source>Aggiorna disegno</source>
<translation>Update drawing</translation></message>
<message><source>Aggiorna disegno della planimetria del profilo</source>
<translation>Draws the plan of the route anew</translation></message>
<message><source>Aggiorna il disegno del lavoro appena impostato</source>
<translation>Open the drawing of a job when it is set</translation></message>
<message><source>Aggiorna, verifica e controlla l'integrità dei file di tutti i lavori</source>
<translation>Updates, verifies and checks the files of all jobs</translation></message>
<message><source>Aggiorna, verifica e controlla l'integrità dei file di un lavoro</source>
<translation>Updates, verifies and checks the files of a job</translation></message>
<message><source>Aggiornamento Vardoupgrade</source>
<translation>Vardoupgrade update</translation></message>
<message><source>Aggiornamento delle distanze progressive terminato.</source>
<translation>The chainages have been updated.</translation></message>
<message><source>Aggiornamento on line ...</source>
<translation>Online update ...</translation></message>
<message><source>Aggiornare le distanze progressive degli elementi del profilo?</source>
<translation>Update the chainages of the elements of the profile?</translation></message>
<message><source>Aggiunge una nuova immagine</source>
<translation>Adds a new image</translation></message>
<message><source>Aggiungere solo i vertici mancanti nel profilo?
SI = Aggiungi solo i nuovi vertici
NO = Elimina i vertici, tranne quelli di livelletta, e ricostruisci tutto
ANNULLA = Sospende l'operazione</source>
<translation>Add only the missing vertices to the profile?
YES = add only the new vertices
NO = delete the vertices, except those of the grade line, and build all again
CANCEL = stop</translation></message>
<message><source>Aggiungi</source>
<translation>Add</translation></message>
<message><source>Aggiungi a punti di sezione esistenti</source>
<translation>Add to the existing points of the section</translation></message>
<message><source>Aggiungi al disegno corrente</source>
<translation>Add to the current drawing</translation></message>
<message><source>Aggiungi al profilo</source>
<translation>Add to the profile</translation></message>
<message><source>Aggiungi al profilo esistente</source>
<translation>Add to the existing profile</translation></message>
<message><source>Aggiungi alla sezione:</source>
<translation>Add to the section:</translation></message>
<message><source>Aggiungi i dati a quelli esistenti</source>
<translation>Add the data to the existing ones</translation></message>
<message><source>Aggiungi i nuovi dati</source>
<translation>Add the new data</translation></message>
<message><source>Aggiungi punti al tronco numero %d</source>
<translation>Add points to stretch number %d</translation></message>
<message><source>Aggiungi solo nuovi punti di sezioni</source>
<translation>Add only new section points</translation></message>
<message><source>Aggiungi...</source>
<translation>Add...</translation></message>
<message><source>Agosto</source>
<translation>August</translation></message>
<message><source>Al centro</source>
<translation>Centred</translation></message>
<message><source>Alcuni dati del lavoro %s non sono stati cancellati</source>
<translation>Some data of the job %s were not deleted</translation></message>
<message><source>Alcuni dati generali sono troppo lunghi, o hanno caratteri che l'archivio non ammette: se ne conserva una parte</source>
<translation>Some general data are too long, or have characters that the archive cannot hold: only a part is kept</translation></message>
<message><source>Alcuni file del lavoro %s non sono stati cancellati</source>
<translation>Some files of the job %s were not deleted</translation></message>
<message><source>Alcuni file del lavoro %s non sono stati copiati</source>
<translation>Some files of the job %s were not copied</translation></message>
<message><source>Alcuni punti sono stati ordinati</source>
<translation>Some points were put in order</translation></message>
<message><source>Alcuni testi erano più lunghi del loro campo e sono stati accorciati.</source>
<translation>Some texts were longer than their field and have been shortened.</translation></message>
<message><source>Alfa=</source>
<translation>Alpha=</translation></message>
<message><source>Alla scala scelta, come da un rotolo: il foglio conserva l'altezza</source>
<translation>At the chosen scale, as from a roll: the sheet keeps its height</translation></message>
<message><source>Allarga la finestra e visualizza i parametri</source>
<translation>Widens the window and shows the parameters</translation></message>
<message><source>Allarga/riduci finestra</source>
<translation>Maximise or restore the window</translation></message>
<message><source>Allargamenti</source>
<translation>Widening</translation></message>
<message><source>Allargamenti in raccordo rettifilo-curva circolare: %s</source>
<translation>Widening between straight and circular curve: %s</translation></message>
<message><source>Allargamento</source>
<translation>Widening</translation></message>
<message><source>Allargamento (G regole, D metri, M per metro, N no)</source>
<translation>Widening (G rules, D metres, M per metre, N none)</translation></message>
<message><source>Allargamento +</source>
<translation>Widening +</translation></message>
<message><source>Allargamento -</source>
<translation>Widening -</translation></message>
<message><source>Allargamento da normativa - S</source>
<translation>Widening by the standard - S</translation></message>
<message><source>Allargamento determinato dalla lunghezza dei raccordi %s</source>
<translation>Widening reached along the %s transitions</translation></message>
<message><source>Allargamento esterno</source>
<translation>Widening outside</translation></message>
<message><source>Allargamento fisso impostato globalmente</source>
<translation>Fixed widening set for all curves</translation></message>
<message><source>Allargamento impostato manualmente sulla curva</source>
<translation>Widening set by hand on the curve</translation></message>
<message><source>Allargamento interno</source>
<translation>Widening inside</translation></message>
<message><source>Allargamento parte negativa m. %.3f distanza asse m. %.3f</source>
<translation>Widening on the negative side: %.3f m, offset from the centreline %.3f m</translation></message>
<message><source>Allargamento parte positiva m. %.3f distanza asse m. %.3f</source>
<translation>Widening on the positive side: %.3f m, offset from the centreline %.3f m</translation></message>
<message><source>Allargamento totale esterno curva (stima %d corsie): m. %.2f</source>
<translation>Total widening outside the curve (estimate for %d lanes): %.2f m</translation></message>
<message><source>Allargamento totale esterno curva: m. %.3f</source>
<translation>Total widening outside the curve: %.3f m</translation></message>
<message><source>Allargamento totale interno curva (stima %d corsie): m. %.2f</source>
<translation>Total widening inside the curve (estimate for %d lanes): %.2f m</translation></message>
<message><source>Allargamento totale interno curva: m. %.3f</source>
<translation>Total widening inside the curve: %.3f m</translation></message>
<message><source>Allineamento:</source>
<translation>Alignment:</translation></message>
<message><source>Allungamento</source>
<translation>Extension</translation></message>
<message><source>Allungamento del segmento dal punto %s (A) al punto %s (B)</source>
<translation>Extension of the segment from point %s (A) to point %s (B)</translation></message>
<message><source>Alta</source>
<translation>High</translation></message>
<message><source>Altezza</source>
<translation>Height</translation></message>
<message><source>Altezza (mm):</source>
<translation>Height (mm):</translation></message>
<message><source>Altezza clotoide yMax=</source>
<translation>Clothoid height yMax=</translation></message>
<message><source>Altezza del muro sopra la base</source>
<translation>Height of the wall above the base</translation></message>
<message><source>Altezza del terreno sopra il fondo della base</source>
<translation>Height of the ground above the bottom of the base</translation></message>
<message><source>Altezza della base</source>
<translation>Height of the base</translation></message>
<message><source>Altezza entità (in metri): %s</source>
<translation>Height in the drawing (in metres): %s</translation></message>
<message><source>Altezza fincatura :</source>
<translation>Height of the band:</translation></message>
<message><source>Altezza immagine (in pixel): %s</source>
<translation>Height of the image (in pixels): %s</translation></message>
<message><source>Altezza non valida - Reinserirla</source>
<translation>Invalid height - enter it again</translation></message>
<message><source>Altezza parabola yMax=</source>
<translation>Parabola height yMax=</translation></message>
<message><source>Altezza scritte :</source>
<translation>Height of the texts:</translation></message>
<message><source>Altezza testo</source>
<translation>Text height</translation></message>
<message><source>Altezza testo:</source>
<translation>Text height:</translation></message>
<message><source>Altezza titolo :</source>
<translation>Height of the title:</translation></message>
<message><source>Altezza:</source>
<translation>Height:</translation></message>
<message><source>Alto(t.i.&gt;30%)</source>
<translation>High (HGV &gt;30%)</translation></message>
<message><source>Altro</source>
<translation>Other</translation></message>
<message><source>Altro programma CAD</source>
<translation>Other CAD program</translation></message>
<message><source>Altro...</source>
<translation>Other...</translation></message>
<message><source>Amplifica quote</source>
<translation>Multiply elevations</translation></message>
<message><source>Amplifica-Modifica-Azzera quote</source>
<translation>Scale-change-clear elevations</translation></message>
<message><source>Anche gli elementi di questo lavoro tornano com'erano. Quelli cambiati nell'archivio globale restano cambiati.</source>
<translation>The elements of this job go back to what they were, too. Those changed in the shared library stay changed.</translation></message>
<message><source>Ancora A Destra</source>
<translation>Dock Right</translation></message>
<message><source>Ancora A Sinistra</source>
<translation>Dock Left</translation></message>
<message><source>Ancora Sopra</source>
<translation>Dock Top</translation></message>
<message><source>Ancora Sotto</source>
<translation>Dock Bottom</translation></message>
<message><source>Ancoraggio esterno:</source>
<translation>Outer anchor:</translation></message>
<message><source>Ancoraggio interno:</source>
<translation>Inner anchor:</translation></message>
<message><source>Angoli Centesimali (0-400)</source>
<translation>Gon (0-400)</translation></message>
<message><source>Angoli Decimali (0-360)</source>
<translation>Degrees (0-360)</translation></message>
<message><source>Angolo</source>
<translation>Angle</translation></message>
<message><source>Angolo al centro</source>
<translation>Central angle</translation></message>
<message><source>Angolo al centro (alfa)=</source>
<translation>Angle at the centre (alpha)=</translation></message>
<message><source>Angolo al centro curva %d=</source>
<translation>Angle at the centre of curve %d=</translation></message>
<message><source>Angolo al centro finale alfa2 (da 100 a 200):</source>
<translation>Final central angle alfa2 (100 to 200):</translation></message>
<message><source>Angolo al centro iniziale alfa1 (da 100 a 200):</source>
<translation>First central angle alfa1 (100 to 200):</translation></message>
<message><source>Angolo al vertice (beta)=</source>
<translation>Angle at the vertex (beta)=</translation></message>
<message><source>Angolo al vertice = Angolo al centro (alfa) = </source>
<translation>Angle at the vertex = Angle at the centre (alpha) = </translation></message>
<message><source>Angolo al vertice curva %d=</source>
<translation>Angle at the vertex of curve %d=</translation></message>
<message><source>Angolo al vertice= %s  Angolo esplementare= %s</source>
<translation>Angle at vertex= %s  Conjugate angle= %s</translation></message>
<message><source>Angolo di rotazione:</source>
<translation>Rotation angle:</translation></message>
<message><source>Angolo di rotazione: </source>
<translation>Rotation angle: </translation></message>
<message><source>Angolo esterno:</source>
<translation>Outer angle:</translation></message>
<message><source>Angolo finale:</source>
<translation>End angle:</translation></message>
<message><source>Angolo iniziale:</source>
<translation>Start angle:</translation></message>
<message><source>Angolo interno:</source>
<translation>Inner angle:</translation></message>
<message><source>Angolo non valido - Reinserirlo</source>
<translation>Not a valid angle - enter it again</translation></message>
<message><source>Angolo tangente-asse (gamma)=</source>
<translation>Angle tangent-axis (gamma)=</translation></message>
<message><source>Annulla</source>
<translation>Cancel</translation></message>
<message><source>Annulla indici</source>
<translation>Remove the order</translation></message>
<message><source>Annulla modifica</source>
<translation>Undo change</translation></message>
<message><source>Annulla tutte le livellette</source>
<translation>Takes every point off the grade line</translation></message>
<message><source>Annulla tutte le quote dello strato di progetto</source>
<translation>Removes all elevations of the design surface</translation></message>
<message><source>Annulla tutte le quote dello strato terreno</source>
<translation>Removes all elevations of the ground surface</translation></message>
<message><source>Annulla ultima operazione</source>
<translation>Undo the last operation</translation></message>
<message><source>Annulla¦undo</source>
<translation>Undo</translation></message>
<message><source>Anteprima</source>
<translation>Preview</translation></message>
<message><source>Anteprima a tutto schermo</source>
<translation>Full-screen preview</translation></message>
<message><source>Anteprima di stampa</source>
<translation>Print preview</translation></message>
<message><source>Anteprima sezione di progetto - lavoro %s</source>
<translation>Preview of the design section - job %s</translation></message>
<message><source>Anteprima:</source>
<translation>Preview:</translation></message>
<message><source>Antiorario</source>
<translation>Anticlockwise</translation></message>
<message><source>Aperte/chiuse</source>
<translation>Open/closed</translation></message>
<message><source>Apertura di un file multiimmagine completo</source>
<translation>Opens a whole set of images</translation></message>
<message><source>Appende una riga alla fine</source>
<translation>Appends a row at the end</translation></message>
<message><source>Appendi</source>
<translation>Append</translation></message>
<message><source>Appendi curva circolare</source>
<translation>Append circular curve</translation></message>
<message><source>Appendi punto</source>
<translation>Append point</translation></message>
<message><source>Appendi rettifilo</source>
<translation>Append straight</translation></message>
<message><source>Appendi riga</source>
<translation>Append row</translation></message>
<message><source>Appendi sezione</source>
<translation>Append section</translation></message>
<message><source>Appendi vertice</source>
<translation>Append vertex</translation></message>
<message><source>Applica</source>
<translation>Apply</translation></message>
<message><source>Applica a:</source>
<translation>Apply to:</translation></message>
<message><source>Applicare la deformazione all'immagine?</source>
<translation>Apply the transformation to the image?</translation></message>
<message><source>Apri</source>
<translation>Open</translation></message>
<message><source>Apri %s ...</source>
<translation>Open %s ...</translation></message>
<message><source>Apri DBF</source>
<translation>Open DBF</translation></message>
<message><source>Apri DXF con curve di livello</source>
<translation>Open DXF with contour lines</translation></message>
<message><source>Apri disegno DXF</source>
<translation>Open a DXF drawing</translation></message>
<message><source>Apri file multiimmagine</source>
<translation>Open image set</translation></message>
<message><source>Apri immagine</source>
<translation>Open an image</translation></message>
<message><source>Aprile</source>
<translation>April</translation></message>
<message><source>Aprire le righe rimaste? Il file com'è ora resta in %s</source>
<translation>Open the rows that are left? The file as it is now stays in %s</translation></message>
<message><source>Aprirlo lo stesso, senza poterlo modificare?</source>
<translation>Open it all the same, without being able to change it?</translation></message>
<message><source>Arancio</source>
<translation>Orange</translation></message>
<message><source>Archi</source>
<translation>Arcs</translation></message>
<message><source>Architetto</source>
<translation>Architect</translation></message>
<message><source>Architettura del processore: %s</source>
<translation>Processor architecture: %s</translation></message>
<message><source>Archivio punti : </source>
<translation>Points archive: </translation></message>
<message><source>Arco</source>
<translation>Arc</translation></message>
<message><source>Arco con ampiezza uguale a 0</source>
<translation>Arc with a sweep of 0</translation></message>
<message><source>Arco creato dai punti %s (A), %s (B), %s (P) con %s picchetti</source>
<translation>Arc through the points %s (A), %s (B), %s (P) with %s pegs</translation></message>
<message><source>Arco da tre punti</source>
<translation>Arc through three points</translation></message>
<message><source>Area</source>
<translation>Area</translation></message>
<message><source>Area con isole:</source>
<translation>Area with islands:</translation></message>
<message><source>Area di riporto sul profilo: mq.%.3f</source>
<translation>Fill area on the profile: %.3f m²</translation></message>
<message><source>Area di scavo sul profilo: mq.%.3f</source>
<translation>Cut area on the profile: %.3f m²</translation></message>
<message><source>Area o faccia 3d</source>
<translation>Area or 3D face</translation></message>
<message><source>Area totale:</source>
<translation>Total area:</translation></message>
<message><source>Area tra punti</source>
<translation>Area between points</translation></message>
<message><source>Area:</source>
<translation>Area:</translation></message>
<message><source>Area= mq. %s</source>
<translation>Area= %s m²</translation></message>
<message><source>Aree</source>
<translation>Areas</translation></message>
<message><source>Aree fuori da quella scelta: %s</source>
<translation>Areas outside the picked one: %s</translation></message>
<message><source>Argento</source>
<translation>Silver</translation></message>
<message><source>Argine</source>
<translation>Bank</translation></message>
<message><source>Argomenti</source>
<translation>Topics</translation></message>
<message><source>Arr&amp;otonda</source>
<translation>Rou&amp;nd</translation></message>
<message><source>Arredo stradale e segnaletica (30)</source>
<translation>Road furniture and signs (30)</translation></message>
<message><source>Arrotonda</source>
<translation>Round</translation></message>
<message><source>Arrotondamento delle polilinee:</source>
<translation>Rounding of polylines:</translation></message>
<message><source>Arrotondata</source>
<translation>Rounded</translation></message>
<message><source>Aspettano al loro posto, e tornano sulla strada con l'asse.</source>
<translation>They wait where they are, and come back to the road with the centreline.</translation></message>
<message><source>Aspetto</source>
<translation>Look</translation></message>
<message><source>Asse</source>
<translation>Centreline</translation></message>
<message><source>Assegnare un nome al nuovo blocco da caricare:</source>
<translation>Name of the new block to load:</translation></message>
<message><source>Assi</source>
<translation>Axes</translation></message>
<message><source>Assolute</source>
<translation>Absolute</translation></message>
<message><source>Attendere qualche minuto per l'aggiornamento di Vardoupgrade ...</source>
<translation>Please wait a few minutes while Vardoupgrade is updated ...</translation></message>
<message><source>Attenzione</source>
<translation>Warning</translation></message>
<message><source>Attenzione esistono già dei dati nel profilo!
Mantenere i dati presenti?
SI = Aggiungi i nuovi dati a quelli esistenti
NO = Elimina tutti i dati del profilo
ANNULLA = Sospende l'operazione</source>
<translation>The profile already has data!
Keep them?
YES = Add the new data to them
NO = Delete all data of the profile
CANCEL = Stop here</translation></message>
<message><source>Attenzione il file di lavoro %s esiste già! Eliminarlo e continuare l'operazione?</source>
<translation>Warning: the job file %s already exists! Delete it and continue?</translation></message>
<message><source>Attenzione il lavoro %s esiste già in %s! Continuare l'operazione?</source>
<translation>Warning: the job %s already exists in %s! Continue?</translation></message>
<message><source>Attenzione il lavoro %s esiste già! Eliminarlo con l'apposita funzione</source>
<translation>Warning: the job %s already exists! Delete it first</translation></message>
<message><source>Attenzione!</source>
<translation>Warning!</translation></message>
<message><source>Attenzione! Calcolo fra strati uguali non ammesso.
Strato %s in posizione %d</source>
<translation>Warning! A surface cannot be compared with itself.
Surface %s in row %d</translation></message>
<message><source>Attenzione! Carattere non ammesso: §</source>
<translation>Character not allowed: §</translation></message>
<message><source>Attenzione! Collegamento al tratto %d non trovato in tratto %d</source>
<translation>Warning! The link to stretch %d was not found in stretch %d</translation></message>
<message><source>Attenzione! E' necessario specificare un layer</source>
<translation>Warning! A layer is needed</translation></message>
<message><source>Attenzione! Esiste già un tratto col nome %d
Continuare l'operazione di rinomina?</source>
<translation>Warning! There is already a stretch named %d
Rename all the same?</translation></message>
<message><source>Attenzione! File %s non trovato</source>
<translation>Warning! File %s not found</translation></message>
<message><source>Attenzione! File delle informazioni %s non trovato</source>
<translation>Warning! Job information file %s not found</translation></message>
<message><source>Attenzione! File non trovato : %s</source>
<translation>Warning! File not found: %s</translation></message>
<message><source>Attenzione! I primi due strati sono sempre necessari</source>
<translation>The first two surfaces are always needed</translation></message>
<message><source>Attenzione! I tratti collegati %d - %d non hanno le stesse coordinate</source>
<translation>Warning! The linked stretches %d - %d do not have the same coordinates</translation></message>
<message><source>Attenzione! Il blocco deve avere un nome</source>
<translation>Warning! The block needs a name</translation></message>
<message><source>Attenzione! Il blocco è già stato definito: %s</source>
<translation>Warning! The block is already defined: %s</translation></message>
<message><source>Attenzione! Il file ha una dimensione ragguardevole (%s byte).</source>
<translation>Warning! The file is very large (%s bytes).</translation></message>
<message><source>Attenzione! Il lavoro %s non ha più nessun archivio in %s</source>
<translation>Warning! Job %s has no archive left in %s</translation></message>
<message><source>Attenzione! Il lavoro non ha lo strato %s di questo elemento</source>
<translation>Warning! The job doesn't have surface %s of this element</translation></message>
<message><source>Attenzione! Il layer %s non esiste</source>
<translation>Warning! The layer %s does not exist</translation></message>
<message><source>Attenzione! L'angolo al vertice deve essere maggiore di 100 g</source>
<translation>Warning! The angle at the vertex must be greater than 100 gon</translation></message>
<message><source>Attenzione! L'origine deve essere specificata solo sul primo vertice del tratto %d</source>
<translation>Warning! The origin must be given only on the first vertex of stretch %d</translation></message>
<message><source>Attenzione! La progressiva deve essere un numero positivo o nullo</source>
<translation>The chainage must be a number, zero or above</translation></message>
<message><source>Attenzione! La progressiva diminuisce sull'elemento %s in posizione %d del tratto con codice %d</source>
<translation>Warning! The chainage decreases at element %s in position %d of the stretch with code %d</translation></message>
<message><source>Attenzione! Manca il vertice di livelletta sul punto finale</source>
<translation>Warning! The last point is not a grade line vertex</translation></message>
<message><source>Attenzione! Manca il vertice di livelletta sul punto iniziale</source>
<translation>Warning! The first point is not a grade line vertex</translation></message>
<message><source>Attenzione! Manca la quota di %s finale</source>
<translation>Warning! The last elevation of %s is missing</translation></message>
<message><source>Attenzione! Manca la quota di %s iniziale</source>
<translation>Warning! The first elevation of %s is missing</translation></message>
<message><source>Attenzione! Manca la quota di %s su una livelletta, alla progressiva %.3f</source>
<translation>Warning! The elevation of %s is missing at a grade line vertex, at chainage %.3f</translation></message>
<message><source>Attenzione! Nel profilo non ci sono dati</source>
<translation>Warning! The profile has no data</translation></message>
<message><source>Attenzione! Nessun blocco selezionato</source>
<translation>Warning! No block selected</translation></message>
<message><source>Attenzione! Nessun blocco selezionato da eliminare</source>
<translation>Warning! No block selected to delete</translation></message>
<message><source>Attenzione! Nessun blocco selezionato per la rinomina</source>
<translation>Warning! No block selected to rename</translation></message>
<message><source>Attenzione! Nessun dato trovato sul profilo</source>
<translation>Warning! No data found on the profile</translation></message>
<message><source>Attenzione! Nessun dato trovato sulla sezione </source>
<translation>Warning! No data found in section </translation></message>
<message><source>Attenzione! Nessun gruppo è stato definito</source>
<translation>Warning! There are no groups yet</translation></message>
<message><source>Attenzione! Nome o valore del colore non valido.</source>
<translation>Warning! This is not a valid colour name or value.</translation></message>
<message><source>Attenzione! Non esiste un tratto col nome %d</source>
<translation>Warning! There is no stretch named %d</translation></message>
<message><source>Attenzione! Numero di strati insufficienti per l'elaborazione</source>
<translation>Warning! Not enough surfaces to calculate</translation></message>
<message><source>Attenzione! Sezione con nome %s non trovata</source>
<translation>Warning! There is no section named %s</translation></message>
<message><source>Attenzione! Sono state selezionate bonifiche di tipo diverso.
Continuando queste verranno modificate.

Continuare?</source>
<translation>Warning! The selected sections have different soil replacements.
Going on changes them.

Go on?</translation></message>
<message><source>Attenzione! Sono state selezionate piattaforme di tipo diverso.
Continuando queste verranno modificate.

Continuare?</source>
<translation>Warning! The selected sections have different platforms.
Going on changes them.

Go on?</translation></message>
<message><source>Attenzione! Strato %s non trovato. Strato %s in posizione %d</source>
<translation>Warning! Surface %s not found. Surface %s in row %d</translation></message>
<message><source>Attenzione! Valore di equidistanza non accettabile</source>
<translation>Warning! The contour interval is not acceptable</translation></message>
<message><source>Attenzione! Valore di pendenza non accettabile</source>
<translation>Warning! The gradient is not acceptable</translation></message>
<message><source>Attenzione! l'origine deve essere specificata solo sul primo vertice del tratto</source>
<translation>Warning! The origin may only be given on the first vertex of the stretch</translation></message>
<message><source>Attenzione!! File %s non trovato</source>
<translation>Warning! File %s not found</translation></message>
<message><source>Attenzione!! Impossibile effettuare il calcolo. Verificare che:
- i punti noti siano almeno 2;
- i punti noti non coincidano;
</source>
<translation>Warning!! The calculation is not possible. Check that:
- there are at least 2 known points;
- the known points do not coincide;
</translation></message>
<message><source>Attenzione!! La sezione %s ha più di una quota attuale sull'asse. Si consiglia perciò di modificare e aggiornare manualmente questi dati</source>
<translation>Warning! Section %s has more than one ground elevation on the centreline. Put these data right by hand</translation></message>
<message><source>Attenzione!! La sezione %s ha più di una quota di progetto sull'asse. Si consiglia perciò di modificare e aggiornare manualmente questi dati</source>
<translation>Warning! Section %s has more than one design elevation on the centreline. Put these data right by hand</translation></message>
<message><source>Attenzione!! La sopraelevazione deve essere compresa tra 0 e 0.15 (0% e 15%)</source>
<translation>The superelevation must be between 0 and 0.15 (0% and 15%)</translation></message>
<message><source>Attenzione: Il dxf %s esiste già! Sovrascriverlo?</source>
<translation>Warning: the file %s already exists! Replace it?</translation></message>
<message><source>Attenzione: Il numero dei picchetti deve essere minore di %s</source>
<translation>Warning: the number of pegs must be less than %s</translation></message>
<message><source>Attenzione: Il numero di parti deve essere minore di %s</source>
<translation>Warning: the number of parts must be less than %s</translation></message>
<message><source>Attenzione: Il numero di picchetti deve essere minore di %s</source>
<translation>Warning: the number of pegs must be less than %s</translation></message>
<message><source>Attenzione: Il raggio deve essere maggiore di %s</source>
<translation>Warning: the radius must be greater than %s</translation></message>
<message><source>Attenzione: Impossibile costruire un arco con i tre punti indicati</source>
<translation>Warning: no arc can be made through the three given points</translation></message>
<message><source>Attenzione: Impossibile costruire un cerchio con i tre punti indicati</source>
<translation>Warning: no circle can be made through the three given points</translation></message>
<message><source>Attenzione: Nessun lavoro impostato</source>
<translation>Warning: no job is set</translation></message>
<message><source>Attenzione: Punto non trovato: %s</source>
<translation>Warning: point not found: %s</translation></message>
<message><source>Attenzione: Soluzione non trovata</source>
<translation>Warning: No solution found</translation></message>
<message><source>Attenzione: coordinata Est di P1 errata</source>
<translation>Warning: wrong easting of P1</translation></message>
<message><source>Attenzione: coordinata Est di P3 errata</source>
<translation>Warning: wrong easting of P3</translation></message>
<message><source>Attenzione: coordinata Est di P3 uguale a quella di P1</source>
<translation>Warning: P3 has the same easting as P1</translation></message>
<message><source>Attenzione: coordinata Nord di P1 errata</source>
<translation>Warning: wrong northing of P1</translation></message>
<message><source>Attenzione: coordinata Nord di P3 errata</source>
<translation>Warning: wrong northing of P3</translation></message>
<message><source>Attenzione: coordinata Nord di P3 uguale a quella di P1</source>
<translation>Warning: P3 has the same northing as P1</translation></message>
<message><source>Attenzione: coordinata origine Est non corretta</source>
<translation>Warning: the easting of the origin is not correct</translation></message>
<message><source>Attenzione: coordinata origine Nord non corretta</source>
<translation>Warning: the northing of the origin is not correct</translation></message>
<message><source>Attenzione: deve esistere un dato in posizione 1</source>
<translation>Warning: one item must be in position 1</translation></message>
<message><source>Attenzione: errore durante l'import del dxf</source>
<translation>Warning: error while importing the dxf</translation></message>
<message><source>Attenzione: errore durante l'import della grafica</source>
<translation>Warning: error while importing the drawing</translation></message>
<message><source>Attenzione: i 2 segmenti non appartengono allo stesso piano! Viene impostata la quota di default </source>
<translation>Warning: the 2 segments do not lie in one plane! The default elevation is set: </translation></message>
<message><source>Attenzione: il Nord maggiore non è corretto</source>
<translation>Warning: the maximum northing is not valid</translation></message>
<message><source>Attenzione: il Nord minore non è corretto</source>
<translation>Warning: the minimum northing is not valid</translation></message>
<message><source>Attenzione: il fattore moltiplicativo Est non è corretto</source>
<translation>Warning: the easting scale factor is not correct</translation></message>
<message><source>Attenzione: il fattore moltiplicativo Nord non è corretto</source>
<translation>Warning: the northing scale factor is not correct</translation></message>
<message><source>Attenzione: il fattore moltiplicativo deve essere maggiore di zero</source>
<translation>Warning: the factor must be greater than zero</translation></message>
<message><source>Attenzione: il fattore moltiplicativo non è corretto</source>
<translation>Warning: the factor is not a number</translation></message>
<message><source>Attenzione: il modello non incontra né il profilo né le sezioni. Nessun dato è stato modificato</source>
<translation>Warning: the model meets neither the profile nor the sections. No data were changed</translation></message>
<message><source>Attenzione: il prototipo specificato non esiste</source>
<translation>Warning: the given prototype does not exist</translation></message>
<message><source>Attenzione: il valore massimo non è corretto</source>
<translation>Warning: the maximum value is not valid</translation></message>
<message><source>Attenzione: il valore minimo non è corretto</source>
<translation>Warning: the minimum value is not valid</translation></message>
<message><source>Attenzione: impossibile accedere al lavoro corrente</source>
<translation>Warning: the current job cannot be accessed</translation></message>
<message><source>Attenzione: impossibile trovare entità del modello</source>
<translation>Warning: no entities of the model were found</translation></message>
<message><source>Attenzione: impossibile trovare il punto (%s,%s)</source>
<translation>Warning: the point (%s,%s) cannot be found</translation></message>
<message><source>Attenzione: impossibile trovare la poligonale</source>
<translation>Warning: the polygon was not found</translation></message>
<message><source>Attenzione: impossibile trovare la poligonale (layer PROFILO)</source>
<translation>Warning: the alignment was not found (layer PROFILO)</translation></message>
<message><source>Attenzione: impossibile trovare le entità da sezionare</source>
<translation>Warning: the entities to cut were not found</translation></message>
<message><source>Attenzione: l'Est maggiore non è corretto</source>
<translation>Warning: the maximum easting is not valid</translation></message>
<message><source>Attenzione: l'Est minore non è corretto</source>
<translation>Warning: the minimum easting is not valid</translation></message>
<message><source>Attenzione: l'angolo di rotazione non è corretto</source>
<translation>Warning: the rotation angle is not correct</translation></message>
<message><source>Attenzione: la Quota maggiore non è corretta</source>
<translation>Warning: the maximum elevation is not valid</translation></message>
<message><source>Attenzione: la Quota minore non è corretta</source>
<translation>Warning: the minimum elevation is not valid</translation></message>
<message><source>Attenzione: la distanza massima tra i punti non è corretta</source>
<translation>Warning: the maximum distance between points is not right</translation></message>
<message><source>Attenzione: la distanza massima tra il testo ed il punto deve essere maggiore di zero</source>
<translation>Warning: the maximum distance between text and point must be greater than zero</translation></message>
<message><source>Attenzione: la distanza massima tra il testo ed il punto non è corretta</source>
<translation>Warning: the maximum distance between text and point is not valid</translation></message>
<message><source>Attenzione: la quota da aggiungere alla base non è corretta</source>
<translation>Warning: the elevation to add is not valid</translation></message>
<message><source>Attenzione: la quota del punto A è sconosciuta</source>
<translation>Warning: the elevation of point A is unknown</translation></message>
<message><source>Attenzione: la quota del punto B è sconosciuta</source>
<translation>Warning: the elevation of point B is unknown</translation></message>
<message><source>Attenzione: la quota del punto P è sconosciuta</source>
<translation>Warning: the elevation of point P is unknown</translation></message>
<message><source>Attenzione: la quota del punto Q è sconosciuta</source>
<translation>Warning: the elevation of point Q is unknown</translation></message>
<message><source>Attenzione: lo spostamento Est non è corretto</source>
<translation>Warning: the shift East is not valid</translation></message>
<message><source>Attenzione: lo spostamento Nord non è corretto</source>
<translation>Warning: the shift North is not valid</translation></message>
<message><source>Attenzione: nessuna entità del layer PROFILO comincia nel punto iniziale. Il profilo non è stato modificato</source>
<translation>Warning: no entity of the layer PROFILO begins at the start point. The profile was not changed</translation></message>
<message><source>Attenzione: numero di punti insufficiente per l'elaborazione</source>
<translation>Warning: too few points for the calculation</translation></message>
<message><source>Attenzione: sono stati rilevati i seguenti errori</source>
<translation>Warning: the following errors were found</translation></message>
<message><source>Attenzione: tutti i valori sono uguali a 0</source>
<translation>Warning: all values are 0</translation></message>
<message><source>Attenzione: è necessario specificare il nome del dxf</source>
<translation>Warning: the name of the DXF file is needed</translation></message>
<message><source>Attiva il Ribbon dopo il collegamento</source>
<translation>Show the ribbon after linking</translation></message>
<message><source>Attiva selezione esclusiva</source>
<translation>Exclusive selection</translation></message>
<message><source>Attributi</source>
<translation>Attributes</translation></message>
<message><source>Attributi del blocco</source>
<translation>Attributes of the block</translation></message>
<message><source>Attributo</source>
<translation>Attribute</translation></message>
<message><source>Attuale</source>
<translation>Existing</translation></message>
<message><source>Attuale o terreno (1)</source>
<translation>Existing or ground (1)</translation></message>
<message><source>Aumenta la vista della sezione</source>
<translation>Zoom in</translation></message>
<message><source>AutoCAD 256 Colori</source>
<translation>AutoCAD 256 colours</translation></message>
<message><source>Automatico</source>
<translation>Automatic</translation></message>
<message><source>Automatico - A</source>
<translation>Automatic - A</translation></message>
<message><source>Autosalvataggio</source>
<translation>Autosave</translation></message>
<message><source>Avanti</source>
<translation>Next</translation></message>
<message><source>Avanzamento</source>
<translation>Progress</translation></message>
<message><source>Avvisa se punti asse doppi</source>
<translation>Warn of duplicate centreline points</translation></message>
<message><source>Azzurro</source>
<translation>Cyan</translation></message>
<message><source>B - Centro</source>
<translation>B - Centre</translation></message>
<message><source>BLOCCO</source>
<translation>BLOCK</translation></message>
<message><source>BONIFICA</source>
<translation>SOIL REPLACEMENT</translation></message>
<message><source>BOZZA</source>
<translation>DRAFT</translation></message>
<message><source>Barra personalizzata</source>
<translation>Custom toolbar</translation></message>
<message><source>Barra principale</source>
<translation>Main toolbar</translation></message>
<message><source>Barrato</source>
<translation>Strikeout</translation></message>
<message><source>Bassa</source>
<translation>Low</translation></message>
<message><source>Basso ( t.i. &lt;15%)</source>
<translation>Low (HGV &lt;15%)</translation></message>
<message><source>Beta=</source>
<translation>Beta=</translation></message>
<message><source>Bianco</source>
<translation>White</translation></message>
<message><source>Bianco (AutoCAD)</source>
<translation>White (AutoCAD)</translation></message>
<message><source>Bianco (RGB)</source>
<translation>White (RGB)</translation></message>
<message><source>Binder</source>
<translation>Binder</translation></message>
<message><source>Bisettrice:</source>
<translation>Bisector:</translation></message>
<message><source>Blocchi</source>
<translation>Blocks</translation></message>
<message><source>Blocchi con linee in quota, lasciati fuori finché non si esplodono: %s</source>
<translation>Blocks with lines at elevations, left out until they are exploded: %s</translation></message>
<message><source>Blocchi...</source>
<translation>&amp;Blocks...</translation></message>
<message><source>Blocco</source>
<translation>Block</translation></message>
<message><source>Blocco con fattore di scala uguale a 0</source>
<translation>Block with a scale factor of 0</translation></message>
<message><source>Blocco su vertice</source>
<translation>Block at each vertex</translation></message>
<message><source>Blocco, Testo Num, Testo Quota</source>
<translation>Block, Number Text, Elevation Text</translation></message>
<message><source>Blocco, Testo Numero</source>
<translation>Block, Number Text</translation></message>
<message><source>Blocco, Testo Quota</source>
<translation>Block, Elevation Text</translation></message>
<message><source>Blu</source>
<translation>Blue</translation></message>
<message><source>Blue</source>
<translation>Blue</translation></message>
<message><source>Bonifica</source>
<translation>Soil replacement</translation></message>
<message><source>Bonifica %d</source>
<translation>Soil replacement %d</translation></message>
<message><source>Bonifica %s/%s</source>
<translation>Soil replacement %s/%s</translation></message>
<message><source>Bonifica a gradoni (per dislivello)</source>
<translation>Soil replacement in steps (by height)</translation></message>
<message><source>Bonifica a gradoni (per numero)</source>
<translation>Soil replacement in steps (by number)</translation></message>
<message><source>Bonifica semplice</source>
<translation>Soil replacement, level</translation></message>
<message><source>Bonifica solo piattaforma</source>
<translation>Below the platform only</translation></message>
<message><source>Bonifica tutto lo strato di progetto</source>
<translation>Below the whole design</translation></message>
<message><source>Bonifiche</source>
<translation>Soil replacements</translation></message>
<message><source>Bonifiche tralasciate:</source>
<translation>Soil replacements left out:</translation></message>
<message><source>Bordo:</source>
<translation>Border:</translation></message>
<message><source>C - Esterno</source>
<translation>C - Outside</translation></message>
<message><source>C&amp;olore Layer</source>
<translation>Layer C&amp;olour</translation></message>
<message><source>C'è già %s, salvato il %s; %s è del %s.

Prendere %s? NO converte di nuovo %s, e sostituisce %s.</source>
<translation>There is %s already, saved on %s; %s is of %s.

Take %s? NO converts %s again, and replaces %s.</translation></message>
<message><source>C'è già un disegno di nome %s, salvato il %s. È di questo lavoro? NO ne comincia un altro, e lascia il file com'è.</source>
<translation>There is a drawing named %s already, saved on %s. Is it of this job? NO begins another one, and leaves the file as it is.</translation></message>
<message><source>C-Curva altim.</source>
<translation>C-Vertical curve</translation></message>
<message><source>C-Curva planim.</source>
<translation>C-Curve</translation></message>
<message><source>C.A.P.:</source>
<translation>Postcode:</translation></message>
<message><source>CA&amp;NCELLA PUNTI...</source>
<translation>DELETE POI&amp;NTS...</translation></message>
<message><source>CALCOLA</source>
<translation>CALCULATE</translation></message>
<message><source>CALCOLI</source>
<translation>CALCULATIONS</translation></message>
<message><source>CALCOLO</source>
<translation>CALCULATION</translation></message>
<message><source>CALCOLO AREA SEZIONE %s DEL LAVORO %s</source>
<translation>AREA OF SECTION %s OF JOB %s</translation></message>
<message><source>CALCOLO DEI VOLUMI LAVORO %s</source>
<translation>VOLUMES OF JOB %s</translation></message>
<message><source>CALIBRAZIONE RASTER CON N PUNTI</source>
<translation>RASTER CALIBRATION ON N POINTS</translation></message>
<message><source>CALIBRAZIONE RASTER CON PARAMETRI</source>
<translation>RASTER CALIBRATION BY PARAMETERS</translation></message>
<message><source>CAMBIA LAYER</source>
<translation>CHANGE LAYER</translation></message>
<message><source>CANCELLA</source>
<translation>DELETE</translation></message>
<message><source>CANCELLA SEZIONI</source>
<translation>DELETE SECTIONS</translation></message>
<message><source>CANCELLA: %s entità cancellate</source>
<translation>DELETE: %s deleted</translation></message>
<message><source>CANCELLAZIONE DEI DATI DI PROGETTO</source>
<translation>DELETE DESIGN DATA</translation></message>
<message><source>CANCELLAZIONE DEI PUNTI CALCOLATI</source>
<translation>DELETE CALCULATED POINTS</translation></message>
<message><source>CANCELLAZIONE DEI PUNTI DI UNA SEZIONE...</source>
<translation>DELETE THE POINTS OF A SECTION...</translation></message>
<message><source>CARICAMENTO E CONVERSIONE LAVORO DI Vardo QUENDO VERSIONE 8</source>
<translation>READING AND CONVERTING A JOB OF Vardo QUENDO VERSION 8</translation></message>
<message><source>CERCHIO</source>
<translation>CIRCLE</translation></message>
<message><source>CERCHIO 3 PUNTI</source>
<translation>CIRCLE 3 POINTS</translation></message>
<message><source>CERCHIO CENTRO-PUNTO</source>
<translation>CIRCLE CENTRE-POINT</translation></message>
<message><source>CERCHIO CENTRO-RAGGIO</source>
<translation>CIRCLE CENTRE-RADIUS</translation></message>
<message><source>CERCHIO DA TRE PUNTI</source>
<translation>CIRCLE THROUGH THREE POINTS</translation></message>
<message><source>CODICE</source>
<translation>CODE</translation></message>
<message><source>COLLEGA</source>
<translation>CONNECT</translation></message>
<message><source>COLORE LAYER</source>
<translation>LAYER COLOUR</translation></message>
<message><source>CON %d ERRORI!</source>
<translation>WITH %d ERRORS!</translation></message>
<message><source>CON PASSO COSTANTE</source>
<translation>AT A CONSTANT INTERVAL</translation></message>
<message><source>CONFERMA

ATTENZIONE! Copiare tutte le quote %s su quote %s ?</source>
<translation>CONFIRM

WARNING! Copy all elevations of the %s to those of the %s?</translation></message>
<message><source>CONFERMA

Abilitare la livelletta su tutti i punti?</source>
<translation>CONFIRM

Make every point a grade line vertex?</translation></message>
<message><source>CONGELA LAYER</source>
<translation>FREEZE LAYER</translation></message>
<message><source>CONTINUA</source>
<translation>CONTINUOUS</translation></message>
<message><source>CONTROLLA COORDINATE DA DISTANZA ASSE</source>
<translation>CHECK COORDINATES BY OFFSET</translation></message>
<message><source>CONTROLLA COORDINATE PUNTI DELLE SEZIONI

Eseguire la verifica delle coordinate sui punti delle sezioni in base alla loro distanza sull'asse?</source>
<translation>CHECK THE COORDINATES OF SECTION POINTS

Check the coordinates of the section points against their offset from the centreline?</translation></message>
<message><source>CONVERSIONE DEL LAVORO CONCLUSA </source>
<translation>CONVERSION OF THE JOB FINISHED </translation></message>
<message><source>CONVERTI IN VERTICI ALTIMETRICI</source>
<translation>CONVERT TO ELEVATION VERTICES</translation></message>
<message><source>COORDINATE</source>
<translation>COORDINATES</translation></message>
<message><source>COORDINATE - Immettere il punto:</source>
<translation>COORDINATES - Enter the point:</translation></message>
<message><source>COORDINATE DA PROGRESSIVA</source>
<translation>COORDINATES FROM CHAINAGE</translation></message>
<message><source>CORRETTAMENTE!</source>
<translation>CORRECTLY!</translation></message>
<message><source>CORRETTO!</source>
<translation>CORRECTED!</translation></message>
<message><source>CREA / MODIFICA LIVELLETTE</source>
<translation>CREATE / CHANGE GRADE LINES</translation></message>
<message><source>CREA PROFILO DA POLIGONALE E CURVE DI LIVELLO</source>
<translation>CREATE THE PROFILE FROM POLYGON AND CONTOUR LINES</translation></message>
<message><source>CROC&amp;E IN QUOTA E NUMERO...</source>
<translation>&amp;CROSS AT ELEVATION AND NUMBER...</translation></message>
<message><source>CROCE (LINEE) IN QUOTA...</source>
<translation>C&amp;ROSS (LINES) AT ELEVATION...</translation></message>
<message><source>Ca&amp;mbia Layer</source>
<translation>C&amp;hange Layer</translation></message>
<message><source>Calcola</source>
<translation>Calculate</translation></message>
<message><source>Calcola Progressive da coordinate</source>
<translation>Chainages from coordinates</translation></message>
<message><source>Calcola coordinate da progressive</source>
<translation>Coordinates from chainages</translation></message>
<message><source>Calcola la progressiva anche dei punti lontani (ex vertici)</source>
<translation>Also calculate the chainage of far points (former vertices)</translation></message>
<message><source>Calcola le quote e le pendenze che mancano</source>
<translation>Calculates missing elevations and gradients</translation></message>
<message><source>Calcola punti lontani</source>
<translation>Calculate far points</translation></message>
<message><source>Calcola:</source>
<translation>Calculate:</translation></message>
<message><source>Calcolata</source>
<translation>Calculated</translation></message>
<message><source>Calcolo :</source>
<translation>Calculate:</translation></message>
<message><source>Calcolo allargamento disabilitato globalmente</source>
<translation>Widening switched off for all curves</translation></message>
<message><source>Calcolo allargamento disabilitato globalmente a causa di mancanza delle norme</source>
<translation>No widening, since no standard is set</translation></message>
<message><source>Calcolo allargamento secondo le normative</source>
<translation>Widening by the standard</translation></message>
<message><source>Calcolo approssimato del volume</source>
<translation>Rough calculation of the volume</translation></message>
<message><source>Calcolo area</source>
<translation>Areas</translation></message>
<message><source>Calcolo automatico estensione strato principale:</source>
<translation>Widen the main surface automatically:</translation></message>
<message><source>Calcolo coordinate dalla distanza progressiva</source>
<translation>Coordinates from a chainage</translation></message>
<message><source>Calcolo dei punti di intersezione fra strati:</source>
<translation>Points where surfaces cross:</translation></message>
<message><source>Calcolo dei punti di proiezione:</source>
<translation>Points above and below each other:</translation></message>
<message><source>Calcolo dei volumi</source>
<translation>Volumes</translation></message>
<message><source>Calcolo della curva circolare altimetrica</source>
<translation>Circular vertical curve</translation></message>
<message><source>Calcolo della distanza progressiva da coordinate</source>
<translation>Calculation of the chainage from coordinates</translation></message>
<message><source>Calcolo della parabola altimetrica a tangente non uguale</source>
<translation>Vertical parabola with unequal tangents</translation></message>
<message><source>Calcolo della parabola altimetrica a tangente uguale</source>
<translation>Vertical parabola with equal tangents</translation></message>
<message><source>Calcolo della pendenza secondo le normative: %.3f</source>
<translation>Crossfall by the standard: %.3f</translation></message>
<message><source>Calcolo delle aree</source>
<translation>Areas</translation></message>
<message><source>Calcolo delle coordinate dalla distanza progressiva</source>
<translation>Calculation of the coordinates from a chainage</translation></message>
<message><source>Calcolo delle progressive assolute</source>
<translation>Calculates the total chainages</translation></message>
<message><source>Calcolo dello strato %s</source>
<translation>Calculation of surface %s</translation></message>
<message><source>Calcolo distanza progressiva da coordinate</source>
<translation>Chainage from coordinates</translation></message>
<message><source>Calcolo fra gli strati: %s e %s</source>
<translation>Calculation between surfaces: %s and %s</translation></message>
<message><source>Calcolo non effettuato sulla parte negativa. Sezioni:</source>
<translation>Nothing was calculated on the left side. Sections:</translation></message>
<message><source>Calcolo non effettuato sulla parte positiva. Sezioni:</source>
<translation>Nothing was calculated on the right side. Sections:</translation></message>
<message><source>Calcolo pendenza disabilitato globalmente</source>
<translation>Crossfall switched off for all curves</translation></message>
<message><source>Calcolo pendenza disabilitato globalmente a causa di mancanza delle norme</source>
<translation>No crossfall, since no standard is set</translation></message>
<message><source>Calcolo pendenza disabilitato sulla curva</source>
<translation>Crossfall switched off on the curve</translation></message>
<message><source>Calcolo pendenza trasversale in curva e sopraelevazione:</source>
<translation>Crossfall in curves and superelevation:</translation></message>
<message><source>Calcolo punti di intersezione per prolungamento</source>
<translation>Extend points to the next surface</translation></message>
<message><source>Calcolo sezioni</source>
<translation>Calculate</translation></message>
<message><source>Calcolo volume</source>
<translation>Volumes</translation></message>
<message><source>Calcolo volume strato: %s</source>
<translation>Volume of %s</translation></message>
<message><source>Calibrazione per N punti</source>
<translation>Calibration on N points</translation></message>
<message><source>Calibrazione per parametri</source>
<translation>Calibration by parameters</translation></message>
<message><source>Calibrazione raster con n punti</source>
<translation>Calibrate on n points</translation></message>
<message><source>Calibrazione raster con parametri</source>
<translation>Calibrate on three points</translation></message>
<message><source>Calibrazione raster per parametri</source>
<translation>Raster calibration by parameters</translation></message>
<message><source>Cambia colore</source>
<translation>Change colour</translation></message>
<message><source>Cambia immagine</source>
<translation>Change the image</translation></message>
<message><source>Cambia layer</source>
<translation>Change layer</translation></message>
<message><source>Cambia nome o posto il punto %s</source>
<translation>Point %s changes its name or place</translation></message>
<message><source>Cambia nome\descrizione</source>
<translation>Change name\description</translation></message>
<message><source>Cambia quota il punto %s</source>
<translation>Point %s changes its elevation</translation></message>
<message><source>Cambiano nome o posto i punti %s</source>
<translation>Points %s change their names or places</translation></message>
<message><source>Cambiano quota i punti %s</source>
<translation>Points %s change their elevations</translation></message>
<message><source>Cambiare il colore a tutti i vertici?</source>
<translation>Change the colour of all vertices?</translation></message>
<message><source>Cambiare il layer a tutti i vertici?</source>
<translation>Change the layer of all vertices?</translation></message>
<message><source>Cambiare il tipolinea a tutti i vertici?</source>
<translation>Change the line type of all vertices?</translation></message>
<message><source>Cambiate le entità selezionate: %d</source>
<translation>Selected entities changed: %d</translation></message>
<message><source>Cancella</source>
<translation>Delete</translation></message>
<message><source>Cancella Sezioni</source>
<translation>Delete Sections</translation></message>
<message><source>Cancella curva</source>
<translation>Delete curve</translation></message>
<message><source>Cancella elemento</source>
<translation>Delete element</translation></message>
<message><source>Cancella i dati esistenti</source>
<translation>Delete the existing data</translation></message>
<message><source>Cancella il profilo esistente</source>
<translation>Delete the existing profile</translation></message>
<message><source>Cancella l'elemento selezionato</source>
<translation>Delete the selected element</translation></message>
<message><source>Cancella punti</source>
<translation>Delete points</translation></message>
<message><source>Cancella punti asse doppi</source>
<translation>Delete duplicate centreline points</translation></message>
<message><source>Cancella punti esistenti degli strati importati</source>
<translation>Delete existing points of the imported surfaces</translation></message>
<message><source>Cancella punto</source>
<translation>Delete point</translation></message>
<message><source>Cancella rettifilo</source>
<translation>Delete straight</translation></message>
<message><source>Cancella riga</source>
<translation>Deletes the row</translation></message>
<message><source>Cancella sezione</source>
<translation>Delete section</translation></message>
<message><source>Cancella tronco</source>
<translation>Delete stretch</translation></message>
<message><source>Cancella vertice</source>
<translation>Delete vertex</translation></message>
<message><source>Cancellare i dati anche dall'archivio globale del programma?
In questo modo i dati non saranno più utilizzabili da nessun lavoro.</source>
<translation>Delete the data from the shared library, too?
No job will be able to use them any more.</translation></message>
<message><source>Cancellare l'elemento %s?</source>
<translation>Delete the element %s?</translation></message>
<message><source>Cancellato</source>
<translation>Deleted</translation></message>
<message><source>Cancellazione dati</source>
<translation>Delete data</translation></message>
<message><source>Cantiere:</source>
<translation>Site:</translation></message>
<message><source>Car: %s</source>
<translation>Char: %s</translation></message>
<message><source>Carattere '%s': %s</source>
<translation>Character '%s': %s</translation></message>
<message><source>Carattere da anteporre nel nome durante la rinumerazione:</source>
<translation>Text that begins the new names:</translation></message>
<message><source>Carattere decimale:</source>
<translation>Decimal character:</translation></message>
<message><source>Carattere del nome lavoro non previsto: %s in %s</source>
<translation>Character not allowed in a job name: %s in %s</translation></message>
<message><source>Carattere separatore:</source>
<translation>Separator:</translation></message>
<message><source>Carattere:</source>
<translation>Prefix:</translation></message>
<message><source>Caratteri separatori:</source>
<translation>Separators:</translation></message>
<message><source>Carica</source>
<translation>Load</translation></message>
<message><source>Carica Tratteggio</source>
<translation>Load hatch patterns</translation></message>
<message><source>Carica blocco</source>
<translation>Load a block</translation></message>
<message><source>Carica blocco da file</source>
<translation>Load a block from a file</translation></message>
<message><source>Carica fonte</source>
<translation>Load font</translation></message>
<message><source>Carica lavoro</source>
<translation>Load job</translation></message>
<message><source>Carica-recupera lavoro</source>
<translation>Load or recover a job</translation></message>
<message><source>Carica...</source>
<translation>Load...</translation></message>
<message><source>Caricamento file tipolinea: %s ...</source>
<translation>Loading line type file: %s ...</translation></message>
<message><source>Caricamento file tratteggio: %s ...</source>
<translation>Loading hatch file: %s ...</translation></message>
<message><source>Caricamento fonte: %s ...</source>
<translation>Loading font: %s ...</translation></message>
<message><source>Caricamento prototipo : %s</source>
<translation>Loading prototype: %s</translation></message>
<message><source>Caricamento....</source>
<translation>Loading....</translation></message>
<message><source>Caricare i dati di default per le fincature eliminando le impostazioni correnti?</source>
<translation>Load the default data table and lose the current settings?</translation></message>
<message><source>Carta</source>
<translation>Paper</translation></message>
<message><source>Cartella</source>
<translation>Folder</translation></message>
<message><source>Categoria di elementi:</source>
<translation>Category of elements:</translation></message>
<message><source>Centra la vista della sezione</source>
<translation>Centre the section</translation></message>
<message><source>Centrale - C</source>
<translation>Both sides - C</translation></message>
<message><source>Centro</source>
<translation>Centre</translation></message>
<message><source>Centro (D)</source>
<translation>Centre (D)</translation></message>
<message><source>Centro - &amp;Punto</source>
<translation>Centre - &amp;Point</translation></message>
<message><source>Centro - &amp;Punto - Ang. Iniz. - Ang. Fin.</source>
<translation>Centre - &amp;Point - Start Angle - End Angle</translation></message>
<message><source>Centro - &amp;Raggio</source>
<translation>Centre - &amp;Radius</translation></message>
<message><source>Centro - &amp;Raggio - Ang. Iniz. - Ang. Fin.</source>
<translation>Centre - &amp;Radius - Start Angle - End Angle</translation></message>
<message><source>Centro della curva coordinate (E,N): (%.3f,%.3f)</source>
<translation>Centre of the curve, coordinates (E,N): (%.3f,%.3f)</translation></message>
<message><source>Cerca punto</source>
<translation>Find point</translation></message>
<message><source>Cercare il punto e le coordinate nell'archivio dei punti?</source>
<translation>Look up the point and its coordinates among the survey points?</translation></message>
<message><source>Cerchi</source>
<translation>Circles</translation></message>
<message><source>Cerchio</source>
<translation>Circle</translation></message>
<message><source>Cerchio creato dai punti %s (A), %s (B), %s (P) con %s picchetti</source>
<translation>Circle through the points %s (A), %s (B), %s (P) with %s pegs</translation></message>
<message><source>Cerchio da tre punti</source>
<translation>Circle through three points</translation></message>
<message><source>Cerchio/Arco con raggio uguale a 0 o angolo giro</source>
<translation>Circle/arc with a radius of 0 or a full turn</translation></message>
<message><source>Cerchio: ancoraggio interno
Triangolo: ancoraggio esterno</source>
<translation>Circle: inner anchor
Triangle: outer anchor</translation></message>
<message><source>Chiedere prototipo CAD in nuovo</source>
<translation>Ask for the CAD prototype of a new drawing</translation></message>
<message><source>Chiudi</source>
<translation>Close</translation></message>
<message><source>Chiusa</source>
<translation>Closed</translation></message>
<message><source>Chiusura polilinea</source>
<translation>Closing of polylines</translation></message>
<message><source>Ci sono numeri più lunghi: servono più spazi</source>
<translation>Some numbers are longer: more spaces are needed</translation></message>
<message><source>Ci sono resti di un lavoro %s che non è in elenco (%s). Mettere il nuovo lavoro al loro posto?</source>
<translation>There are remains of a job %s that is not listed (%s). Put the new job in their place?</translation></message>
<message><source>Ciano</source>
<translation>Cyan</translation></message>
<message><source>Cigli</source>
<translation>Edges</translation></message>
<message><source>Ciglio Dx</source>
<translation>Right edge</translation></message>
<message><source>Ciglio Sx</source>
<translation>Left edge</translation></message>
<message><source>Circonferenza:</source>
<translation>Circumference:</translation></message>
<message><source>Classificazione</source>
<translation>Classification</translation></message>
<message><source>Clotoide</source>
<translation>Clothoid</translation></message>
<message><source>Codice</source>
<translation>Code</translation></message>
<message><source>Codice con carattere "=" non ammesso</source>
<translation>A code cannot contain "="</translation></message>
<message><source>Codice del Tronco selezionato:%d</source>
<translation>Code of the selected stretch: %d</translation></message>
<message><source>Codice dello strato : %d</source>
<translation>Code of the surface: %d</translation></message>
<message><source>Codice già usato</source>
<translation>This code is already used</translation></message>
<message><source>Codice lavoro:</source>
<translation>Job code:</translation></message>
<message><source>Codice non specificato</source>
<translation>The code is missing</translation></message>
<message><source>Codice tronco :</source>
<translation>Code of the stretch:</translation></message>
<message><source>Codice:</source>
<translation>Code:</translation></message>
<message><source>Codifica ASCII</source>
<translation>ASCII code</translation></message>
<message><source>Col&amp;lega...</source>
<translation>&amp;Link...</translation></message>
<message><source>Collega</source>
<translation>Link</translation></message>
<message><source>Collega a</source>
<translation>Link &amp;to</translation></message>
<message><source>Colonne</source>
<translation>Columns</translation></message>
<message><source>Colore</source>
<translation>Colour</translation></message>
<message><source>Colore RGB:</source>
<translation>RGB colour:</translation></message>
<message><source>Colore Sfondo:</source>
<translation>Background colour:</translation></message>
<message><source>Colore contrassegno osnap:</source>
<translation>Colour of the snap marker:</translation></message>
<message><source>Colore corrente</source>
<translation>Current colour</translation></message>
<message><source>Colore dei punti di controllo:</source>
<translation>Colour of the grips:</translation></message>
<message><source>Colore delimitazione degli elementi</source>
<translation>Colour of the element outlines</translation></message>
<message><source>Colore dello sfondo di anteprima</source>
<translation>Background colour of the preview</translation></message>
<message><source>Colore dello sfondo:</source>
<translation>Background colour:</translation></message>
<message><source>Colore entità</source>
<translation>Entity colour</translation></message>
<message><source>Colore precedente</source>
<translation>Previous colour</translation></message>
<message><source>Colore selezionato</source>
<translation>Selected colour</translation></message>
<message><source>Colore tratteggio</source>
<translation>Hatch colour</translation></message>
<message><source>Colore tratteggio:</source>
<translation>Hatch colour:</translation></message>
<message><source>Colore:</source>
<translation>Colour:</translation></message>
<message><source>Colori</source>
<translation>Colours</translation></message>
<message><source>Comando</source>
<translation>Command</translation></message>
<message><source>Comando %s non definito!!</source>
<translation>Command %s is not defined!!</translation></message>
<message><source>Comando annullato</source>
<translation>Command cancelled</translation></message>
<message><source>Committente</source>
<translation>Client</translation></message>
<message><source>Compatibilità:</source>
<translation>Compatibility:</translation></message>
<message><source>Completo</source>
<translation>Complete</translation></message>
<message><source>Completo ACI+RGB</source>
<translation>Complete ACI+RGB</translation></message>
<message><source>Comune:</source>
<translation>Town:</translation></message>
<message><source>Con 0 o un valore negativo vale quella prevista dal font</source>
<translation>With 0 or a negative value that of the font applies</translation></message>
<message><source>Con franco 0 lo scotico non toglie terreno</source>
<translation>With a depth of 0 topsoil removal takes no ground away</translation></message>
<message><source>Con il tronco %s se ne va anche quello che gli appartiene:</source>
<translation>Deleting stretch %s also deletes everything that belongs to it:</translation></message>
<message><source>Con il vertice lì le sue curve non stanno sui rettifili: %s</source>
<translation>With the vertex there its curves have no room on the straights: %s</translation></message>
<message><source>Con l'installazione l'utente accetta quanto segue.

1. Uso. Il programma può essere installato e usato per progettare, disegnare, calcolare e stampare, per sé e per i propri clienti.

2. Dati. Lavori, disegni e archivi appartengono a chi li crea e restano sul suo computer, finché non è lui a mandarli ad altri.

3. Responsabilità. Il programma aiuta il progettista e non lo sostituisce. Prima di usare un risultato in cantiere o in un atto, il progettista lo verifica.

4. Garanzia. Il programma è fornito così com'è, senza garanzie oltre a quelle che la legge prevede. Conservare copie dei lavori spetta all'utente.

5. Fine. L'utente può smettere in ogni momento cancellando il programma. I suoi lavori restano suoi: della cartella del programma mette prima da parte le cartelle "Dati" e "Disegni", e i file "Section.Ini" e "Curbs.Ini" con gli elementi fatti per tutti i lavori.</source>
<translation>By installing, the user agrees to the following.

1. Use. The program may be installed and used to design, draw, calculate and print, for oneself and for one's clients.

2. Data. Jobs, drawings and archives belong to whoever makes them and stay on that person's computer, until he or she sends them to others.

3. Responsibility. The program helps the designer and does not replace him or her. Before a result is used on site or in a document, the designer checks it.

4. Warranty. The program is provided as it is, without warranties beyond those required by law. Keeping copies of the jobs is up to the user.

5. End. The user may stop at any time by deleting the program. The jobs remain the user's own: before that, keep the folders "Dati" and "Disegni" of the program's folder, and the files "Section.Ini" and "Curbs.Ini" with the elements that were made for all jobs.</translation></message>
<message><source>Con lo strato %s si eliminano i suoi punti nelle sezioni (%d) e le coppie di aree e volumi che lo nominano (%d).

Nessun comando li riporta indietro.</source>
<translation>With surface %s its points in the sections (%d) and the pairs for areas and volumes that name it (%d) are deleted.

No command brings them back.</translation></message>
<message><source>Con questa modifica dalla strada spariscono:</source>
<translation>With this change the road loses:</translation></message>
<message><source>Con questa modifica manca:</source>
<translation>With this change there is no longer:</translation></message>
<message><source>Con questo valore la curva non si raccorda più agli elementi vicini</source>
<translation>With this value the curve no longer joins the elements beside it</translation></message>
<message><source>Con separatore</source>
<translation>With separator</translation></message>
<message><source>Con strato riferito</source>
<translation>With the surface referred to</translation></message>
<message><source>Condizione in base al dislivello, cioè la differenza di quota tra l'estremo della piattaforma e il terreno</source>
<translation>Condition on the height difference between the edge of the platform and the ground</translation></message>
<message><source>Condizione in base alla lunghezza del raccordo</source>
<translation>Condition on the length of the side</translation></message>
<message><source>Condizione per il dislivello</source>
<translation>Condition on the height difference</translation></message>
<message><source>Condizione per l'estensione del raccordo</source>
<translation>Condition on the extent of the side</translation></message>
<message><source>Condizioni</source>
<translation>Conditions</translation></message>
<message><source>Congela</source>
<translation>Freeze</translation></message>
<message><source>Congela &amp;Layer</source>
<translation>Freeze &amp;Layer</translation></message>
<message><source>Congela layer</source>
<translation>Freeze layer</translation></message>
<message><source>Congela/Sco&amp;ngela...</source>
<translation>Free&amp;ze/Thaw...</translation></message>
<message><source>Congela/Scongela</source>
<translation>Freeze/Thaw</translation></message>
<message><source>Congelato</source>
<translation>Frozen</translation></message>
<message><source>Conglomerato bituminoso</source>
<translation>Asphalt concrete</translation></message>
<message><source>Conserva le opzioni in CAD.INI sotto questo nome</source>
<translation>Keeps the options in CAD.INI under this name</translation></message>
<message><source>Cont&amp;rolla Entità...</source>
<translation>Chec&amp;k Entities...</translation></message>
<message><source>Contano i punti il cui peso è un numero intero maggiore di 0.</source>
<translation>Only points whose weight is a whole number above 0 count.</translation></message>
<message><source>Contiene %d entità (layer: %s).</source>
<translation>It holds %d entities (layers: %s).</translation></message>
<message><source>Contiene oggetti</source>
<translation>Contains objects</translation></message>
<message><source>Continua l'ultimo tronco</source>
<translation>Continue the last stretch</translation></message>
<message><source>Continuare?</source>
<translation>Continue?</translation></message>
<message><source>Contrassegno</source>
<translation>Marker</translation></message>
<message><source>Controlla disegni esistenti</source>
<translation>Check for existing drawings</translation></message>
<message><source>Controlla entità</source>
<translation>Check entities</translation></message>
<message><source>Controlla nomi e coordinate doppi</source>
<translation>Looks for duplicate names and coordinates</translation></message>
<message><source>Controllo disegno corrente:
Entità controllate: %s
</source>
<translation>Check of the current drawing:
Entities checked: %s
</translation></message>
<message><source>Controllo entità</source>
<translation>Entity check</translation></message>
<message><source>Controllo estremi: aggiunti punti di inizio e fine sezione sullo strato %s</source>
<translation>Check of the ends: points added at the start and the end of the section on surface %s</translation></message>
<message><source>Controllo estremi: aggiunto punto fine sezione sullo strato %s</source>
<translation>Check of the ends: point added at the end of the section on surface %s</translation></message>
<message><source>Controllo estremi: aggiunto punto inizio sezione sullo strato %s</source>
<translation>Check of the ends: point added at the start of the section on surface %s</translation></message>
<message><source>Controllo sulla cancellazione delle linee</source>
<translation>Ask before deleting rows</translation></message>
<message><source>Conversione di %s ...</source>
<translation>Converting %s ...</translation></message>
<message><source>Converti dwg</source>
<translation>Convert DWG</translation></message>
<message><source>Convertire i vertici di costruzione in vertici altimetrici?</source>
<translation>Turn construction vertices into elevation vertices?</translation></message>
<message><source>Coord. Est =&gt; Codice:</source>
<translation>Easting =&gt; Code:</translation></message>
<message><source>Coord. Nord =&gt; Codice:</source>
<translation>Northing =&gt; Code:</translation></message>
<message><source>Coord. Quota =&gt; Codice:</source>
<translation>Elevation =&gt; Code:</translation></message>
<message><source>Coord. origine: Est=</source>
<translation>Origin: easting=</translation></message>
<message><source>Coord. origine: Nord=</source>
<translation>Origin: northing=</translation></message>
<message><source>Coordinata Est</source>
<translation>Easting</translation></message>
<message><source>Coordinata Est di origine: %s</source>
<translation>Easting of the origin: %s</translation></message>
<message><source>Coordinata Est:</source>
<translation>Easting:</translation></message>
<message><source>Coordinata Nord</source>
<translation>Northing</translation></message>
<message><source>Coordinata Nord di origine: %s</source>
<translation>Northing of the origin: %s</translation></message>
<message><source>Coordinata Nord:</source>
<translation>Northing:</translation></message>
<message><source>Coordinata Quota</source>
<translation>Elevation</translation></message>
<message><source>Coordinata Quota:</source>
<translation>Elevation:</translation></message>
<message><source>Coordinata X non valida</source>
<translation>X coordinate not valid</translation></message>
<message><source>Coordinata Y non valida</source>
<translation>Y coordinate not valid</translation></message>
<message><source>Coordinata est blocco:</source>
<translation>Easting of the block:</translation></message>
<message><source>Coordinata est centro curva %d=</source>
<translation>Easting, centre of curve %d=</translation></message>
<message><source>Coordinata est centro curva esterna=</source>
<translation>Easting, centre of the outer curve=</translation></message>
<message><source>Coordinata est centro curva=</source>
<translation>Easting, curve centre=</translation></message>
<message><source>Coordinata est centro=</source>
<translation>Easting, centre=</translation></message>
<message><source>Coordinata est fine clotoide=</source>
<translation>Easting, clothoid end=</translation></message>
<message><source>Coordinata est fine curva=</source>
<translation>Easting, curve end=</translation></message>
<message><source>Coordinata est fine parabola in entrata=</source>
<translation>Easting, end of entry parabola=</translation></message>
<message><source>Coordinata est fine parabola in uscita=</source>
<translation>Easting, end of exit parabola=</translation></message>
<message><source>Coordinata est fine raccordo=</source>
<translation>Easting, transition end=</translation></message>
<message><source>Coordinata est inizio clotoide=</source>
<translation>Easting, clothoid start=</translation></message>
<message><source>Coordinata est inizio curva=</source>
<translation>Easting, curve start=</translation></message>
<message><source>Coordinata est inizio parabola in entrata=</source>
<translation>Easting, start of entry parabola=</translation></message>
<message><source>Coordinata est inizio parabola in uscita=</source>
<translation>Easting, start of exit parabola=</translation></message>
<message><source>Coordinata est inizio raccordo=</source>
<translation>Easting, transition start=</translation></message>
<message><source>Coordinata est raccordo curve=</source>
<translation>Easting, junction of the curves=</translation></message>
<message><source>Coordinata est vertice curva %d=</source>
<translation>Easting, vertex of curve %d=</translation></message>
<message><source>Coordinata est vertice=</source>
<translation>Easting, vertex=</translation></message>
<message><source>Coordinata nord blocco:</source>
<translation>Northing of the block:</translation></message>
<message><source>Coordinata nord centro curva %d=</source>
<translation>Northing, centre of curve %d=</translation></message>
<message><source>Coordinata nord centro curva esterna=</source>
<translation>Northing, centre of the outer curve=</translation></message>
<message><source>Coordinata nord centro curva=</source>
<translation>Northing, curve centre=</translation></message>
<message><source>Coordinata nord centro=</source>
<translation>Northing, centre=</translation></message>
<message><source>Coordinata nord fine clotoide=</source>
<translation>Northing, clothoid end=</translation></message>
<message><source>Coordinata nord fine curva=</source>
<translation>Northing, curve end=</translation></message>
<message><source>Coordinata nord fine parabola in entrata=</source>
<translation>Northing, end of entry parabola=</translation></message>
<message><source>Coordinata nord fine parabola in uscita=</source>
<translation>Northing, end of exit parabola=</translation></message>
<message><source>Coordinata nord fine raccordo=</source>
<translation>Northing, transition end=</translation></message>
<message><source>Coordinata nord inizio clotoide=</source>
<translation>Northing, clothoid start=</translation></message>
<message><source>Coordinata nord inizio curva=</source>
<translation>Northing, curve start=</translation></message>
<message><source>Coordinata nord inizio parabola in entrata=</source>
<translation>Northing, start of entry parabola=</translation></message>
<message><source>Coordinata nord inizio parabola in uscita=</source>
<translation>Northing, start of exit parabola=</translation></message>
<message><source>Coordinata nord inizio raccordo=</source>
<translation>Northing, transition start=</translation></message>
<message><source>Coordinata nord raccordo curve=</source>
<translation>Northing, junction of the curves=</translation></message>
<message><source>Coordinata nord vertice curva %d=</source>
<translation>Northing, vertex of curve %d=</translation></message>
<message><source>Coordinata nord vertice=</source>
<translation>Northing, vertex=</translation></message>
<message><source>Coordinata quota blocco:</source>
<translation>Elevation of the block:</translation></message>
<message><source>Coordinate</source>
<translation>Coordinates</translation></message>
<message><source>Coordinate (E,N) = (%.3f,%.3f)</source>
<translation>Coordinates (E,N) = (%.3f,%.3f)</translation></message>
<message><source>Coordinate 1° punto:</source>
<translation>Coordinates of 1st point:</translation></message>
<message><source>Coordinate 2° punto:</source>
<translation>Coordinates of 2nd point:</translation></message>
<message><source>Coordinate calcolate (E,N) : </source>
<translation>Calculated coordinates (E,N) : </translation></message>
<message><source>Coordinate centro curva in entrata=</source>
<translation>Coordinates, centre of entry curve=</translation></message>
<message><source>Coordinate centro curva in uscita=</source>
<translation>Coordinates, centre of exit curve=</translation></message>
<message><source>Coordinate centro:</source>
<translation>Coordinates of centre:</translation></message>
<message><source>Coordinate di input (E,N) : </source>
<translation>Given coordinates (E,N) : </translation></message>
<message><source>Coordinate fine clotoide=</source>
<translation>Coordinates, clothoid end=</translation></message>
<message><source>Coordinate fine curva in entrata=</source>
<translation>Coordinates, end of entry curve=</translation></message>
<message><source>Coordinate fine curva in uscita=</source>
<translation>Coordinates, end of exit curve=</translation></message>
<message><source>Coordinate inizio clotoide=</source>
<translation>Coordinates, clothoid start=</translation></message>
<message><source>Coordinate inizio curva in entrata=</source>
<translation>Coordinates, start of entry curve=</translation></message>
<message><source>Coordinate inizio curva in uscita=</source>
<translation>Coordinates, start of exit curve=</translation></message>
<message><source>Coordinate trovate (E,N) : </source>
<translation>Found coordinates (E,N) : </translation></message>
<message><source>Coordinate:</source>
<translation>Coordinates:</translation></message>
<message><source>Coordinate: E=%s, N=%s</source>
<translation>Coordinates: E=%s, N=%s</translation></message>
<message><source>Coordinate: E=%s, N=%s  -  E=%s, N=%s</source>
<translation>Coordinates: E=%s, N=%s  -  E=%s, N=%s</translation></message>
<message><source>Copia i file di un lavoro, tranne il disegno, su un nuovo disco o directory</source>
<translation>Copies the files of a job, except its drawing, to another disk or folder</translation></message>
<message><source>Copia il lavoro selezionato su uno nuovo</source>
<translation>Copies the selected job to a new one</translation></message>
<message><source>Copia le quote attuali su quote di progetto</source>
<translation>Copies the ground elevations to the design</translation></message>
<message><source>Copia le quote di progetto su quote attuali</source>
<translation>Copies the design elevations to the ground</translation></message>
<message><source>Copiati anche i rilievi di questi strati, che qui nessuno ha misurato: %s</source>
<translation>The surveys of these surfaces were copied, too. Nobody measured them here: %s</translation></message>
<message><source>Copie, fronte e retro, cassetto: le impostazioni della stampante</source>
<translation>Copies, both sides, tray: the settings of the printer</translation></message>
<message><source>Corda:</source>
<translation>Chord:</translation></message>
<message><source>Cornice:</source>
<translation>Frame:</translation></message>
<message><source>Corrente</source>
<translation>Current</translation></message>
<message><source>Corrente: </source>
<translation>Current: </translation></message>
<message><source>Correzione automatica di errori</source>
<translation>Correct errors automatically</translation></message>
<message><source>Correzione automatica di errori ed imperfezioni</source>
<translation>Correct errors and imperfections automatically</translation></message>
<message><source>Correzione personalizzata...</source>
<translation>Choose corrections...</translation></message>
<message><source>Correzione personalizzata:</source>
<translation>To correct:</translation></message>
<message><source>Corsivo</source>
<translation>Italic</translation></message>
<message><source>Cost. a=</source>
<translation>Constant a=</translation></message>
<message><source>Costante</source>
<translation>Constant</translation></message>
<message><source>Costante della clotoide a=</source>
<translation>Clothoid constant a=</translation></message>
<message><source>Costante della clotoide in entrata:</source>
<translation>Constant of the entry clothoid:</translation></message>
<message><source>Costante della clotoide in uscita:</source>
<translation>Constant of the exit clothoid:</translation></message>
<message><source>Costante della clotoide:</source>
<translation>Clothoid constant:</translation></message>
<message><source>Crea File</source>
<translation>Create File</translation></message>
<message><source>Crea gruppo di sezioni</source>
<translation>New group of sections</translation></message>
<message><source>Crea il nome del file sfogliando le risorse</source>
<translation>Chooses the file's name from the folders</translation></message>
<message><source>Crea nuovo elemento nella categoria attiva</source>
<translation>Make a new element in this category</translation></message>
<message><source>Crea nuovo gruppo</source>
<translation>New group</translation></message>
<message><source>Crea profilo da poligonale</source>
<translation>Create the profile from polygon and contour lines</translation></message>
<message><source>Crea punti sui vertici di polilinea</source>
<translation>Create points on the vertices of polylines</translation></message>
<message><source>Crea un nuovo lavoro</source>
<translation>Creates a new job</translation></message>
<message><source>Creare il vertice della curva circolare modificata?</source>
<translation>Create the vertex of the changed circular curve?</translation></message>
<message><source>Creazione sezioni per punti notevoli</source>
<translation>Sections at principal points</translation></message>
<message><source>Croce (Linee) in quota</source>
<translation>Cross (Lines) at elevation</translation></message>
<message><source>Croce +</source>
<translation>Cross +</translation></message>
<message><source>Croce in quota e Numero</source>
<translation>Cross at elevation and Number</translation></message>
<message><source>Croce x</source>
<translation>Cross x</translation></message>
<message><source>Cunetta</source>
<translation>Drainage channel</translation></message>
<message><source>Curva</source>
<translation>Curve</translation></message>
<message><source>Curva altim.</source>
<translation>Vertical curve</translation></message>
<message><source>Curva bicentrica: Soluzione impossibile</source>
<translation>Two-centre curve: no solution</translation></message>
<message><source>Curva circolare</source>
<translation>Circular curve</translation></message>
<message><source>Curva circolare - Prog. iniziale %s - Raggio %s</source>
<translation>Circular curve - Start chainage %s - Radius %s</translation></message>
<message><source>Curva circolare altimetrica</source>
<translation>Circular vertical curve</translation></message>
<message><source>Curva circolare altimetrica - Prog. iniziale %s - Raggio %s</source>
<translation>Circular vertical curve - Start chainage %s - Radius %s</translation></message>
<message><source>Curva circolare altimetrica data la tangente</source>
<translation>Circular vertical curve by its tangent</translation></message>
<message><source>Curva circolare altimetrica dato il raggio</source>
<translation>Circular vertical curve by its radius</translation></message>
<message><source>Curva circolare con senso rotatorio antiorario</source>
<translation>Anticlockwise circular curve</translation></message>
<message><source>Curva circolare con senso rotatorio orario</source>
<translation>Clockwise circular curve</translation></message>
<message><source>Curva clotoide - Prog. iniziale %s</source>
<translation>Clothoid - Start chainage %s</translation></message>
<message><source>Curva parabolica</source>
<translation>Parabola</translation></message>
<message><source>Curva parabolica - Prog. iniziale %s</source>
<translation>Parabola - Start chainage %s</translation></message>
<message><source>Curva parabolica altimetrica</source>
<translation>Parabolic vertical curve</translation></message>
<message><source>Curva parabolica altimetrica - Prog. iniziale %s</source>
<translation>Parabolic vertical curve - Start chainage %s</translation></message>
<message><source>Curva progressiva parabolica: Soluzione impossibile</source>
<translation>Curve with parabolas: no solution</translation></message>
<message><source>Curvatura:</source>
<translation>Bulge:</translation></message>
<message><source>Curve di livello</source>
<translation>Contour lines</translation></message>
<message><source>Curve fuse con quella che le precede: %d</source>
<translation>Curves joined to the one before them: %d</translation></message>
<message><source>Curve più inclinate di quanto la normativa ammette (%.1f %%), perché in LAVORI &gt; SPECIFICHE manca la pendenza trasversale massima:</source>
<translation>Curves steeper than the standard allows (%.1f %%), because JOBS &gt; SPECIFICATIONS has no maximum crossfall:</translation></message>
<message><source>D - Base centro</source>
<translation>D - Base centre</translation></message>
<message><source>D - Parte inferiore</source>
<translation>D - Lower part</translation></message>
<message><source>D&amp;XF CON TESTO QUOTA...</source>
<translation>D&amp;XF WITH ELEVATION TEXT...</translation></message>
<message><source>DA PROGRESSIVA</source>
<translation>FROM CHAINAGE</translation></message>
<message><source>DA SELEZIONE DI LINEE ESISTENTI</source>
<translation>FROM A SELECTION OF EXISTING LINES</translation></message>
<message><source>DA SELEZIONE DI POLILINEE ESISTENTI</source>
<translation>FROM A SELECTION OF EXISTING POLYLINES</translation></message>
<message><source>DATI DELLA CLOTOIDE IN ENTRATA</source>
<translation>ENTRY CLOTHOID</translation></message>
<message><source>DATI DELLA CLOTOIDE IN USCITA</source>
<translation>EXIT CLOTHOID</translation></message>
<message><source>DATI DELLA CURVA CIRCOLARE</source>
<translation>CIRCULAR CURVE</translation></message>
<message><source>DATI DELLA CURVA CIRCOLARE BICENTRICA</source>
<translation>TWO-CENTRE CURVE</translation></message>
<message><source>DATI DELLA CURVA CIRCOLARE ESTERNA</source>
<translation>OUTER CIRCULAR CURVE</translation></message>
<message><source>DATI DELLA CURVA CLOTOIDE DI CONTINUITA'</source>
<translation>CONTINUITY CLOTHOID</translation></message>
<message><source>DATI DELLA CURVA CLOTOIDE DI FLESSO</source>
<translation>INFLECTION CLOTHOIDS</translation></message>
<message><source>DATI DELLA CURVA CLOTOIDE PROGRESSIVA</source>
<translation>CURVE WITH CLOTHOIDS</translation></message>
<message><source>DATI DELLA CURVA DI RACCORDO IN ENTRATA</source>
<translation>ENTRY CURVE</translation></message>
<message><source>DATI DELLA CURVA DI RACCORDO IN USCITA</source>
<translation>EXIT CURVE</translation></message>
<message><source>DATI DELLA CURVA PARABOLICA</source>
<translation>PARABOLIC CURVE</translation></message>
<message><source>DATI DELLA CURVA PARABOLICA PROGRESSIVA</source>
<translation>CURVE WITH PARABOLAS</translation></message>
<message><source>DATI DELLE PARABOLICHE</source>
<translation>PARABOLAS</translation></message>
<message><source>DEFINIZIONE ATTRIBUTO</source>
<translation>ATTRIBUTE DEFINITION</translation></message>
<message><source>DEFINIZIONE DEL PROGETTO</source>
<translation>DESIGN DEFINITION</translation></message>
<message><source>DEFINIZIONE ELEMENTI DI PROGETTO</source>
<translation>TYPICAL DESIGN SECTIONS</translation></message>
<message><source>DEFINIZIONE ELEMENTI DI PROGETTO o importato</source>
<translation>TYPICAL DESIGN SECTIONS or imported</translation></message>
<message><source>DESCRIZIONE</source>
<translation>DESCRIPTION</translation></message>
<message><source>DISEGNA P&amp;ROFILO ...</source>
<translation>DRAW P&amp;ROFILE ...</translation></message>
<message><source>DISEGNA PIU' SEZIONI</source>
<translation>DRAW SEVERAL SECTIONS</translation></message>
<message><source>DISEGNA PLANIMETRIA DI PROGETTO</source>
<translation>DRAW DESIGN PLAN</translation></message>
<message><source>DISEGNA SINGOLA SEZIONE</source>
<translation>DRAW A SINGLE SECTION</translation></message>
<message><source>DISEGNO DEL PROFILO</source>
<translation>DRAWING OF THE PROFILE</translation></message>
<message><source>DISEGNO PLANIMETRIA DEL PROFILO</source>
<translation>PLAN DRAWING OF THE PROFILE</translation></message>
<message><source>DISLIVELLO</source>
<translation>DIFFERENCE</translation></message>
<message><source>DIST. ASSE</source>
<translation>OFFSET</translation></message>
<message><source>DIST.;PROGRESS.;FINALE</source>
<translation>CHAINAGE;AT THE;END</translation></message>
<message><source>DIST.;PROGRESS.;INIZIALE</source>
<translation>CHAINAGE;AT THE;START</translation></message>
<message><source>DIST;ASSE</source>
<translation>OFFSET</translation></message>
<message><source>DISTANZA</source>
<translation>DISTANCE</translation></message>
<message><source>DISTANZA TRA PUNTI</source>
<translation>DISTANCE BETWEEN POINTS</translation></message>
<message><source>DISTANZA TRA PUNTI - Immettere il punto finale:</source>
<translation>DISTANCE BETWEEN POINTS - Enter the end point:</translation></message>
<message><source>DISTANZA TRA PUNTI - Immettere il punto iniziale:</source>
<translation>DISTANCE BETWEEN POINTS - Enter the start point:</translation></message>
<message><source>DISTANZA;PARZIALE</source>
<translation>STEP;DISTANCE</translation></message>
<message><source>DISTANZA;PROGRESSIVA</source>
<translation>CHAINAGE</translation></message>
<message><source>DIVIDI</source>
<translation>DIVIDE</translation></message>
<message><source>DIVISIONE DI UN SEGMENTO AB IN N PARTI</source>
<translation>DIVISION OF A SEGMENT AB INTO N PARTS</translation></message>
<message><source>DUPLICA</source>
<translation>COPY</translation></message>
<message><source>DUPLICA SEZIONE</source>
<translation>DUPLICATE SECTION</translation></message>
<message><source>DUPLICA STRATO</source>
<translation>DUPLICATE SURFACE</translation></message>
<message><source>DX&amp;F CON CROCE (LINEE) IN QUOTA...</source>
<translation>DX&amp;F WITH CROSS (LINES) AT ELEVATION...</translation></message>
<message><source>DXF CON &amp;BLOCCO, TESTO NUM, TESTO QUOTA...</source>
<translation>DXF WITH &amp;BLOCK, NUMBER TEXT, ELEVATION TEXT...</translation></message>
<message><source>DXF CON &amp;LINEE...</source>
<translation>DXF WITH &amp;LINES...</translation></message>
<message><source>DXF CON &amp;POLILINEE...</source>
<translation>DXF WITH &amp;POLYLINES...</translation></message>
<message><source>DXF CON BL&amp;OCCO, TESTO QUOTA...</source>
<translation>DXF WITH BLOC&amp;K, ELEVATION TEXT...</translation></message>
<message><source>DXF CON BLOCCO, &amp;TESTO NUMERO...</source>
<translation>DXF WITH BLOCK, NUMBER &amp;TEXT...</translation></message>
<message><source>DXF CON CROC&amp;E IN QUOTA E NUMERO...</source>
<translation>DXF WITH &amp;CROSS AT ELEVATION AND NUMBER...</translation></message>
<message><source>DXF CON P&amp;UNTI...</source>
<translation>DXF WITH P&amp;OINTS...</translation></message>
<message><source>DXF CON PU&amp;NTI, LINEE, POLILINEE...</source>
<translation>DXF WITH POI&amp;NTS, LINES, POLYLINES...</translation></message>
<message><source>DXF CON PUNTO &amp;2D E TESTO QUOTA...</source>
<translation>DXF WITH &amp;2D POINT AND ELEVATION TEXT...</translation></message>
<message><source>DXF CON PUNTO, NU&amp;M, NOTA, QUOTA...</source>
<translation>DXF WITH POINT, NU&amp;MBER, NOTE, ELEVATION...</translation></message>
<message><source>DXF caricato correttamente</source>
<translation>DXF loaded</translation></message>
<message><source>DXF importato correttamente</source>
<translation>DXF imported</translation></message>
<message><source>Da elenco (manuale)</source>
<translation>From the list (manual)</translation></message>
<message><source>Da grafica del rilievo</source>
<translation>From the drawing</translation></message>
<message><source>Da mappa raster</source>
<translation>From the raster map</translation></message>
<message><source>Da normativa - S</source>
<translation>By the standard - S</translation></message>
<message><source>Da un unico layer:</source>
<translation>From a single layer:</translation></message>
<message><source>Da x:</source>
<translation>From x:</translation></message>
<message><source>DaBlocco</source>
<translation>ByBlock</translation></message>
<message><source>DaLayer</source>
<translation>ByLayer</translation></message>
<message><source>Dall'alto in basso; le posizioni negative stanno sopra il disegno</source>
<translation>From top to bottom; negative positions lie above the drawing</translation></message>
<message><source>Dall'inizio del tronco</source>
<translation>From the start of the stretch</translation></message>
<message><source>Dalla seconda pagina in poi</source>
<translation>From the second page on</translation></message>
<message><source>Data</source>
<translation>Date</translation></message>
<message><source>Data commissione (gg-mm-aa):</source>
<translation>Date of commission (dd-mm-yy):</translation></message>
<message><source>Data e ora del sistema: %s</source>
<translation>System date and time: %s</translation></message>
<message><source>Data fine lavori (gg-mm-aa):</source>
<translation>End of works (dd-mm-yy):</translation></message>
<message><source>Data inizio lavori (gg-mm-aa):</source>
<translation>Start of works (dd-mm-yy):</translation></message>
<message><source>Dati</source>
<translation>Data</translation></message>
<message><source>Dati del lavoro</source>
<translation>Job data</translation></message>
<message><source>Dati del lavoro: %s</source>
<translation>Data of the job: %s</translation></message>
<message><source>Dati del profilo</source>
<translation>Data of the profile</translation></message>
<message><source>Dati del rilievo:</source>
<translation>Extent of the survey:</translation></message>
<message><source>Dati del vertice-livelletta :</source>
<translation>Grade line vertex:</translation></message>
<message><source>Dati del vertice-livelletta precedente:</source>
<translation>Grade line vertex before it:</translation></message>
<message><source>Dati del vertice-livelletta seguente:</source>
<translation>Next grade line vertex:</translation></message>
<message><source>Dati della curva</source>
<translation>Data of the curve</translation></message>
<message><source>Dati generali</source>
<translation>General data</translation></message>
<message><source>Dati generali del lavoro impostato</source>
<translation>General data of the current job</translation></message>
<message><source>Dati generali del lavoro: %s</source>
<translation>General data of the job: %s</translation></message>
<message><source>Dati sulla parabola in entrata:</source>
<translation>First parabola:</translation></message>
<message><source>Dati sulla parabola in uscita:</source>
<translation>Second parabola:</translation></message>
<message><source>Db:</source>
<translation>Db:</translation></message>
<message><source>Dc:</source>
<translation>Dc:</translation></message>
<message><source>Decimali degli angoli:</source>
<translation>Decimals of angles:</translation></message>
<message><source>Decimali delle coordinate:</source>
<translation>Decimals of coordinates:</translation></message>
<message><source>Definisci nuovo tronco</source>
<translation>Define new stretch</translation></message>
<message><source>Definizione del progetto</source>
<translation>Design definition</translation></message>
<message><source>Definizione di attributo</source>
<translation>Attribute definition</translation></message>
<message><source>Delta Est:</source>
<translation>Delta easting:</translation></message>
<message><source>Delta Est= %s   Delta Nord= %s   Delta Quota= %s</source>
<translation>Delta easting= %s   Delta northing= %s   Delta elevation= %s</translation></message>
<message><source>Delta Nord:</source>
<translation>Delta northing:</translation></message>
<message><source>Delta Quota:</source>
<translation>Delta elevation:</translation></message>
<message><source>Descrizione</source>
<translation>Description</translation></message>
<message><source>Descrizione :</source>
<translation>Description:</translation></message>
<message><source>Descrizione tipo contrassegno - osnap</source>
<translation>Name the kind of snap point at the marker</translation></message>
<message><source>Descrizione:</source>
<translation>Description:</translation></message>
<message><source>Descrizione: %s</source>
<translation>Description: %s</translation></message>
<message><source>Deseleziona Tutto</source>
<translation>Deselect All</translation></message>
<message><source>Deseleziona tutti</source>
<translation>Deselect all</translation></message>
<message><source>Deseleziona tutto</source>
<translation>Deselect all</translation></message>
<message><source>Deselezionati</source>
<translation>Deselected</translation></message>
<message><source>Desktop</source>
<translation>Desktop</translation></message>
<message><source>Destra</source>
<translation>Right</translation></message>
<message><source>Di&amp;vidi</source>
<translation>Di&amp;vide</translation></message>
<message><source>Dicembre</source>
<translation>December</translation></message>
<message><source>Dimensione Est:</source>
<translation>Easting width:</translation></message>
<message><source>Dimensione Nord:</source>
<translation>Northing width:</translation></message>
<message><source>Dimensione Nota:</source>
<translation>Note width:</translation></message>
<message><source>Dimensione Punto:</source>
<translation>Point width:</translation></message>
<message><source>Dimensione Quota:</source>
<translation>Elevation width:</translation></message>
<message><source>Dimensione area di ricerca:</source>
<translation>Size of the search area:</translation></message>
<message><source>Dimensione blocchi da allocare (allocation granularity): %s byte</source>
<translation>Allocation granularity: %s bytes</translation></message>
<message><source>Dimensione contrassegno:</source>
<translation>Size of the marker:</translation></message>
<message><source>Dimensione del file di paginazione: %s Mb</source>
<translation>Size of the paging file: %s Mb</translation></message>
<message><source>Dimensione linee:</source>
<translation>Line width:</translation></message>
<message><source>Dimensione minima dell'allargamento: %s</source>
<translation>Minimum widening: %s</translation></message>
<message><source>Dimensione pagine (granularity of page protection): %s byte</source>
<translation>Page size (granularity of page protection): %s bytes</translation></message>
<message><source>Dimensione punti</source>
<translation>Point size</translation></message>
<message><source>Dimensione:</source>
<translation>Size:</translation></message>
<message><source>Dimensione: %s linee, %s caratteri</source>
<translation>Size: %s lines, %s characters</translation></message>
<message><source>Dimensioni e dati</source>
<translation>Dimensions and data</translation></message>
<message><source>Directory</source>
<translation>Folders</translation></message>
<message><source>Directory %s in %s</source>
<translation>Folder %s in %s</translation></message>
<message><source>Directory attuale:</source>
<translation>Current folder:</translation></message>
<message><source>Directory dei dati di Tolvan 9.x:</source>
<translation>Tolvan 9.x data folder:</translation></message>
<message><source>Directory dei dati di Vardo LENDRA 8.x:</source>
<translation>Vardo LENDRA 8.x data folder:</translation></message>
<message><source>Directory dei disegni:</source>
<translation>Folder of drawings:</translation></message>
<message><source>Directory dei driver:</source>
<translation>Folder of drivers:</translation></message>
<message><source>Directory dei file Ascii:</source>
<translation>Folder of the ASCII files:</translation></message>
<message><source>Directory dei file Dxf:</source>
<translation>Dxf file folder:</translation></message>
<message><source>Directory dei file di supporto:</source>
<translation>Folder of support files:</translation></message>
<message><source>Directory dei lavori:</source>
<translation>Folder of jobs:</translation></message>
<message><source>Directory dei lavori: </source>
<translation>Folder of the jobs: </translation></message>
<message><source>Directory del programma:</source>
<translation>Folder of the program:</translation></message>
<message><source>Directory del sistema operativo: %s</source>
<translation>Folder of the operating system: %s</translation></message>
<message><source>Directory file temporanei:</source>
<translation>Folder of temporary files:</translation></message>
<message><source>Directory scarico file di testo:</source>
<translation>Folder for text files:</translation></message>
<message><source>Directory system del sistema operativo: %s</source>
<translation>System folder of the operating system: %s</translation></message>
<message><source>Directory: </source>
<translation>Folder: </translation></message>
<message><source>Direzione</source>
<translation>Bearing</translation></message>
<message><source>Direzione E/N (azimut)= %s</source>
<translation>Direction E/N (bearing)= %s</translation></message>
<message><source>Direzione al vertice precedente= </source>
<translation>Bearing to the previous vertex= </translation></message>
<message><source>Direzione al vertice successivo= </source>
<translation>Bearing to the next vertex= </translation></message>
<message><source>Direzione centro - fine</source>
<translation>Bearing centre - end</translation></message>
<message><source>Direzione centro - inizio</source>
<translation>Bearing centre - start</translation></message>
<message><source>Direzione centro - vertice</source>
<translation>Bearing centre - vertex</translation></message>
<message><source>Direzione centro-inizio curva: g. %.4f  Direzione centro-fine curva: g. %.4f</source>
<translation>Bearing from centre to start: %.4f gon  Bearing from centre to end: %.4f gon</translation></message>
<message><source>Direzione imposta</source>
<translation>Fixed bearing</translation></message>
<message><source>Direzione inserita</source>
<translation>Direction taken</translation></message>
<message><source>Direzione rettifilo di costruzione=</source>
<translation>Direction of the construction straight=</translation></message>
<message><source>Direzione rettifilo in entrata=</source>
<translation>Bearing of the entry straight=</translation></message>
<message><source>Direzione rettifilo in uscita=</source>
<translation>Bearing of the exit straight=</translation></message>
<message><source>Direzione vertice - fine</source>
<translation>Bearing vertex - end</translation></message>
<message><source>Direzione vertice - inizio</source>
<translation>Bearing vertex - start</translation></message>
<message><source>Direzione vertice-centro=</source>
<translation>Bearing vertex-centre=</translation></message>
<message><source>Direzione:</source>
<translation>Direction:</translation></message>
<message><source>Disabilitato</source>
<translation>Off</translation></message>
<message><source>Disco %s: spazio libero %s Mb, spazio totale %s Mb</source>
<translation>Disk %s: free space %s Mb, total space %s Mb</translation></message>
<message><source>Disegna</source>
<translation>Draw</translation></message>
<message><source>Disegna anche i dati dei punti calcolati</source>
<translation>Also draw the data of the calculated points</translation></message>
<message><source>Disegna anche i punti con quota sconosciuta</source>
<translation>Draw also the points with unknown elevation</translation></message>
<message><source>Disegna arco dato il centro e un punto</source>
<translation>Draw an arc from its centre and a point</translation></message>
<message><source>Disegna arco dato il centro ed il raggio</source>
<translation>Draw an arc from its centre and radius</translation></message>
<message><source>Disegna arco passante per 3 punti</source>
<translation>Draw an arc through 3 points</translation></message>
<message><source>Disegna area</source>
<translation>Draw an area</translation></message>
<message><source>Disegna blocco</source>
<translation>Draw a block</translation></message>
<message><source>Disegna cerchio dato il centro e un punto</source>
<translation>Draw a circle from its centre and a point</translation></message>
<message><source>Disegna cerchio dato il centro ed il raggio</source>
<translation>Draw a circle from its centre and radius</translation></message>
<message><source>Disegna cerchio passante per 3 punti</source>
<translation>Draw a circle through 3 points</translation></message>
<message><source>Disegna definizione di attributo</source>
<translation>Draw an attribute definition</translation></message>
<message><source>Disegna ellisse dato il centro e asse maggiore</source>
<translation>Draw an ellipse from its centre and major axis</translation></message>
<message><source>Disegna faccia 3D</source>
<translation>Draw a 3D face</translation></message>
<message><source>Disegna linea</source>
<translation>Draw lines</translation></message>
<message><source>Disegna planimetria</source>
<translation>Draw plan</translation></message>
<message><source>Disegna poligonale d'asse in planimetria</source>
<translation>Draw alignment</translation></message>
<message><source>Disegna polilinea</source>
<translation>Draw a polyline</translation></message>
<message><source>Disegna profilo della poligonale d'asse</source>
<translation>Draw profile</translation></message>
<message><source>Disegna punto</source>
<translation>Draw points</translation></message>
<message><source>Disegna solo le sezioni</source>
<translation>Draw only the sections</translation></message>
<message><source>Disegna testo</source>
<translation>Draw a text</translation></message>
<message><source>Disegna testo predefinito</source>
<translation>Draw a preset text</translation></message>
<message><source>Disegna tracciolino</source>
<translation>Draw trial line</translation></message>
<message><source>Disegna tratteggio</source>
<translation>Draw a hatch</translation></message>
<message><source>Disegnare il punto di inserimento dei testi</source>
<translation>Draw the insertion point of texts</translation></message>
<message><source>Disegni</source>
<translation>Drawings</translation></message>
<message><source>Disegni precedenti</source>
<translation>Previous drawings</translation></message>
<message><source>Disegno</source>
<translation>Drawing</translation></message>
<message><source>Disegno %s non trovato!</source>
<translation>Drawing %s not found!</translation></message>
<message><source>Disegno del profilo</source>
<translation>Drawing of the profile</translation></message>
<message><source>Disegno del rettifilo, che resta nel percorso</source>
<translation>Drawing of the straight, which stays in the route</translation></message>
<message><source>Disegno della curva, che resta nel percorso</source>
<translation>Drawing of the curve, which stays in the route</translation></message>
<message><source>Disegno di più sezioni</source>
<translation>Draw several sections</translation></message>
<message><source>Disegno planimetria del profilo</source>
<translation>Plan drawing of the profile</translation></message>
<message><source>Disegno planimetria del progetto</source>
<translation>Draw design plan</translation></message>
<message><source>Disegno singola sezione</source>
<translation>Draw a single section</translation></message>
<message><source>Disegno/Selezione:</source>
<translation>Drawing/Selecting:</translation></message>
<message><source>Disegno:</source>
<translation>Drawing:</translation></message>
<message><source>Dislivelli</source>
<translation>Height differences</translation></message>
<message><source>Dislivello</source>
<translation>Height difference</translation></message>
<message><source>Dispositivo di puntamento trovato: mouse</source>
<translation>Pointing device found: mouse</translation></message>
<message><source>Disposizione:</source>
<translation>Arrangement:</translation></message>
<message><source>Dist.;Asse</source>
<translation>Offset</translation></message>
<message><source>Distanza (centro - fine raccordo)=</source>
<translation>Distance (centre - end of transition)=</translation></message>
<message><source>Distanza dal punto successivo: all'ultimo nessuna, all'asse un * in DESCRIZIONE</source>
<translation>Distance to the next point: none at the last, a * in DESCRIPTION at the centreline</translation></message>
<message><source>Distanza dal vertice al precedente curva m. %.3f</source>
<translation>Distance from the vertex before: %.3f m</translation></message>
<message><source>Distanza dal vertice al seguente m. %.3f</source>
<translation>Distance to the next vertex: %.3f m</translation></message>
<message><source>Distanza fincature-quota minima in disegno (m.) :</source>
<translation>Distance from data table to lowest elevation in drawings (m):</translation></message>
<message><source>Distanza non valida - Reinserirla</source>
<translation>Invalid distance - Enter it again</translation></message>
<message><source>Distanza parziale</source>
<translation>Distance from previous point</translation></message>
<message><source>Distanza piana= %s  Distanza inclinata= %s</source>
<translation>Horizontal distance= %s  3D distance= %s</translation></message>
<message><source>Distanza prog. =§</source>
<translation>Chainage =§</translation></message>
<message><source>Distanza progressiva</source>
<translation>Chainage</translation></message>
<message><source>Distanza progressiva finale: m. %s</source>
<translation>End chainage: %s m</translation></message>
<message><source>Distanza progressiva iniziale :</source>
<translation>Start chainage:</translation></message>
<message><source>Distanza progressiva iniziale: m. %s</source>
<translation>Start chainage: %s m</translation></message>
<message><source>Distanza progressiva m. %.3f</source>
<translation>Chainage: %.3f m</translation></message>
<message><source>Distanza progressiva massima m. </source>
<translation>Maximum chainage (m): </translation></message>
<message><source>Distanza progressiva: iniziale m. %.3f, finale m. %.3f</source>
<translation>Chainage: start %.3f m, end %.3f m</translation></message>
<message><source>Distanza progressiva: m.</source>
<translation>Chainage (m):</translation></message>
<message><source>Distanza progressiva§</source>
<translation>Chainage§</translation></message>
<message><source>Distanza tra i profili (m) :</source>
<translation>Distance between profiles (m):</translation></message>
<message><source>Distanza tra i profili (mm) :</source>
<translation>Distance between the profiles (mm):</translation></message>
<message><source>Distanza tra le righe (mm):</source>
<translation>Distance between rows (mm):</translation></message>
<message><source>Distanza tra punti</source>
<translation>Distance between points</translation></message>
<message><source>Distanza tra righe - colonne :m.</source>
<translation>Distance between rows and columns (m):</translation></message>
<message><source>Distanza vertice - centro curva (negativa: interna):</source>
<translation>Distance vertex - centre (negative: inside):</translation></message>
<message><source>Distanza vertice-centro=</source>
<translation>Distance vertex-centre=</translation></message>
<message><source>Distanze asse</source>
<translation>Offsets</translation></message>
<message><source>Distanze ettometriche</source>
<translation>Hectometres</translation></message>
<message><source>Distanze parziali</source>
<translation>Step distances</translation></message>
<message><source>Distanze progressive</source>
<translation>Chainages</translation></message>
<message><source>Distanze:</source>
<translation>Distances:</translation></message>
<message><source>Distingui maiuscole e minuscole</source>
<translation>Match case</translation></message>
<message><source>Dividi</source>
<translation>Divide</translation></message>
<message><source>Dividi la polilinea del profilo per elementi</source>
<translation>Divide the line of the route into its elements</translation></message>
<message><source>Divisione del segmento dal punto %s (A) al punto %s (B) in %s parti.</source>
<translation>Division of the segment from point %s (A) to point %s (B) into %s parts.</translation></message>
<message><source>Divisione di un segmento</source>
<translation>Division of a segment</translation></message>
<message><source>Domenica</source>
<translation>Sunday</translation></message>
<message><source>Dopo # ci vogliono le tre cifre di un carattere</source>
<translation>The three digits of a character must follow the #</translation></message>
<message><source>Doppia</source>
<translation>Double</translation></message>
<message><source>Dottore in agraria</source>
<translation>Agronomist</translation></message>
<message><source>Dp:</source>
<translation>Dp:</translation></message>
<message><source>Du&amp;plica</source>
<translation>&amp;Copy</translation></message>
<message><source>Duplica</source>
<translation>Copy</translation></message>
<message><source>Duplica lavoro: %s</source>
<translation>Duplicate job: %s</translation></message>
<message><source>Duplica strato</source>
<translation>Duplicate surface</translation></message>
<message><source>Duplicare l'elemento della sezione stradale?
SI = Duplica elemento
NO = Rinomina (elimina vecchia elemento)</source>
<translation>Duplicate the element of the road section?
YES = Duplicate the element
NO = Rename (deletes the old element)</translation></message>
<message><source>Duplicare o rinominare l'opera d'arte ?
SI = Duplica elemento
NO = Rinomina (elimina vecchia elemento)</source>
<translation>Duplicate or rename the structure?
YES = Duplicate the element
NO = Rename (deletes the old element)</translation></message>
<message><source>Dx</source>
<translation>R</translation></message>
<message><source>E - Sopra centro</source>
<translation>E - Top centre</translation></message>
<message><source>E&amp;ST,NORD,QUOTA,x,NUM,NOTA...</source>
<translation>E&amp;AST,NORTH,ELEVATION,x,NUM,NOTE...</translation></message>
<message><source>E&amp;sporta...</source>
<translation>&amp;Export...</translation></message>
<message><source>E' già stata inserita una data! Si desidera aggiornarla?</source>
<translation>A date has been entered already! Update it?</translation></message>
<message><source>E' inoltre possibile evitare di stampare una colonna togliendo il check vicino alla colonna stessa.</source>
<translation>A column is not printed when the check beside it is taken away.</translation></message>
<message><source>E' necessario specificare i parametri della curva</source>
<translation>The data of the curve are needed</translation></message>
<message><source>E' possibile cambiare l'ordine delle colonne cliccando e trascinando la colonna nella posizione desiderata.</source>
<translation>The order of the columns can be changed by dragging a column to its new place.</translation></message>
<message><source>E-Mail da %s</source>
<translation>E-mail from %s</translation></message>
<message><source>E-Mail:</source>
<translation>E-mail:</translation></message>
<message><source>EDITA LIVELLETTE</source>
<translation>EDIT GRADE LINES</translation></message>
<message><source>EDITA PROFILO</source>
<translation>EDIT PROFILE</translation></message>
<message><source>EDITA SEZIONE</source>
<translation>EDIT SECTION</translation></message>
<message><source>ELENCO DEI LAVORI DI VARDO QUENDO</source>
<translation>LIST OF THE JOBS OF VARDO QUENDO</translation></message>
<message><source>ELIMINA DATI DEL LAVORO CORRENTE</source>
<translation>DELETE THE DATA OF THE CURRENT JOB</translation></message>
<message><source>ELLISSE</source>
<translation>ELLIPSE</translation></message>
<message><source>ERRORE! Alcuni valori non entrano nei campi di oggi: se ne conserva una parte</source>
<translation>ERROR! Some values are too long for the current fields and were shortened</translation></message>
<message><source>ERRORE! File %s non corretto: %s</source>
<translation>ERROR! File %s is not right: %s</translation></message>
<message><source>ERRORE! File di sezione non trovato </source>
<translation>ERROR! Section file not found </translation></message>
<message><source>ERRORE: Lavoro corrente non trovato nella tabella dei lavori: </source>
<translation>ERROR: The current job is not in the table of jobs: </translation></message>
<message><source>ESPLODI</source>
<translation>EXPLODE</translation></message>
<message><source>EST</source>
<translation>EASTING</translation></message>
<message><source>EST;CALCOLATO</source>
<translation>EASTING;CALCULATED</translation></message>
<message><source>EST;IMMAGINE</source>
<translation>EASTING;IMAGE</translation></message>
<message><source>EST;REALE</source>
<translation>EASTING;REAL</translation></message>
<message><source>ESTENDI</source>
<translation>EXTEND</translation></message>
<message><source>ESTRAPOLA I VERTICI</source>
<translation>EXTRACT VERTICES</translation></message>
<message><source>ETICHETTA</source>
<translation>TAG</translation></message>
<message><source>Ecco come appariranno le coordinate</source>
<translation>This is how coordinates will look</translation></message>
<message><source>Edit blocchi</source>
<translation>List blocks</translation></message>
<message><source>Edit della poligonale d'asse</source>
<translation>Edit centreline polygon</translation></message>
<message><source>Edit entità</source>
<translation>List entities</translation></message>
<message><source>Edit profilo</source>
<translation>Edit profile</translation></message>
<message><source>Edita</source>
<translation>Edit</translation></message>
<message><source>Edita &amp;nuovo file</source>
<translation>Edit a &amp;new file</translation></message>
<message><source>Edita - Input manuale</source>
<translation>Edit - Manual input</translation></message>
<message><source>Edita file</source>
<translation>Edit a file</translation></message>
<message><source>Edita file &amp;esistente ...</source>
<translation>&amp;Edit a file ...</translation></message>
<message><source>Edita sezione</source>
<translation>Edit section</translation></message>
<message><source>Edita sezione - Sezione %s</source>
<translation>Edit section - Section %s</translation></message>
<message><source>Edita/modifica dati elemento selezionato</source>
<translation>Edit the selected element</translation></message>
<message><source>Editabile</source>
<translation>Editable</translation></message>
<message><source>Editare il nuovo file %s ?</source>
<translation>Edit the new file %s ?</translation></message>
<message><source>Editor dei file di testo:</source>
<translation>Editor of text files:</translation></message>
<message><source>Elementi</source>
<translation>Elements</translation></message>
<message><source>Elementi aggiunti al profilo: %d</source>
<translation>Elements added to the profile: %d</translation></message>
<message><source>Elementi che nessun archivio contiene:</source>
<translation>Elements that no archive holds:</translation></message>
<message><source>Elementi con punti su strati che il lavoro non ha, e che perciò mancano nei computi:</source>
<translation>Elements with points on surfaces that the job lacks, and that therefore are missing from the bill:</translation></message>
<message><source>Elementi da eliminare:</source>
<translation>Elements to delete:</translation></message>
<message><source>Elementi di destra diversi su più sezioni</source>
<translation>Elements on the right differ</translation></message>
<message><source>Elementi di sinistra diversi su più sezioni</source>
<translation>Elements on the left differ</translation></message>
<message><source>Elemento</source>
<translation>Element</translation></message>
<message><source>Elemento %s = Tipo:%s, Nome: %s</source>
<translation>Element %s = Type: %s, Name: %s</translation></message>
<message><source>Elemento selezionato: </source>
<translation>Selected element: </translation></message>
<message><source>Eleva quote</source>
<translation>Raise elevations</translation></message>
<message><source>Elimina</source>
<translation>Delete</translation></message>
<message><source>Elimina Layer Vuoti</source>
<translation>Delete empty layers</translation></message>
<message><source>Elimina Note - Operazione terminata</source>
<translation>Delete Notes - Operation finished</translation></message>
<message><source>Elimina da lista</source>
<translation>Delete from the list</translation></message>
<message><source>Elimina dall'archivio la voce selezionata</source>
<translation>Delete the selected entry from the archive</translation></message>
<message><source>Elimina elemento</source>
<translation>Delete element</translation></message>
<message><source>Elimina i dati del raccordo Dx</source>
<translation>Delete the elements on the right</translation></message>
<message><source>Elimina i dati del raccordo Sx</source>
<translation>Delete the elements on the left</translation></message>
<message><source>Elimina i dati delle bonifiche</source>
<translation>Delete the soil replacements</translation></message>
<message><source>Elimina i dati delle piattaforme</source>
<translation>Delete the platforms</translation></message>
<message><source>Elimina i dati di progetto su tutto il lavoro</source>
<translation>Delete the design data in the whole job</translation></message>
<message><source>Elimina i gruppi</source>
<translation>Delete the groups</translation></message>
<message><source>Elimina i punti estremi di riferimento non quotati</source>
<translation>Remove end points without an elevation</translation></message>
<message><source>Elimina i vecchi dati della poligonale</source>
<translation>Delete the old data of the polygon</translation></message>
<message><source>Elimina il blocco selezionato</source>
<translation>Delete the selected block</translation></message>
<message><source>Elimina il lavoro selezionato con tutti i relativi archivi numerici</source>
<translation>Deletes the selected job with all its data</translation></message>
<message><source>Elimina l'immagine</source>
<translation>Delete the image</translation></message>
<message><source>Elimina layer</source>
<translation>Delete layer</translation></message>
<message><source>Elimina layer vuoti</source>
<translation>Delete empty layers</translation></message>
<message><source>Elimina progetto</source>
<translation>Delete design</translation></message>
<message><source>Elimina riga</source>
<translation>Delete row</translation></message>
<message><source>Elimina tutti i blocchi non utilizzati</source>
<translation>Delete all blocks that are not used</translation></message>
<message><source>Elimina tutti i dati delle immagini</source>
<translation>Deletes the data of all images</translation></message>
<message><source>Elimina tutti i punti</source>
<translation>Delete all points</translation></message>
<message><source>Elimina tutto</source>
<translation>Delete all</translation></message>
<message><source>Eliminando %s, gli strati che gli si riferiscono escono dal calcolo automatico di aree e volumi, finché non si sceglie per loro un altro strato riferito: %s</source>
<translation>Without %s, the surfaces that refer to it drop out of the automatic calculation of areas and volumes, until another reference surface is chosen for them: %s</translation></message>
<message><source>Eliminare anche i loro punti?

NO = I rilievi restano</source>
<translation>Delete their points, too?

NO = The surveys stay</translation></message>
<message><source>Eliminare completamente il lavoro %s?</source>
<translation>Delete the job %s completely?</translation></message>
<message><source>Eliminare i punti calcolati? (Si consiglia di fare un salvataggio del lavoro prima di proseguire)

SI = Cancella punti
NO = Interrompi operazione</source>
<translation>Delete the calculated points? (It is advisable to save the job before going on)

YES = Delete points
NO = Stop the operation</translation></message>
<message><source>Eliminare i punti sull'asse dello strato di progetto?

SI = Cancella tutto il progetto
NO = Mantieni solo stato attuale e i punti sull'asse di progetto
ANNULLA = Interrompi operazione</source>
<translation>Delete the points on the centreline of the design surface?

YES = Delete the whole design
NO = Keep only the ground and the design points on the centreline
CANCEL = Stop the operation</translation></message>
<message><source>Eliminare il tronco numero %d ?</source>
<translation>Delete stretch number %d ?</translation></message>
<message><source>Eliminare l'elemento "%s" dall'archivio?</source>
<translation>Delete the element "%s" from the archive?</translation></message>
<message><source>Eliminare l'immagine visualizzata?</source>
<translation>Delete the image shown?</translation></message>
<message><source>Eliminare la condizione selezionata dall'archivio?</source>
<translation>Delete the selected condition?</translation></message>
<message><source>Eliminare la piattaforma "%s" dall'archivio?</source>
<translation>Delete the platform "%s" from the archive?</translation></message>
<message><source>Eliminare la riga corrente?</source>
<translation>Delete the current row?</translation></message>
<message><source>Eliminare le %d righe selezionate?</source>
<translation>Delete the %d selected rows?</translation></message>
<message><source>Eliminare le quote di progetto su una singola sezione (%s) ?
"SI"=Annulla il progetto a una singola sezione
"NO"=Annulla il progetto a tutte le sezioni
"ANNULLA"=Termina</source>
<translation>Delete the design elevations in a single section (%s)?
"YES"=Delete the design of this section
"NO"=Delete the design of all sections
"CANCEL"=Leave</translation></message>
<message><source>Eliminare tutti i dati del profilo?</source>
<translation>Delete the whole route?</translation></message>
<message><source>Eliminare tutti i dati del tronco %d ?</source>
<translation>Delete all of stretch %d?</translation></message>
<message><source>Eliminare tutti i dati delle poligonali?</source>
<translation>Delete all data of the polygons?</translation></message>
<message><source>Eliminare tutti i punti?</source>
<translation>Delete all points?</translation></message>
<message><source>Eliminarlo?</source>
<translation>Delete it?</translation></message>
<message><source>Eliminazione punti vicini: eliminati %d punti</source>
<translation>Removal of near points: %d points removed</translation></message>
<message><source>Elli&amp;sse</source>
<translation>&amp;Ellipse</translation></message>
<message><source>Ellisse</source>
<translation>Ellipse</translation></message>
<message><source>Ellissi</source>
<translation>Ellipses</translation></message>
<message><source>Entità del layer PROFILO disegnate due volte, e usate una volta: %d</source>
<translation>Entities of layer PROFILO drawn twice, and used once: %d</translation></message>
<message><source>Entità del layer PROFILO non collegate alle altre, e perciò non usate: %d</source>
<translation>Entities of the layer PROFILO not connected to the others, and so not used: %d</translation></message>
<message><source>Entità divisa</source>
<translation>Entity divided</translation></message>
<message><source>Entità estesa</source>
<translation>Entity extended</translation></message>
<message><source>Entità non trovata</source>
<translation>Entity not found</translation></message>
<message><source>Entità non trovata - Selezionarne un'altra</source>
<translation>No entity found - Select another one</translation></message>
<message><source>Entità non trovata o non valida</source>
<translation>Entity not found or not valid</translation></message>
<message><source>Entità non valida - Reinserire la polilinea:</source>
<translation>Invalid entity - Pick the polyline again:</translation></message>
<message><source>Entità selezionata precedente</source>
<translation>Previous selected entity</translation></message>
<message><source>Entità selezionata successiva</source>
<translation>Next selected entity</translation></message>
<message><source>Entità spezzata</source>
<translation>Entity broken</translation></message>
<message><source>Entità tagliata</source>
<translation>Entity trimmed</translation></message>
<message><source>Entità:</source>
<translation>Entities:</translation></message>
<message><source>Entità: %s - Min(E,N): (%s,%s) - Max(E,N):(%s,%s)</source>
<translation>Entities: %s - Min(E,N): (%s,%s) - Max(E,N):(%s,%s)</translation></message>
<message><source>Equidistanza fra le isoipse (m.) :</source>
<translation>Contour interval (m) :</translation></message>
<message><source>Errore</source>
<translation>Error</translation></message>
<message><source>Errore %s</source>
<translation>Error %s</translation></message>
<message><source>Errore durante il caricamento del file %s</source>
<translation>Error while loading the file %s</translation></message>
<message><source>Errore durante il caricamento: disegno scartato</source>
<translation>Error while loading: drawing discarded</translation></message>
<message><source>Errore durante il caricamento: prototipo scartato</source>
<translation>Error while loading: prototype rejected</translation></message>
<message><source>Errore durante il salvataggio del file</source>
<translation>Error while saving the file</translation></message>
<message><source>Errore durante il salvataggio del file. Impossibile collegarsi con l'applicazione desiderata</source>
<translation>Error while saving the file. The program cannot be linked</translation></message>
<message><source>Errore durante l'import del file: dati non validi</source>
<translation>Error while importing the file: invalid data</translation></message>
<message><source>Errore durante l'import del lavoro: errore sconosciuto</source>
<translation>Error while importing the job: unknown error</translation></message>
<message><source>Errore durante la creazione dei file del nuovo lavoro</source>
<translation>Error while creating the files of the new job</translation></message>
<message><source>Errore durante la generazione del file</source>
<translation>Error while writing the file</translation></message>
<message><source>Errore durante la stampa</source>
<translation>Error while printing</translation></message>
<message><source>Errore durante la stampa del file</source>
<translation>Error while printing the file</translation></message>
<message><source>Errore nel salvataggio della lista dei testi.</source>
<translation>The list of texts could not be saved.</translation></message>
<message><source>Errore nella creazione del file %s alla posizione %s (%s, %s, %s, %s)</source>
<translation>Error creating the file %s at position %s (%s, %s, %s, %s)</translation></message>
<message><source>Errore nella creazione del lavoro %s</source>
<translation>Error creating the job %s</translation></message>
<message><source>Errore nella lettura del file di input!</source>
<translation>Error while reading the input file!</translation></message>
<message><source>Errore: %s con layer non valido</source>
<translation>Error: %s with an invalid layer</translation></message>
<message><source>Errore: %s con tipolinea non valido</source>
<translation>Error: %s with an invalid line type</translation></message>
<message><source>Errore: %s con tratteggio non valido</source>
<translation>Error: %s with an invalid hatch pattern</translation></message>
<message><source>Errore: Area o faccia 3d con meno di 2 vertici</source>
<translation>Error: Area or 3D face with fewer than 2 vertices</translation></message>
<message><source>Errore: Blocco senza nome</source>
<translation>Error: Block without a name</translation></message>
<message><source>Errore: Ellisse con asse maggiore inferiore a quello minore</source>
<translation>Error: Ellipse whose major axis is shorter than the minor one</translation></message>
<message><source>Errore: Entità sconosciuta alla posizione %s</source>
<translation>Error: Unknown entity at position %s</translation></message>
<message><source>Errore: Layer "%s" con tipolinea non valido</source>
<translation>Error: Layer "%s" with an invalid line type</translation></message>
<message><source>Errore: Layer corrente non valido</source>
<translation>Error: Invalid current layer</translation></message>
<message><source>Errore: Polilinea con meno di 2 vertici</source>
<translation>Error: Polyline with fewer than 2 vertices</translation></message>
<message><source>Errore: Stile punto corrente non valido</source>
<translation>Error: Invalid current point style</translation></message>
<message><source>Errore: Stile testo "%s" con fonte non corretta</source>
<translation>Error: Text style "%s" with a wrong font</translation></message>
<message><source>Errore: Stile testo corrente non valido</source>
<translation>Error: Invalid current text style</translation></message>
<message><source>Errore: Stile tratteggio corrente non valido</source>
<translation>Error: Invalid current hatch pattern</translation></message>
<message><source>Errore: Tratteggio con meno di 2 lati</source>
<translation>Error: Hatch with fewer than 2 sides</translation></message>
<message><source>Esamina</source>
<translation>Check all</translation></message>
<message><source>Esc o tasto destro: fine comando</source>
<translation>Esc or right click: end of the command</translation></message>
<message><source>Esci</source>
<translation>Exit</translation></message>
<message><source>Esegui</source>
<translation>Run</translation></message>
<message><source>Esegui il calcolo delle sezioni prima del disegno</source>
<translation>Calculate the sections before drawing</translation></message>
<message><source>Esegui su nuovo disegno</source>
<translation>Make a new drawing</translation></message>
<message><source>Eseguibile:</source>
<translation>Program file:</translation></message>
<message><source>Eseguire il controllo su tutti i lavori?</source>
<translation>Check all jobs?</translation></message>
<message><source>Eseguire la planimetria su un nuovo disegno?</source>
<translation>Draw the plan in a new drawing?</translation></message>
<message><source>Esempio</source>
<translation>Example</translation></message>
<message><source>Esempio:</source>
<translation>Example:</translation></message>
<message><source>Esiste già un lavoro col nome %s
Eliminarlo con l'apposita funzione prima di ricrearlo</source>
<translation>There is already a job named %s
Delete it with its own function before creating it again</translation></message>
<message><source>Esistono dei punti molto lontani dal profilo.
Si desidera aggiornare le progressive a questi punti?</source>
<translation>Some points lie very far from the profile.
Update their chainages too?</translation></message>
<message><source>Esplo&amp;di</source>
<translation>Ex&amp;plode</translation></message>
<message><source>Esplodi</source>
<translation>Explode</translation></message>
<message><source>Esploso</source>
<translation>Exploded</translation></message>
<message><source>Esporta</source>
<translation>Export</translation></message>
<message><source>Esporta i titoli delle colonne</source>
<translation>Export the column titles</translation></message>
<message><source>Esporta in Excel</source>
<translation>Export to Excel</translation></message>
<message><source>Esporta le righe di testo</source>
<translation>Export the lines of text</translation></message>
<message><source>Est</source>
<translation>Easting</translation></message>
<message><source>Est Calcolato</source>
<translation>Calculated easting</translation></message>
<message><source>Est asse</source>
<translation>Easting of centreline</translation></message>
<message><source>Est centro</source>
<translation>Centre easting</translation></message>
<message><source>Est di %s:</source>
<translation>Easting of %s:</translation></message>
<message><source>Est finale</source>
<translation>End easting</translation></message>
<message><source>Est finale:</source>
<translation>End easting:</translation></message>
<message><source>Est fine</source>
<translation>End easting</translation></message>
<message><source>Est immagine</source>
<translation>Image easting</translation></message>
<message><source>Est iniziale</source>
<translation>Start easting</translation></message>
<message><source>Est iniziale:</source>
<translation>Start easting:</translation></message>
<message><source>Est inizio</source>
<translation>Start easting</translation></message>
<message><source>Est maggiore:</source>
<translation>Maximum easting:</translation></message>
<message><source>Est minore:</source>
<translation>Minimum easting:</translation></message>
<message><source>Est reale</source>
<translation>Real easting</translation></message>
<message><source>Est vertice</source>
<translation>Vertex easting</translation></message>
<message><source>Est, Nord, Quota, Sezione</source>
<translation>Easting, Northing, Elevation, Section</translation></message>
<message><source>Est,Nord,Quota,Nota</source>
<translation>East,North,Elevation,Note</translation></message>
<message><source>Est,Nord,Quota,X,Num,Nota</source>
<translation>East,North,Elevation,X,Num,Note</translation></message>
<message><source>Est:</source>
<translation>Easting:</translation></message>
<message><source>Estendi</source>
<translation>Extend</translation></message>
<message><source>Estensione</source>
<translation>Extent</translation></message>
<message><source>Estensione del file non valida</source>
<translation>The file extension is not valid</translation></message>
<message><source>Estensione del nome lavoro non valida</source>
<translation>The extension of the job name is not valid</translation></message>
<message><source>Esterno (tornanti) - O</source>
<translation>Outside (hairpins) - O</translation></message>
<message><source>Esteso</source>
<translation>Extended</translation></message>
<message><source>Estrapola i vertici (punti notevoli)</source>
<translation>Derive the vertices (principal points)</translation></message>
<message><source>Estrapola i vertici planimetrici del profilo in curve e rettifili</source>
<translation>Find the plan vertices of the profile among curves and straights</translation></message>
<message><source>Estremo bonifica</source>
<translation>Edge of soil replacement</translation></message>
<message><source>Estremo fisso (V, 1, 2)</source>
<translation>Fixed end (V both, 1 start, 2 end)</translation></message>
<message><source>Est¦direzione</source>
<translation>East</translation></message>
<message><source>Etichetta:</source>
<translation>Tag:</translation></message>
<message><source>Ettometriche</source>
<translation>Hectometres</translation></message>
<message><source>Evidenziare il vertice sul quale inserire la nuova curva</source>
<translation>Select the vertex for the new curve</translation></message>
<message><source>FACCIA 3D</source>
<translation>3D FACE</translation></message>
<message><source>FILE DI SUPPORTO</source>
<translation>SUPPORT FILES</translation></message>
<message><source>FLAG</source>
<translation>FLAG</translation></message>
<message><source>FUSIONE DI CURVE CONSECUTIVE</source>
<translation>MERGE CONSECUTIVE CURVES</translation></message>
<message><source>Facce 3D</source>
<translation>3D faces</translation></message>
<message><source>Faccia 3D</source>
<translation>3D face</translation></message>
<message><source>Faccia3D Acad</source>
<translation>3D face for AutoCAD</translation></message>
<message><source>Faccia3D esteso</source>
<translation>Extended 3D face</translation></message>
<message><source>Fattore di correzione (%)</source>
<translation>Correction factor (%)</translation></message>
<message><source>Fattore di larghezza:</source>
<translation>Width factor:</translation></message>
<message><source>Fattore di scala in larghezza:</source>
<translation>Width factor:</translation></message>
<message><source>Fattore ingran.:</source>
<translation>Scale:</translation></message>
<message><source>Fattore ingrandimento tratteggi: </source>
<translation>Scale of hatch patterns: </translation></message>
<message><source>Fattore moltiplicativo Est:</source>
<translation>Easting scale factor:</translation></message>
<message><source>Fattore moltiplicativo Nord:</source>
<translation>Northing scale factor:</translation></message>
<message><source>Fattore moltiplicativo:</source>
<translation>Factor:</translation></message>
<message><source>Fattore per lo zoom +/-:</source>
<translation>Factor of zoom +/-:</translation></message>
<message><source>Fattore scala X (est):</source>
<translation>X scale factor (easting):</translation></message>
<message><source>Fattore scala Y (nord):</source>
<translation>Y scale factor (northing):</translation></message>
<message><source>Fattore scala Z (quota):</source>
<translation>Z scale factor (elevation):</translation></message>
<message><source>Fax:</source>
<translation>Fax:</translation></message>
<message><source>Febbraio</source>
<translation>February</translation></message>
<message><source>File</source>
<translation>File</translation></message>
<message><source>File %s</source>
<translation>%s File</translation></message>
<message><source>File %s non aggiornato: %s</source>
<translation>File %s not updated: %s</translation></message>
<message><source>File %s non trovato !</source>
<translation>File %s not found!</translation></message>
<message><source>File %s non trovato!</source>
<translation>File %s not found!</translation></message>
<message><source>File %s occupato o non corretto</source>
<translation>File %s in use or not correct</translation></message>
<message><source>File %s occupato o non corretto
(%s)

Rifare l'elenco dai lavori presenti, senza i loro dati generali?
Il file attuale resta come %s.</source>
<translation>File %s in use or damaged
(%s)

Make the list again from the jobs found, without their general data?
The current file is kept as %s.</translation></message>
<message><source>File ASCII</source>
<translation>ASCII file</translation></message>
<message><source>File DXF</source>
<translation>DXF file</translation></message>
<message><source>File DXF (*.dxf *.DXF);;Tutti i file (*)</source>
<translation>DXF files (*.dxf *.DXF);;All files (*)</translation></message>
<message><source>File DXF con il modello</source>
<translation>DXF file with the model</translation></message>
<message><source>File DXF con il profilo (Layer PROFILO)</source>
<translation>DXF file with the profile (layer PROFILO)</translation></message>
<message><source>File DXF con la sezione</source>
<translation>DXF file with the section</translation></message>
<message><source>File DXF da trasformare in blocco:</source>
<translation>DXF file to make a block of:</translation></message>
<message><source>File DXF del modello (Layer CURVEZ)</source>
<translation>DXF file of the model (layer CURVEZ)</translation></message>
<message><source>File Excel</source>
<translation>Excel files</translation></message>
<message><source>File Mosaico</source>
<translation>Image set</translation></message>
<message><source>File PDF</source>
<translation>PDF file</translation></message>
<message><source>File Trelvo.INI non trovato in %s</source>
<translation>File Trelvo.INI not found in %s</translation></message>
<message><source>File ascii</source>
<translation>ASCII files</translation></message>
<message><source>File da generare:</source>
<translation>File to write:</translation></message>
<message><source>File da importare:</source>
<translation>File to import:</translation></message>
<message><source>File dei tipi di linea</source>
<translation>Line type file</translation></message>
<message><source>File di Tipolinea</source>
<translation>Line type files</translation></message>
<message><source>File di font</source>
<translation>Font files</translation></message>
<message><source>File di stampa</source>
<translation>Print file</translation></message>
<message><source>File di testo</source>
<translation>Text file</translation></message>
<message><source>File di tratteggio</source>
<translation>Hatch pattern files</translation></message>
<message><source>File indice dei lavori %s: verificato</source>
<translation>Index of jobs %s: checked</translation></message>
<message><source>File non installati:</source>
<translation>Files not installed:</translation></message>
<message><source>File non trovato</source>
<translation>File not found</translation></message>
<message><source>File non trovato: </source>
<translation>File not found: </translation></message>
<message><source>File precedenti, conservati con un altro nome:</source>
<translation>Earlier files, kept under another name:</translation></message>
<message><source>File principale del lavoro:</source>
<translation>Main file of the job:</translation></message>
<message><source>File prototipo</source>
<translation>Prototype file</translation></message>
<message><source>File:</source>
<translation>File:</translation></message>
<message><source>Files Autosalvataggio</source>
<translation>Autosave files</translation></message>
<message><source>Files DWG</source>
<translation>DWG files</translation></message>
<message><source>Files DXF</source>
<translation>DXF files</translation></message>
<message><source>Filtra elementi</source>
<translation>Filter elements</translation></message>
<message><source>Filtra tronco</source>
<translation>Filter stretch</translation></message>
<message><source>Fincatura</source>
<translation>Data table</translation></message>
<message><source>Fine</source>
<translation>End</translation></message>
<message><source>Fine (D)</source>
<translation>End (D)</translation></message>
<message><source>Fine ciglio</source>
<translation>Edge end</translation></message>
<message><source>Fine curva circolare alla distanza progressiva: m. %.3f</source>
<translation>End of the circular curve at chainage: %.3f m</translation></message>
<message><source>Fine della curva coordinate (E,N): (%.3f,%.3f)</source>
<translation>End of the curve, coordinates (E,N): (%.3f,%.3f)</translation></message>
<message><source>Fine inserimento tronco %d - %d punti</source>
<translation>End of stretch %d - %d points</translation></message>
<message><source>Fine inserimento. Inseriti %d punti</source>
<translation>End of input. %d points inserted</translation></message>
<message><source>Fine rettifilo di costruzione=</source>
<translation>End of the construction straight=</translation></message>
<message><source>Fine tracciato sezione</source>
<translation>End of section trace</translation></message>
<message><source>Fine tracciolino</source>
<translation>End of the trial line</translation></message>
<message><source>Finestra</source>
<translation>Window</translation></message>
<message><source>Finestra Di &amp;Testo...</source>
<translation>&amp;Text Window...</translation></message>
<message><source>Finestra Orizzontale</source>
<translation>Horizontal Window</translation></message>
<message><source>Finestra Verticale</source>
<translation>Vertical Window</translation></message>
<message><source>Finestra di testo</source>
<translation>Text window</translation></message>
<message><source>Finestra imposta Osnap</source>
<translation>Object snap settings</translation></message>
<message><source>Foglio:</source>
<translation>Paper:</translation></message>
<message><source>Foglio: %s Scala 1 : %s</source>
<translation>Sheet: %s Scale 1 : %s</translation></message>
<message><source>Fondazione (3)</source>
<translation>Foundation (3)</translation></message>
<message><source>Fondazione stabilizzata</source>
<translation>Stabilised base</translation></message>
<message><source>Font</source>
<translation>Font</translation></message>
<message><source>Font attualmente impostato:</source>
<translation>Current font:</translation></message>
<message><source>Font del testo:</source>
<translation>Text font:</translation></message>
<message><source>Font dello stile STANDARD nei nuovi disegni</source>
<translation>Font of the style STANDARD in new drawings</translation></message>
<message><source>Font predefinito:</source>
<translation>Default font:</translation></message>
<message><source>Font sostituiti: %s</source>
<translation>Fonts replaced: %s</translation></message>
<message><source>Font:</source>
<translation>Font:</translation></message>
<message><source>Fonte</source>
<translation>Font</translation></message>
<message><source>Formati</source>
<translation>Formats</translation></message>
<message><source>Formato :</source>
<translation>Format:</translation></message>
<message><source>Formato angoli:</source>
<translation>Unit of angles:</translation></message>
<message><source>Formato area:</source>
<translation>Areas:</translation></message>
<message><source>Formato blocchi:</source>
<translation>Blocks:</translation></message>
<message><source>Formato colonne:</source>
<translation>Columns:</translation></message>
<message><source>Formato colori:</source>
<translation>Colours:</translation></message>
<message><source>Formato del DXF:</source>
<translation>DXF format:</translation></message>
<message><source>Formato dell'eseguibile non corretto</source>
<translation>Not a valid program file</translation></message>
<message><source>Formato delle coordinate non valido: </source>
<translation>Invalid format of coordinates: </translation></message>
<message><source>Formato faccia 3D:</source>
<translation>3D faces:</translation></message>
<message><source>Formato foglio:</source>
<translation>Paper size:</translation></message>
<message><source>Formato fonti:</source>
<translation>Fonts:</translation></message>
<message><source>Formato gestori entità:</source>
<translation>Entity handles:</translation></message>
<message><source>Formato layer:</source>
<translation>Layers:</translation></message>
<message><source>Formato punto:</source>
<translation>Points:</translation></message>
<message><source>Formato tipolinea:</source>
<translation>Line types:</translation></message>
<message><source>Formato tratteggio:</source>
<translation>Hatches:</translation></message>
<message><source>Formato:</source>
<translation>Format:</translation></message>
<message><source>Formula classica</source>
<translation>Mean end areas</translation></message>
<message><source>Formula classica: la media delle aree di due sezioni consecutive per la loro distanza.</source>
<translation>Mean end areas: the mean of the areas of two consecutive sections times their distance.</translation></message>
<message><source>Formula per il calcolo allargamento: %s</source>
<translation>Formula of the widening: %s</translation></message>
<message><source>Fosso</source>
<translation>Ditch</translation></message>
<message><source>Fra %s e %s, m %.3f, il volume non è in nessun totale: scavo %.3f, riporto %.3f. Lo calcola una sezione sul confine in ognuno dei due tronchi.</source>
<translation>Between %s and %s, %.3f m, the volume is in no total: cut %.3f, fill %.3f. A section on the boundary in each of the two stretches computes it.</translation></message>
<message><source>Franco</source>
<translation>Depth</translation></message>
<message><source>Franco max.</source>
<translation>Max. depth</translation></message>
<message><source>Franco max.: m.</source>
<translation>Max. depth (m):</translation></message>
<message><source>Franco min.</source>
<translation>Min. depth</translation></message>
<message><source>Franco min.: m.</source>
<translation>Min. depth (m):</translation></message>
<message><source>Franco: m.</source>
<translation>Depth (m):</translation></message>
<message><source>Freccia massima (freccia sul vertice) m. : %.3f</source>
<translation>Maximum offset (at the vertex): %.3f m</translation></message>
<message><source>Fucsia</source>
<translation>Fuchsia</translation></message>
<message><source>Fusione delle curve planimetriche simili e consecutive</source>
<translation>Merge similar plan curves that follow each other</translation></message>
<message><source>Fusione-somma di due tronchi</source>
<translation>Joins two stretches</translation></message>
<message><source>GENERA FILE ASCII</source>
<translation>WRITE ASCII FILE</translation></message>
<message><source>GENERALI</source>
<translation>GENERAL</translation></message>
<message><source>GENERAZIONE DI UN PARALLELEPIPEDO DA 3 PUNTI</source>
<translation>PARALLELOGRAM FROM 3 POINTS</translation></message>
<message><source>GRIGLIA</source>
<translation>GRID</translation></message>
<message><source>Galleria (20)</source>
<translation>Tunnel (20)</translation></message>
<message><source>Gamma=</source>
<translation>Gamma=</translation></message>
<message><source>Genera</source>
<translation>Write</translation></message>
<message><source>Genera File Ascii</source>
<translation>Write an ASCII File</translation></message>
<message><source>Genera file Ascii</source>
<translation>Write ASCII file</translation></message>
<message><source>Gennaio</source>
<translation>January</translation></message>
<message><source>Geologo</source>
<translation>Geologist</translation></message>
<message><source>Geometra</source>
<translation>Surveyor</translation></message>
<message><source>Geotronics-Geodimeter</source>
<translation>Geotronics-Geodimeter</translation></message>
<message><source>Gestione</source>
<translation>Manage</translation></message>
<message><source>Gestione blocchi</source>
<translation>Block manager</translation></message>
<message><source>Gestione del tronco (creazione - modifica - eliminazione)</source>
<translation>Makes, changes and deletes stretches</translation></message>
<message><source>Gestione delle scritte sovrapposte :</source>
<translation>Overlapping texts:</translation></message>
<message><source>Gestione layer</source>
<translation>Layer manager</translation></message>
<message><source>Gestione opere d'arte</source>
<translation>Structures</translation></message>
<message><source>Gestore colore</source>
<translation>Colour manager</translation></message>
<message><source>Gestore:</source>
<translation>Handle:</translation></message>
<message><source>Giallo</source>
<translation>Yellow</translation></message>
<message><source>Giovedì</source>
<translation>Thursday</translation></message>
<message><source>Giugno</source>
<translation>June</translation></message>
<message><source>Giù</source>
<translation>Down</translation></message>
<message><source>Gradonatura</source>
<translation>Benching</translation></message>
<message><source>Grandi</source>
<translation>Large</translation></message>
<message><source>Grandissimi</source>
<translation>Very large</translation></message>
<message><source>Grassetto</source>
<translation>Bold</translation></message>
<message><source>Grigio</source>
<translation>Grey</translation></message>
<message><source>Griglia</source>
<translation>Grid</translation></message>
<message><source>Griglia impostata correttamente</source>
<translation>Grid set</translation></message>
<message><source>Griglia orizzontale</source>
<translation>Horizontal grid</translation></message>
<message><source>Griglia verticale</source>
<translation>Vertical grid</translation></message>
<message><source>Gruppo</source>
<translation>Group</translation></message>
<message><source>Guida Rapida</source>
<translation>Quick Guide</translation></message>
<message><source>Guida Rapida ...</source>
<translation>&amp;Quick Guide ...</translation></message>
<message><source>Hb:</source>
<translation>Hb:</translation></message>
<message><source>Hc:</source>
<translation>Hc:</translation></message>
<message><source>I campi %s non sono più previsti: restano in %s</source>
<translation>The fields %s are no longer in use: they stay in %s</translation></message>
<message><source>I due raggi devono essere diversi</source>
<translation>The two radii must differ</translation></message>
<message><source>I due rettifili sono allineati</source>
<translation>The two straights lie in line</translation></message>
<message><source>I due segmenti sono paralleli: impossibile trovare l'intersezione</source>
<translation>The two segments are parallel: there is no intersection</translation></message>
<message><source>I fattori di scala devono essere diversi da zero</source>
<translation>The scale factors must not be zero</translation></message>
<message><source>I lati di questo vertice hanno più rettifili: vanno spostati uno a uno</source>
<translation>The sides of this vertex have several straights: move these one by one</translation></message>
<message><source>I layer congelati o eliminati non possono essere resi correnti</source>
<translation>Frozen or deleted layers cannot be made current</translation></message>
<message><source>I layer contenenti oggetti, il layer corrente ed il layer 0 non possono essere eliminati</source>
<translation>Layers that contain objects, the current layer and layer 0 cannot be deleted</translation></message>
<message><source>I punti non sono ancora stati rinumerati. Rinumerarli adesso?</source>
<translation>The points have not been renumbered yet. Renumber them now?</translation></message>
<message><source>I testi non possono contenere formati di numeri come %.2f</source>
<translation>The texts cannot contain number formats such as %.2f</translation></message>
<message><source>I totali fra %s e %s arrivano alla superficie finita. Fino al fondo di %s: scavo %.3f, riporto %.3f (coppia %s e %s).</source>
<translation>The totals between %s and %s reach to the finished road. To the bottom of %s: cut %.3f, fill %.3f (pair %s and %s).</translation></message>
<message><source>I valori inseriti non sono ancora stati applicati. Applicarli adesso?</source>
<translation>The values entered have not been applied yet. Apply them now?</translation></message>
<message><source>I&amp;NDICIZZAZIONE/RINUMERAZIONE ARCHIVIO PUNTI...</source>
<translation>SORT/RE&amp;NUMBER POINTS...</translation></message>
<message><source>ID, Est, Nord, Quota, Sezione</source>
<translation>ID, Easting, Northing, Elevation, Section</translation></message>
<message><source>ID, Est, Nord, Quota, Sezione, Nota</source>
<translation>ID, Easting, Northing, Elevation, Section, Note</translation></message>
<message><source>ID, Nord, Est, Quota, Sezione</source>
<translation>ID, Northing, Easting, Elevation, Section</translation></message>
<message><source>ID, Nord, Est, Quota, Sezione, Nota</source>
<translation>ID, Northing, Easting, Elevation, Section, Note</translation></message>
<message><source>IMMAGINE:</source>
<translation>IMAGE:</translation></message>
<message><source>IMPORTA &amp;CURVE DI LIVELLO ...</source>
<translation>IMPORT &amp;CONTOUR LINES ...</translation></message>
<message><source>IMPORTA DA POLILINEE E ARCHI</source>
<translation>IMPORT FROM POLYLINES AND ARCS</translation></message>
<message><source>IMPORTA DA TRACCIATO</source>
<translation>IMPORT FROM ALIGNMENT</translation></message>
<message><source>IMPORTA DA Vardo QUENDO &amp;8.x ...</source>
<translation>IMPORT FROM Vardo QUENDO &amp;8.x ...</translation></message>
<message><source>IMPORTA SEZIONI DA DXF</source>
<translation>IMPORT SECTIONS FROM DXF</translation></message>
<message><source>IMPORTA SEZIONI DA LINEE ESISTENTI

Calcolare in automatico la quota sull'asse dei punti?

N.B.: Questa funzione risulta utile con linee 3D agganciate ai punti quotati del terreno.</source>
<translation>IMPORT SECTIONS FROM EXISTING LINES

Calculate the elevation of the points on the centreline automatically?

Note: this is useful with 3D lines that are snapped to the ground points with elevations.</translation></message>
<message><source>IMPOSTA &amp;LAVORO ...</source>
<translation>SET &amp;JOB ...</translation></message>
<message><source>IMPOSTA &amp;STRATI ...</source>
<translation>SET &amp;SURFACES ...</translation></message>
<message><source>IMPOSTA &amp;TRONCO ...</source>
<translation>SET ROUTE S&amp;TRETCH ...</translation></message>
<message><source>IMPOSTA GRIGLIA</source>
<translation>SET GRID</translation></message>
<message><source>IMPOSTA ROTAZIONE UCS</source>
<translation>SET UCS ROTATION</translation></message>
<message><source>IMPOSTA/ANNULLA QUOTA STRATO</source>
<translation>SET/CLEAR SURFACE ELEVATION</translation></message>
<message><source>INFORMAZIONI SULLO STATO DEL SISTEMA E Vardo</source>
<translation>INFORMATION ON THE STATE OF THE SYSTEM AND Vardo</translation></message>
<message><source>INPUT DA FILE &amp;ASCII</source>
<translation>INPUT FROM &amp;ASCII FILE</translation></message>
<message><source>INPUT DA FILE D&amp;XF</source>
<translation>INPUT FROM &amp;DXF FILE</translation></message>
<message><source>INPUT DA Tolvan  ...</source>
<translation>INPUT FROM &amp;Tolvan  ...</translation></message>
<message><source>INPUT DA Vardo LENDRA ...</source>
<translation>INPUT FROM &amp;Vardo LENDRA ...</translation></message>
<message><source>INSERIMENTO CURVE ALTIMETRICHE</source>
<translation>INSERT VERTICAL CURVES</translation></message>
<message><source>INSERIMENTO CURVE PLANIMETRICHE</source>
<translation>INSERT HORIZONTAL CURVES</translation></message>
<message><source>INSERIMENTO ELEMENTI</source>
<translation>INSERT ELEMENTS</translation></message>
<message><source>INSERIMENTO PUNTI DA GRAFICA</source>
<translation>INSERT POINTS FROM DRAWING</translation></message>
<message><source>INSERIMENTO PUNTI MANUALE</source>
<translation>INSERT POINTS BY HAND</translation></message>
<message><source>INSERIMENTO RETTIFILI</source>
<translation>INSERT STRAIGHTS</translation></message>
<message><source>INSERIMENTO SEZIONI</source>
<translation>INSERT SECTIONS</translation></message>
<message><source>INTERSEZIONE DI 2 ALLINEAMENTI</source>
<translation>INTERSECTION OF 2 ALIGNMENTS</translation></message>
<message><source>INTERSEZIONE DI DUE ALLINEAMENTI</source>
<translation>INTERSECTION OF TWO ALIGNMENTS</translation></message>
<message><source>INTERSEZIONE PERPENDICOLARE AD AB DAL PUNTO P</source>
<translation>PERPENDICULAR TO AB FROM THE POINT P</translation></message>
<message><source>Ignora l'allargamento in curva se inferiore a metri:</source>
<translation>Ignore widening in curves below (m):</translation></message>
<message><source>Ignora se punti asse doppi </source>
<translation>Ignore duplicate centreline points</translation></message>
<message><source>Il DWG esiste già! Sovrascriverlo?</source>
<translation>The DWG already exists! Overwrite it?</translation></message>
<message><source>Il blocco %s non è stato caricato perché già presente!</source>
<translation>The block %s was not loaded because there is one already!</translation></message>
<message><source>Il blocco non può essere sostituito perché è collegato con attributi</source>
<translation>The block cannot be replaced because it has attributes</translation></message>
<message><source>Il blocco è usato nel disegno corrente. </source>
<translation>The block is used in the current drawing. </translation></message>
<message><source>Il cerchio minore deve stare dentro il maggiore: ne sporge di %s</source>
<translation>The smaller circle must lie inside the larger one: it sticks out by %s</translation></message>
<message><source>Il disegno aperto non ha ancora un file.</source>
<translation>The open drawing has no file yet.</translation></message>
<message><source>Il disegno aperto non mostra la strada: cambia solo il lavoro</source>
<translation>The open drawing does not show the road: only the job changes</translation></message>
<message><source>Il disegno aperto resta %s.</source>
<translation>The open drawing is still %s.</translation></message>
<message><source>Il disegno corrente contiene già una planimetria del lavoro.</source>
<translation>The current drawing already contains a plan of the job.</translation></message>
<message><source>Il disegno corrente contiene la planimetria di progetto, con le sue scritte.</source>
<translation>The current drawing contains the plan of the design, with its texts.</translation></message>
<message><source>Il disegno corrente contiene profili o sezioni.</source>
<translation>The current drawing contains profiles or sections.</translation></message>
<message><source>Il disegno da spedire non ha un nome! Usare prima la funzione SALVA o APRI.</source>
<translation>The drawing to send has no name! Use SAVE or OPEN first.</translation></message>
<message><source>Il disegno del lavoro non è tra i file copiati. Resta in %s</source>
<translation>The drawing of the job is not among the copied files. It stays in %s</translation></message>
<message><source>Il disegno non ha estensione</source>
<translation>The drawing has no extents</translation></message>
<message><source>Il disegno non ha quote in %d punti di terreno su %d, e nemmeno il rilievo: restano senza, da scrivere in SEZIONI &gt; EDITA SEZIONE.</source>
<translation>The drawing has no elevations for %d ground points of %d, nor has the survey: they stay without, to be typed in SECTIONS &gt; EDIT SECTION.</translation></message>
<message><source>Il disegno è stato modificato! Salvare le modifiche?</source>
<translation>The drawing has changed! Save the changes?</translation></message>
<message><source>Il disegno è troppo esteso per poter effettuare lo zoom estensione! Lo zoom verrà impostato al massimo valore possibile</source>
<translation>The drawing is too large to show it whole! The view is set to the widest possible</translation></message>
<message><source>Il fattore di correzione deve essere maggiore di zero</source>
<translation>The correction factor must be above zero</translation></message>
<message><source>Il fattore di correzione non è valido</source>
<translation>The correction factor is not valid</translation></message>
<message><source>Il fattore di ingrandimento deve essere maggiore di zero</source>
<translation>The scale must be greater than zero</translation></message>
<message><source>Il fattore di ingrandimento non può essere negativo</source>
<translation>The scale must be greater than zero</translation></message>
<message><source>Il fattore di ingrandimento non è corretto</source>
<translation>The scale is not a number</translation></message>
<message><source>Il fattore di larghezza deve essere maggiore di zero</source>
<translation>The width factor must be greater than zero</translation></message>
<message><source>Il fattore di larghezza non è corretto</source>
<translation>The width factor is not a number</translation></message>
<message><source>Il fattore di zoom deve essere maggiore di uno</source>
<translation>The zoom factor must be greater than one</translation></message>
<message><source>Il fattore di zoom non è corretto</source>
<translation>The zoom factor is not a number</translation></message>
<message><source>Il file %s è incompleto: si interrompe dopo %d entità. Caricare questa parte?</source>
<translation>The file %s is incomplete: it breaks off after %d entities. Load this part?</translation></message>
<message><source>Il file contiene un altro disegno.</source>
<translation>The file holds another drawing.</translation></message>
<message><source>Il file del disegno avrà solo %d decimali.</source>
<translation>The file of the drawing will have only %d decimals.</translation></message>
<message><source>Il file del disegno sarà in un formato per altri programmi, che non conserva tutto.</source>
<translation>The drawing will be saved in a format for other programs, which does not keep everything.</translation></message>
<message><source>Il file delle informazioni sul lavoro non è stato trovato!
Ne viene creato uno con le informazioni di default</source>
<translation>The job information file was not found!
One with the default information is created</translation></message>
<message><source>Il file esiste già. Sovrascrivere?</source>
<translation>The file already exists. Overwrite it?</translation></message>
<message><source>Il file non contiene polilinee con i punti della sezione</source>
<translation>The file has no polylines with the points of the section</translation></message>
<message><source>Il file non contiene tipi di linea utilizzabili</source>
<translation>The file contains no usable line types</translation></message>
<message><source>Il file non contiene tratteggi utilizzabili</source>
<translation>The file contains no usable hatch patterns</translation></message>
<message><source>Il file non è un elenco di pagine, o è danneggiato</source>
<translation>The file is not a list of pages, or it is damaged</translation></message>
<message><source>Il file non è una tabella DBF</source>
<translation>The file is not a DBF table</translation></message>
<message><source>Il file ricevuto è incompleto o diverso da quello pubblicato: non viene installato.</source>
<translation>The file received is incomplete or differs from the one published: it will not be installed.</translation></message>
<message><source>Il file scelto non è ancora stato importato. Importarlo adesso?</source>
<translation>The chosen file has not been imported yet. Import it now?</translation></message>
<message><source>Il file sul server è più grande di quanto dichiarato: l'aggiornamento è stato interrotto.</source>
<translation>The file on the server is larger than declared: the update was stopped.</translation></message>
<message><source>Il file è danneggiato: contiene %d righe su %d</source>
<translation>The file is damaged: it holds %d of %d rows</translation></message>
<message><source>Il file è incompleto</source>
<translation>The file is incomplete</translation></message>
<message><source>Il file è una copia ridotta, per altri programmi.</source>
<translation>The file is a reduced copy, for other programs.</translation></message>
<message><source>Il file è una copia ridotta: il disegno resta da salvare</source>
<translation>The file is a reduced copy: the drawing is still to be saved</translation></message>
<message><source>Il formato scelto per il file non può contenere tutto. Mancano: %s</source>
<translation>The chosen format cannot hold everything. Missing: %s</translation></message>
<message><source>Il franco massimo deve essere maggiore del franco minimo</source>
<translation>The maximum depth must be more than the minimum depth</translation></message>
<message><source>Il franco non può essere negativo</source>
<translation>The depth cannot be negative</translation></message>
<message><source>Il lavoro che viene sostituito ha la stessa data: %s.</source>
<translation>The job that is replaced has the same date: %s.</translation></message>
<message><source>Il lavoro che viene sostituito è più recente: è del %s, questo del %s.</source>
<translation>The job that is replaced is newer: it is of %s, this one of %s.</translation></message>
<message><source>Il lavoro che viene sostituito è più vecchio: è del %s, questo del %s.</source>
<translation>The job that is replaced is older: it is of %s, this one of %s.</translation></message>
<message><source>Il lavoro contiene già dei dati:</source>
<translation>The job already holds data:</translation></message>
<message><source>Il lavoro corrente è %s. Impostare %s?</source>
<translation>The current job is %s. Make %s the current one?</translation></message>
<message><source>Il lavoro deve essere creato nella directory dei lavori</source>
<translation>The job must be created in the jobs folder</translation></message>
<message><source>Il lavoro non ha ancora lo strato %s di questo muro: si aggiunge usandolo</source>
<translation>The job doesn't have the surface %s of this wall yet: it is added when the wall is used</translation></message>
<message><source>Il lavoro è già in questa cartella: sceglierne un'altra</source>
<translation>The job is already in this folder: choose another one</translation></message>
<message><source>Il layer %s è congelato</source>
<translation>The layer %s is frozen</translation></message>
<message><source>Il layer selezionato non può essere eliminato</source>
<translation>The selected layer cannot be deleted</translation></message>
<message><source>Il layer selezionato non può essere impostato come corrente</source>
<translation>The selected layer cannot be made current</translation></message>
<message><source>Il modello non ha linee dove la strada ha già un terreno: %s.

Cancellare anche quello? Al suo posto il terreno andrebbe diritto da un capo all'altro.</source>
<translation>The model has no lines where the road already has a ground: %s.

Delete that, too? In its place the ground would run straight from one end to the other.</translation></message>
<message><source>Il nome del file principale è PR, tre cifre e .INF o .DBF</source>
<translation>The name of the main file is PR, three digits and .INF or .DBF</translation></message>
<message><source>Il nome del lavoro deve essere lungo massimo 8 caratteri</source>
<translation>The name of a job has at most 8 characters</translation></message>
<message><source>Il nome del layer deve avere almeno un carattere</source>
<translation>The name of a layer must have at least one character</translation></message>
<message><source>Il nome del layer deve essere univoco</source>
<translation>The name of the layer must be unique</translation></message>
<message><source>Il nome del tipo di linea deve essere univoco</source>
<translation>The name of the line type must be unique</translation></message>
<message><source>Il nome della cartella dei dati contiene caratteri non ammessi: sceglierne un'altra.</source>
<translation>The name of the data folder has characters that are not allowed: choose another one.</translation></message>
<message><source>Il nome della directory contiene caratteri non ammessi</source>
<translation>The name of the folder holds characters that are not allowed</translation></message>
<message><source>Il numero di sezioni non è corretto!</source>
<translation>The number of sections is not right!</translation></message>
<message><source>Il numero di spazi di separazione immesso non è corretto!</source>
<translation>The number of spaces is not right!</translation></message>
<message><source>Il numero di tratti deve essere maggiore di 1</source>
<translation>The number of parts must be greater than 1</translation></message>
<message><source>Il numero di tratti non può superare %s</source>
<translation>The number of parts cannot exceed %s</translation></message>
<message><source>Il numero di vertici deve essere maggiore di zero</source>
<translation>The number of vertices must be greater than zero</translation></message>
<message><source>Il numero non entra nel campo (%d cifre)</source>
<translation>The number doesn't fit the field (%d digits)</translation></message>
<message><source>Il parametro deve essere maggiore di zero</source>
<translation>The parameter must be greater than zero</translation></message>
<message><source>Il percorso del lavoro non ha ancora vertici</source>
<translation>The route of the job has no vertices yet</translation></message>
<message><source>Il percorso deve girare dalla stessa parte ai due capi del rettifilo</source>
<translation>The route must turn to the same side at both ends of the straight</translation></message>
<message><source>Il percorso resta com'era.</source>
<translation>The route stays as it was.</translation></message>
<message><source>Il percorso è cambiato dopo l'inizio del comando: ripeterlo.</source>
<translation>The route has changed since the command began: please repeat it.</translation></message>
<message><source>Il percorso, le livellette, il terreno, gli elementi o le regole sono cambiati</source>
<translation>The route, the grade lines, the ground, the elements or the rules have changed</translation></message>
<message><source>Il profilo aveva già l'asse di questi tronchi, che resta com'era: %s</source>
<translation>The profile already had the centreline of these stretches, which stays as it was: %s</translation></message>
<message><source>Il profilo esistente verrà cancellato: elementi %d, sezioni %d, punti %d, vertici di livelletta %d, curve altimetriche %d, sezioni con il corpo stradale %d.
Per portare la strada su un altro asse c'è IMPORTA DA TRACCIATO.
Continuare?</source>
<translation>The existing profile will be deleted: elements %d, sections %d, points %d, grade line vertices %d, vertical curves %d, sections with a road body %d.
To move the road to another centreline use IMPORT FROM ALIGNMENT.
Continue?</translation></message>
<message><source>Il profilo ha un solo tronco.</source>
<translation>The route has only one stretch.</translation></message>
<message><source>Il profilo non ha curve circolari planimetriche.</source>
<translation>The route has no circular curves in the plan.</translation></message>
<message><source>Il progetto di queste sezioni segue la livelletta e resta com'è: %s

Le sue quote si cambiano con EDITA LIVELLETTE.</source>
<translation>The design of these sections follows the grade line and stays as it is: %s

Its elevations are changed with EDIT GRADE LINES.</translation></message>
<message><source>Il progetto di queste sezioni è stato corretto a mano o importato dopo la costruzione: %s

Costruirle di nuovo? Le correzioni si perdono.

NO = Restano come sono, e si costruiscono solo le altre.</source>
<translation>The design of these sections was corrected by hand or imported after it was built: %s

Build them again? The corrections are lost.

NO = They stay as they are, and only the others are built.</translation></message>
<message><source>Il progetto segue la livelletta. Fra le sezioni scelte ci sono suoi vertici: con loro cambiano anche altre sezioni (%d).

Continuare?</source>
<translation>The design follows the grade line. Vertices of it are among the chosen sections: other sections change with them (%d).

Continue?</translation></message>
<message><source>Il programma non è stato chiuso regolarmente. C'è una copia di sicurezza del disegno %s, del %s:
%s

Aprirla?</source>
<translation>The program was not closed properly. There is a safety copy of the drawing %s, of %s:
%s

Open it?</translation></message>
<message><source>Il programma è già aggiornato.</source>
<translation>The program is up to date.</translation></message>
<message><source>Il punto %s non è nell'archivio dei punti</source>
<translation>The point %s is not in the points archive</translation></message>
<message><source>Il punto %s sul raster ha coordinate (%s,%s)</source>
<translation>Point %s has the raster coordinates (%s,%s)</translation></message>
<message><source>Il punto %s sul raster ha coordinate (N,E)=(%s,%s)</source>
<translation>Point %s has the raster coordinates (N,E)=(%s,%s)</translation></message>
<message><source>Il punto %s è più volte nell'archivio dei punti: vale il primo</source>
<translation>The point %s is in the points archive more than once: the first one counts</translation></message>
<message><source>Il punto P1 ha coordinate reali (N,E)=(%s,%s)</source>
<translation>Point P1 has the real coordinates (N,E)=(%s,%s)</translation></message>
<message><source>Il punto P3 ha coordinate reali (N,E)=(%s,%s)</source>
<translation>Point P3 has the real coordinates (N,E)=(%s,%s)</translation></message>
<message><source>Il punto agganciato prende la quota dell'entità</source>
<translation>The snapped point takes the elevation of the entity</translation></message>
<message><source>Il punto derivato P2 ha coordinate reali (N,E)=(%s,%s)</source>
<translation>The derived point P2 has the real coordinates (N,E)=(%s,%s)</translation></message>
<message><source>Il punto p1 sarà quello che avrà il valore di Est e Nord minore.</source>
<translation>Point P1 is the one with the smallest easting and northing.</translation></message>
<message><source>Il punto p3 sarà quello che avrà il valore di Est e Nord maggiore.</source>
<translation>Point P3 is the one with the largest easting and northing.</translation></message>
<message><source>Il punto sull'asse nella sezione %s non ha coordinate</source>
<translation>The point on the centreline in section %s has no coordinates</translation></message>
<message><source>Il punto è fuori dalla vista: ZE (Zoom estensione) lo mostra</source>
<translation>The point lies outside the view: ZE (Zoom extents) shows it</translation></message>
<message><source>Il raggio deve essere maggiore di zero</source>
<translation>The radius must be greater than zero</translation></message>
<message><source>Il rettifilo correrebbe contro il verso del percorso</source>
<translation>The straight would run against the direction of the route</translation></message>
<message><source>Il rettifilo deve cominciare dove finisce un elemento del tratto</source>
<translation>The straight must begin where an element of the stretch ends</translation></message>
<message><source>Il rettifilo deve unire due vertici dello stesso tratto</source>
<translation>The straight must join two vertices of the same stretch</translation></message>
<message><source>Il rettifilo toglierebbe curve o altri rettifili del tratto</source>
<translation>The straight would take away curves or other straights of the stretch</translation></message>
<message><source>Il server degli aggiornamenti rimanda a un indirizzo non sicuro: l'aggiornamento è stato interrotto.</source>
<translation>The update server redirects to an address that is not secure: the update was stopped.</translation></message>
<message><source>Il terreno copiato sta sull'asse a %.3f; qui il profilo lo dava a %.3f.</source>
<translation>The copied ground lies at %.3f on the centreline; the profile had it at %.3f here.</translation></message>
<message><source>Il terreno sull'asse, che nessuno ha misurato, sta ora fra i punti misurati ai due lati. Sezioni: %s</source>
<translation>The ground on the centreline, which nobody has measured, now lies between the measured points on both sides. Sections: %s</translation></message>
<message><source>Il terreno è cambiato</source>
<translation>The ground has changed</translation></message>
<message><source>Il terreno è fatto di linee, archi e polilinee con le loro quote: curve di livello, triangoli, punti del rilievo uniti fra loro.</source>
<translation>The terrain is made of lines, arcs and polylines with their elevations: contour lines, triangles, survey points joined to each other.</translation></message>
<message><source>Il testo non entra nel campo (%d caratteri)</source>
<translation>The text doesn't fit the field (%d characters)</translation></message>
<message><source>Il testo è troppo lungo</source>
<translation>The text is too long</translation></message>
<message><source>Il tipo di linea deve avere un nome</source>
<translation>The line type must have a name</translation></message>
<message><source>Il tronco %d resta, e %d dei suoi %d vertici tornano nei tronchi nuovi: la strada ci sarebbe due volte.</source>
<translation>Stretch %d stays, and %d of its %d vertices come again in the new stretches: the road would be there twice.</translation></message>
<message><source>Il valore del passo non è corretto!</source>
<translation>The step is not right!</translation></message>
<message><source>Il valore della lunghezza non è corretto!</source>
<translation>The width is not right!</translation></message>
<message><source>Il valore della progressiva finale non è corretto!</source>
<translation>The end chainage is not right!</translation></message>
<message><source>Il valore della progressiva iniziale non è corretto!</source>
<translation>The start chainage is not right!</translation></message>
<message><source>Il valore della progressiva non è corretto!</source>
<translation>The chainage is not right!</translation></message>
<message><source>Il valore deve essere compreso tra %s e %s</source>
<translation>The value must be between %s and %s</translation></message>
<message><source>Il valore deve essere intero</source>
<translation>The value must be a whole number</translation></message>
<message><source>Il valore deve essere intero e maggiore di 0</source>
<translation>The value must be a whole number greater than 0</translation></message>
<message><source>Il valore deve essere maggiore di %s</source>
<translation>The value must be greater than %s</translation></message>
<message><source>Il vertice di livelletta che precede quello alla posizione %d non trovato</source>
<translation>No grade line vertex found before the one at position %d</translation></message>
<message><source>Il vertice di livelletta che segue quello alla posizione %d non trovato</source>
<translation>No grade line vertex found after the one at position %d</translation></message>
<message><source>Il vertice ha già una curva altimetrica. Sostituirla?</source>
<translation>The vertex already has a vertical curve. Replace it?</translation></message>
<message><source>Immagine non impostata</source>
<translation>No image set</translation></message>
<message><source>Immagine non più leggibile: %s</source>
<translation>Image no longer readable: %s</translation></message>
<message><source>Immagini</source>
<translation>Images</translation></message>
<message><source>Immagini Bitmap (*.bmp);;Tutti i file (*)</source>
<translation>Bitmap images (*.bmp);;All files (*)</translation></message>
<message><source>Imperfezione: Arco con ampiezza uguale a zero o angolo giro</source>
<translation>Imperfection: Arc with no sweep or a full turn</translation></message>
<message><source>Imperfezione: Arco con raggio uguale a zero</source>
<translation>Imperfection: Arc with a radius of zero</translation></message>
<message><source>Imperfezione: Arco di ellisse con ampiezza uguale a zero o angolo giro</source>
<translation>Imperfection: Elliptical arc with no sweep or a full turn</translation></message>
<message><source>Imperfezione: Attributo senza etichetta</source>
<translation>Imperfection: Attribute without a tag</translation></message>
<message><source>Imperfezione: Blocco con fattore di scala nullo</source>
<translation>Imperfection: Block with a scale factor of zero</translation></message>
<message><source>Imperfezione: Cerchio con raggio uguale a zero</source>
<translation>Imperfection: Circle with a radius of zero</translation></message>
<message><source>Imperfezione: Ellisse con rapporto assi minore o uguale a zero</source>
<translation>Imperfection: Ellipse with an axis ratio of zero or below</translation></message>
<message><source>Imperfezione: Linea con vertici coincidenti</source>
<translation>Imperfection: Line whose ends coincide</translation></message>
<message><source>Imperfezione: Testo con altezza uguale a zero</source>
<translation>Imperfection: Text with a height of zero</translation></message>
<message><source>Imperfezione: Testo vuoto</source>
<translation>Imperfection: Empty text</translation></message>
<message><source>Impo&amp;sta</source>
<translation>&amp;Settings</translation></message>
<message><source>Impor&amp;ta...</source>
<translation>&amp;Import...</translation></message>
<message><source>Import da Vardo Quendo 8</source>
<translation>Import from Vardo Quendo 8</translation></message>
<message><source>Importa</source>
<translation>Import</translation></message>
<message><source>Importa %s ...</source>
<translation>Import %s ...</translation></message>
<message><source>Importa (aggiungi) disegno</source>
<translation>Import (add) a drawing</translation></message>
<message><source>Importa anche i dati planimetrici di profilo e sezioni</source>
<translation>Import the plan data of profile and sections too</translation></message>
<message><source>Importa coordinate:</source>
<translation>Import coordinates:</translation></message>
<message><source>Importa da Vardo Quendo 8</source>
<translation>Import from Vardo Quendo 8</translation></message>
<message><source>Importa disegno</source>
<translation>Import drawing</translation></message>
<message><source>Importa layer in descrizione</source>
<translation>Import layer as description</translation></message>
<message><source>Importa le sezioni (linee su layer SEZIONI)</source>
<translation>Import the sections (lines on layer SEZIONI)</translation></message>
<message><source>Importa poligonale d'asse</source>
<translation>Import centreline polygon</translation></message>
<message><source>Importa polilinee da:</source>
<translation>Import polylines from:</translation></message>
<message><source>Importa profilo da DXF con linee e archi</source>
<translation>Import from polylines and arcs</translation></message>
<message><source>Importa punti stazione</source>
<translation>Import station points</translation></message>
<message><source>Importa sezioni da DXF</source>
<translation>Import sections from DXF</translation></message>
<message><source>Importa solo le righe che iniziano con</source>
<translation>Import only the lines that begin with</translation></message>
<message><source>Importa tutte le righe</source>
<translation>Import all lines</translation></message>
<message><source>Importa:</source>
<translation>Import:</translation></message>
<message><source>Importazione non riuscita: il lavoro corrente resta com'era.</source>
<translation>The import failed: the current job stays as it was.</translation></message>
<message><source>Impossibile accedere al sito di %s!
Collegarsi manualmente a %s!</source>
<translation>The site of %s cannot be reached!
Go to %s yourself!</translation></message>
<message><source>Impossibile aprire il file %s</source>
<translation>File %s cannot be opened</translation></message>
<message><source>Impossibile aprire il programma di posta</source>
<translation>The mail program cannot be opened</translation></message>
<message><source>Impossibile arrotondare le entità selezionate!</source>
<translation>The selected entities cannot be rounded!</translation></message>
<message><source>Impossibile calcolare i dati del rettifilo</source>
<translation>The data of the straight cannot be calculated</translation></message>
<message><source>Impossibile calcolare i dati della curva</source>
<translation>The data of the curve cannot be calculated</translation></message>
<message><source>Impossibile caricare il file %s</source>
<translation>Cannot load the file %s</translation></message>
<message><source>Impossibile caricare il prototipo "%s". File non trovato!</source>
<translation>The prototype "%s" cannot be loaded. File not found!</translation></message>
<message><source>Impossibile caricare l'immagine %s!
Il formato non è previsto oppure il file presenta problemi.
%s</source>
<translation>The image %s cannot be loaded!
Its format is not supported or the file is damaged.
%s</translation></message>
<message><source>Impossibile caricare l'immagine %s!
Memoria insufficiente per eseguire l'operazione.

Consigli: chiudere le altre applicazioni o aumentare la memoria RAM del sistema in uso.</source>
<translation>The image %s cannot be loaded!
There is not enough memory.

Advice: close other programs or add memory to this computer.</translation></message>
<message><source>Impossibile collegare la polilinea!</source>
<translation>The polyline cannot be reached!</translation></message>
<message><source>Impossibile condurre la perpendicolare</source>
<translation>No perpendicular is possible</translation></message>
<message><source>Impossibile congelare il layer corrente</source>
<translation>The current layer cannot be frozen</translation></message>
<message><source>Impossibile copiare il file</source>
<translation>The file cannot be copied</translation></message>
<message><source>Impossibile creare la cartella %s</source>
<translation>Cannot create the folder %s</translation></message>
<message><source>Impossibile creare le cartelle dell'installazione.</source>
<translation>The folders of the installation cannot be created.</translation></message>
<message><source>Impossibile disegnare il tratteggio - Operazione non valida</source>
<translation>The hatch cannot be drawn - invalid operation</translation></message>
<message><source>Impossibile dividere l'entità selezionata</source>
<translation>The selected entity cannot be divided</translation></message>
<message><source>Impossibile effettuare l'offset</source>
<translation>The offset cannot be drawn</translation></message>
<message><source>Impossibile effettuare l'offset dell'entità selezionata</source>
<translation>The selected entity cannot be offset</translation></message>
<message><source>Impossibile effettuare lo zoom</source>
<translation>This zoom is not possible</translation></message>
<message><source>Impossibile eliminarlo finché è utilizzato. </source>
<translation>It cannot be deleted while it is used. </translation></message>
<message><source>Impossibile esplodere le entità selezionate!</source>
<translation>The selected entities cannot be exploded!</translation></message>
<message><source>Impossibile estendere l'entità selezionata</source>
<translation>The selected entity cannot be extended</translation></message>
<message><source>Impossibile leggere il font %s</source>
<translation>The font %s cannot be read</translation></message>
<message><source>Impossibile raccordare le linee selezionate</source>
<translation>The selected lines cannot be filleted</translation></message>
<message><source>Impossibile salvare il progetto in %s. %s</source>
<translation>The design cannot be saved in %s. %s</translation></message>
<message><source>Impossibile scrivere il file %s</source>
<translation>File %s cannot be written</translation></message>
<message><source>Impossibile scrivere le impostazioni</source>
<translation>The settings cannot be written</translation></message>
<message><source>Impossibile spezzare l'entità selezionata</source>
<translation>The selected entity cannot be broken</translation></message>
<message><source>Impossibile tagliare l'entità selezionata</source>
<translation>The selected entity cannot be trimmed</translation></message>
<message><source>Impossibile trovare il file.
Verificare che il percorso ed il nome del file siano corretti.</source>
<translation>The file cannot be found.
Check that its path and name are right.</translation></message>
<message><source>Impossibile trovare il punto sull'asse nella sezione %s</source>
<translation>Cannot find the point on the centreline in section %s</translation></message>
<message><source>Impossibile unire le entità selezionate!</source>
<translation>The selected entities cannot be joined!</translation></message>
<message><source>Imposta</source>
<translation>Set current</translation></message>
<message><source>Imposta Osnap</source>
<translation>Set object snap</translation></message>
<message><source>Imposta Osnap centro</source>
<translation>Snap to centres</translation></message>
<message><source>Imposta Osnap fine</source>
<translation>Snap to ends</translation></message>
<message><source>Imposta Osnap intersezione</source>
<translation>Snap to intersections</translation></message>
<message><source>Imposta Osnap medio</source>
<translation>Snap to midpoints</translation></message>
<message><source>Imposta Osnap nessuno</source>
<translation>No object snap</translation></message>
<message><source>Imposta Osnap perpendicolare</source>
<translation>Snap to perpendiculars</translation></message>
<message><source>Imposta Osnap punto (nodo)</source>
<translation>Snap to points (nodes)</translation></message>
<message><source>Imposta Osnap punto+fine</source>
<translation>Snap to points and ends</translation></message>
<message><source>Imposta Osnap punto+fine+intersezione</source>
<translation>Snap to points, ends and intersections</translation></message>
<message><source>Imposta Osnap testo</source>
<translation>Snap to texts</translation></message>
<message><source>Imposta Osnap tratteggio-area</source>
<translation>Snap to hatches and areas</translation></message>
<message><source>Imposta Osnap vicino</source>
<translation>Snap to the nearest point</translation></message>
<message><source>Imposta UCS</source>
<translation>Set the user coordinate system</translation></message>
<message><source>Imposta bonifica</source>
<translation>Set soil replacement</translation></message>
<message><source>Imposta codice lavoro</source>
<translation>Set job</translation></message>
<message><source>Imposta colore</source>
<translation>Set the colour</translation></message>
<message><source>Imposta come corrente</source>
<translation>Make current</translation></message>
<message><source>Imposta griglia</source>
<translation>Set the grid</translation></message>
<message><source>Imposta il lavoro selezionato</source>
<translation>Makes the selected job the current one</translation></message>
<message><source>Imposta la livelletta a tutti i punti</source>
<translation>Puts every point on the grade line</translation></message>
<message><source>Imposta layer</source>
<translation>Set layer</translation></message>
<message><source>Imposta nuovo font</source>
<translation>Choose another font</translation></message>
<message><source>Imposta opere d'arte</source>
<translation>Choose the structure</translation></message>
<message><source>Imposta preferenze CAD</source>
<translation>Set the CAD preferences</translation></message>
<message><source>Imposta sezioni di progetto</source>
<translation>Typical design sections</translation></message>
<message><source>Imposta stampante</source>
<translation>Printer setup</translation></message>
<message><source>Imposta stile punto</source>
<translation>Set point style</translation></message>
<message><source>Imposta stile testo</source>
<translation>Set text style</translation></message>
<message><source>Imposta tipo di linea</source>
<translation>Set line type</translation></message>
<message><source>Imposta tipolinea</source>
<translation>Set the line type</translation></message>
<message><source>Imposta tratteggio</source>
<translation>Set hatch</translation></message>
<message><source>Imposta unità</source>
<translation>Set units</translation></message>
<message><source>Imposta...</source>
<translation>Set up...</translation></message>
<message><source>Imposta/annulla quota strato</source>
<translation>Set/clear surface elevation</translation></message>
<message><source>Impostazione delle directory di lavoro</source>
<translation>Working folders</translation></message>
<message><source>Impostazioni</source>
<translation>Settings</translation></message>
<message><source>Impostazioni:</source>
<translation>Settings:</translation></message>
<message><source>Imposta¦opzioni</source>
<translation>Options...</translation></message>
<message><source>Imposta¦titolo</source>
<translation>Options</translation></message>
<message><source>In %s c'è %d entità su %d.</source>
<translation>%s holds %d entity of %d.</translation></message>
<message><source>In %s ci sono %d entità su %d.</source>
<translation>%s holds %d entities of %d.</translation></message>
<message><source>In %s mancano i file da installare.</source>
<translation>The files to install are missing in %s.</translation></message>
<message><source>In %s non ci sono dati del lavoro %s: il lavoro corrente resta com'era.</source>
<translation>In %s there are no data of job %s: the current job stays as it was.</translation></message>
<message><source>In allegato il disegno %s.\n\n%s</source>
<translation>The drawing %s is attached.\n\n%s</translation></message>
<message><source>In fondo ai raccordi di tutte le sezioni selezionate</source>
<translation>At the end of the sides of all selected sections</translation></message>
<message><source>In queste sezioni la quota di progetto sull'asse è stata scritta o importata, ed è diversa dalla livelletta: %s

Portarla sulla livelletta?</source>
<translation>In these sections the design elevation on the centreline was typed or imported, and differs from the grade line: %s

Move it to the grade line?</translation></message>
<message><source>In queste sezioni un contorno non torna al suo primo punto: %s

Si chiude da sé alla fine dello strato: due muri scritti così ne fanno uno solo.

Salvare lo stesso?</source>
<translation>In these sections an outline doesn't come back to its first point: %s

It closes automatically at the end of the surface: two walls typed like this make one.

Save anyway?</translation></message>
<message><source>In questo modo i dati non saranno più utilizzabili da 
nessun lavoro. Continuare?</source>
<translation>No job will be able to use these data any more.
Continue?</translation></message>
<message><source>Inclinazione (Zenith):</source>
<translation>Inclination (zenith):</translation></message>
<message><source>Inclinazione (zenith)= %s</source>
<translation>Inclination (zenith)= %s</translation></message>
<message><source>Incremento di pendenza ogni metro (soprapendenza): D%%/m. %.5f</source>
<translation>Change of the crossfall in every metre: D%%/m %.5f</translation></message>
<message><source>Indicare il nuovo titolo</source>
<translation>Enter the new title</translation></message>
<message><source>Indicare il programma da collegare</source>
<translation>Enter the program to link</translation></message>
<message><source>Indicare le cartelle del programma e dei dati.</source>
<translation>Enter the program folder and the data folder.</translation></message>
<message><source>Indice colore</source>
<translation>Colour index</translation></message>
<message><source>Indice colore:</source>
<translation>Colour index:</translation></message>
<message><source>Indicizza</source>
<translation>Sort</translation></message>
<message><source>Indicizzazione/Rinumerazione Punti</source>
<translation>Sort/Renumber points</translation></message>
<message><source>Indirizzo:</source>
<translation>Address:</translation></message>
<message><source>Info generali : </source>
<translation>General data: </translation></message>
<message><source>Info su lavoro Quendo</source>
<translation>Quendo job information</translation></message>
<message><source>Info sul &amp;sistema</source>
<translation>&amp;System information</translation></message>
<message><source>Info/lavoro Quendo 8</source>
<translation>Quendo 8 info/job</translation></message>
<message><source>Informazioni</source>
<translation>About</translation></message>
<message><source>Informazioni sul sistema</source>
<translation>System information</translation></message>
<message><source>Ingegnere</source>
<translation>Engineer</translation></message>
<message><source>Inizio ciglio</source>
<translation>Edge start</translation></message>
<message><source>Inizio curva circolare alla distanza progressiva: m. %.3f</source>
<translation>Start of the circular curve at chainage: %.3f m</translation></message>
<message><source>Inizio della curva coordinate (E,N): (%.3f,%.3f)</source>
<translation>Start of the curve, coordinates (E,N): (%.3f,%.3f)</translation></message>
<message><source>Inizio inserimento punti profilo</source>
<translation>Start of input of route points</translation></message>
<message><source>Inizio inserimento tronco numero %d</source>
<translation>Start of stretch number %d</translation></message>
<message><source>Inizio pendenza in curva nel raccordo rettifilo-cerchio</source>
<translation>Where the crossfall of a curve begins after a straight</translation></message>
<message><source>Inizio raccordo (stima) alla distanza progressiva: m. %.3f</source>
<translation>Start of the run-off (estimate) at chainage: %.3f m</translation></message>
<message><source>Inizio raccordo alla distanza progressiva: m. %.3f</source>
<translation>Start of the run-off at chainage: %.3f m</translation></message>
<message><source>Inizio rettifilo di costruzione=</source>
<translation>Start of the construction straight=</translation></message>
<message><source>Inizio tracciato sezione</source>
<translation>Start of section trace</translation></message>
<message><source>Input coordinate</source>
<translation>Enter coordinates</translation></message>
<message><source>Input da Tolvan 9.x</source>
<translation>Input from Tolvan 9.x</translation></message>
<message><source>Input da Vardo LENDRA 8.x</source>
<translation>Input from Vardo LENDRA 8.x</translation></message>
<message><source>Input da file ASCII</source>
<translation>Input from ASCII file</translation></message>
<message><source>Input da file DXF con</source>
<translation>Input from DXF file with</translation></message>
<message><source>Input distanza asse</source>
<translation>Enter offsets</translation></message>
<message><source>Input parziali</source>
<translation>Enter distances to next point</translation></message>
<message><source>Input punti</source>
<translation>Enter points</translation></message>
<message><source>Ins/Mod Punti</source>
<translation>Enter points</translation></message>
<message><source>Inserimento automatico</source>
<translation>Automatic insertion</translation></message>
<message><source>Inserimento curva altimetrica</source>
<translation>Insert vertical curves</translation></message>
<message><source>Inserimento degli elementi:</source>
<translation>Adding elements:</translation></message>
<message><source>Inserimento grafico dei punti</source>
<translation>Graphic input of points</translation></message>
<message><source>Inserimento grafico poligonale d'asse da tracciolino</source>
<translation>Centreline polygon clicked on the trial line</translation></message>
<message><source>Inserimento manuale dei punti</source>
<translation>Manual entry of points</translation></message>
<message><source>Inserimento sezioni</source>
<translation>Insert sections</translation></message>
<message><source>Inserimento vertici</source>
<translation>Insert vertices</translation></message>
<message><source>Inserimento-visione quote progetto e livellette</source>
<translation>Edit grade lines</translation></message>
<message><source>Inserire data e ora</source>
<translation>Print date and time</translation></message>
<message><source>Inserire il centro del cerchio</source>
<translation>Enter the centre of the circle</translation></message>
<message><source>Inserire il centro dell'arco</source>
<translation>Enter the centre of the arc</translation></message>
<message><source>Inserire il centro dell'ellisse</source>
<translation>Enter the centre of the ellipse</translation></message>
<message><source>Inserire il nome del nuovo elemento:</source>
<translation>Name of the new element:</translation></message>
<message><source>Inserire il nome del nuovo gruppo</source>
<translation>Name of the new group</translation></message>
<message><source>Inserire il numero della riga:</source>
<translation>Enter the line number:</translation></message>
<message><source>Inserire il numero di pagina</source>
<translation>Print the page number</translation></message>
<message><source>Inserire il numero di parti</source>
<translation>Enter the number of parts</translation></message>
<message><source>Inserire il numero di picchetti</source>
<translation>Enter the number of pegs</translation></message>
<message><source>Inserire il numero di tratti</source>
<translation>Enter the number of parts</translation></message>
<message><source>Inserire il primo punto</source>
<translation>Enter the first point</translation></message>
<message><source>Inserire il punto</source>
<translation>Enter the point</translation></message>
<message><source>Inserire il punto %s</source>
<translation>Enter point %s</translation></message>
<message><source>Inserire il punto A</source>
<translation>Enter point A</translation></message>
<message><source>Inserire il punto B</source>
<translation>Enter point B</translation></message>
<message><source>Inserire il punto P</source>
<translation>Enter point P</translation></message>
<message><source>Inserire il punto Q</source>
<translation>Enter point Q</translation></message>
<message><source>Inserire il punto base</source>
<translation>Enter the base point</translation></message>
<message><source>Inserire il punto di riferimento</source>
<translation>Enter the reference point</translation></message>
<message><source>Inserire il punto finale</source>
<translation>Enter the end point</translation></message>
<message><source>Inserire il punto iniziale</source>
<translation>Enter the start point</translation></message>
<message><source>Inserire il raggio del cerchio</source>
<translation>Enter the radius of the circle</translation></message>
<message><source>Inserire il raggio dell'arco</source>
<translation>Enter the radius of the arc</translation></message>
<message><source>Inserire il raggio della curva (in metri)</source>
<translation>Enter the radius of the curve (in metres)</translation></message>
<message><source>Inserire il rapporto tra gli assi o un punto</source>
<translation>Enter the ratio of the axes or a point</translation></message>
<message><source>Inserire il secondo punto</source>
<translation>Enter the second point</translation></message>
<message><source>Inserire il terzo punto</source>
<translation>Enter the third point</translation></message>
<message><source>Inserire il testo</source>
<translation>Enter the text</translation></message>
<message><source>Inserire il valore di default dell'attributo</source>
<translation>Enter the default value of the attribute</translation></message>
<message><source>Inserire l'allungamento (in metri)</source>
<translation>Enter the extension (in metres)</translation></message>
<message><source>Inserire l'altezza del testo (in metri)</source>
<translation>Enter the text height (in metres)</translation></message>
<message><source>Inserire l'angolo</source>
<translation>Enter the angle</translation></message>
<message><source>Inserire l'angolo di partenza</source>
<translation>Enter the start angle</translation></message>
<message><source>Inserire l'angolo di rotazione</source>
<translation>Enter the rotation angle</translation></message>
<message><source>Inserire l'angolo finale</source>
<translation>Enter the end angle</translation></message>
<message><source>Inserire l'estremo dell'asse maggiore</source>
<translation>Enter an end of the major axis</translation></message>
<message><source>Inserire la disposizione dei picchetti (O = ortogonali, P = dal primo punto)</source>
<translation>Enter the arrangement of the pegs (O = orthogonal, P = from the first point)</translation></message>
<message><source>Inserire la distanza</source>
<translation>Enter the distance</translation></message>
<message><source>Inserire la larghezza delle sezioni in metri:</source>
<translation>Width of the sections in metres:</translation></message>
<message><source>Inserire la larghezza media della strada in m.</source>
<translation>Mean width of the road (m)</translation></message>
<message><source>Inserire lo spostamento (in metri)</source>
<translation>Enter the offset (in metres)</translation></message>
<message><source>Inserire un numero</source>
<translation>Enter a number</translation></message>
<message><source>Inserire un numero maggiore di 0</source>
<translation>Enter a number above 0</translation></message>
<message><source>Inserire un punto sulla circonferenza</source>
<translation>Enter a point of the circumference</translation></message>
<message><source>Inserire un valore compreso tra 0 e 400</source>
<translation>Enter a value between 0 and 400</translation></message>
<message><source>Inserire un'immagine</source>
<translation>Print a picture</translation></message>
<message><source>Inserisce il testo</source>
<translation>Insert the text</translation></message>
<message><source>Inserisce riga</source>
<translation>Inserts a row</translation></message>
<message><source>Inserisci</source>
<translation>Insert</translation></message>
<message><source>Inserisci Immagine</source>
<translation>Insert Image</translation></message>
<message><source>Inserisci arco di clotoide</source>
<translation>Insert a part of a clothoid</translation></message>
<message><source>Inserisci curva circolare</source>
<translation>Insert circular curve</translation></message>
<message><source>Inserisci entità punto sul layer corrente</source>
<translation>Insert a point entity on the current layer</translation></message>
<message><source>Inserisci fattore di scala</source>
<translation>Add the scale</translation></message>
<message><source>Inserisci graficamente</source>
<translation>Insert by mouse</translation></message>
<message><source>Inserisci il progetto impostato sul lavoro</source>
<translation>Put the design into the sections of the job</translation></message>
<message><source>Inserisci immagine...</source>
<translation>Insert image...</translation></message>
<message><source>Inserisci in lista</source>
<translation>Add to the list</translation></message>
<message><source>Inserisci manualmente</source>
<translation>Insert at the coordinates</translation></message>
<message><source>Inserisci parametro</source>
<translation>Insert parameter</translation></message>
<message><source>Inserisci punto</source>
<translation>Insert point</translation></message>
<message><source>Inserisci rettifilo</source>
<translation>Insert straight</translation></message>
<message><source>Inserisci riga</source>
<translation>Insert row</translation></message>
<message><source>Inserisci sezione alla progressiva</source>
<translation>Insert section at this chainage</translation></message>
<message><source>Inserisci testo</source>
<translation>Insert text</translation></message>
<message><source>Inserisci vertice</source>
<translation>Insert vertex</translation></message>
<message><source>Inseriti %d nuovi rettifili...</source>
<translation>%d new straights inserted...</translation></message>
<message><source>Insieme :</source>
<translation>Set:</translation></message>
<message><source>Installazione non completata</source>
<translation>Installation not completed</translation></message>
<message><source>Interno (Curve raggio &gt;30m) - I</source>
<translation>Inside (curves of radius &gt;30m) - I</translation></message>
<message><source>Interpolati %d punti senza quota</source>
<translation>%d points without elevation interpolated</translation></message>
<message><source>Interroga angolo</source>
<translation>Measure an angle</translation></message>
<message><source>Interroga area</source>
<translation>Measure an area</translation></message>
<message><source>Interroga coordinate</source>
<translation>Show coordinates</translation></message>
<message><source>Interroga distanza</source>
<translation>Measure a distance</translation></message>
<message><source>Interrompi</source>
<translation>Stop</translation></message>
<message><source>Interruzione del profilo m. :</source>
<translation>Break the profile every (m):</translation></message>
<message><source>Intersezione</source>
<translation>Intersection</translation></message>
<message><source>Intersezione (D)</source>
<translation>Intersection (D)</translation></message>
<message><source>Intersezione di 2 allineamenti</source>
<translation>Intersection of 2 alignments</translation></message>
<message><source>Intersezione di 2 allineamenti A:%s - B:%s  P:%s - Q:%s</source>
<translation>Intersection of 2 alignments A:%s - B:%s  P:%s - Q:%s</translation></message>
<message><source>Intersezione per prolungamento: calcolati %d nuovi punti</source>
<translation>Intersection by extension: %d new points calculated</translation></message>
<message><source>Intersezione perpendicolare ad A: %s, B:%s del punto P:%s</source>
<translation>Perpendicular to A: %s, B: %s from point P: %s</translation></message>
<message><source>Intersezione perpendicolare ad AB dal punto P</source>
<translation>Perpendicular to AB from point P</translation></message>
<message><source>Intersezione semplice: calcolati %d nuovi punti</source>
<translation>Simple intersection: %d new points calculated</translation></message>
<message><source>Intestazione</source>
<translation>Header</translation></message>
<message><source>Intorno di ricerca:</source>
<translation>Search radius:</translation></message>
<message><source>Inverti</source>
<translation>Invert</translation></message>
<message><source>Inverti selezione</source>
<translation>Invert selection</translation></message>
<message><source>Invia Disegno...</source>
<translation>Sen&amp;d Drawing...</translation></message>
<message><source>Invio o tasto destro: annulla la selezione con finestra</source>
<translation>Enter or right button: cancels the selection by window</translation></message>
<message><source>Invio o tasto destro: fine comando</source>
<translation>Enter or right button: end of the command</translation></message>
<message><source>Invio o tasto destro: fine selezione</source>
<translation>Enter or right button: end of the selection</translation></message>
<message><source>Invio: fine definizione</source>
<translation>Enter: end of the definition</translation></message>
<message><source>Invio: stesso punto dell'ultima volta; tasto destro: fine comando</source>
<translation>Enter: the same point as last time; right click: end of the command</translation></message>
<message><source>Invisibile</source>
<translation>Invisible</translation></message>
<message><source>Ipotesi con larghezza media della strada uguale a %s m.</source>
<translation>Assuming a mean road width of %s m</translation></message>
<message><source>Isole:</source>
<translation>Islands:</translation></message>
<message><source>L'aggiornamento non è stato ricevuto: %s</source>
<translation>The update was not received: %s</translation></message>
<message><source>L'altezza del testo deve essere maggiore di zero</source>
<translation>The text height must be greater than zero</translation></message>
<message><source>L'altezza del testo non ha un valore numerico.</source>
<translation>The text height is not a number.</translation></message>
<message><source>L'altezza del testo non è corretta</source>
<translation>The text height is not a number</translation></message>
<message><source>L'altezza deve essere maggiore di zero</source>
<translation>The height must be greater than zero</translation></message>
<message><source>L'altezza non è corretta</source>
<translation>The height is not right</translation></message>
<message><source>L'angolo di deviazione al vertice è %s gon: quello degli altri elementi è maggiore, o di verso opposto</source>
<translation>The deflection angle at the vertex is %s gon: that of the other elements is larger, or to the other side</translation></message>
<message><source>L'archivio dei lavori precedente ora si trova qui:</source>
<translation>The former archive of jobs is now here:</translation></message>
<message><source>L'archivio era aperto in sola lettura: le modifiche non vengono salvate.</source>
<translation>The archive was opened read-only: changes are not saved.</translation></message>
<message><source>L'archivio globale ha un altro elemento con questo nome</source>
<translation>The shared library has another element of this name</translation></message>
<message><source>L'archivio ha %d punti, il disegno %d: manca il punto %s</source>
<translation>The archive has %d points, the drawing %d: point %s is missing</translation></message>
<message><source>L'archivio ha %d punti, il disegno %d: mancano %s</source>
<translation>The archive has %d points, the drawing %d: missing are %s</translation></message>
<message><source>L'archivio risulta indicizzato: inserimento non possibile.</source>
<translation>The archive is sorted: rows cannot be inserted.</translation></message>
<message><source>L'archivio è stato salvato in seguito: riprendendole si perde quel salvataggio.</source>
<translation>The file was saved after that. Restoring them undoes what was saved later.</translation></message>
<message><source>L'arrotondamento deve essere compreso tra 0.5 e 0.9</source>
<translation>The rounding must be between 0.5 and 0.9</translation></message>
<message><source>L'arrotondamento non è corretto</source>
<translation>The rounding is not a number</translation></message>
<message><source>L'asse ha cambiato posto. I rilievi su questi strati restano dove sono stati misurati: %s. Uno strato del tipo "Progetto o strada" va invece con la strada</source>
<translation>The centreline has moved. The surveys on these surfaces stay where they were measured: %s. A surface of the type "Design or road" goes along with the road</translation></message>
<message><source>L'asse ha cambiato posto. Il terreno scritto per distanza dall'asse è andato con lui, e va misurato o proiettato di nuovo: %s</source>
<translation>The centreline has moved. Ground that was typed by its distance from it has gone along, and has to be measured or projected again: %s</translation></message>
<message><source>L'asse resta interrotto o piegato:</source>
<translation>The centreline stays interrupted or bent:</translation></message>
<message><source>L'elemento %d non passa per i punti indicati</source>
<translation>Element %d doesn't pass through the given points</translation></message>
<message><source>L'elemento non ha punti</source>
<translation>The element has no points</translation></message>
<message><source>L'elemento non è stato cancellato</source>
<translation>The element was not deleted</translation></message>
<message><source>L'elemento resta nell'elenco, perché è anche nell'archivio globale del programma</source>
<translation>The element stays in the list, because the shared library has it too</translation></message>
<message><source>L'elenco dei file da installare ne cambierebbe altri, fuori dalle cartelle scelte: non viene copiato nulla.</source>
<translation>The list of files to install would change others, outside the chosen folders: nothing is copied.</translation></message>
<message><source>L'elenco è troppo lungo per un foglio di calcolo</source>
<translation>The listing is too long for a spreadsheet</translation></message>
<message><source>L'entità selezionata non è corretta - Selezionare la prima linea</source>
<translation>The selected entity is not correct - Select the first line</translation></message>
<message><source>L'immagine ha una risoluzione altissima %s x %s
Se la memoria a disposizione non è sufficiente l'immagine non verrà caricata.

Si desidera continuare?</source>
<translation>The image has a very high resolution, %s x %s
If there is not enough memory it will not be loaded.

Do you want to go on?</translation></message>
<message><source>L'indirizzo degli aggiornamenti non è sicuro: deve cominciare con https://</source>
<translation>The address of the updates is not secure: it must begin with https://</translation></message>
<message><source>L'indirizzo del sito va scritto in Trelvo.INI, [General] Sito.</source>
<translation>Write the address of the site into Trelvo.INI, [General] Sito.</translation></message>
<message><source>L'ultima costruzione delle sezioni di progetto non è stata conclusa: possono non corrispondere agli elementi assegnati.

Costruirle di nuovo adesso?</source>
<translation>The last construction of the design sections was not completed: they may not match the assigned elements.

Build them again now?</translation></message>
<message><source>L-Clotoide planim.</source>
<translation>L-Clothoid</translation></message>
<message><source>LINEA</source>
<translation>LINE</translation></message>
<message><source>LISTA</source>
<translation>LIST</translation></message>
<message><source>LUNG.</source>
<translation>LENGTH</translation></message>
<message><source>LUNGHEZZA</source>
<translation>LENGTH</translation></message>
<message><source>La bonifica ha bisogno di uno strato suo, oltre a terreno e progetto</source>
<translation>The soil replacement needs a surface of its own, beside ground and design</translation></message>
<message><source>La bonifica non ha uno strato suo fra gli strati del lavoro</source>
<translation>The soil replacement has no surface of its own among the surfaces of the job</translation></message>
<message><source>La cartella dei dati contiene altri documenti, che restano come sono: sceglierne un'altra.</source>
<translation>The data folder holds other documents, which stay as they are: choose another one.</translation></message>
<message><source>La cartella dei dati contiene già un archivio di lavori. Verrà conservato con un altro nome e il programma partirà con un archivio nuovo. Continuare?</source>
<translation>The data folder already holds an archive of jobs. It will be kept under another name, and the program will start with a new archive. Go on?</translation></message>
<message><source>La copia sullo strato "%s" è un lavoro già fatto?

SI = Resta com'è, anche quando la strada cambia
NO = Sale e scende con la strada, come una fondazione. Quando cambiano gli elementi va duplicata di nuovo</source>
<translation>Does the copy on surface "%s" record work that is already done?

YES = It stays as it is, also when the road changes
NO = It rises and sinks with the road, as a foundation does. When the elements change it has to be duplicated again</translation></message>
<message><source>La costante della clotoide deve essere maggiore di zero</source>
<translation>The clothoid constant must be greater than zero</translation></message>
<message><source>La costruzione toglie a queste sezioni tutti i punti di uno strato, importati come progetto:</source>
<translation>Building takes from these sections all points of a surface, which were imported as design:</translation></message>
<message><source>La curva altimetrica sul vertice alla progressiva %.3f tocca quella vicina o il vertice vicino</source>
<translation>The vertical curve at the vertex at chainage %.3f reaches the next curve or vertex</translation></message>
<message><source>La curva non sta sui due rettifili: la tangente è troppo lunga</source>
<translation>The curve doesn't fit on the two straights: the tangent is too long</translation></message>
<message><source>La curva segue dai suoi due rettifili: se ne cambia il raggio o la tangente</source>
<translation>The curve follows from its two straights: change its radius or its tangent</translation></message>
<message><source>La curva si sovrappone a una vicina, o qui mancano i rettifili</source>
<translation>The curve overlaps a neighbouring one, or there are no straights here</translation></message>
<message><source>La data di commissione non è corretta</source>
<translation>The date of commission is not correct</translation></message>
<message><source>La data di fine lavori non è corretta</source>
<translation>The end date of the works is not correct</translation></message>
<message><source>La data di inizio lavori non è corretta</source>
<translation>The start date of the works is not correct</translation></message>
<message><source>La dimensione in metri deve essere maggiore di zero</source>
<translation>The size in metres must be greater than zero</translation></message>
<message><source>La dimensione in pixel deve essere intera e maggiore di zero</source>
<translation>The size in pixels must be a whole number greater than zero</translation></message>
<message><source>La directory dei disegni (%s) non esiste!</source>
<translation>The folder of drawings (%s) does not exist!</translation></message>
<message><source>La directory dei driver (%s) non esiste!</source>
<translation>The folder of drivers (%s) does not exist!</translation></message>
<message><source>La directory dei file di supporto (%s) non esiste!</source>
<translation>The folder of support files (%s) does not exist!</translation></message>
<message><source>La directory dei file temporanei (%s) non esiste!</source>
<translation>The folder of temporary files (%s) does not exist!</translation></message>
<message><source>La directory dei lavori (%s) non esiste!</source>
<translation>The folder of jobs (%s) does not exist!</translation></message>
<message><source>La directory di scarico dei file di testo (%s) non esiste!</source>
<translation>The folder for text files (%s) does not exist!</translation></message>
<message><source>La distanza tra le righe non è corretta</source>
<translation>The distance between rows is not right</translation></message>
<message><source>La firma dell'aggiornamento non è valida: non viene installato.</source>
<translation>The signature of the update is not valid: it will not be installed.</translation></message>
<message><source>La fonte %s è già caricata</source>
<translation>The font %s is already loaded</translation></message>
<message><source>La larghezza deve essere maggiore di zero</source>
<translation>The width must be greater than zero</translation></message>
<message><source>La larghezza non è corretta</source>
<translation>The width is not right</translation></message>
<message><source>La lunghezza deve essere maggiore di zero</source>
<translation>The length must be greater than zero</translation></message>
<message><source>La lunghezza può essere al massimo %s</source>
<translation>The length can be at most %s</translation></message>
<message><source>La parabola è più lunga della curva o del rettifilo</source>
<translation>The parabola is longer than the curve or the straight</translation></message>
<message><source>La piattaforma %s è anche di altre sezioni: %d. Cambiare anche quelle?

NO = Cambia solo nelle sezioni scelte, col nome %s.</source>
<translation>Platform %s also belongs to other sections: %d. Change those, too?

NO = Changes only the selected sections, under the name %s.</translation></message>
<message><source>La planimetria nel disegno mostra la strada di prima, finché non si disegna di nuovo</source>
<translation>The plan in the drawing shows the former road until it is drawn again</translation></message>
<message><source>La poligonale d'asse è vuota: il profilo resta com'era.</source>
<translation>The centreline polygon is empty: the profile stays as it was.</translation></message>
<message><source>La poligonale esistente verrà cancellata: vertici %d, tronchi %d.</source>
<translation>The existing polygon will be deleted: vertices %d, stretches %d.</translation></message>
<message><source>La poligonale ha altri vertici dell'asse di questi tronchi: %s</source>
<translation>The polygon has other corners of the centreline of these stretches: %s</translation></message>
<message><source>La poligonale ha solo lati diritti: lo sono diventati anche gli archi delle polilinee (%d).
Con i suoi archi una strada si importa con IMPORTA DA POLILINEE E ARCHI</source>
<translation>The polygonal has only straight sides: the arcs of the polylines have become straight, too (%d).
To import a road with its arcs use IMPORT FROM POLYLINES AND ARCS</translation></message>
<message><source>La precisione deve essere compresa tra 1 e 100</source>
<translation>The precision must be between 1 and 100</translation></message>
<message><source>La precisione non è corretta</source>
<translation>The precision is not a number</translation></message>
<message><source>La progressiva è fuori dal tronco scelto</source>
<translation>The chainage lies outside the chosen stretch</translation></message>
<message><source>La quota non è corretta</source>
<translation>The elevation is not a number</translation></message>
<message><source>La scala deve essere maggiore di zero</source>
<translation>The scale must be greater than zero</translation></message>
<message><source>La scala non è valida</source>
<translation>The scale is not valid</translation></message>
<message><source>La scarpata finisce dove è disegnata, anche se non incontra il terreno.
Prolungarla fino al terreno (Proietta sull'ultimo punto)?</source>
<translation>The slope ends where it is drawn, even if it doesn't meet the ground.
Carry it on to the ground (Project on its last point)?</translation></message>
<message><source>La soprapendenza minima dipende dalla larghezza della carreggiata</source>
<translation>The minimum rate of superelevation depends on the width of the carriageway</translation></message>
<message><source>La stampante selezionata non esiste o non è disponibile al momento</source>
<translation>The chosen printer does not exist or is not available at the moment</translation></message>
<message><source>La strada ha ancora l'asse di prima: la porta sulla poligonale PROFILO &gt; IMPORTA DA TRACCIATO.</source>
<translation>The road still has its former centreline: PROFILE &gt; IMPORT FROM ALIGNMENT moves it to the polygon.</translation></message>
<message><source>La strada non è ancora divisa: manca l'asse di %s.

La divide la poligonale. In EDITA POLIGONALE D'ASSE il vertice di confine sta due volte: in fondo a un tronco e all'inizio dell'altro. Poi IMPORTA DA TRACCIATO.</source>
<translation>The road isn't divided yet: %s has no centreline.

Its polygon divides it. In EDIT CENTRELINE POLYGON the vertex between them stands twice: at the end of one stretch and at the start of the other. Then IMPORT FROM ALIGNMENT.</translation></message>
<message><source>Larghezza</source>
<translation>Width</translation></message>
<message><source>Larghezza (mm):</source>
<translation>Width (mm):</translation></message>
<message><source>Larghezza della base</source>
<translation>Width of the base</translation></message>
<message><source>Larghezza della carreggiata: m. %.3f</source>
<translation>Width of the carriageway: %.3f m</translation></message>
<message><source>Larghezza entità (in metri): %s</source>
<translation>Width in the drawing (in metres): %s</translation></message>
<message><source>Larghezza immagine (in pixel): %s</source>
<translation>Width of the image (in pixels): %s</translation></message>
<message><source>Larghezza totale carreggiata in m. :</source>
<translation>Total width of the carriageway (m):</translation></message>
<message><source>Larghezza:</source>
<translation>Width:</translation></message>
<message><source>Lato</source>
<translation>Side</translation></message>
<message><source>Lato non valido - Reinserirlo</source>
<translation>Invalid side - Enter it again</translation></message>
<message><source>Lavori</source>
<translation>Jobs</translation></message>
<message><source>Lavori Quendo</source>
<translation>Quendo jobs</translation></message>
<message><source>Lavori di Tolvan 9.x</source>
<translation>Tolvan 9.x jobs</translation></message>
<message><source>Lavori di Vardo LENDRA 8.x</source>
<translation>Vardo LENDRA 8.x jobs</translation></message>
<message><source>Lavoro</source>
<translation>Job</translation></message>
<message><source>Lavoro </source>
<translation>Job </translation></message>
<message><source>Lavoro %s in %s: versione %s</source>
<translation>Job %s in %s: version %s</translation></message>
<message><source>Lavoro %s non trovato nella directory %s</source>
<translation>Job %s not found in the folder %s</translation></message>
<message><source>Lavoro %s non trovato nella tabella dei lavori!</source>
<translation>Job %s not found in the table of jobs!</translation></message>
<message><source>Lavoro %s non trovato nella tabella dei lavori!
Impostazione del lavoro di default</source>
<translation>Job %s not found in the table of jobs!
The default job is set</translation></message>
<message><source>Lavoro : %s</source>
<translation>Job: %s</translation></message>
<message><source>Lavoro Quendo</source>
<translation>Quendo job</translation></message>
<message><source>Lavoro Quendo 8</source>
<translation>Quendo 8 job</translation></message>
<message><source>Lavoro corrente: %s</source>
<translation>Current job: %s</translation></message>
<message><source>Lavoro da importare:</source>
<translation>Job to import:</translation></message>
<message><source>Lavoro impostato attualmente: </source>
<translation>Current job: </translation></message>
<message><source>Lavoro non trovato: %s</source>
<translation>Job not found: %s</translation></message>
<message><source>Lavoro: </source>
<translation>Job: </translation></message>
<message><source>Layer</source>
<translation>Layer</translation></message>
<message><source>Layer "%s" rinominato in "%s"</source>
<translation>Layer "%s" renamed to "%s"</translation></message>
<message><source>Layer Corrente</source>
<translation>Current Layer</translation></message>
<message><source>Layer congelati, lasciati fuori:</source>
<translation>Frozen layers, left out:</translation></message>
<message><source>Layer corrente</source>
<translation>Current layer</translation></message>
<message><source>Layer corrente: </source>
<translation>Current layer: </translation></message>
<message><source>Layer da eliminare</source>
<translation>Layer to be deleted</translation></message>
<message><source>Layer di destinazione:</source>
<translation>Target layer:</translation></message>
<message><source>Layer vuoto</source>
<translation>Empty layer</translation></message>
<message><source>Layer, colore o tipo di linea</source>
<translation>Layer, colour or line type</translation></message>
<message><source>Layer:</source>
<translation>Layer:</translation></message>
<message><source>Le assegnazioni in %s non si possono leggere: si ricomincia senza. Con Ok il file resta accanto al nuovo, come %s</source>
<translation>The assignments in %s cannot be read, so you start with none. When you press Ok, the old file is kept as %s</translation></message>
<message><source>Le clotoidi non stanno nell'angolo: costante al massimo %s</source>
<translation>The clothoids don't fit the angle: constant at most %s</translation></message>
<message><source>Le clotoidi sono più lunghe delle curve che uniscono</source>
<translation>The clothoids are longer than the curves that they join</translation></message>
<message><source>Le curve non danno alle sezioni né pendenza né allargamento: la normativa si sceglie in LAVORI &gt; SPECIFICHE.</source>
<translation>The curves give the sections neither crossfall nor widening: the standard is chosen in JOBS &gt; SPECIFICATIONS.</translation></message>
<message><source>Le curve non danno pendenza alle sezioni: in LAVORI &gt; SPECIFICHE manca la velocità di progetto.</source>
<translation>Curves give the sections no crossfall: the design speed is missing in JOBS &gt; SPECIFICATIONS.</translation></message>
<message><source>Le due livellette hanno la stessa pendenza</source>
<translation>The two grade lines have the same gradient</translation></message>
<message><source>Le immagini sono lontane dal disegno e restano fuori dalla vista</source>
<translation>The images lie far from the drawing and stay out of view</translation></message>
<message><source>Le immagini sotto il disegno non sono in un file multiimmagine, o sono cambiate. Salvarle?</source>
<translation>The images under the drawing stand in no multi-image file, or have changed. Save them?</translation></message>
<message><source>Le linee passerebbero sopra la fincatura. Disegnare lo stesso?</source>
<translation>The lines would run through the data table. Draw it all the same?</translation></message>
<message><source>Le modifiche a %s del %s non erano state confermate. Riprenderle?</source>
<translation>There are unconfirmed changes to %s of %s. Restore them?</translation></message>
<message><source>Le parabole non stanno nell'angolo: XMax al massimo %s</source>
<translation>The parabolas don't fit the angle: XMax at most %s</translation></message>
<message><source>Le planimetrie della strada, i layer congelati e i blocchi non contano.</source>
<translation>Plans of the road, frozen layers and blocks do not count.</translation></message>
<message><source>Le scarpate sono prolungate fino al terreno, anche se CALCOLA ha spento "Calcolo punti di intersezione per prolungamento":
stampe più vecchie possono avere altri volumi.</source>
<translation>Slopes are extended to the ground, even though CALCULATE has "Extend points to the next surface" turned off:
older listings may have other volumes.</translation></message>
<message><source>Le sezioni da ricalcolare hanno %d punti su altri strati (progetto, scavi ...).
Cancellare anche questi?</source>
<translation>The sections to calculate again have %d points on other surfaces (design, excavation ...).
Delete these too?</translation></message>
<message><source>Limite per il tipolinea:</source>
<translation>Limit for line types:</translation></message>
<message><source>Limite per il tratteggio:</source>
<translation>Limit for hatches:</translation></message>
<message><source>Lin:%s Col: %s</source>
<translation>Ln:%s Col: %s</translation></message>
<message><source>Linea</source>
<translation>Line</translation></message>
<message><source>Linea : %s/%s</source>
<translation>Line: %s/%s</translation></message>
<message><source>Linea colonna</source>
<translation>Line and column</translation></message>
<message><source>Linea con i 2 vertici coincidenti</source>
<translation>Line whose 2 ends coincide</translation></message>
<message><source>Linea corrente: %s/%s</source>
<translation>Current row: %s/%s</translation></message>
<message><source>Linea doppia</source>
<translation>Double line</translation></message>
<message><source>Linea n. %d/%d</source>
<translation>Row %d/%d</translation></message>
<message><source>Linea singola</source>
<translation>Single line</translation></message>
<message><source>Linee</source>
<translation>Lines</translation></message>
<message><source>Linee a quota 0 nel disegno: %d, come quelle di un asse disegnato sopra il terreno.
Fanno parte del terreno?</source>
<translation>Lines at elevation 0 in the drawing: %d, like those of a centreline drawn over the ground.
Do they belong to the ground?</translation></message>
<message><source>Linee che corrono lungo l'asse della strada, senza sezione (Est e Nord del primo punto): %s</source>
<translation>Lines along the axis of the road, without a section (East and North of the first point): %s</translation></message>
<message><source>Linee che non attraversano l'asse della strada, senza sezione (Est e Nord del primo punto): %s</source>
<translation>Lines that do not cross the axis of the road, without a section (East and North of the first point): %s</translation></message>
<message><source>Linee congelate, lasciate fuori, sui layer:</source>
<translation>Frozen lines, left out, on the layers:</translation></message>
<message><source>Linee del disegno che sono l'asse della strada: %d. Le loro quote sono state rilevate, e fanno parte del terreno?</source>
<translation>Lines of the drawing that are the centreline of the road: %d. Were their elevations surveyed, and do they belong to the ground?</translation></message>
<message><source>Linee e immagini</source>
<translation>Lines and images</translation></message>
<message><source>Linee esterne</source>
<translation>Outer lines</translation></message>
<message><source>Linee lasciate fuori per il nome del loro layer:</source>
<translation>Lines left out because of the name of their layer:</translation></message>
<message><source>Linee nel posto di un'altra, lasciate fuori: %d</source>
<translation>Lines in the place of another one, left out: %d</translation></message>
<message><source>Linee raccordate</source>
<translation>Lines filleted</translation></message>
<message><source>Lingua:</source>
<translation>Language:</translation></message>
<message><source>Lista dei lavori memorizzati in Tolvan, fare doppio click per impostare un lavoro</source>
<translation>List of the jobs stored in Tolvan; double click to set one</translation></message>
<message><source>Lista lavori</source>
<translation>List of jobs</translation></message>
<message><source>Livelletta</source>
<translation>Grade line</translation></message>
<message><source>Livelletta (1 = sì)</source>
<translation>Grade line (1 = yes)</translation></message>
<message><source>Livellette</source>
<translation>Grade lines</translation></message>
<message><source>Lo strato %s ha punti misurati: la bonifica ne ha bisogno di uno suo</source>
<translation>The surface %s has measured points: the soil replacement needs one of its own</translation></message>
<message><source>Lo strato duplicato deve essere diverso da quello originale.</source>
<translation>The duplicate must be a different surface from the original.</translation></message>
<message><source>Locali</source>
<translation>Local</translation></message>
<message><source>Luglio</source>
<translation>July</translation></message>
<message><source>Lunedì</source>
<translation>Monday</translation></message>
<message><source>Lunghezza</source>
<translation>Length</translation></message>
<message><source>Lunghezza 2D:</source>
<translation>2D length:</translation></message>
<message><source>Lunghezza 3D:</source>
<translation>3D length:</translation></message>
<message><source>Lunghezza clotoide xMax=</source>
<translation>Clothoid length xMax=</translation></message>
<message><source>Lunghezza del raccordo (XMax):</source>
<translation>Length of the transition (XMax):</translation></message>
<message><source>Lunghezza del tronco: m. %.3f</source>
<translation>Length of the stretch: %.3f m</translation></message>
<message><source>Lunghezza della proiezione parabolica (XMax):</source>
<translation>Length of the projected parabola (XMax):</translation></message>
<message><source>Lunghezza imposta</source>
<translation>Fixed length</translation></message>
<message><source>Lunghezza orizzontale della curva m. : %.3f</source>
<translation>Horizontal length of the curve: %.3f m</translation></message>
<message><source>Lunghezza parabola xMax=</source>
<translation>Parabola length xMax=</translation></message>
<message><source>Lunghezza raccordo finale: m. %.3f fine alla progressiva m. %.3f</source>
<translation>Length of the transition out: %.3f m, ends at chainage %.3f m</translation></message>
<message><source>Lunghezza raccordo iniziale: m. %.3f inizio alla progressiva m. %.3f</source>
<translation>Length of the transition in: %.3f m, starts at chainage %.3f m</translation></message>
<message><source>Lunghezza raccordo rettifilo curva circolare: m. %.5f</source>
<translation>Length of the run-off between straight and circular curve: %.5f m</translation></message>
<message><source>Lunghezza rettifilo di costruzione=</source>
<translation>Length of the construction straight=</translation></message>
<message><source>Lunghezza rettifilo in entrata=</source>
<translation>Length of the entry straight=</translation></message>
<message><source>Lunghezza rettifilo in uscita=</source>
<translation>Length of the exit straight=</translation></message>
<message><source>Lunghezza stimata raccordo (ipotesi massima pendenza trasversale piattaforma (+/-)2.5%%): m. %.5f</source>
<translation>Estimated length of the run-off (from a crossfall of at most (+/-)2.5%%): %.5f m</translation></message>
<message><source>Lungo quanto serve</source>
<translation>As long as needed</translation></message>
<message><source>M&amp;inuscolo</source>
<translation>&amp;Lower Case</translation></message>
<message><source>MEMORIA</source>
<translation>MEMORY</translation></message>
<message><source>MEMORIE DI MASSA</source>
<translation>DISKS</translation></message>
<message><source>Magenta</source>
<translation>Magenta</translation></message>
<message><source>Magg. dx</source>
<translation>Wider right</translation></message>
<message><source>Magg. sx</source>
<translation>Wider left</translation></message>
<message><source>Maggio</source>
<translation>May</translation></message>
<message><source>Maggiorazione destra asse: m.</source>
<translation>Wider to the right of the centreline (m):</translation></message>
<message><source>Maggiorazione sinistra asse: m.</source>
<translation>Wider to the left of the centreline (m):</translation></message>
<message><source>Maggiore di m.:</source>
<translation>Above (m):</translation></message>
<message><source>Manca il campo NOME</source>
<translation>The field NOME is missing</translation></message>
<message><source>Manca il nome dell'insieme</source>
<translation>The set has no name</translation></message>
<message><source>Manca il nominativo</source>
<translation>The name is missing</translation></message>
<message><source>Manca l'elenco dei file da installare.</source>
<translation>The list of the files to install is missing.</translation></message>
<message><source>Manca la cartella %s</source>
<translation>The folder %s is missing</translation></message>
<message><source>Manca la distanza o la quota del punto %d</source>
<translation>Point %d has no distance or no elevation</translation></message>
<message><source>Manca la quota di progetto. Sezioni:</source>
<translation>The design elevation is missing. Sections:</translation></message>
<message><source>Manca nell'archivio: %s</source>
<translation>Missing in the archive: %s</translation></message>
<message><source>Mancano le informazioni sulla creazione del file %s</source>
<translation>The information for creating the file %s is missing</translation></message>
<message><source>Mantieni nome originale delle sezioni (e non il codice SMxxx.yyy)</source>
<translation>Keep the original names of the sections (not the code SMxxx.yyy)</translation></message>
<message><source>Manuale (Senza condizioni)</source>
<translation>By hand (without conditions)</translation></message>
<message><source>Marciapiede</source>
<translation>Footway</translation></message>
<message><source>Margine destro (mm):</source>
<translation>Right margin (mm):</translation></message>
<message><source>Margine inferiore (mm):</source>
<translation>Bottom margin (mm):</translation></message>
<message><source>Margine sinistro (mm):</source>
<translation>Left margin (mm):</translation></message>
<message><source>Margine superiore (mm):</source>
<translation>Top margin (mm):</translation></message>
<message><source>Martedì</source>
<translation>Tuesday</translation></message>
<message><source>Marzo</source>
<translation>March</translation></message>
<message><source>Massima - MAX</source>
<translation>Maximum - MAX</translation></message>
<message><source>Massima differenza di quota negativa (scavo)  : m.%.3f</source>
<translation>Maximum height below the ground (cut): %.3f m</translation></message>
<message><source>Massima differenza di quota positiva (riporto): m.%.3f</source>
<translation>Maximum height above the ground (fill): %.3f m</translation></message>
<message><source>Massima distanza testo - punto:</source>
<translation>Maximum distance text - point:</translation></message>
<message><source>Massima distanza tra punti:</source>
<translation>Maximum distance between points:</translation></message>
<message><source>Massima pendenza trasversale: %s</source>
<translation>Maximum crossfall: %s</translation></message>
<message><source>Medi</source>
<translation>Medium</translation></message>
<message><source>Media</source>
<translation>Medium</translation></message>
<message><source>Medio</source>
<translation>Midpoint</translation></message>
<message><source>Medio (D)</source>
<translation>Midpoint (D)</translation></message>
<message><source>Medio(t.i.&gt;15% e t.i. &lt;30%)</source>
<translation>Medium (HGV &gt;15% and HGV &lt;30%)</translation></message>
<message><source>Medio-alta</source>
<translation>Medium-high</translation></message>
<message><source>Medio-bassa</source>
<translation>Medium-low</translation></message>
<message><source>Memoria disponibile nel file di paginazione: %s Mb</source>
<translation>Memory available in the paging file: %s Mb</translation></message>
<message><source>Memoria fisica inutilizzata: %s Mb</source>
<translation>Free physical memory: %s Mb</translation></message>
<message><source>Memoria fisica totale: %s Mb</source>
<translation>Total physical memory: %s Mb</translation></message>
<message><source>Memoria insufficiente: il comando è terminato e le sue modifiche sono annullate.</source>
<translation>Out of memory: the command has ended and its changes are taken back.</translation></message>
<message><source>Memoria libera allocabile da Vardo: %s byte (Free big: %s, Free small: %s, Unused: %s)</source>
<translation>Free memory that Vardo can allocate: %s bytes (free big: %s, free small: %s, unused: %s)</translation></message>
<message><source>Memoria occupata attualmente da Vardo: %s byte (usata: %s byte, libera: %s byte)</source>
<translation>Memory now held by Vardo: %s bytes (used: %s bytes, free: %s bytes)</translation></message>
<message><source>Memoria virtuale disponibile: %s Mb</source>
<translation>Available virtual memory: %s Mb</translation></message>
<message><source>Memoria virtuale totale: %s Mb</source>
<translation>Total virtual memory: %s Mb</translation></message>
<message><source>Memorizza osnap:</source>
<translation>Remember object snap:</translation></message>
<message><source>Mercoledì</source>
<translation>Wednesday</translation></message>
<message><source>Messaggio %s</source>
<translation>Message %s</translation></message>
<message><source>Meta' sul rettifilo (centrato) - C</source>
<translation>Half on the straight (centred) - C</translation></message>
<message><source>Metodo selezione delle sezioni:</source>
<translation>How sections are selected:</translation></message>
<message><source>Metri</source>
<translation>Metres</translation></message>
<message><source>Minima - MIN</source>
<translation>Minimum - MIN</translation></message>
<message><source>Minima pendenza trasversale: %s</source>
<translation>Minimum crossfall: %s</translation></message>
<message><source>Minore di m.:</source>
<translation>Below (m):</translation></message>
<message><source>Misure</source>
<translation>Dimensions</translation></message>
<message><source>Moda&amp;lità Orto</source>
<translation>Ort&amp;ho Mode</translation></message>
<message><source>Modalità &amp;Bozza</source>
<translation>&amp;Draft Mode</translation></message>
<message><source>Modalità &amp;Griglia</source>
<translation>Gr&amp;id Mode</translation></message>
<message><source>Modalità &amp;Snap</source>
<translation>&amp;Snap Mode</translation></message>
<message><source>Modalità UCS</source>
<translation>&amp;UCS Mode</translation></message>
<message><source>Modalità UCS attivata</source>
<translation>UCS mode on</translation></message>
<message><source>Modalità UCS disattivata</source>
<translation>UCS mode off</translation></message>
<message><source>Modalità bozza attivata</source>
<translation>Draft mode on</translation></message>
<message><source>Modalità bozza disattivata</source>
<translation>Draft mode off</translation></message>
<message><source>Modalità di calcolo nuova quota:</source>
<translation>New elevation:</translation></message>
<message><source>Modalità griglia attivata</source>
<translation>Grid mode on</translation></message>
<message><source>Modalità griglia disattivata</source>
<translation>Grid mode off</translation></message>
<message><source>Modalità orto attivata</source>
<translation>Ortho mode on</translation></message>
<message><source>Modalità orto disattivata</source>
<translation>Ortho mode off</translation></message>
<message><source>Modalità snap attivata</source>
<translation>Snap mode on</translation></message>
<message><source>Modalità snap disattivata</source>
<translation>Snap mode off</translation></message>
<message><source>Modifica</source>
<translation>Modify</translation></message>
<message><source>Modifica elemento</source>
<translation>Change element</translation></message>
<message><source>Modifica proprietà</source>
<translation>Edit properties</translation></message>
<message><source>Modifica proprietà - Edita</source>
<translation>Edit properties</translation></message>
<message><source>Modifica sezione</source>
<translation>Change section</translation></message>
<message><source>Modifica stile</source>
<translation>Change style</translation></message>
<message><source>Modifica...</source>
<translation>Change...</translation></message>
<message><source>Modificare anche l'archivio globale del programma?</source>
<translation>Change the shared library, too?</translation></message>
<message><source>Modificare l'elemento anche all'interno dell'archivio globale?</source>
<translation>Change the element in the shared library, too?</translation></message>
<message><source>Modificato</source>
<translation>Modified</translation></message>
<message><source>Modifiche/Cancellazioni elementi comuni ai lavori:</source>
<translation>Changes and deletions in the shared library:</translation></message>
<message><source>Modo inserimento:</source>
<translation>Blend mode:</translation></message>
<message><source>Moltiplica per:</source>
<translation>Multiply by:</translation></message>
<message><source>Mostra anche le funzioni precedenti</source>
<translation>Show the former functions too</translation></message>
<message><source>Mostra il righello con misura reale in cm.</source>
<translation>Shows the ruler with real measures in cm.</translation></message>
<message><source>Mostra una griglia di riferimento con passo 5 cm.</source>
<translation>Shows a reference grid with a step of 5 cm.</translation></message>
<message><source>Muretto</source>
<translation>Low wall</translation></message>
<message><source>Muri senza altezza, di cui resta solo la fondazione:</source>
<translation>Walls without a height, of which only the footing is left:</translation></message>
<message><source>Muro di controripa</source>
<translation>Cut wall</translation></message>
<message><source>Muro di sostegno</source>
<translation>Retaining wall</translation></message>
<message><source>Muro di sottoscarpa</source>
<translation>Toe wall</translation></message>
<message><source>N - No</source>
<translation>N - No</translation></message>
<message><source>N&amp;UM,EST,NORD,QUOTA,NOTA...</source>
<translation>N&amp;UM,EAST,NORTH,ELEVATION,NOTE...</translation></message>
<message><source>NESSUNA IMMAGINE INSERITA!</source>
<translation>NO IMAGE INSERTED!</translation></message>
<message><source>NESSUNA SEZIONE SELEZIONATA!</source>
<translation>NO SECTION IS SELECTED!</translation></message>
<message><source>NO</source>
<translation>NO</translation></message>
<message><source>NO invia quello salvato il %s.</source>
<translation>NO sends the one saved on %s.</translation></message>
<message><source>NO le elimina.</source>
<translation>NO deletes them.</translation></message>
<message><source>NOME;SEZIONE</source>
<translation>SECTION;NAME</translation></message>
<message><source>NORD</source>
<translation>NORTHING</translation></message>
<message><source>NORD,EST,QUOTA,x,NUM,NOTA...</source>
<translation>NORT&amp;H,EAST,ELEVATION,x,NUM,NOTE...</translation></message>
<message><source>NORD;CALCOLATO</source>
<translation>NORTHING;CALCULATED</translation></message>
<message><source>NORD;IMMAGINE</source>
<translation>NORTHING;IMAGE</translation></message>
<message><source>NORD;REALE</source>
<translation>NORTHING;REAL</translation></message>
<message><source>NOTA</source>
<translation>NOTE</translation></message>
<message><source>NU&amp;M,NORD,EST,QUOTA,NOTA...</source>
<translation>NU&amp;M,NORTH,EAST,ELEVATION,NOTE...</translation></message>
<message><source>NUM</source>
<translation>NO.</translation></message>
<message><source>NUM EST NORD &amp;QUOTA NOTA...</source>
<translation>NUM EA&amp;ST NORTH ELEVATION NOTE...</translation></message>
<message><source>NUM NORD EST QUOT&amp;A NOTA...</source>
<translation>NUM NOR&amp;TH EAST ELEVATION NOTE...</translation></message>
<message><source>NUM.</source>
<translation>NO.</translation></message>
<message><source>Nascondi colonna selezionata</source>
<translation>Hide the selected column</translation></message>
<message><source>Nei testi: @=spazio, Cnnnn=carattere ASCII</source>
<translation>In the texts: @=blank, Cnnnn=ASCII character</translation></message>
<message><source>Nel disegno ci sono già altri blocchi con questi nomi, e restano come sono: %s</source>
<translation>The drawing already has other blocks of these names, which stay as they are: %s</translation></message>
<message><source>Nel disegno i punti %s sono a un'altra quota: vale quella scritta accanto</source>
<translation>In the drawing points %s have other elevations: those written beside them count</translation></message>
<message><source>Nel disegno il punto %s è a un'altra quota: vale quella scritta accanto</source>
<translation>In the drawing point %s has another elevation: the one written beside it counts</translation></message>
<message><source>Nel file del disegno mancheranno %d entità su %d.</source>
<translation>The drawing's file will lack %d entities of %d.</translation></message>
<message><source>Nel frattempo qualcuno ha cambiato %s.</source>
<translation>Meanwhile somebody has changed %s.</translation></message>
<message><source>Nel lavoro %s non c'è ancora niente da disegnare</source>
<translation>There is nothing to draw yet in the job %s</translation></message>
<message><source>Nel lavoro %s non ci sono ancora sezioni</source>
<translation>The job %s has no sections yet</translation></message>
<message><source>Nel profilo questi tronchi sono ancora due: li unisce IMPORTA DA TRACCIATO.</source>
<translation>In the profile these stretches are still two: PROFILE &gt; IMPORT FROM ALIGNMENT joins them.</translation></message>
<message><source>Nel profilo sono presenti delle curve. Non è possibile eseguire il calcolo per punti.</source>
<translation>The route has curves. It cannot be calculated from points.</translation></message>
<message><source>Nel progetto corrente esistono già dei punti appartenenti allo strato "%s". Eliminarli?</source>
<translation>The current project already has points on the surface "%s". Delete them?</translation></message>
<message><source>Nel punto di attacco che si indica poi nell'anteprima</source>
<translation>At the attachment point that you then click in the preview</translation></message>
<message><source>Nella cartella %s non si possono eseguire programmi.</source>
<translation>Programs cannot be run in the folder %s.</translation></message>
<message><source>Nella poligonale d'asse questi tronchi sono ancora due: prima di IMPORTA DA TRACCIATO vanno sommati anche in EDITA POLIGONALE D'ASSE.</source>
<translation>In the centreline polygon these stretches are still two: before IMPORT FROM ALIGNMENT they must be joined in EDIT CENTRELINE POLYGON, too.</translation></message>
<message><source>Nero</source>
<translation>Black</translation></message>
<message><source>Nessun Carattere</source>
<translation>No character</translation></message>
<message><source>Nessun Tratteggio</source>
<translation>No hatch</translation></message>
<message><source>Nessun allargamento - N</source>
<translation>No widening - N</translation></message>
<message><source>Nessun comando attivo</source>
<translation>No command is active</translation></message>
<message><source>Nessun comando li riporta indietro.</source>
<translation>No command brings them back.</translation></message>
<message><source>Nessun convertitore: scriverne il comando in CAD.INI, sezione [DWG], chiave Comando, per esempio dwg2dxf -y -o {dxf} {dwg}</source>
<translation>No converter: write its command into CAD.INI, section [DWG], key Comando, for example dwg2dxf -y -o {dxf} {dwg}</translation></message>
<message><source>Nessun editor esterno: indicarlo nelle preferenze.</source>
<translation>No external editor: set it in the preferences.</translation></message>
<message><source>Nessun elemento inserito</source>
<translation>No element inserted</translation></message>
<message><source>Nessun elemento selezionato</source>
<translation>No element selected</translation></message>
<message><source>Nessun errore nella memoria Heap</source>
<translation>No error in the heap memory</translation></message>
<message><source>Nessun file di stampa trovato!</source>
<translation>No print file found!</translation></message>
<message><source>Nessun file generato</source>
<translation>No file created</translation></message>
<message><source>Nessun lavoro impostato: sceglierlo o crearlo prima con LAVORI &gt; IMPOSTA LAVORO.</source>
<translation>No job is set: first choose or create one with JOBS &gt; SET JOB.</translation></message>
<message><source>Nessun mouse trovato</source>
<translation>No mouse found</translation></message>
<message><source>Nessun programma apre il file %s</source>
<translation>No program opens the file %s</translation></message>
<message><source>Nessun punto in archivio trovato a queste coordinate</source>
<translation>No point of the archive found at these coordinates</translation></message>
<message><source>Nessun rettifilo trovato a queste coordinate.</source>
<translation>No straight found at these coordinates.</translation></message>
<message><source>Nessun rettifilo è collegato al punto selezionato</source>
<translation>No straight is linked to the chosen point</translation></message>
<message><source>Nessun strato presente\selezionato</source>
<translation>No surface present or selected</translation></message>
<message><source>Nessun tratteggio selezionato</source>
<translation>No hatch pattern selected</translation></message>
<message><source>Nessun tronco trovato a cui aggiungere punti</source>
<translation>No stretch found to which points could be added</translation></message>
<message><source>Nessun vertice trovato a queste coordinate.</source>
<translation>No vertex found at these coordinates.</translation></message>
<message><source>Nessuna</source>
<translation>None</translation></message>
<message><source>Nessuna bonifica esistente! Crearla col tasto "NUOVO"</source>
<translation>There is no soil replacement yet! Make one with "NEW"</translation></message>
<message><source>Nessuna correzione</source>
<translation>Correct nothing</translation></message>
<message><source>Nessuna curva circolare è collegata al punto selezionato</source>
<translation>No circular curve is linked to the chosen point</translation></message>
<message><source>Nessuna entità nel disegno. Valori di default per lo %s</source>
<translation>No entities in the drawing. Default values for %s</translation></message>
<message><source>Nessuna livelletta</source>
<translation>None on grade line</translation></message>
<message><source>Nessuna modifica.</source>
<translation>Nothing was changed.</translation></message>
<message><source>Nessuna normativa</source>
<translation>No standard</translation></message>
<message><source>Nessuna polilinea trovata: la poligonale resta com'era</source>
<translation>No polyline found: the polygon stays as it was</translation></message>
<message><source>Nessuna quota dello strato %s è cambiata</source>
<translation>No elevation of surface %s has changed</translation></message>
<message><source>Nessuna sezione selezionata</source>
<translation>No section selected</translation></message>
<message><source>Nessuna vista memorizzata</source>
<translation>No view stored</translation></message>
<message><source>Nessuna voce selezionata</source>
<translation>Nothing selected</translation></message>
<message><source>Nessuno</source>
<translation>None</translation></message>
<message><source>Niente punto</source>
<translation>No points</translation></message>
<message><source>No</source>
<translation>No</translation></message>
<message><source>No - N</source>
<translation>No - N</translation></message>
<message><source>Nodo</source>
<translation>Node</translation></message>
<message><source>Nodo e Insert(D)</source>
<translation>Node and insert (D)</translation></message>
<message><source>Nome</source>
<translation>Name</translation></message>
<message><source>Nome Del File:</source>
<translation>File name:</translation></message>
<message><source>Nome Punto</source>
<translation>Point name</translation></message>
<message><source>Nome Sez.</source>
<translation>Section</translation></message>
<message><source>Nome Vertice</source>
<translation>Vertex name</translation></message>
<message><source>Nome blocco:</source>
<translation>Block name:</translation></message>
<message><source>Nome del blocco:</source>
<translation>Block name:</translation></message>
<message><source>Nome del computer: %s</source>
<translation>Computer name: %s</translation></message>
<message><source>Nome del documento</source>
<translation>Name of the document</translation></message>
<message><source>Nome del tronco:</source>
<translation>Name of the stretch:</translation></message>
<message><source>Nome della sezione da selezionare</source>
<translation>Name of the section to select</translation></message>
<message><source>Nome di file non ammesso: %s</source>
<translation>Invalid file name: %s</translation></message>
<message><source>Nome di file non valido</source>
<translation>File name not valid</translation></message>
<message><source>Nome esteso del file che verrà creato premendo 'Salva'.</source>
<translation>Full name of the file that 'Save' will create.</translation></message>
<message><source>Nome file:</source>
<translation>File name:</translation></message>
<message><source>Nome lavoro:</source>
<translation>Job name:</translation></message>
<message><source>Nome non valido. Usare un altro nome</source>
<translation>Invalid name. Use another one</translation></message>
<message><source>Nome punto</source>
<translation>Point name</translation></message>
<message><source>Nome sezione</source>
<translation>Section name</translation></message>
<message><source>Nome strato:</source>
<translation>Name of the surface:</translation></message>
<message><source>Nome vertice</source>
<translation>Vertex name</translation></message>
<message><source>Nome vertice:</source>
<translation>Vertex name:</translation></message>
<message><source>Nome, indice da 1 a 255, oppure rosso,verde,blu</source>
<translation>Name, index from 1 to 255, or red,green,blue</translation></message>
<message><source>Nome:</source>
<translation>Name:</translation></message>
<message><source>Nominativo:</source>
<translation>Name:</translation></message>
<message><source>Non Calcolata</source>
<translation>Not calculated</translation></message>
<message><source>Non Modificato</source>
<translation>Not Modified</translation></message>
<message><source>Non attivato - N</source>
<translation>Off - N</translation></message>
<message><source>Non ci sono vertici di livelletta</source>
<translation>There are no grade line vertices</translation></message>
<message><source>Non sono ancora state definite le livellette, quindi le quote non verranno visualizzate.</source>
<translation>There is no grade line yet, so elevations are not shown.</translation></message>
<message><source>Non sta nel foglio: servono %s</source>
<translation>Too large for the sheet: it needs %s</translation></message>
<message><source>Non trovato</source>
<translation>Not found</translation></message>
<message><source>Non valido - Reinserirlo</source>
<translation>Not valid - enter it again</translation></message>
<message><source>Non è possibile costruire una clotoide di continuità con questi parametri.</source>
<translation>No continuity clothoid can be built with these values.</translation></message>
<message><source>Non è possibile costruire una clotoide di flesso con questi parametri.</source>
<translation>No inflection clothoid can be built with these values.</translation></message>
<message><source>Non è possibile creare il lavoro %s in %s</source>
<translation>The job %s cannot be created in %s</translation></message>
<message><source>Non è stato caricato dal file: %s</source>
<translation>Not loaded from the file: %s</translation></message>
<message><source>Non è stato trovato nessun punto: l'archivio resta com'era.</source>
<translation>No point was found: the archive stays as it was.</translation></message>
<message><source>Non è un numero</source>
<translation>Not a number</translation></message>
<message><source>Nord</source>
<translation>Northing</translation></message>
<message><source>Nord asse</source>
<translation>Northing of centreline</translation></message>
<message><source>Nord calcolato</source>
<translation>Calculated northing</translation></message>
<message><source>Nord centro</source>
<translation>Centre northing</translation></message>
<message><source>Nord di %s:</source>
<translation>Northing of %s:</translation></message>
<message><source>Nord finale</source>
<translation>End northing</translation></message>
<message><source>Nord finale:</source>
<translation>End northing:</translation></message>
<message><source>Nord fine</source>
<translation>End northing</translation></message>
<message><source>Nord immagine</source>
<translation>Image northing</translation></message>
<message><source>Nord iniziale</source>
<translation>Start northing</translation></message>
<message><source>Nord iniziale:</source>
<translation>Start northing:</translation></message>
<message><source>Nord inizio</source>
<translation>Start northing</translation></message>
<message><source>Nord maggiore:</source>
<translation>Maximum northing:</translation></message>
<message><source>Nord minore:</source>
<translation>Minimum northing:</translation></message>
<message><source>Nord reale</source>
<translation>Real northing</translation></message>
<message><source>Nord vertice</source>
<translation>Vertex northing</translation></message>
<message><source>Nord, Est, Quota, Sezione</source>
<translation>Northing, Easting, Elevation, Section</translation></message>
<message><source>Nord,Est,Quota,Nota</source>
<translation>North,East,Elevation,Note</translation></message>
<message><source>Nord,Est,Quota,X,Num,Nota</source>
<translation>North,East,Elevation,X,Num,Note</translation></message>
<message><source>Nord:</source>
<translation>Northing:</translation></message>
<message><source>Nord¦direzione</source>
<translation>North</translation></message>
<message><source>Normale</source>
<translation>Regular</translation></message>
<message><source>Normativa da applicare:</source>
<translation>Standard to apply:</translation></message>
<message><source>Normativa italiana (C.N.R.) - I</source>
<translation>Italian standard (C.N.R.) - I</translation></message>
<message><source>Normative impostate: %s</source>
<translation>Standard: %s</translation></message>
<message><source>Nota</source>
<translation>Note</translation></message>
<message><source>Nota =&gt; Codice:</source>
<translation>Note =&gt; Code:</translation></message>
<message><source>Nota:</source>
<translation>Note:</translation></message>
<message><source>Nota: </source>
<translation>Note: </translation></message>
<message><source>Note</source>
<translation>Notes</translation></message>
<message><source>Note punti</source>
<translation>Point notes</translation></message>
<message><source>Novembre</source>
<translation>November</translation></message>
<message><source>Num Est Nord Quota Nota</source>
<translation>Num East North Elevation Note</translation></message>
<message><source>Num Nord Est Quota Nota</source>
<translation>Num North East Elevation Note</translation></message>
<message><source>Num,Est,Nord,Quota,Nota</source>
<translation>Num,East,North,Elevation,Note</translation></message>
<message><source>Num,Nord,Est,Quota,Nota</source>
<translation>Num,North,East,Elevation,Note</translation></message>
<message><source>Num.</source>
<translation>No.</translation></message>
<message><source>Numeri doppi:</source>
<translation>Numbers used twice:</translation></message>
<message><source>Numerico</source>
<translation>Numbers</translation></message>
<message><source>Numero carattere</source>
<translation>Character number</translation></message>
<message><source>Numero decimali distanze :</source>
<translation>Decimals of distances:</translation></message>
<message><source>Numero decimali quote :</source>
<translation>Decimals of elevations:</translation></message>
<message><source>Numero dei decimali :</source>
<translation>Number of decimals :</translation></message>
<message><source>Numero della prima pagina:</source>
<translation>Number of the first page:</translation></message>
<message><source>Numero di corsie: %s</source>
<translation>Number of lanes: %s</translation></message>
<message><source>Numero di decimali nelle pendenze in disegno :</source>
<translation>Decimals of gradients in drawings:</translation></message>
<message><source>Numero di elementi totali: %d</source>
<translation>Number of elements: %d</translation></message>
<message><source>Numero di font supportati: %s</source>
<translation>Number of supported fonts: %s</translation></message>
<message><source>Numero di gradoni:</source>
<translation>Number of steps:</translation></message>
<message><source>Numero di pixel per pollici: %s</source>
<translation>Pixels per inch: %s</translation></message>
<message><source>Numero di processori: %s</source>
<translation>Number of processors: %s</translation></message>
<message><source>Numero di pulsanti presenti sul mouse: %s</source>
<translation>Number of mouse buttons: %s</translation></message>
<message><source>Numero di punti insufficienti per eseguire una elaborazione</source>
<translation>Too few points to calculate anything</translation></message>
<message><source>Numero di tasti funzione: %s</source>
<translation>Number of function keys: %s</translation></message>
<message><source>Numero di vertici da collegare:</source>
<translation>Number of vertices to link:</translation></message>
<message><source>Numero doppio:</source>
<translation>Number used twice:</translation></message>
<message><source>Numero minimo di corde di un cerchio; lo zoom ne aggiunge quante ne servono</source>
<translation>Minimum number of chords of a circle; zooming adds as many as needed</translation></message>
<message><source>Numero sezioni selezionate:</source>
<translation>Selected sections:</translation></message>
<message><source>Numero sezioni:</source>
<translation>Number of sections:</translation></message>
<message><source>Numero totale di corsie:</source>
<translation>Total number of lanes:</translation></message>
<message><source>Numero totale di unità: %s</source>
<translation>Total number of drives: %s</translation></message>
<message><source>Nuova cartella</source>
<translation>New folder</translation></message>
<message><source>Nuova opera</source>
<translation>New structure</translation></message>
<message><source>Nuovi dati</source>
<translation>New data</translation></message>
<message><source>Nuovo</source>
<translation>New</translation></message>
<message><source>Nuovo disegno</source>
<translation>New drawing</translation></message>
<message><source>Nuovo elemento di </source>
<translation>New element: </translation></message>
<message><source>Nuovo lavoro</source>
<translation>New job</translation></message>
<message><source>Nuovo layer</source>
<translation>New layer</translation></message>
<message><source>Nuovo stile</source>
<translation>New style</translation></message>
<message><source>Nuovo strato</source>
<translation>New surface</translation></message>
<message><source>Nuovo strato "%s"</source>
<translation>New surface "%s"</translation></message>
<message><source>Nuovo titolo</source>
<translation>New title</translation></message>
<message><source>Nuovo tronco</source>
<translation>New stretch</translation></message>
<message><source>Nuovo valore</source>
<translation>New value</translation></message>
<message><source>Nuovo/duplica</source>
<translation>New/duplicate</translation></message>
<message><source>N° spazi di separazione:</source>
<translation>Column width:</translation></message>
<message><source>O&amp;ffset</source>
<translation>&amp;Offset</translation></message>
<message><source>OFFSET</source>
<translation>OFFSET</translation></message>
<message><source>OPZIONI AVANZATE</source>
<translation>ADVANCED &amp;OPTIONS</translation></message>
<message><source>ORIGINE</source>
<translation>ORIGIN</translation></message>
<message><source>ORTO</source>
<translation>ORTHO</translation></message>
<message><source>Offset</source>
<translation>Offset</translation></message>
<message><source>Ogg.:%s/Sel.:%s</source>
<translation>Obj.:%s/Sel.:%s</translation></message>
<message><source>Ogni polilinea rappresenta un tronco da memorizzare</source>
<translation>Each polyline becomes a stretch</translation></message>
<message><source>Ok</source>
<translation>Ok</translation></message>
<message><source>Oltre a quello che viene ridisegnato contiene %d entità (layer: %s).</source>
<translation>Besides what is drawn anew it holds %d entities (layers: %s).</translation></message>
<message><source>Ombra</source>
<translation>Shadow</translation></message>
<message><source>Opaca</source>
<translation>Opaque</translation></message>
<message><source>Opera d'arte</source>
<translation>Structure</translation></message>
<message><source>Opera d'arte o manufatto (5)</source>
<translation>Structure (5)</translation></message>
<message><source>Operazione annullata correttamente</source>
<translation>Operation undone</translation></message>
<message><source>Operazione da effettuare</source>
<translation>Operation</translation></message>
<message><source>Operazione in corso ...</source>
<translation>Working ...</translation></message>
<message><source>Operazione terminata</source>
<translation>Operation ended</translation></message>
<message><source>Operazione terminata sul tronco %d</source>
<translation>Finished with stretch %d</translation></message>
<message><source>Operazione terminata: %d vertici convertiti</source>
<translation>Done: %d vertices converted</translation></message>
<message><source>Opere d'arte</source>
<translation>Structures</translation></message>
<message><source>Opzioni</source>
<translation>Options</translation></message>
<message><source>Opzioni:</source>
<translation>Options:</translation></message>
<message><source>Orario</source>
<translation>Clockwise</translation></message>
<message><source>Ordina</source>
<translation>Sort</translation></message>
<message><source>Ordina in base a progressiva e strato</source>
<translation>Sort by distance and surface</translation></message>
<message><source>Ordina in base alla progressiva</source>
<translation>Sort by distance</translation></message>
<message><source>Ordina strati</source>
<translation>Sort surfaces</translation></message>
<message><source>Ordina tronchi</source>
<translation>Sort stretches</translation></message>
<message><source>Ordinamento tronchi</source>
<translation>Sorts the archive by stretch</translation></message>
<message><source>Ordine calante sulla colonna %s</source>
<translation>Descending by column %s</translation></message>
<message><source>Ordine crescente colonna selezionata</source>
<translation>Ascending by the selected column</translation></message>
<message><source>Ordine crescente sulla colonna %s</source>
<translation>Ascending by column %s</translation></message>
<message><source>Ordine decrescente colonna selezionata</source>
<translation>Descending by the selected column</translation></message>
<message><source>Ordine delle coordinate:</source>
<translation>Order of coordinates:</translation></message>
<message><source>Ordine naturale (non ordinato)</source>
<translation>Natural order (not sorted)</translation></message>
<message><source>Orientamento:</source>
<translation>Orientation:</translation></message>
<message><source>Origine</source>
<translation>Origin</translation></message>
<message><source>Origine (in decimi di millimetro)</source>
<translation>Origin (in tenths of a millimetre)</translation></message>
<message><source>Origine X non valida</source>
<translation>The X origin is not valid</translation></message>
<message><source>Origine Y non valida</source>
<translation>The Y origin is not valid</translation></message>
<message><source>Origine della clotoide=</source>
<translation>Origin of the clothoid=</translation></message>
<message><source>Orizzontale</source>
<translation>Landscape</translation></message>
<message><source>Osnap</source>
<translation>Object snap</translation></message>
<message><source>Osnap di default in cambio disegno</source>
<translation>Start each session without object snap</translation></message>
<message><source>Osnap quota reale</source>
<translation>Snap to real elevations</translation></message>
<message><source>Osnap: </source>
<translation>Osnap: </translation></message>
<message><source>Ottimizza immagini</source>
<translation>Optimise images</translation></message>
<message><source>Ottobre</source>
<translation>October</translation></message>
<message><source>Output file...</source>
<translation>Output file...</translation></message>
<message><source>Ovest</source>
<translation>West</translation></message>
<message><source>P&amp;UNTI...</source>
<translation>P&amp;OINTS...</translation></message>
<message><source>P&amp;an</source>
<translation>P&amp;an</translation></message>
<message><source>P&amp;olilinea</source>
<translation>P&amp;olyline</translation></message>
<message><source>P-Punto</source>
<translation>P-Point</translation></message>
<message><source>PAN</source>
<translation>PAN</translation></message>
<message><source>PARZIALE</source>
<translation>STEP DISTANCE</translation></message>
<message><source>PENDENZA</source>
<translation>GRADIENT</translation></message>
<message><source>PENDENZE IN CURVA</source>
<translation>CROSSFALL IN CURVES</translation></message>
<message><source>PENDENZE IN CURVA DEL LAVORO %s</source>
<translation>CROSSFALL IN CURVES OF JOB %s</translation></message>
<message><source>PENDENZE SULLE SEZIONI DEL LAVORO %s</source>
<translation>CROSSFALL OF THE SECTIONS OF JOB %s</translation></message>
<message><source>PENDENZE TRASVERSALI SULLE SEZIONI  -  LAVORO %s</source>
<translation>CROSSFALL OF THE SECTIONS  -  JOB %s</translation></message>
<message><source>PESO</source>
<translation>WEIGHT</translation></message>
<message><source>PIANO &amp;QUOTATO</source>
<translation>SURVEY P&amp;OINTS</translation></message>
<message><source>PIATTAFORMA</source>
<translation>PLATFORM</translation></message>
<message><source>PICCH</source>
<translation>PEG</translation></message>
<message><source>PICCHETTAMENTO DEL PROFILO</source>
<translation>SETTING OUT THE PROFILE</translation></message>
<message><source>PICCHETTAMENTO DI UNA CURVA</source>
<translation>SETTING OUT A CURVE</translation></message>
<message><source>PICCHETTO</source>
<translation>PEG</translation></message>
<message><source>POLIGONALE D'ASSE</source>
<translation>CENTRELINE POLYGON</translation></message>
<message><source>POLILINEA</source>
<translation>POLYLINE</translation></message>
<message><source>PRIMA selezionare le linee da importare e DOPO richiamare la procedura di creazione sezioni.</source>
<translation>FIRST select the lines to import and THEN start the creation of sections.</translation></message>
<message><source>PRIMA selezionare le polilinee e DOPO richiamare la procedura di creazione sezioni.</source>
<translation>FIRST select the polylines and THEN start the creation of sections.</translation></message>
<message><source>PROCESSORE</source>
<translation>PROCESSOR</translation></message>
<message><source>PRODOTTO</source>
<translation>PRODUCT</translation></message>
<message><source>PROGRAMMA&amp;BILE (SEPARATORI)...</source>
<translation>PROGRAMMA&amp;BLE (SEPARATORS)...</translation></message>
<message><source>PROGRESSIVA DA COORDINATE</source>
<translation>CHAINAGE FROM COORDINATES</translation></message>
<message><source>PROGRESSIVE E TRONCHI DEL LAVORO %s</source>
<translation>CHAINAGES AND STRETCHES OF JOB %s</translation></message>
<message><source>PROIETTA PROFILO SU DTM</source>
<translation>PROJECT THE PROFILE ONTO A DTM</translation></message>
<message><source>PROIEZ</source>
<translation>PROJECT</translation></message>
<message><source>PROIEZIONE</source>
<translation>PROJECTION</translation></message>
<message><source>PROPRIETA'</source>
<translation>PROPERTIES</translation></message>
<message><source>PU&amp;NTI, LINEE, POLILINEE...</source>
<translation>POI&amp;NTS, LINES, POLYLINES...</translation></message>
<message><source>PUNTI DI RIFERIMENTO RASTER:</source>
<translation>RASTER REFERENCE POINTS:</translation></message>
<message><source>PUNTI DI RIFERIMENTO REALI:</source>
<translation>REAL REFERENCE POINTS:</translation></message>
<message><source>PUNTI SU POLILINEA: %s punti aggiunti</source>
<translation>POINTS ON POLYLINE: %s added</translation></message>
<message><source>PUNTI SU VERTICE DI POLILINEA</source>
<translation>POINTS ON POLYLINE VERTICES</translation></message>
<message><source>PUNTO</source>
<translation>POINT</translation></message>
<message><source>PUNTO &amp;2D E TESTO QUOTA...</source>
<translation>&amp;2D POINT AND ELEVATION TEXT...</translation></message>
<message><source>PUNTO DA PROGRESSIVA</source>
<translation>POINT FROM CHAINAGE</translation></message>
<message><source>PUNTO MEDIO</source>
<translation>MIDPOINT</translation></message>
<message><source>PUNTO MEDIO DI UN SEGMENTO AB</source>
<translation>MIDPOINT OF A SEGMENT AB</translation></message>
<message><source>PUNTO, NU&amp;M, NOTA, QUOTA...</source>
<translation>POINT, NU&amp;MBER, NOTE, ELEVATION...</translation></message>
<message><source>Pag. Prec.</source>
<translation>Prev. Page</translation></message>
<message><source>Pag. Succ.</source>
<translation>Next Page</translation></message>
<message><source>Pagina</source>
<translation>Page</translation></message>
<message><source>Pagina %d di %d</source>
<translation>Page %d of %d</translation></message>
<message><source>Pagina %p</source>
<translation>Page %p</translation></message>
<message><source>Pagina TIF:</source>
<translation>TIF page:</translation></message>
<message><source>Pagine:</source>
<translation>Pages:</translation></message>
<message><source>Pan</source>
<translation>Pan</translation></message>
<message><source>Parabola</source>
<translation>Parabola</translation></message>
<message><source>Parabola altim.</source>
<translation>Vertical parabola</translation></message>
<message><source>Parabola altimetrica con tangenti diverse</source>
<translation>Vertical parabola with unequal tangents</translation></message>
<message><source>Parabola altimetrica con tangenti uguali</source>
<translation>Vertical parabola with equal tangents</translation></message>
<message><source>Parametri</source>
<translation>Parameters</translation></message>
<message><source>Parametri di default</source>
<translation>Defaults</translation></message>
<message><source>Parametri vari</source>
<translation>Parameters</translation></message>
<message><source>Parametri vari:</source>
<translation>Various parameters:</translation></message>
<message><source>Parametri:</source>
<translation>Parameters:</translation></message>
<message><source>Parametro</source>
<translation>Parameter</translation></message>
<message><source>Parametro - formula di calcolo per gli allargamenti in curva:</source>
<translation>Parameter or formula of the widening in curves:</translation></message>
<message><source>Parametro allargamento in base al raggio: %.1f</source>
<translation>Widening parameter over the radius: %.1f</translation></message>
<message><source>Parametro allargamento per metro : %.3f</source>
<translation>Widening parameter for each metre: %.3f</translation></message>
<message><source>Parametro della parabola (r) m. : %.7f</source>
<translation>Parameter of the parabola (r): %.7f</translation></message>
<message><source>Parametro di allargamento impostato manualmente sulla curva</source>
<translation>Widening parameter set by hand on the curve</translation></message>
<message><source>Parte da stampare</source>
<translation>Part to print</translation></message>
<message><source>Parte destra</source>
<translation>Right side</translation></message>
<message><source>Parte mostrata</source>
<translation>Part shown</translation></message>
<message><source>Parte sinistra</source>
<translation>Left side</translation></message>
<message><source>Parte variabile</source>
<translation>Variable part</translation></message>
<message><source>Parti da allargare rispetto all'asse: %s</source>
<translation>Sides of the centreline to widen: %s</translation></message>
<message><source>Parziale</source>
<translation>Step distance</translation></message>
<message><source>Passa alla pagina successiva</source>
<translation>Goes to the next page</translation></message>
<message><source>Passo:</source>
<translation>Step:</translation></message>
<message><source>Pendenza</source>
<translation>Gradient</translation></message>
<message><source>Pendenza (h/d*%d):</source>
<translation>Gradient (h/d*%d):</translation></message>
<message><source>Pendenza costante della sezione</source>
<translation>Constant crossfall of the section</translation></message>
<message><source>Pendenza fissa impostata globalmente</source>
<translation>Fixed crossfall set for all curves</translation></message>
<message><source>Pendenza impostata manualmente sulla curva</source>
<translation>Crossfall set by hand on the curve</translation></message>
<message><source>Pendenza in curva (SopraElevazione) %.3f</source>
<translation>Crossfall in the curve (superelevation) %.3f</translation></message>
<message><source>Pendenza in entrata</source>
<translation>Entry gradient</translation></message>
<message><source>Pendenza in entrata : %.3f %%</source>
<translation>Gradient in: %.3f %%</translation></message>
<message><source>Pendenza in entrata : %.5f</source>
<translation>Gradient in: %.5f</translation></message>
<message><source>Pendenza in uscita</source>
<translation>Exit gradient</translation></message>
<message><source>Pendenza in uscita : %.3f %%</source>
<translation>Gradient out: %.3f %%</translation></message>
<message><source>Pendenza in uscita : %.5f</source>
<translation>Gradient out: %.5f</translation></message>
<message><source>Pendenza intermedia : %.5f</source>
<translation>Gradient between: %.5f</translation></message>
<message><source>Pendenza massima negativa: %s</source>
<translation>Maximum gradient down: %s</translation></message>
<message><source>Pendenza massima positiva: %s</source>
<translation>Maximum gradient up: %s</translation></message>
<message><source>Pendenza trasversale (G regole, M scritta, N no)</source>
<translation>Crossfall (G rules, M typed, N none)</translation></message>
<message><source>Pendenza trasversale in curva</source>
<translation>Crossfall in the curve</translation></message>
<message><source>Pendenza trasversale in curva circolare (sopraelevazione): %% %.5f</source>
<translation>Crossfall in the circular curve (superelevation): %% %.5f</translation></message>
<message><source>Pendenza trasversale massima (in valore assoluto):</source>
<translation>Maximum crossfall (absolute value):</translation></message>
<message><source>Pendenza trasversale minima (in valore assoluto):</source>
<translation>Minimum crossfall (absolute value):</translation></message>
<message><source>Pendenza¦trasversale</source>
<translation>Crossfall</translation></message>
<message><source>Pendenze</source>
<translation>Gradients</translation></message>
<message><source>Pendenze trasversali in curva e sopraelevazioni</source>
<translation>Crossfall in curves and superelevation</translation></message>
<message><source>Pendenze¦trasversali</source>
<translation>Crossfall</translation></message>
<message><source>Per coprire la deviazione del vertice l'arco %d deve essere lungo %s</source>
<translation>To cover the deflection angle of the vertex, arc %d must be %s long</translation></message>
<message><source>Per entrare in questa sezione del programma è richiesta una connessione internet attiva</source>
<translation>This section of the program needs an active internet connection</translation></message>
<message><source>Per il ricalcolo corretto è necessario che siano indicate distanze dall'asse e pendenze.
Continuare con l'elaborazione?</source>
<translation>To be recalculated correctly, offsets from the centreline and gradients must be given.
Continue?</translation></message>
<message><source>Per il ricalcolo corretto è necessario che siano indicate: distanze dall'asse, pendenze e quote sull'asse strada.
Continuare con l'elaborazione?</source>
<translation>To be recalculated correctly, offsets from the centreline, gradients and elevations on the centreline must be given.
Continue?</translation></message>
<message><source>Per impostare gli elementi è necessario selezionare delle sezioni</source>
<translation>Select the sections that are to get elements</translation></message>
<message><source>Per impostare le bonifiche è necessario selezionare delle sezioni</source>
<translation>Select the sections that are to get a soil replacement</translation></message>
<message><source>Per impostare le piattaforme è necessario selezionare delle sezioni</source>
<translation>Select the sections that are to get a platform</translation></message>
<message><source>Percentuale di memoria utilizzata: %s%% (libera: %s%%)</source>
<translation>Memory in use: %s%% (free: %s%%)</translation></message>
<message><source>Percentuale di traffico industriale:</source>
<translation>Heavy goods vehicles (%):</translation></message>
<message><source>Percentuale traffico industriale: %s</source>
<translation>Heavy goods vehicles: %s</translation></message>
<message><source>Percorso Editor alternativo</source>
<translation>Path of the other editor</translation></message>
<message><source>Percorso non trovato</source>
<translation>Path not found</translation></message>
<message><source>Perde la nota il punto %s</source>
<translation>The note goes from point %s</translation></message>
<message><source>Perde la quota il punto %s</source>
<translation>The elevation goes from point %s</translation></message>
<message><source>Perdono la nota i punti %s</source>
<translation>The notes go from points %s</translation></message>
<message><source>Perdono la quota i punti %s</source>
<translation>The elevations go from points %s</translation></message>
<message><source>Perimetro piano= m. %s  Perimetro in quota= m. %s</source>
<translation>Horizontal perimeter= %s m  3D perimeter= %s m</translation></message>
<message><source>Perimetro:</source>
<translation>Perimeter:</translation></message>
<message><source>Perito agrario</source>
<translation>Agricultural technician</translation></message>
<message><source>Perito edile</source>
<translation>Building technician</translation></message>
<message><source>Perpendicolare</source>
<translation>Perpendicular</translation></message>
<message><source>Perpendicolare (D)</source>
<translation>Perpendicular (D)</translation></message>
<message><source>Pesi</source>
<translation>Weights</translation></message>
<message><source>Peso</source>
<translation>Weight</translation></message>
<message><source>Piattaforma</source>
<translation>Platform</translation></message>
<message><source>Piattaforma diversa su più sezioni</source>
<translation>Platforms differ</translation></message>
<message><source>Picchettamento del profilo</source>
<translation>Setting out the profile</translation></message>
<message><source>Picchettamento della curva dal punto %s (A) al punto %s (B) con raggio %s. Picchetti: %s</source>
<translation>Setting out the curve from point %s (A) to point %s (B) with radius %s. Pegs: %s</translation></message>
<message><source>Picchettamento di una curva</source>
<translation>Setting out a curve</translation></message>
<message><source>Picchetto</source>
<translation>Peg</translation></message>
<message><source>Picchetto fine</source>
<translation>End peg</translation></message>
<message><source>Picchetto inizio</source>
<translation>Start peg</translation></message>
<message><source>Piccoli</source>
<translation>Small</translation></message>
<message><source>Piega sul rettifilo della tangente corta=</source>
<translation>Kink at the straight of the short tangent=</translation></message>
<message><source>Pieno</source>
<translation>Solid</translation></message>
<message><source>Pixel</source>
<translation>Pixels</translation></message>
<message><source>Piè di pagina</source>
<translation>Footer</translation></message>
<message><source>Planimetria dei punti</source>
<translation>Plan of the points</translation></message>
<message><source>Planimetria del profilo</source>
<translation>Plan of the route</translation></message>
<message><source>Planimetria della poligonale</source>
<translation>Plan of the polygon</translation></message>
<message><source>Planimetria di progetto</source>
<translation>Project plan</translation></message>
<message><source>Planimetria profilo : </source>
<translation>Plan of the profile: </translation></message>
<message><source>Planimetrie della strada:</source>
<translation>Plans of the road:</translation></message>
<message><source>Poligonale</source>
<translation>Polygon</translation></message>
<message><source>Poligonale d'asse</source>
<translation>Centreline polygon</translation></message>
<message><source>Poligono a %s con %s vertici.</source>
<translation>Polygon at %s with %s vertices.</translation></message>
<message><source>Polilinea</source>
<translation>Polyline</translation></message>
<message><source>Polilinea in arco automatico</source>
<translation>Polyline with automatic arcs</translation></message>
<message><source>Polilinea in linea</source>
<translation>Polyline with lines</translation></message>
<message><source>Polilinea/Area/Faccia 3D/Tratteggio con meno di 2 vertici</source>
<translation>Polyline/area/3D face/hatch with fewer than 2 vertices</translation></message>
<message><source>Polilinee</source>
<translation>Polylines</translation></message>
<message><source>Polilinee Aperte</source>
<translation>Open polylines</translation></message>
<message><source>Polilinee Chiuse</source>
<translation>Closed polylines</translation></message>
<message><source>Polilinee che la poligonale ha già, non ripetute: %d</source>
<translation>Polylines that the polygon has already, not repeated: %d</translation></message>
<message><source>Polilinee disegnate due volte, e usate una volta: %d</source>
<translation>Polylines drawn twice, and used once: %d</translation></message>
<message><source>Ponte (25)</source>
<translation>Bridge (25)</translation></message>
<message><source>Portare l'asse sulla poligonale? Curve, sezioni e livellette lo seguono.</source>
<translation>Move the centreline onto the polygon? Curves, sections and grade lines follow it.</translation></message>
<message><source>Pos: %d/%d</source>
<translation>Pos: %d/%d</translation></message>
<message><source>Posizione</source>
<translation>Position</translation></message>
<message><source>Posizione Est:</source>
<translation>Easting position:</translation></message>
<message><source>Posizione Nord:</source>
<translation>Northing position:</translation></message>
<message><source>Posizione Nota:</source>
<translation>Note position:</translation></message>
<message><source>Posizione Punto:</source>
<translation>Point position:</translation></message>
<message><source>Posizione Quota:</source>
<translation>Elevation position:</translation></message>
<message><source>Posizione del raccordo rettifilo curva circolare: %s</source>
<translation>Place of the run-off between straight and circular curve: %s</translation></message>
<message><source>Posizione fincatura :</source>
<translation>Position of the band:</translation></message>
<message><source>Posizione:</source>
<translation>Position:</translation></message>
<message><source>Posizione: (Distanza asse %s, Quota %s)</source>
<translation>Place: (Offset %s, Elevation %s)</translation></message>
<message><source>Posizione: X=%s Y=%s</source>
<translation>Position: X=%s Y=%s</translation></message>
<message><source>Posizione: linea %s, colonna %s, carattere %s</source>
<translation>Position: line %s, column %s, character %s</translation></message>
<message><source>Prec.</source>
<translation>Prev.</translation></message>
<message><source>Precisione</source>
<translation>Precision</translation></message>
<message><source>Precisione dei decimali in stampa:</source>
<translation>Decimals in print:</translation></message>
<message><source>Precisione dell'arrotondamento:</source>
<translation>Precision of the rounding:</translation></message>
<message><source>Precisione nei decimali (per coordinate,distanze,angoli)</source>
<translation>Decimals of coordinates, distances and angles</translation></message>
<message><source>Precisione nelle curve : numero di picchetti</source>
<translation>Precision in curves: number of pegs</translation></message>
<message><source>Precisione nelle curve: numero di picchetti:</source>
<translation>Precision of curves: number of pegs:</translation></message>
<message><source>Precisione per i cerchi/archi:</source>
<translation>Precision of circles/arcs:</translation></message>
<message><source>Precisione: numero di decimali:</source>
<translation>Precision: number of decimals:</translation></message>
<message><source>Predefinita</source>
<translation>Default</translation></message>
<message><source>Preferenze</source>
<translation>Preferences</translation></message>
<message><source>Prefisso per progressive:</source>
<translation>Prefix of chainages:</translation></message>
<message><source>Prefisso per sezioni:</source>
<translation>Prefix of sections:</translation></message>
<message><source>Premere il pulsante "Nuovo/duplica" per inserire un nuovo tipo di bonifica.</source>
<translation>Press "New/duplicate" to add a soil replacement.</translation></message>
<message><source>Prende i valori della riga corrente</source>
<translation>Takes the values of the current row</translation></message>
<message><source>Prendi quello globale</source>
<translation>Take that of the shared library</translation></message>
<message><source>Prima e dopo:</source>
<translation>Before and after:</translation></message>
<message><source>Prima e ultima sezione (Esempio: 5-12)</source>
<translation>First and last section (for example 5-12)</translation></message>
<message><source>Primo</source>
<translation>First</translation></message>
<message><source>Problemi nella creazione della sezione</source>
<translation>The section could not be made</translation></message>
<message><source>Problemi nella creazione della sezione alla progressiva %s</source>
<translation>The section at chainage %s could not be made</translation></message>
<message><source>Procedere con la cancellazione dei punti?</source>
<translation>Delete the points?</translation></message>
<message><source>Profili per colonna :</source>
<translation>Profiles per column:</translation></message>
<message><source>Profilo</source>
<translation>Profile</translation></message>
<message><source>Profilo del lavoro</source>
<translation>Profile of the job</translation></message>
<message><source>Profondità:</source>
<translation>Depth:</translation></message>
<message><source>Prog.Fin.</source>
<translation>End ch.</translation></message>
<message><source>Prog.Iniz.</source>
<translation>Start ch.</translation></message>
<message><source>Prog.§</source>
<translation>Ch.§</translation></message>
<message><source>Prog=</source>
<translation>Ch=</translation></message>
<message><source>Progettazione di strade e movimenti di terra</source>
<translation>Road design and earthworks</translation></message>
<message><source>Progettista</source>
<translation>Designer</translation></message>
<message><source>Progetto</source>
<translation>Design</translation></message>
<message><source>Progetto o strada (2)</source>
<translation>Design or road (2)</translation></message>
<message><source>Programmabile (a colonne)</source>
<translation>Programmable (columns)</translation></message>
<message><source>Programmabile (a separatori)</source>
<translation>Programmable (separators)</translation></message>
<message><source>Progressiva</source>
<translation>Chainage</translation></message>
<message><source>Progressiva a m. </source>
<translation>Chainage (m): </translation></message>
<message><source>Progressiva di input m. </source>
<translation>Given chainage (m): </translation></message>
<message><source>Progressiva di inserimento:</source>
<translation>Chainage of insertion:</translation></message>
<message><source>Progressiva finale (0 = fino in fondo) :</source>
<translation>End chainage (0 = to the end):</translation></message>
<message><source>Progressiva finale:</source>
<translation>End chainage:</translation></message>
<message><source>Progressiva iniziale :</source>
<translation>Start chainage:</translation></message>
<message><source>Progressiva iniziale:</source>
<translation>Start chainage:</translation></message>
<message><source>Progressiva:</source>
<translation>Chainage:</translation></message>
<message><source>Progressiva=</source>
<translation>Chainage=</translation></message>
<message><source>Progressiva§</source>
<translation>Chainage§</translation></message>
<message><source>Progressive</source>
<translation>Chainages</translation></message>
<message><source>Progressive tronchi</source>
<translation>Chainages of the stretches</translation></message>
<message><source>Progressivo</source>
<translation>Progressive</translation></message>
<message><source>Proietta</source>
<translation>Project</translation></message>
<message><source>Proietta profilo su DTM alla chiusura</source>
<translation>Project the profile onto a DTM when closing</translation></message>
<message><source>Proiettarlo lo stesso?</source>
<translation>Project it all the same?</translation></message>
<message><source>Proiezione</source>
<translation>Projection</translation></message>
<message><source>Proiezione del profilo su DTM</source>
<translation>Project the profile onto a DTM</translation></message>
<message><source>Proiezione fra strati: aggiunti %d nuovi punti</source>
<translation>Projection between surfaces: %d new points added</translation></message>
<message><source>Prolunga il tratto fino al punto corrente su un altro strato</source>
<translation>Extends the segment that ends at the current point to another surface</translation></message>
<message><source>Prolungamento</source>
<translation>Along the last piece</translation></message>
<message><source>Prolungamento¦note</source>
<translation>Extension</translation></message>
<message><source>Proprietà</source>
<translation>Properties</translation></message>
<message><source>Proprietà M&amp;ultiplo</source>
<translation>&amp;Multiple Properties</translation></message>
<message><source>Proprietà dell'elemento</source>
<translation>Properties of the element</translation></message>
<message><source>Proprietà immagine</source>
<translation>Image properties</translation></message>
<message><source>Proprietà immagini</source>
<translation>Image properties</translation></message>
<message><source>Proprietà multiplo</source>
<translation>Properties of several</translation></message>
<message><source>Proseguire con un editor alternativo?</source>
<translation>Continue with another editor?</translation></message>
<message><source>Prototipi</source>
<translation>Prototypes</translation></message>
<message><source>Prototipo CAD</source>
<translation>CAD prototype</translation></message>
<message><source>Prototipo cad:</source>
<translation>CAD prototype:</translation></message>
<message><source>Prototipo caricato correttamente</source>
<translation>Prototype loaded</translation></message>
<message><source>Prototipo planimetrie:</source>
<translation>Plan prototype:</translation></message>
<message><source>Prototipo profilo:</source>
<translation>Profile prototype:</translation></message>
<message><source>Prototipo sezioni:</source>
<translation>Section prototype:</translation></message>
<message><source>Provincia iscrizione albo:</source>
<translation>Province of the professional register:</translation></message>
<message><source>Provincia:</source>
<translation>Province:</translation></message>
<message><source>Punti</source>
<translation>Points</translation></message>
<message><source>Punti Sui &amp;Vertici</source>
<translation>Points On &amp;Vertices</translation></message>
<message><source>Punti che nel disegno non hanno un nome: %d (ora X1, X2 ...)</source>
<translation>Points without a name in the drawing: %d (now X1, X2 ...)</translation></message>
<message><source>Punti con quota sconosciuta, tralasciati: %s</source>
<translation>Points with unknown elevation, left out: %s</translation></message>
<message><source>Punti controllati: %s</source>
<translation>Checking completed: %s points</translation></message>
<message><source>Punti del profilo</source>
<translation>Profile points</translation></message>
<message><source>Punti del profilo che hanno cambiato posto: %d. Il loro terreno torna con PROIETTA PROFILO SU DTM</source>
<translation>Points of the profile that have moved: %d. Their ground returns with PROJECT THE PROFILE ONTO A DTM</translation></message>
<message><source>Punti del rilievo che nelle linee del terreno hanno un'altra quota:</source>
<translation>Survey points that have another elevation in the lines of the ground:</translation></message>
<message><source>Punti di calibrazione</source>
<translation>Calibration points</translation></message>
<message><source>Punti di sezione importati: %d. Su layer che non sono strati del lavoro: %d</source>
<translation>Section points imported: %d. On layers that are no surface of the job: %d</translation></message>
<message><source>Punti di sezione scritti in %s: %s</source>
<translation>Section points written to %s: %s</translation></message>
<message><source>Punti di sezione senza coordinate, che non vengono disegnati: %s</source>
<translation>Section points without coordinates, which are not drawn: %s</translation></message>
<message><source>Punti di sezione senza coordinate: %s</source>
<translation>Section points without coordinates: %s</translation></message>
<message><source>Punti importati senza quota, perché non è un numero, alle righe:</source>
<translation>Points imported without their elevation, which is no number, in lines:</translation></message>
<message><source>Punti letti: %d. Righe non lette: %d.</source>
<translation>Points read: %d. Lines not read: %d.</translation></message>
<message><source>Punti nelle sezioni scelte: %d. Nelle altre restano.</source>
<translation>Points in the chosen sections: %d. In the others they stay.</translation></message>
<message><source>Punti nello stesso posto di altri che c'erano già:</source>
<translation>Points at the same place as others that were there before:</translation></message>
<message><source>Punti non importati, perché senza coordinate:</source>
<translation>Points not imported because they have no coordinates:</translation></message>
<message><source>Punti senza coordinate, non importati: %d (%s)</source>
<translation>Points without coordinates, not imported: %d (%s)</translation></message>
<message><source>Punti su vertici</source>
<translation>Points on vertices</translation></message>
<message><source>Punti trovati sul profilo: %d. Sezioni proiettate: %d</source>
<translation>Points found on the profile: %d. Sections projected: %d</translation></message>
<message><source>Punti trovati: %d su %d</source>
<translation>Points found: %d of %d</translation></message>
<message><source>Punti, Linee, Polilinee</source>
<translation>Points, Lines, Polylines</translation></message>
<message><source>Punto</source>
<translation>Point</translation></message>
<message><source>Punto - Progressiva %s</source>
<translation>Point - Chainage %s</translation></message>
<message><source>Punto 2D e Testo Quota</source>
<translation>2D Point and Elevation Text</translation></message>
<message><source>Punto =&gt; Codice:</source>
<translation>Point =&gt; Code:</translation></message>
<message><source>Punto Battuto</source>
<translation>Surveyed point</translation></message>
<message><source>Punto Iniz. - &amp;Centro - Punto Fin.</source>
<translation>Start Point - &amp;Centre - End Point</translation></message>
<message><source>Punto con coordinate doppie alla linea %s</source>
<translation>Point with duplicate coordinates at row %s</translation></message>
<message><source>Punto con coordinate uguali alla linea %s</source>
<translation>Point with equal coordinates at row %s</translation></message>
<message><source>Punto con nome doppio alla linea %s</source>
<translation>Point with a duplicate name at row %s</translation></message>
<message><source>Punto con nome vuoto alla linea %s</source>
<translation>Point with an empty name at row %s</translation></message>
<message><source>Punto del rilievo che nelle linee del terreno ha un'altra quota:</source>
<translation>Survey point that has another elevation in the lines of the ground:</translation></message>
<message><source>Punto di inserimento blocco</source>
<translation>Insertion point of the block</translation></message>
<message><source>Punto estremo non quotato dello strato principale eliminato nella parte negativa</source>
<translation>End point without elevation of the main surface removed on the negative side</translation></message>
<message><source>Punto estremo non quotato dello strato principale eliminato nella parte positiva</source>
<translation>End point without elevation of the main surface removed on the positive side</translation></message>
<message><source>Punto finale</source>
<translation>End point</translation></message>
<message><source>Punto finale:</source>
<translation>End point:</translation></message>
<message><source>Punto fine</source>
<translation>End point</translation></message>
<message><source>Punto iniziale</source>
<translation>Start point</translation></message>
<message><source>Punto iniziale:</source>
<translation>Start point:</translation></message>
<message><source>Punto inizio</source>
<translation>Start point</translation></message>
<message><source>Punto medio</source>
<translation>Midpoint</translation></message>
<message><source>Punto medio tra il punto %s (A) ed il punto %s (B)</source>
<translation>Midpoint between point %s (A) and point %s (B)</translation></message>
<message><source>Punto nel disegno:</source>
<translation>Point in the drawing:</translation></message>
<message><source>Punto nello stesso posto di uno che c'era già:</source>
<translation>Point at the same place as one that was there before:</translation></message>
<message><source>Punto non valido - Reinserirlo</source>
<translation>Invalid point - Enter it again</translation></message>
<message><source>Punto più alto alla progressiva m. : %.3f</source>
<translation>Highest point at chainage: %.3f m</translation></message>
<message><source>Punto più basso alla progressiva m. : %.3f</source>
<translation>Lowest point at chainage: %.3f m</translation></message>
<message><source>Punto sul percorso</source>
<translation>Point on the route</translation></message>
<message><source>Punto, Num, Nota, Quota</source>
<translation>Point, Number, Note, Elevation</translation></message>
<message><source>Punto:</source>
<translation>Point:</translation></message>
<message><source>Q. rif.</source>
<translation>Ref. elev.</translation></message>
<message><source>Q.R. m.</source>
<translation>Ref. elev. (m)</translation></message>
<message><source>QUARTO PUNTO DI UN PARALLELOGRAMMO</source>
<translation>FOURTH POINT OF A PARALLELOGRAM</translation></message>
<message><source>QUOTA</source>
<translation>ELEVATION</translation></message>
<message><source>QUOTA;ATTUALE</source>
<translation>GROUND;ELEVATION</translation></message>
<message><source>QUOTA;PROGETTO</source>
<translation>DESIGN;ELEVATION</translation></message>
<message><source>QUOTA;PROGETTO;FINALE</source>
<translation>DESIGN;AT THE;END</translation></message>
<message><source>QUOTA;PROGETTO;INIZIALE</source>
<translation>DESIGN;AT THE;START</translation></message>
<message><source>QUOTA;TERRENO;FINALE</source>
<translation>GROUND;AT THE;END</translation></message>
<message><source>QUOTA;TERRENO;INIZIALE</source>
<translation>GROUND;AT THE;START</translation></message>
<message><source>Qualcuno ha cambiato %s mentre era aperto qui. Salvando adesso le sue modifiche vanno perse.</source>
<translation>Somebody has changed %s while it was open here. Saving now discards those changes.</translation></message>
<message><source>Qualifica:</source>
<translation>Qualification:</translation></message>
<message><source>Quantità di bytes usati per il mappaggio della memoria usata da Vardo: %s</source>
<translation>Bytes used for mapping the memory of Vardo: %s</translation></message>
<message><source>Quarto punto del parallelogrammo formato dai punti %s (A), %s (B), %s (P)</source>
<translation>Fourth point of the parallelogram on the points %s (A), %s (B), %s (P)</translation></message>
<message><source>Quarto punto di un parallelogrammo</source>
<translation>Fourth point of a parallelogram</translation></message>
<message><source>Quello che vi è stato spostato, tolto o scritto a mano va perso.</source>
<translation>What was moved in it, removed or written by hand is lost.</translation></message>
<message><source>Quest'operazione eliminerà definitivamente dalla lista il titolo selezionato. Continuare?</source>
<translation>This deletes the selected title from the list for good. Continue?</translation></message>
<message><source>Questa colonna non si scrive: i suoi valori seguono dagli altri dati</source>
<translation>This column can't be typed into: its values follow from the other data</translation></message>
<message><source>Questa curva ha più elementi: si cambia costruendola di nuovo sul suo vertice</source>
<translation>This curve has several elements: it is changed by building it again at its vertex</translation></message>
<message><source>Questa modalità di input riconosce i seguenti layer:
"Numeri" - "Nomi" : nome del punto
"Quote..." - "Q_..." : quota del punto
"Note" - "T_..." : nota del punto</source>
<translation>This input recognises the following layers:
"Numeri" - "Nomi" : name of the point
"Quote..." - "Q_..." : elevation of the point
"Note" - "T_..." : note of the point</translation></message>
<message><source>Questa operazione cancellerà tutti i dati del lavoro attuale. Continuare?</source>
<translation>This deletes all data of the current job. Continue?</translation></message>
<message><source>Questa planimetria è già nel disegno. Togliere quella di prima? Le scritte spostate a mano tornano al loro posto.</source>
<translation>This plan is in the drawing already. Remove the earlier one? Texts that were moved by hand go back to their places.</translation></message>
<message><source>Queste curve non si possono rifare:</source>
<translation>These curves cannot be built again:</translation></message>
<message><source>Queste immagini del file non si trovano o non si possono leggere:
%s</source>
<translation>These images of the set cannot be found or read:
%s</translation></message>
<message><source>Queste immagini non sono caricate o non si leggono più: sulla carta saranno sgranate, o mancheranno:
%s

Stampare lo stesso?</source>
<translation>These images are not loaded or can no longer be read: on paper they will be coarse, or missing:
%s

Print all the same?</translation></message>
<message><source>Queste immagini non sono state copiate accanto al file:
%s</source>
<translation>These images could not be copied beside the file:
%s</translation></message>
<message><source>Queste sezioni di progetto sono state fatte con DEFINIZIONE ELEMENTI DI PROGETTO, e da allora sono cambiati le livellette, il percorso, le sezioni tipo o le regole: %s

Solo quella funzione le può costruire di nuovo.</source>
<translation>These design sections were made with TYPICAL DESIGN SECTIONS, and since then the grade lines, the route, the typical sections or the rules have changed: %s

Only that command can build them again.</translation></message>
<message><source>Queste sezioni hanno già un progetto, fatto con %s, che così si perde: %s

Continuare?</source>
<translation>These sections already have a design, made with %s, which would be lost: %s

Continue?</translation></message>
<message><source>Questi punti seguono la livelletta. Per tenere la quota scritta, riscriverla in EDITA LIVELLETTE e impostare "Livelletta" su "Si":</source>
<translation>These points follow the grade line. To keep a typed elevation, type it again in EDIT GRADE LINES and set "Grade line" to "Yes":</translation></message>
<message><source>Questi strati non sono progetto, ma rilievi:</source>
<translation>These surfaces are surveys, not designs:</translation></message>
<message><source>Questi tronchi cominciano sull'asse che si sposta, e restano dove sono: %s</source>
<translation>These stretches begin on the centreline that moves, and stay where they are: %s</translation></message>
<message><source>Questo attributo è costante e non può essere modificato.</source>
<translation>This attribute is constant and cannot be changed.</translation></message>
<message><source>Questo formato legge colonne larghe quanto dicono le Impostazioni. I valori separati da spazi si leggono con PROGRAMMABILE (SEPARATORI), dove @ indica lo spazio.</source>
<translation>This format reads columns as wide as the Settings say. Values with blanks between them are read with PROGRAMMABLE (SEPARATORS), where @ stands for the blank.</translation></message>
<message><source>Questo formato legge valori separati da virgole. Quelli separati da altri caratteri, come il punto e virgola, si leggono con PROGRAMMABILE (SEPARATORI).</source>
<translation>This format reads values between commas. Those between other characters, such as semicolons, are read with PROGRAMMABLE (SEPARATORS).</translation></message>
<message><source>Questo stile esiste già. Usare un altro nome</source>
<translation>This style already exists. Use another name</translation></message>
<message><source>Questo vertice non è un angolo dell'asse: si sposta da solo, e l'asse resta dov'è.

L'asse si sposta con EDITA POLIGONALE D'ASSE, e poi IMPORTA DA TRACCIATO.</source>
<translation>This vertex is no corner of the centreline: it moves alone, and the centreline stays where it is.

The centreline is moved with EDIT CENTRELINE POLYGON, and then IMPORT FROM ALIGNMENT.</translation></message>
<message><source>Qui c'è già un rettifilo</source>
<translation>There is already a straight here</translation></message>
<message><source>Qui la scarpata non incontra il terreno e va cambiata:</source>
<translation>Here the slope does not meet the ground and must be changed:</translation></message>
<message><source>Qui si incontrano più tronchi. Costruire la curva sul tronco %d?

NO = sul prossimo</source>
<translation>Several stretches meet here. Build the curve on stretch %d?

NO = on the next one</translation></message>
<message><source>Quota</source>
<translation>Elevation</translation></message>
<message><source>Quota Attuale</source>
<translation>Ground elevation</translation></message>
<message><source>Quota Progetto</source>
<translation>Design elevation</translation></message>
<message><source>Quota Progetto : m. </source>
<translation>Design elevation (m): </translation></message>
<message><source>Quota asse</source>
<translation>Centreline elevation</translation></message>
<message><source>Quota attuale</source>
<translation>Ground elevation</translation></message>
<message><source>Quota base:</source>
<translation>Raise by:</translation></message>
<message><source>Quota calcolata su A-B</source>
<translation>Elevation calculated on A-B</translation></message>
<message><source>Quota calcolata su P-Q</source>
<translation>Elevation calculated on P-Q</translation></message>
<message><source>Quota costante</source>
<translation>Same elevation</translation></message>
<message><source>Quota da aggiungere alla base:</source>
<translation>Elevation to add to the base:</translation></message>
<message><source>Quota da importare:</source>
<translation>Elevation to import:</translation></message>
<message><source>Quota del punto più alto m. : %.3f</source>
<translation>Elevation of the highest point: %.3f m</translation></message>
<message><source>Quota del punto più basso m. : %.3f</source>
<translation>Elevation of the lowest point: %.3f m</translation></message>
<message><source>Quota del terreno m. %.3f</source>
<translation>Ground elevation: %.3f m</translation></message>
<message><source>Quota di progetto della curva sul vertice m. : %.3f</source>
<translation>Design elevation of the curve at the vertex: %.3f m</translation></message>
<message><source>Quota di progetto m. %.3f</source>
<translation>Design elevation: %.3f m</translation></message>
<message><source>Quota di riferimento :</source>
<translation>Reference elevation:</translation></message>
<message><source>Quota di riferimento iniziale : m.</source>
<translation>Initial reference elevation (m):</translation></message>
<message><source>Quota di riferimento:</source>
<translation>Reference elevation:</translation></message>
<message><source>Quota finale</source>
<translation>End elevation</translation></message>
<message><source>Quota fine</source>
<translation>End elevation</translation></message>
<message><source>Quota in entrata alla curva m. : %.3f</source>
<translation>Elevation where the curve begins: %.3f m</translation></message>
<message><source>Quota iniziale</source>
<translation>Start elevation</translation></message>
<message><source>Quota inizio</source>
<translation>Start elevation</translation></message>
<message><source>Quota maggiore:</source>
<translation>Maximum elevation:</translation></message>
<message><source>Quota media A-B</source>
<translation>Mean elevation of A-B</translation></message>
<message><source>Quota media calcolata su AB-PQ</source>
<translation>Mean elevation calculated on AB-PQ</translation></message>
<message><source>Quota minore:</source>
<translation>Minimum elevation:</translation></message>
<message><source>Quota progetto</source>
<translation>Design elevation</translation></message>
<message><source>Quota punto A</source>
<translation>Elevation of point A</translation></message>
<message><source>Quota punto B</source>
<translation>Elevation of point B</translation></message>
<message><source>Quota punto P</source>
<translation>Elevation of point P</translation></message>
<message><source>Quota punto Q</source>
<translation>Elevation of point Q</translation></message>
<message><source>Quota punto:</source>
<translation>Elevation of the point:</translation></message>
<message><source>Quota riferimento</source>
<translation>Reference elevation</translation></message>
<message><source>Quota riferimento asse: m. </source>
<translation>Reference elevation (m): </translation></message>
<message><source>Quota scon. (F9)</source>
<translation>No elevation (F9)</translation></message>
<message><source>Quota sconosciuta</source>
<translation>Unknown elevation</translation></message>
<message><source>Quota su asse probabilmente errata nelle sezioni:</source>
<translation>Elevation on the centreline probably wrong in sections:</translation></message>
<message><source>Quota sul vertice m. : %.3f</source>
<translation>Elevation at the vertex: %.3f m</translation></message>
<message><source>Quota terreno</source>
<translation>Ground elevation</translation></message>
<message><source>Quota terreno (attuale) : m. </source>
<translation>Ground elevation (m): </translation></message>
<message><source>Quota uscita alla curva m. : %.3f</source>
<translation>Elevation where the curve ends: %.3f m</translation></message>
<message><source>Quota:</source>
<translation>Elevation:</translation></message>
<message><source>Quote</source>
<translation>Elevations</translation></message>
<message><source>Quote dello strato %s cambiate in %d sezione</source>
<translation>Elevations of surface %s changed in %d section</translation></message>
<message><source>Quote dello strato %s cambiate in %d sezioni</source>
<translation>Elevations of surface %s changed in %d sections</translation></message>
<message><source>Quote progetto</source>
<translation>Design elevations</translation></message>
<message><source>Quote rosse</source>
<translation>Height differences</translation></message>
<message><source>Quote terreno</source>
<translation>Ground elevations</translation></message>
<message><source>Quote:</source>
<translation>Elevations:</translation></message>
<message><source>R al massimo %s</source>
<translation>R at most %s</translation></message>
<message><source>R almeno %s</source>
<translation>R at least %s</translation></message>
<message><source>R&amp;uota</source>
<translation>&amp;Rotate</translation></message>
<message><source>R-Rettifilo</source>
<translation>R-Straight</translation></message>
<message><source>RACCORDA</source>
<translation>FILLET</translation></message>
<message><source>RACCORDO AD ARCO DI PARABOLA</source>
<translation>PARABOLIC ARC</translation></message>
<message><source>RACCORDO CIRCOLARE A DUE CENTRI</source>
<translation>CIRCULAR CURVE WITH TWO CENTRES</translation></message>
<message><source>RACCORDO CIRCOLARE DATA LA BISETTRICE</source>
<translation>CIRCULAR CURVE FROM THE BISECTOR</translation></message>
<message><source>RACCORDO CIRCOLARE DATA LA TANGENTE</source>
<translation>CIRCULAR CURVE FROM THE TANGENT</translation></message>
<message><source>RACCORDO CIRCOLARE DATO IL RAGGIO</source>
<translation>CIRCULAR CURVE FROM THE RADIUS</translation></message>
<message><source>RACCORDO CIRCOLARE ESTERNO (TORNANTI)</source>
<translation>OUTER CIRCULAR CURVE (HAIRPINS)</translation></message>
<message><source>RACCORDO CIRCOLARE PER PUNTO OBBLIGATO</source>
<translation>CIRCULAR CURVE THROUGH A FIXED POINT</translation></message>
<message><source>RACCORDO CIRCOLARE POLICENTRICO</source>
<translation>CIRCULAR CURVE WITH SEVERAL CENTRES</translation></message>
<message><source>RACCORDO CON ARCHI E CLOTOIDI</source>
<translation>CURVE OF ARCS AND CLOTHOIDS</translation></message>
<message><source>RACCORDO CON CLOTOIDI ASIMMETRICHE</source>
<translation>CURVE WITH ASYMMETRIC CLOTHOIDS</translation></message>
<message><source>RACCORDO CON CLOTOIDI DI CONTINUITA'</source>
<translation>CURVE WITH CONTINUITY CLOTHOIDS</translation></message>
<message><source>RACCORDO CON CLOTOIDI DI FLESSO</source>
<translation>CURVE WITH INFLECTION CLOTHOIDS</translation></message>
<message><source>RACCORDO CON CLOTOIDI SIMMETRICHE</source>
<translation>CURVE WITH SYMMETRIC CLOTHOIDS</translation></message>
<message><source>RACCORDO CURVA/RETTIFILO CON PARABOLA</source>
<translation>CURVE TO STRAIGHT WITH A PARABOLA</translation></message>
<message><source>RACCORDO PIATTAFORMA-TERRENO / OPERE D'ARTE</source>
<translation>SIDES: PLATFORM TO GROUND / WALLS</translation></message>
<message><source>RACCORDO PROGRESSIVO CON CLOTOIDI</source>
<translation>TRANSITION CURVE WITH CLOTHOIDS</translation></message>
<message><source>RACCORDO PROGRESSIVO CON PARABOLE</source>
<translation>TRANSITION CURVE WITH PARABOLAS</translation></message>
<message><source>RAGGIO</source>
<translation>RADIUS</translation></message>
<message><source>RGB 16M Colori</source>
<translation>RGB 16M colours</translation></message>
<message><source>RINOMINA - Inserire il nuovo nome del tronco %d</source>
<translation>RENAME - Enter the new name of stretch %d</translation></message>
<message><source>RINUMERA SEZIONI</source>
<translation>RENUMBER SECTIONS</translation></message>
<message><source>RIPORTO</source>
<translation>FILL</translation></message>
<message><source>RISULTATI DEL CALCOLO:</source>
<translation>RESULTS OF THE CALCULATION:</translation></message>
<message><source>ROTOTRASLAZIONE BARICENTRICA DI </source>
<translation>BARYCENTRIC TRANSFORMATION OF </translation></message>
<message><source>RUOTA</source>
<translation>ROTATE</translation></message>
<message><source>Raccorda</source>
<translation>Fillet</translation></message>
<message><source>Raccordi altimetrici</source>
<translation>Vertical curves</translation></message>
<message><source>Raccordo Dx</source>
<translation>Right side</translation></message>
<message><source>Raccordo Sx</source>
<translation>Left side</translation></message>
<message><source>Raccordo ciglio-inizio scarpata</source>
<translation>From the edge to the slope</translation></message>
<message><source>Raccordo fine scarpata-terreno</source>
<translation>From the slope to the ground</translation></message>
<message><source>Raccordo rettifilo-cerchio inizio dell'allargamento:</source>
<translation>Where the widening begins after a straight:</translation></message>
<message><source>Radianti (0-2Pi)</source>
<translation>Radians (0-2Pi)</translation></message>
<message><source>Raggio</source>
<translation>Radius</translation></message>
<message><source>Raggio al massimo m. %.3f</source>
<translation>Radius at most %.3f m</translation></message>
<message><source>Raggio altimetrico m. : %.3f</source>
<translation>Radius: %.3f m</translation></message>
<message><source>Raggio clotoide=</source>
<translation>Clothoid radius=</translation></message>
<message><source>Raggio costruzione parabola=</source>
<translation>Construction radius of the parabola=</translation></message>
<message><source>Raggio curva %d =</source>
<translation>Radius of curve %d =</translation></message>
<message><source>Raggio curva circolare: m. %.3f</source>
<translation>Radius of the circular curve: %.3f m</translation></message>
<message><source>Raggio curva di raccordo finale:</source>
<translation>Radius of the last connecting curve:</translation></message>
<message><source>Raggio curva di raccordo iniziale:</source>
<translation>Radius of the first connecting curve:</translation></message>
<message><source>Raggio curva in entrata:</source>
<translation>Radius of the entry curve:</translation></message>
<message><source>Raggio curva in entrata=</source>
<translation>Radius of the entry curve=</translation></message>
<message><source>Raggio curva in uscita:</source>
<translation>Radius of the exit curve:</translation></message>
<message><source>Raggio curva in uscita=</source>
<translation>Radius of the exit curve=</translation></message>
<message><source>Raggio curva: m. %.3f  Sviluppo: m. %.3f</source>
<translation>Radius of the curve: %.3f m  Length: %.3f m</translation></message>
<message><source>Raggio della curva esterna:</source>
<translation>Radius of the outer curve:</translation></message>
<message><source>Raggio della curva: m.</source>
<translation>Radius of the curve (m):</translation></message>
<message><source>Raggio di costruzione della curva:</source>
<translation>Construction radius of the curve:</translation></message>
<message><source>Raggio di costruzione della parabola:</source>
<translation>Construction radius of the parabola:</translation></message>
<message><source>Raggio di costruzione delle clotoidi:</source>
<translation>Construction radius of the clothoids:</translation></message>
<message><source>Raggio di costruzione iniziale=</source>
<translation>First construction radius=</translation></message>
<message><source>Raggio finale:</source>
<translation>End radius:</translation></message>
<message><source>Raggio finale=</source>
<translation>Final radius=</translation></message>
<message><source>Raggio fine</source>
<translation>End radius</translation></message>
<message><source>Raggio in entrata della curva:</source>
<translation>Radius at the start of the curve:</translation></message>
<message><source>Raggio iniziale:</source>
<translation>Start radius:</translation></message>
<message><source>Raggio iniziale=</source>
<translation>First radius=</translation></message>
<message><source>Raggio inizio</source>
<translation>Start radius</translation></message>
<message><source>Raggio maggiore:</source>
<translation>Major radius:</translation></message>
<message><source>Raggio minore:</source>
<translation>Minor radius:</translation></message>
<message><source>Raggio non valido - Reinserirlo</source>
<translation>Not a valid radius - enter it again</translation></message>
<message><source>Raggio parabola=</source>
<translation>Parabola radius=</translation></message>
<message><source>Raggio:</source>
<translation>Radius:</translation></message>
<message><source>Raggio=</source>
<translation>Radius=</translation></message>
<message><source>Rapporto distanze/altezze:</source>
<translation>Ratio of distances to heights:</translation></message>
<message><source>Rapporto non valido - Reinserirlo</source>
<translation>Not a valid ratio - enter it again</translation></message>
<message><source>Rapporto raggi:</source>
<translation>Ratio of radii:</translation></message>
<message><source>Rapporto sull'operazione di esamina tutti i lavori</source>
<translation>Report on the check of all jobs</translation></message>
<message><source>Registra</source>
<translation>Store</translation></message>
<message><source>Relazione dettagliata</source>
<translation>Detailed report</translation></message>
<message><source>Rettifili e curve</source>
<translation>Straights and curves</translation></message>
<message><source>Rettifilo</source>
<translation>Straight</translation></message>
<message><source>Rettifilo - Prog. iniziale %s - Lunghezza %s</source>
<translation>Straight - Start chainage %s - Length %s</translation></message>
<message><source>Rettifilo senza riferimenti! Ricordarsi di specificare i punti o le coordinate.</source>
<translation>A straight without neighbours! Remember to enter its points or coordinates.</translation></message>
<message><source>Ri&amp;disegna</source>
<translation>&amp;Redraw</translation></message>
<message><source>Ricalcola pendenze</source>
<translation>Recalculate gradients</translation></message>
<message><source>Ricalcola punti su tutte le sezioni</source>
<translation>Calculate points again on all sections</translation></message>
<message><source>Ricalcola quote</source>
<translation>Recalculate elevations</translation></message>
<message><source>Ricalcola tutto (punti su profilo e sezioni)</source>
<translation>Calculate all again (points on profile and sections)</translation></message>
<message><source>Ricerca</source>
<translation>Search</translation></message>
<message><source>Ricerca di un punto\vertice dall'archivio dei punti</source>
<translation>Finds a point or vertex among the survey points</translation></message>
<message><source>Ricevuti %s bytes su %s. Stato aggiornamento (%s%%)</source>
<translation>Received %s bytes of %s. Update progress (%s%%)</translation></message>
<message><source>Richiesta salvataggio disegno corrente prima di sostituirlo</source>
<translation>Ask to save the current drawing before it is replaced</translation></message>
<message><source>Richiesta sovrascrittura disegno già esistente</source>
<translation>Ask before an existing drawing is overwritten</translation></message>
<message><source>Richiesta:</source>
<translation>Prompt:</translation></message>
<message><source>Ridisegna</source>
<translation>Redraw</translation></message>
<message><source>Riduci la vista della sezione</source>
<translation>Zoom out</translation></message>
<message><source>Rif. esterno:</source>
<translation>Outer ref.:</translation></message>
<message><source>Rif. interno:</source>
<translation>Inner ref.:</translation></message>
<message><source>Riferimento (V, C, P)</source>
<translation>Reference (V vertex, C centre, P start)</translation></message>
<message><source>Riga %s: il carattere "%s" non può essere scritto nel file. Il file non è stato salvato.</source>
<translation>Line %s: the character "%s" cannot be written to the file. The file has not been saved.</translation></message>
<message><source>Riga vuota: fine testo</source>
<translation>Empty line: end of the text</translation></message>
<message><source>Rigenerazione dei gestori delle entità</source>
<translation>Give the entities new handles</translation></message>
<message><source>Righe da importare:</source>
<translation>Lines to import:</translation></message>
<message><source>Righe non importate, perché fra le prime da saltare, anche se contengono punti:</source>
<translation>Lines not imported, because they are among the first ones to be skipped, although they hold points:</translation></message>
<message><source>Righe non importate, perché senza un numero per Est o Nord:</source>
<translation>Lines not imported, since they have no number for the easting or the northing:</translation></message>
<message><source>Righe non importate, perché un numero è troppo grande (forse le virgole sono decimali: si leggono con PROGRAMMABILE (SEPARATORI)):</source>
<translation>Lines not imported because a number is too large (perhaps their commas are decimal signs: these are read with PROGRAMMABLE (SEPARATORS)):</translation></message>
<message><source>Righello</source>
<translation>Ruler</translation></message>
<message><source>Rinomina layer</source>
<translation>Rename layer</translation></message>
<message><source>Rinomina tronco</source>
<translation>Rename stretch</translation></message>
<message><source>Rinumera</source>
<translation>Renumber</translation></message>
<message><source>Rinumera punti e vertici</source>
<translation>Renumbers points and vertices</translation></message>
<message><source>Rinumera vertici</source>
<translation>Renumber vertices</translation></message>
<message><source>Rinumerare i vertici per tronco ?
SI = rinumera per tronco
NO = rinumera globalmente</source>
<translation>Renumber the vertices by stretch ?
YES = in each stretch
NO = through all of them</translation></message>
<message><source>Rinumerare i vertici\punti per tronco ?
SI = rinumera per tronco
NO = rinumera globalmente</source>
<translation>Renumber vertices and points stretch by stretch?
YES = stretch by stretch
NO = through the whole route</translation></message>
<message><source>Rinumerare tutte le sezioni del lavoro?</source>
<translation>Renumber all sections of the job?</translation></message>
<message><source>Rinumerazione terminata.</source>
<translation>Renumbering done.</translation></message>
<message><source>Ripete automaticamente l'inserimento di curve.</source>
<translation>Inserts the next curve automatically.</translation></message>
<message><source>Ripeti %s</source>
<translation>Repeat %s</translation></message>
<message><source>Ripeti funzione</source>
<translation>Repeat function</translation></message>
<message><source>Ripeti ultima nota:</source>
<translation>Repeats the last note:</translation></message>
<message><source>Ripeti ultimo comando</source>
<translation>Repeat the last command</translation></message>
<message><source>Ripreso comando</source>
<translation>Resumed command</translation></message>
<message><source>Riprovare o Click col tasto destro per terminare.</source>
<translation>Try again, or right click to finish.</translation></message>
<message><source>Risoluzione video: %sx%s</source>
<translation>Screen resolution: %sx%s</translation></message>
<message><source>Risultati del calcolo sezioni</source>
<translation>Results of the calculation of the sections</translation></message>
<message><source>Riunisci i punti in base allo strato</source>
<translation>Group the points by surface</translation></message>
<message><source>Riunisci strati</source>
<translation>Group surfaces</translation></message>
<message><source>Rosso</source>
<translation>Red</translation></message>
<message><source>Rotazione Asse X sul piano XY</source>
<translation>Rotation of the X axis in the XY plane</translation></message>
<message><source>Rotazione assi:</source>
<translation>Rotation of axes:</translation></message>
<message><source>Rotazione degli assi: %s g.</source>
<translation>Rotation of the axes: %s gon</translation></message>
<message><source>Rotazione impostata correttamente</source>
<translation>Rotation set</translation></message>
<message><source>Rotazione:</source>
<translation>Rotation:</translation></message>
<message><source>Rototraslazione baricentrica</source>
<translation>Barycentric transformation</translation></message>
<message><source>Rototraslazione conforme</source>
<translation>Conformal transformation</translation></message>
<message><source>Rototraslazione ponderata</source>
<translation>Weighted transformation</translation></message>
<message><source>Rototraslazione rigida</source>
<translation>Rigid transformation</translation></message>
<message><source>Rototraslazione semplice</source>
<translation>Simple transformation</translation></message>
<message><source>Ruota</source>
<translation>Rotate</translation></message>
<message><source>S&amp;PECIFICHE ...</source>
<translation>S&amp;PECIFICATIONS ...</translation></message>
<message><source>S&amp;tampa...</source>
<translation>&amp;Print...</translation></message>
<message><source>S-Sezione</source>
<translation>S-Section</translation></message>
<message><source>SCARTO</source>
<translation>RESIDUAL</translation></message>
<message><source>SCAVO</source>
<translation>CUT</translation></message>
<message><source>SCHERMO E VISUALIZZAZIONE</source>
<translation>SCREEN AND DISPLAY</translation></message>
<message><source>SCONOSCIUTO</source>
<translation>UNKNOWN</translation></message>
<message><source>SE&amp;ZIONI</source>
<translation>SE&amp;CTIONS</translation></message>
<message><source>SEGMENTO PARALLELO</source>
<translation>PARALLEL SEGMENT</translation></message>
<message><source>SELCOLORENABLE status: </source>
<translation>SELCOLORENABLE status: </translation></message>
<message><source>SELEZIONE FINESTRA</source>
<translation>SELECT WINDOW</translation></message>
<message><source>SENSO CURVE</source>
<translation>DIRECTION OF CURVES</translation></message>
<message><source>SENSO ROTATORIO DELLE CURVE  -  LAVORO %s</source>
<translation>DIRECTION OF CURVES  -  JOB %s</translation></message>
<message><source>SENSO ROTATORIO DELLE CURVE DEL LAVORO %s</source>
<translation>DIRECTION OF CURVES OF JOB %s</translation></message>
<message><source>SEZIONE</source>
<translation>SECTION</translation></message>
<message><source>SI = I punti nuovi prendono il loro posto
NO = Restano, e i punti nuovi si aggiungono: due rilievi si mescolano
ANNULLA = Sospende l'operazione</source>
<translation>YES = The new points take their place
NO = They stay, and the new points are added: two surveys mix
CANCEL = Suspends the operation</translation></message>
<message><source>SISTEMA OPERATIVO</source>
<translation>OPERATING SYSTEM</translation></message>
<message><source>SNAP</source>
<translation>SNAP</translation></message>
<message><source>SOMMA - Inserire il tronco da sommare a %d</source>
<translation>ADD - Enter the stretch to join to %d</translation></message>
<message><source>SOMMA mc.</source>
<translation>SUM m³</translation></message>
<message><source>SOPRAELEVAZIONE DELLE CURVE  -  LAVORO %s</source>
<translation>SUPERELEVATION OF THE CURVES  -  JOB %s</translation></message>
<message><source>SPEZZA</source>
<translation>BREAK</translation></message>
<message><source>SPOSTA</source>
<translation>MOVE</translation></message>
<message><source>SPOSTA &amp;RILIEVO-STIRA VALORI IN EST E NORD...</source>
<translation>MOVE THE SU&amp;RVEY, STRETCH EASTINGS AND NORTHINGS...</translation></message>
<message><source>STAMPA</source>
<translation>PRINT</translation></message>
<message><source>STAMPA COMPATTA SEZIONI</source>
<translation>COMPACT LISTING OF SECTIONS</translation></message>
<message><source>STAMPA COMPLETA DATI ELABORATI</source>
<translation>FULL LISTING OF CALCULATED DATA</translation></message>
<message><source>STAMPA COMPLETA DATI ORIGINALI</source>
<translation>FULL LISTING OF ORIGINAL DATA</translation></message>
<message><source>STAMPA DATI SEZIONE %s ELABORATA -  LAVORO %s</source>
<translation>DATA OF SECTION %s, CALCULATED - JOB %s</translation></message>
<message><source>STAMPA DATI SEZIONE %s ORIGINALE -  LAVORO %s</source>
<translation>DATA OF SECTION %s, ORIGINAL - JOB %s</translation></message>
<message><source>STAMPA PROFILO COMPLETO</source>
<translation>PRINT THE WHOLE PROFILE</translation></message>
<message><source>STAMPA RAPIDA DATI ELABORATI</source>
<translation>QUICK LISTING OF CALCULATED DATA</translation></message>
<message><source>STAMPA RAPIDA DATI ORIGINALI</source>
<translation>QUICK LISTING OF ORIGINAL DATA</translation></message>
<message><source>STAMPA RETTIFILI E CURVE</source>
<translation>PRINT STRAIGHTS AND CURVES</translation></message>
<message><source>STIRA</source>
<translation>STRETCH</translation></message>
<message><source>STRATO</source>
<translation>SURFACE</translation></message>
<message><source>STRATO 1</source>
<translation>SURFACE 1</translation></message>
<message><source>STRATO 2</source>
<translation>SURFACE 2</translation></message>
<message><source>SUDDIVISIONE IN PARTI UGUALI</source>
<translation>DIVISION INTO EQUAL PARTS</translation></message>
<message><source>Sabato</source>
<translation>Saturday</translation></message>
<message><source>Sagoma di progetto:</source>
<translation>Design outline:</translation></message>
<message><source>Sal&amp;va</source>
<translation>&amp;Save</translation></message>
<message><source>Salta le prime righe:</source>
<translation>Skip the first lines:</translation></message>
<message><source>Salta le righe che iniziano con</source>
<translation>Skip the lines that begin with</translation></message>
<message><source>Salva</source>
<translation>Save</translation></message>
<message><source>Salva %s ...</source>
<translation>Save %s ...</translation></message>
<message><source>Salva &amp;Come...</source>
<translation>Save &amp;As...</translation></message>
<message><source>Salva &amp;Con Nome...</source>
<translation>Save &amp;As...</translation></message>
<message><source>Salva Come</source>
<translation>Save As</translation></message>
<message><source>Salva dati</source>
<translation>Save data</translation></message>
<message><source>Salva disegno</source>
<translation>Save the drawing</translation></message>
<message><source>Salva disegno con nome...</source>
<translation>Save the drawing as...</translation></message>
<message><source>Salva file</source>
<translation>Save file</translation></message>
<message><source>Salva file multiimmagine</source>
<translation>Save image set</translation></message>
<message><source>Salva file...</source>
<translation>Save the file...</translation></message>
<message><source>Salva lavoro %s in</source>
<translation>Save job %s in</translation></message>
<message><source>Salva nell'archivio delle impostazioni</source>
<translation>Save among the stored settings</translation></message>
<message><source>Salva tutti i punti interpolati e di intersezione tra i vari strati</source>
<translation>Store all points calculated between the surfaces</translation></message>
<message><source>Salva...</source>
<translation>Save...</translation></message>
<message><source>Salvare con un altro nome? Con "No" il file viene sovrascritto.</source>
<translation>Save under another name? With "No" the file is overwritten.</translation></message>
<message><source>Salvare i dati della curva altimetrica?</source>
<translation>Store the vertical curve?</translation></message>
<message><source>Salvare i dati della curva sul disegno e negli archivi?</source>
<translation>Save the data of the curve in the drawing and in the archives?</translation></message>
<message><source>Salvare le modifiche in %s?</source>
<translation>Save the changes in %s?</translation></message>
<message><source>Salvare lo stesso?</source>
<translation>Save all the same?</translation></message>
<message><source>Salvare ogni</source>
<translation>Save every</translation></message>
<message><source>Salvare solo le entità</source>
<translation>Save only the entities</translation></message>
<message><source>Salvataggio di un file multiimmagine completo</source>
<translation>Saves all images as a set</translation></message>
<message><source>Salvati nell'archivio: %s</source>
<translation>Saved in the archive: %s</translation></message>
<message><source>Salvato. Selezionate le sezioni da rivedere: %d</source>
<translation>Saved. Sections to look at, now selected: %d</translation></message>
<message><source>Scala</source>
<translation>Scale</translation></message>
<message><source>Scala 1 :</source>
<translation>Scale 1 :</translation></message>
<message><source>Scala 1:</source>
<translation>Scale 1:</translation></message>
<message><source>Scala Est:</source>
<translation>Easting scale:</translation></message>
<message><source>Scala Nord:</source>
<translation>Northing scale:</translation></message>
<message><source>Scala Quota:</source>
<translation>Elevation scale:</translation></message>
<message><source>Scala altezze 1:</source>
<translation>Scale of heights 1:</translation></message>
<message><source>Scala dei testi 1 :</source>
<translation>Scale of the texts 1 :</translation></message>
<message><source>Scala delle altezze 1 :</source>
<translation>Scale of heights 1 :</translation></message>
<message><source>Scala delle altezze : </source>
<translation>Scale of elevations: </translation></message>
<message><source>Scala delle distanze e testi : </source>
<translation>Scale of distances and texts: </translation></message>
<message><source>Scala distanze 1:</source>
<translation>Scale of distances 1:</translation></message>
<message><source>Scala e rotazione blocco</source>
<translation>Scale and rotation of the block</translation></message>
<message><source>Scala testi e distanze 1 :</source>
<translation>Scale of texts and distances 1 :</translation></message>
<message><source>Scala:</source>
<translation>Scale:</translation></message>
<message><source>Scale</source>
<translation>Scales</translation></message>
<message><source>Scarpa (verticale)</source>
<translation>Drop (vertical)</translation></message>
<message><source>Scarpata</source>
<translation>Slope</translation></message>
<message><source>Scarto</source>
<translation>Residual</translation></message>
<message><source>Scarto : m. </source>
<translation>Offset (m): </translation></message>
<message><source>Scarto Est</source>
<translation>Easting residual</translation></message>
<message><source>Scarto Nord</source>
<translation>Northing residual</translation></message>
<message><source>Scavato una volta sola, ma in più di un totale (%s): %.3f m³</source>
<translation>Dug only once, but in more than one total (%s): %.3f m³</translation></message>
<message><source>Scavo mq. %s   Riporto mq. %s</source>
<translation>Cut %s m²   Fill %s m²</translation></message>
<message><source>Scegliere almeno una parte</source>
<translation>Choose at least one side</translation></message>
<message><source>Scegliere i layer da eliminare: </source>
<translation>Choose the layers to delete: </translation></message>
<message><source>Scegliere il formato del file:</source>
<translation>Choose the format of the file:</translation></message>
<message><source>Scegliere il lavoro prima selezionare la quota</source>
<translation>Choose the job before selecting the elevation</translation></message>
<message><source>Scegliere il tipo di controllo:</source>
<translation>Choose the type of check:</translation></message>
<message><source>Scegliere il tipo di indice:</source>
<translation>Choose the order:</translation></message>
<message><source>Scegliere l'applicazione desiderata:</source>
<translation>Choose the program:</translation></message>
<message><source>Scegliere prima un elemento del profilo.</source>
<translation>Choose an element of the profile first.</translation></message>
<message><source>Scegliere un font</source>
<translation>Choose a font</translation></message>
<message><source>Scelta degli elementi per il raccordo piattaforma-ciglio</source>
<translation>Side elements between platform and ground</translation></message>
<message><source>Scelta dello strato</source>
<translation>Choose the surface</translation></message>
<message><source>Scongela</source>
<translation>Thaw</translation></message>
<message><source>Scongela &amp;Tutto</source>
<translation>&amp;Thaw All</translation></message>
<message><source>Scongelato</source>
<translation>Thawed</translation></message>
<message><source>Sconosciuta</source>
<translation>Unknown</translation></message>
<message><source>Sconosciuto</source>
<translation>Unknown</translation></message>
<message><source>Sconosciuto - NO</source>
<translation>Unknown - NO</translation></message>
<message><source>Scorrimento orizzontale</source>
<translation>Scroll sideways</translation></message>
<message><source>Scorrimento verticale</source>
<translation>Scroll up and down</translation></message>
<message><source>Scotico</source>
<translation>Stripping</translation></message>
<message><source>Scrivere il testo da trovare</source>
<translation>Enter the text to find</translation></message>
<message><source>Se attiva salva solo le entità e salta la testa del DXF</source>
<translation>Saves only the entities, without the head of the DXF</translation></message>
<message><source>Segmento parallelo</source>
<translation>Parallel segment</translation></message>
<message><source>Segmento parallelo ad A: %s, B: %s</source>
<translation>Segment parallel to A: %s, B: %s</translation></message>
<message><source>Selettore colore</source>
<translation>Colour selector</translation></message>
<message><source>Selez.</source>
<translation>Select</translation></message>
<message><source>Seleziona colore...</source>
<translation>Choose a colour...</translation></message>
<message><source>Seleziona da grafica</source>
<translation>Pick in the drawing</translation></message>
<message><source>Seleziona file</source>
<translation>Choose a file</translation></message>
<message><source>Seleziona finestra</source>
<translation>Select by window</translation></message>
<message><source>Seleziona lavoro</source>
<translation>Select job</translation></message>
<message><source>Seleziona prossima polilinea</source>
<translation>Pick the next polyline</translation></message>
<message><source>Seleziona punto iniziale:</source>
<translation>Pick the starting point:</translation></message>
<message><source>Seleziona singola</source>
<translation>Select one</translation></message>
<message><source>Seleziona stile...</source>
<translation>Choose a style...</translation></message>
<message><source>Seleziona tutti gli elementi</source>
<translation>Select all elements</translation></message>
<message><source>Seleziona tutto</source>
<translation>Select all</translation></message>
<message><source>Seleziona tutto tranne corrente</source>
<translation>Select all but the current one</translation></message>
<message><source>Seleziona tutto:</source>
<translation>Select all:</translation></message>
<message><source>Seleziona\Deseleziona</source>
<translation>Select\Deselect</translation></message>
<message><source>Selezionare almeno un tipo di entità</source>
<translation>Select at least one type of entity</translation></message>
<message><source>Selezionare i punti P1, P2, P3 in senso antiorario.</source>
<translation>Pick the points P1, P2, P3 anticlockwise.</translation></message>
<message><source>Selezionare il lato</source>
<translation>Select the side</translation></message>
<message><source>Selezionare il primo vertice della curva policentrica...</source>
<translation>Select the first vertex of the chain of curves...</translation></message>
<message><source>Selezionare il punto da inserire</source>
<translation>Choose the point to enter</translation></message>
<message><source>Selezionare il punto di passaggio della curva...</source>
<translation>Select the point through which the curve passes...</translation></message>
<message><source>Selezionare il rettifilo su cui costruire il raccordo...</source>
<translation>Select the straight on which to build the curve...</translation></message>
<message><source>Selezionare il vertice del raccordo...</source>
<translation>Select the vertex of the curve...</translation></message>
<message><source>Selezionare il vertice della curva parabolica...</source>
<translation>Select the vertex of the parabolic curve...</translation></message>
<message><source>Selezionare il vertice della curva...</source>
<translation>Select the vertex of the curve...</translation></message>
<message><source>Selezionare il vertice di costruzione della curva esterna...</source>
<translation>Select the vertex for the outer curve...</translation></message>
<message><source>Selezionare il vertice finale del primo rettifilo...</source>
<translation>Select the end vertex of the first straight...</translation></message>
<message><source>Selezionare il vertice iniziale del rettifilo...</source>
<translation>Select the start vertex of the straight...</translation></message>
<message><source>Selezionare l'entità</source>
<translation>Select the entity</translation></message>
<message><source>Selezionare l'entità da dividere</source>
<translation>Select the entity to divide</translation></message>
<message><source>Selezionare l'entità da estendere</source>
<translation>Select the entity to extend</translation></message>
<message><source>Selezionare l'entità da spezzare</source>
<translation>Select the entity to break</translation></message>
<message><source>Selezionare l'entità da tagliare</source>
<translation>Select the entity to trim</translation></message>
<message><source>Selezionare l'intersezione rettifilo-curva per l'inserimento della parabola...</source>
<translation>Select where straight and curve meet, to insert the parabola...</translation></message>
<message><source>Selezionare la linea/polilinea di riferimento</source>
<translation>Select the reference line or polyline</translation></message>
<message><source>Selezionare la parte da ingrandire: - </source>
<translation>Select the part to enlarge: - </translation></message>
<message><source>Selezionare la prima linea</source>
<translation>Select the first line</translation></message>
<message><source>Selezionare la seconda linea</source>
<translation>Select the second line</translation></message>
<message><source>Selezionare le entità</source>
<translation>Select entities</translation></message>
<message><source>Selezionare le entità di riferimento</source>
<translation>Select the reference entities</translation></message>
<message><source>Selezionare le polilinee</source>
<translation>Select the polylines</translation></message>
<message><source>Selezionare prossima polilinea:</source>
<translation>Pick the next polyline:</translation></message>
<message><source>Selezionato: %s
Eliminare l'elemento selezionato?</source>
<translation>Selected: %s
Delete the selected element?</translation></message>
<message><source>Selezione</source>
<translation>Selection</translation></message>
<message><source>Selezione &amp;Finestra</source>
<translation>Select by &amp;Window</translation></message>
<message><source>Selezione Gruppo</source>
<translation>Select group</translation></message>
<message><source>Selezione da grafica</source>
<translation>Pick in the drawing</translation></message>
<message><source>Selezione da immagine</source>
<translation>Pick in the image</translation></message>
<message><source>Selezione dei punti</source>
<translation>Point selection</translation></message>
<message><source>Selezione del punto\vertice da disegno</source>
<translation>Choose the point\vertex in the drawing</translation></message>
<message><source>Selezione del tronco</source>
<translation>Choice of the stretch</translation></message>
<message><source>Selezione dettagliata del punto</source>
<translation>Detailed selection of the point</translation></message>
<message><source>Selezione esclusiva</source>
<translation>Exclusive selection</translation></message>
<message><source>Selezione livelletta</source>
<translation>Choice of the vertex</translation></message>
<message><source>Selezione multipla</source>
<translation>Multiple selection</translation></message>
<message><source>Selezione parziale</source>
<translation>Select range</translation></message>
<message><source>Selezione punti coordinate reali</source>
<translation>Points with real coordinates</translation></message>
<message><source>Selezione sezione</source>
<translation>Select section</translation></message>
<message><source>Selezione sezione parziale per nome</source>
<translation>Select a range of sections by name</translation></message>
<message><source>Selezione sezione per gruppi</source>
<translation>Select sections by group</translation></message>
<message><source>Selezione singola sezione</source>
<translation>Select one section</translation></message>
<message><source>Selezione: %s</source>
<translation>Selection: %s</translation></message>
<message><source>Sempre</source>
<translation>Always</translation></message>
<message><source>Senso (O/A)</source>
<translation>Direction (O clockwise, A anticlockwise)</translation></message>
<message><source>Senso curva (O/A):</source>
<translation>Direction (O clockwise, A anticlockwise):</translation></message>
<message><source>Senso della curva: Antiorario</source>
<translation>Direction of the curve: anticlockwise</translation></message>
<message><source>Senso della curva: Orario</source>
<translation>Direction of the curve: clockwise</translation></message>
<message><source>Senso:</source>
<translation>Direction:</translation></message>
<message><source>Senza quota di progetto o terreno il dislivello non è noto. L'elemento non è stato aggiunto a queste sezioni:</source>
<translation>Without a design or ground elevation the height difference is unknown. The element was not added to these sections:</translation></message>
<message><source>Senza sezioni: %s</source>
<translation>Without sections: %s</translation></message>
<message><source>Senza sezioni: da %.3f a %.3f</source>
<translation>Without sections: from %.3f to %.3f</translation></message>
<message><source>Senza un valore da aggiungere la copia sullo strato %s non ha quote (%d). L'originale tiene le sue.</source>
<translation>Without a value to add the copy on surface %s has no elevations (%d). The original keeps its own.</translation></message>
<message><source>Senza un valore da aggiungere lo strato %s perde le sue quote nelle sezioni scelte (%d).</source>
<translation>Without a value to add surface %s loses its elevations in the chosen sections (%d).</translation></message>
<message><source>Separatore:</source>
<translation>Separator:</translation></message>
<message><source>Set Caratteri: %s</source>
<translation>Character Map: %s</translation></message>
<message><source>Set Di &amp;Caratteri...</source>
<translation>&amp;Character Map...</translation></message>
<message><source>Settaggi</source>
<translation>Settings</translation></message>
<message><source>Settaggi generici</source>
<translation>General settings</translation></message>
<message><source>Settaggio progetto sezioni</source>
<translation>Design settings</translation></message>
<message><source>Settembre</source>
<translation>September</translation></message>
<message><source>Sezione</source>
<translation>Section</translation></message>
<message><source>Sezione %d : </source>
<translation>Section %d: </translation></message>
<message><source>Sezione %s - lavoro %s</source>
<translation>Section %s - job %s</translation></message>
<message><source>Sezione %s distanza progressiva: m. %.3f</source>
<translation>Section %s chainage: m. %.3f</translation></message>
<message><source>Sezione %s: </source>
<translation>Section %s: </translation></message>
<message><source>Sezione %s: numero di punti insufficiente per l'elaborazione</source>
<translation>Section %s: too few points to calculate it</translation></message>
<message><source>Sezione &amp;SN</source>
<translation>Section &amp;SN</translation></message>
<message><source>Sezione &amp;SN (Parziale &amp;PA m.)</source>
<translation>Section &amp;SN (&amp;PA m from the start)</translation></message>
<message><source>Sezione &amp;SN (Progressiva &amp;PR m.)</source>
<translation>Section &amp;SN (Chainage &amp;PR m)</translation></message>
<message><source>Sezione - Progressiva %s - Nome %s</source>
<translation>Section - Chainage %s - Name %s</translation></message>
<message><source>Sezione :</source>
<translation>Section:</translation></message>
<message><source>Sezione collegata alla curva circolare di progressiva %.3f</source>
<translation>Section of the circular curve at chainage %.3f</translation></message>
<message><source>Sezione di destinazione</source>
<translation>Section to import into</translation></message>
<message><source>Sezione precedente</source>
<translation>Previous section</translation></message>
<message><source>Sezione su %s</source>
<translation>Section on %s</translation></message>
<message><source>Sezione successiva</source>
<translation>Next section</translation></message>
<message><source>Sezione: %s</source>
<translation>Section: %s</translation></message>
<message><source>Sezione: %s     (Prog.:%s) </source>
<translation>Section: %s     (Chain.:%s) </translation></message>
<message><source>Sezione§</source>
<translation>Section§</translation></message>
<message><source>Sezioni</source>
<translation>Sections</translation></message>
<message><source>Sezioni : </source>
<translation>Sections: </translation></message>
<message><source>Sezioni cambiate: %d su %d</source>
<translation>Sections changed: %d of %d</translation></message>
<message><source>Sezioni che c'erano già, non ripetute: %d</source>
<translation>Sections that were there already, not repeated: %d</translation></message>
<message><source>Sezioni che c'erano già, non ripetute: %s</source>
<translation>Sections that were there already, not repeated: %s</translation></message>
<message><source>Sezioni che hanno ancora la quota di prima dei punti cambiati: %s. Si correggono in SEZIONI &gt; EDITA SEZIONE, o tutte insieme con IMPOSTA/ANNULLA QUOTA STRATO.</source>
<translation>Sections that still have the former elevation of the changed points: %s. They are corrected in SECTIONS &gt; EDIT SECTION, or all together with SET/CLEAR SURFACE ELEVATION.</translation></message>
<message><source>Sezioni che il modello non incontra, rimaste come erano:</source>
<translation>Sections that the model doesn't meet, left as they were:</translation></message>
<message><source>Sezioni che nello strato di progetto hanno anche punti scritti o importati:</source>
<translation>Sections that also have typed or imported points on the design surface:</translation></message>
<message><source>Sezioni che non si potevano verificare: %d. La lista dei messaggi dice perché.</source>
<translation>Sections that could not be checked: %d. The message list says why.</translation></message>
<message><source>Sezioni che per questo tengono il progetto che avevano:</source>
<translation>Sections that therefore keep the design they had:</translation></message>
<message><source>Sezioni che sull'asse hanno il terreno del profilo:</source>
<translation>Sections that have the ground of the profile on the centreline:</translation></message>
<message><source>Sezioni con elementi di raccordo scelti per un altro dislivello, da rivedere:</source>
<translation>Sections with side elements that are meant for another height (for fill where there is cut, or the reverse), to be checked:</translation></message>
<message><source>Sezioni con il nuovo progetto: %d</source>
<translation>Sections with the new design: %d</translation></message>
<message><source>Sezioni con il terreno da una parte sola:</source>
<translation>Sections with ground on one side only:</translation></message>
<message><source>Sezioni con la stessa curva di livello da entrambe le parti, che sull'asse hanno il terreno del profilo:</source>
<translation>Sections with the same contour line on both sides, which have the ground of the profile on the centreline:</translation></message>
<message><source>Sezioni con un rilievo sullo strato di un elemento, da spostare su uno suo:</source>
<translation>Sections with a survey on the surface of an element, to be moved to one of its own:</translation></message>
<message><source>Sezioni con una traccia che attraversa la strada in più punti, messe dove la incontra più vicino alla sua metà: %s</source>
<translation>Sections with a trace that crosses the road in several places, put where it meets it nearest to its middle: %s</translation></message>
<message><source>Sezioni di questo lavoro che lo usano: %d. Restano come sono finché non se ne sceglie un altro.</source>
<translation>Sections of this job that use it: %d. They stay as they are until another one is chosen.</translation></message>
<message><source>Sezioni in cui una scarpata non incontra il terreno, da rivedere:</source>
<translation>Sections where a slope does not meet the ground, to be looked at:</translation></message>
<message><source>Sezioni inserite: %d</source>
<translation>Sections inserted: %d</translation></message>
<message><source>Sezioni miste</source>
<translation>Mixed</translation></message>
<message><source>Sezioni non omogenee</source>
<translation>Cut to fill</translation></message>
<message><source>Sezioni omogenee</source>
<translation>All cut or all fill</translation></message>
<message><source>Sezioni per colonna :</source>
<translation>Sections per column:</translation></message>
<message><source>Sezioni ragguagliate</source>
<translation>End areas, cut and fill split</translation></message>
<message><source>Sezioni ragguagliate: dove fra due sezioni lo scavo passa in riporto, ognuno dei due si esaurisce lungo il percorso.</source>
<translation>End areas, cut and fill split: where cut changes to fill between two sections, each is taken down to zero on the way.</translation></message>
<message><source>Sezioni rimaste com'erano, perché senza quota di progetto:</source>
<translation>Sections left as they were, without an elevation of the road:</translation></message>
<message><source>Sezioni senza punti interpolabili nella parte negativa:</source>
<translation>Sections without points to interpolate on their negative side:</translation></message>
<message><source>Sezioni senza punti interpolabili nella parte positiva:</source>
<translation>Sections without points to interpolate on their positive side:</translation></message>
<message><source>Sezioni totali:</source>
<translation>All sections:</translation></message>
<message><source>Sezioni:</source>
<translation>Sections:</translation></message>
<message><source>Sezioni: </source>
<translation>Sections: </translation></message>
<message><source>Sezioni: %d su %d</source>
<translation>Sections: %d of %d</translation></message>
<message><source>Sez§</source>
<translation>Sec.§</translation></message>
<message><source>Sfoglia</source>
<translation>Browse</translation></message>
<message><source>Sfoglia - Ricerca del file</source>
<translation>Browse for the file</translation></message>
<message><source>Sfoglia...</source>
<translation>Browse...</translation></message>
<message><source>Si</source>
<translation>Yes</translation></message>
<message><source>Si cancella anche dall'archivio globale, per tutti i lavori.</source>
<translation>It is deleted from the shared library, too, for all jobs.</translation></message>
<message><source>Si consiglia di ricontrollare la directory!</source>
<translation>Please check the folder!</translation></message>
<message><source>Si trova sul tratto di </source>
<translation>It lies on </translation></message>
<message><source>Si è verificato un errore durante il caricamento del prototipo</source>
<translation>An error occurred while loading the prototype</translation></message>
<message><source>Si è verificato un errore durante il salvataggio del file DXF</source>
<translation>An error occurred while saving the DXF file</translation></message>
<message><source>Si è verificato un errore durante la lettura del file DXF</source>
<translation>An error occurred while reading the DXF file</translation></message>
<message><source>Singola</source>
<translation>Single</translation></message>
<message><source>Singola sezione</source>
<translation>Single section</translation></message>
<message><source>Sinistra</source>
<translation>Left</translation></message>
<message><source>Sistema operativo</source>
<translation>Operating system</translation></message>
<message><source>Solo 1^ pagina</source>
<translation>First page only</translation></message>
<message><source>Solo aperte</source>
<translation>Always open</translation></message>
<message><source>Solo entità scongelate</source>
<translation>Only thawed entities</translation></message>
<message><source>Solo entità selezionate</source>
<translation>Only selected entities</translation></message>
<message><source>Solo in riporto (dislivello maggiore di 0 m.)</source>
<translation>Only in fill (height difference above 0 m)</translation></message>
<message><source>Solo in scavo (dislivello minore di 0 m.)</source>
<translation>Only in cut (height difference below 0 m)</translation></message>
<message><source>Solo parole intere</source>
<translation>Whole words only</translation></message>
<message><source>Solo se dislivello maggiore di m.</source>
<translation>Only if the height difference is above (m)</translation></message>
<message><source>Solo se dislivello minore di m.</source>
<translation>Only if the height difference is below (m)</translation></message>
<message><source>Solo se dislivello è compreso tra 2 valori</source>
<translation>Only if the height difference is between 2 values</translation></message>
<message><source>Solo se l'estensione è compresa tra 2 valori</source>
<translation>Only if the extent is between 2 values</translation></message>
<message><source>Solo se l'estensione è maggiore di m.</source>
<translation>Only if the extent is above (m)</translation></message>
<message><source>Solo se l'estensione è minore di m.</source>
<translation>Only if the extent is below (m)</translation></message>
<message><source>Solo visione</source>
<translation>Read only</translation></message>
<message><source>Soluzione impossibile</source>
<translation>No solution</translation></message>
<message><source>Somma agli estremi</source>
<translation>Add at the ends</translation></message>
<message><source>Somma autom. tutte sezioni</source>
<translation>Add to all sections by conditions</translation></message>
<message><source>Somma il progetto attivo</source>
<translation>Add the platform</translation></message>
<message><source>Somma il progetto autom.</source>
<translation>Add by conditions</translation></message>
<message><source>Somma tronchi</source>
<translation>Join stretches</translation></message>
<message><source>Sono state fatte su %s, dove forse qualcuno sta ancora lavorando. NO le lascia dove sono.</source>
<translation>They were made on %s, where somebody may still be working on them. NO leaves them where they are.</translation></message>
<message><source>Sono state selezionate %s linee da convertire in sezioni.

Aggiungere le nuove sezioni sul profilo?</source>
<translation>%s lines have been selected to be turned into sections.

Add the new sections to the profile?</translation></message>
<message><source>Sono state selezionate %s polilinee da convertire in sezioni.

Aggiungere le nuove sezioni sul profilo?</source>
<translation>%s polylines have been selected to be turned into sections.

Add the new sections to the profile?</translation></message>
<message><source>Sono stati eliminati %d punti</source>
<translation>%d points were deleted</translation></message>
<message><source>Sono stati rilevati più di 500 errori! Gli altri sono solo colorati nella tabella.</source>
<translation>More than 500 errors were found! The others are only coloured in the table.</translation></message>
<message><source>Sopra</source>
<translation>Above</translation></message>
<message><source>Sopraelevazione sulla sezione %.3f</source>
<translation>Superelevation of the section %.3f</translation></message>
<message><source>Soprapendenza derivata dalla lunghezza dei raccordi %s</source>
<translation>Change of the crossfall along the %s transitions</translation></message>
<message><source>Soprapendenza in raccordo curva carreggiata: %s</source>
<translation>Change of the crossfall in the run-off: %s</translation></message>
<message><source>Soprapendenza per il raccordo rettifilo-cerchio:</source>
<translation>Change of the crossfall between straight and circle:</translation></message>
<message><source>Soprapendenza stimata (ipotesi massima pendenza trasversale piattaforma +/-2.5%%) %.5f</source>
<translation>Estimated change of the crossfall (from at most +/-2.5%%) %.5f</translation></message>
<message><source>Soprelevazione</source>
<translation>Superelevation</translation></message>
<message><source>Sostituire con:</source>
<translation>Replace with:</translation></message>
<message><source>Sostituire lo stesso i %d punti dell'archivio con i %d letti fin qui?</source>
<translation>Replace the %d points of the archive all the same with the %d read so far?</translation></message>
<message><source>Sostituisci</source>
<translation>Replace</translation></message>
<message><source>Sostituisci tutti</source>
<translation>Replace all</translation></message>
<message><source>Sostituzione</source>
<translation>Replacement</translation></message>
<message><source>Sottolineato</source>
<translation>Underlined</translation></message>
<message><source>Sovrapposizioni:</source>
<translation>Overlaps:</translation></message>
<message><source>Spe&amp;zza</source>
<translation>&amp;Break</translation></message>
<message><source>Specificare angolo inferiore sinistro</source>
<translation>Specify the lower left corner</translation></message>
<message><source>Specificare angolo superiore destro</source>
<translation>Specify the upper right corner</translation></message>
<message><source>Specificare il gruppo da selezionare</source>
<translation>Group to select</translation></message>
<message><source>Specificare la direzione per l'arco di polilinea</source>
<translation>Give the direction for the arc of the polyline</translation></message>
<message><source>Specificare passo</source>
<translation>Specify the step</translation></message>
<message><source>Specifiche</source>
<translation>Specifications</translation></message>
<message><source>Specifiche del lavoro: %s</source>
<translation>Specifications of job: %s</translation></message>
<message><source>Specifiche e parametri del lavoro</source>
<translation>Specifications and settings of the job</translation></message>
<message><source>Spessore del muro sopra la base</source>
<translation>Thickness of the wall above the base</translation></message>
<message><source>Spezza</source>
<translation>Break</translation></message>
<message><source>Spezzata aperta a %s con %s vertici.</source>
<translation>Open polygon at %s with %s vertices.</translation></message>
<message><source>Sporgenza della base verso l'asse</source>
<translation>How far the base reaches towards the centreline</translation></message>
<message><source>Sposta</source>
<translation>Move</translation></message>
<message><source>Sposta al precedente</source>
<translation>Moves to the previous one</translation></message>
<message><source>Sposta al successivo</source>
<translation>Moves to the next one</translation></message>
<message><source>Sposta all'inizio</source>
<translation>Moves to the start</translation></message>
<message><source>Sposta alla fine</source>
<translation>Moves to the end</translation></message>
<message><source>Sposta di un metro a destra la vista della sezione</source>
<translation>Move the view of the section a metre to the right</translation></message>
<message><source>Sposta di un metro a sinistra la vista della sezione</source>
<translation>Move the view of the section a metre to the left</translation></message>
<message><source>Sposta di un metro in alto la vista della sezione</source>
<translation>Move the view of the section up a metre</translation></message>
<message><source>Sposta di un metro in basso la vista della sezione</source>
<translation>Move the view of the section down a metre</translation></message>
<message><source>Sposta in Est:</source>
<translation>Shift East:</translation></message>
<message><source>Sposta in Nord:</source>
<translation>Shift North:</translation></message>
<message><source>Sposta rilievo in Est e Nord</source>
<translation>Move the survey East and North</translation></message>
<message><source>Sposta rilievo-Stira valori in Est e Nord</source>
<translation>Move the survey, stretch eastings and northings</translation></message>
<message><source>Spostamento dal centro di costruzione m=</source>
<translation>Shift from the construction centre (m)=</translation></message>
<message><source>Spostamento est:</source>
<translation>Shift east:</translation></message>
<message><source>Spostamento in est:</source>
<translation>Offset to the East:</translation></message>
<message><source>Spostamento in nord:</source>
<translation>Offset to the North:</translation></message>
<message><source>Spostamento nord:</source>
<translation>Shift north:</translation></message>
<message><source>Spostamento x:</source>
<translation>X shift:</translation></message>
<message><source>Spostamento y:</source>
<translation>Y shift:</translation></message>
<message><source>Sta&amp;mpa...</source>
<translation>&amp;Print...</translation></message>
<message><source>Stampa</source>
<translation>Print</translation></message>
<message><source>Stampa archivio complessivo del lavoro %s</source>
<translation>The whole route of job %s</translation></message>
<message><source>Stampa archivio dei punti</source>
<translation>Print points archive</translation></message>
<message><source>Stampa archivio dei punti del lavoro %s</source>
<translation>Points archive of the job %s</translation></message>
<message><source>Stampa archivio dei rettifili e delle curve del lavoro %s</source>
<translation>Straights and curves of job %s</translation></message>
<message><source>Stampa bozza</source>
<translation>Print a draft</translation></message>
<message><source>Stampa da file</source>
<translation>Print from file</translation></message>
<message><source>Stampa dati</source>
<translation>Print data</translation></message>
<message><source>Stampa dati del riquadro selezionato</source>
<translation>Prints the data of the selected pane</translation></message>
<message><source>Stampa dati della sezione</source>
<translation>Print the data of the section</translation></message>
<message><source>Stampa dati profilo del lavoro %s</source>
<translation>Route data of job %s</translation></message>
<message><source>Stampa del lavoro %s</source>
<translation>Listing of the job %s</translation></message>
<message><source>Stampa delle pagine ...</source>
<translation>Printing the pages ...</translation></message>
<message><source>Stampa disegno</source>
<translation>Print the drawing</translation></message>
<message><source>Stampa il piè di pagina</source>
<translation>Print the footer</translation></message>
<message><source>Stampa in corso ...</source>
<translation>Printing ...</translation></message>
<message><source>Stampa l'intestazione</source>
<translation>Print the header</translation></message>
<message><source>Stampa poligonale d'asse</source>
<translation>Listings</translation></message>
<message><source>Stampa poligonale d'asse del lavoro %s</source>
<translation>Centreline polygon of the job %s</translation></message>
<message><source>Stampa su file</source>
<translation>Print to file</translation></message>
<message><source>Stampa...</source>
<translation>Print...</translation></message>
<message><source>Stampante</source>
<translation>Printer</translation></message>
<message><source>Stampante:</source>
<translation>Printer:</translation></message>
<message><source>Stampare anche i punti con quota sconosciuta</source>
<translation>Print also the points with unknown elevation</translation></message>
<message><source>Stampe</source>
<translation>Listings</translation></message>
<message><source>Stato</source>
<translation>Status</translation></message>
<message><source>Stato Editor: %s</source>
<translation>State of the editor: %s</translation></message>
<message><source>Stato del documento: %s</source>
<translation>State of the document: %s</translation></message>
<message><source>Stato:</source>
<translation>Country:</translation></message>
<message><source>Stile</source>
<translation>Style</translation></message>
<message><source>Stile &amp;Del Testo...</source>
<translation>Te&amp;xt Style...</translation></message>
<message><source>Stile Del Testo</source>
<translation>Text style</translation></message>
<message><source>Stile Punto</source>
<translation>Point style</translation></message>
<message><source>Stile Tr&amp;atteggio...</source>
<translation>&amp;Hatch Style...</translation></message>
<message><source>Stile Tratteggio</source>
<translation>Hatch style</translation></message>
<message><source>Stile corrente: %s</source>
<translation>Current style: %s</translation></message>
<message><source>Stile punto:</source>
<translation>Point style:</translation></message>
<message><source>Stile testo</source>
<translation>Text style</translation></message>
<message><source>Stile tratteggio:</source>
<translation>Hatch style:</translation></message>
<message><source>Stile:</source>
<translation>Style:</translation></message>
<message><source>Stile: </source>
<translation>Style: </translation></message>
<message><source>Stili di testo</source>
<translation>Text styles</translation></message>
<message><source>Stir&amp;a</source>
<translation>&amp;Stretch</translation></message>
<message><source>Stira</source>
<translation>Stretch</translation></message>
<message><source>Stira valori in Est e Nord</source>
<translation>Stretch the eastings and northings</translation></message>
<message><source>Strada tipo A (60&lt;V&lt;=80 Km/h) - I_A</source>
<translation>Road type A (60&lt;V&lt;=80 km/h) - I_A</translation></message>
<message><source>Strada tipo B (V&lt;=40 Km/h) - I_B</source>
<translation>Road type B (V&lt;=40 km/h) - I_B</translation></message>
<message><source>Strada tipo C (V&lt;=40 Km/h) - I_C</source>
<translation>Road type C (V&lt;=40 km/h) - I_C</translation></message>
<message><source>Strada tipo I 4 corsie (110&lt;V&lt;=140 Km/h) - I_I4</source>
<translation>Road type I, 4 lanes (110&lt;V&lt;=140 km/h) - I_I4</translation></message>
<message><source>Strada tipo I 6 corsie (110&lt;V&lt;=140 Km/h) - I_I6</source>
<translation>Road type I, 6 lanes (110&lt;V&lt;=140 km/h) - I_I6</translation></message>
<message><source>Strada tipo II 4 corsie (90&lt;V&lt;=120 Km/h) - I_II4</source>
<translation>Road type II, 4 lanes (90&lt;V&lt;=120 km/h) - I_II4</translation></message>
<message><source>Strada tipo II 6 corsie (90&lt;V&lt;=120Km/h) - I_II6</source>
<translation>Road type II, 6 lanes (90&lt;V&lt;=120 km/h) - I_II6</translation></message>
<message><source>Strada tipo III (80&lt;V&lt;=100 Km/h) - I_III</source>
<translation>Road type III (80&lt;V&lt;=100 km/h) - I_III</translation></message>
<message><source>Strada tipo IV (80&lt;V&lt;=100 Km/h) - I_IV</source>
<translation>Road type IV (80&lt;V&lt;=100 km/h) - I_IV</translation></message>
<message><source>Strada tipo V (60&lt;V&lt;=80 Km/h) - I_V</source>
<translation>Road type V (60&lt;V&lt;=80 km/h) - I_V</translation></message>
<message><source>Strada tipo VI (40&lt;V&lt;=60 Km/h) - I_VI</source>
<translation>Road type VI (40&lt;V&lt;=60 km/h) - I_VI</translation></message>
<message><source>Strati</source>
<translation>Surfaces</translation></message>
<message><source>Strati del lavoro</source>
<translation>Surfaces of the job</translation></message>
<message><source>Strati del lavoro: %s</source>
<translation>Set surfaces: %s</translation></message>
<message><source>Strati...</source>
<translation>Surfaces...</translation></message>
<message><source>Strato</source>
<translation>Surface</translation></message>
<message><source>Strato %d mancante: Ok lo aggiunge al lavoro</source>
<translation>Surface %d is missing: Ok adds it to the job</translation></message>
<message><source>Strato :</source>
<translation>Surface:</translation></message>
<message><source>Strato con prog. da non ordinare (12)</source>
<translation>Surface whose chainages stay unsorted (12)</translation></message>
<message><source>Strato con prog. da ordinare (11)</source>
<translation>Surface whose chainages are sorted (11)</translation></message>
<message><source>Strato della bonifica</source>
<translation>Surface of the soil replacement</translation></message>
<message><source>Strato di collegamento (Binder)</source>
<translation>Binder course</translation></message>
<message><source>Strato di usura</source>
<translation>Wearing course</translation></message>
<message><source>Strato dimensione costante (16)</source>
<translation>Surface of constant size (16)</translation></message>
<message><source>Strato duplicato:</source>
<translation>Duplicate surface:</translation></message>
<message><source>Strato originale:</source>
<translation>Original surface:</translation></message>
<message><source>Strato per il calcolo del volume (15)</source>
<translation>Surface for calculating the volume (15)</translation></message>
<message><source>Strato riferito:</source>
<translation>Refers to surface:</translation></message>
<message><source>Strato:</source>
<translation>Surface:</translation></message>
<message><source>Stringhe da eliminare:</source>
<translation>Texts to remove:</translation></message>
<message><source>Su</source>
<translation>Up</translation></message>
<message><source>Su tutte le pagine</source>
<translation>On all pages</translation></message>
<message><source>Succ.</source>
<translation>Next</translation></message>
<message><source>Sud</source>
<translation>South</translation></message>
<message><source>Suffisso per distinguere i punti di progetto :</source>
<translation>Suffix that tells design points apart:</translation></message>
<message><source>Sviluppo</source>
<translation>3D length</translation></message>
<message><source>Sviluppo arco curva centrato - 2AC</source>
<translation>Length of the arc, centred - 2AC</translation></message>
<message><source>Sviluppo arco curva sul rettifilo - 2AR</source>
<translation>Length of the arc, on the straight - 2AR</translation></message>
<message><source>Sviluppo clotoide=</source>
<translation>Clothoid length=</translation></message>
<message><source>Sviluppo curva circolare: m. %.3f</source>
<translation>Length of the circular curve: %.3f m</translation></message>
<message><source>Sviluppo totale=</source>
<translation>Total length=</translation></message>
<message><source>Sviluppo:</source>
<translation>Length:</translation></message>
<message><source>Sviluppo=</source>
<translation>Length=</translation></message>
<message><source>Sx</source>
<translation>L</translation></message>
<message><source>System info</source>
<translation>System info</translation></message>
<message><source>TAGLIA</source>
<translation>TRIM</translation></message>
<message><source>TESTO</source>
<translation>TEXT</translation></message>
<message><source>TESTO QUOTA...</source>
<translation>&amp;ELEVATION TEXT...</translation></message>
<message><source>TIPO</source>
<translation>TYPE</translation></message>
<message><source>TOTALE mc.</source>
<translation>TOTAL m³</translation></message>
<message><source>TOTALE:</source>
<translation>TOTAL:</translation></message>
<message><source>TRACCIOLINO</source>
<translation>TRIAL LINE</translation></message>
<message><source>TRATTEGGIO</source>
<translation>HATCH</translation></message>
<message><source>TRATTEGGIO: %s entità selezionate</source>
<translation>HATCH: %s selected</translation></message>
<message><source>TRONCO</source>
<translation>STRETCH</translation></message>
<message><source>TUTTI</source>
<translation>ALL</translation></message>
<message><source>Taglia</source>
<translation>Trim</translation></message>
<message><source>Tangente</source>
<translation>Tangent</translation></message>
<message><source>Tangente al massimo m. %.3f</source>
<translation>Tangent at most %.3f m</translation></message>
<message><source>Tangente altimetrica in entrata m. : %.3f</source>
<translation>Tangent in: %.3f m</translation></message>
<message><source>Tangente altimetrica in uscita m. : %.3f</source>
<translation>Tangent out: %.3f m</translation></message>
<message><source>Tangente altimetrica m. : %.3f</source>
<translation>Tangent: %.3f m</translation></message>
<message><source>Tangente corta=</source>
<translation>Short tangent=</translation></message>
<message><source>Tangente curva %d=</source>
<translation>Tangent of curve %d=</translation></message>
<message><source>Tangente curva in entrata:</source>
<translation>Tangent of the entry curve:</translation></message>
<message><source>Tangente curva in uscita:</source>
<translation>Tangent of the exit curve:</translation></message>
<message><source>Tangente della curva: m.</source>
<translation>Tangent of the curve (m):</translation></message>
<message><source>Tangente della parabola: m.</source>
<translation>Tangent of the parabola (m):</translation></message>
<message><source>Tangente in entrata</source>
<translation>Entry tangent</translation></message>
<message><source>Tangente in entrata della curva:</source>
<translation>Entry tangent of the curve:</translation></message>
<message><source>Tangente in entrata: m.</source>
<translation>Tangent in (m):</translation></message>
<message><source>Tangente in entrata=</source>
<translation>Entry tangent=</translation></message>
<message><source>Tangente in uscita</source>
<translation>Exit tangent</translation></message>
<message><source>Tangente in uscita della curva:</source>
<translation>Exit tangent of the curve:</translation></message>
<message><source>Tangente in uscita: m.</source>
<translation>Tangent out (m):</translation></message>
<message><source>Tangente in uscita=</source>
<translation>Exit tangent=</translation></message>
<message><source>Tangente lunga senza piega=</source>
<translation>Long tangent without a kink=</translation></message>
<message><source>Tangente lunga=</source>
<translation>Long tangent=</translation></message>
<message><source>Tangente:</source>
<translation>Tangent:</translation></message>
<message><source>Tangente=</source>
<translation>Tangent=</translation></message>
<message><source>Tastiera sconosciuta</source>
<translation>Unknown keyboard</translation></message>
<message><source>Tasto destro: fine comando</source>
<translation>Right button: end of the command</translation></message>
<message><source>Tavolozza</source>
<translation>Palette</translation></message>
<message><source>Tecnico</source>
<translation>Designer</translation></message>
<message><source>Tel.:</source>
<translation>Tel.:</translation></message>
<message><source>Telefono:</source>
<translation>Telephone:</translation></message>
<message><source>Terreno</source>
<translation>Ground</translation></message>
<message><source>Terreno preso da %s, layer: %s</source>
<translation>Ground taken from %s, layers: %s</translation></message>
<message><source>Testi</source>
<translation>Texts</translation></message>
<message><source>Testo</source>
<translation>Text</translation></message>
<message><source>Testo %s non trovato</source>
<translation>Text %s not found</translation></message>
<message><source>Testo (S)</source>
<translation>Text (S)</translation></message>
<message><source>Testo Quota</source>
<translation>Elevation Text</translation></message>
<message><source>Testo con altezza uguale a 0</source>
<translation>Text with a height of 0</translation></message>
<message><source>Testo da trovare:</source>
<translation>Text to find:</translation></message>
<message><source>Testo dopo le coordinate:</source>
<translation>Text after the coordinates:</translation></message>
<message><source>Testo predefinito</source>
<translation>Preset text</translation></message>
<message><source>Testo prima delle coordinate:</source>
<translation>Text before the coordinates:</translation></message>
<message><source>Testo tra le coordinate:</source>
<translation>Text between the coordinates:</translation></message>
<message><source>Testo vuoto o attributo senza etichetta</source>
<translation>Empty text or attribute without a tag</translation></message>
<message><source>Testo:</source>
<translation>Text:</translation></message>
<message><source>Tipi di linea</source>
<translation>Line types</translation></message>
<message><source>Tipo</source>
<translation>Type</translation></message>
<message><source>Tipo Linea</source>
<translation>Line type</translation></message>
<message><source>Tipo di allargamento in curva:</source>
<translation>Side of the widening in curves:</translation></message>
<message><source>Tipo di bonifica sconosciuto: %s</source>
<translation>Unknown type of soil replacement: %s</translation></message>
<message><source>Tipo di curva</source>
<translation>Type of curve</translation></message>
<message><source>Tipo di linea</source>
<translation>Line type</translation></message>
<message><source>Tipo di linea corrente</source>
<translation>Current line type</translation></message>
<message><source>Tipo di polilinea:</source>
<translation>Type of polyline:</translation></message>
<message><source>Tipo di processore: %s (modello : %s, versione : %s)</source>
<translation>Processor type: %s (model: %s, version: %s)</translation></message>
<message><source>Tipo di stampa</source>
<translation>Type of listing</translation></message>
<message><source>Tipo di strada:</source>
<translation>Type of road:</translation></message>
<message><source>Tipo di strato:</source>
<translation>Type of surface:</translation></message>
<message><source>Tipo di tastiera (%s): %s</source>
<translation>Keyboard type (%s): %s</translation></message>
<message><source>Tipolinea</source>
<translation>Line type</translation></message>
<message><source>Tipolinea:</source>
<translation>Line type:</translation></message>
<message><source>Titolo :</source>
<translation>Title:</translation></message>
<message><source>Togli punti che distano meno di m. </source>
<translation>Merge points nearer than (m): </translation></message>
<message><source>Togli quote %s</source>
<translation>Clear %s</translation></message>
<message><source>Togliere le note da tutti i punti delle sezioni?</source>
<translation>Remove the notes from all section points?</translation></message>
<message><source>Togliere tutte le immagini memorizzate?</source>
<translation>Remove all images?</translation></message>
<message><source>Totale allargamento m. %.3f</source>
<translation>Total widening %.3f m</translation></message>
<message><source>Tra strati riferiti (automatico)</source>
<translation>Between surfaces that refer to each other (automatic)</translation></message>
<message><source>Tracciolino</source>
<translation>Trial line</translation></message>
<message><source>Trasparente</source>
<translation>Transparent</translation></message>
<message><source>Trasparenza:</source>
<translation>Transparency:</translation></message>
<message><source>Tratt&amp;eggio</source>
<translation>&amp;Hatch</translation></message>
<message><source>Trattamento dei punti con stessa quota sull'asse.</source>
<translation>What to do with several elevations on the centreline.</translation></message>
<message><source>Tratteggi</source>
<translation>Hatches</translation></message>
<message><source>Tratteggi senza linee, non caricati: </source>
<translation>Hatches without lines, not loaded: </translation></message>
<message><source>Tratteggio</source>
<translation>Hatch</translation></message>
<message><source>Tratteggio Pieno</source>
<translation>Solid fill</translation></message>
<message><source>Tratteggio selezionato: </source>
<translation>Selected hatch: </translation></message>
<message><source>Tratteggio/Area (S)</source>
<translation>Hatch/Area (S)</translation></message>
<message><source>Tratto</source>
<translation>Stretch</translation></message>
<message><source>Tratto da calcolare:</source>
<translation>Stretch:</translation></message>
<message><source>Tronchi</source>
<translation>Stretches</translation></message>
<message><source>Tronchi che non sono in questo computo: %s</source>
<translation>Stretches that are not in this bill: %s</translation></message>
<message><source>Tronchi del lavoro: %s</source>
<translation>Set route stretch: %s</translation></message>
<message><source>Tronchi non proiettati, rimasti come erano:</source>
<translation>Stretches not projected, left as they were:</translation></message>
<message><source>Tronco</source>
<translation>Stretch</translation></message>
<message><source>Tronco %d - Progressiva iniziale %s</source>
<translation>Stretch %d - Start chainage %s</translation></message>
<message><source>Tronco %d: %s</source>
<translation>Stretch %d: %s</translation></message>
<message><source>Tronco %d: elementi %d, sezioni %d</source>
<translation>Stretch %d: elements %d, sections %d</translation></message>
<message><source>Tronco %d: manca la quota del terreno alla progressiva %.3f. Si scrive in EDITA LIVELLETTE</source>
<translation>Stretch %d: the ground elevation at chainage %.3f is missing. It is typed in EDIT GRADE LINES</translation></message>
<message><source>Tronco %d: quota di riferimento %s, punto più basso %s</source>
<translation>Stretch %d: reference elevation %s, lowest point %s</translation></message>
<message><source>Tronco %s</source>
<translation>Stretch %s</translation></message>
<message><source>Tronco :</source>
<translation>Stretch:</translation></message>
<message><source>Tronco da proiettare :</source>
<translation>Stretch to project:</translation></message>
<message><source>Tronco da sommare a %s (codice %d)</source>
<translation>Stretch to join to %s (code %d)</translation></message>
<message><source>Tronco di destinazione:</source>
<translation>Stretch to import into:</translation></message>
<message><source>Tronco non trovato</source>
<translation>Stretch not found</translation></message>
<message><source>Tronco numero</source>
<translation>Stretch number</translation></message>
<message><source>Tronco:</source>
<translation>Stretch:</translation></message>
<message><source>Trova</source>
<translation>Find</translation></message>
<message><source>Trovati: %s</source>
<translation>Found: %s</translation></message>
<message><source>Trovato sul tronco numero :</source>
<translation>Found on stretch number :</translation></message>
<message><source>Trovato: %s</source>
<translation>Found: %s</translation></message>
<message><source>Tutte le entità</source>
<translation>All entities</translation></message>
<message><source>Tutte le linee del disegno sono a quota 0: il terreno risulterebbe piatto.</source>
<translation>All lines of the drawing lie at elevation 0: the ground would be flat.</translation></message>
<message><source>Tutte le sezioni</source>
<translation>All sections</translation></message>
<message><source>Tutte le sezioni selezionate verranno cancellate. Continuare?</source>
<translation>All selected sections will be deleted. Continue?</translation></message>
<message><source>Tutte le sezioni sono state selezionate</source>
<translation>All sections are selected</translation></message>
<message><source>Tutte livellette</source>
<translation>All on grade line</translation></message>
<message><source>Tutti</source>
<translation>All</translation></message>
<message><source>Tutti gli elementi</source>
<translation>All elements</translation></message>
<message><source>Tutti gli strati</source>
<translation>All surfaces</translation></message>
<message><source>Tutti i dati verranno persi!</source>
<translation>All data will be lost!</translation></message>
<message><source>Tutti i file</source>
<translation>All files</translation></message>
<message><source>Tutti i file sono rimasti com'erano.</source>
<translation>All files are as they were.</translation></message>
<message><source>Tutti i formati supportati</source>
<translation>All supported formats</translation></message>
<message><source>Tutti i layer</source>
<translation>All layers</translation></message>
<message><source>Tutti i layer e tutte le entità sono scongelati</source>
<translation>All layers and all entities are thawed</translation></message>
<message><source>Tutti i layer erano congelati: il layer %s è stato scongelato</source>
<translation>All layers were frozen: layer %s has been thawed</translation></message>
<message><source>Tutti i punti delle sezioni selezionate verranno cancellati. Continuare?</source>
<translation>All points of the selected sections will be deleted. Continue?</translation></message>
<message><source>Tutti i tronchi del profilo</source>
<translation>All stretches of the profile</translation></message>
<message><source>Tutti i valori</source>
<translation>All values</translation></message>
<message><source>Tutto</source>
<translation>Everything</translation></message>
<message><source>Tutto schermo</source>
<translation>Full screen</translation></message>
<message><source>Tutto sul rettifilo - R</source>
<translation>All on the straight - R</translation></message>
<message><source>U - Parte superiore</source>
<translation>U - Upper part</translation></message>
<message><source>U&amp;nisci</source>
<translation>&amp;Join</translation></message>
<message><source>U&amp;nità Di Misura...</source>
<translation>U&amp;nits...</translation></message>
<message><source>UCS</source>
<translation>UCS</translation></message>
<message><source>UNISCI</source>
<translation>JOIN</translation></message>
<message><source>UNISCI: %s entità unite</source>
<translation>JOIN: %s joined</translation></message>
<message><source>UNISCI: %s entità unite - %s entità ignorate</source>
<translation>JOIN: %s joined - %s ignored</translation></message>
<message><source>UNISCI: %s entità unite - alcune si toccano in pianta, ma a quote diverse</source>
<translation>JOIN: %s joined - some meet in plan, but at different elevations</translation></message>
<message><source>UNISCI: %s entità unite - alcune si toccano in pianta, ma a quote diverse - %s entità ignorate</source>
<translation>JOIN: %s joined - some meet in plan, but at different elevations - %s ignored</translation></message>
<message><source>UNISCI: nessun estremo ne tocca un altro</source>
<translation>JOIN: no end meets another</translation></message>
<message><source>UNISCI: si toccano in pianta, ma a quote diverse</source>
<translation>JOIN: they meet in plan, but at different elevations</translation></message>
<message><source>Ultimo</source>
<translation>Last</translation></message>
<message><source>Ultimo file:</source>
<translation>Last file:</translation></message>
<message><source>Un altro programma o utente ha modificato il file nel frattempo.</source>
<translation>Another program or user has changed the file in the meantime.</translation></message>
<message><source>Un altro strato ha già questo nome</source>
<translation>Another surface has this name already</translation></message>
<message><source>Un altro utente ha modificato gli strati nel frattempo: l'elenco è stato aggiornato</source>
<translation>Another user has changed the surfaces in the meantime: the list has been updated</translation></message>
<message><source>Un altro vertice di livelletta ha la stessa progressiva</source>
<translation>Another grade line vertex has the same chainage</translation></message>
<message><source>Un arco senza sviluppo prende la deviazione che gli altri lasciano</source>
<translation>An arc without a length takes the deflection that the others leave</translation></message>
<message><source>Un elemento non ha lunghezza</source>
<translation>An element has no length</translation></message>
<message><source>Un nuovo file ogni volta</source>
<translation>A new file each time</translation></message>
<message><source>Un salvataggio sullo stesso file lo cancellerebbe.</source>
<translation>Saving to the same file would delete it.</translation></message>
<message><source>Un solo arco può restare senza lunghezza</source>
<translation>Only one arc can stay without a length</translation></message>
<message><source>Un valore non entra nel suo campo: nulla è stato modificato.</source>
<translation>A value does not fit its field: nothing was changed.</translation></message>
<message><source>Un valore è troppo grande per il suo campo: nessuna modifica.</source>
<translation>A value is too large for its field: nothing was changed.</translation></message>
<message><source>Una definizione del progetto non è stata conclusa. Rimettere i punti delle sezioni com'erano prima, il %s?</source>
<translation>A design was not finished. Put the section points back as they were before it, on %s?</translation></message>
<message><source>Una quota, oppure R e la distanza dal punto più basso</source>
<translation>An elevation, or R and the distance from the lowest point</translation></message>
<message><source>Una tangente deve essere il doppio dell'altra, o %s volte per non avere piega</source>
<translation>One tangent must be twice the other, or %s times it to have no kink</translation></message>
<message><source>Unisci</source>
<translation>Join</translation></message>
<message><source>Unità Di Misura</source>
<translation>Units</translation></message>
<message><source>Unità di misura delle pendenze :</source>
<translation>Unit of gradients:</translation></message>
<message><source>Unità di misura:</source>
<translation>Unit:</translation></message>
<message><source>Usa impostazioni da disegno AutoCAD (DWG):</source>
<translation>Use settings of an AutoCAD drawing (DWG):</translation></message>
<message><source>Usa sempre ultimo osnap impostato</source>
<translation>Always use the last object snap</translation></message>
<message><source>Utilizza rigenerazione veloce</source>
<translation>Use fast regeneration</translation></message>
<message><source>V-Vertice</source>
<translation>V-Vertex</translation></message>
<message><source>VALORE</source>
<translation>VALUE</translation></message>
<message><source>VERIFICA COORDINATE PUNTI DELLE SEZIONI TERMINATA!

Sono stati modificati %s punti su %s sezioni.</source>
<translation>CHECK OF THE COORDINATES OF SECTION POINTS FINISHED!

%s points in %s sections were changed.</translation></message>
<message><source>VERTICE DA PROGRESSIVA</source>
<translation>VERTEX FROM CHAINAGE</translation></message>
<message><source>VOLUME;RIPORTO</source>
<translation>FILL;VOLUME</translation></message>
<message><source>VOLUME;SCAVO</source>
<translation>CUT;VOLUME</translation></message>
<message><source>VOLUMI FORMULA CLASSICA</source>
<translation>VOLUMES BY MEAN END AREAS</translation></message>
<message><source>VOLUMI SEZIONI RAGGUAGLIATE</source>
<translation>VOLUMES BY END AREAS, CUT/FILL SPLIT</translation></message>
<message><source>Vai alla riga</source>
<translation>Go to line</translation></message>
<message><source>Valore di DB non ammesso: è necessario reinserirlo</source>
<translation>Value of DB not allowed: please enter it again</translation></message>
<message><source>Valore di DC non ammesso: è necessario reinserirlo</source>
<translation>Value of DC not allowed: please enter it again</translation></message>
<message><source>Valore di Dp non ammesso: è necessario reinserirlo</source>
<translation>Value of Dp not allowed: please enter it again</translation></message>
<message><source>Valore di HB non ammesso: è necessario reinserirlo</source>
<translation>Value of HB not allowed: please enter it again</translation></message>
<message><source>Valore di HC non ammesso: è necessario reinserirlo</source>
<translation>Value of HC not allowed: please enter it again</translation></message>
<message><source>Valore di Profondità non ammesso: è necessario reinserirlo</source>
<translation>Value of Depth not allowed: please enter it again</translation></message>
<message><source>Valore di default per la quota:</source>
<translation>Default elevation:</translation></message>
<message><source>Valore errato del fattore moltiplicativo.</source>
<translation>Wrong value of the multiplication factor.</translation></message>
<message><source>Valore errato della quota da aggiungere alla base.</source>
<translation>Wrong value of the elevation to add to the base.</translation></message>
<message><source>Valore limite %s</source>
<translation>Limit %s</translation></message>
<message><source>Valore non valido</source>
<translation>Invalid value</translation></message>
<message><source>Valore non valido - Reinserirlo</source>
<translation>Invalid value - enter it again</translation></message>
<message><source>Valori compresi tra</source>
<translation>Values between</translation></message>
<message><source>Variazione di scala Nord:  1: %s
Variazione di scala Est:  1: %s
Rotazione degli assi: %s g.
Coordinata Nord di origine: %s
Coordinata Est di origine: %s</source>
<translation>Northing scale:  1: %s
Easting scale:  1: %s
Rotation of the axes: %s gon
Northing of the origin: %s
Easting of the origin: %s</translation></message>
<message><source>Variazione di scala applicata 1: %s:</source>
<translation>Applied scale 1: %s:</translation></message>
<message><source>Variazione di scala esistente:  1: %s
Variazione di scala da applicare:  1: %s
Rotazione degli assi: %s g.
Coordinata Nord di origine: %s
Coordinata Est di origine: %s</source>
<translation>Existing scale:  1: %s
Scale to apply:  1: %s
Rotation of the axes: %s gon
Northing of the origin: %s
Easting of the origin: %s</translation></message>
<message><source>Variazione potenziale di scala 1: %s</source>
<translation>Potential scale 1: %s</translation></message>
<message><source>Varie</source>
<translation>Miscellaneous</translation></message>
<message><source>Vegetale</source>
<translation>Topsoil</translation></message>
<message><source>Velocità di progetto della strada:</source>
<translation>Design speed of the road:</translation></message>
<message><source>Velocità di progetto: %s</source>
<translation>Design speed: %s</translation></message>
<message><source>Venerdì</source>
<translation>Friday</translation></message>
<message><source>Verde</source>
<translation>Green</translation></message>
<message><source>Verde chiaro</source>
<translation>Light green</translation></message>
<message><source>Verde scuro</source>
<translation>Dark green</translation></message>
<message><source>Verifica</source>
<translation>Check</translation></message>
<message><source>Verifica terminata</source>
<translation>Check finished</translation></message>
<message><source>Verificare il file indice dei lavori (QNDWORK.DBW)?</source>
<translation>Check the job index file (QNDWORK.DBW)?</translation></message>
<message><source>Verificare le seguenti indicazioni:</source>
<translation>Check the following:</translation></message>
<message><source>Versione CAD:</source>
<translation>CAD version:</translation></message>
<message><source>Versione Vardo Quendo </source>
<translation>Vardo Quendo version </translation></message>
<message><source>Versione: %s.%s (build number: %s)</source>
<translation>Version: %s.%s (build number: %s)</translation></message>
<message><source>Verticale</source>
<translation>Portrait</translation></message>
<message><source>Vertice</source>
<translation>Vertex</translation></message>
<message><source>Vertice %d trovato punto %s</source>
<translation>Vertex %d found point %s</translation></message>
<message><source>Vertice - Progressiva %s</source>
<translation>Vertex - Chainage %s</translation></message>
<message><source>Vertice di livelletta non trovato alla posizione %d</source>
<translation>No grade line vertex found at position %d</translation></message>
<message><source>Vertice di polilinea</source>
<translation>Vertex of a polyline</translation></message>
<message><source>Vertice finale del rettifilo %d ...</source>
<translation>End vertex of straight %d ...</translation></message>
<message><source>Vertici aggiunti: %d</source>
<translation>Vertices added: %d</translation></message>
<message><source>Vertici di appoggio mancanti. Non è possibile definire la curva.</source>
<translation>The vertices beside it are missing. The curve cannot be defined.</translation></message>
<message><source>Vertici di livelletta</source>
<translation>Grade line vertices</translation></message>
<message><source>Vicino</source>
<translation>Nearest</translation></message>
<message><source>Vicino (D)</source>
<translation>Nearest (D)</translation></message>
<message><source>Visione del calcolo degli allargamenti in curva</source>
<translation>Show how curves widen the sections</translation></message>
<message><source>Visione del calcolo delle pendenze trasversali in curva</source>
<translation>Show how curves bank the sections</translation></message>
<message><source>Visione dettagliata dell'immagine originale</source>
<translation>Shows the original image in detail</translation></message>
<message><source>Visione sezione selezionata</source>
<translation>Show the selected section</translation></message>
<message><source>Visita il sito...</source>
<translation>&amp;Visit the web site...</translation></message>
<message><source>Visita sito web</source>
<translation>Visit web site</translation></message>
<message><source>Vista ad albero</source>
<translation>Tree</translation></message>
<message><source>Vista compatta</source>
<translation>Compact view</translation></message>
<message><source>Vista corrente</source>
<translation>Current view</translation></message>
<message><source>Vista punti</source>
<translation>Points</translation></message>
<message><source>Vista rettifili</source>
<translation>Straights</translation></message>
<message><source>Vista sezioni</source>
<translation>Sections</translation></message>
<message><source>Vista totale</source>
<translation>All</translation></message>
<message><source>Vista vertici</source>
<translation>Vertices</translation></message>
<message><source>Viste</source>
<translation>Views</translation></message>
<message><source>Visualizza</source>
<translation>View</translation></message>
<message><source>Visualizza Barra Strumenti</source>
<translation>Show the toolbar</translation></message>
<message><source>Visualizza Barre Scorrimento</source>
<translation>Show the scroll bars</translation></message>
<message><source>Visualizza Cursore A Tutto Schermo</source>
<translation>Show the full-screen cursor</translation></message>
<message><source>Visualizza Tipo Attributi</source>
<translation>Show Attribute Types</translation></message>
<message><source>Visualizza coordinate del contrassegno</source>
<translation>Show the coordinates of the marker</translation></message>
<message><source>Visualizza disegno</source>
<translation>Show in the drawing</translation></message>
<message><source>Visualizza i dati al termine</source>
<translation>Show the data at the end</translation></message>
<message><source>Visualizza tutte le colonne</source>
<translation>Show all columns</translation></message>
<message><source>Volume</source>
<translation>Volume</translation></message>
<message><source>Volume approssimato di riporto: mc.%.3f</source>
<translation>Approximate fill volume: %.3f m³</translation></message>
<message><source>Volume approssimato di scavo: mc.%.3f</source>
<translation>Approximate cut volume: %.3f m³</translation></message>
<message><source>Volumi del profilo</source>
<translation>Volumes of the profile</translation></message>
<message><source>Vuoto</source>
<translation>Empty</translation></message>
<message><source>Vuoto: quella proposta, poco sotto il punto più basso del tratto disegnato</source>
<translation>Empty: the proposed one, a little below the lowest point of the part drawn</translation></message>
<message><source>Vuoto: quello dell'elemento accanto, o di una clotoide sola quello che chiede il vertice; 0: rettifilo</source>
<translation>Empty: that of the element beside it, or for a clothoid alone the one that the corner asks for; 0: straight</translation></message>
<message><source>Wild (Codici 81, 82, 83)</source>
<translation>Wild (codes 81, 82, 83)</translation></message>
<message><source>X,Num,Est,Nord,Quota,X,Nota</source>
<translation>X,Num,East,North,Elevation,X,Note</translation></message>
<message><source>X,Num,Nord,Est,Quota,X,Nota</source>
<translation>X,Num,North,East,Elevation,X,Note</translation></message>
<message><source>ZOOM FINESTRA</source>
<translation>ZOOM WINDOW</translation></message>
<message><source>Zona:</source>
<translation>Area:</translation></message>
<message><source>Zoo&amp;m Tutto</source>
<translation>Zoo&amp;m All</translation></message>
<message><source>Zoom</source>
<translation>Zoom</translation></message>
<message><source>Zoom &amp;Estensione</source>
<translation>Zoom &amp;Extents</translation></message>
<message><source>Zoom &amp;Finestra</source>
<translation>Zoom &amp;Window</translation></message>
<message><source>Zoom &amp;Out</source>
<translation>Zoom &amp;Out</translation></message>
<message><source>Zoom &amp;Precedente</source>
<translation>Zoom &amp;Previous</translation></message>
<message><source>Zoom Estensione</source>
<translation>Zoom Extents</translation></message>
<message><source>Zoom Finestra</source>
<translation>Zoom Window</translation></message>
<message><source>Zoom Giù</source>
<translation>Zoom down</translation></message>
<message><source>Zoom I&amp;n</source>
<translation>Zoom I&amp;n</translation></message>
<message><source>Zoom In</source>
<translation>Zoom In</translation></message>
<message><source>Zoom Out</source>
<translation>Zoom Out</translation></message>
<message><source>Zoom Pag.</source>
<translation>Zoom Page</translation></message>
<message><source>Zoom Precedente</source>
<translation>Zoom Previous</translation></message>
<message><source>Zoom Su</source>
<translation>Zoom up</translation></message>
<message><source>Zoom Wheel</source>
<translation>Zoom Wheel</translation></message>
<message><source>Zoom a dimensione reale (scala 1:1)</source>
<translation>Zoom to real size (scale 1:1)</translation></message>
<message><source>Zoom a tutto schermo</source>
<translation>Zoom to full screen</translation></message>
<message><source>Zoom estensione</source>
<translation>Zoom extents</translation></message>
<message><source>Zoom finestra</source>
<translation>Zoom window</translation></message>
<message><source>Zoom in</source>
<translation>Zoom in</translation></message>
<message><source>Zoom out</source>
<translation>Zoom out</translation></message>
<message><source>Zoom precedente</source>
<translation>Zoom previous</translation></message>
<message><source>Zoom tutto</source>
<translation>Zoom all</translation></message>
<message><source>ZoomEstensione</source>
<translation>ZoomExtents</translation></message>
<message><source>ZoomFinestra</source>
<translation>ZoomWindow</translation></message>
<message><source>ZoomPrecedente</source>
<translation>ZoomPrevious</translation></message>
<message><source>alcuni valori non entrano nei nuovi campi</source>
<translation>some values don't fit the new fields</translation></message>
<message><source>alla posizione %s</source>
<translation>at position %s</translation></message>
<message><source>altezza di estrusione</source>
<translation>thickness</translation></message>
<message><source>altre definizioni del blocco %s</source>
<translation>further definitions of block %s</translation></message>
<message><source>altro:</source>
<translation>other:</translation></message>
<message><source>annulla le quote</source>
<translation>clears elevations</translation></message>
<message><source>antiorario</source>
<translation>anticlockwise</translation></message>
<message><source>appese %d nuove sezioni</source>
<translation>%d new sections added</translation></message>
<message><source>appesi %d nuovi elementi</source>
<translation>%d new elements added</translation></message>
<message><source>appesi %d nuovi punti</source>
<translation>%d new points added</translation></message>
<message><source>aree</source>
<translation>areas</translation></message>
<message><source>attuali</source>
<translation>ground</translation></message>
<message><source>azzera quote</source>
<translation>set elevations to zero</translation></message>
<message><source>blocchi inseriti</source>
<translation>inserted blocks</translation></message>
<message><source>clotoidici</source>
<translation>clothoid</translation></message>
<message><source>codice di gruppo non valido</source>
<translation>invalid group code</translation></message>
<message><source>con dislivello sotto m.:</source>
<translation>with a height difference below (m):</translation></message>
<message><source>conversione interrotta</source>
<translation>conversion stopped</translation></message>
<message><source>converti polilinee</source>
<translation>convert polylines</translation></message>
<message><source>crea header di AutoCAD R12</source>
<translation>write an AutoCAD R12 header</translation></message>
<message><source>curve altimetriche: %d</source>
<translation>vertical curves: %d</translation></message>
<message><source>curve: %d</source>
<translation>curves: %d</translation></message>
<message><source>da %.3f a %.3f</source>
<translation>from %.3f to %.3f</translation></message>
<message><source>da %s a %s</source>
<translation>from %s to %s</translation></message>
<message><source>da scegliere</source>
<translation>to be chosen</translation></message>
<message><source>data: %s</source>
<translation>date: %s</translation></message>
<message><source>dati aggiunti da altri programmi</source>
<translation>data added by other programs</translation></message>
<message><source>di questo lavoro: nell'archivio globale è diverso</source>
<translation>of this job: the shared library has another one</translation></message>
<message><source>direttrici, che diventano polilinee</source>
<translation>leaders, which become polylines</translation></message>
<message><source>disegno.bmp</source>
<translation>drawing.bmp</translation></message>
<message><source>e dovrebbe avere coordinate (N,E):</source>
<translation>and should have the coordinates (N,E):</translation></message>
<message><source>elementi del profilo %d</source>
<translation>profile elements %d</translation></message>
<message><source>elementi del profilo: %d</source>
<translation>elements of the profile: %d</translation></message>
<message><source>estratte dal file *.INF</source>
<translation>taken from the *.INF file</translation></message>
<message><source>estratte dalla tabella dei lavori di Vardo Quendo 8</source>
<translation>taken from the table of jobs of Vardo Quendo 8</translation></message>
<message><source>fattore di scala nullo</source>
<translation>zero scale factor</translation></message>
<message><source>forma incompleta</source>
<translation>incomplete shape</translation></message>
<message><source>formati dentro i paragrafi</source>
<translation>formats inside paragraphs</translation></message>
<message><source>fra %s e %s</source>
<translation>between %s and %s</translation></message>
<message><source>g</source>
<translation>gon</translation></message>
<message><source>guida</source>
<translation>guida/en</translation></message>
<message><source>il convertitore non ha scritto alcun disegno</source>
<translation>the converter wrote no drawing</translation></message>
<message><source>il file non è un disegno DXF</source>
<translation>the file is not a DXF drawing</translation></message>
<message><source>il file è un DWG</source>
<translation>the file is a DWG</translation></message>
<message><source>il file è un DXF binario</source>
<translation>the file is a binary DXF</translation></message>
<message><source>il testo "%s" a Est %.3f, Nord %.3f non è un numero: i punti prima di questo sono %d</source>
<translation>the text "%s" at easting %.3f, northing %.3f is not a number: there are %d points before it</translation></message>
<message><source>il tronco finisce sulla sua curva</source>
<translation>the stretch ends on its curve</translation></message>
<message><source>il vertice non c'è più</source>
<translation>the corner is gone</translation></message>
<message><source>l'asse sotto i vertici di livelletta: %d</source>
<translation>the centreline below vertices of the grade line: %d</translation></message>
<message><source>l'asse sotto le sezioni: %s</source>
<translation>the centreline below the sections: %s</translation></message>
<message><source>la curva comincerebbe a %s m dal vertice: il lato la tiene fra 0 e %s</source>
<translation>the curve would begin %s m from the corner: its side holds it between 0 and %s</translation></message>
<message><source>la curva finirebbe a %s m dal vertice: il lato la tiene fra 0 e %s</source>
<translation>the curve would end %s m from the corner: its side holds it between 0 and %s</translation></message>
<message><source>la poligonale corre nel verso opposto, da dove l'asse finisce</source>
<translation>the polygon runs the other way, from where the centreline ends</translation></message>
<message><source>larghezza delle polilinee</source>
<translation>widths of polylines</translation></message>
<message><source>larghezza o decimali non validi</source>
<translation>width or decimals not valid</translation></message>
<message><source>layer bloccati</source>
<translation>locked layers</translation></message>
<message><source>layer che non si stampano</source>
<translation>layers that are not printed</translation></message>
<message><source>le quote di progetto di altre sezioni: %s</source>
<translation>the design elevations of other sections: %s</translation></message>
<message><source>manca l'altezza dei caratteri</source>
<translation>the character height is missing</translation></message>
<message><source>mancano dei valori</source>
<translation>values are missing</translation></message>
<message><source>memoria insufficiente</source>
<translation>out of memory</translation></message>
<message><source>minuti</source>
<translation>minutes</translation></message>
<message><source>nessun tipo di informazioni trovate</source>
<translation>no information found</translation></message>
<message><source>nessuna segnalazione</source>
<translation>nothing to report</translation></message>
<message><source>nessuno</source>
<translation>none</translation></message>
<message><source>nome del campo non valido</source>
<translation>name of the field not valid</translation></message>
<message><source>non possono essere eliminati</source>
<translation>cannot be deleted</translation></message>
<message><source>non può essere eliminato</source>
<translation>cannot be deleted</translation></message>
<message><source>non trovate</source>
<translation>not found</translation></message>
<message><source>numero non valido</source>
<translation>invalid number</translation></message>
<message><source>o angolo al centro, in gon:</source>
<translation>or central angle, in gon:</translation></message>
<message><source>orario</source>
<translation>clockwise</translation></message>
<message><source>orientata tra 2 punti sopra sezione</source>
<translation>along the line between 2 points above the section</translation></message>
<message><source>orizzontale su punto in fincatura auto</source>
<translation>horizontal at the point in the table, automatic</translation></message>
<message><source>orizzontale su punto in fincatura fissa</source>
<translation>horizontal at the point in the table, fixed</translation></message>
<message><source>orizzontale tra 2 punti in fincatura</source>
<translation>horizontal between 2 points in the table</translation></message>
<message><source>parabolici</source>
<translation>parabolic</translation></message>
<message><source>parte centrale della curva circolare</source>
<translation>the middle part of the circular curve</translation></message>
<message><source>per ogni tronco la sua</source>
<translation>each stretch its own</translation></message>
<message><source>piano di disegno inclinato</source>
<translation>tilted drawing plane</translation></message>
<message><source>poligonale da DXF (layer TRACCIATO - CURVEZ)</source>
<translation>polygon from DXF (layers TRACCIATO - CURVEZ)</translation></message>
<message><source>poligonale da archivio (layer CURVEZ)</source>
<translation>polygon from the archive (layer CURVEZ)</translation></message>
<message><source>precisione decimali</source>
<translation>decimals</translation></message>
<message><source>progetto</source>
<translation>design</translation></message>
<message><source>progressiva %.2f, raggio %.2f: %.1f %%</source>
<translation>chainage %.2f, radius %.2f: %.1f %%</translation></message>
<message><source>progressiva %.3f: %.3f, non %.3f</source>
<translation>chainage %.3f: %.3f, not %.3f</translation></message>
<message><source>punti</source>
<translation>points</translation></message>
<message><source>punti del profilo con il terreno: %d</source>
<translation>points of the profile with ground: %d</translation></message>
<message><source>punti delle sezioni %d</source>
<translation>section points %d</translation></message>
<message><source>punti di terreno delle sezioni: %d</source>
<translation>ground points of the sections: %d</translation></message>
<message><source>punti misurati sullo strato %s: %d</source>
<translation>measured points on the surface %s: %d</translation></message>
<message><source>punti rilevati %d</source>
<translation>survey points %d</translation></message>
<message><source>punti, coordinate, quote, distanze</source>
<translation>points, coordinates, elevations, distances</translation></message>
<message><source>punti, quote, distanze</source>
<translation>points, elevations, distances</translation></message>
<message><source>punti, quote, distanze, pendenza</source>
<translation>points, elevations, distances, gradient</translation></message>
<message><source>quota costante</source>
<translation>constant elevation</translation></message>
<message><source>quota variabile</source>
<translation>varying elevation</translation></message>
<message><source>quotature, che diventano blocchi</source>
<translation>dimensions, which become blocks</translation></message>
<message><source>quote di polilinee</source>
<translation>elevations of polylines</translation></message>
<message><source>raccordo clotoidale</source>
<translation>clothoid transition</translation></message>
<message><source>raccordo lineare</source>
<translation>linear transition</translation></message>
<message><source>raccordo parabolico</source>
<translation>parabolic transition</translation></message>
<message><source>reti di facce, che diventano facce 3D</source>
<translation>meshes, which become 3D faces</translation></message>
<message><source>riempimenti</source>
<translation>fills</translation></message>
<message><source>riferimenti a disegni esterni</source>
<translation>references to other drawings</translation></message>
<message><source>riga</source>
<translation>line</translation></message>
<message><source>riga %d: "%s" non è un numero</source>
<translation>line %d: "%s" is not a number</translation></message>
<message><source>riga %d: "%s" sono due valori in una colonna</source>
<translation>line %d: "%s" are two values in one column</translation></message>
<message><source>riga %d: "%s" è più lungo della sua colonna</source>
<translation>line %d: "%s" is longer than its column</translation></message>
<message><source>riga %d: %s</source>
<translation>line %d: %s</translation></message>
<message><source>scala propria del tipo linea</source>
<translation>own line type scale</translation></message>
<message><source>sconosciuta</source>
<translation>unknown</translation></message>
<message><source>selezionare l'entità sul layer di destinazione</source>
<translation>select the entity on the destination layer</translation></message>
<message><source>senza nome</source>
<translation>without a name</translation></message>
<message><source>sezione %s</source>
<translation>section %s</translation></message>
<message><source>sezioni: %d</source>
<translation>sections: %d</translation></message>
<message><source>sfumature</source>
<translation>gradients</translation></message>
<message><source>spazio carta</source>
<translation>paper space</translation></message>
<message><source>spessore di penna</source>
<translation>pen width</translation></message>
<message><source>spline, che diventano polilinee</source>
<translation>splines, which become polylines</translation></message>
<message><source>stampa tutti i dati</source>
<translation>print all data</translation></message>
<message><source>strato %s: %s</source>
<translation>surface %s: %s</translation></message>
<message><source>terminata</source>
<translation>finished</translation></message>
<message><source>testi e forme nei tipi di linea</source>
<translation>texts and shapes in line types</translation></message>
<message><source>testi inclinati o specchiati</source>
<translation>slanted or mirrored texts</translation></message>
<message><source>testo libero centrale sopra</source>
<translation>free text, top centre</translation></message>
<message><source>testo libero destra centro</source>
<translation>free text, middle right</translation></message>
<message><source>testo libero destra sopra</source>
<translation>free text, top right</translation></message>
<message><source>testo libero sinistra sopra</source>
<translation>free text, top left</translation></message>
<message><source>tipo del campo non valido</source>
<translation>type of the field not valid</translation></message>
<message><source>trasforma quote in zero negativo</source>
<translation>turn elevations into negative zero</translation></message>
<message><source>trasparenza</source>
<translation>transparency</translation></message>
<message><source>tronco %d, %s</source>
<translation>stretch %d, %s</translation></message>
<message><source>tronco %d, progressiva %.3f: mancano %.3f m</source>
<translation>stretch %d, chainage %.3f: %.3f m are missing</translation></message>
<message><source>tronco %d, progressiva %.3f: piega di %.2f gon</source>
<translation>stretch %d, chainage %.3f: a kink of %.2f gon</translation></message>
<message><source>tronco %d, vertici che si spostano: %s</source>
<translation>stretch %d, vertices that move: %s</translation></message>
<message><source>troppi blocchi inclinati, rimasti diritti</source>
<translation>too many tilted blocks, left upright</translation></message>
<message><source>troppi campi</source>
<translation>too many fields</translation></message>
<message><source>trovati %s</source>
<translation>%s found</translation></message>
<message><source>trovato in %s</source>
<translation>found in %s</translation></message>
<message><source>tutti</source>
<translation>all</translation></message>
<message><source>un rettifilo</source>
<translation>a straight</translation></message>
<message><source>un'altra finestra del programma</source>
<translation>another window of the program</translation></message>
<message><source>una curva circolare</source>
<translation>a circular curve</translation></message>
<message><source>una curva clotoide</source>
<translation>a clothoid</translation></message>
<message><source>una curva parabolica</source>
<translation>a parabolic curve</translation></message>
<message><source>versione</source>
<translation>version</translation></message>
<message><source>verticale centrata sopra punto sezione</source>
<translation>vertical, centred above the section point</translation></message>
<message><source>verticale destra in base sezione</source>
<translation>vertical, right, at the base of the section</translation></message>
<message><source>verticale destra sotto punto sezione</source>
<translation>vertical, right, below the section point</translation></message>
<message><source>verticale sinistra in base sezione</source>
<translation>vertical, left, at the base of the section</translation></message>
<message><source>verticale sinistra sotto punto sezione</source>
<translation>vertical, left, below the section point</translation></message>
<message><source>verticale su punto in fincatura</source>
<translation>vertical at the point in the table</translation></message>
<message><source>vertice %s: %s</source>
<translation>corner %s: %s</translation></message>
<message><source>vertici %s - %s: le curve erano unite, e ora ognuna sta per sé</source>
<translation>corners %s - %s: the curves were joined, and are now separate</translation></message>
<message><source>vertici della poligonale d'asse %d</source>
<translation>centreline polygon vertices %d</translation></message>
<message><source>vertici della poligonale d'asse: %d</source>
<translation>vertices of the centreline polygon: %d</translation></message>
<message><source>vertici di livelletta: %d</source>
<translation>vertices of the grade line: %d</translation></message>
<message><source>x,NUM,EST,N&amp;ORD,QUOTA,x,NOTA...</source>
<translation>x,NUM,EAST,N&amp;ORTH,ELEVATION,x,NOTE...</translation></message>
<message><source>x,NUM,NO&amp;RD,EST,QUOTA,x,NOTA...</source>
<translation>x,NUM,NO&amp;RTH,EAST,ELEVATION,x,NOTE...</translation></message>
<message><source>x:</source>
<translation>x:</translation></message>
<message><source>xMax</source>
<translation>xMax</translation></message>
<message><source>xMax=</source>
<translation>xMax=</translation></message>
<message><source>y:</source>
<translation>y:</translation></message>
<message><source>yMax</source>
<translation>yMax</translation></message>
<message><source>yMax=</source>
<translation>yMax=</translation></message>
</context>
</TS>
