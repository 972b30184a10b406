/*
 * Stores in the story that the first town scene is done, when its dialog sends setEndVariables.
 */
#include "game/story/country/SwordHeadTownScene1.h"

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

void SwordHeadTownScene1::PerformCustomAction(const std::string& anAction) {
    if (anAction == "setEndVariables") Story::swordHeadTown = SwordHeadTown::First;
}

REGISTER_COMPONENT(SwordHeadTownScene1)
