/*
 * Times whole frames with drawing at 1280 x 720, in two scenes with an engine start and stop for
 * each. The yard's figure is held against a limit and then serves as the floor for the last fight.
 */
#include <epoxy/gl.h>

#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Engine.h"
#include "engine/core/Object.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/id/IdSealedWorldScene.h"

namespace {
void Start(const TemporaryFolder& folder, const char* scene) {
    if (!Engine::Start({.pictures = true, .width = 1280, .height = 720, .userFolder = folder.path, .firstScene = scene})) std::exit(1);
    // The first second fades in.
    for (int i = 0; i < 100; ++i) Engine::RunFrame(0.02f);
}

double TimeOfFrame() {
    return Milliseconds(
        [] {
            Engine::RunFrame(0.02f);
            // Waits until the GPU has carried out its commands; without it the figure would hold
            // little more than their submission.
            glFinish();
        },
        100);
}
}

BENCH("drawing") {
    const TemporaryFolder folder;
    Start(folder, "ForestArea");
    const double flat = TimeOfFrame();
    Engine::Stop();
    PrintLimit("a frame of the yard with its picture, 1280 x 720", flat, 16);

    Start(folder, "FinalBossArea");
    const Ref<IdSealedWorldScene> scene = Object::FindAny<IdSealedWorldScene>();
    const Ref<AbyssalBoss> boss = scene->abyssalBoss;
    scene->SwitchTo3d();
    boss->object->SetActive(true);
    // Six seconds of game time (300 x 0.02) pass between the switch to 3D and the measurement.
    for (int i = 0; i < 300; ++i) Engine::RunFrame(0.02f);
    const double deep = TimeOfFrame();
    Engine::Stop();
    PrintRow("a frame of the last fight (floor: the yard)", deep, flat);
}
