// The ways out of the app.
#pragma once

#include "platform/device/service.h"

class Exits {
public:
    virtual ~Exits() = default;
    // In the browser, or whatever the system has for such an address. Only where the app has a window.
    virtual void OpenUrl(const std::string& url);
    // Offers it to other apps; here it goes to the clipboard.
    virtual void Share(const std::string& text, const std::string& url);
    virtual void Copy(const std::string& text);  // to the clipboard
};
