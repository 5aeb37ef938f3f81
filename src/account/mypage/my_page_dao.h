// The latest data for the menu. News and campaigns are stored elsewhere, because the header and the footer
// also use them. Main thread only.
#pragma once

#include "core/device/tc_qlink_utility.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct MyPageDao {
    // A button that leads to one of the service's other pages.
    struct Link {
        std::string image, url;  // `image`: URL of the button's picture; `url`: the page to open
    };

    static Task<> Using();  // loads the data; if the call fails, the old data stays

    std::string enquateDate = "0";  // date of the newest survey; "0" if there is none
    int enquateCount = 0;           // surveys that the reader can still answer
    Link line, site, twitter;
};
inline ReaderState<MyPageDao> myPage;

// Loads the banner below the menu, which advertises another app.
namespace AdvDao {
Task<Tacet::TcQLinkBanner> Using();
}
