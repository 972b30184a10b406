#pragma once

#include "game/characters/npc/Companion.h"

class BunAxe;

/// Rodazu, a bun with an axe, who lives by the forest's edge. She remembers which deaths of the player she saw, and joins him late.
class TutorialBun : public Companion {
    COMPONENT(TutorialBun, Companion)
public:
    Ref<BunAxe> axe;
    /// The template from which her axe is made when she starts.
    Ref<BunAxe> spawnAxePrefab;
    /// If she watches the player die from here, this ends the key of what she says about it later.
    std::string sawPassOutKey;
    /// While she follows the player, the faster she goes, the faster her steps are played.
    float animSpeedFactor = 25;

    // For her animations.
    void AxeAnimTrigger(const std::string& aTrigger);
    /// An animation has moved only her picture: now she is put where that is.
    void MoveToSpriteLocation();

    std::string GetCharacterName() override { return "TutorialBun"; }
    void InitializeVariables() override;
    void SetPartner(bool enable) override;
    void DoTransformBasedMovementAnimations(const Vector3& aMoveVector) override;
    void OnFollowerPostWarp(const Vector3& oldPosition) override;
    void OnLoosePlayer() override;
    void WitnessPlayerDeath() override;
    void FirstFrame() override;
    void Enabled() override;
    void Destroyed() override;

protected:
    NextPoint DecideNextPoint(const std::string& point) override;
    void OnAgencyChange() override;

private:
    void StandStill();
};
