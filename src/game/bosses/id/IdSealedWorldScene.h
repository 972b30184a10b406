#pragma once

#include "engine/core/Layers.h"
#include "game/characters/scenes/NpcScene.h"

class AbyssalBoss;
class AbyssalBossDeathScene;
class AudioClip;
class CameraShake;
class FaceCamera3D;
class Follow3D;
class InventoryUI;
class Material;
class MusicChunk;
class PerspectiveController;
class ProximitySpawnPool;
class SealedWorldLightning;
class SwapSprites;

/// Id's last talk, before the final fight: the flat world tips over into one with depth, and he turns into the final boss.
///
/// Lines of the talk ask for both: "sealedAnim1" tips the world, "sealedAnim2" shows the boss.
class IdSealedWorldScene : public NpcScene {
    COMPONENT(IdSealedWorldScene, NpcScene)
public:
    // What comes and goes as the world tips over.
    Ref<Object> finalBossContainer;
    Ref<Object> normalWorldContainer;
    std::vector<Ref<Object>> enableOn3d;
    /// Objects that are kept: they leave the normal world before it is destroyed.
    std::vector<Ref<Object>> deparentOn3d;
    /// The grass that is here from the start. It turns to the camera, and is removed when it is out of view.
    Ref<Object> presetGrass;
    Ref<ProximitySpawnPool> grassPool;
    Ref<InventoryUI> inventoryUi;
    Ref<AudioClip> transitionTo3dRiser;

    // The camera.
    Ref<PerspectiveController> perspectiveController;
    Ref<FaceCamera3D> faceCamera3d;
    Ref<Follow3D> cameraFollow;
    Ref<CameraShake> cameraShake;
    float cameraFollowSpeed = 0.3f;
    /// Seconds until the world has tipped over. They shrink on the way, so that the last of it goes fast.
    float transitionDampTime = 3;
    float fovStart = 106.5f;
    float fovEnd = 75;
    LayerMask noUiCullingMask = LayerMask::All();
    LayerMask cullingMask = LayerMask::All();
    /// Draws what is said over the picture.
    Ref<Object> perspectiveCamera;
    Ref<Object> cameraFocus;
    Ref<Object> normalIdEndPoint;
    Vector3 cameraFocusEndPosition;
    bool cameraTransitionActive = false;
    Vector3 refIdVelocity;
    Vector3 refCameraVelocity;
    float refFovVelocity = 0;

    // The boss.
    Ref<AbyssalBoss> abyssalBoss;
    Ref<Object> abyssalShadowTransform;
    Ref<AbyssalBossDeathScene> deathScene;
    Ref<SealedWorldLightning> lightning;
    Ref<MusicChunk> idBossMusic;
    Ref<MusicChunk> idBossMusicDarkMode;
    Ref<Material> skybox;
    Ref<Material> skyboxDark;
    std::vector<Ref<SwapSprites>> transformSpriteSwaps;

    static constexpr const char* sayOnceKey = "IdFinalDialogSaidOnce";
    bool isDarkMode = false;
    bool checkDarkMode = true;

    /// Whether the final boss is harder: for whoever has beaten every Id.
    bool IsDarkMode();
    void StartScene() override;
    void SayDialogOnSceneStart(bool isAsynch) override;
    void PerformCustomAction(const std::string& anAction) override;
    void SwitchTo3d();
    Routine BossIntroEnumerator();
    Routine AnimateAbyssalBossEnumerator();

    void AuthoringDefaults() override;
    void Frame() override;

private:
    /// The world is seen as large as before when it begins to tip over.
    void BringCameraNear();
    void ShowSky();
    void DarkenSprites();
};
