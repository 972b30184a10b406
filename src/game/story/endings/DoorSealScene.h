#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class AudioClipMusicChunk;
class AudioSource;
class BunAxe;
class CaravanerBase;
class Companion;
class CreditsController;
class ExploreFriend;
class LibraryReaderBase;
class MixerSnapshot;
class MusicChunk;
class NPC;
class NPCLookTarget;
class SadMachine;
class StudentFox;
class TutorialBun;

/// The ending with friends, after PostAbyssRescueScene: the last door falls shut behind the player and those who came for him.
/// They talk and hug, and the credits begin. What they say depends on who is there.
///
/// The scene lies on the library's reader. All lines are his texts, those of the others as well, so he has to exist until the end.
class DoorSealScene : public NpcScene {
    COMPONENT(DoorSealScene, NpcScene)
public:
    // ---- Who is there. ----

    // The onlookers
    Ref<LibraryReaderBase> libraryReader;
    Ref<CaravanerBase> caravaner;
    Ref<NPCLookTarget> campfireBear;
    /// The friend who rescued the player and comes to the door with him. The others wait there.
    Ref<NPC> lastPartner;
    Ref<ExploreFriend> exploreFriend;
    Ref<StudentFox> studentFox;
    Ref<TutorialBun> tutorialBun;
    bool befriendedRiviz = true;
    bool befriendedJoxxi = false;
    bool befriendedRodazu = false;
    Ref<SadMachine> sadMachineNpc;
    /// Lies on the player during the scene and says his lines.
    Ref<NPC> yuNpc;

    /// "RodazuJoxxiRiviz", without those who aren't friends: the ending's name.
    std::string GetFriendsCombinationString() const;
    // Take over a friend who waits at the door, and put her in her place.
    void TransferRiviz(Ref<ExploreFriend> aRiviz);
    void TransferJoxxi(Ref<StudentFox> aJoxxi);
    void TransferRodazu(Ref<TutorialBun> aRodazu, Ref<BunAxe> aAxe);

    // ---- Where they go. ----

    Ref<WaypointNodePath> partnerStartPath;
    Ref<Object> rivizStartPoint;
    Ref<Object> joxxiStartPoint;
    Ref<Object> rodazuStartPoint;
    Ref<WaypointNodePath> rivizEndPath;
    Ref<WaypointNodePath> joxxiEndPath;
    Ref<WaypointNodePath> rodazuEndPath;

    // ---- The door. Times are seconds. ----

    bool startOnce = true;
    bool hasPlanBegun = false;
    std::string postAnimDialog = "sealDoorScene1";
    Ref<Animator> doorSealAnimator;
    Ref<AudioSource> rumbleSource;
    Ref<MixerSnapshot> doorSealSnapshot;
    float doorSealSnapshotTime = 0;
    Ref<AudioClip> doorCloseSound;
    float playerWalkTime = 1;
    float doorCloseStartTime = 1;
    float doorCloseDuration = 2;

    // ---- The talk. ----

    /// The door that leads home. It falls shut during the talk.
    Ref<Animator> exitDoorAnimator;
    float waitToCloseExitDoor = 1;
    Ref<MusicChunk> normalMusic;
    Ref<AudioClipMusicChunk> rivizPlanMusic;
    Ref<Object> lookRightTarget;
    Ref<Object> bearLookLeftPos;
    Ref<Object> bearLookRightPos;
    Ref<Object> bearLookDownPos;
    Ref<Object> lookDownTarget;
    bool playerWalkUpOnce = true;
    float playerWalkUpTime = 1.5f;
    /// The player turns to whoever speaks: from the moment he holds the sad machine in his hands until shortly before the hug.
    bool shouldPlayerLook = false;
    Ref<PersistentDialog> lastPlayerLookSubject;

    // ---- The hug. ----

    bool doFinalAnimOnce = true;
    /// Where the friends run for the hug: to the player.
    Ref<Object> endAnimTarget;
    bool exploreFriendMove = false;
    bool studentFoxMove = false;
    bool tutorialBunMove = false;
    Vector3 exploreFriendRefVelocity;
    Vector3 studentFoxRefVelocity;
    Vector3 tutorialBunRefVelocity;
    bool playerEndAnimTriggered = false;
    Ref<CreditsController> creditsController;
    Ref<AudioClip> creditsMusic;
    /// Seconds of `creditsMusic` before the credits begin: its first bar.
    float creditsMusicIntroTime = 3.083333f;

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnSelfTalk(const std::string& fullDialogKey) override;
    void OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string& fullDialogKey) override;
    void Frame() override;

private:
    void ReadFriends();
    void PlaceAtDoor(Ref<Companion> who, Ref<Object> place, const char* state);
    void GatherPartners();
    Routine SealDoor();
    void SendIn(Ref<NPC> partner);

    void LetBearLook(Ref<Object> target);
    Routine CloseExitDoor();
    void RivizMovesToEnd();
    void JoxxiMovesToEnd();
    void RodazuMovesToEnd();
    void PrepareRivizPlan();
    void ShowRivizPlan();
    void SpinAxe();
    Routine PullOutSadMachine();
    void PlayerLooksAt(Ref<PersistentDialog> speaker);
    void PrepareFinalAnim();

    void BeginHug();
    Routine Hug();
    void Glide(Ref<Companion> who, bool& moves, Vector3& velocity, float order);
    void EndGame();
};
