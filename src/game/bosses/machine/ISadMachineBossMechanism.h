#pragma once

/// A part of the machine that fights the player: shots fly past it until he turns them back.
class ISadMachineBossMechanism {
public:
    virtual ~ISadMachineBossMechanism() = default;
};
