#pragma once

#include "game/characters/npc/Companion.h"

class BunAxe;

/// Rodazu. She lives by the forest's edge, remembers every death that she has seen, and late in the story comes along.
class TutorialBun : public Companion {
    COMPONENT(TutorialBun, Companion)
public:
    Ref<BunAxe> axe;
    /// Hers is made from it when she starts.
    Ref<BunAxe> spawnAxePrefab;
    /// What she remembers a death by that she watches from here.
    std::string sawPassOutKey;
    /// While she follows, her steps keep up with her.
    float animSpeedFactor = 25;

    // For her animations.
    void AxeAnimTrigger(const std::string& aTrigger);
    /// After a move of the picture alone, she is where it is.
    void MoveToSpriteLocation();

    std::string GetCharacterName() override { return "TutorialBun"; }
    void InitializeVariables() override;
    void SetPartner(bool enable) override;
    void DoTransformBasedMovementAnimations(const Vector3& aMoveVector) override;
    void OnFollowerPostWarp(const Vector3& oldPosition) override;
    void OnLoosePlayer() override;
    void WitnessPlayerDeath() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void FirstFrame() override;
    void Enabled() override;
    void Destroyed() override;

protected:
    void OnAgencyChange() override;

private:
    void StandStill();
};
