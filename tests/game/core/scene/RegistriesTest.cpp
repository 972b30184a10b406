/*
 * Checks what Surroundings knows about the things around the player: enemies on the attack, takers
 * of items, whatever the action button reaches, and areas without sword fighting. The tests
 * register and ask directly, with no input or enemy behaviour in between, and place objects so
 * that distance or scene order decides the answer. Several of them remove an object without
 * signing it off, since the answers have to stay right then too.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/areas/NoSlashArea.h"

namespace {

// Takes or refuses by its field without looking at the item, which is why the tests can offer
// nullptr. Interactions are counted in uses.
class TestGuest : public Interactive {
    COMPONENT(TestGuest, Interactive)
public:
    bool takes = true;
    int uses = 0;

    bool CanGiveAnyItem() override { return true; }
    bool CanGiveItem(Ref<Item>) override { return takes; }
    void OnInteract() override { ++uses; }
};
REGISTER_COMPONENT(TestGuest, FIELDS(takes))
}

TEST_CASE("An enemy that shoots from afar counts as near while it is active") {
    Game game(GameScene("- {object: Turret, at: [50, 0], Enemy: {}}"));
    const Ref<Enemy> turret = Object::FindAny<Enemy>();
    CHECK_FALSE(Surroundings::AreEnemiesNearby());
    Surroundings::RegisterAggroEnemy(turret);
    // Registered twice on purpose: a single unregistering below must leave the list empty.
    Surroundings::RegisterAggroEnemy(turret);
    CHECK(Surroundings::AreEnemiesNearby(1));
    CHECK_FALSE(Surroundings::AreEnemiesInAttackRange());

    SUBCASE("unregistered") { Surroundings::UnregisterAggroEnemy(turret); }
    // Here and in the next case nobody unregisters the turret, and it still has to vanish from the
    // list.
    SUBCASE("switched off") { turret->object->SetActive(false); }
    SUBCASE("destroyed") { turret->object->Destroy(); }
    CHECK_FALSE(Surroundings::AreEnemiesNearby());
    CHECK(Surroundings::aggroEnemies.empty());
}

TEST_CASE("The first who wants an item gets it, if he is near") {
    Game game(GameScene(R"(
- {object: Far, at: [9, 0], TestGuest: {}}
- {object: Full, TestGuest: {takes: false}}
- {object: Hungry, TestGuest: {}}
- {object: Greedy, TestGuest: {}}
)"));
    game.RunFrames(1);
    const Ref<Interactive> hungry = Object::Find("Hungry")->Get<Interactive>();
    // Far comes first but stands 9 away, and Full refuses. Hungry and Greedy would both take it,
    // so the earlier one in the scene wins.
    CHECK(Surroundings::GetGiveItemInteractive(nullptr) == hungry);
    hungry->object->Destroy();
    CHECK(Surroundings::GetGiveItemInteractive(nullptr) == Object::Find("Greedy")->Get<Interactive>());
}

TEST_CASE("The action button reaches what the player stands before, once per cooldown") {
    Game game(GameScene("- {object: Sign, at: [0, -2], TestGuest: {}}"));
    game.RunFrames(1);
    const Ref<TestGuest> sign = Object::FindAny<TestGuest>();
    // Hands back the interactions of this one press and sets the counter to 0, so no check sees an
    // earlier press.
    const auto press = [&] {
        Surroundings::SystemTriggerInteraction();
        return std::exchange(sign->uses, 0);
    };
    ScenePlayer::playerControl->direction = {0, 1, 0};
    // The sign lies below and he looks up. This miss must not start the cooldown, as the next
    // press follows without a frame between.
    CHECK(press() == 0);
    ScenePlayer::playerControl->direction = {0, -1, 0};
    CHECK(press() == 1);
    sign->InteractionDone();
    // Even a finished interaction doesn't shorten the cooldown; the 0.6 seconds that follow do
    // outlast it.
    CHECK(press() == 0);
    game.RunSeconds(0.6f);
    Surroundings::EnableCanTriggerInteractions(false);
    CHECK(press() == 0);
    Surroundings::EnableCanTriggerInteractions(true);
    // A scene that moves him may be silent for a while.
    ScenePlayer::EnablePlayerControl(false, &*sign);
    CHECK(press() == 0);
    ScenePlayer::EnablePlayerControl(true, &*sign);
    // Works at once, so the two refused presses before it haven't started a cooldown of their own.
    CHECK(press() == 1);
    sign->SetPosition(Vector2(0, -2.01f));
    CHECK(press() == 0);
}

TEST_CASE("Where the sword has to rest") {
    Game game(GameScene("- {object: Shop, NoSlashArea: {}}"));
    const Ref<NoSlashArea> shop = Object::FindAny<NoSlashArea>();
    // Set by hand, as no frame runs here in which the area could notice the player.
    shop->playerHere = true;
    Surroundings::RegisterNoSlashAreaEnter(shop);
    CHECK(Surroundings::IsPlayerInNoSlashArea());
    Surroundings::OverrideNoSlashAreas(true);
    CHECK_FALSE(Surroundings::IsPlayerInNoSlashArea());
    // Lifted before the exit, so the last check speaks for the exit and not for the override.
    Surroundings::OverrideNoSlashAreas(false);
    Surroundings::RegisterNoSlashAreaExit(shop);
    CHECK_FALSE(Surroundings::IsPlayerInNoSlashArea());
}
