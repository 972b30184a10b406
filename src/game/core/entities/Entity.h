#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Record.h"

class Sprite;
class SpriteRenderer;
class SpriteRendererModifyer;

/// A thing of the world that is drawn among the others and stands on one of an area's two floors.
///
/// Floor 0 is the ground; floor 1 holds bridges, ledges and upper walkways. Things touch only what is on their own floor,
/// and the upper floor is drawn above the ground. A floor is a physics layer, with variants such as "Floor2_Enemy" for
/// special layers, together with a sorting layer.
class Entity : public Component {
    COMPONENT(Entity, Component)
public:
    static const std::vector<std::string> FLOOR_PHYSICS_LAYERS;
    static const std::vector<std::string> FLOOR_SPRITE_LAYERS;
    /// The tag of objects whose layers a change of floor leaves alone.
    static constexpr const char* DONT_ALTER_LAYER_TAG = "DontChangeLayer";

    struct ReflectionOffsetOverride {
        RECORD(ReflectionOffsetOverride)
        std::vector<Ref<Sprite>> sprites;
        float overrideOffset = 0;
    };

    /// What stands lower on the screen is drawn in front.
    bool useZRendering = true;
    bool changeSpriteLayersWithFloor = true;
    /// 0: the floor that the object's layers say.
    int startingFloor = 0;
    /// The name of the physics layer that the object had first; empty until that matters.
    std::string initialPhysicalLayer;
    bool determineInitialLayerOnce = true;
    /// -1: not known yet.
    int lastSetSpriteLayer = -1;
    int currentEntityLayer = 0;

    // How water mirrors the entity.
    float reflectionOffset = 0.4f;
    Ref<Object> reflectionVerticalMirror;
    std::vector<ReflectionOffsetOverride> offsetOverrides;

    bool usingCustomPhysicalLayer = false;
    /// The physics layer to go back to when the custom one is cleared.
    int naturalPhysicalLayer = 0;
    std::string currentCustomLayerName;

    /// Puts the entity on a floor, with everything below it. A negative floor is only remembered.
    virtual void ChangeLayer(int aLayer);
    virtual void ChangePhysicalLayer(int aLayerIndex);
    void ChangeSpriteRendererLayers(const std::string& aLayer);
    /// Takes the object itself to another physics layer for a while: "Roll" while dodging.
    void SetCustomPhysicalLayer(const std::string& aLayerName);
    void ClearCustomPhysicalLayer();

    int GetEntityLayer() const { return currentEntityLayer; }
    /// The floor on which the entity is drawn; -1 when it is drawn on none.
    int GetSpriteLayer();
    std::string GetSpriteLayerName();
    /// Brings another entity, such as loot or a shot, to the floor of this one.
    void MoveToMySpriteLayer(Ref<Entity> aEntity) { aEntity->ChangeLayer(GetSpriteLayer()); }

    /// Brings the drawing order in line with the height on the screen.
    void updateZRendering();

    /// Direct children only.
    Ref<Object> GetChildByTag(const std::string& aTag) const { return GetChildByTag(object, aTag); }
    static Ref<Object> GetChildByTag(Ref<Object> aTransform, const std::string& aTag);
    /// The first active object of that name in the whole tree, itself included.
    Ref<Object> GetChildByName(const std::string& aName) const;
    /// The object's name and those of its ancestors: the base of keys for what the save knows about this one object.
    std::string GetAbsoluteName() const;

    void FirstFrame() override;

protected:
    /// Puts the entity back to the edge of an area's upright bounds when it has left them. Without an area, nothing happens.
    void KeepInside(const Ref<Collider>& area);

private:
    void DetermineInitialLayer();
    void ChangePhysicalFloor(int aFloor);
    void WearCustomLayer(int aFloor);
    /// The variant of a physics layer for a floor; -1 when there is none.
    static int FindFloorLayer(int aFloor, const std::string& aLayerName);

    struct DrawnSprite {
        Ref<SpriteRenderer> renderer;
        Ref<SpriteRendererModifyer> modifyer;
    };
    /// All active sprites in the tree, looked up anew only after something in it has come, gone or been switched.
    const std::vector<DrawnSprite>& DrawnSprites();
    std::vector<DrawnSprite> drawnSprites;
    uint32_t knownTreeChanges = 0;
};
