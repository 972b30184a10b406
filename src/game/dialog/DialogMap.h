#pragma once

#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

/// All texts by their keys, in the order in which they came.
class DialogMap {
public:
    /// Does nothing when there is such a key already.
    void Add(const std::string& key, const std::string& text) {
        if (places.emplace(key, entries.size()).second) entries.emplace_back(key, text);
    }
    /// The text of a key, to be used at once and not kept; nullptr when there is none.
    const std::string* Find(const std::string& key) const {
        const auto found = places.find(key);
        return found == places.end() ? nullptr : &entries[found->second].second;
    }
    bool IsEmpty() const { return entries.empty(); }

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<std::pair<std::string, std::string>> entries;
    std::unordered_map<std::string, size_t> places;
};
