/*
 * Holds a compressed sound in memory and hands out decoders for it. Load and Make both go through
 * OpenContent, which opens the first decoder to check the data and learn its length, and
 * SetContent, which settles the state.
 */
#include "platform/sound/audio_clip.h"

#include "platform/files/files.h"
#include "platform/media/integrity.h"
#include "platform/scene/main_thread.h"
#include "platform/sound/audio_decoder.h"

std::shared_ptr<AudioClip> AudioClip::Load(const std::filesystem::path& file) {
    std::shared_ptr<AudioClip> clip(new AudioClip(file.stem(), file));
    // The second function holds the clip, so it stays alive until its content arrives, even if the
    // caller has dropped it.
    MainThread::PostResultOf(
        [file] { return ReadContent(file); },
        [clip](std::optional<Content> content) { clip->SetContent(std::move(content)); });
    return clip;
}

std::shared_ptr<AudioClip> AudioClip::Make(std::string name, std::shared_ptr<const std::string> data) {
    std::shared_ptr<AudioClip> clip(new AudioClip(std::move(name)));
    clip->SetContent(OpenContent(std::move(data)));
    return clip->State() == LoadState::Loaded ? clip : nullptr;
}

void AudioClip::ReportDamage() const {
    // Only the first call reports. A clip from Make has no file, so it is merely marked.
    if (std::exchange(isDamaged_, true) || file_.empty()) return;
    ThreadPool::Run([file = file_] { Media::ReportDamage(file); });
}

std::shared_ptr<AudioDecoder> AudioClip::OpenDecoder() const {
    // The decoder opened while loading is given away once. Later calls open another on the same
    // bytes, so playbacks don't share a position.
    if (content_.firstDecoder) return std::exchange(content_.firstDecoder, nullptr);
    return state_ == LoadState::Loaded ? AudioDecoder::Open(content_.data) : nullptr;
}

std::optional<AudioClip::Content> AudioClip::ReadContent(const std::filesystem::path& file) {
    std::optional<std::string> bytes = Files::Read(file);
    // An unreadable file and an unplayable one both end as nullopt, which SetContent turns into
    // Failed.
    return bytes ? OpenContent(std::make_shared<const std::string>(std::move(*bytes))) : std::nullopt;
}

std::optional<AudioClip::Content> AudioClip::OpenContent(std::shared_ptr<const std::string> data) {
    std::shared_ptr<AudioDecoder> decoder = AudioDecoder::Open(data);
    if (!decoder) return std::nullopt;
    const float seconds = decoder->Seconds();
    return Content{std::move(data), seconds, std::move(decoder)};
}

void AudioClip::SetContent(std::optional<Content> content) {
    // After a failure `content_` stays empty, so Length() is 0.
    state_ = content ? LoadState::Loaded : LoadState::Failed;
    if (content) content_ = std::move(*content);
}
