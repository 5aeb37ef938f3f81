// Popup with the description of an icon, and a larger picture.
#pragma once

#include "platform/scene/component.h"

class IconItemDetailPopup : public Component {
public:
    static void Open(const std::string& name, const std::string& caption, const std::string& imageUrl);

private:
    void ShowDetailPopup(const std::string& name, const std::string& caption,
                         const std::string& imageUrl) const;
};
