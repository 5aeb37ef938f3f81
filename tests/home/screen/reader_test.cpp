/*
 * Plays the home scene against a sample server by touch, from the tap on a cover to the popup that
 * it opens. The fixture prepares the server and the user before it loads HomeScene, so both tests
 * first wait for a text of that screen. StoryAt turns a tap into a story's name and leaves no
 * popup behind, which lets calls follow one another. Events gives the logged calls as JSON text
 * that can be searched.
 */
#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/touches.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/server_screen.h"

using testing::Contains;
using testing::HasSubstr;

namespace {

// The home with the sample stories, used by touch.
class HomeReaderTest : public ServerRun, public Screen {
protected:
    HomeReaderTest() : ServerRun(Stories::Sample) {
        server_->Set("home_renewal", 0);
        BecomeUser();
        Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1");  // no presents or offers
        Result(CommonWebRequest::RefreshUser());
        Scenes::Load("HomeScene");
    }

    // The story's name in the popup that opens after a tap. Closes the popup again.
    std::string StoryAt(Vec2 place) {
        Tap(place);
        // Looked up anew on every call, because the end of this method waits for the popup to be
        // gone.
        const auto popup = [] { return Popup("StoryDetailPopup"); };
        if (!popup() || !WaitUntil([&] { return popup()->Child("Sheet")->IsShown(); })) return "none";
        Wait(1);
        std::string name = popup()->Child("Sheet/Header/InformationPanel/StoryLabel")->Get<Label>()->Text();
        Tap(*popup()->Child("Sheet/CloseButton"));
        EXPECT_TRUE(WaitUntil([&] { return !popup(); }));
        return name;
    }
    std::vector<std::string> Events() const {
        std::vector<std::string> events;
        for (const auto& call : server_->Calls(CairnConfig::API_EVENT_LOG))
            events.push_back(boost::json::serialize(call.fields));
        return events;
    }
};

TEST_F(HomeReaderTest, OpeningAStoryKeepsTheScrollPosition) {
    ASSERT_TRUE(Sees("今日から無料で読める"));
    Wait(1);
    EXPECT_EQ(StoryAt(PlaceOf(*Object::Find("StoryGrid")->Child("0000/Jacket"))), "約束の橋で");
    auto& list = *Object::Find("ContentsPanel")->Get<ScrollView>();
    Drag({240, 200}, {0, 300}, 20);
    Wait(3);
    // Read after the pause, when the list must be at rest, because the offset is later compared
    // for exact equality.
    const float place = list.Offset();
    // The drag covers 300, so this allows a loss of just under 10.
    EXPECT_GT(place, 290);
    const Object* jacket = Object::Find("BannerGridPanel")->Child("BannerGrid/02");
    EXPECT_EQ(StoryAt(PlaceOf(*jacket)), "第一幕 雪の契約");
    EXPECT_EQ(list.Offset(), place);
    EXPECT_TRUE(WaitUntil([&] { return Events().size() >= 5; }));
    EXPECT_THAT(Events(), Contains(HasSubstr("|tab=FREE|layout=")));
}

TEST_F(HomeReaderTest, TwoSimultaneousTouchesOpenOneStory) {
    ASSERT_TRUE(Sees("今日から無料で読める"));
    Wait(1);
    const Object& rows = *Object::Find("StoryGrid");
    const Vec2 places[] = {PlaceOf(*rows.Child("0000/Jacket")), PlaceOf(*rows.Child("0001/Jacket"))};
    // Both fingers go down within one frame, but they lift a frame apart, so the second release
    // comes when the first may already have opened a story.
    for (const int finger : {0, 1}) Touches::Press(finger, places[finger]);
    Tick();
    for (const int finger : {0, 1}) {
        Touches::Release(finger, places[finger]);
        Tick();
    }
    EXPECT_EQ(*PopupPanel::popupCount, 1);
}

}  // namespace
