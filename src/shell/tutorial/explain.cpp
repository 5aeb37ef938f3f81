#include "shell/tutorial/explain.h"

#include "core/net/cairn_config.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "shell/tutorial/spotlight.h"
#include "shell/tutorial/tutorial_tween.h"

namespace {

// All sizes are in units.
constexpr float kMargins = 32;
constexpr float kLeastText = 290, kBesideText = 148;  // least width of the text, and of the space beside it
constexpr float kNoteGap = 14;
constexpr float kTail = 8;         // how far the tail sticks out of the balloon
constexpr float kTailMiddle = 12;  // distance from the balloon's edge to the middle of the tail's picture
constexpr float kTailMargin = 28;  // least distance between the tail and the balloon's left or right edge
constexpr float kEdge = 8;         // distance between the balloon and the edge of the screen
constexpr float kDistance = 8;     // distance between the tail and the target
constexpr float kLight = 4;        // width of the bright margin around the target
constexpr float kLowest = -220;    // y position; the balloon is above targets that are below this
constexpr float kBeginning = 100;  // height of the part of a target that must be visible

// Returns the note's height, including the gap above it.
float SetNote(const Object& balloon, const std::string& text) {
    Label& note = *balloon.Child("Note")->Get<Label>();
    note.Host().SetShown(!text.empty());
    note.SetText(text);
    return text.empty() ? 0 : note.TextSize().y + kNoteGap;
}

bool IsRound(const Object& target, float height) {
    const auto* face = target.First<Sprite>();
    const PictureRef picture = face ? Picture::Find(face->PictureName()) : nullptr;
    return picture && picture->GetBorders().left + picture->GetBorders().right >= height;
}

Vec2 FillBalloon(const Object& balloon, const Tutorial::Step& step, float room) {
    Label& label = *balloon.Child("Label")->Get<Label>();
    label.SetText(CairnConfig::LABEL_COLOR_NAVY + step.text);
    label.SetWidth(0);
    label.SetWidth(std::clamp(label.TextSize().x, kLeastText, std::max(kLeastText, room - kBesideText)));
    const float noteRoom = SetNote(balloon, step.note);
    const Vec2 size(label.Size().x + kMargins, label.Size().y + noteRoom + kMargins);
    label.Host().SetPosition(0, noteRoom / 2);
    balloon.Child("Note")->SetPosition(0, (kMargins - size.y) / 2);
    balloon.Child("Back")->Get<Widget>()->SetSize(size);
    return size;
}

// Makes the target bright. Returns its position in the units of `veil`, the panel that dims the screen.
Rect LightUp(const Object& target, const Object& veil) {
    const Rect area = ContentBounds(target, target).value_or(Rect{});
    const Vec2 size(area.width, area.height), lit = size + 2 * kLight;
    const Vec2 middle = Apply(glm::inverse(veil.WorldTransform()) * target.WorldTransform(), area.Center());
    veil.Child("Background")
        ->Get<Spotlight>()
        ->SetBrightArea({middle.x - lit.x / 2, middle.y - lit.y / 2, lit.x, lit.y},
                        IsRound(target, area.height));
    return {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
}

void Point(const Object& veil, const Tutorial::Step& step) {
    Object& balloon = *veil.Child("Balloon");
    Object& tail = *balloon.Child("Tail");
    TutorialTween& bounce = *balloon.Get<TutorialTween>();
    const auto* root = UIRoot::Of(veil);
    const float room = root ? root->ScreenSize().x : kLeastText + kBesideText;
    const Vec2 size = FillBalloon(balloon, step, room);
    bounce.SetEnabled(false);
    tail.SetShown(step.target.Get() != nullptr);
    if (!step.target) {
        veil.Child("Background")->Get<Spotlight>()->SetBrightArea({});
        balloon.SetPosition(0, 0);
        return;
    }
    const Rect target = LightUp(*step.target, veil);
    const Vec2 middle = target.Center();
    const float foot = target.y - kDistance - kTail - size.y;  // lower edge of a balloon below the target
    const bool isAbove =
        step.isAbove || middle.y < kLowest || (root && foot < kEdge - root->ScreenHeight() / 2);
    const float up = isAbove ? 1 : -1;
    // The balloon is as close to the middle of the screen as its tail allows.
    const float aside = (room - size.x) / 2 - kEdge, tailWay = size.x / 2 - kTailMargin;
    const float x = std::clamp(middle.x - std::clamp(middle.x, -tailWay, tailWay), -aside, aside);
    balloon.SetPosition(x, middle.y + up * (target.height / 2 + kDistance + kTail + size.y / 2));
    tail.SetPosition(std::clamp(middle.x - x, -tailWay, tailWay), -up * (size.y / 2 - kTailMiddle));
    tail.SetRotation({0, 0, isAbove ? 180 : 0});
    bounce.Reposition();
    bounce.Restart();
}

// Waits until the target is fully visible and doesn't move. Gives up after a while, because some targets
// never stop.
Task<> WaitUntilCalm(Ref<Object> target) {
    constexpr float kThere = 0.99f;  // alpha from which on the target counts as visible
    constexpr int kCalmFrames = 3, kMostFrames = 90;
    auto place = target->WorldTransform();
    for (int frame = 0, calm = 0; calm < kCalmFrames && frame < kMostFrames; ++frame) {
        co_await NextFrame{};
        if (!target) co_return;
        const bool isThere = target->IsActive() && ShownAlpha(*target) > kThere;
        const auto newPlace = target->WorldTransform();
        calm = newPlace == place && isThere ? calm + 1 : 0;
        place = newPlace;
    }
}

// Scrolls the list that contains the target, unless the target's upper part is already visible.
void BringIntoView(const Object& target) {
    auto* list = target.Nearest<ScrollView>();
    const auto area = list ? ContentBounds(target, list->Host()) : std::nullopt;
    if (!area) return;
    const float before = list->Offset(), height = std::min(area->height, kBeginning);
    list->BringIntoView({area->x, area->Top() - height, area->width, height});
    if (list->Offset() != before) list->BringIntoView(*area);
}

}  // namespace

Ref<Object> Tutorial::ShowBalloon(Object& screen, const Step& step) {
    Object* veil = Layout::Load("Parts/TutorialVeil")->Instantiate(&screen);
    veil->Child("Background")->SetShown(false);
    Point(*veil, step);
    return veil;
}

Task<> Tutorial::Explain(Ref<Object> screen, std::vector<Step> steps, std::optional<int> depth) {
    Ref<Object> veil;
    const auto isTapped = std::make_shared<bool>();
    for (const Step& step : steps) {
        if (const Ref<Object> target = step.target) {
            co_await WaitUntilCalm(target);
            if (!target) continue;
            BringIntoView(*target);
        }
        if (!screen) co_return;
        if (!veil) {
            veil = Layout::Load("Parts/TutorialVeil")->Instantiate(screen.Get());
            if (depth) veil->Get<Panel>()->SetDepth(*depth);
            veil->Child("Background")->Get<Button>()->tap.Set([isTapped] { *isTapped = true; });
        }
        Point(*veil, step);
        *isTapped = false;
        while (veil && !*isTapped) co_await NextFrame{};
        if (!veil) co_return;
    }
    if (!veil) co_return;
    veil->Destroy();
}
