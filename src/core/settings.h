// Values that a settings file can replace, each under the name that the code gives it.
#pragma once

#include "platform/run_state.h"

class SettingBase {
public:
    virtual bool Read(const boost::json::value& value) = 0;  // false: not this kind of value
    SettingBase(const SettingBase&) = delete;

protected:
    explicit SettingBase(std::string name);
    ~SettingBase() = default;
};

// Declare it at namespace scope. It holds for one run of the app, and is read on the main thread.
template <class T>
class Setting final : public SettingBase {
public:
    Setting(std::string name, T value) : SettingBase(std::move(name)), value_(std::move(value)) {}

    Setting& operator=(T value) {
        value_ = std::move(value);
        return *this;
    }
    const T& Get() { return value_; }
    operator const T&() { return value_; }  // NOLINT: reads as the value itself

    bool Read(const boost::json::value& value) override {
        auto read = boost::json::try_value_to<T>(value);
        if (read) value_ = std::move(*read);
        return read.has_value();
    }

private:
    RunState<T> value_;
};

namespace Settings {

// What this program doesn't know is a mistake, unless the file is another one's, too.
enum class UnknownKeys { Reject, Ignore };

// Takes over what the file, a JSON object, says. Returns what is wrong with it, if anything.
[[nodiscard]] std::optional<std::string> Load(const std::filesystem::path& file,
                                              UnknownKeys unknown = UnknownKeys::Reject);

}  // namespace Settings
