#pragma once

#include <functional>
#include <future>
#include <memory>

/// Work beside the game, such as unpacking a file, on a few threads that stay for the next one. It may read the game's data
/// files. Objects, assets and the log belong to the main thread.
///
/// What hasn't begun when the program ends is dropped. What has to be done, like saving, is a case for std::async.
class Background {
public:
    /// Begins in the order of the calls. What the work returns, or throws, comes with the future.
    template <class Work>
    static auto Run(Work work) {
        using Answer = decltype(work());
        const auto task = std::make_shared<std::packaged_task<Answer()>>(std::move(work));
        std::future<Answer> answer = task->get_future();
        Add([task] { (*task)(); });
        return answer;
    }

private:
    static void Add(std::function<void()> work);
};
