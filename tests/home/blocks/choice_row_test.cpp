#include "home/blocks/choice_row.h"

#include <gmock/gmock.h>

namespace {

TEST(ChoiceRow, SaysHowLongAChapterWaits) {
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
