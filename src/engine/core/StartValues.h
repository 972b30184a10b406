#pragma once

#include <functional>
#include <vector>

/// Gives static values the content they had at program start back when the engine stops, so that the next run in the
/// same process, such as the next test, starts like a fresh program. Stands behind the values in their source file:
///
///     int GameSystem::playtimeStart = 0;
///     static const StartValues startValues(GameSystem::playtimeStart, ...);
class StartValues {
public:
    template <class... Values>
    explicit StartValues(Values&... values) {
        (Restorers().push_back([&values, start = values] { values = start; }), ...);
    }

private:
    friend class Engine;
    static std::vector<std::function<void()>>& Restorers();
    static void Restore();
};
