/*
 * Picks the reader's lines from story flags, the lantern and what he remembers of the player.
 * GetNextPoint sends the opening to Greet, a reply to his offer to TakeAnswer, and the rest to
 * Chat. The chosen line carries a change that records what has been said, and later choices depend
 * on those records.
 */
#include "game/story/country/LibraryReader.h"

#include "engine/data/Register.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"

static bool HasLantern() { return InventoryManager::GetLanternLevel() > 0; }

void LibraryReader::FirstFrame() {
    Base::FirstFrame();
    useNoticeEffect = false;
    noticeDialogCooldown = 240;
}

void LibraryReader::Enabled() {
    Base::Enabled();
    // Taken once per enabling and kept, so that Greet and Chat judge by the same answer.
    playerJustCheckedBelow = justWentBelowTrigger && justWentBelowTrigger->IsPlayerHereSinceLastCheck();
}

void LibraryReader::OnNoticePlayer() {
    Base::OnNoticePlayer();
    SetNoticeDialogGroup(!HasLantern() && HasDialog() ? LANTERN_NOTICE_KEY : "NO_NEW_DIALOG");
}

NextPoint LibraryReader::GetNextPoint(const std::string& point) {
    // A player who walked off in the middle of the reader's offer hasn't answered it.
    const bool isAsked = askToTeleport && !WasLastDialogInterrupted();
    // The opening point comes first, so a new conversation starts with a greeting even if an offer
    // is still open.
    const NextPoint next = point == DIALOG_KEY_INITIAL_VALUE ? Greet() : isAsked ? TakeAnswer(point, Ask("alreadyHadLantern")) : Chat();
    // Wraps the line's own change to note the meeting as well, which LibraryReaderBossExit reads.
    // Lines without a change leave it empty, hence the test.
    return {next.point, [next] {
                Story::talkedWithLanternReader = true;
                if (next.change) next.change();
            }};
}

NextPoint LibraryReader::Greet() {
    if (!Story::enteredLibrary) return Ask("cameFromSurreal");
    // Being caught outranks the lantern in the choice of line, but both are remembered. A caught
    // player with a lantern hears "introWalkedPast", and Chat won't greet the lantern as new
    // afterwards.
    const bool caught = playerJustCheckedBelow && GetCharacterInt("GriefedPlayerForChecking") != 1;
    const bool hasLantern = HasLantern();
    return Ask(caught       ? "introWalkedPast"
               : hasLantern ? "introLantern"
                            : "introNoLantern",
               [this, caught, hasLantern] {
                   if (hasLantern) SetCharacterInt("SeenWithLantern", 1);
                   if (caught) SetCharacterInt("GriefedPlayerForChecking", 1);
               });
}

NextPoint LibraryReader::Chat() {
    if (Story::libraryReaderSurrealTalk && !Story::enteredLibrary) return Ask("talkedInSurreal", [] { Story::libraryReaderSurrealTalk = false; });
    // KickLadder sets the flag. If the reader hasn't teleported the player yet, it stays set and
    // the remark waits until he has.
    if (Story::readerSinceLadderKick && GetCharacterInt("HasTeleportedPlayer") == 1) {
        return {"kickedLadderAfterTeleport", [] { Story::readerSinceLadderKick = false; }};
    }
    // Nothing below this block is reached until the reader has seen the lantern. Without one, a
    // player caught below is reproached once and then hears "stillNoLantern" each time.
    if (GetCharacterInt("SeenWithLantern") != 1) {
        if (HasLantern()) return Ask("gotLanternLater", Remember("SeenWithLantern"));
        if (playerJustCheckedBelow && GetCharacterInt("GriefedPlayerForChecking") != 1)
            return Ask("justCheckedNoLantern", Remember("GriefedPlayerForChecking"));
        return Ask("stillNoLantern");
    }
    // Given once; from then on the last line repeats.
    if (GetCharacterInt("BitOfAdvice") != 1) return Ask("bitOfAdvice", Remember("BitOfAdvice"));
    return Ask("alreadyHadLantern");
}

std::function<void()> LibraryReader::Remember(const char* key) {
    return [this, key] { SetCharacterInt(key, 1); };
}

REGISTER_COMPONENT(LibraryReader, FIELDS(justWentBelowTrigger))
