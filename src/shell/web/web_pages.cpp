#include "shell/web/web_pages.h"

#include "platform/log.h"

bool WebPages::Open(const std::string& page, std::function<void()> /*close*/) {
    Log::Info("The page {} waits for the web view", page);
    return false;
}
