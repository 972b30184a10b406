/*
 * Watches Rodazu carry wood along a road in ForestArea, and disturbs her on the way. Most cases
 * first put the hero far off, wait until she reaches a certain x, and then bring him near, push
 * her or leave again. What counts afterwards is where she stands or whether she takes up her round
 * again. The last two cases leave the road: one looks for her in the secret clearing, the other
 * moves her about while she talks at her window.
 */
#include "game/companions/rodazu/TutorialBunCarryWood.h"

#include "game/companions/rodazu/TutorialBunHouseDialog.h"
#include "game/world/Play.h"

namespace {

// Opens the forest and keeps the carrier found in it. The cases use bun without testing it, so the
// scene has to contain her.
class Yard : public Play {
public:
    Yard() : Play("ForestArea") { bun = Object::FindAny<TutorialBunCarryWood>(); }
    /// Again and again, for whoever keeps walking goes round her.
    void PushHer(const char* key) {
        // Fifteen short pushes with pauses between them, in all about five seconds of holding the
        // key.
        for (int i = 0; i < 15; ++i) {
            Hold(key, 0.35f);
            RunSeconds(0.1f);
        }
    }
    Ref<TutorialBunCarryWood> bun;
};
}

TEST_CASE("Rodazu walks between her pile and the woods, and stops for whoever comes") {
    Yard yard;
    // Out of her sight.
    yard.PutHero({20, 14});
    float west = 99, east = 0;
    // Both limits start beyond the opposite end, so that her first position replaces them. After
    // 1500 frames they hold the furthest points of her round.
    for (int i = 0; i < 1500; ++i) {
        yard.RunFrames(1);
        west = std::min(west, yard.bun->Position().x);
        east = std::max(east, yard.bun->Position().x);
    }
    CHECK(west < 42);
    CHECK(east > 48);
    // The tolerance is relative: 0.01 of about 25.5 lets her stray some 0.25 from her line.
    CHECK(yard.bun->Position().y == doctest::Approx(24.5f).epsilon(0.01));

    yard.PutHero(Vector2(yard.bun->Position()) - Vector2(0, 1.5f));
    yard.RunSeconds(1);
    const Vector3 stands = yard.bun->Position();
    yard.RunSeconds(1);
    CHECK(Distance(yard.bun->Position(), stands) < 0.1f);
}

TEST_CASE("Rodazu goes on fetching wood after the player has pushed her aside") {
    Yard yard;
    yard.PutHero({20, 14});
    REQUIRE(yard.Comes(30, [&yard] { return std::abs(yard.bun->Position().x - 44) < 0.3f; }));
    const char* key = "w";
    // The hero stands on the side he pushes from: one below her to push up with w, one above her
    // to push down with s.
    float from = -1;
    SUBCASE("up the road") {}
    SUBCASE("down the road") { key = "s", from = 1; }
    yard.PutHero(Vector2(yard.bun->Position()) + Vector2(0, from));
    yard.RunSeconds(0.5f);
    yard.PushHer(key);
    // She has to be well off her line first, or her return to work would prove nothing.
    CHECK(std::abs(yard.bun->Position().y - 24.5f) > 1);

    yard.PutHero({20, 14});
    // Both ends are awaited in turn, so a single step back towards the pile doesn't pass for
    // fetching wood.
    CHECK(yard.Comes(30, [&yard] { return yard.bun->Position().x < 42; }));
    CHECK(yard.Comes(30, [&yard] { return yard.bun->Position().x > 48; }));
}

TEST_CASE("Rodazu stays with the player who has pushed her against the woods, and then goes on fetching wood") {
    Yard yard;
    yard.PutHero({20, 14});
    REQUIRE(yard.Comes(30, [&yard] { return yard.bun->Position().x > 47.5f; }));
    yard.PutHero(Vector2(yard.bun->Position()) - Vector2(1, 0));
    yard.RunSeconds(0.5f);
    yard.PushHer("d");
    const Vector3 stands = yard.bun->Position();
    // She is now further east than the point where the pushing began, and has to stay there as
    // long as he is near.
    CHECK(stands.x > 49);
    yard.RunSeconds(3);
    CHECK(Distance(yard.bun->Position(), stands) < 0.1f);

    yard.PutHero({20, 14});
    CHECK(yard.Comes(30, [&yard] { return yard.bun->Position().x < 42; }));
}

TEST_CASE("Rodazu comes out from behind the leaves before she stops for somebody") {
    Yard yard;
    yard.PutHero({20, 14});
    REQUIRE(yard.Comes(30, [&yard] { return yard.bun->Position().x > 49; }));
    yard.PutHero({45.5f, 23.5f});
    yard.RunSeconds(3);
    CHECK(yard.bun->IsNoticedPlayer());
    // She was beyond 49 when he came, so she must have walked on towards him before stopping.
    CHECK(yard.bun->Position().x < 48.2f);
}

TEST_CASE("Whoever waits for Rodazu where she comes out of the woods sees her through the leaves") {
    Yard yard;
    yard.PutHero({20, 14});
    REQUIRE(yard.Comes(30, [&yard] { return yard.bun->Position().x > 48.9f; }));
    const Ref<Object> outline = yard.bun->seenThroughLeaves;
    REQUIRE(outline);
    // The outline exists from the start but stays off while he is far away. Only her stop beside
    // him may switch it on.
    CHECK_FALSE(outline->IsActiveInScene());
    yard.PutHero({48.2f, 24.2f});
    yard.RunSeconds(3);
    CHECK(yard.bun->IsNoticedPlayer());
    CHECK(outline->IsActiveInScene());
}

TEST_CASE("Whoever has found the clearing meets Rodazu there") {
    Yard yard;
    yard.PutHero({58, 33});
    CHECK(yard.Comes(30, [&yard] { return yard.bun->inSecretClearing; }));
    // She comes out from behind a tree.
    CHECK(yard.bun->Position().x < 52.2f);
    CHECK(yard.Comes(10, [&yard] { return yard.bun->IsNoticedPlayer(); }));
    // The two limits together show that she moved at least 1 to the right after turning up in the
    // clearing, before she noticed him.
    CHECK(yard.bun->Position().x > 53.2f);
    CHECK(yard.bun->Get<TutorialBunHouseDialog>()->IsPlayerInSecretClearing());
    yard.PutHero({20, 14});
    CHECK(yard.Comes(40, [&yard] { return !yard.bun->inSecretClearing; }));
}

TEST_CASE("Rodazu finishes what she says about her window, however far from it she is by then") {
    Yard yard;
    // Her first talk is gone through to its end beforehand, question included, so that it can't
    // get in the way of the one at the window.
    yard.PutHero(Vector2(yard.bun->Position()) - Vector2(0, 1.2f));
    yard.RunSeconds(0.6f);
    yard.ActOn(yard.bun->Position());
    yard.Listen();
    REQUIRE(yard.IsAsked());
    yard.hands->Choose(0);
    yard.Listen();

    yard.bun->object->SetPosition(Vector3(40, 24.5f));
    yard.PutHero({35.3f, 27.1f});
    yard.RunSeconds(1);
    yard.ActOn("HerWindow");
    REQUIRE(DialogManager::IsDialogRunning());
    // The move takes her from about 5.4 to about 9.6 away from him while the talk is running. It
    // must not be cancelled for that distance.
    yard.bun->object->SetPosition(Vector3(44.5f, 24.5f));
    yard.RunSeconds(1);
    CHECK(DialogManager::IsDialogRunning());
}
