/*
 * Turns the text attributes of an animation track into a setter and a list of timed keys, and
 * plays them by computing the value for a moment and passing it to the setter. Show is the entry
 * point for playback: it asks ValueAt for the text, and ValueAt blends the two keys around the
 * time with MixWith. Values stay text on the whole way, and their parsed numbers serve just for
 * blending, so words can be animated too, in jumps.
 */
#include "platform/ui/animation/track.h"

#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout_builder.h"
#include "platform/ui/animation/animator.h"

namespace {

// These names go to LayoutBuilder as attributes of the object. A component's field of the same
// name is still reachable as "Type.scale", because the whole word is compared.
bool IsPlace(std::string_view field) {
    constexpr std::array kPlaces{"at", "scale", "rotation", "shown"};
    return std::ranges::find(kPlaces, field) != kPlaces.end();
}

AnimationKeys::Key ReadKey(float time, std::string_view text, Object& host) {
    AnimationKeys::Key key{.time = time, .text = std::string(text)};
    // Short numbers such as 250 consist of hex digits, too. The minimum of six digits keeps them
    // numbers.
    const bool isHex = text.find_first_not_of("0123456789abcdefABCDEF") == text.npos;
    if (const auto color = isHex && text.size() >= 6 ? Color::Parse(text) : std::nullopt) {
        key.isColor = true;
        key.numbers = {color->red, color->green, color->blue, color->alpha};
        return key;
    }
    for (const std::string_view part : LayoutValues::Split(text, ' ')) {
        float number = 0;
        // One unreadable part discards the numbers before it, since half a value can't be blended.
        // MixWith then holds this key's text until the next key.
        if (!LayoutValues::Read(part, host, number)) {
            key.numbers.clear();
            break;
        }
        key.numbers.push_back(number);
    }
    return key;
}

}  // namespace

bool LayoutValues::Reader<DrivenField>::Read(std::string_view text, Object& host, DrivenField& value) {
    // Splits at the last space, so object names may contain spaces: "Red Heart Sprite.color" gives
    // "Red Heart" and "Sprite.color".
    const std::size_t space = text.rfind(' ');
    const auto* animator = host.Nearest<Animator>();
    Object* target = space != text.npos ? FindObject(host, Trim(text.substr(0, space)))
                     : animator         ? &animator->Host()
                                        : nullptr;
    if (!target) return false;
    const std::string_view name = text.substr(space == text.npos ? 0 : space + 1);
    if (IsPlace(name)) {
        // Once the object is gone, the setter reports success, so that Show doesn't log an error
        // for it.
        value.set = [target = Ref<Object>(target), place = std::string(name)](std::string_view text) {
            return !target || LayoutBuilder::SetObjectAttribute(*target, place, text);
        };
        return true;
    }
    const std::size_t dot = name.rfind('.');
    const std::string_view type = dot == name.npos ? "" : name.substr(0, dot);
    for (Component* component : target->Components()) {
        const TypeInfo* info = Types::Find(*component);
        // Without a type, the first component that has the field wins.
        if (!info || (!type.empty() && !info->IsKindOf(type))) continue;
        const auto* set = info->FindField(dot == name.npos ? name : name.substr(dot + 1));
        if (!set) continue;
        value.set = [component = Ref<Component>(component), set](std::string_view text) {
            return !component || (*set)(*component, text);
        };
        return true;
    }
    return false;
}

bool LayoutValues::Reader<AnimationKeys>::Read(std::string_view text, Object& host, AnimationKeys& value) {
    for (const std::string_view part : Split(text, ',')) {
        const std::size_t colon = part.find(':');
        float time = 0;
        if (colon == part.npos || !LayoutValues::Read(part.substr(0, colon), host, time)) return false;
        // Equal times are allowed and make a jump: with "0: 1, 0.5: 2, 0.5: 5" the value nears 2
        // and is 5 from 0.5 on.
        if (!value.keys.empty() && time < value.keys.back().time) return false;
        value.keys.push_back(ReadKey(time, Trim(part.substr(colon + 1)), host));
    }
    return !value.keys.empty();
}

std::string AnimationKeys::Key::MixWith(const Key& next, float share) const {
    // Keys that don't match in kind or count can't be blended, so the earlier text stays.
    // Otherwise "0 -40" and "0 0" with a share of 0.25 give "0 -30".
    if (numbers.empty() || numbers.size() != next.numbers.size() || isColor != next.isColor) return text;
    std::string mixed;
    for (std::size_t i = 0; i < numbers.size(); ++i) {
        const float number = glm::mix(numbers[i], next.numbers[i], share);
        if (isColor) {
            // Each channel must be exactly two digits. Without the clamp, 281 would print as "119"
            // and shift the channels after it.
            mixed += fmt::format("{:02x}", std::lround(255 * std::clamp(number, 0.0f, 1.0f)));
        } else {
            mixed += fmt::format("{}{}", mixed.empty() ? "" : " ", number);
        }
    }
    return mixed;
}

std::string AnimationTrack::ValueAt(float time) const {
    // The next key is strictly later than `time` and the last one isn't, so the division below
    // can't be by zero. With keys at 0 and 0.4, a time of 0.1 gives 0.25 before easing.
    const auto next = std::ranges::find_if(keys_, [time](const auto& key) { return key.time > time; });
    if (next == keys_.begin()) return keys_.front().text;
    const auto last = next - 1;
    if (next == keys_.end()) return last->text;
    return last->MixWith(*next, Ease(curve_, (time - last->time) / (next->time - last->time)));
}

void AnimationTrack::Show(float time) {
    // ValueAt needs at least one key, and calling an empty std::function would throw.
    if (keys_.empty() || !field_.set) return;
    const std::string value = ValueAt(time);
    if (!field_.set(value))
        Log::Error("animation \"{}\": its field doesn't accept {}", Host().Parent()->Name(), value);
}

static const auto track = ComponentType<AnimationTrack>("Track")
                              .Field("drives", &AnimationTrack::SetDrivenField)
                              .Field("keys", &AnimationTrack::SetKeys)
                              .Field("curve", &AnimationTrack::SetCurve);
static const auto mark = ComponentType<AnimationMark>("Mark")
                             .Field("time", &AnimationMark::time)
                             .Field("call", &AnimationMark::call);
