#include "game/companions/party/SealedDoorPartnerScene.h"

#include <utility>

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/StoryValues.h"

void SealedDoorPartnerScene::FirstFrame() {
    Base::FirstFrame();
    // Whoever waited here has long gone home.
    if (Story::postGame) return;
    if (Story::rivizAtSealedDoor) exploreFriend = PlaceWhoStayed<ExploreFriend>(exploreFriendPrefab, exploreFriendPosition, exploreFriendPostScene);
    if (Story::joxxiAtSealedDoor) studentFox = PlaceWhoStayed<StudentFox>(studentFoxPrefab, studentFoxPosition, studentFoxPostScene);
}

template <class Friend>
Ref<Friend> SealedDoorPartnerScene::PlaceWhoStayed(Ref<Object> prefab, Ref<WaypointNodePath> place, Ref<NpcScene> postScene) {
    if (!prefab || !place) return nullptr;
    const Ref<Friend> who = Instantiate(prefab, place->Position(), {}, object->Parent())->template Get<Friend>();
    if (postScene) who->SetScene(postScene);
    return who;
}

void SealedDoorPartnerScene::StartScene() {
    if (CanPlayScene() && std::exchange(startOnce, false)) {
        ScenePlayer::EnablePlayerControl(false, this);
        PartnerManager::EnablePartnerAgency(false, this);
        // Before SendToPlaces: the key names those who have come with the player now, not those who stayed here before.
        usualDialogKey = std::exchange(startingDialogKey, GetStartingDialogKey());
        initStartingKeyOnce = false;
        SendToPlaces();
        // They pass him first.
        DialogManager::AddPause(2.8f);
    }
    Base::StartScene();
}

void SealedDoorPartnerScene::SendToPlaces() {
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) {
        // They come from behind him, and would push him and one another along.
        each->EnableCollider(false);
        if (const Ref<ExploreFriend> riviz = each.As<ExploreFriend>()) {
            exploreFriend = riviz;
            if (exploreFriendPosition) riviz->NavigatePath(exploreFriendPosition);
            Story::befriendedRiviz = true;
        }
        if (const Ref<StudentFox> fox = each.As<StudentFox>()) {
            studentFox = fox;
            if (studentFoxPosition) fox->NavigatePath(studentFoxPosition);
            Story::befriendedJoxxi = true;
        }
        if (Ref<SceneCapableDialog>(each) != npc) npc->AddOtherSubject(each);
    }
}

// A PartnerScene asks for it before the start as well, to find a companion who has lines for it.
std::string SealedDoorPartnerScene::GetStartingDialogKey() {
    if (!initStartingKeyOnce) return startingDialogKey;
    std::string key = startingDialogKey;
    if (PartnerManager::IsCurrentPartner("ExploreFriend")) key += "Riviz";
    if (PartnerManager::IsCurrentPartner("StudentFox")) key += "Joxxi";
    return Story::idStoleSadMachine ? key : key + "_blind";
}

void SealedDoorPartnerScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "playerFaceDown") {
        DialogManager::AddActionTrigger({this, [] { ScenePlayer::playerControl->FaceDirection(Direction::Down); }});
    }
    if (anAction == "playerInterject") Interject();
    if (anAction == "endScene") DialogManager::AddActionTrigger({this, &Self::SetEndSceneVariables});
}

void SealedDoorPartnerScene::Interject() {
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    ScenePlayer::playerControl->SetPlayerAnimState("SealedDoorInterject");
    if (exploreFriend) {
        exploreFriend->SpawnNoticeEffect();
        exploreFriend->SetExpression("awe");
    }
    if (studentFox) {
        studentFox->SpawnNoticeEffect();
        studentFox->SetExpression("shock");
    }
}

void SealedDoorPartnerScene::SetEndSceneVariables() {
    // Only now: whoever quits before comes back with them, and hears them out.
    if (exploreFriend) Story::rivizAtSealedDoor = true;
    if (studentFox) Story::joxxiAtSealedDoor = true;
    PartnerManager::ClearPartners();
    ScenePlayer::EnablePlayerControl(true, this);
    PartnerManager::EnablePartnerAgency(true, this);
    if (exploreFriend) exploreFriend->EnableCollider(true);
    if (studentFox) studentFox->EnableCollider(true);
    // Whoever stays here answers like anybody else: things go before companions.
    if (exploreFriend) exploreFriend->isPartner = false;
    if (studentFox) studentFox->isPartner = false;
    if (exploreFriend && exploreFriendPostScene) exploreFriend->defaultScene = exploreFriendPostScene;
    if (studentFox && studentFoxPostScene) studentFox->defaultScene = studentFoxPostScene;
    canGiveSandwich = true;
}

void SealedDoorPartnerScene::EndScene() {
    SetEndSceneVariables();
    Base::EndScene();
    // What companions chat about on the way never runs out, and would keep their default scene from playing.
    if (exploreFriend && exploreFriendPostScene) exploreFriend->SetScene(exploreFriendPostScene);
    if (studentFox && studentFoxPostScene) studentFox->SetScene(studentFoxPostScene);
    // Whoever is fetched later on the same visit says goodbye, too.
    if (!startOnce) startingDialogKey = usualDialogKey;
    startOnce = initStartingKeyOnce = true;
}

void SealedDoorPartnerScene::OnGiveItem(Ref<Item>) { SayDialog("houseSceneSandwich"); }

REGISTER_COMPONENT(SealedDoorPartnerScene,
                   FIELDS(exploreFriendPosition, studentFoxPosition, exploreFriendPrefab, studentFoxPrefab, exploreFriendPostScene, studentFoxPostScene))
