#pragma once
#include <sys/resource.h>

#include <csignal>

// While it lives no file can grow past the limit: what a full disk does.
class DiscoPieno {
 public:
    explicit DiscoPieno(rlim_t byte) {
        getrlimit(RLIMIT_FSIZE, &prima);
        const rlimit limite = {byte, prima.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limite);
        segnale = std::signal(SIGXFSZ, SIG_IGN);
    }
    ~DiscoPieno() {
        setrlimit(RLIMIT_FSIZE, &prima);
        std::signal(SIGXFSZ, segnale);
    }

 private:
    rlimit prima{};
    void (*segnale)(int);
};
