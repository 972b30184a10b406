#pragma once

#include "engine/core/Component.h"

/// Switches on one thing before a day, and another from then on.
class DisableIfDatePassed : public Component {
    COMPONENT(DisableIfDatePassed, Component)
public:
    int year = 2021;
    int month = 1;
    int day = 1;
    Ref<Object> beforeDateObject;
    Ref<Object> afterDateObject;

    void FirstFrame() override;
};
