#pragma once

#include "game/enemies/behaviour/Enemy.h"

class Flamingo : public Enemy {
    COMPONENT(Flamingo, Enemy)
public:
    Event<> defeatedEvent;

    void Kill() override;
    void OnDefeated(const Listener<>& anAction) { defeatedEvent.Add(anAction); }
};
