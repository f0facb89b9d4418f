#pragma once

#include <map>
#include <mutex>
#include <shared_mutex>
#include <vector>

#include "engine/core/ref.h"

namespace Lib {

// An ordered map for several threads: they read at the same time and change it one after the other.
//
//   for (const auto& [key, value] : dictionary.GetEnumerator()) ...
//
// The enumerator lets others read, but not change, for as long as it lives. Its own thread can't use the map meanwhile:
// that throws. To remove while walking, walk Keys(), a copy.
template <class TKey, class TValue, class Compare = std::less<TKey>>
class ConcurrentSortedDictionary {
  using Map = std::map<TKey, TValue, Compare>;

 public:
  class SafeEnumerator {
   public:
    explicit SafeEnumerator(const ConcurrentSortedDictionary& of) : m_of(of), m_guard(of.read()) {
      t_walked.push_back(&of);
    }
    SafeEnumerator(const SafeEnumerator&) = delete;
    ~SafeEnumerator() { std::erase(t_walked, &m_of); }
    auto begin() const { return m_of.m_dict.begin(); }
    auto end() const { return m_of.m_dict.end(); }

   private:
    const ConcurrentSortedDictionary& m_of;
    std::shared_lock<std::shared_mutex> m_guard;
  };

  ConcurrentSortedDictionary() = default;
  explicit ConcurrentSortedDictionary(Compare compare) : m_dict(std::move(compare)) {}
  explicit ConcurrentSortedDictionary(Map from) : m_dict(std::move(from)) {}

  size_t Count() const {
    const auto guard = read();
    return m_dict.size();
  }
  bool ContainsKey(const TKey& key) const {
    const auto guard = read();
    return m_dict.contains(key);
  }
  bool ContainsValue(const TValue& value) const {
    const auto guard = read();
    for (const auto& entry : m_dict)
      if (entry.second == value) return true;
    return false;
  }
  TValue Get(const TKey& key) const {  // throws when it is missing
    const auto guard = read();
    return m_dict.at(key);
  }
  bool TryGetValue(const TKey& key, TValue& value) const {
    const auto guard = read();
    const auto it = m_dict.find(key);
    value = it == m_dict.end() ? TValue() : it->second;
    return it != m_dict.end();
  }
  std::vector<TKey> Keys() const {
    const auto guard = read();
    std::vector<TKey> all;
    for (const auto& entry : m_dict) all.push_back(entry.first);
    return all;
  }
  std::vector<TValue> Values() const {
    const auto guard = read();
    std::vector<TValue> all;
    for (const auto& entry : m_dict) all.push_back(entry.second);
    return all;
  }
  SafeEnumerator GetEnumerator() const { return SafeEnumerator(*this); }

  void Set(const TKey& key, TValue value) {
    const auto guard = write();
    m_dict.insert_or_assign(key, std::move(value));
  }
  void Add(const TKey& key, TValue value) {  // throws when there is one
    const auto guard = write();
    if (!m_dict.emplace(key, std::move(value)).second) throw eng::Error("the key is there already");
  }
  bool Remove(const TKey& key) {
    const auto guard = write();
    return m_dict.erase(key) > 0;
  }
  void Clear() {
    const auto guard = write();
    m_dict.clear();
  }

 private:
  void check() const {
    for (const void* walked : t_walked)
      if (walked == this) throw eng::Error("this thread is walking through the map");
  }
  std::shared_lock<std::shared_mutex> read() const {
    check();
    return std::shared_lock(m_readWriteLock);
  }
  std::unique_lock<std::shared_mutex> write() {
    check();
    return std::unique_lock(m_readWriteLock);
  }

  static inline thread_local std::vector<const void*> t_walked;
  mutable std::shared_mutex m_readWriteLock;
  Map m_dict;
};

}  // namespace Lib
