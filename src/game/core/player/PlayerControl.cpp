/*
 * Walks and faces the player's character, and decides whether he may be moved at all. Each physics
 * step reads the stick into inputX and inputY, pushes the body if he is free or a scene forces
 * him, turns him, and then updates jump, animation, bonds and trail. Control is taken by claims,
 * while short states such as waking or jumping block it without one. Init gathers the parts that
 * all this works on and must run before them.
 */
#include "game/core/player/PlayerControl.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/StepSounds.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"

namespace {
const std::string SavedBoost = "PlayerSpeedBoostTime";
}

void PlayerControl::FirstFrame() { Init(); }

void PlayerControl::Init() {
    // Runs once, whoever comes first: WakeFromKo and FacePosition call it too, as they may be
    // needed before the first frame.
    if (std::exchange(initialized, true)) return;
    myBody = Get<Body>();
    playerScript = Get<Player>();
    anim = object->GetBelow<Animator>();
    dustPrefab = defaultDustPrefab;

    // "Sprite" must exist with its renderer below him, while "Prop", "Shadow" and the modifyer may
    // be absent.
    const Ref<Object> sprite = object->Child("Sprite");
    spriteRenderer = sprite->Get<SpriteRenderer>();
    prop = sprite->Child("Prop");
    if (prop) propRenderer = prop->Get<SpriteRenderer>();
    shadowObject = object->Child("Shadow");
    if (shadowObject) {
        shadowRenderer = shadowObject->Get<SpriteRenderer>();
        originalShadwOffset = shadowObject->LocalPosition().y;
    }
    spriteModifyer = object->GetBelow<SpriteRendererModifyer>();
    if (spriteModifyer) originalSpriteModifyerValue = spriteModifyer->orderModifyer;

    isNoBindCharmEquipped = InventoryManager::IsItemEquipped(InventoryManager::Item_NoBindCharm);
    RefreshCanDeflectProjectiles();
    RefreshSlashDamage();
    RefreshSlashPrefabIndex();
    CheckForSavedSpeedBoost();
}

void PlayerControl::PhysicsStep() {
    // The input is stored before anything else, because GetMoveVector and UpdateDirection below
    // work with these values.
    const Vector2 stick = GameController::GetJoystickVector();
    inputX = stick.x;
    // While the stick chooses an answer, it doesn't let him walk up or down.
    const bool isChoosing = VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller && DialogManager::IsAsking();
    inputY = isChoosing ? 0 : stick.y;
    // A forced movement goes past CanMove, so a scene can walk him while control is taken from
    // him. If neither holds, he also keeps the direction he last had.
    if (isForceMovement || CanMove()) {
        myBody->AddForce(GetMoveVector());
        UpdateDirection({inputX, inputY});
    }
    UpdateJumpDown();
    ShowMovement();
    UpdateBoundExit();
    UpdateTrail();
    UpdateDisengage();
    KeepNearTarget3D();
}

void PlayerControl::Frame() { UpdateRoll(); }
void PlayerControl::LateFrame() { UpdateHeldItem(); }

// When he can be moved

bool PlayerControl::PlayerControlEnabled() const {
    return playerControlEnabled && !IsBusy() && !GameController::settingsOpen && GameController::wayOut != GameController::WayOut::Quit;
}

bool PlayerControl::IsBusy() const { return jumpingDown || isWaking || holdingItem || isStowing || isPuttingMachineAway; }

// Stricter than PlayerControlEnabled: a slash, a roll, bonds or a prop in use stop his walking,
// though nobody has taken control.
bool PlayerControl::CanMove() const {
    return !isAttacking && !isAttackWalkCooldown && !isDodging && !isBound && PlayerControlEnabled() && !animationInteractionEngaged;
}

void PlayerControl::EnablePlayerControl(bool enable, Component* who) {
    // Each taker holds a claim of its own, so one giving control back doesn't free him while
    // another still holds it. A call without `who` is the story's claim, and only that one can end
    // a disengage. The flag is cleared before the event is raised, so a listener that calls this
    // again doesn't raise it twice.
    controlTakers.Set(who, !enable);
    if (!enable) return StopDodgeRoll();
    // When the story gives it back he gets up, too.
    if (!who && std::exchange(canDisengage, false)) disengageEvent.RaiseOnce();
}

void PlayerControl::DisableControlFor(float seconds) {
    StopDodgeRoll();
    // This makes him busy instead of claiming control, so it runs out by itself and nobody has to
    // give anything back.
    Begin(isWaking, seconds);
}

void PlayerControl::WakeFromKo(int animationIndex) {
    Init();
    const bool isNightmare = animationIndex == 2;
    // The trigger of the last hit may still be waiting, and would break off this animation.
    if (anim) anim->ResetTrigger("hit");
    SetPlayerAnimState(isNightmare ? "WakeFromKoNightmare" : "WakeFromKo1");
    FaceDirection(Direction::Down);
    // The lock has to outlast the animation chosen above: 4.5 seconds for index 2, and 6.5 for
    // every other index.
    DisableControlFor(isNightmare ? 4.5f : 6.5f);
}

void PlayerControl::EnableDisengage(const Listener<>& action) {
    canDisengage = true;
    disengageEvent.Add(action);
}

void PlayerControl::DisableDisengage() {
    canDisengage = false;
    disengageEvent.Clear();
}

void PlayerControl::UpdateDisengage() {
    // Reads the stick itself, since inputY is held at 0 while an answer is chosen. With a
    // threshold of 0.6, a push of exactly 0.6 isn't enough.
    if (!canDisengage || GameController::GetJoystickVector().Length() <= disengageThreshold) return;
    // Gives back only the story's claim and raises the event. Whoever else holds a claim still
    // keeps him from walking.
    EnablePlayerControl(true);
}

// Walking

Vector2 PlayerControl::GetMoveVector() const {
    Vector2 way = isForceMovement ? Vector2(forceMoveVector) : Vector2(inputX, inputY);
    if (IsMovement3D()) {
        const bool isTooFar = Distance(Position(), movementTarget3d->Position()) >= max3dTargetDistance;
        // At the greatest distance only the way back is cut, before the vector is turned, while
        // "up" still means towards the target: (0.5, -1) becomes (0.5, 0), so he can go on
        // sideways.
        if (isTooFar) way.y = std::max(way.y, 0.0f);
    }
    // The length of the vector counts: half a push at runSpeed 5 gives a force of 2.5, or 3.5 with
    // a boost of 2. A forced way isn't shortened to 1 either.
    return RotateVectorForMovementTarget(way) * (runSpeed + (isSpeedBoosted() ? runSpeedBoost : 0));
}

void PlayerControl::SetForceMovement(const Vector3& moveVector) {
    forceMoveVector = moveVector;
    isForceMovement = true;
}

void PlayerControl::ClearForceMovement() {
    forceMoveVector = {};
    isForceMovement = false;
}

void PlayerControl::StopPlayer() {
    // Stops him for this moment only: a forced movement stays on and pushes him again in the next
    // physics step.
    myBody->velocity = {};
    StopDodgeRoll();
}

void PlayerControl::ApplyForceToPlayer(Vector2 aForce) {
    if (myBody) myBody->AddForce(aForce);
}

Vector2 PlayerControl::GetPlayerVelocity() const { return myBody->velocity; }
bool PlayerControl::isMoving() const { return myBody->velocity.Length() >= 0.2f; }
// On an elevator his speed isn't his own running, so he shows no run and, through UpdateDirection,
// raises no dust.
bool PlayerControl::isRunning() const { return myBody->velocity.Length() >= animationRunSpeed && !onElevator; }
bool PlayerControl::AreEnemiesNearby(float distance) const { return GameTools::AreEnemiesNearby(Position(), distance); }

void PlayerControl::ShowMovement() {
    if (!anim) return;
    anim->SetBool("moving", isMoving());
    anim->SetBool("running", isRunning());
}

// Facing

void PlayerControl::UpdateDirection(Vector2 stick) {
    // A forced way wins over whatever is passed in, so Face can't turn him during one. Without any
    // way, the last direction stays: slashes and rolls need one even when he stands still.
    const Vector2 way = isForceMovement ? Vector2(forceMoveVector.Normalized()) : stick.Normalized();
    if (way != Vector2()) {
        direction2D = Vector3(way);
        direction = Vector3(RotateVectorForMovementTarget(way));
        if (isRunning()) MakeDust();
    }
    if (isForceMovement) SetAnimDirection(way.x, way.y);
    else if (stick != Vector2()) SetAnimDirection(stick.x, stick.y);
}

void PlayerControl::FacePosition(const Vector3& position) {
    Init();
    Vector2 way = position - Position();
    // Turned back into the stick's terms, because UpdateDirection turns it forward again. Without
    // this he would be turned twice in a 3D area and look past the position.
    if (IsMovement3D()) way = Rotated(way, -TargetAngle3D());
    Face(way);
}

void PlayerControl::Face(Vector2 way) {
    // Until it is read again, the stick doesn't turn him back: a slash may follow at once.
    StopCurrentMovementInput();
    UpdateDirection(way);
}

void PlayerControl::FaceDirection(Direction aDirection) { FacePosition(Position() + Vector3(WayTo(aDirection))); }

float PlayerControl::GetAngleFacing() const { return GameTools::GetAngleBetween({}, direction); }

void PlayerControl::SetAnimDirection(float aX, float aY) {
    if (!anim) return;
    anim->SetFloat("x", aX);
    anim->SetFloat("y", aY);
}

// Dust and steps

void PlayerControl::MakeDust() {
    // One cooldown serves dust and step sound. It begins even when both are off, and at 0.1
    // seconds it allows about ten a second.
    if (dustCooldown) return;
    if (dustEnabled && dustPrefab) {
        const Ref<Object> dust = Instantiate(dustPrefab, Position() + playerBaseOffset, Quaternion::AboutZ(GetAngleFacing()));
        // Behind him, also when he runs away from the camera.
        for (const Ref<Renderer>& each : dust->GetAllBelow<Renderer>()) {
            each->sortingLayer = spriteRenderer->sortingLayer;
            each->order = spriteRenderer->order - 1;
        }
    }
    Begin(dustCooldown, dustInterval);
    // An empty list silences him here altogether, even with StepSounds. Otherwise a random entry
    // stands in where the ground has no sound.
    if (!walkSoundsEnabled || walkSoundEffects.empty()) return;
    const Ref<StepSounds> steps = Get<StepSounds>();
    const Ref<AudioClip> step = steps ? steps->At(Position() + playerBaseOffset) : nullptr;
    AudioManager::PlaySound(step ? step : RandomTools::RandomEntry(walkSoundEffects), 0.7f);
}

// Speed boost

void PlayerControl::BoostSpeed(float aSeconds, bool quiet) {
    if (!quiet) playerScript->DoStatsUpEffect();
    // The rest must be read before the start time is overwritten. Boosts don't add up: one of 10
    // seconds, 6 seconds in, has 4 left, so a new one of 3 seconds still lasts 4.
    currentBoostSpeedDuration = std::max(aSeconds, GetRemainingSpeedBoostTime());
    lastSpeedBoostTime = Clock::Time();
}

float PlayerControl::GetRemainingSpeedBoostTime() const { return currentBoostSpeedDuration - (Clock::Time() - lastSpeedBoostTime); }

// May store a value below 0 when no boost runs; CheckForSavedSpeedBoost ignores it.
void PlayerControl::SaveSpeedBoost() { GameSystem::SetSessionFloat(SavedBoost, GetRemainingSpeedBoostTime()); }

void PlayerControl::CheckForSavedSpeedBoost() {
    const float left = GameSystem::GetSessionFloat(SavedBoost, -1);
    if (left <= 0) return;
    BoostSpeed(left, true);
    // Used up once read, or a later scene would start the same boost again.
    GameSystem::SetSessionFloat(SavedBoost, -1);
}

// The trail

void PlayerControl::UpdateTrail() {
    // Cuts only when there are more than trailLength points: 81 become 80, and the oldest goes. A
    // new point may then bring it back to 81 until the next step.
    if (HasTrailPoint(trailLength)) trailData.resize(static_cast<size_t>(trailLength));
    // Standing still adds nothing, so followers keep their distance instead of closing up on him.
    if (Distance(Position(), lastPos) <= trailSpacing) return;
    lastPos = Position();
    trailData.insert(trailData.begin(), {lastPos, currentFloor});
}

PlayerControl::PlayerTrailPoint PlayerControl::GetTrailPoint(int position) const {
    // Position 0 is the newest point, and smaller numbers aren't allowed. With no trail, the floor
    // of the answer is -1, not known.
    if (trailData.empty()) return {Position()};
    return HasTrailPoint(position) ? trailData[static_cast<size_t>(position)] : trailData.back();
}

void PlayerControl::OnFloorChange(int newFloor) {
    currentFloor = newFloor;
    // On arrival the trail begins a moment before he is told his floor.
    if (trailData.size() == 1) trailData.front().floor = newFloor;
    // When he walks to another floor, older points keep theirs, so the trail still tells where the
    // change was.
    if (!jumpingDown) return;
    // Nobody follows him through the air, to land on the floor that he has left.
    for (PlayerTrailPoint& each : trailData) each.floor = newFloor;
    WearJumpLayer();
}

void PlayerControl::WarpTrailData(const Vector3& oldPlayerPosition) {
    // Must be called after he has been moved: from (2, 0) to (10, 5), each point shifts by (8, 5)
    // and the trail keeps its shape. Floors stay as they were.
    for (PlayerTrailPoint& each : trailData) each.position += Position() - oldPlayerPosition;
}

REGISTER_COMPONENT(PlayerControl,
                   FIELDS(runSpeed, runSpeedBoost, animationRunSpeed, dodgeSpeed, dodgeDrag, dodgeInvinvibilityTime, dodgeTime, rollSoundEffect,
                          attackForwardSpeed, slashPrefabs, attackSoundEffect, targetAssitLayer, slashDistance, jumpDownSound, jumpDownLandSound,
                          jumpDownFallingSound, jumpDownLandingEffect, getItemSound, defaultDustPrefab, dustInterval, walkSoundEffects, playerBaseOffset,
                          max3dTargetDistance),
                   ORDER(-40))
