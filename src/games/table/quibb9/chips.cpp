#include "games/table/quibb9/chips.h"

#include <cmath>
#include <numeric>

#include "framework/game/round/bet_limits.h"

REGISTER_COMPONENT(Quibb9::Q9_ChipBaseCtrl)
REGISTER_COMPONENT(Quibb9::Q9_BetMgr)

namespace Quibb9 {

constexpr int kBanker = Q9_Protocol::kBanker, kPlacesOfSeat = 10;

// --- one chip

void Q9_ChipBaseCtrl::Set(int chipId, ChipType type) {
  const Q9_GameData& data = chips->client->data;
  const bool isBig = type == Big_Stand || type == Big_Lie;
  m_iChipId = chipId;
  m_Type = type;
  m_iAmount = isBig ? data.m_ThemeSetting.m_BetLevelList.at(size_t(chipId)) : data.m_iChipLevelList.at(size_t(chipId));
  const auto& pictures = type == Big_Stand ? chips->m_BigStandChipSpriteAry
                         : type == Big_Lie ? chips->m_BigLieChipSpriteAry
                                           : chips->m_SmallChipSpriteAry;
  const size_t place = std::min(size_t(isBig ? chipId + data.m_iBetChipIdGap : chipId), pictures.size() - 1);
  m_ChipBg->picture = m_DisableMask->picture = pictures[place];
  m_ChipBg->nativeSize();
  m_DisableMask->nativeSize();
  m_ChooseLight->setActive(type == Big_Stand);
  m_ChipTxt->text = betting::shortAmount(m_iAmount);
  m_ChipTxt->object().setPos({0, type == Big_Stand ? 2.5f : type == Big_Lie ? 5 : 1.5f, 0});
}

void Q9_ChipBaseCtrl::Active(bool active) {
  m_bEnable = active;
  m_DisableMask->object().setActive(!active);
}

// --- the table's

// Chips that the banker holds are paid out again before new ones come. A stake is laid in chips of the next smaller
// kind, so that it looks like something.
void Q9_BetMgr::CreateChip(int32_t seat, int32_t amount, Q9_ChipBaseCtrl::ChipType type, bool isUsePreChip,
                           bool isPlayerGive) {
  const std::vector<int32_t>& ladder = client->data.m_iChipLevelList;
  bool skipsBanker = isPlayerGive, stepsDown = isUsePreChip;
  while (amount >= ladder.front()) {
    int32_t reused = 0;
    if (!skipsBanker)
      std::erase_if(at(kBanker), [&](const Chip& chip) {
        if (chip->amount() > amount) return false;
        amount -= chip->amount();
        reused += chip->amount();
        at(seat).push_back(chip);
        return true;
      });
    if (amount < ladder.front()) break;
    int level = int(std::ranges::upper_bound(ladder, amount) - ladder.begin()) - 1;
    if (stepsDown && reused == 0 && level >= 2) --level;
    for (; amount >= ladder[size_t(level)]; amount -= ladder[size_t(level)]) {
      Object& made = m_ChipBaseCtrl->clone(m_ChipPool);
      made.setActive(true);
      const Chip chip = made.get<Q9_ChipBaseCtrl>();
      chip->Active(true);
      chip->Set(level, type);
      at(seat).push_back(chip);
    }
    skipsBanker = stepsDown = false;
  }
}

void Q9_BetMgr::PlayerBet(int32_t seat, Ref<Object> parent, int32_t amount) {
  sounds->PlayOnce("BetChip", 1);
  CreateChip(seat, amount, Q9_ChipBaseCtrl::Small_Bet, true, true);
  for (const Chip& chip : at(seat)) chip->object().setActive(false);
  start(PlayerBetAnim(at(seat), parent));
}

Routine Q9_BetMgr::PlayerBetAnim(Chips chips, Ref<Object> parent) {
  constexpr float kStep = 7.3f, kWay = 80;
  for (size_t i = 0; i < chips.size(); ++i) {
    if (!chips[i]) continue;  // its owner has left
    Object& chip = chips[i]->object();
    chip.setParent(parent, Keep::Local);
    chip.setPos({0, kStep * float(i), 0});
    chip.setScale({1, 1, 1});
    chip.setActive(true);
    tween::move(chip, {kWay, kStep * float(i), 0}, 0.5f);
    co_await seconds(0.05);
  }
}

void Q9_BetMgr::DestroyPlayerChip(int32_t seat) {
  if (seat >= kBanker) return;
  for (const Chip& chip : at(seat)) chip->object().destroy();
  at(seat).clear();
}

void Q9_BetMgr::clear() {
  stopAll();
  for (Chips& chips : m_chipBaseListAry) {
    for (const Chip& chip : chips)
      if (chip) chip->object().destroy();
    chips.clear();
  }
}

// --- the settlement

void Q9_BetMgr::SetLoseChipPosList() {
  std::vector<int>& places = m_LoseChipPosList;
  places.resize(m_LoseChipPosAry.size());
  std::iota(places.begin(), places.end(), 0);
  for (size_t i = places.size(); i > 1; --i)
    std::swap(places[i - 1], places[size_t(Random::global().range(0, int(i)))]);
}

int Q9_BetMgr::nextPlace() {
  if (m_LoseChipPosList.empty()) SetLoseChipPosList();
  const int place = m_LoseChipPosList.back();
  m_LoseChipPosList.pop_back();
  return place;
}

void Q9_BetMgr::DoResult() {
  SetLoseChipPosList();
  at(kBanker).clear();
  const auto& draws = client->data.m_PlayerDrawInfoDic;
  for (const auto& [seat, draw] : draws)
    if (draw.m_iWinAmt < draw.m_iBet) PlayerGiveChip(draw);
  for (const auto& [seat, draw] : draws)
    if (draw.totalWin() >= 1)
      CreateChip(seat, draw.totalWin(), Q9_ChipBaseCtrl::Small_Banker, client->data.m_ThemeSetting.m_iWaterRate < 1,
                 false);
  start(BankerGiveChipHandle());
}

void Q9_BetMgr::PlayerGiveChip(const PlayerDrawInfo& draw) {
  const int32_t seat = draw.m_iSeatID;
  sounds->PlayOnce("BetChip", 1);
  CreateChip(seat, std::abs(draw.m_iExtraBet), Q9_ChipBaseCtrl::Small_Player, false, true);
  int32_t sum = 0;
  for (int k = 0; const Chip& chip : at(seat)) {
    const int place = kPlacesOfSeat * seat + k++ % kPlacesOfSeat;
    std::erase(m_LoseChipPosList, place);
    chip->object().setParent(m_ChipPool, Keep::World);
    sum += chip->amount();
    if (sum > draw.m_iBet) chip->object().setWorldPos(m_ChipEndPos[size_t(seat)]->worldPos());
    tween::moveWorld(chip->object(), m_LoseChipPosAry[size_t(place)]->worldPos(), 0.5f);
    at(kBanker).push_back(chip);
  }
  at(seat).clear();
}

Routine Q9_BetMgr::BankerGiveChipHandle() {
  for (int32_t seat = 0; seat <= kBanker; ++seat) {
    bool isFirst = true;
    for (const Chip& chip : Chips(at(seat))) {
      if (chip->type() != Q9_ChipBaseCtrl::Small_Banker) continue;
      if (std::exchange(isFirst, false)) sounds->PlayOnce("BankerLoseChip_Normal", 1);
      tween::killOn(chip->object());
      tween::moveWorld(chip->object(), m_LoseChipPosAry[size_t(nextPlace())]->worldPos(), 0.5f);
    }
    if (!at(seat).empty()) co_await seconds(0.25);
  }
  co_await seconds(1);
  constexpr float kSpeed = 500;
  for (int32_t seat = 0; seat <= kBanker; ++seat) {
    const Vec3 end = m_ChipEndPos[size_t(seat)]->worldPos();
    for (const Chip& chip : at(seat)) {
      const Ref<Object> object = chip->object();
      object->setParent(m_ChipPool, Keep::World);
      const Vec3 way = end - object->worldPos();
      const float secs = std::hypot(way.x, way.y) / kSpeed;
      tween::moveWorld(object, end, secs);
      object->destroy(secs);
    }
    at(seat).clear();
  }
  sounds->PlayOnce("BetChip", 1);
  co_await seconds(5);
  settled();
}

}  // namespace Quibb9
