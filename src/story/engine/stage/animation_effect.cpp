/*
 * Turns a vector animation into the picture of a texture widget that it creates below its host. On
 * loads the file and its images from the story and shows frame 0; OnUpdate then adds up the time,
 * repeats the frames in a loop and draws when the frame number changes. uri_, animation_, texture_
 * and seconds_ belong to one animation, and Off resets them together. Build has to come before On,
 * which plays nothing without a story.
 */
#include "story/engine/stage/animation_effect.h"

#include "story/engine/resources/resource_manager.h"
#include "story/engine/site/log.h"
#include "story/engine/stage/frame_time.h"
#include "story/model/units/placements.h"

namespace ScriptEngine {
namespace {

constexpr float SHIFT = 0.25f;  // an origin such as LEFT moves the animation by this share of its size

// Gives a factor for the animation's size: with LEFT, an animation 400 wide moves by -100.
Vec2 ShiftOf(AnchorType origin) {
    switch (origin) {
        case AnchorType::RIGHT:
            return {SHIFT, 0};
        case AnchorType::LEFT:
            return {-SHIFT, 0};
        case AnchorType::TOP:
            return {0, SHIFT};
        case AnchorType::BOTTOM:
            return {0, -SHIFT};
        default:
            return Vec2(0);
    }
}

std::string WithEnding(std::string_view name, const char* ending) {
    return std::filesystem::path(name).replace_extension(ending).string();
}

}  // namespace

void AnimationEffect::On(const std::shared_ptr<ArticleAnimation>& animation) {
    if (!animation) return Off();
    const std::string uri = animation->Uri.value_or("");
    if (!uri.empty() && uri == uri_) return;  // already playing, or it couldn't be loaded
    Off();
    if (!body_ || std::filesystem::path(uri).extension() != EXTENSION) return;
    uri_ = uri;
    ResourceManager::ScriptResources resources(body_);
    const auto data = resources.LoadBytes(WithEnding(uri, ".bytes"));
    const auto find = [&](std::string_view name) { return resources.LoadBytes(WithEnding(name, ".png")); };
    animation_ = data ? VectorAnimation::Read(*data, find) : nullptr;
    if (!animation_) return Log::Error("Can't load the animation {}", uri);
    AddAnimationObject(*animation);
    Show(0);
}

void AnimationEffect::AddAnimationObject(const ArticleAnimation& animation) {
    Object* object = Object::Create(uri_, &Host());
    object->SetLayer(Host().Layer());
    texture_ = object->Add<::Texture>();
    texture_->SetSize(animation_->Size());
    const auto fix = animation.Search<ActFix>();
    const Vec2 place = animation_->Size() * (fix ? ShiftOf(fix->Origin) : Vec2(0));
    object->SetPosition(place.x, place.y);
    texture_->SetDepth(fix ? static_cast<int>(fix->Far) + 1 : 1);
}

void AnimationEffect::Off() {
    if (texture_) texture_->Host().Destroy();
    texture_ = nullptr;
    animation_ = nullptr;
    uri_.clear();
    seconds_ = 0;
}

bool AnimationEffect::IsActive() const {
    // With 100 frames at 20 per second, the limit is 100 / 4 + 1 = 26 frames, or 1.3 seconds.
    // seconds_ keeps growing when the frames repeat, so the later rounds don't make the story wait
    // again.
    return animation_ &&
           seconds_ * animation_->FrameRate() <= animation_->FrameCount() / 4 + 1;  // NOLINT: truncated
}

void AnimationEffect::OnUpdate() {
    if (!animation_) return;
    seconds_ += DeltaTime();
    const int frame = static_cast<int>(seconds_ * animation_->FrameRate()) % animation_->FrameCount();
    if (frame != shownFrame_) Show(frame);
}

void AnimationEffect::Show(int frame) {
    shownFrame_ = frame;
    const PixelSize size = texture_->SizeOnScreen();
    // Nothing can be drawn without an area on the screen. shownFrame_ is set already, so the next
    // attempt comes when the frame number changes.
    if (size.width < 1 || size.height < 1) return;
    ::Image image = animation_->Draw(frame, size);
    // The first image creates the picture; later ones replace its content, so the widget keeps the
    // same picture object.
    if (const PictureRef& picture = texture_->GetPicture()) {
        picture->Replace(std::move(image));
    } else {
        texture_->SetPicture(Picture::Make(std::move(image)));
    }
}

}  // namespace ScriptEngine
