// Shows an item that is sent by post in a row of a list (layout "Popup/Address/Item").
#pragma once

#include "account/address/delivery_info_dao.h"

class Object;  // a node of the screen's layout

// Fills the row with this item. `edit` runs when the reader taps the button to change the item's address.
void ShowMailedItem(const Object& row, const DeliveryInfoDto& item, std::function<void()> edit);
