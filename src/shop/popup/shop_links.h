// The buttons of the shop that lead to a page of the server.
#pragma once

#include "platform/scene/object.h"

namespace ShopLinks {

// A button without a page is left out.
void Set(Object& button, const std::string& page, const std::string& caption = {});

// Those below each list: help, and what the law asks of a shop.
void Fill(const Object& list, const std::string& helpPage, const std::string& helpCaption);

}  // namespace ShopLinks
