/*
 * Checks where a speech bubble is laid, with plain rectangles and no running game. A test fills a
 * BubblePlace with the view, the hearts, the speaker and the people around, and Find picks a spot
 * with a side. Lay then turns the spot into a rectangle and Keep moves that to where it may lie,
 * so the checks look at the result of all three. Tests about movement hand the earlier spot back
 * to Find, which may then hold on to it. The y axis points up, and a Rect starts at its lower left
 * corner.
 */
#include "game/dialog/BubblePlace.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace {
// A body is 0.8 wide and 1.4 high, with its place in the middle across and 0.3 above its lower
// edge. Somebody at the origin thus reaches from -0.3 to 1.1 in height.
Rect BodyAt(Vector2 place) { return {place.x - 0.4f, place.y - 0.3f, 0.8f, 1.4f}; }

/// Someone has two lines to say, in a view around the origin.
BubblePlace Speaker(Vector2 place) {
    BubblePlace around;
    around.view = {-10, -5.5f, 20, 11};
    around.hearts = {-10, 4.5f, 4, 0.7f};
    around.size = {8, 2};
    around.tailMargin = 0.8f;
    around.tailMarginBeside = 0.5f;
    around.speaker = {place.x - 0.4f, place.y + 0.1f, 0.8f, 1};
    // The lower edge of a bubble above him, and in the next line the upper edge of one below. At
    // the origin, a bubble 2 high lies from 1.85 to 3.85 or from -2.6 to -0.6.
    around.over = place.y + 1.85f;
    around.under = place.y - 0.6f;
    return around;
}

/// The same in an upright picture, which he may stand outside of.
BubblePlace SpeakerBesideNarrowView(Vector2 place) {
    // Everything that depends on the speaker's place stays as it was. The hearts have to move
    // along with the view, since they belong in its upper left corner.
    BubblePlace around = Speaker(place);
    around.view = {-5.3f, -9.7f, 10.6f, 19.4f};
    around.hearts = {-5.3f, 9, 4, 0.7f};
    return around;
}

Rect LaidOut(const BubblePlace& around) {
    const BubblePlace::Spot spot = around.Find();
    return around.Keep(around.Lay(spot), spot.side);
}

// The comparisons are strict, so rectangles that merely touch at an edge don't meet.
bool Meet(const Rect& a, const Rect& b) { return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height; }
}

TEST_CASE("A bubble lies in the view, over nobody, and its tail leads to its speaker") {
    using enum BubblePlace::Side;
    struct Case {
        std::string who;
        Vector2 speaker;
        /// The first one is the hero.
        std::vector<Vector2> people;
        std::vector<Rect> words;
        BubblePlace::Side side;
    };
    // The sides follow from the numbers in Speaker. At {2, 4} the speaker's top is at 5.1 and the
    // view ends at 5.5, which leaves no room above him, so the bubble goes under. Before the hero
    // at {0.3, 1.6}, whose body reaches from 1.3 to 2.7, a bubble from 1.85 would cover him and
    // goes to the right. Words already said are given where their own speaker would have them:
    // {-4, 1.85, 8, 2} lies over somebody at the origin.
    const std::vector<Case> cases{
        {"alone", {0, 0}, {}, {}, Over},
        {"near the upper edge", {2, 4}, {}, {}, Under},
        {"among the hearts", {-8, 2}, {}, {}, Right},
        {"at the lower edge", {0, -5}, {}, {}, Over},
        {"at a side", {-9.5f, 0}, {}, {}, Over},
        {"just out of the view", {11, 0}, {}, {}, Left},
        {"far out of the view, beyond the hero", {14, -1}, {{0, 0}}, {}, Left},
        {"far above the view", {0, 9}, {{0, 0}}, {}, Under},
        {"before the hero", {0, 0}, {{0.3f, 1.6f}}, {}, Right},
        {"behind the hero", {0, 0}, {{0.3f, -1.6f}}, {}, Over},
        {"high up, beside the hero", {0, 4}, {{1.5f, 3}}, {}, Under},
        {"high up, in the middle of a row", {0, 4}, {{-1.2f, 4}, {1.2f, 4}}, {}, Under},
        {"low down, before the hero", {0, -4}, {{1.5f, -2.5f}}, {}, Over},
        {"before somebody who is silent", {0, 0}, {{-1.2f, 0}, {0, 1.6f}}, {}, Right},
        {"who answers his neighbour", {1.2f, 0}, {{0, 0}}, {{-4, 1.85f, 8, 2}}, Right},
        {"who answers from below", {0, -3}, {{0, 1.5f}}, {{-4, 3.35f, 8, 2}}, Over},
        {"who answers words that hang under his neighbour", {5, 0}, {{0, 0}}, {{-4, -2.6f, 8, 2}}, Under},
    };
    for (const Case& each : cases) {
        CAPTURE(each.who);
        BubblePlace around = Speaker(each.speaker);
        for (const Vector2& person : each.people) around.people.push_back(BodyAt(person));
        // The hero has a field of his own, so he is taken out of the people again. In cases
        // without people he keeps the value that BubblePlace starts with.
        if (!each.people.empty()) {
            around.hero = around.people.front();
            around.people.erase(around.people.begin());
        }
        around.words = each.words;
        const BubblePlace::Spot spot = around.Find();
        const Rect bubble = around.Keep(around.Lay(spot), spot.side);
        CHECK(spot.side == each.side);
        // Keeping a bubble that has been kept already must not move it again.
        CHECK(around.Keep(bubble, spot.side) == bubble);
        CHECK_FALSE(Meet(bubble, around.speaker));
        CHECK_FALSE(Meet(bubble, around.hearts));
        CHECK_FALSE(Meet(bubble, around.hero));
        for (const Rect& person : around.people) CHECK_FALSE(Meet(bubble, person));
        for (const Rect& other : around.words) {
            CHECK_FALSE(Meet(bubble, other));
            // An answer has to lie lower than the words before it, so that the two are read from
            // top to bottom.
            CHECK(bubble.Center().y < other.Center().y);
        }
    }
}

TEST_CASE("A bubble stays where it is until it covers somebody, and doesn't change sides among people who walk") {
    BubblePlace around = Speaker({0, 0});
    around.people = {BodyAt({0.3f, 1.6f})};
    BubblePlace::Spot spot = around.Find();
    CHECK(spot.side == BubblePlace::Side::Right);
    around.people = {BodyAt({0.3f, 3})};
    CHECK(around.Find(&spot).side == BubblePlace::Side::Right);
    // This body now stands from 1.6 to 2.4, where the bubble on the right lies. With false as
    // second argument Find still holds the side; without it, the bubble moves to the space above,
    // which is free by now.
    around.people = {BodyAt({2, 0})};
    CHECK(around.Find(&spot, false).side == BubblePlace::Side::Right);
    CHECK(around.Find(&spot).side == BubblePlace::Side::Over);
}

TEST_CASE("A bubble between its speaker and the view's edge stays there when the view glides on a little") {
    BubblePlace around = Speaker({0, 2.3f});
    const BubblePlace::Spot spot = around.Find();
    REQUIRE(spot.side == BubblePlace::Side::Over);
    // A bubble 2 high below the view's edge at 5.5 starts at 3.5, just above the speaker's top at
    // 3.4. After this step it would start at 3.35 and overlap him by 0.05, which is tolerated for
    // a spot already taken. The next step makes that 0.55, too much to stay.
    around.view.y -= 0.15f;
    CHECK(around.Find(&spot).side == BubblePlace::Side::Over);
    around.view.y -= 0.5f;
    CHECK(around.Find(&spot).side != BubblePlace::Side::Over);
}

TEST_CASE("Words from outside a narrow view lie at the edge where the speaker is, even if the hero is level with him") {
    BubblePlace around = SpeakerBesideNarrowView({7.5f, 0});
    around.size = {7.8f, 1.2f};
    // The view reaches from -5.3 to 5.3, so a bubble 7.8 wide covers everything from -2.5 to 2.5
    // wherever it lies in it. It can't pass beside the hero and has to go above or below him, yet
    // stay near the speaker's height.
    around.hero = BodyAt({0.3f, 0});
    const BubblePlace::Spot spot = around.Find();
    const Rect bubble = around.Keep(around.Lay(spot), spot.side);
    CHECK(spot.side == BubblePlace::Side::Left);
    CHECK_FALSE(Meet(bubble, around.hero));
    CHECK(std::abs(bubble.Center().y - around.speaker.Center().y) < 2);
}

TEST_CASE("Words from outside a narrow view don't fly up when somebody comes between speaker and hero") {
    BubblePlace around = SpeakerBesideNarrowView({7.2f, 0.6f});
    around.size = {6.2f, 2.1f};
    around.hero = BodyAt({0, 0});
    const BubblePlace::Spot before = around.Find();
    // Between the hero's right side at 0.4 and the view's edge at 5.3 there are 4.9, too few for a
    // bubble 6.2 wide. The newcomer narrows the choice further, but the words may still not end up
    // far from the speaker's height.
    around.people = {BodyAt({4.5f, 0.5f})};
    const BubblePlace::Spot spot = around.Find(&before);
    CHECK(spot.side == BubblePlace::Side::Left);
    CHECK(std::abs(around.Keep(around.Lay(spot), spot.side).Center().y - around.speaker.Center().y) < 4);
}

TEST_CASE("Words from outside the view stay at its edge while the hero walks on") {
    struct Case {
        std::string where;
        /// Of the speaker, seen from the hero.
        Vector2 from, to;
        /// Of somebody who stands near him, seen from the speaker.
        Vector2 neighbour;
    };
    const std::vector<Case> cases{
        {"away from who calls from below", {-8, -14}, {-22, -14}, {0, 5}},
        {"towards who calls from behind somebody", {12.5f, 0.3f}, {9.5f, 0.3f}, {-3, 0}},
    };
    for (const Case& each : cases) {
        CAPTURE(each.where);
        BubblePlace::Spot spot;
        // Both start beyond any height that occurs here, so the first step sets them.
        float lowest = 100, highest = -100;
        constexpr int steps = 100;
        for (int i = 0; i <= steps; ++i) {
            const Vector2 speaker = each.from + (each.to - each.from) * (static_cast<float>(i) / steps);
            BubblePlace around = Speaker(speaker);
            around.hero = BodyAt({0, 0});
            around.people = {BodyAt(speaker + each.neighbour)};
            // The first step has no earlier spot to hold on to. Each later one passes on the spot
            // of the step before, as a bubble does that is followed from frame to frame, so a jump
            // at any step widens the range checked below.
            spot = i == 0 ? around.Find() : around.Find(&spot, false);
            const float height = around.Keep(around.Lay(spot), spot.side).y;
            lowest = std::min(lowest, height);
            highest = std::max(highest, height);
        }
        CHECK(highest - lowest < 0.5f);
    }
}

TEST_CASE("Low down in a crowd, words lie rather over somebody who is silent than over who says them") {
    BubblePlace around = Speaker({0, -3.4f});
    around.canStandBeside = false;
    // The last of them reaches from -1.2 to 0.2 and is covered by a bubble over the speaker, which
    // lies from -1.55 to 0.45. Below the speaker only 1.5 of the view are left under -4, and the
    // sides are ruled out, so covering him is the lesser evil.
    around.people = {BodyAt({-1.5f, -3.4f}), BodyAt({1.5f, -3.4f}), BodyAt({0, -0.9f})};
    CHECK(around.Find().side == BubblePlace::Side::Over);
}

TEST_CASE("Answers that are wider than their question cover nobody, either") {
    BubblePlace around = Speaker({0, 0});
    around.size = {3, 1};
    around.hero = BodyAt({-2.5f, 3});
    CHECK(around.Find().side == BubblePlace::Side::Over);
    // The question alone ends at -1.5 on the left and clears the hero, who reaches from -2.9 to
    // -2.1. Answers 6 wide, centred on top of it, would start at -3 and cover him, so Find has to
    // count them in.
    around.answers = {6, 2};
    const BubblePlace::Spot spot = around.Find();
    CHECK(around.IsGood(spot));
    const Rect question = around.Keep(around.Lay(spot), spot.side);
    CHECK_FALSE(Meet({question.Center().x - 3, question.y + 1, 6, 2}, around.hero));
}

TEST_CASE("Answers stay in a narrow view that can't move after them") {
    BubblePlace around = SpeakerBesideNarrowView({1, 0});
    around.size = {4, 2};
    // Left of the speaker, who starts at 0.6, the view has 5.9, less than the width of these
    // answers. They still mustn't stick out at its left edge.
    around.answers = {6.5f, 2.6f};
    around.hero = BodyAt({2.3f, -3.4f});
    around.people = {BodyAt({2.5f, 4})};
    const BubblePlace::Spot spot = around.Find();
    CHECK(spot.side == BubblePlace::Side::Left);
    CHECK(around.IsGood(spot));
    CHECK(around.AnswersOn(around.Keep(around.Lay(spot), spot.side), spot.side).x >= around.view.x);
}

TEST_CASE("Answers raise the view if they may, and a speaker who has gone takes his words with him") {
    BubblePlace around = Speaker({0, 0});
    around.answers = {5, 6};
    around.canViewMove = true;
    // From 1.85 up, question and answers need 8 and end at 9.85, far above the view's edge at 5.5.
    // If the view may follow, the question stays at its usual height; otherwise it has to come
    // down.
    CHECK(LaidOut(around).y == around.over);
    around.canViewMove = false;
    CHECK(LaidOut(around).y < around.over);

    around = Speaker({14, 0});
    // Somebody at 14 who still counts as near would have his words kept at the view's edge, as in
    // the cases of the first test.
    around.isSpeakerNear = false;
    CHECK_FALSE(Meet(LaidOut(around), around.view));
}

TEST_CASE("For many answers the view moves aside rather than leave those who talk behind") {
    BubblePlace around = Speaker({0.5f, 1.4f});
    around.hero = BodyAt({0, 0});
    around.answers = {10, 6.5f};
    around.canViewMove = true;
    const BubblePlace::Spot spot = around.Find();
    CHECK(spot.side == BubblePlace::Side::Right);
    CHECK(around.HasRoom(spot));
    // SeenWith gives the view as it would be after moving for this question, so hero and answers
    // are looked for in that and not in the present view.
    const Rect question = around.Keep(around.Lay(spot), spot.side), seen = around.SeenWith(question, spot.side);
    CHECK(seen.Contains(around.hero.Center()));
    CHECK(seen.Contains(around.AnswersOn(question, spot.side).Center()));
    // So many would have to be written smaller.
    around.answers.y = 12;
    // The view is 11 high, so answers 12 high don't fit in wherever it moves.
    CHECK_FALSE(around.HasRoom(around.Find()));
}

TEST_CASE("The tail of a question from above the view doesn't lead down from it") {
    // He stands above the view's edge at 5.5, so a bubble kept in the view lies below him, and a
    // tail from its lower edge would point away from him.
    BubblePlace around = Speaker({0, 6});
    around.hero = BodyAt({-2, 0});
    around.answers = {4, 2};
    CHECK(around.Find().side != BubblePlace::Side::Over);
}

TEST_CASE("A description leaves free what it describes") {
    BubblePlace around = Speaker({0, 0});
    around.hasTail = false;
    around.speaker = {0, 0, 0, 0};
    around.hero = BodyAt({0, 0});
    // The usual place above, from 1.85 to 3.85, would cover the upper part of this topic, which
    // reaches from 1 to 3.
    around.topic = {-1, 1, 2, 2};
    CHECK_FALSE(Meet(LaidOut(around), around.topic));
}
