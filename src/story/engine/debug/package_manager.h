// Receives story packages and texts from a developer's tools, through a port that only this machine can
// reach. Each connection sends one package.
#pragma once

#include <mutex>
#include <queue>

namespace ScriptEngine {

class PackageManager {
public:
    static constexpr std::uint16_t PORT = 11000;

    enum class PackageType { NONE, FILE, STRN };  // FILE: a story package; STRN: text, which the app ignores

    // One message from a developer's tool.
    struct Package {
        PackageType Type = PackageType::NONE;
        std::string Name;  // the id of the story's script; empty for STRN
        std::string Bytes;

        // Reads a package from a message. None if a length is missing or negative. If the data is cut short,
        // the package contains what there is.
        static std::optional<Package> Parse(std::string_view message);
        std::string ToBytes() const;
    };

    explicit PackageManager(std::uint16_t port = PORT);  // 0: any free port
    ~PackageManager();
    PackageManager(const PackageManager&) = delete;
    PackageManager& operator=(const PackageManager&) = delete;

    // Starts listening or, if the manager is listening already, stops. Returns whether it is listening now.
    bool Listen();
    void Close();
    bool IsListening() const;    // also false after accepting a connection has failed
    std::uint16_t Port() const;  // 0 before Listen() and after Close()

    std::optional<Package> Get();  // removes and returns the oldest package
    void Add(Package package);     // may be called from any thread

    // Sends a package to the program that listens on the port, and waits until it is sent. On failure, logs
    // an error and returns false.
    static bool Send(const Package& package, std::uint16_t port = PORT);

private:
    class Listener;

    std::uint16_t port_;
    std::mutex mutex_;  // protects messages_
    std::queue<Package> messages_;
    std::unique_ptr<Listener> listener_;  // last, so that it is destroyed first: its thread adds messages
};

}  // namespace ScriptEngine
