/*
 * Draws hue, saturation and value once, makes one colour of them and gives it to the sprites and
 * the colour curves below. Hue is free, while the other two stay within the limits set.
 */
#include "game/world/looks/RandomSpriteColor.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/camera/ChangeColorCurvesArea.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/tools/RandomTools.h"

void RandomSpriteColor::FirstFrame() {
    const float hue = RandomTools::RandomFloat(), saturation = RandomTools::RandomFloat(saturationMin, saturationMax);
    const Color color = Color::FromHsv(hue, saturation, RandomTools::RandomFloat(valueMin, valueMax));
    // The sprite keeps its own alpha, so see-through parts stay so.
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>(true)) each->color = color.WithAlpha(each->color.a);

    // A straight line from nothing up to the channel's value: red 0.6 gives the points (0, 0) and
    // (0.6, 0.6).
    const auto upTo = [](float most) { return Curve({{0, 0}, {most, most}}); };
    for (const Ref<ChangeColorCurvesArea>& each : object->GetAllBelow<ChangeColorCurvesArea>(true)) {
        if (!each->colorCurve) continue;
        each->colorCurve->Red = upTo(color.r);
        each->colorCurve->Green = upTo(color.g);
        each->colorCurve->Blue = upTo(color.b);
    }
}

REGISTER_COMPONENT(RandomSpriteColor, FIELDS(saturationMin, saturationMax, valueMin, valueMax))
