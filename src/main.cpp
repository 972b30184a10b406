#include "engine/core/Engine.h"

/// A scene's name may follow: the game then begins there.
int main(int count, char** words) {
    const bool hasStarted = Engine::Start({.window = true, .sound = true, .firstScene = count > 1 ? words[1] : ""});
    if (hasStarted) Engine::Run();
    Engine::Stop();
    return hasStarted ? 0 : 1;
}
