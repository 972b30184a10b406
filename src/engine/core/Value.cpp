/*
 * Reads a variant as a double, giving 0 for non-arithmetic content.
 */
#include "engine/core/Value.h"

double Value::Number() const {
    return std::visit(
        [](const auto& value) -> double {
            // A bool is arithmetic too: true gives 1.
            if constexpr (std::is_arithmetic_v<std::decay_t<decltype(value)>>) {
                return value;
            } else {
                return 0;
            }
        },
        content);
}
