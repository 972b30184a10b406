/*
 * Builds the list of questions the player can put to the librarian, from what he owns, what he has
 * already asked and how far the story is. Each condition adds its question through insert, mostly
 * at the top, so later conditions push earlier ones down. Once five are in, further ones are
 * dropped, so the order of the calls also decides who gets a place.
 */
#include "game/bosses/library/LibrarianQuestionPool.h"

#include "engine/data/Register.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/StoryValues.h"

static std::string PointOf(const std::string& key) { return "generalQuestionPool-" + key; }

std::vector<NpcOptionPool::OptionPoolChoice> LibrarianQuestionPool::DetermineOptionPool(Ref<OptionPoolDialog> character) {
    static constexpr size_t ENOUGH = 4;
    std::vector<OptionPoolChoice> choices;
    const auto isSaid = [&](const char* key) { return character->HasSaidDialogLine(PointOf(key)); };
    const auto insert = [&](size_t place, const char* key, bool sayOnce = false) {
        // Checked before adding, so a list of four still takes a fifth.
        if (choices.size() > ENOUGH) return;
        const std::string point = PointOf(key);
        // The place is cut to the list's size, as a place past the end would be invalid. For
        // "bigSword" the question is "generalQuestionPool-bigSword.question" and the answer
        // "generalQuestionPool-bigSword".
        choices.insert(choices.begin() + static_cast<std::ptrdiff_t>(std::min(place, choices.size())), {point + ".question", point, sayOnce});
    };
    const Ref<LibrarianBossNPC> boss = character.As<LibrarianBossNPC>();
    const bool isShattered = Story::worldShattered;
    const bool isPostGame = Story::postGame;

    if (sadMachineMap && InventoryManager::HasItem(sadMachineMap) && !isSaid("sadMachineMap")) insert(0, "sadMachineMap", true);
    if (boss) insert(choices.size(), "howLeave");
    insert(choices.size(), boss && boss->IsJustFinishedFight() ? "nevermindJustFought" : "nevermind");
    if (isShattered) insert(0, "sealedDoor");
    if (!isSaid("nightmareMap")) insert(0, "nightmareMap", true);
    if (!isShattered && !isPostGame) insert(0, "somethingUnderground");
    if (!isSaid("bigSword") && !isPostGame) insert(0, "bigSword", true);
    if (isSaid("bigSword") && !isSaid("yourHome")) insert(0, "yourHome", true);
    // Place 1 leaves the topmost question where it is.
    if (!isSaid("nightmareWoods")) insert(1, "nightmareWoods", true);
    if (Story::foundLibrarySurrealDoor && !isSaid("foundSurreal")) insert(0, "foundSurreal");
    return choices;
}

REGISTER_COMPONENT(LibrarianQuestionPool, FIELDS(sadMachineMap))
