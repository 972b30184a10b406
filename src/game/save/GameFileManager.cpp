/*
 * Holds keyed values in memory in two stores and mirrors each to a JSON file of its own. The
 * getters and setters first pass Init, which loads both files once, falling back to a backup. A
 * changed value in gameData marks that store as due; SaveIfDue then starts a write in the
 * background and picks up its result in a later call. WriteNow is the blocking way, used by Save,
 * SetIntergameInt and GuaranteeSave, and it lets a running write end first. Both ways report to
 * Finish, which makes a failed store due again.
 */
#include "game/save/GameFileManager.h"

#include <cmath>
#include <future>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Text.h"

RunValue<std::function<void(const std::string&)>> GameFileManager::onLookUp;

namespace {

using Data = GameFileManager::Data;
/// With floats read as such.
using Json = nlohmann::basic_json<std::map, std::vector, std::string, bool, int64_t, uint64_t, float>;

constexpr int MostAttempts = 3;
// With the root at depth 0, the maps start at 1, their lists at 2 and the entries lie at 3, so
// what ToText writes stays below the limit.
constexpr int DeepestList = 4;
constexpr float SecondsAfterFailure = 5;

/// What belongs to one of the two files that are kept.
struct Store {
    // The stem of both file names: "save" gives save.json and save_bak.json.
    std::string name;
    Data data;
    bool saveNextFrame = false;
    // Earliest Clock::RealTime for the next background write. WriteNow doesn't look at it.
    float nextTry = 0;
    /// The device may take its time; the game doesn't wait for it.
    std::shared_future<Files::Result> writing;
    bool isLogged = false;

    std::string File() const { return name + ".json"; }
    std::string Backup() const { return name + "_bak.json"; }
};

RunValue<Store> gameData{Store{.name = "save"}};
RunValue<Store> interGameData{Store{.name = "intergame"}};
RunValue<bool> initOnce{true};
// Counts changes to gameData only; SetIntergameInt doesn't raise it.
RunValue<int> changeCount{0};

// Called only when Set reports a real change, so storing an equal value neither raises the count
// nor causes a write.
void NoteChange() {
    ++changeCount;
    GameFileManager::SaveNextFrame();
}

// The text of a record

void Append(std::string& text, int value) { text += Text::From(value); }
void Append(std::string& text, float value) { text += Text::From(value); }
void Append(std::string& text, const std::string& value) {
    // Keys are plain; a detour for each of thousands would show in the frame that saves.
    const bool isPlain = std::all_of(value.begin(), value.end(), [](char c) { return c >= ' ' && c < 127 && c != '"' && c != '\\'; });
    if (isPlain) {
        text.append(1, '"').append(value).append(1, '"');
    } else {
        // Escapes quotes, backslashes and control characters. With the replace handler, bytes that
        // aren't valid UTF-8 become a replacement character; the default handler would throw in
        // the middle of a save.
        text += Json(value).dump(-1, ' ', false, Json::error_handler_t::replace);
    }
}

template <class T>
void Append(std::string& text, const std::vector<T>& values) {
    text += '[';
    for (const T& value : values) {
        Append(text, value);
        text += ',';
    }
    // Takes off the comma after the last entry: "[1,2," becomes "[1,2" before the bracket closes
    // it. In an empty list this would remove the opening bracket instead.
    if (!values.empty()) text.pop_back();
    text += ']';
}

// `name` comes with its quotes and, from the second map on, with the comma that parts it from the
// one before.
template <class TValue>
void Append(std::string& text, const char* name, const GameFileManager::SerializedDictionary<std::string, TValue>& map) {
    text += name;
    text += ":{\"keyData\":";
    Append(text, map.keyData);
    text += ",\"valueData\":";
    Append(text, map.valueData);
    text += '}';
}

// Builds the JSON by hand in the layout that FromText expects:
// {"intMap":{"keyData":["a"],"valueData":[1]},"floatMap":...}. A key and its value share the same
// index in the two lists.
std::string ToText(const Data& data) {
    // A rough size in bytes for each entry, so 100 entries reserve 6400. Longer texts still fit,
    // at the cost of growing the string.
    constexpr size_t UsualEntry = 64;
    std::string text = "{";
    text.reserve(UsualEntry * (data.intMap.keyData.size() + data.floatMap.keyData.size() + data.stringMap.keyData.size()));
    Append(text, "\"intMap\"", data.intMap);
    Append(text, ",\"floatMap\"", data.floatMap);
    Append(text, ",\"stringMap\"", data.stringMap);
    text += '}';
    return text;
}

void Read(const Json& json, int& value) {
    // INT64_MAX stands for anything that is no whole number: cast to int it becomes -1, differs
    // from itself and so throws. A number too large for an int fails the same test: 3000000000
    // would become -1294967296.
    const auto number = json.is_number_integer() ? json.get<int64_t>() : INT64_MAX;
    if (number != static_cast<int>(number))
        throw std::runtime_error("a whole number was expected in place of " + (json.is_primitive() ? json.dump() : json.type_name()));
    value = static_cast<int>(number);
}
// Takes whole numbers as well, so a float written as 2 reads back; anything but a number throws.
void Read(const Json& json, float& value) { json.get_to(value); }
void Read(const Json& json, std::string& value) {
    // A null leaves the value as the caller made it, here an empty text.
    if (!json.is_null()) json.get_to(value);
}

template <class TValue>
void Read(const Json& json, GameFileManager::SerializedDictionary<std::string, TValue>& map) {
    const Json &keys = json.at("keyData"), &values = json.at("valueData");
    if (!keys.is_array() || !values.is_array()) throw std::runtime_error("a list was expected");
    for (size_t i = 0; i < std::min(keys.size(), values.size()); ++i) {
        TValue value{};
        Read(values[i], value);
        // Goes through Set because it also fills the index that Get searches; filling the two
        // lists alone would leave the keys unfindable. If a key occurs twice, the later value wins
        // in the place of the first.
        map.Set(keys[i].get<std::string>(), value);
    }
}

/// Throws when anything in it isn't as it should be: half a save is worse than the backup.
Data FromText(const std::string& text) {
    const Json json = Json::parse(text, [](int depth, Json::parse_event_t, const Json&) {
        // Deeper ones would exhaust the memory for calls.
        if (depth > DeepestList) throw std::runtime_error("it holds lists within lists");
        return true;
    });
    Data data;
    Read(json.at("intMap"), data.intMap);
    Read(json.at("floatMap"), data.floatMap);
    Read(json.at("stringMap"), data.stringMap);
    return data;
}

// Files

bool Load(const std::string& file, Data& data) {
    // False means that `data` is untouched, since it is assigned only after the whole text has
    // been read. ValidateSave uses this too, to read back what was written.
    if (!Files::Exists(file)) {
        Log::Message("ERROR: No save file exists at: " + Files::UserPath(file));
        return false;
    }
    std::string text;
    if (const auto result = Files::Read(file, text); !result) {
        Log::Error(result.problem);
        return false;
    }
    if (text.empty()) return false;
    try {
        data = FromText(text);
        return true;
    } catch (const std::exception& problem) {
        Log::Error(Files::UserPath(file) + " is damaged: " + problem.what());
        return false;
    }
}

/// The next write would take the place of a damaged file, and someone may still get something out of it.
void KeepAside(const std::string& file) {
    if (!Files::Exists(file)) return;
    // save.json becomes save_damaged.json, and save_bak.json becomes save_bak_damaged.json.
    const std::string kept = file.substr(0, file.rfind('.')) + "_damaged.json";
    if (const auto result = Files::Rename(file, kept); !result) return Log::Error(result.problem);
    Log::Message("The damaged file is kept at: " + Files::UserPath(kept));
}

// Takes the outcome of a write, blocking or not. After a failure at second 100 the store is due
// again, but WriteIfDue leaves it alone until second 105.
bool Finish(Store& store, const Files::Result& result) {
    if (result) return true;
    Log::Error(result.problem);
    store.saveNextFrame = true;
    store.nextTry = Clock::RealTime() + SecondsAfterFailure;
    return false;
}

/// Returns when the device holds it.
bool WriteNow(Store& store) {
    // Two writes to one file must not overlap, or the older text could land last. The result of
    // the earlier one is dropped, since the write below carries everything that is in memory now.
    if (store.writing.valid()) store.writing.wait();
    store.writing = {};
    // Has to come before Finish, which sets the flag again if the write fails.
    store.saveNextFrame = false;
    return Finish(store, Files::Write(store.File(), ToText(store.data)));
}

// Runs at most one background write for each store. Changes made meanwhile keep saveNextFrame set
// and go out in a later call.
void WriteIfDue(Store& store) {
    if (store.writing.valid()) {
        // A wait of zero seconds only asks whether the write is over, so the frame isn't held up.
        if (store.writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
        // The exchange empties `writing`, so each result is handled once. If it was a failure, the
        // check below holds the next try back.
        Finish(store, std::exchange(store.writing, {}).get());
    }
    if (!store.saveNextFrame || Clock::RealTime() < store.nextTry) return;
    // ToText runs here, on the calling thread, and the task gets its own copy of the text. Values
    // may therefore change while the file is being written.
    store.writing = std::async(std::launch::async, Files::Write, store.File(), ToText(store.data)).share();
    store.saveNextFrame = false;
}

// Diagnostics

void LogFile(const std::string& file) {
    if (!Files::Exists(file)) return Log::Message("No save file present.");
    std::string text;
    if (!Files::Read(file, text)) return Log::Message("Could not log save file.");
    Log::Message("Save file contents: " + text + "\n");
}

void LogSaveFile(Store& store) {
    // Only the first call for a store logs anything; DeleteAll resets this for gameData.
    if (std::exchange(store.isLogged, true)) return;
    Log::Message("Logging main save file:");
    LogFile(gameData.File());
    Log::Message("Logging backup save file:");
    LogFile(gameData.Backup());
    Log::Message("Game data contents: " + ToText(store.data));
}

/// Takes the backup where the file itself is no good.
void LoadEither(Store& store, const std::string& success, const std::string& failure) {
    if (Load(store.File(), store.data)) {
        Log::Message(success);
        // The backup is renewed only from data that has just been read in full, so a damaged file
        // can't replace it.
        if (const auto result = Files::Write(store.Backup(), ToText(store.data)); !result) Log::Error(result.problem);
        return;
    }
    Log::Message(failure);
    const bool hasBackup = Load(store.Backup(), store.data);
    // Must come before the files are renamed, because it looks for them under their usual names.
    LogSaveFile(store);
    KeepAside(store.File());
    // With neither file readable, the store starts out empty and both files are set aside.
    if (!hasBackup) KeepAside(store.Backup());
}
}

// The order of the keys counts as well. A file keeps that order, so a save that reads back soundly
// compares equal.
bool GameFileManager::Data::Validate(const Data& other) const { return intMap == other.intMap && floatMap == other.floatMap && stringMap == other.stringMap; }

void GameFileManager::Init() {
    if (!initOnce) return;
    Log::Message("GameFileManager.Init");
    // Cleared before loading, so that a call coming back here meanwhile returns at once.
    initOnce = false;
    Log::Message("loading save file...");
    LoadEither(gameData, "load file success", "Could not load main data, loading backup.");
    LoadEither(interGameData, "Intergame load file success", "Could not load intergame data!");
}

// Returns `missing` for an unknown key without storing it. The three maps are separate: a key set
// with SetInt isn't found by GetFloat.
int GameFileManager::GetInt(const std::string& key, int missing) {
    Init();
    if (onLookUp) onLookUp(key);
    return gameData.data.intMap.Get(key, missing);
}

float GameFileManager::GetFloat(const std::string& key, float missing) {
    Init();
    if (onLookUp) onLookUp(key);
    return gameData.data.floatMap.Get(key, missing);
}

std::string GameFileManager::GetString(const std::string& key, const std::string& missing) {
    Init();
    if (onLookUp) onLookUp(key);
    return gameData.data.stringMap.Get(key, missing);
}

int GameFileManager::ChangeCount() { return changeCount; }

void GameFileManager::SetInt(const std::string& key, int value) {
    Init();
    if (gameData.data.intMap.Set(key, value)) NoteChange();
}

void GameFileManager::SetFloat(const std::string& key, float value) {
    Init();
    // The file has no way to write it, and would be damaged by trying.
    if (!std::isfinite(value)) return Log::Error("\"" + key + "\" can't be saved: its value is no finite number.");
    if (gameData.data.floatMap.Set(key, value)) NoteChange();
}

void GameFileManager::SetString(const std::string& key, const std::string& value) {
    Init();
    if (gameData.data.stringMap.Set(key, value)) NoteChange();
}

void GameFileManager::DeleteAll() {
    Init();
    gameData.data = {};
    gameData.isLogged = false;
    // Writes the empty state at once. The backup file keeps its old content until a later start
    // has loaded save.json.
    Save();
}

int GameFileManager::GetIntergameInt(const std::string& key, int missing) {
    Init();
    return interGameData.data.intMap.Get(key, missing);
}

// Writes even when the value was the same, and blocks until the write has ended. After a failure
// the value stays in memory and SaveIfDue tries again.
bool GameFileManager::SetIntergameInt(const std::string& key, int value) {
    Init();
    interGameData.data.intMap.Set(key, value);
    return WriteNow(interGameData);
}

void GameFileManager::SaveNextFrame() { gameData.saveNextFrame = true; }

void GameFileManager::SaveIfDue() {
    WriteIfDue(gameData);
    WriteIfDue(interGameData);
}

// Only waits. The results stay in `writing` for the next WriteIfDue or WriteNow.
void GameFileManager::WaitForWrites() {
    for (const Store* store : {&gameData, &interGameData}) {
        if (store->writing.valid()) store->writing.wait();
    }
}

bool GameFileManager::Save() {
    // Without loading first, a save before any look-up would replace the file with an empty store.
    Init();
    return WriteNow(gameData);
}

void GameFileManager::GuaranteeSave() {
    // A try that still runs may fail, and this may be the last moment of the game.
    if (interGameData.saveNextFrame || interGameData.writing.valid()) WriteNow(interGameData);
    for (int attempt = 0; attempt < MostAttempts; ++attempt) {
        // Attempts follow one another without the pause that WriteIfDue keeps, and the first save
        // that reads back equal ends them.
        if (Save() && ValidateSave()) return;
    }
    SaveNextFrame();
    Log::Error("The save could not be made sure of after " + std::to_string(MostAttempts) + " attempts.");
}

bool GameFileManager::ValidateSave() {
    // Read into a separate object, so that the values in memory stay as they are for the
    // comparison.
    Data validationData;
    return Load(gameData.File(), validationData) && gameData.data.Validate(validationData);
}

void GameFileManager::LogSaveFile() {
    Init();
    ::LogSaveFile(gameData);
    ::LogSaveFile(interGameData);
}

std::string GameFileManager::GetFilesRootPath() { return Files::UserPath(""); }
std::string GameFileManager::GetFullFilePath(const std::string& name) { return Files::UserPath(name); }

// Works apart from the two stores and needs no Init.
bool GameFileManager::LoadCustomTextFile(const std::string& name, std::string& text) {
    if (!Files::Exists(name)) {
        Log::Message("ERROR: No file exists at: " + Files::UserPath(name));
        return false;
    }
    const auto result = Files::Read(name, text);
    if (!result) Log::Error(result.problem);
    return static_cast<bool>(result);
}

bool GameFileManager::SaveCustomTextFile(const std::string& name, const std::string& text) {
    const auto result = Files::Write(name, text);
    if (!result) Log::Error(result.problem);
    return static_cast<bool>(result);
}

void GameFileManager::ApplicationFocus(bool hasFocus) {
    if (hasFocus) return;
    // Blocks until the save is verified or the attempts are used up, since the game may not get
    // another frame.
    GuaranteeSave();
    Preferences::Save();
}

void GameFileManager::ApplicationPause(bool isPaused) { ApplicationFocus(!isPaused); }

REGISTER_COMPONENT(GameFileManager)
