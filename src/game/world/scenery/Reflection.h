#pragma once

#include <unordered_map>
#include <vector>

#include "game/core/entities/Entity.h"

/// The mirror image of its parent in water or on a polished floor, upside down below it.
class Reflection : public Component {
    COMPONENT(Reflection, Component)
public:
    using ReflectionOffsetOveride = Entity::ReflectionOffsetOverride;

    Ref<SpriteRenderer> myRenderer;
    Ref<SpriteRenderer> reflectionRenderer;
    float yOffset = 0;
    /// Shows the sprite that the parent shows. Otherwise its own.
    bool useParentSprite = true;
    /// Where the view has depth.
    bool is3d = false;
    /// Takes the place of `yOffset` while one of these sprites is shown.
    std::unordered_map<Ref<Sprite>, float> offsetOverrides;
    /// Marks the height at which the parent is mirrored.
    Ref<Object> reflectionVerticalMirror;

    virtual void SetReflectionPosition(const Vector3& position) { SetPosition(position); }
    void SetReflectionOffset(float offset) { yOffset = offset; }
    void SetReflectionVerticalMirror(Ref<Object> mirror) { reflectionVerticalMirror = mirror; }
    void SetOffsetOverrides(const std::vector<ReflectionOffsetOveride>& overrides);
    float GetOffset(const Ref<Sprite>& sprite) const;
    float GetMirrorOffset() const;
    static Ref<SpriteRenderer> GetMainSpriteRendererInChildren(Ref<Object> parent);

    void FirstFrame() override;
    void Frame() override;
};
