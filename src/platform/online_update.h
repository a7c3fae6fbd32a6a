#pragma once
#include <QtCore/QByteArray>
#include <QtCore/QString>
#include <QtCore/QTemporaryDir>
#include <functional>
#include <memory>
#include <optional>

// The installer of a newer version, from a folder on a server into which scripts/publish has put it. What is
// received is run by nobody before it is found to be, byte for byte, what the owner of the key has signed.

// Tells the installer which program to update: its folder follows.
inline constexpr const char* OpzioneAggiorna = "/Aggiorna";

struct FonteAggiornamenti {
    QString Indirizzo;  // https only
    QByteArray Chiave;  // public, as DER

    // From the main settings file, section [INTERNET]: Aggiornamenti, the address, and ChiaveAggiornamenti,
    // the line between the marks of the key's PEM file. Nothing until both are set.
    static std::optional<FonteAggiornamenti> Impostata();
};

struct Aggiornamento {
    QString Errore;
    QString Installatore;                     // empty: there is nothing newer, an error, or the user gave up
    std::unique_ptr<QTemporaryDir> Cartella;  // private to the user; goes with this value unless told to stay
};

// Called every tenth of a second; false gives up. The total is 0 while it isn't known.
using Ricezione = std::function<bool(qint64 ricevuti, qint64 totali)>;
Aggiornamento ScaricaAggiornamento(const FonteAggiornamenti&, int buildPresente, const Ricezione&);
