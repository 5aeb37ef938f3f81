// The way into the shop, for every screen:
//
//     Shop::Open(Shop::TAB::POINT, [this] { Reload(); });
#pragma once

#include "core/storage/session_data_key.h"
#include "platform/scene/task.h"

#include <boost/describe/enum.hpp>

namespace Shop {

// As the server's pages number them, too.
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

Task<> Visit(TAB tab);  // ends when the reader comes back
// After a story, for a reader who wants another ticket in place of the one that has run out.
Task<> ReplaceTicket();
// The monthly plans with a bonus, for those who have none yet.
void OpenPlanOffer();

// Stories and things that are sold together for points.
void ShowBundle(int bundleId, std::function<void()> closed = {});

}  // namespace Shop

namespace SessionDataKey {
inline constexpr SessionKey<Shop::TAB> SHOP_POPUP_TAB;
}  // namespace SessionDataKey
