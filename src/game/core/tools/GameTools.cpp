/*
 * Answers questions about device, screen, aim and surroundings for the rest of the game, and does
 * small jobs on objects. Two things outlast a call: the main camera, which the screen sizes are
 * worked out from, and a list of colliders that FindEnemyNearby fills again each time. The
 * searches ask Physics for the colliders in a circle and then look for the wanted component on
 * them. Player, party and save are asked anew in each call.
 */
#include "game/core/tools/GameTools.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Copier.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/View.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Device.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/entities/SubHittable.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"

namespace {

Ref<Camera> mainCamera;
/// Kept between calls, so that looking around takes no memory.
RunValue<std::vector<Ref<Collider>>> near;

// Adds one turn at most, which is enough for GetAngleBetween: its results lie between -270 and 90,
// and -270 becomes 90.
float WithoutTurns(float degrees) { return degrees < 0 ? degrees + 360 : degrees; }

template <class T>
std::vector<Ref<T>> FindNearby(const Vector3& point, float distance, LayerMask layers) {
    std::vector<Ref<T>> found;
    for (const Ref<Collider>& collider : Physics::OverlapCircle(point, distance, layers)) {
        if (const Ref<T> each = collider->Get<T>()) found.push_back(each);
    }
    return found;
}

bool Contains(const std::vector<Ref<NPC>>& list, const Ref<NPC>& wanted) { return std::find(list.begin(), list.end(), wanted) != list.end(); }
}

bool GameTools::IsMobile() { return Device::GetKind() == Device::Kind::Phone; }
bool GameTools::IsTvos() { return Device::GetKind() == Device::Kind::Television; }
// Goes by the kind of device alone, so each handheld counts.
bool GameTools::IsRunningOnSteamDeck() { return Device::GetKind() == Device::Kind::Handheld; }

// Goes by the orientation that SaveManager gives, not by the screen's width and height.
bool GameTools::IsLandscape() {
    const Screen::Orientation orientation = SaveManager::GetScreenOrientation();
    return orientation == Screen::Orientation::LandscapeLeft || orientation == Screen::Orientation::LandscapeRight;
}

// A search that finds nothing isn't remembered, so the next call tries again. The result may be
// null, and callers have to check it.
Ref<Camera> GameTools::GetCamera() {
    if (mainCamera) return mainCamera;
    const Ref<Object> found = Object::FindByTag("MainCamera");
    if (found) mainCamera = found->Get<Camera>();
    return mainCamera;
}

float GameTools::GetRealWorldScreenHeight() {
    const Ref<Camera> camera = GetCamera();
    if (!camera) return static_cast<float>(Screen::Height());
    // Where its pixels are whole, it may show a little less than it was told, or more.
    return 2 * (camera->isOrthographic ? camera->GetView().reach.y : camera->size);
}

float GameTools::GetRealWorldScreenWidth() {
    const Ref<Camera> camera = GetCamera();
    return camera ? GetRealWorldScreenHeight() * camera->Aspect() : static_cast<float>(Screen::Width());
}

bool GameTools::PerformOddResolutionFix(Ref<Camera> camera) {
    const int width = Screen::Width(), height = Screen::Height();
    // With even sizes the camera isn't touched at all, so its viewport stays as it was.
    if (width % 2 == 0 && height % 2 == 0) return false;
    Log::Message("Odd screen width found, performing resoluton fix: {" + std::to_string(width) + "," + std::to_string(height) + "}");
    Log::Message("Setting Camera Size: " + Text::From(camera->size));
    // A PixelPerfect beside the camera stays on: it fits any size.
    const auto even = [](int size) { return size % 2 == 0 ? 1 : static_cast<float>(size - 1) / static_cast<float>(size); };
    // The viewport is a share of the screen: at 1367 x 768 the width becomes 1366/1367 and the
    // height stays 1.
    camera->viewport = {0, 0, even(width), even(height)};
    Log::Message("New Camera Rect: [" + Text::From(even(width)) + "," + Text::From(even(height)) + "]");
    return true;
}

// Siblings with the same name get the same result, and renaming or moving an object or its
// ancestors changes it, and with it the keys made of it.
std::string GameTools::GetAbsoluteName(Ref<Object> object) {
    std::string name = object->GetName();
    for (Ref<Object> each = object->Parent(); each; each = each->Parent()) name += "." + each->GetName();
    return name;
}

bool GameTools::TryParse(const std::string& text, float& number) { return Text::ParseFloat(Text::Trim(text), number); }

// A result of 0 may also mean a failure. Whoever must tell them apart calls TryParse.
float GameTools::Parse(const std::string& text) {
    float number = 0;
    if (!TryParse(text, number)) Log::Message("ERROR parsing float, " + text + ": it is no number");
    return number;
}

// atan2 counts from the right, so 90 is taken off to make up 0: a point straight to the left gives
// 180 - 90 = 90.
float GameTools::GetAngleBetween(const Vector3& from, const Vector3& to) {
    return std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi_v<float> - 90;
}

bool GameTools::IsPlayerFacing(const Vector3& point, float threshold) {
    const float facing = WithoutTurns(ScenePlayer::playerControl->GetAngleFacing());
    const float wanted = WithoutTurns(GetAngleBetween(ScenePlayer::player->Position(), point));
    const float difference = std::abs(facing - wanted);
    // Angles on both sides of 0 are close although their numbers are far apart: 350 and 10 differ
    // by 340, which a threshold of 30 accepts, as 340 is more than 330.
    return difference < threshold || difference > 360 - threshold;
}

// The time comes from the distance to where the target is now, so this is an estimate. At a
// distance of 6 and speed 3 it looks 2 seconds ahead. The speed must not be 0.
Vector3 GameTools::PredictTrajectory(Ref<Object> self, Ref<Object> target, float speed) {
    const Vector3 way = target->Position() - self->Position();
    return PredictPosition(target, way.Length() / speed) - self->Position();
}

// Assumes that the velocity stays as it is. A target without a Body is taken to stand still.
Vector3 GameTools::PredictPosition(Ref<Object> target, float time) {
    const Ref<Body> body = target->Get<Body>();
    return body ? target->Position() + Vector3(body->velocity * time, 0) : target->Position();
}

bool GameTools::AreEnemiesNearby(const Vector3& point, float distance) {
    for (const Ref<Collider>& collider : Physics::OverlapCircle(point, distance, GameController::enemyLayers)) {
        if (const Ref<Enemy> enemy = collider->Get<Enemy>()) return enemy->ConsideredNearby();
        if (const Ref<SubHittable> part = collider->Get<SubHittable>()) return part->ConsideredNearby();
    }
    return false;
}

std::vector<Ref<Enemy>> GameTools::GetEnemiesNearby(const Vector3& point, float distance) {
    return FindNearby<Enemy>(point, distance, GameController::enemyLayers);
}

// The function passed in must not call this one: that would refill the shared list while the loop
// is still walking through it.
Ref<Enemy> GameTools::FindEnemyNearby(const Vector3& point, float distance, bool (*fits)(Enemy& enemy)) {
    Physics::OverlapCircle(near, point, distance, GameController::enemyLayers);
    for (const Ref<Collider>& collider : near) {
        // Colliders without an Enemy are passed over before the test, which needs a real one.
        if (const Ref<Enemy> enemy = collider->Get<Enemy>(); enemy && fits(*enemy)) return enemy;
    }
    return nullptr;
}

std::vector<Ref<Entity>> GameTools::GetEntitiesNearby(const Vector3& point, float distance, LayerMask layers) {
    return FindNearby<Entity>(point, distance, layers);
}

void GameTools::StopCoroutines(std::vector<Routine>& routines) {
    // The list is emptied before the first routine stops, so anything that stopping sets off finds
    // it empty, and routines added meanwhile are kept.
    for (Routine& routine : std::exchange(routines, {})) routine.Stop();
}

void GameTools::StopEmittingParticles(Ref<ParticleSystem> particles) {
    if (particles) particles->rate = 0;
}

// Only the pivot is new; name, texture, pixels and scale are taken over.
Ref<Sprite> GameTools::MakeBottomPivotSprite(Ref<Sprite> sprite) {
    return Sprite::Make(sprite->GetName(), sprite->texture, sprite->pixels, {0.5f, 0.1f}, sprite->pixelsPerUnit);
}

void GameTools::DisableAllActiveNPCs(const std::vector<Ref<NPC>>& exceptions) {
    const std::vector<Ref<NPC>> partners = PartnerManager::GetCurrentPartnerNPCs();
    for (const Ref<NPC>& each : Object::FindAll<NPC>()) {
        // The whole object is switched off, not just its NPC component.
        if (!Contains(partners, each) && !Contains(exceptions, each)) each->object->SetActive(false);
    }
}

// The new component is added first and gets its values afterwards, so while it is being added it
// doesn't have those of the source yet.
Ref<Component> GameTools::CopyComponent(Ref<Component> source, Ref<Object> destination) {
    const Ref<Component> copy = destination->Add(source->Type());
    Copier::CopyFields(*copy, *source);
    return copy;
}
