#pragma once

#include <string>

#include "game/core/DynamicEntity.h"

/// Base of every character of the story.
class NPC : public DynamicEntity {
    COMPONENT(NPC, DynamicEntity)
public:
    virtual bool CanUseWarps() { return false; }
    /// Whether he acts on his own.
    virtual void EnableNpcAgency(bool) {}
    /// Says a line while the game goes on. Those who have nothing to say stay silent.
    virtual void SayDialogAsynch(const std::string&) {}
    /// The same, whatever else is being said; the line stays so many seconds.
    virtual void ForceSayDialogAsynch(const std::string&, float) {}
};
