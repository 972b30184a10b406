/*
 * Turns the state of controls into named actions, as files of maps bind them. For each event that
 * Input applies, Follow evaluates the actions and compares them with before; the changes are noted
 * and reach listeners later, in RaiseEvents, while values and presses can be read at once. Loaded
 * assets are shared by name and kept until Reset. Choosing a new key goes the same way:
 * ListenForBinding begins the wait, TakePress gets new presses before Follow does, and the answer
 * goes out with the next RaiseEvents.
 */
#include "engine/input/InputActions.h"

#include <algorithm>
#include <array>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <stdexcept>

#include "engine/data/DataReader.h"
#include "engine/input/Controls.h"
#include "engine/input/Input.h"
#include "engine/platform/Files.h"

namespace {
// The order counts: Evaluate uses the position of a part as its index, and DisplayName takes the
// first as the start of a set.
const std::vector<std::string> Parts{"up", "down", "left", "right"};
const std::vector<std::string> Schemes{"Keyboard", "Gamepad"};

std::map<std::string, std::unique_ptr<InputActions>>& Loaded() {
    static std::map<std::string, std::unique_ptr<InputActions>> loaded;
    return loaded;
}
}

struct InputActions::Action {
    std::string name;
    std::string map;
    bool isDirection = false;
    // `controls` has one entry for each binding, at the same index, so the two must grow together.
    std::vector<InputBinding> bindings;
    /// What each binding's path means.
    std::vector<int> controls;

    Vector2 value;
    bool isHeld = false;
    bool wasPressed = false;
    Event<const InputContext&> happened;

    void Read(const DataNode& node, DataReader& reader);
    void ReadBinding(const std::string& scheme, const DataNode& node, DataReader& reader);
    void AddBinding(const std::string& scheme, const std::string& part, const DataNode& node, DataReader& reader);
    void SetOverride(size_t binding, const std::string& path);
    /// What walks and moves through menus, such as a stick, can't be a button as well.
    bool Accepts(int control) const { return isDirection || Controls::DirectionOf(control) == Controls::None; }
    void Evaluate();
};

struct InputActions::Content {
    /// Changes of one moment, such as one key press, belong together.
    struct Change {
        Action* action;
        int moment;
        InputContext context;
    };

    std::string file;
    // Must not grow after Read: `changes` and `listening` point into it.
    std::vector<Action> actions;
    /// Asked for, but not in the file: they are never held.
    std::map<std::string, Action> missing;
    // Decides just whose events are raised; values and presses are kept up for the other maps too.
    std::string map;
    std::vector<Change> changes;
    int moment = 0;

    /// The action that gets a new binding, and whether it got one once that is known.
    Action* listening = nullptr;
    size_t listeningBinding = 0;
    std::optional<bool> heard;
    Event<bool> done;

    void Read(const DataNode& node, DataReader& reader);
    Action& Find(const std::string& name);
    void Follow(Action& action);
    void Raise();
    bool Take(int control);
    void EndListening();
};

void InputActions::Action::Read(const DataNode& node, DataReader& reader) {
    for (size_t i = 0; i < node.keys.size(); ++i) {
        const std::string& scheme = node.keys[i];
        if (std::find(Schemes.begin(), Schemes.end(), scheme) == Schemes.end()) {
            reader.ReportUnknown(node.items[i], "control scheme", scheme, Schemes);
            continue;
        }
        for (const DataNode& binding : node.items[i].items) ReadBinding(scheme, binding, reader);
    }
    // Can be told only once the bindings are read: one whole stick or one part makes the action a
    // direction, and then a plain button among them is reported.
    const auto isWhole = [](int control) { return control != Controls::None && Controls::IsDirection(control); };
    isDirection = std::any_of(controls.begin(), controls.end(), isWhole) ||
                  std::any_of(bindings.begin(), bindings.end(), [](const InputBinding& binding) { return !binding.part.empty(); });
    for (size_t i = 0; i < bindings.size(); ++i) {
        if (isDirection && bindings[i].part.empty() && !isWhole(controls[i])) {
            reader.Report(node, name + " is a direction: \"" + bindings[i].path + "\" can only be a part of it");
        }
    }
}

void InputActions::Action::ReadBinding(const std::string& scheme, const DataNode& node, DataReader& reader) {
    if (!node.IsMap()) return AddBinding(scheme, "", node, reader);
    for (size_t i = 0; i < node.keys.size(); ++i) {
        if (std::find(Parts.begin(), Parts.end(), node.keys[i]) == Parts.end()) {
            reader.ReportUnknown(node.items[i], "part of a direction", node.keys[i], Parts);
        } else {
            AddBinding(scheme, node.keys[i], node.items[i], reader);
        }
    }
}

void InputActions::Action::AddBinding(const std::string& scheme, const std::string& part, const DataNode& node, DataReader& reader) {
    const int control = Controls::Find(node.text);
    if (control == Controls::None) return reader.ReportUnknown(node, "key or button", node.text, Controls::Paths());
    bindings.push_back({name, part, scheme, node.text, ""});
    controls.push_back(control);
}

void InputActions::Action::SetOverride(size_t binding, const std::string& path) {
    // An index out of range throws here. Choosing the default again is stored as no override, so
    // SaveOverrides leaves it out.
    InputBinding& changed = bindings.at(binding);
    changed.overridePath = path == changed.path ? "" : path;
    controls[binding] = Controls::Find(changed.EffectivePath());
    // A key that happens to be held isn't a press.
    Evaluate();
}

// Bindings don't add up: the strongest push wins, with the parts first put together from the
// strongest of each. Up and right at 1 give (1, 1), shortened to about (0.71, 0.71); left and
// right together give zero.
void InputActions::Action::Evaluate() {
    isHeld = false;
    value = {};
    std::array<float, 4> parts{};
    for (size_t i = 0; i < controls.size(); ++i) {
        const Vector2 pushed = Input::ActingValue(controls[i]);
        if (!bindings[i].part.empty()) {
            float& part = parts[std::find(Parts.begin(), Parts.end(), bindings[i].part) - Parts.begin()];
            part = std::max(part, pushed.x);
        } else if (pushed.SquaredLength() > value.SquaredLength()) {
            value = pushed;
        }
        // For a button the press points decide: a trigger at 0.2 has a value but isn't held. A
        // direction replaces this below and is held from the smallest push that passes the dead
        // zone.
        isHeld |= Input::IsActing(controls[i]);
    }
    if (!isDirection) return;
    const Vector2 composed{parts[3] - parts[2], parts[0] - parts[1]};
    if (composed.SquaredLength() > value.SquaredLength()) value = composed;
    if (value.SquaredLength() > 1) value = value.Normalized();
    isHeld = value.SquaredLength() > 0;
}

void InputActions::Content::Read(const DataNode& node, DataReader& reader) {
    if (!node.IsMap() || node.keys.empty()) return reader.Report(node, "expected maps of actions");
    map = node.keys.front();
    for (size_t i = 0; i < node.keys.size(); ++i) {
        for (size_t j = 0; j < node.items[i].keys.size(); ++j) {
            const std::string& name = node.items[i].keys[j];
            // Find goes by name alone, so a name must be unique across the maps; the first one
            // stays.
            if (std::any_of(actions.begin(), actions.end(), [&](const Action& action) { return action.name == name; })) {
                reader.Report(node.items[i].items[j], "there are two actions \"" + name + '"');
                continue;
            }
            Action& action = actions.emplace_back();
            action.name = name;
            action.map = node.keys[i];
            action.Read(node.items[i].items[j], reader);
            // A control that is down during loading must not look like a press to the first
            // Follow.
            action.Evaluate();
        }
    }
}

InputActions::Action& InputActions::Content::Find(const std::string& name) {
    const auto found = std::find_if(actions.begin(), actions.end(), [&](const Action& action) { return action.name == name; });
    if (found != actions.end()) return *found;
    // Unknown names are kept, so that each is reported once and not with each call. A std::map
    // leaves its entries in place, so references stay good as it grows.
    const auto [action, isNew] = missing.try_emplace(name);
    if (isNew) {
        std::vector<std::string> known;
        for (const Action& each : actions) known.push_back(each.name);
        DataReader(file).ReportUnknown(DataNode(), "action", name, known);
    }
    return action->second;
}

// A press gives Started and Performed, a release Canceled, and a direction that shifts while held
// Performed again. If a second key still holds a button action when the first is let go, it goes
// on without a change.
void InputActions::Content::Follow(Action& action) {
    const bool wasHeld = action.isHeld;
    const Vector2 oldValue = action.value;
    action.Evaluate();
    const auto note = [&](InputContext::Phase phase) { changes.push_back({&action, moment, {action.name, phase, action.value, Input::CurrentScheme()}}); };
    if (action.isHeld && !wasHeld) {
        action.wasPressed = true;
        note(InputContext::Phase::Started);
        note(InputContext::Phase::Performed);
    } else if (!action.isHeld && wasHeld) {
        note(InputContext::Phase::Canceled);
    } else if (action.isHeld && action.isDirection && !(action.value == oldValue)) {
        note(InputContext::Phase::Performed);
    }
}

void InputActions::Content::Raise() {
    // Tests whether there is an answer; false is one too.
    if (heard) EndListening();
    int current = -1;
    std::string mapThen;
    for (const Change& change : std::exchange(changes, {})) {
        // The map is fixed at the start of each moment. If a listener calls UseMap during moment
        // 5, the rest of moment 5 still goes by the old map and moment 6 by the new one, so one
        // press doesn't act in both.
        if (change.moment != current) mapThen = map;
        current = change.moment;
        if (change.action->map == mapThen) change.action->happened.Raise(change.context);
    }
}

// True means that the press is taken and doesn't act until let go. That holds for one that doesn't
// suit the binding as well, but then the wait goes on.
bool InputActions::Content::Take(int control) {
    // The left mouse button works the menu in which the player chooses.
    if (!listening || heard || control == Controls::MouseFirst) return false;
    const InputBinding& binding = listening->bindings[listeningBinding];
    const std::string& path = Controls::PathOf(control);
    // Escape and start give up, except where they are the default of this very binding, so that it
    // can be set back.
    if ((path == "keyboard/escape" || path == "gamepad/start") && path != binding.path) {
        heard = false;
        return true;
    }
    if (!listening->Accepts(control)) return true;
    const bool wantsDirection = listening->isDirection && binding.part.empty();
    // A binding to a whole stick takes the stick that the pushed part belongs to. A control that
    // belongs to none leaves the wait going.
    const int chosen = wantsDirection ? Controls::DirectionOf(control) : control;
    if (chosen == Controls::None || Controls::SchemeOf(chosen) != binding.scheme) return true;
    listening->SetOverride(listeningBinding, Controls::PathOf(chosen));
    heard = true;
    return true;
}

// Both fields are cleared before the listener hears the answer, so that a new wait begun there
// isn't wiped out. A stop without an answer counts as false.
void InputActions::Content::EndListening() {
    listening = nullptr;
    done.RaiseOnce(std::exchange(heard, {}).value_or(false));
}

std::string InputBinding::DisplayName() const { return Controls::DisplayName(Controls::Find(EffectivePath())); }

InputActions::InputActions(std::string name) : Asset(std::move(name)), content(std::make_unique<Content>()) {}
// Stands here because deleting Content needs its full definition.
InputActions::~InputActions() = default;

// Loading a name again gives the same object, with its overrides and current map. A failed attempt
// returns null and isn't remembered, so the next one looks again.
Ref<InputActions> InputActions::Load(const std::string& name) {
    if (const auto known = Loaded().find(name); known != Loaded().end()) return known->second.get();
    const std::vector<std::string> files = Files::ListData("", "/" + name + ".actions");
    if (files.empty()) return nullptr;
    DataReader reader(files.front());
    DataNode node;
    if (!reader.ReadFile(node)) return nullptr;
    std::unique_ptr<InputActions> actions(new InputActions(name));
    actions->content->file = files.front();
    actions->content->Read(node, reader);
    return (Loaded()[name] = std::move(actions)).get();
}

void InputActions::UseMap(const std::string& map) {
    const auto& actions = content->actions;
    if (std::none_of(actions.begin(), actions.end(), [&](const Action& action) { return action.map == map; })) {
        std::vector<std::string> known;
        for (const Action& each : actions) known.push_back(each.map);
        return DataReader(content->file).ReportUnknown(DataNode(), "map of actions", map, known);
    }
    content->map = map;
}

const std::string& InputActions::CurrentMap() const { return content->map; }

Vector2 InputActions::Value(const std::string& action) const { return content->Find(action).value; }
bool InputActions::IsHeld(const std::string& action) const { return content->Find(action).isHeld; }
bool InputActions::WasPressed(const std::string& action) const { return content->Find(action).wasPressed; }
Event<const InputContext&>& InputActions::Happened(const std::string& action) { return content->Find(action).happened; }
const std::vector<InputBinding>& InputActions::Bindings(const std::string& action) const { return content->Find(action).bindings; }

std::string InputActions::DisplayName(const std::string& action, const std::string& scheme) const {
    std::string text, lastPart;
    for (const InputBinding& binding : Bindings(action)) {
        if (binding.scheme != scheme) continue;
        // Parts come in sets of four that begin anew with "up".
        const bool goesOn = !binding.part.empty() && !lastPart.empty() && binding.part != Parts.front();
        if (!text.empty()) text += goesOn ? "/" : "|";
        text += binding.DisplayName();
        lastPart = binding.part;
    }
    return text;
}

// An empty path removes the override. A negative index becomes a huge one in the cast, so `at`
// throws for it too.
void InputActions::Override(const std::string& action, int binding, const std::string& path) {
    if (!path.empty() && Controls::Find(path) == Controls::None) throw std::invalid_argument("there is no key or button \"" + path + '"');
    content->Find(action).SetOverride(static_cast<size_t>(binding), path);
}

void InputActions::ListenForBinding(const std::string& action, int binding, Listener<bool> done) {
    StopListening();
    Action& listening = content->Find(action);
    // Called for its check alone: a wrong index throws before the wait begins. An unknown action
    // has no bindings and throws as well.
    listening.bindings.at(static_cast<size_t>(binding));
    content->listening = &listening;
    content->listeningBinding = static_cast<size_t>(binding);
    content->done.Add(std::move(done));
}

void InputActions::StopListening() {
    // An answer heard but not yet raised is passed on; otherwise the listener hears false.
    if (content->listening) content->EndListening();
}

// Keyed by action and default path, not by index, as in {"jump": {"keyboard/space":
// "keyboard/j"}}, so that saved text still fits when bindings change places.
std::string InputActions::SaveOverrides() const {
    nlohmann::ordered_json json = nlohmann::ordered_json::object();
    for (const Action& action : content->actions) {
        for (const InputBinding& binding : action.bindings) {
            if (!binding.overridePath.empty()) json[action.name][binding.path] = binding.overridePath;
        }
    }
    return json.dump();
}

bool InputActions::LoadOverrides(const std::string& text) {
    const nlohmann::json json = nlohmann::json::parse(text, nullptr, false);
    const auto isText = [](const auto& value) { return value.is_string(); };
    const auto isAction = [&](const auto& value) { return value.is_object() && std::all_of(value.begin(), value.end(), isText); };
    // The whole text is checked before something changes, so a broken one leaves the overrides as
    // they were. Parsing doesn't throw here: a failure gives a value that isn't an object.
    if (!json.is_object() || !std::all_of(json.begin(), json.end(), isAction)) return false;

    // Names that the game no longer has, or doesn't have yet, are passed over.
    RemoveOverrides();
    for (Action& action : content->actions) {
        const auto overrides = json.find(action.name);
        if (overrides == json.end()) continue;
        for (size_t i = 0; i < action.bindings.size(); ++i) {
            const std::string path = overrides->value(action.bindings[i].path, "");
            const int control = Controls::Find(path);
            // A path that doesn't fit leaves the binding at its default.
            if (control != Controls::None && action.Accepts(control)) action.SetOverride(i, path);
        }
    }
    return true;
}

void InputActions::RemoveOverrides() {
    for (Action& action : content->actions) {
        for (size_t i = 0; i < action.bindings.size(); ++i) action.SetOverride(i, "");
    }
}

// Runs before the events of a frame are applied, so what Follow sets lasts until the next Update.
void InputActions::StartFrame() {
    for (const auto& [name, actions] : Loaded()) {
        for (Action& action : actions->content->actions) action.wasPressed = false;
    }
}

void InputActions::Follow() {
    for (const auto& [name, actions] : Loaded()) {
        ++actions->content->moment;
        for (Action& action : actions->content->actions) actions->content->Follow(action);
    }
}

void InputActions::RaiseEvents() {
    std::vector<Content*> all;
    // Collected first, because listeners may load further actions, and those don't belong to this
    // round.
    for (const auto& [name, actions] : Loaded()) all.push_back(actions->content.get());
    for (Content* const content : all) content->Raise();
}

void InputActions::Reset() { Loaded().clear(); }

bool InputActions::TakePress(int control) {
    // Stops at the first that takes the press, so one press answers one wait.
    return std::any_of(Loaded().begin(), Loaded().end(), [&](const auto& loaded) { return loaded.second->content->Take(control); });
}
