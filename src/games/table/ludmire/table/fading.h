#pragma once

#include "engine/engine.h"

namespace ludmire {

// Comes and goes as a whole, by the panel beside it.
class Fading : public Component {
 public:
  bool shown() const { return m_shown; }
  void show(bool be);   // at once
  Tween fade(bool be);  // a later one takes its place
  FIELDS(m_shown, m_secs)

 protected:
  void onCreate() override { show(m_shown); }

 private:
  Ref<Panel> take(bool be);
  bool m_shown = false;
  float m_secs = 0.3f;
  Tween m_tween;
};

// Shows the one of its objects that belongs to the machine's dress; several may share one.
class ByTheme : public Component {
 public:
  FIELDS(app, m_objects)

 protected:
  void onUpdate() override;

 private:
  Ref<class GameApp> app;
  std::vector<Ref<Object>> m_objects;
};

}  // namespace ludmire
