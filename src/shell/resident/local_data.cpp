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

// Deletes only the data that the app stores in encrypted form.
namespace Tacet::TcUserRegisterUtility {
static void UserDelete() { TcPermanentData::DeleteAll(); }
}  // namespace Tacet::TcUserRegisterUtility

namespace {

// The key that is stored while data of a former reader must still be deleted. Its value says whether this
// includes the device's settings.
constexpr char kFormerReader[] = "FORMER_READER";
// True while a former reader's data is in memory, because open screens may still use it.
RunState<bool> isInMemory;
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
    // Deletes all old data. The next reader's replies wouldn't remove old purchases and read chapters.
    EditUser() = {};
    isInMemory = true;
    if (!withSettings) return Preferences::Delete(kFormerReader);
    Tacet::TcUserRegisterUtility::UserDelete();
    Preferences::DeleteAll();
}

}  // namespace

void DeleteLocalData() {
    // Deletes the reader even if the disk is too full to store this mark. Forget begins with the files,
    // because they contain a backup that would restore the reader.
    std::ignore = TcPermanentDataCore::ReplaceAll({}, {{kFormerReader, kWithSettings}});
    Forget(true);
}

bool ReplaceReader(const Json::Object& identity) {
    if (!TcPermanentDataCore::ReplaceAll(identity, {{kFormerReader, kWithoutSettings}})) return false;
    Forget(false);
    return true;
}

void ForgetFormerReader() {
    const std::string left = Preferences::GetText(kFormerReader);
    if (!left.empty()) Forget(left == kWithSettings);
    if (!std::exchange(isInMemory.Get(), false)) return;
    ReaderStateBase::ResetAll();
    WebView::ClearStoredData();
}
