#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class AudioClip;

/// How the hero's steps sound on grounds that aren't like the rest of the scene.
class StepSounds : public Component {
    COMPONENT(StepSounds, Component)
public:
    struct Ground {
        RECORD(Ground)
        /// As TileMap::MadeOf tells them.
        std::vector<std::string> madeOf;
        std::vector<Ref<AudioClip>> sounds;
    };
    std::vector<Ground> grounds;

    /// One of those that belong to what he sees below his feet; unset if it has none.
    Ref<AudioClip> At(const Vector3& feet) const;
};
