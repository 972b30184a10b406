/*
 * These cases test the enemies that run, swoop and leap, along with what they wear and leave
 * behind. Most load an enemy's real template into a small room, let it act for a set time, and
 * check its state and the player's health. Several switch an enemy off in mid-action, since
 * whatever an attack changes has to be put back then. Many distances and times lie just on either
 * side of a limit in a template, so a change to the template can fail a case here.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/BookEnemy.h"
#include "game/enemies/creatures/EvilDuck.h"
#include "game/enemies/creatures/GoblinHat.h"
#include "game/enemies/creatures/HighSocietyGoblin.h"
#include "game/enemies/creatures/MaskHammer.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/world/things/Coin.h"

TEST_CASE("Who runs about keeps to his home and runs back when he has left it") {
    // The home reaches from x 4 to 8. With no weight on running to the target and no attack range,
    // the weight of 9 for being outside is left to steer the runner, though it notices the player
    // all along.
    Game game(GameScene(R"(
- {object: Home, at: [6, 0], BoxCollider: {isTrigger: true, size: [4, 4]}}
- {object: Runner, layer: Enemy, at: [6, 0], Body: {drag: 4}, CircleCollider: {},
  Goblin: {noticeRange: 50, forgetRange: 50, runSpeed: 20, runToTargetWeight: 0, outsideBoundsTargetWeight: 9, attackRange: 0, naturalArea: /Home}})"));
    game.RunSeconds(0.2f);
    const Ref<RunAroundEnemy> runner = Object::FindAny<RunAroundEnemy>();
    CHECK_FALSE(runner->outsideBounds);
    // This is eight units beyond the right edge of its home, so the way back is to the left.
    runner->SetPosition(Vector2(16, 0));
    game.RunSeconds(0.1f);
    CHECK(runner->outsideBounds);
    // It thinks of it at its next choice.
    game.RunSeconds(1);
    CHECK(runner->runDirection.x < -0.9f);
    // A frame lasts 0.02 seconds, so it gets three seconds to come home. The limit keeps a runner
    // that never arrives from hanging the test.
    for (int i = 0; i < 150 && runner->outsideBounds; ++i) game.RunFrames(1);
    CHECK_FALSE(runner->outsideBounds);
}

TEST_CASE("Each of those who run, swoop and leap tells of its blow, hurts, forgets, and leaves its coins") {
    // How many seconds it has to hurt a player who stands still.
    const struct {
        const char* file;
        float patience;
    } cases[] = {{"goblin", 5}, {"mask-hammer", 4}, {"mask-mage", 5}, {"evil-duck", 6}, {"book-enemy", 5}, {"sword-head", 6}, {"darkness-stalker", 5}};
    for (const auto& each : cases) {
        CAPTURE(std::string(each.file));
        Game game(GameScene("- {use: enemies/" + std::string(each.file) + ".template, at: [2.2, 0.2]}", "systemCoins: [finds/coin.template]"));
        const Ref<Player> player = ScenePlayer::player;
        const Ref<Enemy> enemy = Object::FindAny<Enemy>();
        game.RunFrames(2);
        const int health = player->health;
        CHECK(enemy->IsNoticedTarget());
        // In the first quarter of a second nobody may be hurt, so that the player has time to see
        // the blow coming.
        game.RunSeconds(0.25f);
        CHECK(player->health == health);
        // Stops at the first lost health or when patience runs out. The player is put back to the
        // middle every tenth of a second, so that being pushed about doesn't carry him out of
        // reach.
        for (float waited = 0; waited < each.patience && player->health == health; waited += 0.1f) {
            game.RunSeconds(0.1f);
            player->SetPosition(Vector2());
        }
        CHECK(player->health < health);
        CHECK(player->lastHitBy == enemy->enemyName);

        // Sixty units is beyond what any of these enemies remembers, so two frames are enough for
        // it to forget him.
        player->SetPosition(Vector2(60, 0));
        game.RunFrames(2);
        CHECK_FALSE(enemy->IsNoticedTarget());
        // Some of them can't be hit at every moment, as the duck below shows. Without this the
        // blow could be turned away and no coins would fall.
        enemy->hittable = true;
        enemy->TakeDamage(99);
        game.RunFrames(2);
        // The reference turns false once its enemy is gone from the scene.
        CHECK_FALSE(enemy);
        CHECK_FALSE(Object::FindAll<Coin>().empty());
    }
}

TEST_CASE("A room that sleeps in the middle of a blow wakes up without it") {
    for (const char* file : {"goblin", "mask-hammer", "mask-mage", "evil-duck", "book-enemy"}) {
        CAPTURE(file);
        Game game(GameScene("- {use: enemies/" + std::string(file) + ".template, at: [1.5, 0.2]}"));
        const Ref<RunAroundEnemy> enemy = Object::FindAny<RunAroundEnemy>();
        // The passes below add up to twelve seconds of attacks, which he has to outlast.
        ScenePlayer::player->hittable = false;
        // Mass and hittable are read before the first frame, while no attack can have changed them
        // yet. Each time the enemy is switched off they have to be back at these values.
        const float mass = enemy->Get<Body>()->mass;
        const bool isHittable = enemy->hittable;
        // An enemy can hurt in three ways here: by an enabled attack area anywhere below it, by
        // its active SlashHazard child, or by its own touch. Other hazards below it are passed
        // over. An enemy without that child is fine, as the reference is tested first.
        const auto isHurting = [&] {
            for (const Ref<Hazard>& hazard : enemy->object->GetAllBelow<Hazard>()) {
                if (hazard.As<EnemyAttackArea>() && hazard->IsHazardEnabled()) return true;
            }
            const Ref<Object> dagger = enemy->object->Child("SlashHazard");
            return (dagger && dagger->IsActive()) || enemy->isHazardToTouch;
        };
        // At every moment of the attack.
        for (int i = 0; i < 15; ++i) {
            game.RunSeconds(0.1f);
            // The checks follow at once, with no frame between, so the clearing up must happen in
            // the switching off itself and not in a later update.
            enemy->object->SetActive(false);
            CHECK_FALSE(enemy->isAttacking);
            CHECK(enemy->hittable == isHittable);
            CHECK(enemy->Get<Body>()->mass == mass);
            CHECK_FALSE(isHurting());
            enemy->object->SetActive(true);
            CHECK_FALSE(enemy->attackCooling);
            // The wait grows with each pass. Together with the tenth at the top of the loop, the
            // enemy is switched off 0.1 seconds after waking in pass 1, 0.2 in pass 2, and 1.4 in
            // pass 14.
            game.RunSeconds(0.1f * static_cast<float>(i));
        }
    }
}

TEST_CASE("A goblin runs away while it doesn't dare to attack again") {
    Game game(GameScene("- {use: enemies/goblin.template, at: [2, 0]}"));
    const Ref<Goblin> goblin = Object::FindAny<Goblin>();
    game.RunSeconds(2.2f);
    CHECK(goblin->attackCooling);
    // Put back to where it began, so that the distance below comes only from running away and not
    // from where the attack has left it.
    goblin->SetPosition(Vector2(2, 0));
    game.RunSeconds(1.5f);
    CHECK(goblin->Position().x > 2.5f);
}

TEST_CASE("Goblins never wear one of the last two hats, unless there are no others") {
    // Returns the hat indices in the order they were chosen: the one from the scene, then twenty
    // copies. Each copy needs a frame before its index is read.
    const auto wear = [](const std::string& hats) {
        Game game(GameScene("- {object: Hat, SpriteRenderer: {}, GoblinHat: {allHats: [" + hats + "]}}"));
        game.RunFrames(1);
        std::vector<int> worn{Object::FindAny<GoblinHat>()->randomHatIndex};
        for (int i = 0; i < 20; ++i) {
            const Ref<GoblinHat> hat = Instantiate(Object::FindAny<GoblinHat>());
            game.RunFrames(1);
            worn.push_back(hat->randomHatIndex);
        }
        return worn;
    };
    const std::string cap = "rogues/hat_cap_front, rogues/hat_cap_side, rogues/hat_cap_back",
                      pot = "rogues/hat_pot_front, rogues/hat_pot_side, rogues/hat_pot_back";
    // The list holds four hats of three pictures each. With the last two barred, two are still
    // left to choose from at every turn.
    const std::vector<int> worn = wear(cap + ", " + pot + ", " + cap + ", " + pot);
    for (size_t i = 2; i < worn.size(); ++i) CHECK((worn[i] != worn[i - 1] && worn[i] != worn[i - 2]));
    // Two hats can both be barred at once. No order is asked for then, only that choosing comes to
    // an end for all 21.
    CHECK(wear(cap + ", " + pot).size() == 21);
    CHECK(wear("").size() == 21);
}

TEST_CASE("A mask brother's first two hammers hold a coin, and lie on the side he looks to") {
    Game game(
        GameScene("- {object: Hammer, layer: Enemy, at: [20, 0], Body: {}, CircleCollider: {}, MaskHammer: {usedHammerPrefab: enemies/used-hammer.template}, "
                  "children: [{object: Sprite, tag: MainSprite, SpriteRenderer: {}}]}"));
    game.RunFrames(1);
    const Ref<MaskHammer> hammer = Object::FindAny<MaskHammer>();
    // Each number is both the loot expected and the switch for the side: 1 turns the sprite and
    // expects the hammer 0.664 to the right, 0 leaves it and expects it as far to the left.
    for (const int coins : {1, 1, 0}) {
        // Otherwise the enemy could turn its sprite by itself and undo the side set on the next
        // line.
        hammer->autoFlipXSprite = false;
        hammer->GetSpriteRenderer()->flipX = coins == 1;
        hammer->HammerSlam();
        const Ref<Object> left = Object::Find("UsedHammer");
        CHECK(left->Get<Hittable>()->lootValue == coins);
        CHECK(left->Position().x - hammer->Position().x == doctest::Approx(coins == 1 ? 0.664f : -0.664f));
        // The next pass looks for the hammer by name and would find this one again if it stayed.
        left->Destroy();
        game.RunSeconds(0.3f);
    }
    // Whatever the slams do to the mass, it has to be 1 again 0.3 seconds after the last.
    CHECK(hammer->Get<Body>()->mass == 1);
}

TEST_CASE("The duck can be hit only while it is dangerous, and stands still while time does") {
    Game game(GameScene("- {use: enemies/evil-duck.template, at: [4, 0]}"));
    const Ref<EvilDuck> duck = Object::FindAny<EvilDuck>();
    // Without this it might attack at once, and the first blow below would meet a duck that can be
    // hit.
    duck->attackImmediately = false;
    game.RunFrames(2);
    // The result tells whether the blow counted, so false means that it was turned away.
    CHECK_FALSE(duck->TakeDamage(1));
    game.RunSeconds(3.1f);
    CHECK(duck->TakeDamage(1));
    while (!duck->isAttacking) game.RunFrames(1);
    const Vector3 place = duck->Position();
    game.RunFrames(1);
    // It has to move within a single frame first. Otherwise standing still under the hold would
    // prove nothing.
    CHECK(duck->Position() != place);
    TimeHold pause;
    pause.Hold();
    game.RunFrames(1);
    // The place is taken after one held frame, and five more must leave it exactly the same.
    const Vector3 held = duck->Position();
    game.RunFrames(5);
    CHECK(duck->Position() == held);
}

TEST_CASE("A book casts at once when it is woken, and later from the player's side") {
    Game game(GameScene("- {use: enemies/book-enemy.template, at: [3.5, 1]}"));
    const Ref<BookEnemy> book = Object::FindAny<BookEnemy>();
    CHECK(book->doBookFormAttack);
    game.RunFrames(3);
    CHECK(book->isAttacking);
    // It aims 2.8 to the side of the player on which it is itself, and level with him. From x 3.5
    // that is (2.8, 0), and from x -2.8 below it is (-2.8, 0).
    CHECK(book->GetCurrentTarget() == Vector3(2.8f, 0));
    book->SetPosition(Vector2(-2.8f, -2.8f));
    CHECK(book->GetCurrentTarget() == Vector3(-2.8f, 0));
}

TEST_CASE("A goblin of high society greets who comes near, once for each visit") {
    Game game(GameScene("- {use: enemies/high-society-goblin.template, at: [9, 0]}"));
    const Ref<HighSocietyGoblin> goblin = Object::FindAny<HighSocietyGoblin>();
    // Reads the goblin's own greeting flag, which goes on between 4.2 and 3.8 and off between 6.8
    // and 7.2. In the gap between, the answer depends on what came before, so the order of the
    // checks counts.
    const auto noticesAt = [&](float distance) {
        ScenePlayer::player->SetPosition(Vector2(9 - distance, 0));
        game.RunFrames(1);
        return goblin->noticed;
    };
    CHECK_FALSE(noticesAt(4.2f));
    // The resting place is kept before he comes near, as the hat jumps up in the very frame of the
    // greeting and is back 0.2 seconds later.
    const Vector3 hat = goblin->hatTransform->Position();
    CHECK(noticesAt(3.8f));
    CHECK(goblin->hatTransform->Position().y > hat.y);
    game.RunSeconds(0.2f);
    CHECK(goblin->hatTransform->Position() == hat);
    CHECK(noticesAt(6.8f));
    CHECK_FALSE(noticesAt(7.2f));
    // The hat can be lost while the goblin lives, and the next greeting has to do without it.
    goblin->hatTransform->Destroy();
    game.RunFrames(1);
    CHECK(noticesAt(3));
}
