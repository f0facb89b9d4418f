#pragma once

#include <map>

#include "engine/engine.h"

namespace QEB_GAME_EX {

// What its owner listens to of events that outlive a scene: the facade's and the static ones. One handler for each
// event, so that listening twice is listening once; all of them end with the owner.
class Subscriptions {
 public:
  Subscriptions() = default;
  Subscriptions(const Subscriptions&) = delete;
  ~Subscriptions() { clear(); }

  template <class... A>
  void add(Event<A...>& event, typename Event<A...>::Handler handler) {
    remove(event);
    event.add(handler);
    m_undo[&event] = [&event, handler] { event.remove(handler); };
  }
  template <class Signature>
  void provide(Callback<Signature>& query, std::type_identity_t<Callback<Signature>> answer) {
    query = answer;
    m_undo[&query] = [&query, answer] {
      if (query == answer) query = nullptr;
    };
  }
  template <class E>
  void remove(E& event) {
    if (const auto entry = m_undo.extract(&event)) entry.mapped()();
  }
  void clear() {
    for (const auto& [event, undo] : std::exchange(m_undo, {})) undo();
  }

 private:
  std::map<const void*, Callback<void()>> m_undo;
};

}  // namespace QEB_GAME_EX
