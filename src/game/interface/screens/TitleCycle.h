#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Sprite;

/// Gives the image beside it the next title picture when the game was last started long enough ago.
class TitleCycle : public Component {
    COMPONENT(TitleCycle, Component)
public:
    std::vector<Ref<Sprite>> titles;
    int MINUTES_BEFORE_CHANGE = 5;
    std::string LAST_LAUNCH_PREF = "TitleScreenLastLaunchMinutes";
    /// Shown on the first of April.
    Ref<Sprite> foolsTitle;

    void FirstFrame() override;

private:
    /// Whether the last start was long enough ago. Notes this one, too.
    bool HasEnoughMinutesPassed() const;
};
