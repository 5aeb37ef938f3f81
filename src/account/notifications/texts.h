// The texts about notifications.
#pragma once

// clang-format off
namespace Message {

// The device blocks notifications, and its settings can change that.
inline constexpr char NotificationGuideMessage[] = "端末の設定で、このアプリの\n通知がオフになっています。\n\n「設定する」から\n通知をオンにしてください。";
// Asks whether to turn all notifications off.
inline constexpr char NotificationAttensionMessage[] = "すべての通知をオフにしますか？\n\n無料で読める物語のお知らせも\n届かなくなります。";
inline constexpr char SettingLabel[] = "設定する";  // opens the device's settings
inline constexpr char LaterLabel[] = "あとで";

}  // namespace Message
