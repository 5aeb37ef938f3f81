// Loads the id under which the server sells a story.
#pragma once

#include "core/json/record.h"
#include "shell/calls/common_web_request.h"

namespace ExchangeItemIds {

// Returns 0 after a failure, which is shown to the reader.
inline Task<int> OfStory(int gstoryId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_EXCHANGE_ITEM_ID, {{"m_gstory_id", gstoryId}});
    int item = 0;
    if (data) Json::Reader(*data, "exchange item of a story").Optional("m_gstory_id").Into(item);
    co_return item;
}

}  // namespace ExchangeItemIds
