/*
 * Declares the achievements as constants, each wrapping the name under which it is stored. Game
 * code passes a constant to UnlockAchievement, which writes a flag under that name, and
 * IsAchievementUnlocked reads the same flag back. The functions are static, so no
 * AchievementController object is needed to call them.
 */
#pragma once

#include "engine/core/Component.h"

class Achievement {
public:
    // Explicit, so that a plain string isn't turned into an achievement by accident.
    explicit Achievement(std::string name) : achievementName(std::move(name)) {}
    // The reference is good only as long as the achievement lives; for the constants below that is
    // until the program ends.
    const std::string& GetAchievementName() const { return achievementName; }

private:
    std::string achievementName;
};

/// Unlocks achievements and remembers them, even when the save is wiped.
class AchievementController : public Component {
    COMPONENT(AchievementController, Component)
public:
    // The text is what gets stored, not the constant's name: a changed text would lose the unlocks
    // players already have, and two equal texts would share one flag. Inline gives the whole
    // program one object for each.
    static inline const Achievement FirstNightmareBeast{"FirstNightmareBeast"};
    static inline const Achievement GorgaxPacifist{"GorgaxPacifist"};
    static inline const Achievement AllTrollScenes{"AllTrollScenes"};
    // Unlocked by CheckEndingAchievement once each of the eight names in Endings is stored as
    // seen.
    static inline const Achievement AllEndings{"AllEndings"};
    static inline const Achievement BeatAllIds{"BeatAllIds"};
    static inline const Achievement GiveRivizSlingshotBack{"GiveRivizSlingshotBack"};
    static inline const Achievement GetAllArmors{"GetAllArmors"};
    static inline const Achievement GetAllFlashbacks{"GetAllFlashbacks"};
    static inline const Achievement GetAllSwordUpgrades{"GetAllSwordUpgrades"};
    static inline const Achievement JoxxiLibraryJumpDown{"JoxxiLibraryJumpDown"};
    static inline const Achievement AllCaravanPrices{"AllCaravanPrices"};
    static inline const Achievement AllHearts{"AllHearts"};
    static inline const Achievement AllCassettes{"AllCassettes"};
    static inline const Achievement DefeatAllFlamingosInSurreal{"DefeatAllFlamingosInSurreal"};
    static inline const Achievement GrampsHideBehindTree{"GrampsHideBehindTree"};
    static inline const Achievement AllSwordHeadScenes{"AllSwordHeadScenes"};
    static inline const Achievement WheatFieldCaged{"WheatFieldCaged"};
    static inline const Achievement GetBackAlleyMerchant{"GetBackAlleyMerchant"};
    static inline const Achievement OwnAllFoodItemsAtOnce{"OwnAllFoodItemsAtOnce"};
    static inline const Achievement OwnGoblinEnergy{"OwnGoblinEnergy"};
    static inline const Achievement SaveRivizFromVending{"SaveRivizFromVending"};
    static inline const Achievement BuyFromCoffeeShrine{"BuyFromCoffeeShrine"};
    static inline const Achievement TakeJoxxiAndRivizInMinecart{"TakeJoxxiAndRivizInMinecart"};
    static inline const Achievement TakeNoDamageInNightmareWoods{"TakeNoDamageInNightmareWoods"};
    static inline const Achievement BeatSadMachineQuickly{"BeatSadMachineQuickly"};
    static inline const Achievement DefeatBuffSquirrel{"DefeatBuffSquirrel"};
    static inline const Achievement GiveRivizSandwichAtEndgame{"GiveRivizSandwichAtEndgame"};
    static inline const Achievement FiveNightmareBeastsAtOnce{"FiveNightmareBeastsAtOnce"};
    static inline const Achievement ReadAllLibraryBooks{"ReadAllLibraryBooks"};
    // Judged in CheckEndingAchievement by the state at that time: slash damage 1, no armor
    // equipped and maximum health below 6, among others.
    static inline const Achievement BeatGameWithoutUpgrades{"BeatGameWithoutUpgrades"};
    static inline const Achievement PushJoxxiBackAcrossCliff{"PushJoxxiBackAcrossCliff"};
    static inline const Achievement LieToJoxxiInLibrary{"LieToJoxxiInLibrary"};
    static inline const Achievement DoPlaygroundFightInShattered{"DoPlaygroundFightInShattered"};
    static inline const Achievement BeNiceToJoxxi{"BeNiceToJoxxi"};
    static inline const Achievement OwnTwoDonuts{"OwnTwoDonuts"};
    static inline const Achievement GetBestLantern{"GetBestLantern"};
    static inline const Achievement GetBestArmor{"GetBestArmor"};
    static inline const Achievement BothCombatCharms{"BothCombatCharms"};
    static inline const Achievement GetNightmareWoodsMap{"GetNightmareWoodsMap"};
    static inline const Achievement BreakTheIsland{"BreakTheIsland"};
    static inline const Achievement FixTheIsland{"FixTheIsland"};
    static inline const Achievement TalkToAlice{"TalkToAlice"};
    // CheckEndingAchievement doesn't unlock this one; it takes an UnlockAchievement call of its
    // own.
    static inline const Achievement AnyEnding{"AnyEnding"};
    static inline const Achievement FindSecretMap{"FindSecretMap"};
    static inline const Achievement AllRivizQuests{"AllRivizQuests"};

    // Doesn't ask whether it was unlocked before; a repeated call writes the same flag again.
    static void UnlockAchievement(const Achievement& achievement);
    // False for an achievement that was never stored.
    static bool IsAchievementUnlocked(const Achievement& achievement);
    /// Unlocks what the endings reached so far are worth. Called when a new one has been stored.
    static void CheckEndingAchievement();

private:
    // Returns what the save reports; on false UnlockAchievement logs an error.
    static bool UnlockInternalAchievement(const std::string& name);
    /// No store's service is connected.
    static void UnlockSteamAchievement(const std::string&) {}
};
