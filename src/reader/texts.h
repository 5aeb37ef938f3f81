// The texts of the readers.
#pragma once

// clang-format off
namespace Message {

inline constexpr char ReaderMusicOn[] = "音楽：オン";
inline constexpr char ReaderMusicOff[] = "音楽：オフ";
inline constexpr char NoticeMovie[] = "新しい動画が見られます";
inline constexpr char NoticePicture[] = "新しいイラストが見られます";
inline constexpr char NoticeStory[] = "新しい物語が読めます";
inline constexpr char NoticeVoice[] = "新しい声が聞けます";
inline constexpr char ComicStoryPopup[] = "Continue?\n(Story will close after final episode.)";

}  // namespace Message
