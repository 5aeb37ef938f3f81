/*
 * Translates permissions into the names that the system and the preferences use. Asking and
 * waiting are separate: ShowDialogToRequestPermission() doesn't set the stored flag, and
 * RequestPermission() waits until SetPermissionChecked() has set it.
 */
#include "core/device/tc_permission_utility.h"

#include "core/net/tc_config.h"
#include "platform/device/permissions.h"
#include "platform/enum_names.h"
#include "platform/files/preferences.h"

namespace {

std::string SystemName(AndroidPermission permission) {
    // The enumerator's name becomes part of the system's name, as in
    // "android.permission.POST_NOTIFICATIONS", so it must keep Android's spelling.
    return fmt::format("android.permission.{}", EnumName(permission));
}

std::string Key(std::string_view permission) {
    return fmt::format("{}{}", Tacet::Core::TcConfig::I_PREF_KEY_PERMISSION_CHECKED, permission);
}

}  // namespace

void Tacet::TcPlugin::ShowDialogToRequestPermission(AndroidPermission permission) {
    Service<Permissions>().Ask(SystemName(permission));
}

namespace Tacet::TcPermissionUtility {

bool IsPermissionGranted(AndroidPermission permission) {
    return Service<Permissions>().IsGranted(SystemName(permission));
}

bool GetPermissionChecked(std::string_view permission) { return Preferences::GetInt(Key(permission)) == 1; }

void SetPermissionChecked(std::string_view permission, bool isChecked) {
    // An empty name would write to the bare prefix as its key.
    if (!permission.empty()) Preferences::Set(Key(permission), isChecked ? 1 : 0);
}

// The flag is stored under the enumerator's name, without "android.permission.". The wait ends
// once it is set, whether or not the reader agreed, so check IsPermissionGranted() afterwards.
Task<> RequestPermission(AndroidPermission permission) {
    while (!GetPermissionChecked(EnumName(permission))) co_await NextFrame{};
}

}  // namespace Tacet::TcPermissionUtility

bool AndroidPermissionPlugin::IsPermitted(AndroidPermission permission) {
    return Tacet::TcPermissionUtility::IsPermissionGranted(permission);
}

void ApplicationSettinsPlugin::OpenApplicationSetting() { Service<Permissions>().OpenSettings(); }
