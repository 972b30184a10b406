#include "game/story/country/TutorialSquirrel.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"

/// Its speed counts for a frame of this length.
static constexpr float FramesPerSecond = 60;
/// The squirrel runs on when the player is this far ahead of it.
static constexpr float Lead = 2;

void TutorialSquirrel::Frame() {
    // Without Base::Frame(): that one waits for the player to come near.
    if (!player) return;
    const float playerX = player->Position().x;
    if (isMoving && playerX < Position().x) return SetRun(false);
    if (!isMoving && playerX > Position().x + Lead) SetRun(true);
    if (isMoving) SetPosition(Position() + Vector3(runSpeed * FramesPerSecond * Clock::FrameTime() * (runLeft ? -1.0f : 1.0f), 0));
}

REGISTER_COMPONENT(TutorialSquirrel)
