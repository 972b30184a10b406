#pragma once

#include <optional>
#include <string>

#include "engine/data/DataNode.h"

/// Parses the files that a scene needs on threads of its own, while the main thread makes objects of those that are done.
///
/// There is one at a time. It looks for names of files in what it has parsed and goes on with them, each only once in a
/// run: later scenes find most of their templates made.
class ReadAhead {
public:
    struct File {
        DataNode content;
        std::string error;
    };

    /// Begins with the files that this one names. What nobody has taken is forgotten with the object.
    explicit ReadAhead(const DataNode& content);
    ~ReadAhead();
    ReadAhead(const ReadAhead&) = delete;
    ReadAhead& operator=(const ReadAhead&) = delete;

    /// Waits for a file that is being parsed. Unset for one that nobody has begun with: the caller reads it himself.
    static std::optional<File> Take(const std::string& file);
};
