#pragma once

#include "engine/data/Record.h"
#include "engine/maths/Color.h"
#include "game/world/ways/CameraLedWarp.h"

class ColorCurve;
class GameController;

/// A way into another scene, and the place where the player arrives when he comes back from it.
class InterSceneWarp : public CameraLedWarp {
    COMPONENT(InterSceneWarp, CameraLedWarp)
public:
    /// Where the way leads instead once the story has saved that value.
    struct AlternativeWarps {
        RECORD(AlternativeWarps)

        std::string persistentKey;
        int persistentValue = 0;
        std::string sceneName;
        /// Empty: the warp's own.
        std::string spawnPointName;
    };

    std::string sceneName;
    /// The spawn point there at which the player arrives.
    std::string spawnPointName;
    // Where the way really led when the player left: see `alternativeWarps`.
    std::string currentSceneName;
    std::string currentSpawnPointName;
    float minimumSecondsToLoad = 1;
    /// The next scene starts black.
    bool fadeScreenOnSceneLoad = false;

    // Colours on the way out. A colour of all zeros stands for none.
    Ref<ColorCurve> prewarpColorCurve;
    float prewarpCurveFactor = 1;
    Color prewarpBackgroundColor{0, 0, 0, 0};
    float prewarpBackgroundSpeed = 0.1f;
    float prewarpBackgroundWaitTime = 0.75f;
    // And on arrival.
    Ref<ColorCurve> warpHereInstantCurve;
    float warpHereInstantFactor = 1;
    Color warpHereInstantBackgroundColor{0, 0, 0, 0};
    float MUSIC_FADE_SPEED = 0.6f;

    /// The camera's target keeps this far off the screen's edge.
    float adjustmentOffsetx = 10;

    /// The last one that fits counts.
    std::vector<AlternativeWarps> alternativeWarps;

    /// Takes the player to the other scene.
    void WarpPlayer();
    void GetCurrentWarp();
    void AdjustCameraTarget() { PlaceCameraTarget(adjustmentOffsetx); }

    void SpawnPlayer() override;
    void TriggerEnter(Ref<Collider> other) override;
    bool TriggerAreaChangeEvent() override { return false; }

private:
    /// Runs on the scene's controller: the warp may be switched off once the player is on his way.
    static Routine AsyncLoadScene(Ref<GameController> runner, Ref<InterSceneWarp> warp);
};
