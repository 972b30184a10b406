#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/data/Record.h"
#include "engine/maths/Vector2.h"
#include "game/interface/screens/NameSelectScreenButton.h"

class AudioClip;
class Camera;
class NPCExpressionController;
class NPCLookTarget;
class SpriteRenderer;
class SpriteText;
class TextBubble;

/// Lets the player put his name together from letters. Whoever shows this screen sets `endEvent`, which is told the name.
///
/// The character who asks looks on from below. Some names he won't have, and says why.
class NameSelectScreen : public Component {
    COMPONENT(NameSelectScreen, Component)
public:
    /// Someone who may ask.
    struct InterjectNpc {
        RECORD(InterjectNpc)
        std::string name;
        Ref<Object> npcObject;
        Ref<NPCExpressionController> expressionController;
        Ref<AudioClip> talkSound;
    };

    /// A name has at most one letter less than this.
    int maxPlayerNameLength = 10;
    std::string currentName;
    Ref<SpriteText> nameTextBox;
    /// The keys that make the name longer, on both pages.
    std::vector<Ref<NameSelectScreenButton>> charButtons;
    Ref<Object> upperCaseContainer;
    Ref<Object> lowerCaseContainer;
    /// Asks whether the name is right.
    Ref<Object> confirmBox;
    /// Leads to the question whether the name is right.
    Ref<NameSelectScreenButton> finishButton;
    /// The frame around the key that the cursor is on.
    Ref<Object> selector;
    Ref<SpriteRenderer> selectorImage;
    /// Only the first letter is a capital, unless the player wants more.
    bool autoShiftLowerCase = true;
    /// All keys of a page, row by row. A wide key stands there for each place that it fills.
    std::vector<Ref<NameSelectScreenButton>> upperCaseButtons;
    std::vector<Ref<NameSelectScreenButton>> lowerCaseButtons;
    std::vector<Ref<NameSelectScreenButton>> confirmSelectionButtons;
    int charsInRow = 6;
    int charsInCol = 6;
    /// -1 while hidden.
    int cursorX = -1;
    int cursorY = -1;
    bool lowerCase = false;
    bool isConfirmScreen = false;
    Vector2 cursorInitialSize;
    /// Only one key is pressed in a frame, even if a finger and a gamepad press at once.
    bool oncePerFrame = true;
    Ref<AudioClip> buttonSound;
    Ref<AudioClip> finishSound;
    std::string cursorCharacter = "_";
    float cursorBlinkTime = 0.5f;
    bool cursorVisible = true;
    Routine cursorBlinkCoroutine;
    Listener<const std::string&> endEvent;

    std::string npcName;
    /// The head that speaks for the character who asks.
    Ref<NPCLookTarget> npc;
    Ref<Object> interjectNpcTransform;
    bool interjectNpcSet = false;
    Ref<NPCExpressionController> npcExpression;
    /// Where this head stands while it speaks and while it hides, from the lower edge of the view.
    Vector3 interjectNpcHeight{0, 0.875f, 0};
    Vector3 normalNpcHeight{0, -1, 0};
    std::vector<InterjectNpc> interjectNpcs;
    std::string interjectDialogPrefix = "nameSelectInterjection_";
    bool badWordsInitialized = false;
    std::vector<std::string> badWords;
    bool npcHidden = true;
    Ref<TextBubble> currentInterjectbubble;
    Vector3 interjectRefVelocity;
    int lastRandomBad = -1;
    /// The letters on the keys come from the texts of the player's language.
    bool loadKeyboardFromDialog = false;

    void SetCamera(Ref<Camera>) {}
    void SetEndAction(const Listener<const std::string&>& anAction) { endEvent = anAction; }
    /// The character that asks.
    void SetNpcName(const std::string& aNpcName);
    void OnButtonPress(NameSelectScreenButton::Function aFunction, const std::string& aChar);
    /// Moves the cursor by stick or keys: one step for each push.
    void ProcessControllerSelection(float xAxis, float yAxis, bool selectForward, bool selectBack);
    /// Writes the letters of a text on the keys. Returns how many letters there were.
    int LoadKeyboardFromDialog(const std::string& aDialogKey, const std::vector<Ref<NameSelectScreenButton>>& aButtons);

    void FirstFrame() override;
    void Frame() override;
    void LateFrame() override { oncePerFrame = true; }
    void Destroyed() override;

private:
    // Writing.
    void AddChar(const std::string& aChar);
    void DeleteChar();
    void NameChanged();
    void SwitchCase(bool toLowerCase);
    void ShowPage();
    void ShowConfirm(bool enable);
    void Finish();
    void RefreshTextBox();
    Routine BlinkCursor();

    // The cursor. Its place is one in the list of the buttons that show.
    const std::vector<Ref<NameSelectScreenButton>>& CurrentButtons() const;
    Ref<NameSelectScreenButton> ButtonAt(int place) const;
    int CursorPlace() const { return cursorY * charsInRow + cursorX; }
    int FindNextPlace(float xAxis, float yAxis, bool selectForward, bool selectBack) const;
    /// `step` is 1 for the key to the right, -1 for the one to the left.
    int FindPlaceBeside(int step) const;
    void ControllerMoveCursor(int place);
    void ControllerSelectButton();
    /// Moves the cursor to the key that finishes, when no further letter fits.
    void LeadCursorToFinish();
    void HideCursor();

    // Whoever asks.
    bool ShouldInterject(const std::string& aName);
    /// The name by which the remarks know it: each language may write it in ways of its own.
    static std::string UsualSpelling(const std::string& aName);
    void NpcInterject(const std::string& aDialog);
    void NpcHide();
    std::string DialogPoint(const std::string& aDialog) const { return "npc." + npcName + ".dialogPoint." + aDialog; }

    bool controllerAxisReset = true;
    /// The name has been handed over; nothing changes it any more.
    bool isFinished = false;
};
