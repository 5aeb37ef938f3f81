// The page on which the reader types an address. Others ask for one through interfaces/account.h.
#pragma once

#include "interfaces/account.h"

namespace AddressInputManager {

enum class FORM_PAGE { FIRST, INPUT, SELECT, DELETE, CONFIRM, ERROR, UPDATE };  // where the form opens

// `num`: which of the reader's addresses, 0 for a new one.
Task<PostalAddress> ShowForm(FORM_PAGE page, int num, int deliveryItemId);

// Lets the reader change or delete an address of theirs; with an item, the one that it goes to. False where
// they leave the form unfinished: then all stays as it was.
Task<bool> Edit(FORM_PAGE page, int num, int deliveryItemId = 0);

}  // namespace AddressInputManager
