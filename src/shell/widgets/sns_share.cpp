/*
 * Offers a story's text and link to other apps, and tells the reader that the text was copied if
 * Share returns false.
 */
#include "shell/widgets/sns_share.h"

#include "core/net/cairn_config.h"
#include "platform/device/external_apps.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/texts.h"

// The name is taken by value, because the caller's string may be gone when the coroutine resumes.
Task<> SNSShare::ShareScreenShot(std::string GstoryName) {
    co_await Seconds{0.3f};  // until the button's own animation is over
    const std::string text = fmt::format(Message::ShareMessage, GstoryName);
    if (!Service<ExternalApps>().Share(text, CairnConfig::SHARE_URL))
        co_await CommonPopupManager::Tell(Message::ShareCopied);
}
