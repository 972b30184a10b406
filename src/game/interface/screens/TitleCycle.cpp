/*
 * Picks the title picture at the start and stores its index in the save, so that the next start
 * can go on from there. The index moves only if HasEnoughMinutesPassed says so, and that method
 * also replaces the stored time it compares with.
 */
#include "game/interface/screens/TitleCycle.h"

#include <ctime>

#include "engine/canvas/Image.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "game/save/SaveManager.h"

static std::tm LocalNow() {
    const std::time_t now = std::time(nullptr);
    return *std::localtime(&now);
}

void TitleCycle::FirstFrame() {
    const Ref<Image> image = Get<Image>();
    const std::tm today = LocalNow();
    // Months count from 0 in std::tm, so 3 is April. The stored index stays as it is on that day.
    if (foolsTitle && today.tm_mon == 3 && today.tm_mday == 1) {
        image->sprite = foolsTitle;
        return;
    }
    const int count = static_cast<int>(titles.size());
    if (count == 0) return;
    int index = SaveManager::GetTitleIndex();
    // A stored index may lie outside the list, for instance after pictures were removed; it then
    // begins again at 0.
    if (index < 0 || index >= count) {
        index = 0;
    } else if (HasEnoughMinutesPassed()) {
        // Wraps around: with three pictures, index 2 leads to (2 + 1) % 3 = 0.
        index = (index + 1) % count;
    }
    image->sprite = titles[static_cast<size_t>(index)];
    SaveManager::SetTitleIndex(index);
}

bool TitleCycle::HasEnoughMinutesPassed() const {
    const std::tm now = LocalNow();
    // Minutes since the year began, in local time. On 2 January at 01:05:30, tm_yday is 1, which
    // gives (24 + 1) * 60 + 5 + 0.5 = 1505.5.
    const float minutes = static_cast<float>((now.tm_yday * 24 + now.tm_hour) * 60 + now.tm_min) + static_cast<float>(now.tm_sec) / 60;
    const float last = SaveManager::GetFloat(LAST_LAUNCH_PREF);
    SaveManager::SetFloat(LAST_LAUNCH_PREF, minutes);
    return minutes - last > static_cast<float>(MINUTES_BEFORE_CHANGE);
}

REGISTER_COMPONENT(TitleCycle, FIELDS(titles, MINUTES_BEFORE_CHANGE, LAST_LAUNCH_PREF, foolsTitle))
