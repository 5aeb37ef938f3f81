#include "myroom/messages/my_room_compel_message_popup.h"

#include <boost/algorithm/string/replace.hpp>

#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "platform/ui/ui_root.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/my_room_dao.h"

namespace {

enum Action { COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY, COMPEL_MESSAGE_ACTION_TYPE_CANCEL };

// The server writes braces twice.
std::string Unescape(std::string text) {
    boost::replace_all(text, "{{", "{");
    boost::replace_all(text, "}}", "}");
    return text;
}

// Goes on after the popup has closed. The next message follows one that was put off.
Task<> ShowTask(int gstoryId, Action action) {
    co_await CommonWebRequest::Api(
        CairnConfig::API_POST_COMPEL_MESSAGE,
        {{"m_gstory_id", gstoryId}, {"play_message_type", static_cast<int>(action)}});
    co_await CommonWebRequest::Api(CairnConfig::API_MYROOM_TOP);
    if (MyRoom().compelMessageFlag) CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COMPEL_MESSAGE);
}

Component& Screen() { return *Object::FindFirst<UIRoot>(); }

}  // namespace

void MyRoomCompelMessagePopup::SetLayout() {
    SetText(Host(), "TitleLabel", Unescape(MyRoom().compelMessagePopupTitle));
    SetText(Host(), "MessageLabel", Unescape(MyRoom().compelMessagePopupSentence));
}

void MyRoomCompelMessagePopup::OnPlayButton() {
    const int gstoryId = MyRoom().compelMessageId;
    CommonPopupManager::Close(Host());
    EventLogDao::SetStoryStartRoute(EventLogConfig::ROUTE_MY_ROOM_COMPEL_MESSAGE);
    SessionData::Set(SessionDataKey::STORY_GSTORY_ID, gstoryId);
    Screen().Start(CommonSceneManager::LoadScene(SceneName::StoryScene));
    Screen().Start(ShowTask(gstoryId, COMPEL_MESSAGE_ACTION_TYPE_POPUP_PLAY));
}

// The memories keep it. The room marks them when it opens again.
void MyRoomCompelMessagePopup::OnSkipButton() {
    const int gstoryId = MyRoom().compelMessageId;
    CommonPopupManager::Close(Host());
    SessionData::Set(SessionDataKey::MYROOM_COMPEL_MESSAGE_CHECK_FLAG, 1);
    Screen().Start(ShowTask(gstoryId, COMPEL_MESSAGE_ACTION_TYPE_CANCEL));
}

static const auto type = ComponentType<MyRoomCompelMessagePopup>("MyRoomCompelMessagePopup")
                             .Method("OnPlayButton", &MyRoomCompelMessagePopup::OnPlayButton)
                             .Method("OnSkipButton", &MyRoomCompelMessagePopup::OnSkipButton);
