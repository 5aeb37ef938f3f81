/*
 * Turns a story's release times into its buttons. The read button is always there; the waiting
 * text and the button for the next chapter need a next chapter and two valid times.
 */
#include "home/blocks/choice_row.h"

#include "platform/device/date_time.h"
#include "shell/texts/message.h"

namespace {

std::string Remaining(std::chrono::seconds left) {
    using namespace std::chrono;
    if (left.count() <= 0) return Message::FreeStoryRemainingNow;
    // Whole hours are rounded down: 7199 seconds show 1 hour and 3599 show 59 minutes. Below one
    // minute, the text stays at 1 minute.
    if (left >= hours(1))
        return fmt::format(Message::FreeStoryRemainingHour, duration_cast<hours>(left).count());
    const auto minutesLeft = std::max<std::int64_t>(1, duration_cast<minutes>(left).count());
    return fmt::format(Message::FreeStoryRemainingMinutes, minutesLeft);
}

}  // namespace

RowButtons RowButtonsFor(const ScenarioChoiceStoryDto& choice) {
    RowButtons buttons{.readButton = RowButton{Message::ReadFirst, StoryTap::Start{choice.firstScenarioId}}};
    const auto opens = Dates::Parse(choice.nextReleaseTime), now = Dates::Parse(choice.nowTime);
    if (choice.nextChapterId == 0 || !opens || !now) return buttons;
    buttons.readButton->action = StoryTap::Restart{choice.firstScenarioId};
    buttons.waitOrSaleText = Remaining(*opens - *now);
    buttons.exchangeButton = RowButton{fmt::format(Message::ReadChapter, choice.chapterName),
                                       StoryTap::Start{choice.nextScenarioId}};
    // Equal times count as open, which matches the text Remaining returns for zero seconds.
    if (*opens > *now) buttons.exchangeButton->action = StoryTap::ReleaseEarly{choice.nextChapterId};
    return buttons;
}
