#pragma once
#include <QtConcurrent/qtconcurrentmap.h>

#include <numeric>
#include <vector>

// f(0) to f(numero - 1), side by side on all cores; comes back when all are done. No two of them may change
// the same thing.
template <class F>
void PerTutti(int numero, F f) {
    std::vector<int> numeri(numero);
    std::iota(numeri.begin(), numeri.end(), 0);
    QtConcurrent::blockingMap(numeri, f);
}
