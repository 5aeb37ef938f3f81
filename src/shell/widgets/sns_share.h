// Tells others of a story, through whatever the device shares with. The share button of a story carries it.
#pragma once

#include "platform/scene/component.h"

class SNSShare : public Component {
public:
    void ShareSNS(const std::string& GstoryName) { Start(ShareScreenShot(GstoryName)); }

private:
    static Task<> ShareScreenShot(std::string GstoryName);
};
