// The texts about purchases with the passport account.
#pragma once

// clang-format off
namespace Message {

inline constexpr char ExchangeTesseraItemsAll[] = "[0e1438]テセラで獲得した商品を受け取りました";
inline constexpr char ExchangeTesseraItemsSome[] = "[0e1438]テセラで獲得した商品の\n[ce5396]一部を[0e1438]受け取りました";
inline constexpr char ExchangeTesseraItemsFailed[] = "[0e1438]テセラで獲得した商品の\n受け取りに[ce5396]失敗[0e1438]しました";
// Asks the reader to restart the app to get the items.
inline constexpr char ExchangeTesseraItemsFailedMessage[] = "[u]アプリを再起動して\nお受け取りください[-]";
// Asks the reader to restart the app to get the other items.
inline constexpr char ExchangeTesseraItemsSomeMessage[] = "[u]残りはアプリを再起動して\nお受け取りください[-]";
// What to do if the items don't arrive after the restart.
inline constexpr char ExchangeTesseraItemsFailedCaution[] = "[0e1438]※再起動後に受け取れない場合は、アプリ内のお問い合わせからご連絡ください。";
// Only a limited number of items arrives at once. Also says what to do if the others don't arrive.
inline constexpr char ExchangeTesseraItemsSomeCaution[] = "[0e1438]※一度に受け取れる個数には制限があります\n※再起動後に残りを受け取れない場合は、アプリ内のお問い合わせからご連絡ください";
// The app may show the old balance until it is restarted.
inline constexpr char ExchangeTesseraItemsAllCaution[] = "[0e1438]※一時的に、本ポップアップとアプリ内の所持数表記に差が出る場合がございます。その場合はアプリ再起動をお試しください。";
inline constexpr char TesseraExchangePoint[] = "[0e1438]ポイント {0}pt";
inline constexpr char TesseraExchangeHeart[] = "[0e1438]ハート {0}個";
inline constexpr char AddHeartLabel[] = "{0}個";
inline constexpr char ExchangeTesseraItem[] = "「{0}」";

}  // namespace Message
