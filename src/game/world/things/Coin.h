#pragma once

#include "game/world/things/Pickup.h"

class AudioClip;

/// A coin: whoever collects it has so much more money.
class Coin : public Pickup {
    COMPONENT(Coin, Pickup)
public:
    int value = 1;
    Ref<AudioClip> getCoinSound;
    Ref<Object> getCoinEffect;

    void Collect() override;
};
