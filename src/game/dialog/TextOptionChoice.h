#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "engine/data/Record.h"

class Sprite;

/// One answer to a question.
struct TextOptionChoice {
    RECORD(TextOptionChoice)

    TextOptionChoice() = default;
    TextOptionChoice(std::string text, int choiceID) : text(std::move(text)), choiceID(choiceID) {}
    TextOptionChoice(std::string text, int choiceID, Ref<Sprite> icon, int cost, std::string description)
        : text(std::move(text)), choiceID(choiceID), icon(icon), cost(cost), description(std::move(description)) {}

    /// A text or its key.
    std::string text;
    /// The number by which the one who asks is told of this answer.
    int choiceID = 0;
    Ref<Sprite> icon;
    /// -1: without a price.
    int cost = -1;
    /// Takes the question's place while this answer is highlighted.
    std::string description;
    /// For a piece of armour: the hardest blow it stops, and the chance from 0 to 1 that it does. -1 for anything else.
    int armorDefense = -1;
    float armorChance = -1;
};
