#include "engine/core/Component.h"
#include "engine/data/Register.h"

// Scenes may hold these; they do nothing in this game.

namespace {

class GameCheater : public Component {
    COMPONENT(GameCheater, Component)
};

class IOSNative : public Component {
    COMPONENT(IOSNative, Component)
};
}

REGISTER_COMPONENT(GameCheater)
REGISTER_COMPONENT(IOSNative)
