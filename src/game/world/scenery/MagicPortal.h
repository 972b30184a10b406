#pragma once

#include <vector>

#include "engine/core/Component.h"

class AudioClip;
class ColorCurve;
class TileMap;

/// Base of portals: an open one flashes and colours the screen, shakes the camera and plays sounds. Its animation calls these operations.
class MagicPortal : public Component {
    COMPONENT(MagicPortal, Component)
public:
    /// Maps whose moving tiles go faster while the portal is open.
    std::vector<Ref<TileMap>> tilemapsToSpeedUp;
    float tilemapFastSpeed = 3;
    /// Colours for the screen, which SetColorCurve chooses. The first one comes with each flash.
    std::vector<Ref<ColorCurve>> colorCurves;
    Ref<ColorCurve> noColorCurve;
    Ref<AudioClip> portalOpenSound;
    Ref<AudioClip> portalShakeSound;
    std::vector<Ref<AudioClip>> sounds;
    bool portalOpen = false;

    void ScreenFlash();
    void BeginScreenShake();
    void SetColorCurve(int aCurve);
    void PlaySound(int soundIndex);
    void SetTilemapFastSpeed() { SetTilemapSpeed(tilemapFastSpeed); }
    void SetTilemapNormalSpeed() { SetTilemapSpeed(1); }

    void Disabled() override;

protected:
    void Open();
    void Close();
    /// Whether the device vibrates with each shake. Otherwise it does so once, evenly.
    virtual bool ShakesHandsAllTheWhile() const { return true; }

private:
    Routine shaking;
    Routine Shake();
    void SetTilemapSpeed(float speed);
};
