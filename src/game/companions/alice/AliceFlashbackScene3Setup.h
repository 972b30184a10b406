#pragma once

#include "game/companions/alice/AliceFlashbackSetup.h"

/// Prepares AliceFlashbackScene3 when the player comes to the cliff from which one sees the big sword.
class AliceFlashbackScene3Setup : public AliceFlashbackSetup {
    COMPONENT(AliceFlashbackScene3Setup, AliceFlashbackSetup)
};
