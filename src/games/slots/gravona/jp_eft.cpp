/*
 * Lets one egg be chosen per pick, by a click or at random, and opens it with the content it is
 * given. Each picked egg is counted by content when its opening starts; once it has been shown,
 * the egg calls back and the counts decide which eggs are marked. The eggs left at the end are
 * filled from the server's numbers and are never counted.
 */
#include "games/slots/gravona/jp_eft.h"

#include <algorithm>

#include "games/slots/gravona/audio_mgr.h"
#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/jp_egg.h"
#include "games/slots/gravona/rules/game_data.h"

REGISTER_COMPONENT(GV_JpEft)

namespace {

constexpr int32_t kEggsToWin = 3;

std::vector<int32_t> shuffledRest() {
  const GV_GameData& d = gravona::data();
  std::vector<int32_t> rest;
  const auto add = [&rest](int32_t count, int32_t content) {
    // A negative count adds nothing instead of turning into a huge size.
    rest.insert(rest.end(), size_t(std::max(count, 0)), content);
  };
  add(d.m_iCoin4, GV_Protocol::INGOT_NUM);
  add(d.m_iCoin0, GV_Protocol::GRAND_NUM);
  add(d.m_iCoin1, GV_Protocol::MAJOR_NUM);
  add(d.m_iCoin2, GV_Protocol::MINOR_NUM);
  add(d.m_iCoin3, GV_Protocol::MINI_NUM);
  // Mixes the contents, which lie in blocks by kind until here. An empty list never asks for a
  // random number.
  for (int32_t& content : rest) std::swap(content, rest[size_t(Random::global().range(0, int32_t(rest.size())))]);
  return rest;
}

}  // namespace

void GV_JpEft::onStart() {
  for (size_t i = 0; i < m_vecJpEgg.size(); ++i) {
    // The index is captured by value, so each button keeps its own egg.
    m_vecJpEgg[i]->m_btnGift->click.add({this, [this, i] { EggClickMethod(int32_t(i)); }});
    m_vecJpEgg[i]->EggOpenOkCB = {this, &GV_JpEft::CheckBackLightParticleAndListen};
  }
}

void GV_JpEft::InitEgg() {
  m_vecCount = {};
  for (const Ref<GV_JpEgg>& egg : m_vecJpEgg) egg->EggInit();
  // Clicks stay shut out until BeginChoice.
  SetEggBtnCanUse(false);
}

void GV_JpEft::rain(size_t column) {
  m_vecCoinFall[column]->object().setActive(true);
  m_vecCoinFall[column]->ResetToBeginningAndPlay();
}

// The coins spread from the middle column outwards: column 2 at once, 1 and 3 after 0.25 s, 0 and
// 4 after 0.5 s.
Routine GV_JpEft::CoinFall() {
  rain(2);
  co_await seconds(0.13);
  for (const Ref<Object>& o : {m_goJpBG, m_goJpRoot, m_goEggGroupRoot}) o->setActive(true);
  m_animJpMask->play("Opens");
  m_goCoinParticle->setActive(false);
  m_goCoinParticle->setActive(true);
  InitEgg();
  co_await seconds(0.12);
  rain(1);
  rain(3);
  co_await seconds(0.25);
  rain(0);
  rain(4);
}

void GV_JpEft::SetEggBtnCanUse(bool bUse) {
  for (const Ref<GV_JpEgg>& egg : m_vecJpEgg) egg->m_btnGift->interactable = bUse;
}

void GV_JpEft::BeginChoice() {
  m_bEggClick = false;
  SetEggBtnCanUse(true);
}

void GV_JpEft::EggClickMethod(int32_t egg) {
  // The first choice of a pick counts; a second click, or the time running out after a click, is
  // ignored.
  if (std::exchange(m_bEggClick, true)) return;
  m_iNowEgg = gravona::data().m_iJpSelect = egg;
  SetEggBtnCanUse(false);
  nowEgg().SetStatus(GV_JpEgg::Chosen);
}

void GV_JpEft::ChooseAny() {
  std::vector<int32_t> closed;
  for (size_t i = 0; i < m_vecJpEgg.size(); ++i)
    if (!m_vecJpEgg[i]->GetEggIsOpen()) closed.push_back(int32_t(i));
  if (!closed.empty()) EggClickMethod(closed[size_t(Random::global().range(0, int32_t(closed.size())))]);
}

GV_JpEgg& GV_JpEft::nowEgg() const { return *m_vecJpEgg.at(size_t(m_iNowEgg)); }

bool GV_JpEft::GetEggOpenOk() const { return nowEgg().GetEggIsOpen(); }

void GV_JpEft::OpenEgg(int32_t content) {
  // Counted before the egg opens, so its callback finds this egg in the counts. Contents outside 0
  // to 4 throw.
  ++m_vecCount.at(size_t(content));
  nowEgg().OpenEgg(content);
}

void GV_JpEft::CheckBackLightParticleAndListen() {
  // m_bisSpecial keeps later eggs from starting the bonus again.
  const bool bonus = !m_bisSpecial && m_vecCount[GV_Protocol::INGOT_NUM] == kEggsToWin;
  for (const Ref<GV_JpEgg>& egg : m_vecJpEgg) {
    const int32_t content = egg->GetChickenNum();
    if (bonus && content == GV_Protocol::INGOT_NUM) egg->SetStatus(GV_JpEgg::Wins);
    // With two Minis out both are marked as near wins. The first test must keep out ingots and
    // closed eggs, as the content serves as an index.
    if (content < GV_Protocol::INGOT_NUM && m_vecCount[size_t(content)] == kEggsToWin - 1)
      egg->SetStatus(GV_JpEgg::NearWin);
  }
  if (!bonus) return;
  m_bisSpecial = true;
  GV_GlobalRes::Instance()->m_AudioMgr->PlaySoundByOrder(GV_AudioMgr::Jackpot_bonus, 0);
}

// Has to run before OpenRemainEgg: it goes by content, so an unpicked egg of the winning level
// would be marked too.
void GV_JpEft::ShowHits() {
  for (const Ref<GV_JpEgg>& egg : m_vecJpEgg) {
    const int32_t content = egg->GetChickenNum();
    if (content < GV_Protocol::INGOT_NUM && m_vecCount[size_t(content)] == kEggsToWin) egg->SetStatus(GV_JpEgg::Wins);
  }
}

void GV_JpEft::OpenRemainEgg() {
  std::vector<int32_t> rest = shuffledRest();
  for (const Ref<GV_JpEgg>& egg : m_vecJpEgg) {
    // Picked eggs keep their content, and if the list runs out the other eggs stay closed.
    if (egg->GetChickenNum() != GV_Protocol::EGG_NUM || rest.empty()) continue;
    egg->OpenRemainEgg(rest.back());
    rest.pop_back();
  }
}
