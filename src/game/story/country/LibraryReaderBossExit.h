#pragma once

#include "game/story/country/OfferingReader.h"

/// The reader near the librarian's arena, where she can't see him. He offers the player the way back up.
class LibraryReaderBossExit : public OfferingReader {
    COMPONENT(LibraryReaderBossExit, OfferingReader)
public:
    /// `idFightKey` of the Id who guards the way here from the surreal world.
    std::string idSurrealFightKey = "SurrealDoorFight";
    /// Where the reader sends the player in the broken world.
    Ref<SpawnPoint> shatteredTeleportPosition;

    std::string GetCharacterName() override { return "LibraryReaderBossExit"; }
    NextPoint GetNextPoint(const std::string& point) override;

private:
    NextPoint Greet();
};
