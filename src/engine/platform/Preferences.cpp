/*
 * Keeps the settings in a map and copies them to a JSON file. The first read or change loads the
 * file; a change only marks the map, and Update has Save write all of it once the time has come.
 * Stop writes what is left and forgets everything, so that the next access loads again. The shared
 * state has no lock, so calls must not come from several threads at once.
 */
#include "engine/platform/Preferences.h"

#include <map>
#include <nlohmann/json.hpp>
#include <variant>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/platform/Files.h"

namespace {

using Value = std::variant<int, float, std::string>;
/// Floats as such: they are then written with as few digits as they need.
using Json = nlohmann::basic_json<std::map, std::vector, std::string, bool, int64_t, uint64_t, float>;

const std::string File = "preferences.json";
/// A slider that is being dragged changes its value in each frame.
constexpr float SecondsBetweenWrites = 1;
constexpr float SecondsAfterFailure = 10;

std::map<std::string, Value> values;
bool isLoaded = false;
bool hasChanged = false;
float nextWrite = 0;

void Load() {
    if (isLoaded) return;
    // Set before the reading, so that a missing or damaged file isn't tried again at each access.
    isLoaded = true;
    std::string text;
    if (!Files::Exists(File)) return;
    const auto result = Files::Read(File, text);
    // With false as the last argument, broken text gives a value that is no object, instead of an
    // exception.
    const Json json = Json::parse(text, nullptr, false);
    if (!json.is_object()) {
        Log::Error(result ? "The settings in " + File + " are damaged. They start anew; the damaged file is kept." : result.problem);
        if (const auto kept = Files::Rename(File, "preferences_damaged.json"); !kept) Log::Error(kept.problem);
        return;
    }
    // Values of other kinds, such as true or null, are passed over and are gone from the file
    // after the next write.
    for (const auto& [key, value] : json.items()) {
        if (value.is_number_integer()) values[key] = value.get<int>();
        if (value.is_number_float()) values[key] = value.get<float>();
        if (value.is_string()) values[key] = value.get<std::string>();
    }
}

template <class T>
T Get(const std::string& key, const T& missing) {
    Load();
    const auto found = values.find(key);
    // A key that holds the int 3 gives GetFloat a null pointer here, and so the missing value.
    const T* const value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : missing;
}

void Set(const std::string& key, Value value) {
    Load();
    const auto [found, isNew] = values.try_emplace(key, value);
    // Setting the same value in each frame causes no write.
    if (!isNew && found->second == value) return;
    found->second = std::move(value);
    hasChanged = true;
}
}

int Preferences::GetInt(const std::string& key, int missing) { return Get(key, missing); }
float Preferences::GetFloat(const std::string& key, float missing) { return Get(key, missing); }
std::string Preferences::GetString(const std::string& key, const std::string& missing) { return Get(key, missing); }
void Preferences::SetInt(const std::string& key, int value) { Set(key, value); }
void Preferences::SetFloat(const std::string& key, float value) { Set(key, value); }
void Preferences::SetString(const std::string& key, const std::string& value) { Set(key, value); }

void Preferences::DeleteAll() {
    Load();
    values.clear();
    hasChanged = true;
}

void Preferences::Save() {
    if (!hasChanged) return;
    Json json = Json::object();
    for (const auto& [key, value] : values) {
        // A float of 2 is written as 2.0 and an int as 2, so each comes back as the kind it was.
        std::visit([&, &name = key](const auto& content) { json[name] = content; }, value);
    }
    const auto result = Files::Write(File, json.dump(4, ' ', false, Json::error_handler_t::replace) + "\n");
    // After a failure the change stays marked, and Update tries again in 10 seconds instead of 1.
    hasChanged = !result;
    nextWrite = Clock::RealTime() + (result ? SecondsBetweenWrites : SecondsAfterFailure);
    if (!result) Log::Error(result.problem);
}

void Preferences::Update() {
    if (Clock::RealTime() >= nextWrite) Save();
}

void Preferences::Stop() {
    Save();
    values.clear();
    isLoaded = hasChanged = false;
    nextWrite = 0;
}
