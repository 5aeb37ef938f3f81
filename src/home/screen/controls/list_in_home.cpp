// Makes the home's controls follow another feature's list. Home::FitListToPage adds this component.

#include "home/screen/controls/home_scrolling.h"
#include "home/screen/home_screen.h"
#include "interfaces/home.h"
#include "platform/ui/anchors.h"
#include "platform/ui/button.h"

namespace {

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
    edges.bottom = EdgeAnchor{&home_->rowAnchor->Host(), 0, -home_->Get<HomeScreen>()->GapAboveFooter()};
    edges.Apply();
    home_->topLinkButton->First<Button>()->tap.Add(this, [this] {
        if (IsEnabledAndShown()) Get<ScrollView>()->GlideTo(0);
    });
}

void ListInHome::OnUpdate() {
    const auto* list = Get<ScrollView>();
    const float before = std::exchange(offset_, list->Offset());
    if (list->IsMoving() || offset_ != before) home_->OnInnerListScrolled(offset_);
}

// When the list is hidden, the link to its top is hidden, too.
void ListInHome::OnDisable() {
    if (std::exchange(offset_, 0.0f) > 0 && home_) home_->ShowButtonGroupAndHideTopLink();
}

}  // namespace

void Home::FitListToPage(Object& list) { list.Add<ListInHome>(); }
