#pragma once

#include "engine/core/Component.h"

class Flamingo;

/// Gives the player an achievement when all flamingos of the surreal area are defeated.
class SurrealAchievementManager : public Component {
    COMPONENT(SurrealAchievementManager, Component)
public:
    std::vector<Ref<Flamingo>> allFlamingos;

    void FirstFrame() override;

private:
    void OnFlamingoDefeated();
};
