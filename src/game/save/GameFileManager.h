#pragma once

#include <functional>
#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"

/// The save store: all that the game remembers, as whole numbers, numbers and texts by key.
///
/// Values change in memory, and `save.json` is written from late in the same frame on, while the game goes on. What has to
/// outlive the save itself, such as achievements, stands apart in `intergame.json` and is written at once. A file that
/// can't be read is set aside and its backup takes over; one that can't be written is tried again until it can.
///
/// As a component it makes sure of the save when the player turns away from the game. Most code uses SaveManager.
class GameFileManager : public Component {
    COMPONENT(GameFileManager, Component)
public:
    /// A map that keeps the order in which its keys came. Nothing is ever removed.
    template <class TKey, class TValue>
    class SerializedDictionary {
    public:
        std::vector<TKey> keyData;
        std::vector<TValue> valueData;

        TValue Get(const TKey& key, const TValue& missing) const {
            const auto found = places.find(key);
            return found == places.end() ? missing : valueData[found->second];
        }
        /// Whether that changed anything.
        bool Set(const TKey& key, const TValue& value) {
            const auto [found, isNew] = places.try_emplace(key, keyData.size());
            if (isNew) {
                keyData.push_back(key);
                valueData.push_back(value);
                return true;
            }
            if (valueData[found->second] == value) return false;
            valueData[found->second] = value;
            return true;
        }
        bool operator==(const SerializedDictionary& other) const { return keyData == other.keyData && valueData == other.valueData; }

    private:
        std::unordered_map<TKey, size_t> places;
    };

    /// The content of a save file.
    struct Data {
        SerializedDictionary<std::string, int> intMap;
        SerializedDictionary<std::string, float> floatMap;
        SerializedDictionary<std::string, std::string> stringMap;

        bool Validate(const Data& other) const;
    };

    static int GetInt(const std::string& key, int missing = 0);
    static float GetFloat(const std::string& key, float missing = 0);
    static std::string GetString(const std::string& key, const std::string& missing = "");
    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    /// Rises whenever a value of the save becomes another one.
    static int ChangeCount();
    /// Empties the save. What stands in `intergame.json` stays.
    static void DeleteAll();

    static int GetIntergameInt(const std::string& key, int missing);
    /// False when it couldn't be written yet.
    static bool SetIntergameInt(const std::string& key, int value);

    /// Has the save written late in this frame.
    static void SaveNextFrame();
    /// Writes what has changed; after a failure it waits a while before the next try. Called late in each frame.
    static void SaveIfDue();
    /// Returns when what SaveIfDue has begun is over.
    static void WaitForWrites();
    /// Writes the save now. False, with the reason logged, when that failed; it then stays due.
    static bool Save();
    /// Writes everything until the save reads back as it stands in memory, a few times at most.
    static void GuaranteeSave();

    /// Puts the save files and what is in memory into the log, once for each state that was loaded.
    static void LogSaveFile();
    static std::string GetFilesRootPath();
    static std::string GetFullFilePath(const std::string& name);
    /// Other texts in the folder of the saves. False when there is none, or it can't be read.
    static bool LoadCustomTextFile(const std::string& name, std::string& text);
    static bool SaveCustomTextFile(const std::string& name, const std::string& text);

    /// Tests hear here of each key that the game looks up in the save.
    static RunValue<std::function<void(const std::string& key)>> onLookUp;

    void ApplicationFocus(bool hasFocus) override;
    void ApplicationPause(bool isPaused) override;

private:
    static void Init();
    static bool ValidateSave();
};
