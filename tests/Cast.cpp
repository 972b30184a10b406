/*
 * Checks the dialog text's wishes against what its characters can do. Add gathers expressions and
 * animator names from the objects that are loaded at the time, so it has to run while they are
 * there and before CheckTexts. That one reads the wishes from the text, puts together who takes
 * part in each talk, and reports a value that none of them knows.
 */
#include "Cast.h"

#include <regex>

#include "Sources.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/core/Object.h"
#include "engine/data/DataReader.h"
#include "engine/data/TextFile.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/AnimatedDialog.h"
#include "game/characters/npc/NPCExpressionController.h"

namespace {

/// What a line asks for: `npc.Miller.dialogPoint.POINT.1.PART = VALUE`.
struct Wish {
    int line;
    std::string name, point, part, value;
};

std::vector<Wish> ReadWishes() {
    std::vector<Wish> wishes;
    int number = 0;
    for (const std::string& line : Text::Split(TextFile::Load("dialog/english")->text, '\n')) {
        // Counted before any line is skipped, so reports carry the line's real number, from 1.
        ++number;
        const size_t end = line.find('=');
        if (end == std::string::npos) continue;
        const std::vector<std::string> names = Text::Split(Text::Trim(line.substr(0, end)), '.');
        if (names.size() < 5 || names[0] != "npc" || names[2] != "dialogPoint") continue;
        // The example above gives the name Miller, the point `Miller.POINT`, PART and VALUE. The
        // value ends at a `//` after the equals sign, or at the line's end if there is none.
        wishes.push_back({number, names[1], names[1] + "." + names[3], names.back(), Text::Trim(line.substr(end + 1, line.find("//", end) - end - 1))});
    }
    return wishes;
}

/// All names in the sources of those who perform a line's `.customAction`.
std::set<std::string> ReadActions() {
    std::set<std::string> actions;
    static const std::regex name(R"-("(\w+)")-");
    for (const auto& [file, text] : ReadSources("src/game")) {
        if (text.find("PerformCustomAction(const std::string&") == std::string::npos) continue;
        // Takes each quoted single word in such a file, not just those compared with an action.
        for (std::sregex_iterator each(text.begin(), text.end(), name), end; each != end; ++each) actions.insert((*each)[1]);
    }
    return actions;
}
}

void Cast::Add() {
    for (const Ref<AnimatedDialog>& each : Object::FindAll<AnimatedDialog>(true)) {
        Abilities abilities;
        for (const Ref<NPCExpressionController>& face : each->object->GetAllBelow<NPCExpressionController>(true)) {
            abilities["expr"].insert("idle");
            abilities["expr"].insert(face->expressionNames.begin(), face->expressionNames.end());
        }
        if (const Ref<Animator> animator = each->GetNpcAnimator(); animator && animator->plan) {
            for (const AnimatorPlan::Parameter& parameter : animator->plan->Parameters()) abilities["anim"].insert(parameter.name.Text());
            for (const AnimatorPlan::State& state : animator->plan->States()) abilities["animstate"].insert(state.name.Text());
        }
        for (const auto& [part, values] : abilities) {
            // Filed twice, under the character's name and under Anybody, which CheckTexts falls
            // back on.
            for (const std::string& name : {each->GetCharacterName(), std::string(Anybody)}) characters[name][part].insert(values.begin(), values.end());
        }
    }
}

// The union over all names. Unknown names add nothing, so an empty set means that nobody among
// them has this part.
std::set<std::string> Cast::AbilitiesOf(const std::set<std::string>& names, const std::string& part) const {
    std::set<std::string> abilities;
    for (const std::string& name : names) {
        const auto character = characters.find(name);
        if (character == characters.end()) continue;
        const auto found = character->second.find(part);
        if (found != character->second.end()) abilities.insert(found->second.begin(), found->second.end());
    }
    return abilities;
}

void Cast::CheckTexts() const {
    const std::vector<Wish> wishes = ReadWishes();
    const std::set<std::string> actions = ReadActions();
    // Others may take part in a talk.
    std::map<std::string, std::set<std::string>> speakers;
    for (const Wish& wish : wishes) {
        speakers[wish.point].insert(wish.name);
        // With `subject = Riviz` in a talk, Riviz's abilities count for all lines of that talk.
        // This needs a pass of its own, as the subject may be named after the wish.
        if (wish.part == "subject" || wish.part == "switchSubject") speakers[wish.point].insert(wish.value);
    }
    DataReader reader("dialog/english.txt");
    DataNode place;
    for (const Wish& wish : wishes) {
        if (wish.part != "customAction" && wish.part != "expr" && wish.part != "anim" && wish.part != "animstate") continue;
        std::set<std::string> known = wish.part == "customAction" ? actions : AbilitiesOf(speakers[wish.point], wish.part);
        // Some have no face, and some come only later: theirs are at least those of somebody.
        if (known.empty()) known = AbilitiesOf({Anybody}, wish.part);
        place.line = wish.line;
        if (!known.contains(wish.value)) reader.ReportUnknown(place, "." + wish.part + " for " + wish.name, wish.value, {known.begin(), known.end()});
    }
}
