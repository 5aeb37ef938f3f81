/*
 * Checks which buttons RowButtonsFor gives a story, with their labels and prices, for three
 * readers: one who owns the story, one with no purchases and one with a time sale. Each case fills
 * a new story from one table row and compares both buttons.
 */
#include "shared/story/row_buttons.h"

#include <gmock/gmock.h>

namespace {

TEST(RowButtons, ShowWhetherTheStoryCanBeReadAndItsPrice) {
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
        const char *read, *exchange;  // labels of the two buttons; "" if there is none
        // Both stay 0 unless the price is reduced: 500 before and 300 now gives 500 and 300, but
        // 300 before and 300 now is no sale. For the invited reader the label keeps the 400
        // points, while the offer goes from 400 to 250.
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
        const RowButtons buttons = RowButtonsFor(story, user);
        // A missing button becomes an empty RowButton, so "" in the table means that there must be
        // none.
        EXPECT_EQ(buttons.readButton.value_or(RowButton{}).label, read);
        const RowButton offer = buttons.exchangeButton.value_or(RowButton{});
        EXPECT_EQ(offer.label, exchange);
        EXPECT_EQ(offer.priceBefore, priceBefore);
        EXPECT_EQ(offer.price, priceNow);
    }
}

}  // namespace
