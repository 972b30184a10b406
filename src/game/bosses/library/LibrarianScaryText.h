#pragma once

#include "engine/core/Component.h"

class ParticleSystem;
class TextBubble;

/// On a speech bubble: makes it dark around the librarian's words while she is scary.
class LibrarianScaryText : public Component {
    COMPONENT(LibrarianScaryText, Component)
public:
    bool init = false;
    Ref<TextBubble> bubble;
    /// The bubble's child "DarkPixels".
    Ref<ParticleSystem> particles;

    void SetScary(bool scary);
};
