/*
 * Makes libcurl handles that share the same settings and are cleaned up along with their owner.
 */
#include "engine/platform/Curl.h"

#include <curl/curl.h>

namespace {
// libcurl takes any other count than the one it passed for a failed write, so all of it is
// claimed.
size_t IgnoreAnswer(char*, size_t size, size_t count, void*) { return size * count; }
}

void CloseConnection::operator()(void* connection) const { curl_easy_cleanup(connection); }

Connection MakeConnection(char* problem) {
    Connection owner(curl_easy_init());
    CURL* const connection = owner.get();
    // libcurl keeps only the pointer, so the buffer has to outlive the connection.
    curl_easy_setopt(connection, CURLOPT_ERRORBUFFER, problem);
    curl_easy_setopt(connection, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(connection, CURLOPT_SSL_VERIFYHOST, 2L);
    curl_easy_setopt(connection, CURLOPT_CONNECTTIMEOUT, 20L);
    curl_easy_setopt(connection, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(connection, CURLOPT_LOW_SPEED_TIME, 30L);
    curl_easy_setopt(connection, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(connection, CURLOPT_WRITEFUNCTION, IgnoreAnswer);
    return owner;
}
