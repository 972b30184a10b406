#include "Game.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Scenes.h"
#include "engine/data/Template.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "engine/input/InputActions.h"
#include "engine/platform/Files.h"

namespace {

std::string WithoutEnding(const std::string& file) { return file.substr(0, file.rfind('.')); }

/// Loads a file the way the game would; false when it can't be used at all.
bool Load(const std::string& file) {
    if (file.ends_with(".template")) return static_cast<bool>(Template::Load(file));
    if (file.ends_with(".animator")) return static_cast<bool>(AnimatorPlan::Load(file));
    if (file.ends_with(".clip")) return static_cast<bool>(AnimationClip::Load(file));
    if (file.ends_with(".material")) return static_cast<bool>(Material::Load(file));
    if (file.ends_with(".mixer")) return static_cast<bool>(Mixer::Load(WithoutEnding(file.substr(file.find('/') + 1))));
    if (file.ends_with(".actions")) return static_cast<bool>(InputActions::Load(WithoutEnding(file.substr(file.find('/') + 1))));
    return true;
}
}

TEST_CASE("Everything in the data folder loads without a single mistake") {
    DataReader::ForgetReports();
    Game game;
    for (const std::string& file : Files::ListData("", "")) CHECK_MESSAGE(Load(file), file);
    for (const std::string& file : Files::ListData("scenes", ".scene")) {
        const std::string scene = WithoutEnding(file.substr(7));
        Scenes::Load(scene);
        Engine::RunFrame(0.02f);
        CHECK(Scenes::ActiveName() == scene);
    }
    for (const std::string& report : DataReader::Reports()) FAIL_CHECK(report);
    DataReader::ForgetReports();
}
