#pragma once

#include "game/core/entities/StaticEntity.h"

/// What is left of the hero where he died: he falls the way he was looking, in what he wore.
class FallenHero : public StaticEntity {
    COMPONENT(FallenHero, StaticEntity)
public:
    void Enabled() override;
};
