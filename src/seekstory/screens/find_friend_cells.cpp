/*
 * Fills the entries of the social network's pages from their records, and starts an entry's effect
 * once the reader has scrolled to its end. Each SetData sets texts and pictures and finishes with
 * RequestPlayEffectOnShow, which turns OnUpdate on or off. OnUpdate compares the entry's lower
 * edge with the visible part of the list and hands the effect to FindFriendMainController.
 * Pictures, pages and effects are reached through FindFriendRoot.
 */
#include "seekstory/screens/find_friend_cells.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "seekstory/data/seek_story_utility.h"
#include "seekstory/screens/find_friend_main_controller.h"
#include "seekstory/screens/find_friend_page_manager.h"
#include "seekstory/screens/find_friend_root.h"
#include "seekstory/texts.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/fit_card.h"
#include "shell/widgets/set_tap_action.h"

namespace Pirou::SeekStory {

using SeekStoryUtility::ReplaceUserName;

namespace {
constexpr float kMargin = 12;  // units between a cell's edges and its contents
constexpr float kAlmost = 30;  // an entry counts as read even if this many units at its end are hidden
}  // namespace

void ShowPicture(Object& place, FindFriendRoot& root, const std::string& fileName) {
    place.Get<Texture>()->SetPicture(root.ResourceLoader().GetTexture(fileName));
}

void UITextureWithSizeFitter::SetImage(PictureRef picture) {
    auto* place = Get<Texture>();
    // The layout's size is read just once, because the next line overwrites it. Otherwise a small
    // picture would lower the limit for the pictures after it.
    if (!maxSize_) maxSize_ = place->Size();
    if (picture) place->SetSize(Fit(picture->Size(), *maxSize_));
    place->SetPicture(std::move(picture));
}

Vec2 UITextureWithSizeFitter::Fit(Vec2 picture, Vec2 most) {
    // A picture of 800 x 600 in 400 x 400 gives a factor of 2 and becomes 400 x 300. The 1 keeps
    // smaller pictures from growing: 100 x 50 stays as it is.
    const float tooLarge = std::max({1.0f, picture.x / most.x, picture.y / most.y});
    return glm::trunc(picture / tooLarge);
}

void FindFriendEffectDispatchViewBase::RequestPlayEffectOnShow(int effectSetId) {
    effectSetId_ = effectSetId;
    // An id of 0 turns updates off, which also cancels a request left from the entry's earlier
    // data.
    SetEnabled(effectSetId > 0);
}

void FindFriendEffectDispatchViewBase::OnUpdate() {
    const auto* list = Host().Nearest<ScrollView>();
    const auto* card = Get<Widget>();
    if (effectSetId_ == 0 || !list || !card) return;
    // Adding the positions of the objects up to the list turns the lower edge into the list's
    // coordinates. Scale isn't taken into account.
    float end = card->Bounds().y;
    for (const Object* above = &Host(); above != &list->Host(); above = above->Parent())
        end += above->Position().y;
    // Here y grows upwards. If the visible area ends at -300, an entry that ends at -340 has to
    // wait, and one that ends at -320 counts as read.
    if (end < list->Get<Panel>()->ClipRegion()->y - kAlmost) return;
    SetEnabled(false);
    // The id is cleared before PlayEffect runs, so a request plays its effect at most once.
    Root().Get<FindFriendMainController>()->PlayEffect(std::exchange(effectSetId_, 0));
}

FindFriendRoot& FindFriendEffectDispatchViewBase::Root() const { return FindFriendRoot::Of(*this); }

void FindFriendEffectDispatchViewBase::OpenTimelineOnTap(Object& entry, int person) const {
    SetTapAction(entry, person > 0, [this, person] {
        Root().Get<FindFriendPageManager>()->GotoPage(PageType::Timeline, person);
    });
}

void FindFriendEffectDispatchViewBase::FitToContent() const { FitCard(Host(), kMargin); }

void FindFriendPostCell::SetData(const MStorySNSPost& post) {
    data_ = post;
    const Object& blocks = *Host().Child("Blocks");
    SetText(blocks, "Info/Title", ReplaceUserName(post.title));
    SetText(blocks, "Info/Date", post.post_date);
    SetText(blocks, "Info/Location", post.location);
    ShowPicture(*blocks.Child("Info/Icon"), Root(), post.icon_file_name);
    OpenTimelineOnTap(*blocks.Child("Info"), post.link_m_story_sns_timeline_id);
    SetText(blocks, "Body", ReplaceUserName(post.body));
    const Object& photo = *blocks.Child("Photo");
    // The name of the full picture decides whether there is a photo, but the entry itself shows
    // the thumbnail.
    SetShown(blocks, "Photo", !post.post_image_file_name.empty());
    photo.Get<UITextureWithSizeFitter>()->SetImage(
        Root().ResourceLoader().GetTexture(post.post_image_thumbnail_file_name));
    SetShown(blocks, "Comments", !_forceHideCommentNum && post.comment_count > 0);
    SetText(blocks, "Comments/Label", fmt::format(Message::SeekComments, post.comment_count));
    // The card is fitted after the texts and the visibility of the blocks are set, because its
    // size depends on them.
    FitToContent();
    // Other trigger types must not play on scrolling: with ShowImage, the effect waits for a tap
    // on the picture.
    const bool playsWhenSeen = post.trigger_type == MStorySNSPost::EffectTriggerType::Default;
    RequestPlayEffectOnShow(playsWhenSeen ? post.m_effect_set_id : 0);
}

void FindFriendPostCell::OnClickCommentButton() {
    Root().Get<FindFriendPageManager>()->GotoPage(PageType::Post, data_.m_story_sns_post_id);
}

void FindFriendPostCell::OnClickPostImageButton() {
    Root().Get<FindFriendPageManager>()->GotoPage(PageType::PostImageDetail, data_.m_story_sns_post_id);
    // The id in data_ isn't cleared, so the effect is requested on each tap, unlike one that plays
    // on scrolling.
    if (data_.trigger_type == MStorySNSPost::EffectTriggerType::ShowImage && data_.m_effect_set_id > 0)
        Root().Get<FindFriendMainController>()->PlayEffect(data_.m_effect_set_id);
}

void FindFriendCommentCell::SetData(const MStorySNSComment& comment) {
    const Object& blocks = *Host().Child("Blocks");
    SetText(blocks, "Info/Name", ReplaceUserName(comment.name));
    SetText(blocks, "Info/Date", comment.comment_date);
    ShowPicture(*blocks.Child("Info/Icon"), Root(), comment.icon_file_name);
    OpenTimelineOnTap(*blocks.Child("Info"), comment.link_m_story_sns_timeline_id);
    SetText(blocks, "Body", ReplaceUserName(comment.body));
    FitToContent();
    RequestPlayEffectOnShow(comment.m_effect_set_id);
}

void FindFriendProfileCell::SetData(const MStorySNSProfile& line) {
    const Object& blocks = *Host().Child("Blocks");
    SetText(blocks, "Title", line.profile_category_name);
    SetText(blocks, "Body", ReplaceUserName(line.body));
    const Object& icon = *Host().Child("Icon");
    ShowPicture(*Host().Child("Icon"), Root(), line.icon_file_name);
    // The loaded picture decides and not the file name, so the icon is also hidden if GetTexture
    // finds nothing for the name.
    SetShown(Host(), "Icon", icon.Get<Texture>()->GetPicture() != nullptr);
    FitToContent();
    RequestPlayEffectOnShow(line.m_effect_set_id);
}

void FindFriendFriendCell::SetData(const MStorySNSTimelineLink& link) {
    OpenTimelineOnTap(Host(), link.link_m_story_sns_timeline_id);
    SetText(Host(), "Name", ReplaceUserName(link.name));
    ShowPicture(*Host().Child("Icon"), Root(), link.icon_file_name);
    SetText(Host(), "Mutual",
            link.mutual_friend_count > 0 ? fmt::format(Message::SeekMutualFriends, link.mutual_friend_count)
                                         : "");
    // Friends have no effect of their own, and the 0 keeps OnUpdate off for them.
    RequestPlayEffectOnShow(0);
}

static const auto fitter = ComponentType<UITextureWithSizeFitter>("SeekStory.UITextureWithSizeFitter");
static const auto postCell =
    ComponentType<FindFriendPostCell>("SeekStory.FindFriendPostCell")
        .Field("forceHideCommentNum", &FindFriendPostCell::_forceHideCommentNum)
        .Method("OnClickCommentButton", &FindFriendPostCell::OnClickCommentButton)
        .Method("OnClickPostImageButton", &FindFriendPostCell::OnClickPostImageButton);
static const auto commentCell = ComponentType<FindFriendCommentCell>("SeekStory.FindFriendCommentCell");
static const auto profileCell = ComponentType<FindFriendProfileCell>("SeekStory.FindFriendProfileCell");
static const auto friendCell = ComponentType<FindFriendFriendCell>("SeekStory.FindFriendFriendCell");

}  // namespace Pirou::SeekStory
