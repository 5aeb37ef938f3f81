/*
 * Shows either the icons that the reader owns or those still to be got, in one shared grid, and
 * passes on the highlighted one through `chosen`. Open() and ChangeTab() lead to SetIcon(), which
 * sets the look of the tabs and rebuilds the grid from `images_`; Load() replaces that field and
 * calls SetIcon() again. Fill() makes the cells, and the overloads of Show() add what differs
 * between the two types of icon. The filter's buttons change `titleIds_`, but the grid follows
 * when it is next rebuilt, as in OnDecideButton().
 */
#include "review/profile/icon_choice.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/tween.h"
#include "review/profile/icon_item_detail_popup.h"
#include "review/profile/icon_item_exchange_popup.h"
#include "review/texts.h"
#include "shared/home/home_dao.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "shell/widgets/tab_look.h"
#include "state/master/master_dao.h"

namespace {
constexpr float kFade = 0.3f;  // seconds
}

void IconChoice::Open(int imageId) {
    highlightedIconId_ = imageId;
    isOwnTabOpen_ = true;
    Host().SetShown(true);
    // OnTapSetImage() gives its fade-out a handler that closes the choice. If Begin() hands back
    // that same tween, the handler must go, or it would run at the end of this fade-in.
    TweenAlpha::Begin(Host(), 0, 1, {.duration = kFade})->finished.Clear();
    ShowFilter(false);
    SetShown(Host(), "UnacquiredTab/New", HomeData().profileImageBallonFlag);
    // Draws what an earlier Load() left in `images_`, so that the list needn't wait for the new
    // one. `titleIds_` isn't reset, so an earlier filter still applies.
    SetIcon();
    Start(Load());
}

Task<> IconChoice::Load() {
    images_ = co_await ProfileImageDao::Using();
    SetIcon();
}

void IconChoice::ChangeTab(bool isAcquired) {
    // Stores the new tab and compares it with the old one. A tap on the open tab thus neither
    // rebuilds the grid nor scrolls it back to the start.
    if (std::exchange(isOwnTabOpen_, isAcquired) != isAcquired) SetIcon();
}

void IconChoice::SetIcon() {
    SetTabActive(*Host().Child("AcquiredTab"), isOwnTabOpen_);
    SetTabActive(*Host().Child("UnacquiredTab"), !isOwnTabOpen_);
    SetShown(Host(), "SetButton", isOwnTabOpen_);
    isOwnTabOpen_ ? Fill(images_.acquiredList) : Fill(images_.unacquiredList);
}

template <class T>
void IconChoice::Fill(const std::vector<T>& icons) {
    Object& panel = *Host().Child("ScrollPanel");
    Grid& grid = *panel.Child("Grid")->Get<Grid>();
    grid.Host().DestroyChildren();
    for (const T& icon : icons) {
        if (!titleIds_.empty() && !titleIds_.contains(icon.titleId)) continue;
        Object& cell = *panel.Child("Cell")->Get<Template>()->Make(&grid.Host());
        // The zeros make the names sort as text in the order of the numbers: 42 gives "000042",
        // which comes before "000117".
        cell.SetName(fmt::format("{:06}", icon.mGetItemId));
        cell.Child("Icon")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon.ImageUrl());
        SetText(cell, "Name", icon.name);
        SetShown(cell, "New", icon.newFlag == 1);
        // Copies the texts, because `icon` refers to an element of `images_`, which Load()
        // replaces.
        cell.Child("Info")->Get<Button>()->tap.Set(
            [name = icon.name, caption = icon.caption, picture = icon.ImageUrl()] {
                IconItemDetailPopup::Open(name, caption, picture);
            });
        Show(cell, icon);
    }
    // An empty grid without a filter gets no message; the images may just not be loaded yet.
    SetShown(Host(), "NoIcon", !titleIds_.empty() && grid.Host().ChildCount() == 0);
    grid.Reposition();
    panel.Get<ScrollView>()->ResetPosition();
}

void IconChoice::Show(Object& cell, const AcquiedListDto& icon) {
    SetShown(cell, "Frame", icon.mProfileImageId == highlightedIconId_);
    cell.Get<Button>()->tap.Set([this, &cell, id = icon.mProfileImageId] {
        // Kept apart from the frame, because the cells are destroyed at each rebuild; Show() finds
        // the framed icon again by this ID.
        highlightedIconId_ = id;
        Highlight(cell);
    });
}

// The reader can highlight an icon that they don't own, but not choose it for their profile.
void IconChoice::Show(Object& cell, const UnAcquiedListDto& icon) {
    SetShown(cell, "Price", true);
    SetText(cell, "Price/Label",
            icon.point == 0 ? Message::IconNotPricelabel : fmt::format("{}pt", icon.point));
    // Leaves `highlightedIconId_` alone, so OnTapSetImage() still sends the icon highlighted on
    // the other tab, and this frame is gone after the next rebuild.
    cell.Get<Button>()->tap.Set([this, &cell] { Highlight(cell); });
    if (icon.point == 0) return;
    cell.Child("Price")->GetOrAdd<Button>()->tap.Set([this, icon] {
        IconItemExchangePopup::Open(icon, [self = Ref<IconChoice>(this)](bool isBought) {
            if (!self) return;
            // Shows on the screen only with the SetIcon() at the end of Load(), together with the
            // new lists.
            self->isOwnTabOpen_ = isBought;  // opens the tab where the new icon can be chosen
            self->Start(self->Load());
        });
    });
}

void IconChoice::Highlight(const Object& cell) {
    for (const Object* other : cell.Parent()->Children()) SetShown(*other, "Frame", other == &cell);
}

// The filter replaces the list of icons until the reader taps the filter's own button.
void IconChoice::ShowFilter(bool isOpen) {
    SetShown(Host(), "Filter", isOpen);
    for (const char* below : {"ScrollPanel", "CloseButton"}) SetShown(Host(), below, !isOpen);
}

void IconChoice::OnTapPullDown() {
    std::vector<std::pair<int, bool>> choices;
    for (const auto& title : MasterDao::MTitleDao()->GetDtoList())
        choices.emplace_back(title->titleId, titleIds_.contains(title->titleId));
    ShowFilter(true);
    titles->SetLabelButton(choices);
    // The handler is added at each opening, so the earlier one must go first.
    titles->toggled.Clear();
    titles->toggled.Add(this, [this](int titleId, bool isChosen) {
        isChosen ? void(titleIds_.insert(titleId)) : void(titleIds_.erase(titleId));
    });
}

void IconChoice::OnDecideButton() {
    ShowFilter(false);
    SetIcon();
}

void IconChoice::OnTapSetImage() {
    // Fires before the fade, so listeners have the new icon while the choice is still visible;
    // `closed` follows when the fade has ended.
    chosen.Fire(highlightedIconId_);
    TweenAlpha::Begin(Host(), 1, 0, {.duration = kFade})->finished.Set([this] { OnCloseIconList(); });
}

void IconChoice::OnCloseIconList() {
    Host().SetShown(false);
    closed.Fire();
}

static const auto type = ComponentType<IconChoice>("IconChoice")
                             .Field("titles", &IconChoice::titles)
                             .Method("OnTapAcquiredTab", &IconChoice::OnTapAcquiredTab)
                             .Method("OnTapUnacquiredTab", &IconChoice::OnTapUnacquiredTab)
                             .Method("OnTapPullDown", &IconChoice::OnTapPullDown)
                             .Method("OnDecideButton", &IconChoice::OnDecideButton)
                             .Method("OnTapSetImage", &IconChoice::OnTapSetImage)
                             .Method("OnCloseIconList", &IconChoice::OnCloseIconList);
