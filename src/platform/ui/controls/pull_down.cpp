/*
 * Drives a button with a drop-down list. Open builds one row for each item from the template,
 * places the frame below or above the button and turns the arrow. Close only hides the list, so
 * the rows stay until the next Open replaces them. A tap on a row leads to Choose, which closes
 * the list, selects the text and fires the events. Whether the list is open is read from the
 * visibility of its object, so there is no separate flag to keep in step.
 */
#include "platform/ui/controls/pull_down.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

namespace {

constexpr float kGap = 6;          // units between the button and its list
constexpr float kBorder = 8;       // units: the frame around the rows
constexpr float kMostRows = 5.5f;  // visible rows; half a row shows that there are more

}  // namespace

void PullDown::OnCreate() {
    GetOrAdd<Button>()->tap.Add(this, [this] { IsOpen() ? Close() : Open(); });
    Touches::Handlers().Add(this, [this](const Touch& touch) {
        if (touch.phase != Touch::Phase::Began || !touch.mayTap || !IsOpen()) return;
        // A touch on a row must leave the list open, because the row's tap arrives later and leads
        // to Choose.
        const bool isOnRow = touch.area && rows_ && touch.area->Host().IsDescendantOf(rows_->Host());
        if (!isOnRow) Close();
    });
}

void PullDown::SetItems(std::vector<std::string> items) {
    Close();
    items_ = std::move(items);
    Select("");
}

void PullDown::Select(std::string_view item) {
    const bool isThere = std::ranges::find(items_, item) != items_.end();
    selectedText_ = isThere ? item : "";
    if (label_) label_->SetText(selectedText_);
}

void PullDown::Open() {
    // MakeRows and PlaceList use these references without checking them. The label and the arrow
    // are optional.
    if (IsOpen() || !list_ || !rows_ || !frame_ || items_.empty()) return;
    list_->SetShown(true);
    PlaceList(MakeRows());
    if (arrow_) arrow_->Host().SetScale({1, -1, 1});
}

void PullDown::Close() {
    if (!IsOpen()) return;
    list_->SetShown(false);
    if (arrow_) arrow_->Host().SetScale(1);
}

float PullDown::MakeRows() {
    const auto* shape = rows_->Host().First<Template>();
    for (Object* row : rows_->Host().Children()) {
        // The template is itself a child of the rows' object and must survive, since the new rows
        // are made from it.
        if (row != &shape->Host()) row->DestroyNow();
    }
    float height = 0, top = 0;
    for (const std::string& item : items_) {
        Object& row = *shape->Make();
        height = row.Get<Widget>()->Size().y;
        // Rows are placed by their middle: with a height of 40, they are at -20, -60, -100 and so
        // on.
        row.SetPosition(0, top - height / 2);
        top -= height;
        row.First<Label>()->SetText(item);
        if (Object* chosen = row.Child("Chosen")) chosen->SetShown(item == selectedText_);
        row.Get<Button>()->tap.Add(this, [this, item] { Choose(item); });
    }
    // With rows of 40 units, three rows give 120, but eight give 220 instead of 320, and the rest
    // scrolls.
    return std::min(-top, height * kMostRows);
}

void PullDown::PlaceList(float height) {
    const Rect button = Get<Widget>()->Bounds();
    const float whole = height + 2 * kBorder;
    // The argument is the frame's lower edge if it opens downwards. With the button's lower edge
    // at -20 and rows of 220 units, the frame is 236 high, so the edge is at -262 and the middle
    // at -144.
    const bool isBelow = HasRoomBelow(button.y - kGap - whole);
    const float middle = isBelow ? button.y - kGap - whole / 2 : button.Top() + kGap + whole / 2;
    frame_->SetSize({button.width, whole});
    frame_->Host().SetPosition(button.Center().x, middle);
    rows_->Get<Panel>()->SetClip({button.width - 2 * kBorder, height});
    rows_->ResetPosition();
}

// Whether the list fits below the button, on the screen and in all lists around the button.
bool PullDown::HasRoomBelow(float depth) const {
    const auto heightOf = [](const Object& object, float y) {
        return Apply(object.WorldTransform(), {0, y}).y;
    };
    // Heights are compared in world units, because the button, the camera and the panels around it
    // each have their own coordinates.
    const float lowest = heightOf(Host(), depth);
    const Camera* camera = Camera::Of(Host());
    if (camera && lowest < camera->ToWorld({0, 0}).y) return false;
    for (const Object* above = Host().Parent(); above; above = above->Parent()) {
        const auto* panel = above->Get<Panel>();
        const auto region = panel ? panel->ClipRegion() : std::nullopt;
        if (region && lowest < heightOf(*above, region->y)) return false;
    }
    return true;
}

void PullDown::Choose(const std::string& item) {
    // This must be compared before Select overwrites the selected text. The events come last, so
    // handlers see the list closed and the new text selected.
    const bool isOther = item != selectedText_;
    Close();
    Select(item);
    if (isOther) changed.Fire();
    chosen.Fire();
}

static const auto type = ComponentType<PullDown>("PullDown")
                             .Field("label", &PullDown::SetLabel)
                             .Field("arrow", &PullDown::SetArrow)
                             .Field("list", &PullDown::SetList)
                             .Field("frame", &PullDown::SetFrame)
                             .Field("rows", &PullDown::SetRows)
                             .Field("changed", &PullDown::changed)
                             .Field("chosen", &PullDown::chosen);
