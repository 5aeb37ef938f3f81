// Fills a row of a list with an item that is sent by post (layout "Popup/Address/Item").
#pragma once

#include "account/address/delivery_info_dao.h"

class Object;

// `edit` runs when the reader taps the button to change the item's address.
void ShowMailedItem(const Object& row, const DeliveryInfoDto& item, std::function<void()> edit);
