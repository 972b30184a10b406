/*
 * Turns the scene's renderers and cameras into a list of passes and batches, then has the graphics
 * device draw it. Renderers come and go through Add and Remove, while DrawFrame closes the gaps,
 * lets each running camera add its passes, and ends with one pass for the overlay. FindVisible
 * leaves its sorted result in the shared entries, which DrawVisible reads straight after for the
 * same camera. Without a device the list is still built, so draw calls can be counted.
 */
#include "engine/graphics/Graphics.h"

#include <algorithm>
#include <bit>
#include <memory>

#include "engine/core/Guarded.h"
#include "engine/graphics/Bloom.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/ColorCurves.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/GraphicsDevice.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/Texture.h"

namespace {

/// All that may be drawn, the oldest first. Gaps are closed before the next picture.
std::vector<Renderer*> renderers;
int gaps = 0;
// Set when a renderer that already has an age is added again: it joins at the end, where its age
// may not fit.
bool isOutOfOrder = false;
uint32_t lastAge = 0;

struct Entry {
    uint64_t key;
    // Index into the renderers. With equal keys the older one comes first, which keeps the order
    // steady from picture to picture; solid ones all share key 0 and are sorted by this alone.
    uint32_t place;
    bool operator<(const Entry& other) const { return key != other.key ? key < other.key : place < other.place; }
};
std::vector<Entry> entries;

DrawList list;
std::unique_ptr<GraphicsDevice> device;

/// Sorting layer, order and depth in one number that grows from back to front. Solid things come before all others.
uint64_t KeyOf(const Renderer& renderer, float distance, bool isFlat) {
    if (renderer.IsSolid()) return 0;
    // Eight bits for the layer, 24 for the order and 32 for the depth. Layer 0 becomes 128 and
    // order 0 becomes 8388608, so negative values sort below without a sign. An order too large
    // for its bits is clamped, or it would spill into its neighbour.
    const auto layer = static_cast<uint64_t>(renderer.sortingLayer.Index() + 128);
    const auto order = static_cast<uint64_t>(std::clamp(renderer.order, -(1 << 23), (1 << 23) - 1) + (1 << 23));
    // Floats compare like their bits once the negative ones are turned round.
    const auto bits = std::bit_cast<uint32_t>(distance + 0.0f);
    // Adding zero has turned -0 into +0, which would otherwise get a different key.
    const uint32_t depth = bits >> 31 ? ~bits : bits | 1u << 31;
    // The depth is inverted so that what is farther gets the smaller key and is drawn first. Flat
    // views compare the order before the depth, others the depth before the order.
    return layer << 56 | (isFlat ? order << 32 | ~depth : uint64_t{~depth} << 24 | order);
}
}

Event<Painter&>& Graphics::Overlay() {
    static Event<Painter&> event;
    return event;
}

int Graphics::DrawCalls() { return static_cast<int>(list.batches.size()); }

void Graphics::Start(bool hasDisplay) {
    // A new device has no pages yet, so the list and its atlas start empty along with it.
    list = {};
    if (hasDisplay) device = std::make_unique<GraphicsDevice>();
}
void Graphics::Stop() { device = nullptr; }

void Graphics::Add(Renderer& renderer) {
    if (renderer.age == 0) renderer.age = ++lastAge;
    else isOutOfOrder = true;
    renderer.drawPlace = static_cast<uint32_t>(renderers.size());
    renderers.push_back(&renderer);
}

void Graphics::Remove(Renderer& renderer) {
    // Only emptied, not erased: erasing would shift those behind it and make their drawPlace
    // wrong.
    renderers[renderer.drawPlace] = nullptr;
    renderer.wasVisible = false;
    ++gaps;
}

void Graphics::CloseGaps() {
    if (gaps == 0 && !isOutOfOrder) return;
    std::erase(renderers, nullptr);
    if (isOutOfOrder) std::sort(renderers.begin(), renderers.end(), [](const Renderer* a, const Renderer* b) { return a->age < b->age; });
    // Remove finds a renderer by this index, so it must be right again after erasing and sorting.
    for (size_t i = 0; i < renderers.size(); ++i) renderers[i]->drawPlace = static_cast<uint32_t>(i);
    gaps = 0;
    isOutOfOrder = false;
}

void Graphics::DrawFrame() {
    // Has to come first, as the loops below follow the pointers without asking for null.
    CloseGaps();
    list.Clear();
    for (Renderer* each : renderers) each->wasVisible = false;

    std::vector<Ref<Camera>> cameras = Object::FindAll<Camera>();
    std::erase_if(cameras, [](const Ref<Camera>& each) { return !each->IsRunning(); });
    // Higher orders are drawn later and so lie on top; equal ones stay as they were found.
    std::stable_sort(cameras.begin(), cameras.end(), [](const auto& a, const auto& b) { return a->order < b->order; });
    for (const Ref<Camera>& camera : cameras) DrawCamera(*camera);

    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    list.passes.push_back({View::Flat(width, height), {0, 0, width, height}, false, {}, {}, {}, list.batches.size()});
    Painter painter(list);
    Overlay().Raise(painter);
    if (!device) return;
    device->Draw(list, Screen::Width(), Screen::Height());
    Screen::Show();
}

void Graphics::DrawCamera(const Camera& camera) {
    const View view = camera.GetView();
    BeginPass(camera, view);
    FindVisible(camera, view);
    DrawVisible(camera, view);
}

void Graphics::BeginPass(const Camera& camera, const View& view) {
    DrawList::Pass pass{view, camera.Pixels(), camera.clearing != Camera::Clearing::Nothing, camera.background};
    const Ref<ColorCurves> curves = camera.Get<ColorCurves>();
    if (curves && curves->IsRunning() && curves->ChangesAnything()) pass.colorCurves = curves;
    const Ref<Bloom> bloom = camera.Get<Bloom>();
    if (bloom && bloom->IsRunning() && bloom->intensity > 0) pass.bloom = bloom;
    pass.firstBatch = list.batches.size();
    if (camera.clearing == Camera::Clearing::Sky && camera.sky && !view.isOrthographic) {
        list.passes.push_back({view, pass.pixels, true, pass.background, {}, {}, pass.firstBatch});
        Painter skyPainter(list);
        camera.DrawSky(skyPainter);
        // The sky's own pass has cleared the colours already; clearing again would wipe the sky
        // away.
        pass.clears = false;
        pass.firstBatch = list.batches.size();
    }
    pass.fogStart = camera.fogStart;
    pass.fogEnd = camera.fogEnd;
    list.passes.push_back(pass);
}

void Graphics::FindVisible(const Camera& camera, const View& view) {
    entries.clear();
    for (size_t i = 0; i < renderers.size(); ++i) {
        Renderer& renderer = *renderers[i];
        Guarded(renderer, "Bounds", [&] {
            const Object& object = *renderer.object;
            if (!camera.layers.Has(object.GetLayer()) || !view.Shows(renderer.Bounds())) return;
            renderer.wasVisible = true;
            entries.push_back(
                {KeyOf(renderer, view.Distance(object.Position()), view.isOrthographic || renderer.sortingLayer.Index() < 0), static_cast<uint32_t>(i)});
        });
    }
    // Little changes from one picture to the next, but some of it does: sort only then.
    if (!std::is_sorted(entries.begin(), entries.end())) std::sort(entries.begin(), entries.end());
}

void Graphics::DrawVisible(const Camera& camera, const View& view) {
    // A copy, because adding a pass below may move the passes in memory.
    const DrawList::Pass pass = list.passes.back();
    Painter painter(list);
    std::vector<Ref<SpriteMask>> masks;
    for (SpriteMask* mask : SpriteMask::Running()) {
        if (view.Shows(mask->Bounds())) masks.push_back(mask);
    }
    std::vector<Ref<SpriteMask>> drawnMasks;
    bool hasEffects = pass.colorCurves || pass.bloom || !view.isOrthographic;
    painter.seesDepth = !view.isOrthographic;
    for (const Entry& entry : entries) {
        const Renderer& renderer = *renderers[entry.place];
        // Effects work on a finished pass, so the first renderer beyond the camera's last layer
        // with effects opens a plain second pass on top. This happens once at most for each
        // camera.
        if (hasEffects && renderer.sortingLayer.Index() > camera.lastWithEffects.Index()) {
            hasEffects = painter.seesDepth = false;
            list.passes.push_back({view, pass.pixels, false, {}, {}, {}, list.batches.size()});
            // Each pass starts with an empty stencil buffer, so the masks must be drawn again.
            painter.ForgetMasks();
            drawnMasks.clear();
        }
        Guarded(renderer, "Draw", [&] {
            if (renderer.maskUse != Renderer::MaskUse::None) DrawMasks(painter, renderer, masks, drawnMasks);
            // The cast carries the number over, so both enums must keep matching values.
            painter.Use(static_cast<MaskRole>(renderer.maskUse));
            renderer.Draw(painter);
        });
    }
}

void Graphics::DrawMasks(Painter& painter, const Renderer& renderer, const std::vector<Ref<SpriteMask>>& masks, std::vector<Ref<SpriteMask>>& drawn) {
    std::vector<Ref<SpriteMask>> wanted;
    for (const Ref<SpriteMask>& mask : masks) {
        if (mask->ActsOn(renderer)) wanted.push_back(mask);
    }
    // Neighbours cut by the same masks share the shapes that are already in place.
    if (wanted == drawn) return;
    drawn = wanted;
    painter.ForgetMasks();
    painter.Use(MaskRole::Draw);
    for (const Ref<SpriteMask>& mask : wanted) mask->Draw(painter);
}

bool Graphics::SavePicture(const std::string& path) { return device && device->SavePicture(path); }
