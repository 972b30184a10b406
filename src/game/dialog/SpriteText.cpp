/*
 * Turns a text into one object per letter and lays these out in lines, at once or letter by
 * letter. SetText clears what was there, cuts the text into words and fills wordQueue.
 * AddNextCharacter takes a word from there into characterQueue, decides whether it needs a new
 * line, and places at most one letter per call. CompleteText repeats that until both queues are
 * empty, while Frame does it by the clock. Letters go into the last of lineContainers, and
 * RefreshAlignment moves whole lines afterwards.
 */
#include "game/dialog/SpriteText.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/Image.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/HyperTextSpriteMimicModifyer.h"
#include "game/dialog/ObjectCharacterSet.h"

namespace {
/// Which part of its width a letter's picture has on the left of its place.
float PartBefore(const Ref<Object>& letter) {
    const Ref<SpriteRenderer> renderer = letter->GetBelow<SpriteRenderer>(true);
    const Ref<Image> image = letter->GetBelow<Image>(true);
    // A renderer goes before an image. With neither, or without a sprite, the place counts as the
    // left edge.
    const Ref<Sprite> sprite = renderer ? renderer->sprite : image ? image->sprite : nullptr;
    return sprite ? sprite->pivot.x : 0;
}
}

void SpriteText::Init() {
    if (initialized) return;
    // Set before the rest, as RefreshModifyers does nothing while it is false.
    initialized = true;
    textContainer = Object::Make("Text", object);
    textContainer->SetLayer(object->GetLayer());
    if (!characterSet) characterSet = DialogManager::defaultCharacterSet;

    baseColorModifyer = std::make_shared<HyperTextColorModifyer>();
    baseColorModifyer->id = "SpriteTextBaseColor";
    invisibleColorModifyer = std::make_shared<HyperTextColorModifyer>();
    invisibleColorModifyer->id = "InvisibleModifyer";
    invisibleColorModifyer->color = {0, 0, 0, 0};
    invisibleColorModifyer->overrideOtherModifyers = true;
    // Gathered only here: a modifier that joins the object later has no effect before
    // Reinitialize.
    addedModifyers = object->GetAll<HyperTextModifyer>();
    RefreshModifyers();
    // A bubble width set before the first text is lost here, so SetBubbleWidth belongs after
    // SetText.
    currentBubbleWidth = GetMaxWidth();

    // One letter is made to be measured and goes again at once; it speaks for all. At a width of
    // 0.6, a size of 1 and a pivot in the middle the offset is 0.3.
    for (const ObjectCharacter& glyph : characterSet->GetObjects("a")) {
        centerOffset = glyph.size.x * GetTextSize() * PartBefore(glyph.obj);
        GameTools::DestoryObj(glyph.obj);
    }
}

void SpriteText::RefreshModifyers() {
    // Before Init there is no colour modifier to set. Init calls this itself as soon as it has
    // made one.
    if (!initialized) return;
    baseColorModifyer->SetColor(color);
    baseSizeModifyer = std::make_shared<HyperTextSizeModifyer>();
    baseSizeModifyer->id = "SpriteTextBaseSize";
    baseSizeModifyer->SetSize(GetTextSize());
}

void SpriteText::FirstFrame() {
    // Whoever made it may have set a text already, which is perhaps being typed.
    if (!initialized) SetText(text);
}

void SpriteText::Frame() {
    if (dynamicUpdate && text != previousText) {
        previousText = text;
        SetText(text);
    }
    AddCharactersOverTime();
}

void SpriteText::Destroyed() {
    if (textContainer) textContainer->Destroy();
}

// ---- Showing a text. ----

void SpriteText::SetText(const std::string& aText, bool characterByCharacter, Listener<> textCompleteEvent) {
    Init();
    text = DialogManager::GetDialogFromKey(aText);
    // Also forgets the old textEndAction and sets the position back to the start, so the new
    // action may only be stored further down.
    DeleteCurrentTextObjects();
    for (ObjectWord& word : ObjectWord::CharactersToWords(characterSet->GetObjects(text))) {
        word.MoveTo(textContainer);
        wordQueue.push_back(std::move(word));
    }
    // The queue has to be full by now, for the height of the first line is read from the words
    // that wait.
    largestCharHeight = GetComingHeight();
    AddLine();
    currentTextTime = 0;
    textEndAction = std::move(textCompleteEvent);
    if (!characterByCharacter) CompleteText();
}

void SpriteText::CompleteText() {
    while (IsWordQueuePlaying()) AddNextCharacter();
    RefreshAlignment();
    // Emptied before it is called, so that the listener can set another text with an action of its
    // own, and none is called twice.
    std::exchange(textEndAction, {})();
}

void SpriteText::AddCharactersOverTime() {
    if (!IsWordQueuePlaying()) return;
    currentTextTime -= Clock::FrameTime();
    if (currentTextTime > 0) return;
    const Ref<AudioClip> customSound = AddNextCharacter();
    RefreshAlignment();
    currentTextTime = textSpeed;
    AudioManager::PlayTextSound(customSound ? customSound : textSoundEffect);
    if (!IsWordQueuePlaying()) std::exchange(textEndAction, {})();
}

void SpriteText::SetColor(const Color& aColor) {
    color = aColor;
    ForceRefresh();
}

// The action is taken out before SetText runs, which would otherwise clear it. It is then called
// at the end of this refresh, as the text is completed at once.
void SpriteText::ForceRefresh() { SetText(text, false, std::exchange(textEndAction, {})); }

// With the flag down, SetText goes through Init again: a new container, the modifiers that the
// object has now, and a bubble width equal to the greatest width. A character set once chosen
// stays.
void SpriteText::Reinitialize() {
    if (textContainer) textContainer->Destroy();
    initialized = false;
    ForceRefresh();
}

// Letters can be in three places: placed, taken from a word but still waiting, or in a word not
// yet begun. Each of them owns an object that has to go with it.
void SpriteText::DeleteCurrentTextObjects() {
    for (const ObjectCharacter& glyph : charObjects) {
        if (glyph.obj) glyph.obj->Destroy();
    }
    for (const ObjectCharacter& glyph : characterQueue) {
        if (glyph.obj) glyph.obj->Destroy();
    }
    for (const ObjectWord& word : wordQueue) word.DestroyObjects();
    for (const TextLine& line : lineContainers) {
        if (line.container) line.container->Destroy();
    }
    charObjects.clear();
    characterQueue.clear();
    wordQueue.clear();
    lineContainers.clear();
    textEndAction = {};
    largestCharHeight = currentTextWidth = currentLineWidth = 0;
    brokenWords = 0;
    nextCharPosition = {};
    RefreshModifyers();
}

// ---- Placing letters. ----

Ref<AudioClip> SpriteText::AddNextCharacter() {
    // Callers make sure with IsWordQueuePlaying that something waits. If no letters do, there has
    // to be a word.
    if (characterQueue.empty()) {
        if (useWordWrap && GetMaxTextWidth() < GetNextWordSize(wordQueue.front()).x) {
            // The parts go back to the front of the queue and are then treated as words of their
            // own. TextBubble compares this count to see that a width is too narrow.
            ++brokenWords;
            const std::vector<ObjectWord> parts = wordQueue.front().Parts();
            wordQueue.pop_front();
            wordQueue.insert(wordQueue.begin(), parts.begin(), parts.end());
        }
        ObjectWord word = std::move(wordQueue.front());
        wordQueue.pop_front();
        // A word at the start of a line never wraps, as that would leave an empty line above it.
        // Elsewhere the gap counts too: with 10 as the limit, 8.5 written, a gap of 0.5 and a word
        // of 1.5 make 10.5, and the word wraps.
        const bool wraps =
            useWordWrap && currentLineWidth > 0 && GetMaxTextWidth() < currentLineWidth + word.GetGap() * GetTextSize() + GetNextWordSize(word).x;
        for (ObjectCharacter& space : word.leadingWhitespace) {
            if (wraps) GameTools::DestoryObj(space.obj);
            else characterQueue.push_back(std::move(space));
        }
        for (ObjectCharacter& glyph : word.characters) characterQueue.push_back(std::move(glyph));
        // Only after the letters are in characterQueue, because NextLine looks there for the
        // height of the new line.
        if (wraps) NextLine();
    }
    // A word may have brought nothing but spaces that were dropped at the break.
    if (characterQueue.empty()) return nullptr;
    // Not as soon as a line is full: the next word brings a break of its own, and leaves its space behind.
    if (nextCharPosition.x > GetMaxTextWidth() && characterQueue.front().character != '\n') NextLine();
    ObjectCharacter glyph = std::move(characterQueue.front());
    characterQueue.pop_front();
    // Read first, since the glyph is moved away in the next step.
    const Ref<AudioClip> sound = glyph.customSound;
    if (glyph.obj) AddCharObject(std::move(glyph));
    return sound;
}

void SpriteText::AddSpriteTextModifications(ObjectCharacter& glyph) const {
    // What stands behind a letter takes its order from it.
    if (const Ref<SpriteRenderer> renderer = glyph.obj->Get<SpriteRenderer>()) renderer->order = sortingOrder;
    // The order matters: colour and size of the whole text come first, so that the modifiers on
    // the object can change them, and hiding comes last, so that none of them brings the letter
    // back.
    baseColorModifyer->Modify(glyph);
    baseSizeModifyer->Modify(glyph);
    for (const Ref<HyperTextModifyer>& modifier : addedModifyers) {
        if (modifier && ShouldUseMod(*modifier)) modifier->Modify(glyph);
    }
    if (!isVisible) invisibleColorModifyer->Modify(glyph);
}

// A hidden text is still measured, so the other modifiers are applied to it as well. Only those
// named "material" and the sprite mimic are left out.
bool SpriteText::ShouldUseMod(const HyperTextModifyer& modifier) const {
    return isVisible || (modifier.GetModificationName() != "material" && !dynamic_cast<const HyperTextSpriteMimicModifyer*>(&modifier));
}

// Takes over the glyph's object: it is either placed and kept in charObjects or destroyed. A line
// break is never placed, it only starts the next line.
void SpriteText::AddCharObject(ObjectCharacter glyph) {
    if (glyph.character == '\n') {
        GameTools::DestoryObj(glyph.obj);
        return NextLine();
    }
    if (!CanAddCharObject(glyph)) return GameTools::DestoryObj(glyph.obj);
    AddSpriteTextModifications(glyph);

    TextLine& line = lineContainers.back();
    line.text += glyph.character;
    Object& letter = *glyph.obj;
    letter.SetParent(line.container, false);
    letter.SetScale(GameTools::MultipleVectors(letter.Scale(), object->Scale()));
    // Brings the glyph's size to the scale that the letter has just been given, so that the
    // advance below fits the picture: 0.5 wide at an object scale of 2 moves on by 1.
    SetCharacterSize(glyph);
    // The height is 0 because the line's container carries yPos.
    letter.SetLocalPosition({nextCharPosition.x, 0, 0});
    if (useGlobalRotation) letter.SetLocalRotation({});
    // Set once more, as the modifiers ran after the first time.
    if (const Ref<SpriteRenderer> renderer = letter.Get<SpriteRenderer>()) renderer->order = sortingOrder;
    letter.SetActive(true);

    nextCharPosition.x += glyph.size.x;
    currentLineWidth += glyph.size.x;
    largestCharHeight = std::max(largestCharHeight, glyph.size.y);
    line.width = currentLineWidth;
    // The spacing is part of each line's height, the last one's too, and so of GetTextHeight.
    line.height = largestCharHeight + lineSpacing;
    charObjects.push_back(std::move(glyph));
}

bool SpriteText::CanAddCharObject(const ObjectCharacter&) const { return true; }

void SpriteText::SetCharacterSize(ObjectCharacter& glyph) const {
    const Vector3& scale = object->Scale();
    glyph.size = {glyph.size.x * scale.x, glyph.size.y * scale.y};
}

void SpriteText::AddLine() {
    TextLine& line = lineContainers.emplace_back();
    line.container = Object::Make("Line", textContainer);
    line.container->SetLayer(textContainer->GetLayer());
    line.yPos = nextCharPosition.y;
}

// Goes through what waits until a break or until the width is used up. Widths in the queues are
// without the text size: at a size of 2 and a limit of 10, words of 2 and 4 make 12, so the second
// is left for a later line.
float SpriteText::GetComingHeight() const {
    float width = 0, height = 0;
    for (const ObjectCharacter& glyph : characterQueue) {
        if (glyph.character == '\n') return height * GetTextSize();
        width += glyph.size.x;
        height = std::max(height, glyph.size.y);
    }
    for (const ObjectWord& word : wordQueue) {
        const bool isAfterBreak = !word.leadingWhitespace.empty() && word.leadingWhitespace.front().character == '\n';
        width += word.GetGap() + word.GetWordSize().x;
        // While no height is known the word counts even if it is too wide, or its line would have
        // none.
        if (isAfterBreak || (height > 0 && width * GetTextSize() > GetMaxTextWidth())) break;
        height = std::max(height, word.GetWordSize().y);
    }
    return height * GetTextSize();
}

void SpriteText::NextLine() {
    currentTextWidth = std::max(currentTextWidth, currentLineWidth);
    currentLineWidth = 0;
    // Letters hang by their middle, so both lines have a half of the way between them.
    const float halfBefore = largestCharHeight / 2;
    largestCharHeight = GetComingHeight();
    nextCharPosition = {0, nextCharPosition.y - halfBefore - lineSpacing - largestCharHeight / 2, 0};
    // Comes last, because the new line takes its yPos from nextCharPosition.
    AddLine();
}

// ---- Where lines lie. ----

void SpriteText::RefreshAlignment() {
    textContainer->SetLocalPosition({GetXAnchorPoint(), GetVerticalAlignmentPos(), 0});
    const float width = GetCurrentBubbleWidth(), left = GetLeftEdge();
    for (const TextLine& line : lineContainers) {
        float x = left;
        // Letters are placed by their pivot, so the line is moved right by the part of the first
        // letter that lies before it. With a greatest width of 10, a bubble of 6, a line of 4 and
        // an offset of 0.3, x is 2 + 1 + 0.3.
        if (alignment == Alignment::Center) x += (width - line.width) / 2 + centerOffset;
        if (alignment == Alignment::Right) x += width - line.width;
        line.container->SetLocalPosition({x, line.yPos, 0});
    }
}

float SpriteText::GetXAnchorPoint() const {
    // The position is set below the scaled object, hence the division: a width of 10 at a scale of
    // 2 puts a centred text at -2.5.
    const float width = GetMaxWidth() / object->Scale().x;
    return anchorPoint == Alignment::Center ? -width / 2 : anchorPoint == Alignment::Right ? -width : 0;
}

float SpriteText::GetVerticalAlignmentPos() const {
    switch (vAlignment) {
        // The first line lies at 0 by its middle, so half its height down brings its upper edge to
        // the object.
        case VAlignment::Top: return -GetFirstLineHalfHeight();
        case VAlignment::Middle: return 0;
        default: return GetTextHeight() + GetFirstLineHalfHeight();
    }
}

// ---- Sizes. ----

float SpriteText::GetPlayerScaleFactor() const {
    const float factor = DialogManager::GetPlayerScaleFactor();
    return maxPlayerTextScale >= 0 ? std::min(factor, maxPlayerTextScale) : factor;
}

// A size of 2 with a player's factor of 1.5 and a limit of 1.25 gives 2.5.
float SpriteText::GetTextSize() const { return allowTextResizing ? size * GetPlayerScaleFactor() : size; }

Vector2 SpriteText::GetNextWordSize(const ObjectWord& word) const { return word.GetWordSize() * GetTextSize(); }

float SpriteText::GetFirstLineHalfHeight() const { return lineContainers.empty() ? 0 : lineContainers.front().height / 2; }

Vector3 SpriteText::GetCenterPoint() const { return {GetXAnchorPoint() + GetTextWidth() / 2, GetTextHeight() / 2 - GetFirstLineHalfHeight(), 0}; }

// The line being written enters currentTextWidth only at the next break, so it is compared here.
float SpriteText::GetTextWidth() const { return std::max(currentTextWidth, currentLineWidth); }

// A line that got no letter has a height of 0 and adds nothing.
float SpriteText::GetTextHeight() const {
    float height = 0;
    for (const TextLine& line : lineContainers) height += std::abs(line.height);
    return height;
}

REGISTER_COMPONENT(SpriteText,
                   FIELDS(text, maxWidth, useWordWrap, alignment, characterSet, color, size, allowTextResizing, maxPlayerTextScale, anchorPoint, vAlignment,
                          lineSpacing, textSoundEffect, textSpeed, sortingOrder, useGlobalRotation, dynamicUpdate, isVisible),
                   OPERATIONS(CompleteText, ForceRefresh, SetVisible))
