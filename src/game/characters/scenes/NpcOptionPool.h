#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"
#include "game/save/PersistentValue.h"

class NpcScene;
class OptionPoolDialog;

/// A question with answers that come and go with the story. Keys are short ones of the character who asks.
class NpcOptionPool : public Component {
    COMPONENT(NpcOptionPool, Component)
public:
    struct OptionPoolChoice {
        RECORD(OptionPoolChoice)

        OptionPoolChoice() = default;
        OptionPoolChoice(std::string optionText, std::string resultKey, bool onlySayOnce = false)
            : optionText(std::move(optionText)), resultKey(std::move(resultKey)), onlySayOnce(onlySayOnce) {}
        OptionPoolChoice(std::string optionText, Ref<NpcScene> resultScene, bool onlySayOnce = false)
            : optionText(std::move(optionText)), resultScene(resultScene), onlySayOnce(onlySayOnce) {}

        std::string optionText;
        /// What the character says to this answer, unless there is a scene.
        std::string resultKey;
        Ref<NpcScene> resultScene;
        bool onlySayOnce = false;
        // Points he has said, and values of the save.
        std::vector<std::string> enableIfSaid;
        std::vector<std::string> disableIfSaid;
        std::vector<PersistentValue> enableIfTrue;
        std::vector<PersistentValue> disableIfTrue;
    };

    /// Who asked last, and what he had on offer.
    Ref<OptionPoolDialog> npc;
    std::vector<OptionPoolChoice> currentOptionPool;

    virtual std::string GetOptionPoolDialog() = 0;
    virtual std::vector<OptionPoolChoice> DetermineOptionPool(Ref<OptionPoolDialog> character) = 0;
    void PerformOptionPool(Ref<OptionPoolDialog> character);
    static bool CanSayOption(Ref<OptionPoolDialog> character, const OptionPoolChoice& choice);
    void OnOptionDialogSelected(int result);
};

/// A question whose answers stand in the data.
class NpcOptionPoolStatic : public NpcOptionPool {
    COMPONENT(NpcOptionPoolStatic, NpcOptionPool)
public:
    std::string dialogText;
    std::vector<OptionPoolChoice> options;

    std::string GetOptionPoolDialog() override { return dialogText; }
    std::vector<OptionPoolChoice> DetermineOptionPool(Ref<OptionPoolDialog>) override { return options; }
};
