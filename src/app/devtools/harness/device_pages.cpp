
/*
 * Fills the pages that test sounds, local notifications and the web view. The inputs of the first
 * two are in records that stay when the page closes, and the buttons pass them to the client
 * library. Sound settings take effect at different times: a mute toggle calls the library itself,
 * the volumes wait for their button, and the options are read at the next play. The web view is an
 * object of its own, so a task ties its life to that of its page.
 */
#include "app/devtools/harness/harness.h"
#include "app/devtools/tools/debug_info.h"
#include "core/device/tc_fcm.h"
#include "core/device/tc_plugin.h"
#include "core/net/tc_app_config.h"
#include "core/net/web_page_paths.h"
#include "core/sound/tc_sound_utility.h"
#include "platform/log.h"
#include "platform/parse_number.h"
#include "shell/widgets/tc_web_view_utility.h"

namespace {

using namespace Tacet;
using TcSoundUtility::SoundType;

struct SoundTest {
    std::string name;
    bool isBgm = true;
    float fadeOutTime = 0.2f;  // seconds in which the music fades out
    TcSoundUtility::BGMOption option;
    // The volumes and mutes are read from the library once, when the record is created. Later the
    // page shows what was set here.
    float bgmVolume = TcSoundUtility::GetVolume(SoundType::BGM);
    float seVolume = TcSoundUtility::GetVolume(SoundType::SE);
    bool isBgmMuted = TcSoundUtility::GetMute(SoundType::BGM);
    bool isSeMuted = TcSoundUtility::GetMute(SoundType::SE);
};
RunState<std::optional<SoundTest>> sound;

void StartSound() {
    // Only music takes the options for loop and fade. A sound effect plays without them.
    if ((*sound)->isBgm) return TcSoundUtility::Play((*sound)->name, SoundType::BGM, (*sound)->option);
    TcSoundUtility::Play((*sound)->name, SoundType::SE);
}

void StopSound() {
    constexpr float kShortFade = 0.2f;  // seconds in which a sound effect fades out
    // The toggle decides what is stopped, not the sound that was started last. After a change from
    // music to effects, the button no longer stops the music.
    const bool isBgm = (*sound)->isBgm;
    TcSoundUtility::Stop(isBgm ? SoundType::BGM : SoundType::SE, isBgm ? (*sound)->fadeOutTime : kShortFade);
}

void VolumeSet() {
    TcSoundUtility::SetVolume(SoundType::BGM, (*sound)->bgmVolume);
    TcSoundUtility::SetVolume(SoundType::SE, (*sound)->seVolume);
}

void MuteSet() {
    TcSoundUtility::SetMute(SoundType::BGM, (*sound)->isBgmMuted);
    TcSoundUtility::SetMute(SoundType::SE, (*sound)->isSeMuted);
}

struct PushTest {
    std::string message, tag, time = "5";  // time: seconds until the notification appears
};
RunState<PushTest> push;

void SetLocalNotification() {
    const auto tag = ParseNumber<int>(push->tag), time = ParseNumber<int>(push->time);
    // Both texts must be numbers, or nothing is reserved. The tag is empty at first, so it has to
    // be typed before the first use. The same tag cancels the notification later.
    if (tag && time) TcPlugin::ReserveLocalPush(push->message, *time, *tag, "通知上部文言", "通知タイトル");
}

void CancelLocalNotification() {
    if (const auto tag = ParseNumber<int>(push->tag)) TcPlugin::CancelLocalPush(*tag);
}

RunState<Ref<WebView>> page;

// The close button, WebViewOpen and CloseWith call this, so there may be no view left to close.
void WebViewClose() {
    if (*page) (*page)->Host().Destroy();
}

// The web view covers the tools, so it is closed together with the page that has its buttons.
Task<> CloseWith(Ref<Button> button) {
    while (button && button->Host().IsActive()) co_await NextFrame{};
    // Reached in the first frame in which the button is destroyed or inactive, so also when the
    // window is closed.
    WebViewClose();
}

void WebViewOpen() {
    constexpr float kBelowButtons = 0.33f;  // top margin, as a share of the screen's height
    // `page` holds a single view. If the old one stayed open, no button could close it once the
    // new one is stored.
    WebViewClose();
    const auto note = [](const std::string& message) {
        Log::Info("the web page has sent a message of {} bytes", message.size());
    };
    WebView* view = TcWebViewUtility::CreateObject(note);
    TcWebViewUtility::TcSetMargines(*view, 9, 16, kBelowButtons, 0.121f, 0.0765f);
    view->Load(TcAppConfig::API_DOMAIN.Get() + CairnConfig::WEBVIEW_HOWTOPLAY_URL);
    view->SetVisible(true);
    page = view;
}

}  // namespace

void Harness::FillSoundPage(DebugPanelRe&, DebugSheet& sheet) {
    // Creates the record on the first visit only, so the settings survive a return to the page.
    // The button functions above need it to exist.
    if (!*sound) sound->emplace();
    SoundTest& test = **sound;
    sheet.AddField("再生ファイル名", test.name);
    sheet.AddToggle("BGM", test.isBgm);
    sheet.AddButton("再生", StartSound);
    sheet.AddButton("停止", StopSound);
    sheet.AddSlider("fadeOutTime", test.fadeOutTime, 10);
    sheet.AddButton("リソース破棄", [] { TcSoundUtility::UnloadSoundClips(false); });
    sheet.AddSlider("BGM", test.bgmVolume, 1);
    sheet.AddSlider("SE", test.seVolume, 1);
    sheet.AddButton("音量セット", VolumeSet);
    sheet.AddToggle("ループ再生", test.option.isLoop);
    sheet.AddToggle("クロスフェード", test.option.isCrossFade);
    sheet.AddSlider("fadeTime", test.option.fadeTime, 10);
    sheet.AddToggle("BGM MUTE", test.isBgmMuted, MuteSet);
    sheet.AddToggle("SE MUTE", test.isSeMuted, MuteSet);
}

void Harness::FillNotificationPage(DebugPanelRe&, DebugSheet& sheet) {
    sheet.AddText([] { return "PushToken : " + DebugInfo::Mask(TcFcm::GetPushToken()); });
    sheet.AddField("message", push->message);
    sheet.AddField("tag", push->tag);
    sheet.AddField("Time", push->time);
    sheet.AddButton("Set", SetLocalNotification);
    sheet.AddButton("Cancel", CancelLocalNotification);
}

void Harness::FillWebViewPage(DebugPanelRe& panel, DebugSheet& sheet) {
    sheet.AddButton("open", WebViewOpen);
    // The close button stands for the whole page. The task runs on the panel, which outlives the
    // rows, so it can still close the view after they are gone.
    panel.Start(CloseWith(sheet.AddButton("close", WebViewClose).Get<Button>()));
}

void Harness::OpenWebView(DebugPanelRe& panel, DebugPanelRe::BackAction back) {
    panel.ShowPage("WebView", FillWebViewPage, std::move(back));
    WebViewOpen();
}
