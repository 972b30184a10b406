#pragma once

#include <string>

/// A run of a text with markup: letters, or a tag between them.
class HyperText {
public:
    virtual ~HyperText() = default;
};

class HyperTextText : public HyperText {
public:
    explicit HyperTextText(std::string text) : text(std::move(text)) {}
    const std::string& GetText() const { return text; }

private:
    std::string text;
};
