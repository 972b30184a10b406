#pragma once

#include <limits>
#include <string>
#include <vector>

#include "game/world/Play.h"

class NPC;

/// The game as its players play it: nothing moves the hero, answers or hurts anybody but the hands.
class Journey : public Play {
public:
    explicit Journey(std::unique_ptr<Hands> (*device)(Game&) = Hands::OnKeyboard);

    /// Chooses the first entry of the title's menu and reads the opening words.
    void Begin();
    /// Turns to that place and acts: strikes, uses or speaks to what is there.
    void ActOn(const Vector3& target);
    /// Answers the question on the screen, counted from 0 at the top, and listens on.
    void Answer(int answer);
    /// Walks up to a person, speaks to him and listens until all is said or an answer is wanted.
    void Talk(const Ref<NPC>& person, float distance = 1.2f);
    /// Strikes at whatever comes nearer than that, until nothing does or he has fallen.
    void Fight(float range);
    void CollectCoins();
    /// Straight from place to place, fighting whatever comes near. False when he fell on the way.
    bool Go(const std::vector<Vector2>& places);
    /// The same, beginning anew from where he wakes after each death. `rest` names that place.
    void GoOrWake(const std::vector<Vector2>& places, const char* rest);
    /// To one place, on a way that he finds by himself. False when he can't get there, or has fallen.
    bool FindTo(Vector2 place, float near = 0.6f);
    /// Whether there is a way at all.
    bool CanFind(Vector2 place) const;
    /// Tells in a failed test how far he would come, and what stands there.
    std::string WhatBlocks(Vector2 place) const;
    /// Walks through the named way out, into that scene.
    void GoThrough(const char* way, const std::string& scene);
    /// Waits after a death until he wakes, and checks that he does so there, healed.
    void WakeAt(const char* place);

    /// Strikes at what comes near while he looks for his way.
    bool isArmed = true;
    /// FindTo also leads through houses and down ledges.
    bool usesDoors = false;

    template <class T>
    Ref<T> Nearest(float range = std::numeric_limits<float>::infinity()) {
        Ref<T> nearest;
        for (const Ref<T>& each : Object::FindAll<T>()) {
            const float distance = Distance(each->Position(), Hero());
            if (distance < range) nearest = each, range = distance;
        }
        return nearest;
    }

private:
    /// Rolls free if he is pinned to the ground, and reads what is being said. Asked by a ledge whether he wants to jump, he
    /// does so only if he `usesDoors`.
    void GetReadyToWalk();
    /// The bush or crate before him.
    bool CutDown();
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to) const;
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to, float width) const;
};
