#include "game/companions/joxxi/StudentFoxMayorVoters.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/characters/npc/Companion.h"
#include "game/core/tools/GameTools.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/conditions/EnableWhenOffCamera.h"

static bool IsOutOfView(const Ref<NPC>& somebody) {
    OffCameraArea area;
    area.Init(*somebody->object);
    return area.IsOutOfView();
}

static bool ComesAlong(const Ref<NPC>& somebody) {
    const Ref<Companion> companion = somebody.As<Companion>();
    return companion && companion->IsPartner();
}

void StudentFoxMayorVoters::CallTogether(const std::vector<Ref<NPC>>& exceptions) {
    // The player may have looked into a house and come out again.
    if (!notAtHome.empty()) return;
    notAtHome = Object::FindAll<NPC>();
    GameTools::DisableAllActiveNPCs(exceptions);
    std::erase_if(notAtHome, [](const Ref<NPC>& each) { return each->object->IsActive(); });
    Get<DisableContainer>()->EnableChildren();
}

void StudentFoxMayorVoters::Frame() {
    if (!isOver) return;
    std::vector<Ref<NPC>> voters = object->GetAllBelow<NPC>();
    std::erase_if(voters, [](const Ref<NPC>& each) {
        if (ComesAlong(each) || !IsOutOfView(each)) return false;
        each->object->Destroy();
        return true;
    });
    // From the broken town they all go to the library.
    if (Story::townsfolkInLibrary) return;
    std::erase_if(notAtHome, [&voters](const Ref<NPC>& each) {
        if (!each) return true;
        const bool isStillHere = std::ranges::any_of(voters, [&](const Ref<NPC>& voter) { return voter->GetCharacterName() == each->GetCharacterName(); });
        if (isStillHere || !IsOutOfView(each)) return false;
        each->object->SetActive(true);
        return true;
    });
}

REGISTER_COMPONENT(StudentFoxMayorVoters)
