/*
 * Plays Rodazu's talk before the fight as a chain of dialog points. SayDialogOnSceneStart picks
 * the opening by whether ExploreFriend is with the player, and GetNextPoint leads both openings to
 * trueSadMachine2. Until then StaySilent keeps her from calling out.
 */
#include "game/companions/rodazu/TutorialBunSadMachineBoss.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/KillCounter.h"
#include "game/dialog/DialogManager.h"
#include "game/save/StoryValues.h"

/// From so many killed enemies on, the player has fought his way here.
static constexpr int ManyKills = 5;

void TutorialBunSadMachineBoss::StaySilent() {
    if (GetNPC()) npc->SetNoticeDialogGroup("NO_NEW_DIALOG");
}

void TutorialBunSadMachineBoss::SayDialogOnSceneStart(bool) {
    SayDialog(PartnerManager::IsCurrentPartner("ExploreFriend") ? "trueSadMachine1_riviz" : "trueSadMachine1_alone");
    npc->canInteract = true;
}

NextPoint TutorialBunSadMachineBoss::GetNextPoint(const std::string& point) {
    // This has to come before the prefix test, which the same point would pass, skipping the
    // remark about the way here.
    if (point == "trueSadMachine1_riviz") {
        // With 4 kills he ran, with 5 he fought; without a counter he counts as having fought.
        return killCounter && killCounter->killCount < ManyKills ? "trueSadMachine1_riviz_ran" : "trueSadMachine1_riviz_fought";
    }
    if (!point.starts_with("trueSadMachine1_")) return {};
    return {"trueSadMachine2", [this] {
                DialogManager::AddActionTrigger({this, [] {
                                                     PartnerManager::PartnersFaceDirection(Direction::Up);
                                                     PartnerManager::PartnerExpression("ExploreFriend", "idle");
                                                     PartnerManager::ResetPartnersLookTarget();
                                                 }});
            }};
}

bool TutorialBunSadMachineBossEnabler::ShouldDespawn() { return !Story::rodazuFoundTapes || Story::bunCrushed; }

REGISTER_COMPONENT(TutorialBunSadMachineBoss, FIELDS(killCounter))
REGISTER_COMPONENT(TutorialBunSadMachineBossEnabler)
