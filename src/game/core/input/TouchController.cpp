/*
 * While play isn't paused, each frame notes where every finger has been and then decides by the
 * touch's phase what it does. A finger that moves far enough drags the joystick; one that is
 * lifted is measured by time and distance and becomes a tap, a dodge roll or neither. Trace has to
 * run before Follow, since End measures with the newest place of the trail. The entries in
 * `fingers` last from frame to frame, and their assignment keeps the joystick with one finger at a
 * time.
 */
#include "game/core/input/TouchController.h"

#include <algorithm>

#include "engine/canvas/CanvasRect.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/entities/Hittable.h"
#include "game/core/input/AnywhereJoystick.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/screens/PauseController.h"

namespace {
/// The way of a shorter time says little about a finger's speed.
constexpr double SpeedSampleTime = 0.01;
/// How much of a stroke counts as its end.
constexpr double TrailTime = 0.1;
/// An object's place is at its feet, and one taps at the middle of the body.
constexpr Vector3 FeetToMiddle(0, 0.7f, 0);

// The height is the measure in both directions, so a way sideways counts as much as one upright:
// 54 pixels on a screen 1080 high are 5 percent either way.
float PercentOfScreen(Vector2 way) { return way.Length() / static_cast<float>(Screen::Height()) * 100; }
}

void TouchController::FirstFrame() {
    // The joystick is used without a check further down, so it has to be found here. Player and
    // HUD may be missing: whoever needs them asks first.
    anywhereJoystick = object->GetBelow<AnywhereJoystick>();
    if (const Ref<Object> player = Object::FindByTag("Player")) playerControl = player->Get<PlayerControl>();
    if (const Ref<Object> root = object->Child("Hud")) hud = root->Get<CanvasRect>();
}

void TouchController::StopJoystick() { anywhereJoystick->StopJoystick(); }

void TouchController::Frame() {
    // Fingers in the settings mean those.
    if (!touchEnabled || PauseController::isPaused || GameController::settingsOpen) return;
    // Presses Action a second time for the last tap. The exchange clears the flag, so each tap is
    // repeated once, and TriggerButton leaves a button alone that is already Pressed. During a
    // pause the flag waits, because the return above comes first.
    if (std::exchange(isActionButtonPressed, false)) VirtualInput::TriggerButton("Action");

    const std::vector<Touch> touches = Input::Touches();
    // Some may have left while the game was paused.
    std::erase_if(fingers, [&](const auto& finger) {
        // An entry left behind with the joystick assigned would keep all other fingers from it.
        return std::none_of(touches.begin(), touches.end(), [&](const Touch& touch) { return touch.id == finger.first; });
    });
    for (const Touch& touch : touches) {
        Trace(touch);
        Follow(TouchInput(touch));
    }
}

// Adds the new places to the trail and drops the old end. With the newest at 1.00 s, places at
// 0.80, 0.85, 0.92 and 1.00 lose only the first: 0.85 is older than 0.90 but stays as the point
// from which the finger came.
void TouchController::Trace(const Touch& touch) {
    // Without a place there is nothing to add, and `trail.back()` below needs at least one.
    if (touch.places.empty()) return;
    // Replaces the whole entry, so an id that is used again begins with an empty trail and no
    // assignment.
    if (touch.phase == Touch::Phase::Began) fingers[touch.id] = {touch.places.front()};
    std::vector<Touch::Place>& trail = fingers[touch.id].trail;
    for (const Touch::Place& place : touch.places) {
        // Some devices tell all places of a frame at once, with one time for them: it is that of the last place.
        if (!trail.empty() && trail.back().time == place.time) trail.pop_back();
        trail.push_back(place);
    }
    // One more stays, from which it came.
    const double oldest = trail.back().time - TrailTime;
    while (trail.size() > 2 && trail[1].time < oldest) trail.erase(trail.begin());
}

void TouchController::Follow(const OnscreenInput& touch) {
    switch (touch.GetPhase()) {
        case OnscreenInput::Phase::Began: return;
        case OnscreenInput::Phase::Moved:
        // A resting finger is handled like a moving one, so the joystick hears of it in each
        // frame.
        case OnscreenInput::Phase::Stationary: return Drag(touch);
        case OnscreenInput::Phase::Ended: End(touch); break;
        // A canceled touch only lets go of the joystick; it never becomes a tap or a roll.
        case OnscreenInput::Phase::Canceled: ReleaseJoystick(touch); break;
    }
    // Only the phases that end a touch get here. The others return, since the start and the trail
    // are still needed.
    fingers.erase(touch.GetId());
}

void TouchController::Drag(const OnscreenInput& touch) {
    Finger& finger = fingers[touch.GetId()];
    if (IsJoystickHeldByOther(touch.GetId())) return;
    // The way counts from where the finger came down: with a threshold of 2, the first 20 pixels
    // on a screen 1000 high don't move the joystick.
    if (PercentOfScreen(touch.GetPosition() - finger.start.position) < tapDistanceThreshold) return;
    finger.assignment = TouchAssignment::Joystick;
    anywhereJoystick->MoveWithTouch(touch);
}

// The asking finger is passed over, so the one that holds the joystick may go on dragging.
bool TouchController::IsJoystickHeldByOther(int id) const {
    return std::any_of(fingers.begin(), fingers.end(),
                       [id](const auto& each) { return each.first != id && each.second.assignment == TouchAssignment::Joystick; });
}

void TouchController::ReleaseJoystick(const OnscreenInput& touch) {
    Finger& finger = fingers[touch.GetId()];
    if (finger.assignment != TouchAssignment::Joystick) return;
    // The touch is in its Ended or Canceled phase now, which tells the joystick that the finger is
    // gone.
    anywhereJoystick->MoveWithTouch(touch);
    finger.assignment = TouchAssignment::None;
}

void TouchController::End(const OnscreenInput& touch) {
    // Comes first, because a swipe has usually passed for a drag on its way and then holds the
    // joystick.
    ReleaseJoystick(touch);
    Finger& finger = fingers[touch.GetId()];
    if (finger.trail.empty()) return;
    const double elapsed = finger.trail.back().time - finger.start.time;
    const Vector2 way = touch.GetPosition() - finger.start.position;
    const float distance = PercentOfScreen(way);
    // With thresholds of 0.5 s and 2 percent for a tap, 0.4 s and 9 percent for a swipe, a touch
    // of 0.3 s is a tap after 1 percent, may be a swipe after 12, and is neither after 5.
    if (elapsed <= tapTimeThreshold && distance < tapDistanceThreshold) {
        Tap(touch);
    } else if (elapsed < swipeTimeThreshold && distance >= swipeDistanceThreshold) {
        const float speed = MeasureSpeed(finger);
        Log::Message(std::to_string(touch.GetId()) + " Last frame speed: " + std::to_string(speed));
        // A small picture has fewer pixels for the same stroke.
        const float size = static_cast<float>(std::min(Screen::Width(), Screen::Height())) / 720;
        // The size only ever lowers the demand: with 360 pixels on the shorter side 3400 becomes
        // 1700, with 1440 it stays 3400.
        if (speed <= swipeLastFrameSpeedThreshold * std::min(size, 1.0f)) return;
        finger.assignment = TouchAssignment::DodgeRoll;
        if (playerControl) playerControl->DodgeRoll(Vector3(way));
    }
}

// The trail must not be empty; End sees to that.
float TouchController::MeasureSpeed(const Finger& finger) {
    const auto speed = [](const Touch::Place& from, const Touch::Place& to) {
        // The lower limit on the time keeps two places with the same time from dividing by zero.
        return Distance(from.position, to.position) / static_cast<float>(std::max(to.time - from.time, SpeedSampleTime));
    };
    // All of it was told at once: nothing is known of its speed but that it was short.
    if (finger.trail.back().time - finger.start.time <= SpeedSampleTime) return speed(finger.start, finger.trail.back());
    float greatest = 0;
    Touch::Place from = finger.trail.front();
    for (const Touch::Place& to : finger.trail) {
        // `from` stays where it is, so short pieces are added to the next one: of places at 0, 5
        // and 16 ms, the speed is taken from 0 to 16.
        if (to.time - from.time <= SpeedSampleTime) continue;
        greatest = std::max(greatest, speed(from, to));
        from = to;
    }
    return greatest;
}

void TouchController::Tap(const OnscreenInput& touch) {
    // Whoever takes the tap first ends it: a dialog, then the HUD, and only then the world.
    if (DialogManager::ProcessTouch(touch)) return;
    if (IsHudTouch(touch)) return IsHealthbarTouch(touch) ? GameController::ToggleInventory() : GameController::ProcessHudTouch(touch);

    // An indirect touch points at no spot on the screen. `place` is filled only when isAimed is
    // true, and each use of it below depends on that.
    const bool isAimed = playerControl && !touch.IsIndirect();
    Vector3 place, direction;
    if (isAimed) SceneCamera::mainCamera->ScreenToRay(touch.GetPosition(), place, direction);
    const bool mayTurn = isAimed && playerControl->PlayerControlEnabled() && !DialogManager::IsDialogRunning();
    const Ref<Interactive> meant = mayTurn ? FindWhoIsAt(place) : nullptr;
    // Somebody to talk to goes before an enemy, even if the enemy is nearer to the finger.
    if (meant) playerControl->FacePosition(meant->Position());
    // Who taps on an enemy doesn't want to read what he happens to look at.
    else if (const Ref<Hittable> target = mayTurn && playerControl->CanAttack() ? FindTargetAt(place) : nullptr)
        playerControl->FacePosition(target->Position());
    const bool isTaken = Surroundings::SystemTriggerInteraction(meant);
    GameController::ProcessTouch(touch);
    // A tap that set off an interaction doesn't slash as well.
    if (playerControl && !isTaken) {
        if (isAimed) playerControl->FaceTouchDirectionObject(place);
        playerControl->attack();
    }
    VirtualInput::TriggerButton("Action");
    isActionButtonPressed = true;
    VirtualInput::SetInputToTouch(touch.IsIndirect());
}

// Needs playerControl, which Tap has checked. A target must be nearer to the finger than the
// hero's own middle and nearer than 1: a tap 0.4 from the hero passes over an enemy 0.6 away from
// it.
Ref<Hittable> TouchController::FindTargetAt(const Vector3& place) const {
    const auto distance = [&place](const Component& each) { return Distance(Vector2(place), Vector2(each.Position() + FeetToMiddle)); };
    Ref<Hittable> target;
    // A finger on the hero himself means nothing beside him.
    float nearest = std::min(distance(*playerControl), 1.0f);
    for (const Ref<Hittable>& each : Object::FindAll<Hittable>()) {
        // Of a cut bush only the stump is left.
        const Ref<Collider> body = each->Get<Collider>();
        if (!body || !body->IsEnabled()) continue;
        // The reach is measured from feet to feet, the aim from the finger to the middle of the
        // body.
        if (each->Get<Player>() || Distance(each->Position(), playerControl->Position()) > playerControl->ATTACK_RADIUS || distance(*each) >= nearest) continue;
        nearest = distance(*each);
        target = each;
    }
    return target;
}

Ref<Interactive> TouchController::FindWhoIsAt(const Vector3& place) {
    Ref<Interactive> meant;
    // In units of the scene: about as far as a finger misses its aim.
    float nearest = 1;
    for (const Ref<Interactive>& each : Object::FindAll<Interactive>()) {
        const float distance = Distance(Vector2(place), Vector2(each->Position() + FeetToMiddle));
        // Who can't be spoken to now is left out before he can displace somebody farther off who
        // can.
        if (distance >= nearest || !each->canInteract || !each->PlayerInInteractionRange()) continue;
        nearest = distance;
        meant = each;
    }
    return meant;
}

bool TouchController::IsHudTouch(const OnscreenInput& touch) const {
    if (touch.IsIndirect() || disableHudTouch || EDITOR_DISABLE_HUD_TOUCH || !hud) return false;
    // All that lies above this height belongs to the HUD. If the HUD stood at 0 with an offset of
    // 900, a health bar of 50 and a scale of 2, it would begin at 1700.
    return touch.GetPosition().y > hud->Position().y + (HudController::GetYOffset() - healthbarScreenHeight) * HudScale();
}

bool TouchController::IsHealthbarTouch(const OnscreenInput& touch) const {
    // The lowest strip of the HUD: from 1700 to 1800 with the same numbers.
    return IsHudTouch(touch) && touch.GetPosition().y < hud->Position().y + HudController::GetYOffset() * HudScale();
}

float TouchController::HudScale() { return GameController::GetCanvasScale() * HudController::currentHudScale; }

REGISTER_COMPONENT(TouchController, FIELDS(EDITOR_DISABLE_HUD_TOUCH, tapTimeThreshold, swipeTimeThreshold, tapDistanceThreshold, swipeDistanceThreshold,
                                           swipeLastFrameSpeedThreshold, healthbarScreenHeight))
