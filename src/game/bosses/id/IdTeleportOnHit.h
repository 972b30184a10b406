#pragma once

#include "engine/core/Component.h"

class AudioClip;

/// A thing of Id's that vanishes when the player slashes it.
class IdTeleportOnHit : public Component {
    COMPONENT(IdTeleportOnHit, Component)
public:
    Ref<Object> teleportPrefab;
    Ref<AudioClip> teleportSound;

    void Teleport();
    void TriggerEnter(Ref<Collider> other) override;
    void ContactBegin(Ref<Collider> other) override;
};
