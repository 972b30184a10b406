#include "game/dialog/BubblePlace.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Maths.h"

/// What speaks against a place, the worst first: the least of it can't be made good by all that comes after.
struct BubblePlace::Faults {
    /// How much can't be seen of the speaker, the hero and what others say.
    int hidden = 0;
    /// How much it looks like somebody else's words.
    int misleads = 0;
    /// How much can't be seen of all others.
    int inTheWay = 0;
    /// They fade for as long as it lies over them.
    bool isOverHearts = false;
    /// What is said later stands lower.
    bool isOverEarlierWords = false;
    bool isFar = false;
    Side side = Side::Over;
    float way = 0;

    auto operator<=>(const Faults&) const = default;
    bool AreWorth(const Faults& now) const {
        return std::tie(hidden, misleads, inTheWay, isOverHearts) < std::tie(now.hidden, now.misleads, now.inTheWay, now.isOverHearts);
    }
};

namespace {
/// Between the bubble and what it makes way for.
constexpr float Gap = 0.15f;
/// People give way to one another, and the view glides after them: so far may a bubble that lies already get over somebody.
constexpr float Sway = 0.15f;
constexpr float TailWidth = 0.3f;
/// Between tail and speaker: at more than this the eye has to look for him, and at last it doesn't find him.
constexpr float Far = 1.2f, Lost = 3;

/// In quarters of the smaller one; a mere touch counts as one.
int Covered(const Rect& thing, const Rect& place) {
    const float width = std::min(place.x + place.width, thing.x + thing.width) - std::max(place.x, thing.x);
    const float height = std::min(place.y + place.height, thing.y + thing.height) - std::max(place.y, thing.y);
    if (width < 0.01f || height < 0.01f) return 0;
    return 1 + static_cast<int>(3 * width * height / std::min(place.width * place.height, thing.width * thing.height));
}

Vector2 Way(Vector2 from, const Rect& to) { return Vector2(std::clamp(from.x, to.x, to.x + to.width), std::clamp(from.y, to.y, to.y + to.height)) - from; }

/// Back into from...to, or to its middle where there isn't room enough.
float Fit(float start, float length, float from, float to) { return length > to - from ? (from + to - length) / 2 : std::clamp(start, from, to - length); }
}

float BubblePlace::OnEdge(float goal, float middle, float reach) {
    reach = std::max(0.0f, reach);
    return std::clamp(goal, middle - reach, middle + reach);
}

Rect BubblePlace::Lay(const Spot& spot) const {
    const float height = size.y + answers.y;
    const Vector2 middle = speaker.Center();
    Vector2 corner(middle.x - size.x / 2, middle.y - size.y / 2);
    switch (spot.side) {
        case Side::Over: corner.y = over; break;
        case Side::Under: corner.y = under - height; break;
        case Side::Right: corner.x = speaker.x + speaker.width + TailLength; break;
        case Side::Left: corner.x = speaker.x - TailLength - size.x; break;
    }
    return {corner.x + spot.shift.x, corner.y + spot.shift.y, size.x, height};
}

Rect BubblePlace::Reach() const {
    if (!canViewMove) return view;
    return {view.x - answers.x, view.y, view.width + 2 * answers.x, view.height + answers.y + size.y};
}

Rect BubblePlace::Keep(Rect place, Side side) const {
    const float right = view.x + view.width, top = view.y + view.height, middle = speaker.Center().x;
    if (isSpeakerNear) {
        // The view moves aside only for what lies beside the speaker: anything else has room over him.
        const Rect reach = Reach(), across = side == Side::Right || side == Side::Left ? reach : view;
        place.x = Fit(place.x, place.width, across.x, across.x + across.width);
        place.y = Fit(place.y, place.height, reach.y, reach.y + reach.height);
        return place;
    }
    if (middle < view.x) place.x = std::min(place.x, view.x - place.width - 1);
    if (middle > right) place.x = std::max(place.x, right + 1);
    if (speaker.y + speaker.height < view.y) place.y = std::min(place.y, view.y - place.height - 1);
    if (speaker.y > top) place.y = std::max(place.y, top + 1);
    return place;
}

Vector2 BubblePlace::Tail(Side side, const Rect& bubble) const {
    const Vector2 middle = speaker.Center();
    if (side == Side::Over || side == Side::Under) {
        return {OnEdge(middle.x, bubble.Center().x, bubble.width / 2 - tailMargin), side == Side::Over ? bubble.y : bubble.y + bubble.height};
    }
    return {side == Side::Right ? bubble.x : bubble.x + bubble.width, OnEdge(middle.y, bubble.Center().y, bubble.height / 2 - tailMarginBeside)};
}

Rect BubblePlace::AnswersOn(const Rect& place, Side side) const {
    float start = place.Center().x - answers.x / 2;
    // Beside the speaker they stick out on the side away from him, and the view moves after them if it can.
    if (side == Side::Right) start = std::max(start, place.x);
    else if (side == Side::Left) start = std::min(start, place.x + place.width - answers.x);
    const bool isBeside = side == Side::Right || side == Side::Left;
    if (!isBeside || !canViewMove) start = Fit(start, answers.x, view.x, view.x + view.width);
    return {start, place.y + size.y, answers.x, answers.y};
}

Rect BubblePlace::SeenWith(const Rect& place, Side side) const {
    if (!canViewMove) return view;
    const Rect above = AnswersOn(place, side);
    const float left = std::min(place.x, above.x), right = std::max(place.x + place.width, above.x + above.width);
    Rect seen = view;
    seen.x += std::max(0.0f, right - view.x - view.width) + std::min(0.0f, left - view.x);
    seen.y += std::max(0.0f, place.y + place.height - view.y - view.height);
    return seen;
}

int BubblePlace::HowMisleading(Side side, const Rect& place) const {
    const bool isVertical = side == Side::Over || side == Side::Under;
    const Vector2 ahead = isVertical ? Vector2(0, side == Side::Over ? -1 : 1) : Vector2(side == Side::Right ? -1 : 1, 0);
    const Vector2 tail = Tail(side, {place.x, place.y, size.x, size.y}), way = Way(tail, speaker), end = tail + way;
    const bool leadsBack = Dot(way, ahead) < 0;
    // It can't lean towards somebody far away, not even from higher up.
    const Vector2 unraised = way + Vector2(0, isVertical ? place.y - Keep(Lay({side, {}}), side).y : 0);
    const bool leadsAside = unraised.Length() > Far && (std::abs(unraised.x) > std::abs(unraised.y)) == isVertical;
    if (leadsBack || leadsAside) return 5;
    // Answers would hang between the speaker and his question.
    if (side == Side::Under && answers.y > 0) return 4;
    const Rect line{std::min(tail.x, end.x) - TailWidth / 2, std::min(tail.y, end.y) - TailWidth / 2, std::abs(way.x) + TailWidth, std::abs(way.y) + TailWidth};
    // It leads to the nearest face ahead of it.
    const auto isNearer = [&](const Rect& each) {
        const Vector2 other = Way(tail, {each.x, each.y + each.height / 2, each.width, each.height / 2});
        return Dot(other, ahead) >= 0 && other.Length() < way.Length();
    };
    const bool leadsElsewhere = (hero.width > 0 && isNearer(hero)) || std::ranges::any_of(people, isNearer) ||
                                std::ranges::any_of(words, [&](const Rect& each) { return Covered(each, line) > 0; });
    const bool isFromAfar = way.Length() > (isWalking ? Far : Lost);
    return (leadsElsewhere ? 2 : 0) + (isFromAfar ? 1 : 0);
}

bool BubblePlace::IsLost(const Rect& person, const Rect& seen) const {
    return person.width > 0 && view.Contains(person.Center()) && !seen.Contains(person.Center());
}

int BubblePlace::Covers(const Rect& thing, const Rect& place, Side side) const {
    return Covered(thing, {place.x, place.y, size.x, size.y}) + Covered(thing, AnswersOn(place, side));
}

BubblePlace::Faults BubblePlace::Judge(const Spot& spot) const {
    const Rect place = Keep(Lay(spot), spot.side), usual = Lay({spot.side, {}}), seen = SeenWith(place, spot.side);
    Faults faults;
    // From below, its tail doesn't lie over him, either.
    const float tail = hasTail && spot.side == Side::Under ? TailLength : 0;
    const Rect whole{speaker.x, speaker.y - tail, speaker.width, speaker.height + tail};
    faults.hidden = Covers(whole, place, spot.side) + Covers(hero, place, spot.side) + Covers(topic, place, spot.side);
    for (const Rect& each : {speaker, hero}) faults.hidden += IsLost(each, seen) ? 4 : 0;
    for (const Rect& each : words) {
        faults.hidden += Covers(each, place, spot.side);
        if (place.Center().y > each.Center().y + Gap) faults.isOverEarlierWords = true;
    }
    faults.isOverHearts = Covers(hearts, place, spot.side) > 0;
    for (const Rect& each : people) faults.inTheWay += Covers(each, place, spot.side);
    faults.misleads = hasTail ? HowMisleading(spot.side, place) : 0;
    // Words without a tail belong to nobody whom one would have to find.
    faults.isFar = hasTail && Way(Tail(spot.side, {place.x, place.y, size.x, size.y}), speaker).Length() > Far;
    faults.side = spot.side;
    faults.way = std::abs(place.x - usual.x) + std::abs(place.y - usual.y);
    return faults;
}

bool BubblePlace::IsGood(const Spot& spot) const {
    const Faults faults = Judge(spot);
    return !Faults{}.AreWorth(faults) && !faults.isFar;
}

bool BubblePlace::IsClear(const Spot& spot) const {
    const Faults faults = Judge(spot);
    return faults.hidden == 0 && faults.misleads == 0;
}

bool BubblePlace::HasRoom(const Spot& spot) const {
    return size.y + answers.y <= view.height && std::max(size.x, answers.x) <= view.width && Judge(spot).hidden == 0;
}

bool BubblePlace::IsBetter(const Spot& spot, const BubblePlace& other, const Spot& itsSpot) const {
    const Faults faults = Judge(spot), itsFaults = other.Judge(itsSpot);
    return faults.AreWorth(itsFaults) || (!itsFaults.AreWorth(faults) && faults.isFar < itsFaults.isFar);
}

std::vector<BubblePlace::Spot> BubblePlace::SpotsOn(Side side) const {
    const Rect usual = Lay({side, {}});
    const bool isBeside = side == Side::Right || side == Side::Left;
    const float reach = std::max(0.0f, (isBeside ? size.y : size.x) / 2 - (isBeside ? tailMarginBeside : tailMargin));
    // To somebody outside the view the tail only shows the way: his words needn't lie level with him.
    const bool isOutside = speaker.Center().x < view.x || speaker.Center().x > view.x + view.width;
    std::vector<float> asides{0}, ups{0};
    if (!isBeside) asides.insert(asides.end(), {-reach, reach});
    std::vector<Rect> things = people;
    things.insert(things.end(), words.begin(), words.end());
    things.insert(things.end(), {hero, topic, hearts});
    for (const Rect& each : things) {
        const float above = each.y + each.height + Gap - usual.y, below = each.y - Gap - usual.height - usual.y;
        if (isBeside) {
            for (const float way : {above, below}) ups.push_back(isOutside ? way : std::clamp(way, -reach, reach));
            continue;
        }
        for (const float way : {each.x - Gap - usual.width - usual.x, each.x + each.width + Gap - usual.x}) asides.push_back(std::clamp(way, -reach, reach));
        ups.push_back(side == Side::Over ? std::max(0.0f, above) : std::min(0.0f, below));
    }
    std::vector<Spot> spots;
    for (const float y : ups) {
        for (const float x : asides) spots.push_back({side, {x, y}});
    }
    return spots;
}

bool BubblePlace::OnlyTouches(const Spot& spot) const {
    BubblePlace smaller = *this;
    smaller.size = size - Vector2(Sway, Sway);
    return !Faults{}.AreWorth(smaller.Judge(spot));
}

BubblePlace::Spot BubblePlace::Find(const Spot* now, bool mayTurn) const {
    const auto isOpen = [this](Side side) { return canStandBeside || side == Side::Over || side == Side::Under; };
    Spot best = now && isOpen(now->side) ? *now : Spot{};
    if (!isSpeakerNear) return best;
    // A new bubble takes the best spot, as does one that can't keep its side. Any other stays as long as it covers nobody.
    const bool isFree = !now || !isOpen(now->side);
    const Faults present = Judge(best);
    if (!isFree && (!Faults{}.AreWorth(present) || OnlyTouches(best))) return best;

    const bool mayChangeSide = isFree || mayTurn || present.hidden > 0 || present.misleads > 0;
    Faults least = present;
    for (const Side side : {Side::Over, Side::Right, Side::Left, Side::Under}) {
        if (!isOpen(side) || (!mayChangeSide && side != now->side)) continue;
        for (const Spot& spot : SpotsOn(side)) {
            const Faults faults = Judge(spot);
            if (faults < least && (isFree || faults.AreWorth(present))) best = spot, least = faults;
        }
    }
    return best;
}
