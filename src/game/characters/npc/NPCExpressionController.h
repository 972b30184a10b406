#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class Sprite;
class SpriteRenderer;

/// Draws a face that looks at someone, blinks, and changes its expression.
///
/// All its pictures stand in one row: closed eyes for each way of looking, then a block for each expression, "idle" first.
/// A block holds the pictures that pop up for a moment, where there are such, and those that stay.
class NPCExpressionController : public Component {
    COMPONENT(NPCExpressionController, Component)
public:
    enum class DirectionEnum { None, Left, Right, Up, Down };

    struct ExpressionSetting {
        RECORD(ExpressionSetting)
        bool disableLookDirection = false;
        bool disableBlink = false;
    };
    struct AdditionalSprites {
        RECORD(AdditionalSprites)
        Ref<Sprite> backOfHeadSprite;
        Ref<Sprite> backOfHeadPopSprite;
    };
    struct Expression {
        std::vector<Ref<Sprite>> sprites;
        std::string name;
        ExpressionSetting settings;
        bool hasPopFrames = false;

        bool HasPopFrames() const { return hasPopFrames; }
    };

    /// The name by which animations find this face, where a character has several.
    std::string controllerName;
    std::vector<Ref<Sprite>> expressionSprites;
    /// The names of the expressions after "idle".
    std::vector<std::string> expressionNames;
    std::vector<ExpressionSetting> expressionSettings;
    AdditionalSprites additionalSprites;
    /// Ways of looking: 2, 3, 5 or 7.
    int directions = 3;
    // Seconds.
    float eyesClosedTime = 0.1f;
    float popTime = 0.05f;
    /// The face shows on the renderer.
    bool active = false;
    bool hasPopFrames = true;
    bool initOnce = true;
    bool removeSpriteOnDisable = false;
    /// The face looks at its target. Otherwise it looks straight ahead.
    bool lookAtTarget = true;
    std::map<std::string, Expression> expressionDictionary;
    Expression eyesClosedExpression;
    /// One of the dictionary's names; empty before the first.
    std::string currentExpression;
    Ref<Sprite> currentSprite;
    /// What draws the face; on this object or its parent.
    Ref<SpriteRenderer> renderer;
    bool animating = false;
    Ref<Object> target;
    /// How far aside is still straight ahead.
    float lookUpdateThreshold = 0.5f;
    Vector3 lookPos;
    Vector3 lastLookPos;
    DirectionEnum bodyDirection = DirectionEnum::Down;
    /// Counts instead of the body's direction, while it is set.
    DirectionEnum forceDirection = DirectionEnum::None;
    bool showErrorOnce = true;

    void SetExpression(const std::string& expression);
    /// Changes the expression without a blink.
    void SetExpressionImmediate(const std::string& expression);
    void SetIdle() { SetExpression("idle"); }
    bool HasExpression(const std::string& expression);
    bool IsCurrentExpression(const std::string& aExpression) const { return !currentExpression.empty() && currentExpression == aExpression; }
    virtual void SetActive(bool aActive);
    /// The place of the picture for a way of looking; -1 is the back of the head.
    virtual int GetLookDirection(const Vector3& aLookPos);
    virtual void DoLogicOnSetSprite(int) {}
    void SetLookTarget(Ref<Object> newTarget);
    void SetLookAtTarget(bool aLookAtTarget) { lookAtTarget = aLookAtTarget; }
    void UpdateLookThreshold(float aValue) { lookUpdateThreshold = aValue; }
    void SetBodyDirection(DirectionEnum aDirection);
    void SetForceBodyDirection(DirectionEnum aDirection);
    DirectionEnum GetBodyDirection() const { return forceDirection != DirectionEnum::None ? forceDirection : bodyDirection; }
    /// For a state whose picture is mirrored or squashed.
    void SetFirstFrameScaling(const Vector3& aScale);
    /// Blinks, and with `pop` shows the expression anew.
    void UpdateLook(bool pop);

    void FirstFrame() override;
    void Frame() override;
    void LateFrame() override;
    void Disabled() override;

private:
    void Init();
    void Show(Ref<Sprite> sprite);
    /// False when nothing changes.
    bool ChangeExpression(const std::string& expression);
    /// Picks the picture for the present look, from the second half of a block when it is a settled one.
    void SetSprite(const std::vector<Ref<Sprite>>& sprites, bool settled);
    void SettleSprite();
    Vector3 FindLook() const;
    Routine Look(bool pop);
};
