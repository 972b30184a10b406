/*
 * Asks which part of the plan to talk about and saves what the player picked. Each answer leads to
 * its own line and marks the scene as played, and the first subject chosen also unlocks what
 * follows in the story.
 */
#include "game/companions/riviz/ExploreFriendInitialBigSwordPlan.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

NextPoint ExploreFriendInitialBigSwordPlan::GetNextPoint(const std::string& point) {
    if (point != "bigSwordPlanIntro" && point != "restartPlanIntro") return {};
    // Builds the action for an answer. A null subject still marks the scene as played, but saves
    // no subject and leaves rivizToldPlan alone.
    const auto tellOf = [this](const char* subject) {
        return [this, subject] {
            SetSceneAsPlayed();
            PauseController::SetCherub("Riviz");
            if (subject) SetTalkedAbout(subject);
        };
    };
    switch (GetNPC()->GetCharacterOptionResult(point)) {
        case 0: return {"bigSwordPlanIntro_itsDark", tellOf(TalkedAboutDarkKey)};
        case 1: return {"bigSwordPlanIntro_monsters", tellOf(TalkedAboutArmorKey)};
        case 2: return {"bigSwordPlanIntro_loop", tellOf(TalkedAboutMapsKey)};
        // Any other answer leads to restartPlanIntro, which is handled like the first question and
        // so asks again.
        default: return {"restartPlanIntro", tellOf(nullptr)};
    }
}

void ExploreFriendInitialBigSwordPlan::SetTalkedAbout(const std::string& talkedAboutKey) {
    SaveManager::SetInt(talkedAboutKey, 1);
    Story::rivizToldPlan = true;
    SaveManager::SetInt("ExploreFriendBridgeScene2", 1);
}

// A number never saved reads as -1 and counts as not talked about.
bool ExploreFriendInitialBigSwordPlan::TalkedAbout(const std::string& aSubject) { return SaveManager::GetInt(aSubject, -1) == 1; }

REGISTER_COMPONENT(ExploreFriendInitialBigSwordPlan)
