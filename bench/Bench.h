#pragma once

#include <functional>

/// A benchmark registers itself:
///
///     BENCH("frames") { PrintRow("10,000 frame calls", Milliseconds(ours), Milliseconds(floor)); }
///
/// `bench` runs all of them, or those whose names are given.
struct Bench {
    Bench(const char* name, void (*run)());

    const char* name;
    void (*run)();
    Bench* next;
};

/// The best of several runs.
double Milliseconds(const std::function<void()>& work, int runs = 15);
/// Our figure, the floor (the same work done by the bare library or a plain loop in this run) and their ratio.
void PrintRow(const char* what, double ours, double floor);
/// Our figure and what it must stay under.
void PrintLimit(const char* what, double ours, double limit, const char* unit = "ms");

#define BENCH(name) BENCH_AT_LINE_(name, __LINE__)
#define BENCH_AT_LINE_(name, line) BENCH_NAMED_(name, line)
#define BENCH_NAMED_(name, line)                          \
    static void RunBench##line();                         \
    static const Bench bench##line(name, RunBench##line); \
    static void RunBench##line()
