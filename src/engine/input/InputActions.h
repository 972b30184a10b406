#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Event.h"
#include "engine/maths/Vector2.h"

/// What happened to an action.
struct InputContext {
    /// A press is Started and at once Performed; its end is Canceled. A direction is Performed again whenever it changes.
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

/// Named actions in maps, from `data/**/*.actions`. One map is in use at a time, at first the first one.
class InputActions : public Asset {
public:
    static Ref<InputActions> Load(const std::string& name);
    ~InputActions() override;

    void UseMap(const std::string& map);
    const std::string& CurrentMap() const;

    /// Readable whichever map is in use, and settled before the physics steps of the frame: 0 to 1 for buttons in x; a
    /// direction is at most 1 long.
    Vector2 Value(const std::string& action) const;
    bool IsHeld(const std::string& action) const;
    /// Since the last frame. Counts in Frame; there may be none or several physics steps to a frame.
    bool WasPressed(const std::string& action) const;
    /// Raised after the physics steps, for actions of the map in use, in the order of what happened. A press that changes
    /// the map means nothing to the new one.
    Event<const InputContext&>& Happened(const std::string& action);

    const std::vector<InputBinding>& Bindings(const std::string& action) const;
    /// The bindings of a scheme as a text, several joined by "|"; a composed direction reads "W/A/S/D".
    std::string DisplayName(const std::string& action, const std::string& scheme) const;
    /// Sets the player's own choice; an empty path takes it back.
    void Override(const std::string& action, int binding, const std::string& path);
    /// The next key or button of the binding's scheme becomes its override; until then none acts. Escape and Start call it off,
    /// unless the binding is theirs. `done` is told whether the binding has changed.
    void ListenForBinding(const std::string& action, int binding, Listener<bool> done);
    void StopListening();

    /// The player's own bindings as JSON. Loading replaces all older ones; a broken text changes nothing and gives false.
    std::string SaveOverrides() const;
    bool LoadOverrides(const std::string& json);
    void RemoveOverrides();

private:
    friend class Input;
    struct Action;
    struct Content;
    explicit InputActions(std::string name);

    static void StartFrame();
    /// Brings all actions in line with the devices and notes what has changed.
    static void Follow();
    static void RaiseEvents();
    static void Reset();
    /// Whether a press is taken as a new binding or lost while one is awaited.
    static bool TakePress(int control);

    std::unique_ptr<Content> content;
};
