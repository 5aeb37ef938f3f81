// A browser for tests. It records the pages that the app opens.
#pragma once

#include "platform/device/external_apps.h"

struct Browser : ExternalApps {
    static inline RunState<std::vector<std::string>> pages;
    static inline RunState<bool> isInstalled{true};  // false: OpenUrl fails

    static void Install() { SetService<ExternalApps>(std::make_unique<Browser>()); }
    bool OpenUrl(const std::string& url) override {
        pages->push_back(url);
        return isInstalled;
    }
};
