/*
 * Checks the byte format of packages, then sends packages between real sockets on the local
 * machine. Each first manager listens on port 0, for which the system picks a free port, so Port()
 * gives the number that clients need only after Listen() has succeeded. Received packages are
 * fetched by polling Get().
 */
#include "story/engine/debug/package_manager.h"

#include <gtest/gtest.h>
#include <sys/socket.h>

#include <boost/asio.hpp>
#include <thread>

namespace ScriptEngine {
namespace {

using namespace std::string_literals;
using Type = PackageManager::PackageType;
using Package = PackageManager::Package;

// Polls, because a package arrives while the test runs on. After 500 tries of 10 ms, about five
// seconds, it gives up with an empty result instead of hanging.
std::optional<Package> Await(PackageManager& manager) {
    for (int tries = 0; tries < 500; ++tries) {
        if (auto package = manager.Get()) return package;
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    return std::nullopt;
}

TEST(PackageManager, ConvertsPackagesToBytesAndBack) {
    // The lengths before the name and the content take four bytes, lowest first, so 2 stands
    // before "ab". The suffix s is needed because a plain literal would end at its first zero
    // byte.
    const struct {
        std::string message;
        std::optional<Package> package;
    } cases[] = {
        {"FILE\x02\0\0\0ab\x03\0\0\0xyz"s, Package{Type::FILE, "ab", "xyz"}},
        {"STRN\x03\0\0\0xyz"s, Package{Type::STRN, "", "xyz"}},
        {"", Package{}},
        {"FILE\x02\0"s, std::nullopt},
        {"STRN\xFF\xFF\xFF\xFFxyz"s, std::nullopt},
    };
    for (const auto& [message, package] : cases) {
        const auto parsed = Package::Parse(message);
        ASSERT_EQ(parsed.has_value(), package.has_value()) << message;
        if (!package) continue;
        EXPECT_EQ(parsed->Type, package->Type);
        EXPECT_EQ(parsed->Name + "/" + parsed->Bytes, package->Name + "/" + package->Bytes);
        EXPECT_EQ(package->ToBytes(), message);
    }
    // Claims nine bytes but has three, and still parses. It can't be a row of the table, because
    // ToBytes() would have to give the same message back.
    EXPECT_EQ(Package::Parse("STRN\x09\0\0\0xyz"s)->Bytes, "xyz");
}

TEST(PackageManager, ReceivesAStoryWhileAnotherConnectionIsSilent) {
    PackageManager manager(0);
    ASSERT_TRUE(manager.Listen());
    boost::asio::io_context context;
    boost::asio::ip::tcp::socket silent(context);
    // Connects before the story is sent and then sends nothing, so a manager that served one
    // connection at a time would wait here.
    silent.connect({boost::asio::ip::address_v4::loopback(), manager.Port()});
    // Too long to count on arriving in a single read, so the parts must be joined.
    const Package story{Type::FILE, "花火", std::string(100'000, '\x07')};
    EXPECT_TRUE(PackageManager::Send(story, manager.Port()));
    const auto received = Await(manager);
    ASSERT_TRUE(received);
    EXPECT_EQ(received->Name, story.Name);
    EXPECT_TRUE(received->Bytes == story.Bytes);
    // Get() hands out a package only once.
    EXPECT_FALSE(manager.Get());
}

TEST(PackageManager, OnlyOneInstanceListensOnAPort) {
    PackageManager first(0);
    ASSERT_TRUE(first.Listen());
    const std::uint16_t port = first.Port();
    PackageManager second(port);
    EXPECT_FALSE(second.Listen());
    EXPECT_FALSE(first.Listen());  // called again, it stops listening
    EXPECT_FALSE(PackageManager::Send({Type::STRN, "", "x"}, port));
    EXPECT_TRUE(second.Listen());
}

// The socket of the manager, the only listening one in this test.
int ListeningSocket() {
    // Tries descriptor numbers from 0 on. getsockopt() fails for those that are closed or aren't
    // sockets, and these are passed over.
    constexpr int kMost = 1024;
    for (int file = 0; file < kMost; ++file) {
        int listens = 0;
        socklen_t size = sizeof listens;
        if (::getsockopt(file, SOL_SOCKET, SO_ACCEPTCONN, &listens, &size) == 0 && listens != 0) return file;
    }
    return -1;
}

TEST(PackageManager, CanListenAgainAfterTheSystemShutsDownItsSocket) {
    PackageManager manager(0);
    ASSERT_TRUE(manager.Listen());
    // Closes the socket, as the system may do when a network is lost.
    ::shutdown(ListeningSocket(), SHUT_RDWR);
    // The manager notices the shutdown only after a while, so this waits up to about five seconds.
    for (int tries = 0; tries < 500 && manager.IsListening(); ++tries)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(manager.IsListening());
    EXPECT_TRUE(manager.Listen()) << "a new attempt";
}

}  // namespace
}  // namespace ScriptEngine
