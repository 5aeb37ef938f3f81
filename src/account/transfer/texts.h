// The texts about transferring, linking and restoring an account.
#pragma once

// clang-format off
namespace Message {

// Before the page that links the account to a passport account.
inline constexpr char ExternalBrowserTesseraLinkMessage[] = "この先はテセラとの新規連携ページです。\n既に連携済みでデータの引継ぎを希望の場合、\n戻って「データ引継ぎ」ボタンを\n選択してください。\n\nWEBサイトを表示しますか？";
// Notes on transfers, if the server has passport accounts.
inline constexpr char TransferPopupTransferBottomMessage[] = "[0e1438]・[ce5396]異なるOS(iOS⇔Android)へ引継ぎ[0e1438]を行うと無料/有料[ce5396]ポイントとハートが消失[0e1438]します。予めご了承ください。\n\n・お客様が設定したIDとパスワードは暗号化されるため、本アプリ事務局でも[ce5396]お客様のIDとパスワードを照合できません。\n\n[0e1438]・当社は[ce5396]最終のアクセスから1年以上経過しているアカウント[0e1438]を、事前に[ce5396]お客様に通知することなく削除[0e1438]することがあります。この場合引継ぎIDの登録やテセラ連携していても[ce5396]引継ぎができません。";
// Notes on transfers, if the server has no passport accounts.
inline constexpr char TransferPopupBottomMessageShort[] = "[0e1438]・[ce5396]異なるOS(iOS⇔Android)へ引継ぎ[0e1438]を行うと無料/有料[ce5396]ポイントとハートが消失[0e1438]します。予めご了承ください。\n\n・お客様が設定したIDとパスワードは暗号化されるため、本アプリ事務局でも[ce5396]お客様のIDとパスワードを照合できません。";

// Asks whether to transfer the account with this ID.
inline constexpr char TransferConfirmMessage[] = "下記のデータを引継ぎます\nよろしいですか？\n\n引継ぎID：{0}";
// Asks whether to transfer the account with this nickname and name.
inline constexpr char TransferTesseraConfirmMessage[] = "下記のデータを引継ぎます\nよろしいですか？\n\nニックネーム：{0}\n\n名前：{1}";
// Added to the question: the current account will be lost.
inline constexpr char TransferLosesAccountMessage[] = "\n\n[ce5396]この端末でプレイ中のデータは\n引継ぎの登録がないため失われます";
inline constexpr char TransferInfoNotInputMessage[] = "引継ぎID、またはパスワードが入力されていません";
inline constexpr char TransferCompleteMessage[] = "データの引継ぎが完了しました";
inline constexpr char TransferFailedMessage[] = "引継ぎできませんでした";
inline constexpr char TransferSameAccoutFailedMessage[] = "プレイ中のアカウントです";
// The sign-in with the passport account has expired.
inline constexpr char TesseraTimeOutFailedMessage[] = "テセラログイン認証の\n有効期限が過ぎました\n\nお手数ですが\n再度はじめからやり直してください";

// Asks whether to start again and lose the old account.
inline constexpr char UserRestoreResetMessage[] = "アカウントを復旧せずに、\n新しくはじめますか？\n\n[ce5396]これまでのデータは失われます";

inline constexpr char TapTransfer[] = "TRANSFER : {0}";  // for the server's log. {0}: the tapped button

}  // namespace Message
