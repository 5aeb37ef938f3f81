#include "shell/resident/local_data.h"

#include "core/device/tc_plugin.h"
#include "core/storage/file_utility.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/device/notifications.h"
#include "platform/files/preferences.h"
#include "platform/web/web_view.h"
#include "shell/resident/feature_hooks.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

using namespace Tacet::Core;

// Everything that the app keeps encrypted, and nothing else.
namespace Tacet::TcUserRegisterUtility {
static void UserDelete() { TcPermanentData::DeleteAll(); }
}  // namespace Tacet::TcUserRegisterUtility

namespace {

// There is something left of a reader who has gone: it says whether the device's settings go, too.
constexpr char kFormerReader[] = "FORMER_READER";
RunState<bool> isInMemory;  // screens that are still there may use it
constexpr char kWithSettings[] = "with settings", kWithoutSettings[] = "without settings";

void DeleteFiles() {
    const std::filesystem::path data = Tacet::TcPlugin::GetPersistentDataPath();
    if (data.empty()) return;
    FileUtility::DeleteDirectory(data / "Data");
    featureHooks->DeleteBookshelf();
}

void Forget(bool withSettings) {
    DeleteFiles();
    Service<Notifications>().CancelAll();
    EditUser() = {};  // replies only add to what a reader has bought and read
    isInMemory = true;
    if (!withSettings) return Preferences::Delete(kFormerReader);
    Tacet::TcUserRegisterUtility::UserDelete();
    Preferences::DeleteAll();
}

}  // namespace

void DeleteLocalData() {
    // Where the disk is too full for that, the files go first: the backup in them would bring the reader
    // back.
    std::ignore = TcPermanentDataCore::Exchange({}, {{kFormerReader, kWithSettings}});
    Forget(true);
}

bool ReplaceReader(const Json::Object& identity) {
    if (!TcPermanentDataCore::Exchange(identity, {{kFormerReader, kWithoutSettings}})) return false;
    Forget(false);
    return true;
}

void ForgetFormerReader() {
    const std::string left = Preferences::GetText(kFormerReader);
    if (!left.empty()) Forget(left == kWithSettings);
    if (!std::exchange(isInMemory.Get(), false)) return;
    ReaderStateBase::ForgetAll();
    WebView::ClearStoredData();
}
