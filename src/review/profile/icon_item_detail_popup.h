// What an icon for the profile shows, and a larger look at it.
#pragma once

#include "platform/scene/component.h"

class IconItemDetailPopup : public Component {
public:
    static void Open(const std::string& name, const std::string& caption, const std::string& imageUrl);

private:
    void ShowDetailPopup(const std::string& name, const std::string& caption,
                         const std::string& imageUrl) const;
};
