#pragma once

#include <memory>

#include "engine/core/Asset.h"

/// Changes of values over time, and calls at marked moments, from `data/**/*.clip`.
class AnimationClip : public Asset {
public:
    static Ref<AnimationClip> Load(const std::string& name);
    ~AnimationClip() override;

    float Length() const;
    bool Loops() const;

private:
    friend class Animator;
    friend class Animators;
    struct Content;
    explicit AnimationClip(std::string name);
    std::unique_ptr<Content> content;
};
