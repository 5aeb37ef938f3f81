// A story in the list of a popup, from the layout CairnConfig::PREFAB_POPUP_STORY_BASE:
//
//     Object& cell = *Layout::Load(CairnConfig::PREFAB_POPUP_STORY_BASE)->Instantiate(&grid);
//     if (!cell.Get<PopupStoryBase>()->SetData(story, caption, index, route, key)) cell.Destroy();
#pragma once

#include "core/storage/session_data.h"
#include "platform/scene/component.h"
#include "shared/story/story_action.h"
#include "state/master/stories.h"

class PopupStoryBase : public Component {
public:
    // Kind of popup. Above the story's name, Normal shows a short text, and NewStoryNotice the release date.
    enum class POPUP_TYPE { Normal, NewStoryNotice };

    // Shows the story. `route`: where the reader came from, for the event log. `sessionKey`: set to 1 when
    // they start to read. Returns false and changes nothing if the catalogue doesn't have the story or its
    // title.
    bool SetData(const Json::Shared<MGstoryDto>& story, const std::string& caption, int index,
                 std::string route, SessionKey<int> sessionKey, POPUP_TYPE popupType = POPUP_TYPE::Normal,
                 const std::string& releaseDate = {});

private:
    void ShowReleaseDate(std::string_view text) const;
    void ShowButtons();
    Task<> RunAction(StoryAction action);

    Json::Shared<MGstoryDto> storyDto_;
    std::string route_;
    SessionKey<int> sessionKey_;
};
