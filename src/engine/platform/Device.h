#pragma once

#include <string>

/// What the game runs on, and which game it is.
class Device {
public:
    /// The name and version given in `data/game.yaml`.
    static const std::string& ApplicationName();
    static const std::string& ApplicationVersion();
    /// What whoever runs the game has set from outside, such as the address of a server: the environment variable of that
    /// name with the game's name before it, QUILLMARSH_USER_FOLDER for "USER_FOLDER". Empty when it isn't set.
    static std::string Setting(const std::string& name);

    enum class Kind { Computer, Handheld, Phone, Television };
    /// The setting DEVICE (handheld, phone, television) lets a computer pass for another kind.
    static Kind GetKind();
    static std::string Model();
    /// Made up at the first start and kept in the player's folder: it tells nothing about the device or its owner.
    static std::string UniqueId();
    /// In MB. Where the graphics memory isn't known, half of the system's.
    static int GraphicsMemory();
    static int SystemMemory();
    /// Two small letters; empty when the device doesn't say.
    static std::string Language();
    /// "2024-03-02T09:05:03+01:00".
    static std::string LocalTime();

private:
    friend class Engine;
    static void SetApplication(std::string name, std::string version);
};
