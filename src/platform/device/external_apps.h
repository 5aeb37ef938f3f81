// Opens web pages in the browser, and passes texts to other apps.
#pragma once

#include "platform/device/service.h"

class ExternalApps {
public:
    // Called if no app on this device opens web pages. Set by a layer that has a screen for that.
    static inline RunState<std::function<void()>> onNoBrowser;

    virtual ~ExternalApps() = default;
    // OpenUrl only opens web addresses, because others could open any file or start any app.
    static bool IsWebAddress(std::string_view url);
    // Opens the browser. False if that fails. Without a window it does nothing and returns true.
    virtual bool OpenUrl(const std::string& url);
    // Offers the text to other apps. False if this device has no such menu; then the text is in the
    // clipboard.
    virtual bool Share(const std::string& text, const std::string& url);
    virtual void Copy(const std::string& text);  // to the clipboard
};
