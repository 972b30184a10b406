#pragma once

#include <functional>
#include <vector>

#include "engine/maths/Matrix.h"

class b2Shape;
struct b2Vec2;

b2Vec2 ToBox2D(Vector2 v);
Vector2 FromBox2D(const b2Vec2& v);

/// The part of the plane that a collider covers: convex pieces, each of them points with a margin around. A circle is
/// one point, a line two, and anything larger an outline that runs counter-clockwise.
class Shape {
public:
    static constexpr int MostPoints = 8;
    struct Piece {
        Vector2 points[MostPoints];
        int count = 0;
        float radius = 0;
    };
    struct Hit {
        /// How far along the way, 0 to 1.
        float fraction;
        Vector2 normal;
    };

    static Shape Circle(Vector2 center, float radius);

    // All of these take points as their object sees them and place them through its pose. What has no size left, or no
    // finite one, is left out.
    void AddCircle(const Matrix& pose, Vector2 center, float radius);
    void AddLine(const Matrix& pose, Vector2 from, Vector2 to);
    /// At most MostPoints, and convex.
    void AddConvex(const Matrix& pose, const Vector2* points, size_t count);

    void Clear() { pieces.clear(); }

    /// False when there is nothing to enclose.
    bool FindBounds(Vector2& lowest, Vector2& highest) const;
    bool Overlaps(const Shape& other) const;
    /// A point inside comes back as it is.
    Vector2 ClosestPoint(Vector2 point) const;
    /// Where a straight way first meets the shape; at once when it starts inside.
    bool IsHit(Vector2 from, Vector2 to, Hit& hit) const;

    /// Each piece as Box2D knows it, with a skin around outlines and lines.
    void ForEachInBox2D(float skin, const std::function<void(const b2Shape&)>& action) const;

private:
    void Add(const Piece& piece);

    std::vector<Piece> pieces;
};

/// Cuts an outline into convex parts of at most Shape::MostPoints. One that crosses itself comes back incomplete, and
/// `isWhole` tells.
std::vector<std::vector<Vector2>> ConvexParts(std::vector<Vector2> outline, bool& isWhole);
