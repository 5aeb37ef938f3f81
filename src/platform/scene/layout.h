// Scenes and prefabs as XML files: one line is one object.
//
//     <Sprite name="Card" box="20 347 440 160" sprite="card" shadow="Card" with="StoryCell">
//         <Label name="Title" box="16 12 300 24" align="Left" font="17" text="…" TweenAlpha.from="0"/>
//         <Include layout="Parts/MainButton" name="ReadButton" box="320 108 104 36" caption="読む"
//                  Button.tap="OnTapRead"/>
//     </Sprite>
//
// An element is named after the component that gives the object its looks (or "Object"); plain attributes are
// its fields, "Type.field" adds another component, `with` lists components without fields. Every object takes
// name, at, scale, rotation, layer and shown. A widget's box is its left, top, width and height within the
// widget around it, as one measures them on a drawing of the screen; later siblings lie above earlier ones.
// An Include stands for another file's objects: its attributes replace those of the file's top element, and
// the text {caption} or {caption|standard text} anywhere in the file.
#pragma once

#include <pugixml.hpp>

#include "platform/scene/component.h"

class Layout {
public:
    // "Prefabs/Popup/MessagePopup". Null where there is no such file, or where it can't be read.
    static Found<const Layout> Load(std::string_view path);
    static const Layout* LoadScene(std::string_view name);

    // The copy is named after the layout, with "(Clone)". All its objects exist, with their fields set,
    // before the first hook runs.
    Object* Instantiate(Object* parent = nullptr) const;
    void BuildScene() const;

private:
    static const Layout* LoadFile(const std::string& file);

    std::string file_;
    pugi::xml_document document_;
};

// A row or cell that its screen copies as often as needed: the element inside isn't built with the layout.
class Template : public Component {
public:
    Object* Make(Object* parent = nullptr) const;  // without a parent: beside the template's own object

private:
    friend class LayoutBuilder;
    pugi::xml_node content_;
    std::string file_;
};
