#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// What a companion has to say on the way. The whole world, the broken one, its surreal city, the way to the last door and
/// the mended world have talks of their own. The last one is repeated, for it tells where to go; in the mended world, where
/// there is no such place, all begin anew with the next road.
class CompanionChatScene : public NpcIdleChatScene {
    COMPONENT(CompanionChatScene, NpcIdleChatScene)
public:
    std::string GetStartingDialogKey() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};
