// A picture made or downloaded at run time; in layouts also one of the assets.
#pragma once

#include "platform/ui/widget.h"

class Texture : public Widget {
public:
    const PictureRef& GetPicture() const { return picture_; }
    void SetPicture(PictureRef picture) { Change(picture_, std::move(picture)); }  // null shows nothing
    void SetPictureName(const std::string& name);
    // Makes the picture's pixels for the size that it has on the screen: otherwise a large one is a little
    // blurred for a moment.
    void Sharpen() const;
    PixelSize SizeOnScreen() const;  // nothing while no camera shows it

    void FitHeight();  // as the picture's shape asks at this width

    // The part to show, counted from the lower left corner; beyond 0 to 1 the picture repeats.
    const Rect& Part() const { return part_; }
    void SetPart(const Rect& part) { Change(part_, part); }
    // Fills the size without distorting the picture, which loses its two sides or its lower part.
    void SetCover(bool cover) { Change(cover_, cover); }
    // Shows all of the picture without distorting it: as large as the size allows, at its pivot.
    void SetWhole(bool whole) { Change(whole_, whole); }
    float Stretch() const;  // how much wider it is shown than its own shape asks: 1 isn't distorted
    void SetCorners(float radius) { Change(corners_, radius); }  // round ones

    Rect PictureBounds() const;  // the part of its bounds that the picture takes
    void Paint(Painter& painter) override;

private:
    PictureRef picture_;
    Rect part_ = kWholePicture;
    bool cover_ = false, whole_ = false;
    float corners_ = 0;
    RoundedPicture rounded_;
};
