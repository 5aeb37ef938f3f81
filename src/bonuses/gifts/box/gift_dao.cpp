#include "bonuses/gifts/box/gift_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/spend.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

namespace {

constexpr char kIds[] = "u_stock_id";

ReaderState<std::vector<GiftDto>> inBox;  // the listed gifts, for replies that omit the list

GiftDao Read(const Json::Value& data, const std::vector<int>& wanted = {}) {
    GiftDao box;
    Json::Reader reply(data, "gift box");
    reply.Nullable("gifts_acquired_status").Into(box.giftsAcquiredStatus);
    reply.Nullable("acquired_points_count").Into(box.acquiredPointsCount);
    reply.Nullable("acquired_hearts_count").Into(box.acquiredHeartsCount);
    if (reply.Has("gift_box_list"))
        inBox = Json::ValidRecords<GiftDto>(data, "gift_box_list");
    else if (box.giftsAcquiredStatus == GiftDao::ReturnStatus::ACQUIRED_SUCCESS)
        std::erase_if(*inBox, [&](const GiftDto& gift) { return std::ranges::count(wanted, gift.uStockId); });
    box.giftBoxPopupList = inBox;
    return box;
}

Task<std::optional<GiftDao>> List() {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE, {{kIds, ""}});
    co_return data ? std::optional(Read(*data)) : std::nullopt;
}

}  // namespace

Task<std::optional<GiftDao>> GiftDao::Using(std::vector<int> stockIds) {
    if (stockIds.empty()) co_return co_await List();
    const int points = User().TotalPoint(), hearts = User().Heart();
    GiftDao box;  // only used if the reply is lost: the box's contents after the call
    // The call went through if any of the gifts is gone. Others may remain: the server refuses expired gifts.
    const auto find = [&](const Json::Value& data) {
        box = Read(data);
        const auto& left = box.giftBoxPopupList;
        return PaymentCheck::PaidIf(std::ranges::any_of(
            stockIds, [&](int id) { return std::ranges::count(left, id, &GiftDto::uStockId) == 0; }));
    };
    const PaymentCheck proof{CairnConfig::API_GIFT_BOX_STOCK_RECEIVE, {{kIds, ""}}, find};
    const Payment received =
        co_await CommonWebRequest::Spend(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE,
                                         {{kIds, fmt::format("{}", fmt::join(stockIds, ","))}}, proof);
    if (!received) co_return std::nullopt;
    if (received.data) co_return Read(*received.data, stockIds);
    // The reply was lost, so calculate the amounts from the change of the balances.
    box.giftsAcquiredStatus = ReturnStatus::ACQUIRED_SUCCESS;
    box.acquiredPointsCount = User().TotalPoint() - points;
    box.acquiredHeartsCount = User().Heart() - hearts;
    co_return box;
}
