#include "shell/tutorial/explain.h"

#include "core/net/cairn_config.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/to_be_read.h"
#include "platform/ui/ui.h"
#include "shell/tutorial/spotlight.h"
#include "shell/tutorial/tutorial_tween.h"

namespace {

// Units.
constexpr float kMargins = 32;
constexpr float kLeastText = 290, kBesideText = 148;  // widths
constexpr float kNoteGap = 14;                        // between a text and its note
constexpr float kTail = 8;                            // beyond the balloon's edge
constexpr float kTailMiddle = 12;                     // of its picture, within that edge
constexpr float kTailMargin = 28;                     // from the balloon's side
constexpr float kEdge = 8;                            // from the balloon to the edge of the screen
constexpr float kDistance = 8;                        // from the tail to what is meant
constexpr float kLight = 4;                           // ... is bright, and so much around it
constexpr float kLowest = -220;                       // a target further down has the balloon above it
constexpr float kBeginning = 100;                     // of a target

// Returns how much room it takes, from the text on.
float SetNote(const Object& balloon, const std::string& text) {
    Label& note = *balloon.Child("Note")->Get<Label>();
    note.Host().SetShown(!text.empty());
    note.SetText(text);
    return text.empty() ? 0 : note.TextSize().y + kNoteGap;
}

// Its corners take all of its height.
bool IsRound(const Object& target, float height) {
    const auto* face = target.First<Sprite>();
    const PictureRef picture = face ? Picture::Find(face->Name()) : nullptr;
    return picture && picture->Frame().left + picture->Frame().right >= height;
}

void Point(const Object& veil, const Tutorial::Step& step) {
    Object& balloon = *veil.Child("Balloon");
    Label& label = *balloon.Child("Label")->Get<Label>();
    label.SetText(CairnConfig::LABEL_COLOR_NAVY + step.text);
    const auto* root = UIRoot::Of(veil);
    const float room = root ? root->ActiveSize().x : kLeastText + kBesideText;
    label.SetWidth(0);
    label.SetWidth(std::clamp(label.TextSize().x, kLeastText, std::max(kLeastText, room - kBesideText)));
    const float noteRoom = SetNote(balloon, step.note);
    label.Host().SetPosition(0, noteRoom / 2);
    const float width = label.Size().x + kMargins, height = label.Size().y + noteRoom + kMargins;
    balloon.Child("Note")->SetPosition(0, (kMargins - height) / 2);
    const float aside = (room - width) / 2 - kEdge, tailWay = width / 2 - kTailMargin;
    balloon.Child("Back")->Get<Widget>()->SetSize({width, height});
    Object& tail = *balloon.Child("Tail");
    tail.SetShown(step.target.Get() != nullptr);
    TutorialTween& bounce = *balloon.Get<TutorialTween>();
    bounce.SetEnabled(false);
    Spotlight& light = *veil.Child("Background")->Get<Spotlight>();
    light.Light({});
    if (!step.target) return balloon.SetPosition(0, 0);
    const Rect area = ContentBounds(*step.target, *step.target).value_or(Rect{});
    const Vec2 place = Apply(glm::inverse(veil.World()) * step.target->World(), area.Center());
    const Vec2 lit = Vec2(area.width, area.height) + 2 * kLight;
    light.Light({place.x - lit.x / 2, place.y - lit.y / 2, lit.x, lit.y}, IsRound(*step.target, area.height));
    const float foot = place.y - area.height / 2 - kDistance - kTail - height;  // of a balloon below it
    const bool isAbove =
        step.isAbove || place.y < kLowest || (root && foot < kEdge - root->ActiveHeight() / 2);
    // As near to the middle as the tail allows: beside what stands at the edge of the screen.
    const float x = std::clamp(place.x - std::clamp(place.x, -tailWay, tailWay), -aside, aside);
    const float up = isAbove ? 1 : -1;
    balloon.SetPosition(x, place.y + up * (area.height / 2 + kDistance + kTail + height / 2));
    tail.SetPosition(std::clamp(place.x - x, -tailWay, tailWay), -up * (height / 2 - kTailMiddle));
    tail.SetRotation({0, 0, isAbove ? 180 : 0});
    bounce.Reposition();
    bounce.Restart();
}

// What is meant is there, and has come to rest: a sheet fades in, choices slide. Some things never rest.
Task<> WaitUntilCalm(Ref<Object> target) {
    constexpr float kThere = 0.99f;  // of its alpha
    constexpr int kCalmFrames = 3, kMostFrames = 90;
    auto place = target->World();
    for (int frame = 0, calm = 0; calm < kCalmFrames && frame < kMostFrames; ++frame) {
        co_await NextFrame{};
        if (!target) co_return;
        const bool isThere = target->IsActive() && ShownAlpha(*target) > kThere;
        const auto newPlace = target->World();
        calm = newPlace == place && isThere ? calm + 1 : 0;
        place = newPlace;
    }
}

// In a list it may stand below long texts. Where its beginning is in sight, the list stays where it is.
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
        veil->GetOrAdd<ToBeRead>()->Comes();
        if (step.isKnown) veil->Child("Background")->GetOrAdd<GoesOn>();
        *isTapped = false;
        while (veil && !*isTapped) co_await NextFrame{};
        if (!veil) co_return;
    }
    if (veil) veil->Destroy();
}
