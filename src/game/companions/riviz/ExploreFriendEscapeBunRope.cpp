#include "game/companions/riviz/ExploreFriendEscapeBunRope.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/characters/party/PartnerManager.h"

void ExploreFriendEscapeBunRope::EndScene() {
    const Ref<Object> staged = GetNPC()->object;
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnPartner("ExploreFriend", staged->Position());
    // Saved here, because Base::EndScene() has no character to save it for once the tied-up Riviz is destroyed.
    SetSceneAsPlayed();
    staged->Destroy();
    Base::EndScene();
}

REGISTER_COMPONENT(ExploreFriendEscapeBunRope)
