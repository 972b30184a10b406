#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

/// A form on its way to a server. The game goes on meanwhile:
///
///     HttpPost report(address, {{"name", "v1"}, {"data", log}}, account, password);
///     co_await Until([&] { return report.IsDone(); });
///     if (report.Code() == 200) ...
///
/// Addresses start with https://, and the server's certificate is checked; http:// is taken for this very device only.
/// One that goes out of scope is called off.
class HttpPost {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    /// Account and password may be empty.
    HttpPost(const std::string& address, const Fields& fields, const std::string& account = "", const std::string& password = "");
    ~HttpPost();

    /// Moves it on; ask once a frame.
    bool IsDone();
    /// The server's answer: 200 when all went well, 0 when none came.
    int Code() const { return code; }
    /// No answer came: the server or the way there failed.
    bool HasNoAnswer() const { return code == 0; }
    /// Empty when all went well.
    const std::string& Problem() const { return problem; }

private:
    struct Transfer;
    std::unique_ptr<Transfer> transfer;
    int code = 0;
    std::string problem;
};
