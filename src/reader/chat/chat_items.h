// The entries of a chat. Each says how much room it needs.
#pragma once

#include "platform/ui/ui.h"
#include "reader/chat/chat_message.h"

// Something said: a balloon with its tail, or a stamp, beside the speaker's icon. What the reader's own
// character says stands on the right.
class ChatFukidashi : public Component {
public:
    float Set(const std::string& speaker, const std::string& message, const ChatPictures& pictures);

    Ref<Object> _fukidashiRoot, _IconBase, _StampBase;  // the icon's stands for one that is missing
    Ref<Label> _label_Name, _label_text;
    Ref<Sprite> _fukidashiSprite, _Shippo;
    Ref<Texture> _Icon, _Stamp;
    Color _mineColor;

private:
    void Switch() const;  // to the right side
};

class ChatCloud : public Component {
public:
    float Set(const std::string& message) const;

    Ref<Label> _label_text;
    Ref<Sprite> _fukidashiSprite;
};

// A picture that the message names.
class ChatStamp : public Component {
public:
    float Set(const std::string& speaker, const std::string& message) const;

    Ref<Texture> stampTexture, iconTexture;
};

class ChatNormalLine : public Component {
public:
    float Set(const std::string& message) const;

    Ref<Label> _label_text;
};
