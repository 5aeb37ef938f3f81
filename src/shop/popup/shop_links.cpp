/*
 * Connects the shop's link buttons with their web pages; the legal pages come from the shop's
 * data, so that has to be loaded first.
 */
#include "shop/popup/shop_links.h"

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "shop/data/shop_dao.h"
#include "shop/texts.h"

void ShopLinks::SetPage(Object& button, const std::string& page, const std::string& caption) {
    if (!caption.empty()) SetText(button, "Label", caption);
    button.SetShown(!page.empty());
    // The callback keeps its own copy of the address, because the tap comes long after this call.
    button.Get<Button>()->tap.Set([page] { WebPages::Open(page); });
}

void ShopLinks::FillLinks(const Object& list, const std::string& helpPage, const std::string& helpCaption) {
    const Object& links = *list.Child("Links");
    SetPage(*links.Child("HowToButton"), helpPage, helpCaption);
    SetPage(*links.Child("Legal/ButtonTorihikiHou"), ShopDao::Data().torihikiHouUrl,
            Message::ShopButtonTorihikiHou);
    SetPage(*links.Child("Legal/ButtonKessaiHou"), ShopDao::Data().kessaiHouUrl,
            Message::ShopButtonKessaiHou);
    // SetPage may have hidden buttons, so the table has to close the gaps.
    links.Get<Table>()->Reposition();
}
