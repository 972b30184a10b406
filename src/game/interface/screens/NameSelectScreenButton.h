#pragma once

#include <string>

#include "engine/core/Component.h"

class Collider;
class NameSelectScreen;
class OnscreenInput;

/// A key on the screen where the player writes a name.
class NameSelectScreenButton : public Component {
    COMPONENT(NameSelectScreenButton, Component)
public:
    enum class Function { AddChar, DeleteChar, Shift, ShowConfirm, HideConfirm, Finish };

    /// Unset: the one it lies in.
    Ref<NameSelectScreen> nameSelectScreen;
    Function function = Function::AddChar;
    /// The letter that the key writes.
    std::string character;
    bool interactable = true;
    Ref<Collider> collider;

    void OnButtonPress();
    void ProcessTouch(const OnscreenInput& aTouch);
    /// A key that does nothing now is faded.
    void SetInteractable(bool enable);

    void Created() override;
    void FirstFrame() override;
};
