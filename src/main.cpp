#include "engine/core/Engine.h"

/// The first argument names a scene to begin with.
int main(int count, char** arguments) {
    if (!Engine::Start({.window = true, .sound = true, .firstScene = count > 1 ? arguments[1] : ""})) return 1;
    Engine::Run();
    Engine::Stop();
}
