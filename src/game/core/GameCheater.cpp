#include "engine/core/Component.h"
#include "engine/data/Register.h"

// Scenes may hold these; they do nothing in this game.

namespace {

class GameCheater : public Component {
    COMPONENT(GameCheater, Component)
};

class LightingSystem : public Component {
    COMPONENT(LightingSystem, Component)
};

class IOSNative : public Component {
    COMPONENT(IOSNative, Component)
};
}

REGISTER_COMPONENT(GameCheater)
REGISTER_COMPONENT(LightingSystem)
REGISTER_COMPONENT(IOSNative)
