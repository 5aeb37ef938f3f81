// Texts of the screens that play stories.
#pragma once

// clang-format off
namespace Message {

inline constexpr char ReaderMusicOn[] = "音楽：オン";
inline constexpr char ReaderMusicOff[] = "音楽：オフ";

// What a story has unlocked
inline constexpr char NoticeMovie[] = "新しい動画が見られます";
inline constexpr char NoticePicture[] = "新しいイラストが見られます";
inline constexpr char NoticeStory[] = "新しい物語が読めます";
inline constexpr char NoticeVoice[] = "新しい声が聞けます";

inline constexpr char ComicStoryPopup[] = "Continue?\n(Story will close after final episode.)";

// Tell the reader from where they can continue after leaving
inline constexpr char ChatGoesOnHere[] = "次は、ここから読めます。";
inline constexpr char ChatGoesOnAtQuestion[] = "次は、最初の質問から読めます。";
inline constexpr char ChapterIsRead[] = "この話は、読み終わっています。";

// Answers that cost hearts
inline constexpr char CouponBalloonLabel[] = "クーポン対象";  // a coupon is valid for the answer
inline constexpr char SaleBalloonLabel[] = "SALE中！\n{0} → {1}";  // {0}, {1}: old and new price
inline constexpr char SelectPay_HeartEnd_Message[] = "{0}まで 好感度あと{1}点";  // {1}: points that the ending {0} still needs
// Explains that some answers cost hearts.
inline constexpr char SelectPay_Tutorial_Discription[] = "こちらは♡を使って\n彼との恋の行方を選べる\n特別な選択肢です♪";
// Explains the points that the special ending still needs.
inline constexpr char SelectPay_Tutorial_Score[] = "特別なエンドまでの残りの好感度が表示されます。\nあなただけの恋の結末を目指しましょう♪";
// Explains that the reader gets hearts for the first answer.
inline constexpr char SelectPay_Tutorial_AddHeart[] = "今回は特別に♡をプレゼントします！\n早速、選んでみましょう！";

inline constexpr char MenuBar_Tutorial_Discription[] = "ストーリー操作は\nこちら";

}  // namespace Message
