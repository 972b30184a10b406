/*
 * Shows one answer to a question as a bubble with optional icon, armour values and price, and
 * carries out its choice. Init fills the side parts first, then hands the text to the base bubble;
 * afterwards Frame derives tint, side positions and touch box from the bubble's current size.
 * ReachLeft and ReachRight give the row's extent for measuring, for the width limit and for
 * centring, so they must agree with PositionSideParts and PositionCost. Taps and controller calls
 * meet in the same highlight and select methods, which share the flags highlighted and selected.
 */
#include "game/dialog/TextOptionBubble.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"

/// Between two answers, and from a row of icon, answer and price to the sides of the view.
static constexpr float RowGap = 0.2f, RowMargin = 0.3f;
static constexpr float ArrowHalfWidth = 0.2f;
/// The price begins within the answer's bubble, at that part of its half width.
static constexpr float CostOverlap = 0.8f;

void TextOptionBubble::Init(const TextOptionChoice& aChoice, Ref<Object> aTarget, const std::shared_ptr<Event<>>& aEndTriggerEvent,
                            const Listener<int>& aOptionSelectAction, float textScale) {
    // Must come before the base Init: GetMaxWidth reads costBubble and iconRoom, which are set
    // only here.
    ShowSideParts(aChoice, textScale);
    Init(aChoice.text, aTarget, -1, aEndTriggerEvent, nullptr);
    optionSelectAction = aOptionSelectAction;
    optionIndex = aChoice.choiceID;
    originalColor = bubbleRenderer->color;
    collider = Get<BoxCollider>();
    touchSound = DialogManager::optionTouchSound;
    selectSound = DialogManager::optionSelectSound;
    selectArrow = object->Child("SelectArrow");
    DeselectThisOption();
    // Walks the chain from target, so it has to follow the Init above that receives aTarget. The
    // question's text is kept because highlighting may overwrite it with a description.
    rootTextbubble = GetRootTextBubble();
    if (rootTextbubble) questionText = rootTextbubble->GetText();
    descriptionText = aChoice.description;
    DialogManager::CheckDialogOptionTutorial();
}

Vector2 TextOptionBubble::MeasureRow(const TextOptionChoice& aChoice, float textScale) {
    ShowSideParts(aChoice, textScale);
    const Vector2 size = Measure(aChoice.text);
    // With a half width of 2, an iconRoom of 1.2 and a price 2.5 wide, the default margins give
    // 3.8 on the left and 5 on the right, so 8.8 in all.
    return {ReachLeft(size.x / 2) + ReachRight(size.x / 2), size.y + RowGap};
}

void TextOptionBubble::ShowSideParts(const TextOptionChoice& aChoice, float textScale) {
    FindParts();
    maxTextScale = textObject->maxPlayerTextScale = textScale;
    ShowIcon(aChoice);
    ShowCost(aChoice.cost);
}

void TextOptionBubble::ShowIcon(const TextOptionChoice& aChoice) {
    iconBubble = object->Child("IconBubble");
    iconBubble->SetActive(static_cast<bool>(aChoice.icon));
    iconBubble->Child("Icon")->Get<SpriteRenderer>()->sprite = aChoice.icon;

    const Ref<Object> armor = iconBubble->Child("ArmorStats");
    // Both values default to -1, so one left unset hides the armour values; 0 counts as a real
    // value.
    const bool isArmor = aChoice.armorChance >= 0 && aChoice.armorDefense >= 0;
    armor->SetActive(isArmor);
    if (isArmor) {
        armor->Child("MaxDamageText")->Get<SpriteText>()->SetText(Text::From(aChoice.armorDefense));
        // A tenth of a percent is as fine as anyone reads it.
        armor->Child("ChanceBlockText")->Get<SpriteText>()->SetText(Text::From(std::round(aChoice.armorChance * 1000) / 10));
    }
    // Reset because MeasureRow and Init both come through here, and the maximum below would
    // otherwise keep the room of an earlier icon.
    iconRoom = 0;
    if (!aChoice.icon) return;
    for (const Ref<SpriteRenderer>& part : iconBubble->GetAllBelow<SpriteRenderer>()) {
        // The part that sticks out furthest to the left decides. An edge 0.5 left of the icon
        // bubble's middle gives 0.7 + 0.5 = 1.2.
        iconRoom = std::max(iconRoom, ICON_MARGIN + iconBubble->Position().x - part->Bounds().Lowest().x);
    }
}

void TextOptionBubble::ShowCost(int aCost) {
    costBubble = object->Child("CostBubble");
    costBubbleIcon = costBubble->Child("Icon");
    costIconWidth = costBubbleIcon->Get<SpriteRenderer>()->Bounds().Size().x;
    costBubbleRenderer = costBubble->Get<SpriteRenderer>();
    costBubbleText = costBubble->GetBelow<SpriteText>(true);
    costText = costBubble->Child("CostText");
    // A price of 0 is still shown; only a negative one hides the bubble. The parts are looked up
    // before the return because other methods ask costBubble whether it is active.
    costBubble->SetActive(aCost >= 0);
    if (aCost < 0) return;
    costBubbleText->maxPlayerTextScale = maxTextScale;
    costBubbleText->SetText(Text::From(aCost));
}

float TextOptionBubble::ReachLeft(float bubbleHalfWidth) const {
    return iconRoom > 0 ? bubbleHalfWidth + iconRoom + SELECT_ARROW_MARGIN + ArrowHalfWidth : bubbleHalfWidth;
}

float TextOptionBubble::ReachRight(float bubbleHalfWidth) const {
    return costBubble->IsActive() ? bubbleHalfWidth * CostOverlap + COST_MARGIN + GetCostSize().x : bubbleHalfWidth;
}

Vector2 TextOptionBubble::GetCostSize() const {
    return {costBubbleText->GetTextWidth() + costIconWidth + COST_BUBBLE_BASE_SIZE, std::max(1.0f, costBubbleText->GetTextSize())};
}

float TextOptionBubble::GetMaxWidth() {
    // Reaches at half width 0 are the fixed parts of the row, which don't grow with the text.
    const float free = SceneCamera::GetRealWorldScreenWidth() - 2 * RowMargin - ReachLeft(0) - ReachRight(0);
    const bool hasSideParts = iconRoom > 0 || costBubble->IsActive();
    // With a price, a bubble of half width h takes h on the left and 0.8 h on the right. If 9
    // units are free, h is 9 / 1.8 = 5 and the bubble may be 10 wide, less its own margins.
    return hasSideParts ? std::min(Base::GetMaxWidth(), free * 2 / (1 + CostOverlap) - BUBBLE_MARGINS_X) : Base::GetMaxWidth();
}

Ref<TextBubble> TextOptionBubble::GetRootTextBubble() const {
    // Follows the targets down through the other answers to the first bubble that isn't one. The
    // result is null if the chain ends before that, so callers check it.
    Ref<TextBubble> below = target ? target->Get<TextBubble>() : nullptr;
    while (below.As<TextOptionBubble>()) below = below->target ? below->target->Get<TextBubble>() : nullptr;
    return below;
}

void TextOptionBubble::FirstFrame() {
    Base::FirstFrame();
    ABOVE_TARGET_MARGIN = 2 * RowGap;
    manuallyPositionBubble = true;
}

void TextOptionBubble::Frame() {
    Base::Frame();
    if (!textObject) return;
    const float halfWidth = GetBubbleHalfWidth();
    PositionSideParts(halfWidth);
    // Set from the flag in each frame, which is why highlighting and deselecting don't touch the
    // colour themselves.
    bubbleRenderer->color = highlighted ? SELECT_COLOR : originalColor;
    // With a margin of 0.4 the box is 0.18 higher than the bubble, just under RowGap, so boxes of
    // bubbles RowGap apart don't overlap.
    collider->size = {2 * halfWidth + 2, 2 * GetBubbleHalfHeight() + ABOVE_TARGET_MARGIN / 2 - 0.02f};
}

void TextOptionBubble::PositionSideParts(float bubbleHalfWidth) {
    iconBubble->SetLocalPosition(Vector3(-bubbleHalfWidth - ICON_MARGIN, 0, 0));
    // The arrow stands outside the icon: for a half width of 2 and an iconRoom of 1.2 it is at
    // -3.6, and ArrowHalfWidth completes the 3.8 of ReachLeft.
    selectArrow->SetLocalPosition(Vector3(-bubbleHalfWidth - iconRoom - SELECT_ARROW_MARGIN, 0, 0));
    if (costBubble->IsActive()) PositionCost(bubbleHalfWidth);
}

void TextOptionBubble::PositionCost(float bubbleHalfWidth) {
    // Two cards don't cover one another.
    const Vector2 goal(GetCostSize().x, std::min(GetCostSize().y, SizeFor(RoomTaken()).y + RowGap / 2));
    costBubbleRenderer->size = Blend(costBubbleRenderer->size, goal, bubbleSpeed * Clock::FrameTime());
    // Taken from the size drawn now, not from the goal, so that icon and text keep to the left
    // edge while the bubble is still changing size.
    const float half = costBubbleRenderer->Bounds().extents.x;
    const float iconPlace = COST_ICON_MARGAIN - half + costIconOffset;
    costBubbleIcon->SetLocalPosition({iconPlace, 0, 0});
    costText->SetLocalPosition({iconPlace + costIconWidth + COST_TEXT_MARGAIN, 0, 0});
    // Adding half keeps the left edge in place while the width changes. At its full width of 2.5,
    // beside a half width of 2, the middle is at 3.75 and the right edge at 5, as ReachRight says.
    costBubble->SetLocalPosition(Vector3(bubbleHalfWidth * CostOverlap + half + COST_MARGIN, 0, 0));
}

void TextOptionBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    const float half = SizeFor(RoomTaken()).x / 2;
    const float middle = rootTextbubble ? rootTextbubble->GetAnswersMiddle() : GetTargetPosition().x;
    // Centres the whole row instead of the text. With 3.8 on the left and 5 on the right the
    // bubble moves by -0.6, and the row reaches 4.4 to either side of the middle.
    object->SetPosition({middle + (ReachLeft(half) - ReachRight(half)) / 2, GetTargetPosition().y + bubbleHalfHeight + targetAddedHeight, 0});
}

// ---- Choosing. ----

bool TextOptionBubble::ProcessTouch(const Vector3& origin, const Vector3& direction) {
    float distance = 0;
    // A miss deselects, so each tap has to be offered to all answers: highlighting one doesn't
    // clear the others.
    if (!collider->Bounds().HitBy(origin, direction, distance)) {
        DeselectThisOption();
        return false;
    }
    if (highlighted) {
        SelectThisOption();
    } else {
        HighlightThisOption();
    }
    return true;
}

void TextOptionBubble::HighlightThisOption() {
    if (highlighted) return;
    highlighted = true;
    selectArrow->SetActive(true);
    AudioManager::PlaySound(touchSound);
    // The description of another answer would be taken for this one's.
    const std::string& told = descriptionText.empty() ? questionText : descriptionText;
    // Compared first, so that the question's bubble isn't changed to the text it already has.
    if (rootTextbubble && rootTextbubble->GetText() != told) rootTextbubble->ChangeBubbleText(told);
    HapticsController::PerformHaptic(0.5f);
}

void TextOptionBubble::SelectThisOption() {
    // Works without a highlight, as ControllerConfirm calls it directly. The flag is set before
    // any listener runs, so a choice can't be made twice.
    if (selected || state == BubbleState::Closing) return;
    selected = true;
    DialogManager::CloseDialogOptionTutorial();
    // Before the dialog goes on, so that what it adds comes next.
    optionSelectAction(optionIndex);
    // This copy keeps the event alive while it is raised, even if a listener replaces the member.
    // The pointer isn't checked, so Init must be given an event.
    const std::shared_ptr<Event<>> event = endTriggerEvent;
    event->Raise();
    AudioManager::PlaySound(selectSound);
    HapticsController::PerformHaptic(1.5f);
    Close();
}

void TextOptionBubble::DeselectThisOption() {
    // The question's bubble keeps showing this answer's description until another highlight
    // changes it.
    highlighted = false;
    selectArrow->SetActive(false);
}

REGISTER_COMPONENT(TextOptionBubble,
                   FIELDS(SELECT_ARROW_MARGIN, ICON_MARGIN, COST_MARGIN, COST_BUBBLE_BASE_SIZE, COST_ICON_MARGAIN, COST_TEXT_MARGAIN, SELECT_COLOR))
