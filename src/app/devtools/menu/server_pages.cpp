/*
 * Builds the pages that change the reader's state, mostly on the server. A button starts a task
 * that sends a command through DebugServer, and most of these tasks then open the top scene to
 * load the app again. A command can fail in two ways: SendRequest returns false if there was no
 * valid reply, and ErrorPopup returns true if the reply reports an error.
 */
#include "account/tutorial/first_titles.h"
#include "app/devtools/menu/date_input.h"
#include "app/devtools/menu/pages.h"
#include "app/devtools/server/debug_server.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "state/user/membership.h"

namespace {

using namespace DebugServer;

// Sends a change to the server, then restarts the app to load it.
Task<> ChangeAndRestart(DebugPanelRe& panel, DebugConnectType type, Json::Object fields = {}) {
    // The order matters: `state->status` tells the result of this command only once SendRequest
    // has returned true.
    if (co_await SendRequest(type, std::move(fields)) && !ErrorPopup(state->status))
        panel.GoTo(SceneName::TopScene);
}

Task<> SkipTutorial(DebugPanelRe& panel) {
    using namespace Tacet::TcPermanentData;
    if (!co_await SendRequest(TUTORIAL_SKIP) || ErrorPopup(state->status)) co_return;
    if (!HasKeyAndNullOrEmptyCheck(PrefsDataKey::TUTORIAL_SKIP_FLAG))
        SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1");
    // Awaited before the scene changes, so that the top scene doesn't open in the middle of
    // loading.
    co_await TutorialTitleListDao::Using();  // also loads the offers for beginners
    panel.GoTo(SceneName::TopScene);
}

// Stays on the page after a success, unlike ChangeAndRestart.
Task<> Grant(DebugConnectType type) {
    if (co_await SendRequest(type)) ErrorPopup(state->status);
}

// Changes the app's own copy of the user and sends no debug command. It opens the home scene, not
// the top scene.
void SetPlayerType(DebugPanelRe& panel, int type) {
    EditUser().playerType = type;
    panel.GoTo(SceneName::HomeScene);
}

// Sets the date that the server uses for this reader, and restarts the app. An empty date restores the real
// one.
Task<> DebugUserUpsert(DebugPanelRe& panel, std::string date) {
    Json::Object fields;
    if (!date.empty()) fields["debug_datetime"] = date;
    // Not a coroutine itself: it passes on the task of ChangeAndRestart, which has already taken
    // over `fields`, so no local value has to outlive this return.
    return ChangeAndRestart(panel, DEBUG_USER_UPDATE, std::move(fields));
}

void OnTapUpsertButton(DebugPanelRe& panel, const DebugDateInput& input) {
    const DateTime date = input.Date();
    // Compares with the server's real time, because `state->now` may be a date that was set
    // earlier. Dates::Now() stands in if that time can't be parsed. An equal time is refused too.
    if (date <= Dates::Parse(state->realNow).value_or(Dates::Now()))
        return static_cast<void>(ErrorPopup(PAST_DATE_ERROR));
    std::string text = Dates::Text(date);
    // A date such as 2030-01-02 is sent as 2030/01/02.
    std::ranges::replace(text, '-', '/');
    panel.Start(DebugUserUpsert(panel, std::move(text)));
}

void ShowDateInput(DebugPanelRe& panel) {
    const auto fill = [](DebugPanelRe& panel, DebugSheet& sheet) {
        auto* input = sheet.AddRow("DateRow").Get<DebugDateInput>();
        input->SetData(Dates::Parse(state->now).value_or(Dates::Now()));
        sheet.AddButton("この日時にする", [&panel, input] { OnTapUpsertButton(panel, *input); });
        sheet.AddButton("今の日時にする", [&panel] { panel.Start(DebugUserUpsert(panel, "")); });
    };
    panel.ShowPage("日付変更", fill, DebugPages::ShowReaderDate);
}

}  // namespace

void DebugPages::ShowTutorialSkip(DebugPanelRe& panel) {
    panel.ShowPage("チュートリアルスキップ", [](DebugPanelRe& panel, DebugSheet& sheet) {
        sheet.AddButton("初心者チュートリアル スキップ", [&panel] { panel.Start(SkipTutorial(panel)); });
    });
}

void DebugPages::ShowAddPoints(DebugPanelRe& panel) {
    panel.ShowPage("付与", [](DebugPanelRe& panel, DebugSheet& sheet) {
        // Passed as a function, so that the row can show new totals while the page stays open.
        sheet.AddText(
            [] { return fmt::format("{}ポイント　{}ハート", User().TotalPoint(), User().Heart()); });
        sheet.AddButton("500ポイント付与", [&panel] { panel.Start(Grant(ADD_POINT)); });
        sheet.AddButton("500ハート付与", [&panel] { panel.Start(Grant(ADD_HEART)); });
    });
}

void DebugPages::ShowReaderGroup(DebugPanelRe& panel) {
    panel.ShowPage("切り替え", [](DebugPanelRe& panel, DebugSheet& sheet) {
        // Read once, when the page is filled. The label and the command come from this one value,
        // so they match even if the membership changes meanwhile.
        const bool isMember = Membership::NormalPlanMonths() > 0;
        sheet.AddButton(isMember ? "月額非会員になる" : "月額会員になる", [&panel, isMember] {
            const auto type = isMember ? SWITCH_NOT_SUBSCRIPTION : SWITCH_SUBSCRIPTION;
            panel.Start(ChangeAndRestart(panel, type));
        });
        // A tap turns 2 into 1, and any other value into 2.
        const bool isTansy = User().playerType == 2;
        sheet.AddButton(isTansy ? "脈ありこになる" : "たんじーになる",
                        [&panel, isTansy] { SetPlayerType(panel, isTansy ? 1 : 2); });
    });
}

void DebugPages::ShowReaderDate(DebugPanelRe& panel) {
    panel.ShowPage("デバッグユーザー操作", [](DebugPanelRe& panel, DebugSheet& sheet) {
        sheet.AddText(state->now);
        sheet.AddButton("日付変更", [&panel] { ShowDateInput(panel); });
        sheet.AddButton("解除", [&panel] { panel.Start(ChangeAndRestart(panel, DEBUG_USER_DELETE)); });
    });
}
