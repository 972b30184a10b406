/*
 * Works out a knee afresh each frame from where hip and foot are now, and lays the tube through
 * the three points. The same knee then goes into the test that decides whether the tube and onKnee
 * show. The tube's enabled state is the one thing taken over from the frame before, and only while
 * there is no player.
 */
#include "game/bosses/final/AbyssalLimb.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Tube.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"

void AbyssalLimb::FirstFrame() { tube = Get<Tube>(); }

void AbyssalLimb::LateFrame() {
    if (!tube || !hip || !foot) return;
    const Vector3 from = hip->Position(), to = foot->Position();
    // The reach follows x and y of the way alone: hip (0, 0, 0) and foot (6, 8, 0) have their
    // middle at (3, 4, 0), and a reach of 1.5 moves it to (3.9, 5.2, 0) before the rise is added.
    const Vector3 knee = (from + to) / 2 + Vector3(Vector2(to - from).Normalized()) * kneeReach + GameController::UP_VECTOR_3D * kneeRise;
    tube->points = {from, knee, to};
    const bool isSeen = !HidesPlayer(knee);
    tube->SetEnabled(isSeen);
    if (!onKnee) return;
    onKnee->SetPosition(knee);
    onKnee->SetActive(isSeen);
}

bool AbyssalLimb::HidesPlayer(const Vector3& knee) const {
    const Ref<Camera> camera = SceneCamera::mainCamera;
    if (!camera) return false;
    // When he has fallen, what was hidden stays so.
    if (!ScenePlayer::player) return !tube->IsEnabled();
    // Compared with x alone, so a limb straight above or below him in the picture counts too.
    constexpr float Margin = 0.12f;
    const Vector3 hero = camera->WorldToViewport(ScenePlayer::player->Position());
    const auto isBefore = [&](const Vector3& point) {
        const Vector3 seen = camera->WorldToViewport(point);
        // What is less than half as far away as he is fills half the picture.
        return seen.z < hero.z && (seen.z < hero.z / 2 || std::abs(seen.x - hero.x) < Margin);
    };
    return isBefore((knee + foot->Position()) / 2) || isBefore((knee + hip->Position()) / 2) || isBefore(foot->Position());
}

// After the feet have moved.
REGISTER_COMPONENT(AbyssalLimb, FIELDS(hip, foot, kneeRise, kneeReach, onKnee), ORDER(10))
