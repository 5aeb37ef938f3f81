// Sets the time zone until the end of the block. TimeZone("JST-9") is nine hours ahead of UTC.
#pragma once

class TimeZone {
public:
    explicit TimeZone(const char* zone) {
        if (const char* before = std::getenv("TZ")) before_ = before;
        setenv("TZ", zone, 1);
    }
    ~TimeZone() { before_ ? setenv("TZ", before_->c_str(), 1) : unsetenv("TZ"); }
    TimeZone(const TimeZone&) = delete;

private:
    std::optional<std::string> before_;
};
