// The texts of comments on stories, of readers' profiles, and of the request to rate the app.
#pragma once

// clang-format off
namespace Message {

inline constexpr char StoryReviewListNoReview[] = "[b]まだコメントが投稿されていません[/b]\n\nよろしければ下の「コメントを書く」から\n感想を投稿してください";

// The comment's editor
inline constexpr char StoryReviewNickname[] = "NO NAME";  // for writers without a nickname
// Placeholder in the empty field for the comment.
inline constexpr char StoryReviewEditInitialComment[] = "ストーリーのおすすめポイントを教えてください\n\n※★は必ずつけてください\n※結末にふれるなら「ネタバレ」を押してください\n※絵文字は文字化けすることがあります\n※名前と画像はプロフィールで変えられます";
inline constexpr char StoryReviewEditCommentChar[] = "{0}/1000字";  // number of characters in the comment
inline constexpr char Spoil[] = "ネタバレ";
inline constexpr char Share[] = "シェア";
inline constexpr char StoryReviewPrivate[] = "コメント\nを非公開";

// A reader's page
inline constexpr char StoryReviewUserPageProfile[] = "プロフィール";  // heading of the reader's own page
inline constexpr char StoryReviewUserPagePrivate[] = "非公開に設定されているため\n表示できませんでした";
// Likes that the reader's comments have received.
inline constexpr char StoryReviewUserPageTotalLike[] = "累計ナイス！ {0}";
inline constexpr char StoryReviewUserPageReview[] = "コメント数 {0}件";
inline constexpr char StoryReviewUserPageReviewTab[] = "{0}件";  // number of comments, on their tab
inline constexpr char StoryReviewUserPageTabComment[] = "コメント";
inline constexpr char StoryReviewUserPageBirthDay[] = "{0}月{1}日";
inline constexpr char StoryReviewUserPageNoSet[] = "未設定";  // in place of data that the reader hasn't given
inline constexpr char StoryReviewUserPagePulldownReviewNew[] = "投稿が新しい順";
inline constexpr char StoryReviewUserPagePulldownReviewOld[] = "投稿が古い順";
inline constexpr char StoryReviewUserPagePulldownLikeLarge[] = "ナイス！が多い順";
inline constexpr char StoryReviewUserPagePulldownPrivate[] = "非公開設定優先";  // the reader's hidden comments first
inline constexpr char StoryReviewUserPagePulldownLikeNew[] = "ナイス！新しい順";
inline constexpr char StoryReviewUserPagePulldownLikeOld[] = "ナイス！古い順";
inline constexpr char StoryReviewUserPageReviewNoSet[] = "まだコメントは投稿されていません";
inline constexpr char StoryReviewUserPageLikeNoSet[] = "まだナイス！をしたコメントはありません";
inline constexpr char StoryReviewUserPageBestNoReview[] = "まだコメントはありません";
inline constexpr char StoryReviewUserPageJudgeMark[] = "審査中";  // the server checks a reported comment
inline constexpr char StoryReviewUserPagePrivateMark[] = "非公開設定中";
inline constexpr char StoryReviewUserPagePoster[] = "投稿者:";  // followed by the name of the comment's writer

// The popup that checks texts

inline constexpr char StoryReviewCheckHeadTitleReviewPolicy[] = "おすすめコメント利用規約";
inline constexpr char StoryReviewCheckHeadTitleProfilePolicy[] = "プロフィール規約";
inline constexpr char StoryReviewCheckProfileConfirmMessage[] = "内容をご確認ください";
// The profile, to be checked by the reader. {0}: nickname, {1} {2}: name, {3}: birthday, {4}: heading of the
// introduction.
inline constexpr char StoryReviewCheckProfile[] = "[b]ニックネーム[/b]　{0}\n[b]名前[/b]　{1} {2}\n[b]誕生日[/b]　{3}\n[b]{4}[/b]";
inline constexpr char StoryReviewCheckProfileSaveButtonLabel[] = "保存する";
// The profile was accepted; asks whether to save it.
inline constexpr char StoryReviewCheckProfileAllRightMessage[] = "この内容で保存しますか？";
inline constexpr char StoryReviewCheckProfilePrivateLabel[] = "このプロフィールは非公開に設定されています";
inline constexpr char StoryReviewCheckProfileEmptyMessage[] = "ニックネーム、紹介文が記載されていません";
// The profile has a forbidden word.
inline constexpr char StoryReviewCheckProfileNgWordMessage[] = "不適切な言葉が含まれています";
inline constexpr char StoryReviewCheckProfilePersonalInfoMessage[] = "内容に個人情報が含まれています";
inline constexpr char Introduction[] = "自己紹介";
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
inline constexpr char StoryReviewCheckReportComment[] = "詳細：";  // followed by the reader's explanation
inline constexpr char StoryReviewCheckReportButtonLabel[] = "通報する";
// The report was accepted; asks whether to send it.
inline constexpr char StoryReviewCheckReportAllRight[] = "この内容で通報しますか？";
inline constexpr char StoryReviewCheckReportEmptyMessage[] = "通報理由が選択されていません";  // no reason was chosen
inline constexpr char StoryReviewCheckFailed[] = "内容を確認できませんでした。\nしばらくしてから、もう一度お試し下さい。";
inline constexpr char StoryReviewCheckCompleteMessage[] = "完了しました";  // the text was sent

// The profile's editor
inline constexpr char BirthdayInfo[] = "{0}年{1}月{2}日";
inline constexpr char IconNotPricelabel[] = "---";  // the icon isn't for sale
inline constexpr char IconExhangeConfirm[] = "{0}ptで交換しますか？";  // asks whether to buy an icon for {0} points
inline constexpr char IconExchangeUserPoint[] = "所持ポイント：{0}pt";  // {0}: points that the reader has

// Reports
inline constexpr char StoryReviewReport[] = "コメントを通報";
inline constexpr char StoryReviewReported[] = "通報しました";
inline constexpr char StoryReviewReportReasonTypeLabel1[] = "誹謗中傷";  // insults
inline constexpr char StoryReviewReportReasonTypeLabel2[] = "わいせつな表現";  // obscene language
inline constexpr char StoryReviewReportReasonTypeLabel3[] = "個人情報";  // personal data
inline constexpr char StoryReviewReportReasonTypeLabel4[] = "その他";  // other reasons

// The request to rate the app in the store
inline constexpr char StoreReviewPopup[] = "当アプリで遊んでくださり、ありがとうございます！\nよろしければ★５レビューで\n[ce5396]「Pirou」を応援してください[0e1438]\nあなたの応援が運営一同の励みになります。\n\n不具合・ご要望は、\n【メニュー】＞【ヘルプ】＞\n【よくある質問＆お問い合わせ】\n下部からお願いいたします。";
inline constexpr char StoreReviewPopupWriteReview[] = "応援する";  // opens the store

}  // namespace Message
