#pragma once

#include "game/story/merchants/CaravanerBase.h"

class AudioSource;
class InterSceneWarp;
class MixerSnapshot;
class PlayerAreaCheck;

/// The caravaner at his stop sells rides to another place, at prices that only he understands.
class Caravaner : public CaravanerBase {
    COMPONENT(Caravaner, CaravanerBase)
public:
    /// The price of each ride after the other; the last one stays.
    static constexpr int caravanPrices[] = {2, 7, 13, 3, 30, 2, 2};
    /// For a player who has only just arrived by caravan and wants to go back.
    static constexpr int rideAgainPrice = 1;

    Ref<InterSceneWarp> caravanTo;
    Ref<AudioClip> purchaseSound;
    Ref<AudioClip> noMoneySound;
    Ref<AudioClip> tensionSound;
    Ref<AudioSource> caravanMusic;
    /// The world's music runs down while the caravaner leans in.
    Ref<MixerSnapshot> windDownAudioSnapshot;
    std::string acceptRideDialogKey = "acceptRide";
    std::string noMoneyDialogKey = "notEnoughMoney";
    std::string familiarKey = "familiar";
    /// The player has paid for a ride, and hasn't ridden yet.
    bool acceptedRide = false;
    /// The next talk begins with the offer.
    bool resetConversation = true;
    /// When the player leaves this area, the caravan's music starts.
    Ref<PlayerAreaCheck> reEnableMusicLeave;
    /// The name of the object at which the player arrives by caravan.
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
    /// The caravaner leans in to the player: around them the screen is dark, and nothing is heard.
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
