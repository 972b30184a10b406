#pragma once

#include "game/enemies/Enemy.h"

class NightmareBeast : public Enemy {
    COMPONENT(NightmareBeast, Enemy)
public:
    /// Raised each time it notices the player.
    Event<> noticeEvent;

    void OnNoticePlayerEvent(const Listener<>& action) { noticeEvent.Add(action); }
    void OnNoticePlayer() override { noticeEvent.Raise(); }
};
