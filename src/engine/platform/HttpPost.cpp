/*
 * Posts a form through curl's multi interface, so that the game can go on while it is under way.
 * The constructor encodes the fields, sets up the connection and hands it to the multi handle;
 * IsDone then moves the transfer on a little with each call, and nothing is sent without it. When
 * curl reports the end, IsDone turns it into a code and a problem and drops the Transfer. From
 * then on the empty pointer means done.
 */
#include "engine/platform/HttpPost.h"

#include <curl/curl.h>

#include "engine/platform/Curl.h"

namespace {

std::string Encode(const HttpPost::Fields& fields) {
    std::string form;
    const auto add = [&form](const std::string& text) {
        // Nothing to encode in an empty text, and the library takes its length for unknown.
        if (text.empty()) return;
        char* const encoded = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
        if (encoded) form += encoded;
        curl_free(encoded);
    };
    for (const auto& [name, value] : fields) {
        if (!form.empty()) form += '&';
        add(name);
        form += '=';
        add(value);
    }
    return form;
}

/// What is sent unencrypted never leaves the device.
bool IsOnThisDevice(const std::string& address) {
    // An address that can't be taken apart leaves the host null. The empty name then counts as
    // elsewhere, which leaves https only.
    CURLU* const parts = curl_url();
    char* host = nullptr;
    curl_url_set(parts, CURLUPART_URL, address.c_str(), 0);
    curl_url_get(parts, CURLUPART_HOST, &host, 0);
    const std::string name = host ? host : "";
    curl_free(host);
    curl_url_cleanup(parts);
    return name == "localhost" || name == "127.0.0.1" || name == "[::1]";
}
}

struct HttpPost::Transfer {
    Connection connection;
    CURLM* const pending = curl_multi_init();
    std::string form;
    char problem[CURL_ERROR_SIZE] = "";

    ~Transfer() {
        // The connection must leave the multi handle before either is cleaned up. As a member it
        // is destroyed only after this body.
        curl_multi_remove_handle(pending, connection.get());
        curl_multi_cleanup(pending);
    }
};

HttpPost::HttpPost(const std::string& address, const Fields& fields, const std::string& account, const std::string& password)
    : transfer(std::make_unique<Transfer>()) {
    transfer->form = Encode(fields);
    transfer->connection = MakeConnection(transfer->problem);

    CURL* const connection = transfer->connection.get();
    curl_easy_setopt(connection, CURLOPT_URL, address.c_str());
    curl_easy_setopt(connection, CURLOPT_PROTOCOLS_STR, IsOnThisDevice(address) ? "https,http" : "https");
    // Curl keeps this pointer and copies nothing, so the form lives in the Transfer and must not
    // change while it is sent.
    curl_easy_setopt(connection, CURLOPT_POSTFIELDS, transfer->form.c_str());
    curl_easy_setopt(connection, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(transfer->form.size()));
    if (!account.empty()) {
        curl_easy_setopt(connection, CURLOPT_HTTPAUTH, CURLAUTH_BASIC);
        curl_easy_setopt(connection, CURLOPT_USERNAME, account.c_str());
        curl_easy_setopt(connection, CURLOPT_PASSWORD, password.c_str());
    }
    curl_multi_add_handle(transfer->pending, connection);
}

HttpPost::~HttpPost() = default;

bool HttpPost::IsDone() {
    if (!transfer) return true;
    int running = 0, left = 0;
    curl_multi_perform(transfer->pending, &running);
    const CURLMsg* const end = curl_multi_info_read(transfer->pending, &left);
    if (!end) return false;

    if (end->data.result == CURLE_OK) {
        long answer = 0;
        curl_easy_getinfo(transfer->connection.get(), CURLINFO_RESPONSE_CODE, &answer);
        code = static_cast<int>(answer);
        // 204 / 100 is 2 and counts as success; 404 sets a problem. The code is kept either way.
        if (code / 100 != 2) problem = "The server answered " + std::to_string(code) + ".";
    } else {
        // The text is copied out before the reset below, which destroys its buffer. The code stays
        // 0 here.
        problem = *transfer->problem ? transfer->problem : curl_easy_strerror(end->data.result);
    }
    transfer.reset();
    return true;
}
