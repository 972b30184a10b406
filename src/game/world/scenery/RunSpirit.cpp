/*
 * Waits until the spirit's position is in the camera's view, then moves it sideways each frame
 * until it reaches the despawn trigger. BeSeen switches from waiting to running and records the
 * sighting, and Vanish detaches the particles and destroys the object.
 */
#include "game/world/scenery/RunSpirit.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/scene/SceneCamera.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"
#include "game/world/conditions/SceneEnabler.h"
#include "game/world/looks/ParticleDeleter.h"

void RunSpirit::FirstFrame() {
    Base::FirstFrame();
    if (const Ref<Object> sprite = object->Child("Sprite")) renderer = sprite->Get<SpriteRenderer>();
    particles = object->GetBelow<ParticleSystem>();
    // The sprite is drawn facing right, so only a run to the left needs the flip.
    if (renderer && RunLeft()) renderer->flipX = true;
}

void RunSpirit::Frame() {
    // Without Base::Frame(): it runs level, so its place in the drawing order stays.
    if (!isMoving) {
        // A little beyond the edges counts as seen.
        if (SceneCamera::IsPointInCamera(Position(), -0.035f)) BeSeen();
        return;
    }
    SetPosition(Position() + Vector3((RunLeft() ? -runSpeed : runSpeed) * Clock::FrameTime(), 0));
    // Only the position is tested, once after each step. At a speed of 6 and a frame time of 0.05
    // a step is 0.3, so the area must be wider than that to be hit for certain. Without a trigger
    // the spirit runs on.
    if (despawnTrigger && despawnTrigger->Bounds().Contains(Position())) Vanish();
}

void RunSpirit::BeSeen() {
    // Ends the camera test in Frame, so the records below are made once.
    isMoving = true;
    if (sceneToComplete) sceneToComplete->SetCompleted();
    AnalyticsSystem::LogCustomEvent("RUNSPIRIT_SEEN: " + object->GetName());
    if (!sawSpiritKey.empty()) SaveManager::SetInt(sawSpiritKey, sawSpiritValue);
}

void RunSpirit::Vanish() {
    if (particles) {
        // Must come before the spirit's object is destroyed, or the particles would go with it.
        particles->object->SetParent(object->Parent());
        particles->Stop();
        particles->object->Add<ParticleDeleter>();
    }
    object->Destroy();
}

REGISTER_COMPONENT(RunSpirit, FIELDS(runDirection, runSpeed, despawnTrigger, sceneToComplete, sawSpiritKey, sawSpiritValue))
