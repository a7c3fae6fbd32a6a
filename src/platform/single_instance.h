#pragma once
#include <QtNetwork/QLocalServer>
#include <functional>

// One running copy of the program for each user. The first copy holds a lock that the system drops with the
// process, so a crash leaves nothing behind; a later copy calls the first one and should end.
class IstanzaUnica {
 public:
    // richiamata runs in the first copy, from its event loop, each time another one is started.
    IstanzaUnica(const QString& nome, std::function<void()> richiamata);
    ~IstanzaUnica();
    IstanzaUnica(const IstanzaUnica&) = delete;
    IstanzaUnica& operator=(const IstanzaUnica&) = delete;

    bool Prima() const { return prima; }

 private:
    QLocalServer ascolto;
    int blocco;
    bool prima;
};
