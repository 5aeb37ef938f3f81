// The ways out of the app.
#pragma once

#include "platform/device/service.h"

class ExternalApps {
public:
    // That no app here opens pages of the web: bound by a layer that has a screen for that.
    static inline RunState<std::function<void()>> onNoBrowser;

    virtual ~ExternalApps() = default;
    // In the browser. Only addresses of the web: others could open any file and start any app.
    static bool IsOfTheWeb(std::string_view url);
    // False: nothing has opened. Without a window nothing does either, but all goes on as if it had.
    virtual bool OpenUrl(const std::string& url);
    // Offers it to other apps. False: there are none to choose from, and it went to the clipboard.
    virtual bool Share(const std::string& text, const std::string& url);
    virtual void Copy(const std::string& text);  // to the clipboard
};
