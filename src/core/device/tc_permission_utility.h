// What the reader must allow, and whether the app has asked for it.
#pragma once

#include <boost/describe.hpp>

#include "platform/scene/task.h"

enum class AndroidPermission { POST_NOTIFICATIONS, WRITE_EXTERNAL_STORAGE };
BOOST_DESCRIBE_ENUM(AndroidPermission, POST_NOTIFICATIONS, WRITE_EXTERNAL_STORAGE)

namespace Tacet::TcPlugin {
using ::AndroidPermission;
void ShowDialogToRequestPermission(AndroidPermission permission);  // the answer isn't waited for
}  // namespace Tacet::TcPlugin

namespace Tacet::TcPermissionUtility {

bool IsPermissionGranted(AndroidPermission permission);

// By the permission's name; it stays set from start to start.
bool GetPermissionChecked(std::string_view permission);
void SetPermissionChecked(std::string_view permission, bool isChecked);

Task<> RequestPermission(AndroidPermission permission);  // waits until the app has asked

}  // namespace Tacet::TcPermissionUtility

namespace AndroidPermissionPlugin {
bool IsPermitted(AndroidPermission permission);
}

namespace ApplicationSettinsPlugin {
void OpenApplicationSetting();  // the system's page about this app
}
