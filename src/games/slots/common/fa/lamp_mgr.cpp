#include "games/slots/common/fa/lamp_mgr.h"

REGISTER_COMPONENT(FaLampMgr)

void FaLampMgr::Clear(LampStatus status) {
  stopAll();
  SetAllLampShow(status);
}

void FaLampMgr::SetAllLampShow(LampStatus status) {
  for (size_t i = 0; i < m_arrLeft.size(); ++i) SetLampShow(status, i);
}

size_t FaLampMgr::SetLampShow(LampStatus status, size_t index) {
  const size_t pair = index % m_arrLeft.size();
  for (const Ref<Object>& lamp : {m_arrLeft[pair], m_arrRight.at(pair)}) {
    lamp->find("Normal")->setActive(status == Normal);
    lamp->find("HighLighted")->setActive(status == HighLighted);
  }
  return pair;
}

void FaLampMgr::SetLampHighLightedFlash(std::vector<size_t> pairs) {
  stopAll();
  start(flash(std::move(pairs)));
}

Routine FaLampMgr::flash(std::vector<size_t> pairs) {
  co_await seconds(0.1);
  SetAllLampShow(Hide);
  for (bool isOn = true;; isOn = !isOn) {
    for (const size_t pair : pairs) SetLampShow(isOn ? HighLighted : Hide, pair);
    co_await seconds(m_fFlashTime);
  }
}
