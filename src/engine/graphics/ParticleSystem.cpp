/*
 * Lets sprites out at a steady rate and in bursts, moves them each frame and draws each as a quad.
 * LateFrame drives it all: it moves the particles there are, emits new ones while playing, then
 * measures the box that Bounds returns. Stop only ends the emitting, and particles already out
 * live on; Disabled drops them as well. In scene space a particle takes the object's pose once,
 * when it comes out; otherwise it stays in the object's coordinates and Draw applies the pose.
 */
#include "engine/graphics/ParticleSystem.h"

#include <array>

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/View.h"
#include "engine/maths/Random.h"

namespace {

/// Those that live long would fill the memory.
constexpr size_t MostAtOnce = 20000;

float Pick(const Range& range) { return Random::Shared().Range(range.lowest, range.highest); }

Color ColorAt(const std::vector<Color>& colors, float part) {
    if (colors.empty()) return {};
    // Spreads the colours evenly over the life: of three, a part of 0.75 gives place 1.5, half way
    // from the second to the third. At 1 both ends are the last colour.
    const float place = part * static_cast<float>(colors.size() - 1);
    const size_t first = std::min(static_cast<size_t>(place), colors.size() - 1);
    return Blend(colors[first], colors[std::min(first + 1, colors.size() - 1)], place - static_cast<float>(first));
}
}

// Coming out

void ParticleSystem::Enabled() {
    Base::Enabled();
    if (playsAtStart) Play();
}

void ParticleSystem::Disabled() {
    Base::Disabled();
    particles.clear();
    isPlaying = false;
}

void ParticleSystem::Play() {
    // Playing on is no new start; only after it has stopped do time and bursts begin again.
    if (isPlaying) return;
    isPlaying = hasPlayed = true;
    time = due = 0;
    nextBurst = 0;
}

void ParticleSystem::Stop() { isPlaying = false; }

// A loop with bursts still has some to come even when this round's are all done.
bool ParticleSystem::WillEmit() const { return isPlaying && emits && (rate > 0 || nextBurst < bursts.size() || (loops && !bursts.empty())); }

bool ParticleSystem::IsAlive() const { return !particles.empty() || WillEmit(); }

void ParticleSystem::LateFrame() {
    if (!IsAlive()) {
        // One that has never played waits for its first Play instead of vanishing at once.
        if (destroysItself && hasPlayed) object->Destroy();
        return;
    }
    // Moving comes before emitting, so that new particles show up for one frame where they came
    // out.
    Move(Clock::FrameTime());
    if (isPlaying) EmitFor(Clock::FrameTime());
    around = {particles.empty() ? Vector3() : particles[0].position, {}};
    float largest = 0;
    for (const Particle& each : particles) {
        around.Include(each.position);
        largest = std::max(largest, each.size);
    }
    // Room for a whole sprite whichever way it is turned, wherever its pivot lies.
    around.extents += Vector3(largest, largest) * 1.5f;
}

void ParticleSystem::EmitFor(float seconds) {
    time += seconds;
    if (emits) due += rate * seconds;
    // The fraction is kept for later frames: at 30 a second and frames of 0.05 seconds, 1.5 are
    // due, one comes out, and the next frame has 0.5 + 1.5 = 2.
    for (; due >= 1; --due) Emit();
    while (isPlaying) {
        // Bursts must be in order of time, as the first one that isn't due holds up all after it.
        // With emits off, due ones are passed over and not made up for later.
        for (; nextBurst < bursts.size() && bursts[nextBurst].at <= time; ++nextBurst) {
            for (int i = 0; emits && i < bursts[nextBurst].count; ++i) Emit();
        }
        // With nothing more to come it needn't wait for the duration to end.
        if (!loops && rate <= 0 && nextBurst == bursts.size()) isPlaying = false;
        if (time < duration || duration <= 0) return;
        // A long frame can hold several rounds: with a duration of 2 and a time of 5, a loop goes
        // through the bursts at 5, 3 and 1. A duration of 0 or less has returned above, as it
        // would never get to an end here.
        time -= duration;
        nextBurst = 0;
        isPlaying = loops;
    }
}

void ParticleSystem::Emit() {
    // What doesn't come out here is lost: the caller counts it as done all the same.
    if (sprites.empty() || particles.size() >= MostAtOnce) return;
    const Matrix& pose = object->World();
    Particle particle{};
    // The area is a full size around the object: a width of 4 gives places from -2 to 2.
    particle.position = {Random::Shared().Range(-area.x, area.x) / 2, Random::Shared().Range(-area.y, area.y) / 2};
    Vector2 way = direction;
    particle.size = Pick(size);
    if (space == Space::Scene) {
        particle.position = pose.Point(particle.position);
        way = pose.Direction(direction);
        particle.size *= pose.up.Length();
    }
    // A direction that points out of the picture leaves all of them open.
    const bool isOpen = way.SquaredLength() < 1e-6f;
    // Half the spread goes to each side, so 30 degrees give -15 to 15. An open direction is turned
    // anywhere in the full circle.
    way = Rotated(isOpen ? Vector2(0, 1) : way.Normalized(), Random::Shared().Range(-0.5f, 0.5f) * (isOpen ? 360 : spread));
    particle.velocity = way * Pick(speed);
    particle.angle = Pick(angle);
    particle.spin = Pick(spin);
    // Without a life of its own it lasts for one pass through the sprites: 8 of them at 16 a
    // second take half a second. Single sprites get one second.
    particle.life = life.highest > 0 ? Pick(life) : spriteRate > 0 ? static_cast<float>(sprites.size()) / spriteRate : 1;
    particle.sprite = spriteRate > 0 ? 0 : static_cast<uint32_t>(Random::Shared().Range(0, static_cast<int>(sprites.size())));
    particles.push_back(particle);
}

void ParticleSystem::Move(float seconds) {
    // Drag divides instead of subtracting, so even a long frame can't turn the velocity round: a
    // drag of 2 over half a second halves it.
    const float slowing = 1 / (1 + drag * seconds);
    for (Particle& each : particles) {
        each.age += seconds;
        each.velocity = (each.velocity + gravity * seconds) * slowing;
        each.position += Vector3(each.velocity * seconds);
        each.angle += each.spin * seconds;
    }
    // Those that remain have lived less than their whole life, so Draw finds them at a part below
    // 1.
    std::erase_if(particles, [](const Particle& each) { return each.age >= each.life; });
}

// Being seen

Box ParticleSystem::Bounds() const {
    if (particles.empty()) return {object->Position(), {}};
    if (space == Space::Scene) return around;
    const Matrix& pose = object->World();
    const Vector3 right = pose.right * around.extents.x, up = pose.up * around.extents.y;
    return Box::Around(pose.Point(around.center), right, up);
}

Ref<Sprite> ParticleSystem::SpriteOf(const Particle& particle) const {
    // Counts the sprites shown since it came out and starts over after the last: of 4 at 10 a
    // second, an age of 0.55 gives 5 and so the second sprite. There must be at least one, which
    // Draw makes sure of.
    const size_t number = spriteRate > 0 ? static_cast<size_t>(particle.age * spriteRate) : particle.sprite;
    return sprites[number % sprites.size()];
}

void ParticleSystem::Draw(Painter& painter) const {
    if (sprites.empty()) return;
    const Matrix pose = space == Space::Local ? object->World() : Matrix();
    const View& view = painter.GetView();
    // The height that the picture shows, in a view with depth at the distance of the object. All
    // its particles are limited by this one height.
    const float height = 2 * view.reach.y * (view.isOrthographic ? 1 : view.Distance(object->Position()));
    for (const Particle& each : particles) {
        const Ref<Sprite> picture = SpriteOf(each);
        if (!picture) continue;
        const Sprite& sprite = *picture;
        const float lived = each.age / each.life;
        float length = each.size * (sizeOverLife.Keys().empty() ? 1 : sizeOverLife.At(lived));
        // The lower limit is applied last, so it wins if the two contradict each other.
        length = std::max(std::min(length, largestOnScreen * height), smallestOnScreen * height);
        // The longer side of the sprite gets the length: one of 2 x 1 with a length of 3 is scaled
        // by 1.5 to 3 x 1.5.
        const float scale = length / std::max(sprite.Size().x, sprite.Size().y);
        const float turn = each.angle + angleOverLife.At(lived);
        // Both axes carry the scale, and up is right turned by a quarter, so the sprite is never
        // skewed.
        const Vector2 right = turn == 0 ? Vector2(scale, 0) : Rotated({scale, 0}, turn), up(-right.y, right.x);

        const Rect place = sprite.Area(), &part = sprite.textureArea;
        const Color shade = color * ColorAt(colorsOverLife, lived);
        const auto corner = [&](float x, float y) {
            const Vector2 offset = right * (place.x + place.width * x) + up * (place.y + place.height * y);
            // In a view with depth they turn to the camera.
            const Vector3 point =
                view.isOrthographic ? pose.Point(each.position + Vector3(offset)) : pose.Point(each.position) + view.pose.Direction(Vector3(offset));
            return Painter::Corner{point, {part.x + part.width * x, part.y + part.height * (1 - y)}, shade};
        };
        painter.Quad(sprite.texture, material, std::array{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)});
    }
}

REGISTER_RECORD(ParticleSystem::Burst, FIELDS(at, count))
REGISTER_COMPONENT(ParticleSystem,
                   FIELDS(playsAtStart, loops, duration, rate, bursts, emits, destroysItself, life, sprites, spriteRate, size, angle, spin, space, area,
                          direction, spread, speed, gravity, drag, sizeOverLife, angleOverLife, colorsOverLife, smallestOnScreen, largestOnScreen),
                   OPERATIONS(Play, Stop))
