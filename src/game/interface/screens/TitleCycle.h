#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Sprite;

/// Gives the image beside it another title picture from time to time: the next one when the last launch is long enough ago.
class TitleCycle : public Component {
    COMPONENT(TitleCycle, Component)
public:
    std::vector<Ref<Sprite>> titles;
    int MINUTES_BEFORE_CHANGE = 5;
    std::string LAST_LAUNCH_PREF = "TitleScreenLastLaunchMinutes";
    /// On the first of April.
    Ref<Sprite> foolsTitle;

    void FirstFrame() override;

private:
    /// Notes this launch, too.
    bool HasEnoughMinutesPassed() const;
};
