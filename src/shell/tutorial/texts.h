// Texts of the balloons that explain the home.
#pragma once

namespace Message {

// Explains the button for the reader's room.
inline constexpr char TutorialMessage3[] =
    "[ce5396]VIPルーム[0e1438]では、\n彼とふたりきりの時間を過ごせます♪";
// Explains the tab with free stories.
inline constexpr char TutorialMessage14[] = "[ce5396]無料[0e1438]で読めるストーリーは、\nこちらにあります♪";
// Points out an offer for beginners in the shop.
inline constexpr char TutorialMessage26[] =
    "[0e1438]はじめての方だけの\n[ce5396]おトクなセット[0e1438]があります☆\nこちらからどうぞ。";
// Explains the bookshelf.
inline constexpr char TutorialMessage28[] =
    "[0e1438]読んだストーリーは、\n[ce5396]本棚[0e1438]からいつでも続きを読めます♪";
// Points out the character of the day.
inline constexpr char TutorialMessage29[] =
    "[0e1438]新しい彼との出会いが待っています。\n[ce5396]タップ[0e1438]して会いに行きましょう♪";

}  // namespace Message
