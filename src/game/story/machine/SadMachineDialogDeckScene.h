#pragma once

#include "game/characters/scenes/NpcScene.h"

class MusicChunk;
class SadMachineDialogDeckPlayer;

/// The sad machine in its cave tells what is on the tape in its tape player. Without one it has nothing to say.
class SadMachineDialogDeckScene : public NpcScene {
    COMPONENT(SadMachineDialogDeckScene, NpcScene)
public:
    std::string noTapeDialog = "noTapeDialog";
    /// Under this key the save has the number of the tape in the tape player, counted from 1.
    std::string TAPE_INDEX_KEY = "sadMachineDialogDeckIndex";
    static constexpr const char* TAPE_PLAYED_KEY = "DialogDeckPlayed";
    /// A tape waits to be heard.
    bool isActive = false;
    std::string deckDialogKeyPrefix = "deckDialog";
    std::string FIST_DIALOG_KEY = "firstDialogDeck";
    std::string preDeckDialogKeyFirst = "tapeInsertedDialogFirst";
    std::string preDeckDialogKey = "tapeInsertedDialog";
    Ref<SadMachineDialogDeckPlayer> deckPlayer;
    Ref<MusicChunk> dialogDeckMusic;

    int GetCurrentDeckIndex() const;
    void PlayDialogDeck(int aDialogDeck);
    void ReplayExistingTape();
    void SetMachineActive();
    void SetDeckPlayer(Ref<SadMachineDialogDeckPlayer> aDeckPlayer) { deckPlayer = aDeckPlayer; }
    void SayNextDialogDeck();
    std::string GetPreDialogDeckKey();
    void DialogDeckOver();

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnNpcDisable() override;
    void AuthoringDefaults() override;

private:
    void HearOn();
};
