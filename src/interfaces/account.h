// The reader's account: their data, their passport, and the terms that they have agreed to.
#pragma once

#include "platform/scene/task.h"
#include "shell/web/postal_address.h"

class InputField;

namespace Account {

// The server's pages about a part of the app, until the reader has closed them. Where there are none, it ends
// at once. True: the reader's room is to be quiet.
enum class Introduction { App = 1, Room, RoomEvents };
Task<bool> Introduce(Introduction part);

void LinkToPassport();  // at the passport service, in the browser
// Asks whether to leave the app for the support's page.
Task<> GoToSupport();
// For readers who want notices that the device doesn't show: leads to the device's settings.
Task<> ShowNotificationGuide();

// The terms of use or the privacy policy, whose text the server has at `path`.
void ShowPolicy(const std::string& path, const std::string& title);

}  // namespace Account

// The address for what is sent by post. The reader types it on a page of the server:
//
//     const PostalAddress address = co_await AddressInputManager::AskBeforePurchase(item, &popup);
//     if (!address) co_return;
//     …                                               // what it is for is bought
//     co_await AddressInputManager::Using(*address);  // only now it is handed over
//
// Where the popup goes before that, as when an answer is lost, the address is handed over once the server
// names the story as the reader's.
namespace AddressInputManager {

// Item 0 isn't sent: then nothing is asked.
Task<PostalAddress> AskBeforePurchase(int deliveryItemId, Ref<Object> popup);
Task<bool> Using(Json::Object address);  // false where the server hasn't got it

}  // namespace AddressInputManager

// Fields for the reader's names. A name set elsewhere may be longer than can be typed here, and stays valid
// until it is edited.
struct NameInputs {
    InputField &nickName, &familyName, &givenName;
    int longestNickname;  // UTF-16 units

    void Show() const;
    const char* InputError() const;  // what to tell her; null: none
};
