#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class DisableContainer;
class Item;
class RollerGolem;
class Sprite;

/// Once the player has beaten the roller golem, the sword head gives him the light bulb for the best lantern.
class SwordHeadPostRollerGolemScene : public NpcScene {
    COMPONENT(SwordHeadPostRollerGolemScene, NpcScene)
public:
    Ref<RollerGolem> rollerGolem;
    /// The sword head has to climb down from his pipe first.
    bool getDownFromPipe = false;
    Ref<Item> lightbulbItem;
    Ref<AudioClip> pickupSound;
    Ref<DisableContainer> rummageContainer;
    Ref<Object> cameraTarget;
    Ref<Object> rummageJumpPoint;
    /// Where the player stands from then on, however far off he has won. He stays where he is if this is missing.
    Ref<Object> playerPoint;
    Ref<Sprite> bulbSprite;
    Ref<Object> noSlashArea;

    bool CanPlayScene() override;
    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void AuthoringDefaults() override;
    void FirstFrame() override;

private:
    Routine AwaitGolemsEnd();
    void Rummage();
    void BringPlayer();
    void HoldInHand(Ref<Sprite> sprite);
    void GiveBulb();
    void FinishGiving();
};
