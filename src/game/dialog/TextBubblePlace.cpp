#include "game/dialog/TextBubble.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/MovingDialog.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/camera/RoomView.h"
#include "game/core/entities/Entity.h"
#include "game/core/player/FallenHero.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/FarVoice.h"
#include "game/dialog/SpriteText.h"
#include "game/dialog/WorthSeeing.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/hud/HudController.h"

// Where the bubble lies, and what it makes way for.

static constexpr float LegLength = 0.4f;
/// From where others stand to their hair, whatever kind of bubble makes way for them.
static constexpr float OthersHeight = 1.55f;
static constexpr size_t MostRows = 4;
/// Seconds for which it stays on a side of its speaker: in the middle of a fight it would be thrown to and fro.
static constexpr float TurnPause = 1;
static constexpr float SideArrowMargin = 0.5f;
/// All houses are higher, and all that has a face is lower.
static constexpr float HouseHeight = 4.6f;
/// A speaker keeps so far from the sides of the view, and so far with his feet from its upper and lower edge.
static constexpr float RoomForSpeaker = 1, RoomForHead = 1.4f, RoomForFeet = 0.6f;
/// Between the topmost answer and the hearts.
static constexpr float HeartsGap = 0.2f;
/// Seconds after the last words in which more of them belong to the same talk.
static constexpr float TalkPause = 0.5f;
/// Seconds for which words without a speaker in the picture stay once they are complete.
static constexpr float LeftBehindSeconds = 1;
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

namespace {
/// Where words have led the view, from its usual place, and when they did so last.
struct Lead {
    Vector2 way;
    float time = 0;
};
}
static SceneValue<Lead> lastLead;

void TextBubble::TakeTurn() {
    for (const Turn& each : turns) {
        if (each.speaker == target && each.bubble && each.bubble != this && each.bubble->isAsynch) each.bubble->AsynchCloseEarly();
    }
    std::erase_if(turns, [this](const Turn& each) { return !each.speaker || each.bubble == this || (each.speaker == target && !each.bubble); });
    turns.push_back({target, this});
    // Within a talk the view stays where it is as long as that will do: it would go to and fro with each question and each long line.
    ledBefore = Clock::Time() - lastLead.time < TalkPause ? lastLead.way : Vector2();
}

Vector3 TextBubble::GetTargetPosition() { return target->Position(); }

float TextBubble::GetTargetBubbleHeight() {
    const Ref<TextBubble> below = target->Get<TextBubble>();
    return below ? below->GetBubbleHalfHeight() + ABOVE_TARGET_MARGIN / 2 : ABOVE_TARGET_MARGIN;
}

static bool Meet(const Rect& a, const Rect& b) { return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height; }

static Ref<Object> WhoIs(const Ref<Object>& voice) {
    const Ref<Entity> entity = voice->GetAbove<Entity>();
    return entity ? entity->object : voice;
}

static bool IsInPicture(const Vector3& place) {
    const Ref<Camera> camera = SceneCamera::mainCamera;
    // A view with depth shows more than its usual rectangle.
    return camera && (!camera->isOrthographic || SceneCamera::IsPointInCamera(place));
}

static bool HasFarVoice(const Ref<Object>& speaker) {
    // Rooms lie further away than any woods are wide, and nobody is heard through their walls.
    const bool isThroughWalls = SceneCamera::mainCamera && Distance(Vector2(speaker->Position()), Vector2(SceneCamera::mainCamera->Position())) > 100;
    return !isThroughWalls && speaker->GetAbove<FarVoice>();
}

bool TextBubble::IsNoticeable(const Ref<Object>& speaker) {
    return IsInPicture(speaker->Position()) || HasFarVoice(speaker) || DialogManager::offscreenDistanceOverride > 0;
}

bool TextBubble::IsAnotherCalling(const Ref<Object>& speaker) {
    return std::ranges::any_of(turns, [&speaker](const Turn& each) {
        const bool isCalling = each.speaker && each.bubble && each.bubble->isAsynch && each.bubble->state != BubbleState::Closing;
        return isCalling && each.speaker != speaker && IsNoticeable(each.speaker);
    });
}

bool TextBubble::WouldInterrupt(const Ref<Object>& speaker) { return DialogManager::IsDialogQueued() || IsAnotherCalling(speaker); }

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

/// People have room around them in their pictures, but a thing fills its own. Of a house one sees enough anyway.
static Rect PlaceOf(const Ref<Object>& topic) {
    const Ref<SpriteRenderer> looks = topic->GetBelow<SpriteRenderer>();
    if (!looks || topic->Get<PersistentDialog>() || topic->Get<Enemy>() || looks->Bounds().extents.y > HouseHeight / 2) return BodyOf(topic, 2);
    const Box picture = looks->Bounds();
    return {picture.Lowest().x, picture.Lowest().y, 2 * picture.extents.x, 2 * picture.extents.y};
}

/// A description is about what the player holds up, or else what he is using or whom he is talking to. Some things, such as signs, count as used until he
/// uses them anew.
static Rect FindTopic() {
    const Ref<PlayerControl> hands = ScenePlayer::playerControl;
    if (hands && hands->IsHoldingItem() && hands->prop) return PlaceOf(hands->prop);
    for (const Ref<Interactive>& each : Object::FindAll<Interactive>()) {
        if (each->isInteracting && !each->playerLeftInteraction) return PlaceOf(each->object);
    }
    return {};
}

/// What a scene has led the view to is what its people talk about.
static Rect FindSight(const Ref<Object>& speaker) {
    const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer;
    if (!SceneCamera::cameraTargetChanged || !rig || !rig->target || rig->target == speaker || !CanBeSeen(rig->target)) return {};
    return PlaceOf(rig->target);
}

BubblePlace TextBubble::LookAround(float targetAddedHeight) {
    BubblePlace around;
    const Vector2 speaker = GetTargetPosition();
    around.size = SizeFor(room);
    around.answers = RoomForAnswers();
    around.speaker = BodyOf(target, targetAddedHeight - (ignoreTargetWhenKeepingBubbleInCamera ? BubblePlace::TailLength : 0));
    // A sign sticks out on both sides of whoever reads it.
    if (CanBeSeen(WhoIs(target))) {
        const Rect whole = PlaceOf(WhoIs(target));
        around.speaker.x = whole.x;
        around.speaker.width = whole.width;
    }
    around.over = speaker.y + targetAddedHeight;
    around.under = around.speaker.y - BubblePlace::TailLength;
    // A sign would be all legs.
    const float legs = std::min(LegLength, around.speaker.height / 2);
    around.speaker.y += legs;
    around.speaker.height -= legs;
    around.hasTail = static_cast<bool>(arrow);
    // A text without a speaker has nobody to make room for.
    if (!around.hasTail && !CanBeSeen(WhoIs(target))) around.speaker = {around.speaker.Center().x, around.speaker.Center().y, 0, 0};
    // The bubble of a walking speaker moves along: it isn't placed beside him, where it would cover everybody he passes. But from outside the picture
    // its tail has to show on which side he is.
    around.isWalking = MovingDialog::IsWalking(WhoIs(target));
    around.canStandBeside = around.hasTail && sideArrowSprite && (!around.isWalking || !IsInPicture(Vector3(speaker)));
    around.tailMargin = ARROW_MARGINS;
    around.tailMarginBeside = SideArrowMargin;
    around.canViewMove = CanViewMove();
    LookAtScreen(around);
    LookAtOthers(around);
    return around;
}

void TextBubble::LookAtScreen(BubblePlace& around) {
    const Vector2 speaker = GetTargetPosition();
    const Vector2 screen(SceneCamera::GetRealWorldScreenWidth(), SceneCamera::GetRealWorldScreenHeight());
    Vector2 middle = mainCamera->Position();
    // Nobody could read words that dodge a shake.
    if (SceneCamera::cameraShake) middle -= Vector2(SceneCamera::cameraShake->object->LocalPosition());
    const Vector2 now = middle;
    const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer;
    // What is read is still there when the camera has got to where it's going, and back from words that have led it.
    if (CanLeadView()) {
        middle = GetUsualView() + GetLean();
    } else if (!isAsynch && rig && rig->target) {
        middle += Vector2(rig->targetPos - rig->Position());
    }
    const float pixel = screen.y / static_cast<float>(Screen::Height());
    const Vector2 reach = screen / 2 - Vector2(SCREEN_MARGIN, SCREEN_MARGIN) * pixel;
    around.view = {middle.x - reach.x, middle.y - reach.y, 2 * reach.x, 2 * reach.y};
    viewIsBehind = now - middle;
    if (manuallyPositionBubble) around.view = {speaker.x - 1000, around.view.y, 2000, around.view.height};
    if (around.canViewMove) {
        // Answers never cover the hearts and the money: the player needs them to choose, in a shop for example.
        around.view.height = std::min(around.view.height, middle.y + screen.y / 2 - GameController::GetRealHudOffset() - HeartsGap - around.view.y);
    } else if (const Ref<HudController> hud = GameController::hudController) {
        const Rect hearts = hud->OnScreen();
        const Vector2 corner = middle - screen / 2;
        around.hearts = {corner.x + hearts.x * pixel, corner.y + hearts.y * pixel, hearts.width * pixel, hearts.height * pixel};
        // What lies behind the open bag can't be read.
        if (hud->IsShowInventory()) around.view.height = std::min(around.view.height, corner.y + hud->BagOnScreen().y * pixel - around.view.y);
    }
    const bool isNear = SceneCamera::IsPointInCamera(Vector3(speaker), -MAX_OFFSCREEN_DISTANCE);
    // What the view makes room for stays in it: led out to the speaker, it would find him near, go back, and find him far again.
    around.isSpeakerNear = HasFarVoice(target) || around.canViewMove || (isNear && (keepBubbleInCameraVertically || std::abs(speaker.y - middle.y) < reach.y));
}

/// The player, or where he has fallen.
static Ref<Object> FindHero() {
    if (ScenePlayer::player) return ScenePlayer::player->object;
    const Ref<FallenHero> fallen = Object::FindAny<FallenHero>();
    return fallen ? fallen->object : nullptr;
}

void TextBubble::LookAtOthers(BubblePlace& around) {
    const Ref<Object> speaker = WhoIs(target);
    const Ref<Object> hero = FindHero();
    const auto body = [](const Ref<Object>& person) { return BodyOf(person, OthersHeight); };
    // If he speaks himself, or something unseen that he carries does, he is the speaker, and not also somebody to make room for.
    if (hero && !(speaker->IsInside(hero) && (speaker == hero || !CanBeSeen(speaker)))) around.hero = body(hero);
    around.topic = around.hasTail ? FindSight(speaker) : FindTopic();

    std::vector<Ref<Object>> people;
    // Once it lies somewhere, it doesn't dodge those who walk by, nor those whom its speaker passes.
    if (!IsPlaced() || !MovingDialog::IsWalking(speaker)) {
        const Rect seen = around.Reach();
        const auto add = [&](const Ref<Object>& each) {
            // Most of a scene's people are somewhere else.
            if (Distance(Vector2(each->Position()), seen.Center()) > seen.width + seen.height) return;
            if (each != speaker && !(IsPlaced() && MovingDialog::IsWalking(each)) && CanBeSeen(each)) people.push_back(each);
        };
        for (const Ref<PersistentDialog>& each : Object::FindAll<PersistentDialog>()) add(each->object);
        // Nor does it go elsewhere while it is read because some creature has come to rest under it.
        if (isAsynch || !IsPlaced()) {
            for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) add(each->object);
        }
    }
    for (const Ref<Object>& each : people) {
        if (const Rect place = body(each); around.Reach().Contains(place.Center())) around.people.push_back(place);
    }
    for (const Ref<WorthSeeing>& each : Object::FindAll<WorthSeeing>()) {
        if (!CanBeSeen(each->object)) continue;
        // Unless it says them itself.
        const Rect place = PlaceOf(each->object);
        if (around.Reach().Contains(place.Center()) && !place.Contains(Vector2(speaker->Position()))) around.people.push_back(place);
    }
    bool isEarlier = true;
    for (const auto& [person, words] : turns) {
        if (words == this) isEarlier = false;
        if (!words || words == this || !words->IsPlaced() || words->state == BubbleState::Closing) continue;
        // What is called out makes way for what is read, and each for what was there before.
        if (words->isAsynch == isAsynch ? isEarlier : isAsynch) around.words.push_back(words->place);
    }
}

/// Words beyond the player, seen from their speaker, would be taken for his own, unless their tail clearly passes him.
static bool IsPastHero(const BubblePlace& around, const BubblePlace::Spot& spot) {
    constexpr float Clearly = 2;
    if (around.hero.width <= 0 || std::abs(around.hero.Center().x - around.speaker.Center().x) >= Clearly) return false;
    const float words = around.Lay(spot).y, hero = around.hero.y, speaker = around.speaker.y;
    return spot.side == BubblePlace::Side::Under ? words < hero && hero < speaker : spot.side == BubblePlace::Side::Over && words > hero && hero > speaker;
}

void TextBubble::ChooseSpot(BubblePlace& around) {
    if (state == BubbleState::Closing) return;
    const bool mayTurn = !MovingDialog::IsWalking(WhoIs(target)) && !(ScenePlayer::player && MovingDialog::IsWalking(ScenePlayer::player->object));
    if (IsPlaced()) {
        // When another one has turned onto it, it makes way at once.
        const Rect here = around.Keep(around.Lay(spot), spot.side);
        if (std::ranges::any_of(around.words, [&here](const Rect& each) { return Meet(each, here); })) hasTurned.End();
        MoveTo(around.Find(&spot, mayTurn));
    } else {
        spot = around.Find();
    }
    if (addBubbleHeights.empty()) {
        // He may walk up to somebody who is calling already, or the view may only now have come to rest.
        if (state == BubbleState::Opening || IsPastHero(around, spot)) TryNarrower(around);
        const auto isCalledPastHero = [&] { return isAsynch && IsPastHero(around, spot); };
        // Somebody who walks on ahead of him leaves it no other place: it is over once all of it is there to be read.
        const bool isUnder = spot.side == BubblePlace::Side::Under;
        if (state == BubbleState::WaitingForInput && isUnder && MovingDialog::IsWalking(WhoIs(target)) && isCalledPastHero()) return AsynchCloseEarly();
        // The player may only then have come so near that it went under him.
        if (state == BubbleState::Opening || mayTurn) TryHigherView(around);
    }
    if (!isAsynch) return;
    // What is only called out doesn't disturb somebody who reads, nor hide the player from himself while he fights.
    const Ref<TextBubble> read = DialogManager::currentTextBubble.As<TextBubble>();
    const bool isReading = read ? read->state != BubbleState::Closing : static_cast<bool>(DialogManager::currentTextBubble);
    const bool hidesHero = Meet(around.Keep(around.Lay(spot), spot.side), around.hero) && Surroundings::IsPlayerFighting();
    if (hidesHero || (isReading && !around.IsGood(spot))) AsynchCloseEarly();
    CloseIfLeftBehind();
}

void TextBubble::CloseIfLeftBehind() {
    const bool isLeftBehind = state == BubbleState::WaitingForInput && !IsNoticeable(target);
    leftBehindTime = isLeftBehind ? leftBehindTime + Clock::FrameTime() : 0;
    if (leftBehindTime > LeftBehindSeconds) AsynchCloseEarly();
}

bool TextBubble::HasRoom() {
    if (!mainCamera || !mainCamera->isOrthographic) return true;
    const BubblePlace around = LookAround(GetTargetBubbleHeight());
    return around.HasRoom(around.Find());
}

void TextBubble::TryNarrower(BubblePlace& around) {
    if (hasTriedNarrower || around.IsGood(spot)) return;
    hasTriedNarrower = true;
    // Rows can't change while they are being typed.
    if (state == BubbleState::DrawingText) textObject->CompleteText();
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
    // One that is open already doesn't grow by itself.
    if (state == BubbleState::WaitingForInput) SetBubbleSize(SizeFor({textWidth, room.y}));
}

void TextBubble::TryHigherView(BubblePlace& around) {
    if (hasTriedHigherView || !arrow || around.IsClear(spot)) return;
    hasTriedHigherView = true;
    raisesView = true;
    BubblePlace higher = LookAround(GetTargetBubbleHeight());
    const BubblePlace::Spot found = higher.Find();
    raisesView = higher.canViewMove && higher.IsClear(found);
    if (!raisesView) return;
    around = higher;
    spot = found;
}

void TextBubble::MoveTo(const BubblePlace::Spot& better) {
    // While it opens, its answers are still being stacked on it, and nobody reads yet.
    if (better.side != spot.side && state != BubbleState::Opening) {
        if (hasTurned) return;
        Begin(hasTurned, TurnPause);
    }
    spot = better;
}

void TextBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    if (!mainCamera) return;
    const Vector2 speaker = GetTargetPosition();
    // Who walks on wants to see where he goes.
    if (ScenePlayer::player && MovingDialog::IsWalking(ScenePlayer::player->object)) ledBefore = lastLean = {};
    BubblePlace around = LookAround(targetAddedHeight);
    ChooseSpot(around);
    mouth = around.speaker.Center().y;
    const Rect goal = around.Lay(spot);
    const Vector2 way = Vector2(goal.x, goal.y) - speaker;
    // A new text begins where it will be read.
    fromSpeaker = IsPlaced() && state != BubbleState::Opening ? Blend(fromSpeaker, way, Clamp01(MoveSpeed * Clock::FrameTime())) : way;
    // One that closes stays where it was read, wherever the view goes next.
    if (state != BubbleState::Closing || !IsPlaced()) {
        place = around.Keep({speaker.x + fromSpeaker.x, speaker.y + fromSpeaker.y, goal.width, goal.height}, spot.side);
    }
    const Rect seen = PlaceInPicture(around);
    answersMiddle = around.AnswersOn(place, spot.side).Center().x + seen.x - place.x;

    // It grows from its tail.
    const Rect whole{seen.x, seen.y, around.size.x, around.size.y};
    const Vector2 tail = around.Tail(spot.side, whole);
    const Vector2 half(std::min(GetBubbleHalfWidth(), place.width / 2), std::min(bubbleHalfHeight, around.size.y / 2));
    object->SetPosition(
        {std::clamp(tail.x, whole.x + half.x, whole.x + whole.width - half.x), std::clamp(tail.y, whole.y + half.y, whole.y + whole.height - half.y), 0});
    // After the bubble has moved, for what the camera follows lies on it.
    LeadView(around);
}

Rect TextBubble::PlaceInPicture(const BubblePlace& around) {
    const bool hasRoom = place.width <= around.view.width && place.height <= around.view.height;
    if (isAsynch || isInPicture || !around.isSpeakerNear || !hasRoom) return place;
    BubblePlace now = around;
    now.view.x += viewIsBehind.x;
    now.view.y += viewIsBehind.y;
    now.canViewMove = false;
    const Rect seen = now.Keep(place, spot.side);
    isInPicture = std::abs(seen.x - place.x) + std::abs(seen.y - place.y) < 0.05f;
    return isInPicture ? place : seen;
}

bool TextBubble::CanLeadView() {
    // The camera would never catch up with a speaker who moves with it.
    if (isAsynch || !ScenePlayer::player || target->IsInside(mainCamera->object)) return false;
    const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer;
    // Some scenes show a place of their own from the start.
    if (!SceneCamera::cameraTargetChanged) return !rig || !rig->target || rig->target == ScenePlayer::player->object;
    // Words that have been read leave it to the next ones.
    return rig && (!rig->target || rig->target->GetAbove<TextBubble>());
}

bool TextBubble::CanViewMove() {
    if (!keepBubbleInCameraVertically || (RoomForAnswers() == Vector2() && !raisesView) || !CanLeadView()) return false;
    return Distance(GetTargetPosition(), ScenePlayer::player->Position()) < SceneCamera::GetRealWorldScreenHeight() * 0.8f;
}

Vector2 TextBubble::GetUsualView() {
    return Vector2(ScenePlayer::player->Position()) + RoomView::heldFromPlayer + Vector2(0, SceneCamera::GetCameraAnimOffset());
}

Vector2 TextBubble::GetLean() {
    if (!arrow || !CanLeadView()) return {};
    const Vector2 screen(SceneCamera::GetRealWorldScreenWidth(), SceneCamera::GetRealWorldScreenHeight());
    const Vector2 low = GetUsualView() - screen / 2 + Vector2(RoomForSpeaker, RoomForFeet);
    const Vector2 high = GetUsualView() + screen / 2 - Vector2(RoomForSpeaker, RoomForHead);
    const Vector2 speaker = GetTargetPosition(), player = ScenePlayer::player->Position();
    // It stays where the talk has led it, if both can be seen from there, or else near its usual place.
    for (const Vector2 before : {ledBefore, Vector2()}) {
        const Vector2 lean(std::clamp(before.x, speaker.x - high.x, speaker.x - low.x), std::clamp(before.y, speaker.y - high.y, speaker.y - low.y));
        const Vector2 kept = player - lean;
        if (kept.x >= low.x && kept.x <= high.x && kept.y >= low.y && kept.y <= high.y) return lastLean = lean;
    }
    // Whoever is too far away for both to be seen stays unseen. If he has gone there while he spoke, the view stays where his words are being read.
    return lastLean;
}

void TextBubble::LeadView(const BubblePlace& around) {
    // The next words lead it now.
    if (state == BubbleState::Closing && DialogManager::currentTextBubble) return RemoveCameraTarget();
    const Rect seen = around.SeenWith(place, spot.side);
    const Vector2 way = GetLean() + Vector2(seen.x - around.view.x, seen.y - around.view.y);
    if (!isAsynch) {
        lastLead.way = way;
        lastLead.time = Clock::Time();
    }
    if (way == Vector2()) return RemoveCameraTarget();
    const Vector3 goal(GetUsualView() + way - Vector2(0, SceneCamera::GetCameraAnimOffset()));
    if (!cameraTarget) cameraTarget = Instantiate(GameController::cameraTargetPrefab, goal, {}, object);
    cameraTarget->SetPosition(goal);
    // The camera may still be with the words before these, or back with the player.
    if (SceneCamera::mainCameraFollowPlayer->target != cameraTarget) SceneCamera::SetCameraTarget(cameraTarget);
}

void TextBubble::RemoveCameraTarget() {
    if (cameraTarget) cameraTarget->Destroy();
    cameraTarget = nullptr;
}

bool TextBubble::AreWordsAt(const Rect& onScreen) {
    const auto reaches = [&onScreen](const Ref<TextBubble>& each) { return each && Meet(each->OnScreen(), onScreen); };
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
