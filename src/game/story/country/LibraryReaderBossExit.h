#pragma once

#include "game/story/country/OfferingReader.h"

/// Reads where the librarian can't see him, and knows the way back up.
class LibraryReaderBossExit : public OfferingReader {
    COMPONENT(LibraryReaderBossExit, OfferingReader)
public:
    /// Which of Id's fights guards the way here.
    std::string idSurrealFightKey = "SurrealDoorFight";
    /// In the broken world the way leads elsewhere.
    Ref<SpawnPoint> shatteredTeleportPosition;

    std::string GetCharacterName() override { return "LibraryReaderBossExit"; }
    NextPoint GetNextPoint(const std::string& point) override;

private:
    NextPoint Greet();
};
