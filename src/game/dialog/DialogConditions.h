#pragma once

#include <string>

/// Lines that aren't always true. Behind such a line stands which value of the save decides: "npc.Miller.dialogPoint.1.2.onlyIf = BeenToTown".
class DialogConditions {
public:
    /// False for a line whose ".onlyIf" isn't above 0, or hasn't reached the number behind it, as in "JoxxiShowMachine1 5"; and for
    /// one whose ".unless" is or has. It is left out then.
    static bool IsTrueNow(const std::string& line);
};
