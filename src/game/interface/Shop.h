#pragma once

#include "engine/core/Component.h"

class Shop : public Component {
    COMPONENT(Shop, Component)
public:
    std::string shopName;
};
