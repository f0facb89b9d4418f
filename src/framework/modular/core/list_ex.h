/*
 * Keeps the items in a vector and counts its changes, so that a walk can notice one. Direct
 * changes act at once and raise their event afterwards. Delayed ones wait in two queues, which are
 * later emptied through the same Remove and Add, so both ways tell the same events.
 */
#pragma once

#include <algorithm>
#include <deque>

#include "engine/engine.h"

namespace plexaMobile::Collections {

// A list that takes changes while it is walked: the delayed ones wait until its owner applies them, the removals first.
// A direct change during a walk makes that walk throw.
template <class T>
class ListEx {
 public:
  Event<const T&> ItemAdded, ItemRemoved;

  explicit ListEx(int capacity = 32) { _buffer.reserve(size_t(std::max(capacity, 0))); }
  explicit ListEx(std::vector<T> items) : _buffer(std::move(items)) {}

  int Count() const { return int(_buffer.size()); }
  T& operator[](int index) { return _buffer[checked(index, Count())]; }
  const T& operator[](int index) const { return _buffer[checked(index, Count())]; }
  bool Contains(const T& item) const { return IndexOf(item) >= 0; }
  int IndexOf(const T& item) const {
    const auto found = std::find(_buffer.begin(), _buffer.end(), item);
    return found == _buffer.end() ? -1 : int(found - _buffer.begin());
  }

  void Add(T item) { Insert(Count(), std::move(item)); }
  void Insert(int index, T item) {
    // The end is Count() + 1 because Count() itself is a valid place here: with 3 items, index 3
    // appends.
    _buffer.insert(_buffer.begin() + long(checked(index, Count() + 1)), item);
    ++m_changes;
    ItemAdded(item);
  }
  bool Remove(T item) {  // the first that is equal
    const int index = IndexOf(item);
    if (index < 0) return false;
    _buffer.erase(_buffer.begin() + index);
    ++m_changes;
    ItemRemoved(item);
    return true;
  }
  void RemoveAt(int index) { Remove((*this)[index]); }
  void Clear() {  // the delayed changes too; nobody is told
    ++m_changes;
    _buffer.clear();
    _delayAdded.clear();
    _delayRemoved.clear();
  }

  void DelayAdd(T item) { _delayAdded.push_back(std::move(item)); }
  void DelayRemove(T item) { _delayRemoved.push_back(std::move(item)); }
  void DelayRemoveAt(int index) { DelayRemove((*this)[index]); }
  // An item that is queued for both ends up in the list, as additions come last. What an
  // ItemRemoved handler delays is still applied in this call, but a removal delayed by an
  // ItemAdded handler waits for the next.
  void ApplyDelayCommands() {
    while (!_delayRemoved.empty()) Remove(oldest(_delayRemoved));
    while (!_delayAdded.empty()) Add(oldest(_delayAdded));
  }

  struct Walk {
    const ListEx* list;
    int index, changes;
    const T& operator*() const { return (*list)[index]; }
    bool operator==(const Walk& other) const { return index == other.index; }
    void operator++() {
      // This runs before the comparison with end(), so a change made at the last item throws too.
      if (changes != list->m_changes) throw Error("a list was changed while it was walked");
      ++index;
    }
  };
  Walk begin() const { return {this, 0, m_changes}; }
  Walk end() const { return {this, Count(), m_changes}; }

 private:
  static size_t checked(int index, int end) {
    if (index < 0 || index >= end) throwRange("index");
    return size_t(index);
  }
  // The item leaves its queue before it is applied, so handlers may delay further changes
  // meanwhile.
  static T oldest(std::deque<T>& queue) {
    T item = std::move(queue.front());
    queue.pop_front();
    return item;
  }

  std::vector<T> _buffer;
  std::deque<T> _delayAdded, _delayRemoved;
  int m_changes = 0;
};

}  // namespace plexaMobile::Collections
