/*
 * Sends forms and a mail to small servers and looks at both ends: what the sender reports, and
 * what the server has received. A post takes its time, so the first two tests wait with Finish
 * before they read a result; the third expects a refusal without waiting.
 */
#include "engine/platform/HttpPost.h"

#include "SmallServer.h"
#include "engine/platform/Mail.h"

namespace {
void Finish(HttpPost& post) {
    while (!post.IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
}
}

TEST_CASE("A form reaches its server with account and password") {
    SmallServer server = SmallServer::Answering(200);
    HttpPost post(server.Address() + "/reports", {{"name", "v1 & more"}, {"data", "line\nÄ="}}, "quill", "marsh");
    Finish(post);
    CHECK(post.Code() == 200);
    CHECK(post.Problem() == "");
    const std::string& request = server.Received();
    CHECK(request.starts_with("POST /reports "));
    CHECK(request.find("Authorization: Basic cXVpbGw6bWFyc2g=") != std::string::npos);
    // Encoded values leave "&" and "=" free as separators: "&" becomes %26, and "Ä" its two UTF-8
    // bytes, %C3%84.
    CHECK(request.ends_with("\r\n\r\nname=v1%20%26%20more&data=line%0A%C3%84%3D"));
}

TEST_CASE("A refusal and a missing answer are told apart") {
    // An answer of 0 stands for a server that stays silent.
    SmallServer refusing = SmallServer::Answering(404), silent = SmallServer::Answering(0);
    HttpPost refused(refusing.Address(), {{"a", "b"}}), unanswered(silent.Address(), {{"a", "b"}});
    Finish(refused);
    Finish(unanswered);
    CHECK(refused.Code() == 404);
    CHECK_FALSE(refused.HasNoAnswer());
    CHECK(refused.Problem() == "The server answered 404.");
    CHECK(unanswered.HasNoAnswer());
    CHECK(unanswered.Problem() != "");
}

TEST_CASE("Nothing leaves the device unencrypted") {
    HttpPost post("http://192.0.2.1/reports", {{"a", "b"}}, "quill", "marsh");
    CHECK(post.IsDone());
    CHECK(post.Problem() != "");

    // A mail server that offers no encryption doesn't get to hear the password.
    SmallServer server = SmallServer::Saying("220 hello\n250 at your service\n221 bye");
    const Mail mail{.from = "a@example.org", .to = "b@example.org", .subject = "Hello", .text = "Text"};
    CHECK(mail.Send({.name = "127.0.0.1", .port = server.Port(), .account = "quill", .password = "marsh"}) != "");
    const std::string& said = server.Received();
    // The greeting did arrive, so the two commands missing below weren't merely lost to a failed
    // connection.
    CHECK(said.find("EHLO") != std::string::npos);
    CHECK(said.find("AUTH") == std::string::npos);
    CHECK(said.find("MAIL") == std::string::npos);
}
