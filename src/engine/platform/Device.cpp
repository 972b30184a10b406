/*
 * Answers questions about the machine and the game from environment variables, system files, SDL
 * and the C library. The game's name is part of each variable's name, so SetApplication has to
 * come before the first Setting, and before GetKind, which asks for one. Where the system doesn't
 * know an answer, most methods fall back on a plain one instead of failing.
 */
#include "engine/platform/Device.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <random>

#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Text.h"

namespace {

std::string name = "Game";
std::string version = "0";

std::string FirstLine(const std::string& path) {
    std::string line;
    std::ifstream file(path);
    std::getline(file, line);
    // A file that can't be opened gives an empty line, which the callers take for unknown.
    return Text::Trim(line);
}

std::string MakeId() {
    std::random_device source;
    std::string id;
    // The source gives each 32-bit number alike and 16 divides their count, so no digit is
    // favoured.
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[source() % 16];
    return id;
}
}

void Device::SetApplication(std::string aName, std::string aVersion) {
    if (!aName.empty()) name = std::move(aName);
    if (!aVersion.empty()) version = std::move(aVersion);
}

const std::string& Device::ApplicationName() { return name; }
const std::string& Device::ApplicationVersion() { return version; }

std::string Device::Setting(const std::string& setting) {
    // With the name "Game", the setting "DEVICE" is looked up as GAME_DEVICE.
    const char* const value = std::getenv((Text::ToUpper(name) + "_" + setting).c_str());
    return value ? value : "";
}

Device::Kind Device::GetKind() {
    const std::string chosen = Setting("DEVICE");
    // Any other value is ignored, and the platform decides.
    if (chosen == "handheld") return Kind::Handheld;
    if (chosen == "phone") return Kind::Phone;
    if (chosen == "television") return Kind::Television;
#ifdef __ANDROID__
    return SDL_IsAndroidTV() ? Kind::Television : Kind::Phone;
#else
    return Kind::Computer;
#endif
}

std::string Device::Model() {
    const std::string model = FirstLine("/sys/devices/virtual/dmi/id/product_name");
    return model.empty() ? SDL_GetPlatform() : model;
}

std::string Device::UniqueId() {
    static const std::string file = "device-id.txt";
    std::string id;
    if (Files::Read(file, id) && !Text::IsBlank(id)) return Text::Trim(id);
    id = MakeId();
    // An id that can't be stored is still returned, but the next call then makes a different one.
    if (const auto result = Files::Write(file, id + "\n"); !result) Log::Error(result.problem);
    return id;
}

int Device::SystemMemory() { return SDL_GetSystemRAM(); }

int Device::GraphicsMemory() {
    namespace fs = std::filesystem;
    std::error_code error;
    long long most = 0;
    for (const auto& card : fs::directory_iterator("/sys/class/drm", error)) {
        // The largest card counts. Bytes become MB: 8589934592 >> 20 is 8192. A card without that
        // file gives 0.
        most = std::max(most, std::atoll(FirstLine(card.path() / "device/mem_info_vram_total").c_str()) >> 20);
    }
    return most > 0 ? static_cast<int>(most) : SystemMemory() / 2;
}

std::string Device::Language() {
    SDL_Locale* const locales = SDL_GetPreferredLocales();
    const std::string language = locales && locales->language ? locales->language : "";
    SDL_free(locales);
    const bool isCode = language.size() == 2 && std::all_of(language.begin(), language.end(), [](char c) { return c >= 'a' && c <= 'z'; });
    return isCode ? language : "";
}

std::string Device::LocalTime() {
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    localtime_r(&now, &parts);
    char text[40];
    std::strftime(text, sizeof text, "%Y-%m-%dT%H:%M:%S%z", &parts);
    // The standard way lacks the colon in "+0100".
    std::string time = text;
    // The text ends in four digits of offset, so "+0100" becomes "+01:00".
    return time.insert(time.size() - 2, ":");
}
