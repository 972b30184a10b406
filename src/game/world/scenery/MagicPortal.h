#pragma once

#include <vector>

#include "engine/core/Component.h"

class AudioClip;
class ColorCurve;
class TileMap;

/// Base of holes in the air: what one does to the light, the ground and the ear. Its animation calls it.
class MagicPortal : public Component {
    COMPONENT(MagicPortal, Component)
public:
    /// Their moving tiles go faster while it is open.
    std::vector<Ref<TileMap>> tilemapsToSpeedUp;
    float tilemapFastSpeed = 3;
    /// The first one comes with each flash.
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
    /// Felt in the hands all the while, or once and evenly.
    virtual bool ShakesHandsAllTheWhile() const { return true; }

private:
    Routine shaking;
    Routine Shake();
    void SetTilemapSpeed(float speed);
};
