/*
 * Picks a random cheer for a win by its rate, as a picture or as a localized text. Both kinds
 * treat a rate on the lower limit as big and one on the upper limit as too high.
 */
#include "framework/game/ui/more_msg.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(PX_MoreMsg)

void PX_MoreMsg::onStart() {
  CloseMsgAndInit();
  setEnabled(false);
}

void PX_MoreMsg::ShowMsg(float fRate) {
  // Written as a negation so that NaN, which fails every comparison, is turned away too.
  if (!(fRate > 0 && fRate < 10)) return;
  const bool big = fRate >= 5;
  log::write(log::Debug, big ? "5-9.9999 倍" : "1-4.9999 倍");
  m_imgMsgBg->setEnabled(big);
  m_imgMsg->image().setEnabled(true);
  // The small pictures lie at 0 to 7, the big ones at 8 to 15.
  const int first = big ? 8 : 0;
  m_imgMsg->show(m_vecMsgSpr.at(size_t(Random::global().range(first, first + 8))));
}

void PX_MoreMsg::CloseMsgAndInit() {
  m_imgMsgBg->setEnabled(false);
  m_imgMsg->image().setEnabled(false);
  stopAll();
}

std::string PX_MoreMsgEx::GetMsg(float fWinRate, std::string_view defultMsg, bool hasFiveReel) const {
  const auto any = [](const std::vector<std::string>& msgs, size_t count) {
    return LocalizationSystem::GetLocalizedValue(msgs.at(size_t(Random::global().range(0, int32_t(count)))));
  };
  if (!(fWinRate > 0 && fWinRate < m_fBigRate)) return LocalizationSystem::GetLocalizedValue(std::string(defultMsg));
  if (fWinRate < m_fSmallRate) return any(m_arrSmallMsg, m_arrSmallMsg.size());
  // Of the nine default messages, slots without five reels draw from the first eight.
  return any(m_arrBigMsg, m_arrBigMsg.size() - (hasFiveReel ? 0 : 1));
}

void PX_MoreMsgEx::SetRateMax(float smallRate, float bigRate) {
  if (smallRate >= bigRate) throw Error("PX_MoreMsgEx::SetRateMax value error!!");
  m_fSmallRate = smallRate;
  m_fBigRate = bigRate;
}
