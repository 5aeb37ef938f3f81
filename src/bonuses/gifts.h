// Stories for friends.
#pragma once

namespace Gifts {

struct Story {
    int exchangeItemId = 0;
    std::string title, name;
};
// The reader names the friend, sees what it costs, and sends it. It waits in the friend's gift box.
void Give(Story story);

}  // namespace Gifts
