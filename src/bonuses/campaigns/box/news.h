// What is new in the present box: the server's dates against those that the reader has seen. They compare as
// texts; one that isn't there is older than all.
#pragma once

namespace PresentNews {

bool IsNew(const std::string& date, std::string_view seenKey);
void MarkSeen(std::string_view seenKey, const std::string& date);  // from now on it is seen
std::string KeyOfTitle(int titleId);                               // for its newest item

bool IsAnythingNew();  // since the box was open
bool HasNewCoupon();

}  // namespace PresentNews
