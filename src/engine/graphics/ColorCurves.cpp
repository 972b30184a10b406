/*
 * Samples the curves into a table of bytes that CameraEffects uploads as a texture of 256 by 2.
 */
#include "engine/graphics/ColorCurves.h"

#include "engine/data/Register.h"

void ColorCurves::Created() { Rebuild(); }

void ColorCurves::Rebuild() {
    const Curve* const curves[] = {&red, &green, &blue, &depth, &redDepth, &greenDepth, &blueDepth, &depth};
    table.resize(Steps * 8);
    isStraight = true;
    for (size_t i = 0; i < table.size(); ++i) {
        const size_t step = i / 4 % Steps;
        // Byte 1029 lies in the second row (1029 / 1024 = 1), at step 1 and channel 1, so it comes
        // from greenDepth.
        const float value = curves[i / (Steps * 4) * 4 + i % 4]->At(static_cast<float>(step) / (Steps - 1));
        table[i] = static_cast<unsigned char>(Clamp01(value) * 255 + 0.5f);
        // Compares rounded bytes of the near colours, so deviations too small to show still count
        // as straight.
        if (i < Steps * 4 && i % 4 < 3) isStraight &= table[i] == step;
    }
}

bool ColorCurves::ChangesAnything() const { return saturation != 1 || usesDepth || isSelective || !isStraight; }

REGISTER_COMPONENT(ColorCurves,
                   FIELDS(saturation, red, green, blue, usesDepth, redDepth, greenDepth, blueDepth, depth, isSelective, selectiveFrom, selectiveTo),
                   OPERATIONS(Rebuild))
