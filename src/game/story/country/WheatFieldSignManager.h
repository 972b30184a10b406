#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class NpcScene;

/// Counts the wheat that the player cuts, and puts up signs against it for his next visit. If Joxxi is with him, she protests.
class WheatFieldSignManager : public Component {
    COMPONENT(WheatFieldSignManager, Component)
public:
    static constexpr int SIGNIFICANT_WHEAT_COUNT = 6;
    static constexpr int CATACLYSMIC_WHEAT_COUNT = 100;
    /// All signs there are, however many that is.
    static constexpr int ALL_SIGNS = 99;

    /// Stalks that the player has cut on this visit.
    int currentSlashedWheatCount = 0;
    bool signIncremented = false;
    bool cataclysmicSignIncremented = false;
    bool alterWheatSigns = true;
    /// Each comes on top of those before it. They are children of its object.
    std::vector<Ref<Object>> signLevels;

    /// False for a moment after Joxxi has said something.
    bool canPlaySceneThisFrame = true;
    /// The save has yet to be asked whether Joxxi's scene has been played.
    bool checkToPlayPartnerScene = true;
    bool playPartnerScene = false;
    std::string wheatScenePlayedKey = "WheatFieldStudentFoxScenePlayed";
    // For a field without a sign, with one, and with more.
    Ref<NpcScene> wheatSceneFirst;
    Ref<NpcScene> wheatSceneOnce;
    Ref<NpcScene> wheatSceneSerial;
    // What she says in passing, before there is a fence and after.
    std::vector<std::string> normalWheatSlashLines;
    std::vector<std::string> fenceWheatSlashLines;
    int currentAsynchLine = 0;
    /// How many signs stood in the field when the player came.
    int currentWheatSignCount = 0;

    void IncrementWheatSlashCount();
    bool CanUpdateWheatSigns() const;
    void TryPlayPartnerScenes();
    void PlayPartnerScene();

    void Created() override;

private:
    bool IsPartnerSceneDue();
    void SayRemark();
    void WaitForNextReaction();
};
