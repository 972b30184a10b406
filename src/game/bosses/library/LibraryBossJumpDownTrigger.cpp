/*
 * Lowers the librarian's noticeRange for the length of a jump down and puts it back on landing.
 */
#include "game/bosses/library/LibraryBossJumpDownTrigger.h"

#include "engine/data/Register.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void LibraryBossJumpDownTrigger::FirstFrame() {
    ScenePlayer::playerControl->jumpDownStartEvent.Add({this, &Self::Jump});
    ScenePlayer::playerControl->jumpDownEndEvent.Add({this, &Self::Land});
}

// No distance is as small as -1, so nobody is in range. Jump has to come before Land, which
// restores what is saved here.
void LibraryBossJumpDownTrigger::Jump() { normalNoticeRange = std::exchange(librarianBossNPC->noticeRange, -1.0f); }

void LibraryBossJumpDownTrigger::Land() { librarianBossNPC->noticeRange = normalNoticeRange; }

REGISTER_COMPONENT(LibraryBossJumpDownTrigger, FIELDS(librarianBossNPC))
