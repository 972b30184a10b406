/*
 * Carries out two actions that the scene's dialog names: one records this town scene in the story,
 * the other calls SetJoxxiEndScene().
 */
#include "game/story/country/SwordHeadTownScene2.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

void SwordHeadTownScene2::PerformCustomAction(const std::string& anAction) {
    if (anAction == "setEndVariables") Story::swordHeadTown = SwordHeadTown::Second;
    else if (anAction == "setJoxxiEndScene") SetJoxxiEndScene();
}

REGISTER_COMPONENT(SwordHeadTownScene2)
