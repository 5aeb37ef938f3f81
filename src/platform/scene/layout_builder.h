// Creates objects from the elements of a layout file.
#pragma once

#include <pugixml.hpp>

#include "platform/scene/object.h"

struct TypeInfo;

class LayoutBuilder {
public:
    explicit LayoutBuilder(std::string file) : file_(std::move(file)) {}

    static void ExpandIncludes(pugi::xml_node top, const std::string& file);

    // Sets "at", "scale", "rotation", "layer" or "shown". False if the text isn't a valid value.
    static bool SetObjectAttribute(Object& object, std::string_view attribute, std::string_view text);

    Object* Instantiate(pugi::xml_node element, Object* parent);
    void BuildScene(pugi::xml_node scene);

private:
    struct PendingField {  // a field to set once all objects exist
        Component* component;
        const TypeInfo* type;
        std::string field;
        const char* text;
    };

    Object* MakeObject(pugi::xml_node element, Object* parent);
    void AddComponents(Object& object, pugi::xml_node element);
    Component* AddComponent(Object& object, std::string_view type);
    void SetFields();
    void LogError(std::string_view what) const;

    std::string file_;
    std::vector<PendingField> pendingFields_;
};
