/*
 * Turns a ring of characters by changing position_, from which MoveTo derives the place of each
 * character, and ChangePosition its size and brightness. A drag changes position_ directly, while
 * Step and the end of a drag set target_, which OnUpdate approaches at a fixed speed. On arrival,
 * OnUpdate clears target_ and fires `centered` if another character is now in the centre.
 */
#include "catalogue/title/chara_strip.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/ui.h"

namespace {

constexpr float kSpeed = 5;  // speed of the ring, in characters per second
constexpr float kSmallest = 0.9f, kSmallestBadge = 0.7f;
constexpr float kDarkest = 0.8f, kDarkening = 480;  // kDarkening: units over which the brightness falls by 1

}  // namespace

void TitleMainChara::ChangePosition(float x) {
    Host().SetPosition(x, Host().Position().y);
    // The share is 1 in the centre and 0 from one cell away. At 55 units it is 0.5, so the scale
    // is 0.95 and the badge's 0.85.
    const float way = std::abs(x), share = std::max(0.0f, 1 - way / CHARA_CELL);
    Host().SetScale(glm::mix(kSmallest, 1.0f, share));
    Object& badge = *Host().Child("FreeAnnounceLabel");
    badge.SetScale(glm::mix(kSmallestBadge, 1.0f, share));
    badge.Get<Widget>()->SetAlpha(glm::mix(kSmallestBadge, 1.0f, share));
    const bool isCentered = way < CHARA_CELL / 2;
    // Leaves before the colour is set, so the character keeps the one it had outside the centre.
    if (isCentered && isCommingSoon) return;
    auto* picture = Host().Child("Texture")->Get<Texture>();
    // At 110 units the brightness is about 0.57; from 384 units on it is 0.
    const float light = isCentered ? 1 : std::max(0.0f, kDarkest - way / kDarkening);
    picture->SetColor(Color{light, light, light, picture->Alpha()});
}

TitleMainChara& CharaStrip::Add() {
    Object& chara = *Host().First<Template>()->Make(&Host());
    chara.SetName(fmt::format("{:03}", charas_.size()));
    charas_.emplace_back(chara.GetOrAdd<TitleMainChara>());
    // A new character changes the length of the ring, so all places are computed again.
    MoveTo(position_);
    return **charas_.rbegin();
}

// Turns the ring to a position. Each character is placed on the side of the centre to which it is nearer, so
// that the row has no ends.
void CharaStrip::MoveTo(float place) {
    position_ = place;
    const auto count = static_cast<float>(charas_.size());
    for (std::size_t i = 0; i < charas_.size(); ++i) {
        // Wraps the distance into half a ring on either side. With 5 characters and place 0,
        // character 4 has way -1.5, which wraps to 3.5, and 2.5 - 3.5 puts it one cell left of the
        // centre.
        const float way = count / 2 - (static_cast<float>(i) - place);
        charas_[i]->ChangePosition((count / 2 - (way - count * std::floor(way / count))) *
                                   TitleMainChara::CHARA_CELL);
    }
}

void CharaStrip::Step(int way) {
    // Builds on a target that isn't reached yet, so quick taps add up.
    if (charas_.size() > 1) target_ = target_.value_or(std::round(position_)) + static_cast<float>(way);
}

void CharaStrip::OnDrag(float way) {
    if (charas_.size() > 1) MoveTo(position_ - way / TitleMainChara::CHARA_CELL);
}

void CharaStrip::OnUpdate() {
    if (!target_ || IsDragged()) return;
    const float way = *target_ - position_, step = kSpeed * Clock::Delta();
    // The last step lands exactly on the target, which the comparison below relies on.
    MoveTo(std::abs(way) <= step ? *target_ : position_ + std::copysign(step, way));
    if (position_ != *target_) return;
    target_.reset();
    // The remainder keeps the sign: with 5 characters, position -1 gives -1, which becomes 4.
    const int count = Count(), place = static_cast<int>(position_) % count;
    const int now = place < 0 ? place + count : place;
    // center_ is already new when the event fires, so listeners can read Center().
    if (std::exchange(center_, now) != now) centered.Fire();
}

static const auto strip = ComponentType<CharaStrip>("CharaStrip").BasedOn<Draggable>();
