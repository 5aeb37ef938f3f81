// The web form for the reader's postal addresses. Other features ask for an address through
// interfaces/account.h.
#pragma once

#include "interfaces/account.h"

namespace AddressInputManager {

// The page of the form that opens. Its number is part of the form's URL.
enum class FORM_PAGE { FIRST, INPUT, SELECT, DELETE, CONFIRM, ERROR, UPDATE };

// Returns the address that the reader has entered, or nothing if they leave the form. `num`: number of the
// address to edit; 0 for a new one.
Task<PostalAddress> ShowForm(FORM_PAGE page, int num, int deliveryItemId);

// Lets the reader change or delete one of their addresses. `deliveryItemId`: the item that is sent to it, or
// 0. False if they leave the form without finishing it; then nothing changes.
Task<bool> EditAddress(FORM_PAGE page, int num, int deliveryItemId = 0);

}  // namespace AddressInputManager
