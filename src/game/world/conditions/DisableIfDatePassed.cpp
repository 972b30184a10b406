/*
 * Compares midnight of the given day with the clock and switches one of two objects on, leaving
 * the other as it is.
 */
#include "game/world/conditions/DisableIfDatePassed.h"

#include <ctime>

#include "engine/data/Register.h"

void DisableIfDatePassed::FirstFrame() {
    // Midnight by the device's clock.
    std::tm date{};
    date.tm_year = year - 1900;
    date.tm_mon = month - 1;
    date.tm_mday = day;
    // Lets mktime find out whether summer time applies on that day.
    date.tm_isdst = -1;
    const bool hasPassed = std::difftime(std::time(nullptr), std::mktime(&date)) > 0;
    if (const Ref<Object> shown = hasPassed ? afterDateObject : beforeDateObject) shown->SetActive(true);
}

REGISTER_COMPONENT(DisableIfDatePassed, FIELDS(year, month, day, beforeDateObject, afterDateObject))
