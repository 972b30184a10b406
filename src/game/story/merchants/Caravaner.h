#pragma once

#include "game/story/merchants/CaravanerBase.h"

class AudioSource;
class InterSceneWarp;
class MixerSnapshot;
class PlayerAreaCheck;

/// Sells rides to another place, at prices that only he understands.
class Caravaner : public CaravanerBase {
    COMPONENT(Caravaner, CaravanerBase)
public:
    /// One after the other; the last one stays.
    static constexpr int caravanPrices[] = {2, 7, 13, 3, 30, 2, 2};
    /// For who has only just arrived and wants back.
    static constexpr int rideAgainPrice = 1;

    Ref<InterSceneWarp> caravanTo;
    Ref<AudioClip> purchaseSound;
    Ref<AudioClip> noMoneySound;
    Ref<AudioClip> tensionSound;
    Ref<AudioSource> caravanMusic;
    /// The world's music runs down while he leans in.
    Ref<MixerSnapshot> windDownAudioSnapshot;
    std::string acceptRideDialogKey = "acceptRide";
    std::string noMoneyDialogKey = "notEnoughMoney";
    std::string familiarKey = "familiar";
    /// Paid, and not yet ridden.
    bool acceptedRide = false;
    /// The next talk begins with the offer.
    bool resetConversation = true;
    /// Leaving it starts the music.
    Ref<PlayerAreaCheck> reEnableMusicLeave;
    /// Of the object one arrives at.
    std::string caravanWarpName = "CaravanWarpTo";
    int arriveTimePeriod = 99999;

    bool IsUndoRide() const;
    int GetCurrentPrice();
    std::string GetCaravanerSequence();

    NextPoint GetNextPoint(const std::string& point) override;
    void OnDialogCompletion() override;
    void OnLoosePlayer() override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;
    void Enabled() override;

private:
    /// Nobody else is there any more, and nothing is heard.
    TimedState isLeaningIn;
    int GetPriceIndex();
    NextPoint GetNextTopic(const std::string& point);
    NextPoint AcceptRide();
    void PayRide(int price);
    void PerformRide();
    void LeanIn();
    Routine PlayMusicLater();
    void PlayMusic();
};
