/*
 * Starts or stops the bubble's dark particles on demand.
 */
#include "game/bosses/library/LibrarianScaryText.h"

#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/dialog/TextBubble.h"

void LibrarianScaryText::SetScary(bool scary) {
    // The children are looked up on the first call only. Without "DarkPixels", particles stays
    // null and this call and later ones do nothing.
    if (!std::exchange(init, true)) {
        bubble = Get<TextBubble>();
        const Ref<Object> dark = object->Child("DarkPixels");
        if (dark) particles = dark->Get<ParticleSystem>();
    }
    if (!particles) return;
    if (scary) particles->Play();
    else particles->Stop();
}

REGISTER_COMPONENT(LibrarianScaryText)
