#pragma once

#include "game/characters/npc/TeleporterNpc.h"

/// Base of the readers, who look up from their book when the player talks to them and offer him a way out.
class OfferingReader : public TeleporterNpc {
    COMPONENT(OfferingReader, TeleporterNpc)
public:
    /// The next answer is the one to his offer.
    bool askToTeleport = false;

    using TeleporterNpc::PerformNextDialog;
    void PerformNextDialog(const std::string& nextDialogKey) override;
    void InteractionDone() override;

protected:
    /// A point that ends with his offer.
    NextPoint Ask(const std::string& point, const std::function<void()>& change = {});
    /// What he says to an answer; any other one than yes and no leads on.
    NextPoint TakeAnswer(const std::string& point, const NextPoint& otherwise);

private:
    void TurnHead(bool toPlayer);
};
