/*
 * Registers ColorCurve with its saturation, curves and selective colours as fields.
 */
#include "game/core/camera/ColorCurve.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(ColorCurve, FIELDS(Saturation, Red, Green, Blue, RedDepth, GreenDepth, BlueDepth, ZCurve, SelectiveFromColor, SelectiveToColor))
