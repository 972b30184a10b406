#pragma once

#include "game/story/country/OfferingReader.h"

class PlayerAreaCheck;

/// The reader in the dark part of the library. He notices whether the player has brought a lantern, and offers him a way out.
class LibraryReader : public OfferingReader {
    COMPONENT(LibraryReader, OfferingReader)
public:
    static constexpr const char* LANTERN_NOTICE_KEY = "noticeLantern";

    /// The floor below him.
    Ref<PlayerAreaCheck> justWentBelowTrigger;
    /// The player has just been on the floor below, and thinks that nobody knows.
    bool playerJustCheckedBelow = false;

    std::string GetCharacterName() override { return "LibraryReader"; }
    void InitializeVariables() override { SetCharacterInt("BitOfAdvice", 0); }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnNoticePlayer() override;
    void FirstFrame() override;
    void Enabled() override;

private:
    NextPoint Greet();
    NextPoint Chat();
    std::function<void()> Remember(const char* key);
};
