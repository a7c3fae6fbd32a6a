<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en" sourcelanguage="it">
<context><name>Trelvo</name>
<message><source>  Versione archivi : %s (%s)</source>
<translation>  Version of the archives: %s (%s)</translation></message>
<message><source>  Versione eseguibile : %s (%s)</source>
<translation>  Version of the program: %s (%s)</translation></message>
<message><source>  oppure digitare:  "A"=Arco(Auto)\"AD"=Direzione arco\"L"=Linea\"CH"=Chiude</source>
<translation>  or type:  "A"=Arc (automatic)\"AD"=Arc direction\"L"=Line\"CH"=Close</translation></message>
<message><source>"%s" non è un codice</source>
<translation>"%s" is not a code</translation></message>
<message><source>"%s" non è un numero</source>
<translation>"%s" is not a number</translation></message>
<message><source>%s entità valide</source>
<translation>%s valid entities</translation></message>
<message><source>%s entità valide - %s entità non valide</source>
<translation>%s valid entities - %s not valid</translation></message>
<message><source>%s non è un numero</source>
<translation>%s is not a number</translation></message>
<message><source>%s versione %s %s</source>
<translation>%s version %s %s</translation></message>
<message><source>&amp;Disegna</source>
<translation type="unfinished"></translation></message>
<message><source>(e,n)</source>
<translation>(e,n)</translation></message>
<message><source>(e,n,q)</source>
<translation>(e,n,z)</translation></message>
<message><source>(n,e)</source>
<translation>(n,e)</translation></message>
<message><source>(n,e,q)</source>
<translation>(n,e,z)</translation></message>
<message><source>- Annullato -</source>
<translation>- Cancelled -</translation></message>
<message><source>: Disegno troppo esteso! Zoom massimo</source>
<translation>: Drawing too large! Widest zoom</translation></message>
<message><source>ARCO</source>
<translation>ARC</translation></message>
<message><source>ARCO CENTRO-PUNTO-ANG.INIZ.-ANG.FIN.</source>
<translation>ARC CENTRE-POINT-START ANG.-END ANG.</translation></message>
<message><source>ARCO CENTRO-RAGGIO-ANG.INIZ.-ANG.FIN.</source>
<translation>ARC CENTRE-RADIUS-START ANG.-END ANG.</translation></message>
<message><source>ARCO PUNTO INIZ.-CENTRO-PUNTO FIN.</source>
<translation>ARC START POINT-CENTRE-END POINT</translation></message>
<message><source>AREA</source>
<translation>AREA</translation></message>
<message><source>ATTRIBUTO</source>
<translation>ATTRIBUTE</translation></message>
<message><source>Aggiorna</source>
<translation>Update</translation></message>
<message><source>Altezza non valida - Reinserirla</source>
<translation>Invalid height - enter it again</translation></message>
<message><source>Altezza testo:</source>
<translation>Text height:</translation></message>
<message><source>Angolo di rotazione: </source>
<translation>Rotation angle: </translation></message>
<message><source>Angolo non valido - Reinserirlo</source>
<translation>Not a valid angle - enter it again</translation></message>
<message><source>Annulla</source>
<translation>Cancel</translation></message>
<message><source>Annulla ultima operazione</source>
<translation type="unfinished"></translation></message>
<message><source>Apri</source>
<translation>Open</translation></message>
<message><source>Apri disegno DXF</source>
<translation type="unfinished"></translation></message>
<message><source>Apri immagine</source>
<translation type="unfinished"></translation></message>
<message><source>Architettura del processore: %s</source>
<translation>Processor architecture: %s</translation></message>
<message><source>Arco</source>
<translation>Arc</translation></message>
<message><source>Area</source>
<translation>Area</translation></message>
<message><source>Arrotonda</source>
<translation>Round</translation></message>
<message><source>Assegnare un nome al nuovo blocco da caricare:</source>
<translation>Name of the new block to load:</translation></message>
<message><source>Attenzione! File non trovato : %s</source>
<translation>Attention! File not found: %s</translation></message>
<message><source>Attenzione! Il blocco deve avere un nome</source>
<translation>Attention! The block needs a name</translation></message>
<message><source>Attenzione! Il blocco è già stato definito: %s</source>
<translation>Attention! The block is already defined: %s</translation></message>
<message><source>Attenzione! Nessun blocco selezionato</source>
<translation>Attention! No block selected</translation></message>
<message><source>Attenzione! Nessun blocco selezionato da eliminare</source>
<translation>Attention! No block selected to delete</translation></message>
<message><source>Attenzione! Nessun blocco selezionato per la rinomina</source>
<translation>Attention! No block selected to rename</translation></message>
<message><source>Attributi</source>
<translation>Attributes</translation></message>
<message><source>BLOCCO</source>
<translation>BLOCK</translation></message>
<message><source>Blocchi</source>
<translation>Blocks</translation></message>
<message><source>Blocco</source>
<translation>Block</translation></message>
<message><source>CAD.INI, valori non validi sostituiti da quelli predefiniti: </source>
<translation>CAD.INI, invalid values replaced by the defaults: </translation></message>
<message><source>CERCHIO</source>
<translation>CIRCLE</translation></message>
<message><source>CERCHIO 3 PUNTI</source>
<translation>CIRCLE 3 POINTS</translation></message>
<message><source>CERCHIO CENTRO-PUNTO</source>
<translation>CIRCLE CENTRE-POINT</translation></message>
<message><source>CERCHIO CENTRO-RAGGIO</source>
<translation>CIRCLE CENTRE-RADIUS</translation></message>
<message><source>CONTINUA</source>
<translation>CONTINUE</translation></message>
<message><source>Cambia colore</source>
<translation>Change colour</translation></message>
<message><source>Cambia layer</source>
<translation>Change layer</translation></message>
<message><source>Cambia nome\descrizione</source>
<translation>Change name\description</translation></message>
<message><source>Cancella</source>
<translation>Delete</translation></message>
<message><source>Carica</source>
<translation>Load</translation></message>
<message><source>Carica blocco</source>
<translation type="unfinished"></translation></message>
<message><source>Carica blocco da file</source>
<translation>Load a block from a file</translation></message>
<message><source>Caricamento file tipolinea: %s ...</source>
<translation>Loading line type file: %s ...</translation></message>
<message><source>Caricamento file tratteggio: %s ...</source>
<translation>Loading hatch file: %s ...</translation></message>
<message><source>Caricamento fonte: %s ...</source>
<translation>Loading font: %s ...</translation></message>
<message><source>Centro</source>
<translation>Centre</translation></message>
<message><source>Cerchio</source>
<translation>Circle</translation></message>
<message><source>Colore e tipo di linea</source>
<translation>Colour and line type</translation></message>
<message><source>Comando %s non definito!!</source>
<translation>Command %s is not defined!!</translation></message>
<message><source>Congela layer</source>
<translation>Freeze layer</translation></message>
<message><source>Controlla entità</source>
<translation>Check entities</translation></message>
<message><source>Coordinata est blocco:</source>
<translation>East of the block:</translation></message>
<message><source>Coordinata nord blocco:</source>
<translation>North of the block:</translation></message>
<message><source>Coordinata quota blocco:</source>
<translation>Elevation of the block:</translation></message>
<message><source>Crea punti sui vertici di polilinea</source>
<translation>Create points on the vertices of polylines</translation></message>
<message><source>DEFINIZIONE ATTRIBUTO</source>
<translation>ATTRIBUTE DEFINITION</translation></message>
<message><source>DaBlocco</source>
<translation>ByBlock</translation></message>
<message><source>DaLayer</source>
<translation>ByLayer</translation></message>
<message><source>Data e ora del sistema: %s</source>
<translation>System date and time: %s</translation></message>
<message><source>Definizione di attributo</source>
<translation>Attribute definition</translation></message>
<message><source>Descrizione:</source>
<translation>Description:</translation></message>
<message><source>Descrizione: %s</source>
<translation>Description: %s</translation></message>
<message><source>Deseleziona tutto</source>
<translation type="unfinished"></translation></message>
<message><source>Deselezionati</source>
<translation>Deselected</translation></message>
<message><source>Dimensione blocchi da allocare (allocation granularity): %s byte</source>
<translation>Allocation granularity: %s bytes</translation></message>
<message><source>Dimensione del file di paginazione: %s Mb</source>
<translation>Size of the paging file: %s Mb</translation></message>
<message><source>Dimensione pagine (granularity of page protection): %s byte</source>
<translation>Page size (granularity of page protection): %s bytes</translation></message>
<message><source>Dimensione:</source>
<translation>Size:</translation></message>
<message><source>Directory %s in %s</source>
<translation>Folder %s in %s</translation></message>
<message><source>Directory del sistema operativo: %s</source>
<translation>Folder of the operating system: %s</translation></message>
<message><source>Directory system del sistema operativo: %s</source>
<translation>System folder of the operating system: %s</translation></message>
<message><source>Direzione inserita</source>
<translation>Direction taken</translation></message>
<message><source>Disco %s: spazio libero %s Mb, spazio totale %s Mb</source>
<translation>Disk %s: free space %s Mb, total space %s Mb</translation></message>
<message><source>Disegna arco dato il centro e un punto</source>
<translation>Draw an arc from its centre and a point</translation></message>
<message><source>Disegna arco dato il centro ed il raggio</source>
<translation>Draw an arc from its centre and radius</translation></message>
<message><source>Disegna arco passante per 3 punti</source>
<translation>Draw an arc through 3 points</translation></message>
<message><source>Disegna area</source>
<translation>Draw an area</translation></message>
<message><source>Disegna blocco</source>
<translation type="unfinished"></translation></message>
<message><source>Disegna cerchio dato il centro e un punto</source>
<translation>Draw a circle from its centre and a point</translation></message>
<message><source>Disegna cerchio dato il centro ed il raggio</source>
<translation>Draw a circle from its centre and radius</translation></message>
<message><source>Disegna cerchio passante per 3 punti</source>
<translation>Draw a circle through 3 points</translation></message>
<message><source>Disegna definizione di attributo</source>
<translation type="unfinished"></translation></message>
<message><source>Disegna ellisse dato il centro e asse maggiore</source>
<translation>Draw an ellipse from its centre and major axis</translation></message>
<message><source>Disegna faccia 3D</source>
<translation>Draw a 3D face</translation></message>
<message><source>Disegna linea</source>
<translation>Draw lines</translation></message>
<message><source>Disegna polilinea</source>
<translation>Draw a polyline</translation></message>
<message><source>Disegna punto</source>
<translation>Draw points</translation></message>
<message><source>Disegna testo</source>
<translation type="unfinished"></translation></message>
<message><source>Disegna testo predefinito</source>
<translation type="unfinished"></translation></message>
<message><source>Disegna tratteggio</source>
<translation type="unfinished"></translation></message>
<message><source>Dispositivo di puntamento trovato: mouse</source>
<translation>Pointing device found: mouse</translation></message>
<message><source>Dividi</source>
<translation>Divide</translation></message>
<message><source>Duplica</source>
<translation>Copy</translation></message>
<message><source>ELLISSE</source>
<translation>ELLIPSE</translation></message>
<message><source>Edit blocchi</source>
<translation>List blocks</translation></message>
<message><source>Edit entità</source>
<translation>List entities</translation></message>
<message><source>Elimina</source>
<translation>Delete</translation></message>
<message><source>Elimina da lista</source>
<translation>Delete from the list</translation></message>
<message><source>Elimina il blocco selezionato</source>
<translation>Delete the selected block</translation></message>
<message><source>Elimina layer vuoti</source>
<translation>Delete empty layers</translation></message>
<message><source>Elimina tutti i blocchi non utilizzati</source>
<translation>Delete all blocks that are not used</translation></message>
<message><source>Elimina tutto</source>
<translation>Delete all</translation></message>
<message><source>Elli&amp;sse</source>
<translation>Elli&amp;pse</translation></message>
<message><source>Ellisse</source>
<translation>Ellipse</translation></message>
<message><source>Entita: %s - Min(E,N): (%s,%s) - Max(E,N):(%s,%s)</source>
<translation>Entities: %s - Min(E,N): (%s,%s) - Max(E,N):(%s,%s)</translation></message>
<message><source>Errore</source>
<translation>Error</translation></message>
<message><source>Errore nel salvataggio della lista dei testi.</source>
<translation>The list of texts could not be saved.</translation></message>
<message><source>Esplodi</source>
<translation>Explode</translation></message>
<message><source>Estendi</source>
<translation>Extend</translation></message>
<message><source>FACCIA 3D</source>
<translation>3D FACE</translation></message>
<message><source>FILE DI SUPPORTO</source>
<translation>SUPPORT FILES</translation></message>
<message><source>Faccia 3D</source>
<translation>3D face</translation></message>
<message><source>Fattore scala X (est):</source>
<translation>X scale factor (East):</translation></message>
<message><source>Fattore scala Y (nord):</source>
<translation>Y scale factor (North):</translation></message>
<message><source>Fattore scala Z (quota):</source>
<translation>Z scale factor (elevation):</translation></message>
<message><source>File DXF (*.dxf *.DXF);;Tutti i file (*)</source>
<translation>DXF files (*.dxf *.DXF);;All files (*)</translation></message>
<message><source>File DXF da trasformare in blocco:</source>
<translation>DXF file to make a block of:</translation></message>
<message><source>File non trovato</source>
<translation>File not found</translation></message>
<message><source>File non trovato: </source>
<translation>File not found: </translation></message>
<message><source>Fine</source>
<translation>End</translation></message>
<message><source>Finestra imposta Osnap</source>
<translation type="unfinished"></translation></message>
<message><source>Formato dell'eseguibile non corretto</source>
<translation>Not a valid program file</translation></message>
<message><source>GENERALI</source>
<translation>GENERAL</translation></message>
<message><source>Gestione</source>
<translation>Manage</translation></message>
<message><source>Gestione blocchi</source>
<translation>Block manager</translation></message>
<message><source>Griglia impostata correttamente</source>
<translation>Grid set</translation></message>
<message><source>I fattori di scala devono essere diversi da zero</source>
<translation>The scale factors must not be zero</translation></message>
<message><source>IMPOSTA GRIGLIA</source>
<translation>SET GRID</translation></message>
<message><source>IMPOSTA ROTAZIONE UCS</source>
<translation>SET UCS ROTATION</translation></message>
<message><source>INFORMAZIONI SULLO STATO DEL SISTEMA E Vardo</source>
<translation>INFORMATION ON THE STATE OF THE SYSTEM AND Vardo</translation></message>
<message><source>Il blocco è usato nel disegno corrente. </source>
<translation>The block is used in the current drawing. </translation></message>
<message><source>Il disegno non ha estensione</source>
<translation>The drawing has no extents</translation></message>
<message><source>Il disegno è troppo esteso per poter effettuare lo zoom estensione! Lo zoom verrà impostato al massimo valore possibile</source>
<translation>The drawing is too large to show it whole! The view is set to the widest possible</translation></message>
<message><source>Importa (aggiungi) disegno</source>
<translation type="unfinished"></translation></message>
<message><source>Importa disegno</source>
<translation>Import drawing</translation></message>
<message><source>Impossibile condurre la perpendicolare</source>
<translation>No perpendicular is possible</translation></message>
<message><source>Impossibile disegnare il tratteggio - Operazione non valida</source>
<translation>The hatch cannot be drawn - invalid operation</translation></message>
<message><source>Impossibile effettuare lo zoom</source>
<translation>This zoom is not possible</translation></message>
<message><source>Impossibile eliminarlo finchè è utilizzato. </source>
<translation>It cannot be deleted while it is used. </translation></message>
<message><source>Imposta Osnap</source>
<translation>Set object snap</translation></message>
<message><source>Imposta Osnap centro</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap fine</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap intersezione</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap medio</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap nessuno</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap perpendicolare</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap punto (nodo)</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap punto+fine</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap punto+fine+intersezione</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap testo</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap tratteggio-area</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta Osnap vicino</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta UCS</source>
<translation>Set UCS</translation></message>
<message><source>Imposta colore</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta griglia</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta layer</source>
<translation>Set layer</translation></message>
<message><source>Imposta preferenze CAD</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta stile punto</source>
<translation>Set point style</translation></message>
<message><source>Imposta stile testo</source>
<translation>Set text style</translation></message>
<message><source>Imposta tipo di linea</source>
<translation>Set line type</translation></message>
<message><source>Imposta tipolinea</source>
<translation type="unfinished"></translation></message>
<message><source>Imposta tratteggio</source>
<translation>Set hatch</translation></message>
<message><source>Imposta unità</source>
<translation>Set units</translation></message>
<message><source>Indicare il nuovo titolo</source>
<translation>Enter the new title</translation></message>
<message><source>Inserire il centro del cerchio</source>
<translation>Enter the centre of the circle</translation></message>
<message><source>Inserire il centro dell'arco</source>
<translation>Enter the centre of the arc</translation></message>
<message><source>Inserire il centro dell'ellisse</source>
<translation>Enter the centre of the ellipse</translation></message>
<message><source>Inserire il primo punto</source>
<translation>Enter the first point</translation></message>
<message><source>Inserire il punto</source>
<translation>Enter the point</translation></message>
<message><source>Inserire il punto finale</source>
<translation>Enter the end point</translation></message>
<message><source>Inserire il punto iniziale</source>
<translation>Enter the start point</translation></message>
<message><source>Inserire il raggio del cerchio</source>
<translation>Enter the radius of the circle</translation></message>
<message><source>Inserire il raggio dell'arco</source>
<translation>Enter the radius of the arc</translation></message>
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
<message><source>Inserire l'altezza del testo (in metri)</source>
<translation>Enter the text height (in metres)</translation></message>
<message><source>Inserire l'angolo di partenza</source>
<translation>Enter the start angle</translation></message>
<message><source>Inserire l'angolo di rotazione</source>
<translation>Enter the rotation angle</translation></message>
<message><source>Inserire l'angolo finale</source>
<translation>Enter the end angle</translation></message>
<message><source>Inserire l'estremo dell'asse maggiore</source>
<translation>Enter an end of the major axis</translation></message>
<message><source>Inserire un punto sulla circonferenza</source>
<translation>Enter a point of the circumference</translation></message>
<message><source>Inserire un valore compreso tra 0 e 400</source>
<translation>Enter a value between 0 and 400</translation></message>
<message><source>Inserisce il testo</source>
<translation>Insert the text</translation></message>
<message><source>Inserisci</source>
<translation>Insert</translation></message>
<message><source>Inserisci fattore di scala</source>
<translation>Add the scale</translation></message>
<message><source>Inserisci graficamente</source>
<translation>Insert by mouse</translation></message>
<message><source>Inserisci in lista</source>
<translation>Add to the list</translation></message>
<message><source>Inserisci manualmente</source>
<translation>Insert at the coordinates</translation></message>
<message><source>Inserisci testo</source>
<translation>Insert text</translation></message>
<message><source>Interroga angolo</source>
<translation type="unfinished"></translation></message>
<message><source>Interroga area</source>
<translation type="unfinished"></translation></message>
<message><source>Interroga coordinate</source>
<translation type="unfinished"></translation></message>
<message><source>Interroga distanza</source>
<translation type="unfinished"></translation></message>
<message><source>Intersezione</source>
<translation>Intersection</translation></message>
<message><source>L'altezza del testo non ha un valore numerico.</source>
<translation>The text height is not a number.</translation></message>
<message><source>LINEA</source>
<translation>LINE</translation></message>
<message><source>La dimensione in metri deve essere maggiore di zero</source>
<translation>The size in metres must be greater than zero</translation></message>
<message><source>La dimensione in pixel deve essere intera e maggiore di zero</source>
<translation>The size in pixels must be a whole number greater than zero</translation></message>
<message><source>Linea</source>
<translation>Line</translation></message>
<message><source>MEMORIA</source>
<translation>MEMORY</translation></message>
<message><source>MEMORIE DI MASSA</source>
<translation>DISKS</translation></message>
<message><source>Medio</source>
<translation>Midpoint</translation></message>
<message><source>Memoria disponibile nel file di paginazione: %s Mb</source>
<translation>Memory available in the paging file: %s Mb</translation></message>
<message><source>Memoria fisica inutilizzata: %s Mb</source>
<translation>Free physical memory: %s Mb</translation></message>
<message><source>Memoria fisica totale: %s Mb</source>
<translation>Total physical memory: %s Mb</translation></message>
<message><source>Memoria libera allocabile da Vardo: %s byte (Free big: %s, Free small: %s, Unused: %s)</source>
<translation>Free memory that Vardo can allocate: %s bytes (free big: %s, free small: %s, unused: %s)</translation></message>
<message><source>Memoria occupata attualmente da Vardo: %s byte (usata: %s byte, libera: %s byte)</source>
<translation>Memory now held by Vardo: %s bytes (used: %s bytes, free: %s bytes)</translation></message>
<message><source>Memoria virtuale disponibile: %s Mb</source>
<translation>Available virtual memory: %s Mb</translation></message>
<message><source>Memoria virtuale totale: %s Mb</source>
<translation>Total virtual memory: %s Mb</translation></message>
<message><source>Metri</source>
<translation>Metres</translation></message>
<message><source>Modifica proprietà</source>
<translation>Edit properties</translation></message>
<message><source>Modifica proprietà - Edita</source>
<translation type="unfinished"></translation></message>
<message><source>Nessun errore nella memoria Heap</source>
<translation>No error in the heap memory</translation></message>
<message><source>Nessun mouse trovato</source>
<translation>No mouse found</translation></message>
<message><source>Nessun tratteggio selezionato</source>
<translation>No hatch pattern selected</translation></message>
<message><source>Nessuna entità nel disegno. Valori di default per lo %s</source>
<translation>No entities in the drawing. Default values for %s</translation></message>
<message><source>Nessuna vista memorizzata</source>
<translation>No view stored</translation></message>
<message><source>Nodo</source>
<translation>Node</translation></message>
<message><source>Nome blocco:</source>
<translation>Block name:</translation></message>
<message><source>Nome del computer: %s</source>
<translation>Computer name: %s</translation></message>
<message><source>Numero di fonts supportati: %s</source>
<translation>Number of supported fonts: %s</translation></message>
<message><source>Numero di pixel per pollici: %s</source>
<translation>Pixels per inch: %s</translation></message>
<message><source>Numero di processori: %s</source>
<translation>Number of processors: %s</translation></message>
<message><source>Numero di pulsanti presenti sul mouse: %s</source>
<translation>Number of mouse buttons: %s</translation></message>
<message><source>Numero di tasti funzione: %s</source>
<translation>Number of function keys: %s</translation></message>
<message><source>Numero totale di unità: %s</source>
<translation>Total number of drives: %s</translation></message>
<message><source>Nuovo disegno</source>
<translation type="unfinished"></translation></message>
<message><source>Nuovo titolo</source>
<translation>New title</translation></message>
<message><source>OK</source>
<translation>OK</translation></message>
<message><source>Offset</source>
<translation>Offset</translation></message>
<message><source>Ok</source>
<translation>Ok</translation></message>
<message><source>Operazione annullata correttamente</source>
<translation>Operation undone</translation></message>
<message><source>PAN</source>
<translation>PAN</translation></message>
<message><source>POLILINEA</source>
<translation>POLYLINE</translation></message>
<message><source>PROCESSORE</source>
<translation>PROCESSOR</translation></message>
<message><source>PRODOTTO</source>
<translation>PRODUCT</translation></message>
<message><source>PUNTI SU POLILINEA: %s punti aggiunti</source>
<translation>POINTS ON POLYLINE: %s points added</translation></message>
<message><source>PUNTI SU VERTICE DI POLILINEA</source>
<translation>POINTS ON POLYLINE VERTICES</translation></message>
<message><source>PUNTO</source>
<translation>POINT</translation></message>
<message><source>Pan</source>
<translation>Pan</translation></message>
<message><source>Percentuale di memoria utilizzata: %s%% (libera: %s%%)</source>
<translation>Memory in use: %s%% (free: %s%%)</translation></message>
<message><source>Percorso non trovato</source>
<translation>Path not found</translation></message>
<message><source>Perpendicolare</source>
<translation>Perpendicular</translation></message>
<message><source>Pixel</source>
<translation>Pixels</translation></message>
<message><source>Polilinea</source>
<translation>Polyline</translation></message>
<message><source>Polilinea in arco automatico</source>
<translation>Polyline with automatic arcs</translation></message>
<message><source>Polilinea in linea</source>
<translation>Polyline with lines</translation></message>
<message><source>Proprietà immagine</source>
<translation type="unfinished"></translation></message>
<message><source>Proprietà multiplo</source>
<translation>Properties of several</translation></message>
<message><source>Punti Sui &amp;Vertici</source>
<translation>Points On &amp;Vertices</translation></message>
<message><source>Punti su vertici</source>
<translation>Points on vertices</translation></message>
<message><source>Punto</source>
<translation>Point</translation></message>
<message><source>Punto di inserimento blocco</source>
<translation>Insertion point of the block</translation></message>
<message><source>Punto non valido - Reinserirlo</source>
<translation>Invalid point - Enter it again</translation></message>
<message><source>Quantità di bytes usati per il mappaggio della memoria usata da Vardo: %s</source>
<translation>Bytes used for mapping the memory of Vardo: %s</translation></message>
<message><source>Quest'operazione eliminerà definitivamente dalla lista il titolo selezionato. Continuare?</source>
<translation>This deletes the selected title from the list for good. Continue?</translation></message>
<message><source>Raccorda</source>
<translation>Fillet</translation></message>
<message><source>Raggio non valido - Reinserirlo</source>
<translation>Not a valid radius - enter it again</translation></message>
<message><source>Rapporto non valido - Reinserirlo</source>
<translation>Not a valid ratio - enter it again</translation></message>
<message><source>Ridisegna</source>
<translation type="unfinished"></translation></message>
<message><source>Ripreso comando</source>
<translation>Resumed command</translation></message>
<message><source>Risoluzione video: %sx%s</source>
<translation>Screen resolution: %sx%s</translation></message>
<message><source>Rotazione Asse X sul piano XY</source>
<translation>Rotation of the X axis in the XY plane</translation></message>
<message><source>Rotazione impostata correttamente</source>
<translation>Rotation set</translation></message>
<message><source>Ruota</source>
<translation>Rotate</translation></message>
<message><source>SCHERMO E VISUALIZZAZIONE</source>
<translation>SCREEN AND DISPLAY</translation></message>
<message><source>SELCOLORENABLE status: </source>
<translation>SELCOLORENABLE status: </translation></message>
<message><source>SELEZIONE FINESTRA</source>
<translation>SELECT WINDOW</translation></message>
<message><source>SISTEMA OPERATIVO</source>
<translation>OPERATING SYSTEM</translation></message>
<message><source>Salva disegno</source>
<translation type="unfinished"></translation></message>
<message><source>Salva disegno con nome...</source>
<translation type="unfinished"></translation></message>
<message><source>Scala 1:</source>
<translation>Scale 1:</translation></message>
<message><source>Scala e rotazione blocco</source>
<translation>Scale and rotation of the block</translation></message>
<message><source>Sconosciuta</source>
<translation>Unknown</translation></message>
<message><source>Sconosciuto</source>
<translation>Unknown</translation></message>
<message><source>Seleziona da grafica</source>
<translation>Pick in the drawing</translation></message>
<message><source>Seleziona finestra</source>
<translation type="unfinished"></translation></message>
<message><source>Seleziona stile...</source>
<translation>Choose a style...</translation></message>
<message><source>Seleziona tutto</source>
<translation type="unfinished"></translation></message>
<message><source>Seleziona tutto:</source>
<translation>Select all:</translation></message>
<message><source>Selezionare la linea/polilinea di riferimento</source>
<translation>Select the reference line or polyline</translation></message>
<message><source>Selezionare le entità</source>
<translation>Select entities</translation></message>
<message><source>Selezionare le polilinee</source>
<translation>Select the polylines</translation></message>
<message><source>Sfoglia - Ricerca del file</source>
<translation>Browse for the file</translation></message>
<message><source>Sistema operativo</source>
<translation>Operating system</translation></message>
<message><source>Specificare angolo inferiore sinistro</source>
<translation>Specify the lower left corner</translation></message>
<message><source>Specificare angolo superiore destro</source>
<translation>Specify the upper right corner</translation></message>
<message><source>Specificare la direzione per l'arco di polilinea</source>
<translation>Give the direction for the arc of the polyline</translation></message>
<message><source>Specificare passo</source>
<translation>Specify the step</translation></message>
<message><source>Spezza</source>
<translation>Break</translation></message>
<message><source>Sposta</source>
<translation>Move</translation></message>
<message><source>Stampa disegno</source>
<translation type="unfinished"></translation></message>
<message><source>Stile</source>
<translation>Style</translation></message>
<message><source>Stile Punto</source>
<translation>Point style</translation></message>
<message><source>Stile: </source>
<translation>Style: </translation></message>
<message><source>Stira</source>
<translation>Stretch</translation></message>
<message><source>TESTO</source>
<translation>TEXT</translation></message>
<message><source>TRATTEGGIO</source>
<translation>HATCH</translation></message>
<message><source>TRATTEGGIO: %s entità selezionate</source>
<translation>HATCH: %s entities selected</translation></message>
<message><source>Taglia</source>
<translation>Trim</translation></message>
<message><source>Tastiera sconosciuta</source>
<translation>Unknown keyboard</translation></message>
<message><source>Testi</source>
<translation>Texts</translation></message>
<message><source>Testo</source>
<translation>Text</translation></message>
<message><source>Testo predefinito</source>
<translation>Preset text</translation></message>
<message><source>Tipo di di tastiera (%s): %s</source>
<translation>Keyboard type (%s): %s</translation></message>
<message><source>Tipo di processore: %s (modello : %s, versione : %s)</source>
<translation>Processor type: %s (model: %s, version: %s)</translation></message>
<message><source>Tratteggi senza linee, non caricati: </source>
<translation>Hatches without lines, not loaded: </translation></message>
<message><source>Tratteggio</source>
<translation>Hatch</translation></message>
<message><source>Trovati: %s</source>
<translation>Found: %s</translation></message>
<message><source>Trovato: %s</source>
<translation>Found: %s</translation></message>
<message><source>Unisci</source>
<translation>Join</translation></message>
<message><source>Unità di misura:</source>
<translation>Unit:</translation></message>
<message><source>VALORE</source>
<translation>VALUE</translation></message>
<message><source>Valore non valido</source>
<translation>Invalid value</translation></message>
<message><source>Valore non valido - Reinserirlo</source>
<translation>Invalid value - enter it again</translation></message>
<message><source>Versione: %s.%s (build number: %s)</source>
<translation>Version: %s.%s (build number: %s)</translation></message>
<message><source>Vicino</source>
<translation>Nearest</translation></message>
<message><source>Visualizza</source>
<translation>View</translation></message>
<message><source>ZOOM FINESTRA</source>
<translation>ZOOM WINDOW</translation></message>
<message><source>Zoom</source>
<translation>Zoom</translation></message>
<message><source>Zoom In</source>
<translation>Zoom In</translation></message>
<message><source>Zoom Out</source>
<translation>Zoom Out</translation></message>
<message><source>Zoom Precedente</source>
<translation>Zoom Previous</translation></message>
<message><source>Zoom Wheel</source>
<translation>Zoom Wheel</translation></message>
<message><source>Zoom estensione</source>
<translation>Zoom extents</translation></message>
<message><source>Zoom finestra</source>
<translation type="unfinished"></translation></message>
<message><source>Zoom in</source>
<translation type="unfinished"></translation></message>
<message><source>Zoom out</source>
<translation type="unfinished"></translation></message>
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
<message><source>data: %s</source>
<translation>date: %s</translation></message>
<message><source>fattore di scala nullo</source>
<translation>zero scale factor</translation></message>
<message><source>forma incompleta</source>
<translation>incomplete shape</translation></message>
<message><source>manca l'altezza dei caratteri</source>
<translation>the character height is missing</translation></message>
<message><source>mancano dei valori</source>
<translation>values are missing</translation></message>
<message><source>riga</source>
<translation>line</translation></message>
<message><source>trovati %s</source>
<translation>%s found</translation></message>
<message><source>trovato in %s</source>
<translation>found in %s</translation></message>
</context>
</TS>
