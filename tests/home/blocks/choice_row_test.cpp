/*
 * Gives RowButtonsFor one release time per case, with the present fixed at noon on 1 May, and
 * compares the waiting text and the buttons' actions.
 */
#include "home/blocks/choice_row.h"

#include <gmock/gmock.h>

using namespace StoryTap;

namespace {

TEST(ChoiceRow, ShowsTheTimeUntilTheNextChapter) {
    // From noon to 15:00 the next day is 24 + 3 = 27 hours. Less than an hour is given in minutes,
    // and 20 seconds are rounded up to one. A date of zeros means that no chapter follows.
    const struct {
        const char *opens, *remaining;
        StoryAction first, next;  // the buttons' actions; Nothing if there is no button
    } cases[] = {
        {"2024-05-02 15:00:00", "あと27時間", Restart{1}, ReleaseEarly{3}},
        {"2024-05-01 12:40:00", "あと40分", Restart{1}, ReleaseEarly{3}},
        {"2024-05-01 12:00:20", "あと1分", Restart{1}, ReleaseEarly{3}},
        {"2024-05-01 12:00:00", "今スグ読めます！", Restart{1}, Start{2}},
        {"0000-00-00 00:00:00", "", Start{1}, Nothing{}},
    };
    for (const auto& [opens, remaining, first, next] : cases) {
        ScenarioChoiceStoryDto choice;
        choice.nowTime = "2024-05-01 12:00:00";
        choice.nextReleaseTime = opens;
        choice.firstScenarioId = 1;
        choice.nextScenarioId = 2;
        choice.nextChapterId = 3;
        choice.chapterName = "第3話";
        const RowButtons buttons = RowButtonsFor(choice);
        EXPECT_EQ(buttons.waitOrSaleText, remaining);
        EXPECT_EQ(buttons.readButton->action, first) << opens;
        EXPECT_EQ(buttons.exchangeButton.has_value(), DoesSomething(next)) << opens;
        // Without a second button there is no label or action to read.
        if (!buttons.exchangeButton) continue;
        EXPECT_EQ(buttons.exchangeButton->label, "第3話を無料で読む");
        EXPECT_EQ(buttons.exchangeButton->action, next) << opens;
    }
}

}  // namespace
