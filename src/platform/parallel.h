#pragma once
#include <QtCore/QThreadPool>
#include <condition_variable>
#include <exception>
#include <memory>
#include <mutex>

// f(0) to f(numero - 1), side by side on all cores; comes back when all are done. No two of them may change
// the same thing. What takes seconds beside the window has threads of its own, or the window would wait for
// it.
// The caller works too and only waits for what another thread has begun. So it comes to its end even when all
// threads are taken, perhaps by callers like itself.
template <class F>
void PerTutti(int numero, F f, QThreadPool& su = *QThreadPool::globalInstance()) {
    struct Lavoro {
        std::mutex Chiave;
        std::condition_variable Finito;
        int Prossimo = 0, InCorso = 0;
        std::exception_ptr Errore;
    };
    const auto lavoro = std::make_shared<Lavoro>();
    // Those that come too late find nothing to do, and don't touch f.
    const auto lavora = [lavoro, numero, &f] {
        std::unique_lock blocco(lavoro->Chiave);
        while (lavoro->Prossimo < numero) {
            const int n = lavoro->Prossimo++;
            ++lavoro->InCorso;
            blocco.unlock();
            std::exception_ptr errore;
            try {
                f(n);
            } catch (...) {
                errore = std::current_exception();
            }
            blocco.lock();
            if (errore) lavoro->Errore = errore, lavoro->Prossimo = numero;
            if (--lavoro->InCorso == 0) lavoro->Finito.notify_all();
        }
    };
    for (int aiuti = std::min(numero, su.maxThreadCount() + 1); aiuti > 1; --aiuti) su.start(lavora);
    lavora();
    std::unique_lock blocco(lavoro->Chiave);
    lavoro->Finito.wait(blocco, [&] { return lavoro->InCorso == 0; });
    if (lavoro->Errore) std::rethrow_exception(lavoro->Errore);
}
