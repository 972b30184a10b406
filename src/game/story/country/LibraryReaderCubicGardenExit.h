#pragma once

#include "game/story/country/OfferingReader.h"

/// The reader in the cubic garden, who offers the player a way out.
class LibraryReaderCubicGardenExit : public OfferingReader {
    COMPONENT(LibraryReaderCubicGardenExit, OfferingReader)
public:
    int talkIndex = 0;
    int maxTalkIndex = 3;

    std::string GetCharacterName() override { return "LibraryReaderCubicGardenExit"; }
    NextPoint GetNextPoint(const std::string& point) override;
};
