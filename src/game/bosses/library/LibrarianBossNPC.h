#pragma once

#include "game/bosses/library/Librarian.h"

class ColorCurve;
class Companion;
class LibraryBoss;
class ShatteredPartnerDeathControllerLibrary;
class StudentFoxLibraryDeathController;

/// The librarian in the room below the library, as a large eye. She talks the player into a fight; after four tries she gives up.
///
/// Her animation of letting go calls ReEnablePlayerAfterDrop.
class LibrarianBossNPC : public Librarian {
    COMPONENT(LibrarianBossNPC, Librarian)
public:
    static constexpr int MAX_FIGHT_ATTEMPTS = 4;

    Ref<Object> noSlashArea;
    Ref<ColorCurve> introEndColorCurve;
    Ref<Object> glassesPrefab;
    Ref<Object> glassesSpawnPoint;
    int fightAttempt = 1;
    /// Where she puts down the player, whom she holds at the end of the fight.
    Ref<Object> playerReleasePoint;
    bool holdingPlayer = false;
    /// Her talk has begun since the game was started.
    bool haveNotClosedGame = false;
    bool justFinishedFight = false;
    /// The librarian in the hall above. She vanishes when the fight begins, and leaves a hole.
    Ref<Librarian> tentacleLibrarian;
    /// The platform on which the player must be put down.
    Ref<Collider> ensurePlayerOnPlatformArea;

    // She speaks first, unless the player does.
    bool startSceneOnce = true;
    bool waitToStartScene = false;
    bool interactBeforeSceneStart = false;

    // When the player pushes her around after the fight, she has something to say each time it went further than before.
    Vector3 lastPushAroundPoint;
    int lastPushAroundIndex = 1;

    // In the broken world Riviz and Joxxi wait with her, if the player lost them here.
    Ref<Companion> regainExploreFriend;
    Ref<Companion> regainStudentFox;
    bool partnerBossFightRegainScene = false;
    bool partnerBossFightRegainSceneRiviz = false;
    bool partnerBossFightRegainSceneJoxxi = false;
    bool enableRegainCharactersOnce = true;

    // After the player's death they let his companions wait for him: elsewhere if he died in her fight.
    Ref<ShatteredPartnerDeathControllerLibrary> deathController;
    Ref<StudentFoxLibraryDeathController> studentFoxDeathController;

    /// Joxxi. Unset: the one who is with the player.
    Ref<Companion> partnerStudentFox;
    Ref<Object> studentFoxLandPoint;
    bool joxxiIntroOnce = true;

    bool IsJustFinishedFight() const { return justFinishedFight; }
    void EnableRegainCharacters();
    /// Whether the friends of a player who dies now wait here for him: only while she fights.
    void LetFriendsWaitHere(bool enable);
    /// Ends the fight, when the eye is beaten.
    void EndBossFightWithDialog();
    void ReEnablePlayerAfterDrop();

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void OnInteract() override;
    Ref<Object> GetPlayerLookAtTarget() override;
    using Librarian::SetLookTarget;
    void SetLookTarget(Ref<Object> aTarget) override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    Routine speakFirstRoutine;
    Ref<LibraryBoss> GetBoss();
    Ref<Companion> GetJoxxi();
    /// She has stood still since the player jumped down, until now.
    void LetJoxxiGo();
    Routine SpeakFirst();

    NextPoint AskToFight(const std::string& point);
    NextPoint BeginIntro();
    NextPoint GiveUp();
    NextPoint TalkAfterFight(const std::string& point);
    void SaveFightOver();
    /// She has nothing more to do than to answer questions: nobody fights, and no friends wait here.
    bool IsAllOver();

    Ref<Object> glasses;
    void DropGlasses();
    void AnnounceFight();
    void FinishLibraryEyeIntro();
    void PutPlayerOnPlatform();
    Routine DropJoxxi();
    Routine RegainPartners();
};
