/*
 * Writes an item's texts into a row and connects its edit button. Both popups with posted items
 * share it and adjust the row afterwards, for example where the order date is empty.
 */
#include "account/address/mailed_item.h"

#include "account/address/texts.h"
#include "platform/ui/ui.h"
#include "shell/widgets/fill.h"

void ShowMailedItem(const Object& row, const DeliveryInfoDto& item, std::function<void()> edit) {
    SetText(row, "PurchasedItem", item.name);
    SetText(row, "Status", fmt::format(Message::TesseraPurcasedStatus, item.status));
    SetText(row, "AdressChangeDueDate",
            fmt::format(Message::TesseraAdressChangeDueDate, item.inputLimitDate));
    SetText(row, "PurchasedDate", fmt::format(Message::TesseraPurcasedDate, item.orderDate));
    SetText(row, "DeliveryAdressDetail",
            fmt::format("{} {}{}{} {}{}", item.zipcode, item.address1, item.address2, item.address3,
                        item.lastName, item.firstName));
    // Hidden once the limit has passed; the callback below is connected either way.
    SetShown(row, "EditButton", item.CanChangeAddress());
    row.Child("EditButton")->Get<Button>()->tap.Add(std::move(edit));
}
