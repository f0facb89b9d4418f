#include "framework/game/core/round_order.h"

#include <algorithm>

#include "engine/core/text.h"

namespace betting {

const RoundOrder::Rule* RoundOrder::find(uint8_t command) const {
  const auto rule = std::ranges::find(m_rules, command, &Rule::command);
  return rule == m_rules.end() ? nullptr : &*rule;
}

RoundOrder::Verdict RoundOrder::judge(uint8_t command, const Screen& screen) {
  const Rule* rule = find(command);
  if (!rule) return Verdict::Dropped;
  const Steps last = after(m_rcBefRecvStu);
  const bool hasJustJoined = m_rcBefRecvStu == JOIN_ROOM;
  bool isDue = rule->after & last;
  if (rule->marks & NeedsAnswer) isDue &= m_bRecvBetAck || hasJustJoined;
  if (rule->marks & ForWaiting) isDue |= screen.sitsOut;
  if (rule->marks & Opens) isDue |= screen.isSettling || (m_rcBefRecvStu == RESULT && screen.isWaiting);
  if (!isDue) return rule->name.empty() || (rule->late & last) ? Verdict::Dropped : Verdict::Broken;

  if (rule->marks & (Opens | Asks))
    m_bRecvBetAck = false;
  else if ((rule->marks & Answers) || hasJustJoined)
    m_bRecvBetAck = true;
  if (rule->leadsTo != NONE) m_rcBefRecvStu = rule->leadsTo;
  return Verdict::Taken;
}

std::string RoundOrder::trouble(uint8_t command) const {
  const Rule* rule = find(command);
  return eng::text::format(
      "*** Recv state err!({0}), pre:({1})",
      {rule ? rule->name : "", m_rcBefRecvStu == DRAW ? m_drawStep : eng::enumName(m_rcBefRecvStu)});
}

}  // namespace betting
