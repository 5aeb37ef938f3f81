// The texts of gifts: stories for friends, and the gift box.
#pragma once

// clang-format off
namespace Message {

inline constexpr char GiftGetMessage[] = "受取りが完了しました";
inline constexpr char GiftGetPointLabel[] = "ポイント：{0}pt\n";
inline constexpr char GiftGetHeartLabel[] = "ハート：{0}個";
// Free points and hearts expire after 90 days.
inline constexpr char GiftGetLabel[] = "無料で受取ったポイント・ハートは\n「９０日」の使用期限がございます。\n直近で失効するポイント・ハートは\n[ショップ] ⇨ [内訳] よりご確認いただけます。";

// The next texts are for giving a story to a friend.
inline constexpr char TopLabelGift[] = "ギフトを贈る";
// Asks for the friend's ID.
inline constexpr char MessageLabelGift[] = "このストーリーを贈りたい相手のユーザーIDを入力して下さい";
inline constexpr char TitleSupportId[] = "お友達のユーザーID";  // label of the field for the friend's ID
// Gifts can't be taken back.
inline constexpr char SupportIdAnnotation[] = "※誤った相手にギフトを贈っても、取り消すことはできません。\n次のページで必ず内容をご確認ください。";
inline constexpr char ConfirmButtonLabel[] = "ご確認";  // checks the ID, and shows the gift for confirmation
inline constexpr char NoticeSubjectLabel[] = "＜注意事項＞";  // heading of the rules
inline constexpr char NoticeDetailLabel[] = "① ギフトを贈るにはあなたのポイントの消費が必要です。\n② お友達が既に持っているストーリーは贈れません。\n（1話でも購入済みの場合、そのストーリーは贈れません）\n③ ギフトを贈りたいお友達のユーザーIDと、アプリのニックネームを事前に聞いておいてください。\n（ユーザーIDを教えるときや、入力するときは、コピー＆ペーストを推奨いたします）\n④ エンドセットとSwoon Pickストーリーはギフト機能を利用することができません。\n⑤ ギフトを贈った後の返金対応はできかねます。\n⑥ ギフトを自分には贈れません。\n⑦ あなたがギフトを贈ってから3か月以内に、お友達に受け取ってもらってください。過ぎると受け取れません。\n⑧  一度お友達に贈ったギフトを取り消すことはできません。\n⑨ギフトを受け取る前にアンインストールした場合の復元はできかねます。\n⑩ ユーザーIDをSNSで公開するのはお止めください。\n⑪ SNSに公開した際のトラブルは自己責任となります。\n⑫ お友達とトラブルが生じた場合、ブライトムアは仲介できませんのでご了承ください。";
inline constexpr char SupportIdNotInputMessage[] = "ストーリーを贈りたい相手の\nユーザーIDを入力して下さい";
// No reader has this ID.
inline constexpr char SupportIdErrorMessage[] = "入力いただいたユーザーIDは\n存在しません。\n誤りがないかご確認ください。";
inline constexpr char OwnSupportIdErrorMessage[] = "自分自身に\nギフトを贈ることはできません";
// Instead of the name of a friend with a private profile.
inline constexpr char FProfilePlivate[] = "プロフィール非公開";
inline constexpr char TopLabelConfirm[] = "ギフトの確認";
// Asks the reader to check the friend's name and the gift.
inline constexpr char MessageLabelConfirm[] = "ギフトを贈りたい相手の[b]ニックネーム[/b]や[b]内容[/b]が、\n下記でお間違いないか、必ずお確かめください。";
// Gifts can't be taken back.
inline constexpr char ConfirmAnnotation[] = "※誤った相手にギフトを贈っても、\n取り消すことはできません。";
inline constexpr char FProfileSubjectLabel[] = "【贈りたいお友達】";  // heading: the friend
// The friend's ID and name.
inline constexpr char FProfileDetailLabel[] = "[b]ユーザーID: [/b]{0}\n[b]ニックネーム: [/b]{1}";
inline constexpr char GiftStorySubjectLabel[] = "【贈りたいストーリー】";
// Names of the title and of the story.
inline constexpr char GiftStoryDetailLabel[] = "[b]タイトル: [/b]{0}\n[b]ストーリー: [/b]{1}";
inline constexpr char UseCoinsSubjectLabel[] = "【使用するポイント】";
// The price, and the points that the reader has.
inline constexpr char UseCoinsDetailLabel[] = "[b]消費ポイント: [/b]{0}pt\n[b]保持ポイント: [/b]{1}pt";
// The next button takes the points.
inline constexpr char UseCoinsAnnotation[] = "※「ギフトを贈る」を押すと、ポイントが消費されます。";
// Gifts cost the full price, even in a sale.
inline constexpr char UseCoinsSaleDetailLabel[] = "※  ギフトを贈る際は、定価でのご購入となります。";
inline constexpr char ExpiredDateSubjectLabel[] = "【ギフトの受け取り期限】";
inline constexpr char SendButtonLabel[] = "お友達に\nギフトを贈る";
// The friend has the story already.
inline constexpr char PossessionErrorMessage[] = "お友達は既にこのアイテムを持っているようです\n別のストーリーを選択してください";

}  // namespace Message
