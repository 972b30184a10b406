#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class ColorCurve;
class ColorCurveSequenceOverTime;
class LoopingPan;
class TileMap;

/// Ends the first nightmare: two hands meet, everything stops, and the player wakes. Their animation calls HandsConnect.
class NightmareFlashback1Hands : public Component {
    COMPONENT(NightmareFlashback1Hands, Component)
public:
    Ref<ColorCurveSequenceOverTime> colorCurveSequence;
    Ref<Animator> bodyAnimator;
    std::vector<Ref<LoopingPan>> destroyBehaviors;
    Ref<ColorCurve> endColorCurve;
    bool once = true;
    /// Seconds.
    float wakeDelay = 1;
    Ref<AudioClip> clickSound;
    std::vector<Ref<TileMap>> tilesets;
    std::vector<Ref<Animator>> animators;

    void HandsConnect();

private:
    void FreezeScene();
};
