/*
 * Puts the news of the librarian before the usual talk of the shop. While it is untold, both the
 * offer and the next point are replaced by it.
 */
#include "game/story/merchants/LighthouseKeeperShatteredShop.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"

// Saying the line makes this false, which is what lets GetNextPoint go on to the base class.
bool LighthouseKeeperShatteredShop::HasToTellOfLibrarian() { return !librarian && !GetNPC()->HasSaidDialogLine(librarianDisappearedKey); }

std::string LighthouseKeeperShatteredShop::GetOfferKey() {
    if (HasToTellOfLibrarian()) return librarianDisappearedKey;
    // The news of the librarian counts as the first offer.
    return GetNPC()->HasSaidDialogLine(librarianDisappearedKey) ? shopAvailableRepeatKey : Base::GetOfferKey();
}

NextPoint LighthouseKeeperShatteredShop::GetNextPoint(const std::string& point) {
    return HasToTellOfLibrarian() ? NextPoint{librarianDisappearedKey} : Base::GetNextPoint(point);
}

REGISTER_COMPONENT(LighthouseKeeperShatteredShop, FIELDS(librarianDisappearedKey, librarian))
