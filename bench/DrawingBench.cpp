#include <epoxy/gl.h>

#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Engine.h"

BENCH("drawing") {
    const TemporaryFolder folder;
    if (!Engine::Start({.pictures = true, .width = 1280, .height = 720, .userFolder = folder.path, .firstScene = "ForestArea"})) std::exit(1);
    // The first second fades in.
    for (int i = 0; i < 100; ++i) Engine::RunFrame(0.02f);
    const double time = Milliseconds([] {
        Engine::RunFrame(0.02f);
        glFinish();
    }, 100);
    Engine::Stop();
    PrintLimit("a frame of the yard with its picture, 1280 x 720", time, 16);
}
