#pragma once

#include "game/characters/npc/TeleporterNpc.h"

/// The library's reader in the endings, where a scene tells him what to say.
class LibraryReaderBase : public TeleporterNpc {
    COMPONENT(LibraryReaderBase, TeleporterNpc)
public:
    std::string GetCharacterName() override { return "LibraryReader"; }
};
