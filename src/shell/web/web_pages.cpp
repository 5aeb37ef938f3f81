#include "shell/web/web_pages.h"

#include "platform/log.h"

void WebPages::Open(const std::string& page, std::function<void()> /*close*/) {
    Log::Info("The page {} waits for the web view", page);
}
