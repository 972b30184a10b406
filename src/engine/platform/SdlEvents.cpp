/*
 * Empties SDL's event queue, raising the events one by one through a single shared Event.
 */
#include "engine/platform/SdlEvents.h"

#include <SDL.h>

Event<const SDL_Event&>& SdlEvents::Arrived() {
    static Event<const SDL_Event&> event;
    return event;
}

void SdlEvents::Poll() {
    if (!SDL_WasInit(SDL_INIT_EVENTS)) return;
    SDL_Event event;
    while (SDL_PollEvent(&event)) Arrived().Raise(event);
}
