#pragma once

#include <stdexcept>

/// Something was used through a Ref after it had gone, or before it was set.
class MissingReference : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};
