#include "memory.h"

#include <malloc.h>

#include <fstream>

namespace {

double Stato(const std::string& nome) {
    std::ifstream stato("/proc/self/status");
    for (std::string parola; stato >> parola;)
        if (parola == nome + ':') {
            double kib = 0;
            stato >> kib;
            return kib / 1024;
        }
    return 0;
}

}  // namespace

double MemoriaMiB() {
    return Stato("VmRSS");
}

double MassimiMiB() {
    return Stato("VmHWM");
}

double AzzeraMassimo() {
    malloc_trim(0);
    std::ofstream("/proc/self/clear_refs") << 5;
    return MassimiMiB();
}
