// Values that a settings file can replace. Each has the same name in the file and in the code.
#pragma once

#include "platform/run_state.h"

class SettingBase {
public:
    virtual bool Read(const boost::json::value& value) = 0;  // sets the value; false if the type is wrong
    virtual std::string_view Kind() const = 0;               // what the value must be, such as "a text"
    SettingBase(const SettingBase&) = delete;

protected:
    explicit SettingBase(std::string name);
    ~SettingBase() = default;
};

// Declare settings at namespace scope. When the app restarts, a setting has its default again until
// Settings::Load reads a file. Main thread only.
template <class T>
class Setting final : public SettingBase {
public:
    Setting(std::string name, T value) : SettingBase(std::move(name)), value_(std::move(value)) {}

    Setting& operator=(T value) {
        value_ = std::move(value);
        return *this;
    }
    const T& Get() { return value_; }
    operator const T&() { return value_; }  // NOLINT: implicit on purpose

    bool Read(const boost::json::value& value) override {
        auto read = boost::json::try_value_to<T>(value);
        if (read) value_ = std::move(*read);
        return read.has_value();
    }
    std::string_view Kind() const override {
        if (std::is_same_v<T, bool>) return "true or false";
        if (std::is_same_v<T, int>) return "a whole number";
        return std::is_same_v<T, std::string> ? "a text" : "a list of texts";
    }

private:
    RunState<T> value_;
};

namespace Settings {

// How Load treats keys that aren't settings. Ignore them only if other programs use the file, too. Otherwise
// they are mistakes.
enum class UnknownKeys { Reject, Ignore };

// Sets the values that the file, a JSON object, contains. Returns an error message if that fails.
[[nodiscard]] std::optional<std::string> Load(const std::filesystem::path& file,
                                              UnknownKeys unknown = UnknownKeys::Reject);

}  // namespace Settings
