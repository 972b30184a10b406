#pragma once

#include "game/interface/items/GivableItem.h"

/// A tape for the sad machine's player.
class DialogDeckItem : public GivableItem {
    COMPONENT(DialogDeckItem, GivableItem)
public:
    enum class DialogDeckIndex { IntroDeck, User0Deck, AliceDeck, GoodbyeDeck, PostBunDeck };

    DialogDeckIndex dialogDeckId = DialogDeckIndex::IntroDeck;
    std::string insertDialogKey = "item.DialogDeck.deckPlayerInsert";

    /// The tapes are counted from 1.
    int GetDialogDeckIndex() const { return static_cast<int>(dialogDeckId) + 1; }
};
