#pragma once

#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/core/Name.h"
#include "engine/core/Ref.h"
#include "engine/data/DataNode.h"

class Object;

/// Reads the values of one data file and reports what is wrong in it, with file, line and the nearest known name.
/// Reading goes on after a mistake.
class DataReader {
public:
    explicit DataReader(std::string file) : file(std::move(file)) {}
    virtual ~DataReader() = default;

    const std::string& File() const { return file; }
    /// The file's content. False when there is no such file, or a mistake makes all of it unreadable; that is reported.
    bool ReadFile(DataNode& content);
    void Report(const DataNode& at, const std::string& message);
    /// Reports an unknown name together with the nearest of the known ones.
    void ReportUnknown(const DataNode& at, const std::string& what, const std::string& name, const std::vector<std::string>& known);

    /// Finds what a text refers to: an object or component by its path, or a template's by its file. `accept` is called
    /// with the candidates, at the latest when the whole file has been read, until it takes one.
    virtual void ReadReference(const DataNode& node, const std::type_info& type, std::function<bool(Referable&)> accept);

    /// Keeps what a list held before it was written a second time: references into it may still be filled in.
    void Keep(std::shared_ptr<void> replaced) { kept.push_back(std::move(replaced)); }

    /// All mistakes reported since the program started, for tests that load every file.
    static const std::vector<std::string>& Reports();
    static void ForgetReports();

private:
    std::string file;
    std::vector<std::shared_ptr<void>> kept;
};
