#pragma once

#include <concepts>

int LoadStoryValue(const char* key, int missing);
void StoreStoryValue(const char* key, int value);

/// A value of the save that several classes share, used like a variable.
///
///     if (Story::joxxiMachine < JoxxiMachine::Broken) return;
///     Story::playgroundBroken = true;
///
/// Scenes name it by its key, and its steps by their numbers. What one class alone remembers needs no line here: it is
/// saved with SaveManager::SetInt, or by a character with SetCharacterInt.
template <class T>
class StoryValue {
public:
    /// `missing` is what a save that has never heard of it means.
    constexpr explicit StoryValue(const char* aKey, T aMissing = T()) : key(aKey), missing(aMissing) {}

    operator T() const {
        const int value = LoadStoryValue(key, static_cast<int>(missing));
        // Only 1 is a yes.
        if constexpr (std::same_as<T, bool>) return value == 1;
        else return static_cast<T>(value);
    }
    void operator=(T value) const { StoreStoryValue(key, static_cast<int>(value)); }

    const char* const key;

private:
    const T missing;
};

enum class BigSwordTalk { Unknown = 0, Led = 1, Over = 2 };
enum class FlamingoMeal { Unknown = 0, HasEaten = 1, ArmorGained = 2 };
enum class JoxxiLibrary { Unknown = -1, Joined = 1, FoundBook };
enum class JoxxiMachine { Unknown = -1, Announced = 1, Offered, Shown, GrampsCame, Broken, JoxxiJoined, JoxxiIsMayor, JoxxiTravels };
enum class PostgamePortal { GameGoesOn = -1, Waits = 0, Passed = 1 };
enum class SwordHeadTown { Unknown = -1, First = 1, Second, Third, Lament, Last };
enum class TrollCage { Unknown = 0, Shut = 1, Open = 2, Past = 3 };
enum class WeaponShop { Nothing = 0, Prank = 1, Considered, Built, Finished };

/// All of them. A new game writes some of them anew: see SaveManager.cpp.
namespace Story {

// The world
inline constexpr StoryValue<bool> introPortal{"IntroPortal"};
inline constexpr StoryValue<PostgamePortal> postgamePortal{"PostgamePortal"};
inline constexpr StoryValue<bool> postGame{"PostGame"};
inline constexpr StoryValue<bool> worldShattered{"WorldShattered", true};
inline constexpr StoryValue<bool> regainPartners{"RegainPartners"};
/// How often they have been regained after a death.
inline constexpr StoryValue<int> shatteredRegainPartnerTime{"ShatteredRegainPartnerTime"};
inline constexpr StoryValue<bool> beenToTown{"BeenToTown"};
inline constexpr StoryValue<bool> townCliffGateOpen{"TownCliffGate1Open"};
inline constexpr StoryValue<int> wheatSignCount{"WheatSignCount"};
/// The next of the numbered nightmares.
inline constexpr StoryValue<int> playerNightmare{"PlayerNightmare", 1};
inline constexpr StoryValue<bool> expediateNightmares{"ExpediateNightmares"};
inline constexpr StoryValue<int> nightmareWoodsDeathCount{"NightmareWoodsDeathCount"};

// Riviz
inline constexpr StoryValue<bool> befriendedRiviz{"BefriendedRiviz"};
inline constexpr StoryValue<bool> rivizKnowsName{"npc.ExploreFriend.KnowsPlayerName"};
inline constexpr StoryValue<bool> rivizBridgeScene{"ExploreFriendBridgeScene"};
inline constexpr StoryValue<bool> metRivizEarly{"MetRivizEarly"};
inline constexpr StoryValue<BigSwordTalk> bigSwordTalk{"npc.ExploreFriend.BigSwordTalk1"};
inline constexpr StoryValue<bool> rivizPostBigSwordTalk{"RivizPostBigSwordTalk"};
inline constexpr StoryValue<bool> rivizToldPlan{"ExploreFriendToldBigSwordPlan"};
inline constexpr StoryValue<bool> rivizTalkedAboutDark{"RivizTalkedAboutDark"};
inline constexpr StoryValue<bool> rivizTalkedAboutArmor{"RivizTalkedAboutArmor"};
inline constexpr StoryValue<bool> rivizTalkedAboutMaps{"RivizTalkedAboutMaps"};
inline constexpr StoryValue<bool> gotNightmareMap{"GotNightmareMap"};
inline constexpr StoryValue<bool> completedRivizQuests{"CompletedRivizQuests"};
inline constexpr StoryValue<bool> nightmareFollowComplete{"NightmareFollowComplete"};
inline constexpr StoryValue<bool> rivizHasSlingshot{"ExploreFriendHasSlingshot"};
inline constexpr StoryValue<bool> rivizLostInWoods{"ExploreFriendLostInNightmareWoods"};
inline constexpr StoryValue<bool> rivizGrabbed{"ExploreFriendGrabbedBySadMachine"};
inline constexpr StoryValue<bool> rivizJoinedPostBlob{"ExploreFriendJoinedPostBlob"};
inline constexpr StoryValue<bool> rivizAtSealedDoor{"ExploreFriendAtSealedDoor"};

// Joxxi
inline constexpr StoryValue<bool> befriendedJoxxi{"BefriendedJoxxi"};
inline constexpr StoryValue<bool> joxxiKnowsName{"npc.StudentFox.KnowsPlayerName"};
inline constexpr StoryValue<bool> joxxiThrewBook{"npc.StudentFox.ThrownBook"};
inline constexpr StoryValue<bool> joxxiCliffBookScene{"JoxxiCliffBookScene"};
inline constexpr StoryValue<JoxxiLibrary> joxxiLibraryScene{"StudentFoxLibraryScene", JoxxiLibrary::Unknown};
/// What he promised her beside the book.
inline constexpr StoryValue<bool> joxxiLibraryToldWillGoBack{"JoxxiLibraryToldWillGoBack"};
inline constexpr StoryValue<bool> playerDiedInLibraryEscort{"PlayerDiedDuringStudentFoxLibraryEscort"};
inline constexpr StoryValue<bool> playerAtLibraryBoss{"PlayerAtLibraryBoss"};
inline constexpr StoryValue<bool> lostStudentFoxAtSurreal{"LostStudentFoxAtSurreal"};
inline constexpr StoryValue<bool> niceToJoxxiInLibrary{"NiceToJoxxiInLibrary"};
inline constexpr StoryValue<bool> niceToJoxxiAtMachine{"NiceToJoxxiAtMachine"};
inline constexpr StoryValue<JoxxiMachine> joxxiMachine{"JoxxiShowMachine1", JoxxiMachine::Unknown};
/// The time period of its first step, or of the book on the cliffs.
inline constexpr StoryValue<int> joxxiMachineTime{"JoxxiShowMachine1Time", -1};
inline constexpr StoryValue<bool> joxxiMachineSaidYes{"JoxxiShowMachineSaidYes"};
inline constexpr StoryValue<bool> foundGrampsNote{"FoundGrampsNote"};
inline constexpr StoryValue<bool> playgroundBroken{"PlaygroundBroken"};
inline constexpr StoryValue<bool> townsfolkInLibrary{"TownsfolkInLibrary"};
/// 2 once he has complained about it.
inline constexpr StoryValue<int> tookJoxxiToBeachGramps{"TookJoxxiToBeachGramps"};
inline constexpr StoryValue<bool> askedGrampsImprovements{"LighthouseKeeperAskedImprovements"};
inline constexpr StoryValue<bool> joxxiAtSealedDoor{"StudentFoxAtSealedDoor"};

// Rodazu and her sister
inline constexpr StoryValue<bool> befriendedRodazu{"BefriendedRodazu"};
inline constexpr StoryValue<bool> rodazuKnowsName{"npc.TutorialBun.KnowsPlayerName"};
inline constexpr StoryValue<bool> rodazuFoundTapes{"npc.TutorialBun.FoundTapes"};
inline constexpr StoryValue<bool> sawBunSister{"SawBunSister"};
inline constexpr StoryValue<bool> bunHealingActive{"BunHealingActive", true};
inline constexpr StoryValue<bool> assessBunSpawn{"AssessBunSpawn", true};
inline constexpr StoryValue<bool> bunCrushed{"BunCrushedBySadMachine"};
inline constexpr StoryValue<int> bunBossKillCount{"BunBossKillCount"};
inline constexpr StoryValue<bool> bunBossDefeated{"BunBossDefeated"};
inline constexpr StoryValue<bool> killedByBunWithRiviz{"KilledByBunWithRiviz"};
inline constexpr StoryValue<bool> killedByBunWithJoxxi{"KilledByBunWithJoxxi"};
inline constexpr StoryValue<bool> aliceAbyssScene{"AliceAbyssScene"};

// Those who are fought
inline constexpr StoryValue<bool> defeatedRollerBoss{"DefeatedRollerBoss"};
inline constexpr StoryValue<bool> defeatedLibrarian{"DefeatedLibrarian"};
inline constexpr StoryValue<FlamingoMeal> flamingo{"CubicGardenFlamingoScene"};
inline constexpr StoryValue<int> idDefeatCount{"IdDefeatCount"};
inline constexpr StoryValue<bool> hasSeenId{"HasSeenId"};
inline constexpr StoryValue<bool> idStoleSadMachine{"IdStoleSadMachine"};
inline constexpr StoryValue<bool> attackedSquirrel{"AttackedSquirrel"};
inline constexpr StoryValue<bool> squirrelTattled{"SquirrelTattled"};

// The sad machine
inline constexpr StoryValue<bool> sadMachineScene{"SadMachineScene1"};
/// How often one has talked to it before the fight.
inline constexpr StoryValue<int> sadMachineBossDialogRepeat{"SadMachineBossDialogRepeat"};
inline constexpr StoryValue<bool> minecartDeckPileDestroyed{"MinecartDeckPileDestroyed"};

// Townsfolk and travellers
inline constexpr StoryValue<SwordHeadTown> swordHeadTown{"SwordHeadTownScenes", SwordHeadTown::Unknown};
inline constexpr StoryValue<WeaponShop> weaponShop{"WeaponShopScene"};
inline constexpr StoryValue<bool> merchantHouseStalkScene{"TravelingMerchantHouseStalkScene"};
inline constexpr StoryValue<bool> metCaravaner{"MetCaravaner"};
inline constexpr StoryValue<bool> metCampfireBear{"MetCampfireBear"};
inline constexpr StoryValue<TrollCage> trollCage{"BunBossCageScene"};
inline constexpr StoryValue<bool> trollClerkPlayed{"BridgeTrollClerkPlayed"};
inline constexpr StoryValue<bool> enteredLibrary{"EnteredLibrary"};
inline constexpr StoryValue<bool> foundLibrarySurrealDoor{"FoundLibrarySurrealDoor"};
inline constexpr StoryValue<bool> libraryReaderSurrealTalk{"LibraryReaderSurrealTalk"};
inline constexpr StoryValue<bool> readerSinceLadderKick{"LibraryReaderSinceLadderKick"};
inline constexpr StoryValue<bool> talkedWithLanternReader{"TalkedWithLanternLibraryReader"};
}
