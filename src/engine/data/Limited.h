#pragma once

#include <string>

#include "engine/data/DataReader.h"

/// A number of a component that would stop the game if it were huge. Data with anything else than `lowest` to `highest`
/// is reported and leaves it as it is; for code it is a plain number.
template <class T, int lowest, int highest>
class Limited {
public:
    Limited(T value = lowest) : value(value) {}
    operator T() const { return value; }

private:
    T value;
};

template <class T, int lowest, int highest>
void ReadValue(Limited<T, lowest, highest>& value, const DataNode& node, DataReader& reader) {
    T read = value;
    ReadValue(read, node, reader);
    if (read >= lowest && read <= highest) value = read;
    else reader.Report(node, "expected a number from " + std::to_string(lowest) + " to " + std::to_string(highest));
}
