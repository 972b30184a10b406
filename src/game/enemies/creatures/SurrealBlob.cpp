/*
 * Runs the blob's fight, the scene with Riviz inside it, and the key it leaves behind. TakeDamage
 * and OnDealDamage lead to StartRivizScene, and PlayRivizScene picks a clip. The registered
 * operations carry on: MoveToScenePoint lets Frame draw the blob to its place,
 * TriggerRivizPathStart sends Riviz, OnExploreFriendLand has her swallowed. Kill lets her out or
 * drops the key. Two states overlap: isInScene holds the fight still until she lands, while
 * isWatched keeps view and control from the player a little longer.
 */
#include "game/enemies/creatures/SurrealBlob.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/LockedDoor.h"

const Ref<Animator>& SurrealBlob::OwnAnimator() {
    if (!animator) animator = Get<Animator>();
    return animator;
}

const Ref<Collider>& SurrealBlob::OwnCollider() {
    if (!col) col = Get<Collider>();
    return col;
}

// The gate

void SurrealBlob::FirstFrame() {
    LeaveIfDone();
    // LeaveIfDone may have destroyed the object, and then there is nothing left to set up.
    if (object) Base::FirstFrame();
}

// Killed before, with the gate shut and no key in the inventory, the scene's blob leaves the key
// again. With the key held it goes, and with the fence open any blob goes, even one without the
// scene.
void SurrealBlob::LeaveIfDone() {
    if (exploreFriendScene) {
        const bool hasKey = InventoryManager::HasItem(keyItem);
        if (!SaveManager::IsRivizInShattered()) {
            persistDeath = true;
            // The player has left without it.
            if (HasBeenKilledBefore() && IsGateShut() && !hasKey) DropKey();
        }
        if (hasKey && gateKey) object->Destroy();
    }
    if (object && gateFence && gateFence->IsOpened()) object->Destroy();
}

bool SurrealBlob::IsGateShut() const { return gateKey && gateFence && !gateFence->IsOpened(); }
void SurrealBlob::DropKey() { Instantiate(gateKey, Position(), {}, object->Parent()); }

// Riviz

bool SurrealBlob::CanDoRivizScene() {
    // The test of rivizSceneTriggered keeps further hits from starting a running scene again.
    return exploreFriendScene && exploreFriend && !rivizSceneTriggered && SaveManager::IsRivizInShattered() && !Story::rivizJoinedPostBlob &&
           !PartnerManager::IsCurrentPartner("ExploreFriend");
}

void SurrealBlob::StartRivizScene(bool stompPlayer) {
    if (!CanDoRivizScene()) return;
    rivizSceneTriggered = true;
    // It may have followed him far away from where Riviz comes, so the view goes back there with it, and he stays.
    ScenePlayer::EnablePlayerControl(false, this);
    SceneCamera::SetCameraTarget(object);
    Begin(isWatched, [this] { LetPlayerGo(); });
    if (stompPlayer && ScenePlayer::playerControl) ScenePlayer::playerControl->ForceStompPlayer();
    else hittable = false;
    if (OwnCollider()) col->isTrigger = true;
    aggro = false;
    Begin(isInScene, [this] { EndRivizScene(); });
    PlayRivizScene(stompPlayer);
}

void SurrealBlob::LetPlayerGo() {
    SceneCamera::SetCameraTargetToPlayer();
    ScenePlayer::EnablePlayerControl(true, this);
}

// Undoes what StartRivizScene changed, both when Riviz has landed and when the scene breaks off.
// View and control belong to isWatched and aren't touched.
void SurrealBlob::EndRivizScene() {
    rivizSceneTriggered = moveToScenePoint = false;
    if (OwnCollider()) col->isTrigger = false;
    hittable = true;
    aggro = true;
    if (exploreFriend) exploreFriend->object->SetActive(false);
}

Routine SurrealBlob::PlayRivizScene(bool stompPlayer) {
    if (stompPlayer && ScenePlayer::playerControl) ScenePlayer::playerControl->ForceStompPlayer();
    co_await Seconds(1);
    // Without a scene point, or within minHopDistance of it, the hop is skipped and the bite is
    // prepared on the spot.
    const bool isFar = rivizScenePoint && Distance(Position(), rivizScenePoint->Position()) > minHopDistance;
    if (OwnAnimator()) animator->CrossFade(isFar ? "HopToScenePoint" : "ExploreFriendPreBite");
}

void SurrealBlob::Frame() {
    Base::Frame();
    if (!moveToScenePoint || !rivizScenePoint) return;
    const Vector3 point = rivizScenePoint->Position();
    // Covers a share of what is left: at speed 10 and frames of 0.02 seconds a fifth, so 5 away
    // becomes 4, then 3.2. The clamp prevents overshooting in frames longer than 0.1 seconds.
    // Riviz's arrival ends the pull, not the blob's own.
    SetPosition(Blend(Position(), point, std::clamp(Clock::FrameTime() * hopToScenePointSpeed, 0.0f, 1.0f)));
    if (exploreFriend && Distance(exploreFriend->Position(), point) < 1) moveToScenePoint = false;
}

void SurrealBlob::TriggerRivizPathStart() {
    exploreFriend->ChangeLayer(0);
    exploreFriend->object->SetActive(true);
    exploreFriend->NavigatePath(exploreFriendStartPath);
    exploreFriend->SayDialogAsynch(exploreFriendAsynchDialogKey);
}

void SurrealBlob::OnExploreFriendLand() {
    exploreFriend->CancelMyDialogs();
    // The bubble of Riviz's call would hang in front of what she does.
    exploreFriend->StopAsynchDialogs();
    isInScene.End();
    // Until it has swallowed her.
    Begin(isWatched, 0.8f, [this] { LetPlayerGo(); });
    // Ending isInScene has just run EndRivizScene, which cleared this flag and hid Riviz. Unless
    // it is set again, Kill would leave her inside and the scene could start anew.
    rivizSceneTriggered = true;
    if (OwnAnimator()) animator->CrossFade("ExploreFriendBite");
    for (const Ref<FollowPlayer>& each : object->GetAllBelow<FollowPlayer>()) each->target = exploreFriend->object;
    // A scene begun by a nearly beaten player may find the blob at 40: it goes on with 10, while 6
    // would stay 6.
    health = std::min(health, minSceneHealth);
}

void SurrealBlob::FreeExploreFriend() {
    exploreFriend->SetPosition(eyeJumpPoint->Position());
    exploreFriend->object->SetActive(true);
    // Taken off its parent before Base::Kill, so that the landing place doesn't depend on the
    // blob.
    rivizLandPoint->SetParent(nullptr);
    exploreFriend->jumpDownTarget = rivizLandPoint;
    if (postDeathExploreFriendScene) exploreFriend->PlayScene(postDeathExploreFriendScene);
}

// Fight

void SurrealBlob::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (introNotice && OwnAnimator()) animator->SetTrigger("notice");
    introNotice = false;
}

void SurrealBlob::ContactStay(Ref<Collider> other) {
    // A touch that would kill him begins the scene instead.
    if (ShouldDealTouchDamage(other) && CanDoRivizScene()) {
        const Ref<Player> hurt = other->Get<Player>();
        // With a touchDamage of 2 and 1 health left, he is raised to 3, the touch takes him down
        // to 1, and OnDealDamage starts the scene because 2 >= 1.
        if (hurt && touchDamage >= hurt->health) hurt->SetHealthQuiet(touchDamage + 1);
    }
    Base::ContactStay(other);
}

void SurrealBlob::OnDealDamage() {
    Base::OnDealDamage();
    // The damage is already dealt, so this asks whether one more touch would kill him.
    if (ScenePlayer::player && touchDamage >= ScenePlayer::player->health) StartRivizScene(true);
}

bool SurrealBlob::TakeDamage(int damage) {
    if (!Base::TakeDamage(damage)) return false;
    // The blow may have killed and destroyed the blob, hence the test of object.
    if (object && health <= minSceneHealth) StartRivizScene(false);
    return true;
}

void SurrealBlob::Kill() {
    // Read before isInScene ends, because EndRivizScene clears the flag.
    const bool hasFriend = rivizSceneTriggered && exploreFriend;
    // Killed before Riviz was there, the blob must not take her along.
    isInScene.End();
    if (hasFriend) FreeExploreFriend();
    else if (exploreFriendScene && IsGateShut()) DropKey();
    Base::Kill();
}

// Before its gate, which goes at once if it is open.
REGISTER_COMPONENT(SurrealBlob,
                   FIELDS(exploreFriendScene, exploreFriend, exploreFriendStartPath, eyeJumpPoint, rivizScenePoint, rivizLandPoint, postDeathExploreFriendScene,
                          minHopDistance, hopToScenePointSpeed, exploreFriendAsynchDialogKey, keyItem, minSceneHealth, gateKey, gateFence),
                   OPERATIONS(MoveToScenePoint, TriggerRivizPathStart, OnExploreFriendLand), ORDER(-1))
