#pragma once

#include <string>

/// The player's settings for this device. They are kept apart from the saves, in a file that is written shortly after a
/// change. A value of another kind reads as missing.
class Preferences {
public:
    static int GetInt(const std::string& key, int missing = 0);
    static float GetFloat(const std::string& key, float missing = 0);
    static std::string GetString(const std::string& key, const std::string& missing = "");
    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    static void DeleteAll();

    /// Writes what has changed now. A failure is logged and tried again later.
    static void Save();

private:
    friend class Engine;
    static void Update();
    static void Stop();
};
