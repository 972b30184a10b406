#include "game/world/scenery/WindTriggerSpawner.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

// Routines end when the object is switched off.
void WindTriggerSpawner::Enabled() { WindSpawnerEnumerator(); }

Routine WindTriggerSpawner::WindSpawnerEnumerator() {
    while (true) {
        // Things made in the same frame have their FirstFrame before the first gust.
        co_await NextFrame();
        SpawnWind();
        co_await Seconds(RandomTools::RandomFloat(45, 120));
    }
}

void WindTriggerSpawner::SpawnWind() {
    bool mayThin = true;
    for (const Ref<Object>& part : Instantiate(windPrefab, Position())->Children()) {
        part->SetPosition(Vector3(part->Position().x + RandomTools::RandomFloat(-25, 25), part->Position().y));
        mayThin = mayThin && RandomTools::RandomIntInclusive(0, 3) == 1;
        if (mayThin) part->Destroy();
    }
}

REGISTER_COMPONENT(WindTriggerSpawner, FIELDS(windPrefab))
