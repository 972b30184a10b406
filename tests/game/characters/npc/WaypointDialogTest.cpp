/*
 * Tests how characters find and walk paths made of waypoint nodes: small scenes are built from
 * text, the game runs for some frames or seconds, and positions and hook calls are checked. Six
 * cases share one straight road, whose scene text is put together around the fields each case
 * passes in. The walker and the gate write their hook calls into one shared string, which a case
 * empties as it reads it. That string outlives a case, so entries left unread would turn up in the
 * next one. The first and last cases ask for the best path directly, without a walker.
 */
#include "game/characters/npc/WaypointDialog.h"

#include "../Talk.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/paths/DynamicWaypointNodeSet.h"
#include "game/characters/paths/WaypointLogic.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

namespace {

// Hook names in the order they ran, each followed by a space. Comparing the whole string therefore
// also proves that a hook ran once and that no other logged hook ran beside it.
std::string calls;
std::string TakeCalls() { return std::exchange(calls, ""); }

class TestWalker : public NPC {
    COMPONENT(TestWalker, NPC)
public:
    // When set, the end of a path starts this one from inside the hook, while the code that ends
    // the old path is still running.
    Ref<WaypointNodePath> pathFromEndHook;

    void OnPathComplete(Ref<WaypointNodePath>) override {
        calls += "complete ";
        if (pathFromEndHook) NavigatePath(pathFromEndHook);
    }
    void OnWaitForPlayer() override { calls += "waits "; }
    void OnResumeLeadPlayer() override { calls += "leads "; }
    void UpdateAnimatorDirection(float, float) override {}
};
REGISTER_COMPONENT(TestWalker)

/// Holds whoever comes until it is told.
class TestGate : public WaypointNode {
    COMPONENT(TestGate, WaypointNode)
public:
    // Coming to the gate does not finish it. A case has to let the walker go with
    // FinishNodeIfNext.
    bool FinishNodeWhenReached() override { return false; }
    bool DoCustomNodeLogic(Ref<WaypointDialog> walker) override {
        // The gate's case expects a single entry after five seconds of waiting, so this logic must
        // not run again on each frame the walker is held.
        calls += "gate ";
        walker->StopMoving();
        return false;
    }
};
REGISTER_COMPONENT(TestGate)

std::vector<std::string> Names(const std::vector<Ref<WaypointNode>>& nodes) {
    std::vector<std::string> names;
    for (const Ref<WaypointNode>& node : nodes) names.push_back(node->object->GetName());
    return names;
}

/// A way from west to east: A at 0, B at 10, C at 20.
std::string Road(const std::string& path, const std::string& walker = "", const std::string& middle = "WaypointNode: {linkedNodes: [/Road/C:WaypointNode]}") {
    // The first two arguments are spliced in as extra fields of the path and of the walker, while
    // the third replaces the whole component of B. The children's places are relative to Road, so
    // the nodes lie at y 30, where the walker starts. At speed 4 the 20 units take at least five
    // seconds, which the running times in the cases build on.
    return TalkScene(R"(
- object: Road
  at: [0, 30]
  WaypointNodeSet: {}
  children:
  - {object: A, WaypointNode: {linkedNodes: [/Road/B]}}
  - {object: B, at: [10, 0], )" +
                     middle + R"(}
  - {object: C, at: [20, 0], WaypointNode: {}}
- {object: Path, WaypointNodePath: {nodeSet: /Road, startNode: /Road/A, destination: /Road/C, )" +
                     path + R"(}}
- {object: Walker, at: [0, 30], TestWalker: {movementType: TransformBased, moveSpeed: 4, noticeRange: 0, )" +
                     walker + "}}\n");
}
}

TEST_CASE("The way with the fewest nodes is found, links are one-way, and each node is looked at once") {
    Game game(TalkScene(R"(
- {object: A, WaypointNode: {linkedNodes: [/B, /C]}}
- {object: B, WaypointNode: {linkedNodes: [/D]}}
- {object: C, WaypointNode: {linkedNodes: [/D]}}
- {object: D, WaypointNode: {linkedNodes: [/A]}}
- {object: E, WaypointNode: {linkedNodes: [/A]}}
- {object: Door, BoxCollider: {isTrigger: true}, Warp: {linkedNodes: [/E], warpTo: /Exit}}
- {object: Exit, BoxCollider: {isTrigger: true}, Warp: {linkedNodes: [/D]}}
)"));
    const auto way = [](const std::string& from, const std::string& to) {
        return Names(WaypointLogic::GetBestPath(nullptr, Object::Find(from)->Get<WaypointNode>(), Object::Find(to)->Get<WaypointNode>()));
    };
    using Way = std::vector<std::string>;
    CHECK(way("A", "B") == Way{"A", "B"});
    // Through B or through C the way has three nodes. The link listed first decides.
    CHECK(way("A", "D") == Way{"A", "B", "D"});
    CHECK(way("B", "A") == Way{"B", "D", "A"});
    CHECK(way("A", "E").empty());
    // Asking for the way from a node to itself gives the round trip through the links, not a list
    // of one node.
    CHECK(way("A", "A") == Way{"A", "B", "D", "A"});
    // A warp's target counts as a neighbour next to its linked nodes. By way of E it would take
    // five nodes (Door, E, A, B, D), through the warp it takes three.
    CHECK(way("Door", "D") == Way{"Door", "Exit", "D"});

    // Each row of two doubles the ways there are.
    std::vector<Ref<WaypointNode>> rows;
    for (int i = 0; i < 80; ++i) rows.push_back(Object::Make("Row")->Add<WaypointNode>());
    for (size_t i = 0; i + 2 < rows.size(); ++i) {
        // Rounds down to the start of the node's own pair and goes one pair on: 4 and 5 both give
        // 6, so both link to 6 and 7. The last pair, 78 and 79, gets no links.
        const size_t next = i / 2 * 2 + 2;
        rows[i]->SetLinksFromList({rows[next], rows[next + 1]});
    }
    // The 80 nodes form 40 rows, and a way takes one node from each. With two choices in each of
    // the 38 rows between the ends there are 2^38 ways, so a search that followed them one by one
    // would not come to an end in useful time.
    CHECK(WaypointLogic::GetBestPath(nullptr, rows.front(), rows.back()).size() == 40);
}

TEST_CASE("A character walks a path, slows down beyond its end, and does what belongs there") {
    Game game(Road("endFaceDirection: Left, faceDirectionOnEnd: true, disableInteractOnStart: true, enableInteractOnEnd: true", "currentPath: /Path"));
    game.RunFrames(1);
    const Ref<TestWalker> walker = Object::FindAny<TestWalker>();
    int finished = 0;
    walker->onPathFinishEvent.Add(&*walker, [&finished] { ++finished; });
    CHECK_FALSE(walker->canInteract);
    game.RunSeconds(0.4f);
    const float slow = walker->Position().x;
    // He sets off at 0.55 of his speed: 0.4 s * 4 * 0.55 = 0.88 units. The tolerance is wide
    // because the time is cut into frames.
    CHECK(slow == doctest::Approx(0.4f * 4 * 0.55f).epsilon(0.2));
    game.RunSeconds(3);
    CHECK(walker->Position().x > 10);
    // The slower start must not stay behind in his speed once he is past B.
    CHECK(walker->GetMovementSpeed() == 4);
    CHECK(finished == 0);
    game.RunSeconds(5);
    CHECK(finished == 1);
    CHECK(TakeCalls() == "complete ");
    CHECK(walker->canInteract);
    CHECK_FALSE(walker->IsWaypointing());
    // C is at 20, but he comes to rest about 1.5 units further on, at the end of the slow walk.
    // The finish event and the hook are checked after that walk, not on reaching C.
    CHECK(walker->Position().x == doctest::Approx(21.5f).epsilon(0.03));
    CHECK(walker->Position().y == doctest::Approx(30));
    const float end = walker->Position().x;
    game.RunSeconds(1);
    CHECK(walker->Position().x == end);
}

TEST_CASE("A path's end can remove the character, and switches off a path begun from its own hook") {
    std::string path;
    SUBCASE("removed") { path = "destroyOnPathEnd: true"; }
    SUBCASE("another path") {}
    Game game(Road(path));
    game.RunFrames(2);
    const Ref<TestWalker> walker = Object::FindAny<TestWalker>();
    const Ref<WaypointNodePath> road = Object::FindAny<WaypointNodePath>();
    // Without destroyOnPathEnd the hook starts the same road again. When the walker is to be
    // removed, the hook stays idle.
    walker->pathFromEndHook = path.empty() ? road : nullptr;
    walker->NavigatePath(road);
    // Ends the path at once, without another frame. The completion hook runs inside this call, so
    // the log can be checked on the next line.
    walker->StopWaypointing();
    CHECK(TakeCalls() == "complete ");
    // A Ref to a destroyed component tests as false, so this tells whether the walker was removed.
    // If he is still there, the path begun in his hook must have been switched off as well.
    CHECK(static_cast<bool>(walker) == path.empty());
    if (walker) CHECK_FALSE(walker->IsWaypointing());
}

TEST_CASE("A path that loops never ends") {
    Game game(Road("loop: true", "currentPath: /Path, moveSpeed: 20"));
    // Four seconds at speed 20 would cover the 20 units of road several times over, so the end is
    // passed without the completion hook being called.
    game.RunSeconds(4);
    const Ref<TestWalker> walker = Object::FindAny<TestWalker>();
    CHECK(walker->IsWaypointing());
    CHECK(TakeCalls().empty());
}

TEST_CASE("A character is held at a node until it lets him go, and nothing of his last path ends this one") {
    Game game(Road("loop: false", "", "TestGate: {linkedNodes: [/Road/C:WaypointNode]}"));
    game.RunFrames(2);
    const Ref<TestWalker> walker = Object::FindAny<TestWalker>();
    const Ref<WaypointNodePath> road = Object::FindAny<WaypointNodePath>();
    // It ends with a slow walk, whose end must not come again.
    road->destination = road->startNode;
    // A now links to itself, which gives a way from A to A. Without that link there would be none,
    // as the road leads east and has no way back.
    Object::Find("A")->Get<WaypointNode>()->SetLinksFromList({Object::Find("A")->Get<WaypointNode>(), Object::Find("B")->Get<WaypointNode>()});
    walker->NavigatePath(road);
    game.RunSeconds(4);
    CHECK(TakeCalls() == "complete ");
    // The slow walk at the end has carried him away from A, so he is put back for the second path.
    walker->SetPosition(road->startNode->Position());

    road->destination = Object::Find("C")->Get<WaypointNode>();
    walker->NavigatePath(road);
    game.RunSeconds(5);
    CHECK(TakeCalls() == "gate ");
    CHECK(walker->IsWaypointing());
    // The gate stands at x 10, yet he has hardly left A. Its logic stops him as soon as it is his
    // next node, not when he gets there.
    CHECK(walker->Position().x < 1);
    // C is the destination but not his next node, so this call must change nothing. Only the call
    // for B lets him go.
    walker->FinishNodeIfNext(Object::Find("C")->Get<WaypointNode>());
    game.RunSeconds(1);
    CHECK(walker->Position().x < 1);
    walker->FinishNodeIfNext(Object::Find("B")->Get<WaypointNode>());
    game.RunSeconds(8);
    CHECK(TakeCalls() == "complete ");
}

TEST_CASE("A character who leads the player waits for one who falls behind") {
    Game game(Road("leadPlayer: true"));
    game.RunFrames(2);
    const Ref<TestWalker> walker = Object::FindAny<TestWalker>();
    const Ref<Player> player = ScenePlayer::player;
    player->SetPosition(Vector2(0, 30));
    walker->NavigatePath(Object::FindAny<WaypointNodePath>());
    game.RunSeconds(3);
    // Taking the log here means that a later "leads " can stand alone, and that a second "waits "
    // would be noticed.
    CHECK(TakeCalls() == "waits ");
    game.RunSeconds(3);
    const float place = walker->Position().x;
    CHECK(place > 7);
    CHECK(place < 10.5f);
    game.RunSeconds(4);
    // Exact equality is meant: while he waits he must not drift at all.
    CHECK(walker->Position().x == place);

    SUBCASE("the player comes") { player->SetPosition(Vector2(place - 2, 30)); }
    // The player is now between 9.5 and 13 units ahead, at least about as far off as he was when
    // left behind. The walker goes on all the same, so the side counts and not just the distance.
    SUBCASE("the player is far ahead") { player->SetPosition(Vector2(20, 30)); }
    SUBCASE("it doesn't matter any more") { walker->SetShouldWaitForPlayer(false); }
    game.RunSeconds(1);
    CHECK(TakeCalls() == "leads ");
    CHECK(walker->Position().x > place);
}

TEST_CASE("Who waits for the player goes on once he can be seen, however narrow the picture is") {
    Game game(Road("leadPlayer: true"));
    game.RunFrames(2);
    Screen::SetOrientation(Screen::Orientation::Portrait);
    const Ref<TestWalker> walker = Object::FindAny<TestWalker>();
    ScenePlayer::player->SetPosition(Vector2(0, 30));
    walker->NavigatePath(Object::FindAny<WaypointNodePath>());
    game.RunSeconds(6);
    CHECK(TakeCalls() == "waits ");
    // At 5.8 units behind, the player is still outside the upright picture and the wait goes on.
    // At 3 units he is inside it, and the walker leads again.
    ScenePlayer::player->SetPosition(walker->Position() - Vector3(5.8f, 0));
    game.RunSeconds(1);
    CHECK(TakeCalls().empty());
    ScenePlayer::player->SetPosition(walker->Position() - Vector3(3, 0));
    game.RunSeconds(1);
    CHECK(TakeCalls() == "leads ");
}

TEST_CASE("A trail laid behind someone leads from its oldest point to the newest") {
    Game game(TalkScene("- {object: Trail, DynamicWaypointNodeSet: {maxNodeCount: 5}}\n"));
    game.RunFrames(2);
    const Ref<DynamicWaypointNodeSet> trail = Object::FindAny<DynamicWaypointNodeSet>();
    for (int i = 1; i < 9; ++i) {
        ScenePlayer::player->SetPosition(Vector2(static_cast<float>(i), 0));
        game.RunFrames(1);
        const size_t count = trail->nodes.size();
        // One point comes with each step until the limit is reached: two after the first step,
        // five after the fourth, and still five after the eighth.
        CHECK(count == static_cast<size_t>(std::min(i + 1, 5)));
        // The way from the oldest to the newest point must hold as many nodes as the trail does. A
        // link lost when an old point gives way to a new one would make it shorter or empty.
        CHECK(WaypointLogic::GetBestPath(trail, trail->nodes.front(), trail->GetDestinationNode()).size() == count);
    }
    CHECK(trail->GetNodes().size() == 5);
    CHECK(trail->GetDestinationNode()->Position() == Vector3(8, 0));
}
