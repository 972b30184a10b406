/*
 * Plays a scene after which the character walks off and is destroyed, and decides whether that
 * scene is shown at all. StartScene() sets `Story::rodazuFoundTapes`, which makes
 * ShoudlShowBunScene() false, so the enabler doesn't bring her back later. The dialogue itself
 * starts the walk, through the action "startWalking".
 */
#include "game/companions/rodazu/TutorialBunFindTapes.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/world/conditions/EnableWhenOffCamera.h"

void TutorialBunFindTapes::AuthoringDefaults() {
    Base::AuthoringDefaults();
    trigger = Trigger::OnNotice;
    startingDialogKey = "findTapes";
    sceneCanRepeat = false;
    endSceneOnDialogEnd = true;
}

void TutorialBunFindTapes::FirstFrame() {
    if (GetNPC()) npc->SetNoticeDialogGroup("NO_NEW_DIALOG");
}

void TutorialBunFindTapes::StartScene() {
    // Without this check a scene that may not play would still set the story value, and she would
    // be gone for good.
    if (!CanPlayScene()) return;
    Story::rodazuFoundTapes = true;
    NightmareController::ExpediateNightmares();
    Base::StartScene();
}

void TutorialBunFindTapes::PerformCustomAction(const std::string& anAction) {
    if (anAction == "playRiser") AudioManager::PlayRiff(riser, 1);
    if (anAction == "startWalking") WaitToStartWalking();
}

Routine TutorialBunFindTapes::WaitToStartWalking() {
    ScenePlayer::EnablePlayerControl(false, this);
    co_await Seconds(waitToMoveBun);
    // As a trigger she walks through everything: who has come up from below would be pushed back before her.
    if (const Ref<Collider> body = npc->GetCollider()) body->isTrigger = true;
    npc->Move(Direction::Down);
    // Whoever stands above her has long lost sight of her by then.
    const float latest = Clock::Time() + waitToMovePlayer;
    // With the default times the player is free at most about 8 seconds after the action: 2 before
    // she goes and up to 6 while she walks.
    co_await Until([this, latest] { return Clock::Time() >= latest || OffCameraArea::IsOutOfView(*npc->object); });
    ScenePlayer::EnablePlayerControl(true, this);
    // Her dialogues are cancelled while she still exists.
    npc->CancelMyDialogs();
    npc->object->Destroy();
}

bool TutorialBunFindTapesEnabler::ShoudlShowBunScene() const {
    return SaveManager::GetInt("DialogDeckPlayed.4") == 1 && Story::rodazuKnowsName && !Story::rodazuFoundTapes;
}

void TutorialBunFindTapesEnabler::Enabled() {
    // Tested only on enabling, so the scene doesn't hide itself when it sets `rodazuFoundTapes`
    // midway.
    if (ShoudlShowBunScene()) EnableChildren();
}

REGISTER_COMPONENT(TutorialBunFindTapes, FIELDS(riser, waitToMoveBun, waitToMovePlayer))
REGISTER_COMPONENT(TutorialBunFindTapesEnabler)
