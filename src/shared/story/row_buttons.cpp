/*
 * Turns a story's price, its free chapter and the reader's purchases into labels and actions,
 * without touching a layout. RowButtonsFor holds the general rules. RowButtonsInMixedList builds
 * on it, leaving some types without buttons and giving web stories their own.
 */
#include "shared/story/row_buttons.h"

#include "shell/texts/message.h"

namespace {

std::string ReadLabel(const MGstoryDto& story, bool isBought) {
    if (isBought || story.exchangePoint < 1) return Message::Read;
    return story.AreAllChaptersFree() ? Message::AllFreeRead : Message::TrialRead;
}

RowButton ExchangeButton(const MGstoryDto& story, const UserDao& user) {
    RowButton button{.label = fmt::format(Message::ExchangePointText, story.exchangePoint),
                     .action = StoryTap::ExchangeStory{story.gstoryId}};
    // Sets the sale prices only if the price really drops: 100 before and 80 now fills both, while
    // 80 and 80 leaves both at 0, which means no sale.
    const auto sell = [&button](int before, int price) {
        if (before > price) button.priceBefore = before, button.price = price;
    };
    // The catalogue's own sale wins. The reader's time sale is only looked up without one.
    if (story.saleBeforeExchangePoint >= 1)
        sell(story.saleBeforeExchangePoint, story.exchangePoint);
    else if (user.isGstoryTimeSale(story.gstoryId))
        sell(story.baseExchangePoint, user.GetTimeSalePoint(story.gstoryId));
    return button;
}

}  // namespace

RowButton WebStoryButton(const MGstoryDto& story) {
    return {.label = Message::WebLimited, .action = StoryTap::OpenWebStory{story.link}};
}

const char* WebStoryLabel(const std::string& name) {
    const bool isPassportStory = name.find("テセラ") != name.npos;
    return isPassportStory ? Message::ExchangeBrightmoorPassportStory : Message::ReadWebStory;
}

// An unbought story for 50 points with a free chapter gets both buttons, a bought one only the
// read button. Unbought, with no price and no free chapter, it gets none.
RowButtons RowButtonsFor(const MGstoryDto& story, const UserDao& user) {
    const bool isBought = user.isGstoryPurchase(story.gstoryId);
    RowButtons buttons;
    if (isBought || story.freeChapterId != 0)
        buttons.readButton = RowButton{.label = ReadLabel(story, isBought), .action = StoryTap::Continue{}};
    if (!isBought && story.exchangePoint >= 1) buttons.exchangeButton = ExchangeButton(story, user);
    return buttons;
}

bool HasRowButtons(const MGstoryDto& story) {
    return story.storyType != MGstoryDao::TYPE_COMPLETE && !story.OpensOverTime();
}

RowButtons RowButtonsInMixedList(const MGstoryDto& story, const UserDao& user) {
    if (!HasRowButtons(story)) return {};
    RowButtons buttons = RowButtonsFor(story, user);
    if (story.storyType == MGstoryDao::TYPE_WEB) buttons.exchangeButton = WebStoryButton(story);
    return buttons;
}
