#pragma once

#include "engine/core/Component.h"

class AudioClip;
class AudioSource;
class RunSquirrel;
class SquirrelBoss;

/// A small squirrel that has seen the player hit another one. When he comes near, it calls SquirrelBoss and runs off. Its
/// animation calls TriggerSquirrelBoss and RunOff.
class TattleSquirrel : public Component {
    COMPONENT(TattleSquirrel, Component)
public:
    Ref<SquirrelBoss> squirrelBoss;
    /// The squirrel that runs off in this one's place.
    Ref<RunSquirrel> runSquirrelPrefab;
    Ref<AudioClip> noticeClip;
    Ref<Object> noticePrefab;
    Ref<Animator> anim;
    Ref<AudioSource> audio;
    Routine talkCoroutine;

    void TriggerSquirrelBoss();
    void RunOff();
    void TriggerEnter(Ref<Collider> other) override;

private:
    Routine TalkSoundEnumerator(bool first);
};
