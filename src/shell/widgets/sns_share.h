// Recommends a story through other apps on the device. It is a component of the share button.
#pragma once

#include "platform/scene/component.h"

class SNSShare : public Component {
public:
    // Offers to share a text about the story in social networks (SNS) and other apps.
    void ShareSNS(const std::string& GstoryName) { Start(ShareScreenShot(GstoryName)); }

private:
    // Shares a text with the story's title and a link.
    static Task<> ShareScreenShot(std::string GstoryName);
};
