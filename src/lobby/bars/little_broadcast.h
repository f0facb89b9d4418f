#pragma once

#include "engine/engine.h"

// A line in the lobby's top bar through which one text of the version list scrolls, over and over. Without a text it is
// not seen.
class LittleBroadCast : public Component {
 public:
  Ref<Object> BroadCastObj;
  Ref<Label> BroadCastMsg;  // rests just beyond the bar's right end
  float mMsgShowTime = 5;   // seconds for the bar's width
  FIELDS(BroadCastObj, BroadCastMsg, mMsgShowTime)

 protected:
  void onStart() override { start(run()); }

 private:
  Routine run();
};
