#include "games/slots/kestrane/action_ctrl.h"

#include <algorithm>

namespace Kestrane {

REGISTER_COMPONENT(Ksn_ActionCtrl)

std::vector<int32_t> Ksn_ActionCtrl::PlaySetting::frames() const {
  std::vector<int32_t> there;
  for (int32_t i = std::min(m_From, m_End); i <= std::max(m_From, m_End); ++i) there.push_back(i);
  if (m_ActType == _3210 || m_ActType == _3210_0123) std::ranges::reverse(there);
  std::vector<int32_t> all = there;
  if (m_ActType == _0123_3210 || m_ActType == _3210_0123) all.insert(all.end(), there.rbegin(), there.rend());
  return all;
}

void Ksn_ActionCtrl::PlayAction(size_t number) {
  stopAll();
  object().setActive(true);
  m_isLastPass = m_Action.at(number).m_HideWhenEnd;
  start(Play(m_Action[number]));
}

Routine Ksn_ActionCtrl::Play(const ActionSetting& action) {
  do {
    for (const PlaySetting& setting : action.m_PlaySetting) {
      for (int32_t pass = 0; pass < std::max(setting.m_LoopTime, 1); ++pass) {
        for (const int32_t frame : setting.frames()) {
          object().get<Image>()->picture = action.m_FrameList.at(size_t(frame));
          co_await seconds(1.0 / setting.m_framerate);
        }
        if (m_isLastPass) co_return object().setActive(false);
      }
    }
  } while (action.m_TotalLoop && !action.m_PlaySetting.empty());
}

}  // namespace Kestrane
