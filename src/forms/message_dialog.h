#pragma once
#include "platform/messages.h"

class QWidget;

// A modal message box; stile as for Interlocutore::Messaggio. Without a title it takes that of the window.
Risposta MostraMessaggio(QWidget* genitore, const QString& testo, int stile = SoloOk,
                         const QString& titolo = {});
