#include "game/dialog/TextOptionBubble.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"

/// Pixels between a price and the screen's side.
static constexpr float PriceMargin = 4;

void TextOptionBubble::Init(const TextOptionChoice& aChoice, Ref<Object> aTarget, const std::shared_ptr<Event<>>& aEndTriggerEvent,
                            const Listener<int>& aOptionSelectAction) {
    Init(aChoice.text, aTarget, -1, aEndTriggerEvent, nullptr);
    optionSelectAction = aOptionSelectAction;
    optionIndex = aChoice.choiceID;
    originalColor = bubbleRenderer->color;
    collider = Get<BoxCollider>();
    touchSound = DialogManager::optionTouchSound;
    selectSound = DialogManager::optionSelectSound;
    selectArrow = object->Child("SelectArrow");
    tapAgainText = object->Child("TapAgainTextCanvas");
    DeselectThisOption();
    ShowIcon(aChoice);
    ShowCost(aChoice.cost);
    LeaveRoomForSideParts();
    rootTextbubble = GetRootTextBubble();
    if (rootTextbubble) questionText = rootTextbubble->GetText();
    descriptionText = aChoice.description;
    DialogManager::CheckDialogOptionTutorial();
}

void TextOptionBubble::ShowIcon(const TextOptionChoice& aChoice) {
    iconBubble = object->Child("IconBubble");
    iconBubbleRenderer = iconBubble->Get<SpriteRenderer>();
    if (aChoice.icon) {
        iconBubble->Child("Icon")->Get<SpriteRenderer>()->sprite = aChoice.icon;
        iconBubble->SetActive(true);
    }
    iconBubbleHalfWidth = iconBubble->IsActive() ? iconBubbleRenderer->Bounds().extents.x + ICON_MARGIN : 0;

    const Ref<Object> armor = iconBubble->Child("ArmorStats");
    const bool isArmor = aChoice.armorChance >= 0 && aChoice.armorDefense >= 0;
    armor->SetActive(isArmor);
    if (!isArmor) return;
    armor->Child("MaxDamageText")->Get<SpriteText>()->SetText(Text::From(aChoice.armorDefense));
    // A tenth of a percent is as fine as anyone reads it.
    armor->Child("ChanceBlockText")->Get<SpriteText>()->SetText(Text::From(std::round(aChoice.armorChance * 1000) / 10));
}

void TextOptionBubble::ShowCost(int aCost) {
    costBubble = object->Child("CostBubble");
    costBubbleIcon = costBubble->Child("Icon");
    costIconWidth = costBubbleIcon->Get<SpriteRenderer>()->Bounds().Size().x;
    costBubbleRenderer = costBubble->Get<SpriteRenderer>();
    costBubbleText = costBubble->GetBelow<SpriteText>(true);
    costText = costBubble->Child("CostText");
    if (aCost < 0) return;
    costBubble->SetActive(true);
    costBubbleText->SetText(Text::From(aCost));
    costWidth = COST_TEXT_BASE_WIDTH;
}

void TextOptionBubble::LeaveRoomForSideParts() {
    sideWidth = iconBubbleHalfWidth;
    if (costBubble->IsActive()) sideWidth += costBubbleText->GetTextWidth() + costIconWidth + COST_BUBBLE_BASE_SIZE;
    if (sideWidth > 0) SetBubbleText(std::string(textString));
}

float TextOptionBubble::GetMaxWidth() {
    const float free = SceneCamera::GetRealWorldScreenWidth() - BUBBLE_MARGINS_X - sideWidth;
    return sideWidth > 0 ? std::min(Base::GetMaxWidth(), free) : Base::GetMaxWidth();
}

Ref<TextBubble> TextOptionBubble::GetRootTextBubble() const {
    Ref<TextBubble> below = target ? target->Get<TextBubble>() : nullptr;
    while (below.As<TextOptionBubble>()) below = below->target ? below->target->Get<TextBubble>() : nullptr;
    return below;
}

void TextOptionBubble::FirstFrame() {
    Base::FirstFrame();
    // It stands close on the one below, and takes its icon and price into the view with it.
    ABOVE_TARGET_MARGIN = 0.4f;
    manuallyPositionBubble = true;
}

void TextOptionBubble::Frame() {
    Base::Frame();
    if (!textObject) return;
    const float halfWidth = GetBubbleHalfWidth();
    PositionSideParts(halfWidth);
    PositionBubbleInScreen(halfWidth + iconBubbleHalfWidth + costBubbleHalfWidth);
    KeepPriceInView();
    bubbleRenderer->color = highlighted ? SELECT_COLOR : originalColor;
    collider->offset.x = bubble->LocalPosition().x;
    collider->size = {2 * halfWidth + 2, 2 * GetBubbleHalfHeight() + ABOVE_TARGET_MARGIN / 2 - 0.02f};
}

void TextOptionBubble::PositionSideParts(float bubbleHalfWidth) {
    const Vector3 middle = bubble->LocalPosition();
    iconBubble->SetLocalPosition(middle - Vector3(bubbleHalfWidth + ICON_MARGIN, 0, 0));
    selectArrow->SetLocalPosition(middle - Vector3(bubbleHalfWidth + iconBubbleHalfWidth + SELECT_ARROW_MARGIN, 0, 0));
    PositionCost(bubbleHalfWidth);
}

void TextOptionBubble::PositionCost(float bubbleHalfWidth) {
    costBubbleHalfWidth = 0;
    if (!costBubble->IsActive()) return;
    costWidth = costBubbleText->GetTextWidth();
    const Vector2 goal(costWidth + costIconWidth + COST_BUBBLE_BASE_SIZE, std::max(costBubbleRenderer->size.y, costBubbleText->GetTextSize()));
    costBubbleRenderer->size = Blend(costBubbleRenderer->size, goal, bubbleSpeed * Clock::FrameTime());
    costBubbleHalfWidth = costBubbleRenderer->Bounds().extents.x;

    const float iconPlace = COST_ICON_MARGAIN - costBubbleHalfWidth + costIconOffset;
    costBubbleIcon->SetLocalPosition({iconPlace, 0, 0});
    costText->SetLocalPosition({iconPlace + costIconWidth + COST_TEXT_MARGAIN, 0, 0});
    costBubble->SetLocalPosition(bubble->LocalPosition() + Vector3(bubbleHalfWidth * 0.8f + costBubbleHalfWidth + COST_MARGIN, 0, 0));
}

void TextOptionBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    object->SetPosition(Vector2(GetTargetPosition()) + Vector2(0, bubbleHalfHeight + targetAddedHeight));
}

void TextOptionBubble::PositionBubbleInScreen(float halfWidth) {
    if (!mainCamera) return;
    const float screen = static_cast<float>(Screen::Width());
    const float reach = std::min(halfWidth * screen / SceneCamera::GetRealWorldScreenWidth() + SCREEN_MARGIN, std::floor(screen / 2));
    PositionBubleToScreenXPoint(std::clamp(mainCamera->WorldToScreen(object->Position()).x, reach, screen - reach));
}

void TextOptionBubble::PositionBubleToScreenXPoint(float screenXPoint) {
    bubble->SetPosition({mainCamera->ScreenToWorld({screenXPoint, 0, 0}).x, bubble->Position().y, bubble->Position().z});
    PositionSideParts(GetBubbleHalfWidth());
}

void TextOptionBubble::KeepPriceInView() {
    if (!costBubble->IsActive() || !mainCamera) return;
    const auto edge = [this](const Ref<SpriteRenderer>& part, float side) {
        const Box bounds = part->Bounds();
        return mainCamera->WorldToScreen(bounds.center + Vector3(side * bounds.extents.x, 0, 0)).x;
    };
    const float missing = edge(costBubbleRenderer, 1) + PriceMargin - static_cast<float>(Screen::Width());
    // The icon has to be seen, too.
    const float free = edge(iconBubble->IsActive() ? iconBubbleRenderer : bubbleRenderer, -1);
    const float way = std::min(missing, free);
    if (way > 0) PositionBubleToScreenXPoint(mainCamera->WorldToScreen(bubble->Position()).x - way);
}

// ---- Choosing. ----

bool TextOptionBubble::ProcessTouch(const Vector3& origin, const Vector3& direction) {
    float distance = 0;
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
    if (rootTextbubble && rootTextbubble->GetText() != told) rootTextbubble->ChangeBubbleText(told);
    HapticsController::PerformHaptic(0.5f);
}

void TextOptionBubble::SelectThisOption() {
    if (selected || state == BubbleState::Closing) return;
    selected = true;
    // First, so that what it adds to the dialog comes next.
    optionSelectAction(optionIndex);
    const std::shared_ptr<Event<>> event = endTriggerEvent;
    event->Raise();
    AudioManager::PlaySound(selectSound);
    DialogManager::CloseDialogOptionTutorial();
    HapticsController::PerformHaptic(1.5f);
    Close();
}

void TextOptionBubble::DeselectThisOption() {
    highlighted = false;
    selectArrow->SetActive(false);
    if (tapAgainText) tapAgainText->SetActive(false);
}

REGISTER_COMPONENT(TextOptionBubble, FIELDS(SELECT_ARROW_MARGIN, ICON_MARGIN, COST_MARGIN, COST_BUBBLE_BASE_SIZE, COST_TEXT_BASE_WIDTH, COST_ICON_MARGAIN,
                                            COST_TEXT_MARGAIN, SELECT_COLOR))
