#include "game/save/PersistentValue.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool PersistentValue::IsTrue() const {
    const int saved = SaveManager::GetInt(key, useOperator == Operator::LessThan ? 9999 : -999);
    switch (useOperator) {
        case Operator::Equals: return saved == value;
        case Operator::LessThan: return saved < value;
        case Operator::GreaterThan: return saved > value;
        case Operator::NotEquals: return saved != value;
    }
    return false;
}

REGISTER_RECORD(PersistentValue, FIELDS(key, value, useOperator))
