#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"

class Camera;

/// Lets the player put a name together from letters. Who shows it sets `endEvent` and gets the name.
class NameSelectScreen : public Component {
    COMPONENT(NameSelectScreen, Component)
public:
    std::string npcName;
    Listener<const std::string&> endEvent;

    int charsInRow = 6;
    int charsInCol = 6;
    /// The keys' cursor; -1 while hidden.
    int cursorX = -1;
    int cursorY = -1;
    /// Asks whether the name is right; the cursor is then on one of these.
    bool isConfirmScreen = false;
    std::vector<Ref<Object>> confirmSelectionButtons;

    void SetCamera(Ref<Camera>) {}
    /// The character that asks.
    void SetNpcName(const std::string& aName) { npcName = aName; }
    /// One step for each new direction; letting go makes ready for the next.
    void ProcessControllerSelection(float xAxis, float yAxis, bool selectForward, bool selectBack);

private:
    bool controllerAxisReset = true;
};
