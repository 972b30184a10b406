#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "Bench.h"
#include "engine/core/Engine.h"

/// What the other one starts anew, as a player would: with nothing loaded yet.
BENCH("first frame") {
    Engine::Start({.userFolder = std::filesystem::temp_directory_path() / "quillmarsh-bench", .firstScene = "Yard"});
    Engine::RunFrame(0.02f);
    Engine::Stop();
}

BENCH("start") {
    const double time = Milliseconds([] {
        const pid_t child = fork();
        if (child == 0) execl("/proc/self/exe", "bench", "first frame", nullptr);
        waitpid(child, nullptr, 0);
    }, 5);
    rusage usage{};
    getrusage(RUSAGE_CHILDREN, &usage);
    PrintLimit("a process from its start through the yard's first frame", time, 150);
    PrintLimit("its memory", static_cast<double>(usage.ru_maxrss) / 1024, 80, "MB");
}
