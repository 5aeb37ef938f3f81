// The texts about addresses and items sent by post.
#pragma once

// clang-format off
namespace Message {

inline constexpr char PrivacyInfoLoading[] = "通信中…";  // shown while the address form loads
inline constexpr char CampaignFinishAddressInput[] = "お届け先入力が完了しました。";
inline constexpr char TesseraPurcasedStatus[] = "ステータス： {0}";  // delivery status of an item
inline constexpr char TesseraAdressChangeDueDate[] = "住所入力変更期限： {0}";
inline constexpr char TesseraPurcasedDate[] = "購入日： {0}";
inline constexpr char TesseraPurcasedDateUnknown[] = "ー";
inline constexpr char TesseraEachAdressTitle[] = "お届け先{0}";  // heading of an address. {0}: its number
inline constexpr char TesseraPhoneNumber[] = "電話番号： {0}";

}  // namespace Message
