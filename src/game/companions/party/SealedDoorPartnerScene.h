#pragma once

#include <string>

#include "game/companions/riviz/SandwichScene.h"

class ExploreFriend;
class StudentFox;

/// Before the final fight, Riviz and Joxxi leave the player: each walks to a place by the sealed door and stays there for good.
class SealedDoorPartnerScene : public SandwichScene {
    COMPONENT(SealedDoorPartnerScene, SandwichScene)
public:
    // Where each of them walks, and stands from then on.
    Ref<WaypointNodePath> exploreFriendPosition;
    Ref<WaypointNodePath> studentFoxPosition;
    bool startOnce = true;
    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    // From these, those who stayed here on an earlier visit are made.
    Ref<Object> exploreFriendPrefab;
    Ref<Object> studentFoxPrefab;
    Ref<NpcScene> exploreFriendPostScene;
    Ref<NpcScene> studentFoxPostScene;
    bool initStartingKeyOnce = true;

    void FirstFrame() override;
    void StartScene() override;
    void EndScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnGiveItem(Ref<Item> item) override;
    std::string GetStartingDialogKey() override;

private:
    /// What `startingDialogKey` was before it named those who have come.
    std::string usualDialogKey;

    template <class Friend>
    Ref<Friend> PlaceWhoStayed(Ref<Object> prefab, Ref<WaypointNodePath> place, Ref<NpcScene> postScene);
    void SendToPlaces();
    void Interject();
    void SetEndSceneVariables();
};
