// A picture below the shop's header that leads passport holders to another app.
#pragma once

class Object;

// Makes room for it in the shop's menu. Without a passport, or with nothing to show, the menu stays as it is.
void ShowPassportBanner(const Object& menu);
