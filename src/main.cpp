#include "engine/core/Engine.h"

int main() {
    if (!Engine::Start({.window = true, .sound = true})) return 1;
    Engine::Run();
    Engine::Stop();
}
