// The entries in the pages of the game's social network.
#pragma once

#include "platform/ui/ui.h"
#include "seekstory/data/records.h"

namespace Pirou::SeekStory {

class FindFriendRoot;

// Shows a picture of the game's archive in the texture of `place`.
void ShowPicture(Object& place, FindFriendRoot& root, const std::string& fileName);

// Shows a picture in its own size, or smaller if that exceeds the size in the layout.
class UITextureWithSizeFitter : public Component {
public:
    void SetImage(PictureRef picture);

    static Vec2 Fit(Vec2 picture, Vec2 most);  // returns the picture's size, reduced to `most`

private:
    std::optional<Vec2> maxSize_;
};

// An entry whose effects play when it has been read, that is, when its lower end is visible.
class FindFriendEffectDispatchViewBase : public Component {
protected:
    void RequestPlayEffectOnShow(int effectSetId);
    void OnUpdate() override;

    FindFriendRoot& Root() const;
    void OpenTimelineOnTap(Object& entry, int person) const;  // 0: a tap does nothing
    void FitToContent() const;

private:
    int effectSetId_ = 0;
};

class FindFriendPostCell : public FindFriendEffectDispatchViewBase {
public:
    void SetData(const MStorySNSPost& post);
    void OnClickCommentButton();    // opens the post's page
    void OnClickPostImageButton();  // enlarges the post's picture

    bool _forceHideCommentNum = false;

private:
    MStorySNSPost data_;
};

class FindFriendCommentCell : public FindFriendEffectDispatchViewBase {
public:
    void SetData(const MStorySNSComment& comment);
};

class FindFriendProfileCell : public FindFriendEffectDispatchViewBase {
public:
    void SetData(const MStorySNSProfile& line);
};

// A friend in a person's list.
class FindFriendFriendCell : public FindFriendEffectDispatchViewBase {
public:
    void SetData(const MStorySNSTimelineLink& link);
};

}  // namespace Pirou::SeekStory
