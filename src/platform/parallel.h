#pragma once
#include <QtConcurrent/qtconcurrentmap.h>

#include <numeric>
#include <vector>

// f(0) to f(numero - 1), side by side on all cores; comes back when all are done. No two of them may change
// the same thing. What takes seconds beside the window has threads of its own, or the window would wait for
// it.
template <class F>
void PerTutti(int numero, F f, QThreadPool& su = *QThreadPool::globalInstance()) {
    std::vector<int> numeri(numero);
    std::iota(numeri.begin(), numeri.end(), 0);
    QtConcurrent::blockingMap(&su, numeri, f);
}
