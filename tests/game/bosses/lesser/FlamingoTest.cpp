/*
 * Tests the garden with the two charms: the choice between them, the flamingo that swallows the
 * other one, and how enemies lose the player. Garden loads the real scene and removes the other
 * enemies, so that just the flamingo can act on him; the last case keeps them, because it is about
 * being hunted. Positions are those of the real map, so moving things there can break these tests.
 */
#include "game/bosses/lesser/Flamingo.h"

#include "../../world/Play.h"
#include "game/bosses/lesser/CubicGardenCharmChoice.h"
#include "game/bosses/lesser/FlamingoEatItemScene.h"
#include "game/bosses/lesser/FlamingoFlyAway.h"
#include "game/bosses/lesser/FlamingoNeck.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Warp.h"

namespace {
/// The garden without its swordsmen.
class Garden : public Play {
public:
    Garden() : Play("OpeningText") {
        Scenes::Load("WestCliffs");
        RunSeconds(0.5f);
        // Every enemy but the flamingo is destroyed. The two frames afterwards let them disappear
        // before a test begins.
        for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
            if (!each.As<Flamingo>()) each->object->Destroy();
        }
        RunFrames(2);
        flamingo = Object::FindAny<Flamingo>();
    }
    // Walks through picking up a charm: stand one unit below it, act, read, and choose the first
    // answer. If no question comes, it returns with nothing chosen, which the case of the bought
    // charm relies on.
    void Take(const Ref<PickupItem>& charm) {
        PutHero(charm->Position() - Vector3(0, 1, 0));
        ActOn(charm->Position());
        Listen();
        if (!IsAsked()) return;
        hands->Choose(0);
        // He holds it up, and reads what it is.
        RunSeconds(3);
        Listen();
    }
    Ref<Flamingo> flamingo;
};
}

TEST_CASE("Whoever takes one charm sees the flamingo eat the other, and wins it back") {
    Garden garden;
    REQUIRE(garden.flamingo);
    const Ref<CubicGardenCharmChoice> choice = Object::FindAny<CubicGardenCharmChoice>();
    garden.Take(choice->item1);
    CHECK(InventoryManager::HasItem("NoBindCharm"));
    // The reference empties as soon as the first charm is taken, because the other is then no
    // longer lying there.
    CHECK_FALSE(choice->item2);
    garden.RunSeconds(2);

    garden.PutHero({62, 44.5f});
    // At x = 62 it still leaves him alone. Walking five units on to 57 is what wakes it, and the
    // scene is then marked as seen.
    REQUIRE_FALSE(garden.flamingo->aggro);
    garden.WalkTo({57, 44.5f});
    REQUIRE(garden.Comes(3, [&] { return garden.flamingo->aggro; }));
    CHECK(SaveManager::GetInt("CubicGardenFlamingoScene") == 1);

    // It steps after five blows, and the sixth finds it on the other foot.
    const Ref<Object> foot = garden.flamingo->downFoot.obj;
    for (int i = 0; i < 5; ++i) garden.flamingo->TakeDamage(1);
    REQUIRE(garden.Comes(3, [&] { return garden.flamingo->downFoot.obj != foot; }));
    CHECK(Distance(garden.flamingo->downFoot.obj->Position(), garden.flamingo->startPoint) >= garden.flamingo->footStepMinRadius);

    garden.flamingo->TakeDamage(100);
    garden.RunSeconds(12);
    CHECK_FALSE(garden.flamingo);
    // The beaten flamingo is replaced by one that flies off; the charm is looked for once that is
    // gone.
    CHECK(garden.Comes(10, [] { return !Object::FindAny<FlamingoFlyAway>(); }));
    const std::vector<Ref<PickupItem>> left = Object::FindAll<PickupItem>();
    // Other things may be lying about too, so the charm is picked out by its object's name.
    const auto charm = std::ranges::find_if(left, [](const Ref<PickupItem>& each) { return each->object->GetName() == "NoBlinkCharm"; });
    REQUIRE(charm != left.end());
    garden.Take(*charm);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::BothCombatCharms));

    // The next flamingo has nothing that he could win from it.
    Scenes::Load("WestCliffs");
    garden.RunSeconds(0.5f);
    CHECK_FALSE(Object::FindAny<FlamingoEatItemScene>()->itemObject);
}

TEST_CASE("Whoever has bought a charm isn't given it again in the garden, and can still choose the other") {
    Garden garden;
    const Ref<CubicGardenCharmChoice> choice = Object::FindAny<CubicGardenCharmChoice>();
    // He owns this charm without having taken it here. Trying to take it again must leave both in
    // place, so the choice stays open.
    InventoryManager::GainItem(InventoryManager::GetItemFromName("NoBlinkCharm"));
    garden.Take(choice->item2);
    CHECK(choice->item2);
    CHECK(choice->item1);
}

TEST_CASE("The flamingo's head comes down on whoever stands below it, and lies there for a while") {
    Garden garden;
    garden.flamingo->aggro = true;
    ScenePlayer::player->hittable = false;
    // Being right below the head draws it down. He can't be hurt, so the blow doesn't end the
    // test.
    garden.PutHero(garden.flamingo->head->Position());
    // The head's collider stops being a trigger when it lies on the ground and can be touched as
    // something solid.
    REQUIRE(garden.Comes(6, [&] { return !garden.flamingo->headCollider->isTrigger; }));
    // 0.2 seconds before its time is up it must still lie there. The 0.6 seconds below lead to 0.4
    // past that time, when it has risen.
    garden.RunSeconds(garden.flamingo->headDownTime - 0.2f);
    CHECK_FALSE(garden.flamingo->headCollider->isTrigger);
    garden.PutHero(garden.flamingo->Position() + Vector3(-9, -3, 0));
    garden.RunSeconds(0.6f);
    CHECK(garden.flamingo->headCollider->isTrigger);
}

TEST_CASE("The flamingo's legs stay on its body while it takes a step") {
    Garden garden;
    const Ref<FlamingoNeck> flamingo = Object::FindAny<FlamingoNeck>();
    garden.flamingo->TakeStep();
    for (int i = 0; i < 100; ++i) {
        garden.RunFrames(1);
        // The point legLength up in the leg's own space is its upper end. It may stray up to 1.5
        // units from the body during the step, checked in every one of 100 frames.
        for (const Ref<Object>& each : flamingo->legs) CHECK(Distance(each->ToWorld({0, flamingo->legLength, 0}), flamingo->body->Position()) < 1.5f);
    }
    // At rest the body stands over the foot that is down, shifted by bodyOffset.
    CHECK(Distance(flamingo->body->Position(), garden.flamingo->downFoot.obj->Position() + flamingo->bodyOffset) < 0.1f);
}

TEST_CASE("Who has run from the flamingo down to the road is left alone") {
    Garden garden;
    garden.flamingo->aggro = true;
    garden.PutHero({46, 45});
    garden.RunSeconds(0.5f);
    // It has to be after him first, or being left alone afterwards would show nothing.
    REQUIRE(garden.flamingo->target);
    garden.PutHero({44, 53});
    // Nine seconds give it time to follow and strike. Full health at the end means that no blow
    // landed.
    garden.RunSeconds(9);
    REQUIRE(ScenePlayer::player);
    CHECK(ScenePlayer::player->health == ScenePlayer::player->maxHealth);
}

TEST_CASE("Whoever is hunted through the courts is left alone among the charms") {
    Play play("WestCliffs");
    Scenes::Load("WestCliffs");
    play.RunSeconds(0.5f);
    // One enemy with a target is enough to count as a hunt; a reference turns into false when it
    // is empty.
    const auto isHunted = [] { return std::ranges::any_of(Object::FindAll<Enemy>(), [](const Ref<Enemy>& each) { return static_cast<bool>(each->target); }); };
    play.PutHero({74, 32.2f});
    play.PutHero({78.5f, 40.2f});
    REQUIRE(play.Comes(2, isHunted));
    play.WalkTo({78.5f, 46});
    // Read only on arrival, so blows taken on the way there don't count. For six seconds among the
    // charms nothing may be lost, and by then the hunters must have given up their target.
    const int health = ScenePlayer::player->health;
    play.RunSeconds(6);
    CHECK(ScenePlayer::player->health == health);
    CHECK_FALSE(isHunted());
}
