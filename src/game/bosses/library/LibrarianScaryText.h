#pragma once

#include "engine/core/Component.h"

class ParticleSystem;
class TextBubble;

/// On a speech bubble: the softer she speaks, the darker it gets around her words.
class LibrarianScaryText : public Component {
    COMPONENT(LibrarianScaryText, Component)
public:
    bool init = false;
    Ref<TextBubble> bubble;
    /// The bubble's child "DarkPixels".
    Ref<ParticleSystem> particles;

    void SetScary(bool scary);
};
