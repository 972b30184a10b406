/*
 * Loads small scenes written as text, runs a frame, and checks the drawing order and the layers
 * that entities give to the sprites in and below them. The order follows the height of the entity,
 * the layers follow the floor it stands on. A new order is there only after the next frame, so
 * each check of it comes after RunFrames, while layers are read straight after the call that
 * changes them. The helpers at the top find objects by name, so each scene gives its objects
 * different names.
 */
#include "Game.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Layers.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/entities/DynamicEntity.h"
#include "game/core/entities/StaticEntity.h"

static int OrderOf(const char* name) { return Object::Find(name)->Get<SpriteRenderer>()->order; }
static std::string LayerOf(const char* name) { return Layers::NameOf(Object::Find(name)->GetLayer()); }
static std::string SortingLayerOf(const char* name) { return Object::Find(name)->Get<Renderer>()->sortingLayer.GetName(); }

TEST_CASE("What stands lower on the screen is drawn in front") {
    Game game(R"(
- {object: High, at: [0, 1.25], StaticEntity: {}, SpriteRenderer: {}}
- {object: Low, at: [0, -1.25], DynamicEntity: {}, SpriteRenderer: {}}
- object: Rider
  at: [0, 1.2]
  DynamicEntity: {}
  children:
  - {object: Body, at: [0, 5], SpriteRenderer: {}, SpriteRendererModifyer: {orderModifyer: 0.5}, children: [
      {object: Hat, SpriteRenderer: {}, SpriteRendererModifyer: {orderModifyer: 3, relativeToParentModifyer: true}}]}
- {object: Free, DynamicEntity: {useZRendering: false}, SpriteRenderer: {order: 7}}
)");
    game.RunFrames(1);
    // The order is minus ten times the entity's height, and halves go down: 1.25 gives -12.5 and
    // so -13, while -1.25 gives 12.5 and so 12.
    CHECK(OrderOf("High") == -13);
    CHECK(OrderOf("Low") == 12);
    // Rider's height counts, not the 5 that lift Body above him: 1.2 gives -12, and the half step
    // on top is lost in the rounding. Hat adds its 3 to Body's order, which makes -9.
    CHECK(OrderOf("Body") == -12);
    CHECK(OrderOf("Hat") == -9);
    CHECK(OrderOf("Free") == 7);

    // Both now stand at 2, but only the dynamic entity is put in order again. The static one keeps
    // what it got at its start.
    for (const char* each : {"High", "Low"}) Object::Find(each)->SetPosition(Vector2(0, 2));
    game.RunFrames(1);
    CHECK(OrderOf("High") == -13);
    CHECK(OrderOf("Low") == -20);
}

TEST_CASE("Sprites that join an entity or wake up in it are put in order with the rest") {
    Game game(R"(
- {object: Walker, at: [0, 2], DynamicEntity: {}, children: [{object: Sleeper, active: false, children: [{object: Dream, SpriteRenderer: {}}]}]}
- {object: Lamp, SpriteRenderer: {}}
)");
    game.RunFrames(1);
    const Ref<Object> walker = Object::Find("Walker");
    // Sprites come in by three ways here: a new parent, a sleeping parent that wakes up, and a new
    // component. Walker's height of 2 must give -20 to each.
    Object::Find("Lamp")->SetParent(walker);
    walker->Child("Sleeper")->SetActive(true);
    const Ref<SpriteRenderer> added = walker->Add<SpriteRenderer>();
    game.RunFrames(1);
    CHECK(OrderOf("Lamp") == -20);
    CHECK(OrderOf("Dream") == -20);
    CHECK(added->order == -20);

    Object::Find("Lamp")->SetParent(nullptr);
    Object::Find("Dream")->Destroy();
    walker->SetPosition(Vector2(0, 3));
    game.RunFrames(1);
    // Lamp has left, so it keeps its last order while Walker's own sprite goes on to -30. The log
    // tells whether the entity stumbled over the destroyed Dream.
    CHECK(OrderOf("Lamp") == -20);
    CHECK(added->order == -30);
    CHECK(game.TakeLog().find("Error") == std::string::npos);
}

TEST_CASE("A change of floor takes physics and drawing along") {
    Game game(R"(
- object: Beast
  layer: Enemy
  DynamicEntity: {}
  SpriteRenderer: {}
  children:
  - {object: Tail, layer: Enemy, SpriteRenderer: {}}
  - {object: Dust, layer: Enemy, ParticleSystem: {sortingLayer: Default}}
  - {object: Halo, layer: Enemy, ParticleSystem: {sortingLayer: Foreground}}
  - {object: Badge, tag: DontChangeLayer, layer: Enemy, SpriteRenderer: {sortingLayer: Ground}, children: [{object: Pin, layer: Enemy}]}
- {object: Stone, DynamicEntity: {}}
- {object: Odd, layer: Area, DynamicEntity: {startingFloor: 1}}
- {object: Upstairs, layer: Floor2_Enemy, DynamicEntity: {}}
)");
    game.RunFrames(1);
    const Ref<Entity> beast = Object::Find("Beast")->Get<Entity>();
    beast->ChangeLayer(0);
    beast->ChangeLayer(1);
    CHECK(beast->GetEntityLayer() == 1);
    for (const char* each : {"Beast", "Tail", "Dust"}) {
        CHECK(LayerOf(each) == "Floor2_Enemy");
        CHECK(SortingLayerOf(each) == "Default 2");
    }
    // A sorting layer other than Default has no part in the change. The tag on Badge also shields
    // Pin below it, which has no tag of its own.
    CHECK(SortingLayerOf("Halo") == "Foreground");
    CHECK(SortingLayerOf("Badge") == "Ground");
    CHECK(LayerOf("Badge") == "Enemy");
    CHECK(LayerOf("Pin") == "Enemy");
    beast->ChangeLayer(0);
    CHECK(LayerOf("Tail") == "Enemy");

    // A layer without a variant for the upper floor makes do with the floor's own; nothing special stands on Floor1.
    CHECK(LayerOf("Odd") == "Floor2");
    const Ref<Entity> stone = Object::Find("Stone")->Get<Entity>();
    CHECK(stone->GetSpriteLayerName() == "");
    stone->ChangeLayer(0);
    CHECK(LayerOf("Stone") == "Floor1");
    // Upstairs names no starting floor: its floor is known from the layer it was placed on.
    CHECK(Object::Find("Upstairs")->Get<Entity>()->GetEntityLayer() == 1);
    stone->MoveToMySpriteLayer(beast);
    // Stone and Beast are both on floor 0 by now, so Beast must keep its plain layer.
    CHECK(LayerOf("Beast") == "Enemy");
    CHECK(game.TakeLog().find("Error") == std::string::npos);
}

TEST_CASE("A layer worn for a while has its variant on each floor and gives the floor's own back") {
    Game game("- {object: Hero, layer: Player, DynamicEntity: {}, SpriteRenderer: {}, children: [{object: Hat, layer: Player}]}");
    game.RunFrames(1);
    const Ref<Entity> hero = Object::Find("Hero")->Get<Entity>();
    hero->SetCustomPhysicalLayer("Roll");
    CHECK(LayerOf("Hero") == "Roll");
    // Only the entity's own object wears the custom layer. Children stay on theirs but still
    // follow a change of floor.
    CHECK(LayerOf("Hat") == "Player");
    hero->ChangeLayer(1);
    CHECK(LayerOf("Hero") == "Floor2_Roll");
    hero->ClearCustomPhysicalLayer();
    // The layer given back is the one for the present floor, not the one he had when he put on
    // Roll.
    CHECK(LayerOf("Hero") == "Floor2_Player");
    CHECK(LayerOf("Hat") == "Floor2_Player");
}
