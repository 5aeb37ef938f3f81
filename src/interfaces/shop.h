// The way into the shop, for every screen:
//
//     Shop::Open(Shop::TAB::POINT, [this] { Reload(); });
#pragma once

#include "platform/scene/task.h"

#include <boost/describe/enum.hpp>

namespace Shop {

// The server's web pages use these numbers.
enum class TAB {
    SUBSCRIBE,
    POINT,
    HEART,
    UNLIMITED_TICKET,
    SUBSCRIBE_HISTORY,
    HISTORY,  // of points
    HEART_HISTORY,
    UNLIMITED_HISTORY,
};
BOOST_DESCRIBE_ENUM(TAB, SUBSCRIBE, POINT, HEART, UNLIMITED_TICKET, SUBSCRIBE_HISTORY, HISTORY, HEART_HISTORY,
                    UNLIMITED_HISTORY)

// Upright or on its side, as the screen is. `closed` runs when the reader comes back, whether anything was
// bought or not.
void Open(TAB tab, std::function<void()> closed = {});

Task<> OpenAndWait(TAB tab);  // ends when the reader comes back
// After a story, for a reader who wants another ticket in place of the one that has run out.
// CommonSceneManager::StartScene does it, once the screen has faded in. The home and a title's page are
// filled meanwhile: they call it before they open anything, which the shop would cover.
Task<> ReplaceTicket();

// Tells readers that they have too few hearts for an answer, and asks what they would like to buy. The tab
// that they choose; nothing where they would rather not. `hasBeginnerSet`: the shop has one for them.
Task<std::optional<TAB>> TellOfMissingHearts(int needed, bool hasBeginnerSet = false);

// Stories and things that are sold together for points.
void ShowBundle(int bundleId, std::function<void()> closed = {});

}  // namespace Shop

// What readers are told of tickets that have ended.
namespace TicketNotices {

bool HasNews();  // a ticket has ended, and the reader hasn't been told

// Of each ticket that has ended: once, or whenever a screen opens while the server says so. True: the reader
// wants another one.
enum class Telling { Once, Always };
Task<bool> ShowExpired(Telling when = Telling::Once);

}  // namespace TicketNotices
