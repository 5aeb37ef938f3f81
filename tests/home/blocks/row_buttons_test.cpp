#include "home/blocks/row_buttons.h"

#include <gmock/gmock.h>

namespace {

TEST(RowButtons, SayWhatTheStoryCosts) {
    UserDao reader, owner;
    owner.purchaseGstoryList.Add(1);
    UTimeSaleDto sale;
    sale.gstoryId = 1;
    sale.salePoint = 250;
    UserDao invited;
    invited.timeSaleGstoryList = {sale};
    const struct {
        const UserDao& user;
        int freeChapter, price, before, base, allFree;
        const char *read, *exchange;  // "" for none
        int priceBefore, priceNow;
    } cases[] = {
        {owner, 0, 300, 0, 0, 0, "読む", "", 0, 0},
        {reader, 5, 300, 0, 0, 0, "試し読み", "300pt", 0, 0},
        {reader, 5, 300, 0, 0, 2, "無料で全話読む", "300pt", 0, 0},
        {reader, 5, 0, 0, 0, 0, "読む", "", 0, 0},
        {reader, 0, 0, 0, 0, 0, "", "", 0, 0},
        {reader, 0, 300, 500, 0, 0, "", "300pt", 500, 300},
        {reader, 0, 300, 300, 0, 0, "", "300pt", 0, 0},
        {invited, 0, 400, 0, 400, 0, "", "400pt", 400, 250},
    };
    for (const auto& [user, freeChapter, price, before, base, allFree, read, exchange, priceBefore,
                      priceNow] : cases) {
        SCOPED_TRACE(fmt::format("{} {} {} {}", read, exchange, before, base));
        MGstoryDto story;
        story.gstoryId = 1;
        story.freeChapterId = freeChapter;
        story.exchangePoint = price;
        story.saleBeforeExchangePoint = before;
        story.baseExchangePoint = base;
        story.allStoryFreeFlag = allFree;
        const RowButtons buttons = DescribeRow(story, user);
        EXPECT_EQ(buttons.read.value_or(RowButton{}).label, read);
        const RowButton offer = buttons.exchange.value_or(RowButton{});
        EXPECT_EQ(offer.label, exchange);
        EXPECT_EQ(offer.priceBefore, priceBefore);
        EXPECT_EQ(offer.price, priceNow);
    }
}

TEST(RowButtons, SayHowLongAChapterWaits) {
    const struct {
        const char *opens, *remaining;
        RowTap first, next;
    } cases[] = {
        {"2024-05-02 15:00:00", "あと27時間", RowTap::StartAnew, RowTap::ReleaseEarly},
        {"2024-05-01 12:40:00", "あと40分", RowTap::StartAnew, RowTap::ReleaseEarly},
        {"2024-05-01 12:00:20", "あと1分", RowTap::StartAnew, RowTap::ReleaseEarly},
        {"2024-05-01 12:00:00", "今スグ読めます！", RowTap::StartAnew, RowTap::Start},
        {"0000-00-00 00:00:00", "", RowTap::Start, RowTap::GoOn},
    };
    for (const auto& [opens, remaining, first, next] : cases) {
        ScenarioChoiceStoryDto choice;
        choice.nowTime = "2024-05-01 12:00:00";
        choice.nextReleaseTime = opens;
        choice.nextChapterId = 3;
        choice.chapterName = "第3話";
        const RowButtons buttons = DescribeRow(choice);
        EXPECT_EQ(buttons.remaining, remaining);
        EXPECT_EQ(buttons.read->tap, first) << opens;
        EXPECT_EQ(buttons.exchange.has_value(), next != RowTap::GoOn) << opens;
        if (!buttons.exchange) continue;
        EXPECT_EQ(buttons.exchange->label, "第3話を無料で読む");
        EXPECT_EQ(buttons.exchange->tap, next) << opens;
        EXPECT_EQ(buttons.exchange->chapterId, 3);
    }
}

}  // namespace
