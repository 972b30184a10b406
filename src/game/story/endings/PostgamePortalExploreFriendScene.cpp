#include "game/story/endings/PostgamePortalExploreFriendScene.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/ScenePlayer.h"

/// She stands on the ground, and the scene where the portal was.
static constexpr float Fall = 8.5f;

void PostgamePortalExploreFriendScene::EndScene() {
    Base::EndScene();
    ScenePlayer::EnablePlayerControl(true, this);
    // The one who has talked was only placed here.
    PartnerManager::RemoveCurrentPartnerObject("ExploreFriend");
    PartnerManager::SpawnPartner("ExploreFriend", {Position().x, Position().y - Fall, 0});
    object->Destroy();
}

REGISTER_COMPONENT(PostgamePortalExploreFriendScene)
