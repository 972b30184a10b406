#pragma once

#include "game/companions/rodazu/TutorialBun.h"

class AnimatorPlan;
class PlayerAreaCheck;
class TextTutorialSpawner;

/// Rodazu at work: she carries wood from the forest's edge to her pile, and goes for more. Beyond the edge lies a clearing
/// with a second pile; whoever has found that meets her there.
///
/// Her animations walk her back from a pile.
class TutorialBunCarryWood : public TutorialBun {
    COMPONENT(TutorialBunCarryWood, TutorialBun)
public:
    /// Here she puts down the wood that she has taken from `secretWoodPile`.
    Ref<Object> woodPile;
    Ref<Object> secretWoodPile;
    /// Where she leaves her yard and comes into the hidden clearing, and the other way round.
    Ref<Object> forestEdge;
    Ref<Object> secretForestEdge;
    Ref<Object> mainBunContainer;
    Ref<Object> secretBunContainer;
    Ref<PlayerAreaCheck> inClearingCheck;
    /// The hint that tells how one talks to people. It ends when the player talks to her.
    Ref<TextTutorialSpawner> talkToNPCTutorial;
    Ref<PlayerAreaCheck> insideHouseCheck;
    Ref<PlayerAreaCheck> wanderOffCheck;
    /// Her animations in the clearing.
    Ref<AnimatorPlan> pickupWoodAC;
    Ref<AnimatorPlan> carryWoodAC;
    /// Shows her to whoever stands so near the forest's edge that she can't step out from behind the leaves.
    Ref<Object> seenThroughLeaves;
    bool inSecretClearing = false;

    bool IsPlayerInSecretClearing() const;
    void EnterSecretArea();
    void EnterMainArea();
    void OnWanderOff();
    // For her animations.
    void WalkLeft() { Move(Direction::Left); }
    void WalkRight() { Move(Direction::Right); }

    void Notice() override;
    void OnInteract() override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void ContactBegin(Ref<Collider> other) override;

private:
    void KeepToRow();
    void Enter(const Vector3& place, Ref<AnimatorPlan> plan, const char* walk, Ref<Object> container);
    void Touch(Ref<Object> thing);
    void Stoop(const char* walk, const char* stoop);
};
