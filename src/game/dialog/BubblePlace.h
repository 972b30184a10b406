#pragma once

#include <vector>

#include "engine/maths/Rect.h"

/// Finds where a bubble lies: near its speaker and in the view, over nobody and no other words as long as there is room elsewhere,
/// and with a tail that leads to nobody else. In world units; it knows nothing but rectangles.
struct BubblePlace {
    /// The side of its speaker on which the bubble lies. The first one that has room is taken.
    enum class Side { Over, Right, Left, Under };
    static constexpr float TailLength = 0.3f;
    struct Spot {
        Side side = Side::Over;
        /// From the bubble's usual place on that side.
        Vector2 shift;
    };

    /// The part of the world in which text can be read.
    Rect view;
    /// The bubble's, once all of its text is typed.
    Vector2 size;
    /// Of the answers that are stacked on the bubble, all together.
    Vector2 answers;
    /// Whether the camera may move to show words and answers that don't fit into the view. It never leaves those who talk behind.
    bool canViewMove = false;

    /// The speaker from his belt to his hair: his feet may be covered.
    Rect speaker;
    /// The height of the bubble's lower edge when it hangs over the speaker, and of its upper edge when it hangs under him.
    float over = 0;
    float under = 0;
    /// Off for a speaker far outside the view: his bubble stays with him and can't be seen.
    bool isSpeakerNear = true;
    /// A bubble without a tail may as well lie under its speaker.
    bool hasTail = true;
    bool canStandBeside = true;
    /// Somebody who walks takes his words with him: they stay close to him.
    bool isWalking = false;
    /// The tail keeps so far from the ends of the bubble's edge.
    float tailMargin = 0;
    float tailMarginBeside = 0;

    /// The player, and other bubbles, with their answers, that this one has to make way for.
    Rect hero;
    std::vector<Rect> words;
    /// Everybody else, whether he speaks or not, from belt to hair.
    std::vector<Rect> people;
    /// What the words are about.
    Rect topic;
    /// Hearts and money in the HUD.
    Rect hearts;

    /// The best spot for the bubble. From the spot it has `now` it moves only if it covers somebody there. It goes to another side only if it `mayTurn`,
    /// or if it would hide those who matter or look like somebody else's words.
    Spot Find(const Spot* now = nullptr, bool mayTurn = true) const;
    /// Whether everybody can be seen, and it's clear who speaks.
    bool IsGood(const Spot& spot) const;
    /// Whether those who talk can be seen, and it's clear who speaks.
    bool IsClear(const Spot& spot) const;
    /// Whether bubble and answers can be seen as a whole, and those who talk as well.
    bool HasRoom(const Spot& spot) const;
    /// Whether the bubble does better there than one of another size would at its own spot.
    bool IsBetter(const Spot& spot, const BubblePlace& other, const Spot& itsSpot) const;
    /// Where the bubble lies at a spot. Its answers' height is included, for they are stacked on it.
    Rect Lay(const Spot& spot) const;
    /// Moves a bubble's place on a side of its speaker into the view, or out of it after a speaker who has gone.
    Rect Keep(Rect place, Side side) const;
    /// All the answers on a bubble that lies there.
    Rect AnswersOn(const Rect& place, Side side) const;
    /// What can be seen once the camera has moved for a bubble that lies there.
    Rect SeenWith(const Rect& place, Side side) const;
    /// Where the tail leaves a bubble that lies there, its answers not counted.
    Vector2 Tail(Side side, const Rect& bubble) const;
    /// As near to the goal as a tail may come that keeps within reach of its edge's middle.
    static float OnEdge(float goal, float middle, float reach);

    /// All that might be seen while the bubble is there.
    Rect Reach() const;

private:
    struct Faults;
    int Covers(const Rect& thing, const Rect& place, Side side) const;
    /// Whether the camera must leave it behind to show the answers.
    bool IsLost(const Rect& person, const Rect& seen) const;
    Faults Judge(const Spot& spot) const;
    /// Whether a bubble that was a little smaller would cover nobody there.
    bool OnlyTouches(const Spot& spot) const;
    /// 0: the tail leads to the speaker. 1: it points at him from far away. 2: somebody else is nearer to it. 3: both. 4: answers hang between them.
    /// 5: it points away from him.
    int HowMisleading(Side side, const Rect& place) const;
    /// All places that could do on a side: the usual one, and those that just clear somebody or some words.
    std::vector<Spot> SpotsOn(Side side) const;
};
