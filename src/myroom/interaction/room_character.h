// The character who lives in the room. Answers touches with comments and faces that fit the time of day.
// Comments have a voice only while touches don't raise affection: during a break, and at the highest level.
#pragma once

#include "platform/sound/audio_source.h"
#include "platform/ui/ui.h"
#include "state/user/my_room_records.h"

class RoomCharacter : public Component {
public:
    static constexpr int DEFALT_FACE_TYPE = 1;
    static constexpr float commentTime = 3.3f;  // shortest time that a comment stays, in seconds

    // Loads the translated comments for the current level. Does nothing in the app's default language.
    static Task<> FetchComments();

    void OnTapChara();
    void ChangeCharaImg(int faceType);                // shows this face, if there is a picture of it
    static std::string getImgFaceType(int faceType);  // URL of this face's picture; "" if there is none

    // Waits until the first picture is visible or has failed to load.
    Task<> WaitUntilShown() const {
        return Until([this] { return !isFirstPictureLoading_; });
    }
    bool IsPictureShown() const { return isFirstCharaSet_; }
    bool IsPictureMissing() const { return isPictureMissing_; }  // loading has failed, but may succeed later
    bool IsSpeaking() const { return isErase_; }                 // a comment that raises affection is visible

    // Fired after a touch that raises affection, when the heart's animation has ended.
    Event<> affectionRaised;

    Ref<Texture> picture;
    Ref<Object> balloon;
    Ref<Object> heart;  // the animation for a touch that raises affection

private:
    std::optional<CommentListDto> PickComment();
    void Say(const std::string& words);
    // Hides the comment after this time, or after `commentTime` if that is longer.
    void CommentDisplayTime(float seconds);
    void CommentFinish();
    Task<> FlyHeart();
    Task<> PlaySetVoice(std::string path);

    bool isErase_ = false;  // touches are ignored while this is true
    bool isFirstCharaSet_ = false;
    bool isFirstPictureLoading_ = false;
    bool isPictureMissing_ = false;
    bool isLoad_ = false;  // a voice is loading or has just started; touches are ignored
    std::optional<std::size_t> lastRandomComment_;  // index in MyRoom().CommentList()
    TaskHandle voiceTask_;
};
