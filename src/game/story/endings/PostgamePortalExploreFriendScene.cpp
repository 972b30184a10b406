#include "game/story/endings/PostgamePortalExploreFriendScene.h"

#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/ScenePlayer.h"

/// How far below this scene's place, which is the portal's, Riviz stands on the ground.
static constexpr float Fall = 8.5f;

void PostgamePortalExploreFriendScene::EndScene() {
    Base::EndScene();
    ScenePlayer::EnablePlayerControl(true, this);
    // The Riviz who has talked was only placed here: a companion takes her place.
    PartnerManager::RemoveCurrentPartnerObject("ExploreFriend");
    PartnerManager::SpawnPartner("ExploreFriend", {Position().x, Position().y - Fall, 0});
    object->Destroy();
}

REGISTER_COMPONENT(PostgamePortalExploreFriendScene)
