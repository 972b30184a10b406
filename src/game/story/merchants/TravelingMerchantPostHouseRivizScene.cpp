/*
 * Picks Riviz's opening line from the story flags, then leads her from point to point until she
 * repeats a single line. A first meeting passes through a name question on the way.
 */
#include "game/story/merchants/TravelingMerchantPostHouseRivizScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/save/StoryValues.h"

void TravelingMerchantPostHouseRivizScene::StartScene() {
    if (!CanPlayScene()) return;
    Story::metRivizEarly = true;
    // Talk of the armour outranks the name: with both flags set, talkedAboutArmorKey is said.
    SayDialog(Story::rivizTalkedAboutArmor ? talkedAboutArmorKey : Story::rivizKnowsName ? metButNoPlanDialogKey : neverMetDialogKey);
    Base::StartScene();
}

NextPoint TravelingMerchantPostHouseRivizScene::GetNextPoint(const std::string& point) {
    if (point == "PostMerchantHouseNeverMet") return "PostMerchantHouseNeverMet2";
    if (point == "PostMerchantHouseNeverMet2") {
        const NextPoint question = AskName("PostMerchantHouseNeverMet2.nameQuestion", "PostMerchantHouseNeverMet3");
        // This change takes the place of the question's own, so that one is captured and called
        // after the flags are set.
        return {question.point, [question] {
                    Story::rivizKnowsName = true;
                    Story::rivizBridgeScene = true;
                    if (question.change) question.change();
                }};
    }
    // PostMerchantHouseNotFollowing leads back to itself, so she stays with that line.
    if (point == "PostMerchantHouseNeverMet3" || point == "PostMerchantHouseNotFollowing" || point == "PostMerchantHouseMetButNoPlan" ||
        point == "PostMerchantHouseArmorPlan") {
        return "PostMerchantHouseNotFollowing";
    }
    return {};
}

REGISTER_COMPONENT(TravelingMerchantPostHouseRivizScene, FIELDS(neverMetDialogKey, metButNoPlanDialogKey, talkedAboutArmorKey))
