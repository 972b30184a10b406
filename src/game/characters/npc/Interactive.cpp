/*
 * Decides whether a press of the action button reaches this object and takes the interaction from
 * the press to its cooldown. FirstFrame registers TriggerInteractEvent with Surroundings. On a
 * press it tests the object's own reach and whether it is the nearest, and isPressTaken, shared
 * through Surroundings, keeps one press from being used twice. OnInteract then does the work, and
 * the cooldown follows at once or with InteractionDone. Items come in another way, through
 * SystemCanGiveItem.
 */
#include "game/characters/npc/Interactive.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/Companion.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AnalyticsSystem.h"

void Interactive::FirstFrame() {
    Base::FirstFrame();
    Surroundings::RegisterOnInteraction({this, &Interactive::TriggerInteractEvent});
    if (!CanGiveAnyItem()) return;
    Surroundings::RegisterGiveItem(this);
    RegisterGiveItemLater();
}

Routine Interactive::RegisterGiveItemLater() {
    // The GameController, which keeps the list, may start later in the same frame.
    co_await EndOfFrame();
    co_await EndOfFrame();
    Surroundings::RegisterGiveItem(this);
}

bool Interactive::CanBeUsed() { return !cooling && IsWithinReach(); }
bool Interactive::TakesLatePress() { return cooling && IsWithinReach() && !Surroundings::AreEnemiesInAttackRange() && !Surroundings::IsPlayerFighting(); }

bool Interactive::IsWithinReach() {
    if (!object->IsActiveInScene() || !canInteract || !PlayerInInteractionRange()) return false;
    if (!IsPlayerFacingThis()) return false;
    if (ignoreIfMonstersNearby && Surroundings::AreEnemiesInAttackRange()) return false;
    // Also while words wait for the end of his slash.
    if (!canInteractDuringDialog && DialogManager::IsDialogQueued()) return false;
    return !ensurePlayerIsSameFloor || IsPlayerSameFloorAsInteraction();
}

bool Interactive::IsNearest() const {
    const Ref<Interactive> first = Surroundings::pointedAt;
    const auto distance = [&first](const Interactive& each) {
        // The object in pointedAt gets -1, less than any real distance, so it beats the others as
        // long as a press would reach it.
        if (first && &*first == &each) return -1.0f;
        const float away = Distance(Vector2(each.Position()), Vector2(ScenePlayer::player->Position()));
        // Companions are always near the player, so they count as 100 units further away than they are: he talks to others first.
        const Ref<Companion> companion = each.Get<Companion>();
        // A partner one unit away counts as 101 and loses to somebody two units away.
        return companion && companion->isPartner ? away + 100 : away;
    };
    // Has to come before the first call of distance, which dereferences the player.
    if (!ScenePlayer::player) return true;
    const float own = distance(*this);
    for (const Ref<Interactive>& each : Object::FindAll<Interactive>()) {
        // Only a rival that would take the press itself counts. At equal distances neither gives
        // way, and isPressTaken settles it.
        if (&*each != this && distance(*each) < own && !each->isInteracting && (each->CanBeUsed() || each->TakesLatePress())) return false;
    }
    return true;
}

void Interactive::TriggerInteractEvent() {
    const bool isLate = TakesLatePress();
    if (Surroundings::isPressTaken || Surroundings::IsFightJustOver() || !(isLate || CanBeUsed()) || !IsNearest()) return;
    Surroundings::isPressTaken = true;
    // A late press is used up, so that no other listener acts on it, but it starts nothing.
    if (isLate) return;
    OnInteract();
    if (isInteractionInstant) {
        Begin(cooling, interactionCooldownSeconds);
    } else {
        isInteracting = true;
        // Cleared for each new interaction, or Frame would not report that the player has walked
        // away from this one.
        playerLeftInteraction = false;
    }
    interactWithEvent.Raise(this);
    AnalyticsSystem::OnInteract(Position(), object);
}

void Interactive::Frame() {
    Base::Frame();
    if (!isInteracting || playerLeftInteraction || !IsPlayerOutsideInteraction()) return;
    playerLeftInteraction = true;
    PlayerLeftInteraction();
}

// Until this is called, a lasting interaction keeps isInteracting set, and IsNearest passes over
// it when it looks for rivals.
void Interactive::InteractionDone() {
    isInteracting = false;
    Begin(cooling, interactionCooldownSeconds);
}

Ref<Object> Interactive::GetPlayer() {
    if (!playerTransform && ScenePlayer::player) playerTransform = ScenePlayer::player->object;
    return playerTransform;
}

// Either test is enough: the flat distance, which leaves out z, or the trigger area where that is
// allowed.
bool Interactive::PlayerInInteractionRange() {
    if (GetPlayer() && Distance(Vector2(playerTransform->Position()), Vector2(Position())) <= interactionRange) return true;
    return interactableInTriggerArea && playerInTriggerArea;
}

bool Interactive::IsPlayerFacingThis() {
    if (!ScenePlayer::playerControl) {
        Log::Warning("Could not find PlayerControl on player gameobject!");
        return false;
    }
    // Wide enough for a player who looks straight ahead to pass for both sides.
    const Vector3 facing = ScenePlayer::playerControl->direction;
    switch (intereactByFacing) {
        case IntereactByFacing::Transform: return GameTools::IsPlayerFacing(Position(), facingThreshold);
        // Up and Down need a clear tilt: a facing.y of 0.1 passes for neither, while a facing.x of
        // 0.1 passes for both Left and Right.
        case IntereactByFacing::Up: return facing.y >= 0.2f;
        case IntereactByFacing::Down: return facing.y <= -0.2f;
        case IntereactByFacing::Left: return facing.x <= 0.2f;
        case IntereactByFacing::Right: return facing.x >= -0.2f;
        case IntereactByFacing::Any: return true;
    }
    return false;
}

// Dereferences the player, so both callers here ask for the range first.
bool Interactive::IsPlayerSameFloorAsInteraction() { return ScenePlayer::player->currentEntityLayer == currentEntityLayer; }

// Asks neither for canInteract nor for facing, cooldown or waiting words: an item can be given
// where a press would do nothing.
bool Interactive::SystemCanGiveItem(Ref<Item> aItem) {
    return object->IsActive() && CanGiveItem(aItem) && PlayerInInteractionRange() && !(ignoreIfMonstersNearby && Surroundings::AreEnemiesInAttackRange()) &&
           (!ensurePlayerIsSameFloor || IsPlayerSameFloorAsInteraction());
}

void Interactive::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) playerInTriggerArea = true;
}

void Interactive::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) playerInTriggerArea = false;
}

REGISTER_COMPONENT(Interactive,
                   FIELDS(canInteract, interactionRange, interactableInTriggerArea, intereactByFacing, facingThreshold, canInteractDuringDialog,
                          ignoreIfMonstersNearby, ensurePlayerIsSameFloor, isInteractionInstant, interactionCooldownSeconds),
                   OPERATIONS(InteractionDone))
