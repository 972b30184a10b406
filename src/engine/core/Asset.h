#pragma once

#include "engine/core/Ref.h"

/// Something loaded from a file and shared by all who use it: a sprite, a sound, a text. It stays for the whole run.
///
/// Every kind has `static Ref<Kind> Load(const std::string& name)`, which returns the same asset for the same name and
/// an unset reference when there is none. Fields of that kind are then authored by name.
class Asset : public Referable {
public:
    const std::string& GetName() const { return name; }
    std::string Describe() const override { return name; }

protected:
    explicit Asset(std::string name) : name(std::move(name)) {}

private:
    std::string name;
};
