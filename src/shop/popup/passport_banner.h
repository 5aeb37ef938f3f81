// A banner below the shop's header. It leads readers with an account at the passport service to another app.
#pragma once

class Object;

// Shows the banner, and moves the shop's lists down to make room. Does nothing for readers without such an
// account, or if there is no banner.
void ShowPassportBanner(const Object& menu);
