/*
 * Turns layout elements into objects in two stages. ExpandIncludes first rewrites the document: it
 * replaces Includes by the files they name and fills in placeholders. Instantiate and BuildScene
 * then create sleeping objects with their components, queue the component fields in
 * pendingFields_, set them when all objects exist, and only then wake the objects. This order lets
 * a field refer to an object further down in the file, and callbacks find their fields set.
 */
#include "platform/scene/layout_builder.h"

#include "platform/files/assets.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

namespace {

constexpr int kDeepestInclude = 16;
// On an Include these attributes go to the inserted top element even if a placeholder uses them
// too. On other elements they belong to the object, not to its component.
constexpr std::array kObjectAttributes{"name", "at", "scale", "rotation", "layer", "shown", "with"};

bool IsObjectAttribute(std::string_view attribute) {
    return std::ranges::find(kObjectAttributes, attribute) != kObjectAttributes.end();
}

// Replaces {name} and {name|default text} by the attributes of the Include.
std::string FillIn(std::string text, pugi::xml_node include) {
    // With caption="Go", "{caption|OK} {0}" becomes "Go {0}": the first placeholder is replaced
    // and the search goes on behind "Go", then {0} is skipped because it has neither an attribute
    // nor a default.
    for (std::size_t start = text.find('{'); start != std::string::npos; start = text.find('{', start)) {
        const std::size_t end = text.find('}', start);
        if (end == std::string::npos) break;
        const std::string inside = text.substr(start + 1, end - start - 1);
        const std::size_t bar = inside.find('|');
        const pugi::xml_attribute given = include.attribute(inside.substr(0, bar).c_str());
        if (!given && bar == std::string::npos) {  // "{0}", for example, is no placeholder
            start = end;
            continue;
        }
        const std::string value = given ? given.value() : inside.substr(bar + 1);
        text.replace(start, end - start + 1, value);
        // Skips the inserted value, so that braces in it aren't taken for placeholders, which
        // could go on forever if a value contained its own placeholder.
        start += value.size();
    }
    return text;
}

void FillInAll(pugi::xml_node element, pugi::xml_node include) {
    for (pugi::xml_attribute attribute : element.attributes()) {
        // The attribute is a handle into the document, so the assignment changes the document
        // itself.
        if (std::strchr(attribute.value(), '{')) attribute = FillIn(attribute.value(), include).c_str();
    }
    for (pugi::xml_node child : element.children()) FillInAll(child, include);
}

// Tells whether an Include's attribute serves as a placeholder in the inserted elements. It must
// be asked before FillInAll, which replaces the placeholders.
bool Mentions(pugi::xml_node element, const std::string& parameter) {
    for (const pugi::xml_attribute& attribute : element.attributes()) {
        const std::string_view text = attribute.value();
        if (text.find("{" + parameter + "}") != text.npos || text.find("{" + parameter + "|") != text.npos)
            return true;
    }
    return std::ranges::any_of(element.children(),
                               [&](const pugi::xml_node& child) { return Mentions(child, parameter); });
}

void ExpandBelow(pugi::xml_node top, const std::string& file, int depth);

// Puts a copy of the file's top element in the place of the Include. If the file can't be loaded
// or the nesting is too deep, only this Include is dropped, and the rest of the layout remains
// usable.
void ExpandInclude(pugi::xml_node include, const std::string& file, int depth) {
    const std::string name = include.attribute("layout").value();
    const auto path = Assets::Find(fmt::format("prefabs/{}.xml", name));
    pugi::xml_document document;
    pugi::xml_node parent = include.parent();
    // The depth starts at 0, so 17 nested levels are accepted. The limit ends the recursion when
    // files include each other.
    if (!path || !document.load_file(path->c_str()) || depth > kDeepestInclude) {
        Log::Error("{}: can't include \"{}\"", file, name);
        parent.remove_child(include);
        return;
    }
    pugi::xml_node element = parent.insert_copy_after(document.document_element(), include);
    for (const pugi::xml_attribute& attribute : include.attributes()) {
        const std::string key = attribute.name();
        // An attribute such as caption="Go" that only feeds a placeholder isn't copied, or it
        // would be taken for a field of the component. "layout" isn't copied either: if the top
        // element is an Include itself, it would lose the name of its own file.
        if (key == "layout" || (!IsObjectAttribute(key) && Mentions(element, key))) continue;
        // Removed first so that the name doesn't occur twice. The new attribute stands at the end,
        // so its field is also set later.
        element.remove_attribute(key.c_str());
        element.append_attribute(key.c_str()) = attribute.value();
    }
    FillInAll(element, include);
    // Added after FillInAll, because these children come from the including file, whose
    // placeholders were filled in before.
    for (const pugi::xml_node& child : include.children()) element.append_copy(child);
    parent.remove_child(include);
    // The inner Include has by now received the attributes and children of the outer one and
    // passes them on to its own file.
    if (std::string_view(element.name()) == "Include") return ExpandInclude(element, file, depth + 1);
    ExpandBelow(element, file, depth + 1);
}

void ExpandBelow(pugi::xml_node top, const std::string& file, int depth) {
    for (pugi::xml_node child = top.first_child(); child;) {
        // Fetched before the child is removed. The elements inserted in its place stand before
        // `next` and are already expanded, so the loop doesn't visit them again.
        const pugi::xml_node next = child.next_sibling();
        if (std::string_view(child.name()) == "Include") {
            ExpandInclude(child, file, depth);
        } else {
            ExpandBelow(child, file, depth);
        }
        child = next;
    }
}

}  // namespace

void LayoutBuilder::ExpandIncludes(pugi::xml_node top, const std::string& file) {
    // Must come before the expansion, or the placeholders of included files would get their
    // defaults before their Include could fill them.
    FillInAll(top, {});  // without an Include, placeholders get their default texts
    ExpandBelow(top, file, 0);
}

Object* LayoutBuilder::Instantiate(pugi::xml_node element, Object* parent) {
    Object* top = MakeObject(element, parent);
    top->SetName(top->Name() + "(Clone)");
    // Waking runs callbacks, which may destroy the object, so a plain pointer might dangle
    // afterwards.
    const Ref<Object> result = top;
    SetFields();
    ObjectLife::Wake(*top);
    return result.Get();  // null if a callback has destroyed it
}

void LayoutBuilder::BuildScene(pugi::xml_node scene) {
    // Held as Refs because waking one root may destroy another that is still to be woken.
    std::vector<Ref<Object>> roots;
    for (const pugi::xml_node& element : scene.children()) {
        if (element.type() != pugi::node_element) continue;
        roots.emplace_back(MakeObject(element, nullptr));
    }
    SetFields();
    for (const Ref<Object>& root : roots) {
        if (root) ObjectLife::Wake(*root);
    }
}

Object* LayoutBuilder::MakeObject(pugi::xml_node element, Object* parent) {
    // Without a name attribute, the object is named after its element, for example "Label".
    Object* object = ObjectLife::CreateAsleep(element.attribute("name").as_string(element.name()), parent);
    AddComponents(*object, element);
    // An element becomes a template by its own name or through `with`. Its children stay in the
    // document as a model for Template::Make, which needs the file name for log messages.
    if (Template* model = object->Get<Template>()) {
        model->content_ = element.first_child();
        model->file_ = file_;
        return object;
    }
    for (const pugi::xml_node& child : element.children()) {
        if (child.type() == pugi::node_element) MakeObject(child, object);
    }
    return object;
}

// Adds the components in the order element name, `with`, attributes. Object attributes take effect
// at once, while component fields are queued. Since a parent comes here before its children, its
// fields are also set before theirs.
void LayoutBuilder::AddComponents(Object& object, pugi::xml_node element) {
    std::map<std::string, Component*, std::less<>> components;
    // Adds a component the first time its type is named and returns the same one after that. A
    // type that can't be added is remembered as null, so it is logged once per object, however
    // many of its fields follow.
    const auto get = [&](const std::string& type) {
        const auto [entry, isNew] = components.try_emplace(type);
        if (isNew) entry->second = AddComponent(object, type);
        return entry->second;
    };
    const std::string own = element.name();
    if (own != "Object") get(own);
    for (std::string_view type : LayoutValues::Split(element.attribute("with").value(), ','))
        get(std::string(type));
    std::vector<pugi::xml_attribute> attributes(element.attributes_begin(), element.attributes_end());
    // Moves "box" to the end, because it depends on the other fields.
    std::ranges::stable_partition(attributes, [](const pugi::xml_attribute& attribute) {
        return std::string_view(attribute.name()) != "box";
    });
    for (const pugi::xml_attribute& attribute : attributes) {
        const std::string_view name = attribute.name();
        const std::size_t dot = name.rfind('.');
        if (dot == name.npos && (IsObjectAttribute(name) || own == "Object")) {
            if (name != "name" && name != "with" && !SetObjectAttribute(object, name, attribute.value()))
                LogError(fmt::format("invalid {}=\"{}\" of \"{}\"", name, attribute.value(), object.Name()));
            continue;
        }
        // On a Label, "font" belongs to the type Label, while "TweenAlpha.from" gives the type
        // TweenAlpha and the field "from".
        const std::string type(dot == name.npos ? own : name.substr(0, dot));
        Component* component = get(type);
        if (!component) continue;
        const std::string field(dot == name.npos ? name : name.substr(dot + 1));
        // Types::Find can't fail here, because `get` has just found the type or did so earlier.
        // The text isn't copied but points into the document, which must stay unchanged until
        // SetFields has run.
        pendingFields_.push_back({component, Types::Find(type), field, attribute.value()});
    }
}

bool LayoutBuilder::SetObjectAttribute(Object& object, std::string_view attribute, std::string_view text) {
    // Where Read leaves a coordinate untouched, the current scale remains, or 0 for a position or
    // rotation.
    Vec3 value = attribute == "scale" ? object.Scale() : Vec3(0);
    const bool isOneNumber = text.find(' ') == text.npos;
    if (attribute == "layer") {
        object.SetLayer(text, true);
        return true;
    }
    if (attribute == "shown") {
        bool shown = true;
        const bool good = LayoutValues::Read(text, object, shown);
        object.SetShown(shown);
        return good;
    }
    if (!LayoutValues::Read(text, object, value)) return false;
    if (attribute == "at") {
        object.SetPosition(value);
    } else if (attribute == "scale") {
        // "2" scales all three axes by 2.
        object.SetScale(isOneNumber ? Vec3(value.x) : value);
    } else if (attribute == "rotation") {
        // A single number rotates the object in the plane of the screen.
        object.SetRotation(isOneNumber ? Vec3(0, 0, value.x) : value);
    } else {
        return false;
    }
    return true;
}

Component* LayoutBuilder::AddComponent(Object& object, std::string_view type) {
    const TypeInfo* info = Types::Find(type);
    if (!info || !info->add) {
        LogError(fmt::format("unknown component \"{}\" of \"{}\"", type, object.Name()));
        return nullptr;
    }
    return info->add(object);
}

// Works off the queue in the order of the file. The queue is emptied first, so the same builder
// can't set a field twice. An unknown field and a refused text are logged alike, and the remaining
// fields are still set.
void LayoutBuilder::SetFields() {
    for (const PendingField& field : std::exchange(pendingFields_, {})) {
        const TypeInfo::Setter* set = field.type->FindField(field.field);
        if (set && (*set)(*field.component, field.text)) continue;
        LogError(fmt::format("invalid {}.{}=\"{}\" of \"{}\"", field.type->name, field.field, field.text,
                             field.component->Host().Name()));
    }
}

void LayoutBuilder::LogError(std::string_view what) const { Log::Error("{}: {}", file_, what); }

static const auto type = ComponentType<Template>("Template");
