#pragma once

#include <string>

/// Lines that aren't always true. Behind such a line stands which values of the save decide:
///
///     npc.Miller.dialogPoint.1.2.onlyIf = BeenToTown
///     npc.Miller.dialogPoint.1.3.unless = WorldShattered, JoxxiShowMachine1 5
class DialogConditions {
public:
    /// A line with an ".onlyIf" is left out unless each of those values is above 0, or has reached the number behind it; one
    /// with an ".unless" as soon as any of them has.
    static bool IsTrueNow(const std::string& line);
};
