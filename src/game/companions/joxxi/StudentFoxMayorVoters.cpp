#include "game/companions/joxxi/StudentFoxMayorVoters.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/characters/npc/Companion.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/conditions/EnableWhenOffCamera.h"

/// From one end of their row he still sees the other one there.
static constexpr float TALK_RANGE = 14;

/// He may want a word with each of them, though the view has gone back to him. The houses lie behind them.
static bool IsBeforeThePlayer(const Ref<NPC>& voter) {
    if (!ScenePlayer::player) return false;
    const Vector2 way(voter->Position() - ScenePlayer::player->Position());
    return way.y > 0 && way.Length() < TALK_RANGE;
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
        if (ComesAlong(each) || !OffCameraArea::IsOutOfView(*each->object) || (!Story::townsfolkInLibrary && IsBeforeThePlayer(each))) return false;
        each->object->Destroy();
        return true;
    });
    // From the broken town they all go to the library.
    if (Story::townsfolkInLibrary) return;
    std::erase_if(notAtHome, [&voters](const Ref<NPC>& each) {
        if (!each) return true;
        // He may be on the square still, or somebody else in his place.
        const bool mustWait = std::ranges::any_of(voters, [&](const Ref<NPC>& voter) {
            return voter->GetCharacterName() == each->GetCharacterName() || Distance(voter->Position(), each->Position()) < 1;
        });
        if (mustWait || !OffCameraArea::IsOutOfView(*each->object)) return false;
        each->object->SetActive(true);
        return true;
    });
}

REGISTER_COMPONENT(StudentFoxMayorVoters)
