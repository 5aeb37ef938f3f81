/*
 * Fills one popup with stories, titles or bundles, under a label and an optional picture with
 * text. Each public Show method sets the headers first, then gives Fill the number of rows and a
 * function that adds one row by its index. GrowingList calls that function as the list grows, and
 * Arrange then hides empty grids and lays out the rest. Lists from which a chapter can be resumed
 * also call RestorePosition, which scrolls back to the saved row.
 */
#include "home/seemore/see_more_popup.h"

#include <boost/algorithm/string/replace.hpp>

#include "core/json/number.h"
#include "home/blocks/bundle_badge.h"
#include "home/blocks/captions.h"
#include "home/blocks/title_parts.h"
#include "interfaces/catalogue.h"
#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/growing_list.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

using enum E_HomeLayoutType;

constexpr char kFullWidthSpace[] = "\u3000";  // the server sends it instead of a line break

// Entries of these types are shown by their gstoryId. Titles are handled apart, and other types
// get no rows.
constexpr E_HomeLayoutType kStoryLists[] = {storyLayoutType,
                                            storyWithBackgroundLayoutType,
                                            story2baseLayoutType,
                                            storyListLayoutType,
                                            story2baseWithCaptionLayoutType,
                                            allFreeStory,
                                            scenarioChoiceStory,
                                            jacket,
                                            jacketSwPickUp,
                                            jacketSw,
                                            NEW_RELEASE_STORY,
                                            CONTINUE};

// Types from TOP_BANNER on count only while IsNewHomeNext is true. The comparison relies on the
// order of the enum, so a new type must be placed on the right side of TOP_BANNER.
bool ListsStories(E_HomeLayoutType layoutType) {
    const bool isKnown = layoutType < TOP_BANNER || MasterDao::IsNewHomeNext();
    return isKnown && std::ranges::count(kStoryLists, layoutType) > 0;
}

// The block's own text wins; `otherwise` is used if the block is unknown or its text is empty.
std::string LabelOf(int layoutId, const std::string& otherwise) {
    const auto& layouts = HomeData().mHomeLayoutDao;
    const auto layout = layouts ? layouts->GetDtoListLayout(layoutId) : nullptr;
    return layout && !layout->displayLabel.empty() ? layout->displayLabel : otherwise;
}

}  // namespace

ScrollView& SeeMorePopup::List() const { return *Host().First<ScrollView>(); }
Object& SeeMorePopup::Contents() const { return *Host().Child("ScrollPanel/ContentsTable"); }
StoryCards& SeeMorePopup::Stories() const { return *Host().First<StoryCards>(); }

// The lambdas copy `entries`, because rows may be added after this method has returned. For a type
// without rows, only the headers are arranged, and the saved position stays untouched.
void SeeMorePopup::ShowSeeMorePopup(E_HomeLayoutType layoutType, int layoutId,
                                    const MHomeLayoutBannerDao::List& entries, int popupId,
                                    const std::string& label) {
    ShowHeaders(LabelOf(layoutId, label), popupId);
    if (ListsStories(layoutType))
        Fill(entries.size(), [=, this](std::size_t index) { AddStory(index, entries[index]->gstoryId); });
    else if (layoutType == titleLayoutType)
        Fill(entries.size(), [=, this](std::size_t index) { AddTitle(index, entries[index]->titleId); });
    else
        return Arrange();
    // Has an effect only if the stories or the TitleGrid are shown, which Arrange decides by their
    // number of children.
    RestorePosition();
}

// Without `sameBundles`, lists all bundles of the master data. A list that is given but empty is
// different: it shows the "NoBundle" object.
void SeeMorePopup::ShowSeeMoreBundlPopup(int layoutId, int popupId,
                                         const std::optional<MBundleGetItemDao::List>& sameBundles) {
    ShowHeaders(LabelOf(layoutId, ""), popupId);
    std::vector<int> bundles;
    if (sameBundles) {
        for (const auto& item : *sameBundles) bundles.push_back(item->bundleId);
    } else {
        for (const auto& bundle : MasterDao::MBundleDao()->GetDtoList()) bundles.push_back(bundle->bundleId);
    }
    SetShown(Contents(), "NoBundle", bundles.empty());
    Fill(bundles.size(), [=, this](std::size_t index) { AddBundle(index, bundles[index]); });
}

void SeeMorePopup::ShowSeeMoreFeaturePopup(const MFeatureListDao::Items& items, const std::string& label,
                                           int popupId) {
    ShowHeaders(label, popupId);
    // The id of the story is in the item's actionData and has to be converted to a number.
    Fill(items.size(),
         [=, this](std::size_t index) { AddStory(index, Json::Number(items[index]->actionData)); });
}

void SeeMorePopup::ShowSeeMoreRecommendPopup(int layoutId, const std::vector<int>& stories, int popupId,
                                             const std::string& label) {
    ShowHeaders(LabelOf(layoutId, label), popupId);
    Fill(stories.size(), [=, this](std::size_t index) {
        const int id = stories[index];
        const Object* card = AddStory(index, id);
        // Shows the catalogue's text until the story's caption is loaded.
        if (card && !HomeData().GetStoryCaption(id))
            SetText(*card, "CaptionLabel", MasterDao::MGstoryDao()->GetDto(id)->message);
    });
    RestorePosition();
}

// Runs before any row is added: the story cards need their owner, and LoggedRoute builds the route
// from header_.
void SeeMorePopup::ShowHeaders(const std::string& label, int popupId) {
    Stories().SetOwner(*this);
    header_ = label;
    SetTextOrHide(Host(), "Sheet/ContentHeader", label);
    if (label.empty()) {  // the list fills the space of the missing label
        auto* panel = List().Get<Panel>();
        const float room = Host().Child("Sheet/ContentHeader/Label")->Get<Widget>()->Size().y;
        // Moving the centre by half of the room keeps the lower edge in place. With a room of 40,
        // the clip grows by 40 and its centre rises by 20, so only the upper edge moves, by 40.
        // The contents follow by the same 40. These changes add to the current values, so a second
        // call on the same popup would add the room again.
        panel->SetClip(panel->ClipSize() + Vec2(0, room), panel->ClipCenter() + Vec2(0, room / 2));
        Contents().SetPosition(Contents().Position().x, Contents().Position().y + room);
    }
    const auto& headers = HomeData().mMorePopupHeaderDao;
    const auto header = headers ? headers->GetDtoListLayout(popupId) : nullptr;
    // Without a record for popupId, such as for 0, the header stays as the layout has it.
    if (!header) return;
    SetText(Contents(), "Header/Text",
            boost::algorithm::replace_all_copy(header->label, kFullWidthSpace, "\n"));
    SetShown(Contents(), "Header/Text", !header->label.empty());
    if (!header->imgUrl.empty()) ShowHeaderPicture(header->ImgUrl());
    // Either part is enough to show the header; with only a picture, its text alone is hidden.
    SetShown(Contents(), "Header", !header->label.empty() || !header->imgUrl.empty());
}

void SeeMorePopup::ShowHeaderPicture(const std::string& url) {
    Object& frame = *Contents().Child("Header/Picture");
    // Keeps the visible rows still when the picture above them changes its height. If the list is
    // at 300 and the picture grows from 100 to 250, the list moves to 450. At the top, the list
    // isn't moved, so the picture comes into view.
    const auto fit = [list = Ref<ScrollView>(&List())](Texture& place) {
        // Both values must be read before GrowToPicture changes the height.
        const float offset = list->Offset(), before = place.Size().y;
        GrowToPicture(place);
        if (offset > 0) list->MoveTo(offset + place.Size().y - before);
    };
    FadeInFramedPicture(frame, *frame.Child("Texture"), url, frame.Child("Loading"), fit);
}

// Names the row by its index. The result can be null, so callers that use the card check it first.
Object* SeeMorePopup::AddStory(std::size_t index, int gstoryId) {
    return Stories().Add(std::to_string(index), gstoryId);
}

void SeeMorePopup::AddTitle(std::size_t index, int titleId) {
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    // A title that the master data don't have gets no card, and the later cards keep their own
    // indexes as names: 0, 2 if the second is missing.
    if (!title) return;
    Object& card = *Host().Child("TitleBase")->Get<Template>()->Make(Contents().Child("TitleGrid"));
    card.SetName(std::to_string(index));
    FillTitle(card, *title);
    card.Get<Button>()->tap.Add([titleId] { Titles::OpenPage(titleId); });
    card.Child("PrologueButton")->Get<Button>()->tap.Add([this, titleId] {
        // The route is set before the prologue starts, so that the start is logged with this list
        // as its origin. It is built at the tap, from the header shown then.
        if (const auto route = LoggedRoute()) EventLogDao::SetStoryStartRoute(*route);
        Titles::StartPrologue(titleId);
    });
}

void SeeMorePopup::AddBundle(std::size_t index, int bundleId) {
    const auto bundle = MasterDao::MBundleDao()->GetDto(bundleId);
    // Unknown bundles are skipped like unknown titles. "NoBundle" doesn't take this into account,
    // as it depends on the number of ids.
    if (!bundle) return;
    Object& card = *Host().Child("BundleBase")->Get<Template>()->Make(Contents().Child("BundleGrid"));
    card.SetName(std::to_string(index));
    FadeInPicture(*card.Child("Picture/Texture"), bundle->ImgUrl(), card.Child("Picture/Loading"));
    SetText(card, "Bundle", bundle->name);
    SetText(card, "CaptionLabel", bundle->caption);
    card.Add<BundleBadge>()->Show(bundleId);
    card.Get<Button>()->tap.Add([bundleId] { Shop::ShowBundle(bundleId); });
}

// Works from the inside out: the grids and the header are laid out before the table that contains
// them, since its layout depends on their sizes. Empty grids are hidden first, so they take no
// part.
void SeeMorePopup::Arrange() {
    for (const char* name : {"StoryGrid", "TitleGrid", "BundleGrid"}) {
        Object& grid = *Contents().Child(name);
        grid.SetShown(grid.ChildCount() > 0);
        if (grid.IsShown()) grid.Get<Table>()->Reposition();
    }
    Contents().Child("Header")->Get<Table>()->Reposition();
    Contents().Get<Table>()->Reposition();
}

// GetOrAdd uses the list component again if the contents have one already. The last callback
// arranges the rows added so far, but asks for the captions only when the list is complete, so
// that every row exists by then.
void SeeMorePopup::Fill(std::size_t count, std::function<void(std::size_t)> add) {
    auto* list = Contents().GetOrAdd<GrowingList>();
    list->Fill(count, std::move(add), [this, list] {
        Arrange();
        if (list->IsComplete()) LoadCaptions(*this);
    });
}

static const auto type =
    ComponentType<SeeMorePopup>("SeeMorePopup").Method("OnCloseButton", &SeeMorePopup::OnCloseButton);
