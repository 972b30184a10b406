#include <chrono>

#include "engine/core/Engine.h"
#include "engine/data/TextFile.h"
#include "engine/maths/Random.h"
#include "game/core/scene/NextScene.h"
#include "game/dialog/DialogProofreader.h"

/// A scene's name may follow: the game then begins there, and mistakes in the texts are told.
int main(int count, char** words) {
    const bool beginsElsewhere = count > 1;
    // Each run is another one. Tests, which don't come by here, always draw the same numbers.
    Random::Shared() = Random(static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));
    const bool hasStarted = Engine::Start({.window = true, .sound = true, .firstScene = beginsElsewhere ? words[1] : ""});
    if (hasStarted && beginsElsewhere) DialogProofreader::Read(*TextFile::Load("dialog/english"));
    if (hasStarted) Engine::Run();
    const bool isWell = hasStarted && !NextScene::isMissing;
    Engine::Stop();
    return isWell ? 0 : 1;
}
