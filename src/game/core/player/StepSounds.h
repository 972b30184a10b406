#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class AudioClip;

/// Gives the player's steps another sound on grounds that aren't like the rest of the scene.
class StepSounds : public Component {
    COMPONENT(StepSounds, Component)
public:
    struct Ground {
        RECORD(Ground)
        /// What the ground is made of, in the words of TileMap::MadeOf.
        std::vector<std::string> madeOf;
        std::vector<Ref<AudioClip>> sounds;
    };
    std::vector<Ground> grounds;

    /// A sound for the ground that is seen below the player's feet; unset if that has none of its own.
    Ref<AudioClip> At(const Vector3& feet) const;
};
