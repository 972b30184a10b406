/*
 * Switches a lantern's child object on and off. QuietEnable does the silent switching, and Light
 * and Snuff add the sounds and the effect to it. A lantern starts dark in its first frame unless
 * it was lit before then.
 */
#include "game/interface/LanternObject.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/CircleCollider.h"
#include "game/core/AudioManager.h"

void LanternObject::FirstFrame() {
    Base::FirstFrame();
    if (!firstLit) QuietEnable(false);
}

Ref<Object> LanternObject::GetLanternObject() {
    // A child set in the data wins; otherwise the first child is taken and remembered.
    if (!lanternObject) lanternObject = object->Child(0);
    return lanternObject;
}

void LanternObject::QuietEnable(bool anEnable) {
    // It may be lit before its first frame.
    if (anEnable) firstLit = true;
    if (GetLanternObject()) lanternObject->SetActive(anEnable);
}

void LanternObject::Light() {
    QuietEnable(true);
    if (lanernLightEffect) {
        // The effect becomes a child of the lantern, so it moves along with it. Only an effect
        // with an Entity is put on the lantern's sprite layer.
        if (const Ref<Entity> effect = Instantiate(lanernLightEffect, Position(), {}, object)->Get<Entity>()) MoveToMySpriteLayer(effect);
    }
    AudioManager::PlaySound(lanternLightSound);
}

void LanternObject::Snuff() {
    QuietEnable(false);
    AudioManager::PlaySound(lanternSnuffSound);
}

float LanternObject::GetLanternRadius() const {
    const Ref<CircleCollider> circle = Get<CircleCollider>();
    // -1 tells a lantern without a circle from one with radius 0.
    return circle ? circle->radius : -1;
}

Ref<Object> LanternObject::CreateMimic(const Vector3& position) const { return mimicPrefab ? Instantiate(mimicPrefab, position) : nullptr; }

REGISTER_COMPONENT(LanternObject, FIELDS(lanternLightSound, lanternSnuffSound, lanernLightEffect, lanternObject, mimicPrefab), OPERATIONS(Light, Snuff))
