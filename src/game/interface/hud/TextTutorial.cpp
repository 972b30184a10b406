#include "game/interface/hud/TextTutorial.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/platform/Text.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/settings/SettingsUiController.h"

/// Seconds from the beginning of the last fade to the end of the hint.
static constexpr float SecondsToLive = 8;
static constexpr float EnemyRange = 9;
/// Less can't be seen.
static constexpr float LeastAlpha = 0.02f;
/// Canvas units from the hint's text to its edges.
static constexpr Vector2 Margins{12, 19};

void TextTutorial::FirstFrame() {
    text = object->GetBelow<Label>();
    if (!image) image = object->GetBelow<Image>();
    if (!text) return;
    PickText();
    ShowAlpha();
    if (GameController::uiObject) {
        object->SetParent(GameController::uiObject, false);
        // The HUD is drawn over it.
        if (!inFrontOfHud) object->MoveToFront();
    }
}

// Also called when the hint is switched on again. Switching it off has ended its timers, so they begin anew.
void TextTutorial::Enabled() {
    if (!canFadeIn) return FadeOut();
    After(waitToFadeIn, [this] { fadein = canFadeIn; });
}

std::string TextTutorial::Device() {
    if (VirtualInput::GetCurrentInputState() != VirtualInput::CurrentInputState::Touch) return GameController::GetCurrentControlScheme();
    return Input::WasTouchedByFinger() ? "Finger" : "Mouse";
}

void TextTutorial::PickText() {
    toldFor = Device();
    const bool byTouch = VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Touch;
    if (byTouch && (!hideTouchOnDesktop || GameTools::IsMobile() || Input::WasTouchedByFinger())) {
        text->text = GetText(touchTutorialText);
        if (noTouchimage) noTouchimage->object->Destroy();
        return;
    }
    text->text = GetText(controllerTutorialText);
    if (!noTouchimage) return;
    noTouchimage->object->SetActive(true);
    if (image) image->object->Destroy();
}

std::string TextTutorial::GetText(const std::string& aKey) const {
    const std::string line = Text::Replace(DialogManager::GetDialogFromKey(aKey), "\\n", "\n");
    return Text::Replace(Text::Replace(line, "%b", GetButtonText()), "%a", GetButtonText2());
}

std::string TextTutorial::GetButtonText() const {
    if (button != GameController::InputActionText::Move) return Text::ToUpper(GameController::GetButtonStringSingle(button));
    const bool hasKeys = GameController::GetCurrentControlScheme().find("Keyboard") != std::string::npos;
    return DialogManager::GetDialogFromKey(hasKeys ? "ui.movement.keyboard" : "ui.movement.controller");
}

std::string TextTutorial::GetButtonText2() const { return Text::ToUpper(GameController::GetButtonStringSingle(button2)); }

bool TextTutorial::IsInTheWay() const {
    if (secondsToShow > 0 && secondsShown > secondsToShow) return true;
    if (hideDuringDialog && (DialogManager::IsDialogRunning() || PlayerGear::IsPlayerHoldingItem())) return true;
    // Who has lost his fight, or is held by a scene, can't do what it tells.
    return hideDuringFights && (!ScenePlayer::PlayerControlEnabled() || GameTools::AreEnemiesNearby(ScenePlayer::player->Position(), EnemyRange));
}

/// Whether there are neither words nor the hero.
static bool IsFree(const Rect& onScreen) {
    const bool isHeroThere = ScenePlayer::player && SceneCamera::mainCamera &&
                             onScreen.Contains(SceneCamera::mainCamera->WorldToScreen(ScenePlayer::player->Position() + Vector3(0, 0.5f, 0)));
    return !isHeroThere && !TextBubble::AreWordsAt(onScreen);
}

bool TextTutorial::FindPlace() {
    FitText();
    for (const bool isAtTop : {false, true}) {
        LieAtTop(isAtTop);
        if (IsFree(OnScreen())) return true;
    }
    return false;
}

void TextTutorial::FitText() {
    const Ref<CanvasRect> ground = image->Get<CanvasRect>(), letters = text->Get<CanvasRect>();
    if (fullWidth == 0) fullWidth = ground->Size().x;
    const float usual = GameTools::IsLandscape() ? SettingsUiController::landscapeTextScaleDefault : SettingsUiController::portraitTextScaleDefault;
    const float scale = std::max(1.0f, DialogManager::GetPlayerScaleFactor() / usual);
    object->SetScale({scale, scale, 1});
    const float width = std::min(fullWidth, object->Parent()->Get<CanvasRect>()->Size().x / scale - Margins.x);
    letters->SetWidth(width - Margins.x);
    ground->SetSize({width, text->TextSize().y + Margins.y});
}

void TextTutorial::LieAtTop(bool isAtTop) {
    const Ref<CanvasRect> place = Get<CanvasRect>();
    place->SetAnchored({});
    const Rect canvas = object->Parent()->Get<CanvasRect>()->OnScreen(), low = OnScreen();
    const float pixel = canvas.height / object->Parent()->Get<CanvasRect>()->Size().y;
    const float hearts = canvas.height * GameController::GetRealHudOffset() / SceneCamera::GetRealWorldScreenHeight();
    if (low.y < canvas.y) place->SetAnchored({0, (canvas.y - low.y) / pixel});
    if (isAtTop) place->SetAnchored({0, (canvas.y + canvas.height - hearts - low.y - low.height) / pixel});
}

Rect TextTutorial::OnScreen() const { return image->Get<CanvasRect>()->OnScreen(); }

void TextTutorial::Frame() {
    // A player who takes up another device is told about that one.
    if (text && !noTouchimage && toldFor != Device()) PickText();
    const bool hasPlace = !text || !image || (currentAlpha < LeastAlpha ? FindPlace() : IsFree(OnScreen()));
    const bool isInTheWay = !hasPlace || IsInTheWay();
    const bool isShown = fadein && !isInTheWay;
    // A hint that is in the way goes fast: whoever has opened the bag, for one, reads there at once.
    const float speed = isShown ? fadeInSpeed : isInTheWay ? 8.0f : 1.0f;
    // Whoever quits sees nothing but black at once, and time may stand still then.
    currentAlpha = GameController::IsLeaving() ? 0 : Blend(currentAlpha, isShown ? 1.0f : 0.0f, speed * Clock::FrameTime());
    if (isShown) secondsShown += Clock::FrameTime();
    ShowAlpha();
}

void TextTutorial::ShowAlpha() const {
    SetAlpha(text, currentAlpha);
    SetAlpha(image, currentAlpha);
    SetAlpha(noTouchimage, currentAlpha);
}

void TextTutorial::SetAlpha(Ref<CanvasElement> graphic, float alpha) {
    if (graphic) graphic->color.a = alpha;
}

void TextTutorial::FadeOut() {
    // While it is hidden no timer runs that would end it.
    if (instantFadeOut || !object->IsActiveInScene()) return object->Destroy();
    fadein = false;
    canFadeIn = false;
    After(killRoutine, SecondsToLive, [this] { object->Destroy(); });
}

void TextTutorial::FadeBackIn() {
    fadein = true;
    canFadeIn = true;
    secondsShown = 0;
    killRoutine.Stop();
}

REGISTER_COMPONENT(TextTutorial, FIELDS(waitToFadeIn, fadeInSpeed, instantFadeOut, image, noTouchimage, button, button2, touchTutorialText,
                                        controllerTutorialText, inFrontOfHud, hideTouchOnDesktop, hideDuringDialog, hideDuringFights, secondsToShow))
