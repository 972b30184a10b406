#pragma once

#include <vector>

#include "engine/data/Limited.h"
#include "engine/data/Record.h"
#include "engine/graphics/Renderer.h"
#include "engine/maths/Curve.h"
#include "engine/maths/Maths.h"
#include "engine/maths/Range.h"

class Sprite;

/// Small pictures that come out of one place, fly and vanish: dust, sparks, leaves.
///
/// What has come out stays in the scene when its object moves on, unless `space` is Local. A system may be given another
/// parent while it runs, so that a trail outlives what left it.
class ParticleSystem : public Renderer {
    COMPONENT(ParticleSystem, Renderer)
public:
    enum class Space { Scene, Local };
    struct Burst {
        RECORD(Burst)
        float at = 0;
        Limited<int, 0, 10000> count = 1;
    };

    // When they come.
    bool playsAtStart = true;
    bool loops = false;
    /// Seconds of one round.
    float duration = 1;
    /// So many a second.
    Limited<float, 0, 10000> rate = 0;
    /// Some at once, by their times.
    std::vector<Burst> bursts;
    /// Off: none come out, and those that are there live on.
    bool emits = true;
    /// Destroys its object when all is over.
    bool destroysItself = false;

    // What they are. Without a life of its own each lasts as long as its pictures.
    Range life;
    /// Each keeps one of them by chance, or shows all in turn at `spriteRate` a second.
    std::vector<Ref<Sprite>> sprites;
    float spriteRate = 0;
    /// Of the sprite's longer side, in world units.
    Range size = 1;
    /// Degrees at the start, and a second.
    Range angle;
    Range spin;

    // How they move.
    Space space = Space::Scene;
    /// They come out anywhere in this rectangle around the object.
    Vector2 area;
    /// Along the object's own axes; `spread` is the full opening around it in degrees.
    Vector3 direction{0, 1, 0};
    float spread = 360;
    Range speed;
    /// What makes them faster each second.
    Vector2 gravity;
    /// Takes speed away as a body's drag does.
    float drag = 0;

    // How they change, from 0 at their start to 1 at their end. Unset: not at all.
    Curve sizeOverLife;
    /// Added to the angle.
    Curve angleOverLife;
    /// Blended evenly from the first to the last.
    std::vector<Color> colorsOverLife;

    /// Limits to how large one looks, as a part of the picture's height.
    float smallestOnScreen = 0;
    float largestOnScreen = Infinity;

    /// Starts a round, unless one is running.
    void Play();
    /// No more come out; those that are there live on.
    void Stop();
    /// Some are left, or more will come.
    bool IsAlive() const;
    int Count() const { return static_cast<int>(particles.size()); }

    Box Bounds() const override;
    void Draw(Painter& painter) const override;
    void Enabled() override;
    void LateFrame() override;
    void Disabled() override;

private:
    struct Particle {
        Vector3 position;
        Vector2 velocity;
        float age;
        float life;
        float size;
        float angle;
        float spin;
        uint32_t sprite;
    };

    bool WillEmit() const;
    void Move(float seconds);
    void EmitFor(float seconds);
    void Emit();
    Ref<Sprite> SpriteOf(const Particle& particle) const;

    std::vector<Particle> particles;
    bool isPlaying = false;
    bool hasPlayed = false;
    float time = 0;
    size_t nextBurst = 0;
    /// The part of a particle that the rate has earned so far.
    float due = 0;
    /// Around all of them, in their space.
    Box around;
};
