#include "game/dialog/BubblePlace.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Maths.h"

namespace {
/// Between the bubble and what it makes way for.
constexpr float Gap = 0.15f;
constexpr float TailWidth = 0.3f;

// What speaks against a place: to cover somebody or to seem to be his words is worse than all that is merely unusual.
constexpr float AllCovered = 100, WordsCovered = 50, Misleading = 60, Covered = 10, HeartsCovered = 10, OutOfOrder = 6, Under = 3;
// What each unit between the tail and the speaker costs, and each unit to his side.
constexpr float Away = 2.5f, Aside = 0.4f;
constexpr float UsualWay = 0.8f;
// What speaks against leaving a place, above all for the other side of the speaker.
constexpr float Stay = 0.75f, Move = 1.5f, OtherSide = 10;

/// How much of the smaller one they share. Little things don't matter much.
float Share(const Rect& one, const Rect& other) {
    const float width = std::min(one.x + one.width, other.x + other.width) - std::max(one.x, other.x);
    const float height = std::min(one.y + one.height, other.y + other.height) - std::max(one.y, other.y);
    return width > 0.01f && height > 0.01f ? width * height / std::max(1.0f, std::min(one.width * one.height, other.width * other.height)) : 0;
}

float Way(Vector2 from, const Rect& to) { return Distance(from, {std::clamp(from.x, to.x, to.x + to.width), std::clamp(from.y, to.y, to.y + to.height)}); }

/// Back into from...to, or to its middle where there isn't room enough.
float Fit(float start, float length, float from, float to) { return length > to - from ? (from + to - length) / 2 : std::clamp(start, from, to - length); }
}

Rect BubblePlace::Lay(const Spot& spot) const {
    const float height = size.y + answers;
    return {speaker.Center().x + spot.shift.x - size.x / 2, (spot.isUnder ? under - height : over) + spot.shift.y, size.x, height};
}

Rect BubblePlace::Keep(Rect place) const {
    const float right = view.x + view.width, top = view.y + view.height, middle = speaker.Center().x;
    if (isSpeakerNear) {
        place.x = Fit(place.x, place.width, view.x, right);
        place.y = Fit(place.y, place.height, view.y, top + (canViewRise ? answers : 0));
        return place;
    }
    if (middle < view.x) place.x = std::min(place.x, view.x - place.width - 1);
    if (middle > right) place.x = std::max(place.x, right + 1);
    if (speaker.y + speaker.height < view.y) place.y = std::min(place.y, view.y - place.height - 1);
    if (speaker.y > top) place.y = std::max(place.y, top + 1);
    return place;
}

float BubblePlace::Cost(const Spot& spot) const {
    const Rect place = Keep(Lay(spot));
    const float middle = speaker.Center().x;
    float cost = Aside * std::abs(place.Center().x - middle);
    const auto cover = [&](const Rect& thing, float least) {
        if (const float share = Share(place, thing); share > 0) cost += Blend(least, AllCovered, share);
    };
    cover(speaker, Covered);
    cover(hearts, HeartsCovered);
    for (const Rect& each : people) cover(each, Covered);
    for (const Rect& each : words) {
        cover(each, WordsCovered);
        // What is said later should lie lower.
        if (place.Center().y > each.Center().y + Gap) cost += OutOfOrder;
    }
    if (!hasTail) return cost;

    const bool isUnder = place.Center().y < speaker.Center().y;
    if (isUnder) cost += answers > 0 ? WordsCovered : Under;
    const float reach = std::max(0.0f, size.x / 2 - tailMargin);
    const Vector2 tail(std::clamp(middle, place.Center().x - reach, place.Center().x + reach), isUnder ? place.y + place.height : place.y);
    const float way = Way(tail, speaker);
    cost += Away * std::max(0.0f, way - UsualWay);
    // Whoever is nearest to the tail seems to speak, and so do other words that it leads to.
    const float end = isUnder ? speaker.y : speaker.y + speaker.height;
    const Rect line{tail.x - TailWidth / 2, std::min(tail.y, end), TailWidth, std::abs(tail.y - end)};
    if (std::ranges::any_of(people, [&](const Rect& each) { return Way(tail, each) < way; }) ||
        std::ranges::any_of(words, [&](const Rect& each) { return Share(line, each) > 0; })) {
        cost += Misleading;
    }
    return cost;
}

BubblePlace::Spot BubblePlace::Find(const Spot* now) const {
    Spot best = now ? *now : Spot{};
    float least = Cost(best) * (now ? Stay : 1) - (now ? Move : 0);
    if (least <= 0 || !isSpeakerNear) return best;

    const float middle = speaker.Center().x, reach = std::max(0.0f, size.x / 2 - tailMargin);
    std::vector<Rect> things = people;
    things.insert(things.end(), words.begin(), words.end());
    things.push_back(hearts);
    // Beside each of them, as far as the tail reaches, and over or under it.
    std::vector<float> asides{0, -reach, reach}, ups{0}, downs{0};
    for (const Rect& each : things) {
        asides.push_back(std::clamp(each.x - Gap - size.x / 2 - middle, -reach, reach));
        asides.push_back(std::clamp(each.x + each.width + Gap + size.x / 2 - middle, -reach, reach));
        ups.push_back(std::max(0.0f, each.y + each.height + Gap - over));
        downs.push_back(std::min(0.0f, each.y - Gap - under));
        downs.push_back(std::clamp(each.y + each.height + Gap + size.y + answers - under, 0.0f, std::max(0.0f, speaker.y - Gap - under)));
    }
    for (const bool isUnder : {false, true}) {
        const float turn = now && now->isUnder != isUnder ? OtherSide : 0;
        for (const float y : isUnder ? downs : ups) {
            for (const float x : asides) {
                const Spot spot{isUnder, {x, y}};
                if (const float cost = Cost(spot) + turn; cost < least) best = spot, least = cost;
            }
        }
    }
    return best;
}
