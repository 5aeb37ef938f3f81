/*
 * Plays a run of gained items one by one through an animator. Show() keeps the list and, for each
 * item, waits for SetInfo() to fill the view and load the character's picture before
 * PlayAnimation() runs. SkipToFinish() merely sets a flag, which the loop and the animation wait
 * both read, so a skip takes effect at the next check.
 */
#include "gacha/result/gacha_result_effect_controller.h"

#include "gacha/widgets.h"
#include "platform/scene/component_types.h"
#include "shell/calls/downloads.h"
#include "shell/widgets/fill.h"

namespace {
constexpr int kCommentLine = 20;      // characters in a line of the comment
constexpr float kCommentMargin = 18;  // layout units above and below the comment
}  // namespace

std::string WrapText(std::string_view text, int length) {
    std::string lines;
    int count = 0;
    for (const char byte : text) {
        // UTF-8 continuation bytes have the form 10xxxxxx, so a Japanese character of three bytes
        // counts once and isn't split.
        const bool isNewCharacter = (byte & 0xC0) != 0x80;
        if (byte == '\n') {
            // The increment below also counts the line break itself, which brings the count to 0
            // for the new line.
            count = -1;
        } else if (isNewCharacter && count == length) {
            lines += '\n';
            count = 0;
        }
        lines += byte;
        if (isNewCharacter) ++count;
    }
    return lines;
}

Task<> GachaResultEffectController::Show(std::vector<GetItemInfoDto> items) {
    items_ = std::move(items);
    if (items_.size() == 1) finished.Fire();
    for (std::size_t place = 0; place < items_.size(); ++place) {
        // After a skip with ten items, `place` becomes 9, so the count that is fired next jumps to
        // 10.
        if (isSkipped_) place = items_.size() - 1;
        isLast_ = place + 1 == items_.size();
        co_await SetInfo(items_[place]);
        shownCountChanged.Fire(static_cast<int>(place) + 1);
        animator->Set("Rarity", static_cast<int>(items_[place].rate));
        animator->Set("IsLast", isLast_);
        co_await PlayAnimation("GetViewTrigger");
        if (!isLast_) co_await PlayAnimation("TransitionTrigger");
    }
    if (items_.size() != 1) finished.Fire();
}

Task<> GachaResultEffectController::PlayAnimation(const char* trigger) {
    // A skip cuts this wait short except for the last item, whose animation plays to its end.
    animator->Trigger(trigger);
    while (animator->IsPlaying() && (isLast_ || !isSkipped_)) co_await NextFrame{};
}

Task<> GachaResultEffectController::SetInfo(const GetItemInfoDto& item) {
    SetText(Host(), "ItemName", item.itemName);
    SetTextOrHide(Host(), "Comment", WrapText(item.charaComment, kCommentLine));
    // The height depends on the wrapped text, so the label must be filled first.
    const Object& comment = *Host().Child("Comment");
    comment.Get<Widget>()->SetHeight(comment.Child("Label")->Get<Label>()->Size().y + 2 * kCommentMargin);
    GachaWidgets::ShowIcon(*Host().Child("ItemIcon"), item.GetItemImageUrl(), item.rate);
    const PictureRef person = co_await CommonWebRequest::Texture(item.CharaImageUrl());
    Host().Child("Person")->Get<Texture>()->SetPicture(person);
}

void GachaResultEffectController::OnItemPicture() {
    if (isLast_) tapped.Fire(items_.back());
}

static const auto type = ComponentType<GachaResultEffectController>("GachaResultEffectController")
                             .Field("animator", &GachaResultEffectController::animator)
                             .Method("OnItemPicture", &GachaResultEffectController::OnItemPicture);
