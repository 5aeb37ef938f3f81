// What others may open of the reader's account.
#pragma once

#include "platform/scene/task.h"

namespace Account {

// The server's pages about a part of the app, until the reader has closed them. Where there are none, it ends
// at once.
enum class Introduction { App = 1, Room, RoomEvents };
Task<> Introduce(Introduction part);

void ShowTransfer();    // the ways to another device, and back from one
void LinkToPassport();  // at the passport service, in the browser
void ShowAddresses();   // what is sent to the reader by post, and where to
// Asks whether to leave the app for the support's page.
Task<> GoToSupport();
// For readers who want notices that the device doesn't show: leads to the device's settings.
Task<> ShowNotificationGuide();

}  // namespace Account
