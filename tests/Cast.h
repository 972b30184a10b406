#pragma once

#include <map>
#include <set>
#include <string>

/// Who speaks in the game's scenes, and what each can do, to be compared with what the texts ask of them.
class Cast {
public:
    /// Takes in the running scene.
    void Add();
    /// Reports each face, movement and deed that nobody who speaks there has.
    void CheckTexts() const;

private:
    /// By the part of a line that asks for them: "expr", "anim" and "animstate".
    using Abilities = std::map<std::string, std::set<std::string>>;
    static constexpr const char* Anybody = "";

    /// Those of several characters together.
    std::set<std::string> AbilitiesOf(const std::set<std::string>& names, const std::string& part) const;

    std::map<std::string, Abilities> characters;
};
