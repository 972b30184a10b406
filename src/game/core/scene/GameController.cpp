/*
 * Starts a scene and then carries its gradual changes on in each frame. Created runs Init, which
 * publishes the scene's values and finds the player, camera and interface. Enabled then lets the
 * spawn controllers act and wakes the player, or leaves him to a nightmare with BackupSpawn as the
 * way out. Both ways meet in SpawnPlayer, which sets hasPlayerSpawned.
 */
#include "game/core/scene/GameController.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/canvas/Canvas.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Bloom.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/input/PlayerInput.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/ColorCurvesManager.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/input/TouchController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/tools/GameTools.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/SaveManager.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/world/things/Coin.h"
#include "game/world/ways/ISpawnController.h"
#include "game/world/ways/SpawnPoint.h"

RunValue<Event<const OnscreenInput&>> GameController::buttonListeners;
SceneValue<Listener<>> GameController::postSelectionAction;
SceneValue<std::string> GameController::nameSelectNpcName;

void GameController::Created() { Init(); }

void GameController::Init() {
    // The flag starts as true and is swapped for false, so only the first call gets past this
    // line. SystemChangeColorImmediate calls Init too, and whichever comes first does the work.
    if (!std::exchange(initOnce, false)) return;
    gameController = this;
// Copies each field that the scene sets into the static value that everybody reads. This has to
// come first: MakeScreenFade needs screenFadePrefab, and settingsObject is taken from
// settingsUiController.
#define PUBLISH(Type, name, systemName) name = systemName;
    GAME_CONTROLLER_VALUES(PUBLISH)
#undef PUBLISH
    FindPlayerAndCamera();
    FindHud();
    uiObject = Object::Find("UI");
    touchController = uiObject->Get<TouchController>();
    settingsObject = settingsUiController->object;
    MakeScreenFade();
    if (bloom && GameSystem::GetGraphicsQualityLevel() != GameSystem::GraphicsQualityLevel::High) bloom->Destroy();
    // Needs the manager found by FindPlayerAndCamera and the curves published above.
    InitColorCurves();
    uiCanvas = uiObject->Get<Canvas>();
    if (RECORD_MODE) ShowUi(false);
    Log::Message("Loaded Scene: " + Scenes::ActiveName());
    HandleScreenOrientationLogic();
    AddBackgroundCamera();
}

void GameController::FindPlayerAndCamera() {
    const Ref<Object> tagged = Object::FindByTag("Player");
    player = tagged->Get<Player>();
    // The tagged object may lack a Player component; then any Player in the scene is taken.
    if (!player) player = Object::FindAny<Player>();
    playerControl = player->Get<PlayerControl>();

    const Ref<Object> camera = Object::FindByTag("MainCamera");
    mainCamera = camera->Get<Camera>();
    // Movement belongs to the object two levels above the camera, which carries FollowPlayer.
    // Shake, bloom and colour curves are looked up on the camera itself.
    mainCameraTransform = camera->Parent()->Parent();
    mainCameraFollowPlayer = mainCameraTransform->Get<FollowPlayer>();
    mainCameraAnimator = mainCameraTransform->GetBelow<Animator>();
    mainCameraDialogAnchor = camera->Child("DialogAnchor");
    cameraShake = camera->Get<CameraShake>();
    colorCurvesManager = camera->Get<ColorCurvesManager>();
    bloom = camera->Get<Bloom>();
    originalCameraSpeed = mainCameraFollowPlayer->maxSpeed;
    // UpdateBackgroundColor blends towards this value, so it starts as the camera's own colour and
    // nothing changes until another is asked for.
    currentBackgroundColor = mainCamera->background;
}

void GameController::FindHud() {
    // A scene may do without a HUD, so a failure is only logged. It also ends the search: if the
    // money count fails, the two after it aren't looked up.
    try {
        moneyCount = Object::Find("MoneyCount")->Get<MoneyCount>();
        hudController = Object::Find("Hud")->Get<HudController>();
        healthBar = Object::FindByTag("HealthBar")->Get<HealthBar>();
    } catch (const std::exception& failure) {
        Log::Message(std::string("Could not find hud: ") + failure.what());
    }
}

void GameController::MakeScreenFade() {
    const Vector3 center = mainCameraTransform->Position();
    // As a child of the object that follows the player, the fade keeps covering the view when the
    // camera moves.
    screenFadeObject = Instantiate(screenFadePrefab, {center.x, center.y, 0}, {}, mainCameraTransform);
    screenFadeRederer = screenFadeObject->Get<SpriteRenderer>();
    if (!GameSystem::GetFadeInOnSceneLoad()) SystemFadeInScreenInstant();
}

Routine GameController::AddBackgroundCamera() {
    co_await EndOfFrame();
    // The fix is tested first, so it is performed even where there is no prefab to instantiate.
    if (GameTools::PerformOddResolutionFix(mainCamera) && backgroundColorCameraPrefab) Instantiate(backgroundColorCameraPrefab, object);
}

void GameController::Enabled() {
    money = SaveManager::GetMoney();
    if (moneyCount) money > 0 ? moneyCount->UpdateMoney(money) : moneyCount->Hide();
    // Runs before the spawn point is read, so a controller can still change it in the save. For a
    // dead player the death spawn point then replaces it.
    for (const Ref<ISpawnController>& each : spawnControllers) each->BeforeSpawning();

    if (SaveManager::PlayerIsDead()) {
        // He wakes in another scene than the saved one, perhaps after a nightmare: from now on the save leads here.
        SaveManager::SetCurrentScene(Scenes::ActiveName());
        SaveManager::SetSpawnPoint(SaveManager::GetDeathSpawnPoint());
        SaveManager::SetString("WokeInScene", Scenes::ActiveName());
        // With a nightmare due he isn't woken here, and the save isn't told yet that he lives.
        if (IsNightmareDue()) {
            BackupSpawn();
            return;
        }
    }
    WakePlayer();
}

void GameController::WakePlayer() {
    SaveManager::SetPlayerIsDead(false);
    SpawnPlayer(SaveManager::GetSpawnPoint());
}

// Any exception counts as no nightmare, so a failure in the search still lets Enabled wake the
// player.
bool GameController::IsNightmareDue() {
    try {
        // In Alice's day he sleeps without dreams.
        return nightmareController && nightmareController->object->IsActiveInScene() && nightmareController->CheckForNightmares();
    } catch (...) {
        Log::Error("ERROR: Something went wrong spawning nightmare!");
        ReportException("the search for a nightmare");
        return false;
    }
}

// Whoever places the player meanwhile must call ConfirmPlayerSpawned or SpawnPlayer; otherwise he
// is woken here after two seconds and two frame ends, and isn't left behind a black screen.
Routine GameController::BackupSpawn() {
    co_await Seconds(2);
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (!hasPlayerSpawned) WakePlayer();
}

void GameController::SpawnPlayer(Ref<SpawnPoint> spawnPoint) {
    if (spawnPoint) {
        spawnPoint->SpawnPlayer();
    } else {
        FadeInScreen(SpawnPoint::SPAWN_FADE_TIME);
    }
    if (nightmareScreenBlack) nightmareScreenBlack->Destroy();
    hasPlayerSpawned = true;
}

void GameController::LoadScene(const std::string& aScene) { Scenes::Load(aScene); }

void GameController::Frame() {
    UpdateScreenFade();
    UpdateColorCurve();
    UpdateBloom();
    UpdateBackgroundColor();
    UpdateReading();
    if (RECORD_MODE && Input::WasPressed("keyboard/u")) {
        recordModeHudToggle = !recordModeHudToggle;
        ShowUi(recordModeHudToggle);
    }
}

// Turns the list of values into field names, each with its own comma, which is why none stands
// before spawnControllers. A value added to the list in the header is thereby registered too.
#define FIELD_NAME(Type, name, systemName) systemName,
// After GameSystem, which knows the settings, and before all that want to know the player.
REGISTER_COMPONENT(GameController, FIELDS(GAME_CONTROLLER_VALUES(FIELD_NAME) spawnControllers, nightmareScreenBlack), ORDER(-90))
