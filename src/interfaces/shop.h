// Opens the shop from any screen:
//
//     Shop::Open(Shop::TAB::POINT, [this] { Reload(); });
#pragma once

#include "platform/scene/task.h"

#include <boost/describe/enum.hpp>

namespace Shop {

// The shop's tabs: what it sells, and the history of each kind.
enum class TAB {
    SUBSCRIBE,  // monthly plans
    POINT,
    HEART,
    UNLIMITED_TICKET,
    SUBSCRIBE_HISTORY,
    HISTORY,  // history of points
    HEART_HISTORY,
    UNLIMITED_HISTORY,
};
BOOST_DESCRIBE_ENUM(TAB, SUBSCRIBE, POINT, HEART, UNLIMITED_TICKET, SUBSCRIBE_HISTORY, HISTORY, HEART_HISTORY,
                    UNLIMITED_HISTORY)

// `closed` is called when the reader returns, whether or not they bought something.
void Open(TAB tab, std::function<void()> closed = {});

Task<> OpenAndWait(TAB tab);  // ends when the reader returns
// Opens the shop after a story, if the reader's ticket has ended and they wanted another one.
// CommonSceneManager::StartScene calls it once the screen has faded in. The home and a title's page call it
// themselves, before they open any popups, because the shop would cover those.
Task<> OpenForNewTicket();

// Tells the reader that they have too few hearts for an answer, and asks what to buy. Returns the tab that
// they choose, or nullopt if they decline. `hasBeginnerSet`: the shop has an offer for beginners.
Task<std::optional<TAB>> AskToBuyHearts(int needed, bool hasBeginnerSet = false);

// Offers a bundle: stories and items that are sold together for points.
void ShowBundle(int bundleId, std::function<void()> closed = {});

}  // namespace Shop

namespace TicketNotices {

bool HasExpiredTicket();  // true if a ticket has ended, and the reader hasn't been told

// How often to tell the reader that a ticket has ended. Once: once for each ticket. Always: at every call for
// as long as the server reports it.
enum class Frequency { Once, Always };
// Tells the reader which tickets have ended. Returns true if they want another one.
Task<bool> ShowExpired(Frequency when = Frequency::Once);

}  // namespace TicketNotices
