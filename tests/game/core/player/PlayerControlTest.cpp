/*
 * Exercises the hero's movement as a player feels it: running, rolling, being locked or stomped,
 * boosts, his trail and areas turned around a middle. Most tests start from a scene that has
 * already run a few frames, set a virtual stick or press a button, let time pass and read his
 * speed, place or state. The stick keeps its last position, so a test that wants him at rest has
 * to centre it. Where a duration matters, it is checked shortly before and shortly after.
 */
#include "game/core/player/PlayerControl.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/physics/Body.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerAnimationTrigger.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/ScenePlayer.h"

namespace {

/// A scene in which the hero stands ready, and a stick.
class Play : public Game {
public:
    // The frames let the hero and the objects beside him begin before a test touches them.
    explicit Play(const std::string& objects = "") : Game(GameScene(objects)) { RunFrames(3); }

    PlayerControl& Hero() { return *ScenePlayer::playerControl; }
    float Speed() { return Hero().GetPlayerVelocity().Length(); }
    void Push(float x, float y) {
        VirtualInput::UpdateAxis("Horizontal", x);
        VirtualInput::UpdateAxis("Vertical", y);
    }
    // A press is seen in a later frame than the one it is made in, so one frame is run here; after
    // it a roll that is allowed has begun.
    void PressRoll() {
        VirtualInput::TriggerButton("Roll");
        RunFrames(1);
    }
};

/// Wants things of him when the scene begins.
class TestGreeter : public Component {
    COMPONENT(TestGreeter, Component)
public:
    // This runs before or after the hero's own beginning, depending on who stands first in the
    // scene. His own setup must not overwrite these four wishes.
    void FirstFrame() override {
        ScenePlayer::player->SetHealthQuiet(2);
        ScenePlayer::playerControl->EquipNoBindCharm(true);
        ScenePlayer::playerControl->ForceSetSlashDamage(7);
        ScenePlayer::playerControl->SetPlayerAnimState("Stomped");
    }
};
REGISTER_COMPONENT(TestGreeter)
}

// How he feels in the hand

TEST_CASE("The hero starts within a step, is fast in a fifth of a second, and stops as fast") {
    Play play;
    play.Push(1, 0);
    play.RunFrames(1);
    CHECK(play.Speed() > 0.5f);
    play.RunSeconds(0.2f);
    CHECK(play.Speed() > 4);
    play.RunSeconds(1);
    // 4.6 is his full running speed, the measure for the other speeds in these tests.
    CHECK(play.Speed() == doctest::Approx(4.6f).epsilon(0.03));
    CHECK(play.Hero().isRunning());

    const Vector3 released = play.Hero().Position();
    play.Push(0, 0);
    play.RunSeconds(0.3f);
    CHECK_FALSE(play.Hero().isMoving());
    CHECK(Distance(released, play.Hero().Position()) < 0.5f);
    // Angles are counted from up, with left positive: up is 0, left 90, right -90 and down -180.
    // He keeps looking where he last ran.
    CHECK(play.Hero().GetAngleFacing() == doctest::Approx(-90));
}

TEST_CASE("A roll covers three units, however fast he was, and goes where he looks when the stick rests") {
    Play play;
    // Gives the whole way covered by one roll. The stick is let go once the roll has begun, so
    // that walking on afterwards isn't measured with it.
    const auto rollLength = [&] {
        const Vector3 start = play.Hero().Position();
        play.PressRoll();
        CHECK(play.Hero().isDodging);
        play.Push(0, 0);
        play.RunSeconds(1);
        CHECK_FALSE(play.Hero().isDodging);
        return play.Hero().Position() - start;
    };
    const Vector3 standing = rollLength();
    CHECK(std::abs(standing.x) < 0.01f);
    // He looks down at the beginning of a scene, so a roll without the stick leads to negative y.
    CHECK(standing.y == doctest::Approx(-3.3f).epsilon(0.05));
    play.Push(1, 0);
    play.RunSeconds(1);
    // Running at full speed before the roll must not lengthen it.
    CHECK(rollLength().x == doctest::Approx(-standing.y).epsilon(0.05));
}

TEST_CASE("A roll asked for in the middle of a slash follows it") {
    Play play;
    play.Hero().attack();
    REQUIRE(play.Hero().isAttacking);
    play.PressRoll();
    // The press isn't lost during the slash; it is kept and answered within the next 0.12 seconds.
    CHECK_FALSE(play.Hero().isDodging);
    play.RunSeconds(0.12f);
    CHECK(play.Hero().isDodging);
}

TEST_CASE("Keys are answered at once, and he runs evenly at any frame rate") {
    Game game(GameSceneWithDevices());
    game.RunSeconds(1);
    PlayerControl& hero = *ScenePlayer::playerControl;
    Input::InjectKey("keyboard/d", true);
    game.RunFrames(1);
    CHECK(hero.GetPlayerVelocity().x > 0);
    game.RunSeconds(1);

    // Starting values out of reach, so that the first frame replaces both.
    float slowest = 100, fastest = 0;
    for (int i = 0; i < 200; ++i) {
        const float before = hero.Position().x;
        // Physics steps are 0.02 apart, so at 144 frames a second nearly three frames share a
        // step. If he were moved by steps alone, some frames would show a speed of 0 and others
        // far too much.
        game.RunFrames(1, 1.0f / 144);
        const float speed = (hero.Position().x - before) * 144;
        slowest = std::min(slowest, speed);
        fastest = std::max(fastest, speed);
    }
    CHECK(slowest > 4.4f);
    CHECK(fastest < 4.8f);

    Input::InjectKey("keyboard/j", true);
    game.RunFrames(1);
    CHECK(Object::FindAny<PlayerSlash>());
    game.RunSeconds(1);
    Input::InjectKey("keyboard/k", true);
    game.RunFrames(2);
    CHECK(hero.isDodging);
}

TEST_CASE("What is asked of him when the scene begins holds, whoever stands first in it") {
    for (const bool isFirst : {true, false}) {
        const std::string greeter = "- {object: TestGreeter, TestGreeter: {}}\n";
        // The text put in front makes the greeter the first object of the scene; passed to the
        // scene it comes among the added objects.
        Game game(isFirst ? greeter + GameScene() : GameScene(greeter));
        game.RunFrames(1);
        const PlayerControl& hero = *ScenePlayer::playerControl;
        CHECK(ScenePlayer::player->health == 2);
        CHECK(hero.isNoBindCharmEquipped);
        CHECK(hero.attackDamage == 7);
        CHECK(hero.anim->IsIn("Stomped"));
    }
}

TEST_CASE("His clips set the numbers of his animator") {
    Play play;
    play.Hero().anim->Get<PlayerAnimationTrigger>()->SetFloatParam("y", 0.25f);
    CHECK(play.Hero().anim->GetFloat("y") == 0.25f);
}

// Rolling

TEST_CASE("Enemies miss him in the first moment of a roll") {
    Play play;
    const int usual = play.Hero().object->GetLayer();
    play.PressRoll();
    CHECK(play.Hero().object->GetLayer() == Layers::Find("Roll"));
    // The layer is the usual one again while the roll still goes on, so the protection is shorter
    // than the roll.
    play.RunSeconds(0.12f);
    CHECK(play.Hero().isDodging);
    CHECK(play.Hero().object->GetLayer() == usual);
}

TEST_CASE("A roll that is cut short leaves no trace") {
    Play play;
    Body& body = *play.Hero().myBody;
    const float drag = body.drag;
    // Stopping a roll that never began must not put some unset drag on the body.
    play.Hero().StopDodgeRoll();
    CHECK(body.drag == drag);

    play.PressRoll();
    play.RunSeconds(0.2f);
    // Cutting the roll short has to call off its end as well, or that end would strike the next
    // roll.
    play.Hero().StopPlayer();
    CHECK(body.drag == drag);
    play.PressRoll();
    play.RunSeconds(0.3f);
    // The first one would have ended by now.
    CHECK(play.Hero().isDodging);

    // A scene may make him roll out of a roll.
    play.Hero().DodgeRoll({1, 0}, true, true);
    play.RunSeconds(0.5f);
    CHECK(body.drag == drag);

    play.PressRoll();
    play.Hero().object->SetActive(false);
    play.Hero().object->SetActive(true);
    play.RunFrames(1);
    CHECK(play.Hero().CanMove());
    CHECK(body.drag == drag);
}

// Locks

TEST_CASE("Whatever holds him keeps him from moving, and a scene can move him all the same") {
    Play play;
    PlayerControl& hero = play.Hero();
    // Each entry takes true to hold him and false to let him go, hence the reversed value for the
    // control.
    const std::function<void(bool)> locks[] = {
        [&](bool on) { hero.EnablePlayerControl(!on); },
        [&](bool on) { GameController::settingsOpen = on; },
        [&](bool on) { hero.SetBound(on); },
        [&](bool on) { hero.SetAnimationInteractionEngaged(on); },
        [&](bool on) { on ? hero.Begin(hero.isAttackWalkCooldown) : hero.isAttackWalkCooldown.End(); },
    };
    for (const auto& lock : locks) {
        lock(true);
        // The stick stays pushed until the lock is gone, so the same push is first ignored and
        // then obeyed.
        play.Push(1, 0);
        play.RunSeconds(0.5f);
        CHECK(play.Speed() < 0.1f);
        hero.SetForceMovement({0, 0.5f, 0});
        play.RunSeconds(0.5f);
        // A forced movement of 0.5 is half of the full speed: 0.5 * 4.6 = 2.3.
        CHECK(hero.GetPlayerVelocity().y == doctest::Approx(2.3f).epsilon(0.05));
        hero.ClearForceMovement();
        lock(false);
        play.RunSeconds(0.5f);
        CHECK(hero.GetPlayerVelocity().x > 4);
        // He comes to rest before the next lock, whose first check would otherwise measure the old
        // run.
        play.Push(0, 0);
        play.RunSeconds(1);
    }
}

TEST_CASE("Stomped, he wiggles free, and rest costs him what he had won") {
    Play play;
    PlayerControl& hero = play.Hero();
    hero.EquipNoBindCharm(true);
    // The charm wards off an ordinary stomp, but not the forced one below.
    hero.StompPlayer();
    CHECK_FALSE(hero.isBound);

    hero.ForceStompPlayer();
    play.Push(1, 0);
    // With the charm on, wiggling frees him between 3.5 and 3.7 seconds.
    play.RunSeconds(3.5f);
    CHECK(hero.isBound);
    play.RunSeconds(0.2f);
    CHECK_FALSE(hero.isBound);

    // Without the charm five seconds of pushing aren't enough, but pressing the roll then frees
    // him and is carried out in the same frame.
    hero.EquipNoBindCharm(false);
    hero.StompPlayer();
    play.Push(0, 0);
    play.RunSeconds(0.5f);
    play.Push(1, 0);
    play.RunSeconds(5);
    CHECK(hero.isBound);
    play.PressRoll();
    CHECK_FALSE(hero.isBound);
    CHECK(hero.isDodging);
}

TEST_CASE("Whoever is stomped lies flat, whatever hits him, and gets up without a flinch") {
    Play play;
    PlayerControl& hero = play.Hero();
    // Some stomp him before they hurt him, some after.
    SUBCASE("hurt first") {
        ScenePlayer::player->TakeDamage(1);
        hero.StompPlayer();
    }
    SUBCASE("stomped first") {
        hero.StompPlayer();
        ScenePlayer::player->TakeDamage(1);
    }
    play.RunSeconds(0.3f);
    CHECK(hero.anim->IsIn("Stomped"));
    // The hurt animation must not be made up for once he is free, so he goes straight to standing.
    hero.SetBound(false);
    play.RunFrames(2);
    CHECK(hero.anim->IsIn("Idle"));
}

TEST_CASE("Pushing the stick ends a rest once, and who starts the next one meanwhile is kept") {
    Play play;
    PlayerControl& hero = play.Hero();
    int ended = 0;
    hero.EnablePlayerControl(false);
    hero.EnableDisengage({&hero, [&] {
                              // The first call registers the next one from inside itself, so the
                              // old entry has to be cleared before it is called, not after. The
                              // count goes from 0 to 1, and to 11 when the second one runs.
                              if (++ended == 1) hero.EnableDisengage({&hero, [&] { ended += 10; }});
                          }});
    play.Push(0.5f, 0);
    // Half a push is too little, 0.7 is enough.
    play.RunFrames(3);
    CHECK(ended == 0);
    play.Push(0.7f, 0);
    play.RunFrames(1);
    CHECK(ended == 1);
    CHECK(hero.PlayerControlEnabled());
    // The stick is still pushed, so the second one ends too, and just once: another call would
    // make it 21.
    play.RunFrames(3);
    CHECK(ended == 11);
}

TEST_CASE("A knock-out lasts longer in the world than in nightmares") {
    Play play;
    for (const auto& [index, seconds] : {std::pair(1, 6.5f), std::pair(2, 4.5f)}) {
        play.Hero().WakeFromKo(index);
        // Movement has to come back within 0.1 seconds of the given time, for instance between 6.4
        // and 6.6.
        play.RunSeconds(seconds - 0.1f);
        CHECK_FALSE(play.Hero().CanMove());
        play.RunSeconds(0.2f);
        CHECK(play.Hero().CanMove());
    }
}

// What goes with him

TEST_CASE("A longer speed boost counts, and goes along to the next scene") {
    Play play;
    PlayerControl& hero = play.Hero();
    hero.BoostSpeed(20);
    // The shorter boost neither replaces the longer one nor is added to it.
    hero.BoostSpeed(10);
    CHECK(hero.GetRemainingSpeedBoostTime() == doctest::Approx(20));
    play.Push(0, 1);
    play.RunSeconds(8);
    CHECK(play.Speed() == doctest::Approx(6.5f).epsilon(0.03));
    // Eight of the 20 seconds are over, so 12 are kept for the next scene.
    hero.SaveSpeedBoost();

    hero.object->SetActive(false);
    // The boost runs on while he is switched off: 5 + 6.9 = 11.9 seconds are still within the 12,
    // and 0.2 more are not.
    play.RunSeconds(5);
    hero.object->SetActive(true);
    play.RunSeconds(6.9f);
    CHECK(hero.isSpeedBoosted());
    play.RunSeconds(0.2f);
    CHECK_FALSE(hero.isSpeedBoosted());

    // The saved 12 seconds are handed over once: the first scene loaded gets them, the second one
    // nothing.
    for (const bool isBoosted : {true, false}) {
        Scenes::Load("Test");
        play.RunFrames(2);
        CHECK(play.Hero().isSpeedBoosted() == isBoosted);
        if (isBoosted) CHECK(play.Hero().GetRemainingSpeedBoostTime() == doctest::Approx(12).epsilon(0.01));
    }
}

TEST_CASE("His trail leads back along his way, and is moved with him") {
    Play play;
    PlayerControl& hero = play.Hero();
    hero.ClearPlayerTrail();
    // An empty trail answers with floor -1 instead of failing.
    CHECK(hero.GetTrailPoint(3).floor == -1);
    hero.OnFloorChange(1);
    play.Push(1, 0);
    play.RunSeconds(10);
    // The trail keeps about 80 points, and older ones drop out.
    CHECK(hero.HasTrailPoint(79));
    CHECK_FALSE(hero.HasTrailPoint(81));
    // Point 0 is the newest, so a higher number lies further back on his way to the right.
    CHECK(hero.GetTrailPoint(10).position.x < hero.GetTrailPoint(9).position.x - hero.trailSpacing);
    // A number beyond the end gives the oldest point.
    CHECK(hero.GetTrailPoint(200).position == hero.trailData.back().position);
    CHECK(hero.GetTrailPoint(0).floor == 1);

    const Vector3 before = hero.Position(), oldest = hero.GetTrailPoint(200).position;
    hero.SetPosition(Vector3(100, 50));
    // He has to be moved first: the trail is shifted by the difference between his new place and
    // the old one given here.
    hero.WarpTrailData(before);
    CHECK(hero.GetTrailPoint(200).position == oldest + Vector3(100, 50) - before);
}

TEST_CASE("In a 3D area, up is towards the middle, and he can't leave") {
    Play play("- {object: Middle, at: [20, 0]}");
    PlayerControl& hero = play.Hero();
    hero.max3dTargetDistance = 20;
    const float usualOrder = hero.spriteModifyer->orderModifyer;
    hero.SetMovementTarget3D(Object::Find("Middle"));
    // The middle lies to the right of him, so up on the stick becomes right in the world.
    CHECK(hero.RotateVectorForMovementTarget({0, 1}).x == doctest::Approx(1));
    play.RunFrames(1);
    CHECK(hero.propRenderer->order > hero.spriteRenderer->order);
    play.Push(0, 1);
    play.RunSeconds(1);
    CHECK(hero.Position().x > 3);
    CHECK(std::abs(hero.Position().y) < 0.1f);
    CHECK(hero.GetAngleFacing() == doctest::Approx(-90));
    play.Push(0, -1);
    play.RunSeconds(3);
    // He starts 20 away from the middle, which is the greatest distance allowed, so walking away
    // can't take him noticeably below 0.
    CHECK(hero.Position().x > -0.5f);
    // Places to look at are in the world and aren't turned: one above him gives an angle of 0.
    hero.FacePosition(hero.Position() + Vector3(0, 5));
    CHECK(std::abs(hero.GetAngleFacing()) < 1);
    hero.ClearMovementTarget3D();
    CHECK(hero.spriteModifyer->orderModifyer == usualOrder);
    play.RunSeconds(1);
    // The stick has been down all the time, and without the middle that is down in the world
    // again.
    CHECK(hero.Position().y < -3);
}
