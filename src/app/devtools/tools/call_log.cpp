/*
 * Collects the log lines that begin with the debug header and returns them as one text. Start
 * creates a new collector, which registers as a listener of the log and removes itself when it is
 * destroyed. Lines may arrive on any thread, so a mutex guards the list.
 */
#include "app/devtools/tools/call_log.h"

#include <deque>
#include <mutex>

#include "core/net/tc_config.h"
#include "platform/log.h"
#include "platform/run_state.h"

namespace {

class Notes {
public:
    // listener_ is declared last, so the mutex and the list already exist when the first line can
    // arrive.
    Notes() : listener_(Log::AddListener([this](Log::Level, std::string_view text) { Take(text); })) {}
    ~Notes() { Log::RemoveListener(listener_); }
    // The listener keeps `this`, so a copy would not be registered itself.
    Notes(const Notes&) = delete;
    Notes& operator=(const Notes&) = delete;

    std::string Text() {
        const std::lock_guard lock(mutex_);
        return fmt::format("{}", fmt::join(lines_, "\n"));
    }

private:
    void Take(std::string_view text) {
        constexpr std::size_t kMost = 90;
        constexpr std::string_view kHeader = Tacet::Core::TcConfig::TACET_DEBUG_LOG_HEADER;
        if (!text.starts_with(kHeader)) return;
        const std::lock_guard lock(mutex_);
        const std::string_view line = text.substr(kHeader.size());
        // An empty line between two calls.
        lines_.push_front(fmt::format("{}{}", line, line.starts_with("URL") ? "\n" : ""));
        // The oldest line is at the back: the 91st line pushes it out.
        if (lines_.size() > kMost) lines_.pop_back();
    }

    std::mutex mutex_;  // any thread may log
    std::deque<std::string> lines_;
    int listener_;
};
RunState<std::unique_ptr<Notes>> notes;

}  // namespace

void CallLog::Start() { notes = std::make_unique<Notes>(); }

std::string CallLog::Text() { return *notes ? (*notes)->Text() : ""; }
