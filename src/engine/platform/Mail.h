#pragma once

#include <string>

/// A letter to one address. It leaves by an encrypted connection to a mail server whose certificate is checked.
class Mail {
public:
    std::string from;
    std::string to;
    std::string subject;
    std::string text;

    struct Server {
        std::string name;
        int port = 587;
        std::string account;
        std::string password;
    };

    /// Waits until it is delivered. Returns what went wrong; empty when all went well.
    std::string Send(const Server& server) const;
};
