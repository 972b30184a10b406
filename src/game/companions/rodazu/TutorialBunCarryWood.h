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
    /// Here she puts down what she took from the other one.
    Ref<Object> woodPile;
    Ref<Object> secretWoodPile;
    /// Where she leaves the one place and comes into the other.
    Ref<Object> forestEdge;
    Ref<Object> secretForestEdge;
    Ref<Object> mainBunContainer;
    Ref<Object> secretBunContainer;
    Ref<PlayerAreaCheck> inClearingCheck;
    /// Tells how one talks to people. Who has talked to her knows.
    Ref<TextTutorialSpawner> talkToNPCTutorial;
    Ref<PlayerAreaCheck> insideHouseCheck;
    Ref<PlayerAreaCheck> wanderOffCheck;
    /// Her animations in the clearing.
    Ref<AnimatorPlan> pickupWoodAC;
    Ref<AnimatorPlan> carryWoodAC;
    bool inSecretClearing = false;

    bool IsPlayerInSecretClearing() const;
    void EnterSecretArea();
    void EnterMainArea();
    void OnWanderOff();
    // For her animations.
    void WalkLeft() { Move(Direction::Left); }
    void WalkRight() { Move(Direction::Right); }

    void OnInteract() override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void ContactBegin(Ref<Collider> other) override;

private:
    void Enter(const Vector3& place, Ref<AnimatorPlan> plan, const char* walk, Ref<Object> container);
    void Touch(Ref<Object> thing);
    void Stoop(const char* walk, const char* stoop);
};
