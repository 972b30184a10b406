/*
 * Loads data files and gathers the mistakes found in them in one list for the whole program.
 * ReadFile prefers content that ReadAhead has already parsed and otherwise reads and parses the
 * file itself. ReportUnknown adds a suggestion to its message and hands it to Report, which stores
 * and logs it.
 */
#include "engine/data/DataReader.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/ReadAhead.h"
#include "engine/platform/Files.h"

namespace {

std::vector<std::string>& AllReports() {
    static std::vector<std::string> reports;
    return reports;
}

/// How many letters must change to turn one text into the other.
size_t LettersApart(const std::string& a, const std::string& b) {
    // One row of the edit distance table is enough: row[j] is the distance from the letters of `a`
    // so far to the first j of `b`. `diagonal` saves the value of the previous row that is about
    // to be overwritten. Case doesn't count.
    std::vector<size_t> row(b.size() + 1);
    for (size_t j = 0; j <= b.size(); ++j) row[j] = j;
    for (size_t i = 1; i <= a.size(); ++i) {
        size_t diagonal = row[0];
        row[0] = i;
        for (size_t j = 1; j <= b.size(); ++j) {
            const size_t change = diagonal + (std::tolower(a[i - 1]) != std::tolower(b[j - 1]));
            diagonal = row[j];
            row[j] = std::min({change, row[j] + 1, row[j - 1] + 1});
        }
    }
    return row[b.size()];
}
}

bool DataReader::ReadFile(DataNode& content) {
    std::string source, error;
    if (std::optional<ReadAhead::File> ahead = ReadAhead::Take(file)) {
        content = std::move(ahead->content);
        error = std::move(ahead->error);
    } else {
        if (!Files::ReadData(file, source)) return false;
        content = DataNode::Parse(source, error);
    }
    if (!error.empty()) Report(DataNode(), error);
    return error.empty();
}

void DataReader::Report(const DataNode& at, const std::string& message) {
    AllReports().push_back(file + (at.line > 0 ? ":" + std::to_string(at.line) : "") + ": " + message);
    Log::Error(AllReports().back());
}

void DataReader::ReportUnknown(const DataNode& at, const std::string& what, const std::string& name, const std::vector<std::string>& known) {
    std::string message = "there is no " + what + " \"" + name + '"';
    const auto nearest =
        std::min_element(known.begin(), known.end(), [&](const auto& a, const auto& b) { return LettersApart(name, a) < LettersApart(name, b); });
    // A suggestion must be near enough: for "Lmap" up to 4 / 2 + 1 = 3 changes are allowed, and
    // "Lamp" needs 2.
    if (nearest != known.end() && !nearest->empty() && LettersApart(name, *nearest) <= name.size() / 2 + 1) {
        message += "; did you mean \"" + *nearest + "\"?";
    } else if (known.size() <= 8) {
        for (const std::string& each : known) message += (&each == &known.front() ? "; there is " : ", ") + each;
    }
    Report(at, message);
}

void DataReader::ReadReference(const DataNode& node, const std::type_info&, std::function<bool(Referable&)>) {
    Report(node, "references to objects are not possible here");
}

const std::vector<std::string>& DataReader::Reports() { return AllReports(); }
void DataReader::ForgetReports() { AllReports().clear(); }
