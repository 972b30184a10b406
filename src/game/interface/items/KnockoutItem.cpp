#include "game/interface/items/KnockoutItem.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

bool KnockoutItem::PerformItemAction() {
    if (!PartnerManager::GetCurrentPartners().empty()) {
        DialogManager::AddTextDescription(notWithPartnerKey);
        return false;
    }
    const Ref<Player> player = ScenePlayer::player;
    const Ref<PlayerControl> control = ScenePlayer::playerControl;
    // A drink that can do nothing now is kept for later.
    if (!instantKill && !control->PlayerControlEnabled()) return false;

    if (instantKill) {
        // His death is saved under this name, if it comes to that: words may hold him, and nothing hurts him then.
        if (!killedBy.empty()) player->SetHitBy(killedBy);
        return player->TakeDamage(999);
    }

    if (!killedBy.empty()) SaveManager::SetKilledBy(killedBy);
    control->EnablePlayerControl(false);
    control->RemoveHeldItem();
    control->TriggerPlayerAnimation(playerAnimTrigger);
    control->EnableDisengage({this, &KnockoutItem::GetUp});
    Surroundings::EnableCanTriggerInteractions(false);
    // The bottle is still there when he gets up, or when the game is left before.
    return false;
}

void KnockoutItem::GetUp() {
    Surroundings::EnableCanTriggerInteractions(true);
    ScenePlayer::playerControl->SetPlayerAnimState("Idle");
}

REGISTER_COMPONENT(KnockoutItem, FIELDS(instantKill, playerAnimTrigger, killedBy, notWithPartnerKey))
