#pragma once

#include "game/companions/alice/AliceFlashbackSetup.h"

class NoSlashArea;

/// Prepares AliceFlashbackScene2 when the player comes to the meadow: he may slash now, and the dummies' wall is gone.
class AliceFlashbackScene2Setup : public AliceFlashbackSetup {
    COMPONENT(AliceFlashbackScene2Setup, AliceFlashbackSetup)
public:
    Ref<NoSlashArea> globalNoSlash;
    Ref<Object> eastWarpWall;

protected:
    Direction Facing() const override { return Direction::Left; }
    void SetUp() override;
};
