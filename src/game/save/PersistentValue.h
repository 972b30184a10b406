#pragma once

#include <string>
#include <vector>

#include "engine/data/Record.h"

/// A condition on a whole number in the save, authored where something depends on how far the story is.
struct PersistentValue {
    RECORD(PersistentValue)
    enum class Operator { Equals, LessThan, GreaterThan, NotEquals };

    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    /// Looked up anew each time. A missing number is neither less nor greater than any that is in use.
    bool IsTrue() const;
    static bool AreAllTrue(const std::vector<PersistentValue>& values);
    /// Compares a number that is kept elsewhere in the same way.
    static bool Compare(double stored, Operator useOperator, double value);
};
