#pragma once

#include "engine/engine.h"

// Dresses a widget that code switches on and off or fades: the objects below this one show while that widget does,
// with its alpha if there is a Panel here, and their animators and particles begin anew each time.
//
//   <object name="Gate"><Panel/><ShownWith widget="../Door"/> ... </object>
class ShownWith : public Component {
 public:
  Ref<Widget> widget;
  FIELDS(widget)

 protected:
  void onCreate() override { show(false); }
  void onLate() override;

 private:
  void show(bool);
  bool m_isShown = false;
};
