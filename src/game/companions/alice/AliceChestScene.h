#pragma once

#include "engine/core/Component.h"

class Animator;
class Chest;

/// Whoever opens Alice's chest sees her in it, that once.
class AliceChestScene : public Component {
    COMPONENT(AliceChestScene, Component)
public:
    Ref<Chest> chest;
    /// Hers.
    Ref<Animator> bunAnim;
    /// It has been opened since this was made.
    bool postAnim = false;

    void OnChestOpen();

    void FirstFrame() override;
    void Enabled() override;

private:
    void Show();
    Routine ShowAgain();
};
