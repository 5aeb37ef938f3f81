// The character who lives in the room. Answers touches with comments and faces that fit the time of day.
// Comments have a voice only while touches don't raise affection: during a break, and at the highest level.
#pragma once

#include "platform/sound/audio_source.h"
#include "platform/ui/ui.h"
#include "state/user/my_room_records.h"

class RoomCharacter : public Component {
public:
    static constexpr int DEFALT_FACE_TYPE = 1;  // the usual expression
    static constexpr float commentTime = 3.3f;  // shortest time that a comment stays, in seconds

    // Loads the translated comments for the current level. Does nothing in the app's default language.
    static Task<> FetchComments();

    void OnTapChara();                                // answers a touch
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

    Ref<Texture> picture;  // shows the character
    Ref<Object> balloon;   // speech balloon for the comment
    Ref<Object> heart;     // the animation for a touch that raises affection

private:
    std::optional<CommentListDto> PickComment();
    void Say(const std::string& words);  // shows the words in the balloon
    // Hides the comment after this time, or after `commentTime` if that is longer.
    void CommentDisplayTime(float seconds);
    void CommentFinish();                   // hides the comment
    Task<> FlyHeart();                      // plays the heart's animation, then fires `affectionRaised`
    Task<> PlaySetVoice(std::string path);  // loads and plays a comment's voice

    bool isErase_ = false;  // true while a comment that raises affection is visible; touches are ignored
    bool isFirstCharaSet_ = false;  // a picture is visible
    bool isFirstPictureLoading_ = false;
    bool isPictureMissing_ = false;  // the last picture has failed to load, but may load later
    bool isLoad_ = false;            // a voice is loading or has just started; touches are ignored
    std::optional<std::size_t> lastRandomComment_;  // index of the last comment in MyRoom().CommentList()
    TaskHandle voiceTask_;                          // the running PlaySetVoice()
};
