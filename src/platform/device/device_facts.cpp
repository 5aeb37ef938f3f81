/*
 * Describes the machine from environment variables, system calls and a release file. Each question
 * reads its source anew, so answers follow changes while the app runs. Where a source says nothing
 * usable, most answers have a fixed fallback instead of an error.
 */
#include "platform/device/device_facts.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>

namespace {

std::string Locale() {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        // "ja_JP.UTF-8" is cut to "ja_JP", while "C" or "C.UTF-8" is passed over for the next
        // variable. Language and Country rely on this shape of two letters, an underscore and two
        // letters.
        if (value && std::strlen(value) >= 5 && value[2] == '_') return std::string(value, 5);
    }
    return "ja_JP";  // the app's own language
}

}  // namespace

std::string DeviceFacts::Model() const {
    utsname system{};
    uname(&system);
    return fmt::format("{} {}", system.sysname, system.machine);
}

std::string DeviceFacts::OsVersion() const {
    constexpr std::string_view key = "VERSION_ID=";
    std::ifstream release("/etc/os-release");
    for (std::string line; std::getline(release, line);) {
        if (!line.starts_with(key)) continue;
        line.erase(0, key.size());
        std::erase(line, '"');
        return line;
    }
    return "99";  // Debian testing has no VERSION_ID
}

std::string DeviceFacts::TimeZone() const {
    const std::time_t now = std::time(nullptr);
    std::tm parts{};
    localtime_r(&now, &parts);
    return parts.tm_zone;
}

std::string DeviceFacts::Language() const { return Locale().substr(0, 2); }
std::string DeviceFacts::Country() const { return Locale().substr(3); }

DeviceFacts::Connection DeviceFacts::Network() const {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return Connection::None;
    Connection connection = Connection::None;
    for (const ifaddrs* one = first; one; one = one->ifa_next) {
        const bool isUp = (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
        // Packet entries exist even for an interface without a network address, so they don't
        // prove a connection. A wired connection is reported as Wifi, too.
        if (isUp && one->ifa_addr && one->ifa_addr->sa_family != AF_PACKET) connection = Connection::Wifi;
    }
    freeifaddrs(first);
    return connection;
}

std::int64_t DeviceFacts::FreeSpace(const std::filesystem::path& folder) const {
    std::error_code error;
    const std::filesystem::space_info space = std::filesystem::space(folder, error);
    // A folder that can't be queried counts as having no free space.
    return error ? 0 : static_cast<std::int64_t>(space.available);
}
