/*
 * Plays a short group talk whose lines depend on whom the player has met, and stores that it was
 * played. Whether the scene plays or is skipped, control ends up in EndScene, which frees the
 * people for single talks.
 */
#include "game/story/country/ShatteredCampfireScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

static constexpr const char* PLAYED_KEY = "ShatteredCampfireScenePlayed";

bool ShatteredCampfireScene::CanPlayScene() { return Base::CanPlayScene() && SaveManager::GetInt(PLAYED_KEY, -1) != 1; }

void ShatteredCampfireScene::StartScene() {
    // A scene that can't play still has to end, since EndScene is what makes the people
    // interactive.
    if (CanPlayScene()) Base::StartScene();
    else EndScene();
}

NextPoint ShatteredCampfireScene::GetNextPoint(const std::string& point) {
    const std::string group = "shatteredCampfireGroup1";
    // With the caravaner met but not the bear, the talk runs KnowCaravanner, DontKnowBear,
    // shatteredCampfireGroup2 and then stops.
    if (point == "init" || point == group) return group + (Story::metCaravaner ? "KnowCaravanner" : "DontKnowCaravanner");
    if (point == group + "KnowCaravanner" || point == group + "DontKnowCaravanner") return group + (Story::metCampfireBear ? "KnowBear" : "DontKnowBear");
    if (point == group + "KnowBear" || point == group + "DontKnowBear") return "shatteredCampfireGroup2";
    return {};
}

void ShatteredCampfireScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    // The mark is set by this action and not by EndScene, so a skipped scene doesn't set it.
    if (anAction == "sceneComplete") SaveManager::SetInt(PLAYED_KEY, 1);
}

void ShatteredCampfireScene::EndScene() {
    // Not awaited: the base ends the scene while this still waits.
    MakeInteractive();
    Base::EndScene();
}

Routine ShatteredCampfireScene::MakeInteractive() {
    co_await Seconds(1.5f);
    for (const Ref<NPC>& each : makeInteractiveOnEnd) {
        if (each) each->canInteract = true;
    }
}

REGISTER_COMPONENT(ShatteredCampfireScene, FIELDS(makeInteractiveOnEnd))
