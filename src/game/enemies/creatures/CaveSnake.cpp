/*
 * Takes the snake through running, tiring and sleeping with one coroutine, which starts afresh
 * when something disturbs it. Noticing the player, being hit and dealing damage all lead to
 * StartRunCycle, and so does Frame while the snake tires with its target still near. Sleep is a
 * runSpeed of 0 with no target.
 */
#include "game/enemies/creatures/CaveSnake.h"

#include <algorithm>
#include <limits>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

void CaveSnake::Initialize() {
    if (init) return;
    init = true;
    forgetRange = std::numeric_limits<float>::infinity();
    stayWithinNoticeRange = false;
    // This must come before runSpeed is zeroed below. The init guard serves the same end: a second
    // pass would store 0 as the original speed, and the snake could not run again.
    originalRunSpeed = runSpeed;
    previosPos = Position();
    // It was asleep before anyone came.
    runSpeed = 0;
}

void CaveSnake::Enabled() {
    Base::Enabled();
    Initialize();
    SetLanternRange();
}

void CaveSnake::FirstFrame() {
    Base::FirstFrame();
    Initialize();
    // With the scene's first objects there was no player yet.
    SetLanternRange();
}

void CaveSnake::SetLanternRange() {
    if (ScenePlayer::player) noticeRange = std::max(ScenePlayer::player->GetLanternRadius(), 0.0f);
}

void CaveSnake::Frame() {
    Base::Frame();
    // At least half a second lies between two turns, so a zigzag run doesn't make the sprite
    // flicker.
    if (running && Clock::Time() - lastFlipTime > 0.5f && GetSpriteRenderer()) {
        spriteRenderer->flipX = Position().x > previosPos.x;
        lastFlipTime = Clock::Time();
    }
    if (fallingAsleep && ShouldStillPanic()) {
        RunAgain();
        StartRunCycle();
    }
    previosPos = Position();
}

// Panic

void CaveSnake::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (anim) {
        anim->ResetTrigger("startle");
        anim->SetTrigger("startle");
    }
    AudioManager::PlaySound(startleSoundEffect);
    StartRunCycle();
}

bool CaveSnake::TakeDamage(int damage) {
    StartRunCycle();
    return Base::TakeDamage(damage);
}

void CaveSnake::OnDealDamage() {
    RunAgain();
    AudioManager::PlaySound(startleSoundEffect);
    StartRunCycle();
}

bool CaveSnake::ShouldStillPanic() const { return target && Distance(Position(), target->Position()) < noticeRange; }

void CaveSnake::RunAgain() {
    if (!anim) return;
    anim->ResetTrigger("runAgain");
    anim->SetTrigger("runAgain");
}

void CaveSnake::StartRunCycle() {
    // A cycle still under way would otherwise put the snake to sleep in the middle of the new one.
    runToSleepCoroutine.Stop();
    runToSleepCoroutine = RunToSleep();
}

// With the default times and an original speed of 4, the snake runs at 4 for 5 seconds and at 2
// for 5 more, then stops, 10 seconds after the last disturbance.
Routine CaveSnake::RunToSleep() {
    if (anim) {
        anim->ResetTrigger("sleepRun");
        anim->ResetTrigger("fallAsleep");
    }
    running = true;
    runSpeed = originalRunSpeed;
    co_await Seconds(SLEEP_RUN_TIME);

    fallingAsleep = true;
    if (anim) {
        anim->ResetTrigger("runAgain");
        anim->SetTrigger("sleepRun");
    }
    runSpeed = originalRunSpeed / 2;
    co_await Seconds(FALL_ASLEEP_TIME);

    if (anim) anim->SetTrigger("fallAsleep");
    FallAlseep();
}

void CaveSnake::FallAlseep() {
    target = nullptr;
    running = false;
    fallingAsleep = false;
    runSpeed = 0;
}

void CaveSnake::Disabled() {
    Base::Disabled();
    // FallAlseep zeroes runSpeed, so the original speed has to be stored first, even if nothing
    // else has run yet.
    Initialize();
    runToSleepCoroutine.Stop();
    if (!anim) anim = object->GetBelow<Animator>(true);
    if (anim) {
        anim->ResetTrigger("immediateSleep");
        anim->SetTrigger("immediateSleep");
    }
    FallAlseep();
}

REGISTER_COMPONENT(CaveSnake, FIELDS(startleSoundEffect, SLEEP_RUN_TIME, FALL_ASLEEP_TIME), OPERATIONS(FallAlseep))
