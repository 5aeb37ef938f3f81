/*
 * Lists the entries of both menus as constant tables that pair a label with the function behind
 * it. The two Fill functions hand a table to AddEntries, which puts the entries on the sheet. The
 * main menu leads to the older one through ShowOlderMenu, which opens it as a page of its own.
 */
#include "app/devtools/menu/main_menu.h"

#include "app/devtools/harness/harness.h"
#include "app/devtools/menu/entry.h"
#include "app/devtools/menu/pages.h"

namespace {

using namespace DebugPages;

void GoToTop(DebugPanelRe& panel) { panel.GoTo(SceneName::TopScene); }
void ShowOlderMenu(DebugPanelRe& panel) { panel.ShowPage("旧メニュー", MainMenu::FillOlderMenu); }

constexpr MenuEntry kMenu[] = {
    {"リセット", ShowResets},
    {"チュートリアルスキップ", ShowTutorialSkip},
    {"デバッグユーザー操作", ShowReaderDate, true},
    {"付与", ShowAddPoints, true},
    {"切り替え", ShowReaderGroup, true},
    {"ガチャアイテム勝手に全開放", ShowGachaUnlock, true},
    {"ガチャアイテム自動プレイ", ShowGachaPlay, true},
    {"ガチャ自動プレイ結果", ShowGachaResult, true},
    {"ローカルPush", ShowLocalPush},
    {"TOPへ", GoToTop},
    {"端末情報", ShowDevice},
    {"SESSION情報", ShowSession},
    {"PrefsData情報", ShowPrefs},
    {"通信記録", ShowCalls},
    {"メモリ", ToggleMemoryDisplay},
    {"ライブラリのテスト", Harness::Show},
    {"旧メニュー", ShowOlderMenu},
};

// The notification entry differs from the one in kMenu with the same label: this one schedules a
// notification at once, the other first opens the page.
constexpr MenuEntry kOlderMenu[] = {
    {"端末情報", ShowDevice}, {"SESSION情報", ShowSession}, {"PrefsData情報", ShowPrefs},
    {"リセット", ShowResets}, {"シーン", ShowScenes},       {"ローカルPush", ScheduleTestNotification},
    {"TOPへ", GoToTop},
};

}  // namespace

void MainMenu::Fill(DebugPanelRe& panel, DebugSheet& sheet) { AddEntries(panel, sheet, kMenu); }
void MainMenu::FillOlderMenu(DebugPanelRe& panel, DebugSheet& sheet) { AddEntries(panel, sheet, kOlderMenu); }
