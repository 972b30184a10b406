#pragma once

/// Looks for mistakes in the loaded scenes. For those who build them; the game itself doesn't call it.
class GameTests {
public:
    static void RunSceneTests() { TestUniqueWarpNames(); }
    /// Saves know spawn points by their names, so that no two may share one.
    static void TestUniqueWarpNames();
};
