#pragma once

#include "engine/core/world.h"

namespace eng {

// Components that are stepped once a frame while they are enabled, in the order in which they became so. Any of them
// may come, go or be destroyed while another is stepped; what comes joins in the next frame.
template <class T>
class Stepped {
 public:
  void add(T& c) { m_list.push_back(&c); }
  void remove(T& c) {
    for (Ref<T>& r : m_list)
      if (r.get() == &c) r = nullptr;
  }
  template <class F>
  void each(std::string_view what, F step) {
    for (size_t i = 0, n = m_list.size(); i < n; ++i)
      if (T* c = m_list[i].get()) attempt(c, what, [&] { step(*c); });
    std::erase_if(m_list, [](const Ref<T>& r) { return !r; });
  }

 private:
  std::vector<Ref<T>> m_list;
};

}  // namespace eng
