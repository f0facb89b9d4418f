/*
 * Compares the local player's credit with the price of one shot of the active cannon on each
 * frame, and switches a pulsing notice to match. Only a change of the answer touches the pictures
 * and the player's panel.
 */
#include "games/fish/common/forts/credit_notice.h"

#include "app/config/common_string_table.h"

REGISTER_COMPONENT(fish::CreditNotice)

namespace fish {

void CreditNotice::onUpdate() {
  const Fort& fort = m_FortSystem->GetLocalFort();
  const BD2Plus_LocalUser& user = m_FortSystem->localUser();
  const int32_t bets = m_FortSystem->betsOfAShot(fort.ActiveCannon());
  // Two bets of 50 show the notice at a credit of 99 and not at 100. If a shot counts no bets, the
  // notice stays as it is.
  const bool lacks = fort.isLocalPlayer() && (bets > 0 ? user.Credit < bets * user.Bet() : m_isOn);
  if (lacks == m_isOn) return;
  toggle(lacks);
  m_UISystem->GetUIPlayer(user.ID).ToggleCreditNotEnough(lacks);
}

// It stands in the scene as for the left seat, or as for the right.
void CreditNotice::place(Object& part) const {
  const bool isOnTheRight = m_UISystem->GetMappingID(m_FortSystem->localUser().ID) == 1;
  const Vec2 at = part.anchored();
  // Sets the sign afresh, so it can be repeated at each showing: 120 becomes -120 on the left and
  // stays so.
  part.setAnchored({isOnTheRight ? std::abs(at.x) : -std::abs(at.x), at.y});
}

void CreditNotice::toggle(bool isOn) {
  using plexaslib::CommonStringTable;
  m_isOn = isOn;
  Object &frame = m_Frame->object(), &words = m_Words->object();
  // The pulses have no end of their own; left running, they would add up with each showing.
  tween::killOn(frame);
  tween::killOn(words);
  m_Frame->setEnabled(isOn);
  m_Words->text = isOn ? CommonStringTable::GetMsg(CommonStringTable::ZQ_MONEY_NOT_ENOUGH) : "";
  if (!isOn) return;
  place(frame);
  place(words);
  frame.setScale(Uniform(m_FrameScale));
  words.setScale(Uniform(1));
  tween::scale(frame, Uniform(1), 0.3f).ease(Ease::Linear).loops(-1, true);
  tween::scale(words, Uniform(1.1f), 1).ease(Ease::Linear).loops(-1, true);
}

}  // namespace fish
