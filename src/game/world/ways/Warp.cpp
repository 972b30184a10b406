/*
 * Moves the player or a permitted character from one warp to another and handles the arrival.
 * TriggerEnter checks the conditions, and WarpFromHere on the near side hands over to WarpHere on
 * the far side. For a player, ReceivePlayer then stores the spawn point, raises the events and has
 * near enemies reset. SpawnPlayer uses the same arrival with the warp as its own origin, which
 * leaves out the offset, the area event and the partners. While justWarpedToMe runs, the receiving
 * warp sends nobody on through TriggerEnter.
 */
#include "game/world/ways/Warp.h"

#include "engine/data/Register.h"
#include "engine/physics/Physics.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

void Warp::TriggerEnter(Ref<Collider> other) {
    if (CanWarp() && warpTo && IsWarpableObject(other->object)) WarpFromHere(other->object);
}

bool Warp::CanWarp() { return !justWarpedToMe && warpEnabled && AreEnemiesDefeated(); }

// An unset or inactive enemy counts as defeated, and an empty list leaves the warp open.
bool Warp::AreEnemiesDefeated() const {
    return std::none_of(dontWarpIfEnemies.begin(), dontWarpIfEnemies.end(), [](const Ref<Enemy>& enemy) { return enemy && enemy->object->IsActiveInScene(); });
}

bool Warp::IsWarpableObject(Ref<Object> anObject) {
    if (anObject->Get<Player>()) return !GameController::IsLeaving();
    const Ref<NPC> character = anObject->Get<NPC>();
    return character && character->CanUseWarps();
}

void Warp::WarpFromHere(Ref<Object> anObject) {
    // Has to come before WarpHere: the lantern's mimic is made at the player's position, which the
    // move changes.
    CheckAndPersistLantern(anObject);
    warpTo->WarpHere(anObject, this);
    TryTriggerNodeReached(anObject);
    SaveManager::SetWarpFromName(object->GetName());
}

void Warp::TryTriggerNodeReached(Ref<Object> anObject) {
    if (const Ref<WaypointDialog> character = anObject->Get<WaypointDialog>()) TriggerNodeReached(character);
}

void Warp::WarpPlayerFromHere() {
    const Ref<Player> player = ScenePlayer::player;
    if (player && warpTo && IsWarpableObject(player->object)) WarpFromHere(player->object);
}

void Warp::CheckAndPersistLantern(Ref<Object> anObject) {
    const Ref<Player> player = anObject->Get<Player>();
    if (!persistLanternOnWarp || !player || !player->IsLanternEnabled()) return;
    lanternStillShines.End();
    const Ref<Object> mimic = player->GetLanternMimic(player->Position());
    if (!mimic) return;
    // Under the warp's parent the mimic belongs to the side he leaves. The timer then destroys it,
    // unless it is gone already.
    mimic->SetParent(object->Parent());
    Begin(lanternStillShines, 1, [mimic] {
        if (mimic) mimic->Destroy();
    });
}

void Warp::WarpHere(Ref<Object> thing, Ref<Warp> fromWarp) {
    thing->SetPosition(Position() + GetRelativeOffset(thing, fromWarp));
    skipRelativePos = false;
    if (thing->Get<Player>()) ReceivePlayer(thing, fromWarp);
    TryTriggerNodeReached(thing);
    AnalyticsSystem::OnWarp(object->GetName());
}

// The flags of the receiving warp decide. With only relativeXPos set, a player at (12, 5) who
// leaves through a warp at (10, 4) is off by (2, 1), and arrives 2 to the right of this warp's
// middle and level with it.
Vector3 Warp::GetRelativeOffset(Ref<Object> thing, Ref<Warp> fromWarp) const {
    if (skipRelativePos || !fromWarp) return {};
    const Vector3 offset = thing->Position() - fromWarp->Position();
    return {relativeXPos ? offset.x : 0, relativeYPos ? offset.y : 0, 0};
}

void Warp::ReceivePlayer(Ref<Object> thing, Ref<Warp> fromWarp) {
    // WarpHereAsSpawn passes the warp itself as origin, which tells entering the scene from
    // walking through.
    const bool isSpawned = fromWarp == this;
    Begin(justWarpedToMe, 1, [this] { LetThrough(); });
    if (persistWarpAsSpawn) SetAsSpawnPoint();
    GameController::lastUsedWarp = this;
    GameController::lastUsedFromWarp = fromWarp;
    if (TriggerAreaChangeEvent() && !isSpawned) SceneEvents::areaChangeEvent.Raise();
    warpEvent.Raise(thing);
    ResetEnemiesLater();
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->ClearPlayerTrail();
    if (!isSpawned) PartnerManager::PartnerFollowThroughWarp();
}

// Called when the warp takes the player again after his arrival. If he has turned round by then, he stands in its area
// already and wouldn't enter it any more: he is taken at once. A warp that receives him within its own area, or into which
// he has merely walked on, waits until he has left it.
void Warp::LetThrough() {
    const Ref<Collider> area = Get<Collider>();
    const Ref<Player> player = ScenePlayer::player;
    if (!IsRunning() || !player || !area || isBeforeHim || area->Contains(Position())) return;
    const Ref<Collider> body = player->Get<Collider>();
    // TriggerEnter checks everything again, so a warp that was shut in the meantime doesn't take
    // him.
    if (body && area->Overlaps(body)) TriggerEnter(body);
}

Routine Warp::ResetEnemiesLater() {
    co_await EndOfFrame();
    co_await EndOfFrame();
    ResetEnemiesWithin();
}

void Warp::ResetEnemiesWithin() {
    // 0 or less turns the reset off. The distance counts from the warp's middle, even if the
    // player arrived beside it.
    if (resetEnemiesWithin <= 0) return;
    for (const Ref<Collider>& near : Physics::OverlapCircle(Position(), resetEnemiesWithin)) {
        if (const Ref<Enemy> enemy = near->Get<Enemy>()) enemy->ResetPosition();
    }
}

// The order matters: Init fetches the playerObject that WarpHereAsSpawn moves, and the followers
// jump once he stands in his place.
void Warp::SpawnPlayer() {
    Init();
    WarpHereAsSpawn();
    MoveCameraToSpawn();
    JumpFollowPlayersInstantly();
    if (setPlayerSpawnDirection && ScenePlayer::playerControl) ScenePlayer::playerControl->FaceDirection(spawnFaceDirection);
    FadeInFromSpawn();
}

void Warp::WarpHereAsSpawn() {
    skipRelativePos = true;
    if (playerObject) WarpHere(playerObject, this);
}

std::vector<Ref<WaypointNode>> Warp::GetLinkedNodes() {
    // A copy, so that adding the far side leaves linkedNodes as it was.
    std::vector<Ref<WaypointNode>> nodes = linkedNodes;
    nodes.push_back(warpTo);
    return nodes;
}

REGISTER_COMPONENT(Warp,
                   FIELDS(warpTo, warpEnabled, dontWarpIfEnemies, persistWarpAsSpawn, resetEnemiesWithin, disableWithArea, setPlayerSpawnDirection,
                          spawnFaceDirection, relativeXPos, relativeYPos, warpEvent, persistLanternOnWarp),
                   OPERATIONS(SetWarpEnabled))
