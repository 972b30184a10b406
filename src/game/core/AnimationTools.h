#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;

/// What animation clips can do to the game at a marked moment. They name things by their place in these lists; one that
/// doesn't exist does nothing.
class AnimationTools : public Component {
    COMPONENT(AnimationTools, Component)
public:
    Ref<Animator> anim;
    std::vector<Ref<AudioClip>> audioClips;

    void PlayAudioClip(int index);

    void FirstFrame() override;
};
