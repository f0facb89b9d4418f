#pragma once

#include "engine/engine.h"

namespace roulette_table {

// A panel that slides over the table, the racetrack or the history, and its button, whose picture says whether it is
// out.
class Drawer : public Component {
 public:
  Ref<Object> panel;
  Ref<Button> button;
  Ref<Picture> closedPicture, openPicture;
  Vec3 shownAt, hiddenAt;
  float slideTime = 0.5f;
  Event<> opened;

  void show();
  void hide();
  bool isOpen() const { return m_isOpen; }
  FIELDS(panel, button, closedPicture, openPicture, shownAt, hiddenAt, slideTime, opened)

 private:
  Tween slide(bool isOpen);
  bool m_isOpen = false;
};

}  // namespace roulette_table
