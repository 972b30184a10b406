#pragma once

#include "engine/core/Component.h"

class IWindInteractive;

/// A gust: tells those who feel wind that it has come, and that it has gone, each a moment late.
class WindTrigger : public Component {
    COMPONENT(WindTrigger, Component)
public:
    int windLevel = 0;

    virtual int GetWindLevel() { return windLevel; }
    // Seconds that it takes at most.
    virtual float GetStartFuzziness() { return 0.3f; }
    virtual float GetEndFuzziness() { return 0.3f; }
    virtual bool IsDynamic() { return false; }

    Routine StartFuzzy(Ref<IWindInteractive> target);
    Routine EndFuzzy(Ref<IWindInteractive> target);

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
