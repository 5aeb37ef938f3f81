// The layouts that somebody on a journey sees: what lies hidden, or beyond the screen's edge, doesn't count.
#pragma once

class MetLayouts {
public:
    MetLayouts();  // from now on
    ~MetLayouts();

    static const std::set<std::string>& All();  // "prefabs/Popup/MessagePopup.xml"
};
