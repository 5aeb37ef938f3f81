/*
 * Fills the pages of the social network with records from the repository. On entry a page looks up
 * what belongs to the given id, sets the header's title where it has one of its own, and passes
 * the records to Fill(), which makes one cell for each. OnExitPage() destroys those cells again.
 * Entering doesn't clear a page, so the page manager has to call OnExitPage() before the same page
 * is entered again.
 */
#include "platform/scene/component_types.h"
#include "seekstory/data/seek_story_utility.h"
#include "seekstory/screens/find_friend_cells.h"
#include "seekstory/screens/find_friend_page_manager.h"
#include "seekstory/screens/find_friend_root.h"
#include "seekstory/texts.h"
#include "shell/widgets/fill.h"

namespace Pirou::SeekStory {

using SeekStoryUtility::ReplaceUserName;

void FindFriendPageBase::OnExitPage() {
    // The exchange leaves `cells_` empty before anything is destroyed, so a second call finds
    // nothing to do and the next entry starts with no cells. The check skips references that no
    // longer lead to an object.
    for (const Ref<Object>& cell : std::exchange(cells_, {}))
        if (cell) cell->Destroy();
}

// Looks upwards from the page and doesn't check the result, so a page works only below an object
// with a FindFriendRoot. Pages() depends on it too, and needs the page manager on the root's own
// object.
FindFriendRoot& FindFriendPageBase::Root() const { return FindFriendRoot::Of(*this); }
FindFriendPageManager& FindFriendPageBase::Pages() const { return *Root().Get<FindFriendPageManager>(); }

namespace {

// The reader's own timeline, which has everybody's posts.
class FindFriendHomePage : public FindFriendPageBase {
public:
    PageType Type() const override { return PageType::Home; }
    // Ignores the id, because the repository itself knows which timeline is the reader's. That is
    // why the page can be opened with the default id 0.
    void OnEnterPage(int) override {
        Pages().SetHeaderTitle(Message::SeekHome);
        const FindFriendRepository& all = Root().Repository();
        Fill<FindFriendPostCell>(
            all.GetStorySNSPostsByTimelineId(all.BaseTimeline().m_story_sns_timeline_id));
    }
};

class FindFriendTimelinePage : public FindFriendPageBase {
public:
    PageType Type() const override { return PageType::Timeline; }
    void OnEnterPage(int id) override {
        // The click handlers below get no id, so the page remembers whom it shows. The same object
        // serves everybody's timeline, and each entry replaces the value.
        person_ = id;
        const FindFriendRepository& all = Root().Repository();
        const MStorySNSTimeline person = SelectByPrimaryKey(all.storySNSTimelineMaster, id);
        // The reader's own timeline gets a fixed title instead of the name. The head of the list
        // still shows the name.
        Pages().SetHeaderTitle(person.base_timeline_flag ? Message::SeekMyPage
                                                         : ReplaceUserName(person.name));
        // The head belongs to the table's object but isn't one of the cells that Fill() adds.
        // OnExitPage() therefore leaves it in place, and each entry has to set its name and icon
        // anew.
        const Object& head = Host().First<Table>()->Host();
        SetText(head, "Head/Name", ReplaceUserName(person.name));
        ShowPicture(*head.Child("Head/Icon"), Root(), person.profile_file_name);
        Fill<FindFriendPostCell>(all.GetStorySNSPostsByTimelineId(id));
    }
    void OnClickProfileButton() { Pages().GotoPage(PageType::Profile, person_); }
    void OnClickFriendsButton() { Pages().GotoPage(PageType::Friends, person_); }

private:
    int person_ = 0;
};

class FindFriendProfilePage : public FindFriendPageBase {
public:
    PageType Type() const override { return PageType::Profile; }
    void OnEnterPage(int id) override {
        const FindFriendRepository& all = Root().Repository();
        Pages().SetHeaderTitle(ReplaceUserName(SelectByPrimaryKey(all.storySNSTimelineMaster, id).name));
        std::vector<MStorySNSProfile> lines;
        // A person can have several profile lines, each a record of its own. A person without
        // lines gets an empty list.
        std::ranges::copy_if(
            all.storySNSProfileMaster, std::back_inserter(lines),
            [id](const MStorySNSProfile& line) { return line.m_story_sns_timeline_id == id; });
        // The copies are in the order of the repository's list. Sorting by id makes the order on
        // the page independent of it.
        std::ranges::sort(lines, {}, &MStorySNSProfile::m_story_sns_profile_id);
        Fill<FindFriendProfileCell>(lines);
    }
};

class FindFriendFriendsPage : public FindFriendPageBase {
public:
    PageType Type() const override { return PageType::Friends; }
    void OnEnterPage(int id) override {
        Pages().SetHeaderTitle(Message::SeekFriends);
        // Each link whose owner is this person gives one cell. The cell gets the link, not the
        // friend's timeline, so it has to look up the friend itself.
        Fill<FindFriendFriendCell>(SelectSorted(Root().Repository().storySNSTimelineLinkMaster,
                                                &MStorySNSTimelineLink::m_story_sns_timeline_id, id));
    }
};

class FindFriendPostPage : public FindFriendPageBase {
public:
    PageType Type() const override { return PageType::Post; }
    void OnEnterPage(int id) override {
        const FindFriendRepository& all = Root().Repository();
        const MStorySNSPost post = SelectByPrimaryKey(all.storySNSPostMaster, id);
        // The post names its writer through the link id, so two lookups are needed: id to post,
        // then post to timeline.
        const MStorySNSTimeline writer =
            SelectByPrimaryKey(all.storySNSTimelineMaster, post.link_m_story_sns_timeline_id);
        // This cell is a fixed part of the page. Only the comments come from Fill(), so
        // OnExitPage() doesn't remove the post, and the next entry reuses the cell.
        auto* cell = Host().First<FindFriendPostCell>();
        // Sets the state both ways, so a post with a known writer appears again after one without.
        cell->Host().SetShown(writer.m_story_sns_timeline_id > 0);
        // Without a writer the page gets no comments, and the header keeps the title it had.
        if (!cell->Host().IsShown()) return;
        Pages().SetHeaderTitle(ReplaceUserName(writer.name));
        cell->SetData(post);
        Fill<FindFriendCommentCell>(
            SelectSorted(all.storySNSCommentMaster, &MStorySNSComment::m_story_sns_post_id, id));
    }
};

class FindFriendPostImageDetailPage : public FindFriendPageBase {
public:
    PageType Type() const override { return PageType::PostImageDetail; }
    // The id is that of the post, not of the picture. The page sets no title, so the header keeps
    // that of the page beneath, and it adds no cells, so OnExitPage() has nothing to destroy.
    void OnEnterPage(int id) override {
        const MStorySNSPost post = SelectByPrimaryKey(Root().Repository().storySNSPostMaster, id);
        Host().First<UITextureWithSizeFitter>()->SetImage(
            Root().ResourceLoader().GetTexture(post.post_image_file_name));
    }
};

const auto home = ComponentType<FindFriendHomePage>("SeekStory.FindFriendHomePage");
const auto timeline = ComponentType<FindFriendTimelinePage>("SeekStory.FindFriendTimelinePage")
                          .Method("OnClickProfileButton", &FindFriendTimelinePage::OnClickProfileButton)
                          .Method("OnClickFriendsButton", &FindFriendTimelinePage::OnClickFriendsButton);
const auto profile = ComponentType<FindFriendProfilePage>("SeekStory.FindFriendProfilePage");
const auto friends = ComponentType<FindFriendFriendsPage>("SeekStory.FindFriendFriendsPage");
const auto post = ComponentType<FindFriendPostPage>("SeekStory.FindFriendPostPage");
const auto picture = ComponentType<FindFriendPostImageDetailPage>("SeekStory.FindFriendPostImageDetailPage");

}  // namespace

}  // namespace Pirou::SeekStory
