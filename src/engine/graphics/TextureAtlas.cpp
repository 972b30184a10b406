/*
 * Packs pictures onto pages and remembers where each one lies. Find looks a picture up by the
 * number stored in it, lets Add give it a place on first use and queues it for TakeChanged, which
 * hands the queue over and empties it. FitInto seeks room in shelves, rows of fixed height filled
 * from left to right. Places and pages are only appended, so their numbers stay valid.
 */
#include "engine/graphics/TextureAtlas.h"

#include <algorithm>

#include "engine/graphics/Texture.h"

namespace {
constexpr int PageSize = 2048;
/// Larger pictures get a page of their own.
constexpr int LargestShared = 1024;
/// Keeps neighbours out when a page is read between pixels.
constexpr int Gap = 1;
}

const TextureAtlas::Place& TextureAtlas::Find(const Ref<Texture>& texture) {
    Texture& target = *texture;
    // The number alone proves nothing, as it starts at 0; the entry must also hold this very
    // picture.
    const bool isKnown = target.place < places.size() && places[target.place].texture == texture;
    if (!isKnown || places[target.place].isSmooth != target.isSmooth) {
        target.place = places.size();
        places.push_back(Add(texture));
        target.isChanged = true;
    }
    if (target.isChanged) {
        target.isChanged = false;
        changed.push_back(target.place);
    }
    // The reference lasts only until a later call adds a place, because the vector may then move
    // its items.
    return places[target.place];
}

TextureAtlas::Place TextureAtlas::Add(const Ref<Texture>& texture) {
    Place place{texture};
    place.isSmooth = texture->isSmooth;
    const int width = texture->width, height = texture->height;
    size_t page = 0;
    if (std::max(width, height) > LargestShared) {
        page = pages.size();
        pages.push_back({width, height, place.isSmooth, false, {}});
    } else {
        while (page < pages.size() && (pages[page].isSmooth != place.isSmooth || !FitInto(pages[page], width, height, place.x, place.y))) ++page;
        if (page == pages.size()) {
            pages.push_back({PageSize, PageSize, place.isSmooth, true, {}});
            // This fits, since neither side is longer than LargestShared, and it sets x and y.
            FitInto(pages[page], width, height, place.x, place.y);
        }
    }
    place.page = static_cast<int>(page);
    const auto pageWidth = static_cast<float>(pages[page].width), pageHeight = static_cast<float>(pages[page].height);
    place.area = {static_cast<float>(place.x) / pageWidth, static_cast<float>(place.y) / pageHeight, static_cast<float>(width) / pageWidth,
                  static_cast<float>(height) / pageHeight};
    return place;
}

bool TextureAtlas::FitInto(Page& page, int width, int height, int& x, int& y) {
    if (!page.isShared) return false;
    Page::Shelf* best = nullptr;
    int top = 0;
    for (Page::Shelf& shelf : page.shelves) {
        const bool fits = shelf.height >= height && shelf.used + width <= page.width;
        // The lowest sufficient shelf wins: 30 high goes onto a shelf of 40 rather than one of
        // 100.
        if (fits && (!best || shelf.height < best->height)) best = &shelf;
        top = shelf.y + shelf.height + Gap;
    }
    // A far too high shelf is only taken when there is no room for a new one.
    if ((!best || best->height > height * 2) && top + height <= page.height) {
        best = &page.shelves.emplace_back(Page::Shelf{top, height, 0});
    }
    if (!best) return false;
    x = best->used;
    y = best->y;
    best->used += width + Gap;
    return true;
}

std::vector<TextureAtlas::Place> TextureAtlas::TakeChanged() {
    std::vector<Place> result;
    for (const size_t place : changed) result.push_back(places[place]);
    changed.clear();
    return result;
}

const std::vector<unsigned char>& TextureAtlas::PixelsOf(const Place& place) { return place.texture->Pixels(); }
