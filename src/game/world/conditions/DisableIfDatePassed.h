#pragma once

#include "engine/core/Component.h"

/// When the scene starts, switches on one object before a certain day, and another from that day on.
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
