/*
 * Keeps an entity's physics layer, sorting layer and drawing order in line with its floor and
 * height. ChangeLayer drives a change of floor: it records the original layer once, then moves the
 * physics layers and, if wanted, the sprites. A custom physics layer can lie over the natural one;
 * meanwhile floor changes update the remembered natural layer, which returns when the custom one
 * is cleared. Sprites are found through a cached list that is rebuilt when the object tree
 * changes.
 */
#include "game/core/entities/Entity.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Layers.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/tools/GameTools.h"

// Both lists are indexed by floor, so they must keep the same length and order.
const std::vector<std::string> Entity::FLOOR_PHYSICS_LAYERS{"Floor1", "Floor2"};
const std::vector<std::string> Entity::FLOOR_SPRITE_LAYERS{"Default", "Default 2"};

namespace {

const std::string& OfFloor(int floor, const std::vector<std::string>& layers) {
    // Floors out of range go to the nearest one: 5 gives the last entry, -1 the first.
    return layers[static_cast<size_t>(std::clamp(floor, 0, static_cast<int>(layers.size()) - 1))];
}

bool KeepsLayer(const Ref<Renderer>& renderer) { return renderer->object->HasTag(Entity::DONT_ALTER_LAYER_TAG); }
}

void Entity::FirstFrame() {
    DetermineInitialLayer();
    // Floor 0 changes nothing, so an object placed on an upper layer stays there.
    if (startingFloor != 0) ChangeLayer(startingFloor);
}

// Drawing order

const std::vector<Entity::DrawnSprite>& Entity::DrawnSprites() {
    // Searching the tree for each entity in each frame would be costly, so the list is kept while
    // the tree's change count stays the same.
    if (knownTreeChanges == object->TreeChanges()) return drawnSprites;
    knownTreeChanges = object->TreeChanges();
    drawnSprites.clear();
    for (const Ref<SpriteRenderer>& renderer : object->GetAllBelow<SpriteRenderer>()) {
        drawnSprites.push_back({renderer, renderer->Get<SpriteRendererModifyer>()});
    }
    return drawnSprites;
}

void Entity::updateZRendering() {
    if (!useZRendering) return;
    // Ten orders per unit of height: y 1 gives -10 and y 1.25 gives floor(-12.5) = -13, so the
    // lower one is in front. Rounding down keeps the steps equal across 0, where a plain cast
    // would put -0.5 and 0.5 both at 0.
    const float height = Position().y * 10;
    for (const auto& [renderer, modifyer] : DrawnSprites()) {
        if (renderer) renderer->order = static_cast<int>(std::floor((modifyer ? modifyer->GetOrderModifyer() : 0) - height));
    }
}

// Floors

void Entity::DetermineInitialLayer() {
    // Has to run before the first layer change, or the changed layer would be recorded as the
    // original. ChangeLayer and SetCustomPhysicalLayer call it too, since they may come before
    // FirstFrame.
    if (!determineInitialLayerOnce) return;
    determineInitialLayerOnce = false;
    if (initialPhysicalLayer.empty()) initialPhysicalLayer = Layers::NameOf(object->GetLayer());
    if (initialPhysicalLayer.find("Floor2") != std::string::npos) currentEntityLayer = 1;
}

int Entity::FindFloorLayer(int aFloor, const std::string& aLayerName) { return Layers::Find(OfFloor(aFloor, FLOOR_PHYSICS_LAYERS) + "_" + aLayerName); }

void Entity::ChangeLayer(int aLayer) {
    DetermineInitialLayer();
    currentEntityLayer = aLayer;
    if (aLayer < 0) return;

    ChangePhysicalFloor(aLayer);
    if (changeSpriteLayersWithFloor) {
        const std::string& layer = OfFloor(aLayer, FLOOR_SPRITE_LAYERS);
        ChangeSpriteRendererLayers(layer);
        const std::string previous = GetSpriteLayerName();
        for (const Ref<ParticleSystem>& particles : object->GetAllBelow<ParticleSystem>()) {
            if (!KeepsLayer(particles) && particles->sortingLayer.GetName() == previous) particles->sortingLayer = layer;
        }
    }
    lastSetSpriteLayer = aLayer;
}

// With "Enemy" as the first layer, floor 1 looks for "Floor2_Enemy" and falls back to "Floor2".
// Floor 0 goes back to the first layer, with "Default" counting as "Floor1". If no layer is found,
// nothing changes.
void Entity::ChangePhysicalFloor(int aFloor) {
    int layer;
    if (aFloor != 0) {
        layer = FindFloorLayer(aFloor, initialPhysicalLayer);
        if (layer < 0) layer = Layers::Find(OfFloor(aFloor, FLOOR_PHYSICS_LAYERS));
    } else {
        layer = Layers::Find(initialPhysicalLayer == "Default" ? FLOOR_PHYSICS_LAYERS[0] : initialPhysicalLayer);
    }
    if (layer < 0) return;
    if (!usingCustomPhysicalLayer) return ChangePhysicalLayer(layer);

    naturalPhysicalLayer = layer;
    WearCustomLayer(aFloor);
}

void Entity::ChangePhysicalLayer(int aLayerIndex) {
    const auto change = [aLayerIndex](const auto& self, const Ref<Object>& each) -> void {
        // The tag shields everything below the object as well, whereas for sprites only the
        // renderer's own object is asked.
        if (each->HasTag(DONT_ALTER_LAYER_TAG)) return;
        each->SetLayer(aLayerIndex);
        for (const Ref<Object>& child : each->Children()) self(self, child);
    };
    change(change, object);
}

void Entity::ChangeSpriteRendererLayers(const std::string& aLayer) {
    const SortingLayer layer = aLayer;
    for (const auto& [renderer, modifyer] : DrawnSprites()) {
        if (renderer && !KeepsLayer(renderer)) renderer->sortingLayer = layer;
    }
}

void Entity::SetCustomPhysicalLayer(const std::string& aLayerName) {
    DetermineInitialLayer();
    // When one custom layer replaces another, the object's present layer is the custom one and
    // must not be remembered as natural.
    if (!usingCustomPhysicalLayer) naturalPhysicalLayer = object->GetLayer();
    usingCustomPhysicalLayer = true;
    currentCustomLayerName = aLayerName;
    WearCustomLayer(GetSpriteLayer());
}

void Entity::WearCustomLayer(int aFloor) {
    // "Roll" on floor 1 becomes "Floor2_Roll" if that layer exists, otherwise plain "Roll". Only
    // the object itself changes, not its children.
    const int onFloor = aFloor != 0 ? FindFloorLayer(aFloor, currentCustomLayerName) : -1;
    const int layer = onFloor >= 0 ? onFloor : Layers::Find(currentCustomLayerName);
    if (layer >= 0) object->SetLayer(layer);
}

void Entity::ClearCustomPhysicalLayer() {
    if (!usingCustomPhysicalLayer) return;
    usingCustomPhysicalLayer = false;
    // Goes through the whole tree, because a change of floor under the custom layer did not move
    // the children.
    ChangePhysicalLayer(naturalPhysicalLayer);
}

int Entity::GetSpriteLayer() {
    if (lastSetSpriteLayer >= 0) return lastSetSpriteLayer;
    for (const auto& [renderer, modifyer] : DrawnSprites()) {
        if (!renderer) continue;
        const auto found = std::find(FLOOR_SPRITE_LAYERS.begin(), FLOOR_SPRITE_LAYERS.end(), renderer->sortingLayer.GetName());
        // The search goes on after a match, so the last sprite on a floor layer decides. If none
        // matches, -1 stays and the next call searches again.
        if (found != FLOOR_SPRITE_LAYERS.end()) lastSetSpriteLayer = static_cast<int>(found - FLOOR_SPRITE_LAYERS.begin());
    }
    return lastSetSpriteLayer;
}

std::string Entity::GetSpriteLayerName() {
    const int layer = GetSpriteLayer();
    // Without this check OfFloor would turn -1 into the ground floor.
    return layer < 0 ? "" : OfFloor(layer, FLOOR_SPRITE_LAYERS);
}

void Entity::KeepInside(const Ref<Collider>& area) {
    if (!area) return;
    const Box bounds = area->Bounds();
    if (!bounds.Contains(Position())) SetPosition(bounds.ClosestPoint(Position()));
}

// Names and children

Ref<Object> Entity::GetChildByTag(Ref<Object> aTransform, const std::string& aTag) { return aTransform->ChildByTag(aTag); }

Ref<Object> Entity::GetChildByName(const std::string& aName) const {
    for (const Ref<Object>& each : object->Tree()) {
        if (each->IsActiveInScene() && each->GetName() == aName) return each;
    }
    return nullptr;
}

std::string Entity::GetAbsoluteName() const { return GameTools::GetAbsoluteName(object); }

REGISTER_RECORD(Entity::ReflectionOffsetOverride, FIELDS(sprites, overrideOffset))
REGISTER_COMPONENT(Entity, FIELDS(useZRendering, changeSpriteLayersWithFloor, startingFloor, reflectionOffset, reflectionVerticalMirror, offsetOverrides),
                   OPERATIONS(ChangeLayer))
