#pragma once

#include "game/world/conditions/DisableContainer.h"

class Item;
class TutorialBunFindTapesEnabler;

/// Shows the last tape in the machine cave while Rodazu is there to hear her sister's voice, unless the player has it already.
class PostBunTapeEnabler : public DisableContainer {
    COMPONENT(PostBunTapeEnabler, DisableContainer)
public:
    /// Knows whether Rodazu is there.
    Ref<TutorialBunFindTapesEnabler> bunSceneEnabler;
    Ref<Item> tapeItem;

    void Enabled() override;
    void AuthoringDefaults() override { childrenEnabled = false; }
};
