/*
 * Sends one letter of plain text by SMTP and blocks until curl is through with it. Send composes
 * the whole letter first; curl then fetches it in pieces through Read, which moves a view along
 * the text. Letter, view and list of receivers are locals of Send, because curl uses them until
 * curl_easy_perform returns.
 */
#include "engine/platform/Mail.h"

#include <curl/curl.h>

#include <algorithm>
#include <cstring>

#include "engine/platform/Curl.h"

namespace {

/// Line breaks in a header would start another one.
std::string OneLine(std::string text) {
    std::replace_if(
        text.begin(), text.end(), [](char c) { return c == '\r' || c == '\n'; }, ' ');
    return text;
}

std::string Compose(const Mail& mail) {
    std::string letter = "From: " + OneLine(mail.from) + "\r\nTo: " + OneLine(mail.to) + "\r\nSubject: " + OneLine(mail.subject) +
                         "\r\nMIME-Version: 1.0\r\nContent-Type: text/plain; charset=utf-8\r\n\r\n";
    for (const char c : mail.text) {
        // Mail wants "\r\n" at the end of a line: "a\nb" becomes "a\r\nb", while "a\r\nb" stays as
        // it is. The header is already there, so back() has a character to look at.
        if (c == '\n' && letter.back() != '\r') letter += '\r';
        letter += c;
    }
    return letter;
}

size_t Read(char* buffer, size_t size, size_t count, void* source) {
    auto& rest = *static_cast<std::string_view*>(source);
    const size_t length = std::min(size * count, rest.size());
    std::memcpy(buffer, rest.data(), length);
    rest.remove_prefix(length);
    // Once the rest is empty this returns 0, by which curl knows that the letter is complete.
    return length;
}
}

std::string Mail::Send(const Server& server) const {
    char problem[CURL_ERROR_SIZE] = "";
    const Connection owner = MakeConnection(problem);
    CURL* const connection = owner.get();
    const std::string letter = Compose(*this);
    std::string_view rest = letter;
    curl_slist* const receivers = curl_slist_append(nullptr, OneLine(to).c_str());

    curl_easy_setopt(connection, CURLOPT_URL, ("smtp://" + server.name + ":" + std::to_string(server.port)).c_str());
    curl_easy_setopt(connection, CURLOPT_PROTOCOLS_STR, "smtp");
    // Without encryption the sending fails, rather than passing on the account and password in the
    // open.
    curl_easy_setopt(connection, CURLOPT_USE_SSL, CURLUSESSL_ALL);
    curl_easy_setopt(connection, CURLOPT_USERNAME, server.account.c_str());
    curl_easy_setopt(connection, CURLOPT_PASSWORD, server.password.c_str());
    curl_easy_setopt(connection, CURLOPT_MAIL_FROM, OneLine(from).c_str());
    curl_easy_setopt(connection, CURLOPT_MAIL_RCPT, receivers);
    curl_easy_setopt(connection, CURLOPT_UPLOAD, 1L);
    curl_easy_setopt(connection, CURLOPT_READFUNCTION, Read);
    curl_easy_setopt(connection, CURLOPT_READDATA, &rest);
    const CURLcode result = curl_easy_perform(connection);
    curl_slist_free_all(receivers);
    if (result == CURLE_OK) return "";
    return *problem ? problem : curl_easy_strerror(result);
}
