// Texts of the offers after a chapter.
#pragma once

// clang-format off
namespace Message {

// Panels
inline constexpr char NextStoryPurchaseMessage[] = "を読み終えました";
inline constexpr char NextStoryPurchaseButton[] = "{0}を購入（{1}pt）";
inline constexpr char NextStoryPurchaseButton2[] = "続けて{0}を読む";
inline constexpr char NextStoryButton[] = "続きを読む";
inline constexpr char NextChapterPlayPopupButton[] = "続きを無料で読む";
inline constexpr char NextChapterPlayPopupMessage[] = "\n          {0}を読み終えました";
inline constexpr char ReadButtonMessage[] = "[ffffff]無料で1話読む[-]";
inline constexpr char ReviewMessage[] = "このストーリーに★をつけよう！";
inline constexpr char ReviewWriteLabel[] = "このストーリーのよかったところをコメントで共有";
inline constexpr char ReviewWriteNoteLabel[] = "（★を付けておくと、後からでもコメント投稿できます）";
inline constexpr char ReviewCloseButton[] = "コメントを書かずに終了";
inline constexpr char ReviewWriteButton[] = "コメント投稿へ";
inline constexpr char RatingMessage[] = "ありがとうございました。";
inline constexpr char RecommendDetailButton[] = "詳細をみる";
inline constexpr char RecommendPopupMessage[] = "[000000]最近読んだストーリーからおすすめ[-]";
inline constexpr char RecommendFreeStoryMessage[] = "おすすめ全話無料ストーリー";
inline constexpr char WebConfirmButton[] = "続きをウェブで読む";
// For the server's log.
inline constexpr char TapRecommendFreeStory[] = "TAP_RECOMMEND_FREE_STORY : gstory_id={0}";
inline constexpr char TapReadNextStory[] = "TAP_READ_NEXT_STORY : gstory_id={0}";  // for the server's log

// Buying the rest of a story
inline constexpr char StoryClearPopupMessage2[] = "\n          {0}を読み終えました";
inline constexpr char AllPurchaseLabel[] = "全話購入\n({0}pt)";
inline constexpr char ChapterPurchaseLabel[] = "{0}を購入\n({1}pt)";
inline constexpr char ChapterNoPurchaseLabel[] = "{0}を購入";
inline constexpr char RegCourseLabel[] = "月額プランに入会";
inline constexpr char TimeSaleAfterPoint[] = "→ {0}pt";
inline constexpr char TimeSaleBeforePoint[] = "{0}pt";
inline constexpr char TimeSaleLabel[] = "今だけ！";

// All choices of a story, for hearts
inline constexpr char AllChoiceExchangePopupMessage[] = "ストーリー内、全ての選択肢を\n[b]「{0}ハート」[/b]で交換します。";
inline constexpr char AllChoiceExchangePopupCoution[] = "※交換後はいつでも読み返せる保存版となります\n※一括交換した時点では好感度は溜まりません。\n選択肢を選んで特別なエンドを目指そう♪";

}  // namespace Message
