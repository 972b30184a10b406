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
/// The player has left the portal with which the game begins.
inline constexpr StoryValue<bool> introPortal{"IntroPortal"};
/// The portal with which the post-game begins.
inline constexpr StoryValue<PostgamePortal> postgamePortal{"PostgamePortal"};
inline constexpr StoryValue<bool> postGame{"PostGame"};
inline constexpr StoryValue<bool> worldShattered{"WorldShattered", true};
/// Companions who lose the player by his death wait for him to find them again. In the broken world ShatteredPartnerDeathController sees to that.
inline constexpr StoryValue<bool> regainPartners{"RegainPartners"};
/// How often companions have been found again after a death in the broken world.
inline constexpr StoryValue<int> shatteredRegainPartnerTime{"ShatteredRegainPartnerTime"};
inline constexpr StoryValue<bool> beenToTown{"BeenToTown"};
inline constexpr StoryValue<bool> townCliffGateOpen{"TownCliffGate1Open"};
/// How many signs have gone up in the wheat field against whoever cuts the wheat.
inline constexpr StoryValue<int> wheatSignCount{"WheatSignCount"};
/// The next of the numbered nightmares.
inline constexpr StoryValue<int> playerNightmare{"PlayerNightmare", 1};
/// From now on every death brings the next nightmare.
inline constexpr StoryValue<bool> expediateNightmares{"ExpediateNightmares"};
inline constexpr StoryValue<int> nightmareWoodsDeathCount{"NightmareWoodsDeathCount"};

// Riviz
inline constexpr StoryValue<bool> befriendedRiviz{"BefriendedRiviz"};
inline constexpr StoryValue<bool> rivizKnowsName{"npc.ExploreFriend.KnowsPlayerName"};
/// Riviz has met the player on the bridge, or before that in the travelling merchant's house.
inline constexpr StoryValue<bool> rivizBridgeScene{"ExploreFriendBridgeScene"};
/// Riviz has met the player in the travelling merchant's house.
inline constexpr StoryValue<bool> metRivizEarly{"MetRivizEarly"};
/// Whether Riviz has led the player to the big sword, and talked to him there.
inline constexpr StoryValue<BigSwordTalk> bigSwordTalk{"npc.ExploreFriend.BigSwordTalk1"};
inline constexpr StoryValue<bool> rivizPostBigSwordTalk{"RivizPostBigSwordTalk"};
/// Riviz has named her three quests.
inline constexpr StoryValue<bool> rivizToldPlan{"ExploreFriendToldBigSwordPlan"};
inline constexpr StoryValue<bool> rivizTalkedAboutDark{"RivizTalkedAboutDark"};
inline constexpr StoryValue<bool> rivizTalkedAboutArmor{"RivizTalkedAboutArmor"};
inline constexpr StoryValue<bool> rivizTalkedAboutMaps{"RivizTalkedAboutMaps"};
inline constexpr StoryValue<bool> gotNightmareMap{"GotNightmareMap"};
/// The player has told Riviz that all three are done.
inline constexpr StoryValue<bool> completedRivizQuests{"CompletedRivizQuests"};
/// Riviz has joined the player in the nightmare woods.
inline constexpr StoryValue<bool> nightmareFollowComplete{"NightmareFollowComplete"};
inline constexpr StoryValue<bool> rivizHasSlingshot{"ExploreFriendHasSlingshot"};
inline constexpr StoryValue<bool> rivizLostInWoods{"ExploreFriendLostInNightmareWoods"};
/// The sad machine has grabbed Riviz.
inline constexpr StoryValue<bool> rivizGrabbed{"ExploreFriendGrabbedBySadMachine"};
inline constexpr StoryValue<bool> rivizJoinedPostBlob{"ExploreFriendJoinedPostBlob"};
inline constexpr StoryValue<bool> rivizAtSealedDoor{"ExploreFriendAtSealedDoor"};

// Joxxi
inline constexpr StoryValue<bool> befriendedJoxxi{"BefriendedJoxxi"};
inline constexpr StoryValue<bool> joxxiKnowsName{"npc.StudentFox.KnowsPlayerName"};
inline constexpr StoryValue<bool> joxxiThrewBook{"npc.StudentFox.ThrownBook"};
inline constexpr StoryValue<bool> joxxiCliffBookScene{"JoxxiCliffBookScene"};
inline constexpr StoryValue<JoxxiLibrary> joxxiLibraryScene{"StudentFoxLibraryScene", JoxxiLibrary::Unknown};
/// The player has promised Joxxi beside her book to bring her back to the library's door.
inline constexpr StoryValue<bool> joxxiLibraryToldWillGoBack{"JoxxiLibraryToldWillGoBack"};
/// She doesn't leave the library without her book: the player has gone out, and she waits for him at the door.
inline constexpr StoryValue<bool> joxxiWaitsForBook{"JoxxiWaitsForBook"};
inline constexpr StoryValue<bool> playerDiedInLibraryEscort{"PlayerDiedDuringStudentFoxLibraryEscort"};
/// The player has jumped down to the librarian and left Joxxi above.
inline constexpr StoryValue<bool> playerAtLibraryBoss{"PlayerAtLibraryBoss"};
/// The player has left Joxxi behind at the library's surreal door.
inline constexpr StoryValue<bool> lostStudentFoxAtSurreal{"LostStudentFoxAtSurreal"};
inline constexpr StoryValue<bool> niceToJoxxiInLibrary{"NiceToJoxxiInLibrary"};
inline constexpr StoryValue<bool> niceToJoxxiAtMachine{"NiceToJoxxiAtMachine"};
/// How far Joxxi has come with her machine, and after it broke: as a companion, and as the mayor.
inline constexpr StoryValue<JoxxiMachine> joxxiMachine{"JoxxiShowMachine1", JoxxiMachine::Unknown};
/// The time period in which `joxxiMachine` took its first step, or Joxxi got her book back on the cliffs.
inline constexpr StoryValue<int> joxxiMachineTime{"JoxxiShowMachine1Time", -1};
inline constexpr StoryValue<bool> joxxiMachineSaidYes{"JoxxiShowMachineSaidYes"};
inline constexpr StoryValue<bool> foundGrampsNote{"FoundGrampsNote"};
inline constexpr StoryValue<bool> playgroundBroken{"PlaygroundBroken"};
/// The townsfolk have left the broken town and live in the library.
inline constexpr StoryValue<bool> townsfolkInLibrary{"TownsfolkInLibrary"};
/// 1 once the player has brought Joxxi to Gramps on the beach, 2 once Gramps has complained about it.
inline constexpr StoryValue<int> tookJoxxiToBeachGramps{"TookJoxxiToBeachGramps"};
inline constexpr StoryValue<bool> askedGrampsImprovements{"LighthouseKeeperAskedImprovements"};
inline constexpr StoryValue<bool> joxxiAtSealedDoor{"StudentFoxAtSealedDoor"};

// Rodazu and her sister
inline constexpr StoryValue<bool> befriendedRodazu{"BefriendedRodazu"};
inline constexpr StoryValue<bool> rodazuKnowsName{"npc.TutorialBun.KnowsPlayerName"};
inline constexpr StoryValue<bool> rodazuFoundTapes{"npc.TutorialBun.FoundTapes"};
/// The player has seen Alice, Rodazu's sister, in her chest.
inline constexpr StoryValue<bool> sawBunSister{"SawBunSister"};
/// The player wakes from a death with all of his hearts, and not with one.
inline constexpr StoryValue<bool> bunHealingActive{"BunHealingActive", true};
/// The next BunSpawnController has to settle where the player wakes from a death.
inline constexpr StoryValue<bool> assessBunSpawn{"AssessBunSpawn", true};
/// The sad machine has crushed Rodazu.
inline constexpr StoryValue<bool> bunCrushed{"BunCrushedBySadMachine"};
/// How often Rodazu has beaten the player.
inline constexpr StoryValue<int> bunBossKillCount{"BunBossKillCount"};
/// The player has beaten Rodazu.
inline constexpr StoryValue<bool> bunBossDefeated{"BunBossDefeated"};
/// Rodazu has beaten the player and kept his companion.
inline constexpr StoryValue<bool> killedByBunWithRiviz{"KilledByBunWithRiviz"};
inline constexpr StoryValue<bool> killedByBunWithJoxxi{"KilledByBunWithJoxxi"};
/// The player has talked with Alice in the final fight.
inline constexpr StoryValue<bool> aliceAbyssScene{"AliceAbyssScene"};

// Those who are fought
inline constexpr StoryValue<bool> defeatedRollerBoss{"DefeatedRollerBoss"};
inline constexpr StoryValue<bool> defeatedLibrarian{"DefeatedLibrarian"};
/// Riviz's quest for armour: the flamingo in the cubic garden has eaten, and the travelling merchant has given the armour.
inline constexpr StoryValue<FlamingoMeal> flamingo{"CubicGardenFlamingoScene"};
inline constexpr StoryValue<int> idDefeatCount{"IdDefeatCount"};
inline constexpr StoryValue<bool> hasSeenId{"HasSeenId"};
inline constexpr StoryValue<bool> idStoleSadMachine{"IdStoleSadMachine"};
inline constexpr StoryValue<bool> attackedSquirrel{"AttackedSquirrel"};
inline constexpr StoryValue<bool> squirrelTattled{"SquirrelTattled"};

// The sad machine
/// The player has dreamt of the sad machine.
inline constexpr StoryValue<bool> sadMachineScene{"SadMachineScene1"};
/// How often the player has talked to the sad machine before its fight.
inline constexpr StoryValue<int> sadMachineBossDialogRepeat{"SadMachineBossDialogRepeat"};
/// The minecart has smashed the pile in which a tape lies.
inline constexpr StoryValue<bool> minecartDeckPileDestroyed{"MinecartDeckPileDestroyed"};

// Townsfolk and travellers
inline constexpr StoryValue<SwordHeadTown> swordHeadTown{"SwordHeadTownScenes", SwordHeadTown::Unknown};
inline constexpr StoryValue<WeaponShop> weaponShop{"WeaponShopScene"};
/// The night in the travelling merchant's house is over.
inline constexpr StoryValue<bool> merchantHouseStalkScene{"TravelingMerchantHouseStalkScene"};
inline constexpr StoryValue<bool> metCaravaner{"MetCaravaner"};
inline constexpr StoryValue<bool> metCampfireBear{"MetCampfireBear"};
/// The cage in the broken world where a player wakes whom Rodazu has beaten.
inline constexpr StoryValue<TrollCage> trollCage{"BunBossCageScene"};
inline constexpr StoryValue<bool> trollClerkPlayed{"BridgeTrollClerkPlayed"};
inline constexpr StoryValue<bool> enteredLibrary{"EnteredLibrary"};
inline constexpr StoryValue<bool> foundLibrarySurrealDoor{"FoundLibrarySurrealDoor"};
inline constexpr StoryValue<bool> libraryReaderSurrealTalk{"LibraryReaderSurrealTalk"};
/// A ladder of the library was kicked down, and the reader hasn't yet spoken of it.
inline constexpr StoryValue<bool> readerSinceLadderKick{"LibraryReaderSinceLadderKick"};
inline constexpr StoryValue<bool> talkedWithLanternReader{"TalkedWithLanternLibraryReader"};
}
