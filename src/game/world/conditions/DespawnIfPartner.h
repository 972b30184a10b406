#pragma once

#include <string>

#include "game/world/conditions/DespawnIf.h"

/// Destroys its object's children at the start depending on who accompanies the player then.
class DespawnIfPartner : public DespawnIf {
    COMPONENT(DespawnIfPartner, DespawnIf)
public:
    enum class Operator { NoPartner, AnyPartner, IsPartner, IsNotPartner };

    std::string partnerName;
    /// When nobody accompanies the player, only NoPartner is true: IsNotPartner isn't.
    Operator partnerOperator = Operator::IsNotPartner;

    bool ShouldDespawn() override;
};
