#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class Item;

/// The player finds Rodazu in the machine cave. She gives him her lunch, or her thermos if they have talked about her tea before.
class TutorialBunExploreDarkDialog : public NpcScene {
    COMPONENT(TutorialBunExploreDarkDialog, NpcScene)
public:
    /// A rate, see AudioManager::FadeOutMusic.
    float musicEndSpeed = 2;
    Ref<Item> thermosItem;
    Ref<Item> lunchItem;
    Ref<AudioClip> pickupSound;

    std::string GetTeaDialogKey();
    void GetItemAtEnd(Ref<Item> aItem);

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;

private:
    Ref<Item> gift;

    void SetComplete();
    void HandOver();
    void LetTalk();
};
