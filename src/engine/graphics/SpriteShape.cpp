/*
 * Draws a band along cubic Bézier curves, with the profile's picture stretched once over each part
 * between two points. At gives the middle of the band, DirectionAt the way it runs there, and
 * SideAt the direction across it, matched where parts meet. Draw joins these into quads in world
 * space; nothing is kept between calls, so changed points show at the next one.
 */
#include "engine/graphics/SpriteShape.h"

#include <array>

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"

// Four points make three parts when open and four when closed.
size_t SpriteShape::PartCount() const { return points.size() < 2 ? 0 : isOpenEnded ? points.size() - 1 : points.size(); }

Vector3 SpriteShape::At(size_t index, float part) const {
    const Point& from = points[index];
    const Point& to = points[(index + 1) % points.size()];
    // A Linear point ignores its tangents. Between two of them the curve is a straight line, but
    // not evenly paced: part 0.25 lies at about 0.16 of the way.
    const Vector3 leaving = from.tangentMode == TangentMode::Linear ? from.position : from.position + from.rightTangent;
    const Vector3 arriving = to.tangentMode == TangentMode::Linear ? to.position : to.position + to.leftTangent;
    const float rest = 1 - part;
    return from.position * (rest * rest * rest) + leaving * (3 * rest * rest * part) + arriving * (3 * rest * part * part) + to.position * (part * part * part);
}

Vector2 SpriteShape::DirectionAt(size_t index, float part) const {
    // Taken from two places close by, because the exact slope is zero at the end of a part whose
    // point is Linear. The limits keep both places within the part.
    return Vector2(At(index, std::min(part + 0.01f, 1.0f)) - At(index, std::max(part - 0.01f, 0.0f))).Normalized();
}

Vector2 SpriteShape::SideAt(size_t index, float part) const {
    Vector2 direction = DirectionAt(index, part);
    const size_t count = PartCount();
    const size_t point = part < 0.5f ? index : (index + 1) % points.size();
    const bool isEnd = isOpenEnded && (point == 0 || point == points.size() - 1);
    // The exact comparison works because Draw's first and last steps give exactly 0 and 1.
    if ((part == 0 || part == 1) && !isEnd && !points[point].corner) {
        // The mean of how the part before arrives and how the part after leaves. Both parts get
        // the same result here, so their edges meet without a gap. In a closed shape of four
        // points, the part before point 0 is (0 + 4 - 1) % 4 = 3.
        direction = (DirectionAt((point + count - 1) % count, 1) + DirectionAt(point % count, 0)).Normalized();
    }
    // A quarter turn to the left: a band that runs along (1, 0) has its upper side at (0, 1).
    return {-direction.y, direction.x};
}

Box SpriteShape::Bounds() const {
    if (points.empty() || !profile) return {Position(), {}};
    Box box{object->ToWorld(points[0].position), {}};
    for (const Point& each : points) {
        // The curve never leaves the hull of its points and tangents.
        const float half = profile->Size().y * std::abs(each.height) / 2;
        for (const Vector3& place : {each.position, each.position + each.leftTangent, each.position + each.rightTangent}) {
            // The band's side is at most this long but may point anywhere, so a square around each
            // place takes in every direction.
            for (const Vector3& side : {Vector3(half, half), Vector3(half, -half), Vector3(-half, half), Vector3(-half, -half)}) {
                box.Include(object->ToWorld(place + side));
            }
        }
    }
    return box;
}

void SpriteShape::Draw(Painter& painter) const {
    if (!profile) return;
    constexpr int steps = 12;
    const Rect area = profile->textureArea;
    for (size_t index = 0; index < PartCount(); ++index) {
        const float fromHeight = points[index].height, toHeight = points[(index + 1) % points.size()].height;
        std::array<Painter::Corner, 2> before;
        for (int step = 0; step <= steps; ++step) {
            const float part = static_cast<float>(step) / steps;
            // Half of the height goes to each side of the middle. From height 1 to height 3, step
            // 6 has twice the sprite's height.
            const Vector3 side(SideAt(index, part) * (profile->Size().y * (fromHeight + (toHeight - fromHeight) * part) / 2));
            const Vector3 middle = At(index, part);
            const float across = area.x + area.width * part;
            const std::array<Painter::Corner, 2> now{Painter::Corner{object->ToWorld(middle - side), {across, area.y + area.height}, color},
                                                     Painter::Corner{object->ToWorld(middle + side), {across, area.y}, color}};
            // The first step has no corners before it. Later quads start on the very corners where
            // the last one ended, which closes the band.
            if (step > 0) painter.Quad(profile->texture, material, std::array{before[0], now[0], now[1], before[1]});
            before = now;
        }
    }
}

REGISTER_RECORD(SpriteShape::Point, FIELDS(position, tangentMode, corner, height, leftTangent, rightTangent))
REGISTER_COMPONENT(SpriteShape, FIELDS(profile, isOpenEnded, points))
