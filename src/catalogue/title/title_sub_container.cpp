// The tab with the other stories of a title, which the reader can search by words and tags.

#include <boost/algorithm/string/replace.hpp>

#include "catalogue/texts.h"
#include "catalogue/title/title_scene_controller.h"
#include "catalogue/title/title_story_tab.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/flow.h"
#include "shell/calls/event_log.h"
#include "shell/popups/popup_panel.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

// Replaces full-width spaces with normal spaces.
std::string Plain(const std::string& text) { return boost::algorithm::replace_all_copy(text, "\u3000", " "); }

// The story's tags, except tags that the catalogue doesn't have.
MTagDao::List TagsOf(int gstoryId) {
    MTagDao::List tags;
    for (const auto& link : MasterDao::RGstoryTagDao()->GetDtoListGstory(gstoryId))
        if (const auto tag = MasterDao::MTagDao()->GetDto(link->tagId)) tags.push_back(tag);
    // Holds no null entries, so callers use the tags without a check. The order is that of the
    // links.
    return tags;
}

// Shows a story if it has all chosen tags and its name or one of its tags contains the typed
// words. Typing and tapping tags only show or hide existing rows through Search, so the filter by
// purchase stays in force.
class TitleSubContainer : public TitleStoryTab {
public:
    // The name "SUB" becomes part of the key under which the sort order is stored, so another name
    // would no longer find a stored order.
    TitleSubContainer()
        : TitleStoryTab({.tab = "SUB",
                         .route = EventLogConfig::ROUTE_TITLE_SUB_CONTAINER,
                         .showsTimeSales = false,
                         .showsPrologueRatings = true,
                         .showsSeriesNumbers = false}) {}

    void OnTextSearch() { Search(true); }

protected:
    // The base class goes first because it reads the sort order, on which the row names depend.
    // CreateTag comes before the tutorial, which checks whether the tags are shown.
    void OnCreate() override {
        TitleStoryTab::OnCreate();
        SetText(Host(), "SearchLabel", Message::StorySearch);
        Host().First<InputField>()->SetPlaceholder(Message::SearchByName);
        CreateTag();
        ShowGstory();
        CommonSceneManager::StartOnScene(ShowSpinOffTutorial());
    }

    MGstoryDao::List Stories() const override {
        return MasterDao::MGstoryDao()->GetDtoListTitleGenre(TitleSceneController::TitleId(),
                                                             MGstoryDao::GENRE_SUB);
    }

    bool MatchesSearch(const MGstoryDto& story) const override {
        const auto tags = TagsOf(story.gstoryId);
        // With no chosen tag this is true for every story.
        const bool hasAll = std::ranges::all_of(onTagIdList_, [&tags](int chosen) {
            return std::ranges::any_of(tags, [chosen](const auto& tag) { return tag->tagId == chosen; });
        });
        // The text is searched as one phrase, including its spaces: "red moon" doesn't find "moon
        // red". An empty text is found in every name, so it excludes nothing. Upper and lower case
        // count as different.
        const std::string words = Plain(Host().First<InputField>()->Text());
        const auto isFoundIn = [&words](const std::string& name) { return name.find(words) != name.npos; };
        return hasAll && (isFoundIn(Plain(story.name)) ||
                          std::ranges::any_of(tags, [&](const auto& tag) { return isFoundIn(tag->Name()); }));
    }

private:
    // Collects each tag once, from the listed stories of the whole tab. The purchase filter plays
    // no part, so the buttons stay the same when it changes.
    void CreateTag() {
        MTagDao::List tags;
        for (const auto& story : Stories()) {
            if (!IsListed(*story)) continue;
            for (const auto& tag : TagsOf(story->gstoryId))
                if (std::ranges::count(tags, tag->tagId, [](const auto& each) { return each->tagId; }) == 0)
                    tags.push_back(tag);
        }
        // Tags with equal sort values stay in the order in which the stories brought them up. Sort
        // values 2, 1, 2 for tags A, B, C give B, A, C.
        std::ranges::stable_sort(tags, {}, [](const auto& tag) { return tag->sort; });
        Object& cloud = *Host().Child("TagContainer");
        for (const auto& tag : tags) {
            Object& button = *Host().Child("TagBase")->Get<Template>()->Make(&cloud);
            // OnTapTag finds the button by this name.
            button.SetName(std::to_string(tag->tagId));
            button.Get<LabelButton>()->SetText(tag->Name());
            // Copies the id, because the loop's variable is gone when the button is tapped.
            button.Get<Button>()->tap.Add([this, id = tag->tagId] { OnTapTag(id); });
        }
        cloud.Get<Flow>()->Reposition();
        cloud.SetShown(!tags.empty());
    }

    void OnTapTag(int tagId) {
        // insert reports whether the tag was new. If 3 is chosen, a tap on 5 gives {3, 5}, and a
        // second tap finds 5 already there and takes it out again.
        const bool isChosen = onTagIdList_.insert(tagId).second;
        if (!isChosen) onTagIdList_.erase(tagId);
        Host().Child("TagContainer")->Child(std::to_string(tagId))->Get<LabelButton>()->SetChosen(isChosen);
        Search(true);
    }

    // Explains the tags once. It ends at once if there are none, because CreateTag then hides
    // their container. Otherwise it waits until all popups are closed.
    Task<> ShowSpinOffTutorial() {
        const Ref<Object> cloud = Host().Child("TagContainer");
        if (!User().GetDtoTutorialDisplay(TitleSceneSpinOff, 0) || !cloud->IsShown()) co_return;
        while (*PopupPanel::popupCount > 0) co_await NextFrame{};
        std::vector<Tutorial::Step> steps{{Message::TutorialMessage7, cloud}};
        co_await Tutorial::Explain(TitleSceneController::Singleton()->Host().Parent(), std::move(steps));
        // Comes after the explanation, so one that is cut short isn't recorded as seen.
        co_await TutorialUpdateDao::Using(TitleSceneSpinOff, true, 0);
    }

    std::set<int> onTagIdList_;  // only stories with all of these tags are shown
};

// The handlers for the filters and the order are inherited from TitleStoryTab, but are registered
// here for this type.
const auto type = ComponentType<TitleSubContainer>("TitleSubContainer")
                      .Method("OnTapAllStory", &TitleSubContainer::OnTapAllStory)
                      .Method("OnTapNotPurchaseStory", &TitleSubContainer::OnTapNotPurchaseStory)
                      .Method("OnTapPurchaseStory", &TitleSubContainer::OnTapPurchaseStory)
                      .Method("OnSortButton", &TitleSubContainer::OnSortButton)
                      .Method("OnTextSearch", &TitleSubContainer::OnTextSearch);

}  // namespace
