// Recommends a story in social networks (SNS) and other apps on the device. It is a component of the share
// button.
#pragma once

#include "platform/scene/component.h"

class SNSShare : public Component {
public:
    void ShareSNS(const std::string& GstoryName) { Start(ShareScreenShot(GstoryName)); }

private:
    static Task<> ShareScreenShot(std::string GstoryName);  // shares a text and a link, no picture
};
