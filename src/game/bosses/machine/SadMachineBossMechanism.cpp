/*
 * Moves a part between its working place and a waiting place above or below it. Activate only
 * stores what is wanted; Frame does the sliding, and on arrival the part becomes solid, changes
 * its layer and waits briefly before DoAttack. Deactivate undoes this and reports to the attack,
 * and Kill leaves by the same way. FirstFrame has to record both places before any of it can work.
 */
#include "game/bosses/machine/SadMachineBossMechanism.h"

#include <algorithm>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/bosses/machine/SadMachineBossAttack.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"

void SadMachineBossMechanism::FirstFrame() {
    Base::FirstFrame();
    col = Get<Collider>();
    // The place set in the scene is the working place, so it must be read before the part is moved
    // away.
    startPos = Position();
    inactivePos = GetInactivePosition();
    SetPosition(inactivePos);
    if (col) col->isTrigger = true;
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>()) {
        // Has to run before SetRenderersToBg, which changes the layer compared here. Renderers on
        // other layers aren't collected and keep theirs throughout.
        if (each->sortingLayer == GetActiveLayerName()) defaultLayerRenderers.push_back(each);
    }
    SetRenderersToBg();
}

// Needs startPos. With startPos.y at 3 and an offset of 50, a part from the top waits at y 53 and
// one from the bottom at y -47.
Vector3 SadMachineBossMechanism::GetInactivePosition() const {
    return {startPos.x, startPos.y + (fromDirection == FromDirection::FromTop ? INACTIVE_OFFSET : -INACTIVE_OFFSET)};
}

Ref<SpriteRenderer> SadMachineBossMechanism::GetSpriteRenderer() {
    // Once spriteRenderer is set the search is skipped, so allMainSpriteRenderers doesn't get the
    // same entries again.
    const Ref<Object> sprites = spriteRenderer ? nullptr : object->Child("Sprites");
    if (const Ref<Object> main = sprites ? sprites->ChildByTag("MainSprite") : nullptr) {
        spriteRenderer = main->Get<SpriteRenderer>();
        for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>()) {
            if (each->object->HasTag("MainSprite")) allMainSpriteRenderers.push_back(each);
        }
    }
    return Base::GetSpriteRenderer();
}

void SadMachineBossMechanism::SetRendererLayers(const char* layer) {
    for (const Ref<SpriteRenderer>& each : defaultLayerRenderers) {
        if (each) each->sortingLayer = layer;
    }
}

void SadMachineBossMechanism::SetRenderersToBg() { SetRendererLayers(GetMovingLayerName()); }
void SadMachineBossMechanism::SetRenderersToDefault() { SetRendererLayers(GetActiveLayerName()); }

// ---- Coming and going. ----

void SadMachineBossMechanism::Activate(Ref<SadMachineBossAttack> anAttack) {
    attack = anAttack;
    active = true;
    inPosition = false;
}

void SadMachineBossMechanism::Deactivate() {
    // Cleared before the signal, because the attack looks for parts that are still active.
    active = false;
    waitToAttackCoroutine.Stop();
    if (attack) attack->SignalMechanismDeactivate(this);
    if (col) col->isTrigger = true;
    SetRenderersToBg();
}

void SadMachineBossMechanism::Frame() {
    Base::Frame();
    // After arrival neither branch moves the part, which leaves the laser free to follow the
    // player.
    if (!active) {
        Slide(inactivePos, deactivateSmoothTime);
    } else if (!inPosition) {
        Slide(startPos, activateSmoothTime);
        if (Distance(Position(), startPos) < endPositionThreshold) Arrive();
    }
}

void SadMachineBossMechanism::Slide(const Vector3& target, float smoothTime) {
    // In small steps, so that a part comes equally fast at every frame rate.
    constexpr float Step = 0.002f;
    Vector3 place = Position();
    // A frame of 0.005 s is split into 0.002, 0.002 and 0.001. With a frame time of 0 the part
    // stays where it is.
    for (float left = Clock::FrameTime(); left > 0; left -= Step) place = Smooth(place, target, currentVelocity, smoothTime, maxSpeed, std::min(left, Step));
    SetPosition(place);
}

void SadMachineBossMechanism::Arrive() {
    inPosition = true;
    SetPosition(startPos);
    if (col) col->isTrigger = false;
    SetRenderersToDefault();
    StartAttack();
    // Speed left over from coming in would otherwise carry into the slide back.
    currentVelocity = {};
}

void SadMachineBossMechanism::StartAttack() {
    // Kept in a member so that Deactivate can stop it: a part sent away during the wait doesn't
    // attack.
    After(waitToAttackCoroutine, waitToAttackTime, [this] { DoAttack(); });
}

// ---- The end. ----

void SadMachineBossMechanism::Kill() {
    // Not the base's: what is left of it goes back to where it came from.
    Deactivate();
    ScreenEffects::TimeStop(0.1f);
    SpawnDeathPoof();
    AudioManager::PlaySound(deathSoundEffect);
    OnMechanismKill();
    hittable = false;
    destroyedEvent.Raise();
    if (destroyOnKill) destroyOnKill->Destroy();
}

void SadMachineBossMechanism::EnableRandomExplosions(bool enable) {
    canDoRandomExplosions = enable;
    // Stops a loop that is already running, so that enabling twice doesn't double the explosions.
    randomExplosionCoroutine.Stop();
    if (enable) randomExplosionCoroutine = Explode();
}

Routine SadMachineBossMechanism::Explode() {
    while (canDoRandomExplosions) {
        co_await Seconds(0.1f);
        ExplosionAtRandomPositionOnSelf();
    }
}

void SadMachineBossMechanism::ExplosionAtRandomPositionOnSelf() {
    // The call also looks up spriteRenderer, which the lines below use directly.
    if (!GetSpriteRenderer() || !GameController::defaultDeathPoof) return;
    const Vector3 size = spriteRenderer->Bounds().extents;
    // With extents of 2 by 1 the poof appears up to 2 to either side of the renderer's position
    // and up to 1 above or below it.
    const Vector3 offset(RandomTools::RandomFloat(-size.x, size.x), RandomTools::RandomFloat(-size.y, size.y));
    Instantiate(GameController::defaultDeathPoof, spriteRenderer->Position() + offset, {}, object->Parent());
    AudioManager::PlaySound(deathSoundEffect);
}

REGISTER_COMPONENT(SadMachineBossMechanism, FIELDS(fromDirection, INACTIVE_OFFSET, activateSmoothTime, deactivateSmoothTime, maxSpeed, endPositionThreshold,
                                                   waitToAttackTime, destroyOnKill))
