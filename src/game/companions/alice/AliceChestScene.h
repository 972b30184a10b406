#pragma once

#include "engine/core/Component.h"

class Animator;
class Chest;

/// When the player opens Alice's chest in the forest he sees her in it, once. It is saved, and Rodazu asks about it later.
class AliceChestScene : public Component {
    COMPONENT(AliceChestScene, Component)
public:
    Ref<Chest> chest;
    /// Alice's.
    Ref<Animator> bunAnim;
    /// The chest has been opened during this visit.
    bool postAnim = false;

    void OnChestOpen();

    void FirstFrame() override;
    void Enabled() override;

private:
    void Show();
    Routine ShowAgain();
};
