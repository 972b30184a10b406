/*
 * Leads a speech bubble through its life. Init measures the text unseen; Frame then lets the
 * bubble grow to that size, has the text typed, waits for a press or for time to pass, and shrinks
 * the bubble until its object is destroyed. The state tells which step is on, and
 * OnSpriteTextComplete and Close move it on as well. One SpriteText serves for measuring and for
 * showing, so a measurement replaces the text it holds. The largest size measured since the last
 * reset is kept in room.
 */
#include "game/dialog/TextBubble.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/interface/settings/SettingsUiController.h"

// Both are shared by all bubbles, so a listener hears of whichever bubble is done.
RunValue<Event<>> TextBubble::textCompleteEvent;
RunValue<Event<>> TextBubble::endEvent;

// What a closing bubble shrinks to before it is destroyed.
static constexpr Vector2 ClosedSize{1.3f, 1};
/// Seconds after a hurried line in which the next press counts as skipping it.
static constexpr float SkipSeconds = 0.25f;
/// Where there isn't room for more, letters are as large as for a player who has never changed their size.
static constexpr float LeastTextScale = 1, TextScaleStep = 0.25f;

// A duration below 0 means that the bubble waits for the player or for aEndTriggerEvent; from 0 on
// it closes by itself that long after its last letter.
void TextBubble::Init(const std::string& aText, Ref<Object> aTarget, float aDuration, const std::shared_ptr<Event<>>& aEndTriggerEvent,
                      Ref<AudioClip> aTextSoundEffect) {
    state = BubbleState::Opening;
    hasBegun = true;
    // Comes before the text is touched, since textObject is found here.
    FindParts();
    textObject->maxPlayerTextScale = maxTextScale;
    mainCamera = GameTools::GetCamera();
    target = aTarget;
    waitAsynchCloseCoroutine.Stop();
    room = {};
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
    answersToCome = {};
    hasTurned.End();
    isInPicture = false;
    // A bubble that hangs on another bubble takes no turn of its own, and neither does one without
    // a target.
    if (!bubbleRenderer || !target || target->Get<TextBubble>()) return;
    TakeTurn();
    if (!isAsynch) KeepFromHiding();
}

// Lowers the letters step by step until there is room, but not below the usual size: from 1.6 with
// a usual 1 it tries 1.35, 1.1 and 1. Each step breaks the text into rows again.
void TextBubble::KeepFromHiding() {
    const float chosen = GetTextScale();
    const float usual = GameTools::IsLandscape() ? SettingsUiController::landscapeTextScaleDefault : SettingsUiController::portraitTextScaleDefault;
    while (GetTextScale() > usual && !HasRoom()) SetTextScale(std::max(usual, GetTextScale() - TextScaleStep));
    // In a crowd somebody stays hidden even so. Then the player gets the size that he has chosen.
    if (GetTextScale() < chosen && !HasRoom()) SetTextScale(chosen);
}

void TextBubble::SetTextScale(float scale) {
    textObject->maxPlayerTextScale = scale;
    // BreakIntoRows only lets this grow, so the measure of the former letters has to go first.
    room = {};
    SetBubbleText(std::string(textString));
}

void TextBubble::FindParts() {
    bubble = object->Child("Bubble");
    arrow = object->Child("Arrow");
    next = object->Child("Next");
    textObject = bubble->GetBelow<SpriteText>();
    bubbleRenderer = bubble->Get<SpriteRenderer>();
    // The sprite is remembered only the first time. On a later call the arrow may already show
    // another one, which must not pass for the original.
    if (!arrow || arrowRenderer) return;
    arrowRenderer = arrow->Get<SpriteRenderer>();
    if (arrowRenderer) originalArrowSprite = arrowRenderer->sprite;
}

void TextBubble::SetBubbleText(const std::string& aText) {
    textString = aText;
    // Laid out in full but hidden, just for its size. StartDrawingText shows it later.
    textObject->SetVisible(false);
    BreakIntoRows(1);
    hasTriedNarrower = false;
    hasTriedHigherView = false;
    raisesView = false;
}

// Looks for the narrowest width that needs no more rows than the full width does, or than atLeast
// if that is more, so that no short last row is left beside long ones.
void TextBubble::BreakIntoRows(size_t atLeast) {
    const auto rowsWithin = [this](float width) {
        textObject->SetTextMaxWidth(width);
        textObject->SetText(textString);
        return textObject->lineContainers.size();
    };
    const size_t rows = std::max(atLeast, rowsWithin(GetMaxWidth()));
    if (rows > 1) {
        // Read straight after the layout at full width, as each further attempt counts anew.
        const int brokenWords = textObject->brokenWords;
        float narrow = std::min(GetMaxWidth(), 5 * GetRoughCharacterWidth() * GetTextScale()), wide = GetMaxWidth();
        // The width in wide is always one that does, and the gap is halved each time. From 2 to 12
        // with a limit of 12 it ends below 0.4, after five attempts.
        while (wide - narrow > GetMaxWidth() / 30) {
            const float width = (narrow + wide) / 2;
            const bool isTooNarrow = rowsWithin(width) > rows || textObject->brokenWords > brokenWords;
            (isTooNarrow ? narrow : wide) = width;
        }
        // The last attempt may have been a width that was too narrow, so the text is laid out once
        // more with the good one.
        rowsWithin(wide);
    }
    textWidth = std::clamp(textObject->GetTextWidth(), 0.0f, GetMaxWidth());
    textHeight = GetTextHeight();
    // Grows to the largest of several texts: 4 by 2 and then 6 by 1 leave 6 by 2.
    room = {std::max(room.x, textWidth), std::max(room.y, textHeight)};
    textObject->SetBubbleWidth(textWidth);
    // The width alone moves no line; they are placed within it here.
    textObject->RefreshAlignment();
    PositionTextObect();
}

// Measures the question together with the other texts that will stand in the same bubble, and with
// the answers, and makes the letters smaller until all have room or LeastTextScale is reached.
void TextBubble::MakeRoomForAnswers(const std::vector<std::string>& otherTexts, const std::function<Vector2(float textScale)>& answersSize) {
    // A copy, because measuring the others overwrites textString.
    const std::string question = textString;
    const auto measure = [&] {
        room = {};
        for (const std::string& each : otherTexts) SetBubbleText(each);
        // The question comes last, so that it is the text that stays.
        SetBubbleText(question);
        answersToCome = answersSize(GetTextScale());
    };
    measure();
    while (GetTextScale() > LeastTextScale && !HasRoom()) {
        // Not through SetTextScale, which would reset room and measure the question alone.
        textObject->maxPlayerTextScale = std::max(LeastTextScale, GetTextScale() - TextScaleStep);
        measure();
    }
    // A narrower one would have to grow for the other texts.
    hasTriedNarrower = !otherTexts.empty();
}

float TextBubble::GetTextScale() const { return textObject->GetPlayerScaleFactor(); }

// The bubble keeps this text afterwards and loses its former room. The result includes the
// margins.
Vector2 TextBubble::Measure(const std::string& aText) {
    room = {};
    SetBubbleText(aText);
    return SizeFor(room);
}

void TextBubble::ChangeBubbleText(const std::string& aText) {
    // Here room is kept, so the bubble doesn't get lower for a shorter text, while its width
    // follows the new one.
    SetBubbleText(aText);
    state = BubbleState::Opening;
}

void TextBubble::SetTextColor(const Color& aColor) {
    textColor = aColor;
    // This lays the text out again and ends the typing: a colour given halfway shows the whole
    // line and leads to OnSpriteTextComplete at once.
    textObject->SetColor(aColor);
}

float TextBubble::GetTextHeight() { return textObject->GetTextHeight(); }
// The text hangs from its own object, so half its height up puts its middle on that of the bubble:
// 3 high, it reaches from 1.5 to -1.5.
void TextBubble::PositionTextObect() { textObject->object->SetLocalPosition({0, textHeight / 2, 0}); }

float TextBubble::GetMaxWidth() {
    // The flag falls at the first call, since maxWidth itself is changed and would grow with each
    // further one. In landscape 10 becomes 15, and 18 for a player's factor of 1.2.
    if (std::exchange(calculateTextWidth, false) && allowDynamicMaxWidth) {
        if (GameTools::IsLandscape()) maxWidth *= 1.5f;
        maxWidth *= std::clamp(DialogManager::GetPlayerScaleFactor(), 1.0f, 1.5f);
    }
    // A window may be narrower than the settings have it, and even than a letter.
    return std::min(maxWidth, std::max(1.0f, SceneCamera::GetRealWorldScreenWidth() - BUBBLE_MARGINS_X - 1));
}

float TextBubble::GetRoughCharacterWidth() const { return ROUGH_CHARACTER_WIDTH * textObject->object->Scale().x; }
float TextBubble::GetRoughCharacterHeight() const { return ROUGH_CHARACTER_HEIGHT * textObject->object->Scale().y; }

// ---- From opening to closing. ----

static bool IsHurried() { return VirtualInput::GetButtonDown("Action") && !Surroundings::IsFightJustOver(); }

void TextBubble::Frame() {
    // Nothing is found before Init has run.
    if (!textObject) return;
    if (target && controlPosition) MoveBubbleToTarget(GetBubbleHalfHeight(), GetTargetBubbleHeight());
    // Whoever called it out has gone. Now nothing moves it out of the way of what is read.
    if (!target && isAsynch && state != BubbleState::Closing && DialogManager::currentTextBubble) AsynchCloseEarly();

    switch (state) {
        case BubbleState::Opening:
            // The width is that of the present text, the height that of the highest one measured.
            if (EaseSize(SizeFor({textWidth, room.y}), 0.2f)) StartDrawingText();
            break;
        case BubbleState::DrawingText:
            if (isAsynch || !DialogManager::IsAllowTextSkip() || !IsHurried()) break;
            // This calls OnSpriteTextComplete before it returns, so the state is WaitingForInput
            // by the time it is read below.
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
            // The same press goes on and, if it follows closely on a hurried line, also counts as
            // skipping.
            GetNextOrClose();
            CheckDialogSkip();
        }
    }
    if (target && arrow) PositionArrow(GetBubbleHalfWidth(), GetBubbleHalfHeight());
    // Whoever said it has gone. The bubble shrinks away from its arrow.
    else if (arrow && state == BubbleState::Closing) arrow->SetActive(false);
}

// A text of 16 by 3 with margins of 2 and 1 and a factor of 1 makes a bubble of 19 by 4.
Vector2 TextBubble::SizeFor(Vector2 text) {
    const Vector2 margins = GetBubbleMargins();
    // Long lines look cramped otherwise.
    const float moreWidth = text.x > 15 ? 1 : 0;
    return Vector2(text.x + margins.x + moreWidth, text.y + margins.y) * BUBBLE_SIZE_FACTOR;
}

// Goes a part of the remaining way in each frame and takes the goal exactly once less than
// nearEnough is left. Width and height count together: 0.1 short in both is a distance of about
// 0.14.
bool TextBubble::EaseSize(Vector2 goal, float nearEnough) {
    const Vector2 size = GetBubbleSize();
    const bool isThere = (goal - size).Length() < nearEnough;
    SetBubbleSize(isThere ? goal : Blend(size, goal, bubbleSpeed * Clock::FrameTime()));
    return isThere;
}

void TextBubble::StartDrawingText() {
    // Before SetText, because a letter is hidden or shown as it is placed.
    textObject->SetVisible(true);
    // Also before, as a text that ends at once moves the state on, and this would set it back.
    state = BubbleState::DrawingText;
    textObject->SetText(textString, true, {this, &TextBubble::OnSpriteTextComplete});
    // A text without letters has no typing that could end.
    if (!textObject->IsWordQueuePlaying()) textObject->CompleteText();
}

void TextBubble::OnSpriteTextComplete() {
    // The press that hurried the line still counts in this frame. Without this, Frame would take
    // it for going on as well.
    waitToAllowCloseBubble = true;
    state = BubbleState::WaitingForInput;
    if (isAsynch) CloseInTime();
    textCompleteEvent.RaiseOnce();
}

void TextBubble::CloseInTime() {
    After(waitAsynchCloseCoroutine, asynchDuration, [this] { Close(); });
}

void TextBubble::Enabled() {
    // What it waited for was lost when it was switched off.
    checkDialogSkip = false;
    // The whole duration starts over.
    if (isAsynch && state == BubbleState::WaitingForInput) CloseInTime();
}

void TextBubble::Close() {
    if (state == BubbleState::Closing) return;
    state = BubbleState::Closing;
    if (!textObject) return;
    textObject->SetVisible(false);
    // Another text forgets the listener of the old one, so a line closed while it is typed can't
    // bring the state back to WaitingForInput.
    textObject->SetText("");
}

void TextBubble::AsynchCloseEarly() {
    // Otherwise the timer would still run for a bubble that is already closing.
    waitAsynchCloseCoroutine.Stop();
    Close();
}

void TextBubble::Destroyed() {
    // A bubble that was never given a text ends nothing.
    if (hasBegun) endEvent.RaiseOnce();
    if (textSoundEffectSource) textSoundEffectSource->object->Destroy();
}

void TextBubble::GetNextOrClose() {
    DialogManager::Next();
    RemoveCameraTarget();
    std::erase_if(addBubbleHeights, [](const Ref<TextBubble>& each) { return !each; });
}

// Opens a short time in which the next press skips: 0.2 seconds after the hurried line it does,
// after 0.3 it only goes on.
void TextBubble::StartDialogSkipCheck() {
    checkDialogSkip = true;
    After(checkDialogSkipCoroutine, SkipSeconds, [this] { checkDialogSkip = false; });
}

void TextBubble::CheckDialogSkip() {
    // Taken back as it is read, so one hurried line leads to one skip at most.
    if (std::exchange(checkDialogSkip, false)) DialogManager::TriggerDialogSkipEvent();
}

// ---- Size. ----

Vector2 TextBubble::GetBubbleSize() { return bubbleRenderer->size; }
void TextBubble::SetBubbleSize(Vector2 aSize) { bubbleRenderer->size = aSize; }
Vector2 TextBubble::GetBubbleMargins() { return {BUBBLE_MARGINS_X, BUBBLE_MARGINS_Y}; }
float TextBubble::GetBubbleHalfWidth() { return bubbleRenderer->Bounds().extents.x; }
float TextBubble::GetBubbleHalfHeight() { return bubbleRenderer->Bounds().extents.y; }

// Two opposite corners are turned into a corner and a size in pixels. Needs the camera that Init
// looks up.
Rect TextBubble::OnScreen() const {
    const Box box = bubbleRenderer->Bounds();
    const Vector3 low = mainCamera->WorldToScreen(box.center - box.extents), high = mainCamera->WorldToScreen(box.center + box.extents);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void TextBubble::IncludeBubbleHeight(Ref<TextBubble> aBubble) { addBubbleHeights.push_back(aBubble); }

// The answers count as announced until those that are there need more height. Two of them, each 2
// high with a margin of 0.5, take 2 * (2 + 0.25) = 4.5. Bubbles that are gone are passed over.
Vector2 TextBubble::RoomForAnswers() {
    float height = 0;
    for (const Ref<TextBubble>& each : addBubbleHeights) {
        if (each) height += each->GetBubbleHalfHeight() * 2 + each->ABOVE_TARGET_MARGIN / 2;
    }
    return {answersToCome.x, std::max(answersToCome.y, height)};
}

REGISTER_COMPONENT(TextBubble,
                   FIELDS(maxWidth, allowDynamicMaxWidth, bubbleSpeed, BUBBLE_SIZE_FACTOR, BUBBLE_MARGINS_X, BUBBLE_MARGINS_Y, NEXT_MARGINS_X, NEXT_MARGINS_Y,
                          ARROW_OFFSET, ARROW_MARGINS, ROUGH_CHARACTER_WIDTH, ROUGH_CHARACTER_HEIGHT, ABOVE_TARGET_MARGIN, SCREEN_MARGIN, DOWN_ARROW_MARGIN,
                          MAX_OFFSCREEN_DISTANCE, controlPosition, manuallyPositionBubble, keepBubbleInCameraVertically, ignoreTargetWhenKeepingBubbleInCamera,
                          cornerArrowSprite, sideArrowSprite, overrideSoundEffect, textSoundEffectSource))
