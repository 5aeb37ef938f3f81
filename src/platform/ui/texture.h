// Shows a picture that was made or downloaded at run time. In layouts, it shows an asset.
#pragma once

#include "platform/ui/widget.h"

class Texture : public Widget {
public:
    const PictureRef& GetPicture() const { return picture_; }
    void SetPicture(PictureRef picture) { Change(picture_, std::move(picture)); }  // null shows nothing
    void SetPictureName(const std::string& name);  // an asset, as in Picture::Find
    // Makes the picture's pixels for its size on the screen immediately. Otherwise a large picture is a
    // little blurred at first.
    void Sharpen() const;
    PixelSize SizeOnScreen() const;  // 0 x 0 if no camera shows it

    void FitHeight();  // changes the height to fit the picture's proportions

    // The part of the picture to show, from 0 to 1, from its lower left corner. Outside this range, the
    // picture repeats.
    const Rect& Part() const { return part_; }
    void SetPart(const Rect& part) { Change(part_, part); }
    // Fills the size without distorting the picture: its two sides or its lower part are cut off.
    void SetCover(bool cover) { Change(cover_, cover); }
    // Shows the whole picture without distorting it, as large as the size allows. The pivot decides its
    // position.
    void SetWhole(bool whole) { Change(whole_, whole); }
    float StretchFactor() const;  // its aspect ratio, divided by that of the picture; 1: not distorted
    void SetCornerRadius(float radius) { Change(cornerRadius_, radius); }  // in units

    Rect PictureBounds() const;  // the part of Bounds() that the picture fills
    void Paint(Painter& painter) override;

private:
    PictureRef picture_;
    Rect part_ = kWholePicture;
    bool cover_ = false, whole_ = false;
    float cornerRadius_ = 0;
    RoundedPicture roundedPicture_;
};
