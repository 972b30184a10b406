/*
 * Builds the crow's hints from the story values each time he speaks, so they follow the player's
 * progress without any state of their own. Until the opening line has been said, walking up to him
 * is enough to start the hints; after that the player has to talk to him.
 */
#include "game/story/country/BigSwordCrow.h"

#include <algorithm>
#include <array>

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/dialog/DialogManager.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/NPCEnableTrigger.h"

namespace {

struct Place {
    const char* hint;
    bool isFound;
};

// The flamingo counts as found from HasEaten on, before the armour is given.
std::array<Place, 4> GetPlaces() {
    return {{{"findTown", Story::beenToTown},
             {"findRelicCliffs", Story::defeatedRollerBoss},
             {"findWestCliffs", Story::flamingo > FlamingoMeal::Unknown},
             {"findLibrary", Story::defeatedLibrarian}}};
}
}

bool BigSwordCrow::AllPlacesFound() { return std::ranges::all_of(GetPlaces(), &Place::isFound); }

void BigSwordCrow::FirstFrame() {
    Base::FirstFrame();
    if (Story::postGame) object->Destroy();
}

void BigSwordCrow::Enabled() {
    Base::Enabled();
    if (exploreFriendTrigger && exploreFriendTrigger->IsValueTrue()) object->Destroy();
}

void BigSwordCrow::TriggerEnter(Ref<Collider> other) {
    Base::TriggerEnter(other);
    if (other->object->HasTag("Player") && GetCharacterInt(hasSaidStartLine) != 1) SayHintSequence();
}

void BigSwordCrow::SayHintSequence() {
    // Without this, entering the trigger and then interacting would queue the same hints twice.
    if (DialogManager::IsDialogRunning()) return;
    if (GetCharacterInt(hasSaidStartLine) != 1) {
        CrowSay("findBigSword");
        // The opening line is marked as said by an action queued behind it, not at the moment of
        // queueing.
        DialogManager::AddActionTrigger({this, [this] { SetCharacterInt(hasSaidStartLine, 1); }});
    }
    for (const Place& each : GetPlaces()) {
        if (!each.isFound) CrowSay(each.hint);
    }
    CrowSay(AllPlacesFound() ? "noMoreHints" : "endOfHints");
}

void BigSwordCrow::CrowSay(const std::string& aKey) { SayDialogSequence(GetFullCharacterDialogKey(aKey)); }

REGISTER_COMPONENT(BigSwordCrow, FIELDS(exploreFriendTrigger), OPERATIONS(CrowSay))
