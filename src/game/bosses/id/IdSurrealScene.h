#pragma once

#include "game/bosses/id/IdSimpleScene.h"

/// Id's talk before his fight at the sealed door, where he has waited for the player.
class IdSurrealScene : public IdSimpleScene {
    COMPONENT(IdSurrealScene, IdSimpleScene)
public:
    std::string GetChronoDialog() override;
    std::string GetDefeatDialog() override { return "surrealDialogDefeat"; }
    void AuthoringDefaults() override;
};
