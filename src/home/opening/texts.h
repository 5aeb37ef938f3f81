// Texts of the popups and panels that open with the home.
#pragma once

#include "shell/texts/message.h"

namespace Message {

// The reader got items for points of the Google Play store.
inline constexpr char PlayPointsItemGetPopup[] =
    "Google Play Pointsで\n交換したアイテムを付与しました。\n\n獲得履歴はショップ＞履歴から確認できます。";
// A monthly plan was renewed. {0} is the number of its current month.
inline constexpr char VipUpdate[] = "月額プランが継続されました\n(継続{0}ヶ月目)";
// {0} is a character, {1} the points that the reader got with them.
inline constexpr char ScoreClearLabel[] = "{0}のカレpt【{1}】";
// {0} is the story, {1} the points.
inline constexpr char ScoreClearCaption[] = "『{0}』を読んで、\nカレptが【{1}】上がりました";
inline constexpr char ScoreClearStatus[] = "読了";  // the story is finished
// For the server's log.
inline constexpr char TapReadNextStoryFromHome[] = "TAP_READ_NEXT_STORY_HOME : gstory_id={0}";

}  // namespace Message
