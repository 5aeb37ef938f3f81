// The entries of a chat. Their Set() returns the height that the entry needs, in units.
#pragma once

#include "platform/ui/ui.h"
#include "reader/chat/chat_message.h"

// A message in a speech balloon, or a stamp, next to the speaker's icon. Messages of the reader's own
// character are on the right.
class ChatFukidashi : public Component {
public:
    float Set(const std::string& speaker, const std::string& message, const ChatPictures& pictures);

    // _fukidashiRoot: contains the balloon and its text; _IconBase: replaces a missing icon; _StampBase:
    // contains the stamp.
    Ref<Object> _fukidashiRoot, _IconBase, _StampBase;
    Ref<Label> _label_Name, _label_text;
    Ref<Sprite> _fukidashiSprite, _Shippo;  // the balloon and its tail
    Ref<Texture> _Icon, _Stamp;
    Color _mineColor;  // colour of the balloons on the right

private:
    void Switch() const;  // moves a message of the reader's own character to the right side
};

// A thought, shown in a cloud without a speaker.
class ChatCloud : public Component {
public:
    float Set(const std::string& message) const;

    Ref<Label> _label_text;
    Ref<Sprite> _fukidashiSprite;
};

// A stamp. The message is the name of its picture.
class ChatStamp : public Component {
public:
    float Set(const std::string& speaker, const std::string& message) const;

    Ref<Texture> stampTexture, iconTexture;
};

// Narration, shown without a balloon.
class ChatNormalLine : public Component {
public:
    float Set(const std::string& message) const;

    Ref<Label> _label_text;
};
