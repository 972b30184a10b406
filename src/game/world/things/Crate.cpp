/*
 * When the crate breaks, each entry of its loot is thrown out once or twice before the base's Kill
 * runs. Every copy gets its own force from PickLootForce, so two of a kind fly apart.
 */
#include "game/world/things/Crate.h"

#include <cmath>
#include <numbers>

#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"
#include "game/save/AnalyticsSystem.h"

void Crate::AuthoringDefaults() {
    Base::AuthoringDefaults();
    hittable = true;
    health = 3;
}

void Crate::FirstFrame() {
    Base::FirstFrame();
    canBlink = false;
    numberOfFlashes = 2;
}

void Crate::Kill() {
    for (const Ref<Object>& each : loot) {
        const int copies = RandomTools::RandomFloat() >= 0.8f ? 2 : 1;
        for (int i = 0; i < copies; ++i) SpawnLootObject(each, nullptr, PickLootForce(), {lootTravelMinDistance, lootTravelMaxDistance});
        AnalyticsSystem::OnCrateOpened(this, copies);
    }
    Base::Kill();
}

Vector2 Crate::PickLootForce() const {
    const Ref<Object> player = Object::FindByTag("Player");
    if (!player) return {};
    const Vector3 away = (Position() - player->Position()).Normalized();
    // Turning it about the upright axis narrows the way from side to side and leaves its height alone.
    const float turn = RandomTools::RandomFloat(-80, 80) * std::numbers::pi_v<float> / 180;
    // The cosine stays between 0.17 and 1, so loot isn't turned back towards the player. With away
    // (0.6, 0.8), a turn of 60 degrees and a strength of 4 the force is (1.2, 3.2). Without a
    // player it is zero.
    return Vector2(away.x * std::cos(turn), away.y) * RandomTools::RandomFloat(lootTravelMinDistance, lootTravelMaxDistance);
}

REGISTER_COMPONENT(Crate, FIELDS(loot, lootTravelMinDistance, lootTravelMaxDistance))
