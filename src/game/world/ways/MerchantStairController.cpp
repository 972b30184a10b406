/*
 * Switches walls, warps and sprite layers between two floors when the player touches a trigger
 * area or comes out of a warp. ShowLevel() sets both floors each time, so it doesn't matter what
 * was shown before. The middle changes only sprites and partners; walls and warps stay as the last
 * end left them. Partners put on the stairs stay close until the end controller's area releases
 * them.
 */
#include "game/world/ways/MerchantStairController.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

// On the stairs the partners get their layer from here, and staying on the player's layer is
// switched off; at the end it is switched on again. Partners without an NPC are passed over.
static void SetPartners(int floor, bool areOnStairs) {
    for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) {
        const Ref<NPC> partner = each ? each->Get<NPC>() : nullptr;
        if (!partner) continue;
        partner->ChangeLayer(floor);
        partner->SetStayOnPlayerLayer(!areOnStairs);
    }
    PartnerManager::PartnersFollowClose(areOnStairs);
}

// Before the player comes out of a warp, which may be how the scene begins.
void MerchantStairController::Created() {
    // The lambdas choose between the two overloads; OnMiddle() has only one, so its address will
    // do.
    upperTrigger->OnPlayerEnter({this, [this] { OnUpperLevel(); }});
    lowerTriggger->OnPlayerEnter({this, [this] { OnLowerLevel(); }});
    middleTrigger->OnPlayerEnter({this, &MerchantStairController::OnMiddle});
    upperWarp->RegisterOnWarp({this, [this](Ref<Object> thing) { OnUpperLevel(thing); }});
    lowerWarp->RegisterOnWarp({this, [this](Ref<Object> thing) { OnLowerLevel(thing); }});
}

void MerchantStairController::ShowLevel(bool isUpper) {
    EnableWalls(upperWalls, isUpper);
    EnableWalls(lowerWalls, !isUpper);
    upperWarp->SetWarpEnabled(isUpper);
    lowerWarp->SetWarpEnabled(!isUpper);
    // The player's own floor gets the starting layer and the other one the layer above.
    upperSprite->sortingLayer = isUpper ? startingLayer : aboveLayer;
    lowerSprite->sortingLayer = isUpper ? aboveLayer : startingLayer;
}

void MerchantStairController::OnMiddle() {
    upperSprite->sortingLayer = lowerSprite->sortingLayer = startingLayer;
    SetPartnerLayer(1);
}

void MerchantStairController::OnUpperLevel(Ref<Object> aThing) {
    // Other things may use the warps too, and they must not switch the floor under the player.
    if (!aThing->Get<Player>()) return;
    OnUpperLevel();
    SetPartnerLayer(0);
}

void MerchantStairController::OnLowerLevel(Ref<Object> aThing) {
    if (!aThing->Get<Player>()) return;
    OnLowerLevel();
    SetPartnerLayer(0);
}

void MerchantStairController::EnableWalls(const std::vector<Ref<Collider>>& walls, bool enable) {
    for (const Ref<Collider>& each : walls) {
        // A wall that is off becomes a trigger: it is still there but no longer blocks.
        if (each) each->isTrigger = !enable;
    }
}

void MerchantStairController::SetPartnerLayer(int aLayer) { SetPartners(aLayer, true); }

void MerchantStairEndController::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) SetPartners(0, false);
}

REGISTER_COMPONENT(MerchantStairController, FIELDS(upperTrigger, lowerTriggger, middleTrigger, upperSprite, lowerSprite, aboveLayer, startingLayer, upperWalls,
                                                   lowerWalls, upperWarp, lowerWarp))
REGISTER_COMPONENT(MerchantStairEndController)
