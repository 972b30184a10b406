/*
 * Plays a fight through an injected gamepad. Play runs one frame: it lets go of both buttons, has
 * Act choose a way and perhaps press one, steers, and counts a hit if health has dropped.
 */
#include "game/bosses/Swordsman.h"

#include "engine/core/Clock.h"
#include "engine/input/Input.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void Swordsman::Play() {
    const int health = ScenePlayer::player->health;
    Input::InjectKey("gamepad/south", false);
    Input::InjectKey("gamepad/east", false);
    Vector2 way;
    if (ScenePlayer::PlayerControlEnabled()) way = Act();
    else Input::InjectKey("gamepad/south", Clock::FrameCount() % 30 < 2);
    // Pinned to the ground, he tries to walk before he rolls.
    const bool& isPinned = ScenePlayer::playerControl->isBound;
    // The flag's own address serves as the key. Rolling starts 0.35 + 0.5 = 0.85 seconds after he
    // was first seen pinned, and getting free forgets that moment.
    if (!isPinned) Forget(&isPinned);
    else if (HasNoticed(&isPinned, 0.5f)) Roll();
    Steer(way.Length() > 1 ? way.Normalized() : way);
    game.RunFrames(1);
    if (ScenePlayer::player && ScenePlayer::player->health < health) ++hitsTaken;
}

void Swordsman::Steer(Vector2 way) { Input::InjectAxis("gamepad/leftStick", way); }

bool Swordsman::HasNoticed(const void* what, float secondsAgo) {
    constexpr float Reaction = 0.35f;
    // emplace keeps the time already stored, so asking again doesn't start the wait anew; only
    // Forget does.
    return Clock::Time() - firstSeen.emplace(what, Clock::Time()).first->second >= Reaction + secondsAgo;
}

bool Swordsman::Slash() {
    if (Clock::Time() < nextSlash) return false;
    Input::InjectKey("gamepad/south", true);
    nextSlash = Clock::Time() + 0.25f;
    ++slashes;
    return true;
}

void Swordsman::Roll() {
    if (Clock::Time() < nextRoll) return;
    Input::InjectKey("gamepad/east", true);
    nextRoll = Clock::Time() + 0.6f;
}

void Swordsman::LetGo() {
    Input::InjectKey("gamepad/south", false);
    Input::InjectKey("gamepad/east", false);
    Input::InjectAxis("gamepad/leftStick", {});
}
