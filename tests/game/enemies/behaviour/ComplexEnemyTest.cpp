/*
 * Runs bosses, enemies and attack areas in small scenes and reads the outcome from counters,
 * phases and health. TestBoss makes the fight loop countable: asked for an attack, it counts the
 * question and answers with a bite that reports its own end at once, or with nothing. The tests
 * stop the clock just before and after the moments at which something is due.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/PlayMusicTriggerArea.h"
#include "game/enemies/behaviour/MultiPhaseEnemy.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/save/SaveManager.h"

namespace {

/// Bites at once, and has nothing else in mind every second time.
class TestBoss : public MultiPhaseEnemy {
    COMPONENT(TestBoss, MultiPhaseEnemy)
public:
    int bites = 0;
    int choices = 0;

    void Bite() {
        ++bites;
        SignalAttackEnd();
    }
    // The counter rises first, so questions 1 and 3 get a bite, 2 and 4 an empty attack.
    Attack DetermineNextAttack() override { return ++choices % 2 ? Attack{this, &Self::Bite} : Attack(); }
};
REGISTER_COMPONENT(TestBoss)

const char* const Boss =
    "- {object: Boss, at: [2, 0], TestBoss: {health: 20, introDuration: 1, attackCooldown: 0.5, animatedDeath: false, phaseHealthPoints: [15, 10]}}\n";
}

TEST_CASE("A fight begins after the intro, goes on in a loop, rests when told to, and ends with being switched off") {
    Game game(GameScene(Boss));
    game.RunFrames(1);
    const Ref<TestBoss> boss = Object::FindAny<TestBoss>();
    game.RunSeconds(0.9f);
    CHECK(boss->choices == 0);
    game.RunSeconds(0.2f);
    CHECK(boss->bites == 1);
    CHECK(boss->lastAttack == ComplexEnemy::Attack(&*boss, &TestBoss::Bite));
    // The choices fall at about 1, 1.5 and 2 seconds, so the empty answer in the middle costs a
    // cooldown too. The clock then stands near 2.1, before a fourth is due.
    game.RunSeconds(1);
    CHECK(boss->choices == 3);
    CHECK(boss->bites == 2);

    boss->DisableFight();
    game.RunSeconds(1);
    CHECK(boss->choices == 3);
    // Enabling the fight asks for an attack at once, with no frame in between. This fourth
    // question gets the empty answer.
    boss->EnableFight();
    CHECK(boss->choices == 4);

    boss->object->SetActive(false);
    // An end signalled while the boss is switched off must not set the loop going again, and
    // neither must its return.
    boss->SignalAttackEnd();
    boss->object->SetActive(true);
    game.RunSeconds(1);
    CHECK(boss->choices == 4);
}

TEST_CASE("The music of other places is silent during a fight, and heard again by who got away from it") {
    Game game(GameScene(R"(
- {object: Village, at: [60, 0], PlayMusicTriggerArea: {}}
- {object: Boss, at: [2, 0], TestBoss: {introDuration: 0.1, fightMusicPlayPoint: Manual, musicTriggerAreasToDisable: [/Village]}}
)"));
    game.RunFrames(1);
    const Ref<TestBoss> boss = Object::FindAny<TestBoss>();
    const Ref<PlayMusicTriggerArea> village = Object::FindAny<PlayMusicTriggerArea>();
    boss->StartFightMusic();
    CHECK_FALSE(village->enabled);
    // Switching the boss off in the middle of the fight has to give the village its music area
    // back.
    boss->object->SetActive(false);
    CHECK(village->enabled);
}

TEST_CASE("One hit ends one phase at most") {
    Game game(GameScene(Boss));
    game.RunFrames(1);
    const Ref<TestBoss> boss = Object::FindAny<TestBoss>();
    // Health would go from 20 to 19, 9, 8 and 7. The second hit passes both 15 and 10 but leads to
    // phase 2; phase 3 waits for the next hit, and is the last.
    for (const auto& [damage, phase] : {std::pair(1, 1), std::pair(10, 2), std::pair(1, 3), std::pair(1, 3)}) {
        boss->TakeDamage(damage);
        CHECK(boss->GetPhase() == phase);
    }
}

TEST_CASE("An attack area hurts whoever stands in it when it is switched on, and whoever comes while it is on") {
    Game game(
        GameScene("- {object: Foe, at: [9, 0], Enemy: {enemyName: Grump}, children: [{object: Area, layer: EnemyAttack, CircleCollider: {isTrigger: true}, "
                  "EnemyAttackArea: {}}]}"));
    const Ref<Player> player = ScenePlayer::player;
    game.RunFrames(2);
    const Ref<EnemyAttackArea> area = Object::FindAny<EnemyAttackArea>();
    int health = player->health;
    // Gives the health lost since the last call: exchange hands back the old value and stores the
    // present one, so each call also resets the measure.
    const auto hurtBy = [&] { return std::exchange(health, player->health) - player->health; };
    const auto go = [&](float x) {
        player->SetPosition(Vector2(x, 0));
        game.RunFrames(3);
    };
    go(9);
    CHECK(area->IsPlayerInArea());
    CHECK(hurtBy() == 0);
    area->EnableAttackArea(true);
    // He already stands inside and no frame has run, so enabling itself must find and hurt him.
    CHECK(hurtBy() == 1);
    CHECK(player->lastHitBy == "Grump");
    go(0);
    // He blinks for a second.
    game.RunSeconds(1.2f);
    go(9);
    CHECK(hurtBy() == 1);
    go(0);
    game.RunSeconds(1.2f);
    area->QuickEnableAttackArea();
    game.RunSeconds(0.2f);
    go(9);
    CHECK(hurtBy() == 0);

    // It stomps without hurting, and a hit that starts no blink switches it off.
    area->areaEnabled = false;
    area->bypassPlayerIframes = true;
    area->EnableAttackArea(true);
    CHECK(hurtBy() == 0);
    CHECK_FALSE(area->IsAttackEnabled());
    // None has landed, so the next one that does protects him as ever.
    area->areaEnabled = true;
    area->bypassPlayerIframes = false;
    area->EnableAttackArea(true);
    // The first call hurts and starts the blink, which must swallow the second; otherwise the loss
    // would be 2.
    area->EnableAttackArea(true);
    CHECK(hurtBy() == 1);
}

TEST_CASE("An attack area that appears right over the player hurts nobody before it is switched on") {
    Game game(GameScene("- {object: Foe, children: [{object: Area, layer: EnemyAttack, CircleCollider: {isTrigger: true}, EnemyAttackArea: {}}]}"));
    game.RunFrames(3);
    const int health = ScenePlayer::player->health;
    // Full health shows that the scene's own Foe has not hurt him either, before a copy is tried.
    CHECK(health == ScenePlayer::player->maxHealth);
    Instantiate(Object::Find("Foe"));
    game.RunFrames(3);
    CHECK(ScenePlayer::player->health == health);
}

TEST_CASE("An enemy that left its parents to follow the player stays dead all the same") {
    Game game(GameScene("- {object: Room, children: [{object: Hunter, at: [2, 0], Enemy: {persistDeath: true, dontDisableAfterNotice: true}}]}"));
    game.RunFrames(2);
    const Ref<Enemy> hunter = Object::FindAny<Enemy>();
    CHECK_FALSE(hunter->object->Parent());
    hunter->TakeDamage(99);
    // The key names Room although the hunter has no parent any more, so it must rest on the place
    // it had before it left.
    CHECK(SaveManager::GetInt("Hunter.Room.killed") == 1);
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::FindAny<Enemy>());
}
