#pragma once

#include "game/characters/scenes/NpcOptionPool.h"

/// What one may ask the sword head once his golem is gone.
class SwordHeadOptionPool : public NpcOptionPool {
    COMPONENT(SwordHeadOptionPool, NpcOptionPool)
public:
    std::string GetOptionPoolDialog() override { return "generalQuestionPool.1"; }
    std::vector<OptionPoolChoice> DetermineOptionPool(Ref<OptionPoolDialog> character) override;

private:
    static OptionPoolChoice GetChoice(const std::string& aKey, bool sayOnce);
};
