#pragma once

#include "game/characters/npc/FollowingDialog.h"

/// A character who notices the player who comes near, and forgets him when he goes.
///
/// Then he may say something that holds nobody up: a line of the next point ("noticeDialog"), or the next one of a pool.
/// When the player goes, it matters whether they talked ("looseDialog"), were still talking ("midTalk") or didn't
/// ("didntTalk"). Pools and farewells may stand in groups, which the save remembers.
class NoticeDialog : public FollowingDialog {
    COMPONENT(NoticeDialog, FollowingDialog)
public:
    static constexpr const char* NOTICE_DIALOG = "noticeDialog";
    static constexpr const char* LOOSE_DIALOG = "looseDialog";
    static constexpr const char* MIDTALK_DIALOG = "midTalk";
    static constexpr const char* NOTALK_DIALOG = "didntTalk";

    /// Whom he has noticed: the player or nobody.
    Ref<Object> target;
    float noticeRange = 3;
    float forgetRange = 4;
    bool useNoticeEffect = true;
    /// Where the effect appears, as seen from the top of his picture.
    Vector2 noticeEffectOffset{-0.3f, 0.5f};
    Ref<AudioClip> noticeSoundEffect;
    bool facePlayerOnNotice = false;
    bool faceStartDirectionOnLoose = false;

    bool loopNoticeDialog = true;
    std::string noticeDialogGroup;
    /// The pool's next line.
    int noticeDialogIndex = 1;
    /// Seconds that such a bubble stays.
    float noticeDialogKeyDefaultTime = 3;
    /// Seconds from its end to the next one.
    float noticeDialogCooldown = 6;
    Routine noticeDoalogCooldownCoroutine;
    bool noticeDialogCooling = false;
    Ref<TextBubble> noticeBubble;
    float noticeDialogDelay = 0.6f;
    Routine noticeDialogDelayCoroutine;
    bool preventNextNoticeDialog = false;

    std::string looseDialogGroup;
    std::string looseDialogMidtalkGroup;
    std::string looseDialogNotalkGroup;
    bool talkedDuringNotice = false;
    /// Whether he had something to say when he noticed the player. Only then he has a last word.
    bool hadDialogWhenNotice = false;
    Ref<TextBubble> looseBubble;
    bool preventNextLooseDialog = false;

    virtual void Notice();
    virtual void PerformNoticeDialog();
    virtual void PerformLoosePlayerDialog();
    virtual void OnNoticePlayer() {}
    virtual void OnLoosePlayer() {}
    bool IsNoticedPlayer();
    void PreventNextNoticeDialog() { preventNextNoticeDialog = true; }
    void PreventNextLooseDialog() { preventNextLooseDialog = true; }
    /// He has a last word, whatever he had to say before.
    void ManualEnableLooseDialog() { hadDialogWhenNotice = true; }
    void SetNoticeDialogGroup(const std::string& aNoticeDialogGroup);
    void ClearNoticeDialogGroup() { SetNoticeDialogGroup("NO_NOTICE_DIALOG"); }
    void SetLooseDialogGroup(const std::string& aGroup);
    void SetLooseDialogMidtalkGroup(const std::string& aGroup);
    void SetLooseDialogNotalkGroup(const std::string& aGroup);
    void SetAllLooseDialogGroups(const std::string& aGroup);
    void ClearLooseDialogGroup() { SetLooseDialogGroup("no_loose_dialog"); }
    void ClearLooseDialogMidtalkGroup() { SetLooseDialogMidtalkGroup("no_loose_dialog"); }
    void ClearLooseDialogNotalkGroup() { SetLooseDialogNotalkGroup("no_loose_dialog"); }
    void ClearAllLooseDialog() { SetAllLooseDialogGroups("no_loose_dialog"); }
    void SpawnNoticeEffect();
    Ref<AudioClip> GetNoticeSoundEffect();

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;
    void StartDialog() override;
    void CancelMyDialogs() override;
    void SayDialog(const std::string& shortDialogKey) override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
    void PerformCustomAction(const std::string& anAction) override;

protected:
    void CloseAsynchBubble() override;

private:
    void NoticePlayer();
    Routine CallOut();
    void LoosePlayer();
    std::string GetNoticePoolKey();
    void ShowNoticeLine(const std::string& key);
    /// The line tied to a point, or else the one of the group; empty when there is neither.
    std::string FindLooseKey(const std::string& tied, const std::string& kind, const std::string& group);
    void LoadNoticeDialogIndex();
    /// Stops what he calls out to the player: not while he talks.
    void StopCalling();
};
