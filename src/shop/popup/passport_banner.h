// A banner below the shop's header, for readers with a passport account. It leads to another app.
#pragma once

class Object;

// Shows the banner, and moves the shop's tabs and lists down to make room. Does nothing if the reader has no
// passport account or if there is no banner. `menu`: the shop's contents.
void ShowPassportBanner(const Object& menu);
