/*
 * Shows one picture of the story and runs the acts that come with it. Setup ends the motions that
 * the new picture doesn't continue and starts SettingUp, which walks through the units in order:
 * it pauses for an ActSleep, places the picture once with FixImage, and hands each unit to the
 * ActTask of its type. The motions work from originPosition_, which FixImage sets, so the picture
 * has to be placed before they start. Acts with a length write it to integratedLife_, and OnUpdate
 * counts that down.
 */
#include "story/engine/stage/image_effect.h"

#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/log.h"
#include "story/engine/stage/frame_time.h"
#include "story/engine/stage/stage_geometry.h"
#include "story/model/units/acts.h"

namespace ScriptEngine {
namespace {

constexpr auto PI = std::numbers::pi_v<float>;

}  // namespace

void ImageEffect::OnCreate() {
    textureObject_ = Get<Texture>();
    // Without the widget no handler is bound. Setup then returns at once, so no task is invoked
    // without its handler.
    if (!textureObject_) {
        Log::Error("ImageEffect.Start(): no texture widget @{}", Host().Name());
        return;
    }
    textureObject_->SetPicture(nullptr);
    moving_.Bind(*this, [this](auto move) { return Moving(std::move(move)); });
    shaking_.Bind(*this, [this](auto shake) { return Shaking(std::move(shake)); });
    swapping_.Bind(*this, [this](auto swap) { return Swapping(std::move(swap)); });
    movingBezier_.Bind(*this, [this](auto bezier) { return MovingBezier(std::move(bezier)); });
    movingSequence_.Bind(*this, [this](auto sequence) {
        // The key frames are shares of the stage. Its size is read once, when the act starts, so a
        // running movement keeps the old scale if the stage changes.
        const Vec2 stage = StageSize();
        return AssigningSequence(std::move(sequence),
                                 [this, stage](const glm::vec4& pass) { MoveDelta(Vec2(pass) * stage); });
    });
    scalingSequence_.Bind(*this, [this](auto sequence) {
        return AssigningSequence(std::move(sequence),
                                 [this](const glm::vec4& pass) { Host().SetScale(Vec3(pass)); });
    });
    rotaingSequence_.Bind(*this, [this](auto sequence) {
        return AssigningSequence(std::move(sequence),
                                 [this](const glm::vec4& pass) { Host().SetRotation(Vec3(pass)); });
    });
    coloringSequence_.Bind(*this, [this](auto sequence) {
        return AssigningSequence(std::move(sequence), [this](const glm::vec4& pass) {
            textureObject_->SetColor({pass.x, pass.y, pass.z, pass.w});
        });
    });
}

void ImageEffect::OnUpdate() {
    // The last step may take the value slightly below 0, so compare it with > 0 and not with == 0.
    if (integratedLife_ > 0) integratedLife_ -= DeltaTime();
}

void ImageEffect::Setup(const std::shared_ptr<ArticleImage>& image) {
    if (!textureObject_) return;
    if (!image) {
        Clear();
        textureObject_->SetPicture(nullptr);
        textureObject_->SetSize(Vec2(0));  // the next picture sets its own size
        return;
    }
    if (image == image_) return;
    ForEachMotion([&image](auto& motion) { motion.ClearUnlessContinuedBy(*image); });
    // Drops the time left from the previous picture. A motion that continues doesn't set it again,
    // because ActTask::Invoke returns before it calls the handler.
    integratedLife_ = 0;
    image_ = image;
    // A previous setup may still be in its pause; it would place the old picture over the new one
    // afterwards.
    settingUp_.Stop();
    settingUp_ = Start(SettingUp(image));
}

void ImageEffect::Clear() {
    // This comes before ClearActs, or a setup that is still waiting could start acts after they
    // were cleared.
    settingUp_.Stop();
    ClearActs();
    image_ = nullptr;
    originTexture_ = nullptr;
    currentPosition_ = Vec3(0);
    Host().SetScale(1);
    if (textureObject_) textureObject_->SetColor(kWhite);
}

void ImageEffect::ClearActs() {
    ForEachMotion([](auto& motion) { motion.Clear(); });
    swapping_.Clear();
    integratedLife_ = 0;
    Host().SetRotation(Vec3(0));
}

// The previous picture stays until the new one is placed. If the new picture's first act is an ActSleep, it
// is placed after that pause.
Task<> ImageEffect::SettingUp(std::shared_ptr<const ArticleImage> image) {
    const auto swap = image->Search<ActSwap>();
    // A swap of the old picture ends here if the new one has none. Otherwise it runs on until
    // Invoke below compares the two acts, so an equal swap continues without a break.
    if (!swap) swapping_.Clear();
    auto fix = image->Search<ActFix>();
    for (const std::shared_ptr<Unit>& unit : image->Units) {
        if (const auto* sleep = unit->As<ActSleep>()) {
            integratedLife_ = sleep->Span;
            co_await Seconds{sleep->Span};
        }
        // The exchange empties `fix`, so the picture is placed at the first unit and not again at
        // later ones. Without an ActFix it isn't placed at all, but the acts still run.
        if (fix) {
            FixImage(*image, *std::exchange(fix, nullptr));
            swapping_.Invoke(swap);
        }
        Invoke(unit);
    }
}

void ImageEffect::Invoke(const std::shared_ptr<Unit>& unit) {
    // The lambda is called with tasks of different act types, and the type test picks the one for
    // this unit. It also has to precede the static cast.
    ForEachMotion([&unit]<class Act>(ActTask<Act>& motion) {
        if (unit->Is<Act>()) motion.Invoke(std::static_pointer_cast<Act>(unit));
    });
}

void ImageEffect::FixImage(const ArticleImage& image, const ActFix& fix) {
    originTexture_ = TextureManager::Get(image.Name.value_or(""));
    if (!swapping_.IsActive()) {  // otherwise the swapping task shows the new picture
        textureObject_->SetPicture(originTexture_);
        textureObject_->SetColor(kWhite);
    }
    // SetScale reads the size of this picture, so there is nothing more to place without one.
    if (!originTexture_) return;
    originPosition_ = currentPosition_ = Anchor2Vector3(fix.Origin);
    Host().SetScale(1);
    // IsActive stays true after a sequence has finished, so the angle it ended with is also kept
    // when the new picture repeats the act.
    if (!rotaingSequence_.IsActive()) Host().SetRotation(Vec3(0));
    SetScale({fix.WidthScale, fix.HeightScale});
    textureObject_->Sharpen();  // otherwise a new expression is blurred at first
}

// The scale is a share of the stage, and 0 means that a side follows from the picture's own
// proportions. On a stage of 1000 by 600, a picture of 400 by 800 with the scale (0, 1) gets the
// height 600 and the width 600 / 800 * 400 = 300. With (0, 0) it keeps its own size.
void ImageEffect::SetScale(Vec2 scale) {
    const Vec2 own = originTexture_->Size();
    Vec2 size = StageSize() * scale;
    if (scale == Vec2(0)) {
        size = own;
    } else if (scale.x == 0) {
        size.x = size.y / own.y * own.x;
    } else if (scale.y == 0) {
        size.y = size.x / own.x * own.y;
    }
    textureObject_->SetSize(glm::trunc(size));
}

Task<> ImageEffect::Moving(std::shared_ptr<const ActMove> move) {
    const Vec2 way(Anchor2Vector3(move->Destination) - originPosition_);
    constexpr float SPAN = MOVE_STEP_MAX / FRAME_PER_SEC;
    integratedLife_ = SPAN;
    for (float life = SPAN; life > 0; life -= DeltaTime()) {
        // The squared sine makes the movement start and end slowly: after a quarter of the time it
        // has covered about 15 percent of the way, after half of it 50 percent. MoveDelta gets the
        // whole distance from the origin, not the step of this frame.
        const float share = std::sin((1 - life / SPAN) * PI / 2);
        MoveDelta(way * share * share);
        co_await NextFrame{};
    }
    MoveDelta(way);
    // Stop keeps the act, so a repeated ActMove doesn't run again; Clear would forget it.
    moving_.Stop();
}

Task<> ImageEffect::Shaking(std::shared_ptr<const ActShake> shake) {
    constexpr float SPAN = SHAKE_STEP_MAX / FRAME_PER_SEC;
    constexpr float WIDTH = 0.05f;  // how far the picture shakes, as a share of the stage's size
    constexpr float SWINGS = 4;
    const Vec2 way = shake->Direction == DirectionType::HORIZONTAL ? Vec2(1, 0)
                     : shake->Direction == DirectionType::VERTICAL ? Vec2(0, 1)
                                                                   : Vec2(0);
    const Vec2 reach = way * StageSize() * WIDTH;
    for (float life = SPAN; life > 0; life -= DeltaTime()) {
        const float t = 1 - life / SPAN;
        // Four full swings that fade out. On a stage 1000 wide the reach is 50, and the first
        // peak, at t = 1/16, comes to almost 50.
        MoveDelta(reach * (1 - t * t) * std::sin(SWINGS * 2 * PI * t));
        co_await NextFrame{};
    }
    // The last frame rarely falls exactly on the end, so the picture is put back on its origin
    // here.
    MoveDelta(Vec2(0));
}

// Runs through the key frames. Between two of them, the change starts and ends slowly.
Task<> ImageEffect::AssigningSequence(std::shared_ptr<const ActSequence> sequence, AssignVector4 apply) {
    const std::vector<Point>& passes = sequence->Passes;
    if (passes.empty()) co_return;
    const float span = sequence->Span;
    const std::size_t count = passes.size() - 1;
    const auto segments = static_cast<float>(count);
    integratedLife_ = span;
    // Without a span the sequence jumps straight to its last key frame. This also avoids a
    // division by 0 in the loop.
    if (span > 0) {
        apply(passes.front().ToVector4());
        if (count == 0) co_return;
        co_await NextFrame{};
        // `life` counts segments, not seconds: three key frames make two segments, and with a span
        // of 4 seconds each takes 2.
        for (float life = segments; life > 0; life -= DeltaTime() * segments / span) {
            const auto [index, share] = FindWayPoint(segments - life, count);
            const float cosine = std::cos(share * PI / 2);
            // The weight belongs to the earlier key frame and falls from 1 to 0. At a share of
            // 0.25 it is about 0.85, so 15 percent of the change is done.
            apply(glm::mix(passes[index + 1].ToVector4(), passes[index].ToVector4(), cosine * cosine));
            co_await NextFrame{};
        }
    }
    apply(passes.back().ToVector4());
}

Task<> ImageEffect::MovingBezier(std::shared_ptr<const ActMoveBezier> bezier) {
    constexpr std::size_t POINTS = 4;  // points of each curve
    constexpr float SHORTEST = 0.01f;
    if (bezier->Passes.empty()) co_return;
    std::vector<Vec3> points;
    for (const Point& pass : bezier->Passes) points.push_back(pass.ToVector3());
    const float span = bezier->Span > 0 ? bezier->Span : SHORTEST;
    // Each curve has its own four points and shares none with the next: 8 points make two curves.
    // The points are offsets that are added to originPosition_ without scaling.
    const std::size_t count = points.size() / POINTS;
    const auto segments = static_cast<float>(count);
    integratedLife_ = span;
    for (float life = segments; life > 0; life -= DeltaTime() / span) {
        const auto [index, share] = FindWayPoint(segments - life, count);
        const std::span segment(points.data() + index * POINTS, POINTS);
        currentPosition_ = originPosition_ + CaclclateBezier(segment, share);
        co_await NextFrame{};
    }
    currentPosition_ = originPosition_ + points.back();
}

// Shows the picture and a second one by turns, with a soft blink at each change.
Task<> ImageEffect::Swapping(std::shared_ptr<const ActSwap> swap) {
    const PictureRef second = TextureManager::Get(swap->SubName.value_or(""));
    const auto main = static_cast<float>(swap->MainFrame);
    const float whole = main + static_cast<float>(swap->SubFrame);
    // A cycle without frames has nothing to alternate, and fmod below needs a length above 0.
    if (whole <= 0) {
        textureObject_->SetPicture(originTexture_);
        co_return;
    }
    const auto near = [](float step, float change) {
        // Is 1 at the moment of a change and falls off quickly: about 0.17 two frames away and
        // 0.02 after three.
        return std::exp(-(step - change) * (step - change) / 2.25f);
    };
    // Has no end of its own; the task runs until swapping_ is cleared or gets another act. `step`
    // counts frames of the script's rate, whatever the real frame rate is.
    for (float step = 0;; step = std::fmod(step + DeltaTime() * FRAME_PER_SEC, whole)) {
        // The cycle's start and end are the same change, seen from both sides, so both are
        // subtracted. At a change far from the others alpha drops to 0.1; the extra 0.1 lets it
        // reach 1 in between.
        const float alpha = 1.1f - near(step, 0) - near(step, main) - near(step, whole);
        textureObject_->SetColor(kWhite.WithAlpha(std::clamp(alpha, 0.0f, 1.0f)));
        // originTexture_ is read anew in each frame, so a swap that continues takes over the
        // picture that FixImage has just set.
        textureObject_->SetPicture(step < main ? originTexture_ : second);
        co_await NextFrame{};
    }
}

}  // namespace ScriptEngine
