#pragma once

#include "game/characters/npc/SceneCapableDialog.h"

class NpcOptionPool;

/// A character who can be asked about one thing after another.
class OptionPoolDialog : public SceneCapableDialog {
    COMPONENT(OptionPoolDialog, SceneCapableDialog)
public:
    static constexpr const char* OPTION_POOL_KEY = "[OptionPoolPlaceholderKey]";

    void SayOptionPool(Ref<NpcOptionPool> aPool);
    /// A point at which the character asks the pool's question.
    NextPoint AskOptions(Ref<NpcOptionPool> aPool);

    bool CharacterDialogSequenceExists(const std::string& aShortDialogKey) override;
};
