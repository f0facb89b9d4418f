#include "games/table/fendlow/continue_panel.h"

REGISTER_COMPONENT(Fendlow::ContinuePanel)

namespace Fendlow {

void ContinuePanel::lock(bool isLocked) {
  m_ContinueYesLight->setActive(isLocked);
  m_ContinueNoLight->setActive(isLocked);
}

void ContinuePanel::show(const Side& side, const PlayerInfo& player, uint8_t head,
                         const std::vector<Ref<Picture>>& heads) const {
  const bool hasAnswered = player.m_byteContinue < m_ContinueImgAry.size();
  side.name->text = player.m_sUserName;
  if (head < heads.size()) side.head->picture = heads[head];
  if (hasAnswered) side.answer->picture = m_ContinueImgAry[player.m_byteContinue];
  if (hasAnswered) side.answer->nativeSize();
  side.answer->object().setActive(hasAnswered);
}

void ContinuePanel::UpdateContinueContent(const RoomStatus& room, uint8_t ownHead,
                                          const std::vector<Ref<Picture>>& heads) {
  m_AskContinueLeftTime->text = text::number(room.m_iRemainTime);
  show(own, room.m_PlayerInfo, ownHead, heads);
  show(opponent, room.m_OpponentInfo, room.m_OpponentInfo.m_byteHeadImgID, heads);
  lock(room.m_PlayerInfo.m_byteContinue < m_ContinueImgAry.size());
}

}  // namespace Fendlow
