#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/StartValues.h"
#include "engine/core/TimedState.h"
#include "engine/maths/Color.h"
#include "engine/maths/Rect.h"
#include "engine/maths/Vector2.h"
#include "game/dialog/BubblePlace.h"
#include "game/dialog/DialogObject.h"

class AudioClip;
class AudioSource;
class Camera;
class Sprite;
class SpriteRenderer;
class SpriteText;

/// A bubble that grows to the size of its text, types it, and waits until the player has read it.
///
/// It follows whoever speaks; BubblePlace tells where it lies, by what TextBubblePlace.cpp finds around it. The camera
/// moves for answers that are stacked on it, and for long lines. Its object has the children "Bubble", a sliced sprite with the SpriteText
/// below it, "Arrow", which points at the speaker, and "Next", the sign to go on.
class TextBubble : public DialogObject {
    COMPONENT(TextBubble, DialogObject)
public:
    enum class BubbleState { Opening, DrawingText, WaitingForInput, Closing };

    // In world units unless told otherwise.
    float maxWidth = 5;
    /// Wider on wide screens and for larger letters.
    bool allowDynamicMaxWidth = true;
    float bubbleSpeed = 20;
    float BUBBLE_SIZE_FACTOR = 1;
    float BUBBLE_MARGINS_X = 1.25f;
    float BUBBLE_MARGINS_Y = 0.75f;
    float NEXT_MARGINS_X = 0.5f;
    float NEXT_MARGINS_Y = 0.4f;
    float ARROW_OFFSET = 0;
    float ARROW_MARGINS = 0.8f;
    float ROUGH_CHARACTER_WIDTH = 0.5f;
    float ROUGH_CHARACTER_HEIGHT = 0.5f;
    /// Between the bubble and its speaker.
    float ABOVE_TARGET_MARGIN = 1;
    /// Pixels between the bubble and the edge of the screen.
    float SCREEN_MARGIN = 20;
    /// In parts of the view. The arrow leans towards a speaker who is nearer to a side of the view than `DOWN_ARROW_MARGIN`. One who is further outside than
    /// `MAX_OFFSCREEN_DISTANCE` takes the bubble with him out of the view.
    float DOWN_ARROW_MARGIN = 0.1f;
    float MAX_OFFSCREEN_DISTANCE = 0.45f;
    bool controlPosition = true;
    bool manuallyPositionBubble = false;
    bool keepBubbleInCameraVertically = true;
    bool ignoreTargetWhenKeepingBubbleInCamera = false;
    /// Replaces the arrow's sprite when the speaker is near a side of the screen.
    Ref<Sprite> cornerArrowSprite;
    /// Points to the left. Without it the bubble never lies beside its speaker.
    Ref<Sprite> sideArrowSprite;
    /// Heard for the letters instead of the speaker's own sound.
    Ref<AudioClip> overrideSoundEffect;
    /// Destroyed together with the bubble.
    Ref<AudioSource> textSoundEffectSource;

    std::string textString;
    Ref<Object> target;
    BubbleState state = BubbleState::Opening;
    bool isAsynch = false;
    float asynchDuration = -1;
    bool isEndTriggered = false;
    Color textColor{0, 0, 0};
    /// Raised when any bubble has typed its text, and when any is over. Listeners are called once.
    static RunValue<Event<>> textCompleteEvent;
    static RunValue<Event<>> endEvent;

    Ref<Object> GetTarget() override { return target; }
    void Close() override;
    /// Starts it, or starts it again with another text. With a duration of 0 or more it closes by itself so many seconds
    /// after the last letter; with an event it stays until that is raised, and the dialog goes on then.
    virtual void Init(const std::string& aText, Ref<Object> aTarget, float aDuration, const std::shared_ptr<Event<>>& aEndTriggerEvent,
                      Ref<AudioClip> aTextSoundEffect);
    void Init(const std::string& aText, Ref<Object> aTarget, Ref<AudioClip> aTextSoundEffect) { Init(aText, aTarget, -1, nullptr, aTextSoundEffect); }

    void AsynchCloseEarly();
    void ChangeBubbleText(const std::string& aText);
    /// A question lies from the beginning where its answers will have room, and they don't move when it changes to one of these
    /// texts: a second tap would meet another answer. Letters grow with the player's setting only as far as all of it can be
    /// seen. `answersSize` is told how far, and measures the answers.
    void MakeRoomForAnswers(const std::vector<std::string>& otherTexts, const std::function<Vector2(float textScale)>& answersSize);
    /// How large its letters are, of the size that the player has chosen for all.
    float GetTextScale() const;
    /// The middle of its answers, all of which can be seen once the camera has come to rest.
    float GetAnswersMiddle() const { return answersMiddle; }
    void SetTextColor(const Color& aColor);
    std::string GetText() const { return textString; }
    static void OnTextComplete(const Listener<>& action) { textCompleteEvent.Add(action); }
    static void RemoveOnTextComplete(const KnownListener<>& action) { textCompleteEvent.Remove(action); }
    static void OnDialogEnd(const Listener<>& action) { endEvent.Add(action); }
    /// Tells this bubble that another one is stacked on it.
    void IncludeBubbleHeight(Ref<TextBubble> aBubble);
    /// What the bubble covers of the picture, in pixels.
    Rect OnScreen() const;
    /// Whether the player would notice what somebody says now: he is in the picture, has a FarVoice, or everybody is to be read from afar.
    static bool IsNoticeable(const Ref<Object>& speaker);
    /// Whether the player still reads what somebody else calls out.
    static bool IsAnotherCalling(const Ref<Object>& speaker);
    /// The same, or a talk is going on: what is said now would be overlooked, or break off the talk.
    static bool WouldInterrupt(const Ref<Object>& speaker);
    /// Whether any bubble, or an answer to one, covers a part of that.
    static bool AreWordsAt(const Rect& onScreen);
    void SetMaxOffscreenDistance(float newDistance) { MAX_OFFSCREEN_DISTANCE = newDistance; }
    void SetKeepBubbleInCameraVertically(bool enable) { keepBubbleInCameraVertically = enable; }
    bool IsOutOfViewXBounds(const Vector3& aPoint) const;
    bool IsOutOfViewYBounds(const Vector3& aPoint) const;
    float GetRoughCharacterWidth() const;
    float GetRoughCharacterHeight() const;

    virtual float GetTextHeight();
    virtual void PositionTextObect();
    virtual float GetMaxWidth();
    virtual Vector3 GetTargetPosition();
    virtual float GetBubbleHalfWidth();
    virtual float GetBubbleHalfHeight();

    void Enabled() override;
    void Frame() override;
    void LateFrame() override { waitToAllowCloseBubble = false; }
    void Destroyed() override;

protected:
    void SetBubbleText(const std::string& aText);
    virtual Vector2 GetBubbleSize();
    Vector2 SizeFor(Vector2 text);
    void FindParts();
    /// The size of a bubble with that text.
    Vector2 Measure(const std::string& aText);
    /// Of the text, once all of it is there.
    Vector2 RoomTaken() const { return room; }
    virtual void SetBubbleSize(Vector2 aSize);
    virtual Vector2 GetBubbleMargins();
    virtual float GetTargetBubbleHeight();
    virtual void PositionArrow(float bubbleHalfWidth, float bubbleHalfHeight);
    virtual void PositionNextIcon(float bubbleHalfWidth, float bubbleHalfHeight);
    virtual void MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight);

    Ref<Camera> mainCamera;
    Ref<SpriteText> textObject;
    Ref<Object> bubble;
    Ref<Object> arrow;
    Ref<Object> next;
    Ref<SpriteRenderer> bubbleRenderer;
    Ref<SpriteRenderer> arrowRenderer;
    std::shared_ptr<Event<>> endTriggerEvent;
    /// Its letters grow no further with the player's setting. Negative: as far as he likes.
    float maxTextScale = -1;

private:
    /// Rows of much the same length: a long one with a single word below it would cover more.
    void BreakIntoRows(size_t atLeast);
    /// Where there is no good place for a wide bubble, there may be a better one for a narrow one.
    void TryNarrower(BubblePlace& around);
    /// Where it would still hide somebody who talks, or look like his words, the view rises if there is a good place over its speaker.
    void TryHigherView(BubblePlace& around);
    /// Whether all answers can be seen, and those who talk.
    bool HasRoom();
    /// Letters that are larger than usual grow only until they hide somebody who talks.
    void KeepFromHiding();
    void SetTextScale(float scale);
    void StartDrawingText();
    void OnSpriteTextComplete();
    void CloseInTime();
    /// True when it has got there.
    bool EaseSize(Vector2 goal, float nearEnough);
    void GetNextOrClose();
    void StartDialogSkipCheck();
    void CheckDialogSkip();
    Vector2 RoomForAnswers();
    void TakeTurn();
    bool IsPlaced() const { return place.width > 0; }
    /// Gathers all that has a say in where the bubble lies.
    BubblePlace LookAround(float targetAddedHeight);
    void LookAtScreen(BubblePlace& around);
    void LookAtOthers(BubblePlace& around);
    /// From where it lies it moves only for a reason; what is called out and would be in the way of a reader closes.
    void ChooseSpot(BubblePlace& around);
    void MoveTo(const BubblePlace::Spot& better);
    /// What somebody calls whom the player has left behind is over soon after its last letter.
    void CloseIfLeftBehind();
    bool IsBeside() const { return spot.side == BubblePlace::Side::Right || spot.side == BubblePlace::Side::Left; }
    bool CanLeadView();
    bool CanViewMove();
    /// How far the camera looks away from the player for the speaker to be seen, too: no further from where it was than it must.
    Vector2 GetLean();
    /// Where it lies while the camera is still on its way to a new text: at the edge of the picture instead of beyond it.
    Rect PlaceInPicture(const BubblePlace& around);
    /// Moves the camera until the speaker, his words and all answers are seen.
    void LeadView(const BubblePlace& around);
    /// Where the camera would look without this bubble.
    static Vector2 GetUsualView();
    void RemoveCameraTarget();
    void CheckCornerArrowSprite(const Vector3& targetViewportPoint);

    float textWidth = 0;
    float textHeight = 0;
    /// For the widest and the highest text it has had.
    Vector2 room;
    bool hasTriedNarrower = false;
    bool hasTriedHigherView = false;
    /// The view rises for the words themselves, not only for answers.
    bool raisesView = false;
    /// One that has only been measured is no end of a dialog.
    bool hasBegun = false;
    Ref<AudioClip> textSoundEffect;
    Ref<Sprite> originalArrowSprite;
    Routine waitAsynchCloseCoroutine;
    /// The press that ends the typing doesn't turn the page as well.
    bool waitToAllowCloseBubble = false;
    std::vector<Ref<TextBubble>> addBubbleHeights;
    /// The size of the answers, until they are there.
    Vector2 answersToCome;
    float answersMiddle = 0;
    /// Where the talk had led the view before this text, from its usual place.
    Vector2 ledBefore;
    /// How far the view has last looked away from the player for this speaker, while both could be seen.
    Vector2 lastLean;
    /// The object that the camera follows while this bubble leads the view.
    Ref<Object> cameraTarget;
    BubblePlace::Spot spot;
    /// Seconds for which a text that is complete has had a speaker outside the picture.
    float leftBehindTime = 0;
    /// It has just gone to another side of its speaker, and stays there for a while.
    TimedState hasTurned;
    /// Where the bubble lies with all of its text and its answers.
    Rect place;
    /// The camera has come so far that all of it can be seen there.
    bool isInPicture = false;
    /// How far the camera still is from the view for which the place was chosen.
    Vector2 viewIsBehind;
    /// From the speaker to the bubble's lower left corner, before the view keeps the bubble inside.
    Vector2 fromSpeaker;
    bool calculateTextWidth = true;
    /// At this height an arrow beside him points at the speaker.
    float mouth = 0;
    bool checkDialogSkip = false;
    Routine checkDialogSkipCoroutine;
};
