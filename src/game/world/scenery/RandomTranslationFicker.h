#pragma once

#include "engine/core/Component.h"

/// Makes its object jump about at random moments, around its parent's place.
class RandomTranslationFicker : public Component {
    COMPONENT(RandomTranslationFicker, Component)
public:
    // Seconds between two jumps.
    float minFlickerFrequency = 0.1f;
    float maxFlickerFrequency = 0.5f;
    Vector3 minFlickerDistance{-0.1f, -0.1f, 0};
    Vector3 maxFlickerDistance{0.1f, 0.1f, 0};
    /// After each jump the object returns to where it started.
    bool useSnapback = false;
    float minSnapbackTime = 0.01f;
    float maxSnapbackTime = 0.1f;
    bool immediateFlickerOnStart = false;
    /// The object stays where it has jumped, even if an animation moves it.
    bool forceFlicker = false;
    bool doInitialDelay = true;
    float initialDelay = 0;

    void FirstFrame() override;
    void Enabled() override;
    void LateFrame() override;

private:
    Routine FlickerRoutine();
    void Flicker();

    Vector3 originalPos;
    Vector3 newPos;
    Routine flickerCoroutine;
};
