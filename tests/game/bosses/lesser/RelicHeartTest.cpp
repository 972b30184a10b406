#include "game/bosses/lesser/RelicHeart.h"

#include "engine/graphics/SpriteRenderer.h"
#include "game/bosses/BossGround.h"
#include "game/bosses/lesser/RelicHeartShard.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

namespace {

constexpr Vector2 BeforeTheHeart{76, 13.5f};

Ref<RelicHeart> Heart() { return Object::FindAny<RelicHeart>(); }

void Break(Game& game) {
    for (int i = 0; i < 5; ++i) {
        Heart()->TakeDamage(1);
        game.RunSeconds(0.2f);
    }
}
}

TEST_CASE("Five slashes break a relic heart, and whoever did it has one heart more for good") {
    BossGround ground(BeforeTheHeart);
    const int most = ScenePlayer::player->maxHealth;
    SaveManager::SetMaxHealth(most);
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

    Scenes::Load("FightingGround");
    ground.RunSeconds(0.5f);
    CHECK_FALSE(Heart()->rootHeartObject->IsActive());
    CHECK_FALSE(Heart()->TakeDamage(1));
}

TEST_CASE("A heart that is left in the middle of breaking is whole again, and gives nothing") {
    BossGround ground(BeforeTheHeart);
    const int most = ScenePlayer::player->maxHealth;
    Break(ground);
    ground.RunSeconds(2);
    const Ref<RelicHeart> heart = Heart();
    heart->object->SetActive(false);
    ground.RunFrames(2);
    CHECK(ScenePlayer::PlayerControlEnabled());
    heart->object->SetActive(true);
    ground.RunSeconds(6);
    CHECK(ScenePlayer::player->maxHealth == most);
    Break(ground);
    ground.RunSeconds(9);
    CHECK(ScenePlayer::player->maxHealth == most + 1);
}
