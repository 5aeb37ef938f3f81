// Scenes and prefabs as XML files. Each element is one object:
//
//     <Sprite name="Card" box="20 347 440 160" sprite="card" shadow="Card" with="StoryCell">
//         <Label name="Title" box="16 12 300 24" align="Left" font="17" text="…" TweenAlpha.from="0"/>
//         <Include layout="Parts/MainButton" name="ReadButton" box="320 108 104 36" caption="読む"
//                  Button.tap="OnTapRead"/>
//     </Sprite>
//
// An element is named after the component that draws the object, or "Object" if nothing does. Plain
// attributes are that component's fields, "Type.field" adds another component and sets its field, and `with`
// lists components without fields. Every object also takes name, at, scale, rotation, layer and shown. A
// widget's box is its left, top, width and height, measured from the top left corner of the parent object's
// widget or, without one, of the UI root's design size. Later siblings are drawn above earlier ones.
//
// An Include inserts the objects of another file. Its attributes replace those of the file's top element, and
// placeholders such as {caption} or {caption|default text} anywhere in the file.
#pragma once

#include <pugixml.hpp>

#include "platform/scene/component.h"

class Layout {
public:
    // Finds a layout by its path, such as "Prefabs/Popup/MessagePopup". Null if the file is missing or can't
    // be read.
    static Found<const Layout> Load(std::string_view path);
    static const Layout* LoadScene(std::string_view name);  // for example "TopScene"

    // Creates the layout's objects and sets their fields before the first callback runs. The top object's
    // name gets the suffix "(Clone)".
    Object* Instantiate(Object* parent = nullptr) const;
    void BuildScene() const;

private:
    static const Layout* LoadFile(const std::string& file);

    std::string file_;
    pugi::xml_document document_;
};

// A row or cell of a list. The layout doesn't create its objects: a screen copies it with Make, as often as
// necessary.
class Template : public Component {
public:
    Object* Make(Object* parent = nullptr) const;  // default parent: that of the template

private:
    friend class LayoutBuilder;
    pugi::xml_node content_;
    std::string file_;
};
