/*
 * Runs a companion in a small simulated scene and checks how she moves and what she stores. One
 * test has PartnerManager spawn her, sets the player elsewhere and measures her and her axe by
 * their positions; the other raises the player's death through SceneEvents and reads the values
 * kept under her character's keys. Both run some time first, so that spawning and noticing have
 * happened before anything is checked.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/bosses/bun/BunAxe.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"

TEST_CASE("Rodazu walks with the player, and her axe floats after her until she goes") {
    Game game(GameScene("- {object: Companions, PartnerManager: {partners: [{partnerKey: TutorialBun, partnerPrefab: people/rodazu-companion.template}]}}"));
    game.RunFrames(2);
    PartnerManager::SpawnPartner("TutorialBun", {2, 0, 0});
    game.RunFrames(3);
    const Ref<TutorialBun> bun = PartnerManager::GetCurrentPartnerNPC("TutorialBun").As<TutorialBun>();
    REQUIRE(bun);
    REQUIRE(bun->axe);
    const Ref<BunAxe> axe = bun->axe;
    float highest = -9, lowest = 9;
    for (int i = 0; i < 200; ++i) {
        game.RunFrames(1);
        // The first 60 frames are passed over, so both bounds come from the 140 after them, when
        // the axe has had time to settle.
        if (i < 60) continue;
        highest = std::max(highest, axe->hoverContainer->LocalPosition().y);
        lowest = std::min(lowest, axe->hoverContainer->LocalPosition().y);
    }
    CHECK(highest > 0.7f);
    CHECK(lowest < 0.6f);

    ScenePlayer::player->object->SetPosition(Vector2(14, 0));
    game.RunSeconds(6);
    CHECK(Distance(bun->Position(), ScenePlayer::player->Position()) < 6);
    CHECK(Distance(axe->Position(), bun->Position()) < 3);
    // It stays behind her, also when it comes after her from below: before her it would cover her friends' faces.
    ScenePlayer::player->object->SetPosition(Vector2(14, 12));
    game.RunSeconds(5);
    CHECK(axe->Position().y > bun->Position().y);
    bun->object->Destroy();
    game.RunFrames(2);
    // Nothing here destroys the axe itself: the Ref turns false because her end takes it along.
    CHECK_FALSE(axe);
}

TEST_CASE("Rodazu remembers a death that she has seen, and none that she hasn't") {
    // She starts 3 away from the player, inside the noticeRange of 5. At x = 30 he is 27 away,
    // beyond the forgetRange of 7 too.
    Game game(GameScene("- {use: people/rodazu.template, at: [3, 0], TutorialBun: {sawPassOutKey: Yard, noticeRange: 5, forgetRange: 7}}"));
    game.RunSeconds(0.2f);
    const Ref<TutorialBun> bun = Object::FindAny<TutorialBun>();
    SUBCASE("seen") {
        SceneEvents::playerKilledEvent.Raise();
        CHECK(bun->GetCharacterInt("SawPassOut") == 1);
        CHECK(bun->GetCharacterString("SawPassOutKey") == "Yard");
    }
    SUBCASE("unseen") {
        ScenePlayer::player->object->SetPosition(Vector2(30, 0));
        game.RunSeconds(0.2f);
        SceneEvents::playerKilledEvent.Raise();
        CHECK(bun->GetCharacterInt("SawPassOut") == 0);
    }
}
