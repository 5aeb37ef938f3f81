/*
 * Turns a touch on the character into a comment, a matching face, and either a flying heart or a
 * voice. OnTapChara picks the comment, shows text and face, and then starts FlyHeart or
 * PlaySetVoice as a task of its own. The fade of the balloon ends in CommentFinish, which brings
 * back the usual face and allows the next touch that raises affection. Two flags hold touches
 * back: `isLoad_` while a voice loads and starts, and `isErase_` while a comment that raises
 * affection is visible. No comment appears before ChangeCharaImg has brought up a first picture.
 */
#include "myroom/interaction/room_character.h"

#include <boost/algorithm/string.hpp>
#include <random>

#include "core/sound/tc_sound_utility.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scoped_flag.h"
#include "platform/ui/animation/animator.h"
#include "shell/calls/server_sounds.h"
#include "shell/language/language_manager.h"
#include "shell/language/translations.h"
#include "shell/texts/escape_tags.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/user/my_room_dao.h"
#include "state/user/user_dao.h"
#include "story/engine/site/play_setting.h"

namespace {

// Say replaces these marks in a comment with the reader's names.
constexpr char userFirstName[] = "[USER_FIRST_NAME]", userLastName[] = "[USER_LAST_NAME]";
constexpr char kSilence[] = "…";
constexpr float kFade = 0.4f;        // seconds in which the first picture appears, and comments disappear
constexpr float kVoiceStart = 0.3f;  // seconds from the start of a voice until the next touch counts
// Layout units. The balloon is taller than its text by kBalloonMargins, and at least kLeastBalloon tall.
constexpr float kBalloonMargins = 40, kLeastBalloon = 64;

// `count` must be at least 1, because 0 - 1 would wrap round to a huge upper limit. PickComment
// returns early for an empty list.
std::size_t Random(std::size_t count) {
    static std::mt19937 random{std::random_device{}()};
    return std::uniform_int_distribution<std::size_t>(0, count - 1)(random);
}

// Lowers the volume of the room's music while the character speaks.
class QuietMusic {
public:
    QuietMusic() { SetVolume(kQuiet); }
    ~QuietMusic() {
        if (GetVolume() == kQuiet) SetVolume(kUsual);  // unless the next scene has set another volume
    }
    // A copy would have a destructor of its own and could raise the volume while the voice is
    // still speaking.
    QuietMusic(const QuietMusic&) = delete;

private:
    static constexpr auto kMusic = Tacet::TcSoundUtility::SoundType::BGM;
    static constexpr float kQuiet = 0.05f, kUsual = 0.3f;

    static void SetVolume(float volume) { Tacet::TcSoundUtility::SetVolume(kMusic, volume); }
    static float GetVolume() { return Tacet::TcSoundUtility::GetVolume(kMusic); }
};

}  // namespace

// The request names the level, so the comments must be fetched again after each rise, as
// Affection::SetAppealTask does before it announces the level.
Task<> RoomCharacter::FetchComments() {
    return MTranslateDao::Using(MTranslateDao::TYPE_MYROOM_CHARA_COMMENT,
                                {{"id", MyRoom().charaId}, {"level", MyRoom().level}});
}

void RoomCharacter::OnTapChara() {
    // While a voice loads or starts, a touch has no effect at all. The check further down comes
    // after the tween, so there the picture still bounces, but no new comment appears.
    if (isLoad_) return;
    TweenScale::Begin(picture->Host(), Vec3(1.025f), Vec3(1),
                      {.duration = 0.3f, .curve = Curve::EaseOutBack});
    if (isErase_ || !isFirstCharaSet_) return;
    const std::optional<CommentListDto> comment = PickComment();
    const bool isTranslated = comment && !LanguageManager::IsDefault();
    const auto* translated = isTranslated ? translations->GetDtoByCommentId(comment->commentId) : nullptr;
    // The translation comes first, then the original comment, and then the sign for silence if
    // there are no comments.
    Say(translated ? translated->word : comment ? comment->comment : kSilence);
    if (comment) ChangeCharaImg(comment->faceType);
    // Set after Say, whose fade will clear it in CommentFinish. During a break or at the highest
    // level it stays false, so the next touch can replace the comment early.
    isErase_ = !MyRoom().IsOnBreak() && !MyRoom().IsAtHighestLevel();
    SetShown(*balloon, "VoiceIcon", !isErase_ && comment && !comment->voiceFile.empty());
    if (isErase_) {
        Start(FlyHeart());
    } else if (comment) {
        // The old task is past its loading part, or `isLoad_` would have stopped this touch. A
        // comment without a voice also starts the new task, which takes the old clip off the
        // source.
        Stop(voiceTask_);
        voiceTask_ = Start(PlaySetVoice(comment->voiceFile));
    }
}

// Chooses a comment at random. If it is the same as last time, chooses once more.
std::optional<CommentListDto> RoomCharacter::PickComment() {
    const std::vector<CommentListDto>& comments = MyRoom().CommentList();
    if (comments.empty()) return std::nullopt;
    std::size_t index = Random(comments.size());
    // The second draw may hit the same index again: with 4 comments, a repeat has a chance of 1 in
    // 16 instead of 1 in 4. Before the first comment the optional is empty and equals no index.
    // The stored index is only compared, so it may lie beyond a list that has become shorter.
    if (index == lastRandomComment_) index = Random(comments.size());
    lastRandomComment_ = index;
    return comments[index];
}

void RoomCharacter::Say(const std::string& words) {
    // Only the names are escaped, so that tags in the comment itself keep working while characters
    // in a name can't act as tags.
    std::string text = boost::replace_all_copy(words, userFirstName, EscapeTags(User().firstName));
    boost::replace_all(text, userLastName, EscapeTags(User().lastName));
    SetText(*balloon, "Label", text);
    // Measured after the new text is set. A text 20 units high gives 60, which is raised to 64;
    // one of 50 gives 90.
    const float height = balloon->Child("Label")->Get<Label>()->TextSize().y + kBalloonMargins;
    balloon->Get<Widget>()->SetHeight(std::max(kLeastBalloon, height));
    balloon->SetShown(true);
    CommentDisplayTime(0);
}

// Say passes 0, which means 3.3 seconds; PlaySetVoice calls again with the clip's length. A voice
// of 2 seconds still gives 3.3, one of 5 seconds gives 5, and the fade comes on top.
void RoomCharacter::CommentDisplayTime(float seconds) {
    const TweenTiming time{.duration = kFade, .delay = std::max(seconds, commentTime)};
    TweenAlpha::Begin(*balloon, 1, 0, time)->finished.Set([this] { CommentFinish(); });
}

void RoomCharacter::CommentFinish() {
    balloon->SetShown(false);
    ChangeCharaImg(DEFALT_FACE_TYPE);
    isErase_ = false;
}

std::string RoomCharacter::getImgFaceType(int faceType) {
    const auto& faces = MyRoom().charaImageList;
    // If several pictures have the same face type, the first one counts.
    const auto face = std::ranges::find(faces, faceType, &CharaImageListDto::faceType);
    return face == faces.end() ? "" : face->Img();
}

void RoomCharacter::ChangeCharaImg(int faceType) {
    const std::string url = getImgFaceType(faceType);
    // Without a picture the present face stays. Leaving before the loading flag is set matters,
    // since WaitUntilShown would otherwise wait for a load that never began.
    if (url.empty()) return;
    isFirstPictureLoading_ = !isFirstCharaSet_;
    auto* face = picture->GetOrAdd<LazyLoadTexture>();
    // Set before the URL, so that a failure can't come before its handler. It also ends the wait
    // in WaitUntilShown.
    face->loadFailed.Set([this](bool isLost) {
        isFirstPictureLoading_ = false;
        isPictureMissing_ = isLost;
    });
    face->SetUrl(url, [this](PictureRef loaded) {
        isFirstPictureLoading_ = false;
        picture->SetPicture(std::move(loaded));
        // `exchange` returns the old value, so only the very first picture fades in; later faces
        // replace each other at once.
        if (!std::exchange(isFirstCharaSet_, true))
            TweenAlpha::Begin(picture->Host(), 0, 1, {.duration = kFade});
    });
}

Task<> RoomCharacter::FlyHeart() {
    heart->SetShown(true);
    auto* animation = heart->Get<Animator>();
    while (animation->IsPlaying()) co_await NextFrame{};
    heart->SetShown(false);
    affectionRaised.Fire();
}

Task<> RoomCharacter::PlaySetVoice(std::string path) {
    auto* source = GetOrAdd<AudioSource>();
    source->SetClip(nullptr);
    if (path.empty()) co_return;
    // Cleared on every way out, so a voice that fails to load doesn't block touches for good.
    ScopedFlag load(isLoad_);
    const auto clip = co_await ServerSounds::Load(path, ServerSounds::SoundKind::Room);
    if (!clip) co_return;
    source->SetClip(clip);
    source->SetVolume(ScriptEngine::PlaySetting::Load()->VoiceVolume);
    source->Play();
    // Lives until the loop at the end has seen the voice stop. Without that loop the music would
    // become loud again right after the start.
    const QuietMusic quiet;
    // Loading has used up part of the time that Say allowed, so the time is counted anew from the
    // start of the voice.
    CommentDisplayTime(clip->Length());
    co_await Seconds{kVoiceStart};
    load.Clear();
    while (source->IsPlaying()) co_await NextFrame{};
}

static const auto type = ComponentType<RoomCharacter>("RoomCharacter")
                             .Field("picture", &RoomCharacter::picture)
                             .Field("balloon", &RoomCharacter::balloon)
                             .Field("heart", &RoomCharacter::heart)
                             .Method("OnTapChara", &RoomCharacter::OnTapChara);
