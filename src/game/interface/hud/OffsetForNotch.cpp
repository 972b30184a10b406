/*
 * Adds the HUD's safe vertical offset to its own anchor once, on the first frame, keeping the
 * horizontal position.
 */
#include "game/interface/hud/OffsetForNotch.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/data/Register.h"
#include "game/interface/hud/HudController.h"

void OffsetForNotch::FirstFrame() {
    const Ref<CanvasRect> rect = Get<CanvasRect>();
    rect->SetAnchored(rect->Anchored() + Vector2(0, HudController::GetSafeYOffset()));
}

REGISTER_COMPONENT(OffsetForNotch)
