// The reader's account: their profile, the link to their passport account, and the terms that they have
// agreed to.
#pragma once

#include "platform/scene/task.h"
#include "shell/web/postal_address.h"

class InputField;

namespace Account {

enum class Introduction { App = 1, Room, RoomEvents };
// Shows the server's pages about this part until the reader closes them; ends at once if there are none.
// Returns true if the reader chose to have no music in their room.
Task<bool> ShowIntroduction(Introduction part);

void LinkToPassport();  // opens the browser
// Asks whether to open the support page in the browser.
Task<> GoToSupport();
// Explains how to allow notifications. If the reader wants to, opens the device's settings.
Task<> ShowNotificationGuide();

// Shows the terms of use or the privacy policy. `path`: the text's address on the server.
void ShowPolicy(const std::string& path, const std::string& title);

}  // namespace Account

// The postal address for purchases that include an item sent by post. Ask for it before the purchase, and
// send it with Using() afterwards. If `popup` closes before the server has the address, for example after a
// lost reply, the app sends it as soon as the server lists the story as bought.
namespace AddressInputManager {

// Returns an empty address at once if the item is 0: then nothing is sent by post.
Task<PostalAddress> AskBeforePurchase(int deliveryItemId, Ref<Object> popup);
// Sends the address to the server, unless it is empty. Returns false if the server didn't accept it.
Task<bool> Using(Json::Object address);

}  // namespace AddressInputManager

// Input fields for the reader's names. A stored name that is longer than the fields allow stays valid until
// the reader edits it.
struct NameInputs {
    InputField &nickName, &familyName, &givenName;
    int maxNicknameLength;  // in UTF-16 units

    void FillFields() const;         // shows the stored names
    const char* InputError() const;  // the message to show; null if all names are valid
};
