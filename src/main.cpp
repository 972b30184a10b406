#include "engine/core/Engine.h"

/// The name of a scene opens that one.
int main(int count, char** words) {
    if (!Engine::Start({.window = true, .sound = true, .firstScene = count > 1 ? words[1] : ""})) return 1;
    Engine::Run();
    Engine::Stop();
}
