#pragma once

#include "engine/engine.h"

// On a window of the lobby. While one is shown, those that open by themselves wait (WindowTurn).
class LobbyWindow : public Component {
 public:
  static bool isAnyShown();
  static double lastClosing();  // by real time

 protected:
  void onEnable() override;
  void onDisable() override;
};

// While its object is shown, the back key does what the page's close button does: nothing while that is locked. The
// page that opened last comes first.
class ClosesOnBack : public LobbyWindow {
 public:
  Ref<Button> m_close;
  FIELDS(m_close)

 protected:
  void onEnable() override;
  void onDisable() override;
};

// On a Screen that lies over whatever scene there is: wherever that scene's camera is, it stays in its view.
class StaysInView : public Component {
 protected:
  void onLate() override;
};

// Where a part of a window stands on a screen that is higher than wide, as a few games have it. On others it stands
// where the scene has put it.
//
//   <object name="Title" at="280 218"><UprightPlace at="0 -250" scale="1.6"/>
class UprightPlace : public Component {
 public:
  Vec2 at, size;  // no size: as it is
  float scale = 1;
  FIELDS(at, size, scale)

 protected:
  void onCreate() override;
  void onLate() override;

 private:
  struct Place {
    Vec2 at, size;
    Vec3 scale;
  };
  Place m_other;  // that it leaves when the screen turns
  bool m_isUpright = false;
};

// Takes all touches to what lies behind it, as long as a living object asks for that.
class RaycastBlocker : public Component {
 public:
  static Ref<RaycastBlocker> Instance() { return s_instance; }
  void block(Ref<Object> caller);
  void unblock(Ref<Object> caller);  // once for each block

 protected:
  void onCreate() override;

 private:
  void checkList();
  static inline Ref<RaycastBlocker> s_instance;
  std::vector<Ref<Object>> m_vecGameObj;
};

void destroyChildren(Object& list);
Object& addRow(Object& shape, Object& list);  // a copy, shown
void showAtWidth(Image&, Ref<Picture>, float width);
