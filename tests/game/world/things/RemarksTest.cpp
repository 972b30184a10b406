#include "../../characters/People.h"
#include "../Play.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/Surroundings.h"
#include "game/save/SaveManager.h"

TEST_CASE("Friends remark on what the player looks at, one after the other, and go on with what they were about") {
    Play play("BigSword");
    SaveManager::SetPartners("ExploreFriend,StudentFox");
    Scenes::Load("BigSword");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    play.PutHero(Object::Find("GiantSword")->Position() - Vector3(0, 1.2f));
    const Ref<NPC> riviz = PartnerManager::GetCurrentPartnerNPC("ExploreFriend"), joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    const Ref<NpcScene> before = riviz->GetScene();
    const auto look = [&] {
        ScenePlayer::playerControl->direction = {0, 1};
        REQUIRE(Surroundings::SystemTriggerInteraction());
        play.Listen();
        play.RunSeconds(0.2f);
    };
    look();
    CHECK(riviz->currentAsynchBubble);
    CHECK_FALSE(joxxi->currentAsynchBubble);
    CHECK(riviz->GetScene() == before);
    play.RunSeconds(6);
    look();
    CHECK(joxxi->currentAsynchBubble);
    CHECK_FALSE(riviz->currentAsynchBubble);
}
