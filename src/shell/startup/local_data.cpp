/*
 * Clears the preferences and the user state in memory before it deletes files.
 */
#include "shell/startup/local_data.h"

#include "core/device/tc_plugin.h"
#include "core/storage/file_utility.h"
#include "platform/files/preferences.h"
#include "shell/resident/upper_floors.h"
#include "shell/startup/tc_user_register_utility.h"
#include "state/user/user_dao.h"

void DeleteLocalData() {
    const std::filesystem::path data = Tacet::TcPlugin::GetPersistentDataPath();
    Tacet::TcUserRegisterUtility::UserDelete();
    Preferences::DeleteAll();
    EditUser() = {};  // replies only add to what a reader has bought and read
    // With an empty path, data / "Data" would be a relative path, and the deletion would hit a
    // folder in the working directory.
    if (data.empty()) return;
    FileUtility::DeleteDirectory(data / "Data");
    upperFloors->DeleteBookshelf();
}
