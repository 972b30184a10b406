#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// Whatever a Ref can point to: an object, a component or an asset.
///
/// Each one holds a numbered place in a table of marks, and a Ref remembers place and mark. The mark changes when the
/// thing is destroyed and again when its memory goes, so a Ref never touches memory to find out.
class Referable {
public:
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

    /// What it is and where it stands, for messages.
    virtual std::string Describe() const = 0;

protected:
    Referable();
    virtual ~Referable();
    /// From now on every Ref reads as missing; memory stays good until the destructor.
    void ReadAsMissing();

private:
    friend class ReferenceMark;
    friend class Copier;

    uint32_t place;
    /// While a tree of objects is being copied: what this one became in the copy.
    Referable* copy = nullptr;
};

/// The part of a Ref that doesn't depend on its type.
class ReferenceMark {
public:
    bool operator==(const ReferenceMark&) const = default;
    size_t Hash() const { return static_cast<size_t>(place) << 32 | mark; }

protected:
    ReferenceMark() = default;
    explicit ReferenceMark(const Referable& target) : place(target.place), mark(marks[target.place] & ~1u) {}

    bool Exists() const { return marks[place] == mark; }
    /// True a little longer than Exists: until the sweep that frees the memory.
    bool HasMemory() const { return (marks[place] & ~1u) == mark; }
    Referable* Target() const { return HasMemory() ? targets[place] : nullptr; }

private:
    friend class Referable;
    friend class Copier;

    // Place 0 belongs to nobody: its mark never equals that of an empty reference.
    uint32_t place = 0;
    uint32_t mark = 0;

    static uint32_t* marks;
    static Referable** targets;
};
