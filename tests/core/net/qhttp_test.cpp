/*
 * Sends HTTP requests to a local server and checks what arrives there, what is saved, and with
 * which code a request ends when it succeeds, stalls, grows too large or is cancelled. Most tests
 * register a handler, run the request as a task of a component until it ends, and only then read
 * its code and data. Handlers run on the server's threads, so values that a test reads while a
 * request is still running are atomics or come through a promise.
 */
#include "core/net/qhttp.h"

#include <openssl/x509.h>

#include <future>

#include "platform/files/files.h"
#include "tests/support/files.h"
#include "tests/support/run.h"
#include "tests/support/test_server.h"

namespace {

class Worker : public Component {};

class QHttpTest : public Run {
protected:
    // The task works on the caller's request object, so it has to end before this returns. Without
    // a file the reply is kept in memory, where Data() finds it.
    void RunToEnd(QHttp& http, std::filesystem::path file = {}) {
        const TaskHandle task = worker_->Start(http.ExecDownload(std::move(file)));
        EXPECT_TRUE(WaitUntil([&] { return !task.IsRunning(); }));
    }

    Worker* worker_ = Object::Create("worker")->Add<Worker>();
    TemporaryFolder folder_;
    TestServer server_;
};

TEST_F(QHttpTest, SendsItsFieldsInOrder) {
    std::string seen;
    // A request with fields is sent as a POST, one without as a GET, so the handler has to be
    // registered for the right method.
    server_->Post("/form", [&](const httplib::Request& request, httplib::Response& response) {
        seen = request.get_header_value("User-Agent") + " " + request.get_header_value("X-Mark") + " " +
               request.body;
        response.set_content("恋", "text/plain");
    });
    QHttp http(server_.Url("/form"));
    http.SetHeader("X-Mark", "7");
    // Set before "a" to show that fields aren't sorted. Everything special is escaped byte by
    // byte: the space becomes %20, not a plus sign, and é becomes its two UTF-8 bytes, %C3%A9.
    http.SetParam("z", "a+b&c=d/ é");
    http.SetParam("a", "");
    EXPECT_EQ(*http.Data(), "");
    RunToEnd(http);
    EXPECT_TRUE(http.IsDone());
    EXPECT_EQ(http.Code(), 200);
    EXPECT_EQ(*http.Data(), "恋");
    EXPECT_EQ(seen, "Pirou 7 z=a%2Bb%26c%3Dd%2F%20%C3%A9&a=");

    // A request object can be run only once: the second run just logs a warning.
    RunToEnd(http);
    EXPECT_EQ(TakeWarnings().size(), 1u);
}

TEST_F(QHttpTest, SavesOnlyCompleteFiles) {
    const std::string bytes(100'000, '\x01');
    server_->Get("/a file", [&](const httplib::Request&, httplib::Response& response) {
        response.set_content(bytes, "application/octet-stream");
    });
    server_->Get("/cut", [](const httplib::Request&, httplib::Response& response) {
        // Promises 1000 bytes but gives up after 4, so the client sees a reply that is cut off.
        response.set_content_provider(1000, "text/plain",
                                      [](std::size_t, std::size_t, httplib::DataSink& sink) {
                                          sink.write("half", 4);
                                          return false;
                                      });
    });
    // A plain file where the last case needs a folder, so its download arrives but can't be saved.
    std::ofstream(folder_.Path() / "file") << "no folder";
    struct Case {
        const char* path;
        const char* file;
        int code;
    };
    const Case cases[] = {
        {"/a file", "new/folder/story.bytes", 200},
        {"/missing", "other/story.bytes", 404},
        {"/cut", "other/story.bytes", HttpExchange::kNoReply},
        {"/a file", "file/story.bytes", QHttp::QHTTP_CODE_SAVE_IO_ERROR},
    };
    for (const Case& test : cases) {
        QHttp http(server_.Url(test.path));
        const auto file = folder_.Path() / test.file;
        RunToEnd(http, file);
        EXPECT_EQ(http.Code(), test.code) << test.path;
        EXPECT_EQ(Files::Read(file), test.code == 200 ? std::optional(bytes) : std::nullopt) << test.path;
    }
    // The failed requests didn't even create their folder, so folders are made only for a complete
    // reply.
    EXPECT_FALSE(std::filesystem::exists(folder_.Path() / "other"));
}

TEST_F(QHttpTest, ARequestIsCancelledWhenItsTaskStops) {
    std::atomic<bool> isSending = false, isGivenUp = false;
    server_->Get("/endless", [&](const httplib::Request&, httplib::Response& response) {
        // Never reports an end, so the reply stops only when the client is gone and writing fails.
        // The server then calls the last argument of the provider, which sets isGivenUp.
        const auto send = [&](std::size_t, httplib::DataSink& sink) {
            isSending = true;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            return sink.write("more", 4);
        };
        response.set_chunked_content_provider("audio/mpeg", send, [&](bool) { isGivenUp = true; });
    });
    // The address is taken by value because a coroutine keeps its own copy of such a parameter. A
    // reference to the temporary string could dangle once the coroutine is suspended.
    const auto ask = [](std::string url) -> Task<> {
        QHttp http(url);
        co_await http.ExecAPI();
        ADD_FAILURE() << "it has no end";
    };
    worker_->Start(ask(server_.Url("/endless")));
    EXPECT_TRUE(WaitUntil([&] { return isSending.load(); }));
    EXPECT_FALSE(isGivenUp);
    // Hiding the host stops the task. This destroys the request in the coroutine, which closes the
    // connection.
    worker_->Host().SetShown(false);
    EXPECT_TRUE(WaitUntil([&] { return isGivenUp.load(); }));
}

TEST_F(QHttpTest, AFormIsSentEvenIfItsRequestObjectIsDestroyed) {
    std::promise<std::string> heard;
    server_->Post("/report", [&](const httplib::Request& request, httplib::Response&) {
        heard.set_value(request.body);
    });
    std::string url = server_.Url("/report");
    url.replace(url.find("127.0.0.1"), 9, "localhost");  // looking up a name takes time
    // The exchange is a temporary and is destroyed at the end of this line, probably before the
    // name is even looked up, yet the form has to arrive.
    HttpExchange(HttpExchange::Request{.url = url, .headers = {}, .form = {{"left", "home"}}});
    auto body = heard.get_future();
    // Stops the test here if nothing arrives, as get() would wait without a limit.
    ASSERT_EQ(body.wait_for(std::chrono::seconds(5)), std::future_status::ready);
    EXPECT_EQ(body.get(), "left=home");
}

TEST_F(QHttpTest, TimesOutWhenTheServerIsSilent) {
    std::promise<void> end;
    // The handler keeps its own shared future and blocks until the test sets the promise.
    server_->Get("/silent", [over = end.get_future().share()](const httplib::Request&, httplib::Response&) {
        over.wait();
    });
    // Slow, but sends a byte every 100 ms.
    server_->Get("/slow", [&](const httplib::Request&, httplib::Response& response) {
        // Takes 8 times 100 ms, twice the timeout of 400 ms, and still succeeds: the timeout
        // measures silence, not the whole duration.
        response.set_content_provider(8, "text/plain", [](std::size_t, std::size_t, httplib::DataSink& sink) {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            return sink.write(".", 1);
        });
    });
    for (const auto& [path, code] : {std::pair("/silent", 408), std::pair("/slow", 200)}) {
        QHttp http(server_.Url(path));
        http.SetTimeout(std::chrono::milliseconds(400));
        RunToEnd(http);
        EXPECT_EQ(http.Code(), code) << path;
    }
    // Releases the handler that is still waiting, long after its client gave up.
    end.set_value();
}

// On a slow connection, parallel downloads pause in turn, so data for one of them keeps all alive. Calls have
// timeouts of their own.
TEST_F(QHttpTest, ADownloadDoesNotTimeOutWhileOtherDownloadsProgress) {
    std::promise<void> end;
    const auto over = end.get_future().share();
    server_->Get("/steady", [&](const httplib::Request&, httplib::Response& response) {
        // Sends a byte every 50 ms for as long as the wait times out. Once the promise is set, the
        // wait returns ready and the reply ends.
        response.set_chunked_content_provider("image/png", [over](std::size_t, httplib::DataSink& sink) {
            return over.wait_for(std::chrono::milliseconds(50)) == std::future_status::timeout &&
                   sink.write(".", 1);
        });
    });
    const auto answerLate = [](const httplib::Request&, httplib::Response&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(700));
    };
    server_->Get("/late", answerLate);
    server_->Post("/late", answerLate);
    server_->Get("/stops", [&](const httplib::Request&, httplib::Response& response) {
        const auto send = [over](std::size_t sent, std::size_t, httplib::DataSink& sink) {
            // Sends the first half at once and then holds back the rest. The steady download keeps
            // the 300 ms timeout from ending this request, so the one second of maxSlowTime has
            // to.
            if (sent > 0) over.wait();
            return sink.write(std::string(1000, '.').c_str(), 1000);
        };
        response.set_content_provider(2000, "text/plain", send);
    });
    // Has to live until the loop is done, since its data is what keeps the other downloads from
    // timing out.
    const HttpExchange steady({.url = server_.Url("/steady")});
    const struct {
        const char* path;
        bool isCall;
        int code;
    } cases[] = {{"/late", false, 200}, {"/late", true, 408}, {"/stops", false, 408}};
    for (const auto& [path, isCall, code] : cases) {
        QHttp http(server_.Url(path));
        http.SetTimeout(std::chrono::milliseconds(300));
        http.SetLimit({.maxBytes = 100'000,
                       .maxTime = std::chrono::minutes(1),
                       .maxSlowTime = std::chrono::seconds(1)});
        // A field turns the download into a call. The reply comes after 700 ms, so the call runs
        // into its 300 ms timeout whatever the other requests receive.
        if (isCall) http.SetParam("a", "call");
        RunToEnd(http);
        EXPECT_EQ(http.Code(), code) << path << isCall;
    }
    end.set_value();
}

// On a slow connection, headers and certificates arrive slowly.
TEST_F(QHttpTest, SlowHeadersDoNotTimeOut) {
    // Replaces the handling of a connection with a bare one, because the normal server writes its
    // headers in one go.
    struct Server : httplib::Server {
        bool process_and_close_socket(socket_t socket) override {
            char request[1000];
            EXPECT_GT(read(socket, request, sizeof request), 0);
            // 38 characters at 20 ms each take at least 760 ms, nearly twice the timeout, with no
            // pause longer than the timeout itself.
            for (const char letter : std::string_view("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n")) {
                std::this_thread::sleep_for(std::chrono::milliseconds(20));
                EXPECT_EQ(write(socket, &letter, 1), 1);
            }
            return close(socket) == 0;
        }
    };
    const TestServer slow(std::make_unique<Server>());
    QHttp http(slow.Url("/"));
    http.SetTimeout(std::chrono::milliseconds(400));
    RunToEnd(http);
    EXPECT_EQ(http.Code(), 200);
}

TEST_F(QHttpTest, AnEndlessReplyIsCancelled) {
    // The client may take 100,000 bytes, while the server is ready to send 5,000,000. The wide gap
    // leaves room for data that is already buffered when the client cancels.
    constexpr std::size_t kMost = 100'000, kFarTooMuch = 50 * kMost;
    std::atomic<std::size_t> sent = 0;
    const auto pour = [&sent](std::size_t, httplib::DataSink& sink) {
        const std::string more(10'000, '\x01');
        // Ends the reply at last, so that a client that doesn't cancel fails the test instead of
        // hanging it.
        if ((sent += more.size()) > kFarTooMuch) sink.done();
        return sink.write(more.data(), more.size());
    };
    server_->Get("/endless", [&](const httplib::Request&, httplib::Response& response) {
        response.set_chunked_content_provider("image/png", pour);
    });
    server_->Get("/packed", [](const httplib::Request&, httplib::Response& response) {
        using namespace std::string_literals;  // a million zero bytes, compressed
        response.set_header("Content-Encoding", "gzip");
        // The suffix s keeps the zero bytes, where a plain literal would end at the first one.
        // Only about a thousand bytes travel, so the limit has to count the unpacked data.
        response.set_content(
            "\x1f\x8b\x08\0\0\0\0\0\x02\x03\xed\xc1\x01\x01\0\0\0\x82\x20\xff\xaf\x6e\x48\x40\x01"s +
                std::string(968, '\0') + "\xaf\x06\x9e\xcb\x79\x12\x40\x42\x0f\0"s,
            "text/plain");
    });
    // Sends a byte every 50 ms, which takes longer than the limit allows.
    server_->Get("/drops", [](const httplib::Request&, httplib::Response& response) {
        response.set_content_provider(200, "text/plain",
                                      [](std::size_t, std::size_t, httplib::DataSink& sink) {
                                          std::this_thread::sleep_for(std::chrono::milliseconds(50));
                                          return sink.write(".", 1);
                                      });
    });
    for (const auto& [path, code] :
         {std::pair("/endless", HttpExchange::kNoReply), std::pair("/packed", HttpExchange::kNoReply),
          std::pair("/drops", HttpExchange::kTimeout)}) {
        QHttp http(server_.Url(path));
        // The values are maxBytes, maxTime and maxSlowTime, in this order. "/drops" would need 200
        // times 50 ms, or 10 seconds, and is stopped after one.
        http.SetLimit({kMost, std::chrono::seconds(1), HttpExchange::kMaxSlowTime});
        RunToEnd(http, folder_.Path() / "answer");
        EXPECT_EQ(http.Code(), code) << path;
        EXPECT_EQ(http.Data()->size(), 0u) << path;
        EXPECT_FALSE(std::filesystem::exists(folder_.Path() / "answer")) << path;
    }
    EXPECT_LT(sent, kFarTooMuch);
}

TEST_F(QHttpTest, AReplyThatArrivesTooSlowlyTimesOut) {
    // Sends 40 pieces, one every 50 ms, so a reply takes two seconds and brings 20 times the given
    // bytes per second. That is 20 bytes per second for "/crawls" and about twice the minimum for
    // "/walks". Two seconds are longer than maxSlowTime, so the slower one is stopped.
    const auto send = [this](const char* path, std::size_t bytes) {
        server_->Get(path, [bytes](const httplib::Request&, httplib::Response& response) {
            response.set_content_provider(bytes * 40, "text/plain",
                                          [bytes](std::size_t, std::size_t, httplib::DataSink& sink) {
                                              std::this_thread::sleep_for(std::chrono::milliseconds(50));
                                              return sink.write(std::string(bytes, '.').c_str(), bytes);
                                          });
        });
    };
    send("/crawls", 1);
    send("/walks", HttpExchange::kMinBytesPerSecond / 10);
    for (const auto& [path, code] : {std::pair("/crawls", 408), std::pair("/walks", 200)}) {
        QHttp http(server_.Url(path));
        http.SetLimit({.maxBytes = 100'000,
                       .maxTime = std::chrono::minutes(1),
                       .maxSlowTime = std::chrono::seconds(1)});
        RunToEnd(http);
        EXPECT_EQ(http.Code(), code) << path;
    }
}

// Many servers close a connection after five idle seconds, possibly just as a call is sent.
TEST_F(QHttpTest, IdleConnectionsAreReusedOnlyBriefly) {
    // Lets the server accept several requests on one connection, so that it's the client that
    // decides about reuse.
    server_->set_keep_alive_max_count(10);
    std::vector<int> ports;
    server_->Get("/", [&](const httplib::Request& request, httplib::Response&) {
        // The client's port identifies the connection: the same port means it was reused, a new
        // port that another one was opened.
        ports.push_back(request.remote_port);
    });
    for (const int pause : {0, 0, 4100}) {
        std::this_thread::sleep_for(std::chrono::milliseconds(pause));
        QHttp http(server_.Url("/"));
        RunToEnd(http);
    }
    ASSERT_EQ(ports.size(), 3u);
    EXPECT_EQ(ports[0], ports[1]);
    EXPECT_NE(ports[1], ports[2]);
}

TEST_F(QHttpTest, RejectsUntrustedServers) {
    std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_RSA_gen(2048), &EVP_PKEY_free);
    std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), &X509_free);
    // Valid from a minute ago for an hour, so the dates can't be the reason for the refusal.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_sign(certificate.get(), key.get(), EVP_sha256());  // self-signed, so it isn't trusted
    auto server = std::make_unique<httplib::SSLServer>(certificate.get(), key.get());
    std::string protocols;
    // Notes the protocols that the client offers during the TLS handshake and chooses none, which
    // lets the handshake go on.
    const auto note = [](SSL*, const unsigned char**, unsigned char*, const unsigned char* offered,
                         unsigned size, void* noted) {
        static_cast<std::string*>(noted)->assign(offered, offered + size);
        return SSL_TLSEXT_ERR_NOACK;
    };
    // The callback writes to protocols later, during the handshake, so the string is declared
    // before the server that uses it and outlives it.
    SSL_CTX_set_alpn_select_cb(server->ssl_context(), note, &protocols);
    TestServer secure(std::move(server));
    bool wasCalled = false;
    secure->Get(".*", [&](const httplib::Request&, httplib::Response&) { wasCalled = true; });
    QHttp unknown(secure.Url("/", "https"));
    RunToEnd(unknown);
    EXPECT_EQ(unknown.Code(), HttpExchange::kNoReply);
    EXPECT_FALSE(wasCalled);
    // The offer is a list in which a length precedes each name: 8, then the eight characters of
    // http/1.1. Nothing else may be in it.
    EXPECT_EQ(protocols, "\x08http/1.1") << "HTTP/2 shares one connection, and all requests fail with it";

    // Plain HTTP works for the local test server, so these addresses only resemble it: in the
    // second the IP address is the start of a longer host name, and in the third localhost is a
    // user name before the real host. Each is refused with one warning.
    for (const char* url : {"http://example.com/", "http://127.0.0.1.example.com/",
                            "http://localhost@example.com/", "file:///etc/hostname", ""}) {
        QHttp http(url);
        RunToEnd(http);
        EXPECT_EQ(http.Code(), HttpExchange::kNoReply) << url;
        EXPECT_EQ(TakeWarnings().size(), 1u) << url;
    }
}

}  // namespace
