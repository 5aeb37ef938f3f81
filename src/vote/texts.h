// The texts of the votes. {0} is often the event's own word for its tickets or for voting.
#pragma once

// clang-format off
namespace Message {

inline constexpr char VoteNewsLabel[] = "[E52A90]♥News[-]";
inline constexpr char VoteMoreViewLabel[] = "[E52A90]もっと見る[-]";  // shows more news or characters
inline constexpr char VoteTopicsDate[] = "{0}月{1}日";  // {0}: month, {1}: day
inline constexpr char VoteTicket[] = "[212D7C]{0}[-]";  // number of tickets
// Heading of the characters that the reader has voted for.
inline constexpr char VoteHistoryLabel[] = "[E52A90]♥最近{0}カレ[-]";
inline constexpr char VoteHistoryButtonLabel[] = "[E52A90]{0}履歴[-]";  // opens the list of the reader's votes
// Line in the app's log, not for the reader.
inline constexpr char TapVoteEventBanner[] = "VOTE_EVENT_BANNER_TAP_ACTION : category_type={0} : layout_type={1} : home_layout_id={2} : layout_name={3} : param_id={4} : param_value={5} : pid={6} : banner_type={7}";
inline constexpr char VoteRankLabel[] = "総合{0}位";  // {0}: rank among all characters
inline constexpr char VoteCharaCommentLabel[] = "ゲスト";  // for readers who haven't given their name
inline constexpr char TotalVoteLabel[] = "総合";  // votes in the ranking of all characters
inline constexpr char GroupVoteLabel[] = "部門";  // votes in the ranking of a group
// The reader gets {1} tickets with this visit. {0}: name of the tickets.
inline constexpr char VoteTicketAcquiredLabelTop[] = "すでに獲得している\n{0}\nを{1}枚お届けしました";
// A tap on the number of tickets shows where they come from.
inline constexpr char VoteTicketComfirmMessageTop[] = "\n\n※獲得履歴は{0}枚数を\nTAPで確認できます";

// The event is over.
inline constexpr char VoteStatusNotVote[] = "イベントは終了しました\nご参加ありがとうございました";
inline constexpr char VoteStatusNotPost[] = "期間外のため\n{0}ことはできません";  // voting isn't open now
// The ranking isn't open now.
inline constexpr char VoteStatusNotRanking[] = "期間外のため「ランキング」を見ることができません";
inline constexpr char VoteRankingUpdateLabel[] = "最終更新時間：";  // followed by the time of the last update
inline constexpr char VoteRankingUpdateDate[] = "（1時間ごとに更新）";  // the ranking is updated every hour
// The reader has too few tickets. Asks whether to exchange hearts for them.
inline constexpr char VoteStatusGoTicketExchange[] = "[212D7CFF]{0}が足りません。\nハートを[E52A90FF]{0}[212D7CFF]に交換しますか？";
inline constexpr char VoteLoadFailed[] = "投票の情報を取得できませんでした。\n電波の良い所で、もう一度お試し下さい。";

inline constexpr char VoteCommonMultiRanking[] = "総合ランキング";  // the ranking of all characters
// {0}: name of the tickets, {1}: how many the reader has.
inline constexpr char VoteCommonTicketItemLabel[] = "現在の{0}： {1}";
inline constexpr char VoteCommonRankingTicket[] = "[E52A90FF]{0}票";  // number of votes
inline constexpr char VotePopupRangeAllLabel[] = "すべて";  // spends all tickets
inline constexpr char VoteConfirmPopupCharaName[] = "{0} へ";
// {0}: name of the tickets, {1}: how many this vote needs.
inline constexpr char VoteConfirmPopupNeedTicket[] = "必要な{0}： {1}";
inline constexpr char VoteConfirmMessage[] = "{0}？";  // {0}: question whether to vote

inline constexpr char VoteTicketName[] = "[212D7C][b]{0}[-]";
// Asks how many hearts to exchange.
inline constexpr char VoteTicketLabel[] = "[212D7C]交換するハートの個数を選んでください。[-]";
// One heart gives {1} tickets. {0}: name of the tickets.
inline constexpr char VoteTicketSubLabel[] = "[212D7C]ハート[-][E52A90]1 [-][212D7C]個につき{0} [-][E52A90]{1} [-][212D7C]枚と交換できます。[-]";
inline constexpr char VoteTicketExchangeHeart[] = "所持ハート";  // heading of the reader's hearts
inline constexpr char VoteTicketExchangeHeartLabel[] = "{0}個";  // number of hearts
inline constexpr char VoteTicketExchangeTicket[] = "所持{0}";  // heading of the reader's tickets
inline constexpr char VoteTicketExchangeTicketLabel[] = "{0}枚";  // number of tickets
// The reader has too few hearts.
inline constexpr char VoteTicketShortageLabel[] = "[212D7C]所持ハートが不足しています。[-]";
inline constexpr char VoteTicketInputError[] = "[212D7C]入力された数字に\n不備があります[-]";
// {0}: number of hearts, {1}: name of the tickets, {2}: number of tickets. One of the next two texts follows.
inline constexpr char VoteTicketConfirmLabel[] = "[212D7C]ハート[-] [E52A90]{0}[-][212d7C]個\nを\n{1}[-] [E52A90]{2}[-][212d7C]枚[-]";
// Asks whether to exchange the hearts for tickets.
inline constexpr char VoteTicketConfirmSubLabel[] = "[212D7C]に交換します。\n\n交換後は元に戻すことは\n出来ません。\n\n本当によろしいですか？[-]";
inline constexpr char VoteTicketSubMessage[] = "[212D7C]に交換しました![-]";  // the hearts were exchanged for tickets

inline constexpr char VoteInfoLabel[] = "{0}って？";  // explains how to vote
inline constexpr char VoteTitleSelectLabel[] = "タイトル別";  // filters the characters by title
inline constexpr char VoteReleaseSelectLabel[] = "配信タイトル順";  // oldest characters first
inline constexpr char VoteNewArrivalSelectLabel[] = "最新順";  // newest characters first

}  // namespace Message
