#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/maths/Color.h"
#include "game/dialog/ObjectCharacter.h"

class AudioClip;
class HyperTextColorModifyer;
class HyperTextModifyer;
class HyperTextSizeModifyer;
class ObjectCharacterSet;

/// A text whose every letter is an object, so that each can have its own look. It can be typed letter by letter.
///
/// The markup of a text is told by HyperTextManager. Modifiers that stand beside it on the same object, such as
/// HyperTextOutlineModifyer, act on all letters. Lengths are units of the own object, which hangs at the top of the text
/// unless told otherwise.
class SpriteText : public Component {
    COMPONENT(SpriteText, Component)
public:
    enum class Alignment { Left, Center, Right };
    enum class VAlignment { Top, Middle, Bottom };

    /// A text or its key. Once shown, what the key stands for.
    std::string text;
    /// Lines break before they get wider.
    float maxWidth = 10;
    /// Lines are aligned within this. The same as `maxWidth` until it is set.
    float currentBubbleWidth = 10;
    bool useWordWrap = true;
    Alignment alignment = Alignment::Left;
    /// The letters that the text is written in. Unset: the game's own.
    Ref<ObjectCharacterSet> characterSet;
    Color color{0, 0, 0, 1};
    float size = 1;
    /// Whether the player's choice of size counts, and up to where; below 0 there is no limit.
    bool allowTextResizing = true;
    float maxPlayerTextScale = -1;
    Alignment anchorPoint = Alignment::Center;
    VAlignment vAlignment = VAlignment::Top;
    /// Between lines.
    float lineSpacing = 0.1f;
    /// Heard for each letter that is typed.
    Ref<AudioClip> textSoundEffect;
    /// Seconds from letter to letter.
    float textSpeed = 0.03f;
    int sortingOrder = 0;
    /// Letters stand upright, whatever the markup says.
    bool useGlobalRotation = false;
    /// Shows `text` anew whenever it has been changed.
    bool dynamicUpdate = false;
    /// A text set while it is false gets its places, but can't be seen.
    bool isVisible = true;

    struct TextLine {
        /// The object below which the line's letters lie.
        Ref<Object> container;
        float width = 0;
        float height = 0;
        float yPos = 0;
        /// The line's text as far as it has been typed.
        std::u32string text;
    };
    /// The last one is being written.
    std::vector<TextLine> lineContainers;
    /// How many words were longer than a line.
    int brokenWords = 0;

    /// Shows a text, or that of a key, at once or types it. `textCompleteEvent` is called when the last letter stands;
    /// another text set meanwhile forgets it.
    void SetText(const std::string& aText, bool characterByCharacter = false, Listener<> textCompleteEvent = {});
    /// Shows the rest at once.
    void CompleteText();
    /// Whether letters wait to be typed.
    bool IsWordQueuePlaying() const { return !wordQueue.empty() || !characterQueue.empty(); }

    void SetTextSound(Ref<AudioClip> clip) { textSoundEffect = clip; }
    void SetVisible(bool enable) { isVisible = enable; }
    bool IsVisible() const { return isVisible; }
    /// These three show the whole text at once, and call what waits for the end of the typing.
    void SetColor(const Color& aColor);
    void ForceRefresh();
    void Reinitialize();
    /// Letters placed from now on have the present colour and size.
    void RefreshModifyers();
    void SetTextMaxWidth(float width) { maxWidth = width; }

    float GetPlayerScaleFactor() const;
    /// Half the height of the first line.
    float GetFirstLineHalfHeight() const;
    /// The middle of the whole text, seen from the own object.
    Vector3 GetCenterPoint() const;

    virtual float GetTextSize() const;
    virtual Vector2 GetNextWordSize(const ObjectWord& word) const;
    virtual bool CanAddCharObject(const ObjectCharacter& glyph) const;
    virtual void SetCharacterSize(ObjectCharacter& glyph) const;
    virtual float GetMaxTextWidth() const { return GetMaxWidth(); }
    virtual void RefreshAlignment();
    virtual float GetMaxWidth() const { return maxWidth; }
    virtual float GetCurrentBubbleWidth() const { return currentBubbleWidth; }
    virtual float GetXAnchorPoint() const;
    virtual float GetVerticalAlignmentPos() const;
    virtual float GetTextWidth() const;
    virtual float GetTextHeight() const;
    virtual void SetBubbleWidth(float width) { currentBubbleWidth = width; }

    void FirstFrame() override;
    void Frame() override;
    void Destroyed() override;

protected:
    float currentTextWidth = 0;
    float currentLineWidth = 0;

    /// Where a line of full width begins.
    virtual float GetLeftEdge() const { return (GetMaxWidth() - GetCurrentBubbleWidth()) / 2; }

private:
    void Init();
    void AddLine();
    /// The height of the highest letter that the new line will get: known beforehand, so that no line moves while it is typed.
    float GetComingHeight() const;
    void NextLine();
    /// Types the next letter. Returns the sound that the letter has of its own.
    Ref<AudioClip> AddNextCharacter();
    void AddSpriteTextModifications(ObjectCharacter& glyph) const;
    bool ShouldUseMod(const HyperTextModifyer& modifier) const;
    void AddCharObject(ObjectCharacter glyph);
    void AddCharactersOverTime();
    void DeleteCurrentTextObjects();

    bool initialized = false;
    std::string previousText;
    /// Holds the lines, and the letters that wait.
    Ref<Object> textContainer;
    std::vector<ObjectCharacter> charObjects;
    std::deque<ObjectWord> wordQueue;
    std::deque<ObjectCharacter> characterQueue;
    Vector3 nextCharPosition;
    float largestCharHeight = 0;
    float currentTextTime = 0;
    /// From the left end of a letter's picture to its place.
    float centerOffset = 0;
    Listener<> textEndAction;
    std::shared_ptr<HyperTextColorModifyer> baseColorModifyer;
    std::shared_ptr<HyperTextSizeModifyer> baseSizeModifyer;
    std::shared_ptr<HyperTextColorModifyer> invisibleColorModifyer;
    std::vector<Ref<HyperTextModifyer>> addedModifyers;
};
