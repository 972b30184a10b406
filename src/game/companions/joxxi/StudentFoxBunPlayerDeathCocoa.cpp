/*
 * Plays one of two openings the first time and leaves later starts to the base class. GetNextPoint
 * then joins the openings into one course.
 */
#include "game/companions/joxxi/StudentFoxBunPlayerDeathCocoa.h"

#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void StudentFoxBunPlayerDeathCocoa::Enabled() {
    Base::Enabled();
    if (const Ref<StudentFox> joxxi = Get<StudentFox>()) joxxi->SetExpression("content");
}

void StudentFoxBunPlayerDeathCocoa::SayDialogOnSceneStart(bool isAsynch) {
    const bool hasSaid = GetNPC()->HasSaidDialogLine("postBunPlayerDeath1") || npc->HasSaidDialogLine("postBunPlayerDeath1NoImmortal");
    if (hasSaid) return Base::SayDialogOnSceneStart(isAsynch);
    const bool hasSeenHimDie = SaveManager::KnowsPlayerIsImmortal("StudentFox") > 0;
    SayDialog(hasSeenHimDie ? "postBunPlayerDeath1" : "postBunPlayerDeath1NoImmortal");
    // Both openings are marked, whichever she has said. Otherwise the raised value below could
    // bring up the other one at a later start.
    npc->SetSaidDialogLine("postBunPlayerDeath1");
    npc->SetSaidDialogLine("postBunPlayerDeath1NoImmortal");
    SaveManager::SetKnowsPlayerIsImmortal("StudentFox", 2);
}

NextPoint StudentFoxBunPlayerDeathCocoa::GetNextPoint(const std::string& point) {
    if (point == "postBunPlayerDeath1" || point == "postBunPlayerDeath1NoImmortal") {
        // Either opening reaches postBunPlayerDeath1End and then postBunPlayerDeath2. The Riviz
        // point is put in between only if the story value is set.
        return {Story::killedByBunWithRiviz ? "postBunPlayerDeath1Riviz" : "postBunPlayerDeath1End"};
    }
    if (point == "postBunPlayerDeath1Riviz") return {"postBunPlayerDeath1End"};
    if (point == "postBunPlayerDeath1End") return {"postBunPlayerDeath2"};
    return Base::GetNextPoint(point);
}

REGISTER_COMPONENT(StudentFoxBunPlayerDeathCocoa)
