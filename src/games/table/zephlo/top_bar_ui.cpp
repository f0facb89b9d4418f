#include "games/table/zephlo/top_bar_ui.h"

#include "app/text/localization_system.h"
#include "games/table/zephlo/rules/road.h"

REGISTER_COMPONENT(Zephlo_HistoryControl)
REGISTER_COMPONENT(Zephlo_TopBarUIMgr)

// --- the history

void Zephlo_HistoryControl::RefreshHisInfoData() {
  const std::vector<int32_t>& past = join->data.m_vecDiceHistory;
  const Zephlo_ThemeInfo& theme = join->data.m_ThemeSetting;
  const table::SicBoStatistics counted(past);
  latest->show(table::entryOf(past, 0));
  pager->show(past.size(), [past](Object& row, size_t entry) {
    row.get<table::HistoryInfo>()->ChangeInfo(table::sortedThrow(past[entry]));
  });
  statistics->show(counted);
  const std::vector<int32_t>& rates = counted.m_vecRollCount;
  const auto words = [](const char* id) { return LocalizationSystem::GetLocalizedValue(id); };
  m_TotalRateNum->text =
      text::format("{0}: {1}%    {2}: {3}%    {4}: {5}%",
                   {words("id_rule_big"), rates.at(table::Roll::Big), words("id_rule_triple"),
                    rates.at(table::Roll::Triple), words("id_rule_small"), rates.at(table::Roll::Small)});
  for (size_t face = 0; const auto& share : m_vecNumberAppearTime)
    share->text = text::number(counted.m_vecDiceCount.at(face++)) + "%";
  m_NumberFromTotal->text = table::gameRecordText(past.size());
  m_BetLimits->text =
      text::format("{0} {1} - {2}", {words("id_rule_total_bet"), betting::wholeThousands(theme.m_iMinTotalBet),
                                     betting::wholeThousands(theme.m_iMaxTotalBet)});
  HisRoad();
}

void Zephlo_HistoryControl::HisRoad() {
  constexpr Color kColors[] = {{1, 1, 1, 0.08f}, {0.95f, 0.15f, 0.1f, 1}, {0.15f, 0.45f, 1, 1}, {0.1f, 0.7f, 0.2f, 1}};
  constexpr const char* kWords[][4] = {{"", "B", "S", "T"}, {"", "大", "小", "圍"}};
  const std::vector<zephlo::Mark> cells = zephlo::roadOf(join->data.m_vecDiceHistory);
  int at = std::max(int(cells.size()) - int(m_HisRoad.size()), 0);
  for (const auto& cell : m_HisRoad) {
    const zephlo::Mark mark = table::entryOf(cells, at++);
    cell->get<Image>()->color = kColors[mark];
    cell->first<Label>()->text = kWords[lang][mark];
  }
}

void Zephlo_HistoryControl::HisRoadLang() {
  lang = 1 - lang;
  HisRoad();
}

// --- the panels

void Zephlo_TopBarUIMgr::toggle(const Ref<Object>& panel, std::string_view closing) {
  const bool opens = !panel->activeSelf();
  SndMgr->Play(opens ? "_TopBarClickOpen" : closing);
  infoPages->show(false);
  m_BetOddsRoot->setActive(false);
  _historyRoot->setActive(false);
  panel->setActive(opens);
  m_btnHistory->setActive(!_historyRoot->activeSelf());
}

void Zephlo_TopBarUIMgr::setOddsInfo(bool isOpen) {
  m_btnOdds->interactable = isOpen;
  if (!isOpen) m_BetOddsRoot->setActive(false);
}

void Zephlo_TopBarUIMgr::HistoryBtnPress() {
  history->RefreshHisInfoData();
  toggle(_historyRoot, "_TopBarClickClose");
}

// --- the small dice

void Zephlo_TopBarUIMgr::fadeDice(float alpha, float secs) {
  tween::killOn(m_DiceRoot);
  tween::fade(m_DiceRoot, alpha, secs);
}

void Zephlo_TopBarUIMgr::stopDie(size_t i) {
  Object& die = dice->dice[i]->object();
  tween::killOn(die);
  die.setAngles(Die::restingOn(1, -12));
}

void Zephlo_TopBarUIMgr::_closePlayInfo() {
  if (!m_bUpperResultAlwaysShow) fadeDice(0, 0.5f);
}

void Zephlo_TopBarUIMgr::_showDiceRandom() {
  stopAll();
  words->hideWords();
  dice->show(165);
  fadeDice(1, 0.5f);
  start(_startRollDice());
}

// The words flicker through old throws, from a place that the path gives.
Routine Zephlo_TopBarUIMgr::_startRollDice() {
  constexpr size_t kEnough = 30;
  for (const auto& die : dice->dice) {
    tween::turn(die->object(), {360, 0, 0}, 0.5f).relative().ease(Ease::Linear).loops(-1);
    co_await seconds(0.1);
  }
  const std::vector<int32_t> past = join->data.m_vecDiceHistory;
  const auto face = [] { return Random::global().range(1, 7); };
  for (size_t back = join->data.m_DrawingInfo.m_uiPathID / 10 * 10;;) {
    co_await seconds(0.2);
    if (++back >= past.size()) back = 0;
    words->show(past.size() >= kEnough ? past[past.size() - 1 - back] : table::numberOf({face(), face(), face()}));
  }
}

void Zephlo_TopBarUIMgr::_showDiceResult(bool isShowEnd) {
  const Zephlo_DrawingInfo drawing = join->data.m_DrawingInfo;
  if (isShowEnd) fadeDice(1, 0.1f);
  invoke({this, [=, this] { stopAll(), start(settle(drawing)); }}, isShowEnd                  ? 0
                                                                   : drawing.m_uiDiceOpenType ? 1.133f
                                                                                              : 0.133f);
}

Routine Zephlo_TopBarUIMgr::settle(Zephlo_DrawingInfo drawing) {
  words->hideWords();
  dice->show(table::sortedThrow(drawing.m_iDice));
  for (size_t i = 0; i < dice->dice.size(); ++i) {
    stopDie(i);
    co_await seconds(0.1);
  }
  co_await seconds(0.8);
  words->show(drawing.m_iDice);
  SndMgr->delaySetVolume(table::Roll(drawing.m_iDice).kind() == table::Roll::Triple ? 1.5f : 3, SndMgr->DEF_BGM_VOLUME);
  table::PlayDiceResultSound(*SndMgr, drawing.m_iDice);
}

void Zephlo_TopBarUIMgr::_setDiceResult(int diceNum, bool isShowDirect) {
  stopAll();
  if (isShowDirect) fadeDice(1, 0.1f);
  for (size_t i = 0; i < dice->dice.size(); ++i) stopDie(i);
  dice->lineUp();
  dice->show(table::sortedThrow(diceNum));
  words->show(diceNum);
}
