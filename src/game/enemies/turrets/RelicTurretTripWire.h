#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"

class SpriteRenderer;
class TurretEnemy;

/// A wire that wakes its turret when the player crosses it, and shows by its colour how the turret is.
class RelicTurretTripWire : public Component {
    COMPONENT(RelicTurretTripWire, Component)
public:
    enum class TriggerState { ARMED, TRIPPED, AGGRO, ALERT, DISARMED };

    // Seconds of a change of colour.
    float colorChangeTime = 0.3f;
    float tripColorTime = 0.1f;
    Color armedColor;
    Color trippedColor;
    Color aggroColor;
    Color alertColor;
    Color disarmedColor;
    /// Sets the wire's colour each frame, for when something else changes it too.
    bool updateColorContinuously = false;
    Ref<TurretEnemy> turret;
    TriggerState currentState = TriggerState::DISARMED;
    Ref<SpriteRenderer> spriteRenderer;
    bool colorLerping = false;
    Color fromColor;
    Color toColor;
    float timeLerpStarted = 0;

    void SetState(TriggerState aState);
    /// Ties the wire to its turret, and arms it.
    void SetTurret(Ref<TurretEnemy> aTurret);
    void SetColor(const Color& aColor);
    virtual void SetRendererColor(const Color& aColor);
    virtual Color GetRendererColor();

    void FirstFrame() override;
    void LateFrame() override;
    void TriggerEnter(Ref<Collider> other) override;
};
