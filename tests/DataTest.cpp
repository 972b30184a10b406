/*
 * Checks that the data files can be loaded and that they agree with one another. The first test
 * loads the files, then opens one scene after the other and lets Scenery and Cast gather what is
 * in it. Only when all scenes have run are ways and texts compared with what was gathered, since a
 * way may lead to a scene that is opened later. The tests on sounds and chats don't run scenes but
 * search the raw text of the files, and the last one asks the dialogs for keys put together by
 * hand.
 */
#include <algorithm>
#include <regex>
#include <set>

#include "Cast.h"
#include "OpenScene.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Scenes.h"
#include "engine/data/Template.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "engine/input/InputActions.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Files.h"
#include "game/characters/Talk.h"
#include "game/core/entities/Entity.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/hazards/Hazard.h"
#include "game/save/GameFileManager.h"
#include "game/world/scenery/Despawner.h"
#include "game/world/scenery/Reflective.h"
#include "game/world/scenery/RunSquirrel.h"
#include "game/world/ways/ScenewideSetDeathSpawn.h"
#include "game/world/ways/SpawnPoint.h"

namespace {

// Only the last dot counts, and a name without one stays whole.
std::string WithoutEnding(const std::string& file) { return file.substr(0, file.rfind('.')); }

/// Loads a file the way the game would; false when it can't be used at all.
bool Load(const std::string& file) {
    if (file.ends_with(".template")) return static_cast<bool>(Template::Load(file));
    if (file.ends_with(".animator")) return static_cast<bool>(AnimatorPlan::Load(file));
    if (file.ends_with(".clip")) return static_cast<bool>(AnimationClip::Load(file));
    if (file.ends_with(".material")) return static_cast<bool>(Material::Load(file));
    // Mixers and actions are loaded by name, without folder and ending: "audio/Main.mixer" becomes
    // "Main". Without a slash, find gives npos, and adding 1 makes that 0, so the whole name is
    // kept.
    if (file.ends_with(".mixer")) return static_cast<bool>(Mixer::Load(WithoutEnding(file.substr(file.find('/') + 1))));
    if (file.ends_with(".actions")) return static_cast<bool>(InputActions::Load(WithoutEnding(file.substr(file.find('/') + 1))));
    // Files of other kinds count as loaded, without a look inside.
    return true;
}

/// Whether there is a hole on its way. It would run through the whole world otherwise.
bool GetsAway(const Ref<RunSquirrel>& squirrel) {
    const std::vector<Ref<Despawner>> holes = Object::FindAll<Despawner>();
    return std::any_of(holes.begin(), holes.end(), [&](const Ref<Despawner>& hole) {
        const Box bounds = hole->Get<Collider>()->Bounds();
        const Vector3 way = bounds.center - squirrel->Position();
        // The squirrel's height must lie within the hole's, and the hole on the side it runs to.
        // From (10, 5) to a hole around (2, 5.5) that reaches 1 up and down, the way is (-8, 0.5):
        // good for one that runs left, useless for one that runs right.
        return std::abs(way.y) < bounds.extents.y && (way.x < 0) == squirrel->runLeft;
    });
}

/// Wide triggers that stand still are for the player; only water mirrors everybody.
bool LooksAtEveryArea(const Collider& collider) {
    constexpr float Wide = 3;
    const Vector3 size = collider.Bounds().Size();
    // The longer side decides: an area of 4 by 1 is wide, one of 3 by 3 is not. A collider with a
    // body may move and is left out.
    return collider.isTrigger && !collider.Get<Reflective>() && collider.object->GetLayer() == 0 && !collider.GetBody() && std::max(size.x, size.y) > Wide;
}

/// All that a file may write to name a text, in order: a key, that of a sequence without its first number, and for what a
/// character says also the key's last parts, as his name goes before them.
std::vector<std::string> ReadKeys() {
    std::set<std::string> keys;
    for (const auto& [name, text] : static_cast<const DialogMap&>(DialogManager::dialogMap)) {
        const bool isSaid = name.starts_with("npc.");
        size_t start = 0;
        // "npc.Fox.intro.1" gives itself, "Fox.intro.1", "intro.1" and "1", and without the first
        // number "npc.Fox.intro", "Fox.intro" and "intro". After the last dot find gives npos,
        // adding 1 turns it into 0, and the loop ends. Other keys go through once, as a whole.
        do {
            const std::string key = name.substr(start);
            keys.insert(key);
            if (key.ends_with(".1")) keys.insert(key.substr(0, key.size() - 2));
            start = name.find('.', start) + 1;
        } while (isSaid && start > 0);
    }
    // The set hands them over sorted, which the binary search in CheckTexts relies on.
    return {keys.begin(), keys.end()};
}

/// What the scenes hold, to be compared with one another.
class Scenery {
public:
    Scenery() {
        // There is one such hook for the whole game, and it keeps the address of this object. A
        // second Scenery would take it over, and the end of either would silence both.
        GameFileManager::onLookUp = [this](const std::string& key) { lookedUp.insert(key); };
    }
    /// The game outlives it, and looks things up as it ends.
    ~Scenery() { GameFileManager::onLookUp = nullptr; }
    Scenery(const Scenery&) = delete;

    /// Takes in the running scene.
    void Add(const std::string& scene) {
        // The entry is made even for a scene without spawn points, so that CheckWays can tell a
        // missing scene from a missing point.
        std::set<std::string>& points = spawnPoints[scene];
        for (const Ref<SpawnPoint>& point : Object::FindAll<SpawnPoint>(true)) points.insert(point->object->GetName());
        for (const Ref<Entity>& entity : Object::FindAll<Entity>(true)) {
            for (const std::string& key : lookedUp) {
                // A saved value is called like its entity, with one more part behind the last dot.
                // Keys that fit no entity here are passed over.
                if (key.substr(0, key.rfind('.')) != entity->GetAbsoluteName()) continue;
                const auto [other, isNew] = owners.emplace(key, Owner{entity->object, entity->Describe()});
                // The first to look up a key stays its owner through all later scenes. The same
                // object may ask for several keys without a complaint.
                if (!isNew && other->second.object != entity->object)
                    FAIL_CHECK(entity->Describe(), " and ", other->second.text, " share \"", key, "\" in the save. Give them names of their own.");
            }
        }
        // Otherwise an entity of the next scene could be blamed for a key that only its namesake
        // in this one looked up.
        lookedUp.clear();
        for (const Ref<Collider>& area : Object::FindAll<Collider>(true)) {
            if (LooksAtEveryArea(*area)) FAIL_CHECK(area->Describe(), " is an area on layer \"Default\": there each looks at all others. Put it on \"Area\".");
        }
        for (const Ref<RunSquirrel>& squirrel : Object::FindAll<RunSquirrel>()) CHECK_MESSAGE(GetsAway(squirrel), squirrel->Describe());
    }

    /// Every way in a file must lead somewhere, and every text be written.
    void CheckFile(const std::string& file) const {
        DataReader reader(file);
        DataNode content;
        if (!reader.ReadFile(content)) return;
        CheckWays(content, "", reader);
        CheckTexts(content, "", reader);
    }

private:
    // The point is handed down by value: a node's spawn point holds for everything inside it until
    // a deeper one names another, and never for its neighbours. Where none is named, only the
    // scene has to exist.
    void CheckWays(const DataNode& node, std::string point, DataReader& reader) const {
        if (node["spawnPointName"].Exists()) point = node["spawnPointName"].text;
        if (const DataNode& scene = node["sceneName"]; scene.Exists()) {
            const auto found = spawnPoints.find(scene.text);
            if (found == spawnPoints.end()) reader.Report(scene, "there is no scene \"" + scene.text + "\"");
            else if (!point.empty() && !found->second.contains(point)) reader.Report(scene, scene.text + " has no spawn point \"" + point + "\"");
        }
        for (const DataNode& item : node.items) CheckWays(item, point, reader);
    }

    /// A text's key has dots. So do the names of saved values, which stand in fields called "key".
    static void CheckTexts(const DataNode& node, const std::string& field, DataReader& reader) {
        // Read at the first call and kept from then on, so the dialogs must have been loaded by
        // then.
        static const std::vector<std::string> texts = ReadKeys();
        // It takes a letter at the start and at least one dot: "npc.Fox.1" looks like a key, "Fox"
        // and "1.5" don't.
        static const std::regex key(R"([A-Za-z]\w*(\.\w+)+)");
        const auto check = [&](const std::string& text) {
            if (!std::binary_search(texts.begin(), texts.end(), text)) reader.ReportUnknown(node, "text", text, texts);
        };
        // In these two fields even a word without dots must be a text. Elsewhere it would be taken
        // for an ordinary value.
        const bool isAlwaysText = field == "dialog" || field == "descriptionTextKey";
        if (field != "key" && !node.text.empty() && (isAlwaysText || std::regex_match(node.text, key))) check(node.text);
        if (field == "shopName") {
            // A shop names its texts only through its own name: "Bun" needs all from
            // "shop.Bun.shop" to "shop.Bun.shopEmpty".
            for (const char* const each : {"shop", "noThanks", "purchased", "noPurchase", "notEnoughMoney", "shopEmpty"})
                check("shop." + node.text + "." + each);
        }
        for (size_t i = 0; i < node.items.size(); ++i) CheckTexts(node.items[i], node.IsMap() ? node.keys[i] : field, reader);
    }

    // The description is made while the owner's scene runs, for another one may be running when a
    // second owner turns up.
    struct Owner {
        Ref<Object> object;
        std::string text;
    };

    // Filled by the hook while a scene opens and runs, and emptied by Add.
    std::set<std::string> lookedUp;
    std::map<std::string, Owner> owners;
    std::map<std::string, std::set<std::string>> spawnPoints;
};
}

/// He takes a step before he looks.
static void CheckWhereOneWakes(const std::string& scene) {
    constexpr float Room = 2;
    for (const Ref<ScenewideSetDeathSpawn>& each : Object::FindAll<ScenewideSetDeathSpawn>()) {
        const Vector2 bed = each->deathSpawnPoint->Position();
        for (const Ref<Hazard>& thorns : Object::FindAll<Hazard>()) {
            // Measured from the nearest point of the body instead of its middle, so that a long
            // hedge counts with its edge. A hazard without a collider passes.
            const Ref<Collider> body = thorns->Get<Collider>();
            CHECK_MESSAGE((!body || Distance(body->ClosestPoint(bed), bed) > Room), "in ", scene, " one wakes beside ", thorns->object->GetName());
        }
    }
}

// Mistakes are logged, and a test fails on those that nobody expects.
TEST_CASE("Everything in the data folder loads without a single mistake, and its scenes and texts fit together") {
    Game game;
    for (const std::string& file : Files::ListData("", "")) CHECK_MESSAGE(Load(file), file);
    // Made before the first scene opens, as entities that look up their values at the start would
    // otherwise go unheard.
    Scenery scenery;
    Cast cast;
    for (const std::string& file : Files::ListData("scenes", ".scene")) {
        // Seven characters are "scenes/": "scenes/Town.scene" becomes "Town".
        const std::string scene = WithoutEnding(file.substr(7));
        OpenScene(game, scene);
        CHECK(Scenes::Find(scene));
        // Nightmares aren't gathered, so CheckWays would report a "sceneName" that leads into one
        // as no scene.
        if (!IsNightmare(scene)) scenery.Add(scene);
        CheckWhereOneWakes(scene);
        cast.Add();
    }
    cast.CheckTexts();
    for (const char* ending : {".scene", ".template"}) {
        for (const std::string& file : Files::ListData("", ending)) scenery.CheckFile(file);
    }
}

TEST_CASE("All sounds and music that the game brings along are heard somewhere") {
    Game game;
    // The slash belongs to the word, so a path is found in one piece. A sound with a space or a
    // hyphen in its name could never be found.
    static const std::regex name(R"([\w/]+)");
    std::set<std::string> named;
    for (const char* ending : {".scene", ".template", ".animator", ".clip"}) {
        for (const std::string& file : Files::ListData("", ending)) {
            std::string text;
            REQUIRE(Files::ReadData(file, text));
            for (std::sregex_iterator each(text.begin(), text.end(), name), end; each != end; ++each) named.insert(each->str());
        }
    }
    // Sounds are named without their folder, music with it: "sounds/door/open.ogg" is sought as
    // "door/open", "music/town.ogg" as "music/town".
    for (const std::string& file : Files::ListData("sounds", ".ogg")) CHECK_MESSAGE(named.contains(WithoutEnding(file.substr(7))), file);
    for (const std::string& file : Files::ListData("music", ".ogg")) CHECK_MESSAGE(named.contains(WithoutEnding(file)), file);
}

TEST_CASE("Who chats has something to say first") {
    Game game;
    // The search ends at the next closing brace, so that it doesn't run on into a later object.
    // The captured key ends with a letter, which drops a number at its end: "chat12" gives "chat",
    // and below ".dialogPoint.chat1." is sought.
    static const std::regex chat(R"(NpcIdleChatScene(?: \d)?:\s*\{?[^}]*?startingDialogKey: (\w*[A-Za-z]))");
    std::string texts;
    REQUIRE(Files::ReadData("dialog/english.txt", texts));
    for (const char* ending : {".scene", ".template"}) {
        for (const std::string& file : Files::ListData("", ending)) {
            std::string text;
            REQUIRE(Files::ReadData(file, text));
            for (std::sregex_iterator each(text.begin(), text.end(), chat), end; each != end; ++each) {
                CHECK_MESSAGE(texts.find(".dialogPoint." + (*each)[1].str() + "1.") != std::string::npos, file, ": ", (*each)[1].str());
            }
        }
    }
}

TEST_CASE("Whoever goes along has something to say when the hero falls") {
    Game game(TalkScene(""));
    game.RunFrames(1);
    // The underscore is there because friend is a keyword. Two companions with six lines each make
    // twelve keys, such as "npc.StudentFox.dialogPoint.playerDeathDialogAsynch3".
    for (const std::string friend_ : {"ExploreFriend", "StudentFox"}) {
        for (const char* line : {"_immortalUnknown", "1", "2", "3", "4", "5"}) {
            const std::string key = "npc." + friend_ + ".dialogPoint.playerDeathDialogAsynch" + line;
            CHECK_MESSAGE(DialogManager::DialogKeyExists(key), key);
        }
    }
}
