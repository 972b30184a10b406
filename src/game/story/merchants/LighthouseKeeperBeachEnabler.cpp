/*
 * Switches on the object that fits the story and the player's company once, in the first frame,
 * and notes when he brings Joxxi here. LighthouseKeeperBeachScene reads that note.
 */
#include "game/story/merchants/LighthouseKeeperBeachEnabler.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/StoryValues.h"

Ref<Object> LighthouseKeeperBeachEnabler::Choose() const {
    if (Story::joxxiMachine <= JoxxiMachine::GrampsCame) return noObject;
    return PartnerManager::GetCurrentPartnerNames().empty() ? relaxObject : hideObject;
}

void LighthouseKeeperBeachEnabler::FirstFrame() {
    if (const Ref<Object> chosen = Choose()) chosen->SetActive(true);
}

void LighthouseKeeperBeachEnabler::TriggerEnter(Ref<Collider> other) {
    // The value goes from 0 to 1 here and to 2 once Gramps has spoken of it. Testing for 0 keeps a
    // later visit from turning 2 back into 1.
    const bool isFirstTime = Story::tookJoxxiToBeachGramps <= 0;
    if (other->object->HasTag("Player") && isFirstTime && PartnerManager::IsCurrentPartner("StudentFox")) Story::tookJoxxiToBeachGramps = 1;
}

REGISTER_COMPONENT(LighthouseKeeperBeachEnabler, FIELDS(relaxObject, hideObject, noObject))
