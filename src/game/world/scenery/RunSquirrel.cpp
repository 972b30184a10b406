/*
 * Runs the squirrel to one side at currentSpeed, either from the start or once the player is
 * within startRunRange. SetRun keeps the movement, the animation and the facing in step, while
 * Panic and TakeDamage raise the speed to postHitSpeed. Touching a Despawner destroys it, through
 * a trigger or a contact alike. The range follows the screen's orientation.
 */
#include "game/world/scenery/RunSquirrel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/save/StoryValues.h"
#include "game/world/scenery/Despawner.h"

void RunSquirrel::FirstFrame() {
    Base::FirstFrame();
    health = 99;
    currentSpeed = runSpeed;
    anim = object->GetBelow<Animator>();
    const Ref<Object> sprite = object->Child("Sprite");
    renderer = sprite ? sprite->Get<SpriteRenderer>() : nullptr;
    if (randomDirection) runLeft = RandomTools::RandomBool();
    if (renderer) renderer->flipX = runLeft && !(mode == Mode::Still && faceOpposite);
    player = Object::Find("Player");
    // Needs the animator and renderer found above. The field isMoving starts as true, so this call
    // is what makes a Still squirrel sit.
    SetRun(mode != Mode::Still);
    // Comes after currentSpeed was set to runSpeed, which would otherwise undo the faster pace.
    if (mode == Mode::Panic) Panic();

    // Saved before OnScreenReorient overwrites startRunRange. With the defaults, turning to
    // landscape gives 15 and turning back gives 5 again.
    originalRunRange = startRunRange;
    OnScreenReorient();
    SceneEvents::AddScreenReorientListener({this, &RunSquirrel::OnScreenReorient});
}

void RunSquirrel::OnScreenReorient() { startRunRange = GameTools::IsLandscape() ? landscapeStartRunRange : originalRunRange; }

void RunSquirrel::Frame() {
    // Without Base::Frame(): nothing else moves it.
    if (isMoving) {
        SetPosition(Position() + Vector3(currentSpeed * Clock::FrameTime() * (runLeft ? -1.0f : 1.0f), 0));
    } else if (player && Distance(Position(), player->Position()) < startRunRange) {
        SetRun(true);
    }
}

void RunSquirrel::SetRun(bool isRunning) {
    isMoving = isRunning;
    if (anim) anim->SetBool("running", isRunning);
    // Running drops any facing that faceOpposite gave it while it sat.
    if (isRunning && renderer) renderer->flipX = runLeft;
}

void RunSquirrel::Panic() {
    // The other modes have run since the first frame, so only a sitting squirrel has to be
    // started.
    if (mode == Mode::Still) SetRun(true);
    currentSpeed = postHitSpeed;
    AnimatorHit();
}

bool RunSquirrel::TakeDamage(int damage) {
    if (!Base::TakeDamage(damage)) return false;
    currentSpeed = postHitSpeed;
    Story::attackedSquirrel = true;
    return true;
}

void RunSquirrel::CheckAndDespawn(Ref<Collider> collider) {
    if (collider->object->Get<Despawner>()) object->Destroy();
}

void RunSquirrel::Disabled() {
    Base::Disabled();
    // The mode decides here, not isMoving: a Still squirrel is kept even if it has begun to run.
    if (mode != Mode::Still) object->Destroy();
}

REGISTER_COMPONENT(RunSquirrel, FIELDS(mode, runLeft, randomDirection, faceOpposite, runSpeed, postHitSpeed, startRunRange, landscapeStartRunRange),
                   OPERATIONS(Panic))
