#pragma once

#include "game/bosses/library/Librarian.h"

class ColorCurve;
class Companion;
class LibraryBoss;
class ShatteredPartnerDeathControllerLibrary;
class StudentFoxLibraryDeathController;

/// The librarian where she is large. She talks the player into a fight, and four times is enough for her.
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
    /// Where she puts down whom she holds.
    Ref<Object> playerReleasePoint;
    bool holdingPlayer = false;
    /// Her questions have begun since the game was started.
    bool haveNotClosedGame = false;
    bool justFinishedFight = false;
    /// What one sees of her before. It leaves a hole.
    Ref<Librarian> tentacleLibrarian;
    /// He must not be put down beside it.
    Ref<Collider> ensurePlayerOnPlatformArea;

    // She speaks first, unless the player does.
    bool startSceneOnce = true;
    bool waitToStartScene = false;
    bool interactBeforeSceneStart = false;

    // Pushed around, she has something to say each time it went further than before.
    Vector3 lastPushAroundPoint;
    int lastPushAroundIndex = 1;

    // In the broken world those wait with her who were lost here.
    Ref<Companion> regainExploreFriend;
    Ref<Companion> regainStudentFox;
    bool partnerBossFightRegainScene = false;
    bool partnerBossFightRegainSceneRiviz = false;
    bool partnerBossFightRegainSceneJoxxi = false;
    bool enableRegainCharactersOnce = true;

    // What a death costs depends on whether she was it.
    Ref<ShatteredPartnerDeathControllerLibrary> deathController;
    Ref<StudentFoxLibraryDeathController> studentFoxDeathController;

    /// Unset: the one who is with the player.
    Ref<Companion> partnerStudentFox;
    Ref<Object> studentFoxLandPoint;
    bool joxxiIntroOnce = true;

    bool IsJustFinishedFight() const { return justFinishedFight; }
    void EnableRegainCharacters();
    /// The eye is beaten.
    void EndBossFightWithDialog();
    void ReEnablePlayerAfterDrop();

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void OnNoticePlayer() override;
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
    Routine SpeakFirst();

    NextPoint AskToFight(const std::string& point);
    NextPoint BeginIntro(const std::string& point);
    NextPoint GiveUp();
    NextPoint TalkAfterFight(const std::string& point);
    void SaveFightOver();

    void AnnounceFight();
    void FinishLibraryEyeIntro();
    void PutPlayerOnPlatform();
    Routine DropJoxxi();
    Routine RegainPartners();
};
