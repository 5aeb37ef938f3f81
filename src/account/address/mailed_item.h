// A row for something that is sent by post: the layout "Popup/Address/Item".
#pragma once

#include "account/address/delivery_info_dao.h"

class Object;

// `edit`: the reader wants another address for it, while there is time.
void ShowMailedItem(const Object& row, const DeliveryInfoDto& item, std::function<void()> edit);
