#pragma once

#include "game/characters/scenes/NpcIdleChatScene.h"

/// A shopkeeper in the broken world, whose shop has gone. When he has talked about that, he sells from where he stands.
class ShatteredShopScene : public NpcIdleChatScene {
    COMPONENT(ShatteredShopScene, NpcIdleChatScene)
public:
    // Points that ask whether one wants to buy: the first time, and later.
    std::string shopAvailableIntroKey;
    std::string shopAvailableRepeatKey;
    std::string shopAvailableSaidNoKey;

    virtual bool IsShopAvailable() { return HasScenePlayed(); }
    virtual std::string GetOfferKey();

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
};
