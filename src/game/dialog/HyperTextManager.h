#pragma once

#include <memory>
#include <string>
#include <vector>

class HyperText;
class HyperTextModifyer;

/// Reads markup: `<i>`, `<color=red>`, `<color=#E69500>`, `<color=rainbow>`, `<size=2>`, `<font=NAME>`,
/// `<talksound=NAME>` and `<sparkle>`, each up to its end tag, such as `</color>`, or to the end of the text. Other tags
/// do nothing, and none can be seen.
class HyperTextManager {
public:
    static std::vector<std::unique_ptr<HyperText>> GetHyperTexts(const std::string& text);
    /// Makes what a tag does to letters, from what stands between "<" and ">".
    static std::unique_ptr<HyperTextModifyer> GetModifyerFromTag(const std::string& tag);
};
