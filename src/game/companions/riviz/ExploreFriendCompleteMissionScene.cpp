/*
 * Answers a finished quest with a line that fits how many of the three are done. The count comes
 * from the completion lines Riviz has already said, so nothing else keeps a tally. The third one
 * marks all quests complete, and EndScene() then sends her along her path.
 */
#include "game/companions/riviz/ExploreFriendCompleteMissionScene.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

static constexpr const char* completions[] = {"bigSwordPlanIntro_itsDark_complete", "bigSwordPlanIntro_monsters_complete", "bigSwordPlanIntro_loop_complete"};

int ExploreFriendCompleteMissionScene::GetCompletedQuestCount() {
    return static_cast<int>(std::ranges::count_if(completions, [this](const char* each) { return GetNPC()->HasSaidDialogLine(each); }));
}

NextPoint ExploreFriendCompleteMissionScene::GetNextPoint(const std::string& point) {
    if (std::ranges::count(completions, point) > 0) {
        const int count = GetCompletedQuestCount();
        if (count == 2) return {"bigSwordPlan_twoComplete"};
        if (count == 3) {
            return {"bigSwordPlan_allComplete", [] {
                        Story::completedRivizQuests = true;
                        AchievementController::UnlockAchievement(AchievementController::AllRivizQuests);
                    }};
        }
    }
    // He has walked off while she counted: she says it again.
    if (point.starts_with("bigSwordPlan_")) return {point};
    return {"bigSwordPlan_oneComplete"};
}

void ExploreFriendCompleteMissionScene::EndScene() {
    Base::EndScene();
    if (Story::completedRivizQuests && !paths.empty()) GetNPC()->NavigatePath(paths[0], true);
}

REGISTER_COMPONENT(ExploreFriendCompleteMissionScene)
REGISTER_COMPONENT(ExploreFriendCompleteArmorScene)
REGISTER_COMPONENT(ExploreFriendCompleteLibraryScene)
REGISTER_COMPONENT(ExploreFriendCompleteRelicScene)
