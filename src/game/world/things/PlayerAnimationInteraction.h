#pragma once

#include <string>

#include "game/characters/npc/Interactive.h"

class PlayerControl;
class SpriteRendererModifyer;

/// A prop that the player sits down on, lies in or works at. He stays in its animation until he pushes the stick.
class PlayerAnimationInteraction : public Interactive {
    COMPONENT(PlayerAnimationInteraction, Interactive)
public:
    /// Where the player is put.
    Ref<Object> playerAnchorPoint;
    /// Triggers of the player's animator.
    std::string playerAnimTrigger;
    /// Trigger of the player's animator for getting up. Empty: he gets up at once.
    std::string playerDisengageTrigger;
    /// Where the player stands afterwards.
    Ref<Object> disengagePoint;
    /// Moves the prop in the drawing order meanwhile.
    float spriteModifyerOffset = 0;
    /// How far the player has to push the stick to get up; 0 or less: only others end it.
    float moveToDisengageThreshold = -1;
    static constexpr const char* PASSTHROUGH_LAYER = "PassThrough";
    int originalLayer = 0;
    Ref<SpriteRendererModifyer> modifyer;
    float originalSpriteModifyer = 0;
    Ref<PlayerControl> playerControl;
    bool canDisengage = true;
    bool isEngaged = false;
    bool startedDisengage = false;
    Event<> onDisengage;

    void DoAnimationInteraction();
    void Disengage();
    /// The player's animation of leaving calls it.
    void EndAnimation() { isUsed.End(); }
    void SetCanDisengage(bool enable) { canDisengage = enable; }
    /// Calls `listener` the next time the player gets up, and only then.
    void OnDisengage(const Listener<>& listener) { onDisengage.Add(listener); }

    /// Whoever sits on it means others when he presses.
    bool CanBeUsed() override { return !isEngaged && Base::CanBeUsed(); }
    void OnInteract() override {
        if (!isEngaged) DoAnimationInteraction();
    }
    void Frame() override;

private:
    /// From sitting down until he has got up.
    TimedState isUsed;
    TimedState isLeaving;
    void LetGo();
};
