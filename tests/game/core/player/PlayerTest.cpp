/*
 * Puts the hero into small scenes written as text and checks what blows, healing, armour, a
 * lantern and drawing order do to him. The tests start their own Game and reach him through the
 * static ScenePlayer::player, which a death empties and a scene load fills anew. His fields are
 * read directly; where he is gone, the save and the objects left in the scene answer instead.
 */
#include "game/core/player/Player.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/platform/Files.h"
#include "game/characters/scenes/PlayerDeathScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/Armor.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/LanternObject.h"
#include "game/save/SaveManager.h"

TEST_CASE("Health stays within its bounds, and in the save") {
    Game game(GameScene());
    game.RunFrames(2);
    Player* player = &*ScenePlayer::player;
    player->SetHealthQuiet(3);
    // 3 + 5 would be 8, but his first maximum is 5. Likewise 5 - 10 stops at 0, and a loss through
    // GainHealth doesn't kill him.
    player->GainHealth(5);
    CHECK(player->health == 5);
    player->GainHealth(-10);
    CHECK(player->health == 0);
    CHECK(ScenePlayer::player);

    player->UsePainkillers();
    player->GainNewHeart();
    CHECK_FALSE(SaveManager::PainkillersActive());
    player->SetHealthQuiet(2);
    // The load builds a new hero, so the raw pointer from above must be fetched again. The maximum
    // of 6 and the health of 2 can only come back through the save.
    Scenes::Load("Test");
    game.RunFrames(2);
    player = &*ScenePlayer::player;
    CHECK(player->maxHealth == 6);
    CHECK(player->health == 2);
}

TEST_CASE("Armour stops some of the blows that aren't too hard") {
    Game game(GameScene("- {object: Vest, Armor: {percentChanceToBlock: 0.5, maxDamageToBlock: 1}}"));
    game.RunFrames(2);
    Player& player = *ScenePlayer::player;
    player.EquipArmor(Object::Find("Vest")->Get<Armor>());
    int stopped = 0;
    for (int i = 0; i < 1000; ++i) {
        // Adds 0 or 1. About 500 of 1000 blows are stopped, give or take 16, so bounds of 400 and
        // 600 leave chance no real say.
        stopped += player.ProtectedByArmor(1);
        CHECK_FALSE(player.ProtectedByArmor(2));
    }
    CHECK(stopped > 400);
    CHECK(stopped < 600);

    player.armor->percentChanceToBlock = 1;
    CHECK_FALSE(player.TakeDamage(1));
    CHECK(player.health == 5);
    CHECK_FALSE(player.isBlinking);
    // A stopped blow starts no blinking, yet keeps him from being hit for about a second. After
    // 0.9 s even a blow of 2, too hard for the armour, does nothing; at 1.1 s it lands and 5 - 2
    // leaves 3.
    game.RunSeconds(0.9f);
    CHECK_FALSE(player.TakeDamage(2));
    game.RunSeconds(0.2f);
    CHECK(player.TakeDamage(2));
    CHECK(player.health == 3);
    CHECK(player.isBlinking);

    game.RunSeconds(1.2f);
    CHECK_FALSE(player.TakeDamage(1));
    // Going inactive during the pause after a stopped blow must not leave him out of reach for
    // good.
    player.object->SetActive(false);
    player.object->SetActive(true);
    CHECK(player.hittable);
}

TEST_CASE("With the invincibility setting, blows are felt and cost nothing") {
    Game game(GameScene());
    game.RunFrames(2);
    Player& player = *ScenePlayer::player;
    player.SetHealthQuiet(1);
    player.invincibilityMode = true;
    int hits = 0;
    SceneEvents::playerHitEvent.Add(&player, [&] { ++hits; });
    // A blow of 3 would kill him at health 1. It still counts as landed and raises the event; only
    // the loss is left out.
    CHECK(player.TakeDamage(3));
    game.RunFrames(5);
    CHECK(ScenePlayer::player);
    CHECK(player.health == 1);
    CHECK(player.isBlinking);
    CHECK(hits == 1);
}

TEST_CASE("The last blow ends him, and the save knows who dealt it. He falls the way he looked, in what he wore") {
    struct Case {
        Direction way;
        const char* sprite;
        const char* ground = "";
    };
    const char* neon = "- {use: hero/in-neon.template, BoxCollider: {size: [40, 40]}}";
    for (const auto& [way, sprite, ground] :
         {Case{Direction::Left, "hero/death_left_3"}, {Direction::Up, "hero/death_up_3"}, {Direction::Left, "hero/death_left_neon_3", neon}}) {
        Game game(GameScene(ground));
        game.RunFrames(2);
        ScenePlayer::playerControl->FaceDirection(way);
        // The name is set before the blow, because the blow takes his full health of 5 and the
        // death saves it.
        ScenePlayer::player->SetHitBy("Grump");
        ScenePlayer::player->TakeDamage(5);
        game.RunFrames(2);
        CHECK_FALSE(ScenePlayer::player);
        CHECK(SaveManager::GetKilledBy() == "Grump");
        game.RunSeconds(1);
        CHECK(Object::Find("FallenHero")->Child("Sprite")->Get<SpriteRenderer>()->sprite == Sprite::Load(sprite));
    }
}

namespace {

/// A boss that gloats over him in the dark.
class TestGloating : public PlayerDeathScene {
    COMPONENT(TestGloating, PlayerDeathScene)
public:
    int times = 0;
    Routine DeathSceneEnumerator() override {
        ++times;
        co_return;
    }
    bool ShouldDestroyPlayer() override { return false; }
    bool ShouldFlashScreen() override { return false; }
};
REGISTER_COMPONENT(TestGloating)
}

TEST_CASE("A death scene that keeps him begins once, without a flash, whatever else strikes him") {
    Game game(GameScene("- {object: Boss, TestGloating: {enableOnStart: true}}"));
    game.RunFrames(2);
    Player& player = *ScenePlayer::player;
    int hits = 0;
    SceneEvents::playerHitEvent.Add(&player, [&] { ++hits; });
    // No frame runs between the blows. The first takes all 5 health and begins the death scene;
    // the other two find him dying and raise no further hit.
    for (int i = 0; i < 3; ++i) player.TakeDamage(5);
    CHECK_FALSE(player.isFlashing);
    CHECK_FALSE(player.isBlinking);
    CHECK(hits == 1);
    CHECK(ScenePlayer::player);
    CHECK(Object::FindAny<TestGloating>()->times == 1);

    // With health again he can die again, so the scene begins a second time.
    player.SetHealthQuiet(1);
    CHECK(player.TakeDamage(1));
    CHECK(Object::FindAny<TestGloating>()->times == 2);
}

TEST_CASE("The lantern of his level goes with him, and is lit when asked for") {
    Game game(GameScene(R"(
- object: Lantern
  active: false
  CircleCollider: {radius: 4, isTrigger: true}
  LanternObject: {mimicPrefab: /Lantern/Glow}
  children: [{object: Glow}]
- {object: Inventory, InventoryManager: {systemLanternList: [/Lantern]}}
)"));
    game.RunFrames(2);
    Player& player = *ScenePlayer::player;
    REQUIRE(player.lanternObject);
    player.lanternObject->object->SetActive(true);
    game.RunFrames(2);
    // Asks the object that shines, not the lantern itself, which is already active here and still
    // gives no light.
    const auto isLit = [&] { return player.lanternObject->GetLanternObject()->IsActiveInScene(); };
    CHECK_FALSE(isLit());
    player.EnableLantern(true, false);
    CHECK(isLit());
    CHECK(player.GetLanternRadius() == 4);
    CHECK(player.GetLanternMimic({3, 0})->Position() == Vector3(3, 0));
    player.EnableLantern(false, true);
    CHECK_FALSE(isLit());

    player.lanternObject->object->Destroy();
    CHECK(player.GetLanternRadius() == -1);
    CHECK_FALSE(player.GetLanternMimic({}));
}

namespace {
/// How many pixels of the picture a silhouette changes.
int PixelsOf(Game& game, const Ref<Object>& silhouette) {
    static int pictures = 0;
    const auto picture = [&game] {
        // A frame of length 0 lets no time pass, so the two pictures differ by the silhouette
        // alone.
        game.RunFrames(1, 0);
        const std::string name = "seen" + std::to_string(++pictures) + ".png";
        REQUIRE(Screen::SavePicture(Files::DataPath(name)));
        return Texture::Load(name);
    };
    const Ref<Texture> with = picture();
    // The silhouette must be active on entry, or both pictures are alike and the count is 0. It is
    // left active.
    silhouette->SetActive(false);
    const Ref<Texture> without = picture();
    silhouette->SetActive(true);
    int changed = 0;
    for (int y = 0; y < with->height; ++y) {
        for (int x = 0; x < with->width; ++x) changed += with->PixelAt(x, y) != without->PixelAt(x, y);
    }
    return changed;
}
}

TEST_CASE("Behind a house he is seen through it, and before it he looks as ever") {
    Game game(GameScene("- {use: props/cottage.template, at: [0, -3]}"), {.pictures = true, .width = 320, .height = 180});
    if (!game.IsRunning()) {
        MESSAGE("No pictures are tested: " << game.TakeLog());
        return;
    }
    // The cottage stands at y -3, and what is lower is drawn in front. At 0 he is behind it and
    // more than 20 pixels must change; at -4 he is before it and up to 20 are tolerated.
    for (const float place : {0.0f, -4.0f}) {
        CAPTURE(place);
        ScenePlayer::player->SetPosition({0, place, 0});
        game.RunSeconds(1);
        CHECK((PixelsOf(game, ScenePlayer::player->object->Child("Sprite/Silhouette")) > 20) == (place == 0));
    }
}

TEST_CASE("Whoever he strikes isn't seen through him") {
    Game game(GameScene(R"(
- use: enemies/golem.template
  at: [0, 1]
  SwordGolem: {aggro: false, hittable: false}
  children: [{object: Sprite, children: [{use: effects/silhouette.template}]}])"),
              {.pictures = true, .width = 320, .height = 180});
    if (!game.IsRunning()) {
        MESSAGE("No pictures are tested: " << game.TakeLog());
        return;
    }
    game.RunSeconds(1);
    ScenePlayer::playerControl->FacePosition({0, 1, 0});
    ScenePlayer::playerControl->attack();
    game.RunFrames(3);
    // Without a stroke under way, 0 changed pixels would prove nothing.
    REQUIRE(ScenePlayer::playerControl->isAttacking);
    CHECK(PixelsOf(game, Object::Find("SwordGolem")->Child("Sprite/Silhouette")) == 0);
}
