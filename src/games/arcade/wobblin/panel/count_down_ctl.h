#pragma once

#include "games/arcade/wobblin/board/audio.h"

namespace wobblin {

// The seconds that are left to bet. The server's word brings them forward or back.
class CountDownCtl : public Component {
 public:
  void setTime(int32_t milliseconds) { m_endTime = Clock::now() + milliseconds / 1000.0; }
  void show(bool be) { m_countDownObj->setActive(be); }
  FIELDS(audio, m_countDownObj, m_coutDownNum)

 protected:
  void onUpdate() override;

 private:
  Ref<Wobblin_Audio> audio;
  Ref<Object> m_countDownObj;
  Ref<Label> m_coutDownNum;
  double m_endTime = 0;
  int m_preTime = 0;
};

}  // namespace wobblin
