#pragma once

#include "game/enemies/behaviour/Enemy.h"

class NpcScene;
class PlayerDeathScene;
class Sprite;
class StudentFox;
class StudentFoxPlaygroundScene;

/// A toy fort, and all that stands between Joxxi and the player. It loses bricks with every few blows.
class FortJoxxi : public Enemy {
    COMPONENT(FortJoxxi, Enemy)
public:
    Ref<StudentFoxPlaygroundScene> scene;
    Ref<StudentFox> studentFox;
    /// Whole first. The last one shows until it breaks down.
    std::vector<Ref<Sprite>> damageSprites;
    bool startDefeatOnce = true;
    float timeBeforeDefeatSceneStart = 6;
    Ref<Object> endJoxxiPosition;
    Ref<Object> endPlayerPosition;
    Ref<NpcScene> winScene;
    Ref<PlayerDeathScene> duringFightDeathScene;

    /// Its animation calls it while nothing can be seen.
    void DuringDefeatFlashLogic();

    bool TakeDamage(int damage) override;
    void Kill() override;

    void FirstFrame() override;

private:
    int fullHealth = 0;
};
