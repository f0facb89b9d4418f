#include "games/arcade/common/animal_ring/table/result_control.h"

#include <algorithm>

#include "app/text/localization_system.h"

REGISTER_COMPONENT(animal_ring::ResultControl)

namespace animal_ring {
namespace {

constexpr Vec3 kBelow{0, -640, 0};

struct SymbolLayout {
  float scale;
  std::vector<float> upper, lower;  // x of each symbol in one row or two; the last one is the card's
};
const SymbolLayout kSymbolLayouts[] = {{1, {}, {-150, 0}},
                                       {1, {}, {-300, 0, 170}},
                                       {0.8f, {}, {-330, -110, 110, 210}},
                                       {0.7f, {}, {-360, -180, 0, 180, 250}},
                                       {0.6f, {-240, 0, 240}, {-240, 0, 150}},
                                       {0.6f, {-200, 0, 200}, {-300, -100, 100, 215}},
                                       {0.6f, {-300, -100, 100, 300}, {-300, -100, 100, 215}},
                                       {0.6f, {-270, -90, 90, 270}, {-360, -180, 0, 180, 270}},
                                       {0.6f, {-320, -160, 0, 160, 320}, {-320, -160, 0, 160, 230}},
                                       {0.6f, {-320, -160, 0, 160, 320}, {-400, -240, -80, 80, 240, 310}},
                                       {0.6f, {-400, -240, -80, 80, 240, 400}, {-400, -240, -80, 80, 240, 310}},
                                       {0.5f, {-330, -200, -70, 70, 200, 330}, {-390, -260, -130, 0, 130, 260, 320}}};

void writeOdds(const Object& part, std::string_view label, int32_t odds) {
  part.find(label)->get<Label>()->text = "*" + text::number(odds);
}

}  // namespace

void ResultControl::setOdds(const Odds& odds) {
  for (int bet = 0; bet < kBets; ++bet) m_resultBetBtn[size_t(bet)]->init(bet, odds.of(bet), BetBtnHnd::LOCK_RESULT);
}

void ResultControl::ClearResource() {
  stopAll();
  tween::killOn(m_panelShowBet);
  m_panelShowBet->setPos(kBelow);
  for (const Ref<Object>& part : {root, _scaleRoot, m_pokerPart}) part->setActive(false);
  m_showBetBtn->object().setActive(false);
  _bonusAwardBonusOdds->object().parent()->setActive(false);
  for (const Ref<Object>& part : m_vecAnimalPart) part->setActive(false);
  for (const Ref<Object>& shower : m_vecShower) shower->setActive(false);
}

void ResultControl::ShowResult(const GameData& data) {
  const PrizeInfo& prize = data.m_prizeInfo;
  const bool isExtra = prize.m_prizeType == PRIZE_EXTRA_ODDS;
  root->setActive(true);
  replay(*root->get<Clips>());
  if (prize.m_prizeType < PRIZE_NORMAL || prize.m_prizeType > PRIZE_BONUS) return shown();
  showPairs(prize, data.odds);
  EditPokerPart(prize.m_pokerPrize, data.odds);
  if (isExtra) start(_extraOddsController->ExtraOddsJumpToResult(1)), start(ChangeExtraOdds(prize));
  start(ShowWinMoney(isExtra ? 3 : 2, data.band(), data.moneyOf(data.m_iTotalWin)));
}

void ResultControl::showPairs(const PrizeInfo& prize, const Odds& odds) {
  const bool isBonus = prize.m_prizeType == PRIZE_BONUS, isChanged = isBonus || prize.m_prizeType == PRIZE_EXTRA_ODDS;
  const std::vector<PrizeInfo::Pair> pairs = prize.winners();
  const size_t symbols = std::min(pairs.size(), m_vecAnimalPart.size());
  layOut(symbols, isBonus);
  _bonusAwardBonusOdds->text = "*" + text::number(prize.bonusOdds());
  for (size_t i = 0; i < symbols; ++i) {
    const int bet = betIndex(pairs[i].animal, pairs[i].color);
    Object& part = *m_vecAnimalPart[i];
    part.setActive(true);
    showSprite(*part.find("Animal")->get<Image>(), GetAnimalSpriteName(pairs[i].animal, pairs[i].color));
    writeOdds(part, "AnimalOdds", isChanged || prize.m_prizeType == PRIZE_NORMAL ? prize.m_resultOdds : odds.of(bet));
    if (bet < 0) continue;
    BetBtnHnd& position = *m_resultBetBtn[size_t(bet)];
    position.setStatus(isChanged ? BetBtnHnd::LOCK_CHANGE_ODDS : BetBtnHnd::LOCK_BRIGHT);
    if (isChanged) position.setOdds(prize.m_resultOdds + (isBonus ? prize.bonusOdds() : 0));
  }
}

void ResultControl::layOut(size_t symbols, bool hasBonus) {
  constexpr float kUpper = 65, kLower = -90, kRoomForBonus = 100;
  const SymbolLayout& layout = kSymbolLayouts[std::max<size_t>(symbols, 1) - 1];
  std::vector<Vec3> places;
  for (const float x : layout.upper) places.push_back({x, kUpper});
  for (const float x : layout.lower) places.push_back({x, layout.upper.empty() ? 0 : kLower});
  if (hasBonus) places.front().x -= kRoomForBonus, places.back().x += kRoomForBonus;
  _bonusAwardBonusOdds->object().parent()->setActive(hasBonus);
  for (size_t i = 0; i < places.size(); ++i) {
    Object& part = i + 1 < places.size() ? *m_vecAnimalPart[i] : *m_pokerPart;
    part.setPos(places[i]);
    part.setScale(lamp_ring::evenly(layout.scale));
  }
}

void ResultControl::EditPokerPart(int pokerPrize, const Odds& odds) {
  Object &single = *m_pokerPart->find("PokerOddsSingleUse"), &wild = *m_pokerPart->find("PokerOddsWildUse");
  m_pokerPart->setActive(true);
  wild.setActive(pokerPrize == POKER_PRIZE_ALLWIN);
  single.setActive(pokerPrize >= POKER_PRIZE_RED && pokerPrize < POKER_PRIZE_ALLWIN);
  showSprite(*single.find("Poker")->get<Image>(), GetPokerSpriteName(pokerPrize));
  writeOdds(single, "PokerOdds", odds.of(kMainBets + pokerPrize));
  int bet = kMainBets;
  for (const char* label : {"RedOdds", "BlackOdds", "JokerOdds"}) {
    if (pokerWins(bet, pokerPrize)) m_resultBetBtn[size_t(bet)]->setStatus(BetBtnHnd::LOCK_BRIGHT);
    writeOdds(wild, label, odds.of(bet++));
  }
}

Routine ResultControl::ChangeExtraOdds(PrizeInfo prize) {
  writeOdds(*m_vecAnimalPart[0], "AnimalOdds",
            prize.m_extraOddsPrizeOdds ? int32_t(int64_t(prize.m_resultOdds) / prize.m_extraOddsPrizeOdds) : 0);
  co_await seconds(1.5);
  writeOdds(*m_vecAnimalPart[0], "AnimalOdds", prize.m_resultOdds);
}

void ResultControl::slideBoard(bool isIn) {
  constexpr float kSlideTime = 0.4f;
  m_showBetBtn->object().setActive(!isIn);
  tween::killOn(m_panelShowBet);
  tween::move(m_panelShowBet, isIn ? Vec3{} : kBelow, kSlideTime);
}

Routine ResultControl::ShowWinMoney(float delay, GameData::Band band, int32_t amount) {
  constexpr float kScaleTime = 0.35f;
  co_await seconds(delay);
  ShowResultPanel();
  if (band != GameData::NoWin) {
    constexpr const char* kWords[] = {"id_word_you_win", "id_word_big_win", "id_word_mega_win"};
    const std::string prefix = LocalizationSystem::GetLocalizedValue(kWords[band - 1]) + " ";
    _winLabel->text = prefix + "0";
    _scaleRoot->setActive(true), m_vecShower[band - 1]->setActive(true);
    co_await lamp_ring::grow(*_scaleRoot, 0.01f, 1, kScaleTime).ease(Ease::OutBack);
    for (double share = 0; share < 1; share += Clock::dt() / (band == GameData::YouWin ? 2 : 3)) {
      _winLabel->text = prefix + text::number(double(int64_t(amount * share)), "N0");
      co_await frame();
    }
    _winLabel->text = prefix + text::number(amount);
  }
  shown();
}

}  // namespace animal_ring
