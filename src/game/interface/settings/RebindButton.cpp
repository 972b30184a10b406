/*
 * Puts another key or button in place of one. Listen starts a wait in the InputActions, which
 * report its end to StopListening. If the binding has changed, GiveAway hands the old key to
 * whichever binding held the new one. Then the labels of all buttons found are refreshed, since
 * another one's key may have changed too.
 */
#include "game/interface/settings/RebindButton.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/graphics/Font.h"
#include "engine/input/InputActions.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/ButtonNames.h"
#include "game/dialog/DialogManager.h"

/// Of the letters, in canvas units.
static constexpr int UsualSize = 12, SmallSize = 10;

// Searches by the path the game comes with, not by the effective one, so the button still finds
// its binding after a change. An unknown path throws.
int RebindButton::Binding() const {
    const std::vector<InputBinding>& bindings = actions->Bindings(action);
    const auto found = std::find_if(bindings.begin(), bindings.end(), [this](const InputBinding& each) { return each.path == path; });
    if (found == bindings.end()) throw std::invalid_argument(action + " has no \"" + path + '"');
    return static_cast<int>(found - bindings.begin());
}

void RebindButton::Refresh() {
    const InputBinding& binding = actions->Bindings(action)[static_cast<size_t>(Binding())];
    label->text = ButtonName(binding.scheme == "Gamepad" ? MakersName(binding.DisplayName()) : binding.DisplayName());
    label->font = nullptr;
    label->fontSize = UsualSize;
    const float room = Get<CanvasRect>()->Size().x;
    if (label->TextSize().x <= room - 2) return;
    // "Right Shift" would lie over its neighbour.
    label->font = Font::Load("small");
    label->fontSize = SmallSize;
    // The first test keeps two units free, this one accepts the full width. What is still too wide
    // drops from 10 to 5.
    if (label->TextSize().x > room) label->fontSize = SmallSize / 2;
}

void RebindButton::Listen() {
    const int binding = Binding();
    // Ends what another button may wait for.
    actions->ListenForBinding(action, binding, {this, &RebindButton::StopListening});
    // Follows the call above, so that a StopListening it may set off for another button can't
    // clear this flag or overwrite the label.
    GameController::SetRebinding(true);
    isListening = true;
    previousPath = actions->Bindings(action)[static_cast<size_t>(binding)].EffectivePath();
    label->text = DialogManager::GetDialogFromKey("settings.remap.listening");
}

void RebindButton::StopListening(bool hasChanged) {
    isListening = false;
    GameController::SetRebinding(false);
    if (hasChanged) GiveAway(previousPath);
    for (const Ref<RebindButton>& each : Object::FindAll<RebindButton>()) each->Refresh();
}

// Swaps keys: if Roll goes from A to B and Action had B, Action gets A. Its own binding is
// skipped, or it would fall back to A at once.
void RebindButton::GiveAway(const std::string& oldPath) const {
    const int own = Binding();
    const std::string taken = actions->Bindings(action)[static_cast<size_t>(own)].EffectivePath();
    for (const char* const other : {"Move", "Action", "Roll", "UiForward", "UiBackward", "Pause"}) {
        const int count = static_cast<int>(actions->Bindings(other).size());
        for (int i = 0; i < count; ++i) {
            const bool isOwn = other == action && i == own;
            if (!isOwn && actions->Bindings(other)[static_cast<size_t>(i)].EffectivePath() == taken) actions->Override(other, i, oldPath);
        }
    }
}

void RebindButton::Disabled() {
    if (isListening) actions->StopListening();
}

REGISTER_COMPONENT(RebindButton, FIELDS(actions, action, path, label), OPERATIONS(Listen))
