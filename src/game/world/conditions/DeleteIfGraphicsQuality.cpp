/*
 * Compares the current graphics quality with a limit once, on creation, and destroys the object at
 * or below that limit.
 */
#include "game/world/conditions/DeleteIfGraphicsQuality.h"

#include "engine/data/Register.h"

void DeleteIfGraphicsQuality::Created() {
    using Level = GameSystem::GraphicsQualityLevel;
    const Level highestWithout = deleteIfThisOrLower == Level::Med ? Level::Med : Level::Low;
    if (GameSystem::GetGraphicsQualityLevel() <= highestWithout) object->Destroy();
}

REGISTER_COMPONENT(DeleteIfGraphicsQuality, FIELDS(deleteIfThisOrLower))
