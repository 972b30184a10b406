#pragma once

#include "game/characters/scenes/NpcScene.h"

class Shop;

/// Joxxi has saved the drawer from the lighthouse, and sells from it on the way.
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
