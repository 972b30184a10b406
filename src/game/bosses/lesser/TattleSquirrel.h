#pragma once

#include "engine/core/Component.h"

class AudioClip;
class AudioSource;
class RunSquirrel;
class SquirrelBoss;

/// Has seen it all, and says so. Its animation calls TriggerSquirrelBoss and RunOff.
class TattleSquirrel : public Component {
    COMPONENT(TattleSquirrel, Component)
public:
    Ref<SquirrelBoss> squirrelBoss;
    /// It runs off in its place.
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
