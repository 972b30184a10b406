#pragma once

#include "game/enemies/behaviour/Enemy.h"

class NpcScene;
class PlayerDeathScene;
class Sprite;
class StudentFox;
class StudentFoxPlaygroundScene;

/// Joxxi's toy fort on the playground, from which she fights the player until he has broken it. It loses bricks every few blows.
class FortJoxxi : public Enemy {
    COMPONENT(FortJoxxi, Enemy)
public:
    Ref<StudentFoxPlaygroundScene> scene;
    Ref<StudentFox> studentFox;
    /// What the fort looks like, whole first. The last one shows until it breaks down.
    std::vector<Ref<Sprite>> damageSprites;
    bool startDefeatOnce = true;
    float timeBeforeDefeatSceneStart = 6;
    Ref<Object> endJoxxiPosition;
    Ref<Object> endPlayerPosition;
    Ref<NpcScene> winScene;
    Ref<PlayerDeathScene> duringFightDeathScene;

    /// Puts Joxxi and the player where they talk next. The fort's last clip calls it while a flash hides them.
    void DuringDefeatFlashLogic();

    bool TakeDamage(int damage) override;
    void Kill() override;
    /// It looks out for nobody, but while she throws it is a fight.
    bool ConsideredNearby() const override;

    void FirstFrame() override;

private:
    int fullHealth = 0;
};
