#pragma once

#include "game/story/country/OfferingReader.h"

/// Has read his way out of the library and into a garden.
class LibraryReaderCubicGardenExit : public OfferingReader {
    COMPONENT(LibraryReaderCubicGardenExit, OfferingReader)
public:
    int talkIndex = 0;
    int maxTalkIndex = 3;

    std::string GetCharacterName() override { return "LibraryReaderCubicGardenExit"; }
    NextPoint GetNextPoint(const std::string& point) override;
};
