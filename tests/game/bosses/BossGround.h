#pragma once

#include "game/bosses/Fencer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"

/// Where all bosses can be met, and the player among them. `place` is seen from the bosses' own ground.
class BossGround : public Game {
public:
    explicit BossGround(Vector2 place, Engine::Options options = {}) : Game(" []", options) {
        Scenes::Load("FightingGround");
        RunSeconds(0.6f);
        PutHero(place);
    }
    void PutHero(Vector2 place) {
        ScenePlayer::player->SetPosition(place + Vector2(0, 80));
        SceneCamera::InstantJumpCameraToPlayer();
        RunFrames(2);
    }
};
