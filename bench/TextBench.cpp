/*
 * Times setting, drawing and clearing away an outlined text in the running game, as the difference
 * between frames with and without a new line.
 */
#include "Bench.h"
#include "TemporaryData.h"
#include "engine/core/Engine.h"
#include "engine/core/Object.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/HyperTextSpriteMimicModifyer.h"
#include "game/dialog/SpriteText.h"

BENCH("text") {
    const TemporaryFolder folder;
    if (!Engine::Start({.userFolder = folder.path, .firstScene = "ForestArea"})) std::exit(1);
    const Ref<SpriteText> text = Object::Make("Text")->Add<SpriteText>();
    // Where it can be seen.
    text->SetPosition(ScenePlayer::player->Position());
    text->object->Add<HyperTextOutlineModifyer>();
    std::string line;
    while (line.size() < 200) line += "reeds and water ";
    const auto frame = [] { Engine::RunFrame(0.02f); };
    // The text object is already there but has no line yet, so these frames are the cost to take
    // off.
    const double frames = Milliseconds(frame, 100);
    const double shown = Milliseconds(
        [&] {
            // The phrase has 16 characters; 13 of them make 208, cut to 200 here.
            text->SetText(line.substr(0, 200));
            frame();
        },
        100);
    PrintLimit("a line of 200 outlined letters set, drawn and destroyed", shown - frames, 1);
    Engine::Stop();
}
