#include "framework/game/core/after_call.h"

#include "framework/game/core/singleton.h"

pX_AfterCall& pX_AfterCall::Instance() { return pX_TheOne(s_instance, "__After Call__"); }

void pX_AfterCall::onCreate() { s_instance = this; }
void pX_AfterCall::onDestroy() {
  m_pending.clear();
  s_instance = nullptr;
}

Routine pX_AfterCall::wait(float secs, Callback<void()> callback) {
  co_await seconds(secs);
  if (callback) callback();
}

Run pX_AfterCall::call(float waitTime, cbFunc callback, Data data) {
  const Entry key{callback, data};
  m_pending.push_back(key);
  return callEx(waitTime, {this, [this, key] { run(key); }});
}

void pX_AfterCall::run(const Entry& key) {
  for (size_t i = 0; i < m_pending.size(); ++i) {
    if (!m_pending[i].isKeyOf(key)) continue;
    const Entry due = m_pending[i];
    m_pending.erase(m_pending.begin() + long(i));
    due.callback(due.data);
    return;
  }
}

void pX_AfterCall::clear() {
  const Ref<pX_AfterCall> self = this;
  for (const Entry& e : std::exchange(m_pending, {})) attempt(this, "delayed call", [&] { e.callback(e.data); });
  if (!self) return;
  stopAll();
  object().destroyNow();
}

REGISTER_COMPONENT(pX_AfterCall)
