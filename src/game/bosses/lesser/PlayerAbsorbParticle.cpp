/*
 * Draws a mote towards the player, who is looked up once in the first frame, and removes it on
 * arrival. Only the speed is kept, not a direction, so the mote turns with a moving player.
 */
#include "game/bosses/lesser/PlayerAbsorbParticle.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/RandomTools.h"

void PlayerAbsorbParticle::FirstFrame() {
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    if (!randomSprite.empty()) object->GetBelow<SpriteRenderer>()->sprite = RandomTools::RandomEntry(randomSprite);
}

void PlayerAbsorbParticle::Frame() {
    // A step for each frame, but none while time stands still.
    if (Clock::FrameTime() <= 0) return;
    velocity += acceleration;
    // Ends where the next step would pass the player, or at once without one.
    if (!target || velocity > Distance(Position(), target->Position())) return object->Destroy();
    SetPosition(MoveTowards(Position(), target->Position(), velocity));
}

REGISTER_COMPONENT(PlayerAbsorbParticle, FIELDS(randomSprite, acceleration, velocity))
