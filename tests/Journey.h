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

    /// The first entry of the title's menu.
    void Begin();
    /// He uses and strikes what he looks at.
    void ActOn(const Vector3& target);
    void Answer(int answer);
    void Talk(const Ref<NPC>& person, float distance = 1.2f);
    /// Strikes at whatever comes nearer than that, until nothing does or he has fallen.
    void Fight(float range);
    void CollectCoins();
    /// On foot and sword in hand. False when he fell on the way.
    bool Go(const std::vector<Vector2>& places);
    /// As often as it takes, within reason.
    void GoOrWake(const std::vector<Vector2>& places, const char* rest);
    /// Finds his way by himself, round all that stands there. False when he can't get there, or has fallen.
    bool FindTo(Vector2 place, float near = 0.6f);
    /// Whether there is a way at all.
    bool CanFind(Vector2 place) const;
    /// For who wants to know why not.
    std::string WhatBlocks(Vector2 place) const;
    /// Not over the edge: the way is long enough.
    void StayUp();
    void GoThrough(const char* way, const std::string& scene);
    void WakeAt(const char* place);

    /// Strikes at what comes near while he looks for his way.
    bool isArmed = true;
    /// Goes into houses when the way leads through them.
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
    /// The bush or crate before him.
    bool CutDown();
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to) const;
    std::vector<Vector2> FindWay(Vector2 from, Vector2 to, float width) const;
};
