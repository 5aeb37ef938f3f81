// Permissions that the app needs, and whether it has asked the reader for them.
#pragma once

#include <boost/describe.hpp>

#include "platform/scene/task.h"

enum class AndroidPermission { POST_NOTIFICATIONS, WRITE_EXTERNAL_STORAGE };
BOOST_DESCRIBE_ENUM(AndroidPermission, POST_NOTIFICATIONS, WRITE_EXTERNAL_STORAGE)

namespace Tacet::TcPlugin {
using ::AndroidPermission;
void ShowDialogToRequestPermission(AndroidPermission permission);  // doesn't wait for the reader's answer
}  // namespace Tacet::TcPlugin

namespace Tacet::TcPermissionUtility {

bool IsPermissionGranted(AndroidPermission permission);

// Whether the app has already asked the reader for this permission. Stored across restarts.
bool GetPermissionChecked(std::string_view permission);
void SetPermissionChecked(std::string_view permission, bool isChecked);

// Waits until the app has asked the reader. Doesn't ask them itself.
Task<> RequestPermission(AndroidPermission permission);

}  // namespace Tacet::TcPermissionUtility

namespace AndroidPermissionPlugin {
bool IsPermitted(AndroidPermission permission);
}

namespace ApplicationSettinsPlugin {
void OpenApplicationSetting();  // the system's settings page for this app
}
