/*
 * Fills the pages that delete local data, try local notifications and open scenes. The three
 * resets delete different sets of data, and each then quits the program, so the next start works
 * with what is left. The notifications share one kind and are told apart by a small id, which is
 * how a single button cancels them. The scene page takes its buttons from the enum of scene names.
 */
#include "app/devtools/menu/pages.h"
#include "core/device/tc_plugin.h"
#include "core/storage/file_utility.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"
#include "platform/scene/layout.h"
#include "platform/window.h"
#include "shell/resident/feature_hooks.h"
#include "shell/resident/local_data.h"
#include "shell/texts/message.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"

namespace {

void DeleteDataFolder() {
    // With an empty path, "Data" would be relative to the working directory, and a wrong folder
    // could be deleted.
    const std::filesystem::path folder = Tacet::TcPlugin::GetPersistentDataPath();
    if (!folder.empty()) FileUtility::DeleteDirectory(folder / "Data");
}

void OnTapAllRest() {
    FileUtility::AllDeleteDirectory();
    DeleteLocalData();
    Window::Quit();
}

void OnTapFileRest() {
    FileUtility::AllDeleteDirectory();
    DeleteDataFolder();
    featureHooks->DeleteBookshelf();
    Window::Quit();
}

// This one clears the stored values, among them the UID and the install token, and the
// preferences, which include the inputs of the API page. Unlike the other two, it doesn't call
// AllDeleteDirectory.
void OnTapPrefsRest() {
    Tacet::TcPermanentData::DeleteAll();
    Preferences::DeleteAll();
    DeleteDataFolder();
    Window::Quit();
}

struct PushTest {
    const char* message;
    int delay;  // seconds until the notification appears
    int id;
};

// The tests on these pages use the ids 0 to 4. A test with id 5 needs a higher number here, or the
// cancel button would miss it.
constexpr int kPushes = 5;

void ReserveGreeting() {
    LocalPushHelper::ReserveLocalPush(User().firstName + "さんへ　10秒ご：ローカルPUSHテスト💖 💕 ✨", 10,
                                      LocalPushHelper::Test, 4);
}

void AddLaterPushes(DebugSheet& sheet) {
    const auto add = [&sheet](const char* label, std::vector<PushTest> tests) {
        // The callback runs long after this function has ended, so it owns the list of tests.
        sheet.AddButton(label, [tests = std::move(tests)] {
            for (const auto& [message, delay, id] : tests)
                LocalPushHelper::ReserveLocalPush(message, delay, LocalPushHelper::Test, id);
        });
    };
    add("1分後飛ぶ", {{Message::LocalPushFiveDaysLeft, 60, 1}});
    add("3分後飛ぶ", {{Message::LocalPushTenDaysLeft, 180, 2}});
    // Two notifications are due at the same moment, after 300 seconds. Each has its own id, so
    // they can be reserved and cancelled separately.
    add("5分後飛ぶ",
        {{Message::LocalPushFifteenDaysLeft, 300, 3}, {Message::LocalPushTwentyDaysLeft, 300, 0}});
    sheet.AddButton("キャンセル", [] {
        // Goes through every id, whether or not it was reserved, and so also cancels the greeting.
        for (int id = 0; id < kPushes; ++id) LocalPushHelper::CancelLocalPush(LocalPushHelper::Test, id);
    });
}

}  // namespace

void DebugPages::ShowResets(DebugPanelRe& panel) {
    panel.ShowPage("リセット", [](DebugPanelRe&, DebugSheet& sheet) {
        sheet.AddText("消したあと、アプリは終了します。");
        sheet.AddButton("ALLリセット", OnTapAllRest);
        sheet.AddButton("端末内素材リセット", OnTapFileRest);
        sheet.AddButton("UIDリセット", OnTapPrefsRest);
    });
}

void DebugPages::ShowLocalPush(DebugPanelRe& panel) {
    panel.ShowPage("ローカルPush", [](DebugPanelRe&, DebugSheet& sheet) {
        sheet.AddButton("10秒後飛ぶ", ReserveGreeting);
        AddLaterPushes(sheet);
    });
}

void DebugPages::ScheduleTestNotification(DebugPanelRe& panel) {
    // Reserves the greeting at once, so the page that follows has no button for it.
    ReserveGreeting();
    panel.ShowPage("ローカルPush", [](DebugPanelRe&, DebugSheet& sheet) { AddLaterPushes(sheet); });
}

void DebugPages::ShowScenes(DebugPanelRe& panel) {
    panel.ShowPage("シーン", [](DebugPanelRe& panel, DebugSheet& sheet) {
        // Goes through the values that the enum describes to Boost, so a new scene described there
        // gets its button without a change here.
        boost::mp11::mp_for_each<boost::describe::describe_enumerators<SceneName>>([&](auto scene) {
            // SceneConnectScene only leads to other scenes, and some names have no scene in the app.
            if (scene.value == SceneName::SceneConnectScene || !Layout::LoadScene(scene.name)) return;
            sheet.AddButton(scene.name, [&panel, name = scene.value] { panel.GoTo(name); });
        });
    });
}
