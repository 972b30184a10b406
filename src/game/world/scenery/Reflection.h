#pragma once

#include <unordered_map>
#include <vector>

#include "game/core/entities/Entity.h"

/// The picture of its parent in water or on a polished floor, upside down below him.
class Reflection : public Component {
    COMPONENT(Reflection, Component)
public:
    using ReflectionOffsetOveride = Entity::ReflectionOffsetOverride;

    Ref<SpriteRenderer> myRenderer;
    Ref<SpriteRenderer> reflectionRenderer;
    float yOffset = 0;
    /// Shows what he shows. Otherwise its own sprite.
    bool useParentSprite = true;
    /// Where the view has depth.
    bool is3d = false;
    /// For single sprites, in place of `yOffset`.
    std::unordered_map<Ref<Sprite>, float> offsetOverrides;
    /// The line at which he is mirrored.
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
