// Collects the warnings and errors that are logged during a journey.
#pragma once

#include <mutex>

#include "platform/log.h"

class WarningCollector {
public:
    WarningCollector()
        : listener_(Log::AddListener([this](Log::Level level, std::string_view text) {
              if (level == Log::Level::Info) return;
              std::lock_guard lock(mutex_);
              warnings_ += fmt::format("  {}\n", text);
          })) {}
    ~WarningCollector() { Log::RemoveListener(listener_); }
    WarningCollector(const WarningCollector&) = delete;

    std::string Take() {  // returns the warnings since the last call
        std::lock_guard lock(mutex_);
        return std::exchange(warnings_, {});
    }

private:
    std::mutex mutex_;  // any thread may log
    std::string warnings_;
    int listener_;
};
