#pragma once

/// Whether the player has to read or to answer something and can't get out of the way. Nothing harms him then.
bool IsHeldByWords();
