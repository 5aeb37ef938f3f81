// What the pages of the network list.
#pragma once

#include "platform/ui/ui.h"
#include "seekstory/data/records.h"

namespace Pirou::SeekStory {

class FindFriendRoot;

void ShowPicture(Object& place, FindFriendRoot& root, const std::string& fileName);

// As large as its picture, but no larger than the size that it has in the layout.
class UITextureWithSizeFitter : public Component {
public:
    void SetImage(PictureRef picture);

    static Vec2 Fit(Vec2 picture, Vec2 most);

private:
    std::optional<Vec2> maxSize_;
};

// A cell whose effects play once it has been read: when its lower end has come into view.
class FindFriendEffectDispatchViewBase : public Component {
protected:
    void RequestPlayEffectOnShow(int effectSetId);  // 0: none
    void OnUpdate() override;

    FindFriendRoot& Root() const;
    void LeadToTimeline(Object& entry, int person) const;  // 0: they have none
    void FitToContent() const;

private:
    int effectSetId_ = 0;
};

class FindFriendPostCell : public FindFriendEffectDispatchViewBase {
public:
    void SetData(const MStorySNSPost& post);
    void OnClickCommentButton();
    void OnClickPostImageButton();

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

class FindFriendFriendCell : public FindFriendEffectDispatchViewBase {
public:
    void SetData(const MStorySNSTimelineLink& link);
};

}  // namespace Pirou::SeekStory
