#include "engine/physics/Shape.h"

#include <box2d/b2_distance.h>
#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>

b2Vec2 ToBox2D(Vector2 v) { return {v.x, v.y}; }
Vector2 FromBox2D(const b2Vec2& v) { return {v.x, v.y}; }

namespace {

/// Outlines with less area than this have no inside.
constexpr float SmallestArea = 1e-6f;
/// Rounding must not open a gap between the parts of one outline.
constexpr float Touching = 1e-5f;

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }
/// Positive when c lies to the left of the way from a to b.
float Side(Vector2 a, Vector2 b, Vector2 c) { return Cross(b - a, c - a); }

template <class Points>
float Area(const Points& points, size_t count) {
    float twice = 0;
    for (size_t i = 0; i < count; ++i) twice += Cross(points[i] - points[0], points[(i + 1) % count] - points[0]);
    return twice / 2;
}

struct Gap {
    float distance;
    Vector2 pointOfFirst;
};

/// At most `Touching` when the pieces do; then the point says nothing.
Gap FindGap(const Shape::Piece& a, const Shape::Piece& b) {
    if (a.count == 1 && b.count == 1) {
        const Vector2 way = b.points[0] - a.points[0];
        return {way.Length() - a.radius - b.radius, a.points[0] + way.Normalized() * a.radius};
    }
    b2Vec2 pointsOfA[Shape::MostPoints], pointsOfB[Shape::MostPoints];
    std::transform(a.points, a.points + a.count, pointsOfA, ToBox2D);
    std::transform(b.points, b.points + b.count, pointsOfB, ToBox2D);
    b2DistanceInput input;
    input.proxyA.Set(pointsOfA, a.count, 0);
    input.proxyB.Set(pointsOfB, b.count, 0);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = false;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    const Vector2 near = FromBox2D(output.pointA), far = FromBox2D(output.pointB);
    return {output.distance - a.radius - b.radius, near + (far - near).Normalized() * a.radius};
}

Shape::Piece PointPiece(Vector2 point) { return {{point}, 1, 0}; }
}

// Making one

Shape Shape::Circle(Vector2 center, float radius) {
    Shape shape;
    shape.AddCircle({}, center, radius);
    return shape;
}

void Shape::Add(const Piece& piece) {
    const bool isFinite = std::isfinite(piece.radius) &&
                          std::all_of(piece.points, piece.points + piece.count, [](Vector2 point) { return std::isfinite(point.x) && std::isfinite(point.y); });
    if (isFinite) pieces.push_back(piece);
}

void Shape::AddCircle(const Matrix& pose, Vector2 center, float radius) {
    const float size = std::max(Vector2(pose.right).Length(), Vector2(pose.up).Length());
    Piece piece = PointPiece(pose.Point(Vector3(center)));
    piece.radius = std::abs(radius) * size;
    // A circle may be asked about as a mere point, but one that was squeezed to nothing is gone.
    if (size > 0) Add(piece);
}

void Shape::AddLine(const Matrix& pose, Vector2 from, Vector2 to) {
    const Piece piece{{pose.Point(Vector3(from)), pose.Point(Vector3(to))}, 2, 0};
    if (Distance(piece.points[0], piece.points[1]) > 1e-4f) Add(piece);
}

void Shape::AddConvex(const Matrix& pose, const Vector2* points, size_t count) {
    Piece piece;
    piece.count = static_cast<int>(count);
    for (size_t i = 0; i < count; ++i) piece.points[i] = pose.Point(Vector3(points[i]));
    const float area = Area(piece.points, count);
    if (area < 0) std::reverse(piece.points, piece.points + count);
    if (std::abs(area) > SmallestArea) Add(piece);
}

// Asking it

bool Shape::FindBounds(Vector2& lowest, Vector2& highest) const {
    if (pieces.empty()) return false;
    lowest = {1e30f, 1e30f};
    highest = -lowest;
    for (const Piece& piece : pieces) {
        for (int i = 0; i < piece.count; ++i) {
            const Vector2 point = piece.points[i];
            lowest = {std::min(lowest.x, point.x - piece.radius), std::min(lowest.y, point.y - piece.radius)};
            highest = {std::max(highest.x, point.x + piece.radius), std::max(highest.y, point.y + piece.radius)};
        }
    }
    return true;
}

bool Shape::Overlaps(const Shape& other) const {
    return std::any_of(pieces.begin(), pieces.end(), [&](const Piece& a) {
        return std::any_of(other.pieces.begin(), other.pieces.end(), [&](const Piece& b) { return FindGap(a, b).distance <= Touching; });
    });
}

Vector2 Shape::ClosestPoint(Vector2 point) const {
    Gap closest{1e30f, point};
    for (const Piece& piece : pieces) {
        const Gap gap = FindGap(piece, PointPiece(point));
        if (gap.distance <= Touching) return point;
        if (gap.distance < closest.distance) closest = gap;
    }
    return closest.pointOfFirst;
}

bool Shape::IsHit(Vector2 from, Vector2 to, Hit& hit) const {
    hit.fraction = 2;
    const b2RayCastInput input{ToBox2D(from), ToBox2D(to), 1};
    b2Transform unmoved;
    unmoved.SetIdentity();
    const auto isAround = [from](const Piece& piece) { return FindGap(piece, PointPiece(from)).distance <= Touching; };
    if (std::any_of(pieces.begin(), pieces.end(), isAround)) {
        hit = {0, (from - to).Normalized()};
        return true;
    }
    const auto cast = [&](const b2Shape& shape) {
        b2RayCastOutput output;
        if (!shape.RayCast(&output, input, unmoved, 0) || output.fraction >= hit.fraction) return;
        hit = {output.fraction, FromBox2D(output.normal)};
    };
    // By reference, since a copy of it would take memory for each ray.
    ForEachInBox2D(0, std::ref(cast));
    return hit.fraction <= 1;
}

void Shape::ForEachInBox2D(float skin, const std::function<void(const b2Shape&)>& action) const {
    for (const Piece& piece : pieces) {
        if (piece.count == 1) {
            b2CircleShape circle;
            circle.m_p = ToBox2D(piece.points[0]);
            circle.m_radius = piece.radius;
            action(circle);
        } else if (piece.count == 2) {
            b2EdgeShape edge;
            edge.SetTwoSided(ToBox2D(piece.points[0]), ToBox2D(piece.points[1]));
            edge.m_radius = skin;
            action(edge);
        } else {
            // Filled in by hand: its own way of setting points merges close ones, and fails when too few remain.
            b2PolygonShape polygon;
            polygon.m_count = piece.count;
            polygon.m_radius = skin;
            for (int i = 0; i < piece.count; ++i) {
                const Vector2 way = piece.points[(i + 1) % piece.count] - piece.points[i];
                polygon.m_vertices[i] = ToBox2D(piece.points[i]);
                polygon.m_normals[i] = ToBox2D(Vector2(way.y, -way.x) / way.Length());
                polygon.m_centroid += 1.0f / static_cast<float>(piece.count) * polygon.m_vertices[i];
            }
            action(polygon);
        }
    }
}

// Cutting outlines

namespace {
using Outline = std::vector<Vector2>;

/// Takes out the points that add nothing to the form.
void Simplify(Outline& outline) {
    const auto isNeeded = [&outline](size_t i) {
        const size_t count = outline.size();
        const Vector2 before = outline[(i + count - 1) % count], after = outline[(i + 1) % count];
        return std::abs(Side(before, outline[i], after)) > 1e-5f * std::max(Distance(before, outline[i]), Distance(outline[i], after));
    };
    for (size_t i = 0; i < outline.size();) {
        if (isNeeded(i)) {
            ++i;
        } else {
            outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(i));
            // Its neighbours meet now, which may make them needless too.
            i = 0;
        }
    }
}

bool IsConvex(const Outline& outline) {
    // A star turns to one side all the way too, but more than once around.
    float turned = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()], c = outline[(i + 2) % outline.size()];
        if (Side(a, b, c) <= 0) return false;
        turned += SignedAngle(b - a, c - b);
    }
    return turned < 361;
}

/// Whether the corner can be cut off: nothing else of the outline lies in it.
bool IsEar(const Outline& outline, size_t corner) {
    const size_t count = outline.size();
    const Vector2 a = outline[(corner + count - 1) % count], b = outline[corner], c = outline[(corner + 1) % count];
    if (Side(a, b, c) <= 0) return false;
    return std::none_of(outline.begin(), outline.end(), [&](Vector2 p) {
        const bool isCorner = p == a || p == b || p == c;
        return !isCorner && Side(a, b, p) >= 0 && Side(b, c, p) >= 0 && Side(c, a, p) >= 0;
    });
}

/// Adds a triangle to a part that shares an edge with it, if that stays convex.
bool Join(Outline& part, const Outline& triangle) {
    if (part.size() == Shape::MostPoints) return false;
    for (size_t i = 0; i < part.size(); ++i) {
        for (size_t k = 0; k < 3; ++k) {
            if (!(part[i] == triangle[(k + 1) % 3] && part[(i + 1) % part.size()] == triangle[k])) continue;
            Outline joined = part;
            joined.insert(joined.begin() + static_cast<std::ptrdiff_t>(i) + 1, triangle[(k + 2) % 3]);
            if (!IsConvex(joined)) return false;
            part = std::move(joined);
            return true;
        }
    }
    return false;
}
}

std::vector<std::vector<Vector2>> ConvexParts(std::vector<Vector2> outline, bool& isWhole) {
    isWhole = true;
    Simplify(outline);
    if (outline.size() < 3) return {};
    if (Area(outline, outline.size()) < 0) std::reverse(outline.begin(), outline.end());
    if (outline.size() <= Shape::MostPoints && IsConvex(outline)) return {outline};

    std::vector<Outline> parts;
    while (outline.size() >= 3) {
        size_t corner = 0;
        while (corner < outline.size() && !IsEar(outline, corner)) ++corner;
        if (corner == outline.size()) {
            isWhole = false;
            break;
        }
        const size_t count = outline.size();
        const Outline ear{outline[(corner + count - 1) % count], outline[corner], outline[(corner + 1) % count]};
        if (std::none_of(parts.begin(), parts.end(), [&](Outline& part) { return Join(part, ear); })) parts.push_back(ear);
        outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(corner));
        Simplify(outline);
    }
    return parts;
}
