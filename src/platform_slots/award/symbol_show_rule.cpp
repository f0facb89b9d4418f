/*
 * Counts the ruled symbols as reels stop and works out whether the amount a rule needs can still
 * be reached. Reset starts a round, SetSingleWheelData then takes one stopped reel at a time, and
 * CheckSymbolShow answers from the flags this leaves. Those flags and counts sit inside the
 * configured rule entries, so settings and round state share one list.
 */
#include "platform_slots/award/symbol_show_rule.h"

#include <algorithm>

REGISTER_COMPONENT(QEB_GAME_EX::SymbolShowPrefabRule)

namespace QEB_GAME_EX {

const SymbolShowPrefabRule::SpecialSymbolRult* SymbolShowPrefabRule::ruleOf(int32_t id) const {
  const auto rule = std::ranges::find(SpecialSymbolRuleList, id, &SpecialSymbolRult::m_iSymbolId);
  return rule == SpecialSymbolRuleList.end() ? nullptr : &*rule;
}

const SymbolShowPrefabRule::SymbolReplaceSetting* SymbolShowPrefabRule::replacementOf(int32_t id) const {
  const auto setting = std::ranges::find(ReplaceSymbolIdList, id, &SymbolReplaceSetting::m_iSearchSymbolId);
  return setting == ReplaceSymbolIdList.end() ? nullptr : &*setting;
}

// A symbol without a rule counts as unbroken, so a replacement by such a symbol stays in force.
bool SymbolShowPrefabRule::IsRuleBreak(int32_t id) const { return ruleOf(id) && ruleOf(id)->m_bRuleBreak; }

const SymbolShowPrefabRule::SymbolReplaceSetting* SymbolShowPrefabRule::GetReplaceSymbolData(int32_t id) const {
  const auto* setting = replacementOf(id);
  return setting && !IsRuleBreak(setting->m_iReplaceSymbolId) ? setting : nullptr;
}

void SymbolShowPrefabRule::Reset() {
  for (SpecialSymbolRult& rule : SpecialSymbolRuleList) {
    rule.m_bRuleBreak = false;
    rule.landed.clear();
  }
}

bool SymbolShowPrefabRule::breaks(const SpecialSymbolRult& rule, int reel, bool isPresent) {
  const auto& reels = rule.m_iDisplayWheelAry;
  // Landed counts plus the most that the listed reels still turning could bring. With five reels,
  // at most 1 on each and 3 needed, three empty stops leave 1 * 2 + 0 = 2, and the rule breaks.
  int most = rule.m_iSingleWheelDisplayMaxAmount * int(reels.size() - rule.landed.size());
  for (const auto& [stopped, count] : rule.landed) most += count;
  if (most < rule.m_iNeedAmount) return true;
  const auto place = std::ranges::find(reels, reel);
  if (isPresent || place == reels.end()) return false;
  if (place == reels.begin()) return rule.m_bFixedAtFirstWheel;
  const auto before = rule.landed.find(place[-1]);
  return rule.m_bContinuousInWheel && before != rule.landed.end() && before->second == 1;
}

void SymbolShowPrefabRule::SetSingleWheelData(int reel, std::vector<int32_t> ids) {
  for (int32_t& id : ids)
    if (const auto* setting = GetReplaceSymbolData(id)) id = setting->m_iReplaceSymbolId;
  for (SpecialSymbolRult& rule : SpecialSymbolRuleList) {
    if (rule.m_bRuleBreak) continue;
    const int count = int(std::ranges::count(ids, rule.m_iSymbolId));
    // Counts add up, so the same reel given twice before Reset has its symbols counted twice.
    if (std::ranges::count(rule.m_iDisplayWheelAry, reel)) rule.landed[reel] += count;
    if (!(rule.m_bRuleBreak = breaks(rule, reel, count > 0))) continue;
    // The flag is already set here, so a listener that calls CheckSymbolShow gets the new answer.
    for (const SymbolReplaceSetting& setting : ReplaceSymbolIdList)
      if (setting.m_iReplaceSymbolId == rule.m_iSymbolId) RuleBreak(setting.m_iSearchSymbolId);
    RuleBreak(rule.m_iSymbolId);
  }
}

bool SymbolShowPrefabRule::CheckSymbolShow(int reel, int32_t id) const {
  // With the keep flag the symbol shares the fate of a broken replacement; without it, it is
  // judged by its own id again.
  if (const auto* setting = replacementOf(id);
      setting && (setting->m_bKeepReplaceWhenRuleBreak || GetReplaceSymbolData(id)))
    id = setting->m_iReplaceSymbolId;
  const auto* rule = ruleOf(id);
  return !rule || (!rule->m_bRuleBreak && std::ranges::count(rule->m_iDisplayWheelAry, reel));
}

}  // namespace QEB_GAME_EX
