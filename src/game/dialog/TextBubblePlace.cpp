#include "game/dialog/TextBubble.h"

#include <cmath>
#include <limits>

#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/characters/npc/MovingDialog.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/camera/RoomView.h"
#include "game/core/entities/Entity.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/hud/HudController.h"

// Where the bubble lies, and what it makes way for.

static constexpr float LegLength = 0.4f;
static constexpr size_t MostRows = 4;
/// Seconds for which it stays on a side of its speaker: in the middle of a fight it would be thrown to and fro.
static constexpr float TurnPause = 1;
static constexpr float SideArrowMargin = 0.5f;
/// A speaker keeps so far from the edges of the view.
static constexpr float RoomForSpeaker = 1;
/// How far to either side of the player a wide screen shows the world.
static constexpr float WideReach = 9;
/// How fast it goes to a better place.
static constexpr float MoveSpeed = 10;

namespace {
/// What was said last by each of those who have spoken, in this order.
struct Turn {
    Ref<Object> speaker;
    Ref<TextBubble> bubble;
};
}
static SceneValue<std::vector<Turn>> turns;

void TextBubble::TakeTurn() {
    for (const Turn& each : turns) {
        if (each.speaker == target && each.bubble && each.bubble != this && each.bubble->isAsynch) each.bubble->AsynchCloseEarly();
    }
    std::erase_if(turns, [this](const Turn& each) { return !each.speaker || each.bubble == this || (each.speaker == target && !each.bubble); });
    turns.push_back({target, this});
}

Vector3 TextBubble::GetTargetPosition() { return target->Position(); }

float TextBubble::GetTargetBubbleHeight() {
    const Ref<TextBubble> below = target->Get<TextBubble>();
    return below ? below->GetBubbleHalfHeight() + ABOVE_TARGET_MARGIN / 2 : ABOVE_TARGET_MARGIN;
}

static Ref<Object> WhoIs(const Ref<Object>& voice) {
    const Ref<Entity> entity = voice->GetAbove<Entity>();
    return entity ? entity->object : voice;
}

static bool IsWalking(const Ref<Object>& who) {
    const Ref<Body> body = who->Get<Body>();
    const Ref<MovingDialog> walker = who->Get<MovingDialog>();
    return (body && body->velocity.Length() > 0.2f) || (walker && walker->currentMoveVector != Vector2());
}

static bool CanBeSeen(const Ref<Object>& who) {
    const Ref<SpriteRenderer> looks = who->GetBelow<SpriteRenderer>();
    return looks && looks->IsEnabled() && looks->sprite && looks->color.a > 0.1f;
}

/// Whom a bubble should leave free, from his feet to his hair, which is no higher than this over his voice.
static Rect BodyOf(const Ref<Object>& speaker, float hair) {
    const Vector2 voice = speaker->Position();
    const Ref<SpriteRenderer> looks = WhoIs(speaker)->GetBelow<SpriteRenderer>();
    if (!looks) return {voice.x - 0.4f, voice.y - 0.3f, 0.8f, 1.4f};
    // Pictures of people have room around them.
    const Box picture = looks->Bounds();
    const float foot = picture.Lowest().y + 0.25f, width = 0.85f * picture.extents.x / 2;
    return {picture.center.x - width, foot, 2 * width, std::max(0.0f, std::min(picture.Highest().y - 0.35f, voice.y + hair) - foot)};
}

static float VisibleHeight() { return SceneCamera::GetRealWorldScreenHeight() - 2 * GameController::GetRealHudOffset(); }

BubblePlace TextBubble::LookAround(float targetAddedHeight) {
    BubblePlace around;
    const Vector2 speaker = GetTargetPosition();
    around.size = SizeFor(room);
    around.answers = RoomForAnswers();
    around.speaker = BodyOf(target, targetAddedHeight - (ignoreTargetWhenKeepingBubbleInCamera ? BubblePlace::TailLength : 0));
    around.over = speaker.y + targetAddedHeight;
    around.under = around.speaker.y - BubblePlace::TailLength;
    around.speaker.y += LegLength;
    around.speaker.height = std::max(0.0f, around.speaker.height - LegLength);
    around.hasTail = static_cast<bool>(arrow);
    // A text without a speaker has nobody to make room for.
    if (!around.hasTail && !CanBeSeen(WhoIs(target))) around.speaker = {around.speaker.Center().x, around.speaker.Center().y, 0, 0};
    // The bubble of a walking speaker moves along: it isn't placed beside him, where it would cover everybody he passes.
    around.isWalking = IsWalking(WhoIs(target));
    around.canStandBeside = around.hasTail && sideArrowSprite && !around.isWalking;
    around.tailMargin = ARROW_MARGINS;
    around.tailMarginBeside = SideArrowMargin;
    around.canViewRise = CanViewRise();
    LookAtScreen(around);
    LookAtOthers(around);
    return around;
}

void TextBubble::LookAtScreen(BubblePlace& around) {
    const Vector2 speaker = GetTargetPosition();
    const Vector2 screen(SceneCamera::GetRealWorldScreenWidth(), SceneCamera::GetRealWorldScreenHeight());
    Vector2 middle = mainCamera->Position();
    const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer;
    // What is read is still there when the camera has got to where it's going, and back from answers that have raised it.
    if (!isAsynch && rig && rig->target) middle += Vector2(rig->targetPos - rig->Position());
    if (around.canViewRise) middle.y = GetUsualView();
    // Inside a room its walls have a say.
    if (const float lean = GetLean(); lean != 0 && rig && rig->offset.x == 0) middle.x = ScenePlayer::player->Position().x + lean;
    const float pixel = screen.y / static_cast<float>(Screen::Height());
    const Vector2 reach = screen / 2 - Vector2(SCREEN_MARGIN, SCREEN_MARGIN) * pixel;
    around.view = {middle.x - reach.x, middle.y - reach.y, 2 * reach.x, 2 * reach.y};
    if (manuallyPositionBubble) around.view = {speaker.x - 1000, around.view.y, 2000, around.view.height};
    if (const Ref<HudController> hud = GameController::hudController) {
        const Rect hearts = hud->OnScreen();
        const Vector2 corner = middle - screen / 2;
        around.hearts = {corner.x + hearts.x * pixel, corner.y + hearts.y * pixel, hearts.width * pixel, hearts.height * pixel};
        // What lies behind the open bag can't be read.
        if (hud->IsShowInventory()) around.view.height = std::min(around.view.height, corner.y + hud->BagOnScreen().y * pixel - around.view.y);
    }
    around.isSpeakerNear =
        SceneCamera::IsPointInCamera(Vector3(speaker), -MAX_OFFSCREEN_DISTANCE) && (keepBubbleInCameraVertically || std::abs(speaker.y - middle.y) < reach.y);
}

void TextBubble::LookAtOthers(BubblePlace& around) {
    const Ref<Object> speaker = WhoIs(target);
    const Ref<Object> hero = ScenePlayer::player ? ScenePlayer::player->object : nullptr;
    const auto body = [this](const Ref<Object>& person) { return BodyOf(person, ABOVE_TARGET_MARGIN - BubblePlace::TailLength); };
    if (hero && !speaker->IsInside(hero)) around.hero = body(hero);

    std::vector<Ref<Object>> people;
    // Once it lies somewhere, it doesn't dodge those who walk by, nor those whom its speaker passes.
    if (!IsPlaced() || !IsWalking(speaker)) {
        const Rect seen = around.Seen();
        const auto add = [&](const Ref<Object>& each) {
            // Most of a scene's people are somewhere else.
            if (Distance(Vector2(each->Position()), seen.Center()) > seen.width + seen.height) return;
            if (each != speaker && !(IsPlaced() && IsWalking(each)) && CanBeSeen(each)) people.push_back(each);
        };
        for (const Ref<PersistentDialog>& each : Object::FindAll<PersistentDialog>()) add(each->object);
        for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) add(each->object);
    }
    for (const Ref<Object>& each : people) {
        if (const Rect place = body(each); around.Seen().Contains(place.Center())) around.people.push_back(place);
    }
    bool isEarlier = true;
    for (const auto& [person, words] : turns) {
        if (words == this) isEarlier = false;
        if (!words || words == this || !words->IsPlaced() || words->state == BubbleState::Closing) continue;
        // What is called out makes way for what is read, and each for what was there before.
        if (words->isAsynch == isAsynch ? isEarlier : isAsynch) around.words.push_back(words->place);
    }
}

void TextBubble::ChooseSpot(BubblePlace& around) {
    if (state == BubbleState::Closing) return;
    if (IsPlaced()) {
        const bool mayTurn = !IsWalking(WhoIs(target)) && !(ScenePlayer::player && IsWalking(ScenePlayer::player->object));
        MoveTo(around.Find(&spot, mayTurn));
    } else {
        spot = around.Find();
    }
    if (state == BubbleState::Opening && addBubbleHeights.empty()) TryNarrower(around);
    // What is only called out doesn't disturb somebody who reads.
    if (isAsynch && DialogManager::currentTextBubble && !around.IsGood(spot)) AsynchCloseEarly();
}

void TextBubble::TryNarrower(BubblePlace& around) {
    if (hasTriedNarrower || around.IsGood(spot)) return;
    hasTriedNarrower = true;
    const Vector2 wholeRoom = room;
    const size_t usual = textObject->lineContainers.size();
    size_t best = usual;
    for (size_t rows = usual + 1; rows <= MostRows && !around.IsGood(spot); ++rows) {
        room.x = 0;
        BreakIntoRows(rows);
        BubblePlace narrower = around;
        narrower.size = SizeFor(room);
        const BubblePlace::Spot found = narrower.Find();
        if (!narrower.IsBetter(found, around, spot)) continue;
        around = narrower;
        spot = found;
        best = rows;
    }
    room = {0, wholeRoom.y};
    BreakIntoRows(best);
    if (best == usual) room = wholeRoom;
}

void TextBubble::MoveTo(const BubblePlace::Spot& better) {
    if (better.side != spot.side) {
        if (hasTurned) return;
        Begin(hasTurned, TurnPause);
    }
    spot = better;
}

void TextBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    if (!mainCamera) return;
    const Vector2 speaker = GetTargetPosition();
    BubblePlace around = LookAround(targetAddedHeight);
    ChooseSpot(around);
    mouth = around.speaker.Center().y;
    const Rect goal = around.Lay(spot);
    const Vector2 way = Vector2(goal.x, goal.y) - speaker;
    fromSpeaker = IsPlaced() ? Blend(fromSpeaker, way, Clamp01(MoveSpeed * Clock::FrameTime())) : way;
    place = around.Keep({speaker.x + fromSpeaker.x, speaker.y + fromSpeaker.y, goal.width, goal.height});

    // It grows from its tail.
    const Rect whole{place.x, place.y, around.size.x, around.size.y};
    const Vector2 tail = around.Tail(spot.side, whole);
    const Vector2 half(std::min(GetBubbleHalfWidth(), place.width / 2), std::min(bubbleHalfHeight, around.size.y / 2));
    object->SetPosition(
        {std::clamp(tail.x, whole.x + half.x, whole.x + whole.width - half.x), std::clamp(tail.y, whole.y + half.y, whole.y + whole.height - half.y), 0});
    // After the bubble has moved, for what the camera follows lies on it.
    LeadView(around.canViewRise ? place.y + place.height : -std::numeric_limits<float>::infinity());
}

bool TextBubble::CanViewRise() {
    if (!keepBubbleInCameraVertically || isAsynch || RoomForAnswers() == Vector2() || !ScenePlayer::player) return false;
    // The camera would never catch up with a speaker who moves with it.
    if (target->IsInside(mainCamera->object)) return false;
    if (Distance(GetTargetPosition(), ScenePlayer::player->Position()) >= VisibleHeight() * 0.9f) return false;
    return !SceneCamera::cameraTargetChanged || cameraTarget;
}

float TextBubble::GetUsualView() { return ScenePlayer::player->Position().y + RoomView::heldAbovePlayer + SceneCamera::GetCameraAnimOffset(); }

float TextBubble::GetLean() {
    if (isAsynch || !arrow || !ScenePlayer::player || target->IsInside(mainCamera->object)) return 0;
    if (SceneCamera::cameraTargetChanged && !cameraTarget) return 0;
    const float way = GetTargetPosition().x - ScenePlayer::player->Position().x;
    const float reach = SceneCamera::GetRealWorldScreenWidth() / 2 - RoomForSpeaker;
    // The view doesn't move for a speaker who is out of sight on the widest screen too, and never loses the player.
    if (std::abs(way) <= reach || std::abs(way) > WideReach) return 0;
    return std::copysign(std::min(std::abs(way) - reach, reach), way);
}

void TextBubble::LeadView(float top) {
    const float reach = VisibleHeight() / 2, lean = GetLean();
    if (lean == 0 && (!ScenePlayer::player || top <= GetUsualView() + reach)) return RemoveCameraTarget();
    const Vector3 goal(ScenePlayer::player->Position().x + lean, std::max(top - reach, GetUsualView()) - SceneCamera::GetCameraAnimOffset(), 0);
    if (!cameraTarget) cameraTarget = Instantiate(GameController::cameraTargetPrefab, goal, {}, object);
    cameraTarget->SetPosition(goal);
    // Another bubble that has just gone has given the camera back to the player.
    if (!SceneCamera::cameraTargetChanged) SceneCamera::SetCameraTarget(cameraTarget);
}

void TextBubble::RemoveCameraTarget() {
    if (cameraTarget) cameraTarget->Destroy();
    cameraTarget = nullptr;
}

bool TextBubble::AreWordsAt(const Rect& onScreen) {
    const auto reaches = [&onScreen](const Ref<TextBubble>& each) {
        if (!each) return false;
        const Rect words = each->OnScreen();
        return words.y + words.height > onScreen.y && words.y < onScreen.y + onScreen.height && words.x < onScreen.x + onScreen.width &&
               words.x + words.width > onScreen.x;
    };
    return std::ranges::any_of(turns, [&reaches](const Turn& each) {
        return each.bubble && each.bubble->IsPlaced() && (reaches(each.bubble) || std::ranges::any_of(each.bubble->addBubbleHeights, reaches));
    });
}

void TextBubble::PositionArrow(float bubbleHalfWidth, float bubbleHalfHeight) {
    const Vector3 middle = bubble->Position();
    const bool arrowOnTop = spot.side == BubblePlace::Side::Under;
    if (IsBeside()) {
        const float away = bubbleHalfWidth + ARROW_OFFSET;
        arrow->SetPosition({middle.x + (spot.side == BubblePlace::Side::Left ? away : -away),
                            BubblePlace::OnEdge(mouth, middle.y, bubbleHalfHeight - SideArrowMargin), middle.z});
    } else {
        const float away = bubbleHalfHeight + ARROW_OFFSET;
        arrow->SetPosition(
            {BubblePlace::OnEdge(GetTargetPosition().x, middle.x, bubbleHalfWidth - ARROW_MARGINS), middle.y + (arrowOnTop ? away : -away), middle.z});
    }
    arrow->SetScale({1, arrowOnTop ? -1.0f : 1.0f, 1});
    if (mainCamera) CheckCornerArrowSprite(mainCamera->WorldToViewport(GetTargetPosition()));
}

void TextBubble::PositionNextIcon(float bubbleHalfWidth, float bubbleHalfHeight) {
    const Vector3 middle = bubble->Position();
    next->SetPosition({middle.x + bubbleHalfWidth - NEXT_MARGINS_X, middle.y - bubbleHalfHeight + NEXT_MARGINS_Y, 0});
}

void TextBubble::CheckCornerArrowSprite(const Vector3& targetViewportPoint) {
    if (!arrowRenderer) return;
    if (IsBeside()) {
        arrowRenderer->sprite = sideArrowSprite;
        arrowRenderer->flipX = spot.side == BubblePlace::Side::Left;
        return;
    }
    const bool isRight = targetViewportPoint.x > 1 - DOWN_ARROW_MARGIN;
    const bool isLeft = targetViewportPoint.x < DOWN_ARROW_MARGIN;
    arrowRenderer->sprite = cornerArrowSprite && (isRight || isLeft) ? cornerArrowSprite : originalArrowSprite;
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
