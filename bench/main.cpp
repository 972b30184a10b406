/*
 * Runs benchmarks that link themselves into one list when constructed: all of them without
 * arguments, otherwise those whose names equal one of the arguments.
 */
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstring>

#include "Bench.h"
#include "engine/core/Log.h"

namespace {
// Null before any constructor runs, so static benchmarks in other files can link in, whatever
// their order.
Bench* first = nullptr;
}

Bench::Bench(const char* name, void (*run)()) : name(name), run(run), next(first) { first = this; }

double Milliseconds(const std::function<void()>& work, int runs) {
    // The fastest run counts, as the one least disturbed by other work. With no runs at all this
    // value comes back.
    double best = 1e9;
    for (int i = 0; i < runs; ++i) {
        const auto start = std::chrono::steady_clock::now();
        work();
        best = std::min(best, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    return best;
}

void PrintRow(const char* what, double ours, double floor) { std::printf("%-62s %9.3f ms   floor %9.3f ms   ratio %5.2f\n", what, ours, floor, ours / floor); }

void PrintLimit(const char* what, double ours, double limit, const char* unit) {
    std::printf("%-62s %9.3f %s   limit %9.3f %s   %s\n", what, ours, unit, limit, unit, ours <= limit ? "met" : "MISSED");
}

int main(int count, char** names) {
    Log::SetQuiet(true);
    for (const Bench* bench = first; bench; bench = bench->next) {
        const auto isNamed = [bench](const char* name) { return std::strcmp(name, bench->name) == 0; };
        if (count == 1 || std::any_of(names + 1, names + count, isNamed)) bench->run();
    }
}
