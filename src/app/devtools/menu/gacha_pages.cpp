/*
 * Lists the gacha events that the server reports, and unlocks or plays the one that is tapped.
 * Both lists come from one task, which gets the function for a tap as a parameter. Playing leads
 * from a question through the request to the result scene. The answer stays in the global
 * gachaPlay, where the result page finds the names of the items.
 */
#include "app/devtools/menu/pages.h"
#include "app/devtools/server/debug_server.h"
#include "app/devtools/texts.h"
#include "core/storage/session_data.h"
#include "gacha/data/gacha_play_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"

namespace {

using OnTapGacha = void (*)(DebugPanelRe& panel, int series);

Task<> GachaListTask(DebugPanelRe& panel, const char* title, OnTapGacha tap) {
    // If the request fails, the current page stays open.
    if (!co_await DebugServer::SendRequest(DebugServer::GACHA)) co_return;
    panel.ShowPage(title, [tap](DebugPanelRe& panel, DebugSheet& sheet) {
        // The loop's names end with the loop, so the callback copies the series.
        for (const auto& [series, name] : DebugServer::state->gachas)
            sheet.AddButton(name, [&panel, tap, series = series] { tap(panel, series); });
    });
}

Task<> Release(int series) {
    // The id tells this request from the one in GachaListTask, which is sent without fields.
    Json::Object event{{"gacha_id", series}};
    if (co_await DebugServer::SendRequest(DebugServer::GACHA, std::move(event)))
        DebugServer::ErrorPopup(DebugServer::state->status);
}

// Names of the items that the last play of an event has won.
std::string LastResult() {
    std::string names;
    // Each name ends with a line break. Without items, the text is empty.
    for (const GetItemInfoDto& item : gachaPlay->getItemInfoList) names += item.itemName + "\n";
    return names;
}

Task<> StartPostGachaPlay(DebugPanelRe& panel, int series) {
    // Clears the last answer first, so the items of an earlier play don't appear as the result if
    // this request fails.
    gachaPlay = GachaPlayDao();
    if (co_await GachaPlayDao::Using({.eventId = series}) != GachaPlayDao::Outcome::Answered) co_return;
    if (gachaPlay->playStatus != GachaPlayDao::PlayStatus::Possible) {
        // Waits until the reader has closed the popup with the reason, and then leaves for the top
        // scene.
        co_await CommonPopupManager::Tell(gachaPlay->GetRefusal().text,
                                          {Message::OK, CommonPopupManager::ClosePopup});
        co_return panel.GoTo(SceneName::TopScene);
    }
    // Has to be set before GoTo opens the scene that shows the result.
    SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID, series);  // the event whose result is shown
    panel.GoTo(SceneName::GachaEventResultScene);
}

Task<> AskAndPlay(DebugPanelRe& panel, int series) {
    if (co_await CommonPopupManager::Ask(Message::DebugGachaOutPlay, Message::OK, Message::No,
                                         MessagePopup::DelayedButton::Left))
        co_await StartPostGachaPlay(panel, series);
}

void OnTapGachaAutoPlay(DebugPanelRe& panel, int series) { panel.Start(AskAndPlay(panel, series)); }

void OnTapGachaRelease(DebugPanelRe& panel, int series) { panel.Start(Release(series)); }

}  // namespace

void DebugPages::ShowGachaUnlock(DebugPanelRe& panel) {
    panel.Start(GachaListTask(panel, "全開放", OnTapGachaRelease));
}

void DebugPages::ShowGachaPlay(DebugPanelRe& panel) {
    panel.Start(GachaListTask(panel, "自動プレイ", OnTapGachaAutoPlay));
}

void DebugPages::ShowGachaResult(DebugPanelRe& panel) {
    // Passes the function itself, not its text, so the row can ask for the current result.
    panel.ShowPage("ガチャ自動プレイ結果",
                   [](DebugPanelRe&, DebugSheet& sheet) { sheet.AddText(LastResult); });
}
