#pragma once

#include <string>

#include "engine/core/Component.h"

class InputActions;
class Scene;

/// The application: the one object that lives through all scene changes.
///
/// It applies the player's settings at the start, turns the frames' phases over (buttons, the save), counts play time and
/// keeps what belongs to a run rather than to a scene. A second one, in another scene, removes itself.
class GameSystem : public Component {
    COMPONENT(GameSystem, Component)
public:
    enum class GraphicsQualityLevel { Low, Med, High };

    /// Takes the player's own bindings.
    Ref<InputActions> playerInputAsset;

    // Play time, in whole seconds of real time.
    /// Counts from now on; what wasn't saved before is dropped.
    static void StartPlaytime();
    static void SavePlaytimeInSeconds();
    static int GetPlaytimeInSeconds();

    /// The game's own time goes on in periods: the next one begins when the present one has lasted long enough.
    static void TryIncrementTimePeriod();
    static void TryIncrementTimePeriod(float minimumTime);

    /// Random numbers that are the same after each scene load, whatever else draws some.
    static int GetSeededRange(int min, int max);
    static float GetSeededRange(float min, float max);

    /// Whether the next scene starts black and fades in.
    static void SetFadeInOnSceneLoad(bool value);
    static bool GetFadeInOnSceneLoad();
    static void ShowUiOnSceneLoad();

    static void SetGraphicsQualityLevel(GraphicsQualityLevel level);
    static GraphicsQualityLevel GetGraphicsQualityLevel();
    static int GetGraphicsQualityLevelInt(GraphicsQualityLevel level) { return static_cast<int>(level); }
    static GraphicsQualityLevel GetGraphicsQualityLevelFromInt(int level);
    /// The level that a device with so many MB of memory can show well.
    static GraphicsQualityLevel GetRecommendedGraphicsLevel(int graphicsMemory, int systemMemory);

    // Values that are forgotten when the game ends.
    static void SetSessionFloat(const std::string& key, float value);
    static float GetSessionFloat(const std::string& key, float missing);
    static void SetSessionBool(const std::string& key, bool value);
    static bool GetSessionBool(const std::string& key, bool missing);

    /// Begins a new game: the save is emptied. Settings, achievements and endings stay.
    static void WipeSaveData();

    void Created() override;
    void PhysicsStep() override;
    void LateFrame() override;
    void ApplicationFocus(bool hasFocus) override;
    void ApplicationQuit() override;

private:
    void ApplySettings(bool newInstall);
    void OnSceneLoaded(Ref<Scene> scene);
    Routine ShowUiSoon();
};
