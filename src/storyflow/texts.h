// Texts of the offers after a chapter.
#pragma once

// clang-format off
namespace Message {

// Panels
inline constexpr char NextStoryPurchaseMessage[] = "を読み終えました";  // "was read", after the story's name
inline constexpr char NextStoryPurchaseButton[] = "{0}を購入（{1}pt）";  // buy the chapter {0} for {1} points
inline constexpr char NextStoryPurchaseButton2[] = "続けて{0}を読む";  // read the chapter {0}, which the reader owns
inline constexpr char NextStoryButton[] = "続きを読む";  // read the next part
inline constexpr char NextChapterPlayPopupButton[] = "続きを無料で読む";  // read the next part for free
inline constexpr char NextChapterPlayPopupMessage[] = "\n          {0}を読み終えました";  // {0} was read
inline constexpr char ReadButtonMessage[] = "[ffffff]無料で1話読む[-]";  // read a chapter for free
inline constexpr char ReviewMessage[] = "このストーリーに★をつけよう！";  // asks for a rating
inline constexpr char ReviewWriteLabel[] = "このストーリーのよかったところをコメントで共有";  // asks for a comment
// The comment can also be written later.
inline constexpr char ReviewWriteNoteLabel[] = "（★を付けておくと、後からでもコメント投稿できます）";
inline constexpr char ReviewCloseButton[] = "コメントを書かずに終了";
inline constexpr char ReviewWriteButton[] = "コメント投稿へ";
inline constexpr char RatingMessage[] = "ありがとうございました。";  // thanks for the rating
inline constexpr char RecommendDetailButton[] = "詳細をみる";
// Stories like those that the reader read last.
inline constexpr char RecommendPopupMessage[] = "[000000]最近読んだストーリーからおすすめ[-]";
inline constexpr char RecommendFreeStoryMessage[] = "おすすめ全話無料ストーリー";
inline constexpr char WebConfirmButton[] = "続きをウェブで読む";  // read on in the browser
// The next two are for the server's log.
inline constexpr char TapRecommendFreeStory[] = "TAP_RECOMMEND_FREE_STORY : gstory_id={0}";
inline constexpr char TapReadNextStory[] = "TAP_READ_NEXT_STORY : gstory_id={0}";

// Buying the rest of a story
inline constexpr char StoryClearPopupMessage2[] = "\n          {0}を読み終えました";  // {0} was read
inline constexpr char AllPurchaseLabel[] = "全話購入\n({0}pt)";
inline constexpr char ChapterPurchaseLabel[] = "{0}を購入\n({1}pt)";  // buy the chapter {0}
inline constexpr char ChapterNoPurchaseLabel[] = "{0}を購入";  // buy the chapter {0}; shown if it isn't sold by itself
inline constexpr char RegCourseLabel[] = "月額プランに入会";  // take a monthly plan
inline constexpr char TimeSaleAfterPoint[] = "→ {0}pt";  // price during the sale
inline constexpr char TimeSaleBeforePoint[] = "{0}pt";
inline constexpr char TimeSaleLabel[] = "今だけ！";  // "only now"

// Asks whether to buy all choices of a story for {0} hearts.
inline constexpr char AllChoiceExchangePopupMessage[] = "ストーリー内、全ての選択肢を\n[b]「{0}ハート」[/b]で交換します。";
// Bought choices can be read again at any time. Buying them gives no points for the special ending, but
// choosing them does.
inline constexpr char AllChoiceExchangePopupCoution[] = "※交換後はいつでも読み返せる保存版となります\n※一括交換した時点では好感度は溜まりません。\n選択肢を選んで特別なエンドを目指そう♪";

}  // namespace Message
