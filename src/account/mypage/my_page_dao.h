// What the server last said for the menu. The dates of news and campaigns, which the header and the footer
// show, too, go to where those look. Main thread only.
#pragma once

#include "core/device/tc_qlink_utility.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct MyPageDao {
    struct Link {
        std::string image, url;  // addresses, empty where there is none
    };

    static Task<> Using();  // where that fails, what was there stays

    std::string enquateDate = "0";  // of the newest survey; "0": none
    int enquateCount = 0;           // that the reader can still answer
    Link line, site, twitter;
};
inline ReaderState<MyPageDao> myPage;

// The picture below the menu that leads to another app.
namespace AdvDao {
Task<Tacet::TcQLinkBanner> Using();
}
