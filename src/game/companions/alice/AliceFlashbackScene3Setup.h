#pragma once

#include "game/companions/alice/AliceFlashbackSetup.h"

/// At the cliff from which one sees the sword.
class AliceFlashbackScene3Setup : public AliceFlashbackSetup {
    COMPONENT(AliceFlashbackScene3Setup, AliceFlashbackSetup)
};
