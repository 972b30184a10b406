/*
 * Times a cold start by running this same program again as a child process, which plays a single
 * frame and ends. The child's highest memory use is held against a limit too.
 */
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>

#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Engine.h"

/// What the other one starts anew, as a player would: with nothing loaded yet.
BENCH("first frame") {
    const TemporaryFolder folder;
    if (!Engine::Start({.userFolder = folder.path, .firstScene = "ForestArea"})) std::exit(1);
    Engine::RunFrame(0.02f);
    Engine::Stop();
}

BENCH("start") {
    bool hasFailed = false;
    const double time = Milliseconds(
        [&] {
            const pid_t child = fork();
            if (child == 0) {
                // The name must match the benchmark above, which is then the one that the child
                // runs.
                execl("/proc/self/exe", "bench", "first frame", nullptr);
                // Reached only if execl fails. It ends the child without the parent's exit
                // handlers.
                _exit(1);
            }
            int status = 0;
            if (waitpid(child, &status, 0) != child || status != 0) hasFailed = true;
        },
        5);
    if (hasFailed) {
        std::puts("start: FAILED, the game doesn't start");
        std::exit(1);
    }
    rusage usage{};
    // Gives the largest child's peak, which Linux counts in kilobytes.
    getrusage(RUSAGE_CHILDREN, &usage);
    PrintLimit("a process from its start through the yard's first frame", time, 150);
    PrintLimit("its memory", static_cast<double>(usage.ru_maxrss) / 1024, 80, "MB");
}
