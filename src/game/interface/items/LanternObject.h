#pragma once

#include "game/core/entities/DynamicEntity.h"

class AudioClip;

/// The light that the player carries. It starts unlit.
class LanternObject : public DynamicEntity {
    COMPONENT(LanternObject, DynamicEntity)
public:
    Ref<AudioClip> lanternLightSound;
    Ref<AudioClip> lanternSnuffSound;
    Ref<Object> lanernLightEffect;
    bool firstLit = false;
    /// The part that shines. Unset: the first child.
    Ref<Object> lanternObject;
    Ref<Object> mimicPrefab;
    /// Lights made by CreateMimic are always as large as this.
    Ref<Object> scaleToMimic;

    Ref<Object> GetLanternObject();
    void Light();
    void Snuff();
    void QuietEnable(bool anEnable);
    /// How far the lantern shines; -1 when it has no circle.
    float GetLanternRadius() const;
    /// Makes a light like this one at another place. Unset when there is no `mimicPrefab`.
    Ref<Object> CreateMimic(const Vector3& position) const;

    void FirstFrame() override;
};
