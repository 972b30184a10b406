#pragma once

#include "game/characters/scenes/NpcScene.h"

class IdBoss;
class IdNpc;

/// Id talks the player into a fight. What he says depends on how the last one went.
class IdSimpleScene : public NpcScene {
    COMPONENT(IdSimpleScene, NpcScene)
public:
    Ref<IdBoss> idBoss;

    /// Where his talk goes on after he has said hello; empty: it doesn't.
    virtual std::string GetChronoDialog();
    /// His last words.
    virtual std::string GetDefeatDialog();
    Ref<IdNpc> GetIdNpc();
    /// Fights begun before this one.
    int GetFightNumber();

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};

/// For a talk in which somebody else can strike him afterwards.
class IdHittableAfterScene : public NpcScene {
    COMPONENT(IdHittableAfterScene, NpcScene)
};
