/*
 * Work waits in one queue under a mutex, and a few threads take it out in the order it came. Add
 * queues it, starts another thread if the idle ones can't cope, and wakes one; Work runs each
 * piece unlocked, so that others can queue or take work meanwhile.
 */
#include "engine/platform/Background.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace {

class Threads {
public:
    void Add(std::function<void()> work) {
        const std::lock_guard lock(mutex);
        waiting.push_back(std::move(work));
        constexpr unsigned Most = 4;
        // The main thread has a core for itself, where there are several.
        const unsigned useful = std::clamp(std::thread::hardware_concurrency(), 2u, Most + 1) - 1;
        // Threads start only on demand: with one idle and two pieces waiting, another is made.
        // Eight cores allow four threads; two cores, or an unknown number given as 0, allow one.
        if (idle < waiting.size() && threads.size() < useful) threads.emplace_back(&Threads::Work, this);
        changed.notify_one();
    }

    /// At the program's end: what nobody has begun is dropped.
    ~Threads() {
        {
            const std::lock_guard lock(mutex);
            isOver = true;
        }
        changed.notify_all();
        // A piece that has begun is waited for.
        for (std::thread& each : threads) each.join();
    }

private:
    void Work() {
        std::unique_lock lock(mutex);
        while (true) {
            ++idle;
            changed.wait(lock, [&] { return isOver || !waiting.empty(); });
            --idle;
            if (isOver) return;
            const std::function<void()> work = std::move(waiting.front());
            waiting.pop_front();
            lock.unlock();
            work();
            lock.lock();
        }
    }

    std::mutex mutex;
    std::condition_variable changed;
    // All below belong to the mutex.
    std::deque<std::function<void()>> waiting;
    std::vector<std::thread> threads;
    size_t idle = 0;
    bool isOver = false;
};
}

void Background::Add(std::function<void()> work) {
    static Threads threads;
    threads.Add(std::move(work));
}
