// A story in the older format: numbered sheets with texts, and with at most one question in each sheet.
#pragma once

#include "story/model/ordered_map.h"
#include "story/model/units/resource.h"

namespace ScriptEngine::Legacy {

// Strings are empty if the script doesn't set them.
struct QStory {
    // A text, with the pictures, the sound and the effects that belong to it.
    struct Text {
        enum class ModeType { None, FullScreen };
        enum class EffectType { In, Out, None };             // a shutter shows (In) or covers (Out) the stage
        enum class ScrollType { None, B2T, T2B, L2R, R2L };  // B2T: from the background's bottom to its top
        enum class Size { None, Big };

        int No = 0;          // the text's number in its sheet
        bool IsEnd = false;  // the last text of its sheet
        bool IsDeviceVibrating = false;
        bool IsCharacterVibrating = false;
        bool IsTextVibrating = false;
        bool IsFlash = false;
        ModeType Mode = ModeType::None;
        EffectType Blind = EffectType::None;
        ScrollType Scroll = ScrollType::None;
        Size FontSize = Size::None;
        // File names of pictures.
        std::string BackImg;
        std::string CharImgLeft;
        std::string CharImgRight;
        std::string AccessoryImg1;
        std::string AccessoryImg2;
        std::string Voice;  // name of the sound that belongs to the text
        std::vector<std::string> Lines;
    };

    struct Choice {
        std::string Text;
        int NextTextNo = 0;   // number of the next text, in the same sheet
        int NextSheetNo = 0;  // number of the sheet to read after this one; 0: the sheet's NextNo
        int Point = 0;        // not used, only kept for saving
    };

    // A question.
    struct Selector {
        int BeginNo = 0;  // number of the text before the question
        std::vector<Choice> Choices;
    };

    // A numbered part of the story.
    struct Sheet {
        int No = 0;
        int NextNo = 0;
        std::map<int, Text> Texts;  // by number
        std::optional<Legacy::QStory::Selector> Selector;
    };

    std::string GameName;  // the story's title
    int GameId = 0;
    int AppName = 0;                              // a number: the app that the story was written for
    int PlayMax = 0;                              // how often the story may be played per day
    std::string TextImage;                        // not used, only kept for saving
    std::vector<std::string> ViewNames;           // the speakers' names
    OrderedMap<std::string, Resource> Resources;  // pictures and sounds, by name
    std::map<int, Sheet> Sheets;                  // by number
};

}  // namespace ScriptEngine::Legacy
