#pragma once

#include "game/characters/scenes/NpcScene.h"

class Shop;

/// In the broken world, Joxxi sells to the player on the way: she has saved the drawer with her goods from the lighthouse.
class StudentFoxShatteredUpgradeScene : public NpcScene {
    COMPONENT(StudentFoxShatteredUpgradeScene, NpcScene)
public:
    std::string shopAvailableIntroKey;
    std::string shopAvailableRepeatKey;
    std::string shopAvailableNoKey;
    Ref<Shop> shop;

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnRemoved() override;
};
