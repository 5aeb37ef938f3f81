// The character who lives in the room: answers each touch with words that fit the hour, a face and a voice.
#pragma once

#include "platform/sound/audio_source.h"
#include "platform/ui/ui.h"
#include "state/user/my_room_records.h"

class RoomCharacter : public Component {
public:
    static constexpr int DEFALT_FACE_TYPE = 1;
    static constexpr float commentTime = 3.3f;  // seconds that words stay, at least

    // What is said at this level, in the reader's language.
    static Task<> FetchComments();

    void OnTapChara();
    void ChangeCharaImg(int faceType);  // one that there is no picture of changes nothing
    static std::string getImgFaceType(int faceType);

    // Until he is there, or his picture hasn't come.
    Task<> WaitUntilShown() const {
        return Until([this] { return !isComing_; });
    }
    bool IsThere() const { return isFirstCharaSet_; }
    bool IsPictureMissing() const { return isLost_; }  // for now: he may still come
    bool IsSpeaking() const { return isErase_; }       // words that no touch interrupts

    Event<> appealed;  // the touch brings affection, and its heart has flown

    Ref<Texture> picture;
    Ref<Object> balloon;
    Ref<Object> heart;  // the animation of a touch that counts

private:
    std::optional<CommentListDto> PickComment();
    void Say(const std::string& words);
    void CommentDisplayTime(float seconds);
    void CommentFinish();
    Task<> FlyHeart();
    Task<> PlaySetVoice(std::string path);

    bool isErase_ = false;          // words that bring affection are on the screen: the next touch waits
    bool isFirstCharaSet_ = false;  // a face is there
    bool isComing_ = false;         // the first face is on its way
    bool isLost_ = false;           // the last one hasn't come, but may later
    bool isLoad_ = false;           // a voice is about to begin: touches wait
    std::optional<std::size_t> lastRandomComment_;  // in the list that it was picked from
    TaskHandle voice_;
};
