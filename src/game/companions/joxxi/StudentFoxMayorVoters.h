#pragma once

#include <vector>

#include "engine/core/Component.h"

class NPC;

/// The townsfolk who stand on the square to elect a mayor, below this object. Nobody is in two places: meanwhile there is nobody
/// at home. Once it is over each of them goes back to where he lives, while nobody sees it. Those of the broken town go to the
/// library, whoever leads them there.
class StudentFoxMayorVoters : public Component {
    COMPONENT(StudentFoxMayorVoters, Component)
public:
    void CallTogether(const std::vector<Ref<NPC>>& exceptions);
    void GoHome() { isOver = true; }

    void Frame() override;

private:
    std::vector<Ref<NPC>> notAtHome;
    bool isOver = false;
};
