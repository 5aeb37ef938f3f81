/*
 * Plays the effects that cover the pages: a banner that slides in, thoughts typed letter by
 * letter, and evidence with an optional screenshot. They run as coroutines that wait for time,
 * taps or animations. Taps and finished animations set flags, which the ShowTask of thoughts or
 * evidence checks once per frame and has to reset before it waits. Evidence goes from ShowTrigger
 * through Anim_OnFinishShow, Hide and Anim_OnFinishHide, which lets its ShowTask end.
 */
#include "seekstory/screens/find_friend_effects.h"

#include "platform/draw/markup.h"
#include "platform/scene/component_types.h"
#include "platform/ui/animation/animator.h"
#include "seekstory/screens/find_friend_cells.h"
#include "seekstory/screens/find_friend_root.h"
#include "seekstory/screens/seek_story_sound_player.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fill.h"

namespace Pirou::SeekStory {

namespace {

constexpr Vec3 kAbove{0, 100, 0};  // where a notification slides in from, in units from its place
constexpr TweenTiming kSlide{.duration = 0.5f, .curve = Curve::EaseOut},
    kFade{.duration = 0.3f, .curve = Curve::EaseOut};
constexpr Seconds kRead{2}, kPause{0.5f}, kLeaving{0.2f};

constexpr float kVeil = 0.6f;                       // alpha of the dark background behind a thought
constexpr float kThought = 120, kTallestBox = 420;  // units; kThought is the height of the text's label
// A colour tag with an alpha of 00, which makes the letters after it invisible.
constexpr char kUntyped[] = "[ffffff00]";

constexpr Seconds kFlash{0.1f}, kAfterglow{0.7f}, kAutoClose{1.1f};

std::string WithoutTags(const std::string& text) { return ReadMarkup(text, false).text; }

// Returns the position of the next letter. A tag counts as a letter.
std::size_t NextLetter(const std::string& text, std::size_t at) {
    // In [ffffff]Hi the tag ends at 7, so the next position is 8. A bracket that is shown as text
    // is passed like an ordinary letter.
    const std::size_t end = text[at] == '[' ? text.find(']', at) : text.npos;
    if (end != text.npos && WithoutTags(text.substr(at, end + 1 - at)).empty()) return end + 1;
    // In UTF-8, the further bytes of a letter start with the bits 10. Skipping them keeps substr
    // from cutting a letter in two: a two-byte letter at 0 leads to 2.
    do ++at;
    while (at < text.size() && (static_cast<unsigned char>(text[at]) & 0xc0) == 0x80);
    return at;
}

}  // namespace

void FindFriendNotificatoinEffect::Show(std::vector<MNotificationEffect> notifications) {
    // Two tasks must not move the same banner.
    Stop(playingCoroutine_);
    playingCoroutine_ = Start(ShowTask(std::move(notifications)));
}

Task<> FindFriendNotificatoinEffect::ShowTask(std::vector<MNotificationEffect> notifications) {
    Object& banner = *Host().Child("Banner");
    // A stopped task may have left the banner visible and in place, so it goes back to its start
    // first.
    TweenAlpha::Begin(banner, 0, 0, {.duration = 0});
    banner.SetPosition(kAbove);
    banner.SetShown(true);
    for (std::size_t i = 0; i < notifications.size(); ++i) {
        if (i > 0) co_await kPause;
        SetText(banner, "Label", notifications[i].body);
        TweenAlpha::Begin(banner, 1, kFade);
        TweenPosition::Begin(banner, Vec3(0), kSlide);
        co_await kRead;
        TweenPosition::Begin(banner, kAbove, kSlide);
        // The fade of 0.3 seconds starts 0.2 seconds into the slide of 0.5 seconds, so both end
        // together.
        co_await kLeaving;
        TweenAlpha::Begin(banner, 0, kFade);
    }
    co_await Seconds{kFade.duration};
    banner.SetShown(false);
}

Task<> FindFriendFeelingEffect::ShowTask(std::vector<MFeelingEffect> thoughts) {
    Object& veil = *Host().Child("Veil");
    SetText(veil, "Box/Label", "");
    SetShown(veil, "Box/NextButton", false);
    veil.SetShown(true);
    TweenAlpha::Begin(*veil.Child("Black"), 0, kVeil, kFade);
    co_await kLeaving;
    for (const MFeelingEffect& thought : thoughts) {
        // The reader isn't asked to tap for a thought without text.
        if (thought.body.empty()) continue;
        co_await TypeText(thought.body);
        // Forgets earlier taps, or the thought would be passed over as soon as it is typed.
        tapNextButtonTrigger_ = false;
        SetShown(veil, "Box/NextButton", true);
        while (!tapNextButtonTrigger_) co_await NextFrame{};
        SetShown(veil, "Box/NextButton", false);
    }
    SetText(veil, "Box/Label", "");
    TweenAlpha::Begin(*veil.Child("Black"), 0, kFade);
    co_await Seconds{kFade.duration};
    veil.SetShown(false);
}

// Letters that aren't typed yet are transparent, so that the text doesn't move.
Task<> FindFriendFeelingEffect::TypeText(std::string text) {
    Object& box = *Host().Child("Veil/Box");
    auto* label = box.Child("Label")->Get<Label>();
    // The box is sized for the complete text before typing starts, so it doesn't grow letter by
    // letter.
    label->SetText(text);
    GrowWithText(box, *label, {.maxHeight = kTallestBox, .minLabelHeight = kThought});
    for (std::size_t at = 0; at < text.size(); at = NextLetter(text, at)) {
        // Tags are removed from the rest, because a colour among them would make letters visible
        // too early. At position 9 of [ffffff]Hi, the H is visible and the i is transparent.
        label->SetText(text.substr(0, at) + kUntyped + WithoutTags(text.substr(at)));
        co_await NextFrame{};
    }
    // In the loop's last step the last letter was still transparent.
    label->SetText(text);
}

Task<> FindFriendEvidenceEffect::ShowTask(MEvidenceEffect evidence) {
    using enum MEvidenceEffect::EvidenceType;
    data_ = evidence;
    // Flags left from the previous evidence would end the waits below at once.
    startTrigger_ = endTrigger_ = false;
    Object& stage = *Host().Child("Stage");
    // Evidence of type None has no button and skips the wait for a tap. SaveImage waits too, but
    // has no flash.
    SetShown(stage, "Foot", data_.get_evidence_type != None);
    SetShown(stage, "Foot/ScreenShotButton", data_.get_evidence_type == Screenshot);
    SetShown(stage, "Foot/SaveImageButton", data_.get_evidence_type == SaveImage);
    SetShown(stage, "CloseButton", false);
    stage.SetShown(true);
    while (data_.get_evidence_type != None && !startTrigger_) co_await NextFrame{};
    if (data_.get_evidence_type == Screenshot) co_await Flash();
    ShowPicture(*stage.Child("Evidence/Texture"), FindFriendRoot::Of(*this), data_.icon_file_name);
    stage.Get<Animator>()->Trigger("ShowTrigger");
    while (!endTrigger_) co_await NextFrame{};
    stage.SetShown(false);
}

Task<> FindFriendEvidenceEffect::Flash() {
    FindFriendRoot::Of(*this).Host().First<SeekStorySoundPlayer>()->PlaySE("se_seek_shutter");
    Object& flash = *Host().Child("Stage/ScreenShotFlash");
    flash.SetShown(true);
    TweenAlpha::Begin(flash, 0, 1, {.duration = kFlash.seconds, .curve = Curve::EaseOut});
    // ShowTask waits for the whole flash, 0.1 seconds in and 0.7 out, before it shows the
    // evidence.
    co_await kFlash;
    TweenAlpha::Begin(flash, 0, {.duration = kAfterglow.seconds, .curve = Curve::EaseOut});
    co_await kAfterglow;
    flash.SetShown(false);
}

void FindFriendEvidenceEffect::OnClickStart() {
    // Without the buttons, the reader can't start the same evidence twice.
    SetShown(Host(), "Stage/Foot", false);
    startTrigger_ = true;
}

void FindFriendEvidenceEffect::Anim_OnFinishShow() {
    // The evidence either hides itself after 1.1 seconds or gets a button to close it.
    if (data_.auto_close_flag)
        Start(HideAfterDelay());
    else
        SetShown(Host(), "Stage/CloseButton", true);
}

Task<> FindFriendEvidenceEffect::HideAfterDelay() {
    co_await kAutoClose;
    Hide();
}

void FindFriendEvidenceEffect::Hide() {
    SetShown(Host(), "Stage/CloseButton", false);
    Host().Child("Stage")->Get<Animator>()->Trigger("HideTrigger");
}

static const auto notification =
    ComponentType<FindFriendNotificatoinEffect>("SeekStory.FindFriendNotificatoinEffect");
static const auto feeling = ComponentType<FindFriendFeelingEffect>("SeekStory.FindFriendFeelingEffect")
                                .Method("OnClickNextButton", &FindFriendFeelingEffect::OnClickNextButton);
// Anim_OnFinishHide must stay registered: it alone sets endTrigger_ to true, for which ShowTask
// waits.
static const auto evidence = ComponentType<FindFriendEvidenceEffect>("SeekStory.FindFriendEvidenceEffect")
                                 .Method("OnClickStart", &FindFriendEvidenceEffect::OnClickStart)
                                 .Method("Hide", &FindFriendEvidenceEffect::Hide)
                                 .Method("Anim_OnFinishShow", &FindFriendEvidenceEffect::Anim_OnFinishShow)
                                 .Method("Anim_OnFinishHide", &FindFriendEvidenceEffect::Anim_OnFinishHide);

}  // namespace Pirou::SeekStory
