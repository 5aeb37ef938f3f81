// The texts around what readers say of stories.
#pragma once

// clang-format off
namespace Message {

inline constexpr char Like[] = "ナイス！";
inline constexpr char StoryReviewReadNext[] = ">>続きを読む";
inline constexpr char StoryReviewJudgeMessage[] = "現在、このコメントは審査中です";
inline constexpr char StoryReviewSpoilMessage[] = "このコメントにはネタバレが含まれます";

// The list
inline constexpr char NowPage[] = "{0}/{1}";
inline constexpr char StoryReviewListNoReview[] = "[b]まだコメントが投稿されていません[/b]\n\nよろしければ下の「コメントを書く」から\n感想を投稿してください";

// The editor
inline constexpr char StoryReviewNickname[] = "NO NAME";
inline constexpr char StoryReviewEditCommentChar[] = "{0}/1000字";
inline constexpr char Spoil[] = "ネタバレ";
inline constexpr char StoryReviewPrivate[] = "コメントを非公開";

// What the server says of a text
inline constexpr char StoryReviewCheckHeadTitleReviewPolicy[] = "おすすめコメント利用規約";
inline constexpr char StoryReviewCheckPrivateLabel[] = "この内容は非公開に設定されています";
inline constexpr char StoryReviewCheckEmptyMessage[] = "コメントタイトル、内容が記載されていません";
inline constexpr char StoryReviewCheckNgWordMessage[] = "コメント内容に不適切な言葉が含まれています";
inline constexpr char StoryReviewCheckPersonalInfoMessage[] = "コメント内容に個人情報が含まれています";
inline constexpr char StoryReviewCheckConfirmMessage[] = "この内容で投稿しますか？\n「内容」「ネタバレ設定」をご確認ください";
inline constexpr char StoryReviewCheckReviewButtonLabel[] = "投稿する";
inline constexpr char StoryReviewCheckReportConfirmMessage[] = "内容をご確認ください";
inline constexpr char StoryReviewCheckReportUserNameLabel[] = "投稿者名：";
inline constexpr char StoryReviewCheckReportUserReviewLabel[] = "レビュー内容：";
inline constexpr char StoryReviewCheckReportTypeLabel[] = "通報理由：";
inline constexpr char StoryReviewCheckReportComment[] = "詳細：";
inline constexpr char StoryReviewCheckReportButtonLabel[] = "通報する";
inline constexpr char StoryReviewCheckReportAllRight[] = "この内容で通報しますか？";
inline constexpr char StoryReviewCheckReportEmptyMessage[] = "通報理由が選択されていません";
inline constexpr char StoryReviewCheckCompleteMessage[] = "完了しました";

// Reports
inline constexpr char StoryReviewReport[] = "コメントを通報";
inline constexpr char StoryReviewReported[] = "通報しました";
inline constexpr char StoryReviewReportReasonTypeLabel1[] = "誹謗中傷";
inline constexpr char StoryReviewReportReasonTypeLabel2[] = "わいせつな表現";
inline constexpr char StoryReviewReportReasonTypeLabel3[] = "個人情報";
inline constexpr char StoryReviewReportReasonTypeLabel4[] = "その他";

// A rating in the store
inline constexpr char StoreReviewPopup[] = "当アプリで遊んでくださり、ありがとうございます！\nよろしければ★５レビューで\n[ce5396]「Pirou」を応援してください[0e1438]\nあなたの応援が運営一同の励みになります。\n\n不具合・ご要望は、【メニュー】＞【ヘルプ】＞【よくある質問＆お問い合わせ】下部からお願いいたします。";
inline constexpr char StoreReviewPopupWriteReview[] = "応援する";

}  // namespace Message
