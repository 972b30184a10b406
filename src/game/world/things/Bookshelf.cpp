/*
 * A use notes the player's place and then either reads at once or, if the book has a title text,
 * asks first and reads on the answer 0. Both ways end in Read, which tells the listeners of
 * onBookRead before the base shows the text.
 */
#include "game/world/things/Bookshelf.h"

#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/party/PartnerScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"

void Bookshelf::AuthoringDefaults() {
    Base::AuthoringDefaults();
    interactionRange = 0;
    interactableInTriggerArea = true;
    descriptionTextKey = "book.";
}

// Looking straight up isn't needed: a direction of (0.9, 0.4) will do, one of (1, 0) won't.
bool Bookshelf::IsPlayerFacingThis() { return ScenePlayer::playerControl && ScenePlayer::playerControl->direction.y >= 0.2f; }

// Who has fallen reads no further.
bool Bookshelf::IsPlayerOutsideInteraction() { return !GetPlayer() || Distance(GetPlayer()->Position(), interactPoint) > EXIT_INTERACTION_RANGE; }

void Bookshelf::OnInteract() {
    RememberPlace();
    const std::string title = descriptionTextKey + ".title";
    if (!DialogManager::DialogKeyExists(title)) return Read();
    // The base claims the dialog only in Read, so the question has to be claimed here, or walking
    // away would leave it open.
    OwnDialog();
    DialogManager::AddTextDescriptionOption(title, {readVerb, dontVerb}, {this, &Bookshelf::ReadBook});
}

void Bookshelf::OwnDialog() {
    isMyDialog = true;
    // When all is said, going away breaks nothing off any more.
    DialogManager::AddDialogOverListener({this, [this] { isInteracting = isMyDialog = false; }});
}

void Bookshelf::ReadBook(int aResult) {
    if (aResult != 0) return;
    PartnerManager::PartnersFacePlayer();
    Read();
}

void Bookshelf::Read() {
    onBookRead.Raise(this);
    Base::OnInteract();
}

REGISTER_COMPONENT(Bookshelf, FIELDS(readVerb, dontVerb, excludeForAchievement))
