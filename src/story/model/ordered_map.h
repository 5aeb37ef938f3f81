// A map that keeps its keys in the order in which they were added.
#pragma once

namespace ScriptEngine {

template <class Key, class Value>
class OrderedMap {
public:
    // The value of `key`, or null. The pointer is valid until the next key is added.
    const Value* Find(const Key& key) const {
        auto found = positions_.find(key);
        return found == positions_.end() ? nullptr : &entries_[found->second].second;
    }

    // A replaced value keeps its position.
    void Set(const Key& key, Value value) {
        auto [found, isNew] = positions_.try_emplace(key, entries_.size());
        if (isNew) {
            entries_.emplace_back(key, std::move(value));
        } else {
            entries_[found->second].second = std::move(value);
        }
    }

    std::size_t size() const { return entries_.size(); }
    bool empty() const { return entries_.empty(); }
    auto begin() const { return entries_.begin(); }
    auto end() const { return entries_.end(); }
    auto rbegin() const { return entries_.rbegin(); }
    auto rend() const { return entries_.rend(); }

private:
    std::vector<std::pair<Key, Value>> entries_;
    std::unordered_map<Key, std::size_t> positions_;
};

}  // namespace ScriptEngine
