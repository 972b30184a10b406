#pragma once

#include "game/world/conditions/DisableContainer.h"

class Item;
class TutorialBunFindTapesEnabler;

/// The last tape lies there once Rodazu has something to hear, for whoever hasn't got it.
class PostBunTapeEnabler : public DisableContainer {
    COMPONENT(PostBunTapeEnabler, DisableContainer)
public:
    Ref<TutorialBunFindTapesEnabler> bunSceneEnabler;
    Ref<Item> tapeItem;

    void Enabled() override;
    void AuthoringDefaults() override { childrenEnabled = false; }
};
