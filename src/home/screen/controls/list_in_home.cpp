// Has the home's controls follow a list that isn't its own. Others call Home::MakeRoomFor.

#include "doors/home.h"
#include "home/screen/controls/home_scrolling.h"
#include "home/screen/home_screen.h"
#include "platform/ui/anchors.h"
#include "platform/ui/button.h"

namespace {

constexpr float kMoved = 1;  // units

class ListInHome : public Component {
protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    Ref<HomeScrolling> home_;
    float offset_ = 0;
};

void ListInHome::OnCreate() {
    home_ = Object::FindFirst<HomeScrolling>();
    auto& edges = *GetOrAdd<EdgeAnchors>();
    edges.bottom = EdgeAnchor{&home_->shelf->Host(), 0, -home_->Get<HomeScreen>()->CallOuts()};
    edges.Apply();
    home_->topLinkButton->First<Button>()->tap.Add(this, [this] {
        if (IsActive()) Get<ScrollView>()->GlideTo(0);
    });
}

void ListInHome::OnUpdate() {
    const auto* list = Get<ScrollView>();
    const bool wasMoving = std::exchange(home_->isScrollKeywordSearch, list->IsMoving());
    const bool hasStopped = wasMoving && !list->IsMoving();
    if (!hasStopped && std::abs(list->Offset() - offset_) < kMoved) return;
    offset_ = list->Offset();
    home_->isScrollDown = offset_ > kMoved;
    home_->ShowScrollBar();
}

// The link to its start goes with it.
void ListInHome::OnDisable() {
    if (!home_) return;
    home_->isScrollKeywordSearch = false;
    if (std::exchange(offset_, 0.0f) > kMoved) home_->ShowButtonGroupAndHideTopLink();
}

}  // namespace

void Home::MakeRoomFor(Object& list) { list.Add<ListInHome>(); }
