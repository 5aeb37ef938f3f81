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
inline constexpr char StoryReviewCheckCompleteMessage[] = "完了しました";

}  // namespace Message
