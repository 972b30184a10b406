/*
 * Tests conditions on saved whole numbers: IsTrue reads the number and Compare decides.
 */
#include "game/save/PersistentValue.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

// A missing number reads as 9999 for LessThan and -999 otherwise: against 5, both LessThan and
// GreaterThan fail, but NotEquals holds.
bool PersistentValue::IsTrue() const { return Compare(SaveManager::GetInt(key, useOperator == Operator::LessThan ? 9999 : -999), useOperator, value); }

bool PersistentValue::AreAllTrue(const std::vector<PersistentValue>& values) {
    // An empty list counts as true.
    return std::all_of(values.begin(), values.end(), [](const PersistentValue& each) { return each.IsTrue(); });
}

bool PersistentValue::Compare(double stored, Operator useOperator, double value) {
    switch (useOperator) {
        case Operator::Equals: return stored == value;
        case Operator::LessThan: return stored < value;
        case Operator::GreaterThan: return stored > value;
        case Operator::NotEquals: return stored != value;
    }
    return false;
}

REGISTER_RECORD(PersistentValue, FIELDS(key, value, useOperator))
