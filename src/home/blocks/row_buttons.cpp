/*
 * Decides which buttons a story's row gets, with their texts and prices. One DescribeRow works
 * from the purchase and the price, the other from a choice story's next chapter and its release
 * time. Nothing is carried out here: a button only names its action as a RowTap.
 */
#include "home/blocks/row_buttons.h"

#include "platform/device/date_time.h"
#include "shell/texts/message.h"

namespace {

// The order of the checks matters: a bought story, or one without a price, has the plain label
// even if it is also marked as free.
std::string ReadLabel(const MGstoryDto& story, bool isBought) {
    if (isBought || story.exchangePoint < 1) return Message::Read;
    const bool isFree = story.allStoryFreeFlag == MGstoryDto::ALL_FREE_STORY_TYPE_NORMAL ||
                        story.allStoryFreeFlag == MGstoryDto::ALL_FREE_STORY_TYPE_REWARD;
    return isFree ? Message::AllFreeRead : Message::TrialRead;
}

RowButton ExchangeButton(const MGstoryDto& story, const UserDao& user) {
    RowButton button{.label = fmt::format(Message::ExchangePointText, story.exchangePoint),
                     .tap = RowTap::Exchange};
    const auto sell = [&button](int before, int price) {
        // Both prices are set only for a real reduction. 100 before and 70 now sets them; 100 and
        // 100 leaves them unset.
        if (before > price) button.priceBefore = before, button.price = price;
    };
    // A sale of the story itself goes first. The reader's own time sale is looked at only without
    // one.
    if (story.saleBeforeExchangePoint >= 1)
        sell(story.saleBeforeExchangePoint, story.exchangePoint);
    else if (user.isGstoryTimeSale(story.gstoryId))
        sell(story.baseExchangePoint, user.GetTimeSalePoint(story.gstoryId));
    return button;
}

// Rounds down to whole hours or minutes, but shows at least one minute: 5400 seconds give 1 hour,
// and 30 seconds give 1 minute.
std::string Remaining(std::chrono::seconds left) {
    using namespace std::chrono;
    if (left.count() <= 0) return Message::FreeStoryRemainingNow;
    if (left >= hours(1))
        return fmt::format(Message::FreeStoryRemainingHour, duration_cast<hours>(left).count());
    const auto minutesLeft = std::max<std::int64_t>(1, duration_cast<minutes>(left).count());
    return fmt::format(Message::FreeStoryRemainingMinutes, minutesLeft);
}

}  // namespace

RowButtons DescribeRow(const MGstoryDto& story, const UserDao& user) {
    const bool isBought = user.isGstoryPurchase(story.gstoryId);
    RowButtons buttons;
    // A story that is neither bought nor has a free chapter gets no read button.
    if (isBought || story.freeChapterId != 0)
        buttons.read = RowButton{.label = ReadLabel(story, isBought), .tap = RowTap::GoOn};
    if (!isBought && story.exchangePoint >= 1) buttons.exchange = ExchangeButton(story, user);
    return buttons;
}

RowButtons DescribeRow(const ScenarioChoiceStoryDto& choice) {
    RowButtons buttons{.read = RowButton{Message::ReadFirst, RowTap::Start, choice.firstScenarioId}};
    const auto opens = Dates::Read(choice.nextReleaseTime), now = Dates::Read(choice.nowTime);
    // Without a next chapter, or if either time can't be read, the row has only the button that
    // starts the story.
    if (choice.nextChapterId == 0 || !opens || !now) return buttons;
    buttons.read->tap = RowTap::StartAnew;
    // Both times come from the choice, so the device's clock plays no part.
    buttons.remaining = Remaining(*opens - *now);
    // At the exact release time the chapter already counts as open, which matches Remaining, where
    // 0 seconds means now.
    buttons.exchange = RowButton{fmt::format(Message::ReadChapter, choice.chapterName),
                                 *opens > *now ? RowTap::ReleaseEarly : RowTap::Start, choice.nextScenarioId,
                                 choice.nextChapterId};
    return buttons;
}
