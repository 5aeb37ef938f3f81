// A popup about a character's message, which is a short story. The reader starts it now, or keeps it for
// later.

#include <boost/algorithm/string/replace.hpp>

#include "core/storage/session_data.h"
#include "myroom/stories.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/my_room_dao.h"

namespace {

constexpr float kTallest = 700;  // units, greatest height of the popup

// The server sends each brace twice.
std::string Unescape(std::string text) {
    boost::replace_all(text, "{{", "{");
    boost::replace_all(text, "}}", "}");
    return text;
}

// Tells the server that the reader keeps the message for later, and shows the next message. Runs after the
// popup has closed.
Task<> PutOff(int gstoryId) {
    constexpr int action = RoomStories::COMPEL_MESSAGE_ACTION_TYPE_CANCEL;
    co_await CommonWebRequest::Api(CairnConfig::API_POST_COMPEL_MESSAGE,
                                   {{"m_gstory_id", gstoryId}, {"play_message_type", action}});
    co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_TOP);
    if (MyRoom().compelMessageFlag) CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COMPEL_MESSAGE);
}

class MyRoomCompelMessagePopup : public Component {
public:
    void OnPlayButton() {
        const int gstoryId = MyRoom().compelMessageId;
        CommonPopupManager::Close(Host());
        RoomStories::PlayMessage(gstoryId, RoomStories::COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY);
    }

    // The message stays in the memories, whose button is marked when the room opens again.
    void OnSkipButton() {
        const int gstoryId = MyRoom().compelMessageId;
        CommonPopupManager::Close(Host());
        SessionData::Set(SessionDataKey::MYROOM_COMPEL_MESSAGE_CHECK_FLAG, 1);
        CommonSceneManager::StartOnScene(PutOff(gstoryId));
    }

protected:
    void OnCreate() override { SetLayout(); }

private:
    void SetLayout() {
        SetText(Host(), "TitleLabel", Unescape(MyRoom().compelMessagePopupTitle));
        SetText(Host(), "MessageLabel", Unescape(MyRoom().compelMessagePopupSentence));
        GrowWithText(Host(), *Host().Child("MessageLabel")->Get<Label>(), {.maxHeight = kTallest});
    }
};

const auto type = ComponentType<MyRoomCompelMessagePopup>("MyRoomCompelMessagePopup")
                      .Method("OnPlayButton", &MyRoomCompelMessagePopup::OnPlayButton)
                      .Method("OnSkipButton", &MyRoomCompelMessagePopup::OnSkipButton);

}  // namespace
