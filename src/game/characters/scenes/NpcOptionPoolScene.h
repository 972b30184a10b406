#pragma once

#include "game/characters/scenes/NpcScene.h"

/// A scene that asks the question of a pool, again and again.
class NpcOptionPoolScene : public NpcScene {
    COMPONENT(NpcOptionPoolScene, NpcScene)
public:
    Ref<NpcOptionPool> optionPool;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
};
