/*
 * Tries to give the sandwich away first, and otherwise lets the player eat it and tells any
 * ExploreFriend nearby. Both ways return true, so UseItem takes the sandwich either way.
 */
#include "game/interface/items/RivizSandwich.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/Interactive.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"

bool RivizSandwich::PerformItemAction() {
    // A sandwich given away doesn't heal the player.
    if (Base::PerformItemAction()) return true;
    ScenePlayer::player->GainHealth(healthGain);
    CheckRivizEatSandwichScene();
    return true;
}

void RivizSandwich::CheckRivizEatSandwichScene() {
    Ref<ExploreFriend> asked;
    // Everyone with a collider within 6 units of the player counts as near.
    for (const Ref<Collider>& each : Physics::OverlapCircle(ScenePlayer::player->Position(), 6)) {
        const Ref<ExploreFriend> riviz = each->Get<ExploreFriend>();
        // She may have more than one collider.
        if (!riviz || riviz == asked) continue;
        asked = riviz;
        riviz->EatSandwichInFrontOfScene();
    }
}

// The verb has to tell beforehand which of the two ways a use will go.
std::string RivizSandwich::GetItemVerb() { return Surroundings::GetGiveItemInteractive(this) ? "item.give.verb" : "item.food.verb"; }

REGISTER_COMPONENT(RivizSandwich, FIELDS(healthGain))
