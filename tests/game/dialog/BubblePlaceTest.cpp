#include "game/dialog/BubblePlace.h"

#include <string>

namespace {
Rect BodyAt(Vector2 place) { return {place.x - 0.4f, place.y - 0.3f, 0.8f, 1.4f}; }

/// Someone has two lines to say, in a view around the origin.
BubblePlace Speaker(Vector2 place) {
    BubblePlace around;
    around.view = {-10, -5.5f, 20, 11};
    around.hearts = {-10, 4.5f, 4, 0.7f};
    around.size = {8, 2};
    around.tailMargin = 0.8f;
    around.speaker = {place.x - 0.4f, place.y + 0.1f, 0.8f, 1};
    around.over = place.y + 1.85f;
    around.under = place.y - 0.6f;
    return around;
}

bool Meet(const Rect& a, const Rect& b) { return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height; }
}

TEST_CASE("A bubble lies in the view, over nobody, and its tail leads to its speaker") {
    struct Case {
        std::string who;
        Vector2 speaker;
        std::vector<Vector2> people;
        std::vector<Rect> words;
        bool isUnder;
    };
    const std::vector<Case> cases{
        {"alone", {0, 0}, {}, {}, false},
        {"near the upper edge", {2, 4}, {}, {}, true},
        {"among the hearts", {-8, 2}, {}, {}, true},
        {"at the lower edge", {0, -5}, {}, {}, false},
        {"at a side", {-9.5f, 0}, {}, {}, false},
        {"just out of the view", {11, 0}, {}, {}, false},
        {"before the hero", {0, 0}, {{0.3f, 1.6f}}, {}, true},
        {"behind the hero", {0, 0}, {{0.3f, -1.6f}}, {}, false},
        {"high up, beside the hero", {0, 4}, {{1.5f, 3}}, {}, true},
        {"low down, before the hero", {0, -4}, {{1.5f, -2.5f}}, {}, false},
        {"who answers his neighbour", {1.5f, 0}, {{0, 0}}, {{-4, 1.85f, 8, 2}}, true},
        {"who answers from below", {0, -3}, {{0, 1.5f}}, {{-4, 3.35f, 8, 2}}, false},
    };
    for (const Case& each : cases) {
        CAPTURE(each.who);
        BubblePlace around = Speaker(each.speaker);
        for (const Vector2& person : each.people) around.people.push_back(BodyAt(person));
        around.words = each.words;
        const BubblePlace::Spot spot = around.Find();
        const Rect bubble = around.Keep(around.Lay(spot));
        CHECK(spot.isUnder == each.isUnder);
        CHECK(around.Keep(bubble) == bubble);
        CHECK_FALSE(Meet(bubble, around.speaker));
        CHECK_FALSE(Meet(bubble, around.hearts));
        for (const Rect& person : around.people) CHECK_FALSE(Meet(bubble, person));
        for (const Rect& other : around.words) CHECK_FALSE(Meet(bubble, other));
    }
}

TEST_CASE("A bubble stays where it is until something speaks against it") {
    BubblePlace around = Speaker({0, 0});
    around.people = {BodyAt({0.3f, 1.6f})};
    BubblePlace::Spot spot = around.Find();
    around.people = {BodyAt({0.3f, 3})};
    CHECK(around.Find(&spot).isUnder);
    around.people = {BodyAt({0.3f, -1.6f})};
    CHECK_FALSE(around.Find(&spot).isUnder);
}

TEST_CASE("Answers raise the view if they may, and a speaker who has gone takes his words with him") {
    BubblePlace around = Speaker({0, 0});
    around.answers = 6;
    around.canViewRise = true;
    CHECK(around.Keep(around.Lay(around.Find())).y == around.over);
    around.canViewRise = false;
    CHECK(around.Keep(around.Lay(around.Find())).y < around.over);

    around = Speaker({14, 0});
    around.isSpeakerNear = false;
    CHECK_FALSE(Meet(around.Keep(around.Lay(around.Find())), around.view));
}
