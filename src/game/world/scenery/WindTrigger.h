#pragma once

#include "engine/core/Component.h"

class IWindInteractive;

/// A gust that moves over the land: it tells each IWindInteractive when it reaches it and when it leaves it, each time a moment late.
class WindTrigger : public Component {
    COMPONENT(WindTrigger, Component)
public:
    int windLevel = 0;

    virtual int GetWindLevel() { return windLevel; }
    // How many seconds late at most.
    virtual float GetStartFuzziness() { return 0.3f; }
    virtual float GetEndFuzziness() { return 0.3f; }
    virtual bool IsDynamic() { return false; }

    Routine StartFuzzy(Ref<IWindInteractive> target);
    Routine EndFuzzy(Ref<IWindInteractive> target);

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
