/*
 * Keeps a registry of settings by name and fills them from a JSON file. Each setting enters itself
 * on construction; Load looks up the file's keys there and lets each setting convert its own
 * value.
 */
#include "core/settings.h"

#include "platform/files/files.h"

namespace {
// Created on first use, so settings at namespace scope in other source files can register in any
// initialization order.
std::map<std::string, SettingBase*, std::less<>>& All() {
    static std::map<std::string, SettingBase*, std::less<>> all;
    return all;
}
}  // namespace

// Stores a bare pointer that is never removed, so a setting must outlive every Load.
SettingBase::SettingBase(std::string name) { All().emplace(std::move(name), this); }

std::optional<std::string> Settings::Load(const std::filesystem::path& file, UnknownKeys unknown) {
    std::error_code unreadable;
    const auto text = Files::Read(file, unreadable);
    if (!text)
        return fmt::format("{} {}", unreadable ? "can't read the settings file" : "there is no settings file",
                           file.string());
    boost::system::error_code error;
    const boost::json::value content = boost::json::parse(*text, error);
    if (error || !content.is_object()) return fmt::format("{} isn't a JSON object", file.string());
    // Values apply one by one: after an error, settings before the bad key keep their new values.
    for (const auto& [name, value] : content.get_object()) {
        const auto setting = All().find(name);
        if (setting == All().end() && unknown == UnknownKeys::Ignore) continue;
        if (setting == All().end())
            return fmt::format("{}: unknown setting \"{}\"; the README lists the settings", file.string(),
                               std::string_view(name));
        if (!setting->second->Read(value))
            return fmt::format("{}: \"{}\" must be {}", file.string(), std::string_view(name),
                               setting->second->Kind());
    }
    return std::nullopt;
}
