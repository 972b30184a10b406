#pragma once

#include <vector>

#include "engine/maths/Rect.h"

/// Finds where a bubble lies: near its speaker and in the view, over nobody and no other words as long as there is room elsewhere,
/// and with a tail that leads to nobody else. In world units; it knows nothing but rectangles.
struct BubblePlace {
    /// Where the bubble lies as seen from its speaker.
    struct Spot {
        bool isUnder = false;
        /// From the usual place on that side.
        Vector2 shift;
    };

    /// What can be read.
    Rect view;
    /// With all of its text.
    Vector2 size;
    /// The height of what stands on it.
    float answers = 0;
    /// What of these doesn't fit in makes the view rise.
    bool canViewRise = false;

    /// From his belt to his hair: his feet may be covered.
    Rect speaker;
    /// Of the bubble's lower edge over him, and of its upper one under him.
    float over = 0;
    float under = 0;
    /// Otherwise the bubble goes with him, out of the view.
    bool isSpeakerNear = true;
    /// None: it may as well lie under him.
    bool hasTail = true;
    /// The tail keeps so far from the bubble's ends.
    float tailMargin = 0;

    std::vector<Rect> people;
    /// What else can be read now, and was there first.
    std::vector<Rect> words;
    /// Covered before anybody else is.
    Rect hearts;

    /// The best one. It leaves the one it has now only for a much better one.
    Spot Find(const Spot* now = nullptr) const;
    /// The bubble there, with its answers.
    Rect Lay(const Spot& spot) const;
    /// The nearest place in the view; out of it with a speaker who has gone.
    Rect Keep(Rect place) const;

private:
    float Cost(const Spot& spot) const;
};
