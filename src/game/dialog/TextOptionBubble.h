#pragma once

#include "game/dialog/TextBubble.h"
#include "game/dialog/TextOptionChoice.h"

class BoxCollider;

/// An answer, stacked on its question or on the answer below. The first tap highlights it, the second one chooses it.
///
/// Besides a bubble's own children its object has "SelectArrow", "IconBubble" with "Icon" and "ArmorStats"
/// ("MaxDamageText", "ChanceBlockText"), and "CostBubble" with "Icon" and "CostText".
class TextOptionBubble : public TextBubble {
    COMPONENT(TextOptionBubble, TextBubble)
public:
    float SELECT_ARROW_MARGIN = 0.4f;
    float ICON_MARGIN = 0.7f;
    float COST_MARGIN = 0.9f;
    float COST_BUBBLE_BASE_SIZE = 1;
    float COST_ICON_MARGAIN = 0.6f;
    float COST_TEXT_MARGAIN = 0.1f;
    Color SELECT_COLOR{0.392f, 1, 1};

    bool highlighted = false;
    bool selected = false;

    using TextBubble::Init;
    /// Its letters grow with the player's setting up to `textScale`, or as far as he likes.
    void Init(const TextOptionChoice& aChoice, Ref<Object> aTarget, const std::shared_ptr<Event<>>& aEndTriggerEvent, const Listener<int>& aOptionSelectAction,
              float textScale = -1);
    /// The room that an answer takes among others, with icon and price.
    Vector2 MeasureRow(const TextOptionChoice& aChoice, float textScale);
    /// Whether the ray of a tap has met it.
    bool ProcessTouch(const Vector3& origin, const Vector3& direction);
    void HighlightThisOption();
    void SelectThisOption();
    void DeselectThisOption();
    void ControllerSelect() { HighlightThisOption(); }
    void ControllerDeselect() { DeselectThisOption(); }
    void ControllerConfirm() { SelectThisOption(); }
    /// The question.
    Ref<TextBubble> GetRootTextBubble() const;

    void FirstFrame() override;
    void Frame() override;

protected:
    /// Icon and price need room beside the text.
    float GetMaxWidth() override;
    /// The question's bubble looks for a place for them all.
    void MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) override;

private:
    void ShowSideParts(const TextOptionChoice& aChoice, float textScale);
    void ShowIcon(const TextOptionChoice& aChoice);
    void ShowCost(int aCost);
    // How far the whole row reaches from the middle of a text so wide.
    float ReachLeft(float bubbleHalfWidth) const;
    float ReachRight(float bubbleHalfWidth) const;
    Vector2 GetCostSize() const;
    void PositionSideParts(float bubbleHalfWidth);
    void PositionCost(float bubbleHalfWidth);

    Color originalColor{1, 1, 1};
    std::string descriptionText;
    std::string questionText;
    Listener<int> optionSelectAction;
    int optionIndex = 0;
    Ref<TextBubble> rootTextbubble;
    /// What icon and armour take on the left of the text.
    float iconRoom = 0;
    Ref<AudioClip> touchSound;
    Ref<AudioClip> selectSound;
    Ref<BoxCollider> collider;
    Ref<Object> selectArrow;
    Ref<Object> iconBubble;
    Ref<Object> costBubble;
    Ref<Object> costBubbleIcon;
    Ref<SpriteText> costBubbleText;
    Ref<SpriteRenderer> costBubbleRenderer;
    Ref<Object> costText;
    float costIconOffset = 0.1f;
    float costIconWidth = 0;
};
