#include "game/bosses/library/LibraryBoss.h"

#include "engine/data/Register.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void LibraryBoss::EnableFightAfterIntro() {
    endFightWithDialog = true;
    aggro = true;
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    EnableFight();
}

void LibraryBoss::OnFightOver() {
    if (enableOnDefeat) enableOnDefeat->SetActive(true);
    hittable = false;
}

void LibraryBoss::Kill() {
    OnFightOver();
    const Ref<LibrarianBossNPC> librarian = Get<LibrarianBossNPC>();
    if (!endFightWithDialog || !librarian) return Base::Kill();
    DisableFight();
    aggro = false;
    librarian->SetEnabled(true);
    librarian->EndBossFightWithDialog();
}

REGISTER_COMPONENT(LibraryBoss, FIELDS(enableOnDefeat))
