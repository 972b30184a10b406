#include "engine/core/Engine.h"

/// A scene's name may follow: the game then begins there.
int main(int count, char** words) {
    if (!Engine::Start({.window = true, .sound = true, .firstScene = count > 1 ? words[1] : ""})) return 1;
    Engine::Run();
    Engine::Stop();
}
