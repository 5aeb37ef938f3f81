// A picture below the shop's header that leads passport holders to another app.
#pragma once

class Object;

// Moves the menu's lists down to make room. Without a passport or a banner, nothing changes.
void ShowPassportBanner(const Object& menu);
