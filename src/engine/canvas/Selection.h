#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "engine/maths/Vector2.h"

class Control;
class Object;
struct Touch;

/// The object that the player's keys act on in the canvases, and what pointer and touch do there.
///
/// The actions "Navigate", "Submit" and "Cancel" of the set named by `interfaceActions` in `data/game.yaml` move and use
/// the selection while their map is in use. Pointer and touch work always; a press selects what it meets, and
/// once something is selected, so does a moving pointer.
class Selection {
public:
    /// None when it is gone or no longer active.
    static Ref<Object> Current();
    /// An inactive object leaves nothing selected.
    static void Select(const Ref<Object>& object);
    static void Clear() { Select(nullptr); }

    /// As the player's keys do.
    static void Move(Vector2 direction);
    static void Submit();
    static void Cancel();

private:
    friend class Engine;
    struct Press;
    struct State;
    static State state;

    static void SetActions(const std::string& name);
    /// Acts on the input of this frame.
    static void Update();
    static void Reset();

    static Ref<Control> ControlAt(Vector2 screenPoint);
    static void Listen();
    static void FollowKeys();
    static void FollowMouse();
    static void FollowTouches();
    static Press Begin(const Touch& touch);
    static void PointerDown(const Press& press, Vector2 position);
    static void Follow(Press& press, Vector2 position);
    static void End(const Press& press, const Touch& touch);
};
