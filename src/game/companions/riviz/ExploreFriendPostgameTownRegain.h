#pragma once

#include "game/companions/party/PostgameParterRegainScene.h"

/// After the story, Riviz waits above the town and jumps down to whoever takes her along.
class ExploreFriendPostgameTownRegain : public PostgameParterRegainScene {
    COMPONENT(ExploreFriendPostgameTownRegain, PostgameParterRegainScene)
public:
    Ref<Object> landPoint;

    void FirstFrame() override;
    void GainPartner() override;

private:
    Routine JumpToPlayer();
    void Join();
};
