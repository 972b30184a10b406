#include "engine/data/ReadAhead.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <unordered_map>
#include <unordered_set>

#include "engine/platform/Files.h"

namespace {

constexpr unsigned MostThreads = 4;

std::mutex mutex;
std::condition_variable changed;
// All of these belong to the mutex.
std::unordered_set<std::string> known;
std::deque<std::string> waiting;
std::unordered_set<std::string> inWork;
std::unordered_map<std::string, ReadAhead::File> done;
bool isOver = true;

std::vector<std::thread> threads;

/// The file that a text of a data file may refer to; empty for most.
std::string FileNamedBy(const std::string& text) {
    for (const char* const ending : {".template", ".animator", ".clip"}) {
        if (text.ends_with(ending)) return text;
    }
    // "props/lamp" is a picture of the sheet "props".
    const size_t end = text.find_last_of('/');
    const bool isPicture = end != std::string::npos && end > 0 && text.find_first_of(" .:{") == std::string::npos;
    return isPicture ? "sprites/" + text.substr(0, end) + ".sheet" : "";
}

void FindFiles(const DataNode& node, std::unordered_set<std::string>& files) {
    if (std::string file = FileNamedBy(node.text); !file.empty()) files.insert(std::move(file));
    for (const DataNode& each : node.items) FindFiles(each, files);
}

/// With the lock held.
void Add(const std::unordered_set<std::string>& files) {
    for (const std::string& file : files) {
        if (known.insert(file).second) waiting.push_back(file);
    }
    changed.notify_all();
}

void Work() {
    std::unique_lock lock(mutex);
    while (true) {
        // Other threads may still find file names in what they are parsing.
        changed.wait(lock, [] { return isOver || !waiting.empty() || inWork.empty(); });
        if (isOver || waiting.empty()) return;
        const std::string name = std::move(waiting.front());
        waiting.pop_front();
        inWork.insert(name);
        lock.unlock();

        ReadAhead::File file;
        std::string source;
        std::unordered_set<std::string> named;
        bool isThere = false;
        try {
            isThere = Files::ReadData(name, source);
            if (isThere) file.content = DataNode::Parse(source, file.error);
            FindFiles(file.content, named);
        } catch (const std::exception&) {
            // Too large, for example. The main thread runs into the same when it needs the file, and reports it.
            isThere = false;
        }

        lock.lock();
        inWork.erase(name);
        // A missing file isn't reported here, but when the main thread needs it.
        if (isThere) done.emplace(name, std::move(file));
        Add(named);
    }
}
}

ReadAhead::ReadAhead(const DataNode& content) {
    std::unordered_set<std::string> named;
    FindFiles(content, named);
    {
        const std::lock_guard lock(mutex);
        isOver = false;
        Add(named);
        if (waiting.empty()) return;
    }
    const unsigned others = std::max(std::thread::hardware_concurrency(), 1u) - 1;
    for (unsigned i = 0; i < std::min(MostThreads, others); ++i) threads.emplace_back(Work);
}

std::optional<ReadAhead::File> ReadAhead::Take(const std::string& file) {
    std::unique_lock lock(mutex);
    if (std::erase(waiting, file) > 0) return {};
    changed.wait(lock, [&] { return !inWork.contains(file); });
    const auto found = done.find(file);
    if (found == done.end()) return {};
    File taken = std::move(found->second);
    done.erase(found);
    return taken;
}

ReadAhead::~ReadAhead() {
    {
        const std::lock_guard lock(mutex);
        isOver = true;
        changed.notify_all();
    }
    for (std::thread& each : threads) each.join();
    threads.clear();
    waiting.clear();
    done.clear();
}
