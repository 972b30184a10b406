#pragma once

#include <memory>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Event.h"
#include "engine/maths/Vector2.h"

/// What happened to an action.
struct InputContext {
    enum class Phase { Started, Performed, Canceled };

    std::string action;
    Phase phase = Phase::Performed;
    Vector2 value;
    /// "Keyboard" or "Gamepad".
    std::string scheme;
};

/// One way to cause an action: "keyboard/space", "gamepad/south", "gamepad/leftStick". A part of a composed direction has
/// its own binding.
struct InputBinding {
    std::string action;
    /// up, down, left, right; empty for a whole one.
    std::string part;
    std::string scheme;
    std::string path;
    /// The player's own choice; empty for none.
    std::string overridePath;

    const std::string& EffectivePath() const { return overridePath.empty() ? path : overridePath; }
    /// "Space", "A", "LB": for texts. Buttons are named by their place on the pad, keys by the player's layout.
    std::string DisplayName() const;
};

/// Named actions in maps, from `data/**/*.actions`. One map is in use at a time.
class InputActions : public Asset {
public:
    static Ref<InputActions> Load(const std::string& name);
    ~InputActions() override;

    void UseMap(const std::string& map);
    const std::string& CurrentMap() const;

    /// Readable whichever map is in use: 0 to 1 for buttons in x, -1 to 1 for directions.
    Vector2 Value(const std::string& action) const;
    bool IsHeld(const std::string& action) const;
    /// Pressed since the last frame.
    bool WasPressed(const std::string& action) const;
    /// Raised for actions of the map in use, in the order of what happened.
    Event<const InputContext&>& Happened(const std::string& action);

    std::vector<InputBinding>& Bindings(const std::string& action);
    /// The bindings of a scheme as a text, several joined by "|".
    std::string DisplayName(const std::string& action, const std::string& scheme) const;
    /// The next key or button pressed becomes the binding's override, then `done` is called. Escape calls it off.
    void ListenForBinding(const std::string& action, int binding, std::function<void(bool changed)> done);
    void StopListening();

    /// The player's own bindings as JSON. Loading replaces all older ones; a broken text changes nothing and gives false.
    std::string SaveOverrides() const;
    bool LoadOverrides(const std::string& json);
    void RemoveOverrides();

private:
    friend class Input;
    struct Content;
    explicit InputActions(std::string name);
    std::unique_ptr<Content> content;
};
