/*
 * Cuts one row of pictures into named expressions and picks the picture that suits where the face
 * looks. Init must run before the dictionary is used, so SetActive, Disabled and the expression
 * setters call it themselves. A change of look, body direction or expression goes to UpdateLook,
 * which starts the Look routine: closed eyes, perhaps a pop picture, then the settled one. These
 * steps set currentSprite, and LateFrame puts it on the renderer while the face is active. The
 * animating flag keeps a second blink from starting during the first.
 */
#include "game/characters/npc/NPCExpressionController.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"

void NPCExpressionController::Init() {
    // The flag is cleared before the work, because SetExpressionImmediate at the end calls Init
    // again.
    if (!std::exchange(initOnce, false)) return;
    const auto take = [this](size_t from, size_t count) {
        std::vector<Ref<Sprite>> sprites(count);
        // Places beyond the end of the row stay null, so a short last block is not read past its
        // end.
        for (size_t i = 0; i < count && from + i < expressionSprites.size(); ++i) sprites[i] = expressionSprites[from + i];
        return sprites;
    };
    const auto looks = static_cast<size_t>(directions);
    // With 3 directions and pop frames a block is 6 long: pictures 0 to 2 are closed eyes, 3 to 5
    // idle popping, 6 to 8 idle settled, and 9 to 14 belong to the first name.
    const size_t block = hasPopFrames ? looks * 2 : looks;
    eyesClosedExpression = {take(0, looks), "eyesClosed", {}, false};
    expressionDictionary[eyesClosedExpression.name] = eyesClosedExpression;
    for (size_t i = 0; looks + i * block < expressionSprites.size(); ++i) {
        Expression expression{take(looks + i * block, block), "idle", {}, hasPopFrames};
        if (i > 0) {
            // A block without a name ends the reading. Settings may be fewer than names; the
            // remaining expressions keep the defaults.
            if (i > expressionNames.size()) break;
            expression.name = expressionNames[i - 1];
            if (i <= expressionSettings.size()) expression.settings = expressionSettings[i - 1];
        }
        expressionDictionary[expression.name] = expression;
    }
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    SetExpressionImmediate("idle");
}

void NPCExpressionController::FirstFrame() { Init(); }

void NPCExpressionController::Disabled() {
    // If the flag stayed set, UpdateLook would not start a blink again.
    Init();
    // The face may have been in the middle of a blink.
    if (std::exchange(animating, false)) SettleSprite();
}

void NPCExpressionController::LateFrame() {
    // Set anew each frame, so a picture that something else put on the same renderer is replaced.
    if (active && currentSprite) Show(currentSprite);
}

void NPCExpressionController::Show(Ref<Sprite> sprite) {
    if (!renderer) renderer = Get<SpriteRenderer>();
    if (!renderer && object->Parent()) renderer = object->Parent()->Get<SpriteRenderer>();
    if (renderer) renderer->sprite = sprite;
}

void NPCExpressionController::SetActive(bool aActive) {
    Init();
    active = aActive;
    if (active) {
        SettleSprite();
        Show(currentSprite);
    } else if (removeSpriteOnDisable) {
        Show(nullptr);
    }
}

// ---- Expressions. ----

bool NPCExpressionController::HasExpression(const std::string& expression) {
    Init();
    return expressionDictionary.contains(expression);
}

bool NPCExpressionController::ChangeExpression(const std::string& expression) {
    // An unknown name leaves the present expression as it is. Otherwise just the name changes
    // here, and the caller decides between a blink and settling at once.
    if (expression == currentExpression || !HasExpression(expression)) return false;
    currentExpression = expression;
    return true;
}

void NPCExpressionController::SetExpression(const std::string& expression) {
    Init();
    if (ChangeExpression(expression)) UpdateLook(true);
}

void NPCExpressionController::SetExpressionImmediate(const std::string& expression) {
    Init();
    if (ChangeExpression(expression)) SettleSprite();
}

void NPCExpressionController::SetSprite(const std::vector<Ref<Sprite>>& sprites, bool settled) {
    // The scales of this object and its parent go into the look, so that a face mirrored by a
    // negative x swaps left and right.
    const Vector3 scale = object->Parent() ? GameTools::MultipleVectors(object->Scale(), object->Parent()->Scale()) : object->Scale();
    const int look = GetLookDirection(GameTools::MultipleVectors(lookPos, scale));
    DoLogicOnSetSprite(look);
    if (look < 0) {
        // The back of the head is not part of the block. Without a pop picture of its own it shows
        // the plain one.
        const bool pops = !settled && additionalSprites.backOfHeadPopSprite;
        currentSprite = pops ? additionalSprites.backOfHeadPopSprite : additionalSprites.backOfHeadSprite;
        return;
    }
    // With 3 directions, look 2 is place 2 while popping and place 5 when settled. A place the
    // block lacks gives no picture.
    const auto place = static_cast<size_t>(look + (settled ? directions : 0));
    currentSprite = place < sprites.size() ? sprites[place] : nullptr;
}

void NPCExpressionController::SettleSprite() {
    if (currentExpression.empty()) return;
    const Expression& expression = expressionDictionary[currentExpression];
    // A block without pop pictures has a single half, so its lasting pictures are read from the
    // first one.
    SetSprite(expression.sprites, expression.HasPopFrames());
}

// ---- Looking. ----

void NPCExpressionController::SetLookTarget(Ref<Object> newTarget) {
    if (newTarget == target) return;
    target = newTarget;
    UpdateLook(false);
}

void NPCExpressionController::SetBodyDirection(DirectionEnum aDirection) {
    if (std::exchange(bodyDirection, aDirection) != aDirection) UpdateLook(false);
}

void NPCExpressionController::SetForceBodyDirection(DirectionEnum aDirection) {
    forceDirection = aDirection;
    // The forced direction is stored as the body's own too, so it remains after the force is
    // lifted with None.
    if (aDirection != DirectionEnum::None) SetBodyDirection(aDirection);
}

// This look holds until Frame works it out anew.
void NPCExpressionController::SetFirstFrameScaling(const Vector3& aScale) { lookPos = GameTools::MultipleVectors(FindLook(), aScale); }

Vector3 NPCExpressionController::FindLook() const {
    if (target && lookAtTarget) return (target->Position() - Position()).Normalized();
    // Straight ahead depends on the body only with 7 directions; the others look down.
    if (directions != 7) return {0, -1};
    switch (GetBodyDirection()) {
        case DirectionEnum::Left: return {-1, 0};
        case DirectionEnum::Right: return {1, 0};
        case DirectionEnum::Up: return {0, 1};
        default: return {0, -1};
    }
}

void NPCExpressionController::Frame() {
    if (!target || currentExpression.empty() || expressionDictionary[currentExpression].settings.disableLookDirection) return;
    lookPos = FindLook();
    // Compares picture places, not positions, so small movements cause no blink. With 3 directions
    // and a threshold of 0.5, going from (0.4, -0.9) to (0.6, -0.8) changes place 1 to 2 and
    // blinks.
    if (GetLookDirection(lookPos) != GetLookDirection(lastLookPos)) UpdateLook(false);
    lastLookPos = lookPos;
}

void NPCExpressionController::UpdateLook(bool pop) {
    // A face that isn't running settles at once, without the routine. During a blink nothing new
    // is started, since its last step uses the look and expression of that moment.
    if (!IsRunning()) return SettleSprite();
    if (!animating) Look(pop);
}

Routine NPCExpressionController::Look(bool pop) {
    animating = true;
    // The flag is already set, so changes made during this wait share the one blink.
    co_await Seconds(0.01f);
    if (currentExpression.empty()) SetExpressionImmediate("idle");
    // Another one may have been set while the eyes were closed.
    if (!expressionDictionary[currentExpression].settings.disableBlink) {
        SetSprite(eyesClosedExpression.sprites, false);
        co_await Seconds(eyesClosedTime);
    }
    // The expression is looked up anew after each wait, as it may have changed meanwhile.
    if (pop && expressionDictionary[currentExpression].HasPopFrames()) {
        SetSprite(expressionDictionary[currentExpression].sprites, false);
        co_await Seconds(popTime);
    }
    SettleSprite();
    animating = false;
}

// Places count from left to right. The threshold is how far x, or y for a body turned sideways,
// must go before the look leaves the middle.
int NPCExpressionController::GetLookDirection(const Vector3& aLookPos) {
    const auto [x, y, z] = aLookPos;
    const float t = lookUpdateThreshold;
    switch (directions) {
        case 2: return x > 0 ? 1 : 0;
        case 3:
            // A look upwards has no middle picture and goes to a side, the left one when x is 0.
            if (y >= 0) return x <= 0 ? 0 : 2;
            return x < -t ? 0 : x > t ? 2 : 1;
        case 5:
            // With a threshold of 0.5 the outer pictures begin at 0.75: (0.6, -0.8) gives 3, and
            // (0.8, -0.6) gives 4.
            if (x < -1.5f * t) return 0;
            if (x > 1.5f * t) return 4;
            if (y >= 0) return x < 0 ? 1 : 3;
            return x < -t ? 1 : x > t ? 3 : 2;
        case 7: break;
        default:
            // Reported once, since this is asked again frame after frame.
            if (std::exchange(showErrorOnce, false)) {
                Log::Error("ERROR: NPCExpressionController has no logic for " + std::to_string(directions) + " directions!");
            }
            return 1;
    }
    // Up left, left, down left, down, down right, right, up right.
    switch (GetBodyDirection()) {
        // The body limits the look: turned left it reaches 0 to 2, right 4 to 6, down 2 to 4. A
        // target up and to the right at (0.6, 0.8) gives a body turned left place 0, the nearest
        // it has.
        case DirectionEnum::Left:
            if (x >= 0) return y <= 0 ? 2 : 0;
            return y < -t ? 2 : y > t ? 0 : 1;
        case DirectionEnum::Right:
            if (x <= 0) return y <= 0 ? 4 : 6;
            return y < -t ? 4 : y > t ? 6 : 5;
        case DirectionEnum::Down:
            if (y >= 0) return x <= 0 ? 2 : 4;
            return x < -t ? 2 : x > t ? 4 : 3;
        default:
            // Seen from behind, a look down goes to a side, and one nearly straight up gives the
            // back of the head.
            if (y < 0) return x <= 0 ? 0 : 6;
            return x < -t ? 0 : x > t ? 6 : -1;
    }
}

REGISTER_RECORD(NPCExpressionController::ExpressionSetting, FIELDS(disableLookDirection, disableBlink))
REGISTER_RECORD(NPCExpressionController::AdditionalSprites, FIELDS(backOfHeadSprite, backOfHeadPopSprite))
REGISTER_COMPONENT(NPCExpressionController,
                   FIELDS(controllerName, expressionSprites, expressionNames, expressionSettings, additionalSprites, directions, eyesClosedTime, popTime,
                          active, hasPopFrames, removeSpriteOnDisable, lookAtTarget, lookUpdateThreshold, bodyDirection, forceDirection),
                   OPERATIONS(SetExpression, SetExpressionImmediate, SetIdle, SetActive))
