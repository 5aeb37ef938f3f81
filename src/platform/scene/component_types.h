// The component types that layouts may name. A component registers its type in its .cpp file:
//
//     static const auto type = ComponentType<MessagePopup>("MessagePopup")
//                                  .Field("message", &MessagePopup::message_)       // a member, or a setter
//                                  .Method("OnTapClose", &MessagePopup::OnTapClose);
#pragma once

#include <typeindex>

#include "platform/scene/layout_values.h"

// A component type, with the fields and methods that layouts can use.
struct TypeInfo {
    // Sets a field from its text in a layout. False if the text isn't a valid value.
    using Setter = std::function<bool(Component&, std::string_view text)>;
    // Calls a method. `argument` is the text after the method's name in the layout.
    using Method = std::function<void(Component&, const std::string& argument)>;

    std::string name;
    std::optional<std::type_index> base;
    std::function<Component*(Object&)> add;  // empty if the type is abstract
    std::map<std::string, Setter, std::less<>> fields;
    std::map<std::string, Method, std::less<>> methods;

    // These functions also search the types from which this one is derived.
    bool IsKindOf(std::string_view typeName) const;
    const Setter* FindField(std::string_view field) const;
    const Method* FindMethod(std::string_view method) const;
};

namespace Types {

const TypeInfo* Find(std::string_view name);  // for example "Label" or "Main.MainSceneController"
const TypeInfo* Find(const Component& component);
const TypeInfo* Find(std::type_index type);
TypeInfo& Register(std::type_index type, std::string name);  // called by ComponentType
std::vector<const TypeInfo*> All();

}  // namespace Types

template <class T>
class ComponentType {
public:
    explicit ComponentType(std::string name) : info_(&Types::Register(typeid(T), std::move(name))) {
        if constexpr (std::default_initializable<T>) {
            info_->add = [](Object& object) -> Component* { return object.Add<T>(); };
        }
        Field("enabled", &T::SetEnabled);
    }

    // Lets layouts also use the fields and methods of the base type.
    template <class Base>
    ComponentType& BasedOn() {
        static_assert(std::is_base_of_v<Base, T>);
        info_->base = typeid(Base);
        return *this;
    }

    template <class Value, class Owner>
    requires(!std::is_function_v<Value>) ComponentType& Field(const std::string& name, Value Owner::*member) {
        return Add<Value>(name,
                          [member](T& component, Value value) { component.*member = std::move(value); });
    }
    template <class Value, class Owner, class Result>
    ComponentType& Field(const std::string& name, Result (Owner::*setter)(Value)) {
        using Plain = std::remove_cvref_t<Value>;
        using Stored = std::conditional_t<std::is_same_v<Plain, std::string_view>, std::string, Plain>;
        return Add<Stored>(name,
                           [setter](T& component, Stored value) { (component.*setter)(std::move(value)); });
    }
    template <class Value>
    ComponentType& Field(const std::string& name, void (*setter)(T&, Value)) {
        return Add<std::remove_cvref_t<Value>>(name, setter);
    }
    // Adds an event. Its value in a layout is the name of the method to call.
    template <class Owner, class... Args>
    ComponentType& Field(const std::string& name, Event<Args...> Owner::*event) {
        info_->fields[name] = [event](Component& component, std::string_view text) {
            return LayoutValues::Read(text, component.Host(), static_cast<T&>(component).*event);
        };
        return *this;
    }

    template <class Owner, class Result>
    ComponentType& Method(const std::string& name, Result (Owner::*method)()) {
        info_->methods[name] = [method](Component& component, const std::string&) {
            (static_cast<T&>(component).*method)();
        };
        return *this;
    }
    template <class Owner, class Result, class Argument>
    ComponentType& Method(const std::string& name, Result (Owner::*method)(Argument)) {
        info_->methods[name] = [method](Component& component, const std::string& text) {
            std::remove_cvref_t<Argument> argument{};
            if (LayoutValues::Read(text, component.Host(), argument))
                (static_cast<T&>(component).*method)(argument);
        };
        return *this;
    }

private:
    template <class Value, class Set>
    ComponentType& Add(const std::string& name, Set set) {
        info_->fields[name] = [set](Component& component, std::string_view text) {
            Value value{};
            if (!LayoutValues::Read(text, component.Host(), value)) return false;
            set(static_cast<T&>(component), std::move(value));
            return true;
        };
        return *this;
    }

    TypeInfo* info_;
};
