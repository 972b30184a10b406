#pragma once

#include <memory>
#include <string>
#include <thread>

/// Listens on this machine for one caller and plays the server's part of a talk.
class SmallServer {
public:
    /// Answers one HTTP request. 0: hangs up without a word.
    static SmallServer Answering(int code);
    /// Says each line in turn, waiting for one from the caller between them.
    static SmallServer Saying(std::string lines);

    SmallServer(SmallServer&&) = default;
    ~SmallServer() { Received(); }

    int Port() const { return port; }
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port); }
    /// All that the caller has sent. Waits for the end of the talk.
    const std::string& Received();

private:
    SmallServer();
    int listening;
    int port;
    std::unique_ptr<std::string> received = std::make_unique<std::string>();
    std::thread talk;
};
