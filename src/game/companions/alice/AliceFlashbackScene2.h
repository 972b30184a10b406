#pragma once

#include "game/characters/scenes/NpcScene.h"

class AliceFlashbackPortal;
class AliceFlashbackScene2Death;
class AliceFlashbackVendingController;
class Animator;
class Enemy;
class PlayerAreaCheck;
class SpriteRenderer;

/// The air opens over a meadow, and two things fall out of it: one that bites, and one that sells soda.
class AliceFlashbackScene2 : public NpcScene {
    COMPONENT(AliceFlashbackScene2, NpcScene)
public:
    Ref<AliceFlashbackPortal> portal;
    Ref<Enemy> blob;
    /// Where it lands.
    Ref<Object> blobPoint;
    Ref<AliceFlashbackScene2Death> deathScene;
    Ref<Object> vendingMachine;
    /// The same for the machine. The camera looks there first.
    Ref<Object> vendingPosition;
    Ref<Animator> vendingFallAnimator;
    /// Nobody ought to stand there then.
    Ref<PlayerAreaCheck> vendingAreaCheck;
    // Over everything while it falls.
    Ref<SpriteRenderer> vendingRenderer;
    Ref<SpriteRenderer> lampPostRenderer;
    Ref<AliceFlashbackVendingController> vendingController;

    void PlayerDodgeVending();

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void LookUp();
    void PullMonster();
    void DropMonster();
    void StandUpMonster();
    void StartFight();
    void EndFight();
    void PullVending();
    Routine DropVending();
    void SetVendingLayer(const char* layer);
    void PostVendingPull();
};
