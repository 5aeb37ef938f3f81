// The address for what is sent by post. The reader types it on a page of the server:
//
//     const bool isReady = co_await AddressInputManager::AskBeforePurchase(item);
//     if (!isReady) co_return;
//     …                                           // what it is for is bought
//     co_await AddressInputManager::Using(item);  // only now it is handed over
//
// Nothing of it stays in the app afterwards.
#pragma once

#include "platform/scene/task.h"

namespace AddressInputManager {

enum class FORM_PAGE { FIRST, INPUT, SELECT, DELETE, CONFIRM, ERROR, UPDATE };  // where the form opens

// False where the reader leaves it unfinished. `num`: which of their addresses, 0 for a new one.
Task<bool> ShowForm(FORM_PAGE page, int num, int deliveryItemId);
// Item 0 isn't sent: then there is nothing to ask, nor to hand over.
Task<bool> AskBeforePurchase(int deliveryItemId);
Task<> Using(int deliveryItemId);
// What a page has just taken, whatever it is for. False where the server hasn't got it.
Task<bool> Register(int deliveryItemId);

// Lets the reader change or delete an address of theirs; with an item, the one that it goes to. False where
// they leave the form unfinished: then all stays as it was.
Task<bool> Edit(FORM_PAGE page, int num, int deliveryItemId = 0);

}  // namespace AddressInputManager
