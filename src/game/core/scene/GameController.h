#pragma once

#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/Layers.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector2.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/scene/Surroundings.h"

class Animator;
class AudioClip;
class Bloom;
class BloomArea;
class Camera;
class CameraShake;
class Canvas;
class Coin;
class ColorCurve;
class ColorCurvesManager;
class Enemy;
class FollowPlayer;
class HealthBar;
class HudController;
class ISpawnController;
class Interactive;
class Item;
class Material;
class MoneyCount;
class NameSelectScreen;
class NightmareController;
class NoSlashArea;
class OnscreenInput;
class PlayerDeathScene;
class PlayerInput;
class PlayerInputController;
class SceneLoad;
class SettingsUiController;
class SpawnPoint;
class SpriteRenderer;
class TouchController;
class Warp;

/// What the scene's data gives: each value's type, the name by which everybody finds it, and the field that the scene sets.
#define GAME_CONTROLLER_VALUES(VALUE)                                                     \
    VALUE(Ref<Material>, flashMaterial, systemFlashMaterial)                              \
    VALUE(Ref<Object>, defaultDeathPoof, systemDefaultDeathPoof)                          \
    VALUE(Ref<AudioClip>, defaultDeathSoundEffect, systemDefaultDeathSoundEffect)         \
    VALUE(Ref<Object>, defaultForegroundSilhouette, systemDefaultForegroundSilhouette)    \
    VALUE(Ref<Object>, defaultNoticeEffect, systemDefaultNoticeEffect)                    \
    VALUE(Ref<AudioClip>, defaultNoticeSound, systemDefaultNoticeSound)                   \
    VALUE(Ref<Object>, defaultAggroEffect, systemDefaultAggroEffect)                      \
    VALUE(Ref<AudioClip>, defaultAggroSound, systemDefaultAggroSound)                     \
    VALUE(Ref<Object>, screenFadePrefab, systemScreenFadePrefab)                          \
    VALUE(Ref<Object>, silhouettePrefab, systemSilhouettePrefab)                          \
    VALUE(Ref<Object>, nameChooserPrefab, systemNameChooserPrefab)                        \
    VALUE(std::vector<Ref<Object>>, nameChooserAltPrefab, systemNameChooserAltPrefab)     \
    VALUE(Ref<Object>, loadingIndicator, systemLoadingIndicator)                          \
    VALUE(Ref<AudioClip>, jumpCutSound, systemJumpCutSound)                               \
    VALUE(Ref<Object>, circularRayPrefab, systemCircularRayPrefab)                        \
    VALUE(std::vector<Ref<Coin>>, coins, systemCoins)                                     \
    VALUE(Ref<NightmareController>, nightmareController, systemNightmareController)       \
    VALUE(LayerMask, enemyLayers, systemEnemyLayers)                                      \
    VALUE(Ref<Object>, temporaryHouseParent, systemTemporaryHouseParent)                  \
    VALUE(Ref<Object>, cameraTargetPrefab, systemCameraTargetPrefab)                      \
    VALUE(Ref<Object>, backgroundColorCameraPrefab, systemBackgroundColorCameraPrefab)    \
    VALUE(Ref<SettingsUiController>, settingsUiController, systemSettingsUiController)    \
    VALUE(Ref<PlayerInputController>, playerInputController, systemPlayerInputController) \
    VALUE(Ref<PlayerInput>, playerInput, systemPlayerInput)                               \
    VALUE(LayerMask, floor1Mask, systemFloor1Mask)                                        \
    VALUE(LayerMask, floor2Mask, systemFloor2Mask)                                        \
    VALUE(Ref<ColorCurve>, neutralColorCurve, systemNeutralColorCurve)                    \
    VALUE(Ref<ColorCurve>, highContrastColorCurve, systemHighContrastColorCurve)

/// Leads one scene of the game, and gives everything in it access to the player, the camera, the interface and the events
/// they share. Each scene has one, and its first task is to find them and to place the player.
///
/// Its topics, named below, have light headers of their own: who needs only those names them (`ScenePlayer::player`), and isn't
/// built anew when this one changes. Static operations need the scene's controller unless they say otherwise.
class GameController : public Component,
                       public PlayerGear,
                       public SceneCamera,
                       public SceneEvents,
                       public ScenePlayer,
                       public ScreenEffects,
                       public Surroundings {
    COMPONENT(GameController, Component)
public:
    static constexpr bool RECORD_MODE = false;
    /// The way up for objects that turn to face a 3D camera.
    static constexpr Vector3 UP_VECTOR_3D{0, 0, -1};
    /// Further than this from where reading began, the player stops reading.
    static constexpr float READING_EXIT_INTERACTION_RANGE = 1;

    /// Names of actions whose keys and buttons texts can show.
    enum class InputActionText { Move, Action, Roll, UiForward, UiBackward };

    // ---- The scene's own, found when it starts. Unset where a scene has none. ----

    static inline Ref<GameController> gameController;
    static inline Ref<MoneyCount> moneyCount;
    static inline Ref<HudController> hudController;
    static inline Ref<HealthBar> healthBar;
    static inline Ref<Object> uiObject;
    static inline Ref<TouchController> touchController;
    static inline Ref<Canvas> uiCanvas;
    static inline Ref<Object> settingsObject;

    // ---- What the scene's data gives. ----

#define DECLARE_VALUE(Type, name, systemName) \
    static inline SceneValue<Type> name;      \
    Type systemName;
    GAME_CONTROLLER_VALUES(DECLARE_VALUE)
#undef DECLARE_VALUE

    /// Asked in this order before the player is placed.
    std::vector<Ref<ISpawnController>> spawnControllers;
    /// Covers the screen while a nightmare may start; goes when the player has been placed.
    Ref<Object> nightmareScreenBlack;

    static RunValue<Event<const OnscreenInput&>> buttonListeners;

    // ---- Placing the player. ----

    /// Since the scene started.
    static inline SceneValue<bool> hasPlayerSpawned{false};
    /// The warp at which the player last arrived, and the one through which he left for it.
    static inline Ref<Warp> lastUsedWarp;
    static inline Ref<Warp> lastUsedFromWarp;

    /// Whether there is a scene controller. Needs none.
    static bool Exists() { return static_cast<bool>(gameController); }
    /// Called by whoever places the player himself: GameController doesn't do it any more then.
    static void ConfirmPlayerSpawned() { hasPlayerSpawned = true; }
    static void LoadScene(const std::string& aScene);
    /// Without a point, the player stays where he stands and only the screen fades in.
    void SpawnPlayer(Ref<SpawnPoint> spawnPoint);

    // ---- Leaving the scene. ----

    /// What leads out of the scene. A quit goes before a death, and a death before a warp.
    enum class WayOut { None, Warp, Death, Quit };
    static inline SceneValue<WayOut> wayOut{WayOut::None};

    /// Called by whatever leads out of the scene. From then on nothing hurts, pauses or warps the player any more, and whatever else was to follow the scene is
    /// dropped. Returns false when this way or one that goes before it has been taken already: nothing is to be done then.
    static bool Leave(WayOut way);
    static bool IsLeaving() { return wayOut != WayOut::None; }
    static void QuitToTitle();

    // ---- Death. ----

    /// Scenes that may take the place of the usual death.
    std::vector<Ref<PlayerDeathScene>> playerDeathScenes;
    float afterDeathWaitTime = 3;
    /// A rate, see FadeOutScreen.
    float afterDeathFadeDuration = 0.9f;
    float afterDeathAfterFadeTime = 2;
    /// The scene where the player will wake, loaded while the screen is still fading.
    Ref<SceneLoad> asyncRespawn;

    /// Plays the best death scene or the usual death. Returns whether the player's object is to be destroyed.
    static bool HandlePlayerDeath();
    static bool ShouldFlashOnLastHit();
    static bool ShouldPlayDeathSound();
    static bool ShouldStopMusicOnDeath();
    static void SetPlayerDeathScene(Ref<PlayerDeathScene> aDeathScene);
    static void RemovePlayerDeathScene(Ref<PlayerDeathScene> aDeathScene);
    static void ClearPlayerDeathScenes();
    /// Fades out and lets the player wake at the usual place. Called by death scenes at their end.
    static void FadeOutAndRespawnPlayer(float aWaitTime);
    /// The companions leave, each with a last word, and wait to be found again.
    static void MovePartnersToRegainScene();

    // ---- Who listens, who is near: see Surroundings. ----

    std::vector<Ref<Interactive>> giveItemListeners;

    // ---- Screen effects: see ScreenEffects. ----

    Ref<Object> screenFadeObject;
    Ref<SpriteRenderer> screenFadeRederer;
    float SCREEN_FADE_LERP_FACTOR = 20;
    float FLASH_LERP_FACTOR = 30;
    float BG_LERP_FACTOR = 100;
    bool fadeToBlack = false;
    bool fading = false;
    float fadeDuration = 0;
    Color fadeColor{0, 0, 0, 1};
    Color fadeNoColor{0, 0, 0, 0};
    float flashDuration = 0.08f;
    float flashFadeLerpTime = 0.4f;
    Color flashColor{255, 255, 255, 1};
    Color flashNoColor{255, 255, 255, 0};
    bool flashEnd = false;
    Routine waitFlashEndCoroutine;
    Ref<ColorCurvesManager> colorCurvesManager;
    float colorCurveCurrentDampSpeed = 0;
    Ref<Bloom> bloom;

    // ---- Interface. Where there is no HUD, nothing happens. ----

    static inline SceneValue<bool> settingsOpen{false};
    static inline SceneValue<bool> rebinding{false};
    static inline RunValue<float> canvasScale{1};
    static inline RunValue<bool> recordModeHudToggle{false};
    /// Objects kept out of sight until somebody takes them, such as the letters of a text. The others are destroyed by CleanUpTempObjects.
    std::vector<Ref<Object>> tempHousedObjects;

    static void ShowInventory();
    static void HideInvetory();
    static void ToggleInventory();
    static bool IsInventoryOpen();
    static bool IsSelectedItemUsable();
    static void ProcessHudTouch(const OnscreenInput& aTouch);
    /// `who` hides the HUD, or doesn't any more.
    static void ShowUi(bool enable, Component* who = nullptr);
    static void EnableInventory(bool enable);
    static void SetEnableHudTouch(bool enable);
    static void RefreshHudOffset();
    static void SetPlayerHudScale(float aScale);
    static Ref<Object> GetRootUiObject() { return uiObject; }
    static void OpenSettings(bool open);
    static bool IsSettingsOpen() { return settingsOpen; }
    static void SetRebinding(bool enable);
    static bool IsRebinding() { return rebinding; }
    static bool CanPauseGame() { return !isNameSelectScreenActive && !IsLeaving(); }
    static void HandleScreenOrientationLogic();
    static void OnWindowResize();
    static float GetCanvasScale();
    /// The HUD's height in world units.
    static float GetRealHudOffset();
    static void InstantiateSilhouetteOn(Ref<Object> anObject);
    static Ref<Object> GetSilhouettePrefab() { return silhouettePrefab; }
    static void ShowLoadingIndicator();
    static void TemporarilyHouse(Ref<Object> anObject);
    static void CleanUpTempObjects();

    // ---- Input. ----

    static void EndCurrentJoystickMovement();
    static void SetTouchControlEnabled(bool enable);
    static void SetUiActionMap(bool enable);
    /// Stick, keys and touch together, each direction at most 1.
    static Vector2 GetJoystickVector();
    static void RegisterTouchButton(const Listener<const OnscreenInput&>& anAction) { buttonListeners.Add(anAction); }
    static void UnregisterTouchButton(const KnownListener<const OnscreenInput&>& anAction) { buttonListeners.Remove(anAction); }
    static void ProcessTouch(const OnscreenInput& aTouch) { buttonListeners.Raise(aTouch); }
    static std::string GetCurrentControlScheme();
    /// All keys and buttons of an action, as texts show them.
    static std::string GetButtonString(InputActionText anAction);
    /// The first of them, by the name its maker gives it: "Cross".
    static std::string GetButtonStringSingle(InputActionText anAction);
    /// The same in English, whatever the player's language.
    static std::string GetButtonStringSingleEn(InputActionText anAction);

    // ---- Choosing a name. ----

    static SceneValue<Listener<>> postSelectionAction;
    static SceneValue<std::string> nameSelectNpcName;
    static inline Ref<NameSelectScreen> nameScreen;
    static inline SceneValue<bool> isNameSelectScreenActive{false};

    /// Lets the player write his name. The character who asks looks on; the action is called when the name is chosen.
    static void ShowNameSelectionScreen(const Listener<>& anAction, const std::string& aNpcName);
    static void SpawnNameSelectScreen();
    static void FinishNameSelection(const std::string& newName);
    static Ref<NameSelectScreen> GetNameSelectScreen();

    // ---- Reading. ----

    static inline SceneValue<bool> isReadingDocument{false};
    static inline SceneValue<Vector3> startReadingPoint;

    /// The text just queued is a document: it closes when the player walks away.
    static void EndDialogIfPlayerMoves();
    static bool IsPlayerReadingDocument() { return isReadingDocument; }

    void Created() override;
    void Enabled() override;
    void Frame() override;

private:
    friend class ScreenEffects;
    friend class Surroundings;

    // Start of the scene.
    bool initOnce = true;
    void Init();
    void FindPlayerAndCamera();
    void FindHud();
    void MakeScreenFade();
    Routine AddBackgroundCamera();
    bool IsNightmareDue();
    void WakePlayer();
    Routine BackupSpawn();

    // Death.
    static Ref<PlayerDeathScene> GetPlayableDeathScene();
    bool SystemHandlePlayerDeath();
    Routine SystemFadeOutAndRespawnPlayer(float aWaitTime);
    static void SaveRespawnValues();
    void SpawnPlayerAtDeathRespwanPoint();
    Routine SystemQuitToTitle();

    Routine SystemInvokeEnemyKilledNextFrame();

    // Screen effects.
    void SystemFadeOutScreen(float aDuration);
    void SystemFadeInScreen(float aDuration);
    void SystemFadeInScreenInstant();
    void SystemFlashScreen(float time, float strength);
    Routine WaitFlashEnd(float time);
    Routine SystemTimeStop(float duration);
    TimeHold timeStopHold;
    TimedState timeStop;
    void SystemChangeColorImmediate(Ref<ColorCurve> curve, float aFactor);
    void ShowColorCurve(Ref<ColorCurve> curve, float aFactor);
    static bool CanChangeColor();
    void InitColorCurves();
    Routine SystemDoJumpCut(float pauseBefore, float cutDuration, Listener<> duringCutAction, Listener<> afterCutAction);
    // One for each frame, in this order.
    void UpdateScreenFade();
    void UpdateColorCurve();
    void UpdateBloom();
    void UpdateBackgroundColor();
    void UpdateReading();

    // Interface.
    static inline TimeHold settingsHold;
    void SystemShowUi(bool enable, Component* who);
    void SystemSetEnableHudTouch(bool enable);
    Routine SystemOnWindowResize();
    static inline Routine rebindingEnd;
    Routine StopRebinding();
    static void EndReading();
};
