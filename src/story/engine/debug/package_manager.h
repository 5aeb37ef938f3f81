// Takes story packages and texts from a developer's machine, over a port that only this machine can reach.
// Each connection brings one of them.
#pragma once

#include <mutex>
#include <queue>

namespace ScriptEngine {

class PackageManager {
public:
    static constexpr std::uint16_t PORT = 11000;

    enum class PackageType { NONE, FILE, STRN };

    struct Package {
        PackageType Type = PackageType::NONE;
        std::string Name;  // of a file
        std::string Bytes;

        // None when a length is missing or negative. Data that is cut short is taken as it is.
        static std::optional<Package> Parse(std::string_view message);
        std::string ToBytes() const;
    };

    explicit PackageManager(std::uint16_t port = PORT);  // 0: any that is free
    ~PackageManager();
    PackageManager(const PackageManager&) = delete;
    PackageManager& operator=(const PackageManager&) = delete;

    // Starts to listen, or stops. Returns whether it listens now.
    bool Listen();
    void Close();
    bool IsListening() const;    // no longer once a connection couldn't be taken
    std::uint16_t Port() const;  // while it listens

    std::optional<Package> Get();  // the oldest that has come
    void Add(Package package);     // from any thread

    // Waits until a program that listens has it all. False, with a line in the engine's log, when none does.
    static bool Send(const Package& package, std::uint16_t port = PORT);

private:
    class Listener;

    std::uint16_t port_;
    std::mutex mutex_;
    std::queue<Package> messages_;
    std::unique_ptr<Listener> listener_;  // goes first: its thread adds messages
};

}  // namespace ScriptEngine
