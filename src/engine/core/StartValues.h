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
    explicit StartValues(Values&... values) : StartValues(OfRun(), values...) {}

protected:
    using Restorers = std::vector<std::function<void()>>;
    static Restorers& OfRun();
    static Restorers& OfScene();

    template <class... Values>
    explicit StartValues(Restorers& restorers, Values&... values) {
        (restorers.push_back([&values, start = values] { values = start; }), ...);
    }

private:
    friend class Engine;
    friend class Scenes;
    static void Restore(const Restorers& restorers);
};

/// The same for what begins anew with each scene as well: between the end of one and the first object of the next.
class SceneValues : public StartValues {
public:
    template <class... Values>
    explicit SceneValues(Values&... values) : StartValues(OfScene(), values...) {}
};
