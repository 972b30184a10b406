#pragma once

#include "game/companions/alice/AliceFlashbackSetup.h"

class NoSlashArea;

/// On the meadow where the air opens. Whoever has got so far has a sword.
class AliceFlashbackScene2Setup : public AliceFlashbackSetup {
    COMPONENT(AliceFlashbackScene2Setup, AliceFlashbackSetup)
public:
    Ref<NoSlashArea> globalNoSlash;
    Ref<Object> eastWarpWall;

protected:
    Direction Facing() const override { return Direction::Left; }
    void SetUp() override;
};
