/*
 * On creation, decides from the saved story whether the troll takes the counter this time. If not,
 * the object destroys itself; if so, the usual clerk's scene is switched off and the listed
 * objects go.
 */
#include "game/story/country/BridgeTrollClerkEnabler.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/save/StoryValues.h"
#include "game/story/country/BridgeTrollBase.h"
#include "game/story/town/RamenClerk.h"

void BridgeTrollClerkEnabler::Created() {
    if (!ShouldPlay()) return object->Destroy();
    if (normalClerkScene) normalClerkScene->SetActive(false);
    Objects::Destroy(deleteIfPlaying);
}

bool BridgeTrollClerkEnabler::ShouldPlay() const {
    // The troll's choice is stored as 0 or 1 and both pass; -1, still undecided, doesn't.
    return bridgeTroll && ramenClerk && bridgeTroll->GetCharacterInt(BridgeTrollBase::ranPastKey) == 1 &&
           bridgeTroll->GetCharacterInt(BridgeTrollBase::pursueRiddlesKey) >= 0 && ramenClerk->HasSaidDialogLine("introFirstTalk") && !Story::trollClerkPlayed;
}

REGISTER_COMPONENT(BridgeTrollClerkEnabler, FIELDS(bridgeTroll, ramenClerk, normalClerkScene, deleteIfPlaying))
