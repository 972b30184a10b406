#pragma once

#include <functional>
#include <string>

/// What somebody says next, and what changes by it.
///
///     if (point == "offer") return {"thanks", [this] { Story::foundGrampsNote = true; }};
///     return "goodbye";
///
/// The change is made when the point is said. Who only comes near asks for the point as well, and must change nothing: so
/// a rule answers, and saves nothing itself. What the change needs it keeps as values.
struct NextPoint {
    NextPoint() = default;
    NextPoint(std::string aPoint, std::function<void()> aChange = {}) : point(std::move(aPoint)), change(std::move(aChange)) {}
    NextPoint(const char* aPoint, std::function<void()> aChange = {}) : NextPoint(std::string(aPoint), std::move(aChange)) {}

    /// Short; empty for nothing.
    std::string point;
    std::function<void()> change;

    /// The point's key, after the change if that is wanted.
    std::string Take(bool makeChanges) const {
        if (makeChanges && change) change();
        return point;
    }
};
