#pragma once

#include <string>

#include "game/world/conditions/DespawnIf.h"

/// The condition is who goes with the player.
class DespawnIfPartner : public DespawnIf {
    COMPONENT(DespawnIfPartner, DespawnIf)
public:
    enum class Operator { NoPartner, AnyPartner, IsPartner, IsNotPartner };

    std::string partnerName;
    /// Without any companion, only NoPartner is true.
    Operator partnerOperator = Operator::IsNotPartner;

    bool IsTrue() override;
};
