#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Layers.h"

class Camera;
class Enemy;
class Entity;
class NPC;
class ParticleSystem;
class Sprite;

/// Small operations that all rooms of the game need.
class GameTools {
public:
    // What the game runs on.
    static bool IsMobile();
    static bool IsIos() { return false; }
    static bool IsTvos();
    static bool IsLofiLandscape() { return false; }
    static bool IsRunningOnSteamDeck();

    // Screen.
    static bool IsLandscape();
    /// The camera with the tag "MainCamera".
    static Ref<Camera> GetCamera();
    /// In world units; in pixels while there is no camera.
    static float GetRealWorldScreenHeight();
    static float GetRealWorldScreenWidth();
    /// Leaves out the last row or column of a screen with an odd size, which would blur the art. False when it is even.
    static bool PerformOddResolutionFix(Ref<Camera> camera);

    // Names and numbers.
    /// The object's name and those of its ancestors: "Chest.Props.Forest". Keys of the save are made of it.
    static std::string GetAbsoluteName(Ref<Object> object);
    /// Reads numbers the same way on every device: "1.5", never "1,5".
    static bool TryParse(const std::string& text, float& number);
    /// 0, and an error in the log, for what is no number.
    static float Parse(const std::string& text);
    static float GetFloatScaleFactor(float min, float max, float factor) { return std::abs(max - min) * factor + min; }
    static float GetReverseFloatScaleFactor(float min, float max, float value) { return (value - min) / (max - min); }
    static Vector3 MultipleVectors(const Vector3& a, const Vector3& b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }

    // Aiming.
    /// Degrees: 0 is up, -90 right, 90 left.
    static float GetAngleBetween(const Vector3& from, const Vector3& to);
    static bool IsPlayerFacing(const Vector3& point, float threshold);
    /// The way to where the target will be when something of that speed gets there.
    static Vector3 PredictTrajectory(Ref<Object> self, Ref<Object> target, float speed);
    static Vector3 PredictPosition(Ref<Object> target, float time);

    // Who is near.
    static bool AreEnemiesNearby(const Vector3& point, float distance);
    /// An enemy with several colliders is in the list once for each.
    static std::vector<Ref<Enemy>> GetEnemiesNearby(const Vector3& point, float distance);
    /// The first enemy that fits, for those who look in every frame.
    static Ref<Enemy> FindEnemyNearby(const Vector3& point, float distance, bool (*fits)(Enemy& enemy));
    static std::vector<Ref<Entity>> GetEntitiesNearby(const Vector3& point, float distance, LayerMask layers);

    // Objects.
    /// Stops all routines of a list and empties it.
    static void StopCoroutines(std::vector<Routine>& routines);
    /// No new particles come; those in the air live on.
    static void StopEmittingParticles(Ref<ParticleSystem> particles);
    /// The same picture, placed by its lower edge instead of its middle.
    static Ref<Sprite> MakeBottomPivotSprite(Ref<Sprite> sprite);
    static void DestoryObj(Ref<Object> object) { object->Destroy(); }
    /// Switches off all characters but the player's companions and these exceptions.
    static void DisableAllActiveNPCs(const std::vector<Ref<NPC>>& exceptions);
    static Ref<Component> CopyComponent(Ref<Component> source, Ref<Object> destination);
};
