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
    /// What shines. Unset: the first child.
    Ref<Object> lanternObject;
    Ref<Object> mimicPrefab;
    /// Lights made from it are always as large as this.
    Ref<Object> scaleToMimic;

    Ref<Object> GetLanternObject();
    void Light();
    void Snuff();
    void QuietEnable(bool anEnable);
    /// -1 when it has no circle.
    float GetLanternRadius() const;
    /// Unset when it has no template for one.
    Ref<Object> CreateMimic(const Vector3& position) const;

    void FirstFrame() override;
};
