#include "game/dialog/TextBubble.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/camera/RoomView.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/save/GameTools.h"

RunValue<Event<>> TextBubble::textCompleteEvent;
RunValue<Event<>> TextBubble::endEvent;

static constexpr Vector2 ClosedSize{1.3f, 1};
/// Seconds after a hurried line in which the next press counts as skipping it.
static constexpr float SkipSeconds = 0.25f;
// From somebody's place to a bubble that leaves him free.
static constexpr float OverHead = 1.4f;
static constexpr float UnderFeet = 0.6f;
/// Between the lowest lines and the edge of the view.
static constexpr float FootMargin = 0.5f;

void TextBubble::Init(const std::string& aText, Ref<Object> aTarget, float aDuration, const std::shared_ptr<Event<>>& aEndTriggerEvent,
                      Ref<AudioClip> aTextSoundEffect) {
    state = BubbleState::Opening;
    bubble = object->Child("Bubble");
    arrow = object->Child("Arrow");
    next = object->Child("Next");
    textObject = bubble->GetBelow<SpriteText>();
    bubbleRenderer = bubble->Get<SpriteRenderer>();
    if (arrow && !arrowRenderer) {
        arrowRenderer = arrow->Get<SpriteRenderer>();
        if (arrowRenderer) originalArrowSprite = arrowRenderer->sprite;
    }
    mainCamera = GameTools::GetCamera();
    target = aTarget;
    waitAsynchCloseCoroutine.Stop();
    SetBubbleText(aText);

    asynchDuration = aDuration;
    isAsynch = asynchDuration >= 0;
    isEndTriggered = static_cast<bool>(aEndTriggerEvent);
    endTriggerEvent = aEndTriggerEvent;
    if (isEndTriggered) {
        // Several bubbles share it, and the dialog goes on but once.
        endTriggerEvent->Clear();
        endTriggerEvent->Add(this, &TextBubble::GetNextOrClose);
    }
    textSoundEffect = overrideSoundEffect ? overrideSoundEffect : aTextSoundEffect;
    textObject->SetTextSound(textSoundEffect);
    RemoveCameraTarget();
    addBubbleHeights.clear();
}

void TextBubble::SetBubbleText(const std::string& aText) {
    textString = aText;
    textObject->SetVisible(false);
    textObject->SetTextMaxWidth(GetMaxWidth());
    textObject->SetText(textString);
    textWidth = std::clamp(textObject->GetTextWidth(), 0.0f, GetMaxWidth());
    textHeight = GetTextHeight();
    textObject->SetBubbleWidth(textWidth);
    PositionTextObect();
}

void TextBubble::ChangeBubbleText(const std::string& aText) {
    SetBubbleText(aText);
    state = BubbleState::Opening;
}

void TextBubble::SetTextColor(const Color& aColor) {
    textColor = aColor;
    textObject->SetColor(aColor);
}

float TextBubble::GetTextHeight() { return textObject->GetTextHeight(); }
void TextBubble::PositionTextObect() { textObject->object->SetLocalPosition({0, textHeight / 2, 0}); }

float TextBubble::GetMaxWidth() {
    if (std::exchange(calculateTextWidth, false) && allowDynamicMaxWidth) {
        if (GameTools::IsLandscape()) maxWidth *= 1.5f;
        maxWidth *= std::clamp(DialogManager::GetPlayerScaleFactor(), 1.0f, 1.5f);
    }
    // A window may be narrower than the settings have it.
    return std::min(maxWidth, GameController::GetRealWorldScreenWidth() - BUBBLE_MARGINS_X - 1);
}

float TextBubble::GetRoughCharacterWidth() const { return ROUGH_CHARACTER_WIDTH * textObject->object->Scale().x; }
float TextBubble::GetRoughCharacterHeight() const { return ROUGH_CHARACTER_HEIGHT * textObject->object->Scale().y; }

// ---- From opening to closing. ----

static bool IsHurried() { return VirtualInput::GetButtonDown("Action") && !GameController::IsFightJustOver(); }

void TextBubble::Frame() {
    if (!textObject) return;
    if (target && controlPosition) MoveBubbleToTarget(GetBubbleHalfHeight(), GetTargetBubbleHeight());
    if (!manuallyPositionBubble) PositionBubbleInScreen(GetBubbleHalfWidth());

    switch (state) {
        case BubbleState::Opening:
            if (EaseSize(OpenSize(), 0.2f)) StartDrawingText();
            break;
        case BubbleState::DrawingText:
            if (isAsynch || !DialogManager::IsAllowTextSkip() || !IsHurried()) break;
            textObject->CompleteText();
            StartDialogSkipCheck();
            break;
        case BubbleState::WaitingForInput: break;
        case BubbleState::Closing:
            if (EaseSize(ClosedSize, 0.6f)) object->Destroy();
            break;
    }

    const bool canAdvance = state == BubbleState::WaitingForInput && !isAsynch && !isEndTriggered;
    if (next) next->SetActive(canAdvance);
    if (canAdvance) {
        if (next) PositionNextIcon(GetBubbleHalfWidth(), GetBubbleHalfHeight());
        if (!waitToAllowCloseBubble && IsHurried()) {
            GetNextOrClose();
            CheckDialogSkip();
        }
    }
    if (target && arrow) PositionArrow(GetBubbleHalfWidth(), GetBubbleHalfHeight());
}

Vector2 TextBubble::OpenSize() {
    const Vector2 margins = GetBubbleMargins();
    // Long lines look cramped otherwise.
    const float moreWidth = textWidth > 15 ? 1 : 0;
    return Vector2(textWidth + margins.x + moreWidth, textHeight + margins.y) * BUBBLE_SIZE_FACTOR;
}

bool TextBubble::EaseSize(Vector2 goal, float nearEnough) {
    const Vector2 size = GetBubbleSize();
    const bool isThere = (goal - size).Length() < nearEnough;
    SetBubbleSize(isThere ? goal : Blend(size, goal, bubbleSpeed * Clock::FrameTime()));
    return isThere;
}

void TextBubble::StartDrawingText() {
    textObject->SetVisible(true);
    state = BubbleState::DrawingText;
    textObject->SetText(textString, true, {this, &TextBubble::OnSpriteTextComplete});
    // Nothing is typed that could end.
    if (!textObject->IsWordQueuePlaying()) textObject->CompleteText();
}

void TextBubble::OnSpriteTextComplete() {
    waitToAllowCloseBubble = true;
    state = BubbleState::WaitingForInput;
    if (isAsynch) CloseInTime();
    textCompleteEvent.RaiseOnce();
}

void TextBubble::CloseInTime() { After(waitAsynchCloseCoroutine, asynchDuration, [this] { Close(); }); }

void TextBubble::Enabled() {
    // What it waited for was lost when it was switched off.
    checkDialogSkip = false;
    if (isAsynch && state == BubbleState::WaitingForInput) CloseInTime();
}

void TextBubble::Close() {
    if (state == BubbleState::Closing) return;
    state = BubbleState::Closing;
    if (!textObject) return;
    textObject->SetVisible(false);
    textObject->SetText("");
}

void TextBubble::AsynchCloseEarly() {
    waitAsynchCloseCoroutine.Stop();
    Close();
}

void TextBubble::Destroyed() {
    endEvent.RaiseOnce();
    if (textSoundEffectSource) textSoundEffectSource->object->Destroy();
}

void TextBubble::GetNextOrClose() {
    DialogManager::Next();
    RemoveCameraTarget();
    std::erase_if(addBubbleHeights, [](const Ref<TextBubble>& each) { return !each; });
}

void TextBubble::StartDialogSkipCheck() {
    checkDialogSkip = true;
    After(checkDialogSkipCoroutine, SkipSeconds, [this] { checkDialogSkip = false; });
}

void TextBubble::CheckDialogSkip() {
    if (std::exchange(checkDialogSkip, false)) DialogManager::TriggerDialogSkipEvent();
}

// ---- Size. ----

Vector2 TextBubble::GetBubbleSize() { return bubbleRenderer->size; }
void TextBubble::SetBubbleSize(Vector2 aSize) { bubbleRenderer->size = aSize; }
Vector2 TextBubble::GetBubbleMargins() { return {BUBBLE_MARGINS_X, BUBBLE_MARGINS_Y}; }
float TextBubble::GetBubbleHalfWidth() { return bubbleRenderer->Bounds().extents.x; }
float TextBubble::GetBubbleHalfHeight() { return bubbleRenderer->Bounds().extents.y; }

Rect TextBubble::OnScreen() const {
    const Box box = bubbleRenderer->Bounds();
    const Vector3 low = mainCamera->WorldToScreen(box.center - box.extents), high = mainCamera->WorldToScreen(box.center + box.extents);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void TextBubble::IncludeBubbleHeight(Ref<TextBubble> aBubble) { addBubbleHeights.push_back(aBubble); }

float TextBubble::GetAdditionalBubbleHeights() {
    float sum = 0;
    for (const Ref<TextBubble>& each : addBubbleHeights) {
        if (each) sum += each->GetBubbleHalfHeight() * 2 + each->ABOVE_TARGET_MARGIN / 2;
    }
    return sum;
}

// ---- Place. ----

Vector3 TextBubble::GetTargetPosition() { return target->Position(); }

float TextBubble::GetTargetBubbleHeight() {
    const Ref<TextBubble> below = target->Get<TextBubble>();
    return below ? below->GetBubbleHalfHeight() + ABOVE_TARGET_MARGIN / 2 : ABOVE_TARGET_MARGIN;
}

static float VisibleHeight() { return GameController::GetRealWorldScreenHeight() - 2 * GameController::GetRealHudOffset(); }

void TextBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    const Vector3 place = GetTargetPosition();
    const bool isAnswer = static_cast<bool>(target->Get<TextBubble>());
    float y = place.y + bubbleHalfHeight + targetAddedHeight;
    if (!isAnswer && addBubbleHeights.empty()) {
        y = FindFreePlace(place.y + targetAddedHeight) + bubbleHalfHeight;
    } else if (mainCamera) {
        // Answers stand on their question, and that on the player's head if it must.
        if (!isAnswer && HidesPlayer(place.y + targetAddedHeight)) y = GameController::player->Position().y + OverHead + bubbleHalfHeight;
        const float top = y + bubbleHalfHeight + GetAdditionalBubbleHeights();
        ControlCamera(top);
        if (!ShouldControlCamera() && KeepBubbleInCameraVertically() && !cameraTarget) y = KeepInView(y, bubbleHalfHeight, top);
    }
    object->SetPosition(Vector3(place.x, y, 0));
    if (y < place.y) PlaceArrowOnTop(true);
    if (y > place.y) PlaceArrowOnTop(false);
}

float TextBubble::FindFreePlace(float usual) {
    if (!mainCamera || !KeepBubbleInCameraVertically()) return usual;
    const float speaker = GetTargetPosition().y, view = mainCamera->Position().y, height = OpenSize().y, room = VisibleHeight();
    // Who is too far away isn't read.
    if (std::abs(speaker - view) > room * (0.5f + MAX_OFFSCREEN_DISTANCE)) return usual;
    // Hearts and bag take room at the top alone.
    const float lowest = view - GameController::GetRealWorldScreenHeight() / 2 + FootMargin, highest = view + room / 2 - height;
    if (!ignoreTargetWhenKeepingBubbleInCamera && usual > highest) return std::min(highest, speaker - 2 - height / 2);
    const float player = GameController::player ? GameController::player->Position().y : speaker;
    const float places[] = {
        std::max(lowest, std::min(usual, highest)),
        speaker - UnderFeet - height,
        // Among the hearts.
        std::min(usual, view + GameController::GetRealWorldScreenHeight() / 2 - height),
        player - UnderFeet - height,
        player + OverHead,
    };
    for (const float each : places) {
        // It may cover a speaker's hair, but not his face.
        const bool hidesSpeaker = each < speaker + ABOVE_TARGET_MARGIN * 0.65f && each + height > speaker - UnderFeet + 0.01f;
        if (each >= lowest && !hidesSpeaker && !HidesPlayer(each)) return each;
    }
    return places[0];
}

bool TextBubble::HidesPlayer(float bottom) {
    const Ref<Player> player = GameController::player;
    if (!player || target->IsInside(player->object)) return false;
    // From his feet to his hair.
    const Vector2 place = player->Position(), size = OpenSize();
    return std::abs(place.x - bubble->Position().x) < size.x / 2 + 0.4f && place.y + 1.3f > bottom && place.y - 0.3f < bottom + size.y;
}

bool TextBubble::ShouldControlCamera() {
    if (!KeepBubbleInCameraVertically() || isAsynch || addBubbleHeights.empty()) return false;
    // It would never catch up with what hangs on it.
    if (target->IsInside(mainCamera->object)) return false;
    return !GameController::cameraTargetChanged || cameraTarget;
}

void TextBubble::ControlCamera(float top) {
    if (!GameController::player) return;
    const Vector2 player = GameController::player->Position();
    const float screen = VisibleHeight();
    const float highest = player.y + RoomView::heldAbovePlayer + GameController::GetCameraAnimOffset() + screen / 2;
    // The answers have to be seen, however many there are, as long as the player stands with who asks.
    const Vector2 speaker = GetTargetPosition();
    if ((speaker - player).Length() >= screen * 0.9f || top <= highest) return RemoveCameraTarget();
    if (!ShouldControlCamera()) return;
    const Vector3 goal(player.x, top - screen / 2 - GameController::GetCameraAnimOffset(), 0);
    if (!cameraTarget) cameraTarget = Instantiate(GameController::cameraTargetPrefab, goal, {}, object);
    cameraTarget->SetPosition(goal);
    // One that has just gone gives the camera back to the player.
    if (!GameController::cameraTargetChanged) GameController::SetCameraTarget(cameraTarget);
}

void TextBubble::RemoveCameraTarget() {
    if (cameraTarget) cameraTarget->Destroy();
    cameraTarget = nullptr;
}

float TextBubble::KeepInView(float y, float bubbleHalfHeight, float top) {
    const Vector2 view = mainCamera->Position();
    const Vector2 place = GetTargetPosition();
    const float screen = VisibleHeight();
    const float leeway = screen * MAX_OFFSCREEN_DISTANCE * 3;
    const bool isInView = std::abs(place.y - view.y) < screen / 2;
    // It may slide down over a speaker's hair, but goes below him before it hides his face: as large as it is going to be,
    // so that it doesn't change sides while it grows.
    const float height = OpenSize().y;
    const float lowest = view.y + screen / 2 - GetAdditionalBubbleHeights() - height;
    if (ignoreTargetWhenKeepingBubbleInCamera && isInView && lowest < place.y + ABOVE_TARGET_MARGIN * 0.65f) {
        // Its answers come between, as far as the view allows.
        const float answers = GetAdditionalBubbleHeights();
        return place.y - height / 2 - UnderFeet - std::min(answers, std::max(0.0f, place.y - UnderFeet - height - view.y + screen / 2));
    }
    // However much he has to say, who is in the view can be read.
    const bool isNear = std::abs(top - view.y) < leeway || isInView;
    if (top > view.y + screen / 2 && isNear) {
        const float highest = view.y + screen / 2 - bubbleHalfHeight - GetAdditionalBubbleHeights();
        return ignoreTargetWhenKeepingBubbleInCamera ? highest : std::min(highest, place.y - 2);
    }
    if (place.y < view.y - screen / 2 && (place - view).Length() < leeway) {
        return view.y - screen / 2 + 2 * bubbleHalfHeight + GetAdditionalBubbleHeights();
    }
    return y;
}

void TextBubble::PlaceArrowOnTop(bool onTop) {
    if (!arrow || arrowOnTop == onTop) return;
    arrowOnTop = onTop;
    arrow->SetScale({1, onTop ? -1.0f : 1.0f, 1});
}

void TextBubble::PositionArrow(float bubbleHalfWidth, float bubbleHalfHeight) {
    const Vector3 middle = bubble->Position();
    const float away = bubbleHalfHeight + ARROW_OFFSET;
    const float reach = std::max(0.0f, bubbleHalfWidth - ARROW_MARGINS);
    arrow->SetPosition({std::clamp(GetTargetPosition().x, middle.x - reach, middle.x + reach), middle.y + (arrowOnTop ? away : -away), middle.z});
}

void TextBubble::PositionNextIcon(float bubbleHalfWidth, float bubbleHalfHeight) {
    const Vector3 middle = bubble->Position();
    next->SetPosition({middle.x + bubbleHalfWidth - NEXT_MARGINS_X, middle.y - bubbleHalfHeight + NEXT_MARGINS_Y, 0});
}

void TextBubble::PositionBubbleInScreen(float bubbleHalfWidth) {
    if (bubbleHalfWidth <= 0 || !target || !mainCamera) return;
    const Vector3 place = GetTargetPosition();
    if (!GameController::IsPointInCamera(place, -MAX_OFFSCREEN_DISTANCE)) return;

    if (arrow && controlPosition && GameController::IsPointInCamera(place, DOWN_ARROW_MARGIN)) {
        // Back over the speaker, as far as it had to leave him.
        const float way = place.x - arrow->Position().x;
        if (std::abs(way) > 0.02f) bubble->SetPosition(bubble->Position() + Vector3(way, 0, 0));
    }
    const Vector3 middle = bubble->Position();
    const float left = mainCamera->WorldToScreen(middle - Vector3(bubbleHalfWidth, 0, 0)).x;
    const float right = mainCamera->WorldToScreen(middle + Vector3(bubbleHalfWidth, 0, 0)).x;
    const Vector3 viewport = mainCamera->WorldToViewport(place);
    const float screen = static_cast<float>(Screen::Width());
    if (right - left + 2 * SCREEN_MARGIN + 1 >= screen) {
        PositionBubleToScreenXPoint(std::floor(screen / 2));
    } else if (left - SCREEN_MARGIN < 0 || viewport.x < DOWN_ARROW_MARGIN) {
        PositionBubleToScreenXPoint((right - left) / 2 + SCREEN_MARGIN);
    } else if (right + SCREEN_MARGIN > screen || viewport.x > 1 - DOWN_ARROW_MARGIN) {
        PositionBubleToScreenXPoint(screen - SCREEN_MARGIN - (right - left) / 2);
    }
    CheckCornerArrowSprite(viewport);
}

void TextBubble::PositionBubleToScreenXPoint(float screenXPoint) {
    if (!controlPosition) return;
    Vector3 place = bubble->Position();
    place.x = mainCamera->ScreenToWorld({screenXPoint, 0, 0}).x;
    bubble->SetPosition(place);
}

void TextBubble::CheckCornerArrowSprite(const Vector3& targetViewportPoint) {
    if (!arrowRenderer || !cornerArrowSprite) return;
    const bool isRight = targetViewportPoint.x > 1 - DOWN_ARROW_MARGIN;
    const bool isLeft = targetViewportPoint.x < DOWN_ARROW_MARGIN;
    arrowRenderer->sprite = isRight || isLeft ? cornerArrowSprite : originalArrowSprite;
    arrowRenderer->flipX = isRight;
}

bool TextBubble::IsOutOfViewXBounds(const Vector3& aPoint) const {
    const float x = mainCamera->WorldToScreen(aPoint).x;
    return x < 0 || x > static_cast<float>(Screen::Width());
}
bool TextBubble::IsOutOfViewYBounds(const Vector3& aPoint) const {
    const float y = mainCamera->WorldToScreen(aPoint).y;
    return y < 0 || y > static_cast<float>(Screen::Height());
}

REGISTER_COMPONENT(TextBubble, FIELDS(maxWidth, allowDynamicMaxWidth, bubbleSpeed, BUBBLE_SIZE_FACTOR, BUBBLE_MARGINS_X, BUBBLE_MARGINS_Y, NEXT_MARGINS_X,
                                      NEXT_MARGINS_Y, ARROW_OFFSET, ARROW_MARGINS, ROUGH_CHARACTER_WIDTH, ROUGH_CHARACTER_HEIGHT, ABOVE_TARGET_MARGIN,
                                      SCREEN_MARGIN, DOWN_ARROW_MARGIN, MAX_OFFSCREEN_DISTANCE, controlPosition, manuallyPositionBubble,
                                      keepBubbleInCameraVertically, ignoreTargetWhenKeepingBubbleInCamera, cornerArrowSprite, overrideSoundEffect,
                                      textSoundEffectSource))
