#pragma once

#include <memory>

/// What the sources that talk to servers share.
struct CloseConnection {
    void operator()(void* connection) const;
};
using Connection = std::unique_ptr<void, CloseConnection>;

/// A connection that checks certificates, gives up in time and prints nothing. `problem` has room for CURL_ERROR_SIZE.
Connection MakeConnection(char* problem);
