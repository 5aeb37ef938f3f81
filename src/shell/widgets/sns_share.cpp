#include "shell/widgets/sns_share.h"

#include "core/net/cairn_config.h"
#include "platform/device/exits.h"
#include "platform/scene/types.h"
#include "shell/texts/message.h"

Task<> SNSShare::ShareScreenShot(std::string GstoryName) {
    co_await Seconds{0.3f};  // until the button's own animation is over
    Service<Exits>().Share(fmt::format(Message::ShareMessage, GstoryName), CairnConfig::SHARE_URL);
}

static const auto type = ComponentType<SNSShare>("SNSShare");
