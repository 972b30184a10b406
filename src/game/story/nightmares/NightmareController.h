#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Color.h"

class ColorCurve;
class PlayMusicTriggerArea;
class RespawnBed;
class SpawnPoint;

/// Decides whether the player, after a death, dreams before he wakes. A nightmare is a scene of its own, set beside the one
/// in which he will wake; whatever ends it calls WakeFromNightmare.
///
/// The beast's comes once, after it has killed him. The numbered ones follow each other, the next after so many deaths,
/// after a great fight won, or at every death once Rodazu has heard the tapes.
class NightmareController : public Component {
    COMPONENT(NightmareController, Component)
public:
    static constexpr const char* genericNightmareBase = "FlashbackScene";
    static constexpr const char* nightmareBeastNightmare = "NightmareBeastNightmare";
    static inline Ref<NightmareController> me;
    /// The last nightmare that was loaded.
    static inline RunValue<std::string> currentNightmareScene;

    /// How many numbered nightmares there are.
    int genericSceneCount = 1;
    bool genericScenePlaying = false;
    /// Deaths before each of the numbered ones, since the last; the last entry counts for all that follow.
    std::vector<int> deathsBeforeNextSequence{0};
    /// Where he wakes, unless he was to wake elsewhere. Unset: the scene's only one.
    Ref<RespawnBed> bed;
    /// A player who was to wake here lies on the ground, with 1 health.
    Ref<SpawnPoint> wakeFromKoPoint;
    /// The colours that the player sees when he has woken.
    Ref<ColorCurve> respawnColorCurve;
    Color respawnBgColor{0, 0, 0, 1};
    /// They play nothing while the player dreams.
    std::vector<Ref<PlayMusicTriggerArea>> disableMusicAreas;
    /// Covers the screen until the nightmare stands.
    Ref<Object> backupScreenBlack;

    /// True when a nightmare has taken over; it then places the player itself.
    virtual bool CheckForNightmares();
    static void WakeFromNightmare();
    /// From now on every death brings the next one.
    static void ExpediateNightmares();
    static bool HasNightmarePlayed(const std::string& aNightmare);
    static void FadeInScreen();

    void Created() override { me = this; }

private:
    /// The player dreams, and can wake once.
    bool isDreaming = false;

    static bool IsNightmareBeastSequence();
    bool CanPlayNextGenericSequence(int currentNightmareIndex) const;
    static bool ShouldExpediateNightmares(int currentNightmareIndex);
    void SpawnAndStartNightmare(const std::string& aNightmareScene);
    void CoverScreen(bool staysUntilShown);
    void EnableStartingMusicAreas(bool enable);
    void Wake();
    void RememberAsPlayed();
    void PlacePlayer();
    Routine WaitToDestroyNightmare();
    static void CheckNightmareAchievement();
};
