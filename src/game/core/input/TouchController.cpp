#include "game/core/input/TouchController.h"

#include <algorithm>

#include "engine/canvas/CanvasRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/input/AnywhereJoystick.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/screens/PauseController.h"

namespace {
/// Shorter than this, a frame says little about a finger's speed.
constexpr float SpeedSampleTime = 0.01f;
constexpr size_t SpeedSamples = 4;

float PercentOfScreen(Vector2 way) { return way.Length() / static_cast<float>(Screen::Height()) * 100; }
}

void TouchController::FirstFrame() {
    anywhereJoystick = object->GetBelow<AnywhereJoystick>();
    if (const Ref<Object> player = Object::FindByTag("Player")) playerControl = player->Get<PlayerControl>();
    if (const Ref<Object> root = object->Child("Hud")) hud = root->Get<CanvasRect>();
}

void TouchController::StopJoystick() { anywhereJoystick->StopJoystick(); }

void TouchController::Frame() {
    // Fingers in the settings mean those.
    if (!touchEnabled || PauseController::isPaused || GameController::settingsOpen) return;
    if (std::exchange(isActionButtonPressed, false)) VirtualInput::TriggerButton("Action");

    const std::vector<Touch> touches = Input::Touches();
    // Some may have left while the game was paused.
    std::erase_if(fingers, [&](const auto& finger) {
        return std::none_of(touches.begin(), touches.end(), [&](const Touch& touch) { return touch.id == finger.first; });
    });
    for (const Touch& touch : touches) Follow(TouchInput(touch));
}

void TouchController::Follow(const OnscreenInput& touch) {
    const int id = touch.GetId();
    const Vector2 position = touch.GetPosition();
    switch (touch.GetPhase()) {
        case OnscreenInput::Phase::Began: fingers[id] = {Clock::Time(), position, position}; return;
        case OnscreenInput::Phase::Moved:
        case OnscreenInput::Phase::Stationary: return Drag(touch);
        case OnscreenInput::Phase::Ended: End(touch); break;
        case OnscreenInput::Phase::Canceled: ReleaseJoystick(touch); break;
    }
    fingers.erase(id);
}

void TouchController::Drag(const OnscreenInput& touch) {
    Finger& finger = fingers[touch.GetId()];
    MeasureSpeed(finger, touch.GetPosition());
    if (IsJoystickHeldByOther(touch.GetId())) return;
    if (PercentOfScreen(touch.GetPosition() - finger.startingPoint) < tapDistanceThreshold) return;
    finger.assignment = TouchAssignment::Joystick;
    anywhereJoystick->MoveWithTouch(touch);
}

void TouchController::MeasureSpeed(Finger& finger, Vector2 position) {
    const Vector2 way = position - finger.previousPoint;
    finger.previousPoint = position;
    // While time stands still there is no speed to be had.
    if (Clock::FrameTime() <= 0 || Clock::Time() - finger.lastFrameSpeedTime <= SpeedSampleTime) return;
    finger.lastFrameSpeedTime = Clock::Time();
    finger.lastFrameSpeed.push_back(way.Length() / Clock::FrameTime());
    if (finger.lastFrameSpeed.size() > SpeedSamples) finger.lastFrameSpeed.pop_front();
}

bool TouchController::IsJoystickHeldByOther(int id) const {
    return std::any_of(fingers.begin(), fingers.end(),
                       [id](const auto& each) { return each.first != id && each.second.assignment == TouchAssignment::Joystick; });
}

void TouchController::ReleaseJoystick(const OnscreenInput& touch) {
    Finger& finger = fingers[touch.GetId()];
    if (finger.assignment != TouchAssignment::Joystick) return;
    anywhereJoystick->MoveWithTouch(touch);
    finger.assignment = TouchAssignment::None;
}

void TouchController::End(const OnscreenInput& touch) {
    ReleaseJoystick(touch);
    Finger& finger = fingers[touch.GetId()];
    const float elapsed = Clock::Time() - finger.startTime;
    const Vector2 way = touch.GetPosition() - finger.startingPoint;
    const float distance = PercentOfScreen(way);
    if (elapsed <= tapTimeThreshold && distance < tapDistanceThreshold) {
        Tap(touch);
    } else if (elapsed < swipeTimeThreshold && distance >= swipeDistanceThreshold && WasFast(finger, touch.GetId())) {
        finger.assignment = TouchAssignment::DodgeRoll;
        if (playerControl) playerControl->DodgeRoll(Vector3(way));
    }
}

bool TouchController::WasFast(const Finger& finger, int id) const {
    const auto& speeds = finger.lastFrameSpeed;
    const float peak = speeds.empty() ? 0 : *std::max_element(speeds.begin(), speeds.end());
    Log::Message(std::to_string(id) + " Last frame speed: " + std::to_string(peak));
    return peak > swipeLastFrameSpeedThreshold;
}

void TouchController::Tap(const OnscreenInput& touch) {
    if (DialogManager::ProcessTouch(touch)) return;
    if (IsHudTouch(touch)) return IsHealthbarTouch(touch) ? GameController::ToggleInventory() : GameController::ProcessHudTouch(touch);

    const bool isAimed = playerControl && !touch.IsIndirect();
    Vector3 place, direction;
    if (isAimed) SceneCamera::mainCamera->ScreenToRay(touch.GetPosition(), place, direction);
    const bool mayTurn = isAimed && playerControl->PlayerControlEnabled() && !DialogManager::IsDialogRunning();
    const Ref<Interactive> meant = mayTurn ? FindWhoIsAt(place) : nullptr;
    if (meant) playerControl->FacePosition(meant->Position());
    const bool isTaken = Surroundings::SystemTriggerInteraction(meant);
    GameController::ProcessTouch(touch);
    if (playerControl && !isTaken) {
        if (isAimed) playerControl->FaceTouchDirectionObject(place);
        playerControl->attack();
    }
    VirtualInput::TriggerButton("Action");
    isActionButtonPressed = true;
    VirtualInput::SetInputToTouch(touch.IsIndirect());
}

Ref<Interactive> TouchController::FindWhoIsAt(const Vector3& place) {
    Ref<Interactive> meant;
    // In units of the scene: about as far as a finger misses its aim.
    float nearest = 1;
    for (const Ref<Interactive>& each : Object::FindAll<Interactive>()) {
        // An object's place is at its feet, and one taps at the middle of the body.
        const float distance = Distance(Vector2(place), Vector2(each->Position()) + Vector2(0, 0.7f));
        if (distance >= nearest || !each->canInteract || !each->PlayerInInteractionRange()) continue;
        nearest = distance;
        meant = each;
    }
    return meant;
}

bool TouchController::IsHudTouch(const OnscreenInput& touch) const {
    if (touch.IsIndirect() || disableHudTouch || EDITOR_DISABLE_HUD_TOUCH || !hud) return false;
    return touch.GetPosition().y > hud->Position().y + (HudController::GetYOffset() - healthbarScreenHeight) * HudScale();
}

bool TouchController::IsHealthbarTouch(const OnscreenInput& touch) const {
    return IsHudTouch(touch) && touch.GetPosition().y < hud->Position().y + HudController::GetYOffset() * HudScale();
}

float TouchController::HudScale() { return GameController::GetCanvasScale() * HudController::currentHudScale; }

REGISTER_COMPONENT(TouchController, FIELDS(EDITOR_DISABLE_HUD_TOUCH, tapTimeThreshold, swipeTimeThreshold, tapDistanceThreshold, swipeDistanceThreshold,
                                           swipeLastFrameSpeedThreshold, healthbarScreenHeight))
