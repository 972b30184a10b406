#pragma once

#include "game/characters/scenes/NpcScene.h"

class IdBoss;
class IdNpc;

/// Id's talk before an ordinary fight, into which he talks the player. What he says depends on how the last one went.
class IdSimpleScene : public NpcScene {
    COMPONENT(IdSimpleScene, NpcScene)
public:
    Ref<IdBoss> idBoss;

    /// Where his talk goes on after he has said hello; empty: it doesn't.
    virtual std::string GetChronoDialog();
    /// What Id says when he is beaten.
    virtual std::string GetDefeatDialog();
    Ref<IdNpc> GetIdNpc();
    /// How many fights against Id the player has begun before this one.
    int GetFightNumber();

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};

/// An NpcScene with nothing of its own, for a talk after which Id can be struck. No scene uses it.
class IdHittableAfterScene : public NpcScene {
    COMPONENT(IdHittableAfterScene, NpcScene)
};
