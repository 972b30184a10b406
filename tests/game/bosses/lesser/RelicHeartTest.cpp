/*
 * Breaks relic hearts with five hits each, waits until the sequence is over, and then checks the
 * player's health, the save, the achievement, the shards and what friends say. Heart() searches
 * anew at each call, so Break and the tests still reach the right object after a scene has been
 * loaded again. The waits count from the end of Break, which itself takes a second.
 */
#include "game/bosses/lesser/RelicHeart.h"

#include "../../characters/People.h"
#include "Hands.h"
#include "game/bosses/BossGround.h"
#include "game/bosses/lesser/RelicHeartShard.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/tools/GameTools.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

namespace {

constexpr Vector2 BeforeTheHeart{76, 13.5f};

Ref<RelicHeart> Heart() { return Object::FindAny<RelicHeart>(); }

void Break(Game& game) {
    for (int i = 0; i < 5; ++i) {
        // The pause after each hit keeps the five apart, so that each can crack the heart by
        // itself.
        Heart()->TakeDamage(1);
        game.RunSeconds(0.2f);
    }
}
}

TEST_CASE("Five slashes break a relic heart, and whoever did it has one heart more for good") {
    BossGround ground(BeforeTheHeart);
    const int most = ScenePlayer::player->maxHealth;
    // Save and player start from the same number, so one heart more means the same for both.
    SaveManager::SetMaxHealth(most);
    // With only 2 left, the later check for most + 1 proves that he is healed fully and not just
    // given one heart.
    ScenePlayer::player->health = 2;
    Break(ground);
    ground.RunSeconds(1);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(Object::FindAll<RelicHeartShard>().size() == 25);
    ground.RunSeconds(5);
    CHECK(ScenePlayer::PlayerControlEnabled());
    ground.RunSeconds(2.5f);
    CHECK(ScenePlayer::player->maxHealth == most + 1);
    CHECK(ScenePlayer::player->health == most + 1);
    CHECK(SaveManager::GetInt("RelicHeartDestroyed_FightingGround") == 1);
    CHECK_FALSE(AchievementController::IsAchievementUnlocked(AchievementController::AllHearts));

    // Loading the place again shows that the break was saved: the heart's root stays hidden and a
    // hit is refused.
    Scenes::Load("FightingGround");
    ground.RunSeconds(0.5f);
    CHECK_FALSE(Heart()->rootHeartObject->IsActive());
    CHECK_FALSE(Heart()->TakeDamage(1));
}

TEST_CASE("Whoever has broken all five hearts has done something") {
    BossGround ground(BeforeTheHeart);
    // Four of them
    ScenePlayer::player->maxHealth = SaveManager::GetMaxHealth() + 4;
    // Save and player both stand four above the beginning, and Break brings the fifth. One heart
    // alone didn't unlock this in the test before.
    SaveManager::SetMaxHealth(ScenePlayer::player->maxHealth);
    Break(ground);
    ground.RunSeconds(8);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AllHearts));
}

TEST_CASE("A heart that is left in the middle of breaking is whole again, and gives nothing") {
    BossGround ground(BeforeTheHeart);
    const int most = ScenePlayer::player->maxHealth;
    Break(ground);
    ground.RunSeconds(2);
    const Ref<RelicHeart> heart = Heart();
    // Two seconds in, the sequence still has the controls. Switching the heart off must give them
    // back within two frames, or the player would be stuck.
    heart->object->SetActive(false);
    ground.RunFrames(2);
    CHECK(ScenePlayer::PlayerControlEnabled());
    heart->object->SetActive(true);
    // With the two seconds before, this makes eight, the time after which the test above expects
    // the reward. A sequence that had merely paused would show itself here or in the second Break,
    // which must add exactly one.
    ground.RunSeconds(6);
    CHECK(ScenePlayer::player->maxHealth == most);
    Break(ground);
    ground.RunSeconds(9);
    CHECK(ScenePlayer::player->maxHealth == most + 1);
}

TEST_CASE("Shards of a heart that stood at the edge fall into the deep, the others stay on the floor") {
    Game game(" []");
    Scenes::Load("Chasm");
    game.RunSeconds(0.5f);
    Break(game);
    game.RunSeconds(8);
    // Whatever lies more than 100 below the heart counts as fallen; the comparison adds 0 or 1 for
    // each shard.
    const float depth = Heart()->Position().y - 100;
    size_t fallen = 0;
    for (const Ref<RelicHeartShard>& each : Object::FindAll<RelicHeartShard>()) fallen += each->Position().y < depth;
    CHECK(fallen > 12);
    game.RunSeconds(15);
    // The fallen ones are removed in the meantime and the others stay: if 14 fell, 11 are left.
    CHECK(Object::FindAll<RelicHeartShard>().size() == 25 - fallen);
}

TEST_CASE("Friends talk about a broken heart, and tell whom they haven't told yet") {
    const std::string joxxi = "StudentFox", riviz = "ExploreFriend";
    // The rounds share one save, so their order matters. Both friends are there in the third and
    // in the fifth round, but other words are expected the second time, because something has been
    // told in between.
    struct Round {
        std::vector<std::string> friends;
        const char* heard;
    };
    BossGround ground(BeforeTheHeart);
    int number = 0;
    for (const Round& round : {Round{{}, ""},
                               {{joxxi}, "There are five in the book"},
                               {{joxxi, riviz}, "It had a face"},
                               {{riviz}, "you rattle"},
                               {{joxxi, riviz}, "whoever would need them"}}) {
        CAPTURE(++number);
        PartnerManager::ClearPartners();
        for (const std::string& each : round.friends) PartnerManager::AddPartner(each);
        Scenes::Load("FightingGround");
        ground.RunSeconds(0.3f);
        // The name in the save is taken from the living heart, so the scene is loaded once to get
        // at it. The second load then builds the heart from the cleared mark, whole again.
        SaveManager::SetInt(GameTools::GetAbsoluteName(Heart()->object) + ".destroyed", 0);
        Scenes::Load("FightingGround");
        ground.RunSeconds(0.3f);
        ground.PutHero(BeforeTheHeart);
        ground.RunSeconds(0.5f);
        Break(ground);
        ground.RunSeconds(11.5f);
        // A press reads on, and doesn't strike.
        CHECK(Surroundings::IsPlayerListening() == !round.friends.empty());
        const std::string heard = Heard(ground);
        CHECK(heard.find(round.heard) != std::string::npos);
        CHECK(heard.empty() == round.friends.empty());
    }
}

TEST_CASE("Whoever strikes at a heart doesn't talk to the friend beside him instead") {
    BossGround ground(BeforeTheHeart);
    PartnerManager::AddPartner("StudentFox");
    Scenes::Load("FightingGround");
    ground.RunSeconds(0.3f);
    ground.PutHero(BeforeTheHeart);
    ground.RunSeconds(1);
    const Ref<NPC> joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    REQUIRE(joxxi);
    const Vector2 heart = Heart()->Position();
    const std::unique_ptr<Hands> hands = Hands::OnKeyboard(ground);
    // The friend is put at the same offset from the player each time, so only the distance to the
    // heart differs between two presses.
    const auto press = [&](Vector2 place) {
        ScenePlayer::player->SetPosition(place);
        joxxi->object->SetPosition(place + Vector2(-0.9f, 0.4f));
        ScenePlayer::playerControl->FaceDirection(Direction::Up);
        // Two frames let the new places and the new direction take effect before the key goes
        // down.
        ground.RunFrames(2);
        hands->Act({});
        ground.RunSeconds(0.6f);
    };
    press(heart - Vector2(0, 0.6f));
    CHECK(Heart()->crackedLevel == 1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // The counterpart: five units away from the heart the same press does start a talk, which
    // proves that the friend was near enough the first time too.
    press(heart - Vector2(5, 0));
    CHECK(DialogManager::IsDialogQueued());
}
