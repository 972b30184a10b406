/*
 * Switches the carried light on and off, with or without sound and effect, and makes copies of it
 * elsewhere. Light and Snuff both go through QuietEnable, which switches only the shining part,
 * not this object itself.
 */
#include "game/interface/items/LanternObject.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/CircleCollider.h"
#include "game/core/sound/AudioManager.h"
#include "game/world/looks/MimicScale.h"

void LanternObject::FirstFrame() {
    Base::FirstFrame();
    // Without firstLit, a lantern that was lit early would go dark again here.
    if (!firstLit) QuietEnable(false);
}

Ref<Object> LanternObject::GetLanternObject() {
    // Looked up when first needed and then kept, so it doesn't depend on FirstFrame.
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
        // Only an effect that is an Entity can be moved to the lantern's sprite layer.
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
    return circle ? circle->radius : -1;
}

Ref<Object> LanternObject::CreateMimic(const Vector3& position) const {
    if (!mimicPrefab) return nullptr;
    const Ref<Object> mimic = Instantiate(mimicPrefab, position);
    // The size is passed on only if scaleToMimic is set and the copy has a MimicScale.
    if (const Ref<MimicScale> scale = scaleToMimic ? mimic->GetBelow<MimicScale>() : nullptr) scale->scaleToMimic = scaleToMimic;
    return mimic;
}

REGISTER_COMPONENT(LanternObject, FIELDS(lanternLightSound, lanternSnuffSound, lanernLightEffect, lanternObject, mimicPrefab, scaleToMimic),
                   OPERATIONS(Light, Snuff))
