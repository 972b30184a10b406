/*
 * Plays the server's side of one TCP talk over loopback. Each factory starts a thread that accepts
 * a single caller and appends what it hears to a string on the heap, whose address survives a move
 * of the SmallServer. Received joins that thread before the string is read.
 */
#include "SmallServer.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <sstream>

namespace {

bool Receive(int caller, std::string& text) {
    char part[65536];
    const ssize_t count = recv(caller, part, sizeof part, 0);
    if (count > 0) text.append(part, static_cast<size_t>(count));
    return count > 0;
}

// A request without Content-Length never counts as whole. With the blank line at 50 and a length
// of 10, it takes 50 + 4 + 10 = 64 bytes.
bool IsWhole(const std::string& request) {
    const size_t head = request.find("\r\n\r\n");
    const size_t length = request.find("Content-Length: ");
    return head != std::string::npos && length < head && request.size() >= head + 4 + std::stoul(request.substr(length + 16));
}

void Say(int caller, const std::string& text) { send(caller, text.data(), text.size(), MSG_NOSIGNAL); }
}

SmallServer::SmallServer() : listening(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port is still 0 here, so the system picks a free one; getsockname then tells which.
    bind(listening, reinterpret_cast<sockaddr*>(&address), size);
    listen(listening, 1);
    getsockname(listening, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
}

SmallServer SmallServer::Answering(int code) {
    SmallServer server;
    server.talk = std::thread([listening = server.listening, code, text = server.received.get()] {
        const int caller = accept(listening, nullptr, nullptr);
        while (!IsWhole(*text) && Receive(caller, *text)) {
        }
        if (code) Say(caller, "HTTP/1.1 " + std::to_string(code) + " So be it\r\nContent-Length: 0\r\n\r\n");
        close(caller);
        close(listening);
    });
    return server;
}

SmallServer SmallServer::Saying(std::string lines) {
    SmallServer server;
    server.talk = std::thread([listening = server.listening, lines, text = server.received.get()] {
        const int caller = accept(listening, nullptr, nullptr);
        std::istringstream rest(lines);
        for (std::string line; std::getline(rest, line);) {
            Say(caller, line + "\r\n");
            if (!Receive(caller, *text)) break;
        }
        close(caller);
        close(listening);
    });
    return server;
}

// A second call finds nothing to join and returns the same text.
const std::string& SmallServer::Received() {
    if (talk.joinable()) talk.join();
    return *received;
}
