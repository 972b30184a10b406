#pragma once

#include "game/interface/items/GivableItem.h"

/// One of the five tapes for the tape player in the machine cave.
class DialogDeckItem : public GivableItem {
    COMPONENT(DialogDeckItem, GivableItem)
public:
    enum class DialogDeckIndex { IntroDeck, User0Deck, AliceDeck, GoodbyeDeck, PostBunDeck };

    DialogDeckIndex dialogDeckId = DialogDeckIndex::IntroDeck;
    std::string insertDialogKey = "item.DialogDeck.deckPlayerInsert";

    /// The tapes are counted from 1.
    int GetDialogDeckIndex() const { return static_cast<int>(dialogDeckId) + 1; }
};
