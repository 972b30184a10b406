/*
 * Reports the player's crossing to the turret and fades the wire's colour to show its state. The
 * wire doesn't trip itself: the turret answers by setting the state of its wires. Each state
 * starts a fade, which LateFrame carries on.
 */
#include "game/enemies/turrets/RelicTurretTripWire.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/enemies/turrets/TurretEnemy.h"

void RelicTurretTripWire::FirstFrame() {
    // The turret may have tied itself to the wire before this runs; then the armed state has to
    // stay.
    if (!turret) SetState(TriggerState::DISARMED);
}

void RelicTurretTripWire::SetTurret(Ref<TurretEnemy> aTurret) {
    turret = aTurret;
    SetState(TriggerState::ARMED);
}

void RelicTurretTripWire::TriggerEnter(Ref<Collider> other) {
    // Crossings in the other states are ignored, so a wire already tripped doesn't report again.
    const bool isWatching = currentState == TriggerState::ARMED || currentState == TriggerState::ALERT;
    if (isWatching && turret && other->Get<Player>()) turret->TripTurret(other->object);
}

void RelicTurretTripWire::SetState(TriggerState aState) {
    currentState = aState;
    // The state is the index, so the colours must keep the order of TriggerState: ALERT is 3 and
    // picks alertColor.
    const Color colors[]{armedColor, trippedColor, aggroColor, alertColor, disarmedColor};
    SetColor(colors[static_cast<int>(aState)]);
}

void RelicTurretTripWire::SetColor(const Color& aColor) {
    // Starting from the colour shown now avoids a jump when a fade is cut short by another.
    fromColor = GetRendererColor();
    toColor = aColor;
    timeLerpStarted = Clock::Time();
    colorLerping = true;
}

void RelicTurretTripWire::LateFrame() {
    if (!colorLerping) {
        if (updateColorContinuously) SetRendererColor(toColor);
        return;
    }
    const float duration = currentState == TriggerState::TRIPPED ? tripColorTime : colorChangeTime;
    const float passed = Clock::Time() - timeLerpStarted;
    // After 0.15 of 0.3 seconds the blend is at 0.5. A duration of 0 never gets to this division.
    if (passed < duration) return SetRendererColor(Blend(fromColor, toColor, passed / duration));

    SetRendererColor(toColor);
    // Cleared before SetState, which raises it again for the fade from tripped to aggro. The other
    // way round, that fade would stop at once.
    colorLerping = false;
    if (currentState == TriggerState::TRIPPED) SetState(TriggerState::AGGRO);
}

void RelicTurretTripWire::SetRendererColor(const Color& aColor) {
    if (!spriteRenderer) spriteRenderer = Get<SpriteRenderer>();
    if (spriteRenderer) spriteRenderer->color = aColor;
}

Color RelicTurretTripWire::GetRendererColor() {
    if (!spriteRenderer) spriteRenderer = Get<SpriteRenderer>();
    return spriteRenderer ? spriteRenderer->color : Color();
}

REGISTER_COMPONENT(RelicTurretTripWire,
                   FIELDS(colorChangeTime, tripColorTime, armedColor, trippedColor, aggroColor, alertColor, disarmedColor, updateColorContinuously))
