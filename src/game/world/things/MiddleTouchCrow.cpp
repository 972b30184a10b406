/*
 * Counts new touches and those among them that land near the player. If too many did by the time
 * he enters the trigger, the crow first speaks its extra lines, once, and gives its hints when
 * that dialog ends. Otherwise the base class handles the entry.
 */
#include "game/world/things/MiddleTouchCrow.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/core/entities/Hittable.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

void MiddleTouchCrow::Frame() {
    Base::Frame();
    // The pressed mouse counts as a touch, but hides nothing.
    if (hasNaggedAboutMiddleTouches || !player || Input::IsMouseHeld(0)) return;
    for (const Touch& each : Input::Touches()) {
        // A finger that stays down counts once, in the frame it lands.
        if (each.phase != Touch::Phase::Began) continue;
        ++totalTouches;
        const Vector2 place = SceneCamera::mainCamera->ScreenToWorld(Vector3(each.position));
        if (Distance(place, Vector2(player->Position())) < middleThreshold) ++middleTouches;
    }
}

void MiddleTouchCrow::TriggerEnter(Ref<Collider> other) {
    // The halving in touchedMiddleTooMuch drops the remainder: of 5 touches 3 must be in the
    // middle, as 5 / 2 = 2, and a single touch there is enough.
    if (!other->object->HasTag("Player") || hasNaggedAboutMiddleTouches || !touchedMiddleTooMuch()) return Base::TriggerEnter(other);
    hasNaggedAboutMiddleTouches = true;
    // The base, which sets this on entry, is skipped on this path.
    playerInArea = true;
    Show("talk");
    for (const std::string& each : middleTouchHintTexts) DialogManager::AddTextBubble(each, object, textSoundEffect);
    DialogManager::OnDialogEnd({this, &MiddleTouchCrow::EndNagging});
}

void MiddleTouchCrow::EndNagging() {
    Show("idle");
    StartHint();
}

REGISTER_COMPONENT(MiddleTouchCrow, FIELDS(middleTouchHintTexts, middleThreshold))
