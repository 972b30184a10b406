/*
 * Hits chests, crates, bushes and other props through TakeDamage and checks what is left of them.
 * The return value tells whether a hit counted, and a Ref turns false once its object is
 * destroyed, so both serve as evidence. Some effects are checked in the same frame as the hit and
 * others only after frames have run.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/entities/SubHittable.h"
#include "game/core/player/Player.h"
#include "game/save/SaveManager.h"
#include "game/world/things/Chest.h"
#include "game/world/things/Crate.h"
#include "game/world/things/DestroyHittablesInRange.h"
#include "game/world/things/HitEffect.h"
#include "game/world/things/Pickup.h"
#include "game/world/things/SlashableBush.h"

TEST_CASE("A chest opens once and for all") {
    // The chest needs a named parent, because the key of its save value contains that name.
    Game game(GameScene("- {object: Camp, children: [{use: finds/chest.template, at: [4, 2]}]}"));
    game.RunFrames(1);
    CHECK(Object::Find("Chest")->Get<Chest>()->TakeDamage(1));
    game.RunFrames(1);
    CHECK_FALSE(Object::Find("Chest"));
    CHECK(Object::Find("OpenChest")->Parent()->GetName() == "Camp");
    CHECK(SaveManager::GetInt("Chest.Camp.opened") == 1);

    // Loading the scene again builds the closed chest anew, and only the saved value can turn it
    // into the open one, in the same place.
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::Find("Chest"));
    CHECK(Object::Find("OpenChest")->Position() == Vector3(4, 2));
}

TEST_CASE("A crate's loot flies away from the player") {
    Game game(GameScene("- {object: Crate, at: [3, 0], Crate: {health: 1, loot: [finds/coin.template, finds/heart.template]}}"));
    game.RunFrames(1);
    Object::Find("Crate")->Get<Crate>()->TakeDamage(1);
    // The loot is gathered without a frame in between, so it has to be spawned within TakeDamage.
    const auto loot = Object::FindAll<Pickup>();
    CHECK(loot.size() >= 2);
    CHECK(loot.size() <= 4);
    game.RunSeconds(0.5f);
    // The player stands to the left of the crate, so away from him means beyond its x of 3.
    for (const Ref<Pickup>& each : loot) CHECK(each->Position().x > 3);
}

TEST_CASE("A bush is cut down once, and its stump doesn't stand in the way") {
    Game game(GameScene("- {use: props/bush.template}\n- {use: props/bush.template, object: Hard, SlashableBush: {deleteCollider: false}}"));
    game.RunFrames(1);
    const Ref<SlashableBush> bush = Object::Find("Bush")->Get<SlashableBush>();
    int cuts = 0;
    bush->OnHittableDestroy({&*bush, [&] { ++cuts; }});
    bush->TakeDamage(1);
    // The second hit must neither raise the event again nor change the stump.
    bush->TakeDamage(1);
    game.RunFrames(1);
    CHECK(cuts == 1);
    CHECK(bush->spriteRenderer->sprite->GetName() == "props/bush_cut");
    CHECK(bush->spriteRenderer->order == -999);
    // The collider is only disabled, not removed, so it can still be fetched here.
    CHECK_FALSE(bush->Get<Collider>()->IsEnabled());

    const Ref<SlashableBush> hard = Object::Find("Hard")->Get<SlashableBush>();
    CHECK(hard->TakeDamage(1));
    // A stump that keeps its collider can still be struck, so it has to refuse the hit itself.
    CHECK_FALSE(hard->TakeDamage(1));
    CHECK(hard->Get<Collider>()->IsEnabled());
}

TEST_CASE("A prop that only reacts pushes the player back and never breaks") {
    Game game(GameScene("- {object: Bell, at: [1, 0], HitEffect: {health: 1, knockBackPlayer: 20}}"));
    game.RunFrames(1);
    const Ref<HitEffect> bell = Object::Find("Bell")->Get<HitEffect>();
    CHECK(bell->TakeDamage(5));
    game.RunFrames(2);
    CHECK(bell);
    // Five damage would be more than its health of 1, yet nothing is taken off.
    CHECK(bell->health == 1);
    // The bell stands to the right of the player, so he is thrown to the left.
    CHECK(Object::Find("Player")->Get<Body>()->velocity.x < 0);
}

TEST_CASE("Hitting a part hurts the whole") {
    Game game(
        "- {object: Giant, Hittable: {canBlink: true}, children: [{object: Hand, SubHittable: {parentHittable: ..}}]}\n- {object: Lost, SubHittable: {}}");
    game.RunFrames(1);
    const Ref<Hittable> giant = Object::Find("Giant")->Get<Hittable>();
    const Ref<SubHittable> hand = Object::Find("Hand")->Get<SubHittable>();
    Ref<SubHittable> told;
    hand->OnSubHittableHit({&*hand, [&](Ref<SubHittable> part) { told = part; }});
    CHECK(hand->ConsideredNearby());
    CHECK(hand->TakeDamage(2));
    CHECK(told == hand);
    // The damage goes from the hand to the giant, 3 - 2 = 1, while the hand's own health stays at
    // 3.
    CHECK(giant->health == 1);
    CHECK(hand->health == 3);
    CHECK_FALSE(hand->ConsideredNearby());
    // No frame has run since the first hit, and a second one isn't let through yet.
    CHECK_FALSE(hand->TakeDamage(1));
    // A part without a whole refuses hits instead of reaching for a missing parent.
    CHECK_FALSE(Object::Find("Lost")->Get<SubHittable>()->TakeDamage(1));
    CHECK_FALSE(Object::Find("Lost")->Get<SubHittable>()->ConsideredNearby());
}

TEST_CASE("A place is cleared of plain props only") {
    Game game(GameScene(R"(
- {object: Pot, at: [10, 0], Hittable: {}, CircleCollider: {}}
- {object: Far, at: [13, 0], Hittable: {}, CircleCollider: {}}
- {object: Crate, at: [10, 0], Crate: {}, CircleCollider: {}}
- {object: Cleared, at: [10, 0], DestroyHittablesInRange: {}}
)"));
    game.RunFrames(3);
    CHECK_FALSE(Object::Find("Pot"));
    CHECK(Object::Find("Far"));
    // The crate stands in the very same place as the pot but isn't a plain Hittable, so it stays.
    // Far is spared by its distance of 3.
    CHECK(Object::Find("Crate"));
    CHECK(Object::Find("Cleared"));
    // The component removes itself when its work is done and leaves its object behind.
    CHECK_FALSE(Object::FindAny<DestroyHittablesInRange>());
}
