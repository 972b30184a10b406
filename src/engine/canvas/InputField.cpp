/*
 * Runs a one-line text field. A single file-level reference names the focused field, so focusing
 * one field takes the focus from any other. Type edits a copy of the text as whole characters and
 * hands it to SetText, which applies the limit and raises `changed` on a difference. Arrange
 * copies the text into the label, blinks the caret and shifts the label to keep the caret in view.
 */
#include "engine/canvas/InputField.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Label.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "engine/platform/Text.h"

namespace {
constexpr float FirstRepeat = 0.4f, NextRepeat = 0.04f;
constexpr float BlinkSeconds = 1;

Ref<InputField> focused;
}

Ref<InputField> InputField::Focused() { return focused; }

bool InputField::HasFocus() const { return focused == const_cast<InputField*>(this); }

void InputField::Focus() {
    if (!IsRunning() || !interactable) return;
    focused = this;
    caretPlace = Text::Characters(text).size();
    // Restarts the blinking, so that the caret shows at once.
    lastChange = Clock::RealTime();
    Input::SetTyping(true);
}

void InputField::ReleaseFocus() {
    // Disabled() calls this on a field whether or not it has the focus, so a field without it must
    // leave the shared reference and the typing mode alone.
    if (!HasFocus()) return;
    focused = nullptr;
    Input::SetTyping(false);
}

void InputField::SetText(const std::string& value) {
    const std::string previous = text;
    SetTextSilently(value);
    // Compares the text after the limit has been applied, so a value that is cut back to the old
    // text raises nothing.
    if (text != previous) changed.Raise(text);
}

void InputField::SetTextSilently(const std::string& value) {
    std::u32string letters = Text::Characters(value);
    // Cuts whole characters rather than bytes, so a letter of several bytes is never split.
    if (limit > 0 && letters.size() > static_cast<size_t>(limit)) letters.resize(static_cast<size_t>(limit));
    text = Text::FromCharacters(letters);
    caretPlace = std::min(caretPlace, letters.size());
}

bool InputField::Acts(const char* key) {
    const float now = Clock::RealTime();
    if (Input::WasPressed(key)) {
        // Every key shares this one time: a held key acts at 0 s, from 0.4 s on and then every
        // 0.04 s, at most once a frame, and pressing another key delays it again.
        nextRepeat = now + FirstRepeat;
        return true;
    }
    if (!Input::IsHeld(key) || now < nextRepeat) return false;
    nextRepeat = now + NextRepeat;
    return true;
}

void InputField::Type() {
    if (!IsSelected() || !interactable) return ReleaseFocus();
    std::u32string letters = Text::Characters(text);
    size_t place = std::min(caretPlace, letters.size());
    const size_t placeBefore = place;

    if (Acts("keyboard/left") && place > 0) --place;
    if (Acts("keyboard/right") && place < letters.size()) ++place;
    if (Acts("keyboard/home")) place = 0;
    if (Acts("keyboard/end")) place = letters.size();
    // Steps back first: with the caret at 3, letter 2 goes and the caret stays at 2.
    if (Acts("keyboard/backspace") && place > 0) letters.erase(--place, 1);
    if (Acts("keyboard/delete") && place < letters.size()) letters.erase(place, 1);
    for (const char32_t letter : Text::Characters(Input::TypedText())) {
        // Checked for each letter, so a full field refuses new letters; otherwise SetTextSilently
        // would cut old ones off the end.
        const bool fits = limit <= 0 || letters.size() < static_cast<size_t>(limit);
        if (letter >= ' ' && fits) letters.insert(place++, 1, letter);
    }
    // Stored before SetText, which limits it to the new length and may run listeners that change
    // the text again.
    caretPlace = place;
    const std::string written = Text::FromCharacters(letters);
    if (place != placeBefore || written != text) lastChange = Clock::RealTime();
    SetText(written);
}

void InputField::Arrange() {
    Base::Arrange();
    if (hint) hint->SetActive(text.empty() && !HasFocus());
    if (!label) return;
    // Must come before PlaceOf, which measures the label's own text.
    label->text = text;
    const bool isCaretSeen = HasFocus() && std::fmod(Clock::RealTime() - lastChange, BlinkSeconds) < BlinkSeconds / 2;
    if (caret) caret->object->SetActive(isCaretSeen);

    const Ref<CanvasRect> own = label->object->Get<CanvasRect>();
    const Ref<Object> window = label->object->Parent();
    const Ref<CanvasRect> view = window ? window->Get<CanvasRect>() : nullptr;
    if (!own || !view) return;
    // The caret stays in view; a text without focus shows its beginning.
    const float caretX = label->PlaceOf(static_cast<int>(caretPlace)).x - own->Inner().x;
    // Leaves 2 units for the caret: at 130 in a view 100 wide the excess is 32, so the label moves
    // to -32 and the caret stands at 98.
    const float excess = std::max(0.0f, caretX + 2 - view->Size().x);
    own->SetAnchored({HasFocus() ? -excess : 0, own->Anchored().y});
    if (caret) caret->SetAnchored({caretX - (HasFocus() ? excess : 0), caret->Anchored().y});
}

REGISTER_COMPONENT(InputField, FIELDS(label, hint, caret, limit, changed, text), OPERATIONS(SetText, Focus, ReleaseFocus))
