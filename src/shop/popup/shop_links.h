// The shop's buttons that open a web page.
#pragma once

#include "platform/scene/object.h"

namespace ShopLinks {

// Makes a tap on the button open this page. Hides the button if `page` is empty.
void SetPage(Object& button, const std::string& page, const std::string& caption = {});

// Fills the buttons below a list: help, and the information that the law requires.
void FillLinks(const Object& list, const std::string& helpPage, const std::string& helpCaption);

}  // namespace ShopLinks
